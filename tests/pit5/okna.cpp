#include "firmy.h"
#include "strony.h"

#include "engine/okno.h"
#include "forms/pit5/okno.h"
#include "forms/pit5/oknoobliczen.h"
#include "forms/pit5/okres.h"
#include "host/eksport.h"
#include "host/przelew.h"
#include "host/ustawienia.h"

#include <QApplication>
#include <QCheckBox>
#include <QComboBox>
#include <QSqlQuery>
#include <QTimer>

// The forms in their windows, from the books to the payment order.
class TestOkien : public QObject {
    Q_OBJECT

    std::optional<Biuro> biuro;

    // 6,000 a month: by the scale of 2020 the year's tax is 495, 1,515 and 2,535 after one, two and three
    // months.
    static FirmaProbna firma(const QVariantMap &osoba = {}) {
        FirmaProbna nowa({}, {{"NAZWAPELNA", "Stolarnia"}, {"NIP", "123"}});
        QVariantMap dane{{"NAZWISKO", "Nowak"}, {"IMIE", "Jan"}, {"UDZIAL01..12", 100}, {"URZADSKARB", "US"}};
        dane.insert(osoba);
        nowa.wspolnik(dane);
        for (int m = 1; m <= 12; ++m)
            nowa.dokument(m, 7, 10000).dokument(m, 13, 4000);
        return nowa;
    }
    static void wolaj(const QString &nazwa, QVariantList argumenty = {}) {
        Eksporty::wywolaj(nazwa, argumenty);
    }
    static QString pole(int strona, int numer) { return zmienne().F[strona]->Pole[numer].tresc; }
    // Advances: of earlier periods, of this one, of the year
    static QString zaliczki() { return pole(3, 2) + ' ' + pole(3, 3) + ' ' + pole(3, 4); }

private Q_SLOTS:
    void init() { biuro.emplace(); }
    void cleanup() {
        ZAMKNIJFORMULARZJAKJEST();
        biuro.reset();
    }

    void rokWlasciciela() {
        firma();
        ustawOkresKsiegowy(2020, 3);
        QVERIFY(otworzPit5(formularzPit5()));
        QCOMPARE(zmienne().oOknoFormularza->windowTitle(), "PIT-5 - marzec - Nowak Jan");
        QCOMPARE(zmienne().F.dlugosc(), 6);
        wolaj("PIT5PRZECZYTAJ", {3, 1, true, true, true, false});
        QCOMPARE(zaliczki(), "1515 1020 2535");
        QCOMPARE(pole(3, 20), "Stolarnia");

        // An earlier month, filled once more, leaves the later ones alone.
        wolaj("PIT5PRZECZYTAJ", {1, {}, true, true, true, false});
        QCOMPARE(zaliczki(), "0 495 495");
        wolaj("PIT5PRZECZYTAJ", {3});
        QCOMPARE(zaliczki(), "1515 1020 2535");

        // A month that nobody has filled shows what the year has brought so far, and for which business.
        wolaj("PIT5PRZECZYTAJ", {5});
        QCOMPARE(pole(3, 20) + ' ' + pole(1, 17), "Stolarnia 30000.00");
        {
            const Odpowiedzi odpowiedzi; // and how March came about says nothing of it
            pokazObliczenia();
            QCOMPARE(odpowiedzi.teksty.size(), 1);
        }

        // A name that was changed in March stays, whatever is looked at, and wherever the cursor is.
        wolaj("PIT5PRZECZYTAJ", {3});
        zmienne().F[3]->p(20, QString("Tartak"));
        zmienne().F[3]->Zmiana(3, 20, nullptr);
        zmienne().F[3]->aktPole = 20;
        for (const auto &[miesiac, nazwa] :
             {std::pair(1, "Stolarnia"), {2, "Stolarnia"}, {4, "Tartak"}, {3, "Tartak"}}) {
            wolaj("PIT5PRZECZYTAJ", {miesiac});
            QCOMPARE(pole(3, 20), nazwa);
        }

        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        QVERIFY(otworzPit5(formularzPit5()));
        QCOMPARE(zaliczki() + ' ' + pole(3, 20), "1515 1020 2535 Tartak");
    }

    void kwartalnie_data() {
        QTest::addColumn<int>("okres");
        QTest::addColumn<QString>("tytul");
        QTest::addColumn<QString>("wynik");
        // 36,000 in half a year: 17% less 525.12 is 5,594.88. The first quarter's 2,535 were due before.
        QTest::newRow("kwartał") << 1 << "PIT-5 - II kwartał - Nowak Jan"
                                 << "2535 3060 5595 20K02";
        QTest::newRow("półrocze") << 2 << "PIT-5 - I półrocze - Nowak Jan"
                                  << "0 5595 5595 20M06";
    }
    void kwartalnie() {
        QFETCH(int, okres);
        firma({{"POD_OKRES", okres}});
        ustawOkresKsiegowy(2020, 5);
        QVERIFY(otworzPit5(formularzPit5()));
        wolaj("PIT5PRZECZYTAJ", {6, {}, true, true, true, false});
        QTEST(zmienne().oOknoFormularza->windowTitle(), "tytul");
        wolaj("PRZELEWPIT5");
        const PrzelewPodatku przelew = EDYCJAPRZELEWUPODATKI::otwarta()->przelew();
        delete EDYCJAPRZELEWUPODATKI::otwarta();
        QTEST(zaliczki() + ' ' + przelew.okres, "wynik");
        QCOMPARE(przelew.organ + przelew.symbol + przelew.zleceniodawca, "USPIT-5Nowak Jan");
        QCOMPARE(QString::number(przelew.kwota), pole(3, 16));
    }

    void wspolnikOInnychOkresach() {
        firma().wspolnik({{"NAZWISKO", "Lis"}, {"IMIE", "Ewa"}, {"UDZIAL01..12", 0}, {"POD_OKRES", 1}});
        ustawOkresKsiegowy(2020, 5);
        QVERIFY(otworzPit5(formularzPit5()));
        for (const auto &[osoba, podpis] : {std::pair(1, "Miesiąc"), {2, "Kwartał"}, {1, "Miesiąc"}}) {
            wolaj("PIT5PRZECZYTAJ", {5, osoba});
            QCOMPARE(zmienne().FormPrzyciskMie->text(), podpis);
        }
    }

    // Whoever turns to a partner who pays by quarters sees his whole quarter, and finds her own month again,
    // also after his quarter was filled.
    void doWspolnikaIZPowrotem_data() {
        QTest::addColumn<bool>("prosty");
        QTest::newRow("PIT-5") << false;
        QTest::newRow("uproszczony") << true;
    }
    void doWspolnikaIZPowrotem() {
        QFETCH(bool, prosty);
        firma().wspolnik({{"NAZWISKO", "Lis"}, {"IMIE", "Ewa"}, {"UDZIAL01..12", 50}, {"POD_OKRES", 1}});
        ustawOkresKsiegowy(2020, 4);
        QVERIFY(otworzPit5(prosty ? prostyPit5() : formularzPit5()));
        for (const bool wypelnij : {false, true}) {
            zmienne().PrzeczytajForm({}, 2);
            QCOMPARE(zmienne().Pit5Record, 6);
            if (wypelnij)
                wolaj(prosty ? "PIT5PROSTYPRZECZYTAJ" : "PIT5PRZECZYTAJ", {6, 2, false, true, true, false});
            zmienne().PrzeczytajForm({}, 1);
            QCOMPARE(zmienne().Pit5Record, 4);
        }
    }

    void liniowyIUproszczone_data() {
        QTest::addColumn<bool>("liniowy");
        QTest::addColumn<bool>("prosty");
        QTest::addColumn<QString>("wynik");
        // 19% of 18,000 is 3,420, of 12,000 it is 2,280.
        QTest::newRow("PIT-5L") << true << false << "2280 1140";
        QTest::newRow("uproszczony PIT-5L") << true << true << "2280 1140";
        QTest::newRow("uproszczony PIT-5") << false << true << "1515 1020";
    }
    void liniowyIUproszczone() {
        QFETCH(bool, liniowy);
        QFETCH(bool, prosty);
        firma({{"POD_LIN", liniowy}});
        ustawOkresKsiegowy(2020, 3);
        const OpisPit5 &opis = prosty ? (liniowy ? prostyPit5L() : prostyPit5()) : formularzPit5L();
        QVERIFY(otworzPit5(opis));
        const auto wynik = [&] {
            return prosty ? pole(1, 23) + ' ' + pole(1, 24) : pole(2, 7) + ' ' + pole(2, 8);
        };
        for (int razy = 0; razy < 2; ++razy) { // once more gives the same
            wolaj(prosty ? "PIT5PROSTYPRZECZYTAJ" : "PIT5LPRZECZYTAJ", {3, {}, true, true, true, false});
            QTEST(wynik(), "wynik");
        }
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        QVERIFY(otworzPit5(opis));
        QTEST(wynik(), "wynik");
    }

    // Revenue entered with the owner's data is taxed once: at the flat rate by whoever chose it.
    void dalszePrzychody_data() {
        QTest::addColumn<bool>("liniowy");
        QTest::addColumn<QString>(
            "przychody"); // on the PIT-5, the PIT-5L and the simplified PIT-5 in February
        QTest::newRow("skala") << false << "20200.00 20200.00 20200.00";
        QTest::newRow("liniowy") << true << "0.00 20200.00 0.00";
    }
    void dalszePrzychody() {
        QFETCH(bool, liniowy);
        firma({{"POD_LIN", liniowy}, {"C1901..12", 100}});
        QStringList przychody;
        for (const OpisPit5 *opis : {&formularzPit5(), &formularzPit5L(), &prostyPit5()}) {
            stronyBezOkna(*opis, 2);
            for (const OpisPit5::Plik &plik : opis->pliki)
                (zmienne().*plik.wartosci).czysc(); // the form before had its year there
            pokazOkres(*opis, 2, 1, ZakresAktualizacji{.poprzednie = true});
            przychody << pole(1, opis->prosty() ? 6 : 17);
            zmienne().JestFormularz = false;
        }
        QTEST(przychody.join(' '), "przychody");
    }

    // The sheet of April takes over what March left; while March is empty the user enters it herself.
    void wpisaneNaUproszczonym() {
        firma();
        ustawOkresKsiegowy(2020, 4);
        QVERIFY(otworzPit5(prostyPit5()));
        zmienne().F[1]->p(23, QString("700"));
        zmienne().F[1]->Zmiana(1, 23, nullptr);
        wolaj("PIT5PROSTYPRZECZYTAJ", {3, 0}); // only looked at
        wolaj("PIT5PROSTYPRZECZYTAJ", {4, 0});
        QCOMPARE(pole(1, 23), "700");
        wolaj("PIT5PROSTYPRZECZYTAJ", {3, 0, true, true, true, false});
        wolaj("PIT5PROSTYPRZECZYTAJ", {4, 0});
        QCOMPARE(pole(1, 23), "2535");
    }

    // From 2021 on the company's setting decides which form opens, whatever is called for.
    void ktoryFormularz_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<QString>("ustawienie");
        QTest::addColumn<QString>("rodzaje"); // of the PIT-5, its sheet, the PIT-5L, its sheet
        QTest::newRow("2020") << 2020 << "tak"
                              << "1 15 3 16";
        QTest::newRow("2021") << 2021 << ""
                              << "15 15 16 16";
        QTest::newRow("2021, urzędowe") << 2021 << "tak"
                                        << "1 1 3 3";
    }
    void ktoryFormularz() {
        QFETCH(int, rok);
        QFETCH(QString, ustawienie);
        FirmaProbna({}, {}, rok).wspolnik({{"POD_LIN", true}, {"UDZIAL01..12", 100}});
        ustawOkresKsiegowy(rok, 1);
        host().oUstawieniaFirmy = std::make_shared<PlikIni>();
        host().oUstawieniaFirmy->update("Firma", "PIT5P", ustawienie);
        QStringList rodzaje;
        for (const char *nazwa : {"URUCHOMPIT5", "URUCHOMPIT5PROSTY", "URUCHOMPIT5L", "URUCHOMPIT5LPROSTY"}) {
            wolaj(nazwa);
            rodzaje << QString::number(zmienne().FormWersja);
        }
        QTEST(rodzaje.join(' '), "rodzaje");
    }

    void nieOtwieraSie() {
        FirmaProbna nikt;
        {
            Odpowiedzi odpowiedzi(false);
            QVERIFY(!otworzPit5(formularzPit5()));
            QCOMPARE(odpowiedzi.teksty.size(), 1);
        }
        nikt.wspolnik({{"UDZIAL01..12", 100}});
        host().Ryczalt = true;
        QVERIFY(!otworzPit5(formularzPit5()));
        host().Ryczalt = false;
        QVERIFY(otworzPit5(formularzPit5()));
        Odpowiedzi odpowiedzi;
        wolaj("PIT5PRZECZYTAJ", {13, 1});
        wolaj("PIT5PRZECZYTAJ", {1, 0});
        wolaj("PRZELEWPIT5");
        QCOMPARE(odpowiedzi.teksty.size(), 3);
        QCOMPARE(zmienne().Pit5Record, 1);
    }

    // The first update of June needs the months before, or June would be taxed for the whole half-year. The
    // next one does not, and nobody has asked for them.
    void oknoAktualizacji() {
        firma({{"FP_PIT", true}});
        ustawOkresKsiegowy(2020, 6);
        QVERIFY(otworzPit5(formularzPit5()));
        QStringList zaznaczone;
        for (const Qt::Key klawisz : {Qt::Key_Escape, Qt::Key_Return, Qt::Key_Escape}) {
            QTimer::singleShot(0, [&] {
                QWidget *okno = QApplication::activeModalWidget();
                QString stan = okno->findChildren<QComboBox *>()[0]->currentText();
                for (const QCheckBox *kratka : okno->findChildren<QCheckBox *>())
                    stan += kratka->isChecked() ? '1' : '0';
                zaznaczone << stan;
                QTest::keyClick(okno, klawisz);
            });
            wolaj("AKTPIT5");
        }
        QCOMPARE(zaznaczone.join(' '), "czerwiec1101 czerwiec1101 czerwiec0101");
        QCOMPARE(zaliczki(), "4575 1020 5595");
    }

    void nieczytelneKsiegi() {
        const FirmaProbna ta = firma();
        ustawOkresKsiegowy(2020, 3);
        QVERIFY(otworzPit5(formularzPit5()));
        wolaj("PIT5PRZECZYTAJ", {3, 1, true, true, true, false});
        Tabela::otworz("DZIENNIK");
        QVERIFY(bazaRoku(ta.katalogRoku).exec("DROP TABLE DZIENNIK").isActive());
        Odpowiedzi odpowiedzi;
        wolaj("PIT5PRZECZYTAJ", {4, 1, true, true, true, false});
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        QCOMPARE(zmienne().Pit5Record, 3);
        QCOMPARE(zaliczki(), "1515 1020 2535");
    }
};

static const Rejestracja<TestOkien> rejestracja("okna");
#include "okna.moc"
