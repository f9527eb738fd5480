// The module of tax forms: loaded when the program starts, called by its functions' names.
#pragma once

#include "host/eksport.h"

// Null when the module was loaded, otherwise why it could not be.
QString wczytajModul();

template <class... A> QVariant wolaj(const QString &nazwa, const A &...argumenty) {
    QVariantList lista{QVariant::fromValue(argumenty)...};
    return Eksporty::wywolaj(nazwa, lista);
}
