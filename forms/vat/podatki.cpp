/*
 * Derives the totals from positions already on the form, so those must be filled first; 38 and 39
 * lower 41.
 */
#include "forms/vat/podatki.h"

#include "forms/common/deklaracja.h"

void obliczPodatki(FormMapa &f) {
    // 12 and 14 are parts of 11 and 13.
    f.P(40, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 29, 31, 32, 34}));
    f.P(41, suma(f, {16, 18, 20, 24, 26, 28, 30, 33, 35, 36, 37}) - suma(f, {38, 39}));
    f.P(51, suma(f, {42, 44, 46, 47, 48, 49, 50}));
}
