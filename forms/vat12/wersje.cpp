/*
 * Builds the list of the four VAT-12 versions on the first call and hands out that same list
 * afterwards.
 */
#include "forms/vat12/wersje.h"

const std::vector<const WersjaDeklaracji *> &wersjeVat12() {
    static const std::vector wersje = {&vat12v1(), &vat12v2(), &vat12v3(), &vat12v4()};
    return wersje;
}
