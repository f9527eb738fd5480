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

// Copies between fields of a page and the year, from a slot on or by row. Sections are told by letter or
// number.
void eksportujPola(const WersjaZestawienia &w, const QString &nazwa);
void eksportujWiersze(const WersjaZestawienia &w, const QString &nazwa);

// A new, empty document of the version.
std::shared_ptr<class EDeklaracja> nowyDokument(const WersjaZestawienia &w);

// The fields from `pole` on into the slots from `miejsce` on, or back. In a preview the year stays as it is.
enum class Kierunek { DoRoku, NaStrone };
void przepisz(Kierunek kierunek, int miejsce, int ile, Formularz *strona, int pole);
