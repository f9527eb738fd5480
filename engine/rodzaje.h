// The kinds of forms (`FormWersja`) and what the window offers for each.
#pragma once

#include <QString>

struct RodzajFormularza {
    int numer;
    const char *nazwa;        // as printouts are called
    bool przelew = false;     // has a tax payment order
    double zalacznikiOd = -1; // has attachments from this edition on; -1: never
    bool edeklaracja = false;
    bool zaliczki = false; // advance income tax: calculations, advances, social insurance
};

namespace Rodzaj {
enum : int {
    Pit5 = 1,
    Vat7 = 2,
    Pit5L = 3,
    VatUE = 4,
    VatUEA = 5,
    VatUEB = 6,
    VatUEK = 7,
    Vat12 = 8,
    Pit4 = 9,
    Pit11 = 10,
    Pit4R = 11,
    Vat7D = 12,
    VatUEC = 13,
    Pit8AR = 14,
    Pit5Prosty = 15,
    Pit5LProsty = 16,
    VatZD = 17,
    Vat27 = 18,
    Vat9M = 19,
    Vat8 = 20,
    Ift1 = 21,
};
}

// The kind of that number; one without a name and buttons for a number that is none.
const RodzajFormularza &rodzajFormularza(int numer);
