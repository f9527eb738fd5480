#include "forms/vat7d/wersje.h"

const std::vector<const WersjaDeklaracji *> &wersjeVat7D() {
    static const std::vector wersje = {&vat7dv8()};
    return wersje;
}

const WersjaDeklaracji &wersjaVat7D(int, int) {
    return vat7dv8();
}
