// An open return at work, whatever its version: from the year file onto the pages, recomputed after every
// change, and back into the year.
#pragma once

#include "forms/common/wersja.h"

// Opens the return on a period (the accounting month's when none is given), in the version that the period
// belongs to. A read-only preview opens in the version it was filed in. False when the window could not be
// opened.
bool otworzDeklaracje(const WersjaDeklaracji &wersja, std::optional<int> okres = {}, bool podglad = false);

// The same for the host, which may ask for an empty one to look at. Who asks for the return while a filed one
// is looked at wants to work on it.
bool otworzZHosta(const WersjaDeklaracji &wersja, std::optional<int> okres, bool podglad);

// The window of the version that the period belongs to, showing it; null when it could not be opened.
const WersjaDeklaracji *otworzDoPracy(const RodzinaDeklaracji &rodzina, int okres);
// For what works on one version only: it does so when that is open, and the period one of its own.
bool pokazWOtwartej(const WersjaDeklaracji &wersja, int okres);

// Is this the version on the pages? A closed form leaves its variables behind, and they may hold another
// year.
bool otwarta(const WersjaDeklaracji &wersja);
bool wPracy(const WersjaDeklaracji &wersja);  // there, or the form inside its year, whatever the host's books
bool doPracy(const WersjaDeklaracji &wersja); // so, in these books, and not only to look at

// The year that is being worked on, in the return's own window or in that of a form inside its year. Without
// either there is nothing to save. False when it failed.
void wczytajRok(const WersjaDeklaracji &wersja);
bool zapiszRok(const WersjaDeklaracji &wersja);

// Is the period shown a quarter?
bool zaKwartal(const WersjaDeklaracji &wersja);

// Shows another period in the open window, or in the window of its own version.
void pokazOkres(const WersjaDeklaracji &wersja, std::optional<int> okres, bool zapisz = true);
// The one place that says which period the window shows: to others, on its pages and in its title.
void ustawOkres(const WersjaDeklaracji &wersja, int okres);
int okresMiesiaca(const RodzinaDeklaracji &rodzina, int okres); // under which number it is kept
// The one shown; without the return's window that of the accounting month.
int okresWOknie(const WersjaDeklaracji &wersja);

// A quarter and its last month share a place in the year. Is what stands there meant for a quarter? No value
// when that can't be told.
std::optional<bool> zapisanyKwartalnie(const WersjaDeklaracji &wersja, const Wartosci &rok, int okres);
// Shows a period without what its place holds for the other kind.
void bezInnegoOkresu(const WersjaDeklaracji &wersja, int okres, const std::function<void()> &pokaz);

// The version whose window is open; without one that of the accounting month.
template <class Wersja> const WersjaDeklaracji &wersjaWOknie(const std::vector<const Wersja *> &wersje) {
    const auto ta = std::ranges::find_if(wersje, [](const Wersja *wersja) { return doPracy(*wersja); });
    const RodzinaDeklaracji &rodzina = *wersje.front()->rodzina;
    return ta != wersje.end() ? **ta : rodzina.wersja(biezaceKsiegi().RokKsiegowy, rodzina.biezacy());
}

// The period shown, from `FormData` onto the pages and back.
void naStrony(const WersjaDeklaracji &wersja);
void zeStron(const WersjaDeklaracji &wersja);

void narysujStrone(); // the page on screen, anew

// One slot of the period shown, and the field that shows it, if there is one.
void wpiszWMiejsce(const WersjaDeklaracji &wersja, int miejsce, const QString &tekst,
                   Wartosci &rok = zmienne().FormData);

// A page's change handler. With `wszystko` it recomputes although nothing was changed.
void zmianaStrony(const WersjaDeklaracji &wersja, int strona, int pole, GrupaZakladek *Z,
                  bool wszystko = false);
void przelicz(const WersjaDeklaracji &wersja, int strona = 0, int pole = 0);

// The first slot of a period's block is `poczatekBloku` + 1; a position stands so many slots behind it, or in
// none (0).
int poczatekBloku(const WersjaDeklaracji &wersja, int okres);
int miejscePozycji(const WersjaDeklaracji &wersja, int pozycja, int czesc = 1);

// The position map over the pages in `F`, and one page made anew.
void zbudujMape(const WersjaDeklaracji &wersja);
std::shared_ptr<Formularz> zrobStrone(const WersjaDeklaracji &wersja, int numer, GrupaZakladek *Z,
                                      Zakladka *Zz);
void rysujTlo(const WersjaDeklaracji &wersja, int numer, Formularz &strona);

double suma(const FormMapa &f, std::initializer_list<int> pozycje);
// A correction that the user types lowers the input tax: above zero it gets a minus, and he is told. What the
// registers give stays: an invoice that was paid after all gives its tax back.
void zamienNaUjemna(FormMapa &f, int pozycja, int zmieniona);
