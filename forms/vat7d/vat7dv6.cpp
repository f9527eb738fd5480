// VAT-7D(6), in force in the last two quarters of 2015.
#include "forms/vat7d/do2016.h"

static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12 and 14 are parts of 11 and 13
    f.P(38, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 29, 31, 32, 34}));
    f.P(39, suma(f, {16, 18, 20, 24, 26, 28, 30, 33, 35, 36}) - f.W(37));

    // D. Input tax
    f.P(48, suma(f, {40, 42, 44, 45, 46, 47}));

    rozliczKwartal(
        f, {.nalezny = 39, .naliczony = 48, .resztaDoDrugiej = 60, .resztaDoTrzeciej = 61, .vatzd = 73},
        zmieniona);
}

const WersjaDeklaracji &vat7dv6() {
    static const WersjaDeklaracji wersja = wersjaDo2016({.numer = 6,
                                                         .znacznik = 2015,
                                                         .przeniesiona = 40,
                                                         .naPierwszej = 40,
                                                         .naliczony = 48,
                                                         .blok = 200,
                                                         .naDrugiej = 60,
                                                         .dalszyBlok = zalacznikiVat7D,
                                                         .reguly = "VAT-7_15.text",
                                                         .doSprzedazy = 37,
                                                         .reczne = {14, 36, 45, 46}},
                                                        oblicz);
    return wersja;
}
