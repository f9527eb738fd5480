// VAT-12(4), in force from July 2018.
#include "forms/common/edeklaracja.h"
#include "forms/vat12/wersje.h"

// Writes both sales and tax and then names 11 as changed, so the tax is not worked out again from
// the sales: a sum of 399.98 from the register stays, even if the rate would give 400. Only the
// deduction and the amount due follow.
static std::function<bool()> ksiegi(const WersjaDeklaracji &, const OkresKsiag &okres) {
    return kwotyPrzejazdow(okres, [](FormMapa &f, const Przejazdy &razem) {
        f.P(10, razem.sprzedaz);
        f.P(11, razem.podatek);
        rozliczVat12(f, 11);
    });
}

// What is filed, in the order of the schema. Positions 1 to 9 go into the header.
static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    // Here 14 is a choice, and telephone and date are in 18 and 19, as in podpis below.
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat12v4",
        .miesieczna = {"VAT-12", 4, "1-0E", "/wzor/2018/05/17/5378/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2016/01/25/eD/DefinicjeTypy/"},
                         {"tns", {}},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2016/02/05/eD/ORDZU/"}},
        .osobaWTypach = true,
        .REGON = true,
        .pozycje = {{10, 11, KwotaZawsze},
                    {12, 12, Kwota},
                    {13, 13, KwotaZawsze},
                    {14, 14, Wybor},
                    {18, 18, Tekst},
                    {19, 19, Data}},
        .podatek = 13,
        .zalaczniki = {{"EDeklaracjaOrdZUv3", "1-0E", ordZu3}},
    };
    return opis;
}

const WersjaDeklaracji &vat12v4() {
    static const WersjaDeklaracji wersja = [] {
        WersjaDeklaracji ta = opisVat12(4, {2018, 7}, 2018, "Vat12_4.dat");
        // There is one position more after the amounts: 10 to 16 fill fields 15 to 21, so 18 and
        // 19 move to 22 and 23. Amounts keep positions 10 to 13, which is why the shared sums
        // still fit.
        ta.pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                      {.od = 2, .ile = 1, .strona = 1, .pole = 24},
                      {.od = 4, .ile = 4, .strona = 1, .pole = 2},
                      {.od = 8, .ile = 1, .strona = 1, .pole = 8},
                      {.od = 9, .ile = 1, .strona = 1, .pole = 12},
                      {.od = 9, .ile = 1, .strona = 1, .pole = 13, .czesc = 2},
                      {.od = 9, .ile = 1, .strona = 1, .pole = 14, .czesc = 3},
                      {.od = 10, .ile = 7, .strona = 1, .pole = 15},
                      {.od = 18, .ile = 2, .strona = 1, .pole = 22}};
        // Only the attachment is exchanged; its position, value and slot stay as in the shared
        // description.
        ta.zalaczniki[0].zalacznik = ordZu3;
        ta.skladanie.kontaktZCzesci = ta.skladanie.opcjeZCzesci = false;
        ta.podpis = {.imie = 15, .nazwisko = 16, .telefon = 18, .data = 19};
        ta.zKsiag = ksiegi;
        ta.edeklaracja = &edeklaracja();
        return ta;
    }();
    return wersja;
}
