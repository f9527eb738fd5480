// Insurance contributions that lower the income tax of a business owner: those that he pays for himself, and
// those for the family members who help him.
#pragma once

#include "host/tablica.h"
#include "host/wspolne.h"

// When and where contributions count; both are settings of the owner.
struct ZasadySkladek {
    bool wDanymMiesiacu = false; // `SKLADKI`: in the month that they are for, not in the next
    bool wKsiegach = false;      // `PKPIR`: social ones are costs in the ledger, and not deducted once more
};

struct Skladki {
    double spoleczne = 0; // from income
    double zdrowotne = 0; // from the tax: the part of the contribution that the law allows
    double FP = 0;        // Labour Fund, a cost
};
using SkladkiRoku = Tablica<Skladki>; // what may be deducted in each of the twelve months

// Out of the owner's record, `ZUS_WSP`: a <SKLADKI> for some months with the same amounts, such as
//     <ZUS><SKLADKI OD="2019-12" DO="2020-12" SPOLECZNE="915.46" ZDROWOTNE="312.02" FP="76.84"/></ZUS>
// Nothing when it can't be read; an empty one has no contributions.
std::optional<SkladkiRoku> skladkiWspolnika(const QString &ZUS_WSP, int rok, ZasadySkladek zasady);

// Out of the payroll of another year folder's people who help in the business: everybody whose insurance code
// begins with 0511. Nothing when it can't be read.
std::optional<SkladkiRoku> skladkiOsobWspolpracujacych(const QString &katalogFirmy, int rok,
                                                       ZasadySkladek zasady);
