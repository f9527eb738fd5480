// The order to pay the advance that the open form shows.
#pragma once

#include "forms/pit5/opis.h"

void przelewPit5(const OpisPit5 &opis);
