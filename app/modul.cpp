/*
 * Loads the forms library from the executable's folder and returns any errors as text.
 */
#include "modul.h"

#include "host/bledymodulu.h"

#include <QCoreApplication>
#include <QLibrary>

QString wczytajModul() {
    QLibrary modul(QCoreApplication::applicationDirPath() + "/libostrevo.so");
    return modul.load() ? BledyModulu::wszystkie().join('\n') : modul.errorString();
}
