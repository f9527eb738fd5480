// VAT-9M(8), in force from July 2018 to October 2019.
#include "forms/vat9m/wersje.h"

// Reads the same rules and numbers as version 7: 27 fills position 10 and 35 position 17. Position
// 7 is left alone here too.
static std::function<bool()> ksiegi(const WersjaDeklaracji &, const OkresKsiag &okres) {
    return kwotyZeSprzedazy(okres, "VAT-7_18.text", {27, 28, 29, 30, 32, 33, 34, 35});
}

// The first version to file the common rows of skladaneVat9M, with 19 as a choice and the date in
// 24. It names no preview function, unlike versions 9 and 10.
static const OpisEDeklaracji &edeklaracja() {
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat9Mv8",
        .miesieczna = {"VAT-9M", 8, "1-0E", "/wzor/2018/05/17/5379/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2016/01/25/eD/DefinicjeTypy/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2016/02/05/eD/ORDZU/"}},
        .osobaWTypach = true,
        .pozycje = skladaneVat9M(),
        .zalaczniki = {{"EDeklaracjaOrdZUv3", "1-0E", ordZu3}},
    };
    return opis;
}

// Needs no layout of its own, unlike version 7, so only the date in the name, the books and the
// filing are added.
const WersjaDeklaracji &vat9mv8() {
    static const WersjaDeklaracji wersja = [] {
        WersjaDeklaracji ta = opisVat9M(8, {2018, 7});
        ta.dataWNazwie = true;
        ta.zKsiag = ksiegi;
        ta.edeklaracja = &edeklaracja();
        return ta;
    }();
    return wersja;
}
