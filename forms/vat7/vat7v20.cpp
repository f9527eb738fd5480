// VAT-7(20) and its quarterly twin VAT-7K(14), in force from November 2019 to September 2020.
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat/vatzd.h"
#include "forms/vat7/rozliczenie.h"
#include "forms/vat7/wersje.h"
#include "host/komunikaty.h"
#include "host/zmienne.h"

// The number of the changed position is handed on, so that the settlement can tell which entry set
// off the recalculation.
static void oblicz(FormMapa &f, int zmieniona) {
    rozliczJednymZwrotem(f, zmieniona, true);
}

// Decides by the year of the books as well as the month. Only October to December 2020 are
// refused: month 9 of 2020 passes, month 10 shows the message and gives false, and in books of
// another year the month is not looked at.
static bool moznaWypelnic(int miesiac) {
    if (biezaceKsiegi().RokKsiegowy != 2020 || miesiac < 10)
        return true;
    NIEPOWODZENIE(
        zmienne().Vat7Kwartalnie
            ? "Od października 2020 obowiązuje deklaracja VAT-7K(15), będąca częścią pliku JPK_V7K. Należy "
              "złożyć tylko i wyłącznie plik JPK."
            : "Od października 2020 obowiązuje deklaracja VAT-7(21), będąca częścią pliku JPK_V7M. Należy "
              "złożyć tylko i wyłącznie plik JPK.");
    return false;
}

// The period is tested before the registers are asked for anything. On a refusal the user has
// already seen the message, and the caller gets an empty function, which has to be tested before
// it is called, since calling an empty `std::function` throws.
static std::function<bool()> ksiegi(const WersjaDeklaracji &wersja, const OkresKsiag &okres) {
    return moznaWypelnic(okres.okres) ? kwotyZRejestrow(wersja, okres) : nullptr;
}

// What is filed, in the order of the schema. Positions 1 to 9 go into the header.
static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    // The condition attached to position 58. It holds when 58 has an amount or when the choice in
    // 68 is set, so an amount of 0 with 68 marked still meets it. The lambda captures nothing and
    // reads both values from the form it is given.
    const auto naRachunekVat = [](const FormMapa &f) { return f.W(58) != 0 || f.W(68) != 0; };
    // The order of the entries matters and is not numeric: 68 stands between 58 and 59. Version 19
    // copies this list and cuts entries off its end for as long as they begin at 69 or later, so
    // an entry added at the end affects that version as well. Each `Para` range must hold an even
    // number of positions, as 15 to 20 make three pairs.
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat7v20",
        .miesieczna = {"VAT-7", 20, "1-0E", "/wzor/2019/11/08/8836/"},
        .kwartalna = {"VAT-7K", 14, "1-0E", "/wzor/2019/11/08/8838/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2018/08/24/eD/DefinicjeTypy/"},
                         {"tns", {}},
                         {"vzd", "/xml/schematy/dziedzinowe/mf/2019/02/07/eD/VATZD/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2018/08/24/eD/ORDZU/"}},
        .pozycje = {{10, 14, Kwota},
                    {15, 20, Para},
                    {21, 22, Kwota},
                    {23, 30, Para},
                    {31, 31, Kwota},
                    {32, 35, Para},
                    {36, 36, KwotaNieujemnaWpisana},
                    {37, 39, KwotaNieujemna},
                    {40, 41, KwotaZawsze},
                    {42, 42, Kwota},
                    {43, 46, Para},
                    {47, 48, Kwota},
                    {49, 49, KwotaNiedodatnia},
                    {50, 50, KwotaNieujemna},
                    {51, 51, Kwota},
                    {52, 53, KwotaNieujemna},
                    {54, 54, KwotaNieujemnaZawsze},
                    {55, 56, KwotaNieujemna},
                    {57, 57, KwotaZawsze},
                    {58, 58, KwotaZawsze, naRachunekVat},
                    {68, 68, Wybor},
                    {59, 61, Kwota},
                    {62, 62, KwotaNieujemna},
                    {63, 67, Wybor},
                    {69, 69, Wybor},
                    {70, 70, TakNie},
                    {73, 74, Tekst},
                    {75, 75, Data}},
        .podatek = 54,
        .nadwyzka = 56,
        .zalaczniki = {{.klasa = "EDeklaracjaVatZDv1v30", .schemat = "3-0E", .jest = saZawiadomienia},
                       {"EDeklaracjaOrdZUv3", "2-0E", ordZu3}},
        .podglad = podgladVatZD,
    };
    return opis;
}

// Two numberings meet in this table. `pozycje` ties the numbers printed on the form to fields of a
// page, and `zapis` ties those fields to slots in the period's block of 200. `podpis`, `pytania`
// and `doZaplaty` hold positions, while `flaga` and `ile` of the VAT-ZD hold slots. When a
// position moves, all of these have to be moved together. Version 19 starts as a copy of this
// object, so its overrides need checking too.
const WersjaVat &vat7v20() {
    // Position 54 is field 19 of page 2 and goes to slot 36 + 18 = 54, so on that page slot and
    // position agree. On page 3 they are two apart: position 70 is field 2 and goes to slot 72,
    // which is the VAT-ZD flag. Slot 185 holds the number of notices and sits just before the
    // ORD-ZU, which begins at 186. Position 9 is split over two fields, 8 and 9.
    static const WersjaVat wersja{
        {.rodzina = &rodzinaVat7,
         .numer = 20,
         .od = {2019, 11},
         .znacznik = 2019.1,
         .strony = {{"VAT7-20-1", "VAT7K-14-1"}, {"VAT7-20-2", "VAT7K-14-2"}, {"VAT7-20-3", "VAT7K-14-3"}},
         .pozycje = {{.od = 1, .ile = 2, .strona = 1, .pole = 1},
                     {.od = 4, .ile = 5, .strona = 1, .pole = 3},
                     {.od = 9, .ile = 1, .strona = 1, .pole = 8},
                     {.od = 9, .ile = 1, .strona = 1, .pole = 9, .czesc = 2},
                     {.od = 10, .ile = 26, .strona = 1, .pole = 10},
                     {.od = 36, .ile = 33, .strona = 2, .pole = 1},
                     {.od = 69, .ile = 7, .strona = 3, .pole = 1}},
         .plik = {"Vat7v18.dat", 14440},
         .blok = 200,
         .zapis = {{.strona = 1, .od = 1, .ile = 35, .miejsce = 1},
                   {.strona = 2, .od = 1, .ile = 33, .miejsce = 36},
                   {.strona = 3, .od = 1, .ile = 7, .miejsce = 71}},
         .zalaczniki = {{.zalacznik = ordZu3, .pozycja = 7, .wartosc = 2, .miejsce = 186}},
         .skladanie = {.calyUdzial = false,
                       .pytanie = true,
                       .kreskiFirmy = false,
                       .urzadFirmy = false,
                       .kontaktZCzesci = false,
                       .kontaktZWlasciciela = true},
         .podpis = {.imie = 71, .nazwisko = 72, .email = 73, .telefon = 74, .data = 75},
         .zKsiag = ksiegi,
         .pytania = {70},
         .doZaplaty = 54,
         .oblicz = oblicz,
         .edeklaracja = &edeklaracja()},
        {.reguly = "VAT-7_20.text",
         .sprzedazOd = 10,
         .sprzedazDo = 39,
         .zakupyOd = 43,
         .zakupyDo = 50,
         .podzielonaPlatnosc = 69,
         .przeniesiona = 42,
         .przeniesienie = przeniesionaDoVat7,
         .naNastepny = 62},
        {.znacznik = 2020, .pozycja = 70, .flaga = 72, .ile = 185, .wiersze = 4000, .zKsiag = true}};
    return wersja;
}
