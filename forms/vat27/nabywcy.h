// The buyers of a VAT-27: what each was sold in a period, with the tax left to the buyer.
#pragma once

#include "host/wspolne.h"

struct Nabywca {
    QString nazwa, nip; // the NIP without dashes; empty when the books do not know it
    double kwota = 0;
};
struct Nabywcy {
    std::vector<Nabywca> towary, uslugi; // in the order of each buyer's first document
};

// Out of the sales register. Nothing, after a message, when the books cannot be read.
std::optional<Nabywcy> nabywcyZRejestru(QDate pierwszyDzien, QDate ostatniDzien, bool takzeZagraniczni);
