// A field of a form page: a rectangle that shows one value. The value is always a text; `typ` says how it is
// checked, shown and edited.
#pragma once

#include "host/powierzchnia.h"
#include "host/tablica.h"

// Kinds of fields. 10 to 19 are whole numbers from 0 up to `zakres`.
namespace Typ {
enum : int {
    Ukryte = -2,      // neither drawn nor selectable
    Wyswietlane = -1, // a text that cannot be selected
    Tekst = 0,
    Liczba = 1,
    NIP = 2,
    Kwota = 3,
    Data = 4,       // DDMMYYYY
    MiesiacRok = 5, // MMYYYY
    LiczbaZnak = 6, // may be negative
    KwotaZnak = 7,  // may be negative
    PESEL = 8,
    Zakres = 10,
    ZakresOd1 = 11,   // at least 1 once the field is full
    DwieCyfry = 12,   // as 11, with a leading zero
    CzteryCyfry = 14, // with leading zeros
    Wybor = 20,       // one of `dl` boxes: "1".."dl", "-1" for none
    Znak = 21,        // a text that the page's change handler decides
    Krzyzyk = 22,     // "1" marked, "0" or "" not
    Skreslenie = 23,  // "delete as appropriate": "0" or "1" is the one kept
    Lista = 30,       // one of `opcje`
};
}

// An option of a list: the code that the field stores, and the text that it shows.
struct Opcja {
    std::optional<int> kod; // none: the field stores the option's position
    QString tekst;
    bool operator==(const Opcja &) const = default;
};

// What a field is made of; whatever is left out takes its usual value.
struct BudowaPola {
    QPointF pos;
    QSizeF size;
    std::optional<QPointF> _pos; // click box: 10 units wider on each side when not given
    std::optional<QSizeF> _size;
    QString tresc;
    int typ = Typ::Tekst;
    double dl = 100; // length; for ranges and amounts the upper bound, negative for none
    bool pola = false;
    bool editable = true;
    int sumator = 0;
    bool zerowpis = false;
    int ilMPprzecinku = 2;
    std::vector<Opcja> opcje;
    Kolor kolorTla = 0;
    bool opcjeDzielLinie = true;
};

class CPole {
public:
    CPole() = default;
    CPole(const BudowaPola &budowa); // NOLINT: a field is written as its parts

    QPointF pos; // lower left corner of the drawing box, form units
    QSizeF size;
    QPointF _pos; // the box in which a click selects the field, and its frame while it is edited
    QSizeF _size;
    QString tresc;    // the value
    QString poptresc; // the value last drawn or selected; a difference to `tresc` is a change
    int ilMPprzecinku = 2;
    bool korzystajZvat7Int = false; // numbers are written rounded to whole zlotys
    int typ = Typ::Tekst;
    bool zerowpis = false; // zero is shown as a number
    Kolor kolorTla = 0;
    QStringList aNiepotrzebneSkreslic;
    int dl = 100; // cells, characters (below 1: no limit) or boxes
    double zakres = 0;
    bool pola = false; // one character a cell
    bool editable = true;
    int sumator = 0; // kind of the summing sheet; 0: none
    double linia = 0; // height of a line, where one long text may take several of them
    std::vector<Opcja> opcje;
    bool opcjeDzielLinie = true;
    int nrPolaGlownego = 0;        // first field of a group that shares one long text; 0: none
    int nDzielDlaPolaGlownego = 0; // characters that this field takes before the text goes on in the next one

    // Is the text a valid value? With `normalizuj` it is also brought into the normal form of its type.
    bool Sprawdz(bool normalizuj);
    // The text to show; with a caret position above 0 the text being edited, with "|" before that character.
    QString Pisz(int kursor) const;
    CPole &UstalPoleGlowne(int numer, int ile);
};

// Fields that summing sheets, identifier blocks and the host make by hand.
CPole CPoleDaty(QPointF pos, QSizeF size);
CPole CPoleNIP(QPointF pos, QSizeF size, std::optional<QPointF> _pos = {}, std::optional<QSizeF> _size = {});
CPole CPoleTekst(QPointF pos, QSizeF size, int dl = 100);
CPole CPoleZlotowki(QPointF pos, QSizeF size);
CPole CPoleLiczbyCalkowitej(QPointF pos, QSizeF size);
