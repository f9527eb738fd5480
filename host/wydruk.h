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

    void rysuj(QPagedPaintDevice &papier) const;
    // Lets the user choose the printer; false when he gave up or it can't be printed on.
    bool drukuj() const;
};
