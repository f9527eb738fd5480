// VAT-8(10), in force from November 2019 to September 2020.
#include "forms/vat8/wersje.h"

// The numbers fill positions 10 to 21 in turn: 23 goes to 10, 24 to 11, and the last two, 38 and
// 39, to 20 and 21. Position 22 is not among them, since zNadwyzka adds it.
static std::function<bool()> ksiegi(const WersjaDeklaracji &wersja, const OkresKsiag &okres) {
    return zNadwyzka(
        wersja, okres,
        kwotyZeSprzedazy(okres, "VAT-7_20.text", {23, 24, 27, 28, 29, 30, 32, 33, 34, 35, 38, 39}));
}

static const OpisEDeklaracji &edeklaracja() {
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat8v10",
        .miesieczna = {"VAT-8", 10, "1-0E", "/wzor/2019/11/08/8837/"},
        .przestrzenie = {{"tns", {}},
                         {"etd", "/xml/schematy/dziedzinowe/mf/2018/08/24/eD/DefinicjeTypy/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2018/08/24/eD/ORDZU/"}},
        .pozycje = skladaneVat8(),
        .zalaczniki = {{"EDeklaracjaOrdZUv3", "2-0E", ordZu3}},
    };
    return opis;
}

// opisVat8 brings the page, signature and computation, and the lambda adds what is this version's
// own before the result becomes const. .dataWNazwie stays as opisVat8 returns it, while versions 9
// and 11 set it.
const WersjaDeklaracji &vat8v10() {
    static const WersjaDeklaracji wersja = [] {
        WersjaDeklaracji ta = opisVat8(10, {2019, 11});
        ta.zKsiag = ksiegi;
        ta.edeklaracja = &edeklaracja();
        return ta;
    }();
    return wersja;
}
