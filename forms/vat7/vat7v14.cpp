// VAT-7(14) and its quarterly twin VAT-7K(8), in force until June 2015.
#include "forms/common/deklaracja.h"
#include "forms/vat7/do2016.h"

static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12, 14 and 29 are parts of 11, 13 and 27
    f.P(35, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 31}));
    f.P(36, suma(f, {16, 18, 20, 24, 26, 28, 32, 33}) - f.W(34));

    // D. Input tax
    f.P(45, suma(f, {37, 38, 40, 42, 43, 44}));

    // E. From 46 on. After a change of the first part of the refund (52) the second takes up the rest.
    rozliczDo2016(f, 36, 45, zmieniona, 52);
}

// The further blocks of the last four months would lie among January's bad-debt notices: they stand behind
// them all.
static int dalszyBlok(int miesiac) {
    return miesiac <= 8 ? 1200 + (miesiac - 1) * 100 : 12440 + (miesiac - 9) * 100;
}

static const OdmianaDo2016 &odmiana() {
    static const OdmianaDo2016 ta{.numer = 14,
                                  .kwartalna = 8,
                                  .znacznik = 2014,
                                  .naPierwszej = 38,
                                  .zPoprzedniego = 37,
                                  .naliczony = 45,
                                  .plik = {"Vat7v14.dat", 12840},
                                  .blok = 100,
                                  .naDrugiej = 56,
                                  .dalszyBlok = dalszyBlok,
                                  .vatzd = 2000,
                                  .reguly = "VAT-7_14.text",
                                  .doSprzedazy = 34,
                                  .doZakupow = 42,
                                  .reczne = {14, 33}};
    return ta;
}

static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    static const OpisEDeklaracji opis = [] {
        OpisEDeklaracji o = edeklaracjaDo2016(odmiana());
        o.miesieczna.adres = "/wzor/2013/04/09/1113/";
        o.kwartalna.adres = "/wzor/2013/04/09/1114/";
        o.podmiotWTypach = true;
        o.pouczenie1.clear();
        o.pouczenie2.clear();
        o.pouczenie = "W przypadku niewpłacenia w obowiązującym terminie kwoty z poz.48 lub wpłacenia jej w "
                      "niepełnej wysokości, niniejsza deklaracja stanowi podstawę do wystawienia tytułu "
                      "wykonawczego, zgodnie z przepisami ustawy z dnia 17 czerwca 1966 r. o postępowaniu "
                      "egzekucyjnym w administracji (Dz.U. z 2012 r. poz. 1015, z późn. zm.).";
        o.oswiadczenie =
            "Oświadczam, że są mi znane przepisy Kodeksu karnego skarbowego o odpowiedzialności za "
            "podanie danych niezgodnych z rzeczywistością.";
        o.pozycje = {{10, 14, Kwota},
                     {15, 20, Para},
                     {21, 22, Kwota},
                     {23, 32, Para},
                     {33, 34, KwotaNieujemna},
                     {35, 36, KwotaZawsze},
                     {37, 38, KwotaNieujemna},
                     {39, 42, Para},
                     {43, 44, Kwota},
                     {45, 45, KwotaZawsze},
                     {46, 47, KwotaNieujemna},
                     {48, 48, KwotaNieujemnaZawsze},
                     {49, 49, KwotaNieujemna},
                     {50, 50, KwotaNieujemnaZawsze},
                     {51, 51, KwotaZawsze},
                     {52, 54, Kwota},
                     {55, 55, KwotaNieujemnaZawsze},
                     {56, 59, Wybor},
                     {60, 62, TakNie},
                     {63, 63, Wybor, [](const FormMapa &f) { return f.W(63) == 1; }},
                     {68, 68, Tekst},
                     {69, 69, Data}};
        return o;
    }();
    return opis;
}

const WersjaDeklaracji &vat7v14() {
    static const WersjaDeklaracji wersja = wersjaDo2016(odmiana(), oblicz, edeklaracja());
    return wersja;
}
