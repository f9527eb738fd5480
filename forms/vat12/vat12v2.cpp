// VAT-12(2), in force from April 2013 to December 2015.
#include "forms/vat12/do2015.h"
#include "forms/vat12/wersje.h"

// What is filed, in the order of the schema. Positions 1 to 9 go into the header.
static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    // An entry of pozycje gives the first and the last position and their kind. 17 and 18 are the
    // telephone and the date that the shared description names in podpis, and 13 is its amount to
    // pay, so these numbers have to change together.
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat12v2",
        .miesieczna = {"VAT-12", 2, "1-0E", "/wzor/2013/04/09/1115/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2011/06/21/eD/DefinicjeTypy/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2011/10/07/eD/ORDZU/"}},
        .pouczenia = {},
        .pouczenie = "W wypadku niewpłacenia w obowiązującym terminie kwoty z poz. 13 lub wpłacenia jej w "
                     "niepełnej wysokości niniejsza deklaracja stanowi podstawę do wystawienia tytułu "
                     "wykonawczego, zgodnie z przepisami ustawy z dnia 17 czerwca 1966 r. o postępowaniu "
                     "egzekucyjnym w administracji (Dz.U. z 2012 r. poz.1015, z późn.zm.)",
        .oswiadczenie = oswiadczenieVat12,
        .podmiotWTypach = true,
        .REGON = true,
        .pozycje = {{10, 13, KwotaZawsze}, {17, 17, Tekst}, {18, 18, Data}},
        .podatek = 13,
        .zalaczniki = {{"EDeklaracjaOrdZUv2ZZU", "2-0E", ordZu2}},
    };
    return opis;
}

// Positions, sums and the reading of the books stay as opisVat12 sets them; only the start, the
// file and the e-declaration are this version's own.
const WersjaDeklaracji &vat12v2() {
    static const WersjaDeklaracji wersja = [] {
        WersjaDeklaracji ta = opisVat12(2, {2013, 4}, 2013, "Vat12_2.dat");
        ta.edeklaracja = &edeklaracja();
        return ta;
    }();
    return wersja;
}

// Registered here because it needs the class with the limits until 2015. The name must match klasa
// above.
static const KlasaEDeklaracji klasa("EDeklaracjaVat12v2",
                                    [] { return std::make_shared<EDeklaracjaVat12Do2015>(vat12v2()); });
