// VAT-UEK, the correction of a VAT-UE: what was declared of a client, and what is right.
#pragma once

#include "forms/zestawienia/wersja.h"

const RodzinaZestawienia &rodzinaVatUEK();

const std::vector<const WersjaZestawienia *> &wersjeVatUEK(); // the oldest first
const WersjaZestawienia &wersjaVatUEK(int rok, int miesiac);
