// An open statement at work, whatever its version: one sheet of one month on the pages, and the way back into
// the year.
#pragma once

#include "forms/zestawienia/wersja.h"

// Opens the statement on a month (the accounting month when none is given), in the version that the month
// belongs to. A read-only preview opens in the version it was filed in. False when the window could not be
// opened.
bool otworzZestawienie(const WersjaZestawienia &wersja, std::optional<int> miesiac = {}, bool podglad = false,
                       std::optional<int> arkusz = {});

// The same for the host, in the version of the month. While a form is open, a preview stays one.
bool otworzZHosta(const RodzinaZestawienia &rodzina, std::optional<int> miesiac, bool podglad,
                  std::optional<int> arkusz);

// Is this the version on the pages?
bool otwarta(const WersjaZestawienia &wersja);
bool zapiszRok(const WersjaZestawienia &wersja); // false when it failed

// Shows another month or sheet in the open window; a month of another version opens the window of its own.
void pokazMiesiac(const WersjaZestawienia &wersja, std::optional<int> miesiac, bool zapisz = true);
void pokazArkusz(const WersjaZestawienia &wersja, int arkusz);
// Offers the month's sheets under the button. When there is only one it may bear another name.
void menuArkuszy(const WersjaZestawienia &wersja, int ile, int pokazany, QWidget *przycisk,
                 const QString &jedyny = "nr 1");

// The month shown, from `FormData` onto the pages; one page back (0: all).
void naStrony(const WersjaZestawienia &wersja);
void zeStron(const WersjaZestawienia &wersja, int strona = 0);
void pokazNazwe(const WersjaZestawienia &wersja); // the one that fits the kind of taxpayer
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

// How many sheets the month has, or a section in it, at least one; and as many as the rows of the month shown
// need.
int liczbaArkuszy(const WersjaZestawienia &wersja, int miesiac);
int liczbaArkuszy(const WersjaZestawienia &wersja, const WersjaZestawienia::Sekcja &sekcja, int miesiac);
void wpiszLiczbeArkuszy(const WersjaZestawienia &wersja);

// A section's rows out of the year, those without a client among them, over so many sheets.
Wiersze wierszeZRoku(const WersjaZestawienia &wersja, const WersjaZestawienia::Sekcja &sekcja, int miesiac,
                     int arkuszy);
// Puts these rows in the place of those that are there, sheet after sheet. The user is told when the form has
// no room for all of them.
void wpiszWiersze(const WersjaZestawienia &wersja, const WersjaZestawienia::Sekcja &sekcja, int miesiac,
                  const Wiersze &wiersze);

// Fills a month (or its quarter) with the taxpayer and what the books say of the clients, and saves it. False
// when something stopped it.
bool wypelnijZKsiag(const WersjaZestawienia &wersja, int miesiac, bool daneFirmy);
// The same for the version that the month belongs to, opened when it isn't; and the dialog that asks for it.
bool aktualizujZestawienie(const RodzinaZestawienia &rodzina, int miesiac, bool daneFirmy);
void aktualizujOkno(const WersjaZestawienia &wersja);
