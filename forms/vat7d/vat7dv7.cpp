// VAT-7D(7), in force in the first two quarters of 2016.
#include "forms/common/deklaracja.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat7d/rozliczenie.h"
#include "forms/vat7d/vat7d.h"

// Goes through the same steps as version 6, but section C has one more tax position, 37. What is
// taken off is therefore 38, and the totals and the positions of the settlement are numbered one
// higher.
static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12 and 14 are parts of 11 and 13
    f.P(39, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 29, 31, 32, 34}));
    // 100 in 16, 50 in 37 and 30 in 38 give 120. With the numbers of version 6 the amount in 37
    // would be subtracted instead of added.
    f.P(40, suma(f, {16, 18, 20, 24, 26, 28, 30, 33, 35, 36, 37}) - f.W(38));

    // D. Input tax
    f.P(49, suma(f, {41, 43, 45, 46, 47, 48}));

    // Comes last, when 40 and 49 already hold the new totals. oblicz itself makes no use of
    // zmieniona and only hands it on.
    rozliczKwartal(
        f, {.nalezny = 40, .naliczony = 49, .resztaDoDrugiej = 61, .resztaDoTrzeciej = 62, .vatzd = 74},
        zmieniona);
}

// The ranges for the books, 10 to 38 and 42 to 48, leave out the totals 39, 40 and 49, which
// oblicz computes, and 41, which is named separately as .przeniesiona.
const WersjaVat &vat7dv7() {
    // Page 1 takes positions 10 to 41 in fields 27 to 58, so page 2 starts with position 42, kept
    // in slot 61. Up to position 77 a slot on page 2 is the position plus 19: 74 is in 93 (.flaga)
    // and 65 in 84 (.naNastepny). Position 78 has no field, so the last run starts again at 79.
    static const WersjaVat wersja{
        {
            .rodzina = &rodzinaVat7D,
            .numer = 7,
            .od = {2016, 1},
            .znacznik = 2016,
            .strony = {{"VAT7D-7-1"}, {"VAT7D-7-2"}},
            .pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                        {.od = 4, .ile = 4, .strona = 1, .pole = 2},
                        {.od = 8, .ile = 1, .strona = 1, .pole = 8},
                        {.od = 9, .ile = 1, .strona = 1, .pole = 12},
                        {.od = 9, .ile = 1, .strona = 1, .pole = 13, .czesc = 2},
                        {.od = 10, .ile = 32, .strona = 1, .pole = 27},
                        {.od = 42, .ile = 36, .strona = 2, .pole = 3},
                        {.od = 79, .ile = 2, .strona = 2, .pole = 39}},
            .plik = {"Vat7D5.dat", 12440},
            .blok = 200,
            .zapis = {{.strona = 1, .od = 1, .ile = 58, .miejsce = 1},
                      {.strona = 2, .od = 3, .ile = 38, .miejsce = 61}},
            .dalszyBlok = zalacznikiVat7D,
            .zalaczniki =
                {{.zalacznik = ordZu2, .pozycja = 7, .wartosc = 2, .miejsce = 1, .wDalszym = true},
                 {.zalacznik = vatZz5, .pozycja = 71, .wartosc = 1, .miejsce = 42, .wDalszym = true},
                 {.zalacznik = vatZt5, .pozycja = 72, .wartosc = 1, .miejsce = 72, .wDalszym = true}},
            .skladanie = {.calyUdzial = false,
                          .kreskiFirmy = false,
                          .nazwiskoZostaje = true,
                          .kontaktZWlasciciela = true},
            .podpis = {.imie = 76, .nazwisko = 77, .telefon = 79, .data = 80},
            .dataWNazwie = true,
            .zKsiag = kwotyZRejestrow,
            .pytania = {70, 71, 72, 73, 74},
            .doZaplaty = 55,
            .oblicz = oblicz,
            .liczonaPrzyPokazaniu = false,
            .skladana = "Deklarację składa się na papierze.",
        },
        {.reguly = "VAT-7D_7.text",
         .sprzedazOd = 10,
         .sprzedazDo = 38,
         .zakupyOd = 42,
         .zakupyDo = 48,
         .jednaEwidencja = true,
         .przeniesiona = 41,
         .przeniesienie = kwotaPrzeniesieniaVat7D,
         .naNastepny = 84},
        {.znacznik = 2016, .pozycja = 74, .flaga = 93, .ile = 94, .wiersze = 2000}};
    return wersja;
}
