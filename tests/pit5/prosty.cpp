#include "strony.h"

// The simplified sheets.
class TestProstego : public QObject {
    Q_OBJECT

    // "Firma;1000;400;50;0;10;5" a row: name, revenue, costs, share, whether it is let, contributions
    static void wpiszWiersze(const QString &wiersze) {
        int pole = 0;
        for (const QString &wiersz : wiersze.split(' ', Qt::SkipEmptyParts)) {
            for (int i = 0; i <= wiersz.count(';'); ++i)
                zmienne().F[2]->Pole[pole + i + 1].tresc = wiersz.section(';', i, i);
            pole += polWierszaProstego;
        }
    }

private Q_SLOTS:
    void sumy_data() {
        QTest::addColumn<bool>("liniowy");
        QTest::addColumn<QString>("wiersze");
        QTest::addColumn<QString>("wpisy");
        QTest::addColumn<QString>("pola");

        // The loss from business is not set off against what is let. 17% of 4,000 is 680, less 525.12.
        QTest::newRow("skala") << false << "Firma;1000;1600;50;0;90;0 Najem;5000;400;100;1;0;0"
                               << "1.10=510 1.12=200 1.14=200.4 1.23=100.4"
                               << "2.8=500.00 2.9=800.00 2.10=-300.00 1.6=5500.00 1.7=1200.00 1.8=4600.00 "
                                  "1.9=300.00 1.11=90.00 1.16=3999.60 1.17=4000 1.18=154.88 1.22=154.88 "
                                  "1.23=100 1.24=55";
        // 19% of 20,000 - 1,000 is 3,610; 310 of health contributions and 3,000 paid before leave 300.
        QTest::newRow("liniowy")
            << true << "Firma;30000;10000;100;0;1000;310 Druga;0;0;50;0;0;0"
            << "1.12=999 1.20=999 1.23=3000"
            << "1.8=20000.00 1.12=0.00 1.16=19000.00 1.18=3610.00 1.20=0.00 1.22=3300.00 "
               "1.24=300";
        QTest::newRow("liniowy, strata") << true << "Firma;100;300;100;0;10;10"
                                         << ""
                                         << "1.8=0.00 1.9=200.00 1.16=0.00 1.18=0.00 1.22=0.00 1.24=0";
    }
    void sumy() {
        const CzysteSrodowisko srodowisko;
        QFETCH(bool, liniowy);
        QFETCH(QString, wiersze);
        QFETCH(QString, wpisy);
        QFETCH(QString, pola);
        const OpisPit5 &opis = liniowy ? prostyPit5L() : prostyPit5();
        stronyBezOkna(opis, 4);
        wpiszWiersze(wiersze);
        wpisz(opis, wpisy);
        zmianaPit5(2, 1, nullptr, true);
        sprawdzPola(pola);
    }

    // Losses of earlier years are deducted from the month on in which they were typed; the rest belongs to
    // its month.
    void stratyZLatUbieglych() {
        const CzysteSrodowisko srodowisko;
        const OpisPit5 &opis = prostyPit5();
        stronyBezOkna(opis, 4);
        wpisz(opis, "1.10=500 1.13=7");
        zmianaPit5(1, 10, nullptr);
        for (int m = 1; m <= 12; ++m) {
            QCOMPARE(opis.miejsce(1, 10).tekst(m), m >= 4 ? "500" : "");
            QCOMPARE(opis.miejsce(1, 13).tekst(m), m == 4 ? "7" : "");
        }
    }
};

static const Rejestracja<TestProstego> rejestracja("prosty");
#include "prosty.moc"
