// Key codes: characters as themselves, other keys 65536 + number, with Shift 131072 more.
#pragma once

#include <QKeyEvent>

namespace Klawisz {
enum : int {
    CtrlC = 3,
    Backspace = 8,
    Tab = 9,
    CtrlEnter = 10,
    Enter = 13,
    CtrlV = 22,
    Esc = 27,
    Spacja = 32,
    F10 = 65657,
    End = 65571,
    Home = 65572,
    Lewo = 65573,
    Gora = 65574,
    Prawo = 65575,
    Dol = 65576,
    Delete = 65582,
    ShiftTab = 131081,
    ShiftInsert = 196653,
};
}

// The code of a pressed key; 0 for keys that the forms don't know. Letters keep their Unicode number.
int kodKlawisza(const QKeyEvent &zdarzenie);

// Does the key write a character?
constexpr bool znakowy(int klawisz) {
    return klawisz >= 32 && klawisz < 65536 && klawisz != 127;
}
