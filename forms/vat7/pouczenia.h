// The instructions that returns sent along word for word, as long as the schema asked for their text.
#pragma once

#include <QString>

// That what is not paid can be collected; the position tells what is to be paid.
QString pouczenieOTytuleWykonawczym(int pozycja);
extern const char *const pouczenieOKarze; // for untrue statements
