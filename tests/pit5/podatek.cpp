#include "strony.h"

#include "host/zmienne.h"

// The sums of the official forms, computed by hand from the rules that they state.
class TestSum : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void sumy_data() {
        QTest::addColumn<bool>("liniowy");
        QTest::addColumn<int>("miesiac");
        QTest::addColumn<QString>("wpisy");
        QTest::addColumn<QString>("pola");

        // 31,000 - 15,000 from business (one of the two with a loss), 3,000 - 500 from rent; 1,000 of an old
        // loss; 900 + 100 of deductions; 17% of 16,500 less 525.12 is 2,279.88; less 600 of health
        // contributions.
        QTest::newRow("PIT-5, March")
            << false << 3
            << "K1/1=50;10000;4000 K1/2=50;12000;4000 K1/3=50;8000;4000 "
               "K2/2=100;1000;3000 M1/1=50;1000;500 M1/2=50;1000;0 M1/3=50;1000;0 "
               "D32/1=1000 E34/1=300 E34/2=300 E34/3=300 G41/1=100 "
               "J46/1=200 J46/2=200 J46/3=200 3.2=700 3.13=100.40"
            << "1.17=31000.00 1.18=15000.00 1.19=16000.00 1.20=0.00 "
               "1.21=3000.00 1.22=500.00 1.23=2500.00 1.27=18500.00 1.30=1000.00 "
               "1.31=17500.00 2.1=900.00 2.12=100.00 2.13=16500.00 2.15=16500 "
               "2.16=2279.88 2.17=600.00 3.1=1680 3.2=700 3.3=980 3.4=1680 3.13=100 "
               "3.14=880 3.16=880 3.22=50 3.23=30000.00 3.25=18000.00 3.31= "
               "3.32=1000.00 3.34=0.00 3.35=2000.00";
        // Every kind of row counts: own, exempt, and those of the attachment.
        QTest::newRow("PIT-5, all rows")
            << false << 1
            << "K4/1=100;10;1 L2/1=100;20;2;5;6 K5/1=100;40;3 K10/1=100;80;4 M2/1=100;7;1 M8/1=100;9;2"
            << "1.17=150.00 1.18=10.00 1.21=16.00 1.22=3.00 4.31=5.00 4.32=6.00 6.10=120.00 6.11=7.00 "
               "6.12=113.00 6.56=9.00 6.59=0.00";
        // Deductions take no more than the income, in the order of the form; so do those from the tax.
        QTest::newRow("PIT-5, deductions above the income")
            << false << 1 << "K1/1=100;10000;0 D31/1=4000 D32/1=9000 E34/1=50 J46/1=1000"
            << "1.29=4000.00 1.30=6000.00 1.31=0.00 2.1=0.00 2.13=0.00 2.16=0.00 2.17=0.00 3.1=0 3.16=0";
        // A loss is made up for before anything is added to the base.
        QTest::newRow("PIT-5, loss below what is added") << false << 1 << "K1/1=100;0;1000 2.14=1500.70"
                                                         << "1.20=1000.00 2.15=501";
        QTest::newRow("PIT-5, loss as high") << false << 1 << "K1/1=100;0;1000 2.14=1000"
                                             << "2.15=0";
        QTest::newRow("PIT-5, advances paid above the tax")
            << false << 2 << "K1/1=100;20000;0 3.2=5000 3.15=7"
            << "2.16=2874.88 3.1=2875 3.3=0 3.4=5000 3.14=0 3.16=7";

        // 19% of 45,000 - 5,000 - 1,500 is 7,315; less 700.
        QTest::newRow("PIT-5L, February")
            << true << 2
            << "K1/1=100;30000;10000 K1/2=100;30000;5000 D23/2=5000 D24/1=700 D24/2=800 G29/1=350 G29/2=350 "
               "2.7=3000.49 2.18=9999 2.20=20"
            << "1.17=60000.00 1.18=15000.00 1.19=45000.00 1.21=5000.00 1.22=1500.00 2.1=38500.00 2.3=38500 "
               "2.4=7315.00 2.5=700.00 2.6=6615.00 2.7=3000 2.8=3615 2.9=6615 2.18=3615 2.19=0 2.21=20 "
               "3.6=60000.00";
        QTest::newRow("PIT-5L, neither income nor loss") << true << 1 << "2.2=100"
                                                         << "2.3=100 2.4=19.00";
        QTest::newRow("PIT-5L, loss") << true << 1 << "K1/1=100;0;100 2.2=100 D24/1=10"
                                      << "1.20=100.00 1.22=0.00 2.3=0 2.4=0.00";
    }
    void sumy() {
        const CzysteSrodowisko srodowisko;
        QFETCH(bool, liniowy);
        QFETCH(int, miesiac);
        QFETCH(QString, wpisy);
        QFETCH(QString, pola);
        const OpisPit5 &opis = liniowy ? formularzPit5L() : formularzPit5();
        stronyBezOkna(opis, miesiac);
        wpisz(opis, wpisy);
        zmianaPit5(1, 1, nullptr, true);
        sprawdzPola(pola);
    }

    // The tax of years whose law the program does not know is the user's.
    void podatekWpisany() {
        const CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(2022, 1);
        const OpisPit5 &opis = formularzPit5();
        stronyBezOkna(opis, 1);
        wpisz(opis, "K1/1=100;50000;0");
        zmianaPit5(1, 1, nullptr, true);
        sprawdzPola("2.15=50000 2.16= 3.16=0");
        QVERIFY(zmienne().F[2]->Pole[16].editable);
        zmienne().F[2]->Pole[16].tresc = "3600";
        zmianaPit5(2, 16, nullptr);
        sprawdzPola("2.16=3600 3.16=3600");
        QCOMPARE(opis.miejsce(2, 16).tekst(1), "3600");
    }

    void opisFirmyObowiazujeDoKoncaRoku() {
        const CzysteSrodowisko srodowisko;
        const OpisPit5 &opis = formularzPit5();
        stronyBezOkna(opis, 5, 2);
        const WierszPit5 firma = opis.dzialalnosci(8)[11]; // on the second attachment
        QCOMPARE(firma.strona, 7);
        Formularz &strona = *zmienne().F[firma.strona];
        strona.p(firma.pole + 2, QString("Tartak"));
        zmianaPit5(7, firma.pole + 2, nullptr);
        QStringList miesiace;
        for (int m = 1; m <= 12; ++m)
            miesiace << firma.dane[2].tekst(m);
        QCOMPARE(miesiace.join(' ').simplified(), QString("Tartak ").repeated(8).trimmed());
        QCOMPARE(miesiace.indexOf("Tartak"), 4);

        // Computing another month anew does not carry anything.
        zmienne().Pit5Record = 1;
        strona.p(firma.pole + 2, QString());
        zmianaPit5(7, firma.pole + 2, nullptr, true);
        QCOMPARE(firma.dane[2].tekst(5), "Tartak");
    }

    void podgladNiczegoNieLiczy() {
        const CzysteSrodowisko srodowisko;
        stronyBezOkna(formularzPit5(), 1);
        wpisz(formularzPit5(), "K1/1=100;50000;0");
        zmienne().FormTylkoPodglad = true;
        zmianaPit5(1, 1, nullptr, true);
        sprawdzPola("1.17= 2.16=");
    }
};

static const Rejestracja<TestSum> rejestracja("podatek");
#include "podatek.moc"
