// The arithmetic of the VAT-7 from July 2018 to September 2020: versions 18 to 20.
#pragma once

#include "engine/mapa.h"

void obliczOd2019(FormMapa &f, int zmieniona);

// In 2018 cash registers were refunded only together with an excess of input tax.
void obliczOd2018(FormMapa &f, int zmieniona);
