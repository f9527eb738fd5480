/*
 * Puts records into the tables of made-up companies, has odczytajFirmy gather one person's year
 * from them, and compares the monthly amounts as short text. init asks for owner 2, so the tests
 * write another owner first, and the order of the wspolnik calls matters. Where a test has a _data
 * function, its rows hold the settings that differ and the result expected of them. The last test
 * goes on from the gathered amounts to the window that explains them, and works it by timers and
 * keys.
 */
#include "firmy.h"

#include "engine/zmienne.h"
#include "forms/pit5/aktualizacja.h"
#include "forms/pit5/oknoobliczen.h"

#include <QApplication>
#include <QComboBox>
#include <QSqlDatabase>
#include <QTableWidget>
#include <QTimer>

// The months that are not 0: "3: 200, 5: 10".
static QString miesiace(const Miesiace &kwoty) {
    QStringList wynik;
    for (int m = 1; m <= 12; ++m)
        if (kwoty[m] != 0)
            wynik << QString("%1: %2").arg(m).arg(kwoty[m]);
    return wynik.join(", ");
}
// For amounts that are computed on request. The call at the end passes a Miesiace and so picks the
// plain function above, which wins over a template that fits equally well; it does not call
// itself.
template <class F> static QString miesiace(F kwota) {
    Miesiace kwoty(12);
    for (int m = 1; m <= 12; ++m)
        kwoty[m] = kwota(m);
    return miesiace(kwoty);
}

class Zbieranie : public QObject {
    Q_OBJECT

    static std::shared_ptr<const PIT5> zebrane(const QString &katalog) {
        // One folder is asked for, so the first entry is its own. dane is null when the person is
        // not found there, which taSamaOsoba relies on; the shared pointer keeps the data after
        // the list is gone.
        return odczytajFirmy({katalog}, false)[0].dane;
    }

private Q_SLOTS:
    void init() {
        biuro.emplace();
        zmienne().Pit5Wspolnik = 2;
    }
    void cleanup() { biuro.reset(); }

    void jednaFirma() {
        // The # in the stored name has to come out as a space.
        FirmaProbna firma({}, {{"NAZWAPELNA", "Zając#i spółka"},
                               {"MIEJSCOWOS", "Kraków"},
                               {"ULICA", "Długa"},
                               {"NRLOKALU", "7"}});
        firma.wspolnik({{"NAZWISKO", "Zając"}});
        firma.wspolnik(
            {{"NAZWISKO", "Lis"},
             {"IMIE", "Jan"},
             {"NIP", "1-2"},
             {"UDZIAL01..12", 40},
             {"NAUDZ01..12E", 50},
             {"FP_PIT", true},
             {"SKLADKI", true},
             {"NAPRZ05", 900},
             {"NAUDZ05", 100},
             {"ZUS_WSP",
              "<ZUS><SKLADKI OD='2020-02' DO='2020-03' SPOLECZNE='800' ZDROWOTNE='300' FP='70'/></ZUS>"}});
        // Columns 7 and 8 make the revenue, 1010, of which 40 % is 404. Columns 10 and 15 make the
        // costs: 40 % of 230 is 92, and 70 for FP gives 162. The 5 and the 4 must appear in
        // neither.
        firma.dokument(2, 7, 1000)
            .dokument(2, 8, 10)
            .dokument(2, 9, 5)
            .dokument(2, 10, 200)
            .dokument(2, 15, 30)
            .dokument(2, 16, 4);
        // The last argument leads a document to the rental: 1 is revenue, 2 is costs, and the 7
        // under 3 must not show. Rental amounts are kept whole, 1800 in spite of the share of 50
        // %.
        firma.dokument(3, 0, 1800, 1).dokument(4, 0, 600, 2).dokument(4, 0, 7, 3);

        const auto dane = zebrane({});
        QVERIFY(dane);
        QCOMPARE(dane->cOsoba, "Lis Jan (NIP:1-2)");
        QCOMPARE(dane->firmaNazwa, "Zając i spółka");
        QCOMPARE(dane->firmaMiejsce, "Kraków Długa 7");
        QCOMPARE(miesiace(dane->aPrzychod), "2: 1010");
        QCOMPARE(miesiace([&](int m) { return dane->przychod(m); }), "2: 404");
        // 40 % of the costs, and the whole of what the person paid into the Labour Fund
        QCOMPARE(miesiace([&](int m) { return dane->koszty(m); }), "2: 162, 3: 70");
        QCOMPARE(miesiace([&](int m) { return dane->spoleczne(m); }), "2: 800, 3: 800");
        QCOMPARE(miesiace([&](int m) { return dane->zdrowotne(m); }), "2: 300, 3: 300");
        QCOMPARE(dane->najem[0].NIP, "Najem");
        QCOMPARE(miesiace(dane->najem[0].przychod), "5: 900");
        QCOMPARE(dane->najem[1].NIP, "Najem ewidencja");
        QCOMPARE(miesiace(dane->najem[1].przychod), "3: 1800");
        QCOMPARE(miesiace(dane->najem[1].koszty), "4: 600");
    }

    // Settings of the owner: when contributions count, and whether they are in the ledger already.
    void skladki_data() {
        QTest::addColumn<QVariantMap>("wspolnik");
        QTest::addColumn<QString>("spoleczne");
        QTest::addColumn<QString>("zdrowotne");
        // Somebody who left before this year gives no contributions any more, whoever helps there now.
        QTest::newRow("no part all year") << QVariantMap{{"UDZIAL12", 0}} << ""
                                          << "";
        // January gets last December's 100 + 5 and February gets January's 200 + 8 + 2. This
        // December's 3 would fall into the next year and is missing.
        QTest::newRow("in the next month") << QVariantMap() << "1: 105, 2: 210"
                                           << "1: 31, 2: 62";
        // Nothing moves: January has 210, December the daughter's 3, and last year's amounts are
        // left out.
        QTest::newRow("in the same month") << QVariantMap{{"SKLADKI", true}} << "1: 210, 12: 3"
                                           << "1: 62, 12: 2";
        // Social contributions would count twice if they were costs as well; those for health
        // stay.
        QTest::newRow("costs in the ledger") << QVariantMap{{"PKPIR", true}} << ""
                                             << "1: 31, 2: 62";
        QTest::newRow("at the flat rate") << QVariantMap{{"POD_LIN", true}} << ""
                                          << "";
    }
    void skladki() {
        const auto placa = [](FirmaProbna &f, const char *id, int miesiac, double spoleczne,
                              double zdrowotne) {
            f.dodaj("PLACA",
                    {{"ID", id}, {"MIESIAC", miesiac}, {"UB_SPOL", spoleczne}, {"UB_ZDR", zdrowotne}});
        };
        // A daughter helps; last year she had another number, which an employee has now.
        FirmaProbna poprzedni({}, {}, 2019), firma;
        // The PESEL is what joins the two years, as the ID 7 belongs to somebody else in the new
        // one.
        poprzedni.dodaj("PRACOW", {{"ID", "7"}, {"PESEL", "90010112345"}, {"KOD_T_UB", "051100"}});
        placa(poprzedni, "7", 12, 5, 1);
        // Too early even for the shift by one month; 99 in a result would mean that November was
        // read.
        placa(poprzedni, "7", 11, 99, 99);
        // The code is written with a space here and without one last year; both have to count.
        firma.dodaj("PRACOW", {{"ID", "1"}, {"PESEL", "90010112345"}, {"KOD_T_UB", "0511 00"}});
        firma.dodaj("PRACOW", {{"ID", "7"}, {"PESEL", "80010112345"}, {"KOD_T_UB", "0110"}});
        placa(firma, "1", 1, 8, 1);
        placa(firma, "1", 1, 2, 1); // paid twice in the month
        placa(firma, "1", 12, 3, 2);
        // Taken for the daughter by the old ID, this employee would make January's 210 into 260.
        placa(firma, "7", 1, 50, 50);
        QFETCH(QVariantMap, wspolnik);
        wspolnik["ZUS_WSP"] = "<ZUS><SKLADKI OD='2019-12' DO='2019-12' SPOLECZNE='100' ZDROWOTNE='30'/>"
                              "<SKLADKI OD='2020-01' DO='2020-01' SPOLECZNE='200' ZDROWOTNE='60'/></ZUS>";
        // A share in December alone is enough for contributions from January on. The row that sets
        // 0 keeps its own value.
        if (!wspolnik.contains("UDZIAL12"))
            wspolnik["UDZIAL12"] = 50; // a business that begins late
        firma.wspolnik({}).wspolnik(wspolnik);
        const auto dane = zebrane({});
        QVERIFY(dane);
        QTEST(miesiace([&](int m) { return dane->spoleczne(m); }), "spoleczne");
        QTEST(miesiace([&](int m) { return dane->zdrowotne(m); }), "zdrowotne");
    }

    void inwentaryzacje_data() {
        QTest::addColumn<QVariantMap>("poczatkowa");
        QTest::addColumn<bool>("grudzien");
        QTest::addColumn<QString>("zmiany");
        // The stock at the start: worth 1000 in January. The rows below change one field of it at
        // a time.
        const QVariantMap zwykla{{"MIESIAC", 1}, {"PODLEGA", true}, {"PIERWSZA", true}, {"WARTOSC", 1000}};
        const auto inna = [&](const char *pole, const QVariant &wartosc) {
            QVariantMap zmieniona = zwykla;
            zmieniona[pole] = wartosc;
            return zmieniona;
        };
        // Each change is the new stock less the one before: 1500 - 1000 = 500, then 800 - 1500 =
        // -700.
        QTest::newRow("March and June") << zwykla << false << "3: 500, 6: -700";
        QTest::newRow("with December") << zwykla << true << "3: 500, 6: -700, 12: 200";
        // The 1000 is not taken as a stock to start from, so March counts in full.
        QTest::newRow("nothing at the start") << inna("PIERWSZA", false) << false << "3: 1500, 6: -700";
        // March lies before the start and is passed over; June is compared with May's 1000.
        QTest::newRow("since May") << inna("MIESIAC", 5) << false << "6: -200";
        // Without PODLEGA at the start no stocktaking counts, not even December's, which is
        // switched on here.
        QTest::newRow("none") << inna("PODLEGA", false) << true << "";
    }
    void inwentaryzacje() {
        QFETCH(QVariantMap, poczatkowa);
        QFETCH(bool, grudzien);
        FirmaProbna firma;
        firma.wspolnik({}).wspolnik({{"INWENT12", grudzien}}).dodaj("INWENT", poczatkowa);
        const QMap<int, double> spisy{{3, 1500}, {6, 800}, {12, 1000}};
        // These records name no month, so their order gives it, and all twelve must be written,
        // after the one for the start. Months without a stocktaking hold 5, which would show if
        // PODLEGA were not heeded.
        for (int m = 1; m <= 12; ++m)
            firma.dodaj("INWENT", {{"PODLEGA", spisy.contains(m)}, {"WARTOSC", spisy.value(m, 5)}});
        QTEST(miesiace(zebrane({})->aInwentaryzacja), "zmiany");
    }

    // Who is the same person in a client's books: owner 2 of the open company is sought there.
    void taSamaOsoba_data() {
        QTest::addColumn<QVariantMap>("uKlienta");
        QTest::addColumn<bool>("ta");
        const auto wiersz = [](const char *nazwa, QVariantMap osoba, bool ta) {
            QTest::newRow(nazwa) << osoba << ta;
        };
        // Only the digits of the NIP count, and they outweigh another surname.
        wiersz("NIP written otherwise", {{"NIP", "123 456 32 18"}, {"NAZWISKO", "Lis-Kot"}}, true);
        // An equal PESEL is enough, though the NIP differs.
        wiersz("PESEL", {{"PESEL", "70110804151"}, {"NIP", "9"}}, true);
        wiersz("name alone", {{"NAZWISKO", "Lis"}, {"IMIE", "Jan"}}, true);
        // Ten digits are no whole PESEL, so they do not speak against the name.
        wiersz("name, and a cut number", {{"NAZWISKO", "Lis"}, {"IMIE", "Jan"}, {"PESEL", "7011080415"}},
               true);
        // A whole PESEL that differs, here in the last digit, outweighs an equal name.
        wiersz("namesake", {{"NAZWISKO", "Lis"}, {"IMIE", "Jan"}, {"PESEL", "70110804152"}}, false);
        wiersz("another name", {{"NAZWISKO", "lis"}, {"IMIE", "Jan"}}, false);
        // Empty fields must not match, although this owner also stands second, as the one sought
        // does.
        wiersz("nobody", {}, false);
    }
    void taSamaOsoba() {
        FirmaProbna().wspolnik({}).wspolnik(
            {{"NAZWISKO", "Lis"}, {"IMIE", "Jan"}, {"NIP", "123-456-32-18"}, {"PESEL", "70110804151"}});
        QFETCH(QVariantMap, uKlienta);
        FirmaProbna klient("klient");
        klient.wspolnik({{"NAZWISKO", "Obcy"}}).wspolnik(uKlienta);
        QTEST(zebrane(klient.folder) != nullptr, "ta");
    }

    // An office with many clients: everything is read once, closed again, and what can't be read is named.
    void wieleFirm() {
        const QVariantMap lis{{"NIP", "5"}, {"UDZIAL01..12", 50}};
        FirmaProbna otwarta;
        otwarta.wspolnik({}).wspolnik(lis).dokument(1, 7, 100);
        // Besides the open company: b has revenue, c carries RYCZALT, d belongs to another person,
        // e will be spoilt, and f has books of 2019 only.
        FirmaProbna b("b", {{"WVAT", true}}), ryczalt("c", {{"RYCZALT", true}}), obca("d"), zepsuta("e"),
            dawna("f", {}, 2019);
        for (FirmaProbna *f : {&b, &ryczalt, &dawna, &zepsuta})
            f->wspolnik(lis);
        b.dokument(1, 7, 300);
        obca.wspolnik({{"NIP", "6"}});
        QDir(host().KatalogTarnel).mkdir("pusta");
        // A second way to the folder of b, whose revenue must not be counted twice.
        QVERIFY(QFile::link(b.folder, sciezka(host().KatalogTarnel, "dowiazanie")));
        // The files have to be closed before one is overwritten, or an open connection could go on
        // with what it has read already.
        zamknijBazy();
        QVERIFY(zapiszPlik(sciezka(zepsuta.katalogRoku, "dane.sqlite"), QByteArray(5000, 'x')));

        const QStringList katalogi = katalogiFirm();
        // The open company comes first, as the empty string. The empty folder, the link and f,
        // which has no books of this year, are left out.
        QCOMPARE(katalogi, QStringList({"", b.folder, ryczalt.folder, obca.folder, zepsuta.folder}));
        double przychod = 0;
        QStringList nieczytelne;
        for (const FirmaPit5 &firma : odczytajFirmy(katalogi, false)) {
            // Half of 100 and half of 300 make the 200. dane is null for d as well, but d can be
            // read, so only e is named.
            przychod += firma.dane ? firma.dane->przychod(1) : 0;
            if (!firma.czytelna)
                nieczytelne << firma.katalog;
        }
        QCOMPARE(przychod, 200);
        QCOMPARE(nieczytelne, QStringList(zepsuta.folder));
        QCOMPARE(QSqlDatabase::connectionNames().filter("klienci"), QStringList());

        // The office's own folder may be the open company's.
        host().KatalogKorzenia = b.folder;
        // The folder of b is now the open company's, so it stands as the empty string and not a
        // second time by its path.
        QCOMPARE(katalogiFirm(), QStringList({"", ryczalt.folder, obca.folder, zepsuta.folder}));
    }

    // How the amounts of a period came about: the window opens on the open company, and shows others, too.
    void obliczenia() {
        FirmaProbna firma, klient("klient");
        firma.wspolnik({}).wspolnik(
            {{"NAZWISKO", "Lis"}, {"NIP", "5"}, {"UDZIAL01..12", 50}, {"NAUDZ02", 100}, {"NAPRZ02", 10}});
        firma.dokument(1, 7, 100).dokument(2, 7, 60).dokument(3, 7, 1000);
        klient.wspolnik({{"NIP", "5"}, {"UDZIAL01..12", 100}}).dokument(2, 10, 7.12346);
        {
            // With nothing remembered there is a message instead of a window. The block ends the
            // catching of messages before the real window opens.
            const Odpowiedzi komunikaty;
            zapamietajObliczenia();
            pokazObliczenia();
            QCOMPARE(komunikaty.teksty.size(), 1);
        }
        AktualizacjaPit5 aktualizacja(formularzPit5(), katalogiFirm());
        aktualizacja.wypelnij(1);
        // The last month filled sets the period: the window shows January and February, and
        // March's 1000 stays out.
        aktualizacja.wypelnij(2); // the one shown
        aktualizacja.zakoncz();

        const auto tabela = [](const QWidget &okno) {
            const auto *lista = okno.findChild<QTableWidget *>();
            QStringList wiersze;
            for (int w = 0; w < lista->rowCount(); ++w) {
                wiersze << "";
                for (int k = 0; k < lista->columnCount(); ++k)
                    wiersze.back() += lista->item(w, k)->text() + '|';
            }
            return wiersze.join('\n');
        };
        QStringList widziane;
        // pokazObliczenia returns only when its window closes, so the steps are queued beforehand
        // and run in the window's own event loop.
        QTimer::singleShot(0, [&] {
            QWidget *okno = QApplication::activeModalWidget();
            widziane << tabela(*okno);
            // Queued before the Return key below, which opens a second window and waits for it in
            // turn. This reads that window and closes it, so its text comes second in widziane.
            QTimer::singleShot(0, [&] {
                widziane << tabela(*QApplication::activeModalWidget());
                QTest::keyClick(QApplication::activeModalWidget(), Qt::Key_Escape);
            });
            auto *lista = okno->findChild<QTableWidget *>();
            // Row 1 is February, whose details are wanted.
            lista->setCurrentCell(1, 0);
            QTest::keyClick(lista, Qt::Key_Return);
            // The second entry is the client, whose months replace those of the open company.
            okno->findChild<QComboBox *>()->setCurrentIndex(1);
            widziane << tabela(*okno);
            // Without this key pokazObliczenia would not return and the test would hang.
            QTest::keyClick(okno, Qt::Key_Escape);
        });
        pokazObliczenia();
        // February's 40 is half of 60 plus the rental's 10, as the second text shows. The client's
        // 7.12346 appears with four decimals, amounts that need no more with two.
        QCOMPARE(
            widziane,
            QStringList(
                {"styczeń|50,00|0,00|0,00|0,00|\nluty|40,00|0,00|0,00|0,00|\nRazem|90,00|0,00|0,00|0,00|",
                 "Przychód|PKPiR|60,00|50,00|30,00|\nPrzychód|Najem|10,00|100,00|10,00|",
                 "styczeń|0,00|0,00|0,00|0,00|\nluty|0,00|7,1235|0,00|0,00|\nRazem|0,00|7,1235|0,00|0,00|"}));
    }

private:
    // One object of the class runs all the tests; the optional lets init and cleanup give each of
    // them an office of its own.
    std::optional<Biuro> biuro;
};

static const Rejestracja<Zbieranie> zbieranie("zbieranie");
#include "zbieranie.moc"
