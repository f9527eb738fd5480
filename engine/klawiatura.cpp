// The keyboard on a page: from field to field and from page to page, and where the other keys go.
#include "engine/okno.h"
#include "engine/pokaz.h"
#include "engine/sumator.h"
#include "host/klawisze.h"

#include <QClipboard>
#include <QGuiApplication>

// Both the type and the height count: a text field no taller than najwyzszaLinia is a single line,
// and with no field chosen the answer is false.
bool Formularz::poleMultilini() const {
    const CPole *pole = Pole.wez(aktPole);
    return pole && pole->typ == Typ::Tekst && pole->size.height() > najwyzszaLinia;
}

// With no active field there is nothing to leave and the answer is true. Otherwise Odznacz
// decides, and on false the callers stop, so the user stays in the field.
bool Formularz::opusc(GrupaZakladek *Z, Zakladka *Zz) {
    return aktPole <= 0 || Odznacz(aktPole, Z, Zz);
}

// The order of the tests matters: an open summing sheet takes the key first, then come closing and
// movement, and only what is left edits the field that is active after the movement.
void Formularz::Klawiatura(int klawisz, GrupaZakladek *Z, Zakladka *Zz) {
    if (ilPole < 1 || Z->wybrana() != Zz)
        return;
    if (AktSum) {
        // The local pointer keeps the sheet alive for the whole call, even if the key makes the
        // page drop FormSum.
        const std::shared_ptr<Sumator> arkusz = FormSum;
        arkusz->Klawiatura(klawisz, Z, Zz);
        return;
    }
    // The caret counts from 1 and may stand one past the last letter: in "abc" it is at most 4.
    const CPole *pole = Pole.wez(aktPole);
    if (pole) // its text may have been changed behind the caret
        PoleKursor = std::min(PoleKursor, int(pole->tresc.size()) + 1);
    // In a number field divided into cells, a dot or comma isn't typed but moves on like Tab.
    const bool kropkaDalej =
        pole && pole->typ == Typ::Liczba && pole->pola && (klawisz == '.' || klawisz == ',');
    if (klawisz == Klawisz::F10) {
        ZAMKNIJFORMULARZJAKJEST();
        return;
    }
    if (klawisz == Klawisz::Esc) {
        if (JestSum)
            zamknijSumator(Z, Zz);
        return;
    }
    if (klawisz == Klawisz::Gora || klawisz == Klawisz::ShiftTab) {
        wstecz(klawisz, Z, Zz);
        return;
    }
    // A true answer from naprzod means that the key still has work to do in the active field, such
    // as Enter adding a line or opening a summing sheet. On false the key is used up.
    if ((klawisz == Klawisz::Dol || klawisz == Klawisz::Tab || klawisz == Klawisz::Enter || kropkaDalej) &&
        !naprzod(klawisz, Z, Zz))
        return;

    // Taken again because the movement may have changed the active field, or left none.
    pole = Pole.wez(aktPole);
    if (!pole)
        return;
    if (klawisz == Klawisz::ShiftInsert || klawisz == Klawisz::CtrlV) {
        // A summed field isn't pasted into, even when it may be changed; typing in it leads to its
        // sheet.
        if (!moznaZmieniac() || pole->sumator > 0)
            return;
        Wklej(QGuiApplication::clipboard()->text());
        // The handler runs before the drawing, so what it changes in other fields is shown at
        // once.
        if (Zmiana)
            Zmiana(nr, aktPole, Z);
        POKAZ(*this, Z, Zz, true);
        POKAZPOLE(*this, Z, Zz, aktPole, true);
    } else if (klawisz == Klawisz::CtrlC) {
        QGuiApplication::clipboard()->setText(Kopiuj().replace('\r', '\n')); // as other programs end lines
    } else if (pole->sumator > 0) {
        if (moznaZmieniac() && (znakowy(klawisz) || klawisz == Klawisz::Backspace ||
                                klawisz == Klawisz::Delete || klawisz == Klawisz::Enter))
            otworzSumator(Z, Zz);
    } else if (moznaZmieniac()) {
        if (klawisz == Klawisz::CtrlEnter || klawisz == Klawisz::Enter) {
            if (poleMultilini())
                dodajLinie(Z, Zz);
        } else
            edytuj(klawisz, Z, Zz);
    }
}

void Formularz::wstecz(int klawisz, GrupaZakladek *Z, Zakladka *Zz) {
    if (klawisz == Klawisz::Gora && poleMultilini()) {
        // To the end of the line above, if there is one.
        const QString &tekst = std::as_const(Pole)[aktPole].tresc;
        // In "ab\rcd" with the caret at 5 the search starts at index 3 and finds the line end at
        // 2, so the caret goes to 3, just after "b". Caret 1 is excluded because it would give -1,
        // which lastIndexOf takes as the last character.
        if (const qsizetype koniec = PoleKursor > 1 ? tekst.lastIndexOf('\r', PoleKursor - 2) : -1;
            koniec >= 0) {
            PoleKursor = int(koniec) + 1;
            POKAZPOLE(*this, Z, Zz, aktPole, true);
            return;
        }
    }
    if (!opusc(Z, Zz))
        return;
    // Starts below the field just left, or at the last one if none was: 4 leads to 3, and 0 on a
    // page of 9 fields leads to 9. Fields with a negative type are passed over.
    for (int i = (poleOpuszczone > 0 ? poleOpuszczone : ilPole + 1) - 1; i >= 1; --i)
        if (std::as_const(Pole)[i].typ >= 0) {
            Zaznacz(i, Z, Zz, false, {}, true);
            return;
        }
    const std::shared_ptr<Formularz> poprzednia =
        nr > nrmin && nr > 0 ? std::as_const(zmienne().F)[nr - 1] : nullptr;
    if (poprzednia && Z->zakladka(nr - 1)) {
        // The field to enter is set on the neighbouring page before its tab gets the focus.
        poprzednia->aktPoleP = poprzednia->ilPole;
        while (poprzednia->aktPoleP > 1 && std::as_const(poprzednia->Pole)[poprzednia->aktPoleP].typ < 0)
            --poprzednia->aktPoleP;
        Z->zakladka(nr - 1)->skupienie();
        return;
    }
    // There is nowhere to go, so the field just left is chosen again.
    Zaznacz(poleOpuszczone, Z, Zz, false, {}, true);
}

bool Formularz::naprzod(int klawisz, GrupaZakladek *Z, Zakladka *Zz) {
    if (poleMultilini()) {
        if (klawisz == Klawisz::Enter && moznaZmieniac())
            return true; // a line end
        const QString &tekst = std::as_const(Pole)[aktPole].tresc;
        // In "ab\rcd" with the caret at 2 the line end is found at index 2 and the caret goes to
        // 4, before "c". On the last line nothing is found and the arrow leaves the field.
        if (const qsizetype koniec = tekst.indexOf('\r', PoleKursor - 1);
            klawisz == Klawisz::Dol && koniec >= 0) {
            PoleKursor = int(koniec) + 2;
            POKAZPOLE(*this, Z, Zz, aktPole, true);
            return false;
        }
    }
    // Reads aktPole when called, so after Zaznacz it tells of the newly chosen field.
    const auto sumowane = [this] { return aktPole > 0 && std::as_const(Pole)[aktPole].sumator > 0; };
    if (klawisz == Klawisz::Enter && sumowane() && moznaZmieniac())
        return true; // opens the summing sheet
    if (!opusc(Z, Zz))
        return false;
    for (int i = poleOpuszczone + 1; i <= ilPole; ++i)
        if (std::as_const(Pole)[i].typ >= 0) {
            Zaznacz(i, Z, Zz, false, {}, true);
            // True on a summed field lets the same Enter that arrived there open its sheet.
            return sumowane();
        }
    // Past the last field of a sheet the sheet closes; there is no next page to go to from it.
    if (JestSum) {
        zamknijSumator(Z, Zz);
        return false;
    }
    const std::shared_ptr<Formularz> nastepna =
        nr > 0 && nr < nrmax ? std::as_const(zmienne().F)[nr + 1] : nullptr;
    if (nastepna && Z->zakladka(nr + 1)) {
        nastepna->aktPoleP = 1;
        while (nastepna->aktPoleP < nastepna->ilPole &&
               std::as_const(nastepna->Pole)[nastepna->aktPoleP].typ < 0)
            ++nastepna->aktPoleP;
        Z->zakladka(nr + 1)->skupienie();
        return false;
    }
    Zaznacz(poleOpuszczone, Z, Zz, false, {}, true);
    return false;
}
