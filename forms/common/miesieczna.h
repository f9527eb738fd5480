// The plain monthly returns VAT-8 and VAT-9M: one page, filled from the sales register, with a file a year
// for each version. The VAT-12 shares their update.
#pragma once

#include "forms/common/wersja.h"

class OknoModalne;

// What follows from the version's number and from how many fields its page has: there the positions stand in
// their order, only the document's number (2) comes last. `forms.opisy` tells when the page has more fields.
WersjaDeklaracji opisMiesiecznej(const RodzinaDeklaracji &rodzina, int numer, WersjaDeklaracji::Poczatek od,
                                 int pola);

// Traces that a version was opened: "UruchomVat8v11".
void zostawSladOtwarcia(const WersjaDeklaracji &wersja);
// A month that is shown bears the accounting year.
void przygotujMiesiac(int miesiac);
// It is a first filing unless somebody made it a correction.
void ustalCelZlozenia(FormMapa &f);

// The amounts of a month, from position 10 on: what a rule file finds in the sales register for each of
// `wyniki`, or 0 where that is 0. A position that no rule fills is the user's.
std::function<bool()> kwotyZeSprzedazy(const OkresKsiag &okres, const QString &reguly,
                                       const std::vector<int> &wyniki);

// Fills a month in the window that is right for it. False when something stopped it.
bool aktualizujMiesiac(const RodzinaDeklaracji &rodzina, int miesiac, bool daneFirmy);
// The dialog before that: which month, and whose data go into section B.
void aktualizujMiesiacOkno(const WersjaDeklaracji &wersja);
// The same in a dialog of the caller's; `pytanieODane` tells about `lista` and `blok`.
void aktualizujZOkna(OknoModalne &okno, const WersjaDeklaracji &wersja, bool lista = true,
                     const QString &blok = "B");

// Exports the way in, whatever the version, and what each version offers: `URUCHOMVAT8`, `VAT8V11ZAPISZ` …
void eksportujMiesieczna(const RodzinaDeklaracji &rodzina, const QString &formularz,
                         const std::vector<const WersjaDeklaracji *> &wersje);
