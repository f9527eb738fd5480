// The user's lasting choices for the forms, read from and written to the host's settings.
#pragma once

#include "engine/zmienne.h"
#include "host/ustawienia.h"

void WCZYTAJOPCJEFORMULARZYOGOLNE(const Ustawienia &ustawienia);
void ZAPISZOPCJEFORMULARZYOGOLNE(Ustawienia &ustawienia);
void WCZYTAJOPCJEFORMULARZYDLAFIRMY(const Ustawienia &ustawienia, bool domyslne = false);
void ZAPISZOPCJEFORMULARZYDLAFIRMY(Ustawienia &ustawienia);
