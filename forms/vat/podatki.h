// The taxes of the VAT-7 and VAT-7D from the second half of 2016 until September 2020.
#pragma once

#include "engine/mapa.h"

// C and D: the totals of output tax (40, 41) and of input tax (51).
void obliczPodatki(FormMapa &f);
