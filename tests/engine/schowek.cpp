/*
 * Pastes and copies through the system clipboard with real key presses. Each data row opens a
 * window with one field, enters it, puts a text on the clipboard and compares what the field holds
 * after the paste. A second test does the same for several fields that act as one text. The field
 * must have the focus before a key is sent, so wejdz comes ahead of the shortcuts.
 */
#include "probnastrona.h"

#include <QClipboard>

// Ctrl+C, Ctrl+V and Shift+Insert on real fields.
class Schowek : public QObject {
    Q_OBJECT

    std::optional<CzysteSrodowisko> srodowisko;

    // The default height holds one line; a taller field keeps line breaks, as the row with 250
    // shows, while in a low one a break becomes a space.
    static CPole pole(int typ, double dl = 100, double wysokosc = 50) {
        return CPole({.pos = {300, 2000}, .size = {800, wysokosc}, .typ = typ, .dl = dl});
    }

private Q_SLOTS:
    void init() { srodowisko.emplace(); }
    void cleanup() { srodowisko.reset(); }

    // What is pasted is read as people write it; what is no value for the field leaves it as it was.
    void wklejanie_data() {
        QTest::addColumn<CPole>("pierwsze");
        QTest::addColumn<QString>("tekst");
        QTest::addColumn<QString>("wynik");
        QTest::newRow("tekst") << pole(Typ::Tekst) << "  dwa  słowa\r\ni trzy \n"
                               << "dwa  słowa i trzy";
        QTest::newRow("wiele linii") << pole(Typ::Tekst, 100, 250) << "jeden\r\ndwa\n"
                                     << "jeden\rdwa";
        QTest::newRow("kwota") << pole(Typ::Kwota, -1) << "Razem: 1 234,50 zł."
                               << "1234.50";
        QTest::newRow("kwota z kropkami") << pole(Typ::Kwota, -1) << "1.234.567,8"
                                          << "1234567.8";
        QTest::newRow("kwota ujemna") << pole(Typ::KwotaZnak, -1) << "-12.5"
                                      << "-12.5";
        // A minus counts in front of the number or at its very end, and brackets mean the same; in
        // "250 - korekta" words follow it, so it is only a dash. A separator that repeats must
        // group thousands, but "1.234" could be either kind and is refused.
        const std::pair<const char *, const char *> zapisy[] = {
            {"−250", "-250"},
            {"- 250,00", "-250.00"},
            {"250-", "-250"},
            {"250 -", "-250"},
            {"250,00 zł -", "-250.00"},
            {"250 - korekta", "250"},
            {"(250)", "-250"},
            {"Saldo: -1 250 zł", "-1250"},
            {"250,-", "250"},
            {"1.234.567", "1234567"},
            {"1,234,567.80", "1234567.80"},
            {"12 345,6", "12345.6"},
            {"0,125", "0.125"},
            // These may mean one thing or another.
            {"1.234", "stare"},
            {"Saldo - 250", "stare"},
            {"FV-250", "stare"},
            {"100\t200", "stare"},
            {"2020-05-31", "stare"},
            {"10 20", "stare"},
            {"-PLN 250", "stare"},
        };
        for (const auto &[tekst, wynik] : zapisy)
            QTest::newRow(tekst) << pole(Typ::KwotaZnak, -1) << tekst << wynik;
        QTest::newRow("minus, gdzie nie może być") << pole(Typ::Kwota, -1) << "-12.5"
                                                   << "stare";
        // Pasted money is rounded to whole units, a half upwards: 1234.50 gives 1235.
        QTest::newRow("pełne złote") << pole(Typ::Liczba) << "1 234,50"
                                     << "1235";
        // Four digits do not fit a length of 3, and the paste is refused rather than cut to 123.
        QTest::newRow("za długa") << pole(Typ::Liczba, 3) << "1234"
                                  << "stare";
        QTest::newRow("same litery") << pole(Typ::Kwota, -1) << "brak"
                                     << "stare";
        QTest::newRow("data") << pole(Typ::Data) << "1.02.2021"
                              << "01022021";
        QTest::newRow("nie data") << pole(Typ::Data) << "12 maja 2021"
                                  << "stare";
        QTest::newRow("miesiąc") << pole(Typ::MiesiacRok) << "5/2021"
                                 << "052021";
        QTest::newRow("NIP") << pole(Typ::NIP) << "PL 123-456-32-18"
                             << "123-456-32-18";
        QTest::newRow("wybór") << pole(Typ::Wybor, 3) << "2"
                               << "stare";
    }
    void wklejanie() {
        QFETCH(CPole, pierwsze);
        QFETCH(QString, tekst);
        ProbneOkno okno;
        Formularz &strona = okno.dodajStrone({pierwsze});
        okno.wejdz(1, 1);
        // Written straight into the field, this word is the sign of a refused paste: it must still
        // be there afterwards.
        strona.Pole[1].tresc = "stare";
        QGuiApplication::clipboard()->setText(tekst);
        okno.klawisz(Qt::Key_Insert, Qt::ShiftModifier);
        QTEST(strona.Pole[1].tresc, "wynik");
    }

    // A long text in three fields, one line each, is one text to the clipboard.
    void grupaPol() {
        ProbneOkno okno;
        Formularz &strona =
            okno.dodajStrone({pole(Typ::Tekst), pole(Typ::Tekst), pole(Typ::Tekst), pole(Typ::Tekst)});
        // Fields 2 to 4 form one text led by field 2, and the first two take up to 10 characters
        // each. The last, given 0, takes what remains, even 22 characters. Field 1 stays outside.
        strona.Pole[2].UstalPoleGlowne(2, 10);
        strona.Pole[3].UstalPoleGlowne(2, 10);
        strona.Pole[4].UstalPoleGlowne(2, 0);
        // The caret stands in the middle field, yet paste and copy must work on the whole group
        // from its first field.
        okno.wejdz(1, 3);
        const auto linie = [&] {
            return QStringList{strona.Pole[2].tresc, strona.Pole[3].tresc, strona.Pole[4].tresc}.join('|');
        };
        // Breaks come at spaces where possible. The first word of the second text has 11 letters
        // and no space, so it is cut after 10 and its last letter starts the next field.
        const std::pair<const char *, const char *> teksty[] = {
            {"szósta siódmego w południe przy moście", "szósta|siódmego|w południe przy moście"},
            {"bezodstępów i dalej", "bezodstępó|w i dalej|"},
            {"a\nb\nc", "a|b|c"},
        };
        // The fields are not cleared between rounds, so a paste also has to empty those it does
        // not reach, like field 4 in the second round.
        for (const auto &[wklejony, podzielony] : teksty) {
            QGuiApplication::clipboard()->setText(wklejony);
            okno.klawisz(Qt::Key_V, Qt::ControlModifier);
            QCOMPARE(linie(), podzielony);
        }
        // The group still holds a, b and c from the last round; copying joins its fields with a
        // line break and a space.
        okno.klawisz(Qt::Key_C, Qt::ControlModifier);
        QCOMPARE(QGuiApplication::clipboard()->text(), "a\n b\n c");
        QCOMPARE(strona.Pole[1].tresc, "");
    }
};

static const Rejestracja<Schowek> schowek("schowek");
#include "schowek.moc"
