// VAT-7(15) and its quarterly twin VAT-7K(9), in force from July to December 2015.
#include "forms/common/deklaracja.h"
#include "forms/vat7/do2016.h"

static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12 and 14 are parts of 11 and 13
    f.P(38, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 29, 31, 32, 34}));
    f.P(39, suma(f, {16, 18, 20, 24, 26, 28, 30, 33, 35, 36}) - f.W(37));

    // D. Input tax: what the company did not pay in time (47) lowers it
    zamienNaUjemna(f, 47);
    f.P(48, suma(f, {40, 42, 44, 45, 46, 47}));

    // E. From 49 on. After a change of the refund (54) its second part takes up the rest.
    rozliczDo2016(f, 39, 48, zmieniona, 54);
}

static const OdmianaDo2016 &odmiana() {
    static const OdmianaDo2016 ta{.numer = 15,
                                  .kwartalna = 9,
                                  .znacznik = 2015,
                                  .naPierwszej = 40,
                                  .zPoprzedniego = 40,
                                  .naliczony = 48,
                                  .plik = {"Vat7v15.dat", 14440},
                                  .naDrugiej = 60,
                                  .dalszyBlok = [](int miesiac) { return 2400 + (miesiac - 1) * 100; },
                                  .reguly = "VAT-7_15.text",
                                  .doSprzedazy = 37,
                                  .doZakupow = 47,
                                  .reczne = {14, 36, 45, 46}};
    return ta;
}

static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    static const OpisEDeklaracji opis = [] {
        OpisEDeklaracji o = edeklaracjaDo2016(odmiana());
        o.miesieczna.schemat = "1-1E";
        o.miesieczna.adres = "/wzor/2015/09/04/2567/";
        o.kwartalna.adres = "/wzor/2015/07/09/2480/";
        o.pozycje = {{10, 14, Kwota},
                     {15, 20, Para},
                     {21, 22, Kwota},
                     {23, 30, Para},
                     {31, 31, Kwota},
                     {32, 35, Para},
                     {36, 37, KwotaNieujemna},
                     {38, 39, KwotaZawsze},
                     {40, 40, KwotaNieujemna},
                     {41, 44, Para},
                     {45, 48, Kwota},
                     {49, 50, KwotaNieujemna},
                     {51, 51, KwotaNieujemnaZawsze},
                     {52, 53, KwotaNieujemna},
                     {54, 54, KwotaZawsze},
                     {55, 57, Kwota},
                     {58, 58, KwotaNieujemnaZawsze},
                     {59, 62, Wybor},
                     {63, 66, TakNie},
                     {67, 67, Wybor, [](const FormMapa &f) { return f.W(66) == 1; }},
                     {71, 71, Tekst},
                     {72, 72, Data}};
        return o;
    }();
    return opis;
}

const WersjaDeklaracji &vat7v15() {
    static const WersjaDeklaracji wersja = wersjaDo2016(odmiana(), oblicz, edeklaracja());
    return wersja;
}
