/*
 * Keeps the kinds of forms in one map by number and answers what the window offers for each.
 * Static RejestracjaRodzaju values fill the map during static initialisation, and rodzajFormularza
 * reads it later.
 */
#include "engine/rodzaje.h"

#include "engine/zmienne.h"
#include "host/bledymodulu.h"

#include <map>

static std::map<int, RodzajFormularza> &rodzaje() {
    // Created on first use, so a registration from another source file finds the map ready
    // whatever the order of static initialisation.
    static std::map<int, RodzajFormularza> wszystkie;
    return wszystkie;
}

RejestracjaRodzaju::RejestracjaRodzaju(const RodzajFormularza &rodzaj) {
    // emplace leaves an existing entry alone: the first kind with a number stays, the second is
    // only reported.
    if (const auto [ten, nowy] = rodzaje().emplace(rodzaj.numer, rodzaj); !nowy)
        BledyModulu::zglos(QString("Formularze %1 i %2 mają ten sam rodzaj %3.")
                               .arg(ten->second.nazwa, rodzaj.nazwa)
                               .arg(rodzaj.numer));
}

const RodzajFormularza &rodzajFormularza(int numer) {
    static const RodzajFormularza zaden{.nazwa = "Formularz podatkowy - program Wolterna \"Velmora\""};
    const auto ten = rodzaje().find(numer);
    return ten == rodzaje().end() ? zaden : ten->second;
}

// Whose PIT-11 it is.
static QString osobaPit11() {
    const ZmienneFormularza &z = zmienne();
    // The leading blank separates the names from the printout name that they follow.
    return z.Pit5Wersja >= 2019 && z.FMapa ? ' ' + z.FMapa->T(16).trimmed() + ' ' + z.FMapa->T(17).trimmed()
                                           : QString();
}

// Payroll forms of other modules, which open in this window too.
static const RejestracjaRodzaju place[] = {
    RejestracjaRodzaju({.numer = Rodzaj::Pit4, .nazwa = "PIT-4", .przelew = true}),
    RejestracjaRodzaju(
        {.numer = Rodzaj::Pit11, .nazwa = "PIT-11", .edeklaracja = true, .dopisekWydruku = osobaPit11}),
    RejestracjaRodzaju({.numer = Rodzaj::Pit4R, .nazwa = "PIT-4R", .edeklaracja = true}),
    RejestracjaRodzaju({.numer = Rodzaj::Pit8AR, .nazwa = "PIT-8AR", .edeklaracja = true}),
    RejestracjaRodzaju({.numer = Rodzaj::Ift1, .nazwa = "IFT-1", .edeklaracja = true}),
};
