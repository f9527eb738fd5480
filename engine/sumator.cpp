/*
 * Lays a grid of monthly figures over a page and hands the result back to the field it was opened
 * from. A registered family builds the sheet; it is drawn on a picture of its own and copied onto
 * that of the page. Each change of a cell recalculates the bottom row of its column. Closing runs
 * the family's closing function while the cells still exist, then empties the sheet and redraws
 * the page. Column kinds and names are shared by all sheets, so open ones are closed before
 * another is built.
 */
#include "engine/sumator.h"

#include "engine/pokaz.h"
#include "host/eksport.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <map>

namespace {
constexpr double kolumna = 350, wiersz = 60; // form units

std::map<int, RodzinaSumatorow> &rodziny() {
    // Built on first call, so families can be registered from static initialisers of other files.
    static std::map<int, RodzinaSumatorow> wszystkie;
    return wszystkie;
}
// A version without a family gets an empty one, so callers test each function before calling it.
const RodzinaSumatorow &rodzina() {
    static const RodzinaSumatorow brak;
    const auto ta = rodziny().find(zmienne().FormWersja);
    return ta == rodziny().end() ? brak : ta->second;
}
} // namespace

// Takes the place in form units and keeps XX, YY, wXX and wYY in picture units. One extra column
// holds the month names, two extra rows the totals and the headings: 2 columns and 3 months give
// 1050 by 300 units and 2 * 4 = 8 fields.
Sumator::Sumator(int kolumny, double pX_, double pY_, double wX_, double wY_, double lewo, double dol,
                 int miesiace) {
    ilSum = std::clamp(kolumny, 0, 8);
    ilM = std::clamp(miesiace, 0, 12);
    pX = pX_;
    pY = pY_;
    wX = wX_ * zmienne().FormSkala;
    wY = wY_ * zmienne().FormSkala;
    const double szerokosc = (ilSum + 1) * kolumna, wysokosc = (ilM + 2) * wiersz;
    // Pushed left or down where it would leave the page.
    XX = std::min(lewo, pX - szerokosc) * wX / pX;
    YY = std::min(dol, pY - wysokosc) * wY / pY;
    wXX = szerokosc * wX / pX;
    wYY = wysokosc * wY / pY;
    ilPole = ilSum * (ilM + 1);
    Pole.zmienDlugosc(ilPole);
    JestSum = true;
    nr = -1;
    oPSForm = zmienne().oFormSum;
    Tlo = [](Formularz &arkusz) { RYSUJSUMATOR(static_cast<Sumator &>(arkusz)); };
    Zmiana = [this](int, int pole, GrupaZakladek *) { ZMIANASUMATOR(*this, pole); };
}

// Must be paired with FormEnd and not nested: a second call would overwrite the saved x and y with
// zeros.
void Sumator::FormBegin() {
    oPSForm = zmienne().oFormSum;
    oX = std::exchange(x, 0);
    oY = std::exchange(y, 0);
}

// The page's FormSum still holds the sheet after closing; with ilPole at 0, loops over its fields
// do nothing.
void Sumator::destroy() {
    Pole.czysc();
    ilPole = 0;
}

void zarejestrujSumatory(int formWersja, RodzinaSumatorow nowa) {
    rodziny()[formWersja] = std::move(nowa);
}

std::shared_ptr<Sumator> ZROBSUMATOR(int miesiace, int rodzaj, int strona, int pole) {
    zmienne().sumatortypy = Tablica<int>(8);
    zmienne().sumatornazwy = Tablica<QString>(8);
    return rodzina().zrob ? rodzina().zrob(miesiace, rodzaj, strona, pole) : nullptr;
}

int ZAKONCZSUMATOR(Sumator &arkusz, GrupaZakladek *Z, Zakladka *Zz) {
    // Closing may show messages, and those take the focus: a sheet is closed once.
    const std::shared_ptr<Formularz> strona = std::as_const(zmienne().F)[arkusz.nrglowny];
    if (!strona || !std::exchange(strona->AktSum, false))
        return 0;
    // Has to run before destroy, which drops the cells. The result is the page field to select
    // next.
    const int pole = rodzina().zakoncz ? rodzina().zakoncz(arkusz, Z, Zz) : arkusz.wejsciowe;
    arkusz.destroy();
    POKAZ(*strona, Z, Zz, true);
    return pole;
}

void ZAKONCZSUMATORJAKJEST(Formularz &strona, GrupaZakladek *Z, Zakladka *Zz) {
    if (!strona.AktSum)
        return;
    // A share of its own keeps the sheet alive through the calls below.
    const std::shared_ptr<Sumator> arkusz = strona.FormSum;
    // The cell being typed counts too.
    if (CPole *komorka = arkusz->Pole.wez(arkusz->aktPole); komorka && komorka->editable) {
        komorka->Sprawdz(true);
        arkusz->Zmiana(-1, arkusz->aktPole, Z);
    }
    ZAKONCZSUMATOR(*arkusz, Z, Zz);
}

// Heights grow upwards: totals lie at the bottom, column names on top. With 3 months the lowest
// month row, r = 1, is labelled with month 3.
void RYSUJSUMATOR(Sumator &s) {
    if (!s.oPSForm)
        return;
    const double szerokosc = kolumna * (s.ilSum + 1), dane = wiersz * (s.ilM + 1);
    s.ProstR({0, 0}, {szerokosc, dane + wiersz}, zmienne().FormSzary);
    s.ProstR({kolumna, 0}, {szerokosc, dane}, 0);
    for (int c = 1; c <= s.ilSum; ++c) {
        s.Linia({kolumna * c, 0}, {kolumna * c, dane + wiersz});
        s.Tekst({kolumna * c, dane + 5}, kolumna, 50, std::as_const(zmienne().sumatornazwy)[c], false, true);
    }
    for (int r = 1; r <= s.ilM; ++r) {
        s.Linia({0, wiersz * r}, {szerokosc, wiersz * r});
        s.Tekst({10, wiersz * r + 5}, 290, 50, std::as_const(host().MiesiacE)[s.ilM + 1 - r], true);
    }
    s.Tekst({10, 5}, 330, 50, "Suma");
    s.Prost({0, 0}, {kolumna, dane});
    s.Prost({kolumna, dane}, {szerokosc, dane + wiersz});
}

void ZMIANASUMATOR(Sumator &s, int pole) {
    if (zmienne().FormTylkoPodglad || !s.Pole.jest(pole))
        return;
    s.przerysuj = false;
    CPole &komorka = s.Pole[pole];
    if (komorka.tresc == komorka.poptresc)
        return;
    komorka.poptresc = komorka.tresc;
    // Cells are numbered row by row. With 3 columns and 4 months, field 5 is in column 2, which
    // adds fields 2, 5, 8 and 11 into 14.
    const int c = (pole - 1) % s.ilSum + 1;
    const int typ = std::as_const(zmienne().sumatortypy)[c];
    if (typ <= 0)
        return; // notes are not added up
    // A share is that of the last month; everything else is the sum of the months.
    double suma = 0;
    for (int r = std::as_const(zmienne().sumatornazwy)[c] == "Udział" ? s.ilM : 1; r <= s.ilM; ++r)
        suma += s.w((r - 1) * s.ilSum + c);
    const int razem = s.ilM * s.ilSum + c;
    s.Pole[razem].tresc = typ == 3 ? STRTRIM(suma, 2) : STRTRIM(suma);
    // Only the sheet's own picture changes here; Naloz carries it to the page.
    if (zmienne().oFormSum) {
        s.FormBegin();
        s.RysujPoleEx(pole, false, true);
        s.RysujPoleEx(razem, false, true);
        s.FormEnd();
    }
    s.przerysuj = true;
}

void Formularz::otworzSumator(GrupaZakladek *Z, Zakladka *Zz) {
    // Sheets share the kinds of their columns: one left with a wrong value on another page closes now.
    for (int i = 1; i <= zmienne().F.dlugosc(); ++i)
        ZAKONCZSUMATORJAKJEST(*zmienne().F[i], Z, Z->zakladka(i));
    const std::shared_ptr<Sumator> arkusz =
        ZROBSUMATOR(zmienne().FormMiesiacObecny, std::as_const(Pole)[aktPole].sumator, nr, aktPole);
    if (!arkusz || !Odznacz(aktPole, Z, Zz))
        return;
    FormSum = arkusz;
    AktSum = true;
    // Needs FormSum set; AktSum must be true before POKAZ, since Rysuj lays the sheet over the
    // page only then.
    FormSum->Naloz(true);
    POKAZ(*this, Z, Zz, false);
    FormSum->Zaznacz(FormSum->aktPole, Z, Zz, false, {}, true);
}

void Formularz::zamknijSumator(GrupaZakladek *Z, Zakladka *Zz) {
    // The pointer arkusz is not read; it keeps this object alive until the end of the method.
    const std::shared_ptr<Formularz> arkusz = weak_from_this().lock(),
                                     strona = std::as_const(zmienne().F)[nrglowny];
    // If the current cell refuses to be left, the sheet stays open.
    if (!strona || (aktPole > 0 && !Odznacz(aktPole, Z, Zz)))
        return;
    const int pole = ZAKONCZSUMATOR(static_cast<Sumator &>(*this), Z, Zz);
    strona->Zaznacz(pole, Z, Zz, false, {}, true);
}

// SUMATOR goes through make_shared because zamknijSumator can lock only a sheet with a shared
// owner.
static const Eksport eksport[] = {
    {"SUMATOR",
     std::function([](int ilSum, double pX, double pY, double wX, double wY, double lewo, double dol,
                      int ilM) { return std::make_shared<Sumator>(ilSum, pX, pY, wX, wY, lewo, dol, ilM); })},
    {"ZROBSUMATOR", ZROBSUMATOR},
    {"ZAKONCZSUMATOR", ZAKONCZSUMATOR},
    {"ZAKONCZSUMATORJAKJEST", ZAKONCZSUMATORJAKJEST},
    {"RYSUJSUMATOR", RYSUJSUMATOR},
    {"ZMIANASUMATOR", ZMIANASUMATOR},
};
