/*
 * Builds the electronic VAT-7 from positions typed on version 20 and checks the XML, the schema
 * result, the review of fields and the way back from the register onto the form. zbuduj does the
 * common part: it puts up the pages, fills them, and creates the document and its XML. It works on
 * the shared form variables, so each test makes a CzysteSrodowisko first and a later zbuduj
 * replaces the form of an earlier one. Data rows give only what differs from the common positions.
 */
#include "pomoc.h"

#include "deklaracje/strony.h"
#include "edeclaration/interfejs.h"
#include "engine/uklad.h"
#include "forms/common/edeklaracja.h"
#include "host/tekst.h"

class EDeklaracjaTest : public QObject {
    Q_OBJECT

    static std::shared_ptr<EDeklaracjaWersji> zbuduj(const QString &wpisane) {
        stronyBezOkna(vat7v20());
        FormMapa &f = *zmienne().FMapa;
        // The test's own positions come after the common ones and override them: 8=1 in a row wins
        // over 8=2 here.
        for (const auto &[pozycja, wartosc] :
             pozycje("1=123-456-32-18 4=05 5=2020 7=1 8=2 75=25062020 " + wpisane))
            f.P(pozycja, wartosc);
        // These texts contain spaces, which separate the entries of the list above, so they are
        // set one by one. Position 9 has two variants, 1 for a company and 2 for a person.
        f.P(6, QString("Urząd Skarbowy Kraków-Podgórze"));
        f.P(9, QString("Nowak, Firma, 012345675"), 1);
        f.P(9, QString("Nowak, Jan"), 2);
        // A month is typed with two digits, 05, and a quarter with one, so 2 means the second
        // quarter. This must be set before the document is built, as it decides between VAT-7 and
        // VAT-7K.
        zmienne().Vat7Kwartalnie = f.T(4) == "2";
        const auto e = std::make_shared<EDeklaracjaWersji>(vat7v20());
        e->Stworz();
        e->StworzXML();
        return e;
    }

private Q_SLOTS:
    // A record cut or changed by another hand opens as an empty return.
    void uszkodzonyZapis() {
        // The class of the header is unknown, yet reading must still give a document with a header
        // of its own.
        const auto e = std::dynamic_pointer_cast<EDeklaracja>(
            Serializacja::naObiekt("<ZapisanyObiekt klasa=\"EDeklaracjaVat7v20\"><oNaglowek "
                                   "klasa=\"Nieznana\"/></ZapisanyObiekt>"));
        QVERIFY(e);
        QVERIFY(e->oXMLDocument->selectSingleNode("/Deklaracja/Naglowek"));
        QCOMPARE(e->SprawdzSchemat(true), EDeklaracja::Schemat::Brak);
    }

    void dokument_data() {
        QTest::addColumn<QString>("wpisane");
        QTest::addColumn<QString>("wynik");
        const QString koniec = " 75=2020-06-25";
        // The totals 40, 41, 54 and 57 are written even when nothing was typed, and the date
        // 25062020 turns into ISO form.
        QTest::newRow("empty") << ""
                               << "40=0 41=0 54=0 57=0" + koniec;
        // The base and the tax of one rate go together, so tax alone brings in a base of zero.
        QTest::newRow("pair, one side zero") << "16=230 41=230 54=230"
                                             << "15=0 16=230 40=0 41=230 54=230 57=0" + koniec;
        // A zero typed by the user is kept here, while a blank 36 is left out, as in the row
        // above.
        QTest::newRow("stocktaking entered as zero") << "36=0"
                                                     << "36=0 40=0 41=0 54=0 57=0" + koniec;
        QTest::newRow("refund onto the VAT account") << "56=700 57=700 58=700 68=1"
                                                     << "40=0 41=0 54=0 56=700 57=700 58=700 68=1" + koniec;
        // The request in 68 needs its amount, so 58 is written as zero.
        QTest::newRow("asked for without an amount") << "68=1"
                                                     << "40=0 41=0 54=0 57=0 58=0 68=1" + koniec;
        QTest::newRow("refund in 25 days") << "56=700 57=700 59=700 62=0"
                                           << "40=0 41=0 54=0 56=700 57=700 59=700" + koniec;
        QTest::newRow("carried forward below zero is none") << "62=-200"
                                                            << "40=0 41=0 54=0 57=0" + koniec;
        // A 0 in 64 means no mark and is not written. The first name in 71 stays out of the
        // positions as well.
        QTest::newRow("marks") << "63=1 64=0 67=1 69=1 70=2 71=Jan 73=j@example.pl 74=123"
                               << "40=0 41=0 54=0 57=0 63=1 67=1 69=1 70=2 73=j@example.pl 74=123" + koniec;
    }
    void dokument() {
        QFETCH(QString, wpisane);
        CzysteSrodowisko srodowisko;
        const auto e = zbuduj(wpisane);
        QTEST(pozycjeXML(*e), "wynik");
        QCOMPARE(e->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);
    }

    // Positions that the form wants not negative take no minus from the keyboard; one that the books brought
    // is marked in the review, and so is one above zero where there is to be a minus.
    void nieujemne() {
        CzysteSrodowisko srodowisko;
        QStringList zMinusem;
        // Goes through the positions of each version that has an electronic form. A range maps to
        // fields one after another: if it began with position 38 in field 50, position 40 would be
        // field 52.
        for (const WersjaVat *wersja : wersjeVat7())
            for (const WersjaDeklaracji::Pozycje &p : wersja->pozycje)
                for (int n = p.od; wersja->edeklaracja && n < p.od + p.ile; ++n)
                    for (const OpisPozycji &opis : wersja->edeklaracja->pozycje) {
                        const CPole pole =
                            polaUkladu(wersja->strony[size_t(p.strona - 1)].uklad)[p.pole + n - p.od];
                        // Typ::Kwota is the field type that takes no minus. An editable field of
                        // another type is listed by version and position, so a failure names the
                        // culprit.
                        if (n >= opis.od && n <= opis.poz && nieujemna(opis.rodzaj) && pole.editable &&
                            pole.typ != Typ::Kwota)
                            zMinusem << QString("%1: %2").arg(wersja->numer).arg(n);
                    }
        QCOMPARE(zMinusem.join(", "), QString());
        // Positions 38 and 50 must not be below zero and 49 must not be above it. The first case
        // is right in all three; each of the others breaks one.
        for (const auto &[wpisane, dobrze] :
             {std::pair("38=5 49=-5 50=5", true), {"38=-5", false}, {"49=5", false}, {"50=-5", false}}) {
            const auto e = zbuduj(wpisane);
            EDeklaracjaInterfejs przeglad(e);
            e->WypelnijWierszeIntefejsu(przeglad);
            QCOMPARE(przeglad.lWszystkiePolaOK, dobrze);
        }
    }

    void podmiot_data() {
        QTest::addColumn<QString>("wpisane");
        QTest::addColumn<QString>("kod");
        QTest::addColumn<QString>("nazwa");
        QTest::newRow("person") << ""
                                << "VAT-7 (20) 2020-05"
                                << "1234563218Nowak Jan";
        QTest::newRow("company") << "8=1"
                                 << "VAT-7 (20) 2020-05"
                                 << "1234563218Nowak, Firma";
        // A 2 in position 7 adds the word for a correction, and the quarter brings its own form
        // code with number 14.
        QTest::newRow("quarter") << "4=2 7=2"
                                 << "VAT-7K (14) 2020-K2 korekta"
                                 << "1234563218Nowak Jan";
    }
    void podmiot() {
        QFETCH(QString, wpisane);
        CzysteSrodowisko srodowisko;
        const auto e = zbuduj(wpisane);
        QTEST(e->PobierzKodNazwe(), "kod");
        QCOMPARE(e->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);
        // Position 8 decides which of the two classes oOsoba has. The other cast gives null, so
        // firma is read only when osoba is null.
        const auto osoba =
            std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyFizycznej>(e->oPodmiot->oOsoba);
        const auto firma =
            std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyNiefizycznej>(e->oPodmiot->oOsoba);
        QTEST(osoba ? osoba->cNIP + osoba->cNazwisko + ' ' + osoba->cImiePierwsze
                    : firma->cNIP + firma->cPelnaNazwa,
              "nazwa");
    }

    // What was filed comes back onto an empty form, through the text that the register stores.
    void zRejestruNaFormularz() {
        CzysteSrodowisko srodowisko;
        const auto e = zbuduj("4=2 16=230 41=230 54=230 63=1 70=2 74=123");
        const auto odczytana =
            std::dynamic_pointer_cast<EDeklaracja>(Serializacja::naObiekt(Serializacja::zObiektu(*e)));
        QVERIFY(odczytana);
        QCOMPARE(odczytana->oXMLDocument->Save(), e->oXMLDocument->Save());

        stronyBezOkna(vat7v20());
        zmienne().FormTylkoPodglad = true;
        // Set against the document on purpose: the quarter filed has to switch it back on.
        zmienne().Vat7Kwartalnie = false;
        zmienne().FormEdeklaracjaNumerReferencyjny = "abc";
        zmienne().FormEdeklaracjaPodpisNazwisko = "Kowalska";
        odczytana->WypelnijFormularzPodgladu();
        const FormMapa &f = *zmienne().FMapa;
        QVERIFY(zmienne().Vat7Kwartalnie);
        // Not all of this was typed: 15=0 was added by the document, while 2 and 72 come from the
        // reference number and the signer's surname set above.
        for (const auto &[pozycja, wartosc] : pozycje(
                 "1=1234563218 2=abc 4=2 5=2020 7=1 8=2 15=0 16=230 54=230 63=1 64= 70=2 72=Kowalska 74=123"))
            QVERIFY2(f.T(pozycja) == wartosc, qPrintable(QString("%1=%2").arg(pozycja).arg(f.T(pozycja))));
        QCOMPARE(f.T(9, 2), "Nowak, Jan");
        QVERIFY(f.T(6).contains("Podgórze", Qt::CaseInsensitive));
    }
};

static const Rejestracja<EDeklaracjaTest> testy("edeklaracja");
#include "edeklaracja.moc"
