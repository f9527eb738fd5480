// The dialog before an advance form is filled from the books.
#pragma once

#include "forms/pit5/opis.h"

// Asks what to fill, and does it.
void aktualizujPit5(const OpisPit5 &opis);
// From September 2019 on the advance has another rate than the year; tells so once.
void PIT5OSTRZEZENIE(int miesiac);
