// VAT-7D(5), in force until June 2015.
#include "forms/common/deklaracja.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat7d/rozliczenie.h"
#include "forms/vat7d/vat7d.h"
#include "host/zmienne.h"

// The totals must be written before the settlement, which reads 36 and 45 back from the form and
// places its results by counting from 45. With 1000 in 36, 400 in 45 and no deductions, the tax in
// 48 is 600; advances of 200 in 49 and 250 in 50 leave 150 to pay in 51.
static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12, 14, 29 and 30 are parts of 11, 13, 27 and 28
    f.P(35, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 31}));
    // Position 34 is subtracted, so it must stay out of the sum.
    f.P(36, suma(f, {16, 18, 20, 24, 26, 28, 32, 33}) - f.W(34));

    // D. Input tax
    f.P(45, suma(f, {37, 38, 40, 42, 43, 44}));

    // After a change of its first part (58) the refund's second takes the rest.
    rozliczKwartal(
        f, {.nalezny = 36, .naliczony = 45, .resztaDoDrugiej = 58, .resztaDoTrzeciej = 59, .vatzd = 70},
        zmieniona);
}

// The year 2015 ended with larger blocks, which would cover these pages.
static int zalaczniki(int kwartal) {
    // Outside 2015 the pages of quarter 1 start from 399 and those of quarter 4 from 699, one
    // block of 100 for each quarter.
    return biezaceKsiegi().RokKsiegowy == 2015 ? zalacznikiVat7D(kwartal) : 399 + (kwartal - 1) * 100;
}

// The version's form layout, storage and book rules. `przeniesiona` is position 37, where the
// amount from the earlier quarter goes, but `naNastepny` is a slot: `kwotaPrzeniesieniaVat7D` adds
// it to the start of a quarter's block when it reads the file. Changing the second page's layout
// therefore means recalculating 78, 87 and 88.
const WersjaVat &vat7dv5() {
    // Positions 39 to 73 are fields 3 to 37 of page 2 and are stored from slot 56. So the carried
    // amount, position 61, is in slot 56 + 22 = 78, the VAT-ZD question, 70, in slot 87 and the
    // number of notices, 71, in slot 88. Position 74 has no field, which is why 75 and 76 need an
    // entry of their own.
    static const WersjaVat wersja{
        {
            .rodzina = &rodzinaVat7D,
            .numer = 5,
            .znacznik = 2014,
            .strony = {{"VAT7D-5-1"}, {"VAT7D-5-2"}},
            .pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                        {.od = 4, .ile = 4, .strona = 1, .pole = 2},
                        {.od = 8, .ile = 1, .strona = 1, .pole = 8},
                        {.od = 9, .ile = 1, .strona = 1, .pole = 12},
                        {.od = 9, .ile = 1, .strona = 1, .pole = 13, .czesc = 2},
                        {.od = 10, .ile = 29, .strona = 1, .pole = 27},
                        {.od = 39, .ile = 35, .strona = 2, .pole = 3},
                        {.od = 75, .ile = 2, .strona = 2, .pole = 38}},
            .plik = {"Vat7D5.dat", 12440},
            .blok = 100,
            .zapis = {{.strona = 1, .od = 1, .ile = 55, .miejsce = 1},
                      {.strona = 2, .od = 3, .ile = 37, .miejsce = 56}},
            .dalszyBlok = zalaczniki,
            .zalaczniki =
                {{.zalacznik = ordZu2, .pozycja = 7, .wartosc = 2, .miejsce = 1, .wDalszym = true},
                 {.zalacznik = vatZz5, .pozycja = 67, .wartosc = 1, .miejsce = 42, .wDalszym = true},
                 {.zalacznik = vatZt5, .pozycja = 68, .wartosc = 1, .miejsce = 72, .wDalszym = true}},
            .skladanie = {.calyUdzial = false,
                          .kreskiFirmy = false,
                          .nazwiskoZostaje = true,
                          .kontaktZWlasciciela = true},
            .podpis = {.imie = 72, .nazwisko = 73, .telefon = 75, .data = 76},
            .dataWNazwie = true,
            .zKsiag = kwotyZRejestrow,
            .pytania = {66, 67, 68, 69, 70},
            .doZaplaty = 51,
            .oblicz = oblicz,
            .liczonaPrzyPokazaniu = false,
            .skladana = "Deklarację składa się na papierze.",
        },
        {.reguly = "VAT-7D_5.text",
         .sprzedazOd = 10,
         .sprzedazDo = 34,
         .zakupyOd = 39,
         .zakupyDo = 44,
         .jednaEwidencja = true,
         .przeniesiona = 37,
         .przeniesienie = kwotaPrzeniesieniaVat7D,
         .naNastepny = 78},
        {.znacznik = 2014, .pozycja = 70, .flaga = 87, .ile = 88, .wiersze = 2000}};
    return wersja;
}
