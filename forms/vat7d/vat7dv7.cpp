// VAT-7D(7), in force in the first two quarters of 2016.
#include "forms/vat7d/do2016.h"

static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12 and 14 are parts of 11 and 13
    f.P(39, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 29, 31, 32, 34}));
    f.P(40, suma(f, {16, 18, 20, 24, 26, 28, 30, 33, 35, 36, 37}) - f.W(38));

    // D. Input tax
    f.P(49, suma(f, {41, 43, 45, 46, 47, 48}));

    rozliczKwartal(
        f, {.nalezny = 40, .naliczony = 49, .resztaDoDrugiej = 61, .resztaDoTrzeciej = 62, .vatzd = 74},
        zmieniona);
}

const WersjaDeklaracji &vat7dv7() {
    static const WersjaDeklaracji wersja = wersjaDo2016({.numer = 7,
                                                         .znacznik = 2016,
                                                         .przeniesiona = 41,
                                                         .naPierwszej = 41,
                                                         .naliczony = 49,
                                                         .blok = 200,
                                                         .naDrugiej = 61,
                                                         .dalszyBlok = zalacznikiVat7D,
                                                         .reguly = "VAT-7D_7.text",
                                                         .doSprzedazy = 38,
                                                         .reczne = {14, 36, 37, 46, 47}},
                                                        oblicz);
    return wersja;
}
