/*
 * Joins names and ties them to closures over one version's description, so that the host reaches
 * the shared functions by name alone. The list of returns and the closures keep the address of
 * that description, and those for attachments also the address of an element of `zalaczniki`, so
 * neither may move or go away after the export. Many entries first ask `otwarta` and do nothing
 * when it says no.
 */
#include "forms/common/nazwy.h"

#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/common/spis.h"
#include "forms/common/zalaczniki.h"
#include "host/eksport.h"

namespace {
// For functions that work on the pages: without the version's form on them they do nothing.
template <class F> auto naOtwartej(const WersjaDeklaracji &wersja, F funkcja) {
    return [&wersja, funkcja] {
        if (otwarta(wersja))
            funkcja(wersja);
    };
}

// A family named "VAT-7" with version number 20 gets the name "VAT-7(20)". `zKsiag` counts as
// present when the family has no `aktualizuj`, so it is expected only of a return that can be
// updated.
WpisWersji wpis(const WersjaDeklaracji &w, const QString &formularz, const QString &numer) {
    const RodzinaDeklaracji &r = *w.rodzina;
    return {.formularz = formularz,
            .numer = numer,
            .nazwa = QString("%1(%2)").arg(r.nazwa).arg(w.numer),
            .rodzaj = r.rodzaj,
            .znacznik = w.znacznik,
            .edeklaracja = w.edeklaracja ? w.edeklaracja->klasa : QString(),
            .plik = w.plik.nazwa,
            .blok = w.blok,
            .braki = brakujace({{"pokazany", r.pokazany},
                                {"daneFirmy", r.daneFirmy},
                                {"wersja", r.wersja},
                                {"oblicz", w.oblicz},
                                {"zKsiag", w.zKsiag || !r.aktualizuj}})};
}
} // namespace

void eksportujWersje(const WersjaDeklaracji &w, const QString &formularz, const QString &nazwaWersji,
                     const QString &przedStrona) {
    const QString nazwa = formularz + nazwaWersji;
    spisDeklaracji().push_back(&w);
    // The strings are copied into the function, because the caller's may be gone by the time the
    // row is built.
    wpiszDoSpisu([=, &w] { return wpis(w, formularz, nazwaWersji); });

    eksportuj("URUCHOM" + nazwa, [&w](QVariant, std::optional<int> okres, bool podglad) {
        // Period 0 means the same as no period: both pass `nullopt`, while 3 is passed on as 3.
        return otworzZHosta(w, okres.value_or(0) ? okres : std::nullopt, podglad);
    });
    eksportuj(nazwa + "PRZECZYTAJ", [&w](std::optional<int> okres, std::optional<bool> zapisz) {
        if (otwarta(w))
            pokazOkres(w, okres, zapisz.value_or(true));
    });
    eksportuj(nazwa + "PRZECZYTAJZPLIKU",
              [&w](const QString &katalog) { return wczytajDlaHosta(w.plik, katalog); });
    eksportuj(nazwa + "ZAPISZ", [&w] { zapiszRok(w); });
    eksportuj(nazwa + "CZYTAJ", naOtwartej(w, naStrony));
    eksportuj(nazwa + "ZAPISZDOFORMDATA", naOtwartej(w, zeStron));
    eksportuj(nazwa + "USTAWWIDOCZNOSCWGPOLA8",
              naOtwartej(w, [](const WersjaDeklaracji &ta) { ta.pokazNazwe(); }));
    eksportuj("OBLICZ" + nazwa, [&w](int strona, int pole) {
        if (otwarta(w))
            przelicz(w, strona, pole);
    });
    eksportuj("AKTUALIZUJ" + nazwa, [&w] { w.rodzina->aktualizuj(w); });
    eksportuj("ZBUDUJMAPE" + nazwa, [&w] {
        // Here the condition is not an open version but the length of `F`: a return of three pages
        // needs at least three entries there.
        if (zmienne().F.dlugosc() >= int(w.strony.size()))
            zbudujMape(w);
    });

    for (int numer = 1; numer <= int(w.strony.size()); ++numer) {
        // Pages count from 1: "VAT7", nothing before the number, page 1 and "V20" give "VAT71V20".
        const QString strona = formularz + przedStrona + QString::number(numer) + nazwaWersji;
        eksportuj("ZROB" + strona,
                  [&w, numer](GrupaZakladek *Z, Zakladka *Zz) { return zrobStrone(w, numer, Z, Zz); });
        eksportuj("RYSUJ" + strona, [&w, numer](Formularz *cel) {
            if (cel)
                rysujTlo(w, numer, *cel);
        });
        // The page to work on is the caller's `ktora`, not the number in the exported name.
        eksportuj("ZMIANA" + strona, [&w](int ktora, int pole, GrupaZakladek *Z, bool wszystko) {
            if (otwarta(w))
                zmianaStrony(w, ktora, pole, Z, wszystko);
        });
    }

    for (const WersjaDeklaracji::Dolaczany &z : w.zalaczniki) {
        // Hyphens are dropped from the tab's name, so "VAT-ZZ" under "VAT7V20" becomes
        // "VAT7V20VATZZ".
        const QString zalacznik = nazwa + z.zalacznik().zakladka.split('-').join("");
        const std::pair<const char *, void (*)(const WersjaDeklaracji &, const WersjaDeklaracji::Dolaczany &)>
            role[] = {{"PRZEPISZ", przepiszPodatnika},
                      {"WYPELNIJ", wypelnijZalacznik},
                      {"ZMIANA", zapiszZalacznik}};
        for (const auto &[rola, funkcja] : role)
            eksportuj(rola + zalacznik, [&w, &z, funkcja] {
                if (otwarta(w))
                    funkcja(w, z);
            });
    }
}
