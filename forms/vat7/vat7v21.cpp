// VAT-7(21) and its quarterly twin VAT-7K(15), in force from October 2020: the declaration part of a JPK_V7
// file. It is filed, and paid, with that file.
#include "forms/common/deklaracja.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat7/wersje.h"

static void oblicz(FormMapa &f, int) {
    // Output tax: 12 and 14 are parts of 11 and 13
    f.P(37, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 29, 31}));
    f.P(38, suma(f, {16, 18, 20, 24, 26, 28, 30, 32, 33, 34}) - suma(f, {35, 36}));

    // Input tax
    f.P(48, suma(f, {39, 41, 43, 44, 45, 46, 47}));

    // What is left of the output tax: less cash registers (49), less tax not collected (50), to be paid (51)
    f.ogr(49, std::max(0.0, f.W(38) - f.W(48)));
    f.ogr(50, std::max(0.0, f.W(38) - f.W(48) - f.W(49)));
    f.P(51, std::max(0.0, f.W(38) - f.W(48) - f.W(49) - f.W(50)));

    // or the excess of input tax, cash registers (52) added
    f.P(53, std::max(0.0, f.W(48) - f.W(38)) + f.W(52));
}

const WersjaVat &vat7v21() {
    static const WersjaVat wersja{{
                                      .rodzina = &rodzinaVat7,
                                      .numer = 21,
                                      .od = {2020, 10},
                                      .znacznik = 2020,
                                      .strony = {{"VAT7-21-1", "VAT7K-15-1"}, {"VAT7-21-2", "VAT7K-15-2"}},
                                      .pozycje = {{.od = 1, .ile = 2, .strona = 1, .pole = 1},
                                                  {.od = 4, .ile = 5, .strona = 1, .pole = 3},
                                                  {.od = 9, .ile = 1, .strona = 1, .pole = 8},
                                                  {.od = 9, .ile = 1, .strona = 1, .pole = 9, .czesc = 2},
                                                  {.od = 10, .ile = 26, .strona = 1, .pole = 10},
                                                  {.od = 36, .ile = 18, .strona = 2, .pole = 1}},
                                      .plik = {"Vat7v21.dat", 2400},
                                      .blok = 200,
                                      .zapis = {{.strona = 1, .od = 1, .ile = 35, .miejsce = 1},
                                                {.strona = 2, .od = 1, .ile = 18, .miejsce = 36}},
                                      .skladanie = {.calyUdzial = false,
                                                    .pytanie = true,
                                                    .kreskiFirmy = false,
                                                    .urzadFirmy = false,
                                                    .kontaktZCzesci = false,
                                                    .kontaktZWlasciciela = true},
                                      .zKsiag = kwotyZRejestrow,
                                      .oblicz = oblicz,
                                      .skladana = "Deklarację składa się jako część pliku JPK.",
                                  },
                                  {.reguly = "VAT-7_21.text",
                                   .sprzedazOd = 10,
                                   .sprzedazDo = 36,
                                   .zakupyOd = 40,
                                   .zakupyDo = 47,
                                   .przeniesiona = 39,
                                   .przeniesienie = przeniesionaDoVat7}};
    return wersja;
}
