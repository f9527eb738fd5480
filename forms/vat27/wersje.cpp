/*
 * Keeps both versions of the VAT-27 in one list, built on first use, and picks from it the one for
 * a given year.
 */
#include "forms/vat27/vat27.h"

const std::vector<const WersjaZestawienia *> &wersjeVat27() {
    static const std::vector<const WersjaZestawienia *> wersje = {&vat27v1(), &vat27v2()};
    return wersje;
}

const WersjaZestawienia &wersjaVat27(int rok) {
    // Asks for December, since version 1 begins only in July 2015 and an earlier month of that
    // year would come before it.
    return obowiazujaca(wersjeVat27(), rok, 12);
}
