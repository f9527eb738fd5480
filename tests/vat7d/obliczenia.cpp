/*
 * Checks the arithmetic of the VAT-7D form in versions 5 to 8 without any ledger. Each row of the
 * first test lists the typed positions and the one changed last, then the positions expected after
 * recalculation and the number of messages shown. The second test checks the totals on a form
 * filled by obliczNumery. The rows differ mostly in position numbers, as the versions number the
 * same amounts differently.
 */
#include "pomoc.h"

#include "vat7d/strony.h"

class ObliczeniaVat7D : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void wersje_data() {
        QTest::addColumn<int>("wersja");
        QTest::addColumn<QString>("wpisane");
        QTest::addColumn<int>("zmieniona");
        QTest::addColumn<QString>("wynik");
        QTest::addColumn<int>("komunikaty");

        // The version is put in front of the name, so the same case can be listed for several
        // versions under distinct row names.
        const auto wiersz = [](int wersja, const char *nazwa, const char *wpisane, int zmieniona,
                               const char *wynik, int komunikaty = 0) {
            QTest::addRow("%d %s", wersja, nazwa) << wersja << wpisane << zmieniona << wynik << komunikaty;
        };
        // 1000 - 300 = 700 of tax, less the advances of 200 and 100, leaves 400 to pay.
        wiersz(5, "to pay after two advances", "20=1000 40=300 49=200 50=100 55=50", 40,
               "36=1000 45=300 48=700 51=400 52=0 56=0 61=0");
        // Of the refund of 100 the parts 10 and 20 are given, so the remaining one becomes 70.
        // What is not refunded, 500 - 100 = 400, is carried forward.
        wiersz(5, "the second part takes what the first leaves", "40=500 57=100 58=10 60=20", 58,
               "58=10 59=70 60=20 61=400");
        wiersz(5, "the third part takes what the second leaves", "40=500 57=100 58=10 59=20", 59, "60=70");
        wiersz(6, "to pay after two advances", "20=1000 42=300 52=200 53=100 58=50", 42,
               "39=1000 48=300 51=700 54=400 55=0 59=0 64=0");
        // The second part of 100 no longer fits a refund of 80 and is cut to it, while 200 - 80 =
        // 120 is carried forward.
        wiersz(6, "a lower refund lowers its second part", "42=200 60=80 61=0 62=100 63=0", 60,
               "61=0 62=80 63=0 64=120");
        wiersz(6, "a larger first part lowers the second", "42=200 60=100 61=30 62=100 63=0", 61,
               "61=30 62=70 63=0");
        wiersz(7, "to pay after two advances", "20=1000 43=300 53=200 54=100 59=50", 43,
               "40=1000 49=300 52=700 55=400 56=0 60=0 65=0");
        wiersz(7, "the second part takes the rest of the refund", "43=500 61=100 62=10 64=20", 61, "63=70");
        wiersz(7, "notices, not yet counted", "74=1", 74, "75=01");
        wiersz(8, "to pay after two advances", "20=1000 44=300 55=200 56=100 61=50", 44,
               "41=1000 51=300 54=700 57=400 58=0 62=0 67=0");
        // The advances exceed the tax by 800 - 700 = 100, and the 900 typed in position 60 is cut
        // to that excess.
        wiersz(8, "advances above the tax", "20=1000 44=300 55=500 56=300 60=900", 56,
               "54=700 57=0 58=100 60=100");
        // The first relief is cut from 900 to the 700 due, which leaves nothing for the second.
        wiersz(8, "reliefs take no more than is due", "20=1000 44=300 52=900 53=100", 52, "52=700 53=0 54=0");
        // The deductions are 50 + 350 = 400 against 100 of tax, and with the 20 in position 61 the
        // excess is 320. Refunding 200 leaves 120, and the relief of 9 drops to 0 as there is no
        // tax to lower.
        wiersz(8, "excess with cash registers, part of it refunded", "20=100 42=50 44=350 52=9 61=20 63=200",
               63, "51=400 52=0 54=0 62=320 63=200 64= 65= 66=200 67=120");
        wiersz(8, "refund up to the excess", "44=300 63=500", 63, "62=300 63=300 67=0");
        wiersz(8, "the third part takes the rest of the refund", "44=500 63=100 64=10 65=20", 63,
               "64=10 65=20 66=70");
        // The parts 10 and 50 leave 40 of the refund, so the 60 just typed is lowered.
        wiersz(8, "a part no larger than what the earlier ones leave", "44=500 63=100 64=10 65=50 66=60", 66,
               "64=10 65=50 66=40");
        // A positive 150 is turned into -150, with a message: 300 - 150 = 150 is deducted and 850
        // remains due.
        wiersz(8, "a correction is always a deduction", "20=1000 44=300 49=150", 49, "49=-150 51=150 54=850",
               1);
        wiersz(8, "notices, not yet counted", "75=1", 75, "76=01");
        // A number of notices already entered is kept, and 01 is filled in only where there was
        // none.
        wiersz(8, "notices, counted", "75=1 76=03", 75, "76=03");
        wiersz(8, "no notices", "75=2 76=03", 75, "76=");
    }
    void wersje() {
        QFETCH(int, wersja);
        QFETCH(QString, wpisane);
        QFETCH(int, zmieniona);
        QFETCH(QString, wynik);
        QFETCH(int, komunikaty);
        CzysteSrodowisko srodowisko;
        // Created before the calculation, so that its messages are collected. Rows expecting 0
        // also prove that no message appeared.
        Odpowiedzi odpowiedzi;
        obliczWpisane(vat7d(wersja), wpisane, zmieniona);
        sprawdzPozycje(wynik);
        QCOMPARE(odpowiedzi.teksty.size(), komunikaty);
    }

    // The totals are those of positions holding their own numbers: in version 8 the 227 in
    // position 51 equals 42 + 44 + 46 + 47 + 48. The last number passed stands right before the
    // total of deductions in versions 5 to 7, and at 48 in version 8.
    void sumy_data() {
        QTest::addColumn<int>("wersja");
        QTest::addColumn<int>("ostatnia");
        QTest::addColumn<QString>("wynik");
        QTest::newRow("5") << 5 << 44 << "35=234 36=163 45=244";
        QTest::newRow("6") << 6 << 47 << "38=329 39=229 48=264";
        QTest::newRow("7") << 7 << 48 << "39=329 40=265 49=270";
        QTest::newRow("8") << 8 << 48 << "40=329 41=226 51=227";
    }
    void sumy() {
        QFETCH(int, wersja);
        QFETCH(int, ostatnia);
        QFETCH(QString, wynik);
        CzysteSrodowisko srodowisko;
        obliczNumery(vat7d(wersja), ostatnia);
        sprawdzPozycje(wynik);
    }
};

// Enters the tests under this name during static initialisation.
static const Rejestracja<ObliczeniaVat7D> testy("obliczenia");
#include "obliczenia.moc"
