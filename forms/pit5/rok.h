// The year of the person shown, month by month. What a month takes over from the ones before follows from
// what was booked and typed in them: it is worked out from January on each time, and never read from what an
// earlier look left behind. What the user typed himself stays until he has the month filled from the books
// again.
#pragma once

#include "forms/pit5/podatek.h"

// Works out the year, and shows the month on the pages, where its own entries stand already. The field that
// the user has left is drawn in any case.
void przelicz(const OpisPit5 &opis, int strona = 0, int pole = 0);

// What the year keeps of a month, onto pages.
void wpiszMiesiac(const OpisPit5 &opis, const Strony &F, int miesiac);

// The change handler of every page. What tells a business or a rental apart holds from the month in which the
// user changed it to the end of the year.
void zmianaPit5(int strona, int pole, GrupaZakladek *Z, bool wszystko = false);

// Was the month filled from the books, or is there any business or rental in it? One that was only looked at
// has none.
bool wypelniony(const OpisPit5 &opis, int miesiac);

// An update of the month asks anew for what the user put in the place of amounts of earlier periods.
void zapomnijWpisane(const OpisPit5 &opis, int miesiac);

// Which companies the rows of a month were filled from, in lists as the form needs them. There are none where
// nobody filled the month from the books.
QList<QStringList> zrodlaMiesiaca(const OpisPit5 &opis, int miesiac);
void zapiszZrodla(const OpisPit5 &opis, int miesiac, const QList<QStringList> &zrodla);

// Every row that the form may have, the attachments' included.
std::vector<WierszPit5> wszystkieWiersze(const OpisPit5 &opis);
