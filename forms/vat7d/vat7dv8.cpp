// VAT-7D(8), in force from the third quarter of 2016.
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat/podatki.h"
#include "forms/vat/vatzd.h"
#include "forms/vat7d/rozliczenie.h"
#include "forms/vat7d/vat7d.h"

// Sums nothing itself, unlike versions 6 and 7: the shared obliczPodatki stands where their totals
// are computed, and the quarter is settled from 41 and 51 after that.
static void oblicz(FormMapa &f, int zmieniona) {
    // Done before the taxes are computed, so that they start from the final sign of 49. The
    // position is filed as KwotaNiedodatnia, an amount that is not above zero.
    zamienNaUjemna(f, 49, zmieniona);
    obliczPodatki(f);
    // .resztaDoDrugiej is left out here, so that member keeps its default. Designators have to
    // follow the order in which the members are declared, so a new one can't simply go at the end.
    rozliczKwartal(f, {.nalezny = 41, .naliczony = 51, .resztaDoTrzeciej = 63, .vatzd = 75}, zmieniona);
}

// What is filed, in the order of the schema. Positions 1 to 9 go into the header.
static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    // Guards 58, 59 and 60 together: with 500 in 58 the test holds for all three, with 0 it fails
    // for all three. It captures nothing and looks only at the form it is given, so one static
    // table can serve every return.
    const auto nadplata = [](const FormMapa &f) { return f.W(58) != 0; };
    // A Para row takes its positions two by two, a base and its tax: 15 to 20 is 15/16, 17/18 and
    // 19/20, so such a row needs an even number of positions. 77 to 79 have no row; 77 and 78 are
    // the name in .podpis. 76 depends on 75 being 1. The VAT-ZD names no form page among the
    // attachments but a function, saZawiadomienia, to tell whether there is one. .podatek,
    // .nadwyzka and .doPrzeniesienia are position numbers too and have to move with the rows.
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat7DWersja8",
        .kwartalna = {"VAT-7D", 8, "1-0E", "/wzor/2016/08/05/3414/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2016/01/25/eD/DefinicjeTypy/"},
                         {"tns", {}},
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
                    {47, 48, Kwota},
                    {49, 49, KwotaNiedodatnia},
                    {50, 50, KwotaNieujemna},
                    {51, 51, Kwota},
                    {52, 53, KwotaNieujemna},
                    {54, 54, KwotaNieujemnaZawsze},
                    {55, 56, KwotaNieujemna},
                    {57, 57, KwotaNieujemnaZawsze},
                    {58, 58, KwotaNieujemnaZawsze, nadplata},
                    {59, 59, TakNie, nadplata},
                    {60, 60, KwotaNieujemna, nadplata},
                    {61, 62, KwotaNieujemna},
                    {63, 63, KwotaZawsze},
                    {64, 66, Kwota},
                    {67, 67, KwotaNieujemnaZawsze},
                    {68, 71, Wybor},
                    {72, 75, TakNie},
                    {76, 76, Wybor, [](const FormMapa &f) { return f.W(75) == 1; }},
                    {80, 80, Tekst},
                    {81, 81, Data}},
        .podatek = 54,
        .nadwyzka = 62,
        .doPrzeniesienia = 67,
        .zalaczniki = {{"EDeklaracjaVatZZv5v21", "2-1E", vatZz5},
                       {"EDeklaracjaVatZTv5v20", "2-0E", vatZt5},
                       {.klasa = "EDeklaracjaVatZDv1v20", .schemat = "2-0E", .jest = saZawiadomienia},
                       {"EDeklaracjaOrdZUv3", "1-0E", ordZu3}},
        .podglad = podgladVatZD,
    };
    return opis;
}

// Unlike versions 6 and 7, which carry a text saying that they are filed on paper, this one points
// to an electronic description. That is a function static as well, so its address stays valid as
// long as the program runs.
const WersjaVat &vat7dv8() {
    // Position 2 sits in field 60, behind position 42 in field 59, so 60 fields of page 1 are
    // stored and page 2 follows from slot 61. Position 75 is field 3 + (75 - 43) = 35 there and
    // slot 61 + (35 - 3) = 93, the .flaga below. .naNastepny = 85 is position 67, the same one
    // that the electronic description calls .doPrzeniesienia.
    static const WersjaVat wersja{
        {.rodzina = &rodzinaVat7D,
         .numer = 8,
         .od = {2016, 7},
         .znacznik = 2016.1,
         .strony = {{"VAT7D-8-1"}, {"VAT7D-8-2"}},
         .pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                     {.od = 2, .ile = 1, .strona = 1, .pole = 60},
                     {.od = 4, .ile = 4, .strona = 1, .pole = 2},
                     {.od = 8, .ile = 1, .strona = 1, .pole = 8},
                     {.od = 9, .ile = 1, .strona = 1, .pole = 12},
                     {.od = 9, .ile = 1, .strona = 1, .pole = 13, .czesc = 2},
                     {.od = 10, .ile = 33, .strona = 1, .pole = 27},
                     {.od = 43, .ile = 36, .strona = 2, .pole = 3},
                     {.od = 80, .ile = 2, .strona = 2, .pole = 39}},
         .plik = {"Vat7D5.dat", 12440},
         .blok = 200,
         .zapis = {{.strona = 1, .od = 1, .ile = 60, .miejsce = 1},
                   {.strona = 2, .od = 3, .ile = 38, .miejsce = 61}},
         .dalszyBlok = zalacznikiVat7D,
         .zalaczniki = {{.zalacznik = ordZu3, .pozycja = 7, .wartosc = 2, .miejsce = 1, .wDalszym = true},
                        {.zalacznik = vatZz5, .pozycja = 72, .wartosc = 1, .miejsce = 42, .wDalszym = true},
                        {.zalacznik = vatZt5, .pozycja = 73, .wartosc = 1, .miejsce = 72, .wDalszym = true}},
         .skladanie = {.calyUdzial = false,
                       .kreskiFirmy = false,
                       .nazwiskoZostaje = true,
                       .kontaktZWlasciciela = true},
         .podpis = {.imie = 77, .nazwisko = 78, .telefon = 80, .data = 81},
         .dataWNazwie = true,
         .zKsiag = kwotyZRejestrow,
         .pytania = {72, 73, 74, 75},
         .doZaplaty = 57,
         .oblicz = oblicz,
         .liczonaPrzyPokazaniu = false,
         .edeklaracja = &edeklaracja()},
        {.reguly = "VAT-7_18.text",
         .sprzedazOd = 10,
         .sprzedazDo = 39,
         .zakupyOd = 43,
         .zakupyDo = 50,
         .wspolczynnik = false,
         .przeniesiona = 42,
         .przeniesienie = kwotaPrzeniesieniaVat7D,
         .naNastepny = 85},
        {.znacznik = 2016.1, .pozycja = 75, .flaga = 93, .ile = 94, .wiersze = 2000, .zKsiag = true}};
    return wersja;
}
