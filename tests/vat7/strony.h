// A return's pages without a window or layout: as many fields as its positions need, whole zlotys.
#pragma once

#include "forms/common/deklaracja.h"
#include "forms/vat7/wersje.h"

inline const WersjaDeklaracji &wersjaNumer(int numer) {
    for (const WersjaDeklaracji *wersja : wersjeVat7())
        if (wersja->numer == numer)
            return *wersja;
    throw std::runtime_error("no such version");
}

inline void stronyBezOkna(const WersjaDeklaracji &wersja) {
    ZmienneFormularza &z = zmienne();
    z.F.czysc();
    for (int strona = 1; strona <= int(wersja.strony.size()); ++strona) {
        // The highest field that a position reaches on this page: ten parts starting at field 17
        // need 17 + 10 - 1 = 26 fields.
        int ile = 0;
        for (const auto &p : wersja.pozycje)
            if (p.strona == strona)
                ile = std::max(ile, p.pole + p.ile - 1);
        z.F.dodaj(std::make_shared<Formularz>(ile, 2100, 2950, 800, 1123, nullptr, nullptr));
        for (CPole &pole : z.F[strona]->Pole)
            pole.korzystajZvat7Int = true;
    }
    z.FormWersja = wersja.rodzina->rodzaj;
    z.Pit5Wersja = wersja.znacznik;
    z.FormData = Wartosci(14440);
    // The family holds a pointer to a member of the form variables, so the flag that is set here
    // depends on the family.
    z.*wersja.rodzina->pokazany = 1;
    zbudujMape(wersja);
}

// "20=1000 44=300": positions and what they hold.
inline std::vector<std::pair<int, QString>> pozycje(const QString &tekst) {
    std::vector<std::pair<int, QString>> wynik;
    // The order is kept and repeats are not merged, so when the caller writes "4=05 4=2" in turn,
    // the last one wins. A value can't contain a blank.
    for (const QString &para : tekst.split(' ', Qt::SkipEmptyParts))
        wynik.emplace_back(para.section('=', 0, 0).toInt(), para.section('=', 1));
    return wynik;
}
