// The user chooses a file to write or to read. A name already taken, or one that isn't there, is asked about.
#pragma once

#include "host/wspolne.h"

struct WyborPliku {
    QString tytul;
    QString rozszerzenie;                                     // given to a name typed without one
    QStringList filtry;                                       // such as "Plik XML (*.xml)"
    QString nadpisanie = "Taki plik już istnieje, nadpisać?"; // "%1" in it stands for the path
};

// Each gives a path, or an empty text when the user gave up.
QString wybierzPlikDoZapisu(const WyborPliku &wybor, const QString &proponowanaNazwa);
QString wybierzPlikDoOdczytu(const WyborPliku &wybor);

// Puts a function in the place of the file dialog; an empty one brings the dialog back.
void odpowiadajNaWyborPliku(
    std::function<QString(const WyborPliku &, const QString &proponowanaNazwa)> odpowiedz);
