// The versions of the VAT-7D, and which of them is in force when.
#pragma once

#include "forms/common/wersja.h"

extern const RodzinaDeklaracji rodzinaVat7D;

// All versions, the oldest first. `forms/common/wersja.h` tells how to add one.
const std::vector<const WersjaDeklaracji *> &wersjeVat7D();

const WersjaDeklaracji &vat7dv5();
const WersjaDeklaracji &vat7dv6();
const WersjaDeklaracji &vat7dv7();
const WersjaDeklaracji &vat7dv8();

const WersjaDeklaracji &wersjaVat7D(int rok, int kwartal);

// Behind this slot the year keeps the attached pages of a quarter.
int zalacznikiVat7D(int kwartal);
