/*
 * Checks three small rules of the form engine: the quarter of a month, the settlement period that
 * follows from a form's kind and edition, and the handling of dashes in NIP fields. The last two
 * take their input from the shared zmienne() instead of arguments, so their tests make a
 * CzysteSrodowisko before writing there.
 */
#include "pomoc.h"

#include "engine/okno.h"

class Drobne : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void kwartalMiesiaca() {
        // The months lie at the edges of quarters: 3 still gives 1, while 4 gives 2. The first
        // pair is spelled out because the list's element type is deduced from it.
        for (const auto &[miesiac, kwartal] : {std::pair(1, 1), {3, 1}, {4, 2}, {9, 3}, {10, 4}, {12, 4}})
            QCOMPARE(MIESIACNAKWARTAL(miesiac), kwartal);
    }

    void okresRozliczenia_data() {
        QTest::addColumn<int>("rodzaj");
        QTest::addColumn<double>("wydanie");
        QTest::addColumn<int>("okres");
        QTest::newRow("PIT-5, as the partner chose") << 1 << 2007.0 << 2;
        QTest::newRow("PIT-5 of older years") << 1 << 2006.0 << 0;
        QTest::newRow("VAT-7D") << 12 << 8.0 << 1;
        QTest::newRow("VAT-7") << 2 << 2019.1 << 0;
        QTest::newRow("EU statement when it was quarterly") << 4 << 2.0 << 1;
        QTest::newRow("EU statement") << 4 << 5.0 << 0;
    }
    void okresRozliczenia() {
        CzysteSrodowisko srodowisko;
        QFETCH(int, rodzaj);
        QFETCH(double, wydanie);
        // The choice is 2 in every row, but only the first row expects 2; the others show that
        // kind and edition override it. Pit5Wersja carries the edition for all kinds here.
        zmienne().FormSposobRozliczaniaPodatkuDochodowego = 2;
        zmienne().FormWersja = rodzaj;
        zmienne().Pit5Wersja = wydanie;
        QTEST(SPOSOBROZLICZENIAFORM(), "okres");
    }

    void kreskiNIP() {
        CzysteSrodowisko srodowisko;
        POPRAWNIPBEZKRESEK(); // no form is open
        const auto strona = std::make_shared<Formularz>(2, 2100, 2950, 800, 1123, nullptr, nullptr);
        strona->Pole = {CPoleNIP({0, 0}, {600, 50}), CPoleTekst({0, 100}, {600, 50})};
        strona->Pole[1].tresc = strona->Pole[2].tresc = "525-244-57-67";
        zmienne().F = {strona};
        zmienne().FormNIPBezKresek = true;
        POPRAWNIPBEZKRESEK();
        QCOMPARE(strona->Pole[1].tresc, "5252445767");
        // The length follows the setting: 10 for bare digits, 13 with three dashes. The text field
        // holds the same characters and keeps them, so the field's type decides.
        QCOMPARE(strona->Pole[1].dl, 10);
        QCOMPARE(strona->Pole[2].tresc, "525-244-57-67");
        // With dashes again, the digits are shown with them.
        zmienne().FormNIPBezKresek = false;
        POPRAWNIPBEZKRESEK();
        QCOMPARE(strona->Pole[1].dl, 13);
        QCOMPARE(strona->Pole[1].Pisz(0), "525-244-57-67");
    }
};

static const Rejestracja<Drobne> drobne("drobne");
#include "drobne.moc"
