/*
 * Checks income tax by the scale and at the flat rate against amounts worked out beforehand. Rows
 * of year, month, base and expected tax feed one scale test; a second test covers the scale
 * without the reducing amount, the flat rate and years without rates.
 */
#include "pomoc.h"

#include "host/podatekdochodowy.h"

class Podatek : public QObject {
    Q_OBJECT
private Q_SLOTS:
    // The threshold belongs to the lower bracket; a złoty above it is taxed at the higher rate.
    void skala_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<int>("miesiac");
        QTest::addColumn<double>("podstawa");
        QTest::addColumn<double>("podatek");
        const auto wiersz = [](int rok, int miesiac, double podstawa, double podatek) {
            QTest::addRow("%d-%02d %.0f", rok, miesiac, podstawa) << rok << miesiac << podstawa << podatek;
        };
        wiersz(2007, 1, 3013, 0); // 572.47 less 572.54
        wiersz(2007, 12, 43405, 7674.41);
        // Up to 43405 the tax is 7674.41, then 30% of the next 42123 adds 12636.90. The 100 above
        // 85528 in the next row adds 40.
        wiersz(2007, 1, 85528, 20311.31);
        wiersz(2007, 1, 85628, 20351.31);
        wiersz(2008, 1, 44590, 7896.25);
        wiersz(2008, 1, 85529, 20178.05);
        wiersz(2016, 6, 85528, 14839.02);
        wiersz(2016, 6, 100000, 19470.06);
        wiersz(2017, 1, 85528, 14839.02);
        // One złoty over the threshold costs the reducing amount too: 15395.04 + 0.32, with
        // nothing taken off.
        wiersz(2018, 1, 85529, 15395.36);
        wiersz(2019, 8, 10000, 1243.98);
        wiersz(2019, 9, 10000, 1226.70);
        wiersz(2019, 9, 100000, 19812.26);
        wiersz(2021, 1, 10000, 1174.88);
        wiersz(2021, 1, 100000, 19170.80);
        wiersz(2021, 1, -500, 0);
    }
    void skala() {
        const CzysteSrodowisko srodowisko;
        QFETCH(int, rok);
        QFETCH(int, miesiac);
        QFETCH(double, podstawa);
        QTEST(PODATEKDOCHODOWY::obliczPodatek(podstawa, rok, miesiac).value(), "podatek");
    }

    void inaczej() {
        const CzysteSrodowisko srodowisko;
        using namespace PODATEKDOCHODOWY;
        QCOMPARE(obliczPodatek(10000, 2020, 5, false), 1700);
        // 8246.95 up to 43405, then 30% of 100.
        QCOMPARE(obliczPodatek(43505, 2007, 5, false), 8276.95);
        QCOMPARE(obliczPodatekLiniowy(12345, 2020, 5), 2345.55);
        QCOMPARE(obliczPodatekLiniowy(-1, 2020, 5), 0);
        // No value, which differs from a tax of 0.
        QVERIFY(!obliczPodatek(10000, 2022, 1));
        QVERIFY(!obliczPodatekLiniowy(10000, 2023, 1));
        QVERIFY(!obliczPodatek(10000, 2006, 12));
    }
};

static const Rejestracja<Podatek> podatek("podatek");
#include "podatek.moc"
