// Pages and fields in the form window. A page is drawn into one picture in memory; the window only ever gets copies
// of its parts, so scrolling and typing never draw a whole page.
#pragma once

#include "engine/zmienne.h"

// Shows the visible part of the page; `odNowa` draws the page first.
void POKAZ(Formularz &strona, GrupaZakladek *Z, Zakladka *Zz, bool odNowa);
// Draws one field and shows it.
void POKAZPOLE(Formularz &strona, GrupaZakladek *Z, Zakladka *Zz, int pole, bool wyroznij);
void POKAZCZEKANIE(GrupaZakladek *Z);

// Scroll bars: laid out for a page, and set from its offset.
void SCROLLE(Formularz &strona, GrupaZakladek *Z, Zakladka *Zz, bool wymus = false);
void SCROLLEUSTAW(Formularz &strona);

// The first step of every change handler: true when there is something to recompute.
bool FORMULARZZMIANA(int strona, int pole, bool wszystko = false);
