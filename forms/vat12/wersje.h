// The versions of the VAT-12, and what they share.
#pragma once

#include "forms/common/wersja.h"

extern const RodzinaDeklaracji rodzinaVat12;

// All versions, the oldest first. `forms/common/wersja.h` tells how to add one.
const std::vector<const WersjaDeklaracji *> &wersjeVat12();

const WersjaDeklaracji &vat12v1(); // the host calls it "2004"
const WersjaDeklaracji &vat12v2();
const WersjaDeklaracji &vat12v3();
const WersjaDeklaracji &vat12v4();

// What the versions have in common, told for version 2; the others change what differs.
WersjaDeklaracji opisVat12(int numer, WersjaDeklaracji::Poczatek od, double znacznik, const char *plik);

// What versions 1 and 2 have the taxpayer declare.
extern const char oswiadczenieVat12[];

// The flat rate in the accounting year, per cent.
int stawkaRyczaltu();

// C, from version 2 on: sales (10), tax (11), what lowers it (12), and what is to be paid (13). Only new
// sales bring a new tax: the register's own, rounded ride by ride, stays.
void rozliczVat12(FormMapa &f, int zmieniona);

// What the rides of a period came to; not rounded.
struct Przejazdy {
    double sprzedaz = 0, podatek = 0;
};
// The amounts of a period out of the sales register, which `wpisz` puts into their positions.
std::function<bool()> kwotyPrzejazdow(const OkresKsiag &okres, void (*wpisz)(FormMapa &, const Przejazdy &));
