// Fills the year of the open advance form from the books, for the person and the month shown. The pages are
// put on the screen and computed afterwards.
#pragma once

#include "forms/pit5/opis.h"

// Who pays the tax: the open company's record of the person. The year doesn't keep it, it stands on the
// pages.
void wpiszOsobe(const OpisPit5 &opis);

// From the open company, or from every company of the office in which the person has a part. False when the
// open company's own books can't be read: nothing has changed then.
bool wypelnijZKsiag(const OpisPit5 &opis, bool wszystkieDzialalnosci);

// Names the companies that are missing in what was filled since the last call, and why. For the end of an
// update.
void zglosPominiete();
