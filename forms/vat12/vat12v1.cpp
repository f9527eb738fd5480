// VAT-12(1), in force until March 2013; the host calls it "2004". It tells the taxpayer's address, and a
// person's PESEL.
#include "edeclaration/wartosci.h"
#include "forms/common/osoba.h"
#include "forms/vat12/do2015.h"
#include "forms/vat12/wersje.h"

// The same chain as in the later versions, on positions 20 to 23. With sales of 5000 at 3 percent
// the tax is 150; a deduction of 200 is cut to 150, and 23 becomes 0. Since the cut runs first,
// the difference can't fall below zero.
static void oblicz(FormMapa &f, int zmieniona) {
    if (zmieniona == 20)
        f.P(21, f.W(20) * stawkaRyczaltu() / 100);
    if (f.W(22) > f.W(21))
        f.P(22, f.T(21));
    if (zmieniona >= 20 && zmieniona <= 22)
        f.P(23, f.W(21) - f.W(22));
}

static std::function<bool()> ksiegi(const WersjaDeklaracji &, const OkresKsiag &okres) {
    return kwotyPrzejazdow(okres, [](FormMapa &f, const Przejazdy &razem) {
        f.P(20, razem.sprzedaz);
        // Passing 20 as the changed position brings the tax, the deduction and the amount due up
        // to date in one call.
        oblicz(f, 20);
    });
}

// "Nowak Jan, 72041503244", with the date of birth in a field of its own.
static const WersjaDeklaracji::ZapisOsoby osobaZPESEL{
    .odczytaj =
        [](const FormMapa &f) {
            const auto [nazwa, PESEL] = rozdziel(f.T(9, 2));
            // The first space ends the surname, and everything after it is the first name. Without
            // a space left() gets -1 and returns the whole text, so it all counts as the surname.
            const qsizetype odstep = nazwa.indexOf(' ');
            return OsobaFizyczna{.nazwisko = nazwa.left(odstep),
                                 .imie = odstep < 0 ? QString() : nazwa.mid(odstep).trimmed(),
                                 .dataUrodzenia = f.T(9, 3),
                                 .PESEL = PESEL};
        },
    .wpisz =
        [](FormMapa &f, const OsobaFizyczna &osoba) {
            f.P(9, osoba.nazwisko + ' ' + osoba.imie + ", " + osoba.PESEL, 2);
            f.P(9, osoba.dataUrodzenia, 3);
        },
};

// ---- The e-declaration

static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    // Static because the version keeps a pointer to it. The class name here must be the one
    // registered below.
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat122004",
        .miesieczna = {"VAT-12", 1, {}, {}},
        .pouczenia = {},
        .pouczenie = "W wypadku niewpłacenia w obowiązującym terminie kwoty z poz.23 lub wpłacenia jej w "
                     "niepełnej wysokości niniejsza deklaracja stanowi podstawę do wystawienia tytułu "
                     "wykonawczego, zgodnie z przepisami ustawy z dnia 17 czerwca 1966 r. o postępowaniu "
                     "egzekucyjnym w administracji (Dz.U. z 2005 r. Nr 229, poz.1954, z późn.zm.).",
        .oswiadczenie = oswiadczenieVat12,
        .REGON = true,
        .pozycje = {{20, 23, KwotaNieujemna}},
        .podatek = 23,
        // Sent along even when nothing was explained on it.
        .zalaczniki = {{.klasa = "EDeklaracjaOrdZUv2",
                        .schemat = "2-0E",
                        .strona = ordZu2,
                        .jest = [](const WersjaDeklaracji &) { return zmienne().FOrdZu != nullptr; }}},
    };
    return opis;
}

namespace {

// Position 10 holds the country, and its prepared code decides which kind of address is built.
std::shared_ptr<CzescPodmiotu> adres(const FormMapa &f) {
    const QString kraj = Wartosc::PrzygotujKodKraju(f.T(10));
    if (kraj == "PL") {
        const auto polski = std::make_shared<EDeklaracjaAdresPolski>();
        int pozycja = 10;
        // The order of this list is the mapping: the counter is raised before each read, so the
        // parts take positions 11 to 19, from cWojewodztwo in 11 to cPoczta in 19. Moving an entry
        // would shift the address.
        for (QString *czesc :
             {&polski->cWojewodztwo, &polski->cPowiat, &polski->cGmina, &polski->cUlica, &polski->cNrDomu,
              &polski->cNrLokalu, &polski->cMiejscowosc, &polski->cKodPocztowy, &polski->cPoczta})
            *czesc = f.T(++pozycja);
        return polski;
    }
    // Uses the same positions as a Polish address for street to postal code, 14 to 18; 11 to 13
    // and 19 are left out.
    const auto zagraniczny = std::make_shared<EDeklaracjaAdresZagraniczny>();
    zagraniczny->cKodKraju = kraj;
    zagraniczny->cUlica = f.T(14);
    zagraniczny->cNrDomu = f.T(15);
    zagraniczny->cNrLokalu = f.T(16);
    zagraniczny->cMiejscowosc = f.T(17);
    zagraniczny->cKodPocztowy = f.T(18);
    return zagraniczny;
}

// The document had no namespaces yet.
class EDeklaracjaVat122004 : public EDeklaracjaVat12Do2015 {
public:
    using EDeklaracjaVat12Do2015::EDeklaracjaVat12Do2015;

    // Ties the year and the month in the header to their positions on the form, 5 and 4.
    std::shared_ptr<EDeklaracjaNaglowek> NowyNaglowek() const override {
        const auto naglowek = EDeklaracjaVat12Do2015::NowyNaglowek();
        naglowek->cRokPoz = "P_5";
        naglowek->cOkresPoz = "P_4";
        return naglowek;
    }
    void Stworz() override {
        // Has to run first: it makes the oPodmiot whose role and person are taken over below,
        // before the object is replaced by one that carries an address.
        EDeklaracjaVat12Do2015::Stworz();
        const auto podmiot = std::make_shared<EDeklaracjaPodmiotDowolny>();
        podmiot->cRola = oPodmiot->cRola;
        podmiot->oOsoba = oPodmiot->oOsoba;
        // The cast gives null when the taxpayer is not a natural person, and there is then no
        // PESEL to ask for.
        if (const auto osoba =
                std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyFizycznej>(podmiot->oOsoba))
            osoba->lPominPESEL = false;
        podmiot->oAdres->cRodzajAdresu = "RAD";
        podmiot->oAdres->oAdres = adres(*zmienne().FMapa);
        oPodmiot = podmiot;
    }
    XMLOBJECT &StworzXML() override {
        // Goes to the basic class directly, past the one for versions, and adds the schema as an
        // attribute meant for documents without a namespace.
        return EDeklaracja::StworzXML()
            .setAtribute("xmlns:xsi", "http://www.w3.org/2001/XMLSchema-instance")
            .setAtribute("xsi:noNamespaceSchemaLocation",
                         "http://e-deklaracje.mf.gov.pl/Repozytorium/Deklaracje/VAT/VAT-12(1)_v2-0.xsd");
    }
};

const KlasaEDeklaracji klasa("EDeklaracjaVat122004",
                             [] { return std::make_shared<EDeklaracjaVat122004>(vat12v1()); });

} // namespace

const WersjaDeklaracji &vat12v1() {
    static const WersjaDeklaracji wersja = [] {
        WersjaDeklaracji ta = opisVat12(1, {}, 2004, "Vat12.dat");
        // The address takes positions 10 to 19 here, so this table replaces the shared one:
        // positions 10 to 25 fill fields 17 to 32, and 27 and 28 fill 33 and 34. That last field
        // agrees with the 34 saved below.
        ta.pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                      {.od = 4, .ile = 4, .strona = 1, .pole = 2},
                      {.od = 8, .ile = 1, .strona = 1, .pole = 8},
                      {.od = 9, .ile = 1, .strona = 1, .pole = 12},
                      {.od = 9, .ile = 1, .strona = 1, .pole = 13, .czesc = 2},
                      {.od = 9, .ile = 1, .strona = 1, .pole = 14, .czesc = 3},
                      {.od = 10, .ile = 16, .strona = 1, .pole = 17},
                      {.od = 27, .ile = 2, .strona = 1, .pole = 33}};
        ta.zapis = {{.strona = 1, .od = 1, .ile = 34, .miejsce = 1}};
        ta.skladanie.kreskiFirmy = true;
        ta.podpis = {.imie = 24, .nazwisko = 25, .telefon = 27, .data = 28};
        ta.osoba = &osobaZPESEL;
        ta.adres = 17;
        // The books, the amount to pay and the sums must be replaced together. The shared ones
        // work on positions 10 to 13, which hold the address in this version.
        ta.zKsiag = ksiegi;
        ta.doZaplaty = 23;
        ta.oblicz = oblicz;
        ta.edeklaracja = &edeklaracja();
        return ta;
    }();
    return wersja;
}
