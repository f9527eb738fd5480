// VAT-27: the sales on which a buyer in Poland accounts for the tax, buyer by buyer.
#pragma once

#include "forms/zestawienia/wersja.h"

const WersjaZestawienia &vat27v1(); // until 2016, also for quarters
const WersjaZestawienia &vat27v2();
const std::vector<const WersjaZestawienia *> &wersjeVat27(); // the oldest first
const WersjaZestawienia &wersjaVat27(int rok);

// What both have in common. `dalszychTowarow` goods rows stand on the second page; everything below them
// moves with their number.
WersjaZestawienia opisVat27(int numer, int dalszychTowarow);
// The buyers of goods and those of services, a row each.
std::optional<std::vector<Wiersze>> nabywcyVat27(const OkresKsiag &okres, bool takzeZagraniczni);

// The slot of a row's first cell: goods are group 1, any other is services. 0 beyond the last sheet.
int miejsceVat27(int grupa, int miesiac, int arkusz, int wiersz, int komorek = 4);
int blokVat27(int miesiac); // the first slot of a month's own values that are not rows

struct OpisDokumentu;
const OpisDokumentu &dokumentVat27v1();
const OpisDokumentu &dokumentVat27v2();
