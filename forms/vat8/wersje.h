// The versions of the VAT-8, and what they have in common.
#pragma once

#include "forms/common/edeklaracja.h"
#include "forms/common/miesieczna.h"

// All versions, the oldest first. `forms/common/wersja.h` tells how to add one.
const std::vector<const WersjaDeklaracji *> &wersjeVat8();

const WersjaDeklaracji &vat8v9();
const WersjaDeklaracji &vat8v10();
const WersjaDeklaracji &vat8v11();

// What a version starts from: its page, and how it is computed.
WersjaDeklaracji opisVat8(int numer, WersjaDeklaracji::Poczatek od);
// The positions that are filed, in the order of the schema.
std::vector<OpisPozycji> skladaneVat8();

// With the amounts of a month goes the excess of the months before.
std::function<bool()> zNadwyzka(const WersjaDeklaracji &wersja, const OkresKsiag &okres,
                                std::function<bool()> kwoty);

// The excess (24) that the latest return up to a month (0: December before) carried forward; empty when there
// is none to be found, also because a year can't be read.
QString kwotaPrzeniesieniaVat8(int miesiac, bool *nieczytelna = nullptr);
