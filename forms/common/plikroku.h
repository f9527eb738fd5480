// The year file: the values of a form for a whole accounting year, one text a slot, kept in the company's
// year folder. Every family of forms stores its years through this class.
#pragma once

#include "engine/zmienne.h"

class PlikRoku {
public:
    // A year read from the file has at least this many slots; a longer one keeps its length.
    PlikRoku(const QString &nazwaPliku, int najmniejMiejsc) : nazwa(nazwaPliku), najmniej(najmniejMiejsc) {}

    enum Stan { Odczytany, Brak, Uszkodzony };
    struct Rok {
        Stan stan = Brak;
        Wartosci wartosci; // without a readable file a year of empty slots
    };
    // Looks into a year without touching the open form or the file: for searches through other years.
    Rok zajrzyj(const QString &katalog) const;

    // Reads the year of the open form; true when there was a file and it could be read. A missing file is an
    // empty year. A damaged one is too, but it is first set aside under another name, and the user is told.
    // A read-only preview has its values from elsewhere: nothing is read, nor written.
    bool wczytaj(Wartosci &wartosci, const QString &katalog = {}) const;
    // Writes the year into `KatalogDanych`; false, with a message, when the file is still as it was.
    bool zapisz(const Wartosci &wartosci) const;

    const QString nazwa;

private:
    int najmniej;
};
