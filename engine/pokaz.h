// Pages and fields in the form window. A page is drawn into one picture in memory; the window only ever gets
// copies of its parts, so scrolling and typing never draw a whole page.
#pragma once

#include "engine/zmienne.h"

// Shows the visible part of the page; `odNowa` draws the page first.
void POKAZ(Formularz &strona, GrupaZakladek *Z, Zakladka *Zz, bool odNowa);
// Draws one field and shows it.
void POKAZPOLE(Formularz &strona, GrupaZakladek *Z, Zakladka *Zz, int pole, bool wyroznij);
void POKAZCZEKANIE(GrupaZakladek *Z);

// A new picture of the window, as large as its drawing area.
void nowyObrazOkna(GrupaZakladek &Z);

// Scroll bars. Their positions alone say which part of the page is shown; the vertical one counts from the
// top.
class SuwakFormularza : public QScrollBar {
public:
    SuwakFormularza(GrupaZakladek *Z, Qt::Orientation kierunek);
    void ustaw(double pozycja); // without showing the page anew
};
void SCROLLE(Formularz &strona, GrupaZakladek *Z, Zakladka *Zz,
             bool wymus = false);     // lays them out for a page
void SCROLLEUSTAW(Formularz &strona); // sets them from its offset

// The first step of every change handler: true when there is something to recompute.
bool FORMULARZZMIANA(int strona, int pole, bool wszystko = false);
