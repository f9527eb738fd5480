// Dictionaries: codes with their names, such as the tax offices ("KODUS") and the countries ("KRAJ").
// They are the files in data/slowniki: the first column holds the code, the second the name.
#pragma once

#include "host/wspolne.h"

#include <QHash>
#include <QMap>

class SLOWNIK {
public:
    // Names are compared without letter case and without the texts listed: "KRAKÓW PODGÓRZE" finds
    // "Urząd Skarbowy Kraków-Podgórze" when "Urząd", "Skarbowy" and "-" do not count.
    // A dictionary without a file knows nothing.
    explicit SLOWNIK(const QString &nazwa, const QStringList &pomijane = {});

    // Each is empty when nothing fits.
    QString ZnajdzKlucz(const QString &wartosc) const;
    QString ZnajdzWartosc(const QString &klucz) const;
    QString ZnajdzKolumne(const QString &klucz, const QString &kolumna) const;
    QStringList Wartosci() const; // all names, in order of their codes

private:
    QString uprosc(const QString &nazwa) const;

    QStringList pomijane, kolumny;
    QMap<QString, QStringList> wiersze; // by code
    QHash<QString, QString> klucze;     // by simplified name
};
