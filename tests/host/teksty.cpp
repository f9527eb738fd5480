/*
 * Covers the text helpers and the exported functions. Numbers are rounded and written, read back
 * from the start of a text, and paths and file names are put in order; a failed save must keep the
 * old file. Exports are called by name with a list of variants, which are converted to the
 * parameter types or refused with an exception.
 */
#include "pomoc.h"

#include "host/eksport.h"
#include "host/tekst.h"

class Teksty : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void zaokraglenia_data() {
        QTest::addColumn<double>("liczba");
        QTest::addColumn<int>("miejsca");
        QTest::addColumn<QString>("tekst");
        QTest::newRow("half up") << 2.5 << 0 << "3";
        QTest::newRow("half away from zero") << -2.5 << 0 << "-3";
        // The nearest double lies just below 1.005, so rounding the stored value as it is would
        // give 1.00.
        QTest::newRow("binary noise") << 1.005 << 2 << "1.01";
        QTest::newRow("sum of grosze") << 0.1 + 0.2 + 0.205 << 2 << "0.51";
        QTest::newRow("no minus zero") << -0.001 << 2 << "0.00";
        // The allowance for binary noise must not lift a number that is really below the half.
        QTest::newRow("just below half") << 2.4999 << 0 << "2";
        QTest::newRow("very large") << 190100000000009.0 << 0 << "190100000000009";
        QTest::newRow("large") << 123456789012.345 << 2 << "123456789012.35";
    }
    void zaokraglenia() {
        QFETCH(double, liczba);
        QFETCH(int, miejsca);
        QFETCH(QString, tekst);
        QCOMPARE(STRTRIM(liczba, miejsca), tekst);
    }
    void liczbyZTekstu() {
        QCOMPARE(wartosc(u"  -12.50 zł"), -12.5);
        // Reading stops at the first character that does not belong: the comma here, the letter e
        // in 1e5.
        QCOMPARE(wartosc(u"12,5"), 12.0);
        QCOMPARE(wartosc(u"abc"), 0.0);
        QCOMPARE(wartosc(u"1e5"), 1.0);
        QCOMPARE(wartosc(u"inf"), 0.0);
        QCOMPARE(STRTRIM(12.5), "12.5");
        QCOMPARE(STRTRIM(-3), "-3");
        QCOMPARE(STRTRIM(123456789), "123456789");
    }
    void sciezki() {
        QCOMPARE(sciezka("/firma/", "2020\\Vat7.dat"), "/firma/2020/Vat7.dat");
        // Quotes are dropped, while the slash and the line break become hyphens.
        QCOMPARE(nazwaPliku("VAT-7 \"01/2020\"\n"), "VAT-7 01-2020-");
    }
    void pelnyDyskZostawiaStaryPlik() {
        const QTemporaryDir folder;
        const QString plik = folder.filePath("ustawienia.ini");
        QVERIFY(zapiszPlik(plik, "stare"));
        // Starts as true, so only a refused write can make it false. It is checked outside the
        // block, once the full disk is over.
        bool zapisany = true;
        {
            const PelnyDysk dysk;
            zapisany = zapiszPlik(plik, "nowe");
        }
        QVERIFY(!zapisany);
        QFile odczytany(plik);
        QVERIFY(odczytany.open(QIODevice::ReadOnly));
        QCOMPARE(odczytany.readAll(), "stare");
    }
    void eksporty() {
        Eksporty::dodaj("Razem", [](QVariantList &) { return QVariant(1); });
        const Eksport dodaj(
            "PODWOJ", +[](double &liczba, std::optional<int> razy) { liczba *= razy.value_or(2); });
        QVariantList argumenty{"21"};
        Eksporty::wywolaj("podwoj", argumenty);
        // The text 21 was converted for the reference parameter, and the doubled number was
        // written back into the list.
        QCOMPARE(argumenty[0].toDouble(), 42.0);
        argumenty = {"x"};
        QVERIFY_THROWS_EXCEPTION(std::invalid_argument, Eksporty::wywolaj("PODWOJ", argumenty));
        QVERIFY_THROWS_EXCEPTION(std::invalid_argument, Eksporty::wywolaj("NIEMA"));
    }
    // Hosts and the command line give numbers and answers as texts too.
    void argumentyTekstem_data() {
        QTest::addColumn<QVariant>("argument");
        QTest::addColumn<QVariant>("liczba"); // invalid: refused
        QTest::addColumn<QVariant>("odpowiedz");
        QTest::newRow("5.0") << QVariant("5.0") << QVariant(5) << QVariant(true);
        QTest::newRow("0.0") << QVariant("0.0") << QVariant(0) << QVariant(false);
        QTest::newRow("number") << QVariant(5.0) << QVariant(5) << QVariant(true);
        // A word can answer yes or no without being a number.
        QTest::newRow("nie") << QVariant("nie") << QVariant() << QVariant(false);
        QTest::newRow("Tak") << QVariant("Tak") << QVariant() << QVariant(true);
        QTest::newRow("word") << QVariant("maj") << QVariant() << QVariant();
        // Beyond the range of int, so refused as a number, but not zero and therefore a yes.
        QTest::newRow("too large") << QVariant("1e20") << QVariant() << QVariant(true);
    }
    void argumentyTekstem() {
        QFETCH(QVariant, argument);
        [[maybe_unused]] const Eksport eksport[] = {{"LICZBA", +[](int liczba) { return liczba; }},
                                                    {"ODPOWIEDZ", +[](bool odpowiedz) { return odpowiedz; }}};
        const auto wywolaj = [&](const QString &nazwa) {
            try {
                // Each call gets a list of its own, since an export may change its arguments.
                QVariantList argumenty{argument};
                return Eksporty::wywolaj(nazwa, argumenty);
            } catch (const std::invalid_argument &) {
                // An invalid variant stands for a refusal, as in the expected columns.
                return QVariant();
            }
        };
        QTEST(wywolaj("LICZBA"), "liczba");
        QTEST(wywolaj("ODPOWIEDZ"), "odpowiedz");
    }
};

static const Rejestracja<Teksty> teksty("teksty");
#include "teksty.moc"
