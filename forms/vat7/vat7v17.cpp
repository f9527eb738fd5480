// VAT-7(17) and its quarterly twin VAT-7K(11), in force from August 2016 to June 2018.
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/common/zwrot.h"
#include "forms/vat7/wersje.h"

// The refund (57) is paid in three parts. The one just entered stands, the others give way; then none takes
// more than the others leave.
static void podzielZwrot(FormMapa &f, int zmieniona) {
    constexpr int czesci[] = {58, 59, 60};
    const auto dlaInnych = [&](int czesc) {
        double zostaje = f.W(57);
        for (const int inna : czesci)
            if (inna != czesc)
                zostaje -= f.W(inna);
        return std::max(0.0, zostaje);
    };
    const bool wpisana = zmieniona >= 58 && zmieniona <= 60;
    for (const int czesc : czesci)
        if (wpisana && czesc != zmieniona)
            f.ogr(czesc, dlaInnych(czesc));
    for (const int czesc : czesci)
        f.ogr(czesc, dlaInnych(czesc));
}

static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12 and 14 are parts of 11 and 13
    f.P(40, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 29, 31, 32, 34}));
    f.P(41, suma(f, {16, 18, 20, 24, 26, 28, 30, 33, 35, 36, 37}) - suma(f, {38, 39}));

    // D. Input tax: what the company did not pay in time (49) lowers it
    zamienNaUjemna(f, 49);
    f.P(51, suma(f, {42, 44, 46, 47, 48, 49, 50}));

    // E. What is left of the output tax: less cash registers (52), less tax not collected (53), to be paid
    // (54)
    const double nadwyzkaNaleznego = f.W(41) - f.W(51);
    najwyzej(f, 52, nadwyzkaNaleznego);
    najwyzej(f, 53, nadwyzkaNaleznego - f.W(52));
    f.P(54, nadwyzkaNaleznego > 0 ? nadwyzkaNaleznego - f.W(52) - f.W(53) : 0.0);

    // or the excess of input tax, cash registers (55) added: refunded (57) or carried forward (61)
    f.P(56, nadwyzkaNaleznego > 0 ? 0.0 : f.W(55) - nadwyzkaNaleznego);
    f.ogr(57, f.W(56));
    podzielZwrot(f, zmieniona);
    f.P(61, f.W(56) - f.W(57));

    if (f.W(68) != 1)
        f.P(69, QString());
    else if (f.W(69) < 1)
        f.P(69, QString("01"));
}

static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat7v17",
        .miesieczna = {"VAT-7", 17, "1-0E", "/wzor/2016/08/05/3412/"},
        .kwartalna = {"VAT-7K", 11, "1-0E", "/wzor/2016/08/05/3413/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2016/01/25/eD/DefinicjeTypy/"},
                         {"vzt", "/xml/schematy/dziedzinowe/mf/2016/07/29/eD/VATZT/"},
                         {"vzz", "/xml/schematy/dziedzinowe/mf/2016/08/03/eD/VATZZ/"},
                         {"vzd", "/xml/schematy/dziedzinowe/mf/2016/07/29/eD/VATZD/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2016/02/05/eD/ORDZU/"}},
        .podmiotWTypach = true,
        .REGON = true,
        .pozycje = {{10, 14, Kwota},
                    {15, 20, Para},
                    {21, 22, Kwota},
                    {23, 30, Para},
                    {31, 31, Kwota},
                    {32, 35, Para},
                    {36, 39, KwotaNieujemna},
                    {40, 41, KwotaZawsze},
                    {42, 42, KwotaNieujemna},
                    {43, 46, Para},
                    {47, 51, Kwota},
                    {52, 53, KwotaNieujemna},
                    {54, 54, KwotaNieujemnaZawsze},
                    {55, 56, KwotaNieujemna},
                    {57, 57, KwotaZawsze},
                    {58, 60, Kwota},
                    {61, 61, KwotaNieujemnaZawsze},
                    {62, 65, Wybor},
                    {66, 68, TakNie},
                    {69, 69, Wybor, [](const FormMapa &f) { return f.W(68) == 1; }},
                    {73, 73, Tekst},
                    {74, 74, Data}},
        .nadwyzka = 56,
        .doPrzeniesienia = 61,
        .zalaczniki = {{"EDeklaracjaVatZZv5v21", "2-1E", vatZz5},
                       {"EDeklaracjaVatZTv5v20", "2-0E", vatZt5},
                       {"EDeklaracjaVatZDv1v20", "2-0E"},
                       {"EDeklaracjaOrdZUv3", "1-0E", ordZu3}},
    };
    return opis;
}

const WersjaDeklaracji &vat7v17() {
    static const WersjaDeklaracji wersja{
        .rodzina = &rodzinaVat7,
        .numer = 17,
        .kwartalna = 11,
        .znacznik = 2016.1,
        .strony = {{"VAT7-17-1", "VAT7K-11-1"}, {"VAT7-17-2", "VAT7K-11-2"}},
        .pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                    {.od = 2, .ile = 1, .strona = 1, .pole = 60},
                    {.od = 4, .ile = 4, .strona = 1, .pole = 2},
                    {.od = 8, .ile = 1, .strona = 1, .pole = 8},
                    {.od = 9, .ile = 1, .strona = 1, .pole = 12},
                    {.od = 9, .ile = 1, .strona = 1, .pole = 13, .czesc = 2},
                    {.od = 10, .ile = 33, .strona = 1, .pole = 27},
                    {.od = 43, .ile = 27, .strona = 2, .pole = 3},
                    {.od = 71, .ile = 4, .strona = 2, .pole = 30}},
        .plik = {"Vat7v17.dat", 14440},
        .blok = 200,
        .zapis = {{.strona = 1, .od = 1, .ile = 59, .miejsce = 1},
                  {.strona = 2, .od = 3, .ile = 31, .miejsce = 61}},
        .dalszyBlok = [](int miesiac) { return 2400 + (miesiac - 1) * 100; },
        .dalszyZapis = {{.strona = 1, .od = 60, .ile = 4, .miejsce = 41}},
        .zalaczniki = {{.zalacznik = ordZu3, .pozycja = 7, .wartosc = 2, .miejsce = 186},
                       {.zalacznik = vatZz5, .pozycja = 66, .wartosc = 1, .miejsce = 1, .wDalszym = true},
                       {.zalacznik = vatZt5, .pozycja = 67, .wartosc = 1, .miejsce = 21, .wDalszym = true}},
        .dataWNazwie = true,
        .adres = 17,
        .vatzd = {.znacznik = 2016.1, .pozycja = 68, .flaga = 86, .ile = 87, .wiersze = 4000, .zKsiag = true},
        .ksiegi = {.reguly = "VAT-7_17.text",
                   .sprzedazOd = 10,
                   .sprzedazDo = 39,
                   .zakupyOd = 43,
                   .zakupyDo = 50,
                   .zPoprzedniego = 42,
                   .tylkoPoprzedni = true,
                   .imie = 71,
                   .nazwisko = 72,
                   .telefon = 73,
                   .data = 74,
                   .kontaktZCzesci = true,
                   .urzadFirmy = true,
                   .domyslnieNie = {66, 67, 68}},
        .naNastepny = 79,
        .doZaplaty = 54,
        .oblicz = oblicz,
        .liczonaPrzyPokazaniu = false,
        .edeklaracja = &edeklaracja(),
    };
    return wersja;
}
