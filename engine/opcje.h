// The user's lasting choices for the forms, read from and written to the host's settings.
#pragma once

#include "engine/zmienne.h"
#include "host/ustawienia.h"

// Of the whole program; the company's follow with their defaults.
void WCZYTAJOPCJEFORMULARZYOGOLNE(const Ustawienia &ustawienia);
void ZAPISZOPCJEFORMULARZYOGOLNE(Ustawienia &ustawienia);

// Of one company. Without the defaults, what isn't stored stays as it was.
void WCZYTAJOPCJEFORMULARZYDLAFIRMY(const Ustawienia &ustawienia, bool domyslne = false);
void ZAPISZOPCJEFORMULARZYDLAFIRMY(Ustawienia &ustawienia);

// Of one company, in the settings that the program reads when it starts: for choices that are made in a
// dialog and hold from then on.
void zapamietajOpcje();
