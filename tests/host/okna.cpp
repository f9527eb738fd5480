/*
 * Drives the host's windows with simulated keys and clicks, then checks what they wrote to the
 * company's tables. Opening a window blocks until it is closed, so every test with a dialog
 * schedules its actions first and opens the window afterwards. Before each test a company is built
 * and May 2020 opened, which the tables and the expected values rely on. Fields are picked by
 * their index among the window's children, so adding or moving one in a window can break these
 * tests.
 */
#include "pomoc.h"

#include "host/firma.h"
#include "host/oknahosta.h"
#include "host/oknomodalne.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QAbstractItemView>
#include <QApplication>
#include <QCheckBox>
#include <QCompleter>
#include <QLineEdit>
#include <QTimer>

// The host's windows over the company's tables, driven as a person would.
class Okna : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void init() {
        srodowisko.emplace();
        host().KatalogKorzenia = sciezka(srodowisko->folder.path(), "firma");
        QVERIFY(przygotujFirme(host().KatalogKorzenia));
        otworzOkres(2020, 5);
    }
    void cleanup() { srodowisko.reset(); }

    void nowyWlasciciel() {
        poOtwarciu([](OknoModalne &okno) {
            QCOMPARE(okno.windowTitle(), "Nowe dane właściciela");
            pole(okno, 0)->setText("Nowak");
            // Read as day, month, year: 1 February, not 2 January.
            pole(okno, 2)->setText("1.2.1980");
            okno.findChildren<QCheckBox *>()[0]->click();
            okno.findChildren<QComboBox *>()[0]->setCurrentText("co kwartał");
            QTest::keyClick(pole(okno, 0), Qt::Key_Return);
        });
        QVERIFY(OknaHosta::otworz("edycjawspolnikow", "Nowe dane właściciela"));
        const auto wspolnik = Tabela::otworz("WSPOLNIK");
        QVERIFY(wspolnik->znajdz("NAZWISKO", "Nowak"));
        QCOMPARE(wspolnik->data("DATAURODZE"), QDate(1980, 2, 1));
        // Nobody typed a share, so 100 is what a new owner gets by default.
        QCOMPARE(wspolnik->liczba("UDZIAL12"), 100);
        QVERIFY(wspolnik->logiczna("POD_LIN"));
        QCOMPARE(wspolnik->liczba("POD_OKRES"), 1);
    }

    void daneFirmy() {
        poOtwarciu([](OknoModalne &okno) {
            QCOMPARE(pole(okno, 1)->text(), "999-439-56-30");
            QLineEdit *urzad = pole(okno, 3);
            urzad->setFocus();
            urzad->selectAll();
            // The typed part stands at the end of the office's name and in lower case, so the
            // proposals must match anywhere and ignore case.
            QTest::keyClicks(urzad, "brzesku");
            QAbstractItemView *propozycje = urzad->completer()->popup();
            // The keys go to the list of proposals and not to the field: Down selects an entry,
            // Return takes it over. The next Return, sent to a field, accepts the window.
            QTest::keyClick(propozycje, Qt::Key_Down);
            QTest::keyClick(propozycje, Qt::Key_Return);
            QTest::keyClick(pole(okno, 0), Qt::Key_Return);
        });
        QVERIFY(OknaHosta::otworz("EdycjaFirmy"));
        const auto firma = Tabela::otworz("FIRMA");
        QCOMPARE(firma->tekst("URZADSKARB"), "Urząd Skarbowy w Brzesku");
        QCOMPARE(firma->tekst("NIP"), "999-439-56-30");
        // Still one row: the window edits the company's entry and does not add another.
        QCOMPARE(firma->ile(), 1);
    }

    void rozliczenieKwartalne() {
        poOtwarciu([](OknoModalne &okno) {
            okno.findChildren<QCheckBox *>()[1]->click();
            QTest::keyClick(pole(okno, 0), Qt::Key_Return);
        });
        QVERIFY(OknaHosta::otworz("EdycjaFirmy"));
        // May belongs to the second quarter, so the second of the four flags is set and the others
        // stay as they were.
        QCOMPARE(host().VAT_KW, (Tablica<bool>{false, true, false, false}));
    }

    // Enter presses the button that has the focus, not the one beside it.
    void enterNaAnuluj() {
        OknoModalne okno("Pytanie");
        okno.pole("Pole", new QLineEdit);
        int przyjete = 0;
        // Counts its calls and returns true, so a press that wrongly reached OK would show in both
        // checks at the end.
        okno.przyciskOK([&] { return ++przyjete > 0; });
        QPushButton *anuluj = okno.przyciskAnuluj();
        QTimer::singleShot(0, [&] {
            QVERIFY(QTest::qWaitForWindowActive(&okno));
            anuluj->setFocus();
            QTest::keyClick(anuluj, Qt::Key_Return);
        });
        QVERIFY(!okno.pokaz());
        QCOMPARE(przyjete, 0);
    }

    // The host may close the window under a dialog at any time.
    void oknoZnikaPodDialogiem() {
        // Made on the heap because it is deleted while the dialog runs. The dialog takes the
        // active window as its parent, and Qt deletes children together with their parent. As the
        // dialog lives on the stack, it has to be detached before that happens, and pokaz must
        // return false.
        auto *pod = new QWidget;
        pod->show();
        QVERIFY(QTest::qWaitForWindowActive(pod));
        OknoModalne okno("Pytanie");
        QTimer::singleShot(0, [&] {
            QCOMPARE(okno.parentWidget(), pod);
            delete pod;
        });
        QVERIFY(!okno.pokaz());
    }

    void sprawdzenieKlientow() {
        Odpowiedzi odpowiedzi;
        OknaHosta::otworz("PlanSprawdzenKlientow", 5);
        QVERIFY(odpowiedzi.teksty[0].contains("są poprawne"));
        const auto dokumenty = Tabela::otworz("DZIENNIK");
        // The number 123 is invalid and is booked for May alone, so the check for month 5 must
        // name the client while month 4 stays correct.
        QVERIFY(dokumenty->dodaj({{"MIES_VAT", 5}, {"REJESTR", 5}, {"NAZWA_SKR", "BŁĄD"}, {"NIP", "123"}}));
        OknaHosta::otworz("PlanSprawdzenKlientow", 5);
        QVERIFY(odpowiedzi.teksty[1].contains("BŁĄD: 123"));
        OknaHosta::otworz("PlanSprawdzenKlientow", 4);
        QVERIFY(odpowiedzi.teksty[2].contains("są poprawne"));
    }

private:
    static QLineEdit *pole(OknoModalne &okno, int ktore) { return okno.findChildren<QLineEdit *>()[ktore]; }
    static void poOtwarciu(std::function<void(OknoModalne &)> zrob) {
        // The timer fires once the window's own event loop runs, after this function has returned,
        // so the action is moved into the lambda.
        QTimer::singleShot(0, [zrob = std::move(zrob)] {
            auto *okno = dynamic_cast<OknoModalne *>(QApplication::activeModalWidget());
            QVERIFY(okno && QTest::qWaitForWindowActive(okno));
            zrob(*okno);
            // A failed check inside zrob returns from zrob alone. A window left open is rejected
            // here, or the call that opened it would never return.
            if (okno->isVisible())
                okno->reject();
        });
    }

    std::optional<CzysteSrodowisko> srodowisko;
};

static const Rejestracja<Okna> okna("okna");
#include "okna.moc"
