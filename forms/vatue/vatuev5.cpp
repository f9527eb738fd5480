// VAT-UE (5), from June 2020: the fourth version with the call-off stock.
#include "forms/vatue/vatue.h"

using Sekcja = WersjaZestawienia::Sekcja;

// Built once on the first call, and the same object is handed out from then on. The field numbers
// and the first three sections are copied from vatUE4(), so a change there reaches this version
// too; section C is its own, with four cells a row and its six rows on the second page.
const WersjaZestawienia &vatUE5() {
    static const WersjaZestawienia wersja{
        .rodzina = &rodzinaVatUE(),
        .numer = 5,
        .od = {2020, 6},
        .znacznik = 5,
        .strony = {"VATUE-5-1", "VATUE-5-2"},
        .arkusz = &zmienne().VatUEForm,
        .pola = vatUE4().pola,
        .kontakt = 89,
        .samaNazwa = true,
        .plik = {"VatUE5.dat", 60000},
        .zapis =
            {{1, 1, 16, 1}, {1, 2, 1, 50, 2}, {1, 5, 1, 100, 50}, {1, 84, 4, 105, 50}, {2, 89, 4, 101, 50}},
        .sekcje = {vatUE4().sekcje[0], vatUE4().sekcje[1], vatUE4().sekcje[2], {4, "C", 4, {{1, 6, 2, 65}}}},
        .miejsce = [](const Sekcja &sekcja, int miesiac, int arkusz, int wiersz,
                      int komorka) { return miejsceVatUE4(5000, sekcja, miesiac, arkusz, wiersz, komorka); },
        .zKsiag = klienciVatUE,
        .edeklaracja = &dokumentVatUE5(),
    };
    return wersja;
}
