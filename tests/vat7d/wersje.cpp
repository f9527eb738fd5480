#include "pomoc.h"

#include "engine/okno.h"
#include "forms/common/zalaczniki.h"
#include "host/eksport.h"
#include "host/tekst.h"
#include "host/zmienne.h"
#include "vat7d/strony.h"

#include <QDir>

class WersjeVat7D : public QObject {
    Q_OBJECT
private Q_SLOTS:
    // Where the third quarter keeps its positions: the edges of every run. Year files depend on these
    // numbers.
    void miejsca_data() {
        QTest::addColumn<int>("wersja");
        QTest::addColumn<QString>("miejsca");
        QTest::newRow("5")
            << 5
            << "1=201 4=202 7=205 8=208 9=212 9.2=213 10=227 37=254 38=255 39=256 61=278 70=287 "
               "71=288 73=290 75=291 76=292";
        QTest::newRow("6") << 6 << "1=401 10=427 40=457 41=460 64=483 73=492 74=493 76=495 78=496 79=497";
        QTest::newRow("7") << 7 << "1=401 10=427 41=458 42=461 65=484 74=493 75=494 77=496 79=497 80=498";
        QTest::newRow("8") << 8
                           << "1=401 4=402 7=405 8=408 9=412 9.2=413 10=427 42=459 2=460 43=461 67=485 "
                              "75=493 76=494 78=496 80=497 81=498";
    }
    void miejsca() {
        QFETCH(int, wersja);
        QFETCH(QString, miejsca);
        CzysteSrodowisko srodowisko;
        sprawdzMiejsca(vat7d(wersja), miejsca);
    }

    // The quarters of a year share one file, whatever their versions: none may write over another.
    void osobneMiejsca() {
        CzysteSrodowisko srodowisko;
        for (const int rok : {2014, 2015, 2016, 2017}) {
            ustawOkresKsiegowy(rok, 1);
            QSet<int> zajete;
            int ile = 0;
            const auto zajmij = [&](int od, int miejsc) {
                for (int i = 0; i < miejsc; ++i, ++ile)
                    zajete << od + i;
            };
            for (int kwartal = 1; kwartal <= 4; ++kwartal) {
                const WersjaDeklaracji &w = wersjaVat7D(rok, kwartal);
                for (const auto &z : w.zapis)
                    zajmij(poczatekBloku(w, kwartal) + z.miejsce, z.ile);
                for (const auto &z : w.zalaczniki)
                    zajmij(w.dalszyBlok(kwartal) + z.miejsce, int(z.zalacznik().zapisywane.size()));
            }
            QCOMPARE(zajete.size(), ile);
            QVERIFY(!zajete.contains(2000)); // bad-debt notices
        }
    }

    void przeniesienie() {
        CzysteSrodowisko srodowisko;
        const auto kwartal = [](int rok, int ktory, const QString &kwota, const QString &nip = "123") {
            const WersjaVat &wersja = wersjaVat7D(rok, ktory);
            ustawOkresKsiegowy(rok, 1);
            QDir().mkpath(host().KatalogDanych);
            Wartosci wartosci = wersja.plik.zajrzyj(host().KatalogDanych).wartosci;
            wartosci[poczatekBloku(wersja, ktory) + 1] = nip;
            wartosci[poczatekBloku(wersja, ktory) + wersja.ksiegi.naNastepny] = kwota;
            QVERIFY(wersja.plik.zapisz(wartosci));
        };
        const auto przeniesiona = [](int rok, int doKwartalu) {
            ustawOkresKsiegowy(rok, 1);
            return kwotaPrzeniesieniaVat7D(doKwartalu);
        };
        kwartal(2018, 4, " 40 ");
        kwartal(2019, 1, "10");
        kwartal(2019, 2, "20", "!");
        QCOMPARE(przeniesiona(2019, 0), "40");
        QCOMPARE(przeniesiona(2019, 2), "10"); // the marked quarter was filed in another way
        QCOMPARE(przeniesiona(2019, 3), "");   // the third stands empty, and that is its answer
        QCOMPARE(przeniesiona(2018, 0), "");   // no year before

        // Each version keeps the amount in a place of its own.
        kwartal(2015, 2, "52");
        kwartal(2015, 4, "64");
        kwartal(2016, 1, "71");
        kwartal(2016, 2, "72");
        QCOMPARE(przeniesiona(2016, 2), "72");
        kwartal(2016, 2, "72", "!");
        QCOMPARE(przeniesiona(2016, 2), "71");
        QCOMPARE(przeniesiona(2016, 0), "64");
        kwartal(2015, 3, "", "!");
        QCOMPARE(przeniesiona(2015, 3), "52");
    }

    // The attached pages have boxes of their own for the parts of the name.
    void podatnikZalacznika_data() {
        QTest::addColumn<int>("rodzaj");
        QTest::addColumn<QString>("nazwa");
        QTest::addColumn<QString>("pola");
        QTest::newRow("company") << 1 << "Nowak, Firma, 012345675"
                                 << "Nowak, Firma/Nowak, Firma//012345675";
        QTest::newRow("company filed as a person") << 2 << "Usługi, 012345675"
                                                   << "Usługi/Usługi//012345675";
        QTest::newRow("person") << 2 << "Nowak, Jan, 17-05-1980"
                                << "Nowak/Jan/17051980/";
        QTest::newRow("date as typed") << 2 << "Nowak, Jan, 17.05.1980"
                                       << "Nowak/Jan/17051980/";
        QTest::newRow("date without zeros") << 2 << "Nowak, Jan, 1.2.1980"
                                            << "Nowak/Jan/01021980/";
        QTest::newRow("year first") << 2 << "Nowak, Jan, 1980-02-01"
                                    << "Nowak/Jan/01021980/";
        QTest::newRow("no date in the books") << 2 << "Nowak, Jan, "
                                              << "Nowak/Jan//";
        QTest::newRow("no date typed") << 2 << "Nowak, Jan"
                                       << "Nowak/Jan//";
        QTest::newRow("half a name") << 2 << "Nowak, 17-05-1980"
                                     << "//17051980/";
    }
    void podatnikZalacznika() {
        QFETCH(int, rodzaj);
        QFETCH(QString, nazwa);
        CzysteSrodowisko srodowisko;
        const WersjaDeklaracji &w = vat7dv5();
        stronyBezOkna(w);
        zmienne().FMapa->P(8, double(rodzaj));
        zmienne().FMapa->P(9, nazwa, rodzaj);
        zmienne().FOrdZu = std::make_shared<Formularz>(12, 2100, 2950, 800, 1123, nullptr, nullptr);
        przepiszPodatnika(w, w.zalaczniki.front());
        QStringList pola;
        for (const int pole : {3, 4, 5, 6})
            pola << zmienne().FOrdZu->Pole[pole].tresc;
        QTEST(pola.join('/'), "pola");
    }

    // The real window: quarters keep to themselves, and the toolbar's period picker changes them.
    void okno() {
        CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(2020, 8);
        QDir().mkpath(host().KatalogDanych);
        QVERIFY(URUCHOMVAT7D());
        QCOMPARE(zmienne().oOknoFormularza->windowTitle(), "VAT-7D - kwartał 3");
        zmienne().FMapa->P(20, QString("500"));
        przelicz(vat7dv8());
        zmienne().PrzeczytajForm(4, 0);
        QCOMPARE(zmienne().oOknoFormularza->windowTitle(), "VAT-7D - kwartał 4");
        QCOMPARE(zmienne().FMapa->T(20), "");
        zmienne().PrzeczytajForm(3, 0);
        QCOMPARE(zmienne().FMapa->T(57), "500");
        ZAMKNIJFORMULARZJAKJEST();

        // A quarter of another version takes the window over.
        ustawOkresKsiegowy(2015, 6);
        QDir().mkpath(host().KatalogDanych);
        QVERIFY(URUCHOMVAT7D());
        QVERIFY(otwarta(vat7dv5()));
        zmienne().FMapa->P(20, QString("600"));
        przelicz(vat7dv5());
        zmienne().PrzeczytajForm(3, 0);
        QVERIFY(otwarta(vat7dv6()));
        QCOMPARE(zmienne().FMapa->T(20), "");
        zmienne().PrzeczytajForm(2, 0);
        QVERIFY(otwarta(vat7dv5()));
        QCOMPARE(zmienne().FMapa->T(51), "600");
        ZAMKNIJFORMULARZJAKJEST();
    }

    // A closed form leaves its year in memory. The host, turned to another year, must not save it there.
    void zamknietyRok() {
        CzysteSrodowisko srodowisko;
        for (const int rok : {2018, 2017}) {
            ustawOkresKsiegowy(rok, 5);
            QDir().mkpath(host().KatalogDanych);
            QVERIFY(URUCHOMVAT7D());
            zmienne().FMapa->P(20, QString::number(rok));
            przelicz(vat7dv8());
            ZAMKNIJFORMULARZJAKJEST();
        }
        ustawOkresKsiegowy(2018, 5);
        for (const char *nazwa : {"VAT7DWERSJA8ZAPISZ", "VATZDGLOWNYZAPISZ"}) {
            QVariantList argumenty{1};
            Eksporty::wywolaj(nazwa, argumenty);
        }
        QVERIFY(!VAT7DPRZECZYTAJWYBIERZ(2)); // it has to be opened first
        QCOMPARE(zmienne().FMapa->T(20), "2018");
        ZAMKNIJFORMULARZJAKJEST();
    }

    // A quarter that was only looked at stays unfilled: its zeros would end the search for the excess.
    void obejrzanyKwartal() {
        CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(2020, 2);
        QDir().mkpath(host().KatalogDanych);
        QVERIFY(URUCHOMVAT7D());
        Formularz &strona = *zmienne().F[2];
        strona.Pole[15].tresc = strona.Pole[15].poptresc = "50"; // the advance, where the user was last
        strona.aktPole = 15;
        zmienne().PrzeczytajForm(3, 0);
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        QCOMPARE(vat7dv8().plik.zajrzyj(host().KatalogDanych).wartosci[485], "");
    }

    // A filed return is looked at in its own version, whatever the accounting period.
    void podglad() {
        CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(2015, 6);
        QDir().mkpath(host().KatalogDanych);
        QVERIFY(otworzDeklaracje(vat7dv8(), 3, true));
        QCOMPARE(zmienne().FormSzary, RGB(238, 202, 210));
        QVERIFY(VAT7DPRZECZYTAJWYBIERZ(2));
        QVERIFY(otwarta(vat7dv8()));
        ZAMKNIJFORMULARZJAKJEST();

        // Once it is closed, the period decides again.
        QVERIFY(!VAT7DPRZECZYTAJWYBIERZ(2));
        QVERIFY(otwarta(vat7dv5()));
        ZAMKNIJFORMULARZJAKJEST();
    }

    // Who asks for the return while a filed one is looked at wants to work on it.
    void ponownieOtwarty_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<bool>("otwartyPodglad");
        QTest::addColumn<bool>("zadanyPodglad");
        QTest::addColumn<bool>("podglad");
        QTest::newRow("return") << 2020 << false << true << false;
        QTest::newRow("preview") << 2020 << true << false << false;
        QTest::newRow("only to look at") << 2020 << true << true << true;
        QTest::newRow("preview of another version") << 2015 << true << false << false;
    }
    void ponownieOtwarty() {
        QFETCH(int, rok);
        QFETCH(bool, otwartyPodglad);
        QFETCH(bool, zadanyPodglad);
        CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(rok, 6);
        QDir().mkpath(host().KatalogDanych);
        QVERIFY(otworzDeklaracje(vat7dv8(), 2, otwartyPodglad));
        QVERIFY(URUCHOMVAT7D({}, zadanyPodglad));
        QTEST(zmienne().FormTylkoPodglad, "podglad");
        ZAMKNIJFORMULARZJAKJEST();
    }
};

static const Rejestracja<WersjeVat7D> testy("wersje");
#include "wersje.moc"
