/*
 * Keeps settings in memory as sections of keys and translates them to and from the lines of an ini
 * file. Reading replaces all that was held, and a change made by update stays in memory until
 * zapisz writes everything out. odczytajUstawienie is the shortcut for a single value: it reads
 * the file anew on each call.
 */
#include "host/ustawienia.h"

#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>

namespace {
// 4 MiB; a larger file is refused before any of it is read.
constexpr qint64 najwiekszyPlik = 4 << 20;

// A value is one line of the file: its line ends and the signs that mark them are written as "\n", "\r", "\\".
QString doPliku(QString tekst) { return tekst.replace('\\', "\\\\").replace('\n', "\\n").replace('\r', "\\r"); }

// Undoes doPliku in one pass, taking a backslash together with the sign after it. Separate
// replacements would go wrong: a stored backslash followed by "n" stands in the file as "\\n" and
// must not become a line end. A backslash that ends the text is kept; before any sign other than
// "n" or "r" it is dropped.
QString zPliku(const QString &tekst) {
    QString wynik;
    for (qsizetype i = 0; i < tekst.size(); ++i) {
        if (tekst[i] != u'\\' || i + 1 == tekst.size()) {
            wynik += tekst[i];
            continue;
        }
        const QChar znak = tekst[++i];
        wynik += znak == u'n' ? QChar(u'\n') : znak == u'r' ? QChar(u'\r') : znak;
    }
    return wynik;
}
} // namespace

bool PlikIni::wczytaj(const QString &sciezkaPliku) {
    // Cleared first, so after a failed reading no old values remain.
    sekcje.clear();
    QFile plik(sciezkaPliku);
    if (!plik.exists())
        return true;
    if (!plik.open(QIODevice::ReadOnly) || plik.size() > najwiekszyPlik)
        return false;
    QString sekcja;
    for (QString linia : QString::fromUtf8(plik.readAll()).split('\n')) {
        // For files with Windows line ends. A "\r" that belongs to a value is written as an
        // escape, so it isn't lost here.
        if (linia.endsWith('\r'))
            linia.chop(1);
        // Keys above the first heading go to the section with an empty name. Only the first "="
        // divides, so "a=b=c" gives "b=c" for "a"; of a repeated key the last value stays. Other
        // lines are skipped.
        if (linia.startsWith('[') && linia.endsWith(']'))
            sekcja = linia.mid(1, linia.size() - 2);
        else if (const qsizetype rowne = linia.indexOf('='); rowne > 0 && !linia.startsWith(';'))
            sekcje[sekcja][linia.left(rowne)] = zPliku(linia.mid(rowne + 1));
    }
    return true;
}

bool PlikIni::zapisz(const QString &sciezkaPliku) const {
    QString tresc;
    // The maps give sections and keys in sorted order; comments and blank lines of an earlier file
    // are not carried over.
    for (const auto &[sekcja, klucze] : sekcje) {
        tresc += '[' + sekcja + "]\n";
        for (const auto &[klucz, wartosc] : klucze)
            tresc += klucz + '=' + doPliku(wartosc) + '\n';
    }
    return QDir().mkpath(QFileInfo(sciezkaPliku).path()) && zapiszPlik(sciezkaPliku, tresc.toUtf8());
}

// Searches with find, since operator[] would add an empty entry for what is missing.
QString PlikIni::get(const QString &sekcja, const QString &klucz) const {
    const auto s = sekcje.find(sekcja);
    if (s == sekcje.end())
        return {};
    const auto k = s->second.find(klucz);
    return k == s->second.end() ? QString() : k->second;
}

void PlikIni::update(const QString &sekcja, const QString &klucz, const QString &wartosc) {
    sekcje[sekcja][klucz] = wartosc;
}

QString sciezkaUstawien(const QString &nazwa) { return sciezka(host().KatalogUstawien, nazwa); }

QString odczytajUstawienie(const QString &plik, const QString &sekcja, const QString &klucz, const QString &domyslna) {
    PlikIni ustawienia;
    // A file that can't be read leaves the settings empty, so the default is given then too.
    ustawienia.wczytaj(sciezkaUstawien(plik));
    // A value of blanks alone counts as not stored.
    const QString zapisana = ustawienia.get(sekcja, klucz).trimmed();
    return zapisana.isEmpty() ? domyslna : zapisana;
}
