// What the returns until June 2016, VAT-7D (5) to (7), have in common. They are one form three times, with
// other numbers printed beside the positions.
#pragma once

#include "forms/common/deklaracja.h"
#include "forms/vat7d/rozliczenie.h"
#include "forms/vat7d/wersje.h"

struct OdmianaVat7D {
    int numer;
    double znacznik;
    int przeniesiona; // the excess from the return before
    int naPierwszej;  // the last position of the first page
    int naliczony;    // total input tax; what follows it comes in the same order in each version

    int blok, naDrugiej;     // slots of a quarter, and the first one of the second page
    int (*dalszyBlok)(int);  // attached pages
    const char *reguly;      // rule file
    int doSprzedazy;         // the last position that the sales fill
    std::vector<int> reczne; // those that the books do not fill
};

WersjaDeklaracji wersjaDo2016(const OdmianaVat7D &odmiana, void (*oblicz)(FormMapa &, int));
