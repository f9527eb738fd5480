// The structure of the company's tables, told in
// data/struktura.txt, and the databases that are built from it.
#pragma once

#include "host/wspolne.h"

// Makes the database of a year folder, or adds to an older one the tables
// and fields that it lacks. What is there stays. All or nothing: a failure
// leaves the database as it was and gives the reason, success an empty text.
QString uaktualnijStrukture(const QString &katalogRoku);

// "UDZIAL01..12" is UDZIAL01, UDZIAL02 … UDZIAL12; what follows
// the range follows every name. Any other name is itself.
QStringList rozwinPole(const QString &nazwa);
