/*
 * Turns the model of a declaration into XML, shows it for review and stores it in the EDEK table.
 * Aktywuj leads the way: Stworz fills the model, StworzXML builds the document, and the review
 * window calls DodajEDeklaracje when the user adds it. The register keeps the serialised model and
 * not just the text, and the XML is built again after reading it back. A declaration whose name is
 * already taken becomes a numbered copy or replaces a record that may still be replaced.
 * Attachments are declarations too, so remarks and further sheets are collected from them
 * recursively.
 */
#include "edeclaration/edeklaracja.h"

#include "edeclaration/interfejs.h"
#include "edeclaration/rejestr.h"
#include "edeclaration/wartosci.h"
#include "edeclaration/wysylka.h"
#include "engine/okno.h"
#include "host/diagnostyka.h"
#include "host/komunikaty.h"
#include "host/oknahosta.h"
#include "host/oknomodalne.h"
#include "host/podpis.h"
#include "host/tekst.h"
#include "host/wyborpliku.h"
#include "host/zmienne.h"

#include <QDir>
#include <QLabel>

// --- the document
// -------------------------------------------------------------------------------------------------

XMLOBJECT &EDeklaracja::StworzXML() {
    // A new document each time, so a second call doesn't double the elements. The returned element
    // belongs to it, so a reference kept from an earlier call must not be used after the next one.
    // The calls below set the order of elements under "Deklaracja".
    oXMLDocument = std::make_shared<XMLDOCUMENT>();
    XMLOBJECT &deklaracja = oXMLDocument->GetRootElement().addChild("Deklaracja");
    if (oNaglowek)
        oNaglowek->StworzXML(deklaracja);
    if (oPodmiot)
        oPodmiot->StworzXML(deklaracja);
    StworzPoPodmiocieXML(deklaracja);
    DodajPozycjeXML(deklaracja);
    for (const auto &[nazwa, tekst] :
         {std::pair("Pouczenia", cPouczenia), std::pair("Pouczenie", cPouczenie),
          std::pair("Pouczenie1", cPouczenie1), std::pair("Pouczenie2", cPouczenie2),
          std::pair("Objasnienie", cObjasnienie), std::pair("Oswiadczenie", cOswiadczenie)})
        if (!pusty(tekst))
            deklaracja.addChild(nazwa, tekst);
    DodajZalacznikiXML(deklaracja);
    return deklaracja;
}

void EDeklaracja::DodajPozycjeXML(XMLOBJECT &rodzic) {
    // Blocks of a collective declaration stand directly under the given parent. Otherwise the
    // items share one "PozycjeSzczegolowe", which is written even when there are none.
    XMLOBJECT &gdzie = lZbiorcza ? rodzic : rodzic.addChild("PozycjeSzczegolowe");
    for (const auto &pozycja : aPozycje)
        pozycja->StworzXML(gdzie);
}

void EDeklaracja::DodajZalacznikiXML(XMLOBJECT &rodzic) {
    if (aZalaczniki.empty())
        return;
    XMLOBJECT &zalaczniki = rodzic.addChild("Zalaczniki");
    for (const auto &zalacznik : aZalaczniki)
        zalacznik->StworzXMLZalacznika(zalaczniki);
}

void EDeklaracja::DodajZalacznik(std::shared_ptr<EDeklaracja> zalacznik) {
    // Only the model is filled here. The attachment's XML comes later, when the main declaration
    // calls its StworzXMLZalacznika; the base version of that writes nothing.
    zalacznik->Stworz();
    aZalaczniki.push_back(std::move(zalacznik));
}

void EDeklaracja::WymaganaTresc(const QString &tekst, const QString &uwaga) {
    if (pusty(tekst))
        aUwagi << uwaga;
}
void EDeklaracja::WymaganaWartoscNiezerowa(const QString &tekst, const QString &uwaga) {
    if (wartosc(tekst) == 0)
        aUwagi << uwaga;
}

EDeklaracjaPozycjaZbiorcza &EDeklaracja::DodajPozycjeZbiorcza(const QString &nazwa, const QString &podatnik) {
    // The list holds pointers, so the returned reference stays good while more blocks are added.
    const auto blok = std::make_shared<EDeklaracjaPozycjaZbiorcza>(nazwa, podatnik);
    aPozycje.push_back(blok);
    return *blok;
}

// What the XML is built from must be listed here, because PoDeserializacji calls StworzXML on
// these fields alone. oXMLDocument is left out for that reason: it can be made again.
void EDeklaracja::skladniki(Serializacja &s) {
    s("lZbiorcza", lZbiorcza);
    s("oNaglowek", oNaglowek);
    s("oPodmiot", oPodmiot);
    s("aPozycje", aPozycje);
    s("cPouczenia", cPouczenia);
    s("cPouczenie", cPouczenie);
    s("cPouczenie1", cPouczenie1);
    s("cPouczenie2", cPouczenie2);
    s("cOswiadczenie", cOswiadczenie);
    s("cObjasnienie", cObjasnienie);
    s("aZalaczniki", aZalaczniki);
    s("lMoznaPodpisacDanymi", lMoznaPodpisacDanymi);
    s("lMoznaPodpisacDanymiWOgole", lMoznaPodpisacDanymiWOgole);
    s("aUwagi", aUwagi);
}

// --- what it is called
// --------------------------------------------------------------------------------------------

QString EDeklaracja::PobierzTyp() const {
    return oNaglowek ? oNaglowek->cKodFormularza : "Nieznany";
}
QString EDeklaracja::PobierzKodSystemowy() const {
    return oNaglowek ? oNaglowek->cKodSystemowy : "Nieznany";
}

// This name is also how the register recognises a duplicate, so two declarations that give the
// same text count as the same one. Code "VAT-7 (20)", year 2020 and period 3 give "VAT-7 (20)
// 2020-03"; as a quarter, period 1 gives "VAT-7 (20) 2020-K1". The dates from and to are used only
// when there is no period.
QString EDeklaracja::PobierzKodNazwe() const {
    if (!oNaglowek)
        return "Nieokreślony";
    const EDeklaracjaNaglowek &n = *oNaglowek;
    QString nazwa = n.cKodSystemowy;
    if (!pusty(n.cRok))
        nazwa += ' ' + n.cRok.trimmed();
    if (!pusty(n.cOkres)) {
        const int okres = int(wartosc(n.cOkres));
        nazwa += n.lOkresKwartal ? QString("-K%1").arg(okres) : QString("-%1").arg(okres, 2, 10, QChar('0'));
    } else {
        if (!pusty(n.cOkresOd))
            nazwa += " od " + n.cOkresOd.trimmed();
        if (!pusty(n.cOkresDo))
            nazwa += " do " + n.cOkresDo.trimmed();
    }
    return n.korekta() ? nazwa + " korekta" : nazwa;
}

// --- from the form to the register
// --------------------------------------------------------------------------------

void EDeklaracja::Stworz() {
    // Creates just what is missing, so a header or subject set beforehand is kept. The subject
    // made here is a natural person, which makes Aktywuj speak of the owner and not of the
    // company.
    if (!oNaglowek)
        oNaglowek = std::make_shared<EDeklaracjaNaglowek>();
    if (!oPodmiot) {
        oPodmiot = std::make_shared<EDeklaracjaPodmiotDowolny>();
        oPodmiot->oOsoba = std::make_shared<EDeklaracjaIdentyfikatorOsobyFizycznej>();
    }
}

// Would the form give the same document now?
static bool takaSamaZFormularza(const EDeklaracja &deklaracja) {
    // Fills a second object of the same class from the form as it is now and compares the saved
    // XML of both, so a change that doesn't reach the XML goes unnoticed. If the class can't be
    // created by its name, the form counts as unchanged and no question is asked.
    const auto teraz = std::dynamic_pointer_cast<EDeklaracja>(Klasy::nowy(deklaracja.klasa()));
    if (!teraz)
        return true;
    teraz->Stworz();
    teraz->StworzXML();
    return teraz->oXMLDocument->Save() == deklaracja.oXMLDocument->Save();
}

void EDeklaracja::Aktywuj() {
    Diagnostyka::trace("EDeklaracja:Aktywuj()");
    Stworz();
    StworzXML();
    // Asked only for a declaration that isn't collective and whose header has no tax office. "Yes"
    // opens the data to be completed and ends here, so the user has to start the declaration
    // again; "no" goes on to the review without the office.
    if (lUrzadSkarbowyZFirmyLubWlasciciela && !lZbiorcza && oPodmiot && oPodmiot->oOsoba && oNaglowek &&
        wartosc(oNaglowek->cKodUrzedu) == 0) {
        const bool wlasciciel =
            std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyFizycznej>(oPodmiot->oOsoba) != nullptr;
        if (PYTANIE(QString("Nie można było ustalić informacji dotyczących Urzędu Skarbowego.\r\rCzy chcesz "
                            "teraz otworzyć dane %1 i wybrać z "
                            "listy Urząd Skarbowy?")
                        .arg(wlasciciel ? "właściciela" : "firmy"))) {
            OknaHosta::otworz(wlasciciel ? "PlanWlasciciela" : "EdycjaFirmy");
            return;
        }
    }
    // Requires that a shared_ptr already owns this object. The copy in the handler below keeps the
    // declaration alive for as long as the handler exists.
    const std::shared_ptr<EDeklaracja> ta = shared_from_this();
    EDeklaracjaInterfejs okno(ta);
    WypelnijWierszeIntefejsu(okno);
    DodajUwagi(okno);
    // The host may change the form while its review is being read.
    okno.Uruchom([ta, formularz = zmienne().oOknoFormularza]() -> std::optional<qint64> {
        // The comparison makes sense only while the form that was open at the start is still the
        // current one; another form would fill the new object with other data. Refusing returns no
        // value, and nothing is stored.
        if (formularz && formularz == zmienne().oOknoFormularza && !takaSamaZFormularza(*ta) &&
            !PYTANIEOSTROZNE(
                "Formularz zmienił się, odkąd przygotowano tę E-Deklarację.\r\rCzy dodać ją taką, jaka "
                "jest, bez tych zmian?",
                "Dodawanie E-Deklaracji"))
            return std::nullopt;
        return ta->DodajEDeklaracje();
    });
}

void EDeklaracja::Podglad() {
    EDeklaracjaInterfejs okno(shared_from_this());
    WypelnijWierszeIntefejsu(okno);
    DodajUwagi(okno);
    okno.Uruchom();
}

void EDeklaracja::Uwagi() {
    if (aUwagi.isEmpty()) {
        POWIADOMIENIE("Do tej e-deklaracji nie ma żadnych uwag");
        return;
    }
    EDeklaracjaInterfejs okno(shared_from_this(), true);
    for (const QString &uwaga : aUwagi) {
        okno.NowyWierszOpisu();
        okno.DodajOpis(20, uwaga);
    }
    okno.Uruchom();
}

void EDeklaracja::WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const {
    if (oPodmiot)
        oPodmiot->WypelnijWierszeIntefejsu(okno);
}

void EDeklaracja::DodajUwagi(EDeklaracjaInterfejs &okno) const {
    // Starts a row of its own to set the remarks apart from what stands above. Each attachment
    // does the same when it is called below.
    okno.NowyWierszOpisu();
    for (const QString &uwaga : aUwagi) {
        okno.NowyWierszOpisu();
        okno.DodajOpis(20, uwaga, false);
    }
    for (const auto &zalacznik : aZalaczniki)
        zalacznik->DodajUwagi(okno);
}

void EDeklaracja::ObejrzyjFormularz(const QString &, QDate, const QString &, const QString &) {
    POWIADOMIENIE("Tego formularza nie można wyświetlić");
}

int EDeklaracja::DalszychArkuszy() const {
    int ile = 0;
    for (const auto &zalacznik : aZalaczniki)
        ile += zalacznik->DalszychArkuszy();
    return ile;
}

// Walks through the attachments, taking off the sheets of each one passed. With attachments of 2
// and 3 sheets, number 4 is beyond the first, becomes 2 and shows the second sheet of the second;
// number 6 ends as 1 and gives false. A version that overrides DalszychArkuszy has to number its
// sheets the same way here.
bool EDeklaracja::PokazDalszyArkusz(int numer) {
    for (const auto &zalacznik : aZalaczniki) {
        const int ile = zalacznik->DalszychArkuszy();
        if (numer <= ile)
            return zalacznik->PokazDalszyArkusz(numer);
        numer -= ile;
    }
    return false;
}

EDeklaracja::Schemat EDeklaracja::SprawdzSchemat(bool cicho) const {
    const QString kod = PobierzKodSystemowy();
    const QDir folder(sciezka(host().KatalogRdzenia, "EDeklaracje"));
    // Schema files are named by the code without spaces: "VAT-7 (20)" looks for "VAT-7(20)*.xsd".
    // Sorting by name matters, as the last file is the one taken for the latest.
    const QStringList pliki = folder.entryList({QString(kod).remove(' ') + "*.xsd"}, QDir::Files, QDir::Name);
    if (pliki.isEmpty() || !oXMLDocument) {
        if (!cicho)
            NIEPOWODZENIE("Brak zdefiniowanej struktury dokumentu XML dla typu dokumentu o kodzie " + kod);
        return Schemat::Brak;
    }
    // The edition that the declaration names, else the latest one.
    const QString wydanie = "_v" + (oNaglowek ? oNaglowek->cWersjaSchemy : QString()) + ".xsd";
    // The search stops short of the last file, so a miss returns exactly that file and never the
    // end of the list. With "_v1-0" and "_v2-0" on disk, a header asking for "3-0" gets "_v2-0".
    // The list isn't empty here, which end() - 1 depends on.
    const auto plik =
        std::find_if(pliki.begin(), pliki.end() - 1, [&](const QString &p) { return p.endsWith(wydanie); });
    QString bledy;
    const bool zgodny = oXMLDocument->schemaValidate(folder.filePath(*plik), &bledy);
    if (!zgodny)
        Diagnostyka::trace(bledy);
    if (!cicho && zgodny)
        POWIADOMIENIE("Struktura pliku XML jest prawidłowa");
    else if (!cicho)
        NIEPOWODZENIE("Struktura pliku XML nie jest prawidłowa");
    return zgodny ? Schemat::Zgodny : Schemat::Niezgodny;
}

void EDeklaracja::ZapiszDoPliku() const {
    const QString plik = wybierzPlikDoZapisu(
        {.tytul = "Zapis e-deklaracji", .rozszerzenie = "xml", .filtry = {"Plik XML (*.xml)"}},
        nazwaPliku(PobierzKodNazwe()));
    // An empty path means that the user gave up, which isn't reported. A missing document is
    // reported like a failed write.
    if (!plik.isEmpty() && (!oXMLDocument || !oXMLDocument->save(plik)))
        NIEPOWODZENIE("Nie udało się zapisać pliku \"" + plik + "\".");
}

// --- storing
// ------------------------------------------------------------------------------------------------------

namespace {

// The record of exactly this name; 0 when there is none.
qint64 rekordONazwie(const QString &nazwa) {
    const auto rejestr = Tabela::wybierz("EDEK", "NAZWA = ?", {nazwa});
    return rejestr ? rejestr->numer() : 0;
}

bool juzWyslana(qint64 rekord) {
    return CZYEDEKLARACJAWREKORDZIEWYSLANA(int(rekord)) || CZYEDEKLARACJAWREKORDZIEZATWIERDZONA(int(rekord));
}

// Of the declarations of this name and its further copies the one that a new one may take the place of: the
// newest that the authority doesn't have. One sent by other means gives way only when there is no other; 0:
// none.
qint64 doZastapienia(const QString &nazwa) {
    // The query takes every name that begins with this one, and the loop narrows that down: for
    // "VAT-7 (20) 2020-03" it also brings "VAT-7 (20) 2020-03 korekta", which is a different
    // declaration and is skipped.
    const auto rejestr = Tabela::wybierz("EDEK", "substr(NAZWA, 1, ?) = ?", {nazwa.size(), nazwa});
    qint64 najnowsza = 0, zewnetrzna = 0;
    for (; rejestr && !rejestr->koniec(); rejestr->nastepny()) {
        const int stan = int(rejestr->liczba("STATUS"));
        const QString ta = nazwaWpisu(*rejestr);
        if ((ta != nazwa && nazwaBezNumeru(ta) != nazwa) || stan == Stan::Wyslana ||
            stan == Stan::Potwierdzona || wysylkaPrzerwana(*rejestr))
            continue;
        (stan == Stan::WyslanaZewnetrznie ? zewnetrzna : najnowsza) = rejestr->numer();
    }
    return najnowsza ? najnowsza : zewnetrzna;
}

qint64 dopisz(const QVariantMap &pola) {
    const auto rejestr = Tabela::otworz("EDEK");
    // A table that can't be opened and a record that can't be added both end as 0, with the
    // message. Listeners are told only about a record that exists.
    const qint64 rekord = rejestr ? rejestr->dodaj(pola) : 0;
    if (!rekord)
        NIEPOWODZENIE("Nie udało się zapisać e-deklaracji w zestawieniu.");
    else
        Q_EMIT ZmianyRejestru::wszystkie().zmieniono(rekord);
    return rekord;
}

qint64 zastap(qint64 rekord, const QVariantMap &pola) {
    // Somebody else may have sent it while the question stood on the screen.
    auto wpis = zablokowanyWpis(rekord);
    if (!wpis)
        return 0;
    const QString rada = "Nie można zastąpić wysłanej już e-deklaracji.\r\rProszę utworzyć nową lub, jeśli "
                         "jest konieczne jej zastąpienie, proszę "
                         "najpierw usunąć daną e-deklarację i utworzyć ją ponownie";
    if (CZYEDEKLARACJAWREKORDZIEZATWIERDZONA(int(rekord))) {
        // Released before the message, or the record would stay locked until the user closes it.
        // The other refusals below do the same.
        wpis.reset();
        NIEPOWODZENIE("E-deklaracja została już wysłana do systemu e-deklaracji i zatwierdzona.\r\r" + rada);
        return 0;
    }
    if (CZYEDEKLARACJAWREKORDZIEWYSLANA(int(rekord))) {
        wpis.reset();
        NIEPOWODZENIE(
            "E-deklaracja została już wysłana do systemu e-deklaracji.\r\rSpróbuj ją potwierdzić.\r\r" +
            rada);
        return 0;
    }
    if (wysylkaPrzerwana(*wpis)) {
        wpis.reset();
        NIEPOWODZENIE(
            "Wysyłka tej e-deklaracji została przerwana i nie wiadomo, czy dotarła. Zastąpiona mogłaby "
            "zostać złożona dwa razy.\r\rWyślij ją ponownie, aby to sprawdzić.");
        return 0;
    }
    // The record keeps its number when it is replaced; only its fields change.
    return zapiszWpis(std::move(wpis), pola) ? rekord : 0;
}

} // namespace

std::optional<qint64> EDeklaracja::DodajEDeklaracje() {
    if (!oXMLDocument)
        return 0;
    QVariantMap pola = polaNowejDeklaracji();
    const QString nazwa = PobierzKodNazwe();
    pola["TYP"] = PobierzTyp();
    pola["NAZWA"] = nazwa;
    pola["XML_EDEK"] = Serializacja::zObiektu(*this);
    pola["MOZNADAN"] = lMoznaPodpisacDanymi;
    pola["MOZNADANO"] = lMoznaPodpisacDanymiWOgole;
    // Only an exact match of the name leads to the question below; otherwise the declaration is
    // added at once.
    const qint64 istniejaca = rekordONazwie(nazwa);
    if (!istniejaca)
        return dopisz(pola);

    // Stays without a value when the user cancels. "Utwórz nową" closes the window even if storing
    // fails, leaving 0; a failed replacement leaves the window open and this untouched, so the
    // other choice is still there.
    std::optional<qint64> wynik;
    OknoModalne okno("E-Deklaracja już istnieje");
    okno.napis("E-Deklaracja już istnieje w bazie.");
    if (juzWyslana(istniejaca)) {
        okno.napis("Została już wysłana do systemu e-deklaracji.");
        okno.napis(oNaglowek && oNaglowek->korekta()
                       ? "Jeśli chcesz ponownie wysłać tę samą e-deklarację,\nutwórz nową lub najpierw usuń "
                         "poprzednią."
                       : "Jeśli chcesz ponownie wysłać tę samą e-deklarację, upewnij się,\nczy nie powinna "
                         "to być korekta lub utwórz nową.")
            ->setWordWrap(false);
    } else if (const auto wpis = wpisRejestru(istniejaca); wpis && wysylkaPrzerwana(*wpis)) {
        okno.napis("Jej wysyłka została przerwana i nie wiadomo, czy dotarła.\nWyślij ją ponownie, zanim "
                   "utworzysz nową.")
            ->setWordWrap(false);
    }
    // The first one may have been filed long ago, and the mended one be a copy of it.
    const qint64 zastepowana = doZastapienia(nazwa);
    const auto wpis = wpisRejestru(zastepowana);
    const QString jejNazwa = wpis ? nazwaWpisu(*wpis) : nazwa;
    if (jejNazwa != nazwa)
        okno.napis("\"Zastąp istniejącą\" dotyczy: " + jejNazwa);
    okno.przyciskOK(
        [&] {
            // Takes the first free number: with "(1)" and "(3)" in the register the new one
            // becomes "(2)".
            int numer = 1;
            while (rekordONazwie(QString("%1 (%2)").arg(nazwa).arg(numer)))
                ++numer;
            pola["NAZWA"] = QString("%1 (%2)").arg(nazwa).arg(numer);
            wynik = dopisz(pola);
            return true;
        },
        {}, "Utwórz nową");
    okno.przycisk("Zastąp istniejącą", [&] {
        // The replaced record keeps its own name, number included, so replacing "(1)" doesn't
        // produce a second record with the plain name.
        pola["NAZWA"] = jejNazwa;
        // When there is nothing to replace, the existing record is passed on, so that zastap
        // checks it and tells the user why it refuses.
        if (const qint64 rekord = zastap(zastepowana ? zastepowana : istniejaca, pola)) {
            wynik = rekord;
            okno.accept();
        }
    });
    okno.przyciskAnuluj();
    okno.pokaz();
    return wynik;
}

// --- who signed it
// ------------------------------------------------------------------------------------------------

DanePodpisu PobierzDanePodpisuZXMLPodpisanego(QDate wyslana, const QString &podpisany, const QString &upo) {
    DanePodpisu dane;
    XMLDOCUMENT dokument, potwierdzenie;
    // Without a confirmation the day of sending stands in for the day of receipt. With one, the
    // first ten characters of its timestamp are taken: "2020-05-25T10:15:00" gives "2020-05-25". A
    // confirmation that can't be read leaves the date empty.
    if (upo.isEmpty())
        dane.data = Wartosc::PrzygotujDate(wyslana);
    else if (potwierdzenie.load(upo))
        if (const XMLOBJECT *data =
                potwierdzenie.selectSingleNode("/ds:Signature/ds:Object/Potwierdzenie/DataWplyniecia"))
            dane.data = data->Inner.left(10);
    // Comes after the date, so a preview set to have no signature still shows when the document
    // was received.
    if (zmienne().lFormularzPodpisNaPodgladziePusty || !dokument.load(podpisany))
        return dane;
    // The root element tells how it was signed. "Deklaracja" on top carries the authorising data
    // with the name in it; a signature on top leads to the name of the certificate's owner. If
    // neither is found, the names stay empty.
    if (const XMLOBJECT *deklaracja = dokument.selectSingleNode("/Deklaracja")) {
        dane.imie = deklaracja->selectTextValue("podp:DaneAutoryzujace/podp:ImiePierwsze");
        dane.nazwisko = deklaracja->selectTextValue("podp:DaneAutoryzujace/podp:Nazwisko");
    } else if (const XMLOBJECT *certyfikat =
                   dokument.selectSingleNode("/ds:Signature/ds:KeyInfo/ds:X509Data/ds:X509Certificate"))
        if (const auto wlasciciel = wlascicielCertyfikatu(certyfikat->Inner.toLatin1())) {
            dane.imie = wlasciciel->imie;
            dane.nazwisko = wlasciciel->nazwisko;
        }
    return dane;
}

KlasaEDeklaracji::KlasaEDeklaracji(const QString &nazwa,
                                   const std::function<std::shared_ptr<EDeklaracja>()> &nowa) {
    Klasa(nazwa, nowa);
    // The name must begin with "EDeklaracja", whose 11 letters are cut off here:
    // "EDeklaracjaVat7v20" leaves "Vat7v20". Each call creates a whole declaration just to ask it
    // for its header.
    Eksporty::dodaj("EDeklaracjaNaglowek" + nazwa.mid(11), [nowa](QVariantList &) {
        return QVariant::fromValue(std::shared_ptr<Obiekt>(nowa()->NowyNaglowek()));
    });
}

static const Klasa klasa("EDeklaracja", [] { return std::make_shared<EDeklaracja>(); });
