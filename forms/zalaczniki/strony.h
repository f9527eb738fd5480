// What the attached pages themselves know.
#pragma once

#include "engine/formularz.h"

// The field of an ORD-ZU page that explains the correction; the reference number follows it. The page of 2012
// has two identity blocks before it.
inline int poleUzasadnienia(const Formularz &strona) {
    return strona.ilPole == 12 ? 11 : 15;
}
