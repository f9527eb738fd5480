// A person's month on the open advance form: as the year keeps it, or filled from the books before.
#pragma once

#include "forms/pit5/opis.h"

// What an update from the books covers. Months that it fills are asked anew for what the user had typed
// there.
struct ZakresAktualizacji {
    bool poprzednie = false; // the months since January, too
    bool wyczysc = false;    // businesses and rentals are entered anew
    bool wszystkie = false;  // every company in which the person has a part
    bool brakujace = false;  // earlier months that nobody has filled yet; what was typed there stays
    bool calyRok = false;
    QString firma; // the only company to read, by its folder
};

// Shows that month of that person; without a month the one that was chosen last. An official form shows the
// quarter or half-year in which it lies.
void pokazOkres(const OpisPit5 &opis, std::optional<int> miesiac, int osoba,
                const std::optional<ZakresAktualizacji> &aktualizacja = {});
