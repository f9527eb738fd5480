// VAT-12(3), in force from January 2016 to June 2018.
#include "forms/common/edeklaracja.h"
#include "forms/vat12/wersje.h"

// What is filed, in the order of the schema. Positions 1 to 9 go into the header.
static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    // Files the same positions as version 2, but with two separate instructions and one namespace
    // more. The class named here is registered together with that of version 4, in a loop that
    // reads the name from this description.
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat12v3",
        .miesieczna = {"VAT-12", 3, "1-0E", "/wzor/2016/01/18/3115/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2011/06/21/eD/DefinicjeTypy/"},
                         {"tns", {}},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2011/10/07/eD/ORDZU/"}},
        .pouczenia = {},
        .pouczenie1 = "W wypadku niewpłacenia w obowiązującym terminie kwoty z poz. 13 lub wpłacenia jej w "
                      "niepełnej wysokości, niniejsza deklaracja stanowi podstawę do wystawienia tytułu "
                      "wykonawczego zgodnie z przepisami ustawy z dnia 17 czerwca 1966 r. o postępowaniu "
                      "egzekucyjnym w administracji (Dz. U. z 2014 r. poz.1619, z późn. zm.).",
        .pouczenie2 =
            "Za podanie nieprawdy lub zatajenie prawdy i przez to narażenie podatku na uszczuplenie "
            "grozi odpowiedzialność przewidziana w Kodeksie karnym skarbowym.",
        .REGON = true,
        .pozycje = {{10, 13, KwotaZawsze}, {17, 17, Tekst}, {18, 18, Data}},
        .podatek = 13,
        .zalaczniki = {{"EDeklaracjaOrdZUv2ZZU", "2-0E", ordZu2}},
    };
    return opis;
}

const WersjaDeklaracji &vat12v3() {
    static const WersjaDeklaracji wersja = [] {
        // The file name is the same as in version 2; the mark, 2016 against 2013, differs.
        WersjaDeklaracji ta = opisVat12(3, {2016, 1}, 2016, "Vat12_2.dat");
        // Position 2 goes into field 23, the first one after those of the shared table, which ends
        // with positions 17 and 18 in fields 21 and 22. The fields before it therefore keep their
        // numbers.
        ta.pozycje.push_back({.od = 2, .ile = 1, .strona = 1, .pole = 23});
        ta.edeklaracja = &edeklaracja();
        return ta;
    }();
    return wersja;
}
