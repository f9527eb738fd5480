/*
 * Checks the sending of signed declarations and the fetching of their receipts against
 * BramkaTestowa, a gateway inside the test whose answers are set through odpowiadaj. A case adds a
 * record, calls wyslij, sprawdz or wyslijWszystkie, and then compares the state and the GS_ fields
 * of the record, the messages shown and the operations the gateway has seen. Much of it is about
 * failures: no answer, a dead process, a write that fails, or a late code that must not undo a
 * confirmation.
 */
#include "bramkatestowa.h"
#include "rejestrtestowy.h"

#include "edeclaration/potwierdzenie.h"
#include "edeclaration/wysylka.h"

#include <QProcess>

using Odpowiedz = BramkaTestowa::Odpowiedz;
Q_DECLARE_METATYPE(BramkaTestowa::Odpowiedz)

namespace {
// The number in this receipt equals the refId in przyjeta, so the two fit together;
// upoZInnymNumerem uses a record with another one.
const QString upo = "<ds:Signature xmlns:ds=\"urn:ds\"><ds:Object><Potwierdzenie><NumerReferencyjny>ab12"
                    "</NumerReferencyjny></Potwierdzenie></ds:Object></ds:Signature>";
const Odpowiedz przyjeta{.status = 301, .opis = "Przyjęto", .refId = "ab12"};

// Agrees to everything but printing.
class Zgoda : public Odpowiedzi {
public:
    Zgoda() {
        // Offers to print are declined, because agreeing would lead on to the printing of a
        // receipt in the middle of a test.
        odpowiedz = [](const Komunikat &k) { return !k.tekst.contains("wydrukować"); };
    }
};
} // namespace

class Wysylka : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void wyslanie_data() {
        QTest::addColumn<Odpowiedz>("odpowiedz");
        QTest::addColumn<int>("stan");
        QTest::addColumn<int>("kod");
        QTest::addColumn<QString>("komunikat");
        const QString nazwa = "E-Deklaracji VAT-7 (20) 2020-03";
        QTest::newRow("accepted") << przyjeta << int(Stan::Wyslana) << 301
                                  << "Przesłano E-Deklarację VAT-7 (20) 2020-03.";
        QTest::newRow("no reference number") << Odpowiedz{.status = 302} << int(Stan::Wyslana) << 302
                                             << "Przesłano E-Deklarację VAT-7 (20) 2020-03.";
        // The reference number alone proves that the document has arrived. The code was cut off
        // and stays 0, yet the state is Wyslana.
        QTest::newRow("cut off after the number")
            << Odpowiedz{.refId = "ab12", .urwijPrzed = "<status>"} << int(Stan::Wyslana) << 0
            << "Przesłano E-Deklarację VAT-7 (20) 2020-03.";
        // With code 101 the record stays signed and can be sent again, although a number came with
        // the answer.
        QTest::newRow("overloaded") << Odpowiedz{.status = 101, .refId = "ab12"} << int(Stan::Podpisana)
                                    << 101 << "Nastąpił problem z przetwarzaniem";
        QTest::newRow("refused") << Odpowiedz{.status = 412, .opis = "Błędny podpis"} << int(Stan::Podpisana)
                                 << 412 << "Nie udało się wysłać " + nazwa + ".\r\n\r\nBłędny podpis";
        QTest::newRow("refused without a code")
            << Odpowiedz{.status = 0, .opis = "Błąd"} << int(Stan::Podpisana) << 0
            << "Nie udało się wysłać " + nazwa + ".\r\n\r\nBłąd";
    }
    void wyslanie() {
        QFETCH(Odpowiedz, odpowiedz);
        QFETCH(QString, komunikat);
        RejestrTestowy rejestr;
        BramkaTestowa bramka;
        bramka.odpowiadaj = [&](const QString &) { return odpowiedz; };
        Zgoda zgoda;
        const qint64 rekord = rejestr.dodajPodpisana();
        wyslij(rekord, true);
        QTEST(rejestr.stan(rekord), "stan");
        QTEST(rejestr.pole(rekord, "GS_STATUS").toInt(), "kod");
        // The number is noted down whatever the outcome, even when the record stays merely signed.
        QCOMPARE(rejestr.pole(rekord, "GS_REFID").toString(), odpowiedz.refId);
        QVERIFY2(zgoda.teksty.last().startsWith(komunikat), qPrintable(zgoda.teksty.last()));
        QVERIFY(!wysylkaPrzerwana(*wpisRejestru(rekord))); // there was an answer
    }

    void wynik_data() {
        QTest::addColumn<int>("kod");
        QTest::addColumn<int>("stan");
        // Makes one row for each code, named after it, all with the same expected state.
        const auto kody = [](int stan, const std::vector<int> &lista) {
            for (const int kod : lista)
                QTest::addRow("%d", kod) << kod << stan;
        };
        // The listed codes from 200 to 299 confirm; 102 and those above 300 mean that the document
        // is still being processed. 101 and 300 make the record one to be sent again, and the
        // rest, including 0, end in an error.
        kody(Stan::Potwierdzona, {200, 250, 299});
        kody(Stan::Wyslana, {102, 301, 350, 399});
        kody(Stan::Podpisana, {101, 300});
        kody(Stan::Blad, {0, 100, 400, 401, 402, 403, 412, 414, 500});
    }
    void wynik() {
        QFETCH(int, kod);
        QFETCH(int, stan);
        RejestrTestowy rejestr;
        BramkaTestowa bramka;
        bramka.odpowiadaj = [&](const QString &) { return Odpowiedz{.status = kod, .opis = "Opis"}; };
        const Zgoda zgoda;
        // GS_URL holds the address of the gateway the document went to, as the receipt is asked
        // for there.
        const qint64 rekord = rejestr.dodajPodpisana(
            {{"STATUS", Stan::Wyslana}, {"GS_REFID", "ab12"}, {"GS_URL", bramka.adres}});
        sprawdz(rekord);
        QCOMPARE(rejestr.stan(rekord), stan);
        QCOMPARE(rejestr.pole(rekord, "GS_STATUS").toInt(), kod);

        // Only what is merely signed goes out again.
        wyslij(rekord, true);
        QCOMPARE(bramka.operacje.contains("sendDocument"), stan == Stan::Podpisana);
    }
    void wynikOdRazuPoWyslaniu() {
        RejestrTestowy rejestr;
        BramkaTestowa bramka;
        // The answer depends on the operation, so sending and the request for the receipt can be
        // told apart.
        bramka.odpowiadaj = [](const QString &operacja) {
            return operacja == "requestUPO" ? Odpowiedz{.status = 200, .upo = upo} : przyjeta;
        };
        const Zgoda zgoda;
        const qint64 rekord = rejestr.dodajPodpisana();
        // Without the second argument the receipt is asked for straight after the sending, as the
        // two operations below show.
        wyslij(rekord);
        QCOMPARE(rejestr.stan(rekord), int(Stan::Potwierdzona));
        QCOMPARE(rejestr.pole(rekord, "GS_UPO").toString(), upo);
        QCOMPARE(bramka.operacje, QStringList({"sendDocument", "requestUPO"}));
    }

    void potwierdzenieTylkoWyslanej() {
        RejestrTestowy rejestr;
        Zgoda zgoda;
        drukujUPO(rejestr.dodajPodpisana());
        QCOMPARE(zgoda.teksty, QStringList("E-Deklaracja VAT-7 (20) 2020-03 nie została jeszcze wysłana."));
    }

    void przerwanaWysylka() {
        RejestrTestowy rejestr;
        BramkaTestowa bramka;
        const Zgoda zgoda;
        const qint64 rekord = rejestr.dodajPodpisana();
        // Runs while wyslij is still waiting, after the request has gone out and before any
        // answer.
        bramka.odpowiadaj = [&](const QString &) {
            // What a crash at this moment would leave: the attempt is known, and nobody else can send it now.
            const auto inny = wpisRejestru(rekord);
            Q_ASSERT(inny);
            // QVERIFY leaves its function with a plain return, which does not compile in one that
            // returns a value; hence the inner lambda that is called at once.
            [&] { QVERIFY(wysylkaPrzerwana(*inny) && !inny->zablokuj(0)); }();
            // Cuts the answer off before its first bytes, so the sender cannot know whether the
            // document has arrived.
            return Odpowiedz{.urwijPrzed = "HTTP"};
        };
        wyslij(rekord);
        QCOMPARE(rejestr.stan(rekord), int(Stan::Podpisana));
        QVERIFY(wysylkaPrzerwana(*wpisRejestru(rekord)));

        // Of a newly signed document nothing is known any more.
        const qint64 nowa =
            rejestr.dodajPodpisana({{"GS_URL", bramka.adres}, {"DATA_WYS", QDate(2020, 4, 20)}});
        // Saving a new signature wipes the traces of the earlier attempt: the date is gone and the
        // record no longer counts as interrupted.
        QVERIFY(zapiszPodpis(nowa, Stan::Podpisana, "UEs2", RodzajPodpisu::Dane));
        QVERIFY(!wysylkaPrzerwana(*wpisRejestru(nowa)));
        QVERIFY(!rejestr.pole(nowa, "DATA_WYS").toDate().isValid());

        // One answer serves both operations here, since it carries the number for the sending and
        // the receipt for the check after it.
        bramka.odpowiadaj = [&](const QString &) {
            return Odpowiedz{.status = 200, .refId = "ab12", .upo = upo};
        };
        wyslij(rekord);
        QCOMPARE(rejestr.stan(rekord), int(Stan::Potwierdzona));
    }
    // The program dies between sending and the answer. The declaration can be sent again at once.
    void programUmieraWCzasieWysylki() {
        RejestrTestowy rejestr;
        BramkaTestowa bramka;
        // The gateway takes the request but never answers, which keeps the second process in the
        // middle of sending.
        bramka.odpowiadaj = [](const QString &) { return Odpowiedz{.milczy = true}; };
        const qint64 rekord = rejestr.dodajPodpisana();
        QProcess drugi;
        // Has to be set before the start, because the child inherits the environment at that
        // moment.
        qputenv("FIRMA", rejestr.folder.path().toUtf8());
        drugi.start(QCoreApplication::applicationFilePath(), {"wysylka", "drugiProgram"});
        // Waits with the event loop running, so the gateway in this process can take the request
        // of the other one.
        QTRY_COMPARE(bramka.operacje.size(), 1);
        QVERIFY(!wpisRejestru(rekord)->zablokuj(0));
        drugi.kill();
        // The lock on the record goes with the process, so its end must be awaited before the
        // record is sent again.
        drugi.waitForFinished();
        // Otherwise drugiProgram, which also runs as an ordinary case, would not return at once.
        qunsetenv("FIRMA");
        QVERIFY(wysylkaPrzerwana(*wpisRejestru(rekord)));
        bramka.odpowiadaj = [](const QString &) { return przyjeta; };
        const Zgoda zgoda;
        wyslij(rekord, true);
        QCOMPARE(rejestr.stan(rekord), int(Stan::Wyslana));
    }
    // The body of the second process, started by the case above with this function's name as an
    // argument. Without FIRMA it does nothing.
    void drugiProgram() {
        if (!qEnvironmentVariableIsSet("FIRMA"))
            return; // started by the test before
        const CzysteSrodowisko srodowisko;
        // Both folders point to the register of the parent, so the child finds its record and the
        // address of its gateway.
        host().KatalogKorzenia = host().KatalogUstawien = qEnvironmentVariable("FIRMA");
        ustawOkresKsiegowy(2020, 1);
        // The register holds a single record, so the one the table stands on after opening is the
        // right one.
        wyslij(Tabela::otworz("EDEK")->numer(), true);
    }
    void bramkaNieosiagalna() {
        RejestrTestowy rejestr;
        Zgoda zgoda;
        {
            const BramkaTestowa bramka; // stays in the settings when it is gone
        }
        const qint64 rekord = rejestr.dodajPodpisana({{"GS_OPIS", "stary opis"}});
        wyslij(rekord);
        // When no connection was made, nothing can have arrived. The record therefore does not
        // count as interrupted, and its old description and empty date stay as they were.
        QVERIFY(zgoda.teksty.last().startsWith("Nie udało się wysłać E-Deklaracji VAT-7 (20) 2020-03."));
        QVERIFY(!wysylkaPrzerwana(*wpisRejestru(rekord)));
        QCOMPARE(rejestr.pole(rekord, "GS_OPIS").toString(), "stary opis");
        QVERIFY(!rejestr.pole(rekord, "DATA_WYS").toDate().isValid());
    }
    // A full disk is told as what it is, and nothing goes out that could not be noted down.
    void pelnyDysk() {
        RejestrTestowy rejestr;
        const BramkaTestowa bramka;
        const Zgoda zgoda;
        const qint64 rekord = rejestr.dodajPodpisana();
        {
            // The block ends the shortage before the checks, so that only the sending suffers from
            // it.
            const PelnyDysk dysk;
            wyslij(rekord, true);
        }
        QVERIFY2(zgoda.teksty.last().contains("Dysk może być pełny"), qPrintable(zgoda.teksty.last()));
        QVERIFY(bramka.operacje.isEmpty());
    }
    void numerPrzezywaBladZapisu() {
        RejestrTestowy rejestr;
        BramkaTestowa bramka;
        bramka.odpowiadaj = [](const QString &) { return przyjeta; };
        Zgoda zgoda;
        // The line break is followed by the word with which an entry in the log begins. The log
        // must join both into one line, or the name would look like a second entry.
        const qint64 rekord = rejestr.dodajPodpisana({{"NAZWA", "VAT-7\nwysylam 2"}});
        // Only an update that fills in GS_REFID fails. Noting the attempt beforehand still works,
        // the document goes out, and the number is left with no place in the record.
        rejestr.polecenie("CREATE TRIGGER pelny BEFORE UPDATE ON EDEK WHEN NEW.GS_REFID <> '' "
                          "BEGIN SELECT RAISE(ABORT, 'disk full'); END");
        wyslij(rekord);
        QVERIFY(zgoda.teksty.last().contains("ab12"));
        QFile dziennik(sciezka(host().KatalogProgramu, "Raporty/GateServiceRef.log"));
        QVERIFY(dziennik.open(QIODevice::ReadOnly));
        const QList<QByteArray> linie = dziennik.readAll().split('\n');
        // Three lines and the empty piece after the last line break make four.
        QCOMPARE(linie.size(), 4);
        QVERIFY(linie[0].startsWith("wysylam ") && linie[0].contains(" :: VAT-7 wysylam 2 ("));
        QCOMPARE(linie[1], ("  na adres " + bramka.adres).toUtf8());
        QCOMPARE(linie[2], "  numer referencyjny ab12");
    }

    void upoNieZnika() {
        RejestrTestowy rejestr;
        BramkaTestowa bramka;
        Zgoda zgoda;
        const qint64 rekord = rejestr.dodajPodpisana({{"STATUS", Stan::Potwierdzona},
                                                      {"GS_REFID", "ab12"},
                                                      {"GS_UPO", upo},
                                                      {"GS_URL", bramka.adres}});
        // In wynik_data several of these codes lead a sent record to another state. Here, with the
        // receipt already stored, neither the state nor the receipt may change, not even on a 200
        // that brings no receipt.
        for (const int kod : {101, 102, 300, 301, 400, 200}) {
            bramka.odpowiadaj = [kod](const QString &) { return Odpowiedz{.status = kod}; };
            sprawdz(rekord);
            QCOMPARE(rejestr.stan(rekord), int(Stan::Potwierdzona));
            QCOMPARE(rejestr.pole(rekord, "GS_UPO").toString(), upo);
        }
    }
    // Confirmed, but the receipt has not come yet: a busy gateway must not make it one to be sent again.
    void potwierdzonaBezUpo() {
        RejestrTestowy rejestr;
        BramkaTestowa bramka;
        const Zgoda zgoda;
        const qint64 rekord = rejestr.dodajPodpisana(
            {{"STATUS", Stan::Potwierdzona}, {"GS_REFID", "ab12"}, {"GS_URL", bramka.adres}});
        // For a record in the state Wyslana the same codes lead back to Podpisana, see wynik_data.
        for (const int kod : {101, 300}) {
            bramka.odpowiadaj = [kod](const QString &) { return Odpowiedz{.status = kod}; };
            sprawdz(rekord);
            QCOMPARE(rejestr.stan(rekord), int(Stan::Potwierdzona));
        }
        bramka.odpowiadaj = [](const QString &) { return Odpowiedz{.status = 200, .upo = upo}; };
        sprawdz(rekord);
        QCOMPARE(rejestr.pole(rekord, "GS_UPO").toString(), upo);
    }
    void upoZInnymNumerem() {
        RejestrTestowy rejestr;
        BramkaTestowa bramka;
        bramka.odpowiadaj = [](const QString &) { return Odpowiedz{.status = 200, .upo = upo}; };
        Zgoda zgoda;
        const qint64 rekord = rejestr.dodajPodpisana(
            {{"STATUS", Stan::Wyslana}, {"GS_REFID", "zz99"}, {"GS_URL", bramka.adres}});
        sprawdz(rekord);
        QVERIFY(zgoda.teksty.filter("duplikat").size() == 1);
        // The record takes over the number from the receipt. At the second check the two agree, so
        // the message about the duplicate is not shown again.
        QCOMPARE(rejestr.pole(rekord, "GS_REFID").toString(), "ab12");
        sprawdz(rekord);
        QVERIFY(zgoda.teksty.filter("duplikat").size() == 1);
    }

    void wszystkie() {
        RejestrTestowy rejestr;
        BramkaTestowa bramka;
        bramka.odpowiadaj = [](const QString &operacja) {
            return operacja == "requestUPO" ? Odpowiedz{.status = 200, .upo = upo} : przyjeta;
        };
        Zgoda zgoda;
        const qint64 podpisana = rejestr.dodajPodpisana();
        const qint64 wyslana = rejestr.dodajPodpisana(
            {{"STATUS", Stan::Wyslana}, {"GS_REFID", "ab12"}, {"GS_URL", bramka.adres}});
        const qint64 zewnetrzna = rejestr.dodaj({{"STATUS", Stan::WyslanaZewnetrznie}});
        wyslijWszystkie({podpisana, wyslana, zewnetrzna});
        // The record sent outside the program is passed over and not counted.
        QCOMPARE(zgoda.teksty.last(), "Przetworzono 2 deklaracji.");
        // In a batch a signed record is only sent, although the gateway would hand out the receipt
        // at once; the one sent earlier is checked and confirmed.
        QCOMPARE(rejestr.stan(podpisana), int(Stan::Wyslana));
        QCOMPARE(rejestr.stan(wyslana), int(Stan::Potwierdzona));
        const qint64 stara = rejestr.dodajPodpisana({{"NAZWA", "VAT-8"}}),
                     poprawiona = rejestr.dodajPodpisana({{"NAZWA", "VAT-8 (1)"}});
        // Declines the question about the older of the two documents, so "VAT-8" stays behind and
        // "VAT-8 (1)" goes out.
        zgoda.odpowiedz = [](const Komunikat &k) {
            return !k.tekst.contains("starszy") && !k.tekst.contains("wydrukować");
        };
        wyslijWszystkie({stara, poprawiona});
        QCOMPARE(rejestr.stan(stara), int(Stan::Podpisana));
        QCOMPARE(rejestr.stan(poprawiona), int(Stan::Wyslana));
        wyslijWszystkie({zewnetrzna});
        QCOMPARE(zgoda.teksty.last(), "Nie odnaleziono żadnej e-deklaracji do przetworzenia.");

        // At the next opening of the register the rest is asked for, once.
        zgoda.teksty.clear();
        sprawdzCzyPotwierdzicWszystkie();
        QCOMPARE(rejestr.stan(podpisana), int(Stan::Potwierdzona));
        // Two records are waiting for receipts, podpisana and poprawiona, but the user is asked
        // once for both.
        QCOMPARE(zgoda.teksty.filter("przynajmniej jedna").size(), 1);
        zgoda.teksty.clear();
        // With nothing left to confirm the second call must stay silent.
        sprawdzCzyPotwierdzicWszystkie();
        QVERIFY(zgoda.teksty.isEmpty());
    }
};

static const Rejestracja<Wysylka> wysylka("wysylka");
#include "wysylka.moc"
