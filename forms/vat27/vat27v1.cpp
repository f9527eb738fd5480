// VAT-27(1), July 2015 to December 2016. Who settles VAT by the quarter files it by the quarter.
#include "engine/okno.h"
#include "forms/vat27/vat27.h"
#include "host/zmienne.h"

const WersjaZestawienia &vat27v1() {
    static const WersjaZestawienia wersja = [] {
        WersjaZestawienia w = opisVat27(1, 11);
        w.od = {2015, 7};
        w.pola.kwartal = 3;
        w.kwartalnie = [](int miesiac) {
            return &wersjaVat27(biezaceKsiegi().RokKsiegowy) == &vat27v1() &&
                   biezaceKsiegi().VAT_KW[MIESIACNAKWARTAL(miesiac)];
        };
        w.zKsiag = [](const WersjaZestawienia &, const OkresKsiag &okres) {
            return nabywcyVat27(okres, true);
        };
        w.edeklaracja = &dokumentVat27v1();
        return w;
    }();
    return wersja;
}
