// The versions of the VAT-7, and which of them is in force when.
#pragma once

#include "forms/vat/wersjavat.h"

extern const RodzinaDeklaracji rodzinaVat7;

// All versions, the oldest first. `forms/common/wersja.h` tells how to add one.
const std::vector<const WersjaVat *> &wersjeVat7();

const WersjaVat &vat7v14();
const WersjaVat &vat7v15();
const WersjaVat &vat7v16();
const WersjaVat &vat7v17();
const WersjaVat &vat7v18();
const WersjaVat &vat7v19();
const WersjaVat &vat7v20();
const WersjaVat &vat7v21();

// The number of the version that the accounting period belongs to.
int VAT7WERSJA(int rok, int miesiac);
const WersjaVat &wersjaVat7(int rok, int miesiac);
// The same of a year whose quarters may be settled otherwise.
const WersjaVat &wersjaVat7(int rok, int miesiac, bool kwartalnie);

// The excess of input tax that a return takes over: what the latest one up to a month (0: December before)
// carried forward, or only the last one that was filed, also when it left the amount empty.
QString przeniesionaDoVat7(int miesiac);
QString przeniesionaZOstatniej(int miesiac);

// Between a version's number and the marker that its open window leaves in `Pit5Wersja`.
double VAT7WERSJATOFORM(int numer);
int VAT7FORMTOWERSJA(double znacznik);
