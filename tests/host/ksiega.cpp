/*
 * Checks the tax book that is drawn from the journal: the list of a period's documents and the
 * sums per month, column and kind of rent. Both tests read the same six entries, which init books
 * into the 2020 database. The sums depend on whether the company pays VAT, so they are computed
 * for both cases. A year that can't be read has to be told apart from one without documents.
 */
#include "pomoc.h"

#include "host/ksiega.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

class KsiegaPodatkowa : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void init() {
        srodowisko.emplace();
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), "");
        const auto dziennik = Tabela::otworz("DZIENNIK");
        // The remaining fields are taken by value and completed here, so a call names just what
        // sets its entry apart.
        const auto dodaj = [&](QDate data, int ksiega, double brutto, QVariantMap reszta = {}) {
            reszta.insert({{"DATA", data}, {"KSIEGA", ksiega}, {"BRUTTO", brutto}});
            QVERIFY(dziennik->dodaj(reszta));
        };
        dodaj(QDate(2020, 3, 31), 7, 1230, {{"REJESTR", 1}, {"NETTO22", 1000}, {"NIP", "7"}});
        // A car that is also driven in private: half of the tax is a cost.
        dodaj(QDate(2020, 3, 1), 13, 492, {{"REJESTR", 5}, {"NETTO22", 200}, {"BEZODL", 246}, {"NIP", "5"}});
        dodaj(QDate(2020, 3, 1), 12, 4500);
        dodaj(QDate(2020, 3, 15), 0, 1800, {{"NAJEM_TYP", 1}});
        dodaj(QDate(2020, 4, 1), 7, 61.5, {{"REJESTR", 1}, {"NETTO22", 50}});
        // It lies in the 2020 database with a date in 2021, so neither the list nor the sums may
        // contain its 99.
        dodaj(QDate(2021, 4, 1), 7, 99, {{"REJESTR", 1}}); // booked in a wrong year
    }
    void cleanup() { srodowisko.reset(); }

    void dokumentyMiesiaca() {
        QString kolejne;
        for (Ksiega k(QDate(2020, 3, 1), QDate(2020, 3, 31)); !k.koniec(); k.nastepny())
            kolejne += QString("%1 %2 %3, ")
                           .arg(k.data("DATA").day())
                           .arg(k.tekst("KSIEGA"))
                           .arg(k.liczba("BRUTTO"));
        // Sorted by date. The two entries of 1 March keep their order of entry, 13 before 12, so
        // the book column does not decide.
        QCOMPARE(kolejne, "1 13 492, 1 12 4500, 15 0 1800, 31 7 1230, ");
        QVERIFY(Ksiega(QDate(2020, 5, 1), QDate(2020, 5, 31)).blad().isEmpty());
        // A year that can't be read is no year without documents.
        QVERIFY(!Ksiega(QDate(2019, 5, 1), QDate(2019, 5, 31)).blad().isEmpty());
    }

    void wartosci_data() {
        QTest::addColumn<bool>("platnikVat");
        QTest::addColumn<QStringList>("sumy"); // month, column, rent: value
        // For a VAT payer the cost is the net plus what was not deducted: 200 + 246 = 446. The
        // entries without a register, 4500 and 1800, count at their gross amount.
        QTest::newRow("VAT payer") << true
                                   << QStringList{"3 0 1: 1800", "3 7 0: 1000", "3 12 0: 4500", "3 13 0: 446",
                                                  "4 7 0: 50"};
        // Without VAT to settle, each entry counts gross: 1230 instead of 1000, 492 instead of
        // 446, 61.5 instead of 50.
        QTest::newRow("others") << false
                                << QStringList{"3 0 1: 1800", "3 7 0: 1230", "3 12 0: 4500", "3 13 0: 492",
                                               "4 7 0: 61.5"};
    }
    void wartosci() {
        QFETCH(bool, platnikVat);
        const auto odczytane = sumyKsiegi(host().KatalogDanych, 2020, platnikVat);
        // Has to stop the test here, as the loop below dereferences the result.
        QVERIFY(odczytane);
        QStringList sumy;
        for (const SumaKsiegi &s : *odczytane)
            sumy << QString("%1 %2 %3: %4").arg(s.miesiac).arg(s.KSIEGA).arg(s.NAJEM_TYP).arg(s.wartosc);
        QTEST(sumy, "sumy");
        // A missing year gives no result at all, not an empty list that would pass for a year
        // without income.
        QVERIFY(!sumyKsiegi(sciezka(host().KatalogKorzenia, "2019"), 2019, platnikVat));
    }

private:
    std::optional<CzysteSrodowisko> srodowisko;
};

static const Rejestracja<KsiegaPodatkowa> ksiega("ksiega");
#include "ksiega.moc"
