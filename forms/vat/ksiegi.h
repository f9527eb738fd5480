// The update of the VAT-7 and VAT-7D from the VAT registers.
#pragma once

#include "forms/vat/wersjavat.h"
#include "host/reguly.h"

// The rules that sort register rows into the version's positions.
DECISIONMATRIX regulyRejestrow(const WersjaVat &wersja);

// The amounts of a period: what the registers say, bad debts, the excess from the period before.
std::function<bool()> kwotyZRejestrow(const WersjaDeklaracji &wersja, const OkresKsiag &okres);

// Fills a period from its last `ileMiesiecy` months, and reminds the user of what could not be filled in.
bool wypelnijVat(const WersjaVat &wersja, int okres, bool daneFirmy, int ileMiesiecy);
