#include "forms/common/zalaczniki.h"

#include "edeclaration/wartosci.h"
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"

using Dolaczany = WersjaDeklaracji::Dolaczany;

static Formularz *strona(const Dolaczany &zalacznik) {
    return (zmienne().*zalacznik.zalacznik().strona).get();
}

std::pair<QString, QString> rozdziel(const QString &tekst) {
    const qsizetype przecinek = tekst.lastIndexOf(',');
    if (przecinek < 0)
        return {tekst, {}};
    return {tekst.left(przecinek).trimmed(), tekst.mid(przecinek + 1).trimmed()};
}

bool dostosujZalaczniki(const WersjaDeklaracji &wersja) {
    bool dolaczony = false;
    for (const Dolaczany &zalacznik : wersja.zalaczniki)
        if (dolaczZalacznik(zalacznik.zalacznik(),
                            zmienne().FMapa->W(zalacznik.pozycja) == zalacznik.wartosc)) {
            strona(zalacznik)->Zmiana = [&wersja, &zalacznik](int, int pole, GrupaZakladek *) {
                if (zmienne().FormTylkoPodglad || !strona(zalacznik))
                    return;
                zapiszZalacznik(wersja, zalacznik);
                strona(zalacznik)->PrzerysujPola(false, pole);
            };
            // What stood on it before it was taken away, and does not follow from the return.
            wypelnijZalacznik(wersja, zalacznik);
            dolaczony = true;
        }
    return dolaczony;
}

// The first slot is the one behind the result.
static int przedPierwszym(const WersjaDeklaracji &wersja, const Dolaczany &zalacznik) {
    const int okres = zmienne().*wersja.rodzina->pokazany;
    return (zalacznik.wDalszym ? wersja.dalszyBlok(okres) : poczatekBloku(wersja, okres)) +
           zalacznik.miejsce - 1;
}

// The first `ile` stored fields of the page into their slots.
static void zapiszPola(const WersjaDeklaracji &wersja, const Dolaczany &zalacznik, size_t ile) {
    const std::vector<int> &pola = zalacznik.zalacznik().zapisywane;
    for (size_t i = 0; i < ile; ++i)
        zmienne().FormData[przedPierwszym(wersja, zalacznik) + 1 + int(i)] =
            strona(zalacznik)->Pole[pola[i]].tresc;
}

void zapiszZalacznik(const WersjaDeklaracji &wersja, const Dolaczany &zalacznik) {
    if (strona(zalacznik) && !zmienne().FormTylkoPodglad)
        zapiszPola(wersja, zalacznik, zalacznik.zalacznik().zapisywane.size());
}

void wypelnijZalacznik(const WersjaDeklaracji &wersja, const Dolaczany &zalacznik) {
    if (!strona(zalacznik))
        return;
    int miejsce = przedPierwszym(wersja, zalacznik);
    for (const int pole : zalacznik.zalacznik().zapisywane)
        strona(zalacznik)->Pole[pole].tresc = std::as_const(zmienne().FormData)[++miejsce];
    for (const int pole : zalacznik.zalacznik().zablokowane)
        strona(zalacznik)->Pole[pole].editable = false;
}

void przepiszPodatnika(const WersjaDeklaracji &wersja, const Dolaczany &zalacznik) {
    if (!strona(zalacznik))
        return;
    const FormMapa &f = *zmienne().FMapa;
    const auto wpisz = [&](size_t ktore, const QString &tekst) {
        strona(zalacznik)->p(zalacznik.zalacznik().zapisywane[ktore], tekst);
    };
    // A name without both its parts is left out: half of it would pass for the whole.
    const auto czesci = [](const QString &tekst) {
        const auto para = rozdziel(tekst);
        return para.first.isEmpty() || para.second.isEmpty() ? std::pair<QString, QString>() : para;
    };
    wpisz(0, f.T(1));
    // A company that files as a person stands in the person's place, but under its name and REGON.
    const QString ktoSklada = f.T(9, f.W(8) == 2 ? 2 : 1);
    if (f.W(8) == 2 && !Wartosc::SprawdzREGON(rozdziel(ktoSklada).second)) {
        // The date of birth comes last. An owner's record may lack it, and so may what the user typed.
        auto [przedData, data] = rozdziel(ktoSklada);
        const bool zData =
            wersja.dataWNazwie && std::ranges::none_of(data, [](QChar znak) { return znak.isLetter(); });
        const auto [nazwisko, imie] = czesci(zData ? przedData : ktoSklada);
        wpisz(1, nazwisko);
        wpisz(2, imie);
        wpisz(3, zData ? data.removeIf([](QChar znak) { return !znak.isDigit(); }) : QString());
    } else {
        // What was filed may tell the name alone.
        const bool samaNazwa = zmienne().FormTylkoPodglad && wersja.edeklaracja && !wersja.edeklaracja->REGON;
        const auto [nazwa, regon] = samaNazwa ? std::pair(ktoSklada, QString()) : czesci(ktoSklada);
        wpisz(1, nazwa);
        wpisz(2, nazwa);
        wpisz(3, {});
        wpisz(4, regon);
    }
    if (zmienne().FormTylkoPodglad)
        return;
    zapiszPola(wersja, zalacznik, 5);
    wypelnijZalacznik(wersja, zalacznik);
}
