// Income tax on what a person in business has earned since the start of the year. The rates are data:
// data/podatek.txt.
#pragma once

#include "host/wspolne.h"

namespace PODATEKDOCHODOWY {

// Nothing when the forms don't know the law of that month: the tax is then the user's to enter, a 0 would be
// wrong. An owner who takes the tax-free amount elsewhere has no reduction here.
std::optional<double> obliczPodatek(double podstawa, int rok, int miesiac, bool odliczacKwoteWolna = true);
std::optional<double> obliczPodatekLiniowy(double podstawa, int rok, int miesiac);

} // namespace PODATEKDOCHODOWY
