/*
 * Drives bad-debt notices through the windows that users see: adding, typing, totals, removal,
 * change of period, storage places and the electronic declaration. Before a test, init opens and
 * fills the return for May 2020 in a fresh environment; cleanup closes whatever form is open.
 * Opening a notice replaces the return on screen, so tests reopen the return before they add or
 * remove another. Pages, period and year data are all reached through the shared zmienne().
 */
#include "pomoc.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/interfejs.h"
#include "engine/okno.h"
#include "engine/okresy.h"
#include "engine/rodzaje.h"
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat/vatzd.h"
#include "forms/vat7/vat7.h"
#include "host/eksport.h"
#include "host/struktura.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QApplication>
#include <QMenu>
#include <QPushButton>
#include <QTimer>

// Bad-debt notices beside their return, in the real windows.
class VatZD : public QObject {
    Q_OBJECT

    std::unique_ptr<CzysteSrodowisko> srodowisko;

    // The user types a row of the notice on screen: cells joined by "|".
    static void wpisz(int wiersz, const QString &komorki) {
        // A row takes seven fields, so row 2 starts at field 8 and row 8 ends at field 56. The
        // totals follow in 57 and 58.
        int pole = 7 * (wiersz - 1);
        for (const QString &tekst : komorki.split('|'))
            zmienne().F[2]->p(++pole, tekst);
        // By now pole is the last field typed, 7 for a full first row. Writing to the page
        // recalculates nothing by itself, so the change handler is called by its exported name, as
        // for an edit.
        QVariantList argumenty{2, pole, {}, true};
        Eksporty::wywolaj("ZMIANAVATZD2WERSJA2013", argumenty);
    }
    static QString pole(int strona, int ktore) { return zmienne().F[strona]->Pole[ktore].tresc; }

    // Fills the return with enough data for its declaration to fit the schema. The name in
    // position 9 also turns up on the notices.
    static void wypelnijGlowna() {
        QVERIFY(URUCHOMVAT7({}, 5));
        FormMapa &f = *zmienne().FMapa;
        f.P(1, QString("999-43-95-630"));
        f.P(4, QString("05"));
        f.P(5, QString("2020"));
        f.P(7, QString("1"));
        f.P(8, QString("1"));
        f.P(9, QString("Stolarnia, 361245785"), 1);
        f.P(6, QString("Urząd Skarbowy Kraków-Podgórze"));
        f.P(75, QString("25062020"));
        // The values above were written to the pages; this takes them over into the year data.
        zeStron(vat7v20());
    }

private Q_SLOTS:
    void init() {
        srodowisko = std::make_unique<CzysteSrodowisko>();
        ustawOkresKsiegowy(2020, 5);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        wypelnijGlowna();
    }
    // The form has to close while its environment still exists, so the reset comes second.
    void cleanup() {
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        srodowisko.reset();
    }

    // A return that can't be saved stays open, and does not tell of a notice that was never there.
    void nieDodany() {
        Odpowiedzi odpowiedzi(false);
        {
            // The full disk lasts only for this block. Later cleanup has to close the return
            // successfully, which needs a disk that works again.
            const PelnyDysk pelny;
            dodajVatZD(vat7v20(), 5);
        }
        QCOMPARE(odpowiedzi.teksty.size(), 2);
        QVERIFY(otwarta(vat7v20()));
        QCOMPARE(ileVatZD(vat7v20()), 0);
    }

    // Nor does it close for somebody who may not open notices.
    void bezPrawa() {
        Odpowiedzi odpowiedzi;
        host().wersjaSieciowa = true;
        // Only rights that mention VAT-ZD are refused, so the return itself stays allowed and the
        // refusal can come from the notice alone.
        host().dostep = [](const QString &prawo) { return !prawo.contains("VAT-ZD"); };
        dodajVatZD(vat7v20(), 5);
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        QVERIFY(otwarta(vat7v20()));
        QCOMPARE(ileVatZD(vat7v20()), 0);
    }

    void okno() {
        dodajVatZD(vat7v20(), 5);
        QCOMPARE(zmienne().FormWersja, int(Rodzaj::VatZD));
        QCOMPARE(zmienne().oOknoFormularza->windowTitle(), "VAT-ZD - maj nr 1");
        QCOMPARE(pole(1, 2), "05");
        QCOMPARE(pole(1, 3), "");
        QCOMPARE(pole(1, 5), "01");
        QCOMPARE(pole(1, 7), "Stolarnia, 361245785");
        wpisz(1, "Hotel|9991901222|1/2020|01012020|15012020|100.40|23.09");
        wpisz(2, "Hotel|9991901222|2/2020|01022020|15022020|0.40|0.09");
        // The rows add up to 100.40 + 0.40 = 100.80, which gives 101; rounded one by one they
        // would give 100 + 0 = 100. The tax is 23.09 + 0.09 = 23.18, so 23.
        QCOMPARE(pole(2, 57), "101"); // of the sum, not of rounded rows
        QCOMPARE(pole(2, 58), "23");

        // Back in the return there is one notice; the second shows the totals of both.
        QVERIFY(URUCHOMVAT7({}, 5));
        QCOMPARE(ileVatZD(vat7v20()), 1);
        QCOMPARE(zmienne().FMapa->T(70), "1");
        dodajVatZD(vat7v20(), 5);
        QCOMPARE(zmienne().oOknoFormularza->windowTitle(), "VAT-ZD - maj nr 2");
        wpisz(1, "Kino|1234563218|3/2020|01032020|15032020|1000|230");
        // Both notices count: 100.80 + 1000 = 1100.80, shown as 1101.
        QCOMPARE(pole(2, 57), "1101");
        QVERIFY(URUCHOMVATZD(nullptr, 5, 16)); // there is none: the first
        QCOMPARE(pole(2, 3), "1/2020");
        // The first notice shows the common total as well, although the last invoice was typed on
        // the second.
        QCOMPARE(pole(2, 57), "1101");

        QVERIFY(URUCHOMVAT7({}, 5));
        usunVatZD(vat7v20(), 5);
        QVERIFY(URUCHOMVATZD(nullptr, 5, 1));
        // The second notice is the one removed, so its 1000 leaves the total and 100.80 remains.
        QCOMPARE(pole(2, 57), "101");
    }

    // The notices have no period of their own: the return takes their place, and what was typed is saved.
    void innyOkres() {
        dodajVatZD(vat7v20(), 5);
        wpisz(1, "Hotel|9991901222|1/2020|01012020|15012020|100|23");
        // The period dialog is modal and blocks the call below. The timer has to be set first; it
        // fires inside the dialog's own event loop and answers it there.
        QTimer::singleShot(0, [] {
            QWidget *okno = QApplication::activeModalWidget();
            // Entries count from 0, so index 5 is the sixth month, which the test later finds in
            // Vat7Record.
            okno->findChild<QComboBox *>()->setCurrentIndex(5);
            for (QPushButton *przycisk : okno->findChildren<QPushButton *>())
                if (przycisk->text() == "OK")
                    przycisk->click();
        });
        FORMULARZZMIENMIESIAC();
        QCOMPARE(zmienne().FormWersja, int(Rodzaj::Vat7));
        QCOMPARE(zmienne().Vat7Record, 6);
        // Going back to May shows that the row typed before the change was kept.
        QVERIFY(URUCHOMVATZD(nullptr, 5, 1));
        QCOMPARE(pole(2, 57), "100");
    }

    // Every return keeps its notices in places of its own; year files depend on them.
    void miejsca_data() {
        QTest::addColumn<QString>("deklaracja");
        QTest::addColumn<int>("rok");
        QTest::addColumn<int>("miesiac");
        QTest::addColumn<int>("flaga");
        QTest::addColumn<int>("ile");
        QTest::addColumn<int>("drugie"); // where the second notice of the period begins
        QTest::addColumn<QString>("tytul");
        const auto wiersz = [](const char *deklaracja, int rok, int miesiac, int flaga, int ile, int drugie,
                               const char *tytul) {
            QTest::addRow("%s %d", deklaracja, rok)
                << deklaracja << rok << miesiac << flaga << ile << drugie << tytul;
        };
        // The places are literal on purpose: computed ones would move along with the code they
        // check. In the monthly rows from 2015 on, the second notice moves by 870 slots a month,
        // from 7538 in May to 11018 in September, four months later. The quarterly rows step by
        // 870 as well, from 2928 to 3798.
        wiersz("VAT7", 2014, 5, 480, 481, 5538, "VAT-ZD - maj nr 2");
        wiersz("VAT7", 2015, 8, 1485, 1486, 10148, "VAT-ZD - sierpień nr 2");
        wiersz("VAT7", 2016, 5, 886, 887, 7538, "VAT-ZD - maj nr 2");
        wiersz("VAT7", 2017, 5, 886, 887, 7538, "VAT-ZD - maj nr 2");
        wiersz("VAT7", 2018, 9, 1671, 1785, 11018, "VAT-ZD - wrzesień nr 2");
        wiersz("VAT7", 2019, 5, 871, 985, 7538, "VAT-ZD - maj nr 2");
        wiersz("VAT7", 2020, 5, 872, 985, 7538, "VAT-ZD - maj nr 2");
        wiersz("VAT7D", 2014, 5, 187, 188, 2928, "VAT-ZD - kwartał 2 nr 2");
        wiersz("VAT7D", 2015, 8, 492, 493, 3798, "VAT-ZD - kwartał 3 nr 2");
        wiersz("VAT7D", 2016, 5, 293, 294, 2928, "VAT-ZD - kwartał 2 nr 2");
        wiersz("VAT7D", 2017, 5, 293, 294, 2928, "VAT-ZD - kwartał 2 nr 2");
    }
    // Writes a flag, a count and one cell straight into the year data, then checks that the
    // program finds two notices and shows that cell on the second.
    void miejsca() {
        QFETCH(QString, deklaracja);
        QFETCH(int, rok);
        QFETCH(int, miesiac);
        QFETCH(int, flaga);
        QFETCH(int, ile);
        QFETCH(int, drugie);
        // The return that init opened belongs to May 2020 and must be closed before the period
        // changes under it.
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        ustawOkresKsiegowy(rok, miesiac);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        QVERIFY(Eksporty::wywolaj("URUCHOM" + deklaracja).toBool());
        // The number of the period within the year: a month for VAT7, a quarter for VAT7D.
        const int okres = Eksporty::wywolaj("VATZDGLOWNYRECORD").toInt();
        Wartosci &dane = zmienne().FormData;
        dane[flaga] = "1";
        dane[ile] = "02";
        dane[drugie] = "Hotel";
        QCOMPARE(Eksporty::wywolaj("VATZDGLOWNYILEVATZD").toInt(), 2);
        QVERIFY(URUCHOMVATZD(nullptr, okres, 2));
        QTEST(zmienne().oOknoFormularza->windowTitle(), "tytul");
        QCOMPARE(pole(2, 1), "Hotel");
        QCOMPARE(pole(1, 4), QString::number(rok));
        const QString miesiacZawiadomienia = pole(1, 2);
        zmienne().F[1]->Sprawdz(); // The user turns the page. No month, as in a quarter, is not month "00".
        QCOMPARE(pole(1, 2), miesiacZawiadomienia);
    }

    void eDeklaracja() {
        dodajVatZD(vat7v20(), 5);
        for (int i = 1; i <= 8; ++i)
            wpisz(i, QString("Hotel|9991901222|%1/2020|01012020|15012020|100.25|10").arg(i));
        QVERIFY(URUCHOMVAT7({}, 5));
        dodajVatZD(vat7v20(), 5);
        // Row 1 stays empty to show that gaps are dropped. The prefix and dashes of this NIP are
        // gone in the declaration: 1234563218.
        wpisz(2, "Kino|PL 123-456-32-18|9/2020|01032020|15032020|1000|230");
        wpisz(3, "|9991901222|bez nazwy|||1|1");
        QVERIFY(URUCHOMVAT7({}, 5));

        const auto e = std::make_shared<EDeklaracjaWersji>(vat7v20());
        e->Stworz();
        e->StworzXML();
        QCOMPARE(e->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);
        const XMLOBJECT *wniosek =
            e->oXMLDocument->selectSingleNode("/Deklaracja/Zalaczniki/vzd:Wniosek_VAT-ZD");
        QVERIFY(wniosek);
        const XMLOBJECT *pozycje = wniosek->znajdz("PozycjeSzczegolowe", true);
        QCOMPARE(pozycje->dzieci.size(), 11u); // nine invoices and the totals
        // Eight rows of 100.25 make 802, and 1000 and 1 are added: 1803. The row without a name
        // therefore counts in the total too.
        QCOMPARE(pozycje->selectTextValue("P_10", true), "1803");
        // Index 8 is the ninth child: the eight Hotel rows come first and the empty row adds
        // nothing between.
        const XMLOBJECT &kino = *std::next(pozycje->dzieci.begin(), 8);
        QStringList teksty;
        for (const XMLOBJECT &p : kino.dzieci)
            teksty << p.Inner;
        QCOMPARE(teksty.join('|'), "Kino|1234563218|9/2020|2020-03-01|2020-03-15|1000.00|230.00");

        // What the authority would refuse is marked before anybody files it.
        EDeklaracjaInterfejs dobra(e);
        e->WypelnijWierszeIntefejsu(dobra);
        QVERIFY(dobra.lWszystkiePolaOK);
        // Spoils the NIP, the second cell of row 2 on the second notice. The declaration is then
        // built anew, since e already holds the good XML.
        zmienne().FormData[wierszVatZD(vat7v20(), 5, 2, 2) + 1] = "123";
        EDeklaracjaWersji zla(vat7v20());
        zla.Stworz();
        zla.StworzXML();
        QCOMPARE(zla.SprawdzSchemat(true), EDeklaracja::Schemat::Niezgodny);
        EDeklaracjaInterfejs przeglad(nullptr);
        zla.WypelnijWierszeIntefejsu(przeglad);
        QVERIFY(!przeglad.lWszystkiePolaOK);
        QCOMPARE(przeglad.wiersze[0].elementy[0].tekst, "Załącznik VAT-ZD: Kino");

        // The stored declaration shows its notices again, without gaps.
        const auto odczytana =
            std::dynamic_pointer_cast<EDeklaracja>(Serializacja::naObiekt(Serializacja::zObiektu(*e)));
        // From here on the pages come from the declaration after a round trip through
        // serialization, not from the year data, which still holds the spoiled NIP.
        odczytana->ObejrzyjFormularz("abc", {2020, 6, 25}, {}, {});
        QCOMPARE(zmienne().VatZDPogladIle, 2);
        QCOMPARE(odczytana->DalszychArkuszy(), 2);
        QVERIFY(odczytana->PokazDalszyArkusz(2));
        QVERIFY(zmienne().FormTylkoPodglad);
        QCOMPARE(pole(1, 5), "02");
        QCOMPARE(pole(1, 8), "abc");
        // Kino was typed in row 2 but now stands in row 1, and its date is back in the form's own
        // order of day, month and year.
        QCOMPARE(pole(2, 1), "Kino");
        QCOMPARE(pole(2, 4), "01032020");
        QCOMPARE(pole(2, 8), "");
        QCOMPARE(pole(2, 57), "1803");

        // Whoever looks at a filed return may turn to its notices, not change their number.
        odczytana->ObejrzyjFormularz("abc", {2020, 6, 25}, {}, {});
        QStringList wMenu;
        // The menu blocks its caller while it is open, so its entries are read from a timer that
        // was set beforehand.
        QTimer::singleShot(0, [&] {
            const auto *menu = qobject_cast<QMenu *>(QApplication::activePopupWidget());
            for (const QAction *pozycja : menu->actions().last()->menu()->actions())
                wMenu << pozycja->text();
            // Closing the popup lets the blocked call below return; otherwise the test would hang.
            QApplication::activePopupWidget()->close();
        });
        menuZalacznikowOtwartej(vat7v20());
        // Just the two notices are listed, with no entry to add or remove one.
        QCOMPARE(wMenu.join(','), "nr 1,nr 2");
    }
};

static const Rejestracja<VatZD> testy("vatzd");
#include "vatzd.moc"
