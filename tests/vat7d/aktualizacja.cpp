#include "pomoc.h"

#include "host/przelew.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"
#include "vat7d/strony.h"

class AktualizacjaVat7D : public QObject {
    Q_OBJECT

    static void dodaj(const QString &tabela, const QVariantMap &pola) {
        QVERIFY(Tabela::otworz(tabela)->dodaj(pola));
    }
    static void dokument(QDate data, int rejestr, int typ, double netto, double vat) {
        dodaj("DZIENNIK", {{"DATA", data},
                           {"MIES_VAT", data.month()},
                           {"REJESTR", rejestr},
                           {"TYP_FAKT", typ},
                           {"NETTO22", netto},
                           {"VAT22", vat},
                           {"BRUTTO", netto + vat}});
    }
    // A company of one owner, and a document on the first and last day of a quarter and beyond both.
    static void ksiegi(int rok, int kwartal) {
        const int miesiac = 3 * kwartal;
        ustawOkresKsiegowy(rok, miesiac);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        dodaj("FIRMA", {{"NIP", "123-456-32-18"},
                        {"NAZWAPELNA", "Jan Nowak#Usługi"},
                        {"REGON", "012345675"},
                        {"URZADSKARB", "US Kraków"},
                        {"KONTO", "firmy"},
                        {"WSP_SPVAT", 50}});
        dodaj("WSPOLNIK", {{"NAZWISKO", "Nowak"},
                           {"IMIE", "Jan"},
                           {"NIP", "9991901222"},
                           {"DATAURODZE", QDate(1980, 5, 17)},
                           {"URZADSKARB", "US Tarnów"},
                           {"KONTO", "Nowaka"},
                           {QString("UDZIAL%1").arg(miesiac, 2, 10, QChar('0')), 100}});
        dokument(QDate(rok, miesiac - 2, 1).addDays(-1), 1, 0, 5000, 1150);
        dokument({rok, miesiac - 2, 1}, 1, 0, 1000.40, 230.09);
        dokument(QDate(rok, miesiac, 1).addMonths(1).addDays(-1), 1, 0, 500.20, 115.05);
        dokument({rok, miesiac - 1, 10}, 5, 0, 400, 92);
        dokument({rok, miesiac - 1, 11}, 6, 0, 200, 46); // deducted by the company's share of taxed sales
        zmienne().VatZDAktualizuj = false;
    }

private Q_SLOTS:
    void kwartal_data() {
        QTest::addColumn<int>("wersja");
        QTest::addColumn<int>("rok");
        QTest::addColumn<int>("kwartal");
        QTest::addColumn<QString>("kwoty");
        QTest::addColumn<QString>("pozycja"); // of the excess carried forward, which nobody knows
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
        QVERIFY(aktualizujVat7D(kwartal, false));
        sprawdzPozycje(QString("1=9991901222 4=%1 5=%2 6=US_Kraków 7=1 8=2 ").arg(kwartal).arg(rok) + kwoty);
        QCOMPARE(zmienne().FMapa->T(9, 2), "Nowak, Jan, 17-05-1980");
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        QVERIFY(odpowiedzi.teksty[0].contains("poz. " + pozycja + "."));
        QCOMPARE(w.plik.zajrzyj(host().KatalogDanych).wartosci[poczatekBloku(w, kwartal) + 37], "345");

        // The tax is paid from the account of whoever owned the company in the quarter's last month.
        rodzinaVat7D.przelew(w);
        const std::unique_ptr<EDYCJAPRZELEWUPODATKI> okno(EDYCJAPRZELEWUPODATKI::otwarta());
        QVERIFY(okno);
        const PrzelewPodatku p = okno->przelew();
        QCOMPARE(p.organ + ' ' + STRTRIM(p.kwota) + ' ' + p.nip + ' ' + p.rachunek + p.okres + p.symbol,
                 "US Kraków 230 9991901222 Nowaka");

        // One person's company files as a person, under the company's name when the user wants it so.
        QVERIFY(aktualizujVat7D(kwartal, true));
        sprawdzPozycje("1=1234563218 8=2");
        QCOMPARE(zmienne().FMapa->T(9, 2), "Jan Nowak Usługi, 012345675");
    }
};

static const Rejestracja<AktualizacjaVat7D> testy("aktualizacja");
#include "aktualizacja.moc"
