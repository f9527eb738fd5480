/*
 * Fills a quarterly return from the ledger in versions 5 to 8 and checks the amounts, the
 * taxpayer, the saved file and the transfer. ksiegi prepares a company with one owner and a few
 * documents, and kwartal then updates the same open return several times, so its steps depend on
 * each other. Two further tests work below the form, on the rules from regulyRejestrow: in which
 * positions an entry is put, and what share of the tax is deducted.
 */
#include "pomoc.h"

#include "deklaracje/ksiegi.h"
#include "forms/vat/ksiegi.h"
#include "host/przelew.h"
#include "host/struktura.h"
#include "host/tekst.h"
#include "host/zmienne.h"
#include "vat7d/strony.h"

class AktualizacjaVat7D : public QObject {
    Q_OBJECT

    // A company of one owner, and a document on the first and last day of a quarter and beyond both.
    static void ksiegi(int rok, int kwartal) {
        // The last month of the quarter, from which the dates below are counted: quarter 2 gives
        // 6, so the first month is miesiac - 2 = 4.
        const int miesiac = 3 * kwartal;
        ustawOkresKsiegowy(rok, miesiac);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        dodaj("FIRMA", {{"NIP", "123-456-32-18"},
                        {"NAZWAPELNA", "Jan Nowak#Usługi"},
                        {"REGON", "012345675"},
                        {"URZADSKARB", "US Kraków"},
                        {"KONTO", "firmy"},
                        {"WSP_SPVAT", 50}});
        // The share is stored in a column for each month, with two digits: quarter 1 fills
        // UDZIAL03. The tax office and the account differ from the company's, so that the test can
        // tell whose were used.
        dodaj("WSPOLNIK", {{"NAZWISKO", "Nowak"},
                           {"IMIE", "Jan"},
                           {"NIP", "9991901222"},
                           {"DATAURODZE", QDate(1980, 5, 17)},
                           {"URZADSKARB", "US Tarnów"},
                           {"KONTO", "Nowaka"},
                           {QString("UDZIAL%1").arg(miesiac, 2, 10, QChar('0')), 100}});
        // The day before the quarter, for quarter 1 the last day of the previous year. Its 5000
        // must not show up in any total.
        dokument(QDate(rok, miesiac - 2, 1).addDays(-1), 1, 0, 5000, 1150);
        dokument({rok, miesiac - 2, 1}, 1, 0, 1000.40, 230.09);
        // The first of the last month, a month on and a day back, gives the quarter's last day
        // whatever the length of the month.
        dokument(QDate(rok, miesiac, 1).addMonths(1).addDays(-1), 1, 0, 500.20, 115.05);
        dokument({rok, miesiac - 1, 10}, 5, 0, 400, 92);
        dokument({rok, miesiac - 1, 11}, 6, 0, 200, 46); // deducted by the company's share of taxed sales
        zmienne().VatZDAktualizuj = false;
    }

private Q_SLOTS:
    // Sales are 1000.40 + 500.20, rounded to 1501, with 345 of tax. Purchases are 400 + 200 * 50%
    // = 500, with 92 + 46 * 50% = 115 of tax, which leaves 230 due. The amounts are the same in
    // versions 5 to 7, but their positions move.
    void kwartal_data() {
        QTest::addColumn<int>("wersja");
        QTest::addColumn<int>("rok");
        QTest::addColumn<int>("kwartal");
        QTest::addColumn<QString>("kwoty");
        QTest::addColumn<QString>("pozycja"); // of the excess carried forward, which nobody knows
        QTest::newRow("5") << 5 << 2015 << 1
                           << "19=1501 20=345 35=1501 36=345 41=500 42=115 45=115 48=230 51=230 67=2 70=2 "
                              "71= 72=Jan 73=Nowak"
                           << "37";
        QTest::newRow("6") << 6 << 2015 << 3
                           << "19=1501 20=345 38=1501 39=345 43=500 44=115 48=115 51=230 54=230 70=2 73=2 "
                              "74= 75=Jan 76=Nowak"
                           << "40";
        QTest::newRow("7") << 7 << 2016 << 2
                           << "19=1501 20=345 39=1501 40=345 44=500 45=115 49=115 52=230 55=230 71=2 74=2 "
                              "75= 76=Jan 77=Nowak"
                           << "41";
        // Version 8 shows the purchases at their full 600 and applies the share to the tax alone.
        QTest::newRow("8") << 8 << 2018 << 2
                           << "19=1501 20=345 40=1501 41=345 45=600 46=115 51=115 54=230 57=230 72=2 75=2 "
                              "76= 77=Jan 78=Nowak"
                           << "42";
    }
    void kwartal() {
        QFETCH(int, wersja);
        QFETCH(int, rok);
        QFETCH(int, kwartal);
        QFETCH(QString, kwoty);
        QFETCH(QString, pozycja);
        CzysteSrodowisko srodowisko;
        ksiegi(rok, kwartal);
        Odpowiedzi odpowiedzi;
        const WersjaDeklaracji &w = vat7d(wersja);
        stronyBezOkna(w);
        // With false the owner's NIP and name are used; true, further down, asks for the
        // company's.
        QVERIFY(aktualizujVat7D(kwartal, false));
        // The entries are separated by blanks, so the blank inside the office's name is written as
        // an underscore. The office is the company's, although the NIP is the owner's.
        sprawdzPozycje(QString("1=9991901222 4=%1 5=%2 6=US_Kraków 7=1 8=2 ").arg(kwartal).arg(rok) + kwoty);
        QCOMPARE(zmienne().FMapa->T(9, 2), "Nowak, Jan, 17-05-1980");
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        QVERIFY(odpowiedzi.teksty[0].contains("poz. " + pozycja + ","));
        // The update reaches the file in the data directory too, in the block of this quarter.
        QCOMPARE(w.plik.zajrzyj(host().KatalogDanych).wartosci[poczatekBloku(w, kwartal) + 37], "345");

        // What the advances left is paid from the account of whoever owned the company in the quarter's last
        // month.
        const int zaliczka = w.doZaplaty - 2;
        zmienne().FMapa->P(zaliczka, 130.0);
        w.oblicz(*zmienne().FMapa, zaliczka);
        rodzinaVat7D.przelew(w);
        // Takes over the window that the transfer opened. Declared after the environment, it is
        // destroyed before it.
        const std::unique_ptr<EDYCJAPRZELEWUPODATKI> okno(EDYCJAPRZELEWUPODATKI::otwarta());
        QVERIFY(okno);
        const PrzelewPodatku p = okno->przelew();
        // The account is the owner's and the office the company's. Nothing follows the account in
        // the expected text, so the period and the symbol must both be empty.
        QCOMPARE(p.organ + ' ' + STRTRIM(p.kwota) + ' ' + p.nip + ' ' + p.rachunek + p.okres + p.symbol,
                 "US Kraków 100 9991901222 Nowaka");

        // One person's company files as a person, under the company's name when the user wants it so.
        const auto ordzu = std::make_shared<Formularz>(12, 2100, 2950, 800, 1123, nullptr, nullptr);
        // The page has to be in place before the update, which writes the taxpayer's name and
        // REGON into it as well.
        zmienne().FOrdZu = ordzu;
        QVERIFY(aktualizujVat7D(kwartal, true));
        // The NIP is now the company's, but position 8 still says 2, a person.
        sprawdzPozycje("1=1234563218 8=2");
        QCOMPARE(zmienne().FMapa->T(9, 2), "Jan Nowak Usługi, 012345675");
        QCOMPARE(ordzu->Pole[3].tresc + '|' + ordzu->Pole[5].tresc + '|' + ordzu->Pole[6].tresc,
                 "Jan Nowak Usługi||012345675");

        // An owner whom the program does not know is typed by hand, and not lost with the next update.
        QVERIFY(Tabela::otworz("WSPOLNIK")->usun());
        zmienne().FMapa->P(9, QString("Lis, Ewa, 01-02-1990"), 2);
        zeStron(w);
        QVERIFY(aktualizujVat7D(kwartal, false));
        sprawdzPozycje("8=1");
        QCOMPARE(zmienne().FMapa->T(9, 2), "Lis, Ewa, 01-02-1990");
    }

    // In which positions the older versions put what the buyer accounts for. Each entry has 1000 net with 230
    // of tax, 50 at 0%, and 100 with 23 of tax without deduction.
    void reguly_data() {
        // Each version has its own column, named "v" and the number, and reguly builds that name
        // to find the expected list.
        QTest::addColumn<int>("rejestr");
        QTest::addColumn<int>("typ");
        QTest::addColumn<QString>("v5");
        QTest::addColumn<QString>("v6");
        QTest::addColumn<QString>("v7");
        const auto wiersz = [](const char *nazwa, int rejestr, int typ, const char *v5, const char *v6,
                               const char *v7) {
            QTest::newRow(nazwa) << rejestr << typ << QString(v5) << QString(v6) << QString(v7);
        };
        // In versions 6 and 7 the output side takes in the part without deduction, 1000 + 50 + 100
        // = 1150 and 230 + 23 = 253, while the deducted side stays at 1050 and 230.
        wiersz("goods from the EU", 5, 1, "23=1050 24=230 41=1050 42=230", "23=1150 24=253 43=1050 44=230",
               "23=1150 24=253 44=1050 45=230");
        // The 50% share halves only the deducted side: 1050 becomes 525 and 230 becomes 115. The
        // tax accounted for the seller stays whole.
        wiersz("services from the EU, deducted in part", 9, 7, "27=1050 28=230 29=1050 30=230 41=525 42=115",
               "29=1150 30=253 43=525 44=115", "29=1150 30=253 44=525 45=115");
        // The output tax of 253 is listed a second time, in position 34, 37 or 38 depending on the
        // version.
        wiersz("means of transport", 2, 5, "23=1050 24=253 34=253 39=1050 40=230",
               "23=1150 24=253 37=253 41=1050 42=230", "23=1150 24=253 38=253 42=1050 43=230");
        // Version 5 lists the net amount with the tax, versions 6 and 7 the tax alone.
        wiersz("not paid in time, deducted in part", 6, 17, "41=525 42=115", "47=115", "48=115");
        wiersz("goods whose buyer accounts for the tax", 5, 8, "31=1050 32=230 41=1050 42=230",
               "32=1150 33=253 43=1050 44=230", "32=1150 33=253 44=1050 45=230");
        wiersz("scrap", 8, 2, "27=1050 28=230 41=1050 42=230", "27=1150 28=253 43=1050 44=230",
               "27=1150 28=253 44=1050 45=230");
    }
    void reguly() {
        QFETCH(int, rejestr);
        QFETCH(int, typ);
        CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(2016, 1);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        // The share has to be stored before the rules are built, since regulyRejestrow takes it
        // from the company's data.
        dodaj("FIRMA", {{"WSP_SPVAT", 50}});
        // BEZODL is gross: 100 net and 23 of tax.
        dodaj("DZIENNIK", {{"DATA", QDate(2016, 1, 5)},
                           {"MIES_VAT", 1},
                           {"REJESTR", rejestr},
                           {"TYP_FAKT", typ},
                           {"NETTO22", 1000},
                           {"VAT22", 230},
                           {"NETTO0", 50},
                           {"BEZODL", 123},
                           {"VAT_BEZODL", 23},
                           {"BEZODL_P", 1}});
        // With this set, the 50 at 0% belongs to the purchases, hence 1050 in the expected lists
        // and not 1000.
        zmienne().Vat7Zakupy0 = true;
        for (const int wersja : {5, 6, 7}) {
            const DECISIONMATRIX zasady = regulyRejestrow(vat7d(wersja));
            const auto kwoty = zasady.execute(EWIDENCJAVAT({2016, 1, 1}, {2016, 1, 31}));
            // A failed evaluation gives no amounts, and the rules then say why in blad().
            QVERIFY2(kwoty, qPrintable(zasady.blad()));
            QStringList jest;
            // Positions count from 1. Those equal to zero are left out, so an amount in an
            // unexpected position makes the lists differ too.
            for (int n = 1; n <= kwoty->dlugosc(); ++n)
                if ((*kwoty)[n] != 0)
                    jest << QString("%1=%2").arg(n).arg(STRTRIM((*kwoty)[n]));
            QTEST(jest.join(' '), qPrintable(QString("v%1").arg(wersja)));
        }
    }

    // Until June 2016 a company that taxes almost all of its sales deducted everything.
    void prawieWszystko() {
        // The share is stored as a percentage and used as a fraction. The accounting period is the
        // same in all three checks, so the version alone decides whether 98.5 is raised to 1 or
        // stays 0.985.
        CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(2016, 1);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        dodaj("FIRMA", {{"WSP_SPVAT", 98.5}});
        QCOMPARE(regulyRejestrow(vat7dv5()).WSP_SPVAT, 1.0);
        QCOMPARE(regulyRejestrow(vat7dv7()).WSP_SPVAT, 1.0);
        QCOMPARE(regulyRejestrow(vat7dv8()).WSP_SPVAT, 0.985);
    }
};

// Enters the tests under this name during static initialisation.
static const Rejestracja<AktualizacjaVat7D> testy("aktualizacja");
#include "aktualizacja.moc"
