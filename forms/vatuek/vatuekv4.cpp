// VAT-UEK (4), from January 2017 to May 2020.
#include "forms/vatue/klienci.h"
#include "forms/vatue/vatue.h"
#include "forms/vatuek/vatuek.h"
#include "forms/zestawienia/edeklaracja.h"

const WersjaZestawienia &vatUEK4() {
    // Static because wersja below keeps its address.
    static const OpisDokumentu opis = dokumentVatUEK(
        4, {{"VATUEK (4)", "1-0E", "/wzor/2017/01/11/3845/", przestrzenieUE("2016/01/25", "2013/05/23")}});
    // The starting date is taken from vatUE4(), so the declaration and its correction change
    // versions in the same month.
    static const WersjaZestawienia wersja = [] {
        WersjaZestawienia w = opisVatUEK(4);
        w.od = vatUE4().od;
        w.edeklaracja = &opis;
        return w;
    }();
    return wersja;
}
