// Dictionaries: codes with their names, such as the tax offices ("KODUS") and the countries ("KRAJ").
#pragma once

#include "host/wspolne.h"

class SLOWNIK {
public:
    // Names are compared without letter case and without the words listed, so that "US Kraków-Podgórze" typed
    // by a person may still be found.
    explicit SLOWNIK(const QString &nazwa, const QStringList &pomijane = {});

    // Each is empty when nothing fits.
    QString ZnajdzKlucz(const QString &wartosc) const;
    QString ZnajdzWartosc(const QString &klucz) const;
    QString ZnajdzKolumne(const QString &klucz, const QString &kolumna) const;
};
