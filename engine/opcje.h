// The user's lasting choices for the forms, read from and written to the host's settings.
#pragma once

#include "engine/zmienne.h"
#include "host/ustawienia.h"

// An option of the company: its key in the settings and the variable that holds it. A family of forms
// registers its own, as static values beside its exported names:
//     static const OpcjaFirmy opcje[] = {{"Vat12Firma", zmienne().Vat12Firma}};
// One that isn't stored gets `domyslna`; without it the default is what the variable holds when it is
// registered.
struct OpcjaFirmy {
    OpcjaFirmy(const QString &klucz, bool &zmienna, std::optional<bool> domyslna = {});
    OpcjaFirmy(const QString &klucz, QString &zmienna);
};

// Of the whole program; the company's follow with their defaults.
void WCZYTAJOPCJEFORMULARZYOGOLNE(const Ustawienia &ustawienia);
void ZAPISZOPCJEFORMULARZYOGOLNE(Ustawienia &ustawienia);

// Of one company. Without the defaults, what isn't stored stays as it was.
void WCZYTAJOPCJEFORMULARZYDLAFIRMY(const Ustawienia &ustawienia, bool domyslne = false);
void ZAPISZOPCJEFORMULARZYDLAFIRMY(Ustawienia &ustawienia);

// Of one company, in the settings that the program reads when it starts: for choices that are made in a
// dialog and hold from then on.
void zapamietajOpcje();
