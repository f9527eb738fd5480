// A person's month on the open advance form: as the year keeps it, or filled from the books before.
#pragma once

#include "forms/pit5/aktualizacja.h"

// What an update from the books covers.
struct ZakresAktualizacji {
    bool poprzednie = false; // the months since January, too
    bool wyczysc = false;    // businesses and rentals are entered anew
    bool wszystkie = false;  // every company in which the person has a part
};

// Shows that month of that person. With an update the months of the settlement period are filled one after
// another, as each takes the advances of the one before.
void pokazOkres(const OpisPit5 &opis, int miesiac, int osoba,
                const std::optional<ZakresAktualizacji> &aktualizacja = {});

// Puts a month of the person shown on the pages; with an update it is filled from the books before.
void naStrony(const OpisPit5 &opis, int miesiac, AktualizacjaPit5 *aktualizacja = nullptr);

// Is there any business or rental in that month? One that was only looked at has none.
bool wypelniony(const OpisPit5 &opis, int miesiac);
