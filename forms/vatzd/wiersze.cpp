// The rows of bad-debt notices between a return's year and the window's second page.
#include "forms/vatzd/wiersze.h"

#include "host/eksport.h"
#include "host/tekst.h"

namespace {

// Seven cells to a row, so with eight rows the cells of a notice take slots 0 to 55 counted from
// its first, and the two totals follow in slots 56 and 57.
constexpr int komorek = 7 * wierszyVatZD;

// Calls `przenies`(field of the page, its slot) for every cell of a notice.
template <class F>
void dlaKomorek(const WersjaVat &glowna, int okres, int numer, Formularz &strona, Wartosci &rok, F przenies) {
    // Rows of one notice must lie one after another, seven slots apart: only the first row's slot
    // is asked for and the rest are counted from it. Fields of the page start at 1, so field 8
    // goes with slot 7, the first cell of the second row.
    const int miejsce = wierszVatZD(glowna, okres, numer, 1);
    for (int i = 0; i < komorek; ++i)
        przenies(strona.Pole[i + 1].tresc, rok[miejsce + i]);
}

} // namespace

// Adds the sixth and seventh cell of each row over all notices of the period. Rounding comes once,
// after the last addition, and without notices both sums are zero.
std::pair<double, double> sumyVatZD(const WersjaVat &glowna, int okres, const Wartosci &rok) {
    double netto = 0, vat = 0;
    for (int numer = 1; numer <= ileVatZD(glowna, rok); ++numer)
        for (int wiersz = 1; wiersz <= wierszyVatZD; ++wiersz) {
            const int miejsce = wierszVatZD(glowna, okres, numer, wiersz);
            netto += wartosc(rok[miejsce + 5]);
            vat += wartosc(rok[miejsce + 6]);
        }
    return {ZAOKRAGLIJ(netto), ZAOKRAGLIJ(vat)};
}

void zapiszSumy(const WersjaVat &glowna, int okres, Wartosci &rok) {
    const auto [netto, vat] = sumyVatZD(glowna, okres, rok);
    // The first notice holds the totals of all.
    for (int numer = 1; numer <= std::max(1, ileVatZD(glowna, rok)); ++numer) {
        // With no notices at all the first one's totals are still written, as zeros. Later notices
        // get empty texts, so a total can stand in one place only.
        const int suma = wierszVatZD(glowna, okres, numer, 1) + komorek;
        rok[suma] = numer == 1 ? STRTRIM(netto, 2) : QString();
        rok[suma + 1] = numer == 1 ? STRTRIM(vat, 2) : QString();
    }
}

void zapiszWiersze(const WersjaVat &glowna, int okres, int numer, Formularz &strona, Wartosci &rok) {
    dlaKomorek(glowna, okres, numer, strona, rok,
               [](const QString &pole, QString &miejsce) { miejsce = pole; });
    // The totals cover every notice, so they are counted again after the cells are copied; before
    // that they would add the old amounts.
    zapiszSumy(glowna, okres, rok);
}

void przeczytajWiersze(const WersjaVat &glowna, int okres, int numer, Formularz &strona, Wartosci &rok) {
    dlaKomorek(glowna, okres, numer, strona, rok,
               [](QString &pole, const QString &miejsce) { pole = miejsce.trimmed(); });
    zapiszSumy(glowna, okres, rok);
    // The page shows the totals whichever notice is on it, though the year keeps them with the
    // first alone. That is why they are counted here and not read from the notice's own slots.
    const auto [netto, vat] = sumyVatZD(glowna, okres, rok);
    strona.p(komorek + 1, netto).p(komorek + 2, vat);
}

// ---- Exported names: they work on the return that the notices belong to

namespace {
using Wiersze = void (*)(const WersjaVat &, int, int, Formularz &, Wartosci &);

// Makes an exported function of one that needs a return and its year. The year is tested first,
// before the return is dereferenced, and the numbers are checked because slots are computed
// straight from them.
template <Wiersze dzialanie> void naStronie(int okres, int numer, Formularz *strona) {
    const auto [glowna, rok] = rokGlownejVatZD();
    if (rok && strona && okres >= 1 && okres <= glowna->rodzina->okresy && numer >= 1 &&
        numer <= najwiecejVatZD)
        dzialanie(*glowna, okres, numer, *strona, *rok);
}
int miejsceWiersza(int okres, int numer, int wiersz) {
    const WersjaVat *glowna = glownaVatZD();
    return glowna ? wierszVatZD(*glowna, okres, numer, wiersz) : 0;
}
int miejsceZawiadomienia(int okres, int numer) {
    return miejsceWiersza(okres, numer, 1);
}
void podliczSumy(int okres) {
    const auto [glowna, rok] = rokGlownejVatZD();
    if (rok && okres >= 1 && okres <= glowna->rodzina->okresy)
        zapiszSumy(*glowna, okres, *rok);
}
int limitZalacznikow() {
    return najwiecejVatZD;
}
void limity(int &zalacznikow, int &wierszy) {
    zalacznikow = najwiecejVatZD;
    wierszy = wierszyVatZD;
}
} // namespace

static const Eksport eksport[] = {
    {"VATZDWERSJA2013LIMITZALACZNIKOW", limitZalacznikow},
    {"VATZDWERSJA2013POBIERZLIMITY", limity},
    {"VATZDWERSJA2013OBLICZWP", miejsceZawiadomienia},
    {"VATZDWERSJA2013OBLICZWPWIERSZA", miejsceWiersza},
    {"VATZDWERSJA2013ZAPISZWIERSZE", naStronie<zapiszWiersze>},
    {"VATZDWERSJA2013PRZECZYTAJWIERSZE", naStronie<przeczytajWiersze>},
    {"VATZDWERSJA2013PODLICZSUMY", podliczSumy},
};
