/*
 * Turns the return on the pages into an electronic document and puts a stored document back onto
 * the pages, both led by the version's own table of codes, positions and attachments. On the way
 * out Stworz reads the pages through the shared FMapa, StworzXML adds the namespaces, and the
 * review lists what was gathered. The header has to exist before StworzXML, which asks it for the
 * kind of period. On the way back the open form is closed first, the declaration is left in the
 * shared form variables, and a callback there fills the newly opened pages.
 */
#include "forms/common/edeklaracja.h"

#include "edeclaration/interfejs.h"
#include "edeclaration/wartosci.h"
#include "engine/okno.h"
#include "forms/common/deklaracja.h"
#include "forms/common/osoba.h"
#include "forms/common/zalaczniki.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/ustawienia.h"

// Where the authority keeps the templates and types that documents name.
QString adresWzorow() {
    return odczytajUstawienie("EDeklaracje.ini", "Adresy", "Wzory", "http://crd.gov.pl");
}

// ---- From the open form

std::shared_ptr<EDeklaracjaNaglowek> EDeklaracjaWersji::NowyNaglowek() const {
    // Month or quarter picks the form code, its version and its schema together. The flag kept in
    // the header later picks the matching namespace in StworzXML.
    const bool kwartalnie = zaKwartal(wersja);
    const OpisEDeklaracji::Wzor &wzor =
        kwartalnie ? wersja.edeklaracja->kwartalna : wersja.edeklaracja->miesieczna;
    auto n = std::make_shared<EDeklaracjaNaglowek>();
    n->cKodFormularza = wzor.formularz;
    // Form VAT-7K in version 14 would give "VAT-7K (14)" here, and a bare "14" as the variant.
    n->cKodSystemowy = QString("%1 (%2)").arg(wzor.formularz).arg(wzor.wersja);
    n->cKodPodatku = "VAT";
    n->cRodzajZobowiazania = "Z";
    n->cWersjaSchemy = wzor.schemat;
    n->cWariantFormularza = QString::number(wzor.wersja);
    n->lCelZlozeniaWymagany = true;
    n->cCelZlozeniaPoz = "P_7";
    n->lOkresKwartal = kwartalnie;
    // Without this version's pages the header keeps its codes but gets no period, office or
    // purpose: FMapa might still hold another form's values.
    if (!otwarta(wersja))
        return n;
    const FormMapa &f = *zmienne().FMapa;
    n->cCelZlozenia = f.T(7);
    n->cRok = f.T(5);
    // Taken as a number, so "07" on the page goes in as "7". The preview pads it again.
    n->cOkres = STRTRIM(f.W(4), 0);
    n->cKodUrzedu = Wartosc::PrzygotujKodUrzedu(f.T(6));
    return n;
}

// The two flags decide what is left out of the document. The values themselves are set in the
// object all the same, and osobaZDokumentu reads them from there.
std::shared_ptr<EDeklaracjaIdentyfikatorOsobyFizycznej> osobaFizyczna(const QString &nip,
                                                                      const OsobaFizyczna &kto, bool zData) {
    auto o = std::make_shared<EDeklaracjaIdentyfikatorOsobyFizycznej>();
    o->lPominPESEL = true;
    o->lPominDateUrodzenia = !zData;
    o->cNIP = Wartosc::PrzygotujNIP(nip);
    o->cNazwisko = kto.nazwisko;
    o->cImiePierwsze = kto.imie;
    o->cDataUrodzenia = Wartosc::PrzygotujDate(kto.dataUrodzenia);
    o->cPESEL = kto.PESEL;
    return o;
}

// The birth date is expected in ISO form; text that is empty or doesn't parse reaches dataPola as
// an invalid date.
OsobaFizyczna osobaZDokumentu(const EDeklaracjaIdentyfikatorOsobyFizycznej &osoba) {
    return {osoba.cNazwisko, osoba.cImiePierwsze,
            dataPola(QDate::fromString(osoba.cDataUrodzenia, Qt::ISODate)), osoba.cPESEL};
}

// A 2 in position 8 means a natural person. Anything else, an empty field included, is treated as
// a company.
static std::shared_ptr<CzescPodmiotu> osoba(const WersjaDeklaracji &wersja, const FormMapa &f) {
    if (f.W(8) == 2) {
        const auto o = osobaFizyczna(f.T(1), osobaZDeklaracji(wersja), wersja.dataWNazwie || wersja.osoba);
        o->lDziedziczPrzedrostek = wersja.edeklaracja->podmiotWTypach;
        if (wersja.edeklaracja->osobaWTypach)
            o->cPrzedrostekDlaDzieci = "etd:";
        return o;
    }
    const auto o = std::make_shared<EDeklaracjaIdentyfikatorOsobyNiefizycznej>();
    o->cNIP = Wartosc::PrzygotujNIP(f.T(1));
    // Name and REGON share one field on the page and are split here; the preview joins them again.
    std::tie(o->cPelnaNazwa, o->cREGON) = nazwaIREGON(f.T(9, 1));
    if (!wersja.edeklaracja->REGON)
        o->cREGON.clear();
    return o;
}

// The callback has to be tried first, because a form inside the year may have no `strona` function
// to call. For a page, existing is enough when its `tresc` is 0; otherwise that field must hold
// something too.
static bool jestZalacznik(const WersjaDeklaracji &wersja, const OpisEDeklaracji::Zalacznik &zalacznik) {
    if (zalacznik.jest)
        return zalacznik.jest(wersja);
    const StronaZalacznika &opis = zalacznik.strona();
    const std::shared_ptr<Formularz> strona = zmienne().*opis.strona;
    return strona && (!opis.tresc || !pusty(strona->Pole[opis.tresc].tresc));
}

// Needs this version's pages to be open, as it uses FMapa without asking; otworzEDeklaracje sees
// to that before it creates the object.
void EDeklaracjaWersji::Stworz() {
    const FormMapa &f = *zmienne().FMapa;
    const OpisEDeklaracji &opis = *wersja.edeklaracja;
    nStworzoneDlaRekordu = *wersja.rodzina->pokazany;
    lMoznaPodpisacDanymi = f.W(8) == 2;
    lMoznaPodpisacDanymiWOgole = true;
    cPouczenia = opis.pouczenia;
    cPouczenie = opis.pouczenie;
    cPouczenie1 = opis.pouczenie1;
    cPouczenie2 = opis.pouczenie2;
    cOswiadczenie = opis.oswiadczenie;

    oNaglowek = NowyNaglowek();
    oPodmiot = std::make_shared<EDeklaracjaPodmiotDowolnyBezAdresu>();
    oPodmiot->cRola = "Podatnik";
    oPodmiot->oOsoba = osoba(wersja, f);
    if (opis.podmiotWTypach)
        oPodmiot->cPrzedrostekDlaDzieci = "etd:";

    dodajPozycje(*this, f, opis.pozycje);
    // Emptied first, so that a second run doesn't list a position twice. A description covers a
    // range with both ends included: from 15 to 20 it tests six positions against the same kind.
    zlyZnak.clear();
    for (const OpisPozycji &p : opis.pozycje)
        for (int n = p.od; n <= p.poz; ++n)
            if (!dozwolona(p.rodzaj, f.W(n)))
                zlyZnak.emplace_back(n, f.W(n));
    // Position number 0 means that the version has no such total. The text then stays empty and
    // the review leaves the row out.
    const auto kwota = [&](int pozycja) { return pozycja ? STRTRIM(f.W(pozycja), 0) : QString(); };
    cKwotaPodatku = kwota(opis.podatek);
    cNadwyzkaPodatku = kwota(opis.nadwyzka);
    cKwotaDoPrzeniesienia = kwota(opis.doPrzeniesienia);

    for (const OpisEDeklaracji::Zalacznik &zalacznik : opis.zalaczniki) {
        if (!jestZalacznik(wersja, zalacznik))
            continue;
        // A class name that yields nothing and one that yields another type end alike, as a null
        // pointer: a remark is added and the return goes on without that attachment.
        if (const auto nowy = std::dynamic_pointer_cast<EDeklaracja>(Klasy::nowy(zalacznik.klasa))) {
            nowy->oNaglowek = std::make_shared<EDeklaracjaNaglowek>();
            nowy->oNaglowek->cWersjaSchemy = zalacznik.schemat;
            DodajZalacznik(nowy);
        } else {
            aUwagi << "Brak załącznika, którego wymaga deklaracja: " + zalacznik.klasa;
        }
    }
}

XMLOBJECT &EDeklaracjaWersji::StworzXML() {
    const OpisEDeklaracji &opis = *wersja.edeklaracja;
    const QString adresWzoru = adresWzorow();
    // The kind of period comes from the header, not from the window, so a stored declaration gets
    // its namespace with no form open. Base and path are joined as they are, without a separator.
    const QString wzor = adresWzoru + (oNaglowek->lOkresKwartal ? opis.kwartalna : opis.miesieczna).adres;
    XMLOBJECT &deklaracja = EDeklaracja::StworzXML();
    deklaracja.setAtribute("xmlns", wzor);
    for (const auto &[przedrostek, adres] : opis.przestrzenie)
        deklaracja.setAtribute("xmlns:" + przedrostek, adres.isEmpty() ? wzor : adresWzoru + adres);
    return deklaracja;
}

// The list of wrong signs isn't among these, so a declaration that is read back shows no such rows
// in its review.
void EDeklaracjaWersji::skladniki(Serializacja &s) {
    EDeklaracja::skladniki(s);
    s("cKwotaPodatku", cKwotaPodatku);
    s("cNadwyzkaPodatku", cNadwyzkaPodatku);
    s("cKwotaDoPrzeniesienia", cKwotaDoPrzeniesienia);
    s("nStworzoneDlaRekordu", nStworzoneDlaRekordu);
}

void EDeklaracjaWersji::PoDeserializacji() {
    // The base's method is called by name: the override would gather the pages on screen over the
    // stored data. It also has to run before StworzXML, which dereferences the header.
    EDeklaracja::Stworz(); // a damaged record may lack its header or taxpayer
    StworzXML();
}

void bezEDeklaracji(const QString &skladana) {
    NIEPOWODZENIE("Nie można utworzyć e-deklaracji dla tego formularza. " + skladana);
}

void otworzEDeklaracje(const WersjaDeklaracji &zadana) {
    const RodzinaDeklaracji &rodzina = *zadana.rodzina;
    const int okres = okresWOknie(zadana);
    // The version asked for stands while it is being worked on. Otherwise the accounting year and
    // the period decide, and they may lead to another version, even to one without an
    // e-declaration.
    const WersjaDeklaracji &wersja =
        doPracy(zadana) ? zadana : rodzina.wersja(biezaceKsiegi().RokKsiegowy, okres);
    if (!wersja.edeklaracja) {
        bezEDeklaracji(wersja.skladana);
        return;
    }
    // That the window opened is not enough: the pages must be this version's, since the
    // declaration is gathered from them.
    if ((otwarta(wersja) && doPracy(wersja)) || (otworzDeklaracje(wersja, okres) && otwarta(wersja)))
        if (const auto nowa = std::dynamic_pointer_cast<EDeklaracja>(Klasy::nowy(wersja.edeklaracja->klasa)))
            nowa->Aktywuj();
}

// ---- The review

void dodajNaglowek(EDeklaracjaInterfejs &okno, const EDeklaracjaNaglowek &n) {
    // Labels and fields are placed separately, so the offsets 20, 90 and 180 must agree in both
    // rows.
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, "Rok");
    okno.DodajOpis(90, n.lOkresKwartal ? "Kwartał" : "Miesiąc");
    okno.DodajOpis(180, "Urząd Skarbowy");
    okno.NowyWierszPola();
    okno.DodajPole(20, 50, n.cRok);
    okno.DodajPole(90, 70, n.cOkres);
    okno.DodajPole(180, 300, Wartosc::ZdekodujKodUrzedu(n.cKodUrzedu),
                   Wartosc::SprawdzKodUrzedu(n.cKodUrzedu));
    // A header that doesn't require a purpose ends with the period and the office.
    if (!n.lCelZlozeniaWymagany)
        return;
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, "Cel złożenia");
    okno.NowyWierszPola();
    okno.DodajPole(20, 150, Wartosc::ZdekodujCelZlozenia(n.cCelZlozenia),
                   Wartosc::SprawdzCelZlozenia(n.cCelZlozenia));
}

void EDeklaracjaWersji::WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const {
    for (const auto &zalacznik : aZalaczniki) // what is missing in them
        zalacznik->WypelnijWierszeIntefejsu(okno);
    dodajNaglowek(okno, *oNaglowek);
    // The flag has to be set before the base adds its rows. The method is const, but the taxpayer
    // behind the shared pointer can still be changed.
    if (const auto firma =
            std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyNiefizycznej>(oPodmiot->oOsoba))
        firma->lPokazujREGON = wersja.edeklaracja->REGON;
    EDeklaracja::WypelnijWierszeIntefejsu(okno);

    // They are left out of the document but count in its totals.
    for (const auto &[pozycja, kwota] : zlyZnak) {
        okno.NowyWierszPola();
        // Just the refused amounts are listed, so the sign tells which kind was refused: -50 is
        // reported as negative, 50 as positive.
        okno.DodajOpis(
            20,
            QString("Kwota w poz. %1 nie może być %2").arg(pozycja).arg(kwota < 0 ? "ujemna" : "dodatnia"));
        okno.DodajPole(420, 120, STRTRIM(kwota, 0), false);
    }
    for (const auto &[podpis, kwota] :
         {std::pair("Kwota podatku podlegająca wpłacie do urzędu skarbowego", cKwotaPodatku),
          std::pair("Nadwyżka podatku naliczonego nad należnym", cNadwyzkaPodatku),
          std::pair("Kwota do przeniesienia na następny okres rozliczeniowy", cKwotaDoPrzeniesienia)})
        if (!kwota.isEmpty()) {
            okno.NowyWierszPola();
            okno.DodajOpis(20, podpis);
            okno.DodajPole(420, 120, kwota);
        }
}

// ---- A stored declaration on the form

bool przygotujPodglad(const std::shared_ptr<EDeklaracja> &deklaracja, const QString &numerReferencyjny,
                      QDate wyslana, const QString &podpisany, const QString &upo) {
    // Closing comes first: if the form stays open, none of its preview variables has been touched.
    if (!ZAMKNIJFORMULARZJAKJEST())
        return false;
    ZmienneFormularza &z = zmienne();
    const DanePodpisu podpis = PobierzDanePodpisuZXMLPodpisanego(wyslana, podpisany, upo);
    z.FormEdeklaracjaPodgladu = deklaracja;
    z.FormEdeklaracjaNumerReferencyjny = numerReferencyjny;
    z.FormEdeklaracjaPodpisImie = podpis.imie;
    z.FormEdeklaracjaPodpisNazwisko = podpis.nazwisko;
    z.FormEdeklaracjaPodpisData = QDate::fromString(podpis.data, Qt::ISODate);
    // Nothing is captured. The declaration is looked up when the callback runs, and once it is
    // gone from the variables the call does nothing.
    z.FormWypelnijPodglad = [] {
        if (const auto podgladana = zmienne().FormEdeklaracjaPodgladu)
            podgladana->WypelnijFormularzPodgladu();
    };
    return true;
}

void EDeklaracjaWersji::ObejrzyjFormularz(const QString &numerReferencyjny, QDate wyslana,
                                          const QString &podpisany, const QString &upo) {
    // Period 1 merely gives the window a place to open on; the true period is written from the
    // header when the pages are filled.
    if (przygotujPodglad(shared_from_this(), numerReferencyjny, wyslana, podpisany, upo))
        otworzDeklaracje(wersja, 1, true);
}

void EDeklaracjaWersji::WypelnijFormularzPodgladu() {
    ZmienneFormularza &z = zmienne();
    // Entries for forms inside the year name no page, so asking with null finds the attachment of
    // such a form. It is filled before the test below, as the return's own pages may not be open
    // at all.
    if (wersja.rodzina->wMiejscu && wersja.rodzina->wMiejscu(wersja))
        if (const std::shared_ptr<EDeklaracja> zawiadomienia = zalacznikStrony(nullptr))
            zawiadomienia->WypelnijFormularzPodgladu();
    if (!otwarta(wersja))
        return;

    FormMapa &f = *z.FMapa;
    const EDeklaracjaNaglowek &n = *oNaglowek;
    wersja.rodzina->ustawKwartalnie(n.lOkresKwartal);
    // A month gets two digits, "7" becoming "07"; a quarter stays "3".
    f.P(4, n.lOkresKwartal ? n.cOkres : n.cOkres.rightJustified(2, '0'));
    f.P(5, n.cRok);
    f.P(6, Wartosc::ZdekodujKodUrzedu(n.cKodUrzedu));
    f.P(7, n.cCelZlozenia);
    // The codes 2 and 1 are those that `osoba` goes by when it builds the document. A taxpayer of
    // neither type leaves these fields as they were.
    if (const auto o = std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyFizycznej>(oPodmiot->oOsoba)) {
        f.P(1, o->cNIP);
        f.P(8, QString("2"));
        wpiszOsobe(wersja, osobaZDokumentu(*o));
    } else if (const auto firma =
                   std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyNiefizycznej>(oPodmiot->oOsoba)) {
        f.P(1, firma->cNIP);
        f.P(8, QString("1"));
        f.P(9, firma->cREGON.isEmpty() ? firma->cPelnaNazwa : firma->cPelnaNazwa + ", " + firma->cREGON, 1);
    }
    wersja.pokazNazwe();

    for (const OpisPozycji &p : wersja.edeklaracja->pozycje)
        przywrocPozycje(*this, f, p.od, p.poz);
    // Has to follow the restoring of positions: whatever did not come back as 1 is shown as
    // answered with 2.
    for (const int pytanie : wersja.pytania)
        if (f.W(pytanie) != 1)
            f.P(pytanie, QString("2"));
    // What the authority added to it: the number, who signed, and when it arrived.
    f.P(2, z.FormEdeklaracjaNumerReferencyjny);
    f.P(wersja.podpis.imie, z.FormEdeklaracjaPodpisImie);
    f.P(wersja.podpis.nazwisko, z.FormEdeklaracjaPodpisNazwisko);
    f.P(wersja.podpis.data, z.FormEdeklaracjaPodpisData);
    // Runs after the common fields, so what it writes there stands.
    if (wersja.edeklaracja->podglad)
        wersja.edeklaracja->podglad(wersja, *this);

    // A page may be called for by the form although the document brings none: in the monthly
    // returns a 2 in position 7 attaches it blank. It is attached before the taxpayer is copied
    // and its contents are filled in.
    for (const WersjaDeklaracji::Dolaczany &dolaczany : wersja.zalaczniki) {
        const std::shared_ptr<EDeklaracja> zalacznik = zalacznikStrony(dolaczany.zalacznik);
        const bool pusty = dolaczany.takzePusty && f.W(dolaczany.pozycja) == dolaczany.wartosc;
        dolaczZalacznik(dolaczany.zalacznik(), zalacznik || pusty);
        przepiszPodatnika(wersja, dolaczany);
        if (zalacznik)
            zalacznik->WypelnijFormularzPodgladu();
    }
    z.F[1]->przerysuj = true;
}

// Pages are told apart by the address of their function, so the return and the e-declaration must
// name the same one. Null comes back when the document holds no attachment of that class.
std::shared_ptr<EDeklaracja> EDeklaracjaWersji::zalacznikStrony(const StronaZalacznika &(*strona)()) const {
    for (const OpisEDeklaracji::Zalacznik &opis : wersja.edeklaracja->zalaczniki)
        if (opis.strona == strona)
            for (const auto &zalacznik : aZalaczniki)
                if (zalacznik->klasa() == opis.klasa)
                    return zalacznik;
    return nullptr;
}
