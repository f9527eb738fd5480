/*
 * Presses keys on pages of fields and checks which field becomes active, how far the view scrolls
 * and what text results. Movement is compared step by step, each step starting where the one
 * before ended, with the place written as page.field. The later tests cover pages with no active
 * field, pages where no field can be entered, a form opened just for viewing, and letters that
 * reach the program in different ways.
 */
#include "probnastrona.h"

// From field to field and from page to page by keyboard alone.
class Klawiatura : public QObject {
    Q_OBJECT

    std::optional<CzysteSrodowisko> srodowisko;

    // The fields share one place, so the order in which the keys visit them can come only from
    // their numbers.
    static CPole pole(int typ, bool pola = false, bool editable = true) {
        return CPole(
            {.pos = {300, 2500}, .size = {300, 50}, .typ = typ, .dl = 3, .pola = pola, .editable = editable});
    }
    // Takes the caption of the shown tab as the page number, so it works only while captions are
    // the numbers under which the pages are kept.
    static QString gdzie(const ProbneOkno &okno) {
        const QString strona = okno.Z->wybrana()->podpis;
        return strona + '.' + QString::number(zmienne().F[strona.toInt()]->aktPole);
    }

private Q_SLOTS:
    void init() { srodowisko.emplace(); }
    void cleanup() { srodowisko.reset(); }

    void przejscia() {
        ProbneOkno okno;
        // Field 2 is passed over in both directions, while field 4, though not editable, is still
        // visited.
        okno.dodajStrone({pole(Typ::Tekst), pole(Typ::Wyswietlane), pole(Typ::Liczba, true),
                          pole(Typ::Kwota, false, false)});
        okno.dodajStrone({pole(Typ::Tekst), pole(Typ::Ukryte)});
        okno.wejdz(1, 1);
        // The period moves on from field 3, a number split into cells. Return crosses to page 2,
        // where Down has nowhere to go because 2.2 is hidden; Up at 1.1 likewise stays.
        const std::pair<Qt::Key, const char *> kroki[] = {
            {Qt::Key_Tab, "1.3"},      {Qt::Key_Period, "1.4"}, {Qt::Key_Return, "2.1"},
            {Qt::Key_Down, "2.1"},     {Qt::Key_Escape, "2.1"}, {Qt::Key_Up, "1.4"},
            {Qt::Key_Backtab, "1.3"},  {Qt::Key_Up, "1.1"},     {Qt::Key_Up, "1.1"},
            {Qt::Key_PageDown, "1.1"},
        };
        for (const auto &[klawisz, cel] : kroki) {
            okno.klawisz(klawisz);
            QCOMPARE(gdzie(okno), cel);
        }
    }

    // The view is 530 x 380 of the page's 800 x 1123 units; above and below a field 30.5 units stay in view.
    void przewijanie() {
        ProbneOkno okno({600, 500});
        const auto w = [](double x, double y) { return CPole({.pos = {x, y}, .size = {300, 50}}); };
        const Formularz &strona =
            okno.dodajStrone({w(300, 2700), w(300, 2500), w(300, 500), w(1500, 2700), w(100, 2700)});
        okno.wejdz(1, 1);
        // Field 3 has its lower edge 2450 * 1123 / 2950 = 932.7 from the top; with 30.5 added and
        // the view's 380 taken off, that gives 583. Field 4 has its upper edge at 76.1, less 30.5
        // gives 46. Sideways the margin is 4: field 5 starts at 38.1, which gives 34. A field
        // already in view moves nothing.
        const QPoint polozenia[] = {{63, 0}, {63, 0}, {63, 583}, {160, 46}, {34, 46}};
        for (int i = 1; i <= 5; ++i) {
            QCOMPARE(QPoint(zmienne().oScrH->value(), zmienne().oScrV->value()), polozenia[i - 1]);
            // The frame of the field being edited is seen where the field now stands.
            const QPoint rog = okno.punkt(strona, std::as_const(strona.Pole)[i]._pos);
            // Looks two pixels around the corner on each side, as rounding may shift the frame;
            // one pixel of its colour is enough.
            const QImage obraz = okno.okno.grab({rog - QPoint(2, 2), QSize(5, 5)}).toImage();
            bool ramka = false;
            for (int p = 0; p < 25; ++p)
                ramka |= obraz.pixelColor(p % 5, p / 5) == kolorQt(5);
            QVERIFY2(ramka, qPrintable(QString("pole %1").arg(i)));
            okno.klawisz(Qt::Key_Tab);
        }
    }

    // With no field being edited the keys go on from the one left last.
    void bezPola() {
        ProbneOkno okno;
        Formularz &strona =
            okno.dodajStrone({pole(Typ::Ukryte), pole(Typ::Tekst), pole(Typ::Tekst), pole(Typ::Tekst)});
        okno.wejdz(1, 0);
        // With nothing left earlier, going back starts from the end of the page.
        okno.klawisz(Qt::Key_Backtab);
        QCOMPARE(strona.aktPole, 4);
        // A click beside the fields ends editing but field 4 is remembered, so the next step back
        // gives 3.
        okno.kliknij(strona, {1500, 2300});
        QCOMPARE(strona.aktPole, 0);
        okno.klawisz(Qt::Key_Backtab);
        QCOMPARE(strona.aktPole, 3);
    }

    // With no field that can be entered the search has to end, in both directions, and leave none
    // active.
    void samaUkryte() {
        ProbneOkno okno;
        Formularz &strona = okno.dodajStrone({pole(Typ::Ukryte), pole(Typ::Wyswietlane)});
        okno.wejdz(1, 0);
        okno.klawisz(Qt::Key_Tab);
        okno.klawisz(Qt::Key_Up);
        QCOMPARE(strona.aktPole, 0);
    }

    // Looking is free, nothing changes.
    void podglad() {
        // Set before the window and its page are made.
        zmienne().FormTylkoPodglad = true;
        ProbneOkno okno;
        Formularz &strona = okno.dodajStrone({pole(Typ::Kwota), pole(Typ::Krzyzyk)});
        strona.Pole[1].tresc = "0.00";
        okno.wejdz(1, 1);
        okno.pisz("7");
        okno.klawisz(Qt::Key_Delete);
        okno.klawisz(Qt::Key_V, Qt::ControlModifier);
        okno.klawisz(Qt::Key_Return);
        QCOMPARE(strona.aktPole, 2);
        // A space would tick this field in a form that can be edited.
        okno.pisz(" ");
        QCOMPARE(strona.Pole[1].tresc, "0.00");
        QCOMPARE(strona.Pole[2].tresc, "");
    }

    // Letters come as single keys, with the right Alt key, or composed; Alt calls menus.
    void polskieLitery() {
        ProbneOkno okno;
        Formularz &strona = okno.dodajStrone({pole(Typ::Tekst)});
        strona.Pole[1].dl = 0;
        okno.wejdz(1, 1);
        // The events go straight to the focused widget, so that key, text and modifiers can be
        // given separately.
        QWidget *Zz = okno.skupione();
        // Ctrl with Alt is how the right Alt key may arrive, so its ż is taken; the p with Alt
        // alone is not, and the composed text brings two letters at once.
        QTest::sendKeyEvent(QTest::Click, Zz, Qt::Key_Z, "ż", Qt::ControlModifier | Qt::AltModifier);
        QTest::sendKeyEvent(QTest::Click, Zz, Qt::Key_P, "p", Qt::AltModifier);
        QInputMethodEvent zlozona;
        zlozona.setCommitString("ół");
        QCoreApplication::sendEvent(Zz, &zlozona);
        QCOMPARE(strona.Pole[1].tresc, "żół");
    }
};

static const Rejestracja<Klawiatura> klawiatura("klawiatura");
#include "klawiatura.moc"
