// Taxpayer identifier blocks: NIP or PESEL, one of them crossed out.
#pragma once

#include "engine/formularz.h"

// Where a block stands across the page, form units.
struct Miejsce {
    double x = 165, szerokosc = 1100;
};

constexpr char zwyklaUwaga[] = "niepotrzebne skreślić", zwyklyPodpis[] = "Identyfikator podatkowy NIP";

// Both place a block below `Y` and lower it by the block's height, so that blocks can follow one another;
// the first draws the frame (for backgrounds), the second adds three fields from `numer` on.
void FORMULARZWYSWIETLNIPPESEL(Formularz &strona, double &Y, int &licznik, Miejsce miejsce = {});
void FORMULARZDODAJPOLADANYCHNIPPESEL(Formularz &strona, double &Y, int &numer, bool editable, int pozycja,
                                      const QString &osoba, Miejsce miejsce = {},
                                      const QString &uwaga = zwyklaUwaga,
                                      const QString &podpis = zwyklyPodpis);

// Shows the identifier that the block's choice asks for and hides the other; `pierwsze` is the choice's
// field.
void UZUPELNIJFORMULARZNIPPESEL(Formularz &strona, int pierwsze);
// The step of a page's change handler: also redraws the identifier when the choice itself has changed.
void ZMIANAFORMULARZNIPPESEL(Formularz &strona, int pierwsze, int zmienione);
