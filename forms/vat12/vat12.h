// The VAT-12, whatever the version: the way in, and the update from the books.
#pragma once

#include "forms/vat12/wersje.h"

// Opens the return of a month; without one, of the accounting month.
bool URUCHOMVAT12(QVariant rodzic = {}, int miesiac = 0, bool podglad = false);

// Fills a month of the open return from the books, in the window that is right for it. False when something
// stopped it.
bool aktualizujVat12(const WersjaDeklaracji &wersja, int miesiac, bool daneFirmy);
