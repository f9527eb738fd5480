// The eight rows of a bad-debt notice: on the second page of its window, and in the year of its return.
#pragma once

#include "forms/vat/vatzd.h"

void zapiszWiersze(const WersjaVat &glowna, int okres, int numer, Formularz &strona,
                   Wartosci &rok = zmienne().FormData);
void przeczytajWiersze(const WersjaVat &glowna, int okres, int numer, Formularz &strona,
                       Wartosci &rok = zmienne().FormData);
