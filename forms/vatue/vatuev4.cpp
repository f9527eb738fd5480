// VAT-UE (4), from January 2017 to May 2020.
#include "forms/vatue/vatue.h"

using Sekcja = WersjaZestawienia::Sekcja;

// `miesiaca` must be at least 1000 times the number of sections, or months would overlap. Twenty
// sheets of 12 rows with four cells take 960 of a section's 1000 places. With 3000 a month, the
// first cell of sheet 1 of section 2 in February is at 1000 + 3000 + 1000 + 48 = 5048.
int miejsceVatUE4(int miesiaca, const Sekcja &sekcja, int miesiac, int arkusz, int wiersz, int komorka) {
    if (arkusz < 0 || arkusz >= 20)
        return 0;
    return 1000 + (miesiac - 1) * miesiaca + (sekcja.grupa - 1) * 1000 +
           (arkusz * sekcja.wierszy() + wiersz - 1) * sekcja.komorek + komorka - 1;
}

// Its three sections need the 3000 places a month that `miejsce` passes on; twelve months then end
// at 37000, the number given with the file. A fourth section would need more of both.
const WersjaZestawienia &vatUE4() {
    static const WersjaZestawienia wersja{
        .rodzina = &rodzinaVatUE(),
        .numer = 4,
        .od = {2017, 1},
        .znacznik = 4,
        .strony = {"VATUE-4-1", "VATUE-4-2"},
        .arkusz = &zmienne().VatUEForm,
        .pola = {.rok = 3,
                 .arkusz = 4,
                 .arkuszy = 5,
                 .urzad = 6,
                 .rodzaj = 9,
                 .firma = 13,
                 .osoba = 14,
                 .numerReferencyjny = 84},
        .kontakt = 65,
        .plik = {"VatUE4.dat", 37000},
        .zapis =
            {{1, 1, 16, 1}, {1, 2, 1, 50, 2}, {1, 5, 1, 100, 50}, {1, 84, 4, 105, 50}, {2, 65, 4, 101, 50}},
        .sekcje = {{1, "D", 4, {{1, 12, 1, 16}}, {"", "", "0", "0"}},
                   {2, "N", 4, {{1, 5, 1, 64}, {6, 7, 2, 1}}, {"", "", "0", "0"}},
                   {3, "U", 3, {{1, 12, 2, 29}}, {"", "", "0"}}},
        .miejsce = [](const Sekcja &sekcja, int miesiac, int arkusz, int wiersz,
                      int komorka) { return miejsceVatUE4(3000, sekcja, miesiac, arkusz, wiersz, komorka); },
        .zKsiag = klienciVatUE,
        .edeklaracja = &dokumentVatUE4(),
    };
    return wersja;
}
