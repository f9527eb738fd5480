// VAT-UEK (3), until 2016.
#include "forms/vatue/klienci.h"
#include "forms/vatue/vatue.h"
#include "forms/vatuek/vatuek.h"
#include "forms/zestawienia/edeklaracja.h"

const WersjaZestawienia &vatUEK3() {
    // Declared ahead of wersja, which keeps its address; both are static, so the pointer stays
    // good.
    static const OpisDokumentu opis = [] {
        OpisDokumentu d = dokumentVatUEK(3, {{"VATUEK (3)", "1-0E", "/wzor/2013/06/18/1214/",
                                              przestrzenieUE("2011/06/21", "2013/05/23")}});
        d.pouczenie = dokumentVatUE3().pouczenie;
        d.zNumerem = d.podgladWStyczniu = true;
        return d;
    }();
    // Adds the quarter to the common start: its field, and the rule of vatUE3() for when it
    // applies. No starting date is set, as this is the oldest version.
    static const WersjaZestawienia wersja = [] {
        WersjaZestawienia w = opisVatUEK(3);
        w.pola.kwartal = 3;
        w.kwartalnie = vatUE3().kwartalnie;
        w.edeklaracja = &opis;
        return w;
    }();
    return wersja;
}
