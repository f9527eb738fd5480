// VAT-7(16) and its quarterly twin VAT-7K(10), in force from January to July 2016.
#include "forms/common/deklaracja.h"
#include "forms/vat7/do2016.h"

static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12 and 14 are parts of 11 and 13
    f.P(39, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 29, 31, 32, 34}));
    f.P(40, suma(f, {16, 18, 20, 24, 26, 28, 30, 33, 35, 36, 37}) - f.W(38));

    // D. Input tax: what the company did not pay in time (48) lowers it
    zamienNaUjemna(f, 48);
    f.P(49, suma(f, {41, 43, 45, 46, 47, 48}));

    // E. From 50 on. After a change of the refund (55) its second part takes up the rest.
    rozliczDo2016(f, 40, 49, zmieniona, 55);
}

static const OdmianaDo2016 &odmiana() {
    static const OdmianaDo2016 ta{.numer = 16,
                                  .kwartalna = 10,
                                  .znacznik = 2016,
                                  .naPierwszej = 41,
                                  .zPoprzedniego = 41,
                                  .naliczony = 49,
                                  .plik = {"Vat7v16.dat", 14440},
                                  .naDrugiej = 61,
                                  .dalszyBlok = [](int miesiac) { return 2400 + (miesiac - 1) * 100; },
                                  .reguly = "VAT-7_16.text",
                                  .doSprzedazy = 38,
                                  .doZakupow = 48,
                                  .reczne = {14, 36, 37, 46, 47}};
    return ta;
}

static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    static const OpisEDeklaracji opis = [] {
        OpisEDeklaracji o = edeklaracjaDo2016(odmiana());
        o.miesieczna.adres = "/wzor/2016/01/18/3120/";
        o.kwartalna.adres = "/wzor/2016/01/18/3119/";
        o.przestrzenie.insert(o.przestrzenie.begin() + 1, {"tns", {}});
        o.pozycje = {{10, 14, Kwota},
                     {15, 20, Para},
                     {21, 22, Kwota},
                     {23, 30, Para},
                     {31, 31, Kwota},
                     {32, 35, Para},
                     {36, 38, KwotaNieujemna},
                     {39, 40, KwotaZawsze},
                     {41, 41, KwotaNieujemna},
                     {42, 45, Para},
                     {46, 49, Kwota},
                     {50, 51, KwotaNieujemna},
                     {52, 52, KwotaNieujemnaZawsze},
                     {53, 54, KwotaNieujemna},
                     {55, 55, KwotaZawsze},
                     {56, 58, Kwota},
                     {59, 59, KwotaNieujemnaZawsze},
                     {60, 63, Wybor},
                     {64, 67, TakNie},
                     {68, 68, Wybor, [](const FormMapa &f) { return f.W(67) == 1; }},
                     {72, 72, Tekst},
                     {73, 73, Data}};
        return o;
    }();
    return opis;
}

const WersjaDeklaracji &vat7v16() {
    static const WersjaDeklaracji wersja = wersjaDo2016(odmiana(), oblicz, edeklaracja());
    return wersja;
}
