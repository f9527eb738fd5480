// All versions of returns and statements, entered with their exported names. When the module has been loaded
// they are held against each other: what two of them must not share is refused in a sentence that names them.
#pragma once

#include "forms/common/wersja.h"

std::vector<const WersjaDeklaracji *> &spisDeklaracji();

// What the check wants to know of a version.
struct WpisWersji {
    QString formularz, numer; // of its exported names: "VAT7", "V20"
    QString nazwa;            // "VAT-7(20)"
    int rodzaj = 0;
    double znacznik = 0; // tells it from the others of its kind while it is open
    QString edeklaracja; // class of its document
    QString plik;        // empty: it lives in the file of another
    int blok = 0;        // slots of a period; 0: they lie otherwise
    QStringList braki;   // parts of the description that it can't do without
};
// The description is read later, when all of the module is there.
void wpiszDoSpisu(std::function<WpisWersji()> wersja);
QStringList sprzecznosci(const std::vector<WpisWersji> &wersje); // the oldest of each form first

// The names of what isn't there: {{"oblicz", wersja.oblicz != nullptr}, …}
QStringList brakujace(std::initializer_list<std::pair<const char *, bool>> czesci);
