// The settlement of the VAT returns until 2018: reliefs that take no more than there is tax left, and a
// refund that is paid in three parts.
#pragma once

#include "engine/mapa.h"

// Cuts an amount back to what is left for it; nothing is left below zero.
void najwyzej(FormMapa &f, int pozycja, double wolne);

// Keeps the three parts that follow the position of the refund within it, an earlier part before a later one.
// After these positions were changed the second or the third part takes the rest; 0 for none.
void podzielZwrot(FormMapa &f, int zwracana, int resztaDoDrugiej, int resztaDoTrzeciej, int zmieniona);
