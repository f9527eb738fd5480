// Summing sheets: what a sum on an advance form is made of, month by month.
#pragma once

#include "engine/sumator.h"
#include "forms/pit5/opis.h"

// Tells the fields of a page which summing sheets open over them.
void ustawArkusze(const OpisPit5 &opis, int numerStrony, Formularz &strona);

// The sheet of that kind over a field: a row for every month up to the one shown, which alone can be changed.
// Null for a kind that the page doesn't have.
std::shared_ptr<Sumator> zrobArkusz(const OpisPit5 &opis, int miesiace, int rodzaj, int strona, int pole);
// Keeps the month's row of the sheet and computes the form from it; gives the field from which it was opened.
int zakonczArkusz(const OpisPit5 &opis, Sumator &arkusz);
