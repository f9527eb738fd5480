// Exported names of a return's versions: role, form and version joined, such as `ZMIANAVAT71V20`. They are
// made from the descriptions; nobody writes them by hand.
#pragma once

#include "forms/common/wersja.h"

// Exports what every version offers: `formularz` is "VAT7", `wersja` "V20", `strona` what stands before a
// page's number.
void eksportujWersje(const WersjaDeklaracji &wersja, const QString &formularz, const QString &nazwaWersji,
                     const QString &strona = {});
