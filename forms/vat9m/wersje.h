// The versions of the VAT-9M, and what they have in common.
#pragma once

#include "forms/common/edeklaracja.h"
#include "forms/common/miesieczna.h"

// All versions, the oldest first. `forms/common/wersja.h` tells how to add one.
const std::vector<const WersjaDeklaracji *> &wersjeVat9M();

const WersjaDeklaracji &vat9mv7();
const WersjaDeklaracji &vat9mv8();
const WersjaDeklaracji &vat9mv9();
const WersjaDeklaracji &vat9mv10();

// What a version starts from: the page as it stands since version 8, and how it is computed.
WersjaDeklaracji opisVat9M(int numer, WersjaDeklaracji::Poczatek od);
// The positions of that page that are filed, in the order of the schema.
std::vector<OpisPozycji> skladaneVat9M();
// The preview of one that was not sent yet shows the date on which it was filled in.
void pokazDateWypelnienia(const WersjaDeklaracji &wersja, const EDeklaracja &deklaracja);

// Before the amounts are written the return becomes a first filing; what explained a correction is gone.
std::function<bool()> jakoPierwsza(const WersjaDeklaracji &wersja, std::function<bool()> kwoty);
