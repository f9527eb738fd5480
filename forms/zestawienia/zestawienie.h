// An open statement at work, whatever its version: one sheet of one month on the pages, and the way back into
// the year.
#pragma once

#include "forms/zestawienia/wersja.h"

// Opens the statement on a month (the accounting month when none is given), in the version that the month
// belongs to. A read-only preview opens in the version it was filed in. False when the window could not be
// opened.
bool otworzZestawienie(const WersjaZestawienia &wersja, std::optional<int> miesiac = {}, bool podglad = false,
                       std::optional<int> arkusz = {});

// The same for the host, also in the version of the month. Read-only it shows an empty period. Who opens it
// while a filed one is looked at wants to work on it, unless he asks for one of its sheets.
bool otworzZHosta(const WersjaZestawienia &wersja, std::optional<int> miesiac, bool podglad,
                  std::optional<int> arkusz);
bool otworzZHosta(const RodzinaZestawienia &rodzina, std::optional<int> miesiac, bool podglad,
                  std::optional<int> arkusz);

bool naStronach(const WersjaZestawienia &wersja); // is this the version on the pages?
bool otwarta(const WersjaZestawienia &wersja);    // and in the books that are being worked on?
// The open one of a statement and its further sheets; null: none of them is.
const WersjaZestawienia *otwartaCzesc(const WersjaZestawienia &wersja);
// The same, but not a filed one that is looked at.
const WersjaZestawienia *wPracy(const WersjaZestawienia &wersja);
const WersjaZestawienia &calosc(const WersjaZestawienia &wersja); // of a further sheet its statement

// The year of the open window. Saving is false when it failed.
void wczytajRok(const WersjaZestawienia &wersja);
bool zapiszRok(const WersjaZestawienia &wersja);

// Shows another month or sheet in the open window; a month of another version opens the window of its own.
void pokazMiesiac(const WersjaZestawienia &wersja, std::optional<int> miesiac, bool zapisz = true,
                  std::optional<int> arkusz = {});
void pokazArkusz(const WersjaZestawienia &wersja, int arkusz);
void podpiszZakladki(const WersjaZestawienia &wersja); // of several sheets they tell the one shown
// Offers the month's sheets under the button. When there is only one it may bear another name.
void menuArkuszy(const WersjaZestawienia &wersja, int miesiac, int ile, int pokazany, QWidget *przycisk,
                 const QString &jedyny = "nr 1");

// The month shown, from `FormData` onto the pages; one page back (0: all).
void naStrony(const WersjaZestawienia &wersja);
void zeStron(const WersjaZestawienia &wersja, int strona = 0);
void pokazNazwe(const WersjaZestawienia &wersja); // the one that fits the kind of taxpayer
void zmienilHost();                               // the open year, or what its pages show of it

// A page's change handler. With `wszystko` it stores the page although nothing was changed.
void zmianaStrony(const WersjaZestawienia &wersja, int strona, int pole, GrupaZakladek *Z,
                  bool wszystko = false);

// The slot in which a field of a page is kept; 0 when it isn't.
int miejscePola(const WersjaZestawienia &wersja, int strona, int pole, int miesiac);
// A field of the month shown: what the year holds, and a new text both there and on the page.
QString zRoku(const WersjaZestawienia &wersja, int pole, int strona = 1);
void wpiszPole(const WersjaZestawienia &wersja, int pole, const QString &tekst, int strona = 1);
void wpiszOkres(const WersjaZestawienia &wersja); // the month shown or its quarter, and the year
void wpiszKontakt(const WersjaZestawienia &wersja, const QString &imie, const QString &nazwisko,
                  const QString &telefon, QDate data);

// The month under which a month's statement is kept: a quarter's last one, when it is filed with its quarter.
int okresZestawienia(const WersjaZestawienia &wersja, int miesiac);
// What stands in a month's place was stored for the other kind of period: the quarter or its last month.
bool stoiInnyOkres(const WersjaZestawienia &wersja, int miesiac);

// How many sheets the month has, or a section in it, at least one; and as many as the rows of the month shown
// need.
int liczbaArkuszy(const WersjaZestawienia &wersja, int miesiac);
int liczbaArkuszy(const WersjaZestawienia &wersja, const WersjaZestawienia::Sekcja &sekcja, int miesiac);
int ileDalszych(const WersjaZestawienia &czesc, int miesiac); // further sheets of this kind
void doliczArkusz(const WersjaZestawienia &czesc);            // the one shown is filed, too
void wpiszLiczbeArkuszy(const WersjaZestawienia &wersja);

// A section's rows out of the year, those without a client among them, over so many sheets.
Wiersze wierszeZRoku(const WersjaZestawienia &wersja, const WersjaZestawienia::Sekcja &sekcja, int miesiac,
                     int arkuszy, const Wartosci &rok = zmienne().FormData);
// Puts these rows in the place of those that are there, sheet after sheet. The user is told when the form has
// no room for all of them.
void wpiszWiersze(const WersjaZestawienia &wersja, const WersjaZestawienia::Sekcja &sekcja, int miesiac,
                  const Wiersze &wiersze, Wartosci &rok = zmienne().FormData);

// Fills a month (or its quarter) with the taxpayer and what the books say of the clients, and saves it: in
// the window of the version that the month belongs to, opened when it isn't. False when something stopped it.
// And the dialog that asks for it.
bool aktualizujZestawienie(const RodzinaZestawienia &rodzina, int miesiac, bool daneFirmy);
void aktualizujOkno(const WersjaZestawienia &wersja);
