// The in-place editor: what a key does to the text of the field being edited, by the field's type.
#include "engine/pokaz.h"
#include "host/klawisze.h"
#include "host/komunikaty.h"
#include "host/tekst.h"

namespace {
// Identifiers and dates keep their cells: a new character takes the place of the old one.
bool nadpisywane(int typ) {
    return typ == Typ::NIP || typ == Typ::Data || typ == Typ::MiesiacRok;
}
bool kwota(int typ) {
    return typ == Typ::Kwota || typ == Typ::KwotaZnak;
}
bool zZakresem(int typ) {
    return typ >= Typ::Zakres && typ <= 19;
}

// The character as the field keeps it (a comma in an amount becomes a point), or nothing when it does not
// take it.
std::optional<QChar> znakPola(const CPole &pole, QChar znak) {
    const bool liczbowe = (pole.typ >= Typ::Liczba && pole.typ <= Typ::KwotaZnak) || zZakresem(pole.typ);
    if (!liczbowe)
        return znak;
    if (znak >= u'0' && znak <= u'9')
        return nadpisywane(pole.typ) || zZakresem(pole.typ) || pole.tresc.size() < 50 ? std::optional(znak)
                                                                                      : std::nullopt;
    if (znak == u'-' && pole.typ == Typ::NIP && !zmienne().FormNIPBezKresek)
        return znak;
    if ((znak == u'.' || znak == u',') && kwota(pole.typ) && !pole.tresc.contains('.'))
        return u'.';
    return std::nullopt;
}
} // namespace

void Formularz::edytuj(int klawisz, GrupaZakladek *Z, Zakladka *Zz) {
    CPole &pole = Pole[aktPole];
    const bool wLewo = klawisz == Klawisz::Lewo, wPrawo = klawisz == Klawisz::Prawo;
    switch (pole.typ) {
    case Typ::Krzyzyk:
    case Typ::Skreslenie:
        if (klawisz == Klawisz::Spacja || wLewo || wPrawo) {
            pole.tresc = wartosc(pole.tresc) == 0 ? "1" : "0";
            zglosWybor(Z, Zz);
        }
        return;
    case Typ::Lista:
        if (znakowy(klawisz) || wLewo || wPrawo || klawisz == Klawisz::Backspace) {
            const int ile = int(pole.opcje.size());
            int n =
                UstalIndeksOpcji(pole.tresc, pole.opcje) + (wLewo || klawisz == Klawisz::Backspace ? -1 : 1);
            if (klawisz >= '1' && klawisz <= '9')
                n = klawisz - '0';
            n = n < 1 ? ile : n > ile ? 1 : n;
            pole.tresc = QString::number(UstalOpcjeZIndeksu(n, pole.opcje));
            zglosWybor(Z, Zz);
        }
        return;
    case Typ::Wybor:
        if (klawisz == Klawisz::Spacja)
            pole.tresc = "-1";
        else if (wLewo)
            pole.tresc = QString::number(wartosc(pole.tresc) <= 1 ? pole.dl : int(wartosc(pole.tresc)) - 1);
        else if (wPrawo)
            pole.tresc = QString::number(
                wartosc(pole.tresc) >= pole.dl ? 1 : std::max(1, int(wartosc(pole.tresc)) + 1));
        else
            return;
        zglosWybor(Z, Zz);
        return;
    case Typ::Znak:
        if (znakowy(klawisz)) { // the change handler decides the text; it must see a change
            pole.poptresc = "a";
            zglosWybor(Z, Zz);
            return;
        }
        break;
    default:
        break;
    }

    const int dlugosc = int(pole.tresc.size());
    if (znakowy(klawisz)) {
        pisz(klawisz, Z, Zz);
        return;
    }
    if (wLewo)
        PoleKursor = std::max(1, PoleKursor - 1);
    else if (wPrawo)
        PoleKursor = std::min(dlugosc + 1, PoleKursor + 1);
    else if (klawisz == Klawisz::Home)
        PoleKursor = 1;
    else if (klawisz == Klawisz::End)
        PoleKursor = dlugosc + 1;
    else if (klawisz == Klawisz::Backspace && PoleKursor > 1) {
        --PoleKursor;
        if (nadpisywane(pole.typ) && PoleKursor < dlugosc)
            pole.tresc[PoleKursor - 1] = ' ';
        else
            pole.tresc.remove(PoleKursor - 1, 1);
    } else if (klawisz == Klawisz::Delete && PoleKursor <= dlugosc) {
        if (nadpisywane(pole.typ) && PoleKursor < dlugosc)
            pole.tresc[PoleKursor - 1] = ' ';
        else
            pole.tresc.remove(PoleKursor - 1, 1);
    } else
        return;
    POKAZPOLE(*this, Z, Zz, aktPole, true);
}

void Formularz::pisz(int klawisz, GrupaZakladek *Z, Zakladka *Zz) {
    CPole &pole = Pole[aktPole];
    const bool zeZnakiem = pole.typ == Typ::LiczbaZnak || pole.typ == Typ::KwotaZnak;
    if (klawisz == '-' && zeZnakiem) {
        // A minus starts the number anew.
        pole.tresc = "-";
        PoleKursor = 2;
    } else if (nadpisywane(pole.typ) || pole.dl < 1 || pole.tresc.size() < pole.dl) {
        if (const std::optional<QChar> znak = znakPola(pole, QChar(klawisz))) {
            if (nadpisywane(pole.typ) && PoleKursor <= pole.tresc.size())
                pole.tresc[PoleKursor - 1] = *znak;
            else
                pole.tresc.insert(PoleKursor - 1, *znak);
            ++PoleKursor;
            if (nadpisywane(pole.typ)) {
                pole.tresc.truncate(pole.dl);
                PoleKursor = std::min(PoleKursor, int(pole.tresc.size()) + 1);
            }
        }
    } else
        return;

    if (zZakresem(pole.typ) || pole.typ == Typ::Kwota) {
        // While it is being typed a number gets no leading zeros.
        CPole proba = pole;
        if (proba.typ == Typ::DwieCyfry)
            proba.typ = Typ::ZakresOd1;
        if (proba.typ == Typ::CzteryCyfry)
            proba.typ = Typ::Zakres;
        if (!proba.Sprawdz(false)) {
            aktPoleP = aktPole;
            komunikat("Wartość spoza zakresu", "Błąd");
            if (zmienne().ZFormularz != Z) // the host has closed the form meanwhile
                return;
            Zz->skupienie();
        }
    }
    POKAZPOLE(*this, Z, Zz, aktPole, true);
}

void Formularz::dodajLinie(GrupaZakladek *Z, Zakladka *Zz) {
    CPole &pole = Pole[aktPole];
    if (pole.dl < 1 || pole.tresc.size() + 2 < pole.dl) {
        pole.tresc.insert(PoleKursor - 1, '\r');
        ++PoleKursor;
    }
    POKAZPOLE(*this, Z, Zz, aktPole, true);
}
