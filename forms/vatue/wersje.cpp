/*
 * Lists the VAT-UE versions by rising number and lets obowiazujaca choose among them by year and
 * month.
 */
#include "forms/vatue/vatue.h"

const std::vector<const WersjaZestawienia *> &wersjeVatUE() {
    static const std::vector<const WersjaZestawienia *> wersje = {&vatUE3(), &vatUE4(), &vatUE5()};
    return wersje;
}

const WersjaZestawienia &wersjaVatUE(int rok, int miesiac) {
    return obowiazujaca(wersjeVatUE(), rok, miesiac);
}
