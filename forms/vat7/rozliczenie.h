// What is left of the output tax, or the excess of input tax, and how it is refunded: the two ways in which
// the VAT-7 has settled a month.
#pragma once

#include "engine/mapa.h"

// A refund that is paid in three parts, until July 2016: from the total input tax on, the positions come in
// the same order in each version. After a change of `zmieniona` the refund is divided anew: its second part
// takes up what is missing when `dopelniaDruga` was changed, its third when the position behind that was.
void rozliczZwrotWCzesciach(FormMapa &f, int nalezny, int naliczony, int zmieniona, int dopelniaDruga);

// A refund that goes one way only, from July 2018 on; computes the taxes before it, too. With
// `kasyBezNadwyzki` cash registers are refunded also without an excess of input tax.
void rozliczJednymZwrotem(FormMapa &f, int zmieniona, bool kasyBezNadwyzki);
