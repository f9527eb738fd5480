/*
 * Sends keys to a field on a trial page and checks its content, the caret, the reported changes
 * and the area redrawn. A test puts fields on a ProbneOkno, enters the first with wejdz and passes
 * a string to nacisnij, which turns it into key presses. Typed fields are judged by their text and
 * caret, since they report nothing until they are left, while choice fields are judged by the list
 * of reports in okno.zmiany.
 */
#include "probnastrona.h"

// What the keys do to a field, by its type. In the tables arrows and the like stand for their keys.
class Edytor : public QObject {
    Q_OBJECT

    std::optional<CzysteSrodowisko> srodowisko;

    // Characters found in the map are sent as keys and all others are typed as text, so a symbol
    // absent from the map would end up in the field.
    static void nacisnij(ProbneOkno &okno, const QString &klawisze) {
        static const std::map<QChar, Qt::Key> inne = {
            {u'←', Qt::Key_Left},      {u'→', Qt::Key_Right},  {u'↑', Qt::Key_Up},     {u'↓', Qt::Key_Down},
            {u'⇱', Qt::Key_Home},      {u'⇲', Qt::Key_End},    {u'⏎', Qt::Key_Return}, {u'⇥', Qt::Key_Tab},
            {u'⌫', Qt::Key_Backspace}, {u'⌦', Qt::Key_Delete},
        };
        for (const QChar znak : klawisze)
            if (const auto klawisz = inne.find(znak); klawisz != inne.end())
                okno.klawisz(klawisz->second);
            else
                okno.pisz(znak);
    }
    // What dl limits depends on the type: for text it is the number of characters, with 0 for no
    // limit, and for Typ::Wybor the number of choices. A greater height makes room for several
    // lines.
    static CPole pole(int typ, double dl = 100, const QString &tresc = {}, double wysokosc = 50) {
        CPole nowe({.pos = {300, 2500}, .size = {800, wysokosc}, .tresc = tresc, .typ = typ, .dl = dl});
        if (typ == Typ::Lista)
            nowe.opcje = {{{}, "jeden"}, {{}, "dwa"}, {{}, "trzy"}};
        return nowe;
    }

private Q_SLOTS:
    void init() { srodowisko.emplace(); }
    void cleanup() { srodowisko.reset(); }

    // The text with "|" at the caret.
    void pisanie_data() {
        QTest::addColumn<CPole>("pierwsze");
        QTest::addColumn<QString>("klawisze");
        QTest::addColumn<QString>("wynik");
        // After End and y, two steps left put the caret between 1 and the dash. Backspace then
        // takes the 1, Delete the dash, and z goes in before y.
        QTest::newRow("tekst") << pole(Typ::Tekst) << "Zażółć 1-⇱x⇲y←←⌫⌦z"
                               << "xZażółć z|y";
        QTest::newRow("tekst do pełna") << pole(Typ::Tekst, 3) << "abcd"
                                        << "abc|";
        QTest::newRow("tekst bez granicy") << pole(Typ::Tekst, 0, "ab") << "c"
                                           << "abc|";
        QTest::newRow("Delete na początku") << pole(Typ::Tekst, 9, "ab") << "⇱⌦⌫"
                                            << "|b";
        QTest::newRow("liczba") << pole(Typ::Liczba) << "1a-2.3"
                                << "123|";
        QTest::newRow("zero znika") << pole(Typ::Liczba, 9, "0") << ""
                                    << "|";
        // Of the comma and the dot a single separator remains, written as a dot; the letter and
        // the minus are refused.
        QTest::newRow("kwota") << pole(Typ::Kwota, -1) << "12,.5x-"
                               << "12.5|";
        // The old 120 is gone once -5 is typed, whereas a text field is continued from its end.
        QTest::newRow("kwota ujemna") << pole(Typ::KwotaZnak, -1, "120") << "-5"
                                      << "-5|";
        QTest::newRow("NIP") << pole(Typ::NIP) << "123-4a"
                             << "123-4|";
        // A full date takes no ninth digit at its end, but at the start the 1 overwrites the 0
        // instead of pushing the rest along.
        QTest::newRow("data do pełna") << pole(Typ::Data, 0, "01022021") << "9⇱1"
                                       << "1|1022021";
        // Deleting in a date leaves a blank cell, so the other digits keep their places. Backspace
        // blanks the second cell and steps onto it; Delete then finds it already blank.
        QTest::newRow("data, puste komórki") << pole(Typ::Data, 0, "01022021") << "⇱→→⌫⌦"
                                             << "0| 022021";
        QTest::newRow("miesiąc i rok") << pole(Typ::MiesiacRok) << "12.2020"
                                       << "122020|";
        QTest::newRow("z zakresu") << pole(Typ::DwieCyfry, 12) << "1"
                                   << "1|";
        QTest::newRow("rok") << pole(Typ::CzteryCyfry, 9999) << "2020"
                             << "2020|";
    }
    void pisanie() {
        QFETCH(CPole, pierwsze);
        QFETCH(QString, klawisze);
        ProbneOkno okno;
        Formularz &strona = okno.dodajStrone({pierwsze});
        okno.wejdz(1, 1);
        nacisnij(okno, klawisze);
        // A copy, so the caret mark does not get into the field. PoleKursor counts from 1, hence
        // the step back.
        QString tekst = strona.Pole[1].tresc;
        QTEST(tekst.insert(strona.PoleKursor - 1, '|'), "wynik");
        QVERIFY(okno.zmiany.isEmpty()); // reported when the field is left
    }

    // Choices change in whole steps, each reported at once.
    void wybory_data() {
        QTest::addColumn<CPole>("pierwsze");
        QTest::addColumn<QString>("klawisze");
        QTest::addColumn<QString>("zmiany");
        // Arrows wrap around: left from 1 gives 3, and right from 3 gives 1. Space clears the
        // choice, reported as -1, and the next arrow starts at 1 again. The x is not reported.
        QTest::newRow("kwadraty") << pole(Typ::Wybor, 3, "1") << "←→→ →x"
                                  << "3 1 2 -1 1";
        QTest::newRow("krzyżyk") << pole(Typ::Krzyzyk) << " ←→x"
                                 << "1 0 1";
        QTest::newRow("skreślenie") << pole(Typ::Skreslenie, 2, "1") << " →"
                                    << "0 1";
        // Right from the last option wraps to 1, the digit 2 picks option 2, and Backspace steps
        // back to 1 and then round to 3. The four keys after that add only one report, 1.
        QTest::newRow("lista") << pole(Typ::Lista, 0, "3") << "→2⌫⌫x9⇱⌦"
                               << "1 2 1 3 1";
    }
    void wybory() {
        QFETCH(CPole, pierwsze);
        QFETCH(QString, klawisze);
        ProbneOkno okno;
        okno.dodajStrone({pierwsze});
        okno.wejdz(1, 1);
        nacisnij(okno, klawisze);
        // Reports have the form "1:1=value"; without that prefix the values line up with the
        // table.
        QTEST(okno.zmiany.replaceInStrings("1:1=", "").join(' '), "zmiany");
    }

    void wieleLinii() {
        ProbneOkno okno;
        Formularz &strona = okno.dodajStrone({pole(Typ::Tekst, 20, {}, 250), pole(Typ::Tekst)});
        okno.wejdz(1, 1);
        // Enter is stored as a carriage return. Up leads to the end of "ab", where x goes in; Down
        // leads to the start of the next line and not below the x, so y stands before "cd".
        nacisnij(okno, "ab⏎cd↑x↓y");
        QCOMPARE(strona.Pole[1].tresc, "abx\rycd");
        // Down on the last line leaves the field for the next one, and Up there comes back.
        nacisnij(okno, "⇲↓");
        QCOMPARE(strona.aktPole, 2);
        nacisnij(okno, "↑");
        QCOMPARE(strona.aktPole, 1);
        // The field holds 7 characters; ten digits make 17 and the first Enter 18. The second
        // Enter is refused although the limit is 20.
        nacisnij(okno, "0123456789⏎⏎"); // two characters stay free
        QCOMPARE(strona.Pole[1].tresc, "abx\rycd0123456789\r");
        // In a field that she may not change, Enter goes on.
        strona.Pole[1].editable = false;
        nacisnij(okno, "⏎");
        QCOMPARE(strona.aktPole, 2);
    }

    // A key press draws the field and nothing else.
    void rysujeJednoPole() {
        ProbneOkno okno;
        Formularz &strona = okno.dodajStrone({pole(Typ::Tekst)});
        okno.wejdz(1, 1);
        // The counter and the changed area are hooked up only after the field is entered, so the
        // drawing done on entry does not count. The area starts empty and grows to enclose all the
        // reported rectangles.
        int tla = 0;
        strona.Tlo = [&tla](Formularz &) { ++tla; };
        QRect zmienione;
        zmienne().oPSForm->zmieniono = [&zmienione](QRect obszar) { zmienione |= obszar; };
        nacisnij(okno, "a←⌦b");
        QCOMPARE(tla, 0);
        // The field's click box is 820 x 50 form units: 312 x 19 in the window, with its frame a little more.
        QVERIFY2(zmienione.width() <= 318 && zmienione.height() <= 24, QTest::toString(zmienione.size()));
    }
};

static const Rejestracja<Edytor> edytor("edytor");
#include "edytor.moc"
