// A layout file as it is written: rows of the form from top to bottom. What the rows look like is settled
// elsewhere.
#pragma once

#include "host/wspolne.h"

#include <map>

// A box of a row: its caption, and the fields in it.
struct OpisPola {
    QString rodzaj;         // "kwota", "tekst", "wybor", …
    QStringList argumenty;  // what stands in the brackets
    int numer = 0;          // field number on the page; 0: the next one
    bool obliczane = false; // the form computes it
};
struct OpisKratki {
    QString podpis;
    std::vector<OpisPola> pola; // several share the same place: the code shows one of them
    double udzial = 0;          // part of the row's width in per cent; 0: an equal part of what is left
    bool ciemna = false;        // the tax office fills it in
};

struct WierszUkladu {
    int linia = 0; // in the file
    QString plik;
    QString rodzaj;     // the first word: "sekcja", "pola", "kwota", …
    QStringList czesci; // the rest, split at "|"
    std::vector<OpisKratki> kratki;
};

struct PlikUkladu {
    QString kod;    // "VAT-7(20)", printed at the foot
    QString strona; // "1/3"
    std::vector<WierszUkladu> wiersze;
};

// Reads the fields of a box, "saldo #5 obliczane", several on one place joined by "+".
void czytajPola(OpisKratki &kratka, const QString &opis, const QString &plik, int linia);

// Reads a layout with everything it is based on. Throws std::runtime_error "file:line: what is wrong".
PlikUkladu czytajPlikUkladu(const QString &nazwa);
[[noreturn]] void bladUkladu(const QString &plik, int linia, const QString &co);
