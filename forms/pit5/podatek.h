// How the advance comes about: the steps that the forms' own sums (pit5.cpp, pit5l.cpp, prosty.cpp) share.
#pragma once

#include "forms/pit5/opis.h"

using Strony = Tablica<std::shared_ptr<Formularz>>;

// The amounts of rows, as they stand on the pages
enum Kolumna { Przychod = 1, Koszty, Dochod, Strata };

// A month of the person shown, on the pages on which it is worked out: those in the window, or others that
// nobody sees.
struct Obliczenie {
    const OpisPit5 &opis;
    const Strony &F;
    int miesiac;
    double dalszePrzychody; // entered with the owner's data, since the start of the year
    const std::vector<WierszPit5> &dzialalnosci, &najem;

    double suma(const std::vector<WierszPit5> &wiersze, Kolumna kolumna) const;
};

// Puts on the pages what rows and sums amount to in that month, and what follows from it.
void obliczStrony(const Obliczenie &o);

// Of revenue and costs in this field and the next makes income or loss in the two that follow.
void dochodLubStrata(Formularz &strona, int przychod);

// Each deduction in turn takes at most what the ones before it have left; gives what is left at the end.
double odlicz(Formularz &strona, std::initializer_list<int> pola, double kwota);

// Where the program does not know the law of the month, the tax is the user's to enter.
void wpiszPodatek(const Obliczenie &o, Formularz &strona, int pole, double podstawa);

void obliczZaliczke(const Obliczenie &o);
