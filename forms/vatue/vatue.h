// The EU recapitulative statement VAT-UE: deliveries to, acquisitions from and services for each client in
// the EU, and goods moved to a call-off stock there.
#pragma once

#include "forms/zestawienia/wersja.h"

#include <array>

const RodzinaZestawienia &rodzinaVatUE();

const std::vector<const WersjaZestawienia *> &wersjeVatUE(); // the oldest first
const WersjaZestawienia &wersjaVatUE(int rok, int miesiac);

const WersjaZestawienia &vatUE3();
const WersjaZestawienia &vatUE4();
const WersjaZestawienia &vatUE5();
const OpisDokumentu &dokumentVatUE3();
const OpisDokumentu &dokumentVatUE4();
const OpisDokumentu &dokumentVatUE5();

// The clients of each section out of the books.
std::optional<std::vector<Wiersze>> klienciVatUE(const WersjaZestawienia &wersja, const OkresKsiag &okres);

// The further sheets of the third version: VAT-UE/A, VAT-UE/B, VAT-UE/C. The menu offers as many of each.
const std::vector<const WersjaZestawienia *> &arkuszeVatUE3();
void menuArkuszyVatUE3(int miesiac, const std::array<int, 3> &ile, QWidget *przycisk);
// Since the fourth version one sheet follows the other: a month has so many slots, and each section 1000 of
// them.
int miejsceVatUE4(int miesiaca, const WersjaZestawienia::Sekcja &sekcja, int miesiac, int arkusz, int wiersz,
                  int komorka);
int miejsceVatUE3(const WersjaZestawienia::Sekcja &sekcja, int miesiac, int arkusz, int wiersz, int komorka);
