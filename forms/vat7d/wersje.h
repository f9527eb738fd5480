// The versions of the VAT-7D, and which of them is in force when.
#pragma once

#include "forms/vat/wersjavat.h"

extern const RodzinaDeklaracji rodzinaVat7D;

// All versions, the oldest first. `forms/common/wersja.h` tells how to add one.
const std::vector<const WersjaVat *> &wersjeVat7D();

const WersjaVat &vat7dv5();
const WersjaVat &vat7dv6();
const WersjaVat &vat7dv7();
const WersjaVat &vat7dv8();

const WersjaVat &wersjaVat7D(int rok, int kwartal);

// Behind this slot the year keeps the attached pages of a quarter.
int zalacznikiVat7D(int kwartal);
