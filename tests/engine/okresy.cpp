/*
 * Drives the windows in which a period, partner, employee or client is chosen, and checks what the
 * open form is then asked to show. wybierz() works a window from inside its own event loop, and
 * the callback PrzeczytajForm is replaced by one that writes its arguments into a list as
 * period/person. The last two tests need no window to be chosen from: one reads the table of
 * advances, the other writes options to an ini file and reads them back.
 */
#include "pomoc.h"

#include "engine/okresy.h"
#include "engine/opcje.h"
#include "engine/rodzaje.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/zmienne.h"

#include <QApplication>
#include <QPushButton>
#include <QTableWidget>
#include <QTimer>

class Okresy : public QObject {
    Q_OBJECT

    std::unique_ptr<CzysteSrodowisko> srodowisko;
    QStringList przekazane; // what the open form was asked to show

    // Opens a picker, chooses an item (0: gives up) and gives "items|item chosen at the start".
    static QString wybierz(const std::function<void()> &okno, int pozycja) {
        QString wynik;
        // Has to be queued before okno(), which doesn't return until the window closes; the timer
        // then fires in the window's own loop. wynik can be captured by reference because it
        // outlives that call.
        QTimer::singleShot(0, [&] {
            QWidget *dialog = QApplication::activeModalWidget();
            auto *lista = dialog->findChild<QComboBox *>();
            QStringList pozycje;
            for (int i = 0; i < lista->count(); ++i)
                pozycje << lista->itemText(i);
            // Read before anything is chosen, so it shows what the window itself had selected.
            wynik = pozycje.join(',') + '|' + lista->currentText();
            if (pozycja)
                lista->setCurrentIndex(pozycja - 1);
            for (QPushButton *przycisk : dialog->findChildren<QPushButton *>())
                if (przycisk->text() == (pozycja ? "OK" : "Anuluj"))
                    przycisk->click();
        });
        okno();
        return wynik;
    }

private Q_SLOTS:
    void init() {
        srodowisko = std::make_unique<CzysteSrodowisko>();
        // The test object lives through all its tests, so entries of the one before would remain.
        przekazane.clear();
        // Set after the new environment exists. A dash stands for a call without a period.
        zmienne().PrzeczytajForm = [this](std::optional<int> okres, int osoba) {
            przekazane << (okres ? QString::number(*okres) : "-") + '/' + QString::number(osoba);
        };
    }
    void cleanup() { srodowisko.reset(); }

    // pozycja counts the items of the list from 1, pokazany is the period shown beforehand, and
    // okres is the call expected after the choice.
    void miesiace_data() {
        QTest::addColumn<int>("rodzaj");
        QTest::addColumn<int>("pokazany");
        QTest::addColumn<int>("sposob"); // of settling the income tax
        QTest::addColumn<int>("pozycja");
        QTest::addColumn<QString>("poczatek");
        QTest::addColumn<QString>("okres");
        // June lies within the quarter, so the quarter is selected, and choosing it passes its
        // first month, 4.
        QTest::newRow("VAT-7, second quarter whole") << int(Rodzaj::Vat7) << 6 << 0 << 4 << "Kwartał II"
                                                     << "4/0";
        // January to March and the whole second quarter take four places, July is the fifth, so
        // the tenth is December, 12.
        QTest::newRow("VAT-7 after the quarter") << int(Rodzaj::Vat7) << 7 << 0 << 10 << "lipiec"
                                                 << "12/0";
        // Here a quarter is passed as its last month: the fourth gives 12. The half-years below do
        // the same.
        QTest::newRow("PIT-5 quarterly") << int(Rodzaj::Pit5) << 8 << 1 << 4 << "III kwartał"
                                         << "12/0";
        QTest::newRow("PIT-5L by half-years") << int(Rodzaj::Pit5L) << 6 << 2 << 2 << "I półrocze"
                                              << "12/0";
        // This kind counts in quarters throughout: 2 is shown as the second, and the third is
        // passed as 3.
        QTest::newRow("VAT-7D") << int(Rodzaj::Vat7D) << 2 << 0 << 3 << "II kwartał"
                                << "3/0";
        QTest::newRow("VAT-8") << int(Rodzaj::Vat8) << 5 << 0 << 6 << "maj"
                               << "6/0";
    }
    void miesiace() {
        QFETCH(int, rodzaj);
        QFETCH(int, pokazany);
        QFETCH(int, sposob);
        QFETCH(int, pozycja);
        QFETCH(QString, okres);
        ZmienneFormularza &z = zmienne();
        // Makes the second quarter one settled as a whole; the two VAT-7 rows depend on it.
        host().VAT_KW[2] = true;
        z.FormWersja = rodzaj;
        z.Pit5Wersja = 2016;
        z.Vat7Record = z.FormMiesiacObecny = pokazany;
        z.FormSposobRozliczaniaPodatkuDochodowego = sposob;
        QTEST(wybierz(FORMULARZZMIENMIESIAC, pozycja).section('|', 1), "poczatek");
        QCOMPARE(przekazane, QStringList(okres));
        // Giving up must not ask the form for anything, so the list keeps its single entry.
        wybierz(FORMULARZZMIENMIESIAC, 0);
        QCOMPARE(przekazane.size(), 1);
    }

    void osoby() {
        {
            Odpowiedzi odpowiedzi;
            QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
            FORMULARZZMIENWSPOLNIKA();
            FORMULARZZMIENPRACOWNIKA();
            FORMULARZZMIENKONTRAHENTA();
            // With the tables still empty each of the three gives one message.
            QCOMPARE(odpowiedzi.teksty.size(), 3);
        }
        for (const char *nazwisko : {"Nowak", "Lis"})
            QVERIFY(Tabela::otworz("WSPOLNIK")->dodaj({{"NAZWISKO", nazwisko}, {"IMIE", "Jan"}}));
        // Sets the leaving year, and 0 stands for no leaving date. The records are numbered 1 to 3
        // in this order.
        for (const int rok : {2018, 2020, 0}) // the first left too early
            QVERIFY(Tabela::otworz("PRACOW")->dodaj({{"NAZWISKO", QString("Lis%1").arg(rok)},
                                                     {"DATA_ZA", QDate(2015, 1, 2)},
                                                     {"DATA_ZW", rok ? QDate(rok, 5, 1) : QDate()},
                                                     {"TYP_UMOWY", "UoP"}}));
        zmienne().Pit5Wspolnik = 2;
        QCOMPARE(wybierz(FORMULARZZMIENWSPOLNIKA, 1), "Nowak Jan,Lis Jan|Lis Jan");
        QCOMPARE(przekazane.takeLast(), "-/1");
        // Record 2 is Lis2020, the second item as well. The first item, Lis0, is record 3, and
        // that number is passed on, not the place in the list.
        zmienne().Ift1Pracownik = 2;
        const auto pracownik = [] { FORMULARZZMIENPRACOWNIKA(Rodzaj::Ift1); };
        QCOMPARE(wybierz(pracownik, 1),
                 "Lis0 (02.01.2015, UoP),Lis2020 (02.01.2015, UoP)|Lis2020 (02.01.2015, UoP)");
        QCOMPARE(przekazane.takeLast(), "3/0");
        for (const char *klient : {"Alfa", "Beta"})
            QVERIFY(Tabela::otworz("KLIENT")->dodaj({{"NAZWA_SKR", klient}}));
        // A client is known by the short name: the choice is left in this variable and the call
        // carries no number.
        zmienne().Ift2NazwaSkr = "Beta";
        QCOMPARE(wybierz(FORMULARZZMIENKONTRAHENTA, 1), "Alfa,Beta|Beta");
        QCOMPARE(przekazane.takeLast(), "-/0");
        QCOMPARE(zmienne().Ift2NazwaSkr, "Alfa");
    }

    void zaliczki() {
        ZmienneFormularza &z = zmienne();
        z.FormWersja = Rodzaj::Pit5;
        z.Pit5Wspolnik = 2;
        z.FormSposobRozliczaniaPodatkuDochodowego = 1;
        z.FormData = Wartosci(5000);
        // 960 is 12 * 80, a year of months for the partner before this one, and two more blocks of
        // 80 lead to March, so it begins at 1120.
        const int marzec = 960 + 2 * 80;
        z.FormData[marzec + 11] = "1500.50";
        z.FormData[marzec + 19] = "266";
        const std::unique_ptr<QTableWidget> lista(FORMPRZEGLADARKAZALICZEK());
        QCOMPARE(lista->rowCount(), 4);
        // March closes the first of four quarters, and 1500.50 - 266 = 1234.50. The next quarter
        // has no entries and shows zero.
        QCOMPARE(lista->item(0, 1)->text(), "1 234,50");
        QCOMPARE(lista->item(1, 1)->text(), "0,00");
    }

    // What was chosen comes back from the settings; nothing stored leaves the defaults.
    void opcje() {
        ZmienneFormularza &z = zmienne();
        PlikIni ustawienia;
        // Nothing has been stored yet, so these are the defaults.
        WCZYTAJOPCJEFORMULARZYOGOLNE(ustawienia);
        QVERIFY(*z.FormWszystkieOdRazu && z.Vat7ZakupyNettoWsp && !z.FormNIPBezKresek);
        QCOMPARE(z.Vat7ImiePodatnika, QString(25, ' '));
        z.FormWszystkieOdRazu = z.Vat7ZakupyNettoWsp = false;
        z.FormNIPBezKresek = z.Vat7Firma = true;
        // The leading space has to survive being stored.
        z.Vat7ImiePodatnika = " Anna";
        z.FormSkalaWybor = -1;
        z.DrukarkaMarginesF[3] = 12.5;
        ZAPISZOPCJEFORMULARZYOGOLNE(ustawienia);
        // Sets the variables back; without this the checks below would pass on values still in
        // memory.
        FORMULARZEZMIENNE();
        WCZYTAJOPCJEFORMULARZYOGOLNE(ustawienia);
        QCOMPARE(z.FormSkalaWybor, 0); // the zoom is the company's own choice
        WCZYTAJOPCJEFORMULARZYDLAFIRMY(ustawienia);
        QCOMPARE(z.FormSkalaWybor, -1);
        QVERIFY(!*z.FormWszystkieOdRazu && !z.Vat7ZakupyNettoWsp && z.FormNIPBezKresek && z.Vat7Firma);
        QCOMPARE(z.Vat7ImiePodatnika, " Anna");
        QCOMPARE(z.DrukarkaMarginesF[3], 12.5);
    }
};

static const Rejestracja<Okresy> testy("okresy");
#include "okresy.moc"
