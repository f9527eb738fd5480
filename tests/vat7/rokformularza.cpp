#include "pomoc.h"

#include "engine/okno.h"
#include "forms/vat7/vat7.h"
#include "host/struktura.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>
#include <QProcess>
#include <QThread>

// The year file of an open form, while the host and other programs go on.
class RokFormularza : public QObject {
    Q_OBJECT

    std::unique_ptr<CzysteSrodowisko> srodowisko;

    static constexpr int miejsce = 4 * 200 + 10; // position 10 in May

    static QString katalog(int rok) { return sciezka(host().KatalogKorzenia, QString::number(rok)); }
    static QString naDysku(int rok) {
        const PlikRoku::Rok odczytany = vat7v20().plik.zajrzyj(katalog(rok));
        return odczytany.stan == PlikRoku::Odczytany ? odczytany.wartosci[miejsce] : "brak pliku";
    }
    static void wpisz(const QString &kwota) {
        zmienne().FMapa->P(10, kwota);
        zeStron(vat7v20());
    }
    // What another program leaves in the place of the year file.
    static void podmien(const QString &kwota) {
        Wartosci inne(14440);
        inne[miejsce] = kwota;
        const QString rok = std::exchange(host().KatalogDanych, katalog(1999));
        QDir().mkpath(host().KatalogDanych);
        const PlikRoku plik("Inny.dat", 1);
        QVERIFY(plik.zapisz(inne));
        const QString tutaj = sciezka(rok, vat7v20().plik.nazwa);
        QFile::remove(tutaj);
        QVERIFY(QFile::rename(sciezka(host().KatalogDanych, plik.nazwa), tutaj));
        host().KatalogDanych = rok;
    }

private Q_SLOTS:
    void init() {
        srodowisko = std::make_unique<CzysteSrodowisko>();
        for (const int rok : {2019, 2020})
            QCOMPARE(uaktualnijStrukture(katalog(rok)), "");
        ustawOkresKsiegowy(2020, 5);
    }
    void cleanup() {
        ZAMKNIJFORMULARZJAKJEST();
        srodowisko.reset();
    }

    void hostZmieniaRok() {
        const Odpowiedzi odpowiedzi; // an update of empty books reminds of what is missing
        QVERIFY(URUCHOMVAT7());
        wpisz("1000");
        ustawOkresKsiegowy(2019, 5);
        QVERIFY(zapiszRok(vat7v20()));
        QCOMPARE(naDysku(2020), "1000");
        QCOMPARE(naDysku(2019), "brak pliku");

        // An update fills the year that the host works on now, in a window of its own.
        wpisz("1100");
        QVERIFY(aktualizujVat7(5, true));
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        QCOMPARE(naDysku(2020), "1100");
        QVERIFY(naDysku(2019) != "1100");
    }

    // Whoever comes second is told, whichever form over the same file he opens, until the first program ends.
    void dwaProgramy() {
        QProcess drugi;
        qputenv("KATALOG_FIRMY", host().KatalogKorzenia.toUtf8());
        drugi.start(QCoreApplication::applicationFilePath(), {"drugiformularz"});
        while (!drugi.readAllStandardOutput().contains("otwarty"))
            QVERIFY(drugi.waitForReadyRead());
        {
            Odpowiedzi odpowiedzi;
            QVERIFY(!URUCHOMVAT7());
            QCOMPARE(odpowiedzi.teksty.size(), 1);
            QVERIFY(odpowiedzi.teksty[0].contains("jest już otwarte na komputerze"));
            QVERIFY(!zmienne().JestFormularz && !zmienne().oOknoFormularza);
        }
        drugi.kill();
        drugi.waitForFinished();
        QVERIFY(URUCHOMVAT7());
    }

    void plikPodmieniony() {
        podmien("500");
        QVERIFY(URUCHOMVAT7());
        wpisz("1000");
        podmien("700");
        Odpowiedzi odpowiedzi(false);
        QVERIFY(!zapiszRok(vat7v20()));
        QCOMPARE(naDysku(2020), "700");

        odpowiedzi.odpowiedz = [](const Komunikat &) { return true; };
        QVERIFY(zapiszRok(vat7v20()));
        QCOMPARE(naDysku(2020), "1000");
        QCOMPARE(odpowiedzi.teksty.size(), 2);
        const QString plik = sciezka(host().KatalogDanych, vat7v20().plik.nazwa);
        QVERIFY(QFile::remove(plik) && QFile::rename(plik + ".zastapiony", plik));
        QCOMPARE(naDysku(2020), "700");
    }

    // What can't be read doesn't open, and no empty year takes its place.
    void nieczytelny() {
        QVERIFY(QDir().mkpath(sciezka(host().KatalogDanych, vat7v20().plik.nazwa)));
        Odpowiedzi odpowiedzi;
        QVERIFY(!URUCHOMVAT7());
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        QVERIFY(!zmienne().JestFormularz);
    }

    // A save that was killed leaves its copy behind only until the form is opened again.
    void poZabitymZapisie() {
        const QString resztka = sciezka(host().KatalogDanych, vat7v20().plik.nazwa + ".aBcDeF");
        QVERIFY(zapiszPlik(resztka, "dane"));
        QVERIFY(URUCHOMVAT7());
        QVERIFY(!QFile::exists(resztka));
    }
};

// What the second program does.
class DrugiFormularz : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void trzymajOtwarty() {
        if (!qEnvironmentVariableIsSet("KATALOG_FIRMY"))
            QSKIP("started by the test of two programs");
        const CzysteSrodowisko srodowisko;
        host().KatalogKorzenia = qEnvironmentVariable("KATALOG_FIRMY");
        ustawOkresKsiegowy(2020, 5);
        QVERIFY(URUCHOMVAT7());
        std::puts("otwarty");
        std::fflush(stdout);
        QThread::sleep(60);
    }
};

static const Rejestracja<RokFormularza> rokFormularza("rokformularza");
static const Rejestracja<DrugiFormularz> drugiFormularz("drugiformularz");
#include "rokformularza.moc"
