/*
 * Keeps the year of the open form consistent: a change on a page is stored for its month, and then
 * the periods are worked out again from January on, as each takes over amounts from the one
 * before. The month shown is calculated in the window, the others on pages that nobody sees, and
 * results go back to the year only for months that are shown or filled. Marks kept beside the
 * amounts tell which of those taken over were typed by the user and must not be replaced.
 * zmianaPit5 is the way in for changes by the user; przelicz repeats the calculation alone.
 */
#include "forms/pit5/rok.h"

#include "engine/pokaz.h"
#include "engine/uklad.h"
#include "forms/pit5/wierszeprostego.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <map>
#include <set>

namespace {

// An amount of earlier periods that the user typed: over what the program had worked out, or while nobody had
// filled the periods before. The second stands for them until somebody does.
const QString poprawione = "1", uzupelnione = "2";

// Looks only at months up to the end of the period before. In the first period there are none, so
// the answer is false.
bool wypelnionePrzed(const OpisPit5 &opis, int miesiac) {
    for (int m = 1; m <= poprzedniOkres(miesiac); ++m)
        if (wypelniony(opis, m))
            return true;
    return false;
}

// The second mark is not erased when an earlier period gets filled, only disregarded: should that
// period be emptied again, the typed amount counts once more.
bool wpisanePrzezUzytkownika(const OpisPit5 &opis, size_t ktore, int miesiac) {
    const QString &znak = opis.znaki[int(ktore)].tekst(miesiac);
    return znak == poprawione || (znak == uzupelnione && !wypelnionePrzed(opis, miesiac));
}

// Years that were stored before these marks were kept: what differs from the amounts of the period before was
// typed. The simplified sheets have always taken those over. Gives the months with such an amount.
std::set<int> rozpoznajWpisane(const OpisPit5 &opis) {
    std::set<int> miesiace;
    // One mark under month 1 serves the whole year, so the search is made once and later calls
    // give an empty set.
    if (!opis.znaki[ZnakMiesiaca::Rozpoznane].tekst(1).isEmpty())
        return miesiace;
    opis.znaki[ZnakMiesiaca::Rozpoznane].zapisz(1, QString("1"));
    // Visits the last months of periods: 3, 6, 9 and 12 when a period has three months.
    for (int m = miesiecyOkresu(); m <= 12; m += miesiecyOkresu())
        for (size_t i = 0; i < opis.przenoszone.size(); ++i) {
            const auto &p = opis.przenoszone[i];
            const auto kwota = [&](int pole, int miesiac) {
                // Month 0 stands for the time before January, from which nothing is taken over.
                return miesiac ? opis.miejsce(p.strona, pole).kwota(miesiac) : 0;
            };
            const int poprzedni = poprzedniOkres(m);
            // What the program would have put there: for the first amount of an official form the
            // total since January of the period before, for the rest the earlier amount plus that
            // of the period itself.
            const double jest = kwota(p.wczesniejsze, m),
                         zostawione = !opis.prosty() && i == 0
                                          ? kwota(opis.zaliczka.odPoczatkuRoku(), poprzedni)
                                          : kwota(p.wczesniejsze, poprzedni) + kwota(p.tegoOkresu, poprzedni);
            if (jest == 0 || jest == zostawione || !opis.znaki[int(i)].tekst(m).isEmpty())
                continue;
            if (!wypelnionePrzed(opis, m))
                opis.znaki[int(i)].zapisz(m, uzupelnione);
            else if (i == 0 && !opis.prosty()) {
                // This mark is provisional: przeliczRok withdraws it for the months returned if
                // the stored result shows that nothing was typed.
                opis.znaki[int(i)].zapisz(m, poprawione);
                miesiace.insert(m);
            }
        }
    return miesiace;
}

// Since the start of the year. That of an owner who chose the flat rate does not belong to the scale.
Tablica<double> dalszePrzychody(const OpisPit5 &opis) {
    Tablica<double> razem(12);
    const auto osoba = Tabela::otworz("WSPOLNIK");
    if (!osoba || !osoba->idz(zmienne().Pit5Wspolnik) || (!opis.liniowy && osoba->logiczna("POD_LIN")))
        return razem;
    // A running total over C1901 to C1912: 100 in January and 50 in February make 150 for
    // February.
    for (int m = 1; m <= 12; ++m)
        razem[m] = std::as_const(razem)[m - 1] + osoba->liczba(QString("C19%1").arg(m, 2, 10, QChar('0')));
    return razem;
}

using Kwoty = std::vector<double>; // of `przenoszone`

// Prepares the pages for a calculation. Typed amounts are fetched from the year again, since the
// last calculation may have cut them on the page; earlier amounts come from the period before,
// unless the user's own stand there.
void przejmij(const Obliczenie &o, const Kwoty &zostawione) {
    for (const OpisPit5::Zapis &z : o.opis.zapis)
        for (int i = 0; z.wpisane && i < z.ile; ++i)
            o.F[z.strona]->p(z.pole + i, z.miejsce[i].tekst(o.miesiac));
    for (size_t i = 0; i < o.opis.przenoszone.size(); ++i)
        if (!wpisanePrzezUzytkownika(o.opis, i, o.miesiac)) {
            const auto &p = o.opis.przenoszone[i];
            o.F[p.strona]->p(p.wczesniejsze, STRTRIM(zostawione[i]));
        }
}

// Typed amounts are skipped, because the page may show them reduced to the limit, and storing that
// would lose what was entered.
void zapisz(const Obliczenie &o) {
    for (const OpisPit5::Zapis &z : o.opis.zapis)
        for (int i = 0; !z.wpisane && i < z.ile; ++i)
            z.miejsce[i].zapisz(o.miesiac, o.F[z.strona]->Pole[z.pole + i].tresc);
    for (int wiersz = 1; o.opis.prosty() && wiersz <= wierszyProstego; ++wiersz)
        for (int pole = 8; pole <= polWierszaProstego; ++pole) { // what follows from the row
            const QString &kwota = o.F[2]->Pole[(wiersz - 1) * polWierszaProstego + pole].tresc;
            // A zero is stored as an empty text, so an unused row leaves no figures in the year.
            miejsceProstego(wiersz, pole).zapisz(o.miesiac, wartosc(kwota) == 0 ? QString() : kwota);
        }
}

} // namespace

static void przeliczRok(const OpisPit5 &opis) {
    const Strony &okno = zmienne().F;
    const int pokazany = zmienne().Pit5Record, ileStron = okno.dlugosc();
    const auto dzialalnosci = opis.dzialalnosci(ileStron), najem = opis.najem(ileStron);
    const Tablica<double> dalsze = dalszePrzychody(opis);
    if (zmienne().FormTylkoPodglad) {
        // A preview works out the month shown and returns before anything is stored.
        obliczStrony({opis, okno, pokazany, dalsze[pokazany], dzialalnosci, najem});
        return;
    }
    const std::set<int> dawneWpisy = rozpoznajWpisane(opis);
    bool poprzedniAktualny = true;
    Strony niewidoczne;
    // Built from the layouts of the window's pages, so the same field numbers apply to both sets.
    for (const auto &strona : okno)
        niewidoczne.dodaj(nowaStrona(strona->uklad, nullptr, nullptr, {}));
    // Entry 0 holds zeros, which the first period takes over.
    std::map<int, Kwoty> zostawione{{0, Kwoty(opis.przenoszone.size())}}; // by the last month of a period
    for (int m = 1; m <= 12; ++m) {
        // With quarters and May shown, months 3, 5, 6, 9 and 12 are worked out. Both May and June
        // take over from March.
        if (m != pokazany && m != koniecOkresu(m))
            continue; // nothing follows from a month within a period
        const Obliczenie o{opis, m == pokazany ? okno : niewidoczne, m, dalsze[m], dzialalnosci, najem};
        // The month shown is not loaded: the window may hold changes that are stored only further
        // down, and the year would overwrite them.
        if (m != pokazany)
            wpiszMiesiac(opis, o.F, m);
        const Kwoty &poprzednie = zostawione[poprzedniOkres(m)];
        przejmij(o, poprzednie);
        obliczStrony(o);
        if (!dawneWpisy.empty()) {
            const auto &z = opis.zaliczka;
            // Read before zapisz replaces it, as it serves to tell whether the new result agrees
            // with the stored one.
            const double zapisane = opis.miejsce(z.strona, z.odPoczatkuRoku()).kwota(m);
            const auto aktualny = [&] { return o.F[z.strona]->w(z.odPoczatkuRoku()) == zapisane; };
            // It wasn't typed where only the period before has been worked out anew since its books changed.
            if (dawneWpisy.contains(m) && poprzedniAktualny && !aktualny()) {
                opis.znaki[0].zapisz(m, QString());
                przejmij(o, poprzednie);
                obliczStrony(o);
            }
            poprzedniAktualny = aktualny();
        }
        if (m == pokazany || wypelniony(opis, m)) // other months stay empty until somebody turns to them
            zapisz(o);
        Kwoty &te = zostawione[m];
        // Earlier amount plus that of this period: 600 and 300 pass 900 on. The order is that of
        // `przenoszone`, by which przejmij finds them.
        for (const auto &p : opis.przenoszone)
            te.push_back(o.F[p.strona]->w(p.wczesniejsze) + o.F[p.strona]->w(p.tegoOkresu));
    }
    for (int strona : opis.zalaczniki(ileStron))
        for (int i = 1; i <= 2; ++i) // first and last day of the period
            opis.daneZalacznika(strona, i).zapisz(pokazany, okno[strona]->Pole[1 + i].tresc);
}

void przelicz(const OpisPit5 &opis, int strona, int pole) {
    przeliczRok(opis);
    // What has come from the year is no change of the user's, not even in the field in which she is.
    for (const auto &ta : zmienne().F)
        ta->PrzerysujPola(false, ta->nr == strona ? pole : 0);
}

// Fills the pages with all that the year holds for the month, typed amounts included, and replaces
// whatever they showed. Figures that follow from these need obliczStrony afterwards.
void wpiszMiesiac(const OpisPit5 &opis, const Strony &F, int miesiac) {
    for (const OpisPit5::Zapis &z : opis.zapis)
        for (int i = 0; i < z.ile; ++i)
            F[z.strona]->p(z.pole + i, z.miejsce[i].tekst(miesiac));
    for (int wiersz = 1; opis.prosty() && wiersz <= wierszyProstego; ++wiersz)
        for (int pole = 1; pole <= polWierszaProstego; ++pole)
            F[2]->p((wiersz - 1) * polWierszaProstego + pole, miejsceProstego(wiersz, pole).tekst(miesiac));
}

// ---- What the user types

namespace {

void zapamietaj(const OpisPit5 &opis, int strona, int pole) {
    const int miesiac = zmienne().Pit5Record;
    const QString &tekst = zmienne().F[strona]->Pole[pole].tresc;
    // Emptying the field removes the mark, so the next calculation puts the program's own amount
    // back.
    for (size_t i = 0; i < opis.przenoszone.size(); ++i)
        if (opis.przenoszone[i].strona == strona && opis.przenoszone[i].wczesniejsze == pole)
            opis.znaki[int(i)].zapisz(miesiac, pusty(tekst)                     ? QString()
                                               : wypelnionePrzed(opis, miesiac) ? poprawione
                                                                                : uzupelnione);
    const bool doKoncaRoku = opis.prosty() && strona == 1 && pole == 10; // a loss of earlier years
    // The loss of earlier years is written from this month up to December, so later months start
    // with it, while those before keep theirs. Other typed amounts go to this month alone.
    for (const OpisPit5::Zapis &z : opis.zapis)
        if (z.wpisane && z.strona == strona && pole >= z.pole && pole < z.pole + z.ile)
            for (int m = miesiac; m <= (doKoncaRoku ? 12 : miesiac); ++m)
                z.miejsce[pole - z.pole].zapisz(m, pusty(tekst) ? QString() : STRTRIM(wartosc(tekst)));
    if (!opis.prosty() || strona != 2)
        return;
    WierszeProstego wiersze = wierszeProstego(opis, miesiac);
    // Fields are numbered through all rows. With ten to a row, field 23 is the third field of the
    // third row.
    WierszProstego &ten = wiersze[size_t(pole - 1) / polWierszaProstego];
    // The fields after the first ilePol of a row are not taken as input. A row that had been taken
    // over loses that source once the user changes it.
    if (const int ktore = (pole - 1) % polWierszaProstego; ktore < WierszProstego::ilePol) {
        ten.pola[ktore] = tekst;
        if (ten.zrodlo == WierszProstego::przejety)
            ten.zrodlo.clear();
        zmienWiersze(opis, miesiac, wiersze, false);
        opis.znaki[ZnakMiesiaca::WierszeWpisane].zapisz(miesiac, QString("1"));
    }
}

} // namespace

void zmianaPit5(int strona, int pole, GrupaZakladek *, bool wszystko) {
    const OpisPit5 *opis = otwartyPit5();
    if (!opis || zmienne().FormTylkoPodglad || !FORMULARZZMIANA(strona, pole, wszystko))
        return;
    const Strony &F = zmienne().F;
    const int ileStron = F.dlugosc();
    // The fields in front of the share describe the row. A change made in May is copied to May
    // through December, and the months before keep the old description.
    for (const auto &wiersze : {opis->dzialalnosci(ileStron), opis->najem(ileStron), opis->zwolnione})
        for (const WierszPit5 &w : wiersze)
            if (!wszystko && w.strona == strona && pole >= w.pole && pole < w.udzial())
                for (int miesiac = zmienne().Pit5Record; miesiac <= 12; ++miesiac)
                    for (int i = 0; i < w.opisujace; ++i)
                        w.dane[i].zapisz(miesiac, F[strona]->Pole[w.pole + i].tresc);
    if (!wszystko)
        zapamietaj(*opis, strona, pole);
    // The host has put values on the pages: what differs from what they showed counts as typed.
    for (int s = 1; wszystko && s <= ileStron; ++s)
        for (int p = 1; p <= F[s]->Pole.dlugosc(); ++p)
            if (F[s]->Pole[p].tresc != F[s]->Pole[p].poptresc)
                zapamietaj(*opis, s, p);
    // Comes after all storing, because the calculation reads typed amounts and marks from the
    // year, not from the page.
    przelicz(*opis, strona, pole);
}

// ---- Who filled a month

std::vector<WierszPit5> wszystkieWiersze(const OpisPit5 &opis) {
    // Four pages more than the form has of its own, so rows on attachments count even when the
    // window doesn't show them.
    const int ileStron = int(opis.strony.size()) + 4;
    std::vector<WierszPit5> wiersze = opis.dzialalnosci(ileStron);
    const std::vector<WierszPit5> najem = opis.najem(ileStron);
    wiersze.insert(wiersze.end(), najem.begin(), najem.end());
    return wiersze;
}

bool wypelniony(const OpisPit5 &opis, int miesiac) {
    // Noted sources are enough, even if the rows came out empty. Otherwise the rows decide: on an
    // official form a share, revenue or costs in any of them.
    if (!opis.znaki[ZnakMiesiaca::Zrodla].tekst(miesiac).isEmpty())
        return true;
    if (opis.prosty())
        return !std::ranges::all_of(wierszeProstego(opis, miesiac), &WierszProstego::pusty);
    for (const WierszPit5 &w : wszystkieWiersze(opis))
        for (int i = 0; i < 3; ++i)
            if (!pusty(w.skladniki[i].tekst(miesiac)))
                return true;
    return false;
}

// Only the marks go. The amounts stay until the next calculation replaces those taken over from
// earlier periods.
void zapomnijWpisane(const OpisPit5 &opis, int miesiac) {
    for (size_t i = 0; i < opis.przenoszone.size(); ++i)
        opis.znaki[int(i)].zapisz(miesiac, QString());
    if (opis.prosty())
        opis.znaki[ZnakMiesiaca::WierszeWpisane].zapisz(miesiac, QString());
}

// Names of folders, which have no "/" in them.
QList<QStringList> zrodlaMiesiaca(const OpisPit5 &opis, int miesiac) {
    QList<QStringList> wynik;
    // Lists are parted by line breaks and names by "/": "A/B", a line break and "C" give {A, B}
    // and {C}. An empty text has to be caught first, as splitting it would give one list with an
    // empty name.
    if (const QString &tekst = opis.znaki[ZnakMiesiaca::Zrodla].tekst(miesiac); !tekst.isEmpty())
        for (const QString &lista : tekst.split('\n'))
            wynik << lista.split('/');
    return wynik;
}

void zapiszZrodla(const OpisPit5 &opis, int miesiac, const QList<QStringList> &listy) {
    QStringList teksty;
    for (const QStringList &lista : listy)
        teksty << lista.join('/');
    // No lists give an empty text, after which wypelniony no longer counts the month as filled on
    // account of its sources.
    opis.znaki[ZnakMiesiaca::Zrodla].zapisz(miesiac, teksty.join('\n'));
}
