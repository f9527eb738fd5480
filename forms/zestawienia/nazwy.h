// Exported names of the statements, made from their descriptions.
#pragma once

#include "forms/zestawienia/wersja.h"
#include "host/eksport.h"

// The ways to another month or an update that pick the version: `VATUEAKTUALIZACJA`, …
void eksportujRodzine(const RodzinaZestawienia &rodzina, const QString &formularz);

// Window, pages, update and the document's classes of a version: `formularz` is "VATUE", `wersja` "V5", `strona` what
// stands before a page's number.
void eksportujWersje(const WersjaZestawienia &w, const QString &formularz, const QString &wersja,
                     const QString &strona = {});

std::vector<const WersjaZestawienia *> &spisZestawien(); // all versions with names, whatever the form

// Copies between fields of a page and the year, from a slot on or by row. Sections are told by letter or
// number.
void eksportujPola(const WersjaZestawienia &w, const QString &nazwa);
void eksportujWiersze(const WersjaZestawienia &w, const QString &nazwa);

// A new, empty document of the version.
std::shared_ptr<class EDeklaracja> nowyDokument(const WersjaZestawienia &w);

// ---- Slots by name: of the open statement's year, or of the one that the host has read

inline bool jestMiesiac(int miesiac) {
    return miesiac >= 1 && miesiac <= 12;
}
// A slot of a block that every month has, `krok` slots long; 0 where there is none.
int miejsceMiesiaca(int poczatek, int krok, int miesiac, int dalej = 0);

// The fields from `pole` on into the slots from `miejsce` on, or back; cells of rows come without blanks
// around them. In a preview the year stays as it is.
enum class Kierunek { DoRoku, NaStrone };
void przepisz(const WersjaZestawienia &w, Kierunek kierunek, int miejsce, int ile, Formularz *strona,
              int pole, bool wiersz = false);
double liczbaZRoku(const WersjaZestawienia &w, int miejsce);
int ileWRoku(const WersjaZestawienia &w, int miejsce); // sheets
void wpiszWMiejsce(const WersjaZestawienia &w, int miejsce, const QString &tekst);
void wpiszWMiejscaWierszy(const WersjaZestawienia &w, const WersjaZestawienia::Sekcja &sekcja, int miesiac,
                          const Wiersze &wiersze);
