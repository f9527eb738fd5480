// What a quarter comes to: the tax to pay after the advances, or the excess of input tax, its refund and what
// is carried forward. All versions of the VAT-7D settle it alike; their positions only moved.
#pragma once

#include "engine/mapa.h"

struct PozycjeRozliczenia {
    int nalezny;   // total output tax
    int naliczony; // total input tax; the positions that follow it are the same in every version
    // The refund is paid in three parts. After these were changed, the second or the third takes the rest.
    int resztaDoDrugiej, resztaDoTrzeciej;
    int vatzd; // are there bad-debt notices? Their number follows.
};

void rozliczKwartal(FormMapa &f, const PozycjeRozliczenia &p, int zmieniona);
