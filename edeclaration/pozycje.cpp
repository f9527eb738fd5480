/*
 * Builds the tree of items that makes up a declaration and writes it as XML. The adders turn
 * numbers into text at once and append to aPozycje, so the order of the calls is the order of the
 * elements in the document. Writing walks the tree, each element adding itself under the parent it
 * is given. The same tree can be stored and rebuilt through the skladniki methods and the table of
 * classes at the end.
 */
#include "edeclaration/pozycje.h"

#include "host/komunikaty.h"
#include "host/tekst.h"

// An item without a name is not written even if it is mandatory; a mandatory one without a text
// becomes an empty element.
void EDeklaracjaPozycja::StworzXML(XMLOBJECT &rodzic) {
    if ((lObowiazkowe || !pusty(cWartosc)) && !pusty(cNazwa))
        rodzic.addChild(cNazwa, cWartosc);
}

void EDeklaracjaPozycja::skladniki(Serializacja &s) {
    s("cNazwa", cNazwa);
    s("cWartosc", cWartosc);
    s("lObowiazkowe", lObowiazkowe);
}

void ZbiorPozycji::DodajPozycje(const QString &nazwa, const QString &tekst, bool obowiazkowe) {
    aPozycje.push_back(std::make_shared<EDeklaracjaPozycja>(nazwa, tekst, obowiazkowe));
}

// Negative numbers count as zero: -3 leaves an optional item without a text, and gives "0" in a
// mandatory one.
void ZbiorPozycji::DodajPozycjeNaturalna(const QString &nazwa, double liczba, bool obowiazkowe) {
    liczba = std::max(liczba, 0.0);
    DodajPozycje(nazwa, liczba != 0 || obowiazkowe ? STRTRIM(liczba, 0) : QString(), obowiazkowe);
}

// The warning compares the amount rounded to zlotys and to grosze: 12.50 warns, 12.004 does not,
// and the item is added either way. The test for zero uses the unrounded amount, so an optional
// 0.30 still gets a text.
void ZbiorPozycji::DodajPozycjeKwoteC(const QString &nazwa, double kwota, bool obowiazkowe) {
    if (ZAOKRAGLIJ(kwota, 0) != ZAOKRAGLIJ(kwota, 2))
        NIEPOWODZENIE("Wartość pola " + nazwa + "=" + STRTRIM(kwota) +
                      " jest zaokrąglona do liczby całkowitej. Deklaracja może zawierać błędy.");
    DodajPozycje(nazwa, kwota != 0 || obowiazkowe ? STRTRIM(kwota, 0) : QString(), obowiazkowe);
}

// The negative amount is cut to zero first, so -5.50 causes no warning about rounding.
void ZbiorPozycji::DodajPozycjeKwoteCNieujemna(const QString &nazwa, double kwota, bool obowiazkowe) {
    DodajPozycjeKwoteC(nazwa, std::max(kwota, 0.0), obowiazkowe);
}

void ZbiorPozycji::DodajPozycjeKwote2(const QString &nazwa, double kwota, bool obowiazkowe) {
    DodajPozycje(nazwa, kwota != 0 || obowiazkowe ? STRTRIM(kwota, 2) : QString(), obowiazkowe);
}

void ZbiorPozycji::DodajPozycjeKwote2Nieujemna(const QString &nazwa, double kwota, bool obowiazkowe) {
    DodajPozycjeKwote2(nazwa, std::max(kwota, 0.0), obowiazkowe);
}

// Unlike the amounts, an unmarked choice adds no item at all, so ZnajdzPozycje will not find it.
void ZbiorPozycji::DodajPozycjeWybor(const QString &nazwa, double wybor) {
    if (wybor != 0)
        DodajPozycje(nazwa, "1", true);
}

// Only exactly 1 means yes; any other value that gets written becomes "2". A zero is written, as
// "2", only when the item is mandatory.
void ZbiorPozycji::DodajPozycjeWyborTakNie(const QString &nazwa, double wybor, bool obowiazkowe) {
    if (wybor != 0 || obowiazkowe)
        DodajPozycje(nazwa, wybor == 1 ? "1" : "2", true);
}

// The group is owned through a shared pointer, so the reference stays valid while further items
// make the vector grow, for as long as the group remains in aPozycje.
EDeklaracjaGrupa &ZbiorPozycji::DodajGrupe(const QString &nazwa) {
    const auto grupa = std::make_shared<EDeklaracjaGrupa>(nazwa);
    aPozycje.push_back(grupa);
    return *grupa;
}

// With duplicate names the first item wins. The pointer belongs to the collection and must not
// outlive the item.
const EDeklaracjaPozycja *ZbiorPozycji::ZnajdzPozycje(const QString &nazwa) const {
    for (const auto &element : aPozycje)
        if (const auto *pozycja = dynamic_cast<const EDeklaracjaPozycja *>(element.get());
            pozycja && pozycja->cNazwa == nazwa)
            return pozycja;
    return nullptr;
}

// An item that is there without a text can't be told from a missing one by this result.
QString ZbiorPozycji::wartoscPozycji(const QString &nazwa) const {
    const EDeklaracjaPozycja *pozycja = ZnajdzPozycje(nazwa);
    return pozycja ? pozycja->cWartosc : QString();
}

EDeklaracjaGrupa &EDeklaracjaGrupa::DodajAtrybut(const QString &nazwa, const QString &wartosc) {
    aAtrybuty.emplace_back(nazwa, wartosc);
    return *this;
}

// A group without a name is dropped with everything in it, whereas a named group is written even
// when none of its items are.
void EDeklaracjaGrupa::StworzXML(XMLOBJECT &rodzic) {
    if (pusty(cNazwa))
        return;
    XMLOBJECT &grupa = rodzic.addChild(cNazwa);
    for (const auto &[nazwa, wartosc] : aAtrybuty)
        grupa.setAtribute(nazwa, wartosc);
    for (const auto &element : aPozycje)
        element->StworzXML(grupa);
}

void EDeklaracjaGrupa::skladniki(Serializacja &s) {
    s("cNazwa", cNazwa);
    s("aAtrybuty", aAtrybuty);
    s("aPozycje", aPozycje);
}

// The order is fixed: office code, taxpayer, then the items. The first two are left out when not
// set, but "PozycjeSzczegolowe" is written even when it is empty.
void EDeklaracjaPozycjaZbiorcza::StworzXML(XMLOBJECT &rodzic) {
    XMLOBJECT &blok = rodzic.addChild(cNazwa).setAtribute("typ", "G");
    if (!pusty(cKodUrzedu))
        blok.addChild("KodUrzeduP", cKodUrzedu);
    if (oPodatnik)
        oPodatnik->StworzXML(blok, cPodatnikNazwa);
    XMLOBJECT &pozycje = blok.addChild("PozycjeSzczegolowe");
    for (const auto &element : aPozycje)
        element->StworzXML(pozycje);
}

void EDeklaracjaPozycjaZbiorcza::skladniki(Serializacja &s) {
    s("cNazwa", cNazwa);
    s("cPodatnikNazwa", cPodatnikNazwa);
    s("cKodUrzedu", cKodUrzedu);
    s("oPodatnik", oPodatnik);
    s("aPozycje", aPozycje);
}

static const Klasa klasy[] = {
    {"EDeklaracjaPozycja", [] { return std::make_shared<EDeklaracjaPozycja>(); }},
    {"EDeklaracjaGrupa", [] { return std::make_shared<EDeklaracjaGrupa>(); }},
    {"EDeklaracjaPozycjaZbiorcza", [] { return std::make_shared<EDeklaracjaPozycjaZbiorcza>(); }},
};
