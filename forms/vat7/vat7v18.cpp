// VAT-7(18) and its quarterly twin VAT-7K(12), in force from July to December 2018; companies could go on
// with it until October 2019.
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat/vatzd.h"
#include "forms/vat7/rozliczenie.h"
#include "forms/vat7/wersje.h"
#include "host/komunikaty.h"

// A request without the refund that it asks for is taken away.
static void odlaczWniosek(FormMapa &f, int pytanie, int kwota, const QString &dlaczego) {
    // Goes on only for a request answered with 1 whose refund is zero. Once the answer is 2, a
    // further run ends here, so the message is not shown twice.
    if (f.W(pytanie) != 1 || f.W(kwota) != 0)
        return;
    // First, for the message takes the focus, and a question just answered is then reported once more.
    f.P(pytanie, QString("2"));
    POWIADOMIENIE(dlaczego + "\r\n\r\nZostanie on teraz odłączony.");
}

// The settlement comes first, for the two checks after it read the refunds in 57 and 59 as it
// leaves them. A change elsewhere in the form that brings a refund down to zero thus also takes
// back the request that rested on it.
static void oblicz(FormMapa &f, int zmieniona) {
    // In 2018 cash registers were refunded only together with an excess of input tax.
    rozliczJednymZwrotem(f, zmieniona, false);
    // 69 asks for VAT-ZZ and rests on the whole refund, 57. With 69 at 1 and 57 at 0 the answer
    // becomes 2 and the message appears; with any amount in 57 it stays.
    odlaczWniosek(
        f, 69, 57,
        "Załącznik VAT-ZZ może być złożony tylko w przypadku wykazania kwoty do zwrotu w pozycji 57.");
    // VAT-ZT rests on the accelerated part, 59, and not on the refund as a whole: with 57 at 500
    // and 59 at 0 the request in 69 stays and the one in 70 goes.
    odlaczWniosek(f, 70, 59,
                  "Załącznik VAT-ZT może być złożony tylko w przypadku wykazania kwoty do przyspieszonego "
                  "zwrotu w pozycji 59.");
}

// What is filed, in the order of the schema. Positions 1 to 9 go into the header.
static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    // A zero in 58 is filed only if 68 holds something. These two conditions capture nothing and
    // have to stay so: the static description outlives this call, and a captured local would be
    // gone.
    const auto naRachunekVat = [](const FormMapa &f) { return f.W(58) != 0 || f.W(68) != 0; };
    // Shared by 59 and 70, so that the amount and the answer go out together or not at all. With
    // 59 at 300 and 70 at 2 both are filed; with 59 at 0 and 70 at 2 neither is.
    const auto przyspieszony = [](const FormMapa &f) { return f.W(59) != 0 || f.W(70) == 1; };
    // The order of the schema departs from the numbers here: 68 follows 58, 70 follows 59, and 69
    // stands between 61 and 62. Sorting the list by number would break the order in which the
    // positions are filed. The signer's names, 72 and 73, are not in it; the e-mail, telephone and
    // date are.
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat7v18",
        .miesieczna = {"VAT-7", 18, "1-1E", "/wzor/2018/08/27/5658/"},
        .kwartalna = {"VAT-7K", 12, "1-2E", "/wzor/2018/08/28/5663/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2016/01/25/eD/DefinicjeTypy/"},
                         {"tns", {}},
                         {"vzt", "/xml/schematy/dziedzinowe/mf/2016/07/29/eD/VATZT/"},
                         {"vzz", "/xml/schematy/dziedzinowe/mf/2016/08/03/eD/VATZZ/"},
                         {"vzd", "/xml/schematy/dziedzinowe/mf/2016/07/29/eD/VATZD/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2016/02/05/eD/ORDZU/"}},
        .osobaWTypach = true,
        .pozycje = {{10, 14, Kwota},
                    {15, 20, Para},
                    {21, 22, Kwota},
                    {23, 30, Para},
                    {31, 31, Kwota},
                    {32, 35, Para},
                    {36, 36, KwotaNieujemna},
                    {37, 39, KwotaNieujemna},
                    {40, 41, KwotaZawsze},
                    {42, 42, Kwota},
                    {43, 46, Para},
                    {47, 49, Kwota},
                    {50, 50, KwotaNieujemna},
                    {51, 51, Kwota},
                    {52, 53, KwotaNieujemna},
                    {54, 54, KwotaNieujemnaZawsze},
                    {55, 56, KwotaNieujemna},
                    {57, 57, KwotaZawsze},
                    {58, 58, KwotaZawsze, naRachunekVat},
                    {68, 68, Wybor},
                    {59, 59, KwotaZawsze, przyspieszony},
                    {70, 70, TakNie, przyspieszony},
                    {60, 61, Kwota},
                    {69, 69, TakNie},
                    {62, 62, KwotaNieujemna},
                    {63, 67, Wybor},
                    {71, 71, TakNie},
                    {74, 75, Tekst},
                    {76, 76, Data}},
        .podatek = 54,
        .nadwyzka = 56,
        .zalaczniki = {{"EDeklaracjaVatZZv5v21", "2-1E", vatZz5},
                       {"EDeklaracjaVatZTv5v20", "2-0E", vatZt5},
                       {.klasa = "EDeklaracjaVatZDv1v20", .schemat = "2-0E", .jest = saZawiadomienia},
                       {"EDeklaracjaOrdZUv3", "1-0E", ordZu3}},
        .podglad = podgladVatZD,
    };
    return opis;
}

// Describes the version that begins with July 2018. The questions 69 and 70 appear here as
// `.pytania` and as the positions of the two attachments, and in `oblicz` as the requests that it
// may take back, so their numbers have to agree.
const WersjaVat &vat7v18() {
    // The three pages are stored one after another, 35, 33 and 8 fields. Position 3 has no field
    // and 9 has two, so from 10 on the place equals the position: 36 opens page 2 at place 36, and
    // 69 opens page 3 at place 69. That is why 62 and 71 serve as `.naNastepny` and `.flaga`
    // unchanged. The number of notices has no field on the pages and lies at 185, just before the
    // attachment at 186. Position 2 is stored with page 1, so the further block holds only
    // attachments.
    static const WersjaVat wersja{
        {.rodzina = &rodzinaVat7,
         .numer = 18,
         .od = {2018, 7},
         .znacznik = 2018,
         .strony = {{"VAT7-18-1", "VAT7K-12-1"}, {"VAT7-18-2", "VAT7K-12-2"}, {"VAT7-18-3", "VAT7K-12-3"}},
         .pozycje = {{.od = 1, .ile = 2, .strona = 1, .pole = 1},
                     {.od = 4, .ile = 5, .strona = 1, .pole = 3},
                     {.od = 9, .ile = 1, .strona = 1, .pole = 8},
                     {.od = 9, .ile = 1, .strona = 1, .pole = 9, .czesc = 2},
                     {.od = 10, .ile = 26, .strona = 1, .pole = 10},
                     {.od = 36, .ile = 33, .strona = 2, .pole = 1},
                     {.od = 69, .ile = 8, .strona = 3, .pole = 1}},
         .plik = {"Vat7v18.dat", 14440},
         .blok = 200,
         .zapis = {{.strona = 1, .od = 1, .ile = 35, .miejsce = 1},
                   {.strona = 2, .od = 1, .ile = 33, .miejsce = 36},
                   {.strona = 3, .od = 1, .ile = 8, .miejsce = 69}},
         .dalszyBlok = [](int miesiac) { return 2400 + (miesiac - 1) * 100; },
         .zalaczniki = {{.zalacznik = ordZu3, .pozycja = 7, .wartosc = 2, .miejsce = 186},
                        {.zalacznik = vatZz5, .pozycja = 69, .wartosc = 1, .miejsce = 1, .wDalszym = true},
                        {.zalacznik = vatZt5, .pozycja = 70, .wartosc = 1, .miejsce = 21, .wDalszym = true}},
         .skladanie = {.calyUdzial = false,
                       .pytanie = true,
                       .kreskiFirmy = false,
                       .urzadFirmy = false,
                       .kontaktZWlasciciela = true},
         .podpis = {.imie = 72, .nazwisko = 73, .email = 74, .telefon = 75, .data = 76},
         .dataWNazwie = true,
         .zKsiag = kwotyZRejestrow,
         .pytania = {69, 70, 71},
         .doZaplaty = 54,
         .oblicz = oblicz,
         .edeklaracja = &edeklaracja()},
        {.reguly = "VAT-7_18.text",
         .sprzedazOd = 10,
         .sprzedazDo = 39,
         .zakupyOd = 43,
         .zakupyDo = 50,
         .przeniesiona = 42,
         .przeniesienie = przeniesionaZOstatniej,
         .naNastepny = 62},
        {.znacznik = 2018, .pozycja = 71, .flaga = 71, .ile = 185, .wiersze = 4000, .zKsiag = true}};
    return wersja;
}
