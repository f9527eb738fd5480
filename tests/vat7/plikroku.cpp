/*
 * Checks how a year of form values is kept in one file: that it comes back unchanged, and what
 * happens when the file is missing, cut short, altered, impossible to open or impossible to write.
 * Each test starts in a fresh environment with its own data folder, and works through a single
 * PlikRoku while the helpers read and overwrite the same file directly. Loading, saving and merely
 * looking are tested apart, because they treat a damaged file differently.
 */
#include "pomoc.h"

#include "engine/okno.h"
#include "forms/common/plikroku.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>
#include <QFile>

// The 20 is the number of slots in an empty year, as a load without a file shows.
static const PlikRoku plikTestu("Rok.dat", 20);

class PlikRokuTest : public QObject {
    Q_OBJECT

    std::unique_ptr<CzysteSrodowisko> srodowisko;

    QString plik() const { return sciezka(host().KatalogDanych, "Rok.dat"); }
    // A missing file and an empty one both give an empty array. The ending selects a copy put
    // aside, such as ".uszkodzony".
    QByteArray naDysku(const QString &koncowka = {}) const {
        QFile f(plik() + koncowka);
        return f.open(QIODevice::ReadOnly) ? f.readAll() : QByteArray();
    }
    void uloz(const QByteArray &tresc) const {
        QFile f(plik());
        QVERIFY(f.open(QIODevice::WriteOnly) && f.write(tresc) == tresc.size());
    }

private Q_SLOTS:
    void init() {
        srodowisko = std::make_unique<CzysteSrodowisko>();
        QDir().mkpath(host().KatalogDanych);
    }

    void wracaToSamo() {
        Wartosci rok;
        QVERIFY(!plikTestu.wczytaj(rok)); // no file yet: an empty year
        QCOMPARE(rok, Wartosci(20));

        rok[1] = "zażółć \"gęślą\"\r\njaźń";
        // Slot 25 lies beyond the 20 of an empty year and must still be saved, with its outer
        // spaces.
        rok[25] = " 12 ";
        QVERIFY(plikTestu.zapisz(rok));
        Wartosci odczytany;
        QVERIFY(plikTestu.wczytaj(odczytany));
        QCOMPARE(odczytany, rok);
    }

    // However short the file was cut, nothing of it is lost and the next save writes beside it.
    void uciety() {
        Wartosci rok(20);
        rok[3] = "1000";
        QVERIFY(plikTestu.zapisz(rok));
        const QByteArray caly = naDysku();
        // Starts at length 0: an empty file counts as damaged, unlike a missing one.
        for (qsizetype ile = 0; ile < caly.size(); ++ile) {
            uloz(caly.first(ile));
            // Otherwise the next damaged file would get another name and the check below would
            // read the copy from the pass before.
            QFile::remove(plik() + ".uszkodzony");
            Odpowiedzi odpowiedzi;
            Wartosci odczytany;
            QVERIFY(!plikTestu.wczytaj(odczytany));
            QCOMPARE(odczytany, Wartosci(20));
            QCOMPARE(odpowiedzi.teksty.size(), 1);
            QVERIFY(plikTestu.zapisz(odczytany));
            QCOMPARE(naDysku(".uszkodzony"), caly.first(ile));
        }
    }

    void zmieniony() {
        QVERIFY(plikTestu.zapisz(Wartosci{"1000"}));
        // The length stays the same, so only a check of the content can notice the change.
        const QByteArray zmieniona = naDysku().replace("1000", "9000");
        uloz(zmieniona);
        QCOMPARE(plikTestu.zajrzyj(host().KatalogDanych).stan, PlikRoku::Uszkodzony);
        QCOMPARE(naDysku(), zmieniona); // looking changes nothing

        // A second damaged file does not take the place of the first, even when only a save meets it.
        uloz("pierwszy");
        QVERIFY(plikTestu.zapisz({}));
        uloz("drugi");
        QVERIFY(plikTestu.zapisz({}));
        QCOMPARE(naDysku(".uszkodzony"), QByteArray("pierwszy"));
        QCOMPARE(naDysku(".uszkodzony2"), QByteArray("drugi"));
    }

    // A healthy file that can't be opened stays where it is, and no empty year takes its place.
    void niedostepny() {
        // A folder under the file's name exists but can't be opened as a file.
        QVERIFY(QDir().mkpath(plik()));
        QCOMPARE(plikTestu.zajrzyj(host().KatalogDanych).stan, PlikRoku::Niedostepny);
        Wartosci rok{"poprzednie"};
        QVERIFY_EXCEPTION_THROWN(plikTestu.wczytaj(rok), FormularzNiedostepny);
        QCOMPARE(rok, Wartosci{"poprzednie"});
        Odpowiedzi odpowiedzi;
        QVERIFY(!plikTestu.zapisz(rok));
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        // Neither a copy put aside nor a half-written file may be left.
        QCOMPARE(QDir(host().KatalogDanych).entryList(QDir::AllEntries | QDir::NoDotAndDotDot),
                 QStringList{"Rok.dat"});
    }

    void nieDaSieZapisac() {
        host().KatalogDanych += "/nie/ma";
        Odpowiedzi odpowiedzi;
        QVERIFY(!plikTestu.zapisz({}));
        QCOMPARE(odpowiedzi.teksty.size(), 1);
    }

    void podgladNieDotykaPliku() {
        QVERIFY(plikTestu.zapisz(Wartosci{"z pliku"}));
        zmienne().FormTylkoPodglad = true;
        Wartosci rok{"z e-deklaracji"};
        QVERIFY(!plikTestu.wczytaj(rok));
        QCOMPARE(rok, Wartosci{"z e-deklaracji"});
        plikTestu.zapisz(rok);
        zmienne().FormTylkoPodglad = false;
        plikTestu.wczytaj(rok);
        // The first value listed in braces sits in slot 1. Finding the old text there proves that
        // the save during preview wrote nothing.
        QCOMPARE(std::as_const(rok)[1], "z pliku");
    }
};

static const Rejestracja<PlikRokuTest> testy("plikroku");
#include "plikroku.moc"
