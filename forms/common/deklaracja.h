// An open return at work, whatever its version: from the year file onto the pages, recomputed after every
// change, and back into the year.
#pragma once

#include "forms/common/wersja.h"

// Opens the return on a period (the accounting month's when none is given), in the version that the period
// belongs to. A read-only preview opens in the version it was filed in. False when the window could not be
// opened.
bool otworzDeklaracje(const WersjaDeklaracji &wersja, std::optional<int> okres = {}, bool podglad = false);

// The same for the host, which says whether to open it read-only. An open return or preview of this version
// stays what it is.
bool otworzZHosta(const WersjaDeklaracji &wersja, int okres, bool podglad);

// Is this the version on the pages? A closed form leaves its variables behind, and they may hold another
// year.
bool otwarta(const WersjaDeklaracji &wersja);

// Saves the year that is being worked on, in the return's own window or in that of a form inside its year.
// Without either there is nothing to save. False when it failed.
bool zapiszRok(const WersjaDeklaracji &wersja);

// Is the period shown a quarter?
bool zaKwartal(const WersjaDeklaracji &wersja);

// Shows another period in the open window, or in the window of its own version.
void pokazOkres(const WersjaDeklaracji &wersja, std::optional<int> okres, bool zapisz = true);

// The period shown, from `FormData` onto the pages and back.
void naStrony(const WersjaDeklaracji &wersja);
void zeStron(const WersjaDeklaracji &wersja);

void narysujStrone(); // the page on screen, anew

// One slot of the period shown, and the field that shows it, if there is one.
void wpiszWMiejsce(const WersjaDeklaracji &wersja, int miejsce, const QString &tekst);

// A page's change handler. With `wszystko` it recomputes although nothing was changed.
void zmianaStrony(const WersjaDeklaracji &wersja, int strona, int pole, GrupaZakladek *Z,
                  bool wszystko = false);
void przelicz(const WersjaDeklaracji &wersja, int strona = 0, int pole = 0);

// The first slot of a period's block is `poczatekBloku` + 1.
int poczatekBloku(const WersjaDeklaracji &wersja, int okres);

// The position map over the pages in `F`, and one page made anew.
void zbudujMape(const WersjaDeklaracji &wersja);
std::shared_ptr<Formularz> zrobStrone(const WersjaDeklaracji &wersja, int numer, GrupaZakladek *Z,
                                      Zakladka *Zz);
void rysujTlo(const WersjaDeklaracji &wersja, int numer, Formularz &strona);

double suma(const FormMapa &f, std::initializer_list<int> pozycje);
// A correction that can only lower the input tax: an amount above zero gets a minus, and the user is told.
void zamienNaUjemna(FormMapa &f, int pozycja);
