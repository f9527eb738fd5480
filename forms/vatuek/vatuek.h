// VAT-UEK, the correction of a VAT-UE: what was declared of a client, and what is right.
#pragma once

#include "forms/zestawienia/edeklaracja.h"

const RodzinaZestawienia &rodzinaVatUEK();

const std::vector<const WersjaZestawienia *> &wersjeVatUEK(); // the oldest first
const WersjaZestawienia &wersjaVatUEK(int rok, int miesiac);

const WersjaZestawienia &vatUEK3();
const WersjaZestawienia &vatUEK4();
const WersjaZestawienia &vatUEK5();

// What a version starts from, told as it was until May 2020: its pages, its year, its document.
WersjaZestawienia opisVatUEK(int numer);
OpisDokumentu dokumentVatUEK(int numer, const std::vector<OpisDokumentu::Wzor> &wzory);
