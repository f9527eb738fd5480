/*
 * Sends key presses, mouse clicks and changes of the active window to small windows whose pages
 * are described in code, and compares where the focus ends up. Most tests place themselves with
 * wejdz(page, field), act on the window, then read aktPole, the text in Pole and the list zmiany,
 * whose entries read page:field=value. Fields count from 1. The environment is built anew around
 * each test because zmienne() gives access to state that the tests share. The last test goes
 * through otworzFormularz() instead, since it is about saving and closing.
 */
#include "probnastrona.h"

#include <QTabBar>

// Where the input focus goes: between pages, through messages, past the toolbar, and out of a closing window.
class Fokus : public QObject {
    Q_OBJECT

    std::optional<CzysteSrodowisko> srodowisko;

    // The left edge is fixed and y is the lower edge, so fields given the same y lie on top of
    // each other; a test that clicks or looks at one field has to pass another y.
    static CPole pole(int typ, double dl = 100, double y = 2500) {
        return CPole({.pos = {300, y}, .size = {800, 50}, .typ = typ, .dl = dl});
    }

private Q_SLOTS:
    void init() { srodowisko.emplace(); }
    void cleanup() { srodowisko.reset(); }

    // The page left hears of it while it still is the one shown; each change is reported once.
    void miedzyStronami() {
        // Declared before the window, so it outlives the handlers that keep a reference to it.
        QStringList zdarzenia;
        ProbneOkno okno;
        okno.dodajStrone({pole(Typ::Liczba)});
        // Hidden fields stand on both sides of the text field, so entering the page has to pass
        // over field 1 and land on 2.
        Formularz &druga = okno.dodajStrone({pole(Typ::Ukryte), pole(Typ::Tekst), pole(Typ::Ukryte)});
        okno.wejdz(1, 1);
        for (int i = 1; i <= 2; ++i) {
            Zakladka *Zz = okno.Z->zakladka(i);
            // The inner lambda copies dalej, the handler set until now, so it can still be called
            // after the new one has replaced it. The line is noted before the old handler runs,
            // which is why it names the page shown at that moment.
            const auto opisz = [&zdarzenia, &okno, i](const char *co, const std::function<void()> &dalej) {
                return [=, &zdarzenia, &okno] {
                    zdarzenia << QString("%1 %2 przy %3").arg(co).arg(i).arg(okno.Z->wybrana()->podpis);
                    dalej();
                };
            };
            Zz->setInputFocus = opisz("wejście", Zz->setInputFocus);
            Zz->killInputFocus = opisz("wyjście", Zz->killInputFocus);
        }
        okno.pisz("7");
        okno.klawisz(Qt::Key_Tab);
        QCOMPARE(zdarzenia.join(", "), "wyjście 1 przy 1, wejście 2 przy 2");
        // The whole list is compared, so a second report of the same 7 would fail here.
        QCOMPARE(okno.zmiany, QStringList{"1:1=7"});
        QCOMPARE(druga.aktPole, 2);
        okno.klawisz(Qt::Key_Tab); // the last field of the last page stays
        QCOMPARE(druga.aktPole, 2);
        // Backwards the hidden field 1 is passed over as well, and the step ends on the other
        // page.
        okno.klawisz(Qt::Key_Backtab);
        QCOMPARE(zmienne().F[1]->aktPole, 1);
        QTest::mouseClick(okno.Z->findChild<QTabBar *>(), Qt::LeftButton, {}, {60, 10});
        QCOMPARE(okno.Z->wybrana()->podpis, "2");
    }

    // What one page computes for another is seen there, and gone from the screen when it changes back.
    void obliczoneZInnejStrony() {
        ProbneOkno okno;
        okno.dodajStrone({pole(Typ::Kwota)});
        Formularz &druga =
            okno.dodajStrone({pole(Typ::Kwota), pole(Typ::Kwota, 100, 2300), pole(Typ::Kwota, 100, 2000)});
        okno.wejdz(2, 1);
        // The page's 2100 x 2950 units are drawn on 800 x 1123 pixels with y counted from the
        // bottom. The third field starts at 300 * 800 / 2100 = 114 across, and its upper edge at
        // 2050 lies (2950 - 2050) * 1123 / 2950 = 343 down, with a height of 19.
        const auto suma = [] { return zmienne().oForm->obraz().copy(115, 341, 300, 20); }; // the third field
        const QImage pusta = suma();
        okno.wejdz(1, 1);
        // Set directly while page 1 is shown, so it can come into view only when page 2 is drawn
        // on return.
        druga.Pole[3].tresc = "1192";
        okno.wejdz(2, 1);
        QVERIFY(suma() != pusta);
        // Emptying the text alone is not what is tested: the 5 and Tab in field 1 are the change
        // after which the third field has to be drawn again.
        druga.Pole[3].tresc = "";
        okno.pisz("5");
        okno.klawisz(Qt::Key_Tab);
        QVERIFY(suma() == pusta);
    }

    // A refused value keeps its field, its text and the focus.
    void odmowa() {
        PrawdziweKomunikaty komunikaty;
        ProbneOkno okno;
        // For ZakresOd1 dl is the upper limit and not a length: 13 is refused below and 12
        // accepted.
        Formularz &strona = okno.dodajStrone({pole(Typ::ZakresOd1, 12), pole(Typ::Data, 8, 2000)});
        okno.wejdz(1, 1);
        okno.pisz("13");
        QCOMPARE(komunikaty.teksty, QStringList{"Wartość spoza zakresu"});
        okno.klawisz(Qt::Key_Tab);
        // The list keeps growing: one message came while typing, the second on trying to leave.
        QCOMPARE(komunikaty.teksty.size(), 2);
        QCOMPARE(komunikaty.teksty[1], "Wartość nieprawidłowa");
        QCOMPARE(strona.aktPole, 1);
        QCOMPARE(strona.Pole[1].tresc, "13");
        QCOMPARE(okno.skupione(), okno.Z->zakladka(1));
        QVERIFY(okno.zmiany.isEmpty());
        // Backspace turns 13 into 1 and the 2 makes it 12, which shows that the caret stayed
        // behind the text.
        okno.klawisz(Qt::Key_Backspace);
        okno.pisz("2");
        okno.klawisz(Qt::Key_Return);
        QCOMPARE(okno.zmiany, QStringList{"1:1=12"});
        QCOMPARE(strona.aktPole, 2);

        // Pressing the mouse elsewhere is refused too, and drags nothing afterwards.
        okno.pisz("3102");
        // 3102 is 31 February without a year, which the date field won't let go of.
        const int przedtem = zmienne().oScrV->value();
        // This point lies in neither field: they reach from 300 to 1100 across and from 2000 to
        // 2050 and 2500 to 2550 upwards. With nothing refused, a press here could start dragging
        // the page.
        const QPoint obok = okno.punkt(strona, {1500, 2300});
        QTest::mousePress(okno.okno.windowHandle(), Qt::LeftButton, {}, obok);
        QCOMPARE(komunikaty.teksty.size(), 3);
        // The moves carry no pressed button, so the page could follow them only through a drag
        // remembered from the press.
        for (const int ruch : {0, 30, 60}) {
            const QPointF punkt = obok - QPoint(0, ruch);
            QMouseEvent zdarzenie(QEvent::MouseMove, okno.Z->wybrana()->mapFrom(&okno.okno, punkt),
                                  okno.okno.mapToGlobal(punkt), Qt::NoButton, Qt::NoButton, {});
            QCoreApplication::sendEvent(okno.Z->wybrana(), &zdarzenie);
        }
        QCOMPARE(zmienne().oScrV->value(), przedtem);
        QCOMPARE(strona.aktPole, 2);
    }

    // Before a button's action the field being typed is reported; then she types on.
    void pasekNarzedzi() {
        ProbneOkno okno;
        Formularz &strona = okno.dodajStrone({pole(Typ::Kwota, -1)});
        auto *przycisk = new PrzyciskZIkona(&okno.okno, "Aktualizuj", 23);
        przycisk->show();
        QString przyNacisnieciu;
        // Joins the reports at the moment of the action, so the comparison below proves the order
        // and not just that a report came.
        przycisk->activate = [&] { przyNacisnieciu = okno.zmiany.join(' '); };
        okno.wejdz(1, 1);
        okno.pisz("5,5");
        QTest::mouseClick(przycisk, Qt::LeftButton);
        QCOMPARE(przyNacisnieciu, "1:1=5.50");
        QCOMPARE(QApplication::focusWidget(), okno.Z->zakladka(1));
        // The text was rewritten as 5.50 when reported; Backspace and 1 make it 5.51 only if the
        // caret is at its end.
        okno.klawisz(Qt::Key_Backspace);
        okno.pisz("1");
        QCOMPARE(strona.Pole[1].tresc, "5.51");

        // The same after a window that stays open, and with a value that the action has changed.
        QWidget obok;
        // Waits inside the action, so the form has already lost the active window when the action
        // returns.
        przycisk->activate = [&] {
            strona.Pole[1].tresc = "7";
            obok.show();
            QVERIFY(QTest::qWaitForWindowActive(&obok));
        };
        QTest::mouseClick(przycisk, Qt::LeftButton);
        QCOMPARE(QApplication::activeWindow(), &obok);
        okno.okno.activateWindow();
        // Activation goes through the window system and may come later, hence the repeated check.
        QTRY_COMPARE(QApplication::focusWidget(), okno.Z->zakladka(1));
        strona.Pole[1].tresc = "";
        okno.pisz("2");
        QCOMPARE(strona.Pole[1].tresc, "2");
    }

    // Whoever looks something up in another program types on where she was.
    void innyProgram() {
        ProbneOkno okno;
        Formularz &strona = okno.dodajStrone({pole(Typ::Kwota, -1)});
        okno.wejdz(1, 1);
        // Left unfinished on purpose: completing the number on the loss of focus would spoil the 5
        // typed afterwards.
        okno.pisz("12,");
        QApplication::setActiveWindow(nullptr);
        QVERIFY(!QApplication::focusWidget());
        QApplication::setActiveWindow(&okno.okno);
        okno.pisz("5");
        QCOMPARE(strona.Pole[1].tresc, "12.5");
    }

    // A page's own change handler removes the page while its key press is still being handled.
    void stronaUsuwaSiebie() {
        ProbneOkno okno;
        Formularz &pierwsza = okno.dodajStrone({pole(Typ::Tekst), pole(Typ::Tekst)});
        // Held weakly, so that the test itself doesn't keep the page alive and expired() can tell
        // whether anything else does.
        const std::weak_ptr<Formularz> druga = okno.dodajStrone({pole(Typ::Krzyzyk)}).weak_from_this();
        druga.lock()->Zmiana = [&](int nr, int, GrupaZakladek *Z) {
            zmienne().F.usun(nr);
            Z->Usun(nr);
            POPRAWTABLICEF();
        };
        // The field the first page should go on with; the letter typed at the end has to arrive
        // there and not in field 1.
        pierwsza.aktPoleP = 2;
        okno.wejdz(2, 1);
        okno.klawisz(Qt::Key_Space);
        QVERIFY(druga.expired());
        STABLEEVENTS();
        QCOMPARE(okno.Z->ile(), 1);
        okno.pisz("a");
        QCOMPARE(pierwsza.Pole[2].tresc, "a");
    }

    // F10 on the second field saves once, closes the form and asks nothing.
    void F10ZamykaOkno() {
        Odpowiedzi odpowiedzi;
        int zapisy = 0;
        OpisFormularza opis{
            .rodzaj = 2, .tytul = "VAT-7", .strony = {{"VAT7-20-1", "1"}, {"VAT7-20-2", "2"}}};
        // Counts the calls and reports success, as the count is above 0 from the first call on.
        opis.zapisz = [&] { return ++zapisy > 0; };
        QVERIFY(otworzFormularz(opis));
        const QPointer<OknoFormularza> okno = zmienne().oOknoFormularza;
        QVERIFY(QTest::qWaitForWindowActive(okno));
        QTest::keyClick(QApplication::focusWidget(), Qt::Key_Tab);
        QTest::keyClick(QApplication::focusWidget(), Qt::Key_F10);
        QVERIFY(!zmienne().JestFormularz);
        QCOMPARE(zapisy, 1);
        // Deferred deletions wait for an event loop that the test doesn't return to, so they are
        // carried out here before the pointer is checked.
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        QVERIFY(!okno);
        QVERIFY(odpowiedzi.teksty.isEmpty());
    }
};

static const Rejestracja<Fokus> fokus("fokus");
#include "fokus.moc"
