// VAT-9M(7), in force until June 2018.
#include "forms/vat9m/wersje.h"

// Fetches the amounts without jakoPierwsza, so position 7 stays as the user left it, and the
// version isn't needed.
static std::function<bool()> ksiegi(const WersjaDeklaracji &, const OkresKsiag &okres) {
    return kwotyZeSprzedazy(okres, "VAT-7_18.text", {27, 28, 29, 30, 32, 33, 34, 35});
}

static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    // Lists its own rows because skladaneVat9M doesn't fit: there 19 is a choice, 22 and 23 are
    // text and 24 is the date, while here 19 is the first name, 22 the telephone and 23 the date.
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat9Mv7",
        .miesieczna = {"VAT-9M", 7, "1-0E", "/wzor/2017/01/11/3843/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2016/01/25/eD/DefinicjeTypy/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2016/02/05/eD/ORDZU/"}},
        .podmiotWTypach = true,
        .REGON = true,
        .pozycje = {{10, 17, Para}, {18, 18, KwotaZawsze}, {22, 22, Tekst}, {23, 23, DataWpisana}},
        .zalaczniki = {{"EDeklaracjaOrdZUv3", "1-0E", ordZu3}},
    };
    return opis;
}

// Starts from the common description and then replaces the layout, since this form ends at 23
// instead of 24. The computation stays, as 10 to 18 mean the same here.
const WersjaDeklaracji &vat9mv7() {
    static const WersjaDeklaracji wersja = [] {
        WersjaDeklaracji ta = opisVat9M(7, {});
        // Between surname (20) and telephone (22) somebody signs.
        ta.pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                      {.od = 2, .ile = 1, .strona = 1, .pole = 22},
                      {.od = 4, .ile = 6, .strona = 1, .pole = 2},
                      {.od = 9, .ile = 1, .strona = 1, .pole = 8, .czesc = 2},
                      {.od = 10, .ile = 11, .strona = 1, .pole = 9},
                      {.od = 22, .ile = 2, .strona = 1, .pole = 20}};
        // All 22 fields are stored in one run. The last, 22, holds position 2; the date, position
        // 23, is field 21.
        ta.zapis = {{.strona = 1, .od = 1, .ile = 22, .miejsce = 1}};
        // Replaces the whole signature, so the .email = 22 set by opisVat9M goes too. Here 22 is
        // the telephone.
        ta.podpis = {.imie = 19, .nazwisko = 20, .telefon = 22, .data = 23};
        ta.dataWNazwie = true;
        ta.zKsiag = ksiegi;
        ta.edeklaracja = &edeklaracja();
        return ta;
    }();
    return wersja;
}
