/*
 * Lays the VAT-27 out in the slots of the year, adds up its sections and describes what both
 * versions share. `opisVat27` builds that description and ties the rest to it: rows find their
 * slots through `miejsceVat27`, and `podsumuj` fills in the totals. A version adds its starting
 * date and takes its rows from `nabywcyVat27`. The slots in `zapis`, `blokVat27` and `podsumuj`
 * describe the same stored file, so they have to change together.
 */
#include "forms/vat27/vat27.h"

#include "engine/rodzaje.h"
#include "forms/vat27/nabywcy.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/tekst.h"
#include "host/zmienne.h"

using Sekcja = WersjaZestawienia::Sekcja;

// `miejsceVat27` has room for just this many sheets of either kind.
static constexpr int najwiecejArkuszy = 20;

// ---- Where the year keeps it

// The first slot of a month's own values: how many sheets it has, whom to call, the authority's number, the
// two totals.
int blokVat27(int miesiac) {
    // January starts at 100, February at 150 and December at 650, so the months' own values end at
    // 699, well before the rows at 2000.
    return 100 + (miesiac - 1) * 50;
}

// Rows have room in their month for 15 sheets of goods and 5 of services. Those of further sheets would fall
// on the other kind or on the next month; they stand behind the last December.
int miejsceVat27(int grupa, int miesiac, int arkusz, int wiersz, int komorek) {
    if (arkusz < 1 || arkusz > najwiecejArkuszy)
        return 0;
    const bool towary = grupa == 1;
    // A month takes 800 rows here: 15 sheets of 40 for goods, then 5 of 40 for services. With four
    // cells, row 3 of goods sheet 2 in February starts at 2000 + 4 * (800 + 40 + 2) = 5368.
    // December ends at 40399, just below the further sheets.
    if (arkusz <= (towary ? 15 : 5))
        return 2000 + komorek * ((miesiac - 1) * 800 + (arkusz - 1) * 40 + (towary ? 0 : 600) + wiersz - 1);
    // A month takes 350 rows here: goods sheets 16 to 20 need 200, services sheets 6 to 20 need
    // 150, at ten rows each. January's services sheet 6 starts at 41000 + 4 * 200 = 41800.
    return 41000 + komorek * ((miesiac - 1) * 350 + (towary ? (arkusz - 16) * 40 : 200 + (arkusz - 6) * 10) +
                              wiersz - 1);
}

// ---- Totals

// Each stands under its rows, on the last sheet only, and adds up all sheets.
static void podsumuj(const WersjaZestawienia &wersja) {
    ZmienneFormularza &z = zmienne();
    // A purpose that comes to 0 is set to 1.
    if (wartosc(zRoku(wersja, wersja.pola.cel)) == 0)
        wpiszPole(wersja, wersja.pola.cel, "1");
    const int ile = liczbaArkuszy(wersja, z.Vat27Record);
    // The two totals follow one another, 109 and 110 in January. The loop moves on by one slot for
    // each section, so goods must come before services in `sekcje`.
    int miejsce = blokVat27(z.Vat27Record) + 9;
    for (const Sekcja &sekcja : wersja.sekcje) {
        double razem = 0;
        for (const QStringList &wiersz : wierszeZRoku(wersja, sekcja, z.Vat27Record, ile))
            razem += wartosc(wiersz.last());
        z.FormData[miejsce++] = STRTRIM(razem, 2);
        const Sekcja::Ciag &ostatni = sekcja.ciagi.back();
        // The total's field comes right after the last cell of the section's last run. For version
        // 1 goods that is 1 + 11 * 4 = 45 on the second page.
        z.F[ostatni.strona]->p(ostatni.pole + ostatni.ile * sekcja.komorek,
                               z.Vat27Zalacznik == ile ? razem : 0);
    }
}

// ---- From the books

std::optional<std::vector<Wiersze>> nabywcyVat27(const OkresKsiag &okres, bool takzeZagraniczni) {
    // The message has been shown by then, so the caller only gets nothing back.
    const std::optional<Nabywcy> nabywcy = nabywcyZRejestru(okres.od, okres.doDnia, takzeZagraniczni);
    if (!nabywcy)
        return {};
    std::vector<Wiersze> sekcje;
    // Goods first, then services: the order in which `sekcje` lists them.
    for (const std::vector<Nabywca> &lista : {nabywcy->towary, nabywcy->uslugi}) {
        Wiersze &wiersze = sekcje.emplace_back();
        for (const Nabywca &n : lista)
            wiersze.push_back({"", n.nazwa, n.nip, STRTRIM(n.kwota, 2)});
    }
    return sekcje;
}

// ---- The versions

static const RodzinaZestawienia rodzinaVat27{
    .rodzaj = Rodzaj::Vat27,
    .nazwa = "VAT-27",
    .ikona = 258,
    .pierwszyArkusz = 1,
    .miesiac = &zmienne().Vat27Record,
    .kwartalnie = &zmienne().Vat27Kwartalnie,
    .proponowaneDane = &zmienne().Vat27Firma,
    .daneFirmy = &zmienne().Vat27Firma,
    .wersja = [](int rok, int) -> const WersjaZestawienia & { return wersjaVat27(rok); },
    .arkusze =
        [](const WersjaZestawienia &wersja) {
            const ZmienneFormularza &z = zmienne();
            menuArkuszy(wersja, z.Vat27Record, liczbaArkuszy(wersja, z.Vat27Record), z.Vat27Zalacznik,
                        z.FormPrzyciskZalaczniki);
        },
    .kolory = {.kolor = RGB(0, 0, 200), .kolor2 = RGB(255, 255, 100)},
};

WersjaZestawienia opisVat27(int numer, int dalszychTowarow) {
    const QStringList pustyWiersz{"", "", "", "0.00"};
    // Goods rows fill the second page from field 1, their total follows, then come ten services
    // rows, their total and the contact fields. With 11 further rows services start at 46 and the
    // contact at 87; with 6, at 26 and 67. The fields just before the two are the totals.
    const int uslugi = dalszychTowarow * 4 + 2, kontakt = uslugi + 10 * 4 + 1;
    WersjaZestawienia w{
        .rodzina = &rodzinaVat27,
        .numer = numer,
        .znacznik = 1,
        .strony = {QString("VAT27-%1-1").arg(numer), QString("VAT27-%1-2").arg(numer)},
        .arkusz = &zmienne().Vat27Zalacznik,
        .pola = {.rok = 4,
                 .arkusz = 5,
                 .arkuszy = 6,
                 .urzad = 7,
                 .cel = 8,
                 .rodzaj = 9,
                 .firma = 10,
                 .osoba = 11,
                 .numerReferencyjny = 89},
        .kontakt = kontakt,
        .plik = {QString("Vat27_%1.dat").arg(numer), 152000},
        .zapis = {{.strona = 1, .pole = 1, .ile = 12, .miejsce = 1},
                  {.strona = 1, .pole = 8, .ile = 1, .miejsce = 20, .krok = 1},
                  {.strona = 1, .pole = 2, .ile = 2, .miejsce = 50, .krok = 2},
                  {.strona = 1, .pole = 6, .ile = 1, .miejsce = blokVat27(1), .krok = 50},
                  {.strona = 2, .pole = kontakt, .ile = 4, .miejsce = blokVat27(1) + 1, .krok = 50},
                  {.strona = 1, .pole = 89, .ile = 4, .miejsce = blokVat27(1) + 5, .krok = 50},
                  {.strona = 2, .pole = uslugi - 1, .ile = 1, .miejsce = blokVat27(1) + 9, .krok = 50},
                  {.strona = 2, .pole = kontakt - 1, .ile = 1, .miejsce = blokVat27(1) + 10, .krok = 50}},
        .sekcje =
            {{.grupa = 1,
              .litera = "C",
              .komorek = 4,
              .ciagi = {{1, 19, 1, 13}, {20, dalszychTowarow, 2, 1}},
              .pusty = pustyWiersz},
             {.grupa = 2, .litera = "D", .komorek = 4, .ciagi = {{1, 10, 2, uslugi}}, .pusty = pustyWiersz}},
        .miejsce =
            [](const Sekcja &sekcja, int miesiac, int arkusz, int wiersz, int komorka) {
                // The 0 for a sheet without room must be passed on as it is: adding the cell would
                // turn it into a real slot, such as 3 for the fourth cell.
                const int miejsce = miejsceVat27(sekcja.grupa, miesiac, arkusz, wiersz, sekcja.komorek);
                return miejsce ? miejsce + komorka - 1 : 0;
            },
        .uzupelnij = podsumuj,
    };
    return w;
}
