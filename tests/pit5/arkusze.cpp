/*
 * Tests the sheets in which a form field is summed month by month. The first test walks through
 * the fields of both forms, opens a sheet wherever a field has one, enters amounts for two months
 * and checks what the field then shows. The others check the rows of one sheet and the kinds that
 * have none. The pages are made without a window and live in the shared variables, as do the
 * sheet's column types and names.
 */
#include "strony.h"

// Summing sheets: every field that has one shows what was entered there.
class TestArkuszy : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void kazdePoleMaSwojArkusz_data() {
        QTest::addColumn<bool>("liniowy");
        QTest::addColumn<int>("arkuszy");
        // 12 positions and 4 businesses, 2 of them exempt with 5 fields, 2 rentals; 12 rows on each
        // attachment
        QTest::newRow("PIT-5") << false << 12 + 4 * 3 + 2 * 5 + 2 * 3 + 2 * 12 * 3;
        // 87 sheets here and 112 above. The count catches a field that has lost its sheet, which
        // the loop would merely skip.
        QTest::newRow("PIT-5L") << true << 3 + 4 * 3 + 2 * 12 * 3;
    }
    void kazdePoleMaSwojArkusz() {
        QFETCH(bool, liniowy);
        const OpisPit5 &opis = liniowy ? formularzPit5L() : formularzPit5();
        int ile = 0;
        const CzysteSrodowisko srodowisko;
        stronyBezOkna(opis, 3, 2);
        for (int strona = 1; strona <= zmienne().F.dlugosc(); ++strona)
            for (int pole = 1; pole <= zmienne().F[strona]->Pole.dlugosc(); ++pole) {
                Formularz &ta = *zmienne().F[strona];
                if (ta.Pole[pole].sumator == 0)
                    continue;
                ++ile;
                // Entries made for the field before must not flow into this one.
                zmienne().FormSData = zmienne().FormSDataAd = {};
                QVERIFY(ta.Pole[pole].editable); // the engine opens none over others
                const auto wpiszMiesiac = [&](int miesiac, const QString &kwota) {
                    // The sheet's column types and names start out empty each time it is opened.
                    zmienne().sumatortypy = Tablica<int>(8);
                    zmienne().sumatornazwy = Tablica<QString>(8);
                    const auto arkusz = zrobArkusz(opis, miesiac, ta.Pole[pole].sumator, strona, pole);
                    QVERIFY(arkusz->Pole[arkusz->aktPole].editable);
                    arkusz->Pole[arkusz->aktPole].tresc = kwota;
                    // Closing the sheet gives back the number of the field it was opened from.
                    QCOMPARE(zakonczArkusz(opis, *arkusz), pole);
                };
                wpiszMiesiac(1, "-10");
                wpiszMiesiac(3, "-7"); // what lowers an income may be negative, and is not capped then
                const QString co = QString("%1.%2").arg(strona).arg(pole);
                // Fields with six decimal places hold a share, which is not added up: March's -7
                // replaces January's -10, while amounts give -17.00.
                const bool udzial = ta.Pole[pole].ilMPprzecinku == 6;
                sprawdzPola(co + (udzial ? "=-7" : "=-17.00"));
            }
        QTEST(ile, "arkuszy");
    }

    void wiersze() {
        const CzysteSrodowisko srodowisko;
        const OpisPit5 &opis = formularzPit5();
        stronyBezOkna(opis, 2);
        // Each month has a share and four amounts.
        wpisz(opis, "L1/1=50;1000;100;10;1 L1/2=60;2000;200;20;2 L1/3=70;9;9;9;9");
        zmienne().sumatortypy = Tablica<int>(8);
        zmienne().sumatornazwy = Tablica<QString>(8);
        // Opened for February, so March's row stays out: the last row adds 1000 and 2000 to 3000,
        // and leaves the share at zero.
        const auto arkusz = zrobArkusz(opis, 2, 17, 4, 15);
        QStringList teksty;
        for (const CPole &komorka : arkusz->Pole)
            teksty << komorka.tresc;
        QCOMPARE(teksty.join(' '),
                 "50 1000 100 10 1 60 2000 200 20 2 0.000000 3000.0000 300.0000 30.0000 3.0000");
        // With five cells a row, February starts at 6, so 9 is its fourth column, the one whose
        // name is checked next.
        QCOMPARE(arkusz->aktPole, 9); // the column of the clicked field, in February
        QCOMPARE(zmienne().sumatornazwy[4], "D.zwol.od pod.");
    }

    void inneRodzajeNieMajaArkusza() {
        const CzysteSrodowisko srodowisko;
        stronyBezOkna(formularzPit5(), 1);
        // For these kinds no sheet is made, whichever page asks.
        for (int rodzaj : {0, 5, 9, 33, 43})
            for (int strona = 1; strona <= 6; ++strona)
                QVERIFY(!zrobArkusz(formularzPit5(), 1, rodzaj, strona, 1));
    }
};

static const Rejestracja<TestArkuszy> rejestracja("arkusze");
#include "arkusze.moc"
