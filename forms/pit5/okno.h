// The windows of the advance forms: the form itself, the update from the books, the payment order.
#pragma once

#include "forms/pit5/opis.h"

// Opens the form, or the one that has taken its place, for the first person who may have it.
bool otworzPit5(const OpisPit5 &opis, bool podglad = false);

// Asks what to fill from the books, and does it.
void aktualizujPit5(const OpisPit5 &opis);
// From September 2019 on the advance has another rate than the year; tells so once.
void PIT5OSTRZEZENIE(int miesiac);

void przelewPit5(const OpisPit5 &opis);

// Owners and partners who may have the form, by record number: whoever has a part in the business or lets
// something, on the forms of the flat rate whoever chose it.
struct OsobaPit5 {
    int numer;
    QString nazwa;
};
std::vector<OsobaPit5> osobyPit5(const OpisPit5 &opis);
void BRAKWSPOLNIKA(); // there is nobody: offers to enter the owner's data
