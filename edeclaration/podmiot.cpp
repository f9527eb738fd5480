/*
 * Describes the persons, addresses and parties of a declaration in three ways: as XML elements, as
 * rows of the review window, and as named fields for storing. A party holds a person and perhaps
 * an address, and an address holder holds a Polish or foreign address; each hands its namespace
 * prefix down and then lets the part add itself to the element. The prefix therefore has to be
 * passed before StworzXML of the part is called. Elements appear in the order of the calls, so
 * moving a line changes the document. The table at the end ties class names to functions that
 * create the objects.
 */
#include "edeclaration/podmiot.h"

#include "edeclaration/interfejs.h"
#include "edeclaration/wartosci.h"
#include "host/tekst.h"

// Derived classes call the version of their base first and then name their own fields. A field
// that is not named here is not carried over.
void CzescPodmiotu::skladniki(Serializacja &s) {
    s("lDziedziczPrzedrostek", lDziedziczPrzedrostek);
    s("cPrzedrostek", cPrzedrostek);
    s("cPrzedrostekDlaDzieci", cPrzedrostekDlaDzieci);
}

// Writes the element even when the text is empty, unlike gdyJest. The new element is returned so
// that the caller can add attributes.
XMLOBJECT &CzescPodmiotu::wartosc(XMLOBJECT &element, const char *nazwa, const QString &tekst) const {
    return element.addChild(cPrzedrostekDlaDzieci + nazwa, tekst);
}

// An empty text leaves out the whole element, and its "poz" attribute with it.
void CzescPodmiotu::gdyJest(XMLOBJECT &element, const char *nazwa, const QString &tekst,
                            const QString &pozycja) const {
    if (pusty(tekst))
        return;
    XMLOBJECT &nowy = wartosc(element, nazwa, tekst);
    if (!pusty(pozycja))
        nowy.setAtribute("poz", pozycja);
}

// The part's own element and its children both take the prefix that this object uses for its
// children: with "a:" a person becomes "a:OsobaFizyczna" with "a:NIP" inside. Whatever the part
// had before is overwritten, unless it does not inherit.
void CzescPodmiotu::przekazPrzedrostek(CzescPodmiotu &czesc) const {
    if (czesc.lDziedziczPrzedrostek)
        czesc.cPrzedrostek = czesc.cPrzedrostekDlaDzieci = cPrzedrostekDlaDzieci;
}

// --- natural persons
// ----------------------------------------------------------------------------------------------

XMLOBJECT &EDeklaracjaIdentyfikatorOsobyFizycznej::StworzXML(XMLOBJECT &rodzic, const QString &nazwa) {
    // The caller's name wins; without one the usual name of this kind of person is used. The other
    // classes below do the same.
    XMLOBJECT &osoba = rodzic.addChild(cPrzedrostek + (nazwa.isEmpty() ? "OsobaFizyczna" : nazwa));
    // No choice made: NIP goes first if there is one, and PESEL may follow at the end. Choice 0
    // writes NIP, any other PESEL, and the second number is then left out.
    if (nWyborNIPPESEL) // the number chosen is written even when it is missing: the schema then tells
        wartosc(osoba, *nWyborNIPPESEL == 0 ? "NIP" : "PESEL", *nWyborNIPPESEL == 0 ? cNIP : cPESEL);
    else
        gdyJest(osoba, "NIP", cNIP);
    gdyJest(osoba, "ImiePierwsze", cImiePierwsze);
    gdyJest(osoba, "Nazwisko", cNazwisko);
    if (!lPominDateUrodzenia)
        gdyJest(osoba, "DataUrodzenia", cDataUrodzenia);
    // After a choice PESEL is either already written or not wanted, so lPominPESEL matters only
    // without one.
    if (!lPominPESEL && !nWyborNIPPESEL)
        gdyJest(osoba, "PESEL", cPESEL);
    return osoba;
}

void EDeklaracjaIdentyfikatorOsobyFizycznej::WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const {
    // Without a choice NIP takes the first place, as if 0 had been chosen.
    const bool nip = nWyborNIPPESEL.value_or(0) == 0;
    const bool obie = !nWyborNIPPESEL && !lPominPESEL;
    // The date of birth stands third, at 260, when both numbers are shown, and moves to 140 when
    // there is only one.
    const int data = obie ? 260 : 140;
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, nip ? "NIP" : "PESEL");
    if (obie)
        okno.DodajOpis(140, "PESEL");
    if (!lPominDateUrodzenia)
        okno.DodajOpis(data, "Data urodzenia");
    okno.NowyWierszPola();
    // The last argument tells whether the value is good. It only marks the field in the window;
    // the XML is written without asking it.
    okno.DodajPole(20, 100, nip ? cNIP : cPESEL,
                   nip ? Wartosc::SprawdzNIP(cNIP) : Wartosc::SprawdzPESEL(cPESEL));
    if (obie)
        okno.DodajPole(140, 100, cPESEL, Wartosc::SprawdzPESEL(cPESEL));
    if (!lPominDateUrodzenia)
        okno.DodajPole(data, 100, cDataUrodzenia, Wartosc::SprawdzDate(cDataUrodzenia));
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, "Imię pierwsze");
    okno.DodajOpis(260, "Nazwisko");
    okno.NowyWierszPola();
    okno.DodajPole(20, 220, cImiePierwsze, !pusty(cImiePierwsze));
    okno.DodajPole(260, 220, cNazwisko, !pusty(cNazwisko));
}

void EDeklaracjaIdentyfikatorOsobyFizycznej::skladniki(Serializacja &s) {
    CzescPodmiotu::skladniki(s);
    s("cNIP", cNIP);
    s("cImiePierwsze", cImiePierwsze);
    s("cNazwisko", cNazwisko);
    s("cDataUrodzenia", cDataUrodzenia);
    s("cPESEL", cPESEL);
    s("lPominPESEL", lPominPESEL);
    s("lPominDateUrodzenia", lPominDateUrodzenia);
    s("nWyborNIPPESEL", nWyborNIPPESEL);
}

// The base class writes the common part under another default name, and the additions follow after
// it, so they stand last in the element.
XMLOBJECT &EDeklaracjaIdentyfikatorOsobyFizycznejZagranicznej::StworzXML(XMLOBJECT &rodzic,
                                                                         const QString &nazwa) {
    XMLOBJECT &osoba =
        EDeklaracjaIdentyfikatorOsobyFizycznej::StworzXML(rodzic, nazwa.isEmpty() ? "OsobaFizZagr" : nazwa);
    // These three belong to the form's own namespace.
    osoba.addChild("MiejsceUrodzenia", cMiejsceUrodzenia);
    if (!pusty(cImieOjca))
        osoba.addChild("ImieOjca", cImieOjca);
    if (!pusty(cImieMatki))
        osoba.addChild("ImieMatki", cImieMatki);
    return osoba;
}

// Replaces the rows of the base class instead of adding to them, so NIP and PESEL are not shown
// for a foreign person. The names of the parents are not shown either, though they go into the
// XML.
void EDeklaracjaIdentyfikatorOsobyFizycznejZagranicznej::WypelnijWierszeIntefejsu(
    EDeklaracjaInterfejs &okno) const {
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, "Imię pierwsze");
    okno.DodajOpis(260, "Nazwisko");
    okno.NowyWierszPola();
    okno.DodajPole(20, 220, cImiePierwsze, !pusty(cImiePierwsze));
    okno.DodajPole(260, 220, cNazwisko, !pusty(cNazwisko));
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, "Miejsce urodzenia");
    okno.DodajOpis(260, "Data urodzenia");
    okno.NowyWierszPola();
    okno.DodajPole(20, 220, cMiejsceUrodzenia, !pusty(cMiejsceUrodzenia));
    okno.DodajPole(260, 100, cDataUrodzenia, Wartosc::SprawdzDate(cDataUrodzenia));
}

void EDeklaracjaIdentyfikatorOsobyFizycznejZagranicznej::skladniki(Serializacja &s) {
    EDeklaracjaIdentyfikatorOsobyFizycznej::skladniki(s);
    s("cImieOjca", cImieOjca);
    s("cImieMatki", cImieMatki);
    s("cMiejsceUrodzenia", cMiejsceUrodzenia);
}

// --- organisations
// ------------------------------------------------------------------------------------------------

XMLOBJECT &EDeklaracjaIdentyfikatorOsobyNiefizycznej::StworzXML(XMLOBJECT &rodzic, const QString &nazwa) {
    XMLOBJECT &osoba = rodzic.addChild(cPrzedrostek + (nazwa.isEmpty() ? "OsobaNiefizyczna" : nazwa));
    gdyJest(osoba, "NIP", cNIP);
    gdyJest(osoba, "PelnaNazwa", cPelnaNazwa);
    // This one type has no REGON, so a number that is filled in is left out of the document. The
    // type is compared by its full name.
    if (TComplexType != "TIdentyfikatorOsobyNiefizycznej1")
        gdyJest(osoba, "REGON", cREGON);
    return osoba;
}

void EDeklaracjaIdentyfikatorOsobyNiefizycznej::WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const {
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, "NIP");
    // Concerns the window only; whether REGON goes into the XML depends on TComplexType and on the
    // number being there.
    if (lPokazujREGON)
        okno.DodajOpis(140, "REGON");
    okno.NowyWierszPola();
    okno.DodajPole(20, 100, cNIP, Wartosc::SprawdzNIP(cNIP));
    // REGON may be missing, but one that is given has to pass the check.
    if (lPokazujREGON)
        okno.DodajPole(140, 100, cREGON, pusty(cREGON) || Wartosc::SprawdzREGON(cREGON));
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, "Pełna nazwa");
    okno.NowyWierszPola();
    okno.DodajPole(20, 440, cPelnaNazwa, !pusty(cPelnaNazwa));
}

void EDeklaracjaIdentyfikatorOsobyNiefizycznej::skladniki(Serializacja &s) {
    CzescPodmiotu::skladniki(s);
    s("cNIP", cNIP);
    s("cPelnaNazwa", cPelnaNazwa);
    s("cREGON", cREGON);
    s("lPokazujREGON", lPokazujREGON);
    s("TComplexType", TComplexType);
}

XMLOBJECT &EDeklaracjaIdentyfikatorOsobyNiefizycznejZagranicznej::StworzXML(XMLOBJECT &rodzic,
                                                                            const QString &nazwa) {
    XMLOBJECT &osoba = rodzic.addChild(cPrzedrostek + (nazwa.isEmpty() ? "OsobaNieFizZagr" : nazwa));
    // Written even when empty, while the short name and NIP are left out when they are missing.
    wartosc(osoba, "PelnaNazwa", cPelnaNazwa);
    gdyJest(osoba, "SkroconaNazwa", cSkroconaNazwa);
    gdyJest(osoba, "NIP", cNIP);
    return osoba;
}

void EDeklaracjaIdentyfikatorOsobyNiefizycznejZagranicznej::WypelnijWierszeIntefejsu(
    EDeklaracjaInterfejs &okno) const {
    // Each value gets a row with its caption and a row with its field, one under another.
    const auto wiersz = [&](const char *opis, int szerokosc, const QString &tekst, bool dobry) {
        okno.NowyWierszOpisu();
        okno.DodajOpis(20, opis);
        okno.NowyWierszPola();
        okno.DodajPole(20, szerokosc, tekst, dobry);
    };
    // Passed as good whatever it holds, so a foreign organisation without NIP is not marked.
    wiersz("NIP", 100, cNIP, true);
    wiersz("Pełna nazwa", 440, cPelnaNazwa, !pusty(cPelnaNazwa));
    wiersz("Nazwa skrócona", 440, cSkroconaNazwa, !pusty(cSkroconaNazwa));
}

void EDeklaracjaIdentyfikatorOsobyNiefizycznejZagranicznej::skladniki(Serializacja &s) {
    CzescPodmiotu::skladniki(s);
    s("cNIP", cNIP);
    s("cPelnaNazwa", cPelnaNazwa);
    s("cSkroconaNazwa", cSkroconaNazwa);
}

// --- addresses
// ----------------------------------------------------------------------------------------------------

XMLOBJECT &EDeklaracjaAdresPolski::StworzXML(XMLOBJECT &rodzic, const QString &nazwa) {
    // Inside a container the address makes no element of its own: its parts go straight into the
    // parent, nazwa is not used, and the parent is what the caller gets back.
    XMLOBJECT &adres = lTworzWewnatrzKontenera
                           ? rodzic
                           : rodzic.addChild(cPrzedrostek + (nazwa.isEmpty() ? "AdresPol" : nazwa));
    // The country is written even when empty, so its "poz" attribute has to be added here and not
    // by gdyJest.
    XMLOBJECT &kraj = wartosc(adres, "KodKraju", cKodKraju);
    if (!pusty(cKodKraju_Poz))
        kraj.setAtribute("poz", cKodKraju_Poz);
    gdyJest(adres, "Wojewodztwo", cWojewodztwo);
    gdyJest(adres, "Powiat", cPowiat);
    gdyJest(adres, "Gmina", cGmina);
    // From here on the position goes along with the value, and a missing value takes its position
    // away too.
    gdyJest(adres, "Ulica", cUlica, cUlica_Poz);
    gdyJest(adres, "NrDomu", cNrDomu, cNrDomu_Poz);
    gdyJest(adres, "NrLokalu", cNrLokalu, cNrLokalu_Poz);
    gdyJest(adres, "Miejscowosc", cMiejscowosc, cMiejscowosc_Poz);
    gdyJest(adres, "KodPocztowy", cKodPocztowy, cKodPocztowy_Poz);
    // lPoczta says whether the form knows this field at all. If it does, the element is written
    // even when empty.
    if (lPoczta)
        wartosc(adres, "Poczta", cPoczta);
    return adres;
}

void EDeklaracjaAdresPolski::WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const {
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, "Kraj");
    okno.DodajOpis(140, "Województwo");
    okno.DodajOpis(280, "Powiat");
    okno.DodajOpis(420, "Gmina");
    okno.NowyWierszPola();
    // The user sees the decoded country, but the check is made on the code itself.
    okno.DodajPole(20, 100, Wartosc::ZdekodujKodKraju(cKodKraju), Wartosc::SprawdzKodKraju(cKodKraju));
    okno.DodajPole(140, 120, cWojewodztwo, !pusty(cWojewodztwo));
    okno.DodajPole(280, 120, cPowiat, !pusty(cPowiat));
    okno.DodajPole(420, 120, cGmina, !pusty(cGmina));
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, "Ulica");
    okno.DodajOpis(180, "Nr domu");
    okno.DodajOpis(240, "Nr lokalu");
    okno.DodajOpis(300, "Miejscowość");
    okno.NowyWierszPola();
    // A street and a flat number may be missing, so they are given without a check; the house
    // number and the town are required.
    okno.DodajPole(20, 140, cUlica);
    okno.DodajPole(180, 40, cNrDomu, !pusty(cNrDomu));
    okno.DodajPole(240, 40, cNrLokalu);
    okno.DodajPole(300, 160, cMiejscowosc, !pusty(cMiejscowosc));
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, "Kod pocztowy");
    // The same switch as in the XML, so the window shows the post office only when the document
    // has it.
    if (lPoczta)
        okno.DodajOpis(110, "Poczta");
    okno.NowyWierszPola();
    okno.DodajPole(20, 70, cKodPocztowy, !pusty(cKodPocztowy));
    if (lPoczta)
        okno.DodajPole(110, 120, cPoczta, !pusty(cPoczta));
}

// The positions and the two switches are stored together with the values, because the XML of a
// restored address depends on them.
void EDeklaracjaAdresPolski::skladniki(Serializacja &s) {
    CzescPodmiotu::skladniki(s);
    s("cKodKraju", cKodKraju);
    s("cKodKraju_Poz", cKodKraju_Poz);
    s("cWojewodztwo", cWojewodztwo);
    s("cPowiat", cPowiat);
    s("cGmina", cGmina);
    s("cUlica", cUlica);
    s("cUlica_Poz", cUlica_Poz);
    s("cNrDomu", cNrDomu);
    s("cNrDomu_Poz", cNrDomu_Poz);
    s("cNrLokalu", cNrLokalu);
    s("cNrLokalu_Poz", cNrLokalu_Poz);
    s("cMiejscowosc", cMiejscowosc);
    s("cMiejscowosc_Poz", cMiejscowosc_Poz);
    s("cKodPocztowy", cKodPocztowy);
    s("cKodPocztowy_Poz", cKodPocztowy_Poz);
    s("cPoczta", cPoczta);
    s("lTworzWewnatrzKontenera", lTworzWewnatrzKontenera);
    s("lPoczta", lPoczta);
}

XMLOBJECT &EDeklaracjaAdresZagraniczny::StworzXML(XMLOBJECT &rodzic, const QString &nazwa) {
    XMLOBJECT &adres = lTworzWewnatrzKontenera
                           ? rodzic
                           : rodzic.addChild(cPrzedrostek + (nazwa.isEmpty() ? "AdresZagr" : nazwa));
    // Like gdyJest, but the element is written even without a text; only the attribute depends on
    // its value being there.
    const auto zawsze = [&](const char *co, const QString &tekst, const QString &pozycja) {
        XMLOBJECT &element = wartosc(adres, co, tekst);
        if (!pusty(pozycja))
            element.setAtribute("poz", pozycja);
    };
    zawsze("KodKraju", cKodKraju, cKodKraju_Poz);
    // The two parts whose place varies are kept as functions, so that each is described once and
    // called at one of two places.
    const auto miejscowosc = [&] { zawsze("Miejscowosc", cMiejscowosc, cMiejscowosc_Poz); };
    const auto kodPocztowy = [&] { gdyJest(adres, "KodPocztowy", cKodPocztowy, cKodPocztowy_Poz); };
    // By default the order is KodKraju, KodPocztowy, Miejscowosc, Ulica, NrDomu, NrLokalu. With
    // lKolejnoscJakWPolskim the town and the postal code follow NrLokalu instead, in that order.
    if (!lKolejnoscJakWPolskim) {
        kodPocztowy();
        miejscowosc();
    }
    gdyJest(adres, "Ulica", cUlica, cUlica_Poz);
    gdyJest(adres, "NrDomu", cNrDomu, cNrDomu_Poz);
    gdyJest(adres, "NrLokalu", cNrLokalu, cNrLokalu_Poz);
    if (lKolejnoscJakWPolskim) {
        miejscowosc();
        kodPocztowy();
    }
    return adres;
}

void EDeklaracjaAdresZagraniczny::WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const {
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, "Kraj");
    okno.DodajOpis(160, "Miejscowość");
    okno.DodajOpis(300, "Kod pocztowy");
    okno.NowyWierszPola();
    // "PL" is marked as wrong here although it is a proper code, because a foreign address can't
    // lie in Poland.
    okno.DodajPole(20, 120, Wartosc::ZdekodujKodKraju(cKodKraju),
                   Wartosc::SprawdzKodKraju(cKodKraju) && cKodKraju != "PL");
    okno.DodajPole(160, 120, cMiejscowosc, !pusty(cMiejscowosc));
    // The postal code is not checked, and neither are the street and the numbers below; only the
    // country and the town are required.
    okno.DodajPole(300, 60, cKodPocztowy);
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, "Ulica");
    okno.DodajOpis(180, "Nr domu");
    okno.DodajOpis(250, "Nr lokalu");
    okno.NowyWierszPola();
    okno.DodajPole(20, 140, cUlica);
    okno.DodajPole(180, 50, cNrDomu);
    okno.DodajPole(250, 50, cNrLokalu);
}

void EDeklaracjaAdresZagraniczny::skladniki(Serializacja &s) {
    CzescPodmiotu::skladniki(s);
    s("cKodKraju", cKodKraju);
    s("cKodKraju_Poz", cKodKraju_Poz);
    s("cKodPocztowy", cKodPocztowy);
    s("cKodPocztowy_Poz", cKodPocztowy_Poz);
    s("cMiejscowosc", cMiejscowosc);
    s("cMiejscowosc_Poz", cMiejscowosc_Poz);
    s("cUlica", cUlica);
    s("cUlica_Poz", cUlica_Poz);
    s("cNrDomu", cNrDomu);
    s("cNrDomu_Poz", cNrDomu_Poz);
    s("cNrLokalu", cNrLokalu);
    s("cNrLokalu_Poz", cNrLokalu_Poz);
    s("lTworzWewnatrzKontenera", lTworzWewnatrzKontenera);
    s("lKolejnoscJakWPolskim", lKolejnoscJakWPolskim);
}

XMLOBJECT &EDeklaracjaAdres::StworzXML(XMLOBJECT &rodzic, const QString &nazwa) {
    // Giving the usual name outright works just like giving none.
    const QString zwykla = "AdresZamieszkaniaSiedziby", pelna = nazwa.isEmpty() ? zwykla : nazwa;
    // The usual name goes without a prefix unless one is forced; any other gets it. With "a:" the
    // element "AdresZamieszkaniaSiedziby" stays as it is, while "Adres" becomes "a:Adres".
    XMLOBJECT &adres = rodzic.addChild(pelna == zwykla && !lWymusPrzedrostek ? pelna : cPrzedrostek + pelna);
    if (!pusty(cRodzajAdresu))
        adres.setAtribute("rodzajAdresu", cRodzajAdresu);
    // Without an address inside, the element stays empty but is still there.
    if (oAdres) {
        przekazPrzedrostek(*oAdres);
        oAdres->StworzXML(adres);
    }
    return adres;
}

void EDeklaracjaAdres::WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const {
    if (oAdres)
        oAdres->WypelnijWierszeIntefejsu(okno);
}

void EDeklaracjaAdres::skladniki(Serializacja &s) {
    CzescPodmiotu::skladniki(s);
    s("lWymusPrzedrostek", lWymusPrzedrostek);
    s("cRodzajAdresu", cRodzajAdresu);
    // The address is stored as an object of its own, Polish or foreign, and not field by field.
    s("oAdres", oAdres);
}

// --- subjects
// -----------------------------------------------------------------------------------------------------

XMLOBJECT &EDeklaracjaPodmiotDowolnyBezAdresu::StworzXML(XMLOBJECT &rodzic, const QString &nazwa) {
    // The person goes inside this element under its own default name, since no name is passed to
    // it. Without a person the element holds at most the role.
    XMLOBJECT &podmiot = rodzic.addChild(cPrzedrostek + (nazwa.isEmpty() ? "Podmiot1" : nazwa));
    if (!pusty(cRola))
        podmiot.setAtribute("rola", cRola);
    if (oOsoba) {
        przekazPrzedrostek(*oOsoba);
        oOsoba->StworzXML(podmiot);
    }
    return podmiot;
}

void EDeklaracjaPodmiotDowolnyBezAdresu::WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const {
    if (oOsoba)
        oOsoba->WypelnijWierszeIntefejsu(okno);
}

void EDeklaracjaPodmiotDowolnyBezAdresu::skladniki(Serializacja &s) {
    CzescPodmiotu::skladniki(s);
    s("cRola", cRola);
    s("oOsoba", oOsoba);
}

// The base class writes the element, the role and the person; the address is added to that same
// element and so always follows the person.
XMLOBJECT &EDeklaracjaPodmiotDowolny::StworzXML(XMLOBJECT &rodzic, const QString &nazwa) {
    XMLOBJECT &podmiot = EDeklaracjaPodmiotDowolnyBezAdresu::StworzXML(rodzic, nazwa);
    if (oAdres) {
        przekazPrzedrostek(*oAdres);
        oAdres->StworzXML(podmiot);
    }
    return podmiot;
}

void EDeklaracjaPodmiotDowolny::WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const {
    // The rows keep the order of the document: first the person, then the address.
    EDeklaracjaPodmiotDowolnyBezAdresu::WypelnijWierszeIntefejsu(okno);
    if (oAdres)
        oAdres->WypelnijWierszeIntefejsu(okno);
}

void EDeklaracjaPodmiotDowolny::skladniki(Serializacja &s) {
    EDeklaracjaPodmiotDowolnyBezAdresu::skladniki(s);
    s("oAdres", oAdres);
}

// Does not call the base class, because that one overwrites the prefixes of the parts and leaves
// no place between the person and the address.
XMLOBJECT &EDeklaracjaOsobaFizyczna::StworzXML(XMLOBJECT &rodzic, const QString &nazwa) {
    // A further party lets its parts keep the prefixes that they already have.
    const auto przekaz = [this](CzescPodmiotu &czesc) {
        // The two prefixes are filled separately: a part with "b:" for itself and nothing for its
        // children keeps "b:" and gets only the second one from here. What is filled stays in the
        // part, so another prefix given later no longer reaches it.
        if (czesc.lDziedziczPrzedrostek && czesc.cPrzedrostek.isEmpty())
            czesc.cPrzedrostek = cPrzedrostekDlaDzieci;
        if (czesc.lDziedziczPrzedrostek && czesc.cPrzedrostekDlaDzieci.isEmpty())
            czesc.cPrzedrostekDlaDzieci = cPrzedrostekDlaDzieci;
    };
    XMLOBJECT &podmiot = rodzic.addChild(cPrzedrostek + (nazwa.isEmpty() ? "Podmiot2" : nazwa));
    if (!pusty(cRola))
        podmiot.setAtribute("rola", cRola);
    if (!pusty(cPoz))
        podmiot.setAtribute("poz", cPoz);
    if (oOsoba) {
        przekaz(*oOsoba);
        oOsoba->StworzXML(podmiot);
    }
    // Whatever this adds stands between the person and the address, so it has to be called exactly
    // here.
    StworzXMLMiedzyOsobaIAdresem(podmiot);
    if (oAdres) {
        przekaz(*oAdres);
        // The name of the address element is asked for, while the base class leaves it to the
        // address itself.
        oAdres->StworzXML(podmiot, nazwaAdresu());
    }
    return podmiot;
}

// Only the position is added; the role, the person and the address come from the base classes.
void EDeklaracjaOsobaFizyczna::skladniki(Serializacja &s) {
    EDeklaracjaPodmiotDowolny::skladniki(s);
    s("cPoz", cPoz);
}

// Pairs a name with a function that makes an empty object of that class, whose fields are filled
// afterwards. The class needs a constructor without arguments.
template <class T> static Klasa zarejestruj(const char *nazwa) {
    return Klasa(nazwa, [] { return std::make_shared<T>(); });
}
// Built when the program starts, before any of these names is looked up from main. Each name is
// written out as text, so renaming a class does not change it, and a new class needs an entry of
// its own.
static const Klasa klasy[] = {
    zarejestruj<EDeklaracjaIdentyfikatorOsobyFizycznej>("EDeklaracjaIdentyfikatorOsobyFizycznej"),
    zarejestruj<EDeklaracjaIdentyfikatorOsobyFizycznejZagranicznej>(
        "EDeklaracjaIdentyfikatorOsobyFizycznejZagranicznej"),
    zarejestruj<EDeklaracjaIdentyfikatorOsobyNiefizycznej>("EDeklaracjaIdentyfikatorOsobyNiefizycznej"),
    zarejestruj<EDeklaracjaIdentyfikatorOsobyNiefizycznejZagranicznej>(
        "EDeklaracjaIdentyfikatorOsobyNiefizycznejZagranicznej"),
    zarejestruj<EDeklaracjaAdresPolski>("EDeklaracjaAdresPolski"),
    zarejestruj<EDeklaracjaAdresZagraniczny>("EDeklaracjaAdresZagraniczny"),
    zarejestruj<EDeklaracjaAdres>("EDeklaracjaAdres"),
    zarejestruj<EDeklaracjaPodmiotDowolnyBezAdresu>("EDeklaracjaPodmiotDowolnyBezAdresu"),
    zarejestruj<EDeklaracjaPodmiotDowolny>("EDeklaracjaPodmiotDowolny"),
    zarejestruj<EDeklaracjaOsobaFizyczna>("EDeklaracjaOsobaFizyczna"),
    zarejestruj<EDeklaracjaOsobaNieFizyczna>("EDeklaracjaOsobaNieFizyczna"),
};
