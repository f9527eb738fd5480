// VAT-9M(9), in force from November 2019 to September 2020.
#include "forms/vat9m/wersje.h"

// The same numbers as in version 8, but read with the rules of "VAT-7_20.text" and passed through
// jakoPierwsza, which keeps a reference to wersja. That has to be the static below, not a
// temporary.
static std::function<bool()> ksiegi(const WersjaDeklaracji &wersja, const OkresKsiag &okres) {
    return jakoPierwsza(wersja, kwotyZeSprzedazy(okres, "VAT-7_20.text", {27, 28, 29, 30, 32, 33, 34, 35}));
}

static const OpisEDeklaracji &edeklaracja() {
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat9Mv9",
        .miesieczna = {"VAT-9M", 9, "1-0E", "/wzor/2019/11/08/8839/"},
        .przestrzenie = {{"tns", {}},
                         {"etd", "/xml/schematy/dziedzinowe/mf/2018/08/24/eD/DefinicjeTypy/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2018/08/24/eD/ORDZU/"}},
        .pozycje = skladaneVat9M(),
        .zalaczniki = {{"EDeklaracjaOrdZUv3", "2-0E", ordZu3}},
        .podglad = pokazDateWypelnienia,
    };
    return opis;
}

// Leaves .dataWNazwie as opisVat9M returns it, while versions 7, 8 and 10 set it. The start in
// {2019, 11} is also what ends version 8.
const WersjaDeklaracji &vat9mv9() {
    static const WersjaDeklaracji wersja = [] {
        WersjaDeklaracji ta = opisVat9M(9, {2019, 11});
        ta.zKsiag = ksiegi;
        ta.edeklaracja = &edeklaracja();
        return ta;
    }();
    return wersja;
}
