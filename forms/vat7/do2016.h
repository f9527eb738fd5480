// What the returns until July 2016, VAT-7 (14) to (16), have in common. They are one form three times: two
// pages, the same settlement and the same update from the books, with other numbers printed beside the
// positions.
#pragma once

#include "forms/common/edeklaracja.h"
#include "forms/vat7/wersje.h"

struct OdmianaDo2016 {
    int numer, kwartalna;
    double znacznik;
    int naPierwszej; // the last position of the first page
    int zPoprzedniego;
    int naliczony; // total input tax; what follows it comes in the same order in each version

    PlikRoku plik;
    int blok = 200;
    int naDrugiej = 0;                  // slot of the first position of the second page
    int (*dalszyBlok)(int) = nullptr;   // the requests for a refund, and what has no position
    int vatzd = 4000;                   // first slot of the bad-debt notices
    const char *reguly = nullptr;       // rule file
    int doSprzedazy = 0, doZakupow = 0; // the last positions that the sales and the purchases fill
    std::vector<int> reczne;            // those that the books do not fill
};

// The version's description, and that of its e-declaration but for the schema and the positions.
WersjaDeklaracji wersjaDo2016(const OdmianaDo2016 &odmiana, void (*oblicz)(FormMapa &, int),
                              const OpisEDeklaracji &edeklaracja);
OpisEDeklaracji edeklaracjaDo2016(const OdmianaDo2016 &odmiana);

// From the total input tax on: tax to pay, excess, refund, amount carried forward. After a change of
// `zmieniona` the refund is divided anew: its second part takes up what is missing when `dopelniaDruga` was
// changed, its third when the position behind that was.
void rozliczDo2016(FormMapa &f, int nalezny, int naliczony, int zmieniona, int dopelniaDruga);
