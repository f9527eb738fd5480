// Summing sheets: what a sum on an advance form is made of, month by month.
#include "forms/pit5/arkusze.h"
#include "engine/pokaz.h"
#include "forms/pit5/rok.h"
#include "host/eksport.h"
#include "host/tekst.h"

namespace {

// The kind of a column sets the type and decimals of its cells in komorka, and whether its bottom
// cell holds a sum, a zero share or nothing.
enum Rodzaj { Notka, Pozycja, Udzial, Kwota };
struct KolumnaArkusza {
    QString tytul;
    Rodzaj rodzaj;
    MiejsceRoku miejsce;
};

// The columns run from left to right, and wybrana is an index from 0 into them, while gora is a
// field number on the page.
struct Arkusz {
    std::vector<KolumnaArkusza> kolumny;
    int wybrana = 0; // the column of the clicked field
    int gora = 0;    // the field above which the sheet stands
};

std::optional<Arkusz> opisArkusza(const OpisPit5 &opis, int rodzaj, int strona, int pole) {
    for (const OpisPit5::Sumowane &s : opis.sumowane)
        if (s.arkusz == rodzaj && s.strona == strona) {
            // A single sum has one column. When it has a note too, the note goes in front, so the
            // clicked amount moves from column 0 to column 1.
            Arkusz a{{{s.pozycja, Pozycja, s.kwota}}, 0, s.pole};
            if (s.notka.tablica) {
                a.kolumny.insert(a.kolumny.begin(), {"notka", Notka, s.notka});
                a.wybrana = 1;
            }
            return a;
        }
    // Rows are looked up over all open pages, since those of attachments depend on how many pages
    // there are.
    const int ileStron = zmienne().F.dlugosc();
    for (const auto &wiersze : {opis.dzialalnosci(ileStron), opis.najem(ileStron), opis.zwolnione})
        for (const WierszPit5 &w : wiersze)
            if (w.arkusz == rodzaj && w.strona == strona) {
                // The distance of the clicked field from the share is also its column: the share
                // itself gives 0, the next field 1.
                Arkusz a{{{"Udział", Udzial, w.skladniki},
                          {"Przychód", Kwota, w.skladniki[1]},
                          {"Koszty", Kwota, w.skladniki[2]}},
                         pole - w.udzial(),
                         w.pole};
                if (w.dalsze) {
                    a.kolumny.push_back({"D.zwol.od pod.", Kwota, w.skladniki[3]});
                    a.kolumny.push_back({"Kwota zw.op./zm.st.", Kwota, w.skladniki[4]});
                    // The further amounts follow Strata on the page but follow the costs here, so
                    // the two skipped fields are taken off. With Strata at 4, the first further
                    // field is at distance 5 and gets column 3.
                    if (pole > w.udzial() + Strata) // income and loss are no columns
                        a.wybrana -= 2;
                }
                return a;
            }
    return {};
}

// A cell takes up 350 by 60: 20 + 310 + 20 across and 5 + 50 + 5 upwards, which matches the steps
// in zrobArkusz. Change the two together.
CPole komorka(Rodzaj rodzaj, QPointF pos) {
    BudowaPola b{.pos = pos + QPointF(20, 5), .size = {310, 50}};
    switch (rodzaj) {
    case Notka:
        b.dl = 20;
        break;
    case Udzial:
        b.typ = Typ::Kwota;
        b.ilMPprzecinku = 6;
        break;
    case Pozycja:
    case Kwota:
        b.typ = Typ::KwotaZnak;
        b.dl = -1;
        b.ilMPprzecinku = rodzaj == Kwota ? 4 : 2;
    }
    return b;
}

// Above what it sums up, where the page has room; else below it.
QPointF miejsceArkusza(const Formularz &strona, int gora, int pole, QSizeF rozmiar) {
    const CPole &pierwsze = std::as_const(strona.Pole)[gora], &klikniete = std::as_const(strona.Pole)[pole];
    constexpr double odstep = 35; // past the caption of the field
    // The vertical coordinate grows upwards, so adding the height leads above a field and
    // subtracting the height of the sheet leads below it.
    const double nad = pierwsze.pos.y() + pierwsze.size.height() + odstep;
    const double pod = klikniete.pos.y() - odstep / 2 - rozmiar.height();
    constexpr double lewyMargines = 165; // of the print; the widest sheets need the whole page
    // The sheet ends at the right edge of the clicked field but doesn't start left of the margin,
    // unless it is too wide for that: five columns take 6 * 350 = 2100, which on a page 2100 wide
    // moves the limit from 165 to 0. When it fits neither above nor below, it stays above.
    return {std::max(std::min(lewyMargines, strona.pX - rozmiar.width()),
                     klikniete.pos.x() + klikniete.size.width() - rozmiar.width()),
            nad + rozmiar.height() > strona.pY && pod >= 0 ? pod : nad};
}

} // namespace

std::shared_ptr<Sumator> zrobArkusz(const OpisPit5 &opis, int miesiace, int rodzaj, int strona, int pole) {
    const std::shared_ptr<Formularz> podArkuszem = std::as_const(zmienne().F)[strona];
    const std::optional<Arkusz> a = opisArkusza(opis, rodzaj, strona, pole);
    if (!podArkuszem || !a || miesiace < 1 || miesiace > 12)
        return nullptr;
    constexpr double kolumna = 350, wiersz = 60;
    const int ile = int(a->kolumny.size());
    // One column and one row more than the cells and totals need are counted in; they stay free at
    // the left and at the top.
    const QPointF miejsce =
        miejsceArkusza(*podArkuszem, a->gora, pole, {(ile + 1) * kolumna, (miesiace + 2) * wiersz});
    auto arkusz = std::make_shared<Sumator>(ile, 2100, 2950, 800, 1123, miejsce.x(), miejsce.y(), miesiace);
    arkusz->TypSum = rodzaj;
    arkusz->wejsciowe = pole;
    arkusz->nrglowny = strona;
    for (int k = 0; k < ile; ++k) {
        const KolumnaArkusza &ta = a->kolumny[size_t(k)];
        const double x = kolumna * (k + 1);
        for (int m = 1; m <= miesiace; ++m) {
            // Cells are numbered from 1, row by row, with the totals behind the last month. With 3
            // columns and 4 months, April has cells 10 to 12 and the totals 13 to 15. January is
            // the top row, at height 240, April is at 60 and the totals are at 0.
            CPole &miesieczna = arkusz->Pole[(m - 1) * ile + k + 1];
            miesieczna = komorka(ta.rodzaj, {x, wiersz * (miesiace + 1 - m)});
            miesieczna.tresc = miesieczna.poptresc = ta.miejsce.tekst(m).trimmed();
            miesieczna.editable = m == miesiace;
        }
        CPole &razem = arkusz->Pole[miesiace * ile + k + 1];
        razem = komorka(ta.rodzaj, {x, 0});
        razem.editable = false;
        // A share is never added up.
        if (ta.rodzaj != Notka)
            razem.tresc = razem.poptresc =
                ta.rodzaj == Udzial ? STRTRIM(0, 6) : STRTRIM(ta.miejsce.suma(miesiace), 4);
        // These lists are shared and count from 1; the next sheet made writes over them.
        zmienne().sumatortypy[k + 1] = razem.typ;
        zmienne().sumatornazwy[k + 1] = ta.tytul;
    }
    // The cursor starts in the row of the last month, the one that can be changed, behind the last
    // character of its text.
    arkusz->aktPole = (miesiace - 1) * ile + std::clamp(a->wybrana, 0, ile - 1) + 1;
    arkusz->PoleKursor = int(arkusz->Pole[arkusz->aktPole].tresc.size()) + 1;
    return arkusz;
}

int zakonczArkusz(const OpisPit5 &opis, Sumator &arkusz) {
    // The columns are found again from the kind, page and field that zrobArkusz left in the sheet,
    // so their order must come out the same as when it was made.
    const std::optional<Arkusz> a = opisArkusza(opis, arkusz.TypSum, arkusz.nrglowny, arkusz.wejsciowe);
    if (a && !zmienne().FormTylkoPodglad && arkusz.Pole.dlugosc() > 0) {
        for (int k = 0; k < arkusz.ilSum; ++k)
            a->kolumny[size_t(k)].miejsce.zapisz(
                arkusz.ilM, arkusz.Pole[(arkusz.ilM - 1) * arkusz.ilSum + k + 1].tresc.trimmed());
        // Computing waits until every column is stored; otherwise the form would be worked out
        // from a half-changed row.
        przelicz(opis);
    }
    return arkusz.wejsciowe;
}

void ustawArkusze(const OpisPit5 &opis, int numerStrony, Formularz &strona) {
    for (const OpisPit5::Sumowane &s : opis.sumowane)
        if (s.strona == numerStrony)
            strona.Pole[s.pole].sumator = s.arkusz;
    const int ileStron = std::max(numerStrony, int(opis.strony.size())) + 1;
    for (const auto &wiersze : {opis.dzialalnosci(ileStron), opis.najem(ileStron), opis.zwolnione})
        for (const WierszPit5 &w : wiersze)
            if (w.strona == numerStrony) {
                // The fields behind the costs up to Strata get no sheet, as opisArkusza has no
                // column for them.
                for (int i : {0, int(Przychod), int(Koszty)})
                    strona.Pole[w.udzial() + i].sumator = w.arkusz;
                for (int i = 1; i <= w.dalsze; ++i)
                    strona.Pole[w.udzial() + Strata + i].sumator = w.arkusz;
            }
}

// Both official forms make their sheets, and those of the attachment, alike.
static std::shared_ptr<Sumator> zrob(int miesiace, int rodzaj, int strona, int pole) {
    // The host names only the kind, page and field, so the description comes from the open form;
    // without one there is no sheet.
    const OpisPit5 *opis = otwartyPit5();
    return opis ? zrobArkusz(*opis, miesiace, rodzaj, strona, pole) : nullptr;
}
static int zakoncz(Sumator &arkusz, GrupaZakladek *, Zakladka *) {
    const OpisPit5 *opis = otwartyPit5();
    return opis ? zakonczArkusz(*opis, arkusz) : arkusz.wejsciowe;
}

static const Eksport eksport[] = {
    {"ZROBSUMATORPIT5", zrob},       {"ZROBSUMATORPIT5A", zrob},       {"ZROBSUMATORPIT5L", zrob},
    {"ZAKONCZSUMATORPIT5", zakoncz}, {"ZAKONCZSUMATORPIT5A", zakoncz}, {"ZAKONCZSUMATORPIT5L", zakoncz},
};

// This runs while the program's static objects are set up, so nobody has to call it. Both kinds
// share one pair of functions, which tell them apart by the number they are given.
[[maybe_unused]] static const bool zarejestrowane = [] {
    for (int rodzaj : {1, 3})
        zarejestrujSumatory(rodzaj, {zrob, zakoncz});
    return true;
}();
