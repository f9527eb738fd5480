// What backgrounds and fields are drawn with: lines, boxes, texts in boxes and in cells, choice marks.
// Points come in form units and reach the surface in its own.
#include "engine/zmienne.h"
#include "host/tekst.h"

#include <numbers>

// --- text
// ---------------------------------------------------------------------------------------------------------

Czcionka pismoPola(double wysokosc) {
    return {0.9 * wysokosc, wysokosc / 3};
}

// Only the width of the letters shrinks, their height stays: a text of 125 in a box of 100 gets
// 0.8 of its letter width. A width of 0 means that there is no limit.
Czcionka zwezone(Czcionka pismo, const QString &tekst, double szerokosc) {
    const double cala = szerokoscTekstu(tekst, pismo);
    if (szerokosc > 0 && cala > szerokosc)
        pismo.szerokosc *= szerokosc / cala;
    return pismo;
}

namespace {

// A line ends after its last whole word, within a word only where that is wider than the box.
std::vector<LiniaTekstu> podzielNaLinie(const QString &tekst, const std::vector<double> &szerokosci,
                                        double miejsca) {
    // The lines hold positions in the text, not copies: od counts from 1 and ile is a number of
    // characters. The widths are those of letters that are not narrowed.
    std::vector<LiniaTekstu> linie;
    const int dlugosc = int(tekst.size());
    for (int od = 0; od < dlugosc;) {
        double zajete = 0;
        // poSlowie remembers the place after the last blank and equals od as long as the line has
        // none.
        int koniec = od, poSlowie = od;
        for (; koniec < dlugosc && tekst[koniec] != u'\r'; ++koniec) {
            zajete += szerokosci[size_t(koniec)];
            if (tekst[koniec] == u' ')
                poSlowie = koniec + 1; // a blank may stand beyond the edge
            else if (zajete > miejsca)
                break;
        }
        // A carriage return is taken into the line that it ends. Otherwise the line goes back to
        // the last blank: "ala ma kota" with room for eight equal characters overflows at the "o"
        // and is cut after "ala ma ", so "kota" starts the next line.
        if (koniec < dlugosc)
            koniec = tekst[koniec] == u'\r' ? koniec + 1 : poSlowie > od ? poSlowie : koniec;
        // Without this way out od would no longer advance and the loop would never end.
        if (koniec == od)
            break; // not one letter fits
        linie.push_back({od + 1, koniec - od});
        od = koniec;
    }
    return linie;
}

} // namespace

// Tries ever narrower letters at full height first, then smaller ones, and takes the first setting
// whose lines fit the height. The character widths are measured only once for all attempts.
TekstWLiniach zlozWLinie(const QString &tekst, QSizeF pole, double wysokosc, bool wSrodku) {
    const Czcionka pismo = pismoPola(wysokosc);
    const std::vector<double> szerokosci = szerokosciZnakow(tekst, pismo);
    const auto zlozone = [&](double zwezenie, double zmniejszenie = 1) {
        // Instead of scaling each character the room is enlarged: letters at half width fit as
        // much as full ones in a box twice as wide.
        auto linie = podzielNaLinie(tekst, szerokosci, pole.width() / zwezenie);
        const double odstep = (wysokosc + 5) * zmniejszenie;
        // The 5 added to the height makes up for the gap below the last line, which needs no room.
        // At a line height of 30 the step is 35, so three lines take 105 and still fit a box of
        // 100.
        const double wolne = pole.height() + 5 - odstep * double(linie.size());
        return TekstWLiniach{{pismo.wysokosc * zmniejszenie, pismo.szerokosc * zwezenie},
                             odstep,
                             wSrodku ? std::max(0.0, wolne / 2) : 0,
                             std::move(linie)};
    };
    const auto miesciSie = [&](const TekstWLiniach &w) {
        return double(w.linie.size()) * w.odstep <= pole.height() + 5;
    };
    for (double zwezenie = 1; zwezenie > 0.5; zwezenie -= 0.05)
        if (TekstWLiniach w = zlozone(zwezenie); miesciSie(w))
            return w;
    // Smaller letters rather than print over the rows below.
    for (double zmniejszenie = 0.9; zmniejszenie > 0.3; zmniejszenie -= 0.05)
        if (TekstWLiniach w = zlozone(0.7 * zmniejszenie, zmniejszenie); miesciSie(w))
            return w;
    // Last resort when no setting fits: full size, with all the lines.
    return zlozone(1);
}

void Formularz::Tekst(QPointF pos, double szerokosc, double wysokosc, const QString &tekst, bool doPrawej,
                      bool srodek) {
    // Line height 0 tells wpisz to keep to a single line; only boxes higher than najwyzszaLinia
    // are broken into several.
    wpisz(pos, {szerokosc, wysokosc}, wysokosc > najwyzszaLinia ? wysokoscLinii : 0, tekst, doPrawej, srodek);
}

void Formularz::wpisz(QPointF pos, QSizeF size, double wysokoscLinii, const QString &tekst, bool doPrawej,
                      bool srodek) {
    if (pusty(tekst))
        return;
    const bool wieleLinii = wysokoscLinii > 0;
    const QSizeF pole = naUrzadzenie(size);
    // The y axis points up, so the start moves from the bottom of the box to the bottom of its top
    // line: by 70 for a box of 100 with lines of 30.
    if (wieleLinii)
        pos.ry() += size.height() - wysokoscLinii;
    const double wysoka = naUrzadzenie(QSizeF(0, wieleLinii ? wysokoscLinii : size.height())).height();
    // The letters stand a fifth of the line height above its lower edge, which leaves room for
    // descenders.
    QPointF linia = naUrzadzenie(pos) + QPointF(0, wysoka / 5);
    const auto pisz = [&](const QString &co, const Czcionka &pismo) {
        // The free width goes wholly to the left of a right-aligned text and by half to the left
        // of a centred one; otherwise the text starts at the edge.
        const double wolne = doPrawej || srodek ? pole.width() - szerokoscTekstu(co, pismo) : 0;
        oPSForm->tekst(linia + QPointF(doPrawej ? wolne : wolne / 2, 0), co, pismo);
    };
    oPSForm->kolor(1);
    if (!wieleLinii) {
        pisz(tekst, zwezone(pismoPola(wysoka), tekst, pole.width()));
        return;
    }
    const TekstWLiniach zlozony = zlozWLinie(tekst, pole, wysoka, size.height() <= najwyzszaLinia);
    // Smaller letters begin at the top, too.
    linia.ry() -= zlozony.odGory - 0.8 * (wysoka - zlozony.pismo.wysokosc / 0.9);
    for (const LiniaTekstu &l : zlozony.linie) {
        // The line positions count from 1, mid from 0. Line ends are still in the text: "a\r\nb"
        // is split into "a\r" and "\nb", and neither character may be drawn.
        pisz(tekst.mid(l.od - 1, l.ile).remove('\r').remove('\n'), zlozony.pismo);
        linia.ry() -= zlozony.odstep;
    }
}

// The point given is the line on which the letters stand, so nothing is added to it as in wpisz,
// and the text is never narrowed.
void Formularz::Napis(QPointF liniaPisma, double wysokosc, const QString &tekst, bool gruby) {
    const QSizeF litera = naUrzadzenie(QSizeF(wysokosc / 3, 0.9 * wysokosc));
    oPSForm->kolor(1);
    oPSForm->tekst(naUrzadzenie(liniaPisma), tekst, {litera.height(), litera.width(), gruby});
}

// Characters one to a cell. `krawedzie` holds left and right edge of each cell, as parts of the width.
void Formularz::komorki(QPointF pos, QSizeF size, const QString &tekst, const std::vector<double> &krawedzie,
                        int kursor, bool bezZnakow) {
    const QSizeF rozmiar = naUrzadzenie(size);
    const QPointF linia = naUrzadzenie(pos) + QPointF(0, rozmiar.height() / 5);
    const Czcionka pismo = pismoPola(rozmiar.height());
    // Two edges make a cell. Text beyond the last cell is not drawn.
    const int ile = int(krawedzie.size() / 2);
    oPSForm->kolor(1);
    for (int i = 1; i <= ile; ++i) {
        const double lewo = linia.x() + krawedzie[size_t(2 * i - 2)] * rozmiar.width();
        const double prawo = linia.x() + krawedzie[size_t(2 * i - 1)] * rozmiar.width();
        if (!bezZnakow) {
            // The floor of a cell lies halfway between the lower edge of the field and the line of
            // the letters; the short sides rise from it to that line.
            const double dol = linia.y() - rozmiar.height() / 10;
            oPSForm->linia({lewo, dol}, {prawo, dol});
            oPSForm->linia({prawo, dol}, {prawo, linia.y()});
            oPSForm->linia({lewo, dol}, {lewo, linia.y()});
        }
        QString znak = tekst.mid(i - 1, 1);
        // Measured before the caret is added, so the caret does not enter into the centring of the
        // character.
        const double szerokosc = szerokoscTekstu(znak, pismo);
        // A caret position of 0 draws none. One beyond the last cell, such as 9 of 8, is shown
        // behind the character of the last cell.
        if (kursor == i)
            znak.prepend('|');
        else if (kursor > ile && i == ile)
            znak += '|';
        oPSForm->tekst({(lewo + prawo - szerokosc) / 2, linia.y()}, znak, pismo);
    }
}

void Formularz::TekstPola(QPointF pos, double szerokosc, double wysokosc, const QString &tekst, int ile,
                          int kursor, bool bezZnakow) {
    std::vector<double> krawedzie;
    // Neighbouring cells share an edge: four of them give 0, 0.25, 0.25, 0.5 and so on.
    for (int i = 0; i < ile; ++i)
        krawedzie.insert(krawedzie.end(), {double(i) / ile, double(i + 1) / ile});
    komorki(pos, {szerokosc, wysokosc}, tekst, krawedzie, kursor, bezZnakow);
}

void Formularz::TekstData(QPointF pos, double szerokosc, double wysokosc, const QString &tekst, int kursor,
                          bool bezZnakow) {
    // Day, month and year, with half a cell between them.
    komorki(pos, {szerokosc, wysokosc}, tekst,
            {0, 1 / 9., 1 / 9., 2 / 9., 2.5 / 9, 3.5 / 9, 3.5 / 9, 4.5 / 9, 5 / 9., 6 / 9., 6 / 9., 7 / 9.,
             7 / 9., 8 / 9., 8 / 9., 1},
            kursor, bezZnakow);
}

void Formularz::TekstDataM(QPointF pos, double szerokosc, double wysokosc, const QString &tekst, int kursor,
                           bool bezZnakow) {
    // Six cells and a gap of half a cell after the month make 6.5 parts, so the year begins at
    // 2.5.
    komorki(pos, {szerokosc, wysokosc}, tekst,
            {0, 1 / 6.5, 1 / 6.5, 2 / 6.5, 2.5 / 6.5, 3.5 / 6.5, 3.5 / 6.5, 4.5 / 6.5, 4.5 / 6.5, 5.5 / 6.5,
             5.5 / 6.5, 1},
            kursor, bezZnakow);
}

// --- lines and boxes
// ----------------------------------------------------------------------------------------------

namespace {
// Thick lines are the user's choice, and show only where a page is large enough for them.
bool grubeLinie(const Formularz &strona) {
    return zmienne().FormGrubeLinie.value_or(false) && strona.wX > 1000;
}
} // namespace

QRectF Formularz::PoliczProst(QPointF a, QPointF b) const {
    // The corners are taken as they come: if b lies left of a or below it in the surface's
    // coordinates, the rectangle has a negative width or height.
    return QRectF(naUrzadzenie(a), naUrzadzenie(b));
}

void Formularz::Linia(QPointF a, QPointF b) {
    a = naUrzadzenie(a);
    b = naUrzadzenie(b);
    oPSForm->kolor(1);
    // Only upright and level lines can be thickened, as a filled bar reaching one unit to either
    // side; a slanting line stays thin. The comparison is made after the conversion to surface
    // units.
    if (grubeLinie(*this) && a.x() == b.x())
        oPSForm->prostokat(a - QPointF(1, 0), b + QPointF(1, 0), true);
    else if (grubeLinie(*this) && a.y() == b.y())
        oPSForm->prostokat(a - QPointF(0, 1), b + QPointF(0, 1), true);
    else
        oPSForm->linia(a, b);
}

// The frame of a box: one unit wide, or two when lines are thick.
void Formularz::ramka(QPointF a, QPointF b, Kolor kolor) {
    oPSForm->kolor(kolor);
    oPSForm->prostokat(naUrzadzenie(a), naUrzadzenie(b));
    if (grubeLinie(*this))
        belki(a, b);
}

void Formularz::ProstG(QPointF a, QPointF b) {
    // belki uses whatever colour is set, so it has to be chosen first. Unlike ramka this draws the
    // bars whether or not thick lines are switched on.
    oPSForm->kolor(1);
    belki(a, b);
}

void Formularz::belki(QPointF a, QPointF b) {
    // The conversion is done here, so callers pass form units; converted points would be converted
    // twice.
    a = naUrzadzenie(a);
    b = naUrzadzenie(b);
    // The bars lie inside the box as long as a is the corner with the smaller coordinates.
    oPSForm->prostokat(a, {a.x() + 1, b.y()}, true);
    oPSForm->prostokat({b.x() - 1, a.y()}, b, true);
    oPSForm->prostokat(a, {b.x(), a.y() + 1}, true);
    oPSForm->prostokat({a.x(), b.y() - 1}, b, true);
}

void Formularz::Prost(QPointF a, QPointF b) {
    ramka(a, b, 1);
}
void Formularz::ProstK(QPointF a, QPointF b, Kolor kolor) {
    ramka(a, b, kolor);
}

void Formularz::ProstW(QPointF a, QPointF b, Kolor kolor) {
    oPSForm->kolor(kolor);
    oPSForm->prostokat(naUrzadzenie(a), naUrzadzenie(b), true);
}

void Formularz::ProstR(QPointF a, QPointF b, Kolor kolor) {
    // The filling comes first, as it would otherwise cover the frame.
    ProstW(a, b, kolor);
    ramka(a, b, 1);
}

void Formularz::FPole(QPointF pos, QSizeF size, const QString &podpis) {
    ProstR(pos, pos + QPointF(size.width(), size.height()), 0);
    // A width of 0 keeps the caption from being narrowed, however small the box.
    Tekst(pos + QPointF(10, size.height() - 30), 0, 36, podpis);
}

void Formularz::GwiazdaUE() {
    // Twelve stars on a circle, each from ten points around its middle.
    static const QPolygonF gwiazda{
        {{0, 9}, {3, 3}, {9, 3}, {4.5, -1.5}, {6, -9}, {0, -4.5}, {-6, -9}, {-4.5, -1.5}, {-9, 3}, {-3, 3}}};
    oPSForm->kolor(zmienne().FormKolor2);
    for (int i = 0; i < 12; ++i) {
        // Steps of 30 degrees, clockwise from the top: star 0 has its middle at (305, 2570), star
        // 3 at (375, 2500).
        const double kat = i * std::numbers::pi / 6;
        const QPointF srodek(305 + 70 * std::sin(kat), 2500 + 70 * std::cos(kat));
        QPolygonF punkty;
        for (const QPointF &p : gwiazda)
            punkty << naUrzadzenie(srodek + p);
        oPSForm->wielokat(punkty);
    }
}

// --- choices
// ------------------------------------------------------------------------------------------------------

// A box to mark: filled when it is marked; the empty one is not printed over a preprinted form.
void Formularz::kwadrat(QPointF srodekDolu, double bok, bool pelny, bool tylkoDruk) {
    // Works in surface units, so callers convert first. The point is the middle of the lower side,
    // from which the box extends half a side to the left and right and a whole one up.
    const QPointF a = srodekDolu - QPointF(bok / 2, 0), b = srodekDolu + QPointF(bok / 2, bok);
    if (!pelny) {
        if (tylkoDruk)
            return;
        // An empty box is cleared before its outline is drawn, so that an earlier mark does not
        // show through.
        oPSForm->kolor(0);
        oPSForm->prostokat(a, b, true);
    }
    oPSForm->kolor(1);
    oPSForm->prostokat(a, b, pelny);
}

void Formularz::Wybor(QPointF pos, QSizeF size, const QString &tekst, int ile, bool tylkoDruk) {
    const QPointF p = naUrzadzenie(pos);
    const QSizeF rozmiar = naUrzadzenie(size);
    const double wybrany = wartosc(tekst);
    // The width runs from the middle of the first box to the middle of the last: three boxes on
    // 200 stand at 0, 100 and 200. A single box stays at the start, which also avoids a division
    // by zero. A value of "-1" matches no box.
    for (int i = 1; i <= ile; ++i)
        kwadrat(p + QPointF(ile > 1 ? rozmiar.width() * (i - 1) / (ile - 1) : 0, 0), rozmiar.height(),
                wybrany == i, tylkoDruk);
}

void Formularz::WyborO(QPointF pos, QSizeF size, const QString &tekst, bool tylkoDruk) {
    kwadrat(naUrzadzenie(pos), naUrzadzenie(size).height(), wartosc(tekst) == 1, tylkoDruk);
}

void Formularz::WyborS(QPointF pos, double szerokosc, double wysokosc, const QString &tekst, int skreslenie) {
    const QString pokazany = tekst.isEmpty() ? " " : tekst;
    const QSizeF rozmiar = naUrzadzenie(QSizeF(szerokosc, wysokosc));
    const QPointF linia = naUrzadzenie(pos) + QPointF(0, rozmiar.height() / 5);
    // Narrowed before it is measured for the stroke, so the stroke is exactly as long as the text
    // on the page.
    const Czcionka pismo = zwezone(pismoPola(rozmiar.height()), pokazany, rozmiar.width());
    oPSForm->kolor(1);
    oPSForm->tekst(linia, pokazany, pismo);
    if (skreslenie == 1)
        oPSForm->linia(linia + QPointF(0, rozmiar.height() / 4),
                       linia + QPointF(szerokoscTekstu(pokazany, pismo), rozmiar.height() / 4));
}

void Formularz::WyborNP(QPointF pos, double szerokosc, double wysokosc, const QString &tekst,
                        const QStringList &teksty, bool skreslaj, bool tylkoDruk) {
    if (teksty.isEmpty() || tylkoDruk)
        return;
    // A preview strikes out nothing as long as no choice was made.
    if (zmienne().FormTylkoPodglad)
        skreslaj = !pusty(tekst);
    const double zostaje = wartosc(tekst);
    const QSizeF rozmiar = naUrzadzenie(QSizeF(szerokosc, wysokosc));
    // The width is settled for all the pieces together, so they share one letter width and still
    // fit when set one behind the other.
    const Czcionka pismo = zwezone(pismoPola(rozmiar.height()), teksty.join(QString()), rozmiar.width());
    QPointF linia = naUrzadzenie(pos) + QPointF(0, rozmiar.height() / 5);
    oPSForm->kolor(1);
    // Odd positions are options, numbered by i / 2 from 0: of lead, A, "/", B the options are A at
    // 1 and B at 3, and a value of 1 keeps B and strikes A.
    for (int i = 0; i < teksty.size(); ++i) {
        // After the lead text come the options, with texts that are never struck between them.
        const bool opcja = i % 2 == 1;
        const double ile = szerokoscTekstu(teksty[i], pismo);
        oPSForm->tekst(linia, teksty[i], pismo);
        if (opcja && skreslaj && zostaje != i / 2)
            oPSForm->linia(linia + QPointF(0, rozmiar.height() / 4),
                           linia + QPointF(ile, rozmiar.height() / 4));
        linia.rx() += ile;
    }
}

// --- option lists
// -------------------------------------------------------------------------------------------------

int Formularz::UstalIndeksOpcji(const QString &tekst, const std::vector<::Opcja> &opcje) const {
    // The result counts from 1 and is 1 for an empty list. The first option tells whether the list
    // has codes: with codes 5, 7 and 9 the text "7" gives 2 and an unknown "8" gives 1. Without
    // codes the text is the position itself, held within the list.
    const double n = wartosc(tekst);
    if (opcje.empty() || !opcje.front().kod)
        return int(std::clamp(n, 1.0, std::max(1.0, double(opcje.size()))));
    const auto ta = std::find_if(opcje.begin(), opcje.end(), [&](const ::Opcja &o) { return o.kod == n; });
    return ta == opcje.end() ? 1 : int(ta - opcje.begin()) + 1;
}

int Formularz::UstalOpcjeZIndeksu(int indeks, const std::vector<::Opcja> &opcje) const {
    // The way back from a position to the number that the field stores. Positions outside the list
    // are moved to its nearest end; an option without a code is stored as its position.
    indeks = std::clamp(indeks, 1, std::max(1, int(opcje.size())));
    return opcje.empty() ? indeks : opcje[size_t(indeks - 1)].kod.value_or(indeks);
}

namespace {
// The part of a text that fits a line, broken after a word where it can be, else within one with a hyphen.
struct Podzial {
    QString linia, reszta;
};
Podzial podzielSlowami(const QString &tekst, double szerokosc, const Czcionka &pismo) {
    if (szerokosc <= 0 || tekst.size() < 2 || szerokoscTekstu(tekst, pismo) <= szerokosc)
        return {tekst, {}};
    // The whole text is known to be too wide here, so the search starts one character shorter. It
    // stops at one character at the latest, so each call uses up part of the text and the loop in
    // Opcja comes to an end.
    qsizetype ile = tekst.size() - 1;
    // The hyphen is measured too, unless a blank follows and the cut falls between words.
    while (ile > 1 && szerokoscTekstu(tekst.left(ile) + (tekst[ile] == u' ' ? "" : "-"), pismo) > szerokosc)
        --ile;
    if (tekst[ile] == u' ')
        return {tekst.left(ile), tekst.mid(ile + 1)};
    // With room for ten equal characters "stawka podstawowa" first stops inside the second word
    // and then goes back to the blank: "stawka" is the line, "podstawowa" the rest. A blank at the
    // very start does not count, since it would give an empty line.
    if (const qsizetype odstep = tekst.lastIndexOf(' ', ile - 1); odstep > 0)
        return {tekst.left(odstep), tekst.mid(odstep + 1)};
    return {tekst.left(ile) + '-', tekst.mid(ile)};
}
} // namespace

void Formularz::Opcja(QPointF pos, double szerokosc, double wysokosc, double wysokoscPisma, double odstep,
                      const QString &tekst, const std::vector<::Opcja> &opcje, bool dzielLinie, bool druk) {
    if (opcje.empty())
        return;
    QString pokazany = opcje[size_t(UstalIndeksOpcji(tekst, opcje) - 1)].tekst;
    // The prompt to choose belongs to the screen; in print an option without text stays blank.
    if (!druk && pusty(pokazany))
        pokazany = "<wybierz>";
    const QSizeF rozmiar = naUrzadzenie(QSizeF(szerokosc, wysokosc));
    const double pismoWysokie = naUrzadzenie(QSizeF(0, wysokoscPisma)).height();
    const double krok = naUrzadzenie(QSizeF(0, odstep)).height();
    Czcionka pismo = pismoPola(pismoWysokie);
    // The first line hangs from the top of the box: letters 30 high stand 24 below it, a fifth of
    // their height above the lower edge of their line.
    QPointF linia = naUrzadzenie(pos) + QPointF(0, rozmiar.height() - 4 * pismoWysokie / 5);
    oPSForm->kolor(1);
    if (!dzielLinie) {
        // Without breaking, the whole text goes on one line and its letters are narrowed to the
        // box.
        oPSForm->tekst(linia, pokazany, zwezone(pismo, pokazany, rozmiar.width()));
        return;
    }
    // As many lines as stand within the box, one at least.
    const double dol = naUrzadzenie(pos).y();
    // Half a unit of tolerance keeps a line that rounding has put just at the lower edge. Whatever
    // is left after the last line that fits is not drawn.
    for (bool pierwsza = true; !pokazany.isEmpty() && (pierwsza || linia.y() > dol - 0.5); pierwsza = false) {
        const Podzial podzial = podzielSlowami(pokazany, rozmiar.width(), pismo);
        oPSForm->tekst(linia, podzial.linia.trimmed(), pismo);
        pokazany = podzial.reszta;
        linia.ry() -= krok;
    }
}
