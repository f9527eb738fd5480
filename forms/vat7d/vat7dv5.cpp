// VAT-7D(5), in force until June 2015.
#include "forms/vat7d/do2016.h"

#include "host/zmienne.h"

static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12, 14, 29 and 30 are parts of 11, 13, 27 and 28
    f.P(35, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 31}));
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
    return host().RokKsiegowy == 2015 ? zalacznikiVat7D(kwartal) : 399 + (kwartal - 1) * 100;
}

const WersjaDeklaracji &vat7dv5() {
    static const WersjaDeklaracji wersja = wersjaDo2016({.numer = 5,
                                                         .znacznik = 2014,
                                                         .przeniesiona = 37,
                                                         .naPierwszej = 38,
                                                         .naliczony = 45,
                                                         .blok = 100,
                                                         .naDrugiej = 56,
                                                         .dalszyBlok = zalaczniki,
                                                         .reguly = "VAT-7D_5.text",
                                                         .doSprzedazy = 34,
                                                         .reczne = {14, 33, 43, 44}},
                                                        oblicz);
    return wersja;
}
