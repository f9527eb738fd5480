/*
 * Loads a semicolon-separated file once, in the constructor, and answers look-ups from memory.
 * Rows are kept by code, and a second index leads from the simplified name to the code. Names pass
 * through `uprosc` both on loading and on look-up, so that the two sides meet.
 */
#include "host/slownik.h"

#include "host/tekst.h"
#include "host/zmienne.h"

#include <QFile>

SLOWNIK::SLOWNIK(const QString &nazwa, const QStringList &p) : pomijane(p) {
    QFile plik(sciezka(host().KatalogRdzenia, "slowniki/" + nazwa + ".csv"));
    if (!plik.open(QIODevice::ReadOnly | QIODevice::Text))
        return;
    kolumny = QString::fromUtf8(plik.readLine()).trimmed().split(';');
    while (!plik.atEnd()) {
        const QStringList wiersz = QString::fromUtf8(plik.readLine()).trimmed().split(';');
        if (wiersz.size() < 2)
            continue;
        // A later row replaces an earlier one with the same code.
        wiersze.insert(wiersz[0], wiersz);
        klucze.insert(uprosc(wiersz[1]), wiersz[0]);
    }
}

QString SLOWNIK::uprosc(const QString &nazwa) const {
    // The added spaces let a listed text that begins or ends with a space match at the edges too.
    QString tekst = ' ' + nazwa + ' ';
    for (const QString &pomijany : pomijane)
        tekst.replace(pomijany, " ", Qt::CaseInsensitive);
    return tekst.simplified().toUpper();
}

QString SLOWNIK::ZnajdzKlucz(const QString &wartosc) const {
    return klucze.value(uprosc(wartosc));
}

QString SLOWNIK::ZnajdzWartosc(const QString &klucz) const {
    return wiersze.value(klucz).value(1);
}

QString SLOWNIK::ZnajdzKolumne(const QString &klucz, const QString &kolumna) const {
    // An unknown column has index -1, for which `value` gives an empty text.
    return wiersze.value(klucz).value(kolumny.indexOf(kolumna));
}

QStringList SLOWNIK::Wartosci() const {
    QStringList nazwy;
    for (const QStringList &wiersz : wiersze)
        nazwy << wiersz[1];
    return nazwy;
}
