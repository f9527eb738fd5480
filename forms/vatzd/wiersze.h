// The eight rows of a bad-debt notice: on the second page of its window, and in the year of its return.
#pragma once

#include "forms/common/vatzd.h"

void zapiszWiersze(const WersjaDeklaracji &glowna, int okres, int numer, Formularz &strona);
void przeczytajWiersze(const WersjaDeklaracji &glowna, int okres, int numer, Formularz &strona);
void zapiszSumy(const WersjaDeklaracji &glowna,
                int okres); // the totals of the period, behind its first notice
