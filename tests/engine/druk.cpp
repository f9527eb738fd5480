/*
 * Prints the pages of the open form, a list and booklet layouts, and checks the outcome by
 * counting pages in the PDF files written. The dialogs are replaced by functions given to
 * odpowiadajNaWyborPliku and odpowiadajNaWyborDrukarki, which fill in a path or printer settings
 * and tell whether the user went on. Most of the state is shared, in zmienne(), drukarka() and
 * host(), so init makes a clean environment for each test and cleanup takes the replacements away.
 * The last test leaves printing aside and checks who may open a form's window on a network.
 */
#include "pomoc.h"

#include "engine/druk.h"
#include "engine/okno.h"
#include "engine/rodzaje.h"
#include "host/drukarka.h"
#include "host/eksport.h"
#include "host/wyborpliku.h"
#include "host/wydruk.h"
#include "host/zmienne.h"

#include <QFile>
#include <QRegularExpression>

// Pages of the open form on sheets.
class TestDruku : public QObject {
    Q_OBJECT

    std::unique_ptr<CzysteSrodowisko> srodowisko;

    static void strony(int ile) {
        zmienne().F.czysc();
        for (int i = 1; i <= ile; ++i) {
            auto strona = std::make_shared<Formularz>(60, 2100, 2950, 800, 1123, nullptr, nullptr);
            // The page number is captured by value because the background is drawn later, when the
            // loop variable is gone. FormSzary is read at that time too, so a shade changed just
            // for printing would show up here.
            strona->Tlo = [i](Formularz &ta) {
                ta.Napis({300, 1500}, 100, QString("strona %1").arg(i));
                ta.ProstW({200, 300}, {400, 400}, zmienne().FormSzary);
            };
            zmienne().F.dodaj(strona);
        }
    }
    // Counts the page objects in the raw PDF. The word boundary keeps "/Type /Pages", the page
    // tree, out of the count, and Latin-1 turns each byte into one character. A file that cannot
    // be opened gives -1, which no expected count equals.
    static int arkuszy(const QString &plik) {
        QFile f(plik);
        return f.open(QIODevice::ReadOnly)
                   ? int(QString::fromLatin1(f.readAll()).count(QRegularExpression("/Type */Page\\b")))
                   : -1;
    }

private Q_SLOTS:
    void init() { srodowisko = std::make_unique<CzysteSrodowisko>(); }
    // Also runs after a failed test, which returns at the failing check. The functions set by the
    // tests refer to their local variables and must not outlive them, and DwieStrony might
    // otherwise stay on for the next test.
    void cleanup() {
        odpowiadajNaWyborPliku({});
        odpowiadajNaWyborDrukarki({});
        drukarka().DwieStrony = false;
        srodowisko.reset();
    }

    void pdf() {
        strony(3);
        zmienne().FormWersja = Rodzaj::Vat7;
        zmienne().Vat7Kwartalnie = true;
        const QString folder = srodowisko->folder.path() + '/';
        QStringList proponowane;
        // Records each proposed name, so the list's size later tells how often the user was asked.
        odpowiadajNaWyborPliku([&](const WyborPliku &, const QString &nazwa) {
            proponowane << nazwa;
            return folder + nazwa;
        });
        QVERIFY(DRUKUJFORMULARZ());
        QCOMPARE(proponowane, QStringList("VAT-7K.pdf"));
        QCOMPARE(arkuszy(folder + "VAT-7K.pdf"), 3);
        // The next ones go beside it without a question, and never over another.
        QVERIFY(DRUKUJFORMULARZ(true, "VAT-7K", false));
        QCOMPARE(arkuszy(folder + "VAT-7K (2).pdf"), 3);
        QCOMPARE(proponowane.size(), 1);

        // An empty path means that the user cancelled: nothing is printed and the result is false.
        odpowiadajNaWyborPliku([](const WyborPliku &, const QString &) { return QString(); });
        QVERIFY(!DRUKUJFORMULARZ());
        // Made only after the cancelled attempt, so the one text counted below belongs to the path
        // that cannot be written.
        Odpowiedzi odpowiedzi;
        odpowiadajNaWyborPliku(
            [](const WyborPliku &, const QString &) { return QString("/nie/ma/takiego/folderu.pdf"); });
        QVERIFY(!DRUKUJFORMULARZ());
        QCOMPARE(odpowiedzi.teksty.size(), 1);
    }

    // An attachment of the advance-tax form is printed when something stands on it and the user wants it.
    void zalacznikPIT5() {
        strony(6);
        zmienne().FormWersja = Rodzaj::Pit5;
        zmienne().Pit5Wersja = 2007;
        const QString plik = srodowisko->folder.path() + "/pit.pdf";
        odpowiadajNaWyborPliku([&](const WyborPliku &, const QString &) { return plik; });
        // Pages 5 and 6 hold no entries yet, so the attachment is left out without a question: 4
        // of 6 pages are printed.
        QVERIFY(DRUKUJFORMULARZ());
        QCOMPARE(arkuszy(plik), 4);
        zmienne().F[6]->Pole[57].tresc = "5";
        for (const bool tak : {true, false}) {
            // Without the old file, a print that wrote nothing would give -1 instead of passing on
            // the earlier count.
            QFile::remove(plik);
            Odpowiedzi odpowiedzi(tak);
            QVERIFY(DRUKUJFORMULARZ());
            QCOMPARE(odpowiedzi.teksty, QStringList("Czy wydrukować także załącznik PIT-5/A?"));
            QCOMPARE(arkuszy(plik), tak ? 6 : 4);
        }
    }

    void drukarkaUzytkownika() {
        strony(3);
        const QString plik = srodowisko->folder.path() + "/papier.pdf";
        // Stands in for the print dialog, but sends the output to a PDF file so that the pages can
        // be counted. Returning true means that the user accepted.
        odpowiadajNaWyborDrukarki([&](QPrinter &printer, Drukarka &ustawienia) {
            printer.setOutputFormat(QPrinter::PdfFormat);
            printer.setOutputFileName(plik);
            ustawienia.Zacieniowanie = false;
            return true;
        });
        QVERIFY(DRUKUJFORMULARZ(false));
        QCOMPARE(arkuszy(plik), 3);
        QCOMPARE(zmienne().FormSzary, zmienne().FormSzaryK); // the screen keeps its colours
        // The next person's form gets a file of its own.
        QVERIFY(DRUKUJFORMULARZ(false, "PIT-11 Lis", false));
        QCOMPARE(arkuszy(srodowisko->folder.path() + "/PIT-11 Lis.pdf"), 3);
        odpowiadajNaWyborDrukarki([](QPrinter &, Drukarka &) { return false; });
        QVERIFY(!DRUKUJFORMULARZ(false));
    }

    // What the print dialog offers counts for a PDF file chosen there, too.
    void zakresStron() {
        strony(3);
        const QString plik = srodowisko->folder.path() + "/zakres.pdf";
        odpowiadajNaWyborDrukarki([&](QPrinter &printer, Drukarka &ustawienia) {
            // A name ending in .pdf makes QPrinter switch to PDF output by itself, so the format
            // need not be set.
            printer.setOutputFileName(plik);
            printer.setPrintRange(QPrinter::PageRange);
            printer.setFromTo(2, 3);
            ustawienia.DwieStrony = true;
            return true;
        });
        QVERIFY(DRUKUJFORMULARZ(false));
        QCOMPARE(arkuszy(plik), 2); // page 2 alone, and page 3 on the other side
        QFile::remove(plik);
        // Leaves the page range alone, so three pages can only come out if the earlier 2 to 3 was
        // not carried over.
        odpowiadajNaWyborDrukarki([&](QPrinter &printer, Drukarka &ustawienia) {
            printer.setOutputFileName(plik);
            ustawienia.DwieStrony = false;
            return true;
        });
        QVERIFY(DRUKUJFORMULARZ(false));
        QCOMPARE(arkuszy(plik), 3); // the range was for that time
    }

    // A list that could not be printed is told like a form.
    void nieudanyWydrukListy() {
        odpowiadajNaWyborDrukarki([&](QPrinter &printer, Drukarka &) {
            printer.setOutputFileName("/nie/ma/takiego/folderu.pdf");
            return true;
        });
        Odpowiedzi odpowiedzi;
        const Wydruk lista{"Zaliczki", {{"Miesiąc", 1}, {"Kwota", 1}}, {{"maj", "12,00"}}};
        QVERIFY(!lista.drukuj());
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        QVERIFY(odpowiedzi.teksty[0].contains("Nie udało się zapisać pliku"));
        // Cancelling also gives false but must not add a message, so the count stays at 1.
        odpowiadajNaWyborDrukarki([](QPrinter &, Drukarka &) { return false; });
        QVERIFY(!lista.drukuj());
        QCOMPARE(odpowiedzi.teksty.size(), 1);
    }

    void ksiazeczka() {
        using Boki = std::vector<std::pair<int, int>>;
        // Each pair is the left and right page of one side of a sheet, with 0 for a blank half.
        // Every four pages fill a sheet of their own: 4 and 1 outside, 2 and 3 inside. With 6
        // pages the second sheet has 5 and 6, and the places of 7 and 8 stay blank. A side with
        // nothing on it is dropped, as with 1 page.
        const std::pair<int, Boki> przyklady[] = {
            {1, {{0, 1}}},
            {2, {{0, 1}, {2, 0}}},
            {3, {{0, 1}, {2, 3}}},
            {4, {{4, 1}, {2, 3}}},
            {6, {{4, 1}, {2, 3}, {0, 5}, {6, 0}}},
        };
        for (const auto &[ile, boki] : przyklady)
            QVERIFY2(bokiKsiazeczki(1, ile) == boki, qPrintable(QString::number(ile)));
    }

    // On the network a window is open with one person at a time, and only with those who may open it.
    void siec() {
        host().wersjaSieciowa = true;
        OpisFormularza opis{.rodzaj = Rodzaj::Vat8, .tytul = "VAT-8", .strony = {{"ORDZU-3-1", "VAT-8"}}};
        QVERIFY(otworzFormularz(opis));
        {
            // Plays the other person by trying the same lock file. A timeout of 0 makes tryLock
            // answer at once: it fails while the form is open and succeeds after closing, and then
            // the form itself is refused. The lock is released at the end of this scope, so the
            // refusal after it can only come from the missing right.
            QLockFile drugi(srodowisko->folder.path() + "/VAT-8.zajete");
            QVERIFY(!drugi.tryLock(0));
            QVERIFY(ZAMKNIJFORMULARZJAKJEST());
            QVERIFY(drugi.tryLock(0));
            Odpowiedzi odpowiedzi;
            QVERIFY(!otworzFormularz(opis));
            QVERIFY(odpowiedzi.teksty.value(0).contains("jest już otwarte"));
        }
        host().dostep = [](const QString &prawo) { return prawo != "Otworzenie okna \"VAT-8\""; };
        Odpowiedzi odpowiedzi;
        QVERIFY(!otworzFormularz(opis));
        QVERIFY(odpowiedzi.teksty.value(0).contains("uprawnień"));
    }
};

static const Rejestracja<TestDruku> testy("druk");
#include "druk.moc"
