// Puts what the person earns in companies into a month of the open form's year. The pages are put on the
// screen and computed afterwards.
#pragma once

#include "forms/pit5/opis.h"
#include "forms/pit5/zbieranie.h"

using Dzialalnosci = std::vector<std::shared_ptr<const PIT5>>;

// Gives the names of businesses for which there was no row.
QStringList wypelnijMiesiac(const OpisPit5 &opis, int miesiac, const Dzialalnosci &dzialalnosci);
