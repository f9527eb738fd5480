// The field being edited: selecting and leaving it, and the first step of every change handler.
#include "engine/pokaz.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/tekst.h"

namespace {

bool liczbowe(const CPole &pole) {
    return pole.typ == Typ::Liczba || pole.typ == Typ::LiczbaZnak || pole.typ == Typ::Kwota ||
           pole.typ == Typ::KwotaZnak;
}

// Scrolls until the field's frame is in view; true when anything moved. Above and below the field some of the
// form stays visible, so that the next field does not come as a surprise.
bool przewinDoPola(const Formularz &strona, const CPole &pole, QSizeF widok) {
    SuwakFormularza *poziomy = zmienne().oScrH, *pionowy = zmienne().oScrV;
    if (!poziomy || !pionowy)
        return false;
    const double sx = strona.wX / strona.pX, sy = strona.wY / strona.pY;
    const double x1 = pole._pos.x() * sx + strona.XX, x2 = x1 + pole._size.width() * sx;
    const double y1 = pole._pos.y() * sy + strona.YY, y2 = y1 + pole._size.height() * sy;
    const double h = poziomy->value(), v = std::max(0.0, strona.wY - pionowy->value() - pionowy->pageStep());
    if (y1 >= v && y2 <= v + widok.height() && x1 >= h && x2 <= h + widok.width())
        return false;
    const double margines = 80 * sx;
    double x = h, y = v;
    if (y1 < v + margines)
        y = std::max(0.0, y1 - margines);
    else if (y2 > v + widok.height() - margines)
        y = y2 - widok.height() + margines;
    if (x1 < h || (x2 > h + widok.width() && x2 - x1 >= widok.width()))
        x = x1;
    else if (x2 > h + widok.width())
        x = x2 - widok.width();
    poziomy->ustaw(x);
    pionowy->ustaw(std::max(0.0, strona.wY - y - pionowy->pageStep()));
    return true;
}

} // namespace

void Formularz::Zaznacz(int numer, GrupaZakladek *Z, Zakladka *Zz, bool mysz, QPointF klik, bool pokaz) {
    if (numer < 1 || numer > ilPole)
        return;
    CPole &pole = Pole[numer];
    if (pole.typ < 0) {
        if (pokaz)
            POKAZPOLE(*this, Z, Zz, numer, false);
        aktPole = 0;
        return;
    }
    PoleKursor = int(pole.tresc.size()) + 1;
    aktPole = numer;
    aktPoleP = 0;
    if (mysz) {
        const bool arkusz = pole.sumator > 0;
        MyszkaKlik(klik, pole.typ != Typ::Tekst, Z, Zz);
        if (arkusz)
            return;
    }
    // Typing into an empty amount starts on an empty field; that alone is no change.
    if (liczbowe(pole) && pole.editable && !zmienne().FormTylkoPodglad && wartosc(pole.tresc) == 0) {
        pole.tresc.clear();
        PoleKursor = 1;
    }
    pole.poptresc = pole.tresc;
    if (pokaz)
        POKAZPOLE(*this, Z, Zz, numer, true);
    if (Z && przewinDoPola(*this, pole, Z->realSize() - QSizeF(60, 80)) && pokaz)
        POKAZ(*this, Z, Zz, false);
}

bool Formularz::Odznacz(int numer, GrupaZakladek *Z, Zakladka *Zz) {
    CPole *pole = Pole.wez(numer);
    if (!pole)
        return true;
    const bool podglad = zmienne().FormTylkoPodglad;
    if (!podglad && !pole->Sprawdz(false)) {
        aktPoleP = aktPole;
        komunikat("Wartość nieprawidłowa", "Błąd");
        return false;
    }
    aktPole = 0;
    aktPoleP = 0;
    poleOpuszczone = numer;
    przerysuj = false;
    if (!podglad) {
        pole->Sprawdz(true);
        if (Zmiana)
            Zmiana(nr, numer, Z);
    }
    POKAZPOLE(*this, Z, Zz, numer, false);
    if (przerysuj)
        POKAZ(*this, Z, Zz, false);
    return true;
}

bool FORMULARZZMIANA(int strona, int pole, bool wszystko) {
    const std::shared_ptr<Formularz> ta = std::as_const(zmienne().F)[strona];
    if (pole <= 0 || !ta)
        return false;
    ta->przerysuj = wszystko;
    if (wszystko)
        return true;
    CPole *zmienione = ta->Pole.wez(pole);
    return zmienione && zmienione->tresc != zmienione->poptresc && zmienione->Sprawdz(false);
}

static const Eksport eksport[] = {{"FORMULARZZMIANA", FORMULARZZMIANA}};
