// The network version: several people work on one company. Each opens only the windows that he may, and a
// window that changes common data is open with one of them at a time.
#pragma once

#include "host/wspolne.h"

#include <QLockFile>

// May the window be shown? If not, the user has been told why. While `zajete` lives nobody else can open it.
bool wejdzDoOkna(const QString &tytul, std::unique_ptr<QLockFile> &zajete);
