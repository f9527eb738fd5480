// VAT-8(9), in force until October 2019.
#include "forms/vat8/wersje.h"

// zNadwyzka keeps a reference to wersja in the function it returns, so the description must
// outlive it. The static in vat8v9 does. When there are no amounts to fetch, the result is an
// empty function.
static std::function<bool()> ksiegi(const WersjaDeklaracji &wersja, const OkresKsiag &okres) {
    return zNadwyzka(
        wersja, okres,
        kwotyZeSprzedazy(okres, "VAT-7_18.text", {23, 24, 27, 28, 29, 30, 32, 33, 34, 35, 38, 39}));
}

// Has no "tns" entry and sets .osobaWTypach, unlike versions 10 and 11.
static const OpisEDeklaracji &edeklaracja() {
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat8v9",
        .miesieczna = {"VAT-8", 9, "1-0E", "/wzor/2018/05/17/5377/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2016/01/25/eD/DefinicjeTypy/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2016/02/05/eD/ORDZU/"}},
        .osobaWTypach = true,
        .pozycje = skladaneVat8(),
        .zalaczniki = {{"EDeklaracjaOrdZUv3", "1-0E", ordZu3}},
    };
    return opis;
}

const WersjaDeklaracji &vat8v9() {
    static const WersjaDeklaracji wersja = [] {
        // The empty start marks no first month: this is the oldest entry in wersjeVat8, and
        // version 10 takes over from {2019, 11}.
        WersjaDeklaracji ta = opisVat8(9, {});
        ta.dataWNazwie = true;
        ta.zKsiag = ksiegi;
        ta.edeklaracja = &edeklaracja();
        return ta;
    }();
    return wersja;
}
