/*
 * Checks fields and pages without opening a window. A single CPole is validated, normalised and
 * turned into display text; then pages, the map and the constructors that a host calls by name are
 * tried on top of it. Values go in through p or a map and are read straight from Pole, which
 * counts from 1. Settings and pages kept in zmienne() outlive a test, so the methods that change
 * them put them back at their end.
 */
#include "pomoc.h"

#include "engine/bloki.h"
#include "engine/okno.h"
#include "host/eksport.h"

class Pola : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void sprawdzanie_data() {
        QTest::addColumn<int>("typ");
        QTest::addColumn<double>("dl");
        QTest::addColumn<QString>("tekst");
        QTest::addColumn<bool>("dobry");       // without normalising
        QTest::addColumn<QString>("normalny"); // the text after normalising
        const auto przypadek = [](const char *nazwa, int typ, double dl, const char *tekst, bool dobry,
                                  const char *normalny) {
            // Qt Test matches these values to the columns above by position and type; a C string
            // is stored as a QString.
            QTest::newRow(nazwa) << typ << dl << tekst << dobry << normalny;
        };
        przypadek("month above 12", Typ::DwieCyfry, 12, "13", false, "12");
        przypadek("month 00", Typ::DwieCyfry, 12, "00", false, "1");
        przypadek("month 5", Typ::DwieCyfry, 12, "5", true, "05");
        przypadek("month not told", Typ::DwieCyfry, 12, "", true, "");
        przypadek("half-typed 0", Typ::ZakresOd1, 31, "0", true, "0");
        przypadek("year", Typ::CzteryCyfry, 9999, "21", true, "0021");
        // The bound is judged after rounding to two places: 100.006 becomes 100.01 and is cut to
        // 100.00, whereas 100.004 becomes 100.00 and passes.
        przypadek("amount above its bound", Typ::Kwota, 100, "100.006", false, "100.00");
        przypadek("amount rounding to its bound", Typ::Kwota, 100, "100.004", true, "100.00");
        przypadek("amount without a bound", Typ::Kwota, -1, "1234.567", true, "1234.57");
        przypadek("letters in an amount", Typ::KwotaZnak, -1, "abc", true, "0.00");
        przypadek("whole number", Typ::Liczba, 10, "007", true, "7");
        // A day past the end of its month falls to the last one that exists. 2100 divides by 100
        // but not by 400, so 29022100 becomes 28022100.
        przypadek("31 February", Typ::Data, 8, "31022021", false, "28022021");
        przypadek("leap day", Typ::Data, 8, "29022024", true, "29022024");
        przypadek("no leap day in 2100", Typ::Data, 8, "29022100", false, "28022100");
        przypadek("month 13", Typ::Data, 8, "15132021", false, "15122021");
        przypadek("month and year", Typ::MiesiacRok, 6, "002021", false, "012021");
        przypadek("empty stays empty", Typ::Kwota, 100, "", true, "");
    }
    void sprawdzanie() {
        QFETCH(int, typ);
        QFETCH(double, dl);
        QFETCH(QString, tekst);
        QFETCH(bool, dobry);
        QFETCH(QString, normalny);
        CPole pole({.tresc = tekst, .typ = typ, .dl = dl});
        QCOMPARE(pole.Sprawdz(false), dobry);
        // Only a rejected text is compared here, because the plain check may alter a valid one: in
        // komorkiINIP it pads "7" to the three cells of its field.
        if (!dobry)
            QCOMPARE(pole.tresc, tekst); // what the user typed stays until it is valid
        pole.Sprawdz(true);
        QCOMPARE(pole.tresc, normalny);
    }
    void komorkiINIP() {
        CPole cyfry({.tresc = "7", .typ = Typ::Liczba, .dl = 3, .pola = true});
        cyfry.Sprawdz(false);
        QCOMPARE(cyfry.tresc, "  7");
        CPole nip = CPoleNIP({0, 0}, {100, 50});
        nip.tresc = "123-456-78-90";
        zmienne().FormNIPBezKresek = true;
        nip.Sprawdz(true);
        QCOMPARE(nip.tresc, "1234567890");
        QCOMPARE(nip.dl, 10);
        zmienne().FormNIPBezKresek = false;
    }
    // Pisz(0) gives the text for reading, with grouped thousands and a zero whole number left
    // blank. Another argument is the caret's place counted from 1, in ungrouped text with a comma:
    // 3 puts it before the third character, and 8 after all seven of "1234,50".
    void wyswietlanie() {
        const auto pole = [](int typ, const char *tekst) {
            return CPole({.tresc = tekst, .typ = typ, .dl = -1});
        };
        QCOMPARE(pole(Typ::Kwota, "1234567.5").Pisz(0), "1 234 567.50");
        QCOMPARE(pole(Typ::KwotaZnak, "-1234.5").Pisz(0), "-1 234.50");
        QCOMPARE(pole(Typ::Liczba, "0").Pisz(0), "");
        QCOMPARE(pole(Typ::NIP, "9994395630").Pisz(0), "999-439-56-30");
        QCOMPARE(pole(Typ::Kwota, "1234.50").Pisz(3), "12|34,50");
        QCOMPARE(pole(Typ::Kwota, "1234.50").Pisz(8), "1234,50|");
    }
    void wartosciStrony() {
        Formularz strona(2, 2100, 2950, 800, 1123, nullptr, nullptr);
        strona.Pole = {CPole({.typ = Typ::Kwota, .dl = -1}), CPole({.typ = Typ::Kwota, .dl = -1})};
        strona.Pole[2].korzystajZvat7Int = true;
        strona.p(1, 7);
        QCOMPARE(strona.Pole[1].tresc, "7.00");
        // With the flag set above, the value is kept in whole units, and a half goes away from
        // zero: -2.5 becomes -3.
        strona.p(2, -2.5);
        QCOMPARE(strona.Pole[2].tresc, "-3");
        strona.p(1, 150);
        QVERIFY(strona.ogr(1, 100));
        QCOMPARE(strona.w(1), 100.0);
        strona.p(1, -20);
        QVERIFY(!strona.ogr(1, 100)); // a negative value below the limit stays
        QCOMPARE(strona.w(1), -20.0);
        // A negative limit does not become the value: -20 turns into 0, not -5, and the result is
        // still false.
        QVERIFY(!strona.ogr(1, -5));
        QCOMPARE(strona.w(1), 0.0);
    }
    void mapaPozycji() {
        const auto strona = std::make_shared<Formularz>(9, 2100, 2950, 800, 1123, nullptr, nullptr);
        zmienne().F = {strona};
        FormMapa mapa;
        // Number 9 leads to field 8 of the page, and its sub-number 2 to field 9. NumerPola below
        // goes the other way, from page 1 and field 9 back to {9, 2}.
        mapa.Polacz(9, *strona, 8).PolaczSub(9, 2, *strona, 9);
        mapa.P(9, QDate(2021, 3, 5));
        mapa.P(9, QString("Nowak, Jan"), 2);
        QCOMPARE(strona->Pole[8].tresc, "05032021");
        QCOMPARE(mapa.T(9, 2), "Nowak, Jan");
        QCOMPARE(mapa.NumerPola(1, 9), (FormMapa::Miejsce{9, 2}));
        QCOMPARE(mapa.NumerPola(1, 3), FormMapa::Miejsce());
        QCOMPARE(mapa.T(5), "");
        QVERIFY(!mapa.ogr(200, 1));
        zmienne().F.czysc();
    }
    void blokIdentyfikatora() {
        Formularz strona(3, 2100, 2950, 800, 1123, nullptr, nullptr);
        double Y = 1000;
        int numer = 1;
        // One block takes 80 units of height and three fields, so Y drops from 1000 to 920 and the
        // next free number is 4. Both are changed in place, ready for a block below.
        FORMULARZDODAJPOLADANYCHNIPPESEL(strona, Y, numer, true, 1, "podatnika");
        QCOMPARE(Y, 920.0);
        QCOMPARE(numer, 4);
        QCOMPARE(strona.Pole[1].pos, QPointF(175, 965));
        QCOMPARE(strona.Pole[3].pos, QPointF(315, 925));
        QCOMPARE(strona.Pole[1].aNiepotrzebneSkreslic.last(), " (niepotrzebne skreślić) podatnika");
        strona.Pole[1].tresc = "1";
        // The choice in field 1 decides which of the two number fields shows: "1" hides field 2
        // and makes field 3 a PESEL.
        ZMIANAFORMULARZNIPPESEL(strona, 1, 1);
        QCOMPARE(strona.Pole[2].typ, int(Typ::Ukryte));
        QCOMPARE(strona.Pole[3].typ, int(Typ::PESEL));
    }

    // What a host makes by name is what the module's own forms are made of.
    void obiektyHosta() {
        const auto nowy = [](const QString &klasa, QVariantList argumenty) {
            return Eksporty::wywolaj(klasa, argumenty);
        };
        const QVariant obiekt = nowy("FORMULARZ", {2, 2100, 2950, 800, 1123});
        const auto strona = obiekt.value<std::shared_ptr<Formularz>>();
        const QVariant pos = QVariantList{100, 200}, size = QVariantList{300, 40};
        strona->Pole[1] = nowy("CPOLENIP", {pos, size}).value<CPole>();
        QCOMPARE(strona->Pole[1]._pos, QPointF(53, 200));
        strona->Pole[2] = nowy("CPOLEZLOTOWKI", {pos, size}).value<CPole>();
        const auto mapa = nowy("FORMMAPA", {}).value<std::shared_ptr<FormMapa>>();
        mapa->Polacz(10, *strona, 2).P(10, 12.5);
        // The element gets the page as the host holds it, the map got it by reference; reading
        // 12.5 here proves that both reach the same object.
        const auto element = nowy("FORMMAPAELEMENT", {obiekt, 2}).value<FormMapa::Element>();
        QCOMPARE(element.ObiektF->w(element.NrPolaF), 12.5);

        QVariantList lista{pos, size, {}, {}, "2", int(Typ::Lista)};
        // Arguments go by position and the options come thirteenth, so the gap is filled with
        // empty values.
        lista.resize(12);
        // The outer QVariant keeps the options together as one argument; a bare list would be
        // appended item by item.
        lista << QVariant(QVariantList{"tak", QVariantList{7, "nie"}});
        const CPole pole = nowy("CPOLE", lista).value<CPole>();
        QCOMPARE(pole.opcje, std::vector<Opcja>({{{}, "tak"}, {7, "nie"}}));
        QVERIFY(pole.editable && pole.opcjeDzielLinie);
    }
};

static const Rejestracja<Pola> pola("pola");
#include "pola.moc"
