// Steps that the sums of the advance forms share.
#pragma once

#include "forms/pit5/opis.h"

// Computes the open form anew and keeps its fields in the year: the amounts of rows and the sums of months
// from the year, the rest from what stands on the pages.
void przelicz(const OpisPit5 &opis);

// The change handler of every page. What tells a business or a rental apart holds from the month in which the
// user changed it to the end of the year.
void zmianaPit5(int strona, int pole, GrupaZakladek *Z, bool wszystko = false);

// ---- For `OpisPit5::oblicz`

// The amounts of rows, as they stand on the pages
enum Kolumna { Przychod = 1, Koszty, Dochod, Strata };
double suma(const std::vector<WierszPit5> &wiersze, Kolumna kolumna);

// Of revenue and costs in this field and the next makes income or loss in the two that follow.
void dochodLubStrata(Formularz &strona, int przychod);

// Each deduction in turn takes at most what the ones before it have left; gives what is left at the end.
double odlicz(Formularz &strona, std::initializer_list<int> pola, double kwota);

// Revenue entered with the owner's data, since the start of the year. That of an owner who chose the flat
// rate does not belong to the scale.
double dalszePrzychody(const OpisPit5 &opis);

// Where the program does not know the law of the month, the tax is the user's to enter.
void wpiszPodatek(Formularz &strona, int pole, double podstawa, bool liniowy);

void obliczZaliczke(const OpisPit5::Zaliczka &zaliczka);
