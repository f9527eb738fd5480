// Which characters a field takes.
#pragma once

#include "engine/pole.h"

// The character as the field keeps it (a comma in an amount becomes a point), or nothing when it does not
// take it.
std::optional<QChar> znakPola(const CPole &pole, QChar znak);
