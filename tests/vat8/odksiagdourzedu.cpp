// The VAT-8 of every version from the books to the authority.
#include "deklaracje/miesieczna.h"
#include "forms/vat8/wersje.h"
#include "host/tekst.h"

// Takes the purchase books through the monthly form to the finished document, then follows an
// overpaid amount into later months. Each run prepares the books, opens the window, lets the
// update fill it and compares positions on the screen and in the document. The expected amounts
// hang together: the taxes less position 20 give 805, and what is typed into 21 decides whether 23
// or 24 takes the difference.
class OdKsiagDoUrzedu : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void miesiac_data() {
        QTest::addColumn<int>("wersja");
        QTest::addColumn<int>("rok");
        QTest::addColumn<int>("miesiac");
        QTest::addColumn<QString>("kwoty");
        QTest::addColumn<QString>("osoba");
        // Each tax in 11 to 19 is 23% of the amount before it, as 690 of 3000. With 460 in 20 they
        // give 690 + 92 + 69 + 115 + 299 - 460 = 805, the number behind the later checks.
        const QString do2020 =
            "10=3000 11=690 12=400 13=92 14=300 15=69 16=500 17=115 18=1300 19=299 20=460 ";
        QTest::newRow("9, the oldest") << 9 << 2014 << 1 << do2020 << "Lis, Anna, 17-05-1980";
        QTest::newRow("9") << 9 << 2019 << 10 << do2020 << "Lis, Anna, 17-05-1980";
        QTest::newRow("10") << 10 << 2019 << 11 << do2020 << "Lis, Anna";
        QTest::newRow("10, the last") << 10 << 2020 << 9 << do2020 << "Lis, Anna";
        // Here 16 holds 500 + 1300 = 1800 and 17 holds 115 + 299 = 414, while 18 and 19 stay at
        // zero, so the 805 does not move.
        QTest::newRow("11") << 11 << 2020 << 10
                            << "10=3000 11=690 12=400 13=92 14=300 15=69 16=1800 17=414 18=0 19=0 20=460 "
                            << "Lis, Anna, 17-05-1980";
    }
    void miesiac() {
        QFETCH(int, wersja);
        QFETCH(int, rok);
        QFETCH(int, miesiac);
        QFETCH(QString, kwoty);
        QFETCH(QString, osoba);
        Otoczenie otoczenie;
        ksiegiZakupow(rok, miesiac);
        QVERIFY(wywolaj("URUCHOMVAT8"));
        const WersjaDeklaracji &w = obowiazujaca(wersjeVat8(), rok, miesiac);
        QCOMPARE(w.numer, wersja);
        sprawdzPozycje("7=1 23=0 24=0");

        // No register tells the tax on fuel that was paid on its own (21).
        wpisz(21, "50");
        wpisz(25, "1");
        // 21 and 25 were typed before this call and have to outlast it.
        wywolaj("VAT8AKTUALIZACJA", {miesiac, false});
        const QString podpis = "28=biuro@example.pl 29=123 30=";
        // 805 - 50 = 755 in 23. The list ends in an open "30=", to which the date is added in the
        // form's notation here and in ISO notation for the document.
        sprawdzPozycje("1=9991901222 8=2 " + kwoty + "21=50 22=0 23=755 24=0 25=1 26=Ewa 27= " + podpis +
                       FORMULARZDTODF());
        QCOMPARE(zmienne().FMapa->T(9, 1) + '|' + zmienne().FMapa->T(9, 2),
                 "Lis, Kos i Syn s.j., 012345675|" + osoba);
        // The document leaves out 18 and 19 when they are zero but keeps the zero in 24. remove()
        // changes kwoty itself, so the full list is gone after this.
        QCOMPARE(pozycjeXML(*dokumentOtwartej(w)), kwoty.remove("18=0 19=0 ") + "21=50 23=755 24=0 25=1 " +
                                                       podpis + QDate::currentDate().toString(Qt::ISODate));

        wywolaj("VAT8AKTUALIZACJA", {miesiac, true});
        sprawdzPozycje("1=123-456-32-18 8=1 23=755");
        dokumentOtwartej(w);

        // Nothing changes when the rules of the registers cannot be read.
        const QString bezRegul = otoczenie.srodowisko.folder.path();
        QVERIFY(QFile::link(sciezka(host().KatalogRdzenia, "uklady"), sciezka(bezRegul, "uklady")));
        host().KatalogRdzenia = bezRegul;
        wywolaj("VAT8AKTUALIZACJA", {miesiac, false});
        // Takes the one expected message out of the list, or the check for no messages at the end
        // would fail.
        QCOMPARE(std::exchange(otoczenie.odpowiedzi.teksty, {}).size(), 1);
        // The call asked for false, which would have put 2 into 8; the 1 of the update before it
        // shows that nothing was written.
        sprawdzPozycje("8=1 10=3000 23=755");

        // More was paid than is due.
        wpisz(21, "1000");
        // 805 - 1000 = -195: nothing is due, and the excess goes into 24 without its sign.
        sprawdzPozycje("23=0 24=195");

        // Who files it is chosen anew for each window, which may be another company's.
        QVERIFY(zmienne().Vat8Firma);
        QVERIFY(wywolaj("URUCHOMVAT8"));
        QVERIFY(!zmienne().Vat8Firma);
        QCOMPARE(otoczenie.odpowiedzi.teksty.join('\n'), "");
    }

    // What a month left too much the next one takes over, in whatever version and year.
    void przeniesienie_data() {
        QTest::addColumn<QDate>("skad");
        QTest::addColumn<QDate>("dokad");
        QTest::addColumn<QString>("przeniesiona");
        const auto wiersz = [](const char *nazwa, QDate skad, QDate dokad, const char *przeniesiona = "195") {
            QTest::newRow(nazwa) << skad << dokad << QString(przeniesiona);
        };
        wiersz("the month before", {2019, 2, 1}, {2019, 3, 1});
        wiersz("an older version", {2019, 10, 1}, {2019, 11, 1});
        wiersz("and another one", {2020, 9, 1}, {2020, 10, 1});
        wiersz("the year before", {2019, 12, 1}, {2020, 1, 1});
        // From version 9 to version 11, over months that nobody filled.
        wiersz("two versions back", {2019, 8, 1}, {2020, 12, 1});
        wiersz("a later month", {2020, 6, 1}, {2020, 5, 1}, "0");
        wiersz("a year is missing", {2018, 6, 1}, {2020, 1, 1}, "0");
    }
    void przeniesienie() {
        QFETCH(QDate, skad);
        QFETCH(QDate, dokad);
        QFETCH(QString, przeniesiona);
        Otoczenie otoczenie;
        ksiegiZakupow(skad.year(), skad.month());
        wywolaj("URUCHOMVAT8");
        wywolaj("VAT8AKTUALIZACJA", {skad.month(), false});
        wpisz(21, "1000");
        // A month that is only looked at does not swallow it.
        wywolaj("VAT8PRZECZYTAJWYBIERZ", {skad.month() % 12 + 1});
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());

        ustawOkresKsiegowy(dokad.year(), dokad.month());
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        wywolaj("URUCHOMVAT8");
        wywolaj("VAT8AKTUALIZACJA", {dokad.month(), false});
        sprawdzPozycje("22=" + przeniesiona);
    }

    // An amount from before a year that cannot be read would be somebody else's.
    void uszkodzonyRok() {
        Otoczenie otoczenie;
        ksiegiZakupow(2019, 12);
        wywolaj("URUCHOMVAT8");
        wywolaj("VAT8AKTUALIZACJA", {12, false});
        wpisz(21, "1000");
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        // The month asked for counts too: the answer is December's own excess.
        QCOMPARE(kwotaPrzeniesieniaVat8(12), "195");
        ustawOkresKsiegowy(2020, 5);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        QCOMPARE(kwotaPrzeniesieniaVat8(4), "195");
        QVERIFY(zapiszPlik(sciezka(host().KatalogDanych, "Vat8_10.dat"), "cut off"));
        // Empty rather than "0" or the 195 of 2019: the search stops at the broken file.
        QCOMPARE(kwotaPrzeniesieniaVat8(4), "");
    }
};

static const Rejestracja<OdKsiagDoUrzedu> testy("odksiagdourzedu");
#include "odksiagdourzedu.moc"
