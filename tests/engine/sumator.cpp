/*
 * Drives a summing sheet laid over a form page, from opening it by key or mouse to handing its sum
 * back. Before each test `init` registers two functions: `zrob` builds the sheet, and a lambda
 * copies its cell 10 into the page field and logs cell 7 in `zapisane` when the sheet closes. The
 * tests press keys, click or change tabs in the trial window and then compare the page, the sheet
 * and that log. The lambda writes through `strona`, so this pointer has to name the page whose
 * sheet is being closed.
 */
#include "probnastrona.h"

#include "engine/sumator.h"
#include "host/zmienne.h"

// A summing sheet of March with an amount, a share and a note column over a page with one summed field.
class TestSumatora : public QObject {
    Q_OBJECT

    static constexpr int rodzaj = 7;
    // Filled before the window in `init` and emptied after it in `cleanup`, so the window never
    // outlives its environment.
    std::optional<CzysteSrodowisko> srodowisko;
    std::optional<ProbneOkno> okno;
    Formularz *strona = nullptr;
    // Gets an entry when a sheet hands over its value and "rok" when the year is saved, so its
    // order shows which came first.
    QStringList zapisane;

    // Cells are numbered row by row, three to a row: with three months, cell 8 is row 2, column 1,
    // the share of March. The y of a row falls by 60 for each month, from 185 in row 0 to 65 in
    // March.
    static std::shared_ptr<Sumator> zrob(int miesiace, int typ, int nrStrony, int pole) {
        const auto arkusz = std::make_shared<Sumator>(3, 2100, 2950, 800, 1123, 900, 2000, miesiace);
        arkusz->TypSum = typ;
        arkusz->wejsciowe = pole;
        arkusz->nrglowny = nrStrony;
        zmienne().sumatortypy = {7, 3, 0};
        zmienne().sumatornazwy = {"Przychód", "Udział", "notka"};
        const CPole kolumny[] = {
            CPole({.size = {310, 50}, .typ = Typ::KwotaZnak, .dl = -1}),
            CPole({.size = {310, 50}, .typ = Typ::Kwota}), // a share of at most 100
            CPole({.size = {310, 50}, .dl = 20}),
        };
        for (int i = 1; i <= arkusz->ilPole; ++i) {
            const int wiersz = (i - 1) / 3, kolumna = (i - 1) % 3;
            CPole komorka = kolumny[kolumna];
            komorka.pos = {350. * (kolumna + 1) + 20, 60. * (miesiace - wiersz) + 5};
            komorka._pos = komorka.pos - QPointF(10, 0);
            komorka._size = komorka.size + QSizeF(20, 0);
            komorka.editable = wiersz == miesiace - 1;
            // Months before the last come with 10.00 each, so a sheet of March already sums to 20
            // while its own row is empty.
            if (kolumna == 0 && wiersz < miesiace - 1)
                komorka.tresc = komorka.poptresc = "10.00";
            arkusz->Pole[i] = komorka;
        }
        // The cursor starts in the first cell of the last month: (3 - 1) * 3 + 1 = 7.
        arkusz->aktPole = (miesiace - 1) * 3 + 1;
        return arkusz;
    }

    QStringList suma() const {
        const Tablica<CPole> &pola = strona->FormSum->Pole;
        return {pola[10].tresc, pola[11].tresc, pola[12].tresc};
    }

private Q_SLOTS:
    void init() {
        srodowisko.emplace();
        zmienne().FormWersja = 1;
        zmienne().FormMiesiacObecny = 3;
        zapisane.clear();
        // The 1 is the same as `FormWersja` above. The lambda returns the number of the page field
        // that it has written.
        zarejestrujSumatory(1, {zrob, [this](Sumator &arkusz, GrupaZakladek *, Zakladka *) {
                                    strona->Pole[arkusz.wejsciowe].tresc = arkusz.Pole[10].tresc;
                                    zapisane << arkusz.Pole[7].tresc;
                                    return arkusz.wejsciowe;
                                }});
        okno.emplace();
        // The summed field stands between two plain ones, so that keys and clicks have somewhere
        // to come from and to go to.
        strona = &okno->dodajStrone(
            {CPole({.pos = {300, 2500}, .size = {400, 50}}),
             CPole({.pos = {300, 2300}, .size = {400, 50}, .typ = Typ::Kwota, .dl = -1, .sumator = rodzaj}),
             CPole({.pos = {300, 2200}, .size = {400, 50}})});
        okno->wejdz(1, 1);
    }
    void cleanup() {
        okno.reset();
        zarejestrujSumatory(1, {});
        srodowisko.reset();
    }

    void klawiatura() {
        okno->klawisz(Qt::Key_Return); // onto the summed field, which opens its sheet at once
        QVERIFY(strona->AktSum);
        okno->pisz("5,5");
        okno->klawisz(Qt::Key_Tab);
        okno->pisz("50");
        okno->klawisz(Qt::Key_Tab);
        okno->pisz("wg umowy");
        okno->klawisz(Qt::Key_Tab);
        // 10.00 + 10.00 + 5.5 = 25.5. The share has nothing from earlier months to add, and a note
        // gives no sum.
        QCOMPARE(suma(), QStringList({"25.5", "50.00", ""}));
        QCOMPARE(strona->FormSum->aktPole, 10);
        okno->klawisz(Qt::Key_Escape);
        QVERIFY(!strona->AktSum);
        QCOMPARE(zapisane, QStringList{"5.50"});
        QCOMPARE(strona->Pole[2].tresc, "25.5");
        QCOMPARE(strona->aktPole, 2);

        okno->pisz("1"); // opens it anew and is not typed into it
        QCOMPARE(strona->FormSum->Pole[7].tresc, "");
        // Six Tabs: five lead from cell 7 to cell 12, the sixth leaves the sheet.
        for (int i = 7; i <= 12; ++i)
            okno->klawisz(Qt::Key_Tab); // past the last cell
        QVERIFY(!strona->AktSum);
        QCOMPARE(strona->aktPole, 2);
        okno->klawisz(Qt::Key_Tab);
        QCOMPARE(strona->aktPole, 3);
    }

    void myszka() {
        okno->kliknij(*strona, {400, 2320});
        QVERIFY(strona->AktSum);
        // The sheet's corner is kept in units of an 800 by 1123 page, while clicks use 2100 by
        // 2950: an XX of 80 becomes 210.
        const auto naArkuszu = [this](double x, double y) {
            return QPointF(strona->FormSum->XX * 2100 / 800 + x, strona->FormSum->YY * 2950 / 1123 + y);
        };
        okno->kliknij(*strona, naArkuszu(750, 90)); // the share of March
        QCOMPARE(strona->FormSum->aktPole, 8);
        okno->kliknij(*strona, naArkuszu(100, 90)); // the name of the month
        QVERIFY(strona->AktSum);
        // This point lies in field 3, but the click is spent on closing the sheet, so the cursor
        // stays on field 2.
        okno->kliknij(*strona, {400, 2220});
        QVERIFY(!strona->AktSum);
        QCOMPARE(strona->aktPole, 2);
    }

    // A message over the sheet takes the focus; the sheet stays with its text until the value is right.
    void komunikatNadArkuszem() {
        PrawdziweKomunikaty komunikaty;
        okno->klawisz(Qt::Key_Return);
        okno->klawisz(Qt::Key_Tab);
        okno->pisz("101");
        QCOMPARE(komunikaty.teksty.size(), 1);
        okno->klawisz(Qt::Key_Escape);
        QCOMPARE(komunikaty.teksty.size(), 2);
        okno->kliknij(*strona, {400, 2220});
        QVERIFY(komunikaty.teksty.size() > 2);
        QVERIFY(strona->AktSum);
        QCOMPARE(okno->skupione(), okno->Z->wybrana());
        QCOMPARE(strona->FormSum->aktPole, 8);
        QCOMPARE(strona->FormSum->Pole[8].tresc, "101");
        // Leaves 10, which is within the limit of 100, so the sheet may close. The single log
        // entry shows that the refused attempts stored nothing.
        okno->klawisz(Qt::Key_Backspace);
        okno->klawisz(Qt::Key_Escape);
        QVERIFY(!strona->AktSum);
        QCOMPARE(zapisane.size(), 1);
    }

    // Leaving the page closes the sheet, with what was typed last.
    void wyjscieZeStrony() {
        okno->dodajStrone({CPole({.pos = {300, 2500}, .size = {400, 50}})});
        okno->klawisz(Qt::Key_Return);
        okno->pisz("4");
        // No Tab has confirmed the 4, yet it has to count: 10 + 10 + 4 = 24.
        okno->Z->zakladka(2)->skupienie();
        QVERIFY(!strona->AktSum);
        QCOMPARE(strona->Pole[2].tresc, "24.00");
    }

    // Closing the form closes the sheet first, and only then saves.
    void F10() {
        OpisFormularza opis{.rodzaj = 1, .tytul = "PIT-5", .strony = {{"VAT7-20-1", "1"}}};
        opis.zapisz = [this] {
            zapisane << "rok";
            return true;
        };
        QVERIFY(otworzFormularz(opis));
        // The lambda from `init` has to write into the newly opened form, no longer into the trial
        // page.
        strona = zmienne().F[1].get();
        strona->Pole[1].sumator = rodzaj;
        QVERIFY(QTest::qWaitForWindowActive(zmienne().oOknoFormularza));
        okno->klawisz(Qt::Key_Tab);
        QVERIFY(!strona->AktSum);
        // The 1 opens the sheet and is lost; the 8 goes into the cell and is stored as 8.00.
        okno->pisz("18");
        okno->klawisz(Qt::Key_F10);
        QVERIFY(!zmienne().JestFormularz);
        QCOMPARE(zapisane, QStringList({"8.00", "rok"}));
    }

    void podglad() {
        // In a preview neither Return, typing nor a click may open the sheet.
        zmienne().FormTylkoPodglad = true;
        okno->klawisz(Qt::Key_Return);
        okno->pisz("1");
        okno->kliknij(*strona, {400, 2320});
        QVERIFY(!strona->AktSum);
    }
};

static const Rejestracja<TestSumatora> sumator("sumator");
#include "sumator.moc"
