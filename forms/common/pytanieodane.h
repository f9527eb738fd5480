// The question of an update dialog whose data block B takes.
#pragma once

#include "host/oknomodalne.h"

// Adds it to the dialog: as a list, or as the box to mark of the older forms. Gives the answer, true for the
// company's data.
std::function<bool()> pytanieODane(OknoModalne &okno, bool lista, bool daneFirmy, const QString &blok = "B");
