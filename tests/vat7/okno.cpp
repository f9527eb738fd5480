#include "pomoc.h"

#include "deklaracje/otwarta.h"
#include "engine/okno.h"
#include "engine/rodzaje.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat/vatzd.h"
#include "forms/vat7/vat7.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QApplication>
#include <QDir>
#include <QPushButton>

// The real window, as a person sees it.
class OknoVat7 : public QObject {
    Q_OBJECT

    std::unique_ptr<CzysteSrodowisko> srodowisko;

    static QString naDysku(const WersjaDeklaracji &wersja, int miesiac, int miejsce) {
        const Wartosci rok = wersja.plik.zajrzyj(host().KatalogDanych).wartosci;
        return rok[poczatekBloku(wersja, miesiac) + miejsce];
    }

    // August 2018 with a refund and the page that asks for it.
    static void otworzZWnioskiem() {
        ustawOkresKsiegowy(2018, 8);
        QDir().mkpath(host().KatalogDanych);
        QVERIFY(URUCHOMVAT7());
        wpisz(44, "700");
        wpisz(57, "300");
        wpisz(69, "1");
        QCOMPARE(zakladki().mid(3), QStringList{"VAT-ZZ"});
    }

private Q_SLOTS:
    void init() {
        srodowisko = std::make_unique<CzysteSrodowisko>();
        ustawOkresKsiegowy(2020, 5);
        QDir().mkpath(host().KatalogDanych);
    }
    void cleanup() {
        ZAMKNIJFORMULARZJAKJEST();
        srodowisko.reset();
    }

    void okresyWersje() {
        QVERIFY(URUCHOMVAT7());
        QCOMPARE(tytul(), "VAT-7 - maj");
        wpisz(20, "500");
        QCOMPARE(zmienne().FMapa->T(54), "500");
        pokazOkres(vat7v20(), 6);
        QCOMPARE(tytul(), "VAT-7 - czerwiec");
        QCOMPARE(zmienne().FMapa->T(20), "");
        QCOMPARE(naDysku(vat7v20(), 5, 54), "500");

        // October belongs to the next version: its window takes over, and each keeps its own file.
        wpisz(20, "600");
        pokazOkres(vat7v20(), 10);
        QCOMPARE(tytul(), "VAT-7 - październik");
        QVERIFY(otwarta(vat7v21()));
        QCOMPARE(zakladki().size(), 2);
        wpisz(20, "700");
        zmienne().PrzeczytajForm(5, 0);
        QVERIFY(otwarta(vat7v20()));
        QCOMPARE(zmienne().FMapa->T(20), "500");
        QCOMPARE(naDysku(vat7v20(), 6, 20), "600");
        QCOMPARE(naDysku(vat7v20(), 10, 20), "");
        QCOMPARE(naDysku(vat7v21(), 10, 51), "700");
    }

    // The host may turn to another month while a position is being typed.
    void okresWTrakciePisania() {
        QVERIFY(URUCHOMVAT7());
        QVERIFY(QTest::qWaitForWindowActive(zmienne().oOknoFormularza));
        Formularz &strona = *zmienne().F[1];
        strona.Zaznacz(20, zmienne().ZFormularz, zmienne().ZFormularz->wybrana(), false, {}, true);
        QTest::keyClick(zmienne().ZFormularz->wybrana(), Qt::Key_5);
        zmienne().PrzeczytajForm(6, 0);
        QCOMPARE(zmienne().FMapa->T(20), "");
        zmienne().PrzeczytajForm(5, 0);
        QCOMPARE(zmienne().FMapa->T(20), "5");
        QCOMPARE(zmienne().FMapa->T(54), "5");
    }

    // Or close the form while a message about what is typed stands over it.
    void zamkniecieWTrakcieKomunikatu() {
        QVERIFY(URUCHOMVAT7());
        QVERIFY(QTest::qWaitForWindowActive(zmienne().oOknoFormularza));
        const FormMapa::Element miesiac = *zmienne().FMapa->WezPowiazanie(4);
        miesiac.ObiektF->p(miesiac.NrPolaF, QString());
        Zakladka *zakladka = zmienne().ZFormularz->wybrana();
        miesiac.ObiektF->Zaznacz(miesiac.NrPolaF, zmienne().ZFormularz, zakladka, false, {}, true);
        Odpowiedzi odpowiedzi;
        odpowiedzi.odpowiedz = [](const Komunikat &) { return ZAMKNIJFORMULARZJAKJEST(); };
        for (int i = 0; i < 2 && zmienne().JestFormularz; ++i)
            QTest::keyClick(zakladka, Qt::Key_9);
        QCOMPARE(odpowiedzi.teksty, QStringList("Wartość spoza zakresu"));
        QVERIFY(!zmienne().JestFormularz);
    }

    void kwartal() {
        host().VAT_KW[2] = true;
        QVERIFY(URUCHOMVAT7());
        QCOMPARE(tytul(), "VAT-7K - kwartał II");
        QCOMPARE(zmienne().Vat7Record, 6);
        QCOMPARE(zmienne().FMapa->WezCPole(4)->dl, 1);
        pokazOkres(vat7v20(), 7);
        QCOMPARE(tytul(), "VAT-7 - lipiec");
        QCOMPARE(zmienne().FMapa->WezCPole(4)->dl, 2);
    }

    // A correction needs its explanation, which stays with its month.
    void korekta() {
        QVERIFY(URUCHOMVAT7());
        wpisz(1, "123-456-32-18");
        wpisz(8, "2");
        wpisz(7, "2");
        QCOMPARE(zakladki().mid(3), QStringList{"ORD-ZU"});
        QCOMPARE(zmienne().FOrdZu->Pole[1].tresc, "123-456-32-18");
        zmienne().FOrdZu->Pole[6].tresc = "80010112345";
        zmienne().FOrdZu->Pole[11].tresc = "Pominięta faktura";
        zmienne().FOrdZu->Zmiana(4, 11, nullptr);
        pokazOkres(vat7v20(), 6);
        QCOMPARE(zakladki().size(), 3);
        pokazOkres(vat7v20(), 5);
        QCOMPARE(zmienne().FOrdZu->Pole[11].tresc, "Pominięta faktura");
        wpisz(7, "1");
        QCOMPARE(zakladki().size(), 3);
        wpisz(7, "2");
        QCOMPARE(zmienne().FOrdZu->Pole[11].tresc, "Pominięta faktura");
        QCOMPARE(zmienne().FOrdZu->Pole[6].tresc, "80010112345");
    }

    // Until 2018 a refund could be asked for on pages of their own. They go with the return, and so do their
    // texts.
    void wnioskiOZwrot_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<int>("vatzz");       // position that asks for the first of them
        QTest::addColumn<QString>("zlozone"); // with everything attached
        const QString do2016 = "EDeklaracjaVatZZv5v2012 EDeklaracjaVatZTv5v2012 EDeklaracjaVatZDv1v2013 "
                               "EDeklaracjaOrdZUv2v2012";
        QTest::newRow("14") << 2014 << 61 << do2016;
        QTest::newRow("16") << 2016 << 65 << do2016;
        QTest::newRow("17") << 2017 << 66
                            << "EDeklaracjaVatZZv5v21 EDeklaracjaVatZTv5v20 EDeklaracjaVatZDv1v20 "
                               "EDeklaracjaOrdZUv3";
    }
    void wnioskiOZwrot() {
        QFETCH(int, rok);
        QFETCH(int, vatzz);
        ustawOkresKsiegowy(rok, 5);
        QDir().mkpath(host().KatalogDanych);
        QVERIFY(URUCHOMVAT7());
        const WersjaVat &wersja = wersjaVat7(rok, 5);
        QVERIFY(otwarta(wersja));
        wpisz(1, "123-456-32-18");
        wpisz(8, "2");
        wpisz(vatzz, "1");
        wpisz(vatzz + 1, "1");
        QCOMPARE(zakladki().mid(2), (QStringList{"VAT-ZZ", "VAT-ZT"}));
        QCOMPARE(zmienne().FVatZZ->Pole[1].tresc, "123-456-32-18");
        zmienne().FVatZZ->Pole[8].tresc = "Eksport";
        zmienne().FVatZZ->Zmiana(3, 8, nullptr);
        wpisz(vatzz + 1, "2");
        QCOMPARE(zakladki().mid(2), QStringList{"VAT-ZZ"});
        pokazOkres(wersja, 6);
        QCOMPARE(zakladki().size(), 2);
        pokazOkres(wersja, 5);
        QCOMPARE(zmienne().FVatZZ->Pole[8].tresc, "Eksport");
        QCOMPARE(wersja.plik.zajrzyj(host().KatalogDanych).wartosci[wersja.dalszyBlok(5) + 8], "Eksport");
        // June was only looked at.
        QCOMPARE(naDysku(wersja, 6, wersja.ksiegi.naNastepny), "");
        QCOMPARE(zmienne().FMapa->T(wersja.doZaplaty), "0");
    }

    // Since July 2018 a page that asks for a refund goes as soon as there is none.
    void wniosekBezZwrotu() {
        Odpowiedzi odpowiedzi;
        otworzZWnioskiem();
        wpisz(57, "0");
        QCOMPARE(zakladki().size(), 3);
        QCOMPARE(odpowiedzi.teksty.size(), 1);

        // The message takes the focus from the box just marked, which reports it again: nobody is told twice.
        odpowiedzi.odpowiedz = [&](const Komunikat &) {
            if (odpowiedzi.teksty.size() < 9)
                zmienne().F[3]->Zmiana(3, 1, zmienne().ZFormularz);
            return true;
        };
        wpisz(69, "1");
        QCOMPARE(odpowiedzi.teksty.size(), 2);

        // Also when the stored month still asks for it.
        zmienne().FormData[poczatekBloku(vat7v18(), 8) + 69] = "1";
        naStrony(vat7v18());
        QCOMPARE(zakladki().size(), 3);
        QCOMPARE(zmienne().FMapa->T(69), "2");
    }

    // A correction of input tax above zero gets a minus once, also when the message about it takes the focus
    // and the amount just pasted is reported again.
    void korektaUjemna() {
        Odpowiedzi odpowiedzi;
        ustawOkresKsiegowy(2016, 5);
        QDir().mkpath(host().KatalogDanych);
        QVERIFY(URUCHOMVAT7());
        const FormMapa::Element korekta = *zmienne().FMapa->WezPowiazanie(48);
        odpowiedzi.odpowiedz = [&](const Komunikat &) {
            if (odpowiedzi.teksty.size() < 2)
                korekta.ObiektF->Zmiana(korekta.ObiektF->nr, korekta.NrPolaF, zmienne().ZFormularz);
            return true;
        };
        wpisz(48, "120");
        QCOMPARE(zmienne().FMapa->T(48), "-120");
        QCOMPARE(odpowiedzi.teksty.size(), 1);
    }

    // A company's filed return tells its name without the REGON. The pages filed with it show the name too.
    void nazwaNaZlozonymWniosku() {
        otworzZWnioskiem();
        wpisz(8, "1");
        wpisz(9, "Nowak, Lis sp. j., 012345675");
        const auto e = std::make_shared<EDeklaracjaWersji>(vat7v18());
        e->Stworz();
        e->ObejrzyjFormularz("abc", {2018, 9, 25}, {}, {});
        QCOMPARE(zmienne().FVatZZ->Pole[2].tresc, "Nowak, Lis sp. j.");
    }

    // The last change, made just before the window closes, may take a page away.
    void wniosekZnikaPrzyZamykaniu() {
        Odpowiedzi odpowiedzi;
        otworzZWnioskiem();
        const FormMapa::Element zwrot = *zmienne().FMapa->WezPowiazanie(57);
        const int strona = zwrot.ObiektF->nr;
        zwrot.ObiektF->Zaznacz(zwrot.NrPolaF, zmienne().ZFormularz, zmienne().ZFormularz->zakladka(strona),
                               false, {}, true);
        zwrot.ObiektF->p(zwrot.NrPolaF, QString("0"));
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        QCOMPARE(naDysku(vat7v18(), 8, 57), "0");
        QCOMPARE(naDysku(vat7v18(), 8, 69), "2");
    }

    // Everything that can go with a return, in the order of its schema.
    void wszystkieZalaczniki_data() { wnioskiOZwrot_data(); }
    void wszystkieZalaczniki() {
        QFETCH(int, rok);
        QFETCH(int, vatzz);
        ustawOkresKsiegowy(rok, 5);
        QDir().mkpath(host().KatalogDanych);
        Odpowiedzi odpowiedzi;
        const WersjaVat &wersja = wersjaVat7(rok, 5);
        QVERIFY(URUCHOMVAT7());
        dodajVatZD(wersja, 5);
        QCOMPARE(zmienne().FormWersja, Rodzaj::VatZD);
        QVERIFY(URUCHOMVAT7());
        QCOMPARE(ileVatZD(wersja), 1);
        wpisz(1, "123-456-32-18");
        wpisz(8, "1");
        wpisz(vatzz, "1");
        wpisz(vatzz + 1, "1");
        wpisz(7, "2");
        zmienne().FOrdZu->Pole[11].tresc = "Pominięta faktura";
        const auto e = std::make_shared<EDeklaracjaWersji>(wersja);
        e->Stworz();
        QStringList klasy;
        for (const auto &zalacznik : e->aZalaczniki)
            klasy << zalacznik->klasa();
        QTEST(klasy.join(' '), "zlozone");

        // The stored declaration shows them all again.
        e->StworzXML();
        e->ObejrzyjFormularz("abc", {rok, 6, 25}, {}, {});
        QVERIFY(zmienne().FormTylkoPodglad);
        QCOMPARE(zakladki().mid(2), (QStringList{"ORD-ZU", "VAT-ZZ", "VAT-ZT"}));
        QCOMPARE(zmienne().FOrdZu->Pole[11].tresc, "Pominięta faktura");
        QCOMPARE(zmienne().FVatZT->Pole[1].tresc, "1234563218");
        QCOMPARE(zmienne().FMapa->T(2), "abc");
    }

    // A look at a month that nobody filled in does not swallow the excess of the one before it.
    void obejrzanyMiesiac() {
        QVERIFY(URUCHOMVAT7());
        wpisz(44, "700");
        zmienne().PrzeczytajForm(6, 0);
        zmienne().PrzeczytajForm(7, 0);
        QCOMPARE(VAT7KWOTAPRZENIESIENIA(6), "700");
        QCOMPARE(kwotaPrzeniesienia(6, 2020, false), "");
    }

    // The host goes on while the review is being read: what has changed since isn't in it, and that is told.
    void formularzZmienionyPodPrzegladem() {
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), "");
        QVERIFY(URUCHOMVAT7());
        wpisz(20, "500");
        Odpowiedzi odpowiedzi;
        odpowiedzi.odpowiedz = [](const Komunikat &k) { return k.tekst.contains("pomimo"); };
        otworzEDeklaracje(vat7v20());
        const QPointer<QWidget> przeglad = QApplication::activeModalWidget();
        const auto dodaj = [&] {
            for (QPushButton *p : przeglad->findChildren<QPushButton *>())
                if (p->text() == "Dodaj")
                    p->click();
            return Tabela::otworz("EDEK")->ile();
        };
        wpisz(20, "600");
        QCOMPARE(dodaj(), 0);
        QCOMPARE(odpowiedzi.teksty.filter("Formularz zmienił się").size(), 1);
        wpisz(20, "500");
        QCOMPARE(dodaj(), 1);
        QCOMPARE(odpowiedzi.teksty.filter("Formularz zmienił się").size(), 1);
        for (QWidget *okno : QApplication::topLevelWidgets())
            if (okno->windowTitle().startsWith("Zestawienie"))
                okno->close();
    }

    void innyMiesiacNizMaRok() {
        QVERIFY(!URUCHOMVAT7({}, 13));
        QVERIFY(!zmienne().JestFormularz);
    }
};

static const Rejestracja<OknoVat7> testy("okno");
#include "okno.moc"
