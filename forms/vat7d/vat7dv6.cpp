// VAT-7D(6), in force in the last two quarters of 2015.
#include "forms/common/deklaracja.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat7d/rozliczenie.h"
#include "forms/vat7d/vat7d.h"

// Stores the totals the settlement starts from: 38 sums the bases, 39 the output tax and 48 the
// input tax. They go into the form first, because rozliczKwartal is given the form and position
// numbers, not the sums themselves.
static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12 and 14 are parts of 11 and 13
    f.P(38, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 29, 31, 32, 34}));
    // 37 is the one position taken off: 230 in 16 and 30 in 37 give 200. Nothing here stops at
    // zero, so a 37 larger than the rest makes 39 negative.
    f.P(39, suma(f, {16, 18, 20, 24, 26, 28, 30, 33, 35, 36}) - f.W(37));

    // D. Input tax
    f.P(48, suma(f, {40, 42, 44, 45, 46, 47}));

    // These numbers belong to this version alone. Renumbering a position means changing it here,
    // in the sums above and in the table below.
    rozliczKwartal(
        f, {.nalezny = 39, .naliczony = 48, .resztaDoDrugiej = 60, .resztaDoTrzeciej = 61, .vatzd = 73},
        zmieniona);
}

// Built on the first call and the same object ever after, so the pointer to it in wersjeVat7D
// stays valid.
const WersjaVat &vat7dv6() {
    // A run in .pozycje puts consecutive positions into consecutive fields, and .zapis puts fields
    // into slots. Position 73 is field 3 + (73 - 41) = 35 of page 2, kept in slot 60 + (35 - 3) =
    // 92, the .flaga below. In the same way .naNastepny = 83 is position 64. Moving a run means
    // working out these slots again.
    static const WersjaVat wersja{
        {
            .rodzina = &rodzinaVat7D,
            .numer = 6,
            .od = {2015, 7},
            .znacznik = 2015,
            .strony = {{"VAT7D-6-1"}, {"VAT7D-6-2"}},
            .pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                        {.od = 4, .ile = 4, .strona = 1, .pole = 2},
                        {.od = 8, .ile = 1, .strona = 1, .pole = 8},
                        {.od = 9, .ile = 1, .strona = 1, .pole = 12},
                        {.od = 9, .ile = 1, .strona = 1, .pole = 13, .czesc = 2},
                        {.od = 10, .ile = 31, .strona = 1, .pole = 27},
                        {.od = 41, .ile = 36, .strona = 2, .pole = 3},
                        {.od = 78, .ile = 2, .strona = 2, .pole = 39}},
            .plik = {"Vat7D5.dat", 12440},
            .blok = 200,
            .zapis = {{.strona = 1, .od = 1, .ile = 57, .miejsce = 1},
                      {.strona = 2, .od = 3, .ile = 38, .miejsce = 60}},
            .dalszyBlok = zalacznikiVat7D,
            .zalaczniki =
                {{.zalacznik = ordZu2, .pozycja = 7, .wartosc = 2, .miejsce = 1, .wDalszym = true},
                 {.zalacznik = vatZz5, .pozycja = 70, .wartosc = 1, .miejsce = 42, .wDalszym = true},
                 {.zalacznik = vatZt5, .pozycja = 71, .wartosc = 1, .miejsce = 72, .wDalszym = true}},
            .skladanie = {.calyUdzial = false,
                          .kreskiFirmy = false,
                          .nazwiskoZostaje = true,
                          .kontaktZWlasciciela = true},
            .podpis = {.imie = 75, .nazwisko = 76, .telefon = 78, .data = 79},
            .dataWNazwie = true,
            .zKsiag = kwotyZRejestrow,
            .pytania = {69, 70, 71, 72, 73},
            .doZaplaty = 54,
            .oblicz = oblicz,
            .liczonaPrzyPokazaniu = false,
            .skladana = "Deklarację składa się na papierze.",
        },
        {.reguly = "VAT-7_15.text",
         .sprzedazOd = 10,
         .sprzedazDo = 37,
         .zakupyOd = 41,
         .zakupyDo = 47,
         .jednaEwidencja = true,
         .przeniesiona = 40,
         .przeniesienie = kwotaPrzeniesieniaVat7D,
         .naNastepny = 83},
        {.znacznik = 2015, .pozycja = 73, .flaga = 92, .ile = 93, .wiersze = 2000}};
    return wersja;
}
