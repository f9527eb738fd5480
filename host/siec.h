// The network version: several people work on one company. Each opens only the windows that he may, and a
// window that changes common data is open with one of them at a time.
#pragma once

#include "host/wspolne.h"

#include <QLockFile>

// A lock that every program working on the company respects. It lasts until it is given back or its program
// ends in any way. Null when it can't be had: `komputer` then names the one that has it, and stays empty when
// the folder can't be written. A lock that another computer has had for long is offered to the user, for that
// computer may have died.
std::unique_ptr<QLockFile> zajmij(const QString &plik, int milisekundy, QString &komputer);

// May the window be shown? If not, the user has been told why. While `zajete` lives nobody else can open it.
bool wejdzDoOkna(const QString &tytul, std::unique_ptr<QLockFile> &zajete);

// What whoever comes second is told.
QString oknoZajete(const QString &tytul, const QString &komputer);
