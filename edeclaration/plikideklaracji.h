// Declarations in files: unsigned ones into the register and out of it, and signed ones.
#pragma once

#include "host/tabela.h"

// Adds an XML file made elsewhere to the register. Gives the record; 0 when nothing was added.
qint64 wczytajPlik(QString cPlik = {});
// The loaded text as it is signed and sent: whatever encoding the file declares, it goes out in UTF-8.
QString wczytanyXml(const Tabela &wpis);
void zapiszPlik(qint64 rekord);

// A signed document is written as XML or, with the ending ".b64", in Base64.
void zapiszPodpisana(qint64 rekord);
void wczytajPodpisana(qint64 rekord);
