// Register entries in the returns until July 2016, which differ in small ways.
#include "pomoc.h"

#include "host/reguly.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

// Each data row is one register entry that must give the right return under three successive rule
// files, so a change in position numbers between them shows up side by side. The helpers build the
// entry, pozycje_data pairs it with one expected string per version, and pozycje books it alone
// for May 2016 and turns the computed amounts into the same "position=amount" text.
class DawneReguly : public QObject {
    Q_OBJECT

    static QVariantMap zakup(int rejestr, int typ, double netto = 1000) {
        // The default net of 1000 gives 230 of tax and 1230 gross. A negative net turns all three
        // amounts negative, as the row for an unpaid invoice needs.
        return {{"REJESTR", rejestr},
                {"TYP_FAKT", typ},
                {"NETTO22", netto},
                {"VAT22", netto * 0.23},
                {"BRUTTO", netto * 1.23}};
    }
    // The same purchase, half of its tax deducted.
    static QVariantMap wPolowie(int rejestr, int typ) {
        // The 500 net and 115 tax are the deducted half. The other half is stored gross in BEZODL,
        // 500 + 115 = 615, with its tax repeated in VAT_BEZODL. Positions that need the whole
        // purchase therefore expect 500 + 615 - 115 = 1000 and 115 + 115 = 230.
        QVariantMap wpis = zakup(rejestr, typ, 500);
        wpis.insert({{"BEZODL", 615}, {"VAT_BEZODL", 115}, {"BEZODL_P", 50}});
        return wpis;
    }

private Q_SLOTS:
    void pozycje_data() {
        QTest::addColumn<QVariantMap>("wpis");
        QTest::addColumn<QString>("opcje");
        QTest::addColumn<QString>("v14");
        QTest::addColumn<QString>("v15");
        QTest::addColumn<QString>("v16");
        // The options come last so that most rows can leave them out, yet they are streamed second
        // to match the order of the columns above.
        const auto wiersz = [](const char *nazwa, const QVariantMap &wpis, const char *v14, const char *v15,
                               const char *v16, const char *opcje = "netto") {
            QTest::newRow(nazwa) << wpis << opcje << v14 << v15 << v16;
        };
        wiersz("sale taxed by the buyer", {{"REJESTR", 1}, {"TYP_FAKT", 2}, {"NETTO_NP", 100}}, "31=100",
               "31=100", "31=100");
        wiersz("means of transport from the EU", zakup(2, 5), "23=1000 24=230 34=230 39=1000 40=230",
               "23=1000 24=230 37=230 41=1000 42=230", "23=1000 24=230 38=230 42=1000 43=230");
        wiersz("goods from the EU, half deducted", wPolowie(5, 1), "23=1000 24=230 41=500 42=115",
               "23=1000 24=230 43=500 44=115", "23=1000 24=230 44=500 45=115");
        wiersz("goods imported, half deducted", wPolowie(5, 16), "25=1000 26=230 41=500 42=115",
               "25=1000 26=230 43=500 44=115", "25=1000 26=230 44=500 45=115");
        wiersz("import of services", zakup(8, 0), "27=1000 28=230 41=1000 42=230",
               "27=1000 28=230 43=1000 44=230", "27=1000 28=230 44=1000 45=230");
        wiersz("services from the EU, half deducted", wPolowie(8, 7),
               "27=1000 28=230 29=1000 30=230 41=500 42=115", "29=1000 30=230 43=500 44=115",
               "29=1000 30=230 44=500 45=115");
        // Unlike the same type in register 8, register 5 gives just the deduction in the two older
        // versions. The third also expects the output side, 29 and 30.
        wiersz("services from the EU among purchases, half deducted", wPolowie(5, 7), "41=500 42=115",
               "43=500 44=115", "29=1000 30=230 44=500 45=115");
        wiersz("other services from abroad among purchases, half deducted", wPolowie(5, 19), "41=500 42=115",
               "43=500 44=115", "27=1000 28=230 44=500 45=115");
        wiersz("buyer accounts, art. 17 par. 1 point 5", wPolowie(5, 8), "31=1000 32=230 41=500 42=115",
               "32=1000 33=230 43=500 44=115", "32=1000 33=230 44=500 45=115");
        wiersz("buyer accounts, point 7", zakup(5, 2), "31=1000 32=230 41=1000 42=230",
               "34=1000 35=230 43=1000 44=230", "34=1000 35=230 44=1000 45=230");
        // Both amounts are scaled by 0.8 in the oldest version, -1000 to -800 and -230 to -184.
        // The later two expect the tax alone, in a position of its own.
        wiersz("not paid in time, mixed sales", zakup(6, 17, -1000), "41=-800 42=-184", "47=-184", "48=-184");

        QVariantMap zZerem = zakup(3, 0);
        zZerem.insert("NETTO0", 100);
        // The 100 at 0% is left out unless the "zero" option is given, so the net is 1000 * 0.8 =
        // 800.
        wiersz("fixed asset for mixed sales", zZerem, "39=800 40=184", "41=800 42=184", "42=800 43=184");
        // An empty option string switches off the scaling of net amounts; the tax is still 230 *
        // 0.8 = 184.
        wiersz("net amounts whole", zZerem, "39=1000 40=184", "41=1000 42=184", "42=1000 43=184", "");
        // Here the 0% purchase joins the net before scaling: (1000 + 100) * 0.8 = 880. The tax
        // does not change.
        wiersz("with purchases at 0%", zZerem, "39=880 40=184", "41=880 42=184", "42=880 43=184",
               "netto zero");
    }
    void pozycje() {
        QFETCH(QVariantMap, wpis);
        QFETCH(QString, opcje);
        CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(2016, 5);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        wpis.insert({{"DATA", QDate(2016, 5, 31)}, {"MIES_VAT", 5}});
        QVERIFY(Tabela::otworz("DZIENNIK")->dodaj(wpis));
        // The string serves twice: "v14" names the data column, and skipping its first letter
        // gives the 14 in the name of the rule file.
        for (const char *wersja : {"v14", "v15", "v16"}) {
            DECISIONMATRIX reguly;
            reguly.load(sciezka(host().KatalogRdzenia, QString("Vat/VAT-7_%1.text").arg(wersja + 1)));
            QCOMPARE(reguly.blad(), QString());
            reguly.WSP_SPVAT = 0.8;
            reguly.Vat7ZakupyNettoWsp = opcje.contains("netto");
            reguly.Vat7Zakupy0 = opcje.contains("zero");
            const Tablica<double> kwoty = reguly.execute(EWIDENCJAVAT({2016, 5, 1}, {2016, 5, 31})).value();
            QStringList niezerowe;
            // Positions count from 1. Rounding comes before the test for zero, so a remainder
            // below a grosz does not show up as a filled position, and a position that nobody
            // expected makes the comparison fail.
            for (int n = 1; n <= kwoty.dlugosc(); ++n)
                if (const double kwota = ZAOKRAGLIJ(kwoty[n], 2); kwota != 0)
                    niezerowe << QString("%1=%2").arg(n).arg(kwota);
            QTEST(niezerowe.join(' '), wersja);
        }
    }
};

static const Rejestracja<DawneReguly> testy("dawnereguly");
#include "dawnereguly.moc"
