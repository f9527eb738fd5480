/*
 * Builds the electronic VAT-7D (8) from a filled form and checks its positions, its attachments
 * and its validity against the schema. zbuduj prepares a plain return of the third quarter of 2020
 * for two of the tests, while zalaczniki opens the real form, because there the attachment pages
 * have to come and go. The data sits in the shared zmienne(), which a document reads when it is
 * built, so a changed form needs a new document. The last test takes a document back onto empty
 * pages for the preview.
 */
#include "pomoc.h"

#include "edeclaration/interfejs.h"
#include "engine/okno.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat/vatzd.h"
#include "forms/vat7/vat7.h"
#include "host/zmienne.h"
#include "vat7d/strony.h"

#include <QApplication>
#include <QDir>

class EDeklaracjaVat7D : public QObject {
    Q_OBJECT

    static std::shared_ptr<EDeklaracjaWersji> zbuduj(const QString &wpisane) {
        // The pages come first, as the form taken on the next line belongs to them.
        stronyBezOkna(vat7dv8());
        FormMapa &f = *zmienne().FMapa;
        // The caller's entries are appended to the common ones, and a repeated position has to
        // take the later value: podatnik passes "8=1" after the "8=2" given here.
        for (const auto &[pozycja, wartosc] :
             pozycje("1=123-456-32-18 4=3 5=2020 7=1 8=2 81=25102020 " + wpisane))
            f.P(pozycja, wartosc);
        // Texts with blanks are set one by one, because blanks separate the entries of the list
        // above.
        f.P(6, QString("Urząd Skarbowy Kraków-Podgórze"));
        // Position 9 has two parts, the company in the first and the person in the second. Both
        // are filled, and position 8 decides which one is filed.
        f.P(9, QString("Nowak, Firma, 012345675"), 1);
        f.P(9, QString("Nowak, Jan, 17-05-1980"), 2);
        const auto e = std::make_shared<EDeklaracjaWersji>(vat7dv8());
        e->Stworz();
        e->StworzXML();
        return e;
    }

private Q_SLOTS:
    // The expected list follows the order of the elements in the XML. The date typed as 25102020
    // is filed as 2020-10-25.
    void dokument_data() {
        QTest::addColumn<QString>("wpisane");
        QTest::addColumn<QString>("wynik");
        const QString koniec = " 81=2020-10-25";
        // These six amounts are written even when nothing was entered, as zeros.
        QTest::newRow("empty") << ""
                               << "40=0 41=0 54=0 57=0 63=0 67=0" + koniec;
        // Advances of 500 + 300 exceed the tax of 700 by 100, so nothing is left to pay in 57 and
        // positions 58 to 60 are filed.
        QTest::newRow("advances above the tax") << "54=700 55=500 56=300 58=100 59=1 60=40"
                                                << "40=0 41=0 54=700 55=500 56=300 57=0 58=100 59=1 60=40 "
                                                   "63=0 67=0" +
                                                       koniec;
        // Positions 59 and 60 depend on an excess in 58; without one they are left out.
        QTest::newRow("nothing paid above it") << "59=1 60=40"
                                               << "40=0 41=0 54=0 57=0 63=0 67=0" + koniec;
        // The number of notices is kept on the form with a leading zero and filed without it.
        QTest::newRow("answers") << "68=1 72=2 74=2 75=1 76=03 80=123"
                                 << "40=0 41=0 54=0 57=0 63=0 67=0 68=1 72=2 74=2 75=1 76=1 80=123" + koniec;
    }
    void dokument() {
        QFETCH(QString, wpisane);
        CzysteSrodowisko srodowisko;
        const auto e = zbuduj(wpisane);
        QStringList teksty;
        // The element names begin with "P_", which mid(2) cuts off, so P_40 becomes 40.
        for (const XMLOBJECT &p : e->oXMLDocument->selectSingleNode("/Deklaracja/PozycjeSzczegolowe")->dzieci)
            teksty << p.nazwa.mid(2) + '=' + p.Inner;
        QTEST(teksty.join(' '), "wynik");
        QCOMPARE(e->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);
    }

    // A corrected return with both requests for a refund: the pages come and go with their answers, stay with
    // their quarter, and are filed in the order of the schema.
    void zalaczniki() {
        CzysteSrodowisko srodowisko;
        // September lies in the third quarter, the one that the positions below name.
        ustawOkresKsiegowy(2020, 9);
        // The data directory has to exist before the form is opened.
        QDir().mkpath(host().KatalogDanych);
        QVERIFY(URUCHOMVAT7D());
        FormMapa &f = *zmienne().FMapa;
        for (const auto &[pozycja, wartosc] :
             pozycje("1=1234563218 4=3 5=2020 7=2 8=2 44=500 63=500 72=1 73=1 75=1 81=25102020"))
            f.P(pozycja, wartosc);
        f.P(6, QString("Urząd Skarbowy Kraków-Podgórze"));
        f.P(9, QString("Nowak, Jan, 17-05-1980"), 2);
        // Periods of this return are quarters, hence 3 here. The seven cells of one row follow
        // each other: name, NIP, invoice, its two dates, net amount and tax.
        int komorka = wierszVatZD(vat7dv8(), 3, 1, 1);
        for (const char *tekst : {"Hotel", "9991901222", "1/2020", "01022020", "15022020", "100.00", "23.00"})
            zmienne().FormData[komorka++] = tekst;
        // After this call the three attachment pages are expected to be there, which wpisz checks
        // before it types.
        zmianaStrony(vat7dv8(), 1, 5, nullptr, true);
        // The taxpayer's NIP must already be on the page. The text is set first and the change
        // reported after it, with the page's own number.
        const auto wpisz = [](const std::shared_ptr<Formularz> &strona, int pole, const char *tekst) {
            QVERIFY(strona);
            QCOMPARE(strona->Pole[1].tresc, "1234563218");
            strona->Pole[pole].tresc = tekst;
            strona->Zmiana(strona->nr, pole, nullptr);
        };
        // Only the reasons are typed for now. The amounts of both requests are left out on
        // purpose, for the check of an incomplete document below.
        wpisz(zmienne().FOrdZu, 11, "Pominięta faktura");
        wpisz(zmienne().FVatZZ, 8, "Zakup samochodu");
        wpisz(zmienne().FVatZT, 7, "Zapłacone faktury");

        const auto e = std::make_shared<EDeklaracjaWersji>(vat7dv8());
        e->Stworz();
        e->StworzXML();
        QStringList nazwy;
        // The pages were filled beginning with ORD-ZU, but the schema wants that one last.
        for (const XMLOBJECT &z : e->oXMLDocument->selectSingleNode("/Deklaracja/Zalaczniki")->dzieci)
            nazwy << z.nazwa;
        QCOMPARE(nazwy, (QStringList{"vzz:Wniosek_VAT-ZZ", "vzt:Wniosek_VAT-ZT", "vzd:Wniosek_VAT-ZD",
                                     "zzu:Zalacznik_ORD-ZU"}));
        // The amount asked for is missing: marked before it is filed, and no valid document.
        QCOMPARE(e->SprawdzSchemat(true), EDeklaracja::Schemat::Niezgodny);
        // The review names the field by its number in the schema: P_9 is the amount that stands in
        // field 7 of the VAT-ZZ page.
        EDeklaracjaInterfejs przeglad(e);
        e->WypelnijWierszeIntefejsu(przeglad);
        QCOMPARE(przeglad.wiersze[1].elementy[0].tekst, "Brak wypełnienia pola 9");
        wpisz(zmienne().FVatZZ, 7, "500");
        wpisz(zmienne().FVatZT, 6, "500");
        // A new document, because the first one was built before the amounts were typed.
        EDeklaracjaWersji pelna(vat7dv8());
        pelna.Stworz();
        pelna.StworzXML();
        QCOMPARE(pelna.SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);

        // The fourth quarter has no attachments and shows the two pages of the return. Going back
        // to the third brings the three others again, with their texts.
        zmienne().PrzeczytajForm(4, 0);
        QCOMPARE(zmienne().ZFormularz->ile(), 2);
        zmienne().PrzeczytajForm(3, 0);
        QCOMPARE(zmienne().ZFormularz->ile(), 5);
        QCOMPARE(zmienne().FVatZT->Pole[7].tresc, "Zapłacone faktury");
        ZAMKNIJFORMULARZJAKJEST();
    }

    // Called by name while another form is open, it opens the return of the accounting quarter first.
    void poInnymFormularzu() {
        // May 2017 belongs to the second quarter, which is the record expected to be open after
        // the call.
        CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(2017, 5);
        QDir().mkpath(host().KatalogDanych);
        Odpowiedzi odpowiedzi(false);
        QVERIFY(URUCHOMVAT7());
        URUCHOMVAT7DED();
        QVERIFY(otwarta(vat7dv8()));
        QCOMPARE(zmienne().Vat7DRecord, 2);
        QApplication::closeAllWindows(); // the review too
    }

    // Who files it is in the namespace of shared types, and comes back onto the form as it stood there.
    void podatnik_data() {
        // The value of rodzaj goes into position 8 and also tells which part of position 9 the
        // name must return to.
        QTest::addColumn<QString>("rodzaj");
        QTest::addColumn<QString>("xml");
        QTest::addColumn<QString>("nazwa");
        QTest::newRow("person") << "2"
                                << "<etd:DataUrodzenia>1980-05-17</etd:DataUrodzenia>"
                                << "Nowak, Jan, 17-05-1980";
        QTest::newRow("company") << "1"
                                 << "<etd:REGON>012345675</etd:REGON>"
                                 << "Nowak, Firma, 012345675";
    }
    void podatnik() {
        QFETCH(QString, rodzaj);
        QFETCH(QString, xml);
        CzysteSrodowisko srodowisko;
        const auto e = zbuduj("8=" + rodzaj);
        // The name is made of the form's code, the year and the quarter from positions 5 and 4.
        QCOMPARE(e->PobierzKodNazwe(), "VAT-7D (8) 2020-K3");
        QVERIFY(e->oXMLDocument->Save().contains(xml));
        QCOMPARE(e->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);
        // New pages drop what zbuduj typed, so the values compared below can only come from the
        // document.
        stronyBezOkna(vat7dv8());
        zmienne().FormTylkoPodglad = true;
        e->WypelnijFormularzPodgladu();
        QTEST(zmienne().FMapa->T(9, rodzaj.toInt()), "nazwa");
        // The NIP was typed with hyphens and comes back as digits alone.
        sprawdzPozycje("1=1234563218 4=3 5=2020 57=0 63=0");
    }
};

// Enters the tests under this name during static initialisation.
static const Rejestracja<EDeklaracjaVat7D> testy("edeklaracja");
#include "edeklaracja.moc"
