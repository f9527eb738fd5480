#include "forms/vat7d/wersje.h"

const std::vector<const WersjaDeklaracji *> &wersjeVat7D() {
    static const std::vector wersje = {&vat7dv5(), &vat7dv6(), &vat7dv7(), &vat7dv8()};
    return wersje;
}

const WersjaDeklaracji &wersjaVat7D(int rok, int kwartal) {
    if (rok < 2015 || (rok == 2015 && kwartal <= 2))
        return vat7dv5();
    if (rok == 2015)
        return vat7dv6();
    return rok == 2016 && kwartal <= 2 ? vat7dv7() : vat7dv8();
}

int zalacznikiVat7D(int kwartal) {
    return 799 + (kwartal - 1) * 100;
}
