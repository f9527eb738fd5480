/*
 * Drives the functions that change a declaration's state or delete it, working on a test register,
 * with the user's answers supplied by an Odpowiedzi object. Each test adds a record, passes its
 * number to zmienStatus, zmienStanWyslania or usun, and then reads the record back, so what counts
 * is what was stored. The rules checked are that a refusal changes nothing, that an interrupted
 * sending stays known, and that an answer about an outdated state has no effect.
 */
#include "rejestrtestowy.h"

#include "edeclaration/wysylka.h"
#include "edeclaration/zmianystanu.h"

class Zmiany : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void zmianyReczne_data() {
        QTest::addColumn<bool>("oknoWysylki"); // which window's "Zmień stan"
        QTest::addColumn<int>("stan");
        QTest::addColumn<int>("podpis");
        QTest::addColumn<int>("nowyStan");
        QTest::addColumn<int>("nowyPodpis");
        QTest::addColumn<bool>("dataWysylki");
        QTest::newRow("list: signed is sent elsewhere") << false << 1 << 1 << 5 << 1 << true;
        QTest::newRow("list: confirmed starts anew") << false << 4 << 3 << 0 << 0 << false;
        QTest::newRow("window: unsigned is sent elsewhere") << true << 0 << 0 << 5 << 0 << true;
        QTest::newRow("window: sent is signed again") << true << 2 << 3 << 1 << 3 << false;
        QTest::newRow("window: sent without a signature") << true << 5 << 0 << 0 << 0 << false;
    }
    void zmianyReczne() {
        QFETCH(bool, oknoWysylki);
        QFETCH(int, stan);
        QFETCH(int, podpis);
        RejestrTestowy rejestr;
        const qint64 rekord = rejestr.dodaj({{"STATUS", stan},
                                             {"SIG_TYPE", podpis},
                                             {"XML_SIG", "UEs="},
                                             {"DATA_WYS", QDate(2020, 4, 20)},
                                             {"GS_REFID", "ab12"},
                                             {"GS_UPO", "<a/>"}});
        const auto zmien = oknoWysylki ? zmienStanWyslania : zmienStatus;
        {
            // The refusal is tried first on the same record. The inner scope ends this object
            // before the agreeing one is made, so only one set of answers is in force at a time.
            const Odpowiedzi nie(false);
            zmien(rekord);
            QCOMPARE(rejestr.stan(rekord), stan);
        }
        const Odpowiedzi tak;
        zmien(rekord);
        QTEST(rejestr.stan(rekord), "nowyStan");
        QTEST(rejestr.pole(rekord, "SIG_TYPE").toInt(), "nowyPodpis");
        QTEST(rejestr.pole(rekord, "DATA_WYS").toDate().isValid(), "dataWysylki");
        // Both fields were filled at the start and must be empty after the change in every row.
        // XML_SIG below has to survive, even where SIG_TYPE goes from 3 to 0.
        QCOMPARE(rejestr.pole(rekord, "GS_REFID").toString() + rejestr.pole(rekord, "GS_UPO").toString(), "");
        QCOMPARE(rejestr.pole(rekord, "XML_SIG").toString(), "UEs=");
    }

    // Nobody knows whether it arrived; no state that the user gives it makes that untrue.
    void przerwanaWysylkaPozostajeZnana() {
        RejestrTestowy rejestr;
        const Odpowiedzi tak;
        for (const auto zmien : {zmienStatus, zmienStanWyslania}) {
            const qint64 rekord = rejestr.dodajPodpisana({{"GS_URL", "https://bramka"}});
            // The order matters: the second change starts from the result of the first, so the
            // record goes from signed to sent elsewhere and back to signed.
            for (const int stan : {Stan::WyslanaZewnetrznie, Stan::Podpisana}) {
                zmien(rekord);
                QCOMPARE(rejestr.stan(rekord), stan);
                QVERIFY(wysylkaPrzerwana(*wpisRejestru(rekord)));
            }
            QCOMPARE(rejestr.pole(rekord, "SIG_TYPE").toInt(), int(RodzajPodpisu::Certyfikat));
        }
    }

    // While the question stands, somebody else sends the declaration: the answer was about another state.
    void zmianaNaInnymStanowisku() {
        RejestrTestowy rejestr;
        const qint64 rekord = rejestr.dodajPodpisana();
        Odpowiedzi odpowiedzi;
        // The hook writes while the question is open, so the state changes between asking and
        // answering. Returning true agrees to the change, which must be refused all the same.
        odpowiedzi.odpowiedz = [&](const Komunikat &k) {
            if (k.rodzaj == Komunikat::Pytanie)
                wpisRejestru(rekord)->zapisz({{"STATUS", Stan::Wyslana}});
            return true;
        };
        zmienStatus(rekord);
        QCOMPARE(rejestr.stan(rekord), int(Stan::Wyslana));
        QVERIFY(odpowiedzi.teksty.last().contains("zmienił się w międzyczasie"));
        // Back to signed, so that the deletion starts from that state too. The hook is still set
        // and writes Wyslana again during the question, so the record has to stay.
        wpisRejestru(rekord)->zapisz({{"STATUS", Stan::Podpisana}});
        usun(rekord);
        QCOMPARE(rejestr.stan(rekord), int(Stan::Wyslana));
        // With no hook nothing changes during the question, and the record goes although it is in
        // state Wyslana.
        odpowiedzi.odpowiedz = nullptr;
        usun(rekord);
        QVERIFY(!wpisRejestru(rekord));

        const qint64 przerwana = rejestr.dodajPodpisana({{"GS_URL", "https://bramka"}});
        usun(przerwana);
        // The texts have been gathered since the start of the test, so a count of 1 also shows
        // that the deletions above did not give this warning.
        QVERIFY(odpowiedzi.teksty.filter("nie wiadomo, czy dotarła").size() == 1);
    }
};

static const Rejestracja<Zmiany> zmiany("zmianystanu");
#include "zmianystanu.moc"
