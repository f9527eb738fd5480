/*
 * Checks the arithmetic of the VAT-7 form for versions 14 to 21. A row of wersje types some
 * positions, names the one changed last and lists the results, with the number of messages
 * expected. The changed position matters, because the same amounts may be settled differently
 * depending on which was entered last. sumy checks the long totals instead, with positions filled
 * by number. Each row runs in its own clean environment, so rows do not depend on one another.
 */
#include "pomoc.h"

#include "deklaracje/strony.h"

class Obliczenia : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void wersje_data() {
        QTest::addColumn<int>("wersja");
        QTest::addColumn<QString>("wpisane");
        QTest::addColumn<int>("zmieniona");
        QTest::addColumn<QString>("wynik");
        QTest::addColumn<int>("komunikaty");

        // The version goes into the row's name, since several versions share a description. No
        // message is expected unless the row says so, so a surprising one fails the test.
        const auto wiersz = [](int wersja, const char *nazwa, const char *wpisane, int zmieniona,
                               const char *wynik, int komunikaty = 0) {
            QTest::addRow("%d %s", wersja, nazwa) << wersja << wpisane << zmieniona << wynik << komunikaty;
        };
        // Tax due is 1000 - 300 = 700, so the relief of 800 is cut to 700 and nothing is left to
        // pay.
        wiersz(14, "to pay", "20=1000 42=300 46=800 51=5", 46,
               "36=1000 45=300 46=700 47=0 48=0 50=0 51=0 55=0");
        // The excess is 100 + 1400 - 1000 = 500, and with 20 from position 49 it makes 520. The
        // refund of 600 is cut to that.
        wiersz(14, "excess", "20=1000 38=100 42=1400 49=20 51=600", 51, "48=0 50=520 51=520 55=0");
        wiersz(14, "rest of the first part goes into the second", "42=500 51=300 52=100", 52, "53=200 54=");
        wiersz(14, "second part above the rest", "42=500 51=300 52=100 53=400", 53, "52=100 53=200 54=0");
        // Entering the correction itself turns it negative, with a message: 500 - 150 = 350. In
        // the next row another position is changed, so the positive 150 stands and is added.
        wiersz(15, "correction is negative", "44=500 47=150", 47, "47=-150 48=350 53=350", 1);
        wiersz(15, "paid after all, as the register says", "44=500 47=150", 44, "47=150 48=650 53=650");
        // The parts made 100, so the refund of 120 leaves 20 more, and 50 + 20 = 70.
        wiersz(15, "higher refund goes into the second part", "44=200 54=120 55=30 56=50 57=20", 54,
               "55=30 56=70 57=20");
        wiersz(15, "rest of the first part goes into the third", "44=200 54=100 55=30 56=20", 55,
               "56=20 57=50");
        wiersz(16, "to pay", "20=1000 45=400 50=100 51=50 53=200", 45,
               "40=1000 49=400 50=100 51=50 52=450 54=0 59=0");
        wiersz(16, "reliefs take no more than is due", "20=1000 45=400 50=700 51=10", 50, "50=600 51=0 52=0");
        // Equal amounts leave nothing to pay, so the relief in 50 falls to zero, but the 7 in 53
        // still counts as excess.
        wiersz(16, "as much paid as due", "20=1000 45=1000 50=3 53=7", 45, "50=0 52=0 54=7 59=7");
        wiersz(16, "refund up to the excess", "20=1000 45=1500 53=200 55=900", 53, "52=0 54=700 55=700 59=0");
        wiersz(16, "correction is negative", "45=500 48=150", 48, "48=-150 49=350 54=350", 1);
        // The first two parts take 80 of the 100, which leaves 20 for the third. The other 100 of
        // the excess is carried forward.
        wiersz(16, "third part above the rest", "45=200 55=100 56=30 57=50 58=40", 58,
               "56=30 57=50 58=20 59=100");
        wiersz(16, "first part above the refund", "45=200 55=100 56=150 57=9 58=9", 56, "56=100 57=0 58=0");
        wiersz(16, "higher refund goes into the second part", "45=200 55=120 56=30 57=50 58=20", 55,
               "56=30 57=70 58=20");
        // The earlier parts are served first: 30 stays, 10 of the 50 remains and the third gets
        // nothing.
        wiersz(16, "lower refund", "45=200 55=40 56=30 57=50 58=20", 55, "56=30 57=10 58=0");
        wiersz(16, "rest of the first part goes into the third", "45=200 55=100 56=30 57=20", 56,
               "57=20 58=50");
        wiersz(16, "parts below the refund stay", "45=200 55=100 56=30 57=50 58=5", 58, "56=30 57=50 58=5");
        wiersz(16, "notices are counted", "67=1", 67, "68=01");
        wiersz(16, "no notices, no number", "67=2 68=03", 67, "68=");
        wiersz(17, "to pay", "20=1000 44=400 52=800 53=10 55=7", 44,
               "41=1000 51=400 52=600 53=0 54=0 56=0 61=0");
        wiersz(17, "correction is negative", "44=500 49=150", 49, "49=-150 51=350 56=350", 1);
        wiersz(17, "the part just entered stands", "44=200 57=100 58=70 59=50", 58, "58=70 59=30 60=");
        // Version 17 cuts from the other end than version 16: the last part keeps its 40, the
        // middle one gets 10 and the first nothing.
        wiersz(17, "lower refund takes from the first part", "44=200 57=50 58=30 59=30 60=40", 57,
               "58=0 59=10 60=40 61=150");
        wiersz(17, "notices are counted", "68=1", 68, "69=01");
        // 700 is due here, so the 200 for cash registers gives no excess in version 18. Version
        // 19, further down, does let it make one.
        wiersz(18, "cash registers need an excess", "20=1000 44=300 55=200 57=100", 55,
               "54=700 56=0 57=0 62=0");
        wiersz(18, "refund up to the excess", "44=700 55=200 57=1000", 57, "56=900 57=900 62=0");
        // With no refund, each of the two requests is set back to 2 with a message of its own.
        wiersz(18, "requests without a refund", "44=700 57=0 69=1 70=1", 69, "69=2 70=2", 2);
        wiersz(18, "requests with their refund", "44=700 57=700 59=700 69=1 70=1", 59, "69=1 70=1 59=700");
        wiersz(19, "cash registers alone", "20=1000 44=300 55=200", 55, "54=700 56=200 62=200");
        wiersz(20, "to pay", "20=1000 44=300", 44, "41=1000 51=300 54=700 56=0 62=0 68=0");
        wiersz(20, "cash registers take no more than is due", "20=1000 44=300 52=900 53=100", 52,
               "52=700 53=0 54=0");
        // 700 is due and 52 takes 600 of it, so only 100 of the 900 is left for 53.
        wiersz(20, "tax not collected takes the rest", "20=1000 44=300 52=600 53=900", 53,
               "52=600 53=100 54=0");
        // 1500 - 1000 + 200 = 700 is the excess, so a refund of 1000 is cut to 700.
        wiersz(20, "refund up to the excess, which holds cash registers", "20=1000 44=1500 55=200 57=1000", 57,
               "54=0 56=700 57=700 62=0");
        wiersz(20, "carried forward", "20=1000 42=100 44=1500 57=400", 57, "56=600 62=200");
        // Only one way of refund may stand. The one just entered wins, and 58 is cleared with its
        // request in 68.
        wiersz(20, "another way of refund clears the first", "44=700 57=700 58=300 59=500", 59,
               "58=0 59=500 62=0 68=0", 1);
        wiersz(20, "refund way above the refund", "44=700 57=700 58=800", 58, "58=700 59= 68=1");
        wiersz(20, "lower refund lowers its way", "44=700 57=500 58=700", 57, "57=500 58=500 62=200 68=1");
        wiersz(20, "VAT account not asked for", "44=700 57=700 58=700 68=0", 68, "58= 62=0 68=0");
        wiersz(21, "to pay", "20=1000 41=300", 41, "38=1000 48=300 51=700 53=0");
        wiersz(21, "reliefs take no more than is due", "20=100 41=30 49=90 50=10 52=7", 49,
               "49=70 50=0 51=0 53=7");
        // The excess of 20 and the 5 from position 52 make 25. Reliefs in 49 need tax due, so they
        // fall to zero.
        wiersz(21, "excess", "20=100 41=120 49=3 52=5", 41, "49=0 51=0 53=25");
    }
    void wersje() {
        QFETCH(int, wersja);
        QFETCH(QString, wpisane);
        QFETCH(int, zmieniona);
        QFETCH(QString, wynik);
        QFETCH(int, komunikaty);
        CzysteSrodowisko srodowisko;
        Odpowiedzi odpowiedzi;
        // The changed position is passed along with the typed ones, so the calculation runs as
        // after an edit of that field.
        obliczWpisane(wersjaNumer(wersja), wpisane, zmieniona);
        sprawdzPozycje(wynik);
        QCOMPARE(odpowiedzi.teksty.size(), komunikaty);
    }

    void sumy_data() {
        QTest::addColumn<int>("wersja");
        QTest::addColumn<int>("ostatnia");
        QTest::addColumn<QString>("wynik");
        QTest::newRow("14") << 14 << 44 << "35=234 36=163 45=244";
        QTest::newRow("15") << 15 << 46 << "38=329 39=229 48=217";
        QTest::newRow("16") << 16 << 47 << "39=329 40=265 49=222";
        QTest::newRow("20") << 20 << 50 << "40=329 41=226 51=326";
        // Positions up to the last one given hold their own numbers, so a term left out or taken
        // twice changes the total. Here 48 is 39 + 41 + 43 + 44 + 45 + 46 + 47 = 305.
        QTest::newRow("21") << 21 << 47 << "37=263 38=190 48=305";
    }
    void sumy() {
        QFETCH(int, wersja);
        QFETCH(int, ostatnia);
        QFETCH(QString, wynik);
        CzysteSrodowisko srodowisko;
        obliczNumery(wersjaNumer(wersja), ostatnia);
        sprawdzPozycje(wynik);
    }
};

static const Rejestracja<Obliczenia> testy("obliczenia");
#include "obliczenia.moc"
