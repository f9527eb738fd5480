// The window that shows how the amounts of a period came about: which company gave what, month by month.
#pragma once

#include "forms/pit5/zbieranie.h"

// What the window shows from now on; nothing when the period on the form was not filled from the books just
// now.
void zapamietajObliczenia(std::vector<std::shared_ptr<const PIT5>> zrodla = {}, int doMiesiaca = 0);
void pokazObliczenia();
