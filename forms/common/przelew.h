// The payment order for the tax that an open return shows.
#pragma once

#include "forms/common/wersja.h"
#include "host/przelew.h"

// The account and the number by which the tax office knows the payer, a record of owners or of the company.
void uzupelnijPlatnika(EDYCJAPRZELEWUPODATKI &przelew, const Tabela &platnik, bool osoba);

// Opens the order with office, amount and payer filled in. An owner pays from the account of whoever holds
// the whole share in the given month (the accounting month when it is none).
EDYCJAPRZELEWUPODATKI *przelewDeklaracji(const WersjaDeklaracji &wersja, int miesiac);
