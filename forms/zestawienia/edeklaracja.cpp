/*
 * Turns the open form of a statement into an e-declaration, and a stored e-declaration back into a
 * form. Stworz takes the header and taxpayer from the year's fields and leaves the rest to
 * opis.zRoku; WypelnijFormularzPodgladu goes the opposite way and hands over to opis.doRoku.
 * StworzXML adds the namespaces of the schema that the header points to. The preview starts on the
 * first sheet, and PokazDalszyArkusz reaches the others through the list made by dalszeArkusze.
 */
#include "forms/zestawienia/edeklaracja.h"

#include "edeclaration/interfejs.h"
#include "edeclaration/wartosci.h"
#include "forms/common/edeklaracja.h"
#include "forms/common/osoba.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/tekst.h"

// ---- From the open form

static std::shared_ptr<CzescPodmiotu> podatnik(const WersjaZestawienia &wersja) {
    const WersjaZestawienia::Pola &pola = wersja.pola;
    // Only a kind of 2 makes a person; any other value, an empty field included, is taken as a
    // company.
    if (wartosc(zRoku(wersja, pola.rodzaj)) == 2)
        return osobaFizyczna(zRoku(wersja, pola.NIP), osobaZNazwy(zRoku(wersja, pola.osoba), true), true);
    auto o = std::make_shared<EDeklaracjaIdentyfikatorOsobyNiefizycznej>();
    o->cNIP = Wartosc::PrzygotujNIP(zRoku(wersja, pola.NIP));
    // These editions hold the name alone, so the whole field is the name and no REGON is shown. In
    // the others the field holds both, and rozdziel parts them.
    if (wersja.samaNazwa) {
        o->cPelnaNazwa = zRoku(wersja, pola.firma).trimmed();
        o->TComplexType = "TIdentyfikatorOsobyNiefizycznej1";
        o->lPokazujREGON = false;
    } else {
        std::tie(o->cPelnaNazwa, o->cREGON) = rozdziel(zRoku(wersja, pola.firma));
    }
    return o;
}

std::shared_ptr<EDeklaracjaNaglowek> EDeklaracjaZestawienia::NowyNaglowek() const {
    const WersjaZestawienia::Pola &pola = wersja.pola;
    // The quarter is read only if the edition has such a field and the form is open; otherwise it
    // is 0 and the header follows the monthly pattern.
    const int kwartal = pola.kwartal && otwarta(wersja) ? int(wartosc(zRoku(wersja, pola.kwartal))) : 0;
    const OpisDokumentu::Wzor &wzor = opis.wzory.at(opis.wzor(kwartal != 0));
    auto n = std::make_shared<EDeklaracjaNaglowek>();
    n->cKodFormularza = wersja.rodzina->nazwa;
    n->cKodSystemowy = wzor.kodSystemowy;
    n->cKodPodatku = opis.kodPodatku;
    n->cRodzajZobowiazania = opis.rodzajZobowiazania;
    n->cWersjaSchemy = wzor.schemat;
    n->cWariantFormularza = QString::number(wersja.numer);
    n->lCelZlozeniaWymagany = opis.zCelem;
    n->lCelZlozeniaPoRokOkres = opis.pozycjaCelu.isEmpty();
    n->cCelZlozenia = "1";
    n->cCelZlozeniaPoz = opis.pozycjaCelu;
    // Without an open form the header stops at its codes and the default purpose "1"; year, period
    // and office stay unset.
    if (!otwarta(wersja))
        return n;
    // A field number of 0 means that the edition has no such field. An empty or zero purpose on
    // the form leaves the default.
    if (pola.cel && wartosc(zRoku(wersja, pola.cel)))
        n->cCelZlozenia = zRoku(wersja, pola.cel);
    n->cRok = zRoku(wersja, pola.rok).trimmed();
    n->lOkresKwartal = kwartal != 0;
    // The period passes through a number, so month "06" becomes 6; a quarter, when there is one,
    // takes the month's place.
    n->cOkres = STRTRIM(kwartal ? kwartal : wartosc(zRoku(wersja, pola.miesiac)), 0);
    n->cKodUrzedu = Wartosc::PrzygotujKodUrzedu(zRoku(wersja, pola.urzad));
    return n;
}

void EDeklaracjaZestawienia::Stworz() {
    nStworzoneDlaRekordu = *wersja.rodzina->miesiac;
    if (opis.zNumerem)
        nNumerKorekty = int(wartosc(zRoku(wersja, wersja.pola.arkusz)));
    lMoznaPodpisacDanymi = wartosc(zRoku(wersja, wersja.pola.rodzaj)) == 2;
    lMoznaPodpisacDanymiWOgole = true;
    cPouczenie = opis.pouczenie;
    oNaglowek = NowyNaglowek();
    oPodmiot = std::make_shared<EDeklaracjaPodmiotDowolnyBezAdresu>();
    oPodmiot->cRola = "Podatnik";
    oPodmiot->oOsoba = podatnik(wersja);
    if (opis.osobaWTypach)
        oPodmiot->cPrzedrostekDlaDzieci = "etd:";
    // Comes last, so the positions are added to a declaration that already has its header and
    // taxpayer.
    opis.zRoku(wersja, *this);
}

QString EDeklaracjaZestawienia::PobierzKodNazwe() const {
    const QString nazwa = EDeklaracja::PobierzKodNazwe();
    // Number 0 keeps the plain name, while 2 adds " 2" to it.
    return nNumerKorekty ? nazwa + QString(" %1").arg(nNumerKorekty) : nazwa;
}

XMLOBJECT &EDeklaracjaZestawienia::StworzXML() {
    // Both the system code and the schema version must match. A stored declaration may carry a
    // pair that isn't in the list; its XML then stays as the base class made it.
    const auto wzor = std::ranges::find_if(opis.wzory, [this](const OpisDokumentu::Wzor &w) {
        return w.kodSystemowy == oNaglowek->cKodSystemowy && w.schemat == oNaglowek->cWersjaSchemy;
    });
    XMLOBJECT &deklaracja = EDeklaracja::StworzXML();
    if (wzor == opis.wzory.end())
        return deklaracja;
    const QString adres = adresWzorow();
    deklaracja.setAtribute("xmlns", adres + wzor->adres);
    // An empty path stands for the schema's own address, so that prefix gets the same namespace as
    // the default one.
    for (const auto &[przedrostek, sciezka] : wzor->przestrzenie)
        deklaracja.setAtribute("xmlns:" + przedrostek, adres + (sciezka.isEmpty() ? wzor->adres : sciezka));
    return deklaracja;
}

void EDeklaracjaZestawienia::skladniki(Serializacja &s) {
    EDeklaracja::skladniki(s);
    // The quoted names are the keys in stored records, so they must stay the same for older
    // declarations to be read.
    s("nStworzoneDlaRekordu", nStworzoneDlaRekordu);
    s("nNumerKorekty", nNumerKorekty);
}

void EDeklaracjaZestawienia::PoDeserializacji() {
    // The base version is called on purpose: this class's own Stworz would replace the stored
    // contents with those of the open form.
    EDeklaracja::Stworz(); // a damaged record may lack its header or taxpayer
    StworzXML();
}

void otworzEDeklaracje(const WersjaZestawienia &wersja) {
    // From one of its further sheets it is the statement of that month, else of the accounting month.
    const int miesiac = wPracy(wersja) ? *wersja.rodzina->miesiac : biezaceKsiegi().MiesiacKsiegowy;
    const WersjaZestawienia &wlasciwa = wersja.rodzina->wersja(biezaceKsiegi().RokKsiegowy, miesiac);
    // The document is started only with the right edition in work, as Stworz reads its fields from
    // there. If it can't be opened, nothing more happens.
    if (!wlasciwa.edeklaracja)
        bezEDeklaracji(wlasciwa.skladana);
    else if (wPracy(wlasciwa) == &wlasciwa || otworzZestawienie(wlasciwa, miesiac))
        std::make_shared<EDeklaracjaZestawienia>(wlasciwa)->Aktywuj();
}

// ---- The review

void EDeklaracjaZestawienia::WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const {
    dodajNaglowek(okno, *oNaglowek);
    EDeklaracja::WypelnijWierszeIntefejsu(okno);
    if (opis.przeglad)
        opis.przeglad(*this, okno);
}

// Shows at most five names and counts the rest: of seven, five are listed and then "i 2 innych".
// An empty list gets no heading either.
void wymien(EDeklaracjaInterfejs &okno, const QString &podpis, const QStringList &nazwy) {
    if (nazwy.isEmpty())
        return;
    okno.NowyWierszOpisu();
    okno.DodajOpis(20, podpis);
    QStringList pokazane = nazwy.mid(0, 5);
    if (nazwy.size() > 5)
        pokazane << QString("i %1 innych").arg(nazwy.size() - 5);
    for (const QString &nazwa : pokazane) {
        okno.NowyWierszPola();
        okno.DodajPole(20, 440, nazwa, false);
    }
}

// ---- A stored declaration on the form

void EDeklaracjaZestawienia::ObejrzyjFormularz(const QString &numerReferencyjny, QDate wyslana,
                                               const QString &podpisany, const QString &upo) {
    // The document passes itself on as a shared pointer, so it must already be owned by one.
    if (przygotujPodglad(shared_from_this(), numerReferencyjny, wyslana, podpisany, upo))
        otworzZestawienie(wersja, {}, true);
}

void EDeklaracjaZestawienia::WypelnijFormularzPodgladu() {
    const WersjaZestawienia *pokazana = otwartaCzesc(wersja);
    if (!pokazana)
        return;
    ZmienneFormularza &z = zmienne();
    const WersjaZestawienia::Pola &pola = wersja.pola;
    const EDeklaracjaNaglowek &n = *oNaglowek;
    // The year is emptied first, so nothing of the statement shown before can mix with the stored
    // one.
    z.FormData.wypelnij({});
    // Keeps a damaged period in range: 0 becomes 1, and quarter 7 becomes 4. A quarter is shown in
    // its last month, so quarter 2 gives month 6, unless the description wants January.
    const int okres = std::clamp(int(wartosc(n.cOkres)), 1, n.lOkresKwartal ? 4 : 12);
    *wersja.rodzina->kwartalnie = n.lOkresKwartal;
    *wersja.rodzina->miesiac = opis.podgladWStyczniu ? 1 : n.lOkresKwartal ? 3 * okres : okres;
    // A quarter is written as "2", a month with two digits as "06".
    wpiszPole(wersja, n.lOkresKwartal ? pola.kwartal : pola.miesiac,
              n.lOkresKwartal ? QString::number(okres) : QString("%1").arg(okres, 2, 10, QChar('0')));
    wpiszPole(wersja, pola.rok, n.cRok);
    wpiszPole(wersja, pola.urzad, Wartosc::ZdekodujKodUrzedu(n.cKodUrzedu));
    wpiszPole(wersja, pola.cel, n.cCelZlozenia);

    // The type of the stored identifier decides the kind. If it is neither of the two, the
    // taxpayer's fields stay empty.
    if (const auto o = std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyFizycznej>(oPodmiot->oOsoba)) {
        wpiszPole(wersja, pola.NIP, o->cNIP);
        wpiszPole(wersja, pola.rodzaj, "2");
        wpiszPole(wersja, pola.osoba, nazwaOsoby(osobaZDokumentu(*o), true));
    } else if (const auto firma =
                   std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyNiefizycznej>(oPodmiot->oOsoba)) {
        wpiszPole(wersja, pola.NIP, firma->cNIP);
        wpiszPole(wersja, pola.rodzaj, "1");
        wpiszPole(wersja, pola.firma,
                  wersja.samaNazwa ? firma->cPelnaNazwa : firma->cPelnaNazwa + ", " + firma->cREGON);
    }
    // What the authority added to it: the number, who signed, and when it arrived.
    wpiszPole(wersja, pola.numerReferencyjny, z.FormEdeklaracjaNumerReferencyjny);
    wpiszKontakt(wersja, z.FormEdeklaracjaPodpisImie, z.FormEdeklaracjaPodpisNazwisko, {},
                 z.FormEdeklaracjaPodpisData);

    // The order matters: the contents go into the year, then the number of sheets is set, and only
    // then are the pages filled from it. The pages are those of the part on screen, which may not
    // be the statement's own.
    opis.doRoku(wersja, *this);
    wpiszLiczbeArkuszy(wersja);
    naStrony(*pokazana);
    z.F[1]->przerysuj = true;
}

// Lists the statement's further sheets, then those of each part, leaving out the first ones. With
// three sheets of the statement and two of a part's section there are three entries: two of the
// statement and one of the part.
std::vector<std::pair<const WersjaZestawienia *, int>> EDeklaracjaZestawienia::dalszeArkusze() const {
    const int miesiac = *wersja.rodzina->miesiac;
    std::vector<std::pair<const WersjaZestawienia *, int>> arkusze;
    for (int i = 1; i < liczbaArkuszy(wersja, miesiac); ++i)
        arkusze.emplace_back(&wersja, wersja.rodzina->pierwszyArkusz + i);
    // An edition may have no function that gives parts, hence the test before each call. Part and
    // section go together by index.
    for (size_t czesc = 0; wersja.czesci && czesc < wersja.czesci().size(); ++czesc)
        for (int numer = 1; numer < liczbaArkuszy(wersja, wersja.sekcje[czesc], miesiac); ++numer)
            arkusze.emplace_back(wersja.czesci()[czesc], numer);
    return arkusze;
}

bool EDeklaracjaZestawienia::PokazDalszyArkusz(int numer) {
    const auto arkusze = dalszeArkusze();
    if (numer < 1 || numer > int(arkusze.size()))
        return false;
    // Callers count from 1, the list from 0.
    const auto [czesc, arkusz] = arkusze[size_t(numer) - 1];
    // A part that isn't open is opened as a preview straight on the sheet; one that is open only
    // turns to it.
    if (!otwarta(*czesc))
        return otworzZestawienie(*czesc, *wersja.rodzina->miesiac, true, arkusz);
    pokazArkusz(*czesc, arkusz);
    return true;
}
