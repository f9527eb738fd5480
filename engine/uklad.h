// Page layouts: what a page of an official form shows, and the fields on it, read from the text files in
// `data/uklady`. `data/uklady/uklad.md` tells how to write one.
#pragma once

#include "engine/formularz.h"

// Creates a page on a tab: its fields and its background come from the layout.
std::shared_ptr<Formularz> nowaStrona(const QString &uklad, GrupaZakladek *Z, Zakladka *Zz, Zmiana zmiana);

// Can all of these be read? If not, the user is told file and line. What was read once stays in memory, so a
// form that asks before it opens finds them whatever happens to the files.
bool ukladySprawne(const QStringList &nazwy);

// The fields of a layout, new ones each time. A missing or bad file throws std::runtime_error that names file
// and line.
Tablica<CPole> polaUkladu(const QString &nazwa);
// Draws the background of a layout on the page.
void rysujUklad(Formularz &strona, const QString &nazwa);
QStringList nazwyUkladow();
