// The PIT-5/A: businesses and rentals that do not fit on the form itself. Its pages are told by the first
// one.
#pragma once

#include "forms/pit5/opis.h"

// From the first of the month in which its rows first had an amount, to the end of the month shown.
void poprawDatyZalacznika(const OpisPit5 &opis, int strona);
void czytajZalacznik(const OpisPit5 &opis, int strona);
void zapiszZalacznik(const OpisPit5 &opis, int strona);
