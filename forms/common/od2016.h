// What the monthly and the quarterly VAT returns from August 2016 on have in common.
#pragma once

#include "forms/common/edeklaracja.h"

// C and D: the totals of output tax (40, 41) and of input tax (51).
void obliczPodatki(FormMapa &f);

// The e-declaration until June 2018: what surrounds the positions, and those up to the excess of input tax
// (56).
OpisEDeklaracji edeklaracjaOd2016();
