// Fills a return from the books: who files it, what the VAT registers say, what the period before carried
// forward.
#pragma once

#include "forms/common/wersja.h"
#include "host/reguly.h"

// The rules that sort register rows into the version's positions.
DECISIONMATRIX regulyRejestrow(const WersjaDeklaracji &wersja);

// Fills a period from its last `ileMiesiecy` months, computes and saves it. With 0 months the period only
// gets a mark: it is filed together with a later one. False when something stopped it.
bool wypelnijZKsiag(const WersjaDeklaracji &wersja, int okres, bool daneFirmy, int ileMiesiecy);
