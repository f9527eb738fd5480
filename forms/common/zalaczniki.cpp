#include "forms/common/zalaczniki.h"

#include "edeclaration/wartosci.h"
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/common/osoba.h"

using Dolaczany = WersjaDeklaracji::Dolaczany;

static Formularz *strona(const Dolaczany &zalacznik) {
    return (zmienne().*zalacznik.zalacznik().strona).get();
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
    const int okres = *wersja.rodzina->pokazany;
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

// Who files the return, as an attached page shows it behind the tax number: surname, first name and date of
// birth, maybe PESEL, or a company's name (in both places), no date, and REGON.
static QStringList ktoSklada(const WersjaDeklaracji &wersja) {
    const FormMapa &f = *zmienne().FMapa;
    const bool osoba = f.W(8) == 2;
    const QString podany = f.T(9, osoba ? 2 : 1);

    // A company that files as a person stands in the person's place, but under its name and REGON.
    if (osoba && !Wartosc::SprawdzREGON(rozdziel(podany).second)) {
        const OsobaFizyczna kto = osobaZDeklaracji(wersja);
        const bool caly = !kto.nazwisko.isEmpty() && !kto.imie.isEmpty();
        QStringList pola = {caly ? kto.nazwisko : QString(), caly ? kto.imie : QString(), kto.dataUrodzenia};
        if (!kto.PESEL.isEmpty())
            pola << kto.PESEL;
        return pola;
    }
    const auto [nazwa, regon] = nazwaIREGON(podany);
    return {nazwa, nazwa, {}, regon};
}

void przepiszPodatnika(const WersjaDeklaracji &wersja, const Dolaczany &zalacznik) {
    if (!strona(zalacznik))
        return;
    const std::vector<int> &pola = zalacznik.zalacznik().zapisywane;
    size_t ktore = 0;
    strona(zalacznik)->p(pola[ktore], zmienne().FMapa->T(1));
    for (const QString &tekst : ktoSklada(wersja))
        strona(zalacznik)->p(pola[++ktore], tekst);
    // Where the return doesn't tell a person's PESEL the user's stays, but not the REGON of a company.
    if (const int numer = pola[4]; ktore < 4 && Wartosc::SprawdzREGON(strona(zalacznik)->Pole[numer].tresc))
        strona(zalacznik)->p(numer, QString());
    if (zmienne().FormTylkoPodglad)
        return;
    zapiszPola(wersja, zalacznik, 5);
    wypelnijZalacznik(wersja, zalacznik);
}
