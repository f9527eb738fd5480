/*
 * Looks up keys, names and columns in dictionaries read from the program's files, with tax offices
 * and countries as samples. Names are compared without regard to case, and for the offices also
 * without the filler words given to the constructor.
 */
#include "pomoc.h"

#include "host/slownik.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QFile>

class Slowniki : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void urzedy() {
        const CzysteSrodowisko srodowisko;
        const SLOWNIK urzedy("KODUS", {" w ", " we ", "Urząd", "Skarbowy", "-"});
        QCOMPARE(urzedy.ZnajdzKlucz("Urząd Skarbowy Kraków-Podgórze"), "1210");
        QCOMPARE(urzedy.ZnajdzKlucz(" URZĄD SKARBOWY  KRAKÓW PODGÓRZE"), "1210");
        QCOMPARE(urzedy.ZnajdzKlucz("Urząd Skarbowy w Radomsku"), "1019");
        // Without a town no office is found, not just the first one.
        QCOMPARE(urzedy.ZnajdzKlucz("Urząd Skarbowy w"), "");
        QCOMPARE(urzedy.ZnajdzWartosc("1210"), "Urząd Skarbowy Kraków-Podgórze");
        // An empty column and an unknown key both give an empty text.
        QCOMPARE(urzedy.ZnajdzKolumne("1210", "SPECJALNY"), "");
        QCOMPARE(urzedy.ZnajdzKolumne("1271", "SPECJALNY"), "tak");
        QCOMPARE(urzedy.ZnajdzWartosc("0000"), "");

        // No two offices may become one by leaving words out.
        QFile plik(sciezka(host().KatalogRdzenia, "slowniki/KODUS.csv"));
        QVERIFY(plik.open(QIODevice::ReadOnly));
        // The first line holds the column names.
        plik.readLine();
        while (!plik.atEnd()) {
            const QStringList urzad = QString::fromUtf8(plik.readLine()).trimmed().split(';');
            QCOMPARE(urzedy.ZnajdzKlucz(urzad[1]), urzad[0]);
        }
    }
    void kraje() {
        const CzysteSrodowisko srodowisko;
        const SLOWNIK kraje("KRAJ");
        QCOMPARE(kraje.ZnajdzKlucz("NIEMCY"), "DE");
        QCOMPARE(kraje.ZnajdzWartosc("UA"), "Ukraina");
        // A dictionary that does not exist finds nothing and does not throw.
        QCOMPARE(SLOWNIK("NIEMA").ZnajdzKlucz("Niemcy"), "");
    }
};

static const Rejestracja<Slowniki> slowniki("slowniki");
#include "slowniki.moc"
