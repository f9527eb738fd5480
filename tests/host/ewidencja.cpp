/*
 * Checks the path from journal entries to the numbered positions of a VAT return. Entries are
 * added to the DZIENNIK table, read back through a VAT register for a range of dates, and summed
 * by a DECISIONMATRIX that has loaded a rule file. The tests cover the positions for each listed
 * kind of transaction, ranges that cross years, and years or rules that can't be read. They share
 * one environment object, which is built anew before each test and each data row, so entries never
 * add up between rows.
 */
#include "pomoc.h"

#include "host/reguly.h"
#include "host/stawkivat.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

using Kwoty = QMap<int, double>;

class Ewidencja : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void init() {
        srodowisko.emplace();
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), "");
    }
    // Qt Test calls this after a failed test too, so the next one does not inherit its files.
    void cleanup() { srodowisko.reset(); }

    // Each kind of transaction, entered alone: the positions of the VAT-7 (20) and (21) that it fills, and no
    // others.
    void pozycje_data() {
        QTest::addColumn<QVariantMap>("wpis");
        QTest::addColumn<Kwoty>("vat7v20");
        QTest::addColumn<Kwoty>("vat7v21");
        // Leaving out the last argument means that both versions expect the same positions. An
        // empty Kwoty() is different: it says that version 21 fills nothing. That is why the type
        // is spelled out in the rows below, as a bare {} would mean "same as version 20".
        const auto wiersz = [](const char *nazwa, QVariantMap wpis, const Kwoty &v20,
                               const std::optional<Kwoty> &v21 = {}) {
            QTest::newRow(nazwa) << wpis << v20 << v21.value_or(v20);
        };
        const QVariantMap podstawowa{{"NETTO22", 1000}, {"VAT22", 230}, {"BRUTTO", 1230}};
        // Works on a copy of the base entry, so rows can't affect each other. The register and the
        // type of document are what tells these rows apart.
        const auto zakup = [&](int rejestr, int typ) {
            QVariantMap wpis = podstawowa;
            wpis.insert({{"REJESTR", rejestr}, {"TYP_FAKT", typ}});
            return wpis;
        };
        wiersz("sale 23 %", zakup(1, 0), {{19, 1000}, {20, 230}});
        // An empty country code has to count as a domestic sale, just like the missing one in the
        // row above.
        wiersz("sale without a country",
               {{"REJESTR", 1}, {"OPD_KOD", QString()}, {"NETTO22", 1000}, {"VAT22", 230}},
               {{19, 1000}, {20, 230}});
        wiersz("sale in two payments", zakup(1, 18), {{19, 1000}, {20, 230}});
        // Two columns flow into each reduced-rate pair: 15 and 16 get 200 + 500 = 700 and 10 + 15
        // = 25, while 17 and 18 get 100 + 400 = 500 and 8 + 28 = 36. The 700 in position 10 is the
        // exempt amount and only happens to be equal. The spaces around PL must not make the sale
        // a foreign one.
        wiersz("sale at all rates",
               {{"REJESTR", 1},
                {"OPD_KOD", " PL "},
                {"NETTO07", 100},
                {"VAT07", 8},
                {"NETTO03", 200},
                {"VAT03", 10},
                {"NETTO81", 300},
                {"VAT81", 66},
                {"NETTO82", 400},
                {"VAT82", 28},
                {"NETTO83", 500},
                {"VAT83", 15},
                {"NETTO0", 600},
                {"NETTOZWOL", 700}},
               {{10, 700}, {13, 600}, {15, 700}, {16, 25}, {17, 500}, {18, 36}, {19, 300}, {20, 66}});
        wiersz("goods to the EU", {{"REJESTR", 1}, {"TYP_FAKT", 1}, {"NETTO0", 100}}, {{21, 100}});
        wiersz("goods sold in another country",
               {{"REJESTR", 1}, {"TYP_FAKT", 1}, {"OPD_KOD", "DE"}, {"NETTO_NP", 100}}, {{11, 100}});
        wiersz("export", {{"REJESTR", 1}, {"TYP_FAKT", 3}, {"NETTO0", 100}}, {{22, 100}});
        wiersz("service outside Poland",
               {{"REJESTR", 1}, {"TYP_FAKT", 4}, {"OPD_KOD", "US"}, {"NETTO_NP", 100}}, {{11, 100}});
        // The same amount is expected twice, since position 12 repeats a part of what 11 holds.
        // The goods sold in another country above must not reach 12.
        wiersz("service to an EU taxpayer",
               {{"REJESTR", 1}, {"TYP_FAKT", 6}, {"OPD_KOD", "DE"}, {"NETTO_NP", 100}},
               {{11, 100}, {12, 100}});
        // Version 20 still shows this sale in position 31; version 21 expects no position at all.
        wiersz("sale taxed by the buyer", {{"REJESTR", 1}, {"TYP_FAKT", 2}, {"NETTO_NP", 100}}, {{31, 100}},
               Kwoty());

        wiersz("purchase", zakup(5, 0), {{45, 1000}, {46, 230}}, Kwoty{{42, 1000}, {43, 230}});
        wiersz("fixed asset", zakup(2, 0), {{43, 1000}, {44, 230}}, Kwoty{{40, 1000}, {41, 230}});
        // The net stays whole and the tax is scaled, 230 * 0.8 = 184, because this test sets the
        // share for mixed sales but does not ask for net amounts to be scaled.
        wiersz("purchase for mixed sales", zakup(6, 0), {{45, 1000}, {46, 184}},
               Kwoty{{42, 1000}, {43, 184}});
        wiersz("fixed asset for mixed sales", zakup(3, 0), {{43, 1000}, {44, 184}},
               Kwoty{{40, 1000}, {41, 184}});
        // Register 7 stands for no deduction, so not even the net amount may appear.
        wiersz("purchase without deduction", zakup(7, 0), {});
        wiersz("goods from the EU", zakup(5, 1), {{23, 1000}, {24, 230}, {45, 1000}, {46, 230}},
               Kwoty{{23, 1000}, {24, 230}, {42, 1000}, {43, 230}});
        // The tax due is on the whole purchase: 500 + 615 - 115 = 1000 net and 115 + 115 = 230
        // tax. The deduction keeps to the half that was entered, 500 and 115.
        wiersz("goods from the EU, half of the tax deducted",
               {{"REJESTR", 5},
                {"TYP_FAKT", 1},
                {"NETTO22", 500},
                {"VAT22", 115},
                {"BEZODL", 615},
                {"VAT_BEZODL", 115},
                {"BEZODL_P", 50}},
               {{23, 1000}, {24, 230}, {45, 500}, {46, 115}},
               Kwoty{{23, 1000}, {24, 230}, {42, 500}, {43, 115}});
        // The tax of 230 is expected in three places: as due, once more in 38 (35 in version 21),
        // and as deducted.
        wiersz("means of transport from the EU", zakup(2, 5),
               {{23, 1000}, {24, 230}, {38, 230}, {43, 1000}, {44, 230}},
               Kwoty{{23, 1000}, {24, 230}, {35, 230}, {40, 1000}, {41, 230}});
        wiersz("import of goods", zakup(5, 16), {{25, 1000}, {26, 230}, {45, 1000}, {46, 230}},
               Kwoty{{25, 1000}, {26, 230}, {42, 1000}, {43, 230}});
        wiersz("import of services", zakup(8, 0), {{27, 1000}, {28, 230}, {45, 1000}, {46, 230}},
               Kwoty{{27, 1000}, {28, 230}, {42, 1000}, {43, 230}});
        wiersz("import of services from the EU", zakup(8, 7), {{29, 1000}, {30, 230}, {45, 1000}, {46, 230}},
               Kwoty{{29, 1000}, {30, 230}, {42, 1000}, {43, 230}});
        wiersz("buyer accounts, art. 17 par. 1 point 5", zakup(5, 8),
               {{32, 1000}, {33, 230}, {45, 1000}, {46, 230}},
               Kwoty{{31, 1000}, {32, 230}, {42, 1000}, {43, 230}});
        // Version 20 keeps this type apart from the one above, in 34 and 35 instead of 32 and 33.
        // Version 21 puts both into 31 and 32.
        wiersz("buyer accounts, point 7", zakup(5, 2), {{34, 1000}, {35, 230}, {45, 1000}, {46, 230}},
               Kwoty{{31, 1000}, {32, 230}, {42, 1000}, {43, 230}});
        // A correction of type 17 fills one position with its tax and leaves the net out. The sign
        // picks the position: a negative amount goes to 49, a positive one, as in the next row, to
        // 50.
        wiersz("not paid in time",
               {{"REJESTR", 5}, {"TYP_FAKT", 17}, {"NETTO22", -1000}, {"VAT22", -230}, {"BRUTTO", -1230}},
               {{49, -230}}, Kwoty{{46, -230}});
        wiersz("paid after all", zakup(6, 17), {{50, 184}}, Kwoty{{47, 184}});
    }
    void pozycje() {
        QFETCH(QVariantMap, wpis);
        // The last day of the month also checks that the end of the range is included.
        wpis.insert({{"DATA", QDate(2020, 5, 31)}, {"MIES_VAT", 5}});
        QVERIFY(Tabela::otworz("DZIENNIK")->dodaj(wpis));
        // Builds a new matrix for each call, so one version's rules can't mix with another's. Zero
        // positions are left out of the map, which lets a whole map be compared: a position too
        // many fails just like one missing.
        const auto zsumuj = [](const char *reguly, const EwidencjaVat &ewidencja) {
            DECISIONMATRIX macierz;
            if (!macierz.load(sciezka(host().KatalogRdzenia, QString("Vat/%1.text").arg(reguly))))
                qWarning("%s", qPrintable(macierz.blad()));
            macierz.WSP_SPVAT = 0.8;
            Kwoty kwoty;
            const Tablica<double> pozycje = macierz.execute(ewidencja).value();
            for (int n = 1; n <= pozycje.dlugosc(); ++n)
                if (pozycje[n] != 0)
                    kwoty[n] = ZAOKRAGLIJ(pozycje[n], 2);
            return kwoty;
        };
        const QDate od(2020, 5, 1), doDnia(2020, 5, 31);
        QTEST(zsumuj("VAT-7_20", EWIDENCJAVAT(od, doDnia)), "vat7v20");
        QTEST(zsumuj("VAT-7_21", EWIDENCJAVAT(od, doDnia)), "vat7v21");

        // Output tax comes from the sales side alone, input tax from the purchases.
        Kwoty strony;
        // Each side is computed alone and cut at position 40, then the two halves must add up to
        // the full return. For goods from the EU, 23 and 24 have to come from the sales side
        // although the entry sits in a purchase register, while 45 and 46 come from the purchases.
        for (const auto &[n, kwota] : zsumuj("VAT-7_20", EWIDENCJAVATSPRZEDAZY(od, doDnia)).asKeyValueRange())
            if (n < 40)
                strony[n] = kwota;
        for (const auto &[n, kwota] : zsumuj("VAT-7_20", EWIDENCJAVATZAKUPOW(od, doDnia)).asKeyValueRange())
            if (n > 40)
                strony[n] = kwota;
        QTEST(strony, "vat7v20");
    }

    // Rows of several years, and of several registers open at once.
    void przezLata() {
        // The first entry of a year finds no table there, so the year's structure is made before
        // the table is opened again. The tax is a fifth of the net, which keeps the later sums
        // whole: 40 gives 8.
        const auto dodaj = [](int rok, int miesiac, QDate data, const QString &numer, double netto) {
            const QString katalog = sciezka(host().KatalogKorzenia, QString::number(rok));
            if (!Tabela::otworz("DZIENNIK", katalog))
                QCOMPARE(uaktualnijStrukture(katalog), "");
            Tabela::otworz("DZIENNIK", katalog)
                ->dodaj({{"DATA", data},
                         {"MIES_VAT", miesiac},
                         {"REJESTR", 1},
                         {"NUMER_DOK", numer},
                         {"NETTO22", netto},
                         {"VAT22", netto / 5}});
        };
        // Entered from the newest to the oldest, so the expected order can't come from the order
        // of entry.
        dodaj(2020, 2, QDate(2020, 2, 1), "5", 40);
        dodaj(2020, 1, QDate(2020, 1, 2), "4", 30);
        dodaj(2018, 12, QDate(2019, 1, 7), "3", 20); // written in January for December; there is no year 2019
        dodaj(2018, 12, QDate(2018, 12, 31), "2", 20);
        dodaj(2018, 11, QDate(2018, 11, 30), "1", 10);

        QString numery;
        // The range runs from December 2018 to January 2020 across the missing 2019. It takes in 3
        // by its VAT month although it is dated in January 2019, and leaves out 1 (November) and 5
        // (February).
        for (auto e = EWIDENCJAVATSPRZEDAZY(QDate(2018, 12, 1), QDate(2020, 1, 31)); !e.koniec();
             e.nastepny()) {
            // A second register is opened over the same year at every step. If the two shared a
            // cursor, the outer loop would lose its place and the numbers below would not come out
            // as 234.
            EwidencjaVat rok(EwidencjaVat::Sprzedaz, QDate(2018, 1, 1), QDate(2018, 12, 31), "NUMER_DOK = ?",
                             {"1"});
            QCOMPARE(rok.data("DATA"), QDate(2018, 11, 30));
            numery += e.tekst("NUMER_DOK");
        }
        QCOMPARE(numery, "234");
        // All five entries are in register 1, a sales register, so the purchases are empty even
        // over the full range.
        QVERIFY(EWIDENCJAVATZAKUPOW(QDate(2018, 1, 1), QDate(2020, 12, 31)).koniec());
        // Month 13 as a start, with an end in December of the same year, has to give an empty
        // register.
        QVERIFY(EWIDENCJAVATSPRZEDAZY(PIERWSZYDZIENMIESIACA(2019, 13), QDate(2019, 12, 31)).koniec());

        const auto wiersz = EWIDENCJAVATSPRZEDAZY(QDate(2020, 2, 1), QDate(2020, 2, 29));
        // February holds entry 5 alone, with 40 net and 8 tax. The date decides which rate the
        // NETTO22 and VAT22 columns stand for: 23 finds the amount in 2020 and 22 finds nothing,
        // but with a date in 2010 the rate 22 finds the tax.
        QCOMPARE(STAWKIVAT::FieldNetto(wiersz, 23, QDate(2020, 2, 1)), 40);
        QCOMPARE(STAWKIVAT::FieldNetto(wiersz, 22, QDate(2020, 2, 1)), 0);
        QCOMPARE(STAWKIVAT::FieldVAT(wiersz, 22, QDate(2010, 2, 1)), 8);
        QCOMPARE(STAWKIVAT::FieldTotalNetto(wiersz) + STAWKIVAT::FieldTotalVat(wiersz), 48);
    }

    // Zeros would be filed as the month's amounts.
    void nieczytelnyRokToNieZera() {
        DECISIONMATRIX macierz;
        const QDate dzien(2020, 1, 1);
        // A matrix without rules gives no result, even for a year that can be read.
        QVERIFY(!macierz.execute(EWIDENCJAVAT(dzien, dzien)));
        QVERIFY(macierz.load(sciezka(host().KatalogRdzenia, "Vat/VAT-7_20.text")));
        // With rules loaded, a readable year without entries is a valid result; the cases below
        // must differ from it.
        QVERIFY(macierz.execute(EWIDENCJAVAT(dzien, dzien)));
        QVERIFY(macierz.execute(EWIDENCJAVAT({2019, 12, 1}, dzien))); // a company without a year before
        // A range that lies wholly in a missing year fails, while the one above passes because it
        // reaches into a year that exists.
        QVERIFY(!macierz.execute(EWIDENCJAVAT({2019, 12, 1}, {2019, 12, 31})));
        // Connections are closed first, since an open one could keep the removed file in use and
        // go on answering from it.
        zamknijBazy();
        QVERIFY(QFile::remove(sciezka(host().KatalogDanych, "dane.sqlite")));
        QVERIFY(!macierz.execute(EWIDENCJAVAT(dzien, dzien)));
        QVERIFY(!EWIDENCJAVAT(dzien, dzien).blad().isEmpty());
        // Now the file exists but is no SQLite database. This must be reported as an error too,
        // not read as a month without entries.
        QVERIFY(zapiszPlik(sciezka(host().KatalogDanych, "dane.sqlite"), QByteArray(5000, 'x')));
        QVERIFY(!macierz.execute(EWIDENCJAVAT(dzien, dzien)));
        QVERIFY(!macierz.blad().isEmpty());
    }

    // The expected text is a fragment of the message, mostly starting with the number of the
    // faulty line.
    void zleReguly_data() {
        QTest::addColumn<QString>("tresc");
        QTest::addColumn<QString>("blad");
        QTest::newRow("unknown column") << "# VAT\n\nP_19 = NETTO23 gdy REJESTR 1"
                                        << ":3: nie ma takiej kolumny ani sumy";
        QTest::newRow("no conditions") << "P_19 = NETTO22"
                                       << ":1: pozycja bez warunków";
        QTest::newRow("unknown condition") << "P_19 = NETTO22 gdy REJESTR 1, krajowa"
                                           << ":1: nie ma takiego warunku";
        QTest::newRow("numbers") << "P_19 = NETTO22 gdy REJESTR 1 do 5"
                                 << ":1: niezrozumiałe numery";
        QTest::newRow("amounts") << "P_19 = NETTO22 VAT22 gdy REJESTR 1"
                                 << ":1: niezrozumiałe kwoty";
        QTest::newRow("no position") << "P_ = NETTO22 gdy REJESTR 1"
                                     << ":1: reguła ma postać";
        // The line itself raises no complaint, but it fills no position. The file as a whole is
        // refused, so the message carries no line number.
        QTest::newRow("no rules") << "netto = NETTO22"
                                  << ": nie ma w nim żadnej reguły";
        QTest::newRow("missing file") << "wczytaj niema.text"
                                      << "niema.text: ";
        // The file loads itself, under the name that the test gives it. Loading has to end with an
        // error instead of going round forever.
        QTest::newRow("endless") << "wczytaj zle.text"
                                 << ":1: reguła ma postać";
    }
    void zleReguly() {
        QFETCH(QString, tresc);
        const QString plik = sciezka(srodowisko->folder.path(), "zle.text");
        QVERIFY(zapiszPlik(plik, tresc.toUtf8()));
        DECISIONMATRIX macierz;
        QVERIFY(!macierz.load(plik));
        QFETCH(QString, blad);
        QVERIFY2(macierz.blad().contains(blad), qPrintable(macierz.blad()));
        // After a failed load the matrix must refuse to compute, or a return could be made from
        // half of the rules.
        QVERIFY(!macierz.execute(EWIDENCJAVAT(QDate(2020, 1, 1), QDate(2020, 1, 31))));
    }

private:
    std::optional<CzysteSrodowisko> srodowisko;
};

static const Rejestracja<Ewidencja> ewidencja("ewidencja");
#include "ewidencja.moc"
