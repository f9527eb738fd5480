/*
 * Reads and stores the rows of a simplified sheet, and carries a change in one month on to later
 * ones. zmienWiersze pairs the rows as they were with the new ones; in a later filled month
 * zmienDalszy looks for the row that goes on from such a pair and moves its amounts by the
 * difference. What belongs together is decided by dalszy, from source, name, share and kind.
 */
#include "forms/pit5/wierszeprostego.h"

#include "forms/pit5/rok.h"
#include "host/tekst.h"

using W = WierszProstego;

const QString W::przejety = "=";

constexpr W::Pole kwoty[] = {W::Przychod, W::Koszty, W::Spoleczne, W::Zdrowotne};

double W::kwota(Pole pole) const {
    return wartosc(pola[pole]);
}

// A share or a sign alone doesn't fill a row: it still counts as free and may be overwritten.
bool W::pusty() const {
    return ::pusty(pola[Nazwa]) && std::ranges::all_of(kwoty, [this](Pole p) { return kwota(p) == 0; });
}

WierszeProstego wierszeProstego(const OpisPit5 &opis, int miesiac) {
    const QStringList zrodla = zrodlaMiesiaca(opis, miesiac).value(0);
    WierszeProstego wiersze(wierszyProstego);
    for (int n = 0; n < wierszyProstego; ++n) {
        for (int pole = 0; pole < W::ilePol; ++pole)
            wiersze[size_t(n)].pola[pole] = miejsceProstego(n + 1, pole + 1).tekst(miesiac);
        wiersze[size_t(n)].zrodlo = zrodla.value(n);
    }
    return wiersze;
}

static void zapisz(const OpisPit5 &opis, int miesiac, const WierszeProstego &wiersze, bool zKsiag) {
    QStringList zrodla;
    for (int n = 0; n < wierszyProstego; ++n) {
        for (int pole = 0; pole < W::ilePol; ++pole)
            miejsceProstego(n + 1, pole + 1).zapisz(miesiac, wiersze[size_t(n)].pola[pole]);
        zrodla << wiersze[size_t(n)].zrodlo;
    }
    // A fill is noted even if no row has a source, since an empty list stands for a month not
    // filled from the books.
    if (zKsiag || !zrodla.join("").isEmpty())
        zapiszZrodla(opis, miesiac, {zrodla});
}

// Is this the row of a later month that goes on from that one? What the user typed there himself doesn't.
static bool dalszy(const W &wiersz, const W &poprzedni) {
    if (wiersz.najem() != poprzedni.najem() || wiersz.kwota(W::Udzial) != poprzedni.kwota(W::Udzial))
        return false;
    const bool taSamaNazwa = wiersz.pola[W::Nazwa].trimmed() == poprzedni.pola[W::Nazwa].trimmed();
    if (poprzedni.zrodlo.isEmpty() || poprzedni.zrodlo == W::przejety)
        return wiersz.zrodlo == W::przejety && taSamaNazwa;
    // With the same company key the name may differ; a row without a source has to bear the same
    // name.
    return wiersz.zrodlo == poprzedni.zrodlo || (wiersz.zrodlo.isEmpty() && taSamaNazwa);
}

// A row of an earlier month that was `przed` is now `po`; either may be empty. False when later months have
// nothing to do with it any more.
static bool zmienDalszy(WierszeProstego &wiersze, const W &przed, const W &po) {
    const auto znajdz = [&](auto warunek) { return std::ranges::find_if(wiersze, warunek); };
    // Later months still hold the old name and share, so the row is sought by what it was; a new
    // one has only `po` to go by.
    auto ten = znajdz([&](const W &w) { return !w.pusty() && dalszy(w, przed.pusty() ? po : przed); });
    if (ten == wiersze.end()) {
        const bool swoj = std::ranges::any_of(wiersze, [&](const W &w) {
            return w.zrodlo.isEmpty() && !w.pusty() &&
                   w.pola[W::Nazwa].trimmed() == po.pola[W::Nazwa].trimmed();
        });
        ten = znajdz([](const W &w) { return w.pusty(); });
        if (!przed.pusty() || swoj || ten == wiersze.end())
            return false;
        *ten = W{{}, po.zrodlo.isEmpty() ? W::przejety : po.zrodlo};
    }
    bool cosZostaje = false;
    for (const W::Pole pole : kwoty) {
        // With 900 in the later month, a change from 300 to 350 here gives 950. Rounding keeps a
        // binary remainder from passing for an amount that is left.
        const double kwota = ZAOKRAGLIJ(ten->kwota(pole) + po.kwota(pole) - przed.kwota(pole), 4);
        ten->pola[pole] = STRTRIM(kwota, 4);
        cosZostaje = cosZostaje || kwota != 0;
    }
    if (po.pusty() && !cosZostaje)
        *ten = W();
    for (const W::Pole pole : {W::Nazwa, W::Udzial, W::Znak})
        if (!po.pusty() && po.pola[pole] != przed.pola[pole])
            ten->pola[pole] = po.pola[pole];
    return true;
}

void zmienWiersze(const OpisPit5 &opis, int miesiac, const WierszeProstego &wiersze, bool zKsiag) {
    // Has to be asked before zapisz, after which the month may count as filled; the old rows, too,
    // must be read before they are overwritten.
    const bool dotadPusty = !wypelniony(opis, miesiac);
    WierszeProstego przedtem = wierszeProstego(opis, miesiac);
    zapisz(opis, miesiac, wiersze, zKsiag);
    // The rows of a company may have changed places.
    std::vector<std::pair<W, W>> zmiany;
    for (size_t n = 0; n < wiersze.size(); ++n) {
        const W &po = wiersze[n];
        if (po.pusty())
            continue;
        // A fill finds the old row through dalszy, typing by its position, so a row that the user
        // renames stays the same one.
        auto przed =
            zKsiag ? std::ranges::find_if(przedtem, [&](const W &w) { return !w.pusty() && dalszy(w, po); })
                   : przedtem.begin() + std::ptrdiff_t(n);
        zmiany.emplace_back(przed == przedtem.end() ? W() : *przed, po);
        if (przed != przedtem.end())
            *przed = {};
    }
    for (const W &znikl : przedtem)
        if (!znikl.pusty())
            zmiany.emplace_back(znikl, W());
    std::erase_if(
        zmiany, [](const auto &zmiana) { return std::ranges::equal(zmiana.first.pola, zmiana.second.pola); });
    // Months that were filled while nobody had filled this one have its amounts already.
    for (int m = miesiac + 1; m <= 12 && !zmiany.empty() && !(zKsiag && dotadPusty); ++m)
        if (wypelniony(opis, m)) {
            // A pair that finds no follower is dropped for the months after, too. A month that
            // isn't filled drops none: a change in March passes over an empty April to May.
            WierszeProstego dalsze = wierszeProstego(opis, m);
            std::erase_if(zmiany, [&](const auto &z) { return !zmienDalszy(dalsze, z.first, z.second); });
            zapisz(opis, m, dalsze, false);
        }
}
