// The EU recapitulative statement VAT-UE: deliveries to, acquisitions from and services for each client in
// the EU, and goods moved to a call-off stock there.
#pragma once

#include "forms/zestawienia/wersja.h"

extern const RodzinaZestawienia rodzinaVatUE;

const std::vector<const WersjaZestawienia *> &wersjeVatUE(); // the oldest first
const WersjaZestawienia &wersjaVatUE(int rok, int miesiac);

const WersjaZestawienia &vatUE4();
const WersjaZestawienia &vatUE5();
const OpisDokumentu &dokumentVatUE4();
const OpisDokumentu &dokumentVatUE5();

// The clients of each section out of the books.
std::optional<std::vector<Wiersze>> klienciVatUE(const WersjaZestawienia &wersja, const OkresKsiag &okres);
