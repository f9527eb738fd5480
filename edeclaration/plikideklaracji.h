// Declarations in files: unsigned ones into the register and out of it, and signed ones.
#pragma once

#include "host/wspolne.h"

// Adds an XML file made elsewhere to the register. Gives the record; 0 when nothing was added.
qint64 wczytajPlik(QString cPlik = {});
void zapiszPlik(qint64 rekord);

// A signed document is written as XML or, with the ending ".b64", in Base64.
void zapiszPodpisana(qint64 rekord);
void wczytajPodpisana(qint64 rekord);
