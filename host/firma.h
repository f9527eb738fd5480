// The company's folder: its books, one database a year. The first start makes the sample company out of the
// text files in data/firma.
#pragma once

#include "host/wspolne.h"

// Makes the company's folder, or brings the tables of an older one up to date. False, after a message, when
// that failed. A first start that was cut off begins anew: the folder gets its name only when it is complete.
// The sample company has a client of its accounting office beside it, told in a folder of that name.
bool przygotujFirme(const QString &katalog, const QString &klient = {});
// Makes the folders of the office's clients at the first start.
bool przygotujKlientow();

// Opens the books of a month: the host's variables then tell
// its year folder and how the company settles its taxes.
void otworzOkres(int rok, int miesiac);
