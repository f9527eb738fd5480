/*
 * Lists the versions of the quarterly return, picks the one in force and places each quarter's
 * attachments in the year.
 */
#include "forms/vat7d/wersje.h"

const std::vector<const WersjaVat *> &wersjeVat7D() {
    static const std::vector wersje = {&vat7dv5(), &vat7dv6(), &vat7dv7(), &vat7dv8()};
    return wersje;
}

// Versions start in a month, so a quarter is looked up by its last one: quarter 3 asks for month
// 9.
const WersjaVat &wersjaVat7D(int rok, int kwartal) {
    return obowiazujaca(wersjeVat7D(), rok, 3 * kwartal);
}

// Quarters 1 to 4 give 799, 899, 999 and 1099, which leaves 100 slots for the attachments of each.
int zalacznikiVat7D(int kwartal) {
    return 799 + (kwartal - 1) * 100;
}
