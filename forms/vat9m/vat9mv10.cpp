// VAT-9M(10), in force from October 2020.
#include "forms/vat9m/wersje.h"

// Nothing is bought any more for which the buyer accounts under points 7 and 8 of art. 17 par. 1 (16, 17).
static std::function<bool()> ksiegi(const WersjaDeklaracji &wersja, const OkresKsiag &okres) {
    // Eight numbers fill positions 10 to 17 in turn: 27 goes to 10 and 32 to 15. The zeros keep
    // the places of 16 and 17. jakoPierwsza sets position 7 to 1 before the amounts are fetched.
    return jakoPierwsza(wersja, kwotyZeSprzedazy(okres, "VAT-7_21.text", {27, 28, 29, 30, 31, 32, 0, 0}));
}

// The preview shows the date through pokazDateWypelnienia, which asks for P_24 because
// .podpis.data is 24 in this version.
static const OpisEDeklaracji &edeklaracja() {
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat9Mv10",
        .miesieczna = {"VAT-9M", 10, "1-0E", "/wzor/2020/09/22/9927/"},
        .przestrzenie = {{"tns", {}},
                         {"etd", "/xml/schematy/dziedzinowe/mf/2020/03/11/eD/DefinicjeTypy/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2020/03/25/eD/ORDZU/"}},
        .podmiotWTypach = true,
        .pozycje = skladaneVat9M(),
        .zalaczniki = {{"EDeklaracjaOrdZUv3", "3-0E", ordZu3}},
        .podglad = pokazDateWypelnienia,
    };
    return opis;
}

// Takes page, signature and computation from opisVat9M unchanged. Of the versions 7 to 10 only
// this one sets .samaNazwa.
const WersjaDeklaracji &vat9mv10() {
    static const WersjaDeklaracji wersja = [] {
        WersjaDeklaracji ta = opisVat9M(10, {2020, 10});
        ta.dataWNazwie = true;
        ta.samaNazwa = true;
        ta.zKsiag = ksiegi;
        ta.edeklaracja = &edeklaracja();
        return ta;
    }();
    return wersja;
}
