// VAT-7(14) and its quarterly twin VAT-7K(8), in force until June 2015.
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat/vatzd.h"
#include "forms/vat7/rozliczenie.h"
#include "forms/vat7/wersje.h"

// Fills the form from top to bottom in one run: the two totals of output tax, the total of input
// tax, then the settlement. The settlement is handed the positions of the totals, 36 and 45, so
// both have to be stored before it. `zmieniona`, the position just changed, is used here only for
// the split of the refund.
static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12, 14 and 29 are parts of 11, 13 and 27
    f.P(35, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 31}));
    // 30, the tax beside 29, stays out because it is part of 28, just as 29 is part of 27. With 28
    // at 500, 30 at 200 and 34 at 50 the total is 450; adding 30 would count its 200 twice.
    f.P(36, suma(f, {16, 18, 20, 24, 26, 28, 32, 33}) - f.W(34));

    // D. Input tax
    f.P(45, suma(f, {37, 38, 40, 42, 43, 44}));

    // E. From 46 on. After a change of the first part of the refund (52) the second takes up the rest.
    rozliczZwrotWCzesciach(f, 36, 45, zmieniona, 52);
}

// The further blocks of the last four months would lie among January's bad-debt notices: they stand behind
// them all.
static int dalszyBlok(int miesiac) {
    // Twelve main blocks of 100 fill the file up to 1200. January to August follow from 1200 to
    // 1900, and August's block ends at 2000, where the notices begin (`.wiersze`). By the first
    // formula September would start at 2000 as well, so it goes to 12440. December gets 12740, and
    // its 100 places end exactly at the file's size of 12840.
    return miesiac <= 8 ? 1200 + (miesiac - 1) * 100 : 12440 + (miesiac - 9) * 100;
}

// What is filed, in the order of the schema. Positions 1 to 9 go into the header.
static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    // One list of positions serves the month and the quarter; only the name, version and schema
    // address differ. A `Para` run holds amounts each followed by its tax, so it needs an even
    // count: 15 to 20 makes three pairs. 63 goes out only when it is answered with 1. The number
    // 48 stands in the list, in `.podatek` and in the text of `.pouczenie`, and has to change in
    // the three together.
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat7v14",
        .miesieczna = {"VAT-7", 14, "1-0E", "/wzor/2013/04/09/1113/"},
        .kwartalna = {"VAT-7K", 8, "1-0E", "/wzor/2013/04/09/1114/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2011/06/21/eD/DefinicjeTypy/"},
                         {"vzt", "/xml/schematy/dziedzinowe/mf/2012/08/28/eD/VATZT/"},
                         {"vzz", "/xml/schematy/dziedzinowe/mf/2012/08/28/eD/VATZZ/"},
                         {"vzd", "/xml/schematy/dziedzinowe/mf/2013/01/10/eD/VATZD/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2011/10/07/eD/ORDZU/"}},
        .pouczenia = {},
        .pouczenie = "W przypadku niewpłacenia w obowiązującym terminie kwoty z poz.48 lub wpłacenia jej w "
                     "niepełnej wysokości, niniejsza deklaracja stanowi podstawę do wystawienia tytułu "
                     "wykonawczego, zgodnie z przepisami ustawy z dnia 17 czerwca 1966 r. o postępowaniu "
                     "egzekucyjnym w administracji (Dz.U. z 2012 r. poz. 1015, z późn. zm.).",
        .oswiadczenie =
            "Oświadczam, że są mi znane przepisy Kodeksu karnego skarbowego o odpowiedzialności za "
            "podanie danych niezgodnych z rzeczywistością.",
        .podmiotWTypach = true,
        .REGON = true,
        .pozycje = {{10, 14, Kwota},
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
                    {69, 69, Data}},
        .podatek = 48,
        .nadwyzka = 50,
        .doPrzeniesienia = 55,
        .zalaczniki = {{"EDeklaracjaVatZZv5v2012", "1-0E", vatZz5},
                       {"EDeklaracjaVatZTv5v2012", "1-0E", vatZt5},
                       {.klasa = "EDeklaracjaVatZDv1v2013", .schemat = "1-0E", .jest = saZawiadomienia},
                       {"EDeklaracjaOrdZUv2v2012", "2-0E", ordZu2}},
        .podglad = podgladVatZD,
    };
    return opis;
}

// Ties the calculation and the e-declaration to the layout of the pages and of the file. The table
// is built at the first call, which also builds the description behind `&edeklaracja()`; both are
// static, so the address stays valid. The named members have to keep the order of their
// declaration, as C++20 demands, and a member left out keeps its default.
const WersjaVat &vat7v14() {
    // Three numberings meet here: positions of the return, fields of a page and places in the
    // month's block. Position 55 is in the run that starts with 39 at field 3 of page 2, so it is
    // field 19. Page 2 is stored from field 3 at place 56, so field 19 is place 72, which is
    // `.naNastepny`. Likewise 63 comes to place 80, `.flaga`. Whoever moves a run has to work out
    // these places again. Position 2 is field 56 of page 1, one past the 55 stored fields, and
    // goes into the further block.
    static const WersjaVat wersja{
        {.rodzina = &rodzinaVat7,
         .numer = 14,
         .znacznik = 2014,
         .strony = {{"VAT7-14-1", "VAT7K-8-1"}, {"VAT7-14-2", "VAT7K-8-2"}},
         .pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                     {.od = 2, .ile = 1, .strona = 1, .pole = 56},
                     {.od = 4, .ile = 4, .strona = 1, .pole = 2},
                     {.od = 8, .ile = 1, .strona = 1, .pole = 8},
                     {.od = 9, .ile = 1, .strona = 1, .pole = 12},
                     {.od = 9, .ile = 1, .strona = 1, .pole = 13, .czesc = 2},
                     {.od = 10, .ile = 29, .strona = 1, .pole = 27},
                     {.od = 39, .ile = 26, .strona = 2, .pole = 3},
                     {.od = 66, .ile = 4, .strona = 2, .pole = 29}},
         .plik = {"Vat7v14.dat", 12840},
         .blok = 100,
         .zapis = {{.strona = 1, .od = 1, .ile = 55, .miejsce = 1},
                   {.strona = 2, .od = 3, .ile = 30, .miejsce = 56}},
         .dalszyBlok = dalszyBlok,
         .dalszyZapis = {{.strona = 1, .od = 56, .ile = 4, .miejsce = 41}},
         .zalaczniki = {{.zalacznik = ordZu2, .pozycja = 7, .wartosc = 2, .miejsce = 86},
                        {.zalacznik = vatZz5, .pozycja = 61, .wartosc = 1, .miejsce = 1, .wDalszym = true},
                        {.zalacznik = vatZt5, .pozycja = 62, .wartosc = 1, .miejsce = 21, .wDalszym = true}},
         .skladanie = {.calyUdzial = false, .kreskiFirmy = false, .kontaktZWlasciciela = true},
         .podpis = {.imie = 66, .nazwisko = 67, .telefon = 68, .data = 69},
         .dataWNazwie = true,
         .adres = 17,
         .zKsiag = kwotyZRejestrow,
         .pytania = {60, 61, 62, 63},
         .doZaplaty = 48,
         .oblicz = oblicz,
         .liczonaPrzyPokazaniu = false,
         .edeklaracja = &edeklaracja()},
        {.reguly = "VAT-7_14.text",
         .sprzedazOd = 10,
         .sprzedazDo = 34,
         .zakupyOd = 39,
         .zakupyDo = 42,
         .jednaEwidencja = true,
         .przeniesiona = 37,
         .przeniesienie = przeniesionaZOstatniej,
         .naNastepny = 72},
        {.znacznik = 2014, .pozycja = 63, .flaga = 80, .ile = 81, .wiersze = 2000}};
    return wersja;
}
