// The VAT-7 and its quarterly twin VAT-7K, whatever the version: the way in, monthly and quarterly filing,
// and the update from the books.
#pragma once

#include "forms/common/deklaracja.h"
#include "forms/vat7/wersje.h"

// Opens the return of a month; without one, of the accounting month.
bool URUCHOMVAT7(QVariant rodzic = {}, int miesiac = 0, bool podglad = false);

// Is the open window the one for the month? If not, that of the month's version is opened and takes the task
// over.
bool VAT7AKTUALIZACJAWYBIERZ(int miesiac, bool daneFirmy, std::optional<bool> vatzd);
bool VAT7PRZECZYTAJWYBIERZ(int miesiac);

void AKTUALIZUJVAT7OKNO(); // the update dialog for the month shown
void URUCHOMVAT7ED();      // the e-declaration of the open return

// Monthly or quarterly: colours, backgrounds and the field of the period follow.
void ustawKwartalnie(bool kwartalnie);

void aktualizujVat7Okno(const WersjaDeklaracji &wersja);
// Fills the month, or the quarter that it belongs to, from the books. False when something stopped it.
bool aktualizujVat7(int miesiac, bool daneFirmy, std::optional<bool> vatzd = {});

// The excess of input tax that the month carried forward, or the last one before it that was filed. With
// `pomijajPuste` a return whose amount is empty counts as not filed.
QString kwotaPrzeniesienia(int miesiac, int rok, bool pomijajPuste);
QString VAT7KWOTAPRZENIESIENIA(int miesiac, std::optional<int> rok = {});
