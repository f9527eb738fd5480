/*
 * Keeps the list from which the VAT-8 in force is chosen.
 */
#include "forms/vat8/wersje.h"

const std::vector<const WersjaDeklaracji *> &wersjeVat8() {
    // The pointers lead to function statics, so they stay valid and can be compared to tell
    // versions apart.
    static const std::vector wersje = {&vat8v9(), &vat8v10(), &vat8v11()};
    return wersje;
}
