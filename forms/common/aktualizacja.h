// Fills a return from the books: who files it, for when, whom to call. The amounts between are the form's
// own.
#pragma once

#include "forms/common/wersja.h"

// Fills a period from its last `ileMiesiecy` months, computes and saves it. With 0 months the period only
// gets a mark: it is filed together with a later one. False when something stopped it.
bool wypelnijZKsiag(const WersjaDeklaracji &wersja, int okres, bool daneFirmy, int ileMiesiecy = 1);
