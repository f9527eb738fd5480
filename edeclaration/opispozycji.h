// The positions of a form version as a table: read forwards it fills a declaration from the open form, read
// backwards it puts a stored declaration's values back on the form.
//
//     const std::vector<OpisPozycji> pozycje = {
//         {10, 14, Kwota},          // P_10 to P_14: whole zlotys, left out when zero
//         {15, 20, Para},           // base and tax of each rate: both or neither
//         {40, 41, KwotaZawsze},
//         {63, 67, Wybor},
//     };
#pragma once

#include "edeclaration/pozycje.h"
#include "engine/mapa.h"

enum class RodzajPozycji {
    Kwota,          // whole zlotys, left out when zero
    KwotaZawsze,    // written as "0" too
    KwotaNieujemna, // a negative amount counts as zero
    KwotaNieujemnaZawsze,
    KwotaNieujemnaWpisana, // always when anything stands in the field, "0" included
    KwotaNiedodatnia,      // an amount above zero counts as zero
    Para,                  // this position and the next: both, or neither when both are zero
    Wybor,                 // "1" when marked
    TakNie,                // "1" or "2"
    Tekst,
    Data,        // always written
    DataWpisana, // left out when there is none
};

bool nieujemna(RodzajPozycji rodzaj);               // does the form want it not to be below zero?
bool dozwolona(RodzajPozycji rodzaj, double kwota); // does it take such an amount?

struct OpisPozycji {
    int od, poz;
    RodzajPozycji rodzaj;
    bool (*gdy)(const FormMapa &formularz) = nullptr; // left out unless this holds
};

void dodajPozycje(ZbiorPozycji &gdzie, const FormMapa &formularz, const std::vector<OpisPozycji> &pozycje);
// Every position of the range takes what the declaration holds for it, or becomes empty.
void przywrocPozycje(const ZbiorPozycji &skad, FormMapa &formularz, int od, int poz);

// Spreads a long text over fields of a page, broken after a word beyond 100 characters.
void przywrocDoWieleLinii(const QString &tekst, Formularz &strona, int pierwsze, int ile);
