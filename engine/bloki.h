// Taxpayer identifier blocks: NIP or PESEL, one of them crossed out.
#pragma once

#include "engine/formularz.h"

// Where a block stands across the page, form units.
struct Miejsce {
    double x = 165, szerokosc = 1100;
};

// Both place a block below `Y` and lower it by the block's height, so that blocks can follow one another;
// the first draws the frame (for backgrounds), the second adds three fields from `numer` on.
void FORMULARZWYSWIETLNIPPESEL(Formularz &strona, double &Y, int &licznik, Miejsce miejsce = {});
void FORMULARZDODAJPOLADANYCHNIPPESEL(Formularz &strona, double &Y, int &numer, bool editable, int pozycja,
                                      const QString &osoba, Miejsce miejsce = {},
                                      const QString &uwaga = "niepotrzebne skreślić",
                                      const QString &podpis = "Identyfikator podatkowy NIP");

// Shows the identifier that the block's choice asks for and hides the other; `pierwsze` is the choice's
// field.
void UZUPELNIJFORMULARZNIPPESEL(Formularz &strona, int pierwsze);
void ZMIANAFORMULARZNIPPESEL(Formularz &strona, int pierwsze, int zmienione);
