/*
 * Keeps a table of functions that open windows, in which otworz finds what dodaj has entered
 * before.
 */
#include "host/oknahosta.h"

#include "host/diagnostyka.h"

#include <map>

namespace {
std::map<QString, std::function<void(const QVariant &)>> &okna() {
    static std::map<QString, std::function<void(const QVariant &)>> wszystkie;
    return wszystkie;
}
} // namespace

void OknaHosta::dodaj(const QString &nazwa, std::function<void(const QVariant &)> okno) {
    // Names are kept and sought in upper case, so their case doesn't matter; a second entry under
    // one name replaces the first.
    okna()[nazwa.toUpper()] = std::move(okno);
}

bool OknaHosta::otworz(const QString &nazwa, const QVariant &argument) {
    const auto ta = okna().find(nazwa.toUpper());
    if (ta == okna().end()) {
        Diagnostyka::trace("brak okna " + nazwa);
        return false;
    }
    ta->second(argument);
    return true;
}
