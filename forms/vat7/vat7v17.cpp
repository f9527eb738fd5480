// VAT-7(17) and its quarterly twin VAT-7K(11), in force from August 2016 to June 2018.
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat/podatki.h"
#include "forms/vat/vatzd.h"
#include "forms/vat/zwrot.h"
#include "forms/vat7/wersje.h"

// The refund (57) is paid in three parts. The one just entered stands, the others give way; then none takes
// more than the others leave.
static void ustalCzesciZwrotu(FormMapa &f, int zmieniona) {
    // The order counts: where no part was just entered, the first in this list is cut first. With
    // parts of 600, 300 and 100 and the refund lowered to 500, 58 drops to 100 and the others
    // stay.
    constexpr int czesci[] = {58, 59, 60};
    // What the other two parts leave of the refund for this one. It reads the form afresh at each
    // call, so a part cut a moment ago already counts with its new amount.
    const auto dlaInnych = [&](int czesc) {
        double zostaje = f.W(57);
        for (const int inna : czesci)
            if (inna != czesc)
                zostaje -= f.W(inna);
        // Two parts can exceed the refund between them; without the floor at zero the limit would
        // then be negative.
        return std::max(0.0, zostaje);
    };
    const bool wpisana = zmieniona >= 58 && zmieniona <= 60;
    // Makes room for the new entry. With a refund of 1000 and parts of 600, 300 and 100, raising
    // 58 to 700 cuts 59 to 200 and leaves 60 at 100. Without this pass the loop below would start
    // with 58 and put it back to 600.
    for (const int czesc : czesci)
        if (wpisana && czesc != zmieniona)
            f.ogr(czesc, dlaInnych(czesc));
    // This pass includes the part just entered, which may be larger than the whole refund: 1200
    // out of 1000 has emptied the others by now and is itself cut to 1000.
    for (const int czesc : czesci)
        f.ogr(czesc, dlaInnych(czesc));
}

// Settles the return by the sign of 41 less 51: above zero there is tax to pay, otherwise an
// excess of input tax. Both branches are written on each run, the one that does not apply with
// zero, so that no amount from an earlier state of the form remains.
static void oblicz(FormMapa &f, int zmieniona) {
    // What the company did not pay in time (49) lowers the input tax.
    zamienNaUjemna(f, 49, zmieniona);
    // The totals 41 and 51 read below come from here. The sign of 49 has to be settled before, as
    // 49 lowers the input tax.
    obliczPodatki(f);

    // E. What is left of the output tax: less cash registers (52), less tax not collected (53), to be paid
    // (54)
    const double nadwyzkaNaleznego = f.W(41) - f.W(51);
    // 52 is limited before 53, which gets only what 52 leaves. With an excess of 300, 52 at 100
    // and 53 at 250, 53 is cut to 200 and nothing remains to be paid.
    najwyzej(f, 52, nadwyzkaNaleznego);
    najwyzej(f, 53, nadwyzkaNaleznego - f.W(52));
    f.P(54, nadwyzkaNaleznego > 0 ? nadwyzkaNaleznego - f.W(52) - f.W(53) : 0.0);

    // or the excess of input tax, cash registers (55) added: refunded (57) or carried forward (61)
    f.P(56, nadwyzkaNaleznego > 0 ? 0.0 : f.W(55) - nadwyzkaNaleznego);
    // The order from here on is fixed: the refund is held to the excess, its parts to the refund,
    // and the rest is carried forward. With 41 at 700, 51 at 1000 and 55 at 40 the excess is 340;
    // a refund of 200 leaves 140 in 61.
    f.ogr(57, f.W(56));
    ustalCzesciZwrotu(f, zmieniona);
    f.P(61, f.W(56) - f.W(57));

    // 69 belongs to question 68: without a 1 there it is emptied, and with a 1 it is at least 01.
    // A larger number stays as it was entered.
    if (f.W(68) != 1)
        f.P(69, QString());
    else if (f.W(69) < 1)
        f.P(69, QString("01"));
}

// What is filed, in the order of the schema. Positions 1 to 9 go into the header.
static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    // 49 is filed as an amount not above zero, which matches the sign settled in `oblicz`. 69 goes
    // out only with a 1 in 68, the same condition under which `oblicz` keeps it.
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat7v17",
        .miesieczna = {"VAT-7", 17, "1-0E", "/wzor/2016/08/05/3412/"},
        .kwartalna = {"VAT-7K", 11, "1-0E", "/wzor/2016/08/05/3413/"},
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
                    {57, 57, KwotaZawsze},
                    {58, 60, Kwota},
                    {61, 61, KwotaNieujemnaZawsze},
                    {62, 65, Wybor},
                    {66, 68, TakNie},
                    {69, 69, Wybor, [](const FormMapa &f) { return f.W(68) == 1; }},
                    {73, 73, Tekst},
                    {74, 74, Data}},
        .podatek = 54,
        .nadwyzka = 56,
        .doPrzeniesienia = 61,
        .zalaczniki = {{"EDeklaracjaVatZZv5v21", "2-1E", vatZz5},
                       {"EDeklaracjaVatZTv5v20", "2-0E", vatZt5},
                       {.klasa = "EDeklaracjaVatZDv1v20", .schemat = "2-0E", .jest = saZawiadomienia},
                       {"EDeklaracjaOrdZUv3", "1-0E", ordZu3}},
        .podglad = podgladVatZD,
    };
    return opis;
}

const WersjaVat &vat7v17() {
    // `.znacznik` is 2016.1 because 2016 belongs to version 16; the notices at the end repeat it
    // and have to agree. Position 61 is 18 after 43, and page 2 is stored from place 61, so the
    // excess to carry forward is at 79, `.naNastepny`. Question 68 comes to 86 and its number 69
    // to 87.
    static const WersjaVat wersja{
        {.rodzina = &rodzinaVat7,
         .numer = 17,
         .od = {2016, 8},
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
         .skladanie =
             {.calyUdzial = false, .pytanie = true, .kreskiFirmy = false, .kontaktZWlasciciela = true},
         .podpis = {.imie = 71, .nazwisko = 72, .telefon = 73, .data = 74},
         .dataWNazwie = true,
         .adres = 17,
         .zKsiag = kwotyZRejestrow,
         .pytania = {66, 67, 68},
         .doZaplaty = 54,
         .oblicz = oblicz,
         .liczonaPrzyPokazaniu = false,
         .edeklaracja = &edeklaracja()},
        {.reguly = "VAT-7_17.text",
         .sprzedazOd = 10,
         .sprzedazDo = 39,
         .zakupyOd = 43,
         .zakupyDo = 50,
         .przeniesiona = 42,
         .przeniesienie = przeniesionaZOstatniej,
         .naNastepny = 79},
        {.znacznik = 2016.1, .pozycja = 68, .flaga = 86, .ile = 87, .wiersze = 4000, .zKsiag = true}};
    return wersja;
}
