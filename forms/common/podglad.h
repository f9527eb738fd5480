// A form that the host wants to be looked at, not worked on.
#pragma once

#include "engine/zmienne.h"

// Does it open so? Not while somebody works on another. It's an empty one: the declaration looked at last has
// nothing to do with it.
inline bool otworzycDoObejrzenia(bool zadane) {
    ZmienneFormularza &z = zmienne();
    if (!zadane || (z.JestFormularz && !z.FormTylkoPodglad))
        return false;
    z.FormWypelnijPodglad = nullptr;
    return true;
}
