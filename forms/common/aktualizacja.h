// Fills a return from the books: who files it, for when, whom to call. The amounts between are the form's
// own.
#pragma once

#include "forms/common/wersja.h"

// Fills a period of the open return from its last `ileMiesiecy` months, computes, saves and shows it. It gets
// a mark (`znak`) when it isn't filed by itself, and with 0 months nothing else. False when something stopped
// it.
bool wypelnijZKsiag(const WersjaDeklaracji &wersja, int okres, bool daneFirmy, int ileMiesiecy = 1,
                    bool znak = false);

// The period that ends with the month, and its year, onto the first page.
void wpiszOkres(const WersjaDeklaracji &wersja, int miesiac);

// The excess from earlier periods, into its position. What isn't found the user may know: it stays as it is.
void wpiszPrzeniesiona(int pozycja, const QString &kwota);
void przypomnijOPrzeniesionej(int pozycja); // to be filled in by the user
