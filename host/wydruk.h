// Printouts of plain text: a title, and below it a table whose cells wrap and go on over as many pages as
// they need.
#pragma once

#include "host/wspolne.h"

class QPagedPaintDevice;

struct KolumnaWydruku {
    QString naglowek; // repeated on each page; a table may have none at all
    double szerokosc; // as a share of all widths
};
struct Wydruk {
    QString tytul;
    std::vector<KolumnaWydruku> kolumny;
    std::vector<QStringList> wiersze;

    bool rysuj(QPagedPaintDevice &papier) const; // false when it could not
    // Lets the user choose the printer. False when he gave up, or after telling him that it failed.
    bool drukuj() const;
};
