// The rows of a simplified sheet. A row holds what a business has brought since the start of the year: what
// changes in a month changes by as much in all later ones.
#pragma once

#include "forms/pit5/opis.h"

struct WierszProstego {
    enum Pole { Nazwa, Przychod, Koszty, Udzial, Znak, Spoleczne, Zdrowotne, ilePol };
    QString pola[ilePol]; // as they stand on the page
    // Which company it was filled from; empty when the user typed it, `przejety` when it is the row of the
    // month before.
    QString zrodlo;

    static const QString przejety;

    double kwota(Pole pole) const;
    bool pusty() const;
    bool najem() const { return kwota(Znak) == 1; }
};
using WierszeProstego = std::vector<WierszProstego>; // all that a sheet has

WierszeProstego wierszeProstego(const OpisPit5 &opis, int miesiac);
// Keeps the rows of a month, and brings what has changed into the later months that are filled.
void zmienWiersze(const OpisPit5 &opis, int miesiac, const WierszeProstego &wiersze, bool zKsiag);
