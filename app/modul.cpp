#include "modul.h"

#include <QCoreApplication>
#include <QLibrary>

QString wczytajModul() {
    QLibrary modul(QCoreApplication::applicationDirPath() + "/libostrevo.so");
    return modul.load() ? QString() : modul.errorString();
}
