// The EU recapitulative statement VAT-UE: deliveries to, acquisitions from and services for each client in
// the EU, and goods moved to a call-off stock there.
#pragma once

#include "forms/zestawienia/wersja.h"

extern const RodzinaZestawienia rodzinaVatUE;

const std::vector<const WersjaZestawienia *> &wersjeVatUE(); // the oldest first
const WersjaZestawienia &wersjaVatUE(int rok, int miesiac);

extern const WersjaZestawienia vatUE4, vatUE5;
