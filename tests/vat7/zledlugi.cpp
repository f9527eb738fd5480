/*
 * Enters sales in the ledgers of two years and checks which unpaid ones are collected into the
 * VAT-ZD notices for September 2020. Before each test init prepares the environment, both yearly
 * directories, one buyer and the pages, and cleanup drops them afterwards. The tests add entries
 * with sprzedaz, run the collection with zbierz, which gives the number of notices, and read the
 * rows back from the shared FormData with wiersz.
 */
#include "pomoc.h"

#include "deklaracje/strony.h"
#include "forms/vat/vatzd.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

// The environment is a member because it has to outlive init and last through the whole test
// function.
class ZleDlugi : public QObject {
    Q_OBJECT

    std::unique_ptr<CzysteSrodowisko> srodowisko;

    static void sprzedaz(QDate data, const QString &numer, double netto, bool zlyDlug = true,
                         int rejestr = 1) {
        // The year of the date picks the ledger, so an invoice of 2019 and its correction of 2020
        // land in different tables. Only the years prepared in init can be used.
        const auto dziennik =
            Tabela::otworz("DZIENNIK", sciezka(host().KatalogKorzenia, QString::number(data.year())));
        // Tax is 23% of the net amount and payment is due after 14 days: -100 net gives -23 of tax
        // and -123 gross. Register 1 gets document type 0 and the others type 7.
        QVERIFY(dziennik->dodaj({{"DATA", data},
                                 {"TERMIN_P", data.addDays(14)},
                                 {"NUMER_DOK", numer},
                                 {"NAZWA_SKR", "HOTEL"},
                                 {"REJESTR", rejestr},
                                 {"TYP_FAKT", rejestr == 1 ? 0 : 7},
                                 {"MIES_VAT", data.month()},
                                 {"ZLY_DLUG", zlyDlug},
                                 {"NETTO22", netto},
                                 {"VAT22", netto * 0.23},
                                 {"BRUTTO", netto * 1.23}}));
    }
    static QString wiersz(int numer, int ktory) {
        QStringList komorki;
        // The seven cells of a row lie next to each other, starting at the index that wierszVatZD
        // gives for the month, the notice and the row in it.
        const int pierwsza = wierszVatZD(vat7v20(), 9, numer, ktory);
        for (int i = 0; i < 7; ++i)
            komorki << std::as_const(zmienne().FormData)[pierwsza + i];
        return komorki.join('|');
    }
    static int zbierz() { return zbierzZleDlugi(vat7v20(), 9, {2020, 9, 1}, {2020, 9, 30}).value(); }

private Q_SLOTS:
    void init() {
        srodowisko = std::make_unique<CzysteSrodowisko>();
        // The tables have to be there before a client or a sale can be added.
        for (const int rok : {2019, 2020})
            QCOMPARE(uaktualnijStrukture(sciezka(host().KatalogKorzenia, QString::number(rok))), QString());
        QVERIFY(Tabela::otworz("KLIENT")->dodaj(
            {{"NAZWA_SKR", "HOTEL"}, {"NAZWA_PEL", "Hotel#Młyn"}, {"NIP_KOD", "PL"}, {"NIP", "9991901222"}}));
        stronyBezOkna(vat7v20());
    }
    // Qt Test calls this after a failed test as well, so the next one starts afresh.
    void cleanup() { srodowisko.reset(); }

    // The two negative entries for 1/2019 make one row: 1000.50 + 200 = 1200.50 net and 230.115 +
    // 46 = 276.115, shown as 276.12. Its dates come from the sale of 1 December, not from the
    // entry in register 8. The number "nieznana" has no invoice to be found, so its dates stay
    // empty. The positive entry and the one of 31 August are passed over.
    void faktury() {
        sprzedaz({2019, 11, 5}, "1/2019", 50, false, 8); // a service bought abroad, under the same number
        sprzedaz({2019, 12, 1}, "1/2019", 4000, false);
        sprzedaz({2020, 9, 10}, "1/2019", -1000.5);
        sprzedaz({2020, 9, 20}, "1/2019", -200);
        sprzedaz({2020, 9, 20}, "nieznana", -100);
        sprzedaz({2020, 9, 20}, "zapłacona", 500); // paid after all: no notice
        sprzedaz({2020, 8, 31}, "2/2020", -100);
        // Two rows will be filled, and this third one must be emptied by the collection.
        zmienne().FormData[wierszVatZD(vat7v20(), 9, 1, 3)] = "z poprzedniej aktualizacji";
        QCOMPARE(zbierz(), 1);
        QCOMPARE(wiersz(1, 1), "Hotel Młyn|9991901222|1/2019|01122019|15122019|1200.50|276.12");
        QCOMPARE(wiersz(1, 2), "Hotel Młyn|9991901222|nieznana|||100.00|23.00");
        QCOMPARE(wiersz(1, 3), "||||||");
    }

    void wieleZawiadomien() {
        QCOMPARE(zbierz(), 0);
        // A notice holds eight rows, so the ninth debt opens a second notice.
        for (int i = 1; i <= 9; ++i)
            sprzedaz({2020, 9, 1}, QString::number(i), -100);
        QCOMPARE(zbierz(), 2);
        QVERIFY(wiersz(2, 1).contains("|9|"));

        // More than there is room for: October keeps what it has.
        const int pazdziernik = wierszVatZD(vat7v20(), 10, 1, 1);
        zmienne().FormData[pazdziernik] = "październik";
        // Together with the first nine this makes 122 debts. Fifteen notices take 15 * 8 = 120,
        // and the message names the 2 left over.
        for (int i = 10; i <= 122; ++i)
            sprzedaz({2020, 9, 1}, QString::number(i), -100);
        Odpowiedzi odpowiedzi;
        QCOMPARE(zbierz(), 15);
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        QVERIFY(odpowiedzi.teksty[0].contains("Nie wpisano 2 "));
        QCOMPARE(std::as_const(zmienne().FormData)[pazdziernik], "październik");
        // Pins the cell at which the first month's notices begin.
        QCOMPARE(wierszVatZD(vat7v20(), 1, 1, 1), 4000);
    }
};

static const Rejestracja<ZleDlugi> testy("zledlugi");
#include "zledlugi.moc"
