/*
 * Lists the VAT-UEK versions oldest first, an order that the exports by year index into, and
 * chooses one by date.
 */
#include "forms/vatuek/vatuek.h"

const std::vector<const WersjaZestawienia *> &wersjeVatUEK() {
    static const std::vector<const WersjaZestawienia *> wersje = {&vatUEK3(), &vatUEK4(), &vatUEK5()};
    return wersje;
}

const WersjaZestawienia &wersjaVatUEK(int rok, int miesiac) {
    return obowiazujaca(wersjeVatUEK(), rok, miesiac);
}
