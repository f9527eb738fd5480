/*
 * Checks the versions of the VAT-12 without any books: which one a month belongs to, where it
 * stores its positions and how it recalculates them. Each test takes its cases from the table of
 * the same name and finds the version through rodzinaVat12 or wersjeVat12. The two that work on
 * the shared variables build a CzysteSrodowisko of their own, so their rows do not affect each
 * other; looking up a version needs none.
 */
#include "pomoc.h"

#include "deklaracje/strony.h"
#include "forms/vat12/wersje.h"
#include "host/zmienne.h"

class Wersje : public QObject {
    Q_OBJECT
private Q_SLOTS:
    // The rows stand on both sides of each change: March and April 2013, December 2015 and January
    // 2016, June and July 2018.
    void okresy_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<int>("miesiac");
        QTest::addColumn<int>("wersja");
        for (const auto &[rok, miesiac, wersja] :
             std::initializer_list<std::tuple<int, int, int>>{{2012, 12, 1},
                                                              {2013, 3, 1},
                                                              {2013, 4, 2},
                                                              {2015, 12, 2},
                                                              {2016, 1, 3},
                                                              {2018, 6, 3},
                                                              {2018, 7, 4},
                                                              {2022, 1, 4}})
            QTest::addRow("%d-%d", rok, miesiac) << rok << miesiac << wersja;
    }
    void okresy() {
        QFETCH(int, rok);
        QFETCH(int, miesiac);
        QTEST(rodzinaVat12.wersja(rok, miesiac).numer, "wersja");
    }

    // Where March keeps its positions. Year files depend on these numbers.
    void miejsca_data() {
        // March begins after two months of 100 places, so position 1 is at 201. A key such as 9.2
        // is the second part of position 9.
        QTest::addColumn<int>("wersja");
        QTest::addColumn<QString>("miejsca");
        QTest::newRow("1") << 1
                           << "1=201 4=202 7=205 8=208 9=212 9.2=213 9.3=214 10=217 19=226 20=227 23=230 "
                              "24=231 27=233 28=234";
        QTest::newRow("2")
            << 2 << "1=201 4=202 7=205 8=208 9=212 9.2=213 9.3=214 10=215 13=218 14=219 15=220 17=221 18=222";
        // Position 2 comes after the last of the others here, at 223, and at 224 in version 4, so
        // positions 10 and 13 stay at 215 and 218 as in version 2.
        QTest::newRow("3") << 3 << "1=201 2=223 4=202 8=208 9=212 9.3=214 10=215 13=218 15=220 17=221 18=222";
        QTest::newRow("4")
            << 4 << "1=201 2=224 4=202 8=208 9=212 9.3=214 10=215 13=218 14=219 16=221 18=222 19=223";
    }
    void miejsca() {
        QFETCH(int, wersja);
        QFETCH(QString, miejsca);
        CzysteSrodowisko srodowisko;
        // Versions count from 1, the array from 0.
        sprawdzMiejsca(*wersjeVat12()[size_t(wersja - 1)], miejsca);
    }

    // Amounts round to whole units: 4 % of 1015 is 40.6, so 41, and 4 % of -12345 is -493.8, so
    // -494. The relief is cut to the tax, 50 to 40 or 600 to 494. A change outside the sales
    // leaves the tax alone: 147 stays although 4 % of 3705 would be 148.
    void obliczenia_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<QString>("wpisane");
        QTest::addColumn<int>("zmieniona");
        QTest::addColumn<QString>("wynik");
        QTest::newRow("sales") << 2019 << "10=1015" << 10 << "11=41 13=41";
        QTest::newRow("taken back") << 2019 << "10=-12345" << 10 << "11=-494 12= 13=0";
        QTest::newRow("at most the tax") << 2017 << "11=40 12=50" << 12 << "12=40 13=0";
        QTest::newRow("the register's tax stays") << 2019 << "10=3705 11=147 12=20" << 12 << "11=147 13=127";
        QTest::newRow("another field") << 2014 << "10=1000 11=30 12=35" << 7 << "11=30 12=30 13=";
        QTest::newRow("3 % until 2010") << 2010 << "20=12345" << 20 << "21=370 23=370";
        QTest::newRow("4 % from 2011") << 2011 << "20=12345 22=600" << 20 << "21=494 22=494 23=0";
    }
    void obliczenia() {
        QFETCH(int, rok);
        QFETCH(QString, wpisane);
        QFETCH(int, zmieniona);
        QFETCH(QString, wynik);
        CzysteSrodowisko srodowisko;
        // CzysteSrodowisko starts in 2020, so the year of the row has to be set after it.
        host().RokKsiegowy = rok;
        obliczWpisane(rodzinaVat12.wersja(rok, 12), wpisane, zmieniona);
        sprawdzPozycje(wynik);
    }
};

static const Rejestracja<Wersje> testy("wersje");
#include "wersje.moc"
