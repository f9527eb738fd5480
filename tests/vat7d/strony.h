// The pages of the VAT-7D for tests that need no window.
#pragma once

#include "deklaracje/strony.h"
#include "forms/vat7d/vat7d.h"

inline const WersjaVat &vat7d(int numer) {
    for (const WersjaVat *wersja : wersjeVat7D())
        if (wersja->numer == numer)
            return *wersja;
    throw std::runtime_error("no such version");
}
