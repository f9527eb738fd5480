// A quarter is kept in the place of its last month, and a company may turn from one to the other. What stands
// there for the other kind of period counts as none: the open year goes on without it, and is saved with it
// until something has taken its place.
#pragma once

#include "engine/zmienne.h"

class InnyOkres {
public:
    // Takes these slots out of the open year; the last ones come back first.
    void odloz(Wartosci &rok, const std::vector<int> &miejsca) {
        oddaj(rok);
        for (const int miejsce : miejsca)
            odlozone.push_back({miejsce, std::exchange(rok[miejsce], {}), {}});
    }
    // What the window shows instead: it isn't there by anybody's wish.
    void zapamietajPokazane(const Wartosci &rok) {
        for (Miejsce &m : odlozone)
            m.pokazane = rok[m.numer];
    }
    // The year as it is to be saved, or to go on with another period.
    void oddaj(Wartosci &rok) {
        if (nietkniety(rok))
            for (const Miejsce &m : odlozone)
                rok[m.numer] = m.bylo;
        odlozone.clear();
    }
    Wartosci doZapisu(const Wartosci &rok) const {
        Wartosci caly = rok;
        InnyOkres(*this).oddaj(caly);
        return caly;
    }

private:
    struct Miejsce {
        int numer;
        QString bylo, pokazane;
    };
    std::vector<Miejsce> odlozone;

    bool nietkniety(const Wartosci &rok) const {
        return std::ranges::all_of(odlozone, [&](const Miejsce &m) { return rok[m.numer] == m.pokazane; });
    }
};
