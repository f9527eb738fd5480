#include "pomoc.h"

#include "deklaracje/otwarta.h"
#include "deklaracje/strony.h"
#include "engine/okno.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat12/vat12.h"
#include "host/struktura.h"
#include "host/zmienne.h"

// The real window, as a person sees it.
class OknoVat12 : public QObject {
    Q_OBJECT

    std::unique_ptr<CzysteSrodowisko> srodowisko;

    static void otworz(int rok, int miesiac) {
        ustawOkresKsiegowy(rok, miesiac);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        QVERIFY(URUCHOMVAT12());
    }

private Q_SLOTS:
    void init() { srodowisko = std::make_unique<CzysteSrodowisko>(); }
    void cleanup() {
        ZAMKNIJFORMULARZJAKJEST();
        srodowisko.reset();
    }

    // In 2013 the months of the two versions stand in two files, and each opens its own window.
    void dwieWersje() {
        otworz(2013, 3);
        QVERIFY(otwarta(vat12v1()));
        QCOMPARE(tytul(), "VAT-12 - marzec");
        wpisz(20, "1000");
        zmienne().PrzeczytajForm(4, 0);
        QVERIFY(otwarta(vat12v2()));
        QCOMPARE(tytul(), "VAT-12 - kwiecień");
        wpisz(10, "2000");
        QVERIFY(aktualizujVat12(vat12v2(), 2, true)); // asked for from the window of April
        QVERIFY(otwarta(vat12v1()));
        QCOMPARE(zmienne().FMapa->T(20), "0");
        zmienne().PrzeczytajForm(3, 0);
        QCOMPARE(zmienne().FMapa->T(23), "40");
        zmienne().PrzeczytajForm(4, 0);
        QCOMPARE(zmienne().FMapa->T(13), "80");
    }

    // Who turns back to June 2018 from July finds what he typed in June.
    void czerwiec2018() {
        otworz(2018, 6);
        wpisz(10, "1000");
        zmienne().PrzeczytajForm(7, 0);
        QVERIFY(otwarta(vat12v4()));
        QCOMPARE(zmienne().FMapa->T(10), "");
        zmienne().PrzeczytajForm(6, 0);
        QCOMPARE(tytul(), "VAT-12 - czerwiec");
        QVERIFY(otwarta(vat12v3()));
        QCOMPARE(zmienne().FMapa->T(10), "1000");
        zmienne().PrzeczytajForm(8, 0);
        QVERIFY(aktualizujVat12(vat12v4(), 5, true));
        QVERIFY(otwarta(vat12v3()));
        QCOMPARE(zmienne().FMapa->T(4), "05");
        ZAMKNIJFORMULARZJAKJEST();
        QVERIFY(!aktualizujVat12(vat12v4(), 5, true)); // closed pages stay as they are
    }

    // One of the two names shows, and the date of birth with a person's.
    void rodzajPodatnika() {
        otworz(2019, 1);
        const auto pokazane = [] {
            QString ktore;
            for (const int czesc : {1, 2, 3})
                ktore += zmienne().FMapa->WezCPole(9, czesc)->typ >= 0 ? '+' : '-';
            return ktore;
        };
        wpisz(8, "1");
        QCOMPARE(pokazane(), "+--");
        wpisz(8, "2");
        QCOMPARE(pokazane(), "-++");
    }

    void korektaZOrdZu_data() {
        QTest::addColumn<int>("rok");
        QTest::newRow("1") << 2012;
        QTest::newRow("2") << 2014;
        QTest::newRow("4") << 2020;
    }
    void korektaZOrdZu() {
        QFETCH(int, rok);
        otworz(rok, 1);
        wpisz(1, "123-456-32-18");
        wpisz(8, "2");
        wpisz(9, rok == 2012 ? "Nowak Jan, 80010112345" : "Nowak, Jan", 2);
        wpisz(9, "01011980", 3);
        wpisz(7, "2");
        QCOMPARE(zakladki(), (QStringList{"VAT-12 strona 1", "ORD-ZU"}));
        QStringList naStronie;
        for (const int pole : {1, 3, 4, 5, 6})
            naStronie << zmienne().FOrdZu->Pole[pole].tresc;
        QCOMPARE(naStronie.join('|'),
                 QString("123-456-32-18|Nowak|Jan|01011980|") + (rok == 2012 ? "80010112345" : ""));
        wpisz(7, "1");
        QCOMPARE(zakladki().size(), 1);
    }

    // The page that explains a correction has one box for a company's REGON and a person's PESEL.
    void regonNieZostaje_data() { korektaZOrdZu_data(); }
    void regonNieZostaje() {
        QFETCH(int, rok);
        otworz(rok, 1);
        wpisz(8, "1");
        wpisz(9, "Taxi Lis, 361245785");
        wpisz(7, "2");
        QCOMPARE(zmienne().FOrdZu->Pole[6].tresc, "361245785");
        wpisz(8, "2");
        QCOMPARE(zmienne().FOrdZu->Pole[6].tresc, "");
    }

    // What was filed comes back onto an empty form.
    void podglad() {
        otworz(2019, 5);
        for (const auto &[pozycja, wartosc] : pozycje("1=9994395630 4=05 5=2019 7=1 8=2 18=123 19=25062019"))
            zmienne().FMapa->P(pozycja, wartosc);
        wpisz(9, "Nowak, Jan", 2);
        wpisz(9, "01011980", 3);
        wpisz(10, "3705");
        wpisz(12, "20");
        const auto e = std::make_shared<EDeklaracjaWersji>(vat12v4());
        e->Stworz();
        e->StworzXML();
        const auto zRejestru =
            std::dynamic_pointer_cast<EDeklaracja>(Serializacja::naObiekt(Serializacja::zObiektu(*e)));
        QVERIFY(zRejestru);
        zRejestru->ObejrzyjFormularz("numer", QDate(2019, 6, 25), {}, {});
        QVERIFY(otwarta(vat12v4()) && zmienne().FormTylkoPodglad);
        sprawdzPozycje("1=9994395630 2=numer 4=05 5=2019 7=1 8=2 10=3705 11=148 12=20 13=128 18=123");
        QCOMPARE(zmienne().FMapa->T(9, 2) + ' ' + zmienne().FMapa->T(9, 3), "Nowak, Jan 01011980");
    }

    // A correction that was filed without a word shows the page where the words are missing.
    void podgladBezWyjasnienia_data() {
        QTest::addColumn<int>("rok");
        QTest::newRow("3") << 2017;
        QTest::newRow("4") << 2019;
    }
    void podgladBezWyjasnienia() {
        QFETCH(int, rok);
        otworz(rok, 5);
        wpisz(8, "1");
        wpisz(9, "Taxi Lis, 361245785");
        wpisz(7, "2");
        const auto e = std::make_shared<EDeklaracjaWersji>(rodzinaVat12.wersja(rok, 5));
        e->Stworz();
        QVERIFY(e->aZalaczniki.empty());
        e->ObejrzyjFormularz("numer", QDate(rok, 6, 25), {}, {});
        QCOMPARE(zakladki(), (QStringList{"VAT-12 strona 1", "ORD-ZU"}));
        QCOMPARE(zmienne().FOrdZu->Pole[3].tresc + '|' + zmienne().FOrdZu->Pole[11].tresc, "Taxi Lis|");
    }
};

static const Rejestracja<OknoVat12> testy("okno");
#include "okno.moc"
