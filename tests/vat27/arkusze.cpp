// Sheets of a VAT-27: rows typed on them, their totals, and where the year keeps them.
#include "pomoc.h"

#include "engine/okno.h"
#include "forms/vat27/vat27.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/eksport.h"
#include "host/zmienne.h"
#include "vat27/pola.h"

#include <QDir>

#include <set>

// The tests type into the form's pages as a user would and read back the fields, going between
// sheets, months and years. Field numbers differ between the two versions, so the shared test gets
// them from its table. Each test that opens the form also closes it before its CzysteSrodowisko
// goes.
class ArkuszeVat27 : public QObject {
    Q_OBJECT

    static void rok(int ktory) {
        // The data folder is made by hand, since these tests do not build the tables of the books.
        ustawOkresKsiegowy(ktory, 1);
        QVERIFY(QDir().mkpath(host().KatalogDanych));
    }
    // The form is opened through its exported name, the way a host calls it; the month is the
    // second argument and the first stays empty.
    static void otworz(int miesiac) {
        QVariantList argumenty{QVariant(), miesiac};
        QVERIFY(Eksporty::wywolaj("URUCHOMVAT27", argumenty).toBool());
    }
    // The text goes in first and Zmiana is told afterwards, so that it finds the new value when
    // the totals are checked.
    static void wpisz(int strona, int pole, const QString &tekst) {
        Formularz &f = *zmienne().F[strona];
        f.p(pole, tekst);
        f.Zmiana(strona, pole, nullptr);
    }

private Q_SLOTS:
    // Stored years are read by these places.
    void miejscaWRoku() {
        // A step in the last argument moves the place by 4, a step in the third by 160. The 21 is
        // beyond the 20 sheets a month can have, and gives 0 instead of a place.
        QCOMPARE(miejsceVat27(1, 1, 1, 1), 2000);
        QCOMPARE(miejsceVat27(1, 1, 1, 2), 2004);
        QCOMPARE(miejsceVat27(1, 1, 2, 1), 2160);
        QCOMPARE(miejsceVat27(2, 1, 1, 1), 4400);
        QCOMPARE(miejsceVat27(1, 2, 1, 1), 5200);
        QCOMPARE(miejsceVat27(2, 1, 21, 1), 0);
        // Each cell of all months, sections and sheets is put in a set: insert reports false for a
        // place already taken, so two cells sharing one would fail. The set is ordered, so its
        // ends are the lowest and highest place.
        for (const WersjaZestawienia *w : {&vat27v1(), &vat27v2()}) {
            std::set<int> zajete;
            for (int miesiac = 1; miesiac <= 12; ++miesiac)
                for (const auto &sekcja : w->sekcje)
                    for (int arkusz = 1; arkusz <= 20; ++arkusz)
                        for (int wiersz = 1; wiersz <= sekcja.wierszy(); ++wiersz)
                            for (int komorka = 1; komorka <= 4; ++komorka)
                                QVERIFY(zajete.insert(w->miejsce(sekcja, miesiac, arkusz, wiersz, komorka))
                                            .second);
            QVERIFY(*zajete.begin() >= 2000 && *zajete.rbegin() <= 152000);
        }
    }

    void sumyIArkusze_data() {
        QTest::addColumn<int>("ktoryRok");
        QTest::addColumn<int>("razemTowary");
        QTest::addColumn<int>("uslugi");
        QTest::newRow("1") << 2016 << 45 << 46;
        QTest::newRow("2") << 2018 << 25 << 26;
    }
    void sumyIArkusze() {
        QFETCH(int, ktoryRok);
        QFETCH(int, razemTowary);
        QFETCH(int, uslugi);
        // The total of services stands 40 fields after the base: 86 in version 1, 66 in version 2.
        const int razemUslugi = uslugi + 40;
        CzysteSrodowisko srodowisko;
        rok(ktoryRok);
        otworz(5);
        QCOMPARE(pola(1, {2, 4, 5, 6, 8}), QString("05|%1|01|01|1").arg(ktoryRok));
        // The two amounts are on different pages of one sheet and share a total: 100.40 - 0.45 =
        // 99.95.
        wpisz(1, 16, "100.40");
        wpisz(2, 4, "-0.45"); // goods, row 20
        QCOMPARE(pola(2, {razemTowary}), "99.95");
        wpisz(2, uslugi + 3, "7");
        QCOMPARE(pola(2, {razemUslugi}), "7.00");

        // A second sheet takes the totals over, and both add up all sheets.
        wpisz(1, 6, "02");
        QCOMPARE(pola(2, {razemTowary}), "0.00");
        // Totals stand on the last sheet only, so the first shows 0.00 once there are two. The new
        // sheet has no rows yet but already carries 99.95, and 0.05 more makes 100.00.
        pokazArkusz(wersjaVat27(ktoryRok), 2);
        QCOMPARE(pola(1, {5, 16}), "02|");
        QCOMPARE(pola(2, {razemTowary, razemUslugi}), "99.95|7.00");
        wpisz(1, 16, "0.05");
        wpisz(1, 8, "2");
        QCOMPARE(pola(2, {razemTowary}), "100.00");
        QCOMPARE(zmienne().FormData[309], "100.00");

        // June has one sheet, and is filed for the first time although May was corrected.
        zmienne().PrzeczytajForm(6, 0);
        QCOMPARE(pola(1, {5, 6, 8, 16}), "01|01|1|");
        zmienne().PrzeczytajForm(5, 0);
        // Coming back to May shows its first sheet, though the second was open when it was left.
        QCOMPARE(pola(1, {8, 16}), "2|100.40");

        // Closing and opening again proves that the number of sheets and the rows of both pages
        // were stored.
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        otworz(5);
        QCOMPARE(pola(1, {6, 16}) + pola(2, {4}), "02|100.40-0.45");
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
    }

    void kwartal() {
        CzysteSrodowisko srodowisko;
        // Only the second quarter is set, so April opens as quarter 2 with June, its last month,
        // as the current one, while March stays monthly.
        host().VAT_KW[2] = true;
        rok(2016);
        otworz(4);
        QCOMPARE(pola(1, {2, 3}), "|2");
        QCOMPARE(zmienne().FormMiesiacObecny, 6);
        zmienne().PrzeczytajForm(3, 0);
        QCOMPARE(pola(1, {2, 3}), "03|");
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        // The setting for the quarter is still on, but in 2017 April must stay a month, even after
        // the host asks for the quarterly check.
        rok(2017); // no longer by the quarter
        otworz(4);
        QVariantList kwiecien{4}; // a host may ask for any year
        Eksporty::wywolaj("VAT27WERSJA1USTALKWARTALNOSC", kwiecien);
        pokazArkusz(vat27v2(), 1);
        QCOMPARE(pola(1, {2, 3}), "04|");
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
    }
};

static const Rejestracja<ArkuszeVat27> testy("arkusze");
#include "arkusze.moc"
