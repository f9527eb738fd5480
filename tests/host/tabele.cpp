/*
 * Exercises the tables of a year's SQLite database: updating the structure, moving cursors,
 * writing, reporting errors and locking rows. Each test gets a fresh environment whose database
 * init() has brought up to date. The lock test starts this same program again as a second process,
 * which runs DrugiProgram, and the two meet through an environment variable and standard output.
 */
#include "pomoc.h"

#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QElapsedTimer>
#include <QProcess>
#include <QSqlQuery>
#include <QThread>

class Tabele : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void init() {
        srodowisko.emplace();
        // An empty text means success; otherwise it would hold the error.
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), "");
    }
    void cleanup() { srodowisko.reset(); }

    void strukturaNiczegoNieGubi() {
        const QString rok = sciezka(host().KatalogKorzenia, "2015");
        QDir().mkpath(rok);
        // SQLite takes an empty file for an empty database, so the old table below can be made by
        // hand.
        QFile(sciezka(rok, "dane.sqlite")).open(QIODevice::WriteOnly);
        QSqlQuery q(bazaRoku(rok));
        QVERIFY(q.exec("CREATE TABLE EDEK (NR INTEGER PRIMARY KEY AUTOINCREMENT, NAZWA TEXT, WLASNE TEXT)"));
        QVERIFY(q.exec("INSERT INTO EDEK VALUES (7, 'VAT-7', 'notatka')"));
        QCOMPARE(uaktualnijStrukture(rok), "");
        // A second update must find nothing to do and leave the data alone.
        QCOMPARE(uaktualnijStrukture(rok), "");

        const auto edek = Tabela::otworz("edek", rok);
        QCOMPARE(edek->numer(), 7);
        QCOMPARE(edek->tekst("nazwa"), "VAT-7");
        QCOMPARE(edek->tekst("WLASNE"), "notatka");
        // The handmade table had none of these three columns; the update added them. The text
        // keeps its leading zeros.
        QVERIFY(edek->zapisz({{"XML_EDEK", "007"}, {"DATA", QDate(2015, 2, 25)}, {"MOZNADAN", true}}));
        QCOMPARE(edek->tekst("XML_EDEK"), "007");
        QCOMPARE(edek->data("DATA"), QDate(2015, 2, 25));
        QVERIFY(edek->logiczna("MOZNADAN"));
        for (const char *pole : {"UDZIAL01", "C1912", "NAUDZ12E"})
            QVERIFY(Tabela::otworz("WSPOLNIK", rok)->maPole(pole));
    }

    void numeryNieWracaja() {
        const auto a = Tabela::otworz("KLIENT");
        QVERIFY(a->koniec());
        QCOMPARE(a->dodaj({{"NAZWA_SKR", "A"}}), 1);
        QCOMPARE(a->dodaj({{"NAZWA_SKR", "B"}}), 2);
        // The cursor stands on the row just added, so B goes. Its number 2 is not given out again,
        // although it was the highest.
        QVERIFY(a->usun());
        QCOMPARE(a->dodaj({{"NAZWA_SKR", "C"}}), 3);
    }

    void dwaKursory() {
        const auto a = Tabela::otworz("KLIENT"), b = Tabela::otworz("KLIENT");
        a->dodaj({{"NAZWA_SKR", "Zet"}});
        a->dodaj({{"NAZWA_SKR", "Alfa"}});
        b->uporzadkuj("NAZWA_SKR");
        // Ordering puts the cursor on the first row by name: Alfa, which was added second.
        QCOMPARE(b->numer(), 2);
        QCOMPARE(a->tekst("NAZWA_SKR"), "Alfa");
        b->zapisz({{"NAZWA_SKR", "Beta"}});
        // The other cursor sees the change without being moved.
        QCOMPARE(a->tekst("NAZWA_SKR"), "Beta");
        b->usun();
        // The row under this cursor was deleted through the other one, so the write has to fail
        // and not pass silently.
        QVERIFY(!a->zapisz({{"NAZWA_SKR", "Gamma"}}));
        QVERIFY(!a->blad().isEmpty());
    }

    void nieudanyZapis() {
        const auto klient = Tabela::otworz("KLIENT");
        klient->dodaj({{"NAZWA_SKR", "A"}});
        // One unknown field refuses the whole write; the valid name beside it is not stored
        // either.
        QVERIFY(!klient->zapisz({{"NAZWA_SKR", "B"}, {"NIEMA", 1}}));
        QVERIFY(!klient->blad().isEmpty());
        QCOMPARE(klient->tekst("NAZWA_SKR"), "A");
        QCOMPARE(klient->dodaj({{"NIEMA", 1}}), 0);
        QCOMPARE(klient->ile(), 1);
    }

    // "Can't be read" and "nothing there" are two answers.
    void nieczytelna() {
        // Connections are closed first, so that the next access reads the damaged file anew.
        zamknijBazy();
        QVERIFY(zapiszPlik(sciezka(host().KatalogDanych, "dane.sqlite"), QByteArray(5000, 'x')));
        Odpowiedzi odpowiedzi;
        QVERIFY(!Tabela::otworz("EDEK"));
        // Without a place for the error the user is told. With one, as below, the text goes there
        // and no further message appears.
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        QString blad;
        QVERIFY(!Tabela::otworz("EDEK", {}, &blad));
        QVERIFY2(blad.contains("uszkodzony"), qPrintable(blad));
        QVERIFY(!Tabela::otworz("EDEK", sciezka(host().KatalogKorzenia, "1999"), &blad));
        // A missing year is no error, and the text left by the call before is cleared.
        QCOMPARE(blad, "");
        QCOMPARE(odpowiedzi.teksty.size(), 1);
    }

    // The books of many companies can be read one after another.
    // One access waits for another program in vain. The next ones don't, until it has let go.
    void zajetaPrzezInnyProgram() {
        QSqlDatabase inny = QSqlDatabase::addDatabase("QSQLITE", "inny");
        inny.setDatabaseName(sciezka(host().KatalogDanych, "dane.sqlite"));
        QVERIFY(inny.open() && QSqlQuery(inny).exec("BEGIN EXCLUSIVE"));
        Odpowiedzi odpowiedzi;
        QVERIFY(!Tabela::otworz("KLIENT"));
        QElapsedTimer zegar;
        zegar.start();
        // The first access has used up the waiting, so this one must give up within two seconds,
        // though it still reports.
        QVERIFY(!Tabela::otworz("KLIENT"));
        QVERIFY(zegar.elapsed() < 2000);
        QCOMPARE(odpowiedzi.teksty.size(), 2);
        QVERIFY(QSqlQuery(inny).exec("ROLLBACK"));
        QVERIFY(Tabela::otworz("KLIENT"));
        // Qt wants no QSqlDatabase object left for a connection when it is removed.
        inny = {};
        QSqlDatabase::removeDatabase("inny");
    }

    void zamykaneOsobno() {
        const QString inna = sciezka(host().KatalogKorzenia, "inna/2020");
        QCOMPARE(uaktualnijStrukture(inna), "");
        QVERIFY(Tabela::otworz("FIRMA", inna) && Tabela::otworz("FIRMA"));
        // The tables are gone by now, but their connections stay open until closed by folder.
        const auto otwarte = QSqlDatabase::connectionNames().size();
        zamknijBaze(inna);
        QCOMPARE(QSqlDatabase::connectionNames().size(), otwarte - 1);
        QVERIFY(Tabela::otworz("FIRMA", inna));
    }

    // A second program holds the lock until it dies, in whatever way.
    void blokadaMiedzyProgramami() {
        const auto klient = Tabela::otworz("KLIENT");
        klient->dodaj({{"NAZWA_SKR", "A"}});
        klient->dodaj({{"NAZWA_SKR", "B"}});
        QProcess drugi;
        // Set before the start, because the child inherits the environment as it is then.
        qputenv("KATALOG_ROKU", host().KatalogDanych.toUtf8());
        drugi.start(QCoreApplication::applicationFilePath(), {"drugiprogram"});
        // Nothing can be tested until the child holds its lock. If it ends or stays silent, the
        // wait fails and so does the test.
        while (!drugi.readAllStandardOutput().contains("zablokowany"))
            QVERIFY(drugi.waitForReadyRead());

        klient->pierwszy();
        QVERIFY(!klient->zablokuj(50));
        // The lock covers one row, not the table: the second can still be taken.
        QVERIFY(klient->nastepny() && klient->zablokuj(50));
        // Killed, the child has no chance to unlock, so the lock must vanish with its process.
        drugi.kill();
        drugi.waitForFinished();
        QVERIFY(klient->pierwszy() && klient->zablokuj(50));
    }

private:
    std::optional<CzysteSrodowisko> srodowisko;
};

// What the second program does.
class DrugiProgram : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void trzymajBlokade() {
        if (!qEnvironmentVariableIsSet("KATALOG_ROKU"))
            QSKIP("started by the test of locks");
        const auto klient = Tabela::otworz("KLIENT", qEnvironmentVariable("KATALOG_ROKU"));
        QVERIFY(klient && klient->zablokuj());
        std::puts("zablokowany");
        // Output to a pipe is buffered; without this the parent would not see the word during the
        // sleep.
        std::fflush(stdout);
        // Long enough for the parent's checks, yet a child left behind still ends by itself.
        QThread::sleep(60);
    }
};

static const Rejestracja<Tabele> tabele("tabele");
static const Rejestracja<DrugiProgram> drugiProgram("drugiprogram");
#include "tabele.moc"
