// The VAT-7D: the quarterly return of those who pay advances within the quarter. The way in, the update from
// the books, and the excess carried forward.
#pragma once

#include "forms/common/deklaracja.h"
#include "forms/vat7d/wersje.h"

// Opens the return of the accounting month's quarter.
bool URUCHOMVAT7D(QVariant rodzic = {}, bool podglad = false);

// Is the open window the one for the quarter? If not, that of the quarter's version is opened and takes the
// task over.
bool VAT7DAKTUALIZACJAWYBIERZ(int kwartal, bool daneFirmy, std::optional<bool> vatzd);
bool VAT7DPRZECZYTAJWYBIERZ(int kwartal);

void AKTUALIZUJVAT7DOKNO(); // the update dialog for the quarter shown
void URUCHOMVAT7DED();      // the e-declaration of the open return

void aktualizujVat7DOkno(const WersjaDeklaracji &wersja);
// Fills the quarter from the books. False when something stopped it.
bool aktualizujVat7D(int kwartal, bool daneFirmy, std::optional<bool> vatzd = {});

// What the latest return up to the quarter (0: the last one of the year before) carried forward.
QString kwotaPrzeniesieniaVat7D(int kwartal);
