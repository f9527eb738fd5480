/*
 * Turns points given in form units into clicks and checks which field they choose, what they do to
 * its value and where they put the caret. The two data-driven tests build a page with a single
 * field per row and click it once, so the rows hold the geometry and the expected result. The last
 * test works in window pixels instead and follows the scroll bars while the page is dragged,
 * wheeled and set by an exported function.
 */
#include "probnastrona.h"

#include "host/eksport.h"

// Clicks and drags at places of the page, given in form units.
class Mysz : public QObject {
    Q_OBJECT

    std::optional<CzysteSrodowisko> srodowisko;

    static CPole pole(int typ, const QString &tresc = {}, double dl = 4, QSizeF size = {900, 50}) {
        CPole nowe({.pos = {300, 2500}, .size = size, .tresc = tresc, .typ = typ, .dl = dl});
        if (typ == Typ::Lista)
            nowe.opcje = {{5, "pięć"}, {7, "siedem"}};
        return nowe;
    }
    static CPole wKomorkach(CPole nowe) {
        nowe.pola = true;
        return nowe;
    }

private Q_SLOTS:
    void init() { srodowisko.emplace(); }
    void cleanup() { srodowisko.reset(); }

    // Where fields overlap the later one wins, but a field that is merely displayed doesn't take
    // the click.
    void wyborPola() {
        Odpowiedzi odpowiedzi;
        ProbneOkno okno;
        // Field 2 lies over the right half of field 1, the hidden one over its left.
        Formularz &strona =
            okno.dodajStrone({CPole({.pos = {300, 2500}, .size = {600, 50}}),
                              CPole({.pos = {600, 2500}, .size = {600, 50}, .typ = Typ::ZakresOd1, .dl = 12}),
                              CPole({.pos = {300, 2500}, .size = {100, 50}, .typ = Typ::Wyswietlane})});
        okno.wejdz(1, 0);
        // 350 lies in fields 1 and 3, 700 in 1 and 2. 1205 is 5 units past the right edge of field
        // 2, which ends at 600 + 600 = 1200, and still counts as a hit.
        const std::pair<QPointF, int> klikniecia[] = {
            {{350, 2520}, 1}, {{700, 2520}, 2}, {{1205, 2520}, 2}, {{1500, 2300}, 0}, {{700, 2520}, 2}};
        for (const auto &[punkt, numer] : klikniecia) {
            okno.kliknij(strona, punkt);
            QCOMPARE(strona.aktPole, numer);
        }
        // Above the limit of 12 given as dl, so the click on field 1 is refused and field 2 stays
        // active.
        strona.Pole[2].tresc = "13";
        okno.kliknij(strona, {350, 2520});
        QCOMPARE(strona.aktPole, 2);
        QVERIFY(odpowiedzi.teksty.contains("Wartość nieprawidłowa"));
    }

    void klikniecie_data() {
        QTest::addColumn<CPole>("pierwsze");
        QTest::addColumn<double>("x");
        QTest::addColumn<QString>("wynik");
        // Four boxes stand at 300, 600, 900 and 1200; a box is hit up to 125 units from its middle.
        QTest::newRow("kwadrat") << pole(Typ::Wybor, "2") << 1195. << "4";
        // Clicking the chosen box takes the choice back, which is stored as -1 and not as empty
        // text.
        QTest::newRow("kwadrat wybrany") << pole(Typ::Wybor, "2") << 600. << "-1";
        // 150 units from the boxes at 600 and 900 alike, so neither is hit.
        QTest::newRow("między kwadratami") << pole(Typ::Wybor, "2") << 750. << "2";
        // Sixteen boxes stand 900 / 15 = 60 units apart. Several are within 125 of 414, and the
        // third, at 300 + 2 * 60 = 420, is nearest.
        QTest::newRow("najbliższy kwadrat") << pole(Typ::Wybor, "1", 16) << 414. << "3";
        QTest::newRow("krzyżyk") << pole(Typ::Krzyzyk) << 310. << "1";
        // The cross is hit near the left edge and not over the whole 900 units of the field.
        QTest::newRow("obok krzyżyka") << pole(Typ::Krzyzyk) << 500. << "";
        QTest::newRow("skreślenie") << pole(Typ::Skreslenie, "1") << 900. << "0";
        // With two options a click leaves 7 for the other one.
        QTest::newRow("lista") << pole(Typ::Lista, "7") << 900. << "5";
    }
    void klikniecie() {
        QFETCH(CPole, pierwsze);
        QFETCH(double, x);
        ProbneOkno okno;
        Formularz &strona = okno.dodajStrone({pierwsze});
        okno.wejdz(1, 0);
        okno.kliknij(strona, {x, 2525});
        QTEST(strona.Pole[1].tresc, "wynik");
        // A click that leaves the text as it was must not be reported as a change.
        QCOMPARE(okno.zmiany.size(), strona.Pole[1].tresc == pierwsze.tresc ? 0 : 1);
    }

    // The caret goes between the letters that were clicked.
    void karetka_data() {
        QTest::addColumn<CPole>("pierwsze");
        QTest::addColumn<QPointF>("punkt");
        QTest::addColumn<int>("kursor");
        // The width of one m in form units: the font is the one for a field 50 units high, in
        // pixels, and 2100 / 800 turns the measured pixels back into units. The points thus fit
        // whatever font is present.
        const double litera = szerokoscTekstu("m", pismoPola(50 * 1123 / 2950.)) * 2100 / 800;
        const QString linie = "mmm\rmm";
        // The caret is counted from 1, before the first letter. 2.2 letters in, the nearest gap is
        // the one after the second, which is 3.
        QTest::newRow("na literze") << pole(Typ::Tekst, "mmmmmm") << QPointF(300 + 2.2 * litera, 2520) << 3;
        QTest::newRow("za tekstem") << pole(Typ::Tekst, "mmmmmm") << QPointF(1100, 2520) << 7;
        QTest::newRow("przed tekstem") << pole(Typ::Tekst, "mmmmmm") << QPointF(295, 2520) << 1;
        QTest::newRow("liczba z prawej") << pole(Typ::Liczba, "111111", 9) << QPointF(1205, 2520) << 7;
        // Nine cells share 900 units, so 450 falls into the second, from 400 to 500.
        QTest::newRow("komórka") << wKomorkach(pole(Typ::Liczba, "123", 9)) << QPointF(450, 2520) << 2;
        // The fifth cell is empty, and the caret goes to the first free place behind the three
        // digits.
        QTest::newRow("pusta komórka") << wKomorkach(pole(Typ::Liczba, "123", 9)) << QPointF(750, 2520) << 4;
        // A date takes the caret to its end wherever it is clicked.
        QTest::newRow("data") << pole(Typ::Data, "01022021") << QPointF(350, 2520) << 9;
        // The line break counts as a character: the first line ends at caret 4 and the second
        // begins at 5, so one letter into it is 6 and the end of the text 7.
        QTest::newRow("pierwsza linia")
            << pole(Typ::Tekst, linie, 99, {900, 250}) << QPointF(1100, 2730) << 4;
        QTest::newRow("druga linia") << pole(Typ::Tekst, linie, 99, {900, 250}) << QPointF(300 + litera, 2680)
                                     << 6;
        QTest::newRow("pod tekstem") << pole(Typ::Tekst, linie, 99, {900, 250}) << QPointF(320, 2510) << 7;
    }
    void karetka() {
        QFETCH(CPole, pierwsze);
        QFETCH(QPointF, punkt);
        ProbneOkno okno;
        Formularz &strona = okno.dodajStrone({pierwsze});
        okno.wejdz(1, 0);
        okno.kliknij(strona, punkt);
        QTEST(strona.PoleKursor, "kursor");
    }

    // The page follows the hand, the wheel and the bars.
    void przesuwanie() {
        // Smaller than the page, so that the bars have room to move.
        ProbneOkno okno({600, 500});
        Formularz &strona = okno.dodajStrone({pole(Typ::Tekst)});
        okno.wejdz(1, 0);
        const auto polozenie = [] { return QPoint(zmienne().oScrH->value(), zmienne().oScrV->value()); };
        const QPoint poczatek = polozenie();
        QWindow *okienko = okno.okno.windowHandle();
        QTest::mousePress(okienko, Qt::LeftButton, {}, {300, 300});
        QTest::mouseMove(okienko, {290, 260});
        QCOMPARE(polozenie(), poczatek + QPoint(10, 40));
        QCOMPARE(strona.x, polozenie().x());
        QTest::mouseMove(okienko, {290, 5}); // over the toolbar the page waits
        // The distance is counted from the press again, 300 - 250 = 50, so the move over the
        // toolbar has left nothing behind.
        QTest::mouseMove(okienko, {290, 250});
        QCOMPARE(polozenie(), poczatek + QPoint(10, 50));
        // The release comes over the toolbar and must still end the drag.
        QTest::mouseRelease(okienko, Qt::LeftButton, {}, {290, 5});
        QTest::mouseMove(okienko, {290, 200});
        QCOMPARE(polozenie(), poczatek + QPoint(10, 50));

        QWheelEvent kolko({300, 300}, okno.okno.mapToGlobal(QPointF(300, 300)), {}, {0, -120}, Qt::NoButton,
                          {}, Qt::NoScrollPhase, false);
        // Marks the event as coming from the window system. sendEvent() would clear the mark, so
        // notify() is called directly.
        QSpontaneKeyEvent::setSpontaneous(&kolko);
        qApp->notify(okno.Z->wybrana(), &kolko);
        QVERIFY(polozenie().y() > poczatek.y() + 50);
        QCOMPARE(strona.y, strona.wY - zmienne().oScrV->value() - zmienne().oScrV->pageStep());

        // The host, too, may set the bars to where a page stands.
        strona.x = 7;
        QVariantList argumenty{QVariant::fromValue(&strona)};
        Eksporty::wywolaj("SCROLLEUSTAW", argumenty);
        QCOMPARE(polozenie().x(), 7);
        QVERIFY_EXCEPTION_THROWN(Eksporty::wywolaj("SCROLLEUSTAW"), std::invalid_argument);
    }
};

static const Rejestracja<Mysz> mysz("mysz");
#include "mysz.moc"
