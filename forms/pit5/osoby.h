// Owners and partners: who may have an advance form, and whose it is.
#pragma once

#include "forms/pit5/opis.h"

// By record number: whoever has a part in the business or lets something, on the forms of the flat rate
// whoever chose it.
struct OsobaPit5 {
    int numer;
    QString nazwa;
};
std::vector<OsobaPit5> osobyPit5(const OpisPit5 &opis);
void BRAKWSPOLNIKA();  // there is nobody: offers to enter the owner's data
bool ksiegiCzytelne(); // tells it when the books of the year are gone or damaged

// The person from now on; false when the company has none of that number.
bool przejmijOsobe(int osoba);

// Who pays the tax: the open company's record of the person shown. The year doesn't keep it, it stands on the
// pages.
void wpiszOsobe(const OpisPit5 &opis);
