// A ZIP archive made in memory: nothing of a declaration ever lies in a temporary folder.
#pragma once

#include "host/wspolne.h"

// An archive that holds one file; empty when it could not be made.
QByteArray spakuj(const QString &nazwaPliku, const QByteArray &tresc);
