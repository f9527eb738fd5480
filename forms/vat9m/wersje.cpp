/*
 * Builds the list of VAT-9M versions once, at its first call, and then hands out that same list.
 */
#include "forms/vat9m/wersje.h"

const std::vector<const WersjaDeklaracji *> &wersjeVat9M() {
    static const std::vector wersje = {&vat9mv7(), &vat9mv8(), &vat9mv9(), &vat9mv10()};
    return wersje;
}
