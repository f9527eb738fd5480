// VAT-8(11), in force from October 2020.
#include "forms/vat8/wersje.h"

// Nothing is bought any more for which the buyer accounts under points 7 and 8 of art. 17 par. 1 (18, 19).
static std::function<bool()> ksiegi(const WersjaDeklaracji &wersja, const OkresKsiag &okres) {
    // The place in the list decides the position, so the two zeros have to stay: they stand for 18
    // and 19. Without them 35 and 36 would land there instead of in 20 and 21.
    return zNadwyzka(
        wersja, okres,
        kwotyZeSprzedazy(okres, "VAT-7_21.text", {23, 24, 27, 28, 29, 30, 31, 32, 0, 0, 35, 36}));
}

// The positions are shared with versions 9 and 10, but the schema, the prefixes and
// .podmiotWTypach belong to this version and have to be changed together.
static const OpisEDeklaracji &edeklaracja() {
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat8v11",
        .miesieczna = {"VAT-8", 11, "1-0E", "/wzor/2020/09/22/9926/"},
        .przestrzenie = {{"tns", {}},
                         {"etd", "/xml/schematy/dziedzinowe/mf/2020/03/11/eD/DefinicjeTypy/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2020/03/25/eD/ORDZU/"}},
        .podmiotWTypach = true,
        .pozycje = skladaneVat8(),
        .zalaczniki = {{"EDeklaracjaOrdZUv3", "3-0E", ordZu3}},
    };
    return opis;
}

const WersjaDeklaracji &vat8v11() {
    // The lambda runs once, on the first call, so later calls return the finished description.
    static const WersjaDeklaracji wersja = [] {
        WersjaDeklaracji ta = opisVat8(11, {2020, 10});
        ta.dataWNazwie = true;
        ta.zKsiag = ksiegi;
        ta.edeklaracja = &edeklaracja();
        return ta;
    }();
    return wersja;
}
