// The versions of the VAT-7, and which of them is in force when.
#pragma once

#include "forms/common/wersja.h"

extern const RodzinaDeklaracji rodzinaVat7;

// All versions, the oldest first. `forms/common/wersja.h` tells how to add one.
const std::vector<const WersjaDeklaracji *> &wersjeVat7();

const WersjaDeklaracji &vat7v14();
const WersjaDeklaracji &vat7v15();
const WersjaDeklaracji &vat7v16();
const WersjaDeklaracji &vat7v17();
const WersjaDeklaracji &vat7v18();
const WersjaDeklaracji &vat7v19();
const WersjaDeklaracji &vat7v20();
const WersjaDeklaracji &vat7v21();

// The number of the version that the accounting period belongs to.
int VAT7WERSJA(int rok, int miesiac);
const WersjaDeklaracji &wersjaVat7(int rok, int miesiac);

// Between a version's number and the marker that its open window leaves in `Pit5Wersja`.
double VAT7WERSJATOFORM(int numer);
int VAT7FORMTOWERSJA(double znacznik);
