/*
 * Turns a Qt key event into the one number by which the forms know a key. Named keys are settled
 * first, then combinations with Ctrl and Alt, and what remains goes by the text it writes.
 */
#include "host/klawisze.h"

int kodKlawisza(const QKeyEvent &e) {
    const bool ctrl = e.modifiers() & Qt::ControlModifier, shift = e.modifiers() & Qt::ShiftModifier;
    switch (e.key()) {
    case Qt::Key_Return:
    case Qt::Key_Enter:
        return ctrl ? Klawisz::CtrlEnter : Klawisz::Enter;
    case Qt::Key_Tab:
        return ctrl ? 0 : shift ? Klawisz::ShiftTab : Klawisz::Tab;
    // Qt reports Tab with Shift as a key of its own.
    case Qt::Key_Backtab:
        return Klawisz::ShiftTab;
    case Qt::Key_Backspace:
        return Klawisz::Backspace;
    case Qt::Key_Escape:
        return Klawisz::Esc;
    case Qt::Key_Insert:
        return shift ? Klawisz::ShiftInsert : 0;
    case Qt::Key_Delete:
        return Klawisz::Delete;
    case Qt::Key_Home:
        return Klawisz::Home;
    case Qt::Key_End:
        return Klawisz::End;
    case Qt::Key_Left:
        return Klawisz::Lewo;
    case Qt::Key_Right:
        return Klawisz::Prawo;
    case Qt::Key_Up:
        return Klawisz::Gora;
    case Qt::Key_Down:
        return Klawisz::Dol;
    case Qt::Key_F10:
        return Klawisz::F10;
    default:
        break;
    }
    // Control with Alt is the right Alt key, which writes Polish letters.
    const bool alt = e.modifiers() & Qt::AltModifier;
    if (alt && !ctrl)
        return 0; // calls menus and buttons
    // Of the other combinations with Ctrl only copy and paste have a code.
    if (ctrl && !alt)
        return e.key() == Qt::Key_C ? int(Klawisz::CtrlC) : e.key() == Qt::Key_V ? int(Klawisz::CtrlV) : 0;
    const QString tekst = e.text();
    // A control character, or a text of more than one UTF-16 unit, gives 0.
    return tekst.size() == 1 && tekst[0].isPrint() ? tekst[0].unicode() : 0;
}
