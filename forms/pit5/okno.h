// Opening an advance form.
#pragma once

#include "forms/pit5/opis.h"

// Opens the form, or the one that has taken its place, for the first person who may have it.
bool otworzPit5(const OpisPit5 &opis, bool podglad = false);
