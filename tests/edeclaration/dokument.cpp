/*
 * Exercises declarations from filling to XML and back: building the document, checking it against
 * schemas, storing and restoring the object, and keeping raw form values in a record or text
 * field. The helper probna() supplies a filled but not yet built return, so a test calls StworzXML
 * before it reads oXMLDocument. Slots ending in _data fill a table, and the slot of the same name
 * runs once for each row. CzysteSrodowisko and RejestrTestowy are made first in the tests that use
 * them, before the code under test runs.
 */
#include "rejestrtestowy.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/opispozycji.h"
#include "edeclaration/wartosci.h"
#include "engine/formdata.h"
#include "host/tekst.h"

#include <QDir>
#include <QTemporaryDir>

// The table of czesci_data carries such pointers in a column, and Qt Test needs the type known as
// a metatype for that.
Q_DECLARE_METATYPE(std::shared_ptr<EDeklaracja>)

namespace {

// A small VAT-7(20): what a form version says of itself, and nothing more.
class Probna : public EDeklaracja {
public:
    // This must be the same text as in the registration below: a stored object is rebuilt by the
    // name of its class, so a difference would make the restore fail.
    QString klasa() const override { return "Probna"; }
    // The base builds the document and returns an element, on which the form's own namespace is
    // then put. A plain EDeklaracja gets none, which is why czesci expects a bare Deklaracja
    // element.
    XMLOBJECT &StworzXML() override {
        return EDeklaracja::StworzXML().setAtribute("xmlns", "http://crd.gov.pl/wzor/2019/11/08/8836/");
    }
};
// Gives the restoring code a way to make an empty Probna from its name. The object has to exist
// before the first Serializacja::naObiekt that meets this class.
const Klasa klasa("Probna", [] { return std::make_shared<Probna>(); });

// The page and the map are locals that end with this function, while the XML is built later by the
// caller. What the declaration needs from them has to be taken over by dodajPozycje.
std::shared_ptr<Probna> probna() {
    auto d = std::make_shared<Probna>();
    d->oNaglowek = std::make_shared<EDeklaracjaNaglowek>();
    EDeklaracjaNaglowek &n = *d->oNaglowek;
    n.cKodFormularza = "VAT-7";
    n.cKodSystemowy = "VAT-7 (20)";
    n.cKodPodatku = "VAT";
    n.cRodzajZobowiazania = "Z";
    n.cWersjaSchemy = "1-0E";
    n.cWariantFormularza = "20";
    n.lCelZlozeniaWymagany = true;
    n.cCelZlozenia = "1";
    n.cCelZlozeniaPoz = "P_7";
    n.cRok = "2020";
    // One digit on purpose: PobierzKodNazwe has to pad it, so that year 2020 and period 3 give
    // 2020-03.
    n.cOkres = "3";
    n.cKodUrzedu = "1208";
    d->oPodmiot = std::make_shared<EDeklaracjaPodmiotDowolnyBezAdresu>();
    d->oPodmiot->cRola = "Podatnik";
    const auto osoba = std::make_shared<EDeklaracjaIdentyfikatorOsobyNiefizycznej>();
    osoba->cNIP = "5252445767";
    // The ampersand, the angle brackets and the Polish letters must be escaped or encoded on
    // saving and come back the same after a restore.
    osoba->cPelnaNazwa = "Żuraw & Synowie <sp. z o.o.>";
    d->oPodmiot->oOsoba = osoba;
    d->cPouczenia = "1";

    Formularz strona(75, 2100, 2950, 800, 1123, nullptr, nullptr);
    FormMapa mapa;
    // Position and field numbers are the same here, so position 16 reads field 16.
    for (int n2 = 10; n2 <= 75; ++n2)
        mapa.Polacz(n2, strona, n2);
    for (const auto &[pozycja, wartosc] :
         {std::pair(16, "230"), std::pair(41, "230"), std::pair(54, "230"), std::pair(75, "25042020")})
        mapa.P(pozycja, QString(wartosc));
    using enum RodzajPozycji;
    // Each entry is a first position, a last position and a kind that decides what an empty field
    // becomes. Position 10 is a Kwota without a value and is left out, while 40 is a KwotaZawsze
    // without a value and is written as 0. The date is entered as bare digits, 25042020, and has
    // to reach the document in a form the schema accepts.
    dodajPozycje(*d, mapa,
                 {{10, 14, Kwota},
                  {15, 20, Para},
                  {40, 41, KwotaZawsze},
                  {54, 54, KwotaNieujemnaZawsze},
                  {57, 57, KwotaZawsze},
                  {75, 75, Data}});
    return d;
}

} // namespace

// Each private slot is a separate test, so none may count on what another has left behind.
class Dokument : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void schematIPonownaBudowa() {
        CzysteSrodowisko srodowisko;
        const auto d = probna();
        d->StworzXML();
        const QString tekst = d->oXMLDocument->Save();
        // Of the pair 15 and 16 just 16 has a value, 230, and its partner is written as 0. The
        // pairs 17 and 18, 19 and 20 are empty on both sides and leave nothing, so P_40 follows
        // P_16 directly.
        QVERIFY(tekst.contains("<P_15>0</P_15><P_16>230</P_16><P_40>0</P_40>"));
        QVERIFY(!tekst.contains("P_10"));
        QCOMPARE(d->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);
        QCOMPARE(d->PobierzKodNazwe(), "VAT-7 (20) 2020-03");

        // Stored and rebuilt by the name of its class, it is the same document to the letter.
        d->WymaganaTresc(" ", "Brak nazwy ulicy");
        // Of the four checks the blank text and the 0.00 leave a remark, while a street name and
        // 0.01 pass. The remarks are kept in the order of the calls and compared after the
        // restore.
        d->WymaganaTresc("Długa", "Brak nazwy ulicy");
        d->WymaganaWartoscNiezerowa("0.00", "Brak kwoty");
        d->WymaganaWartoscNiezerowa("0.01", "Brak kwoty");
        // The restore returns a more general pointer, and the cast gives null when the object is
        // no declaration, so it is tested before use. StworzXML is not called on the copy: its
        // document must come from the stored text.
        const auto odbudowana =
            std::dynamic_pointer_cast<EDeklaracja>(Serializacja::naObiekt(Serializacja::zObiektu(*d)));
        QVERIFY(odbudowana);
        QCOMPARE(odbudowana->oXMLDocument->Save(), tekst);
        QCOMPARE(odbudowana->aUwagi, (QStringList{"Brak nazwy ulicy", "Brak kwoty"}));

        // A position added later doesn't change the document already built, so StworzXML runs
        // again before the check. The schema knows no P_99, which gives Niezgodny.
        d->DodajPozycje("P_99", "1");
        d->StworzXML();
        QCOMPARE(d->SprawdzSchemat(true), EDeklaracja::Schemat::Niezgodny);
        // The document is not rebuilt after this change, yet the result turns from Niezgodny to
        // Brak: the schema is looked for by the code in the header object. Brak means that none
        // was found, not that the content is wrong.
        d->oNaglowek->cKodSystemowy = "VAT-7 (99)";
        QCOMPARE(d->SprawdzSchemat(true), EDeklaracja::Schemat::Brak);
    }

    // A form may have a newer schema edition; what was filed before it is still checked against its own.
    void wydanieSchematu() {
        CzysteSrodowisko srodowisko;
        for (const auto &[wydanie, wzor] :
             {std::pair("1-0E", "2020/07/03/9690"), std::pair("2-0E", "2021/01/12/10293")}) {
            // Here the document is loaded from text instead of being built, so the header has to
            // be set by hand to the same code and edition as the text carries.
            EDeklaracja d;
            d.oNaglowek = std::make_shared<EDeklaracjaNaglowek>();
            d.oNaglowek->cKodSystemowy = "VAT-UE (5)";
            d.oNaglowek->cWersjaSchemy = wydanie;
            d.oXMLDocument = std::make_shared<XMLDOCUMENT>();
            // The first placeholder takes the namespace of the edition and the second its number.
            // They must go together, since each edition describes elements of its own namespace.
            QVERIFY(d.oXMLDocument->load(
                QString("<Deklaracja xmlns='http://crd.gov.pl/wzor/%1/' xmlns:etd='http://crd.gov.pl/xml/"
                        "schematy/dziedzinowe/mf/2020/03/11/eD/DefinicjeTypy/'><Naglowek>"
                        "<KodFormularza kodSystemowy='VAT-UE (5)' wersjaSchemy='%2'>VAT-UE</KodFormularza>"
                        "<WariantFormularza>5</WariantFormularza><Rok>2020</Rok><Miesiac>7</Miesiac>"
                        "<CelZlozenia>1</CelZlozenia><KodUrzedu>1208</KodUrzedu></Naglowek>"
                        "<Podmiot1 rola='Podatnik'><etd:OsobaNiefizyczna><etd:NIP>5252445767</etd:NIP>"
                        "<etd:PelnaNazwa>A</etd:PelnaNazwa></etd:OsobaNiefizyczna></Podmiot1>"
                        "<PozycjeSzczegolowe/><Pouczenie>1</Pouczenie></Deklaracja>")
                    .arg(wzor, wydanie)));
            QCOMPARE(d.SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);
        }
    }

    // The functions under test run here, while the table is being made; the slot wartosci merely
    // compares the two finished texts.
    void wartosci_data() {
        QTest::addColumn<QString>("jest");
        QTest::addColumn<QString>("oczekiwane");
        using namespace Wartosc;
        QTest::newRow("NIP") << PrzygotujNIP(" 525-244-57-67 ") << "5252445767";
        QTest::newRow("date with dots") << PrzygotujDate(QString("31.12.2020")) << "2020-12-31";
        QTest::newRow("date in cells") << PrzygotujDate(QString("31122020")) << "2020-12-31";
        // Without a day no full date can be made, and what remains is the year alone: 12.2020
        // gives 2020, and the month is dropped.
        QTest::newRow("half a date") << PrzygotujDate(QString("12.2020")) << "2020";
        // The way back puts the day first but keeps dashes, so it doesn't restore the dots that a
        // user may have typed.
        QTest::newRow("date back") << PrzywrocDate("2020-12-31") << "31-12-2020";
        QTest::newRow("unknown office") << PrzygotujKodUrzedu("Urząd Skarbowy w Nibylandii") << "0";
        QTest::newRow("Poland") << PrzygotujKodKraju(" polska ") << "PL";
        // A country that isn't recognised gives a mark that SprawdzKodKraju refuses, as
        // postacWartosci checks, so it can't pass for a real code.
        QTest::newRow("unknown country") << PrzygotujKodKraju("Nibylandia") << "??";
        QTest::newRow("purpose") << ZdekodujCelZlozenia("2") << "Korekta deklaracji";
    }
    void wartosci() {
        QFETCH(QString, jest);
        QFETCH(QString, oczekiwane);
        QCOMPARE(jest, oczekiwane);
    }
    void postacWartosci() {
        using namespace Wartosc;
        // The checks expect values already prepared: a blank at the end is tolerated, but dashes
        // are not, and nine digits are one too few. PrzygotujNIP is what removes the dashes.
        QVERIFY(SprawdzNIP("5252445767 ") && !SprawdzNIP("525-244-57-67") && !SprawdzNIP("525244576"));
        // Nine or fourteen digits are accepted, and ten are refused.
        QVERIFY(SprawdzREGON("012345675") && SprawdzREGON("01234567512345") && !SprawdzREGON("0123456751"));
        QVERIFY(!SprawdzPESEL("") && SprawdzPESEL("", true) && SprawdzPESEL("70010112345"));
        QVERIFY(SprawdzDate("2020-12-31") && !SprawdzDate("2020-1-31") && !SprawdzDate("2020/12/31"));
        QVERIFY(SprawdzKodUrzedu("1208") && !SprawdzKodUrzedu("9999") && !SprawdzKodKraju("??"));
        // The second argument makes the check stricter for some offices: 1208 passes with it and
        // without it, 1471 passes only without it.
        QVERIFY(SprawdzKodUrzedu("1208", true) && SprawdzKodUrzedu("1471") &&
                !SprawdzKodUrzedu("1471", true));
    }

    // Official schemas are built on others, named by network addresses; a folder may have any name.
    void schematyObok() {
        QTemporaryDir baza;
        // The blank, the brackets and the Polish letters would break a path that is handed to the
        // schema parser as an address without proper encoding.
        const QString folder = baza.path() + "/Księgi 2020 (żółte)";
        QVERIFY(QDir().mkpath(folder));
        // The opening tag is left unfinished, so each text passed in has to begin with attributes
        // and close that tag itself.
        const auto schemat = [&](const char *nazwa, const QByteArray &tresc) {
            return zapiszPlik(folder + '/' + nazwa,
                              "<xs:schema xmlns:xs='http://www.w3.org/2001/XMLSchema' " + tresc +
                                  "</xs:schema>");
        };
        // The three files form a chain: A imports Typy by a network address, and Typy includes
        // Podstawowe by a relative name. Validation has to find each in the folder of the first
        // one, by the last part of its address.
        QVERIFY(schemat("A(1)_v1-0E.xsd", "xmlns:t='urn:t' targetNamespace='urn:a'>"
                                          "<xs:import namespace='urn:t' "
                                          "schemaLocation='http://crd.gov.pl/xml/typy/Typy_v1-0E.xsd'/>"
                                          "<xs:element name='A' type='t:Liczba'/>"));
        QVERIFY(schemat("Typy_v1-0E.xsd", "xmlns:t='urn:t' targetNamespace='urn:t'><xs:include "
                                          "schemaLocation='Podstawowe.xsd'/><xs:simpleType name='Liczba'>"
                                          "<xs:restriction base='t:Cyfra'/></xs:simpleType>"));
        QVERIFY(schemat("Podstawowe.xsd",
                        "xmlns:t='urn:t' targetNamespace='urn:t'><xs:simpleType name='Cyfra'>"
                        "<xs:restriction base='xs:integer'><xs:maxInclusive value='9'/>"
                        "</xs:restriction></xs:simpleType>"));
        XMLDOCUMENT d;
        QString bledy;
        QVERIFY(d.load(QString("<A xmlns='urn:a'>7</A>")));
        QVERIFY2(d.schemaValidate(folder + "/A(1)_v1-0E.xsd", &bledy), qPrintable(bledy));
        // The limit of 9 stands in the last file of the chain. That 7 passes and 12 fails shows
        // that this file was really read and applied, not passed over.
        QVERIFY(d.load(QString("<A xmlns='urn:a'>12</A>")));
        QVERIFY(!d.schemaValidate(folder + "/A(1)_v1-0E.xsd"));
    }

    // What comes from outside may not reach for files, blow up or bring classes of its own.
    void obceDokumenty() {
        XMLDOCUMENT d;
        QVERIFY(!d.load(QString("<!DOCTYPE a [<!ENTITY x SYSTEM \"file:///etc/passwd\">]><a>&x;</a>")));
        QVERIFY(!d.load(QString("<a>").repeated(100000)));
        // This one is well formed, unlike the unclosed tags above, so nothing but its depth of 250
        // can be the reason for refusing it.
        QVERIFY(!d.load(QString("<a>").repeated(250) + QString("</a>").repeated(250)));
        QVERIFY(!d.load(QString("to nie XML")));
        QString atrybuty; // a megabyte of them kept the parser busy for half a minute
        // The names run from a0 to a99999 without a repeat, so the refusal can't come from a
        // duplicate attribute.
        for (int i = 0; i < 100'000; ++i)
            atrybuty += QString(" a%1='x'").arg(i);
        QVERIFY(!d.load("<a" + atrybuty + "/>"));
        // An unknown class name and a wrong top element both give a null pointer, which callers
        // have to check.
        QVERIFY(!Serializacja::naObiekt("<ZapisanyObiekt klasa=\"Nieznana\"/>"));
        QVERIFY(!Serializacja::naObiekt("<Deklaracja/>"));
        // The same object loads a good document after the refused ones. The prefix p is found from
        // the document's own declaration, and a carriage return written as a character reference
        // must stay one, whereas XML turns a bare one into a line feed.
        QVERIFY(d.load(QString("<a xmlns:p=\"u\" x=\"1\"><p:b>t&#13;</p:b></a>")));
        QCOMPARE(d.selectSingleNode("/a/p:b")->Inner, "t\r");
        const QString dawny = "<?xml version=\"1.0\" encoding=\"ISO-8859-2\"?><a>\u017c</a>";
        for (const bool zPliku : {true, false}) {
            // As bytes the letter is BF in ISO-8859-2, and the encoding named in the header has to
            // be obeyed. As a QString the text is already decoded, so the same header must be
            // ignored; obeying it there would spoil the letter.
            QVERIFY(zPliku ? d.load(dawny.toUtf8().replace("\u017c", "\xbf")) : d.load(dawny));
            QCOMPARE(d.selectSingleNode("/a")->Inner, "\u017c");
        }
    }

    // Parts of documents that the returns of one taxpayer don't need.
    void czesci_data() {
        QTest::addColumn<std::shared_ptr<EDeklaracja>>("deklaracja");
        QTest::addColumn<QString>("wynik"); // what stands in the top element
        // Rows hold shared pointers, not copies. Without a new object for each row, later changes
        // to d would alter the declarations of earlier rows too.
        const auto nowa = [] { return std::make_shared<EDeklaracja>(); };

        auto d = nowa();
        d->lZbiorcza = true;
        EDeklaracjaPozycjaZbiorcza &blok = d->DodajPozycjeZbiorcza();
        blok.cKodUrzedu = "1208";
        blok.oPodatnik = std::make_shared<EDeklaracjaPodmiotDowolnyBezAdresu>();
        blok.oPodatnik->cRola = "Podatnik";
        const auto osoba = std::make_shared<EDeklaracjaIdentyfikatorOsobyFizycznej>();
        // Both numbers are filled in below, and this choice decides which one is written: the
        // expected text has the PESEL and no NIP.
        osoba->nWyborNIPPESEL = 1;
        osoba->cNIP = "1234563218";
        osoba->cPESEL = "70010112345";
        osoba->cNazwisko = "Nowak";
        blok.oPodatnik->oOsoba = osoba;
        // The amount gets two decimals, 1234.50. Of the next three, -1 is left out because
        // negatives aren't allowed and nothing forces an entry; with the last argument true, -3
        // becomes 0 and an unmade choice of 0 becomes 2.
        blok.DodajPozycjeKwote2("P_10", 1234.5);
        blok.DodajPozycjeKwote2Nieujemna("P_11", -1);
        blok.DodajPozycjeNaturalna("P_12", -3, true);
        blok.DodajPozycjeWyborTakNie("P_13", 0, true);
        // Nothing is put in this second block, yet it still gives a Pozycja with an empty
        // PozycjeSzczegolowe. The Podmiot3 element isn't written, since the block has no taxpayer.
        d->DodajPozycjeZbiorcza("Pozycja", "Podmiot3");
        QTest::newRow("collective")
            << d
            << "<Pozycja typ=\"G\"><KodUrzeduP>1208</KodUrzeduP><Podmiot2 rola=\"Podatnik\"><OsobaFizyczna>"
               "<PESEL>70010112345</PESEL><Nazwisko>Nowak</Nazwisko></OsobaFizyczna></Podmiot2>"
               "<PozycjeSzczegolowe><P_10>1234.50</P_10><P_12>0</P_12><P_13>2</P_13></PozycjeSzczegolowe>"
               "</Pozycja><Pozycja typ=\"G\"><PozycjeSzczegolowe/></Pozycja>";

        d = nowa();
        auto podmiot = std::make_shared<EDeklaracjaPodmiotDowolny>();
        // The prefix goes to the elements inside the address. Switching off lWymusPrzedrostek
        // keeps it from the address element itself, so AdresZamieszkaniaSiedziby stays bare while
        // AdresPol gets etd.
        podmiot->cPrzedrostekDlaDzieci = "etd:";
        podmiot->oAdres->lWymusPrzedrostek = false;
        podmiot->oAdres->cRodzajAdresu = "RAD";
        d->oPodmiot = podmiot;
        // A blank instruction counts as none, so no Pouczenie element is expected.
        d->cPouczenia = " ";
        // Each call returns the group, which allows the chain. The choice 2 is written as 1 in
        // P_BA.
        d->DodajGrupe("P_B").DodajAtrybut("typ", "G").DodajPozycjeWybor("P_BA", 2);
        d->DodajGrupe("").DodajPozycje("P_BB", "1");
        QTest::newRow("address in Poland, groups")
            << d
            << "<Podmiot1><AdresZamieszkaniaSiedziby rodzajAdresu=\"RAD\"><etd:AdresPol><etd:KodKraju>PL"
               "</etd:KodKraju><etd:Poczta/></etd:AdresPol></AdresZamieszkaniaSiedziby></Podmiot1>"
               "<PozycjeSzczegolowe><P_B typ=\"G\"><P_BA>1</P_BA></P_B></PozycjeSzczegolowe>";

        // Same data, two orders: by default the postal code comes first and the house number last,
        // and with the switch on they change places around the town. A schema that prescribes a
        // sequence would reject the wrong one.
        for (const bool jakWPolsce : {false, true}) {
            d = nowa();
            podmiot = std::make_shared<EDeklaracjaOsobaNieFizyczna>();
            const auto adres = std::make_shared<EDeklaracjaAdresZagraniczny>();
            adres->lTworzWewnatrzKontenera = true;
            adres->lKolejnoscJakWPolskim = jakWPolsce;
            adres->cKodKraju = "DE";
            adres->cKodPocztowy = "10115";
            adres->cMiejscowosc = "Berlin";
            // Written as the poz attribute of the town element, not as an element of its own.
            adres->cMiejscowosc_Poz = "P_20";
            adres->cNrDomu = "7";
            podmiot->oAdres->oAdres = adres;
            d->oPodmiot = podmiot;
            const QString kod = "<KodPocztowy>10115</KodPocztowy>", dom = "<NrDomu>7</NrDomu>",
                          miasto = "<Miejscowosc poz=\"P_20\">Berlin</Miejscowosc>";
            QTest::newRow(jakWPolsce ? "address abroad, as in Poland" : "address abroad")
                << d
                << "<Podmiot2><AdresSiedziby><KodKraju>DE</KodKraju>" +
                       (jakWPolsce ? dom + miasto + kod : kod + miasto + dom) +
                       "</AdresSiedziby></Podmiot2><PozycjeSzczegolowe/>";
        }
    }
    void czesci() {
        QFETCH(std::shared_ptr<EDeklaracja>, deklaracja);
        QFETCH(QString, wynik);
        // The object is stored before its XML is built, so the copy can get the right text only
        // from restored fields. A field left out of the storing would show up as a difference in
        // the second pass of the loop.
        const auto odbudowana = Serializacja::naObiekt(Serializacja::zObiektu(*deklaracja));
        for (const auto &d : {deklaracja, std::dynamic_pointer_cast<EDeklaracja>(odbudowana)}) {
            d->StworzXML();
            // Drops the first line, which holds the XML declaration, and compares what follows.
            QCOMPARE(d->oXMLDocument->Save().section('\n', 1), "<Deklaracja>" + wynik + "</Deklaracja>");
        }
    }

    void daneFormularzaWRekordzie() {
        RejestrTestowy rejestr;
        const qint64 rekord = rejestr.dodaj({});
        // A reference to the form data shared by the whole program, so the calls below that take
        // no list work on this one. Their order matters, as each expected list starts from the
        // result of the step before.
        Wartosci &dane = zmienne().FormData;
        dane = {" 12 ", QString(QChar(0)) + "x", "3"};
        const auto wpis = wpisRejestru(rekord);
        QVERIFY(FORMDATASAVETORECORD(*wpis, "GS_OPIS", "VAT-7", "20"));
        QCOMPARE(ODCZYTAJFORMDATA(rejestr.pole(rekord, "GS_OPIS").toString(), "VAT-7", "20"), dane);
        {
            // Lives in a block of its own so that it counts just the message about the missing
            // field. The call must also return false.
            const Odpowiedzi odpowiedzi;
            QVERIFY(!FORMDATASAVETORECORD(*wpis, "NIEMAPOLA"));
            QCOMPARE(odpowiedzi.teksty.size(), 1);
        }
        // Preparing leaves the blanks around 12 in place; they go when FORMDATARESIZE runs.
        // Growing to 4 adds a value at the end, and shrinking to 1 keeps the first.
        FORMDATAPREPARETOSAVE();
        QCOMPARE(dane, (Wartosci{" 12 ", "", "3"}));
        FORMDATARESIZE(4);
        QCOMPARE(dane, (Wartosci{"12", "", "3", ""}));
        FORMDATARESIZE(1);
        QCOMPARE(dane, Wartosci{"12"});
    }

    void daneFormularzaWPolu() {
        CzysteSrodowisko srodowisko;
        // Polish letters, blanks at the ends, a line break and a control character: each has to
        // come back exactly as it was.
        const Wartosci wartosci{"Zażółć", " gęślą \r\n", QString("ja") + QChar(1) + "źń"};
        const QString memo = ZAPISZFORMDATA(wartosci, "VAT-7");
        QCOMPARE(ODCZYTAJFORMDATA(memo, "VAT-7"), wartosci);
        QCOMPARE(ODCZYTAJFORMDATA(memo), wartosci);
        // Another form, a version that was not stored, or a text cut in half must not give foreign
        // or partial values. The result is a list of one blank value, not a list without elements.
        for (const Wartosci &puste : {ODCZYTAJFORMDATA(memo, "VAT-8"), ODCZYTAJFORMDATA(memo, "VAT-7", "20"),
                                      ODCZYTAJFORMDATA(""), ODCZYTAJFORMDATA(memo.left(memo.size() / 2))})
            QCOMPARE(puste, Wartosci{QString()});
    }
};

// Made at program start, it enters the class under the name by which the runner can pick it. The
// moc include has to follow the class, because Q_OBJECT is used in a source file.
static const Rejestracja<Dokument> dokument("dokument");
#include "dokument.moc"
