// VAT-27(2), from January 2017: by the month, and buyers from abroad are left out.
#include "forms/vat27/vat27.h"

const WersjaZestawienia &vat27v2() {
    static const WersjaZestawienia wersja = [] {
        WersjaZestawienia w = opisVat27(2, 6);
        w.od = {2017, 1};
        w.zKsiag = [](const WersjaZestawienia &, const OkresKsiag &okres) {
            return nabywcyVat27(okres, false);
        };
        w.edeklaracja = &dokumentVat27v2();
        return w;
    }();
    return wersja;
}
