/*
 * Turns the raw text of a field into checked, normalised and displayable values according to its
 * type. The constructor settles the length and the bound that later checks rely on, Sprawdz tests
 * the stored text and may rewrite it, and Pisz builds what is shown without changing the field.
 * Thousands grouping and the caret therefore exist only in the result of Pisz. The functions at
 * the end build fields of common types through the same constructor.
 */
#include "engine/pole.h"

#include "engine/okno.h"
#include "host/tekst.h"

namespace {

bool zZakresem(int typ) {
    return typ >= Typ::Zakres && typ <= 19;
}
bool kwota(int typ) {
    return typ == Typ::Kwota || typ == Typ::KwotaZnak;
}
bool calkowita(int typ) {
    return typ == Typ::Liczba || typ == Typ::LiczbaZnak;
}

QString cyframi(double liczba, int ile) {
    // Drops the fraction and pads with zeros, so 5 in two places gives "05"; a number with more
    // digits than ile keeps them all.
    return QString::number(std::trunc(liczba), 'f', 0).rightJustified(ile, '0');
}

int liczbaZ(const QString &tekst, int od, int ile) {
    return int(wartosc(tekst.mid(od, ile)));
}

// Number of a month brought into 1 to 12; false when it lay outside.
bool poprawMiesiac(int &miesiac) {
    const int dobry = std::clamp(miesiac, 1, 12);
    // exchange hands back the old number, so 13 becomes 12 and the result is false.
    return std::exchange(miesiac, dobry) == dobry;
}

int dniMiesiaca(int miesiac, int rok) {
    if (miesiac == 2)
        return (rok % 4 == 0 && rok % 100 != 0) || rok % 400 == 0 ? 29 : 28;
    return miesiac == 4 || miesiac == 6 || miesiac == 9 || miesiac == 11 ? 30 : 31;
}

} // namespace

CPole::CPole(const BudowaPola &b)
    : pos(b.pos), size(b.size), _pos(b._pos.value_or(QPointF(b.pos.x() - 10, b.pos.y()))),
      _size(b._size.value_or(QSizeF(b.size.width() + 20, b.size.height()))), tresc(b.tresc),
      poptresc(b.tresc), ilMPprzecinku(b.ilMPprzecinku), typ(b.typ), zerowpis(b.zerowpis),
      kolorTla(b.kolorTla), dl(int(b.dl)), pola(b.pola), editable(b.editable), sumator(b.sumator),
      opcje(b.opcje), opcjeDzielLinie(b.opcjeDzielLinie) {
    if (typ == Typ::NIP)
        dl = LICZBAPOLNIPWFORMULARZACH();
    else if (typ == Typ::Data)
        dl = 8;
    else if (typ == Typ::MiesiacRok)
        dl = 6;
    else if (typ == Typ::Wybor)
        dl = std::max(dl, 2);
    else if (typ == Typ::Lista && opcje.empty())
        opcje = {{{}, "brak opcji"}};
    else if (kwota(typ) || zZakresem(typ)) {
        // The bound decides how many characters may be typed; a bound of 100 is the usual value and leaves
        // room.
        zakres = b.dl;
        // A bound of 31 leaves two characters, 100 leaves 3 + 15 = 18, and a negative bound, which
        // stands for none, leaves 100.
        dl = b.dl < 0 ? 100 : int(STRTRIM(b.dl, 0).size()) + (b.dl == 100 ? 15 : 0);
    }
}

CPole &CPole::UstalPoleGlowne(int numer, int ile) {
    nrPolaGlownego = numer;
    nDzielDlaPolaGlownego = ile;
    return *this;
}

// A value beyond its bound gives false even when normalizuj has just replaced it, while a
// corrected date gives true. Valid dates and numbers with leading zeros are rewritten without
// normalizuj, too.
bool CPole::Sprawdz(bool normalizuj) {
    // An empty field stays empty: a month made "00" would be made January by the next check.
    if (tresc.isEmpty())
        return true;
    const double n = wartosc(tresc);
    if (zZakresem(typ)) {
        if (n > zakres && editable) {
            if (normalizuj)
                tresc = STRTRIM(zakres, 0);
            return false;
        }
        // A zero is refused only once the field is full, so that typing can go on: with a bound of
        // 31 in a ZakresOd1 field, "0" passes and "00" becomes "1".
        if (n < 1 && (typ == Typ::ZakresOd1 || typ == Typ::DwieCyfry) && tresc.size() >= dl) {
            if (normalizuj)
                tresc = "1";
            return false;
        }
        if (typ == Typ::DwieCyfry)
            tresc = cyframi(n, 2);
        if (typ == Typ::CzteryCyfry)
            tresc = cyframi(n, 4);
    }
    if (typ == Typ::NIP && normalizuj) {
        if (zmienne().FormNIPBezKresek)
            tresc.remove('-');
        dl = LICZBAPOLNIPWFORMULARZACH();
    } else if (typ == Typ::Data) {
        int dzien = liczbaZ(tresc, 0, 2), miesiac = liczbaZ(tresc, 2, 2);
        const int rok = liczbaZ(tresc, 4, 4);
        const bool dobryMiesiac = poprawMiesiac(miesiac);
        // The month has to be corrected first, because it decides the last day. "31022023" becomes
        // "28022023" with normalizuj and is refused without it.
        const int dobryDzien = std::clamp(dzien, 1, dniMiesiaca(miesiac, rok));
        if (!normalizuj && (!dobryMiesiac || dobryDzien != dzien))
            return false;
        tresc = cyframi(dobryDzien, 2) + cyframi(miesiac, 2) + cyframi(rok, 4);
    } else if (typ == Typ::MiesiacRok) {
        int miesiac = liczbaZ(tresc, 0, 2);
        const int rok = liczbaZ(tresc, 2, 4);
        // poprawMiesiac must stand first in the condition: it also corrects the month, and would
        // be skipped while normalising if the order were turned round.
        if (!poprawMiesiac(miesiac) && !normalizuj)
            return false;
        tresc = cyframi(miesiac, 2) + cyframi(rok, 4);
    } else if (calkowita(typ)) {
        if (normalizuj)
            tresc = STRTRIM(n, 0);
        // In cells a 5 becomes "05" where there are two of them, and is moved right by two blanks
        // where there are three.
        if (typ == Typ::Liczba && pola && (dl == 2 || dl == 3))
            tresc = tresc.rightJustified(dl, dl == 2 ? '0' : ' ');
    } else if (kwota(typ)) {
        // Both sides are rounded to the decimals of the field, so digits that would not be kept
        // cannot push an amount over its bound. A negative bound or a computed field has no limit
        // here.
        if (editable && zakres >= 0 && ZAOKRAGLIJ(n, ilMPprzecinku) > ZAOKRAGLIJ(zakres, ilMPprzecinku)) {
            if (normalizuj)
                tresc = STRTRIM(zakres, ilMPprzecinku);
            return false;
        }
        if (normalizuj)
            tresc = STRTRIM(n, ilMPprzecinku);
    }
    return true;
}

QString CPole::Pisz(int kursor) const {
    if (kursor > 0) {
        QString edytowany = tresc;
        if (kwota(typ))
            edytowany.replace('.', ',');
        // The caret position counts from 1, so 1 puts the bar before the first character; a
        // position beyond the text puts it at the end.
        return edytowany.insert(std::min<qsizetype>(kursor - 1, edytowany.size()), '|');
    }
    // A NIP of bare digits gets the dashes that its cells have room for.
    if (typ == Typ::NIP && dl == 13 && tresc.size() == 10 && !tresc.contains('-'))
        return QStringList{tresc.left(3), tresc.mid(3, 3), tresc.mid(6, 2), tresc.mid(8)}.join('-');
    if (!calkowita(typ) && !kwota(typ))
        return tresc;
    const double n = wartosc(tresc);
    if (n == 0 && !zerowpis && !zmienne().lFormWPustePolaWpisujZero)
        return {};
    const int miejsca = calkowita(typ) ? 0 : ilMPprzecinku;
    // Only 0, 2 and 4 decimals are passed on as they are; a field with 3, for example, asks for 6.
    return zTysiacami(n, miejsca == 0 || miejsca == 2 || miejsca == 4 ? miejsca : 6);
}

CPole CPoleDaty(QPointF pos, QSizeF size) {
    return CPole({.pos = pos, .size = size, .typ = Typ::Data, .pola = true});
}

CPole CPoleNIP(QPointF pos, QSizeF size, std::optional<QPointF> _pos, std::optional<QSizeF> _size) {
    // The click box starts 47 units to the left and is 95 wider, so it reaches 48 units beyond the
    // right edge.
    return CPole({.pos = pos,
                  .size = size,
                  ._pos = _pos.value_or(QPointF(pos.x() - 47, pos.y())),
                  ._size = _size.value_or(QSizeF(size.width() + 95, size.height())),
                  .typ = Typ::NIP,
                  .pola = true});
}

CPole CPoleTekst(QPointF pos, QSizeF size, int dl) {
    return CPole({.pos = pos, .size = size, .dl = double(dl)});
}

CPole CPoleZlotowki(QPointF pos, QSizeF size) {
    return CPole({.pos = pos, .size = size, .typ = Typ::Kwota, .dl = -1});
}

CPole CPoleLiczbyCalkowitej(QPointF pos, QSizeF size) {
    // For this type -1 stays in dl as "no limit", whereas for an amount it becomes the bound and
    // dl turns into 100.
    return CPole({.pos = pos, .size = size, .typ = Typ::Liczba, .dl = -1});
}
