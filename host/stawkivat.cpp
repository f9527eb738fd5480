/*
 * Finds a rate's column by position: the place of the rate in the list in force at the date is
 * also its place in `kolumnyStawek`. Amounts at one rate are read through `kolumna`, while the
 * totals add up the whole list whatever the date. Tax is read one column number above the net
 * amount, so the order of the `Kolumna` values matters.
 */
#include "host/stawkivat.h"

using namespace KolumnaVat;

namespace {

// Columns keep their names when a rate changes: since 2011 the basic rate of 23 % stands in NETTO22. The last
// four hold rates of before, for corrections of old invoices, and the taxi drivers' 4 %.
constexpr Kolumna kolumnyStawek[] = {NETTO22, NETTO12, NETTO07, NETTO03, NETTO81, NETTO82, NETTO83, NETTO84};
struct Stawki {
    QDate od;
    int stawki[std::size(kolumnyStawek)];
};
// -1 marks a column without a rate in that period. In 2020 8 % is at index 2, so NETTO07, and 7 %
// at index 5, so NETTO82.
const Stawki tabela[] = {{QDate(2011, 1, 1), {23, -1, 8, 5, 22, 7, 3, 4}},
                         {QDate(), {22, 12, 7, 3, -1, -1, -1, 4}}};

double kwota(const EwidencjaVat &wiersz, int ktoraKolumna) {
    return wiersz.liczba(nazwy[size_t(ktoraKolumna)]);
}

double suma(const EwidencjaVat &wiersz, int przesuniecie) {
    double wynik = 0;
    for (const Kolumna k : kolumnyStawek)
        wynik += kwota(wiersz, k + przesuniecie);
    return wynik;
}

} // namespace

std::optional<Kolumna> STAWKIVAT::kolumna(int stawka, QDate data) {
    if (stawka == 0)
        return NETTO0;
    const Stawki &obowiazujace = data < tabela[0].od ? tabela[1] : tabela[0];
    const auto miejsce = std::find(std::begin(obowiazujace.stawki), std::end(obowiazujace.stawki), stawka);
    if (miejsce == std::end(obowiazujace.stawki))
        return std::nullopt;
    return kolumnyStawek[miejsce - obowiazujace.stawki];
}

double STAWKIVAT::FieldNetto(const EwidencjaVat &wiersz, int stawka, QDate data) {
    const auto k = kolumna(stawka, data);
    return k ? kwota(wiersz, *k) : 0;
}
double STAWKIVAT::FieldVAT(const EwidencjaVat &wiersz, int stawka, QDate data) {
    const auto k = kolumna(stawka, data);
    return k && *k != NETTO0 ? kwota(wiersz, *k + 1) : 0;
}

double STAWKIVAT::FieldTotalNetto(const EwidencjaVat &wiersz) {
    // NETTO0 is not in `kolumnyStawek`, as it has no tax column, and is added here.
    return suma(wiersz, 0) + kwota(wiersz, NETTO0);
}
double STAWKIVAT::FieldTotalVat(const EwidencjaVat &wiersz) {
    return suma(wiersz, 1);
}
