// The rows of bad-debt notices between a return's year and the window's second page.
#include "forms/vatzd/wiersze.h"

#include "host/eksport.h"
#include "host/tekst.h"

namespace {

constexpr int komorek = 7 * wierszyVatZD;

// Calls `przenies`(field of the page, its slot) for every cell of a notice.
template <class F>
void dlaKomorek(const WersjaVat &glowna, int okres, int numer, Formularz &strona, F przenies) {
    const int miejsce = wierszVatZD(glowna, okres, numer, 1);
    for (int i = 0; i < komorek; ++i)
        przenies(strona.Pole[i + 1].tresc, zmienne().FormData[miejsce + i]);
}

} // namespace

std::pair<double, double> sumyVatZD(const WersjaVat &glowna, int okres) {
    const Wartosci &dane = zmienne().FormData;
    double netto = 0, vat = 0;
    for (int numer = 1; numer <= ileVatZD(glowna); ++numer)
        for (int wiersz = 1; wiersz <= wierszyVatZD; ++wiersz) {
            const int miejsce = wierszVatZD(glowna, okres, numer, wiersz);
            netto += wartosc(dane[miejsce + 5]);
            vat += wartosc(dane[miejsce + 6]);
        }
    return {ZAOKRAGLIJ(netto), ZAOKRAGLIJ(vat)};
}

void zapiszSumy(const WersjaVat &glowna, int okres) {
    const auto [netto, vat] = sumyVatZD(glowna, okres);
    // The first notice holds the totals of all.
    for (int numer = 1; numer <= std::max(1, ileVatZD(glowna)); ++numer) {
        const int suma = wierszVatZD(glowna, okres, numer, 1) + komorek;
        zmienne().FormData[suma] = numer == 1 ? STRTRIM(netto, 2) : QString();
        zmienne().FormData[suma + 1] = numer == 1 ? STRTRIM(vat, 2) : QString();
    }
}

void zapiszWiersze(const WersjaVat &glowna, int okres, int numer, Formularz &strona) {
    dlaKomorek(glowna, okres, numer, strona, [](const QString &pole, QString &miejsce) { miejsce = pole; });
    zapiszSumy(glowna, okres);
}

void przeczytajWiersze(const WersjaVat &glowna, int okres, int numer, Formularz &strona) {
    dlaKomorek(glowna, okres, numer, strona,
               [](QString &pole, const QString &miejsce) { pole = miejsce.trimmed(); });
    zapiszSumy(glowna, okres);
    const auto [netto, vat] = sumyVatZD(glowna, okres);
    strona.p(komorek + 1, netto).p(komorek + 2, vat);
}

// ---- Exported names: they work on the return that the notices belong to

namespace {
using Wiersze = void (*)(const WersjaVat &, int, int, Formularz &);

template <Wiersze dzialanie> void naStronie(int okres, int numer, Formularz *strona) {
    if (const WersjaVat *glowna = glownaVatZD(); glowna && strona)
        dzialanie(*glowna, okres, numer, *strona);
}
int miejsceWiersza(int okres, int numer, int wiersz) {
    const WersjaVat *glowna = glownaVatZD();
    return glowna ? wierszVatZD(*glowna, okres, numer, wiersz) : 0;
}
int miejsceZawiadomienia(int okres, int numer) {
    return miejsceWiersza(okres, numer, 1);
}
void podliczSumy(int okres) {
    if (const WersjaVat *glowna = glownaVatZD())
        zapiszSumy(*glowna, okres);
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
