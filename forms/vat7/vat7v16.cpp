// VAT-7(16) and its quarterly twin VAT-7K(10), in force from January to July 2016.
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat/vatzd.h"
#include "forms/vat7/pouczenia.h"
#include "forms/vat7/rozliczenie.h"
#include "forms/vat7/wersje.h"

// Follows the steps of version 15 with one more position of output tax, 37. What stood at 37 and
// later there is one number higher here, so a line carried over from that version needs its
// numbers raised. The order matters in the same way: the sign of 48 before the total 49, and the
// totals 40 and 49 before the settlement.
static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12 and 14 are parts of 11 and 13
    f.P(39, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 29, 31, 32, 34}));
    // 36 and 37 are tax without a base in 39, and 38 is taken off. With 24 at 500, 37 at 60 and 38
    // at 20 the total is 540. 12 and 14 have no tax beside them, so nothing has to be left out
    // here on their account.
    f.P(40, suma(f, {16, 18, 20, 24, 26, 28, 30, 33, 35, 36, 37}) - f.W(38));

    // D. Input tax: what the company did not pay in time (48) lowers it, until it is paid after all
    zamienNaUjemna(f, 48, zmieniona);
    // 41, brought over from an earlier return, counts like the tax of the period itself. With 41
    // at 200, 43 at 700 and 48 at -150 the total is 750.
    f.P(49, suma(f, {41, 43, 45, 46, 47, 48}));

    // E. From 50 on. After a change of the refund (55) its second part takes up the rest.
    rozliczZwrotWCzesciach(f, 40, 49, zmieniona, 55);
}

// What is filed, in the order of the schema. Positions 1 to 9 go into the header.
static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    // The condition of 68 reads the question before it, 67, so the two have to move together. The
    // signer's names, 70 and 71, are not in this list, while the telephone (72) and the date (73)
    // are. 52 stands in the list, in `.podatek` and as the argument of the first notice; 59, the
    // excess to carry forward, is named once more in `.doPrzeniesienia`.
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat7v16",
        .miesieczna = {"VAT-7", 16, "1-0E", "/wzor/2016/01/18/3120/"},
        .kwartalna = {"VAT-7K", 10, "1-0E", "/wzor/2016/01/18/3119/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2011/06/21/eD/DefinicjeTypy/"},
                         {"tns", {}},
                         {"vzt", "/xml/schematy/dziedzinowe/mf/2012/08/28/eD/VATZT/"},
                         {"vzz", "/xml/schematy/dziedzinowe/mf/2012/08/28/eD/VATZZ/"},
                         {"vzd", "/xml/schematy/dziedzinowe/mf/2013/01/10/eD/VATZD/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2011/10/07/eD/ORDZU/"}},
        .pouczenia = {},
        .pouczenie1 = pouczenieOTytuleWykonawczym(52),
        .pouczenie2 = pouczenieOKarze,
        .REGON = true,
        .pozycje = {{10, 14, Kwota},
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
                    {73, 73, Data}},
        .podatek = 52,
        .nadwyzka = 54,
        .doPrzeniesienia = 59,
        .zalaczniki = {{"EDeklaracjaVatZZv5v2012", "1-0E", vatZz5},
                       {"EDeklaracjaVatZTv5v2012", "1-0E", vatZt5},
                       {.klasa = "EDeklaracjaVatZDv1v2013", .schemat = "1-0E", .jest = saZawiadomienia},
                       {"EDeklaracjaOrdZUv2v2012", "2-0E", ordZu2}},
        .podglad = podgladVatZD,
    };
    return opis;
}

// Describes the version that begins with January 2016. The table is static and holds the address
// of the likewise static e-declaration, so the reference returned stays valid until the program
// ends.
const WersjaVat &vat7v16() {
    // Page 1 stores 58 fields, one more than in version 15, so position 2 moves to field 59 and
    // page 2 starts at place 61. That shifts the fixed places too: position 59 is 17 after 42,
    // hence 61 + 17 = 78 for `.naNastepny`, and question 67 is 25 after it, hence 86 for `.flaga`.
    // Position 9 is spread over two fields, 12 and 13, the second marked with `.czesc = 2`. The
    // main block has 200 places: the pages end at 91, and the attachment ORD-ZU starts at 186.
    static const WersjaVat wersja{
        {.rodzina = &rodzinaVat7,
         .numer = 16,
         .od = {2016, 1},
         .znacznik = 2016,
         .strony = {{"VAT7-16-1", "VAT7K-10-1"}, {"VAT7-16-2", "VAT7K-10-2"}},
         .pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                     {.od = 2, .ile = 1, .strona = 1, .pole = 59},
                     {.od = 4, .ile = 4, .strona = 1, .pole = 2},
                     {.od = 8, .ile = 1, .strona = 1, .pole = 8},
                     {.od = 9, .ile = 1, .strona = 1, .pole = 12},
                     {.od = 9, .ile = 1, .strona = 1, .pole = 13, .czesc = 2},
                     {.od = 10, .ile = 32, .strona = 1, .pole = 27},
                     {.od = 42, .ile = 27, .strona = 2, .pole = 3},
                     {.od = 70, .ile = 4, .strona = 2, .pole = 30}},
         .plik = {"Vat7v16.dat", 14440},
         .blok = 200,
         .zapis = {{.strona = 1, .od = 1, .ile = 58, .miejsce = 1},
                   {.strona = 2, .od = 3, .ile = 31, .miejsce = 61}},
         .dalszyBlok = [](int miesiac) { return 2400 + (miesiac - 1) * 100; },
         .dalszyZapis = {{.strona = 1, .od = 59, .ile = 4, .miejsce = 41}},
         .zalaczniki = {{.zalacznik = ordZu2, .pozycja = 7, .wartosc = 2, .miejsce = 186},
                        {.zalacznik = vatZz5, .pozycja = 65, .wartosc = 1, .miejsce = 1, .wDalszym = true},
                        {.zalacznik = vatZt5, .pozycja = 66, .wartosc = 1, .miejsce = 21, .wDalszym = true}},
         .skladanie = {.calyUdzial = false, .kreskiFirmy = false, .kontaktZWlasciciela = true},
         .podpis = {.imie = 70, .nazwisko = 71, .telefon = 72, .data = 73},
         .dataWNazwie = true,
         .adres = 17,
         .zKsiag = kwotyZRejestrow,
         .pytania = {64, 65, 66, 67},
         .doZaplaty = 52,
         .oblicz = oblicz,
         .liczonaPrzyPokazaniu = false,
         .edeklaracja = &edeklaracja()},
        {.reguly = "VAT-7_16.text",
         .sprzedazOd = 10,
         .sprzedazDo = 38,
         .zakupyOd = 42,
         .zakupyDo = 48,
         .jednaEwidencja = true,
         .przeniesiona = 41,
         .przeniesienie = przeniesionaZOstatniej,
         .naNastepny = 78},
        {.znacznik = 2016, .pozycja = 67, .flaga = 86, .ile = 87, .wiersze = 4000}};
    return wersja;
}
