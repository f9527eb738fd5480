/*
 * Builds the complete description of a VAT-7D version from the few numbers in which the versions
 * differ. Positions after the total input tax are found by fixed offsets from it, and those on the
 * second page are turned into storage slots by counting from that page's first position. The
 * caller supplies the calculation, which has to use the same positions.
 */
#include "forms/vat7d/do2016.h"

// Positions counted from the total input tax.
enum {
    DoZaplaty = 6, // after the advances
    Przeniesienie = 16,
    // The names below count on from 21, up to `Nazwisko` = 28, so inserting one shifts all that
    // follow. With the total at 45, the questions are 66 to 70, the number of notices is 71 and
    // the name is 72 and 73. Offset 29 is the signature, which has no entry.
    Przyspieszenie = 21, // the questions: a faster refund,
    VatZZ,               // and which documents are sent along
    VatZT,
    Nadplata,
    VatZD,
    IleVatZD,
    Imie,
    Nazwisko,
    Telefon = 30, // behind the signature
    Data
};

WersjaDeklaracji wersjaDo2016(const OdmianaVat7D &o, void (*oblicz)(FormMapa &, int)) {
    // Position 10 stands in field 27 of the first page, and the second page begins with its third field.
    constexpr int przed10 = 17, pierwszePole = 3;
    const int pierwsza = o.naPierwszej + 1; // position of the second page
    const int n = o.naliczony;
    // With a first page ending at 38 and the total at 45, this is 45 + 28 - 39 + 1 = 35, positions
    // 39 to 73.
    const int ile = n + Nazwisko - pierwsza + 1; // that follow one another there
    // Holds only up to the surname. With the second page stored from slot 56, position 70 gives
    // 87. Beyond the signature it would be one too high: the telephone, position 75, is in field
    // 38 and so in slot 91, not 92.
    const auto miejsce = [&](int pozycja) { return o.naDrugiej + pozycja - pierwsza; };
    // Mind which numbering a member uses: `flaga`, `ile` of the VAT-ZD and `naNastepny` are slots
    // and go through `miejsce`, while `doZaplaty` and the members of `ksiegi` are positions. The
    // second page stores `ile + 2` fields, the two extra ones being telephone and date.
    return {
        .rodzina = &rodzinaVat7D,
        .numer = o.numer,
        .znacznik = o.znacznik,
        .strony = {{QString("VAT7D-%1-1").arg(o.numer)}, {QString("VAT7D-%1-2").arg(o.numer)}},
        .pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                    {.od = 4, .ile = 4, .strona = 1, .pole = 2},
                    {.od = 8, .ile = 1, .strona = 1, .pole = 8},
                    {.od = 9, .ile = 1, .strona = 1, .pole = 12},
                    {.od = 9, .ile = 1, .strona = 1, .pole = 13, .czesc = 2},
                    {.od = 10, .ile = o.naPierwszej - 9, .strona = 1, .pole = 10 + przed10},
                    {.od = pierwsza, .ile = ile, .strona = 2, .pole = pierwszePole},
                    {.od = n + Telefon, .ile = 2, .strona = 2, .pole = pierwszePole + ile}},
        .plik = {"Vat7D5.dat", 12440},
        .blok = o.blok,
        .zapis = {{.strona = 1, .od = 1, .ile = o.naPierwszej + przed10, .miejsce = 1},
                  {.strona = 2, .od = pierwszePole, .ile = ile + 2, .miejsce = o.naDrugiej}},
        .dalszyBlok = o.dalszyBlok,
        .zalaczniki =
            {{.zalacznik = ordZu2, .pozycja = 7, .wartosc = 2, .miejsce = 1, .wDalszym = true},
             {.zalacznik = vatZz5, .pozycja = n + VatZZ, .wartosc = 1, .miejsce = 42, .wDalszym = true},
             {.zalacznik = vatZt5, .pozycja = n + VatZT, .wartosc = 1, .miejsce = 72, .wDalszym = true}},
        .dataWNazwie = true,
        .vatzd = {.znacznik = o.znacznik,
                  .pozycja = n + VatZD,
                  .flaga = miejsce(n + VatZD),
                  .ile = miejsce(n + IleVatZD),
                  .wiersze = 2000},
        .ksiegi = {.reguly = o.reguly,
                   .sprzedazOd = 10,
                   .sprzedazDo = o.doSprzedazy,
                   .zakupyOd = pierwsza,
                   .zakupyDo = n - 1,
                   .jednaEwidencja = true,
                   .reczne = o.reczne,
                   .zPoprzedniego = o.przeniesiona,
                   .imie = n + Imie,
                   .nazwisko = n + Nazwisko,
                   .telefon = n + Telefon,
                   .data = n + Data,
                   .kontaktZCzesci = true,
                   .urzadFirmy = true,
                   .domyslnieNie = {n + Przyspieszenie, n + VatZZ, n + VatZT, n + Nadplata, n + VatZD},
                   .bezPytan = true},
        .naNastepny = miejsce(n + Przeniesienie),
        .doZaplaty = n + DoZaplaty,
        .oblicz = oblicz,
        .liczonaPrzyPokazaniu = false,
    };
}
