// The VAT-9M of every version from the books to the authority, and back onto the screen.
#include "deklaracje/miesieczna.h"
#include "forms/vat9m/wersje.h"

// Checks which version a month gets, fills the form from the purchase books, compares the screen
// with the document built from it, and shows a stored document again. A correction goes the same
// way with one page more: 2 in position 7 brings the page, an explanation typed on it makes it an
// attachment, and the update may take it away. Documents are built before the later updates, so
// their previews show what was filed and not what the window held last.
class OdKsiagDoUrzedu : public QObject {
    Q_OBJECT

private Q_SLOTS:
    // The first and the last month of each version.
    void wersje() {
        QString numery;
        // The first pair is spelled out because the type of the braced ones after it is deduced
        // from it. The months stand on both sides of each border, so a border moved by one month
        // changes the answer.
        for (const auto &[rok, miesiac] : {std::pair(2014, 1),
                                           {2018, 6},
                                           {2018, 7},
                                           {2019, 10},
                                           {2019, 11},
                                           {2020, 9},
                                           {2020, 10},
                                           {2021, 3}}) {
            QVariantList okres{rok, miesiac};
            numery += Eksporty::wywolaj("VAT9MWERSJA", okres).toString() + ' ';
        }
        QCOMPARE(numery, "7 7 8 8 9 9 10 10 ");
    }

    void miesiac_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<int>("miesiac");
        QTest::addColumn<QString>("kwoty");
        QTest::addColumn<QString>("osoba");
        QTest::addColumn<QString>("firma");
        QTest::addColumn<QString>("koniec"); // who filled it in, on the form and in the document
        QTest::addColumn<QString>("koniecXML");
        // 18 is the sum of the taxes: 92 + 69 + 115 + 299 = 575. In version 10 the last two pairs
        // are one, 500 + 1300 = 1800 and 115 + 299 = 414, and the sum stays.
        const QString do2020 = "10=400 11=92 12=300 13=69 14=500 15=115 16=1300 17=299 18=575";
        const QString regon = "Lis, Kos i Syn s.j., 012345675";
        // Both lists end in an open date position, which miesiac() completes in the form's or the
        // ISO notation.
        const QString podpis = " 19= 20=Ewa 21= 22=biuro@example.pl 23=123 24=",
                      podpisXML = " 22=biuro@example.pl 23=123 24=";
        QTest::newRow("7") << 2018 << 6 << do2020 << "Lis, Anna, 17-05-1980" << regon
                           << " 19=Ewa 20= 22=123 23="
                           << " 22=123 23=";
        QTest::newRow("8") << 2018 << 7 << do2020 << "Lis, Anna, 17-05-1980" << regon << podpis << podpisXML;
        QTest::newRow("9") << 2019 << 11 << do2020 << "Lis, Anna" << regon << podpis << podpisXML;
        QTest::newRow("10") << 2020 << 10 << "10=400 11=92 12=300 13=69 14=1800 15=414 16=0 17=0 18=575"
                            << "Lis, Anna, 17-05-1980"
                            << "Lis, Kos i Syn s.j." << podpis << podpisXML;
    }
    void miesiac() {
        QFETCH(int, rok);
        QFETCH(int, miesiac);
        QFETCH(QString, kwoty);
        QFETCH(QString, osoba);
        QFETCH(QString, firma);
        Otoczenie otoczenie;
        ksiegiZakupow(rok, miesiac);
        QVERIFY(wywolaj("URUCHOMVAT9M"));
        wywolaj("VAT9MAKTUALIZACJA", {miesiac, false});
        const WersjaDeklaracji &wersja = obowiazujaca(wersjeVat9M(), rok, miesiac);
        const FormMapa &f = *zmienne().FMapa;

        QFETCH(QString, koniec);
        QFETCH(QString, koniecXML);
        // The month is padded to two digits, so June is 06. Spaces part the positions, hence the
        // underscores in the name of the office.
        sprawdzPozycje(QString("1=9991901222 2= 4=%1 5=%2 6=Urząd_Skarbowy_Kraków-Podgórze 7=1 8=2 ")
                           .arg(miesiac, 2, 10, QChar('0'))
                           .arg(rok) +
                       kwoty + koniec + FORMULARZDTODF());
        QCOMPARE(f.T(9, 1) + '|' + f.T(9, 2), firma + '|' + osoba);
        // A copy, because remove() works in place. The zeros that version 10 has in 16 and 17 are
        // not filed.
        QString zlozone = kwoty;
        QCOMPARE(pozycjeXML(*dokumentOtwartej(wersja)),
                 zlozone.remove(" 16=0 17=0") + koniecXML + QDate::currentDate().toString(Qt::ISODate));

        wpisz(wersja.podpis.data, {}); // a date that nobody gave is not filed
        dokumentOtwartej(wersja);

        // The company itself, whose name has a comma.
        wywolaj("VAT9MAKTUALIZACJA", {miesiac, true});
        sprawdzPozycje("1=123-456-32-18 8=1");
        const auto e = dokumentOtwartej(wersja);
        // The name is filed whole, not split at its comma as a person's is, and without the number
        // that follows it on the form in versions 7 to 9.
        QCOMPARE(std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyNiefizycznej>(e->oPodmiot->oOsoba)
                     ->cPelnaNazwa,
                 "Lis, Kos i Syn s.j.");
        QCOMPARE(otoczenie.odpowiedzi.teksty.join('\n'), "");
    }

    // A correction brings the page that explains it, in the window and in the preview of what was filed. The
    // update makes a first filing of it in the later versions.
    void korekta_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<QString>("poAktualizacji");
        QTest::addColumn<QString>("dataNiewyslanej"); // in the preview
        QTest::newRow("7") << 2017 << "Za mało" << QString();
        QTest::newRow("8") << 2019 << "Za mało" << QString();
        QTest::newRow("9") << 2020 << "" << FORMULARZDTODF();
        QTest::newRow("10") << 2021 << "" << FORMULARZDTODF();
    }
    void korekta() {
        QFETCH(int, rok);
        QFETCH(QString, poAktualizacji);
        Otoczenie otoczenie;
        ksiegiZakupow(rok, 3);
        const WersjaDeklaracji &wersja = obowiazujaca(wersjeVat9M(), rok, 3);
        QVERIFY(wywolaj("URUCHOMVAT9M"));
        sprawdzPozycje(QString("1= 5=%1 7=1 18=0").arg(rok));
        // The update of another month turns the window to it, so March has to be called back
        // before the rest.
        wywolaj("VAT9MAKTUALIZACJA", {2, false});
        QCOMPARE(zmienne().oOknoFormularza->windowTitle(), "VAT-9M - luty");
        wywolaj("VAT9MAKTUALIZACJA", {3, false});
        QCOMPARE(zakladki(), QStringList{"Strona 1"});
        wpisz(7, "2");
        QCOMPARE(zakladki(), (QStringList{"Strona 1", "ORD-ZU"}));
        // Reads FOrdZu anew at each call, as the page may be dropped and made again in between.
        const auto naStronie = [] {
            const auto &pole = zmienne().FOrdZu->Pole;
            return pole[1].tresc + '|' + pole[3].tresc + '|' + pole[4].tresc + '|' + pole[11].tresc;
        };
        QCOMPARE(naStronie(), "9991901222|Lis|Anna|");
        const auto bezWyjasnienia = dokumentOtwartej(wersja);
        // A page without an explanation is not attached. This document is kept for the last
        // preview.
        QVERIFY(bezWyjasnienia->aZalaczniki.empty());
        zmienne().FOrdZu->Pole[11].tresc = "Za mało";
        zmienne().FOrdZu->Zmiana(2, 11, nullptr);
        // Stored before the update below, which in versions 9 and 10 loses the explanation.
        const QString zapisana = Serializacja::zObiektu(*dokumentOtwartej(wersja));

        wywolaj("VAT9MAKTUALIZACJA", {3, false});
        QCOMPARE(zmienne().FOrdZu != nullptr, !poAktualizacji.isEmpty());
        // Going to 1 and back brings the page again: versions 7 and 8 still have the text, 9 and
        // 10 start with an empty one.
        wpisz(7, "1");
        wpisz(7, "2");
        QCOMPARE(naStronie(), "9991901222|Lis|Anna|" + poAktualizacji);

        const auto zlozona = std::dynamic_pointer_cast<EDeklaracja>(Serializacja::naObiekt(zapisana));
        QVERIFY(zlozona);
        zlozona->ObejrzyjFormularz("abc", {rok, 4, 20}, {}, {});
        QCOMPARE(zmienne().oOknoFormularza->windowTitle(), "VAT-9M - podgląd na podstawie e-deklaracji");
        // April 20 is the day of filing: it goes into the date field, while 4 keeps March.
        sprawdzPozycje("1=9991901222 2=abc 4=03 7=2 8=2 12=300 13=69 18=575");
        QCOMPARE(zmienne().FMapa->T(wersja.podpis.data), QString("2004%1").arg(rok));
        QCOMPARE(naStronie(), "9991901222|Lis|Anna|Za mało");
        bezWyjasnienia->ObejrzyjFormularz({}, {}, {}, {});
        // The page comes even without an attachment, and empty, not with the text of the preview
        // before it.
        QCOMPARE(naStronie(), "9991901222|Lis|Anna|");
        QFETCH(QString, dataNiewyslanej);
        QCOMPARE(zmienne().FMapa->T(wersja.podpis.data), dataNiewyslanej);
    }
};

static const Rejestracja<OdKsiagDoUrzedu> testy("odksiagdourzedu");
#include "odksiagdourzedu.moc"
