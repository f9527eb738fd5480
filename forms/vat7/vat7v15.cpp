// VAT-7(15) and its quarterly twin VAT-7K(9), in force from July to December 2015.
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat/vatzd.h"
#include "forms/vat7/pouczenia.h"
#include "forms/vat7/rozliczenie.h"
#include "forms/vat7/wersje.h"

// Forms each total before the step that reads it. `zmieniona` matters twice: to the sign of 47 and
// to the split of the refund. The input total 48 has to wait for the first, and the settlement for
// both 39 and 48.
static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12 and 14 are parts of 11 and 13
    f.P(38, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 29, 31, 32, 34}));
    // 31 is an amount without tax of its own, so it counts in 38 and has no partner here. 36 is
    // the reverse, tax without a base in 38. With 16 at 300, 36 at 40 and 37 at 90 the total is
    // 250.
    f.P(39, suma(f, {16, 18, 20, 24, 26, 28, 30, 33, 35, 36}) - f.W(37));

    // D. Input tax: what the company did not pay in time (47) lowers it, until it is paid after all
    zamienNaUjemna(f, 47, zmieniona);
    // 47 is added with its sign: 42 at 800 and 47 at -100 give 700. Summed before the sign is
    // settled, a 100 still without its minus would make 900. 41 and 43 are the bases of 42 and 44,
    // no tax, and stay out.
    f.P(48, suma(f, {40, 42, 44, 45, 46, 47}));

    // E. From 49 on. After a change of the refund (54) its second part takes up the rest.
    rozliczZwrotWCzesciach(f, 39, 48, zmieniona, 54);
}

// What is filed, in the order of the schema. Positions 1 to 9 go into the header.
static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    // Month and quarter share the positions, though their schemas differ even in version, 1-1E and
    // 1-0E. 67 goes out only if question 66 was answered with 1. The tax to pay, 51, is also the
    // argument of `pouczenieOTytuleWykonawczym`, so a renumbering has to reach both. The notices
    // have no entry among the version's `.zalaczniki`; their attachment therefore depends on a
    // function, `.jest`, and not on a form.
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat7v15",
        .miesieczna = {"VAT-7", 15, "1-1E", "/wzor/2015/09/04/2567/"},
        .kwartalna = {"VAT-7K", 9, "1-0E", "/wzor/2015/07/09/2480/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2011/06/21/eD/DefinicjeTypy/"},
                         {"vzt", "/xml/schematy/dziedzinowe/mf/2012/08/28/eD/VATZT/"},
                         {"vzz", "/xml/schematy/dziedzinowe/mf/2012/08/28/eD/VATZZ/"},
                         {"vzd", "/xml/schematy/dziedzinowe/mf/2013/01/10/eD/VATZD/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2011/10/07/eD/ORDZU/"}},
        .pouczenia = {},
        .pouczenie1 = pouczenieOTytuleWykonawczym(51),
        .pouczenie2 = pouczenieOKarze,
        .REGON = true,
        .pozycje = {{10, 14, Kwota},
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
                    {72, 72, Data}},
        .podatek = 51,
        .nadwyzka = 53,
        .doPrzeniesienia = 58,
        .zalaczniki = {{"EDeklaracjaVatZZv5v2012", "1-0E", vatZz5},
                       {"EDeklaracjaVatZTv5v2012", "1-0E", vatZt5},
                       {.klasa = "EDeklaracjaVatZDv1v2013", .schemat = "1-0E", .jest = saZawiadomienia},
                       {"EDeklaracjaOrdZUv2v2012", "2-0E", ordZu2}},
        .podglad = podgladVatZD,
    };
    return opis;
}

// Describes the version that begins with July 2015 (`.od`). Its position numbers have to agree
// with the functions above: 51 is `.doZaplaty` here and `.podatek` there, and 40 is
// `.przeniesiona` here and a part of the input total in `oblicz`.
const WersjaVat &vat7v15() {
    // Position 58, the excess to carry forward, is 17 after 41, the first of page 2 to be stored;
    // page 2 starts at place 60, so 58 is at 77, `.naNastepny`. In the same way 66 is at 85 and 67
    // at 86, the two places given for the notices. Twelve blocks of 200 end at 2400, where the
    // further blocks start; December's ends at 3600, before the notices at 4000. In a further
    // block the attachments begin at 1 and 21 and the fields left over from page 1 at 41, so none
    // may grow into the next.
    static const WersjaVat wersja{
        {.rodzina = &rodzinaVat7,
         .numer = 15,
         .od = {2015, 7},
         .znacznik = 2015,
         .strony = {{"VAT7-15-1", "VAT7K-9-1"}, {"VAT7-15-2", "VAT7K-9-2"}},
         .pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                     {.od = 2, .ile = 1, .strona = 1, .pole = 58},
                     {.od = 4, .ile = 4, .strona = 1, .pole = 2},
                     {.od = 8, .ile = 1, .strona = 1, .pole = 8},
                     {.od = 9, .ile = 1, .strona = 1, .pole = 12},
                     {.od = 9, .ile = 1, .strona = 1, .pole = 13, .czesc = 2},
                     {.od = 10, .ile = 31, .strona = 1, .pole = 27},
                     {.od = 41, .ile = 27, .strona = 2, .pole = 3},
                     {.od = 69, .ile = 4, .strona = 2, .pole = 30}},
         .plik = {"Vat7v15.dat", 14440},
         .blok = 200,
         .zapis = {{.strona = 1, .od = 1, .ile = 57, .miejsce = 1},
                   {.strona = 2, .od = 3, .ile = 31, .miejsce = 60}},
         .dalszyBlok = [](int miesiac) { return 2400 + (miesiac - 1) * 100; },
         .dalszyZapis = {{.strona = 1, .od = 58, .ile = 4, .miejsce = 41}},
         .zalaczniki = {{.zalacznik = ordZu2, .pozycja = 7, .wartosc = 2, .miejsce = 186},
                        {.zalacznik = vatZz5, .pozycja = 64, .wartosc = 1, .miejsce = 1, .wDalszym = true},
                        {.zalacznik = vatZt5, .pozycja = 65, .wartosc = 1, .miejsce = 21, .wDalszym = true}},
         .skladanie = {.calyUdzial = false, .kreskiFirmy = false, .kontaktZWlasciciela = true},
         .podpis = {.imie = 69, .nazwisko = 70, .telefon = 71, .data = 72},
         .dataWNazwie = true,
         .adres = 17,
         .zKsiag = kwotyZRejestrow,
         .pytania = {63, 64, 65, 66},
         .doZaplaty = 51,
         .oblicz = oblicz,
         .liczonaPrzyPokazaniu = false,
         .edeklaracja = &edeklaracja()},
        {.reguly = "VAT-7_15.text",
         .sprzedazOd = 10,
         .sprzedazDo = 37,
         .zakupyOd = 41,
         .zakupyDo = 47,
         .jednaEwidencja = true,
         .przeniesiona = 40,
         .przeniesienie = przeniesionaZOstatniej,
         .naNastepny = 77},
        {.znacznik = 2015, .pozycja = 66, .flaga = 85, .ile = 86, .wiersze = 4000}};
    return wersja;
}
