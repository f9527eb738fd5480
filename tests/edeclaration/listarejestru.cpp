/*
 * Drives the register of declarations as its user sees it: state texts, filters, the chosen
 * record, sending and deleting, also when the books change to another year or the database is
 * damaged. RejestrTestowy supplies the records, and PlanEDeklaracji shows them through its
 * ListaRejestru. A bare list is read anew by odswiez, while an open window has to follow the
 * changes by itself. Record numbers repeat between years, so a record is identified by its number
 * together with the books it belongs to.
 */
#include "bramkatestowa.h"
#include "rejestrtestowy.h"

#include "edeclaration/planedeklaracji.h"

#include <QApplication>
#include <QHeaderView>
#include <QSqlQuery>
#include <QTimer>

// Does nothing when no button has this text, so the caller has to check the effect. The click is
// direct: if it opens a modal window, this returns after that window has closed.
static void kliknij(const QWidget &okno, const QString &podpis) {
    for (auto *przycisk : okno.findChildren<QPushButton *>())
        if (przycisk->text() == podpis)
            przycisk->click();
}

class ListaTestow : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void stanTekstem() {
        QCOMPARE(StatusNaTekst(1), "Podpisana");
        QCOMPARE(StatusNaTekst(1, 4), "Podpisana (import, dane)");
        // The second number can add a note in brackets: 4 does so for a signed declaration, while
        // 9 leaves the plain text.
        QCOMPARE(StatusNaTekst(1, 9), "Podpisana");
        QCOMPARE(StatusNaTekst(0, 3), "Nie podpisana");
        QCOMPARE(StatusNaTekst(7), "");
    }

    void filtr_data() {
        QTest::addColumn<int>("warunek");
        QTest::addColumn<QVariant>("wartosc");
        QTest::addColumn<QString>("nazwy");
        // The first column is the index of the condition in Filtr and Zaznacznik. Blanks around
        // the pattern are cut off, but the quotation marks belong to it and must match.
        QTest::newRow("part of the name") << 0 << QVariant(" \"B\" ") << "a \"B\"";
        QTest::newRow("capitals count") << 0 << QVariant("A") << "";
        // The percent sign is searched for as a plain character. As an SQL wildcard it would match
        // the three names.
        QTest::newRow("no pattern") << 0 << QVariant("%") << "";
        QTest::newRow("state") << 1 << QVariant(Stan::Wyslana) << "b";
        // The limits count in: from 2 March finds b, made that very day, and c, made a day later.
        // The next row, up to 1 March, still finds the first record.
        QTest::newRow("made from") << 2 << QVariant(QDate(2020, 3, 2)) << "b,c";
        QTest::newRow("made to") << 3 << QVariant(QDate(2020, 3, 1)) << "a \"B\"";
        QTest::newRow("signed from") << 4 << QVariant(QDate(2020, 1, 1)) << "b";
        // Records without a date of signing stay out even when there is just an upper limit;
        // otherwise a and c would appear here.
        QTest::newRow("signed to") << 5 << QVariant(QDate(2020, 12, 31)) << "b";
        QTest::newRow("sent to") << 7 << QVariant(QDate(2020, 12, 31)) << "b";
        QTest::newRow("code") << 8 << QVariant(301) << "b";
    }
    void filtr() {
        QFETCH(int, warunek);
        QFETCH(QVariant, wartosc);
        RejestrTestowy rejestr;
        const QDate marzec(2020, 3, 1);
        rejestr.dodaj({{"NAZWA", "a \"B\""}, {"DATA", marzec}});
        rejestr.dodaj({{"NAZWA", "b"},
                       {"DATA", marzec.addDays(1)},
                       {"STATUS", Stan::Wyslana},
                       {"DATA_SIG", marzec},
                       {"DATA_WYS", marzec},
                       {"GS_STATUS", 301}});
        rejestr.dodaj({{"NAZWA", "c"}, {"DATA", marzec.addDays(2)}});
        ListaRejestru lista;
        lista.odswiez();
        QCOMPARE(lista.rowCount(), 3);
        // The value alone filters nothing: the matching Zaznacznik switches the condition on, and
        // odswiez applies it.
        lista.filtr.Filtr[size_t(warunek)] = wartosc;
        lista.filtr.Zaznacznik[size_t(warunek)] = true;
        lista.odswiez();
        QStringList nazwy;
        for (int i = 0; i < lista.rowCount(); ++i)
            nazwy << lista.index(i, 1).data().toString();
        QTEST(nazwy.join(','), "nazwy");
    }

    // Two desks on one register: what the other one did shows, and the chosen record stays chosen.
    void oknoIdzieZaRejestrem() {
        RejestrTestowy rejestr;
        rejestr.dodaj({{"NAZWA", "b"}});
        const qint64 wybrany = rejestr.dodajPodpisana({{"NAZWA", "c"}});
        PlanEDeklaracji okno(nullptr, {}, false);
        QCOMPARE(okno.biezacy(), wybrany);
        // The button is found by its key, since its label depends on the state of the chosen
        // record: Wyślij for a signed one, Potwierdź for a sent one.
        const auto przycisk = [&] {
            for (const auto *guzik : okno.findChildren<QPushButton *>())
                if (guzik->shortcut() == QKeySequence(Qt::Key_F7))
                    return guzik->text();
            return QString();
        };
        QCOMPARE(przycisk(), "Wyślij");

        // Nothing here asks the window to read again, so it has to learn of both changes from the
        // register itself.
        rejestr.dodaj({{"NAZWA", "a"}});
        zapiszWpis(zablokowanyWpis(wybrany), {{"STATUS", Stan::Wyslana}});
        QCOMPARE(okno.lista.rowCount(), 3);
        QCOMPARE(okno.biezacy(), wybrany);
        QCOMPARE(przycisk(), "Potwierdź");
        // Sorting by name moves the rows, so the choice must be kept by record number and not by
        // row.
        Q_EMIT okno.Przegladarka->horizontalHeader()->sectionClicked(1);
        QCOMPARE(okno.lista.index(0, 1).data().toString(), "a");
        QCOMPARE(okno.biezacy(), wybrany);
    }

    // A declaration just added is the one that the next key signs, so a filter must not hide it.
    void dodanaWidacMimoFiltra() {
        RejestrTestowy rejestr;
        const qint64 stara = rejestr.dodaj({{"NAZWA", "VAT-7 (20) 2020-03"}});
        PlanEDeklaracji okno(nullptr, {}, false);
        okno.lista.filtr.Filtr[0] = "2020-03";
        okno.lista.filtr.Zaznacznik[0] = true;
        // This record fits the filter, which therefore stays on. The next one ends in 2020-04,
        // doesn't contain 2020-03, and must be shown all the same.
        okno.pokazRekord(stara);
        QVERIFY(okno.lista.filtr.Zaznacznik[0]);
        const qint64 nowa = rejestr.dodaj({{"NAZWA", "VAT-7 (20) 2020-04"}});
        okno.pokazRekord(nowa);
        QCOMPARE(okno.biezacy(), nowa);
    }

    // The host turns to another year while the register is open. Records of the same number are other
    // declarations there: none of them is chosen before the user does it.
    void innyRok() {
        RejestrTestowy rejestr;
        const qint64 stara = rejestr.dodaj({{"NAZWA", "2020"}});
        // Keeps the books of 2020, so that the test can return to them after the host has moved
        // on.
        const Ksiegi rok2020 = host();
        PlanEDeklaracji okno(nullptr, {}, false);
        okno.show();
        okno.lista.filtr.Zaznacznik[2] = true; // made in that year
        ustawOkresKsiegowy(2021, 1);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), "");
        // Numbering starts again in the new year, so the new record has the same number as the old
        // one. A window that remembered just the number would now point at a different
        // declaration.
        QCOMPARE(rejestr.dodaj({{"NAZWA", "2021"}}), stara);
        Odpowiedzi tak;
        // The window was opened on 2020, so this must not delete the record of the same number in
        // 2021.
        kliknij(okno, "Usuń");
        QCoreApplication::processEvents();
        QCOMPARE(okno.lista.index(0, 1).data().toString(), "2021");
        QVERIFY(!okno.lista.filtr.Zaznacznik[2]);
        // Neither news of a change nor the focus may choose a record. With none chosen biezacy is
        // 0, and deleting doesn't even ask, so no question has been collected.
        Q_EMIT ZmianyRejestru::wszystkie().zmieniono(stara);
        okno.Przegladarka->setFocus();
        kliknij(okno, "Usuń");
        QCOMPARE(okno.biezacy(), 0);
        QVERIFY(tak.teksty.isEmpty());

        // A declaration of a form that was opened in 2020 has been added: the window shows that register, and
        // works on it.
        {
            // Switches to the books of 2020 for this block alone. The window keeps showing them
            // afterwards, though the host is back in 2021.
            const WKsiegach wKsiegachFormularza(rok2020);
            okno.pokazRekord(stara);
        }
        QCOMPARE(okno.lista.index(0, 1).data().toString(), "2020");
        QVERIFY(okno.windowTitle().contains("2020"));
        kliknij(okno, "Usuń");
        QCOMPARE(tak.teksty.first(), "Czy na pewno chcesz usunąć E-Deklarację 2020?");
        // Read from the host's books, now 2021: the record with the same number is still there,
        // and the deleted one was that of 2020.
        QCOMPARE(rejestr.pole(stara, "NAZWA").toString(), "2021");
        QCOMPARE(okno.lista.rowCount(), 0);

        // Zero names no record and brings the window back to the register of the host's current
        // year.
        okno.pokazRekord(0);
        QCOMPARE(okno.lista.index(0, 1).data().toString(), "2021");
        QCOMPARE(okno.biezacy(), stara);
    }

    // The host turns on while the gateway is thinking: the answer belongs to the declaration that was sent.
    void innyRokWCzasieWysylki() {
        RejestrTestowy rejestr;
        BramkaTestowa bramka;
        const qint64 wysylana = rejestr.dodajPodpisana();
        const Ksiegi rok2020 = host();
        PlanEDeklaracji okno(nullptr, {}, false);
        // Called in the middle of sending. It moves the host to 2021 and adds a signed record
        // there, so that a result written to the wrong books would change that one.
        bramka.odpowiadaj = [&](const QString &operacja) {
            if (operacja == "sendDocument") {
                ustawOkresKsiegowy(2021, 1);
                uaktualnijStrukture(host().KatalogDanych);
                Tabela::otworz("EDEK", host().KatalogDanych)->dodaj({{"STATUS", Stan::Podpisana}});
            }
            return BramkaTestowa::Odpowiedz{.status = 301, .refId = "ab12"};
        };
        const Odpowiedzi tak;
        QTimer zamykanie;
        // The sending window is modal and holds up the click below until it is closed. The timer
        // waits for both operations and leaves the progress dialog alone, as closing that could
        // break off the sending.
        connect(&zamykanie, &QTimer::timeout, [&] {
            QWidget *wysylka = QApplication::activeModalWidget();
            if (bramka.operacje.size() == 2 && wysylka && !wysylka->inherits("QProgressDialog"))
                wysylka->close();
        });
        zamykanie.start(50);
        kliknij(okno, "Wyślij");
        QCOMPARE(bramka.operacje, QStringList({"sendDocument", "requestUPO"}));
        // First the books of 2021, where the record must still be merely signed; then those of
        // 2020, where the state and the reference number have to arrive.
        QCOMPARE(rejestr.stan(wysylana), int(Stan::Podpisana));
        const WKsiegach wTamtych(rok2020);
        QCOMPARE(rejestr.stan(wysylana), int(Stan::Wyslana));
        QCOMPARE(rejestr.pole(wysylana, "GS_REFID").toString(), "ab12");
    }

    // Copying from a register in which nothing is chosen asks for a cell that is not there.
    void pustyRejestr() {
        RejestrTestowy rejestr;
        PlanEDeklaracji okno(nullptr, {}, false);
        QTest::keyClick(okno.Przegladarka, Qt::Key_C, Qt::ControlModifier);
        // An index that points nowhere must give an invalid value instead of reaching into a list
        // without rows.
        QVERIFY(!okno.lista.data({}, Qt::DisplayRole).isValid());

        // The first record is the chosen one at once.
        const qint64 pierwszy = rejestr.dodaj({});
        Q_EMIT ZmianyRejestru::wszystkie().zmieniono(pierwszy);
        QCOMPARE(okno.biezacy(), pierwszy);
    }

    // The message leaves the window active again, which reads the register anew: it must not tell it for
    // ever.
    void uszkodzonyRejestr() {
        RejestrTestowy rejestr;
        PlanEDeklaracji okno(nullptr, {}, false);
        // The connections are closed first, so that the next read opens the spoilt file and
        // doesn't go on with a handle to the old one.
        zamknijBazy();
        QVERIFY(zapiszPlik(sciezka(host().KatalogDanych, "dane.sqlite"), QByteArray(5000, 'x')));
        const Odpowiedzi odpowiedzi;
        // Two signals stand for repeated reading of the same damaged file, and the message may
        // appear once.
        for (int i = 0; i < 2; ++i)
            Q_EMIT ZmianyRejestru::wszystkie().zmieniono(0);
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        QVERIFY2(odpowiedzi.teksty[0].contains("uszkodzony"), qPrintable(odpowiedzi.teksty[0]));
    }

    // A key acts when it is pressed, not a moment later on whatever has opened meanwhile.
    void klawiszDzialaOdRazu() {
        RejestrTestowy rejestr;
        const qint64 rekord = rejestr.dodaj({});
        PlanEDeklaracji okno(nullptr, {}, false);
        okno.show();
        // Shortcuts work in an active window, so the key is sent after the window has become one.
        QVERIFY(QTest::qWaitForWindowActive(&okno));
        const Odpowiedzi tak;
        QTest::keyClick(&okno, Qt::Key_F8);
        // No events are processed in between: the record has to be gone by the time keyClick
        // returns.
        QVERIFY(!wpisRejestru(rekord));
    }

    void nieZamykaSiePodOtwartymOknem() {
        RejestrTestowy rejestr;
        PlanEDeklaracji okno(nullptr, {}, false);
        // Starts as true, so the test fails if the timer never runs. It fires while the filter
        // window is open, tries to close the register, then closes the filter window, without
        // which the click would never return.
        bool zamkniete = true;
        QTimer::singleShot(0, &okno, [&] {
            zamkniete = okno.close();
            QApplication::activeModalWidget()->close();
        });
        kliknij(okno, "Filtry");
        QVERIFY(!zamkniete);
    }

    // Ten thousand records of 100 kB: run with  ./build/tests/test_edeclaration listarejestru duzyRejestr --
    // and the variable DUZY_REJESTR set, since making them takes a gigabyte.
    void duzyRejestr() {
        const int ile = qEnvironmentVariableIsSet("DUZY_REJESTR") ? 10'000 : 100;
        RejestrTestowy rejestr;
        QSqlDatabase baza = bazaRoku(host().KatalogDanych);
        // One transaction for the whole set; a separate one for each insert would make the
        // preparation very slow.
        baza.transaction();
        QSqlQuery q(baza);
        q.prepare("INSERT INTO EDEK (NAZWA, DATA, STATUS, SIG_TYPE, GS_STATUS, GS_URL, XML_EDEK) VALUES "
                  "(?,?,?,1,200,?,?)");
        const QString dokument(100'000, 'x');
        for (int i = 0; i < ile; ++i) {
            // 7919 has no common factor with 100 or 10,000, so each number below ile comes up
            // once, but out of order: with 100 records the first names end in 0, 19, 38. Sorting
            // by name then has real work to do.
            q.addBindValue(QString("VAT-7 (20) %1").arg(i * 7919 % ile));
            q.addBindValue("2020-03-01");
            q.addBindValue(i % 6);
            q.addBindValue("https://bramka.e-deklaracje.mf.gov.pl/uslugi/dokumenty/");
            q.addBindValue(dokument);
            q.exec();
        }
        baza.commit();
        QBENCHMARK {
            PlanEDeklaracji okno(nullptr, {}, false);
            okno.show();
            for (int i = 0; i < ile; i += ile / 50) {
                // The step is ile / 50, which gives 50 rows spread over the register. With fewer
                // than 50 records it would be zero and the loop would not end.
                okno.Przegladarka->selectRow(i);
                // Forces the table to be painted, so drawing the rows is part of the measured
                // time.
                okno.Przegladarka->grab();
            }
            Q_EMIT okno.Przegladarka->horizontalHeader()->sectionClicked(1);
            okno.lista.filtr.Zaznacznik[1] = true;
            okno.lista.odswiez();
        }
    }
};

// The name given here is the one used on the command line to run these tests alone.
static const Rejestracja<ListaTestow> listaTestow("listarejestru");
#include "listarejestru.moc"
