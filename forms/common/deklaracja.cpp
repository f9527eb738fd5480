/*
 * Runs the window of a return: its pages, its periods and the year's values behind them.
 * `FormData` holds a block of slots for each period; `naStrony` brings the shown period onto the
 * pages and `zeStron` takes it back. A change enters through `zmianaStrony`, which computes,
 * stores into `FormData` and then settles the attachments, while `zapiszRok` saves the year.
 * `otworzDeklaracje` describes the window and its callbacks, and `pokazOkres` moves between
 * periods, opening another edition where the period needs one. Where months and quarters share a
 * year, `innyOkres` takes part in both showing and saving.
 */
#include "forms/common/deklaracja.h"

#include "engine/okno.h"
#include "engine/pokaz.h"
#include "engine/uklad.h"
#include "forms/common/aktualizacja.h"
#include "forms/common/innyokres.h"
#include "forms/common/podglad.h"
#include "forms/common/zalaczniki.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

// ---- Pages and positions

void rysujTlo(const WersjaDeklaracji &wersja, int numer, Formularz &strona) {
    const WersjaDeklaracji::Strona &opis = wersja.strony.at(static_cast<size_t>(numer - 1));
    // Chosen at each drawing, so the background follows `Vat7Kwartalnie` without the page being
    // made anew. Pages are numbered from 1, the vector from 0.
    rysujUklad(strona,
               zmienne().Vat7Kwartalnie && !opis.tloKwartalne.isEmpty() ? opis.tloKwartalne : opis.uklad);
}

static Zmiana obslugaZmian(const WersjaDeklaracji &wersja) {
    // Only a reference to the edition is kept, so the edition must live longer than the pages.
    return [&wersja](int strona, int pole, GrupaZakladek *Z) { zmianaStrony(wersja, strona, pole, Z); };
}

std::shared_ptr<Formularz> zrobStrone(const WersjaDeklaracji &wersja, int numer, GrupaZakladek *Z,
                                      Zakladka *Zz) {
    const auto strona =
        nowaStrona(wersja.strony.at(static_cast<size_t>(numer - 1)).uklad, Z, Zz, obslugaZmian(wersja));
    // Replaces the background set by `nowaStrona`, which knows one layout and not the quarterly
    // one.
    strona->Tlo = [&wersja, numer](Formularz &ta) { rysujTlo(wersja, numer, ta); };
    return strona;
}

void zbudujMape(const WersjaDeklaracji &wersja) {
    const auto mapa = std::make_shared<FormMapa>();
    // Each entry ties a run of positions to a run of fields: from position 10 and field 20, with
    // `ile` 3, positions 10, 11, 12 go to fields 20, 21, 22. The pages must already be in `F`.
    for (const WersjaDeklaracji::Pozycje &p : wersja.pozycje)
        for (int i = 0; i < p.ile; ++i)
            mapa->PolaczSub(p.od + i, p.czesc, *zmienne().F[p.strona], p.pole + i);
    zmienne().FMapa = mapa;
}

double suma(const FormMapa &f, std::initializer_list<int> pozycje) {
    double razem = 0;
    for (const int pozycja : pozycje)
        razem += f.W(pozycja);
    return razem;
}

void zamienNaUjemna(FormMapa &f, int pozycja, int zmieniona) {
    // Reacts only to a change of this very position; zero and negative amounts stay as they are.
    if (zmieniona != pozycja || f.W(pozycja) <= 0)
        return;
    // First, for the message takes the focus, and the amount just pasted is then reported once more.
    f.P(pozycja, -f.W(pozycja));
    POWIADOMIENIEZMOZLIWOSCIAUKRYCIA("Kwota korekty podatku naliczonego nie może być większa od 0. Wartość "
                                     "zostanie zamieniona na ujemną.");
}

void pokazNazweWgRodzaju() {
    const FormMapa &f = *zmienne().FMapa;
    // Only 1 selects the first part; any other value, an unanswered question included, shows the
    // second.
    const int pokazana = f.W(8) == 1 ? 1 : 2;
    for (const int czesc : {1, 2})
        if (CPole *nazwa = f.WezCPole(9, czesc)) {
            nazwa->typ = czesc == pokazana ? Typ::Tekst : Typ::Ukryte;
            // It has not been on the page yet, so it counts as changed.
            if (czesc == pokazana)
                nazwa->poptresc = nazwa->tresc + "!";
        }
}

// ---- The year's values and the pages

static bool naStronach(const WersjaDeklaracji &wersja) {
    // Kind and edition must both match, for another return may be open in the same variables.
    const ZmienneFormularza &z = zmienne();
    return z.JestFormularz && z.FMapa && z.FormWersja == wersja.rodzina->rodzaj &&
           z.Pit5Wersja == wersja.znacznik;
}

bool otwarta(const WersjaDeklaracji &wersja) {
    // Stricter than `naStronach`: the window may still show a year that is no longer the one in
    // the books.
    return naStronach(wersja) && PlikRoku::zRokuKsiegowego();
}

bool wPracy(const WersjaDeklaracji &wersja) {
    // A family can also declare, through `wMiejscu`, that it is at work although its pages aren't
    // shown.
    return naStronach(wersja) || (wersja.rodzina->wMiejscu && wersja.rodzina->wMiejscu(wersja));
}

bool doPracy(const WersjaDeklaracji &wersja) {
    return wPracy(wersja) && PlikRoku::zRokuKsiegowego() && !zmienne().FormTylkoPodglad;
}

static InnyOkres innyOkres; // of the open year

void wczytajRok(const WersjaDeklaracji &wersja) {
    // What was set aside belongs to the values about to be replaced, so it goes before the new
    // year is read.
    innyOkres = {};
    wersja.plik.wczytaj(zmienne().FormData);
}

bool zapiszRok(const WersjaDeklaracji &wersja) {
    // With no work under way there is nothing to save, and that counts as success.
    return !wPracy(wersja) || wersja.plik.zapisz(innyOkres.doZapisu(zmienne().FormData));
}

bool otworzZHosta(const WersjaDeklaracji &wersja, std::optional<int> okres, bool podglad) {
    return otworzDeklaracje(wersja, okres, otworzycDoObejrzenia(podglad));
}

const WersjaDeklaracji *otworzDoPracy(const RodzinaDeklaracji &rodzina, int okres) {
    if (okres < 1 || okres > rodzina.okresy)
        return nullptr;
    const WersjaDeklaracji &wersja = rodzina.wersja(biezaceKsiegi().RokKsiegowy, okres);
    // A preview or another edition isn't switched to the period but opened anew.
    if (otwarta(wersja) && !zmienne().FormTylkoPodglad)
        pokazOkres(wersja, okres);
    else if (!otworzDeklaracje(wersja, okres))
        return nullptr;
    // Showing the period may have ended in another edition or in nothing, so the result is checked
    // rather than assumed.
    return otwarta(wersja) ? &wersja : nullptr;
}

bool zaKwartal(const WersjaDeklaracji &wersja) {
    return wersja.rodzina->okresy == 4 || zmienne().Vat7Kwartalnie;
}

int poczatekBloku(const WersjaDeklaracji &wersja, int okres) {
    // Slots inside a block count from 1: with a block of 50, period 3 starts at 100 and takes
    // slots 101 to 150.
    return (okres - 1) * wersja.blok;
}

bool pokazWOtwartej(const WersjaDeklaracji &wersja, int okres) {
    const RodzinaDeklaracji &rodzina = *wersja.rodzina;
    // Editions are compared by address, so the family has to return the same object each time. The
    // last call, which may open something, runs only when the earlier conditions hold.
    return otwarta(wersja) && okres >= 1 && okres <= rodzina.okresy &&
           &rodzina.wersja(biezaceKsiegi().RokKsiegowy, okres) == &wersja &&
           otworzDoPracy(rodzina, okres) == &wersja;
}

int miejscePozycji(const WersjaDeklaracji &wersja, int pozycja, int czesc) {
    // Goes from position to field, then from field to slot. If position 40 lies on field 12,
    // position 43 is on field 15; if field 10 is stored in slot 30, the result is 30 + 15 - 10 =
    // 35. The answer 0 means "not stored", as slots start from 1.
    for (const WersjaDeklaracji::Pozycje &p : wersja.pozycje)
        for (const WersjaDeklaracji::Zapis &z : wersja.zapis)
            if (const int pole = p.pole + pozycja - p.od; p.czesc == czesc && pozycja >= p.od &&
                                                          pozycja < p.od + p.ile && z.strona == p.strona &&
                                                          pole >= z.od && pole < z.od + z.ile)
                return z.miejsce + pole - z.od;
    return 0;
}

static int pokazany(const WersjaDeklaracji &wersja) {
    return *wersja.rodzina->pokazany;
}

int okresWOknie(const WersjaDeklaracji &wersja) {
    return doPracy(wersja) ? pokazany(wersja) : wersja.rodzina->biezacy();
}

// ---- Quarters among months

int okresMiesiaca(const RodzinaDeklaracji &rodzina, int okres) {
    // A quarter is kept under its last month: May, when filed quarterly, becomes 3 * 2 = 6.
    return rodzina.kwartalnie && rodzina.kwartalnie(okres) ? 3 * MIESIACNAKWARTAL(okres) : okres;
}

// The last slot of a block, which belongs to no field, says for what it was stored.
static const QString kwartalny = "K", miesieczny = "M";

std::optional<bool> zapisanyKwartalnie(const WersjaDeklaracji &wersja, const Wartosci &rok, int okres) {
    const int blok = poczatekBloku(wersja, okres);
    if (const QString &rodzaj = rok[blok + wersja.blok]; rodzaj == kwartalny || rodzaj == miesieczny)
        return rodzaj == kwartalny;
    // Older years tell by the mark of a month that was filed with its quarter, or by the period's number: a
    // quarter's is a digit, a month's are two.
    const qsizetype cyfr = rok[blok + miejscePozycji(wersja, 4)].trimmed().size();
    // No answer when nothing tells, as in an empty period; the caller then decides.
    return rok[blok + 1] == "!" || cyfr == 1 ? std::optional(true)
           : cyfr == 2                       ? std::optional(false)
                                             : std::nullopt;
}

// Everything that the period has of its own.
static std::vector<int> miejscaOkresu(const WersjaDeklaracji &wersja, int okres) {
    constexpr int blokZalacznikow = 100;
    // Bases count from 0 and slots from 1, hence the + 1. The run covers the block to its end, so
    // the mark of month or quarter goes along with the values.
    std::vector<std::pair<int, int>> ciagi = {{poczatekBloku(wersja, okres) + 1, wersja.blok}};
    if (wersja.dalszyBlok)
        ciagi.emplace_back(wersja.dalszyBlok(okres) + 1, blokZalacznikow);
    if (wersja.rodzina->miejscaWewnatrz)
        ciagi.push_back(wersja.rodzina->miejscaWewnatrz(wersja, okres));
    std::vector<int> miejsca;
    for (const auto &[od, ile] : ciagi)
        for (int i = 0; i < ile; ++i)
            miejsca.push_back(od + i);
    return miejsca;
}

void bezInnegoOkresu(const WersjaDeklaracji &wersja, int okres, const std::function<void()> &pokaz) {
    ZmienneFormularza &z = zmienne();
    if (!wersja.rodzina->kwartalnie || z.FormTylkoPodglad)
        return pokaz();
    // The period set aside earlier returns first, so that the test below reads the year as it is
    // stored.
    innyOkres.oddaj(z.FormData);
    // A period stored as a month while quarters are shown, or the reverse, is put aside with all
    // its slots. One that doesn't say counts as the kind shown and stays.
    if (zapisanyKwartalnie(wersja, z.FormData, okres).value_or(z.Vat7Kwartalnie) != z.Vat7Kwartalnie)
        innyOkres.odloz(z.FormData, miejscaOkresu(wersja, okres));
    pokaz();
    innyOkres.zapamietajPokazane(z.FormData);
}

// Calls `przenies`(text of a field, its slot) for every stored field of the period shown.
template <class F> static void dlaPolOkresu(const WersjaDeklaracji &wersja, F przenies) {
    // Reading and writing share this walk, so a field and its slot can't drift apart between the
    // two directions. Both are passed by reference, and the caller picks which one to overwrite.
    const auto przejdz = [&](const std::vector<WersjaDeklaracji::Zapis> &ciagi, int poczatek) {
        for (const WersjaDeklaracji::Zapis &ciag : ciagi)
            for (int i = 0; i < ciag.ile; ++i)
                przenies(zmienne().F[ciag.strona]->Pole[ciag.od + i].tresc,
                         zmienne().FormData[poczatek + ciag.miejsce + i]);
    };
    przejdz(wersja.zapis, poczatekBloku(wersja, pokazany(wersja)));
    if (wersja.dalszyBlok)
        przejdz(wersja.dalszyZapis, wersja.dalszyBlok(pokazany(wersja)));
}

void zeStron(const WersjaDeklaracji &wersja) {
    dlaPolOkresu(wersja, [](const QString &pole, QString &miejsce) { miejsce = pole; });
    // Marks the period anew at each storing, so it takes on the kind it is shown as now.
    if (wersja.rodzina->kwartalnie)
        zmienne().FormData[poczatekBloku(wersja, pokazany(wersja)) + wersja.blok] =
            zmienne().Vat7Kwartalnie ? kwartalny : miesieczny;
}

void wpiszWMiejsce(const WersjaDeklaracji &wersja, int miejsce, const QString &tekst, Wartosci &rok) {
    QString &wRoku = rok[poczatekBloku(wersja, pokazany(wersja)) + miejsce] = tekst;
    // Compared by address: another set of values, even an equal one, isn't what the pages show,
    // and then only the slot is written.
    const bool naStronie = &rok == &zmienne().FormData && otwarta(wersja);
    for (const WersjaDeklaracji::Zapis &ciag : wersja.zapis)
        if (naStronie && miejsce >= ciag.miejsce && miejsce < ciag.miejsce + ciag.ile) {
            CPole &pole = zmienne().F[ciag.strona]->Pole[ciag.od + miejsce - ciag.miejsce];
            pole.tresc = tekst;
            pole.Sprawdz(true); // a number of two cells is "02"
            // The check may have rewritten the text, and the slot must hold the same as the field.
            wRoku = pole.tresc;
        }
}

static void wypelnijStrony(const WersjaDeklaracji &wersja) {
    dlaPolOkresu(wersja, [](QString &pole, const QString &miejsce) { pole = miejsce; });
    // An empty number means that the period was not filled in before. It is set before the
    // computing below, which stores the pages.
    if (wersja.rodzina->kwartalnie && pusty(zmienne().FMapa->T(4))) // a month, or its quarter?
        wpiszOkres(wersja, pokazany(wersja));
    wersja.pokazNazwe();
    // First, for it may take away a page that the stored period asked for.
    if (wersja.liczonaPrzyPokazaniu)
        przelicz(wersja);
    // Decides which attached pages there are, so it goes before they are filled.
    dostosujZalaczniki(wersja);
    for (const WersjaDeklaracji::Dolaczany &zalacznik : wersja.zalaczniki) {
        wypelnijZalacznik(wersja, zalacznik);
        if (zalacznik.zDeklaracja)
            przepiszPodatnika(wersja, zalacznik);
    }
    // Nobody has changed anything yet. Else a period that was only looked at would be computed and stored.
    for (const std::shared_ptr<Formularz> &strona : zmienne().F)
        for (CPole &pole : strona->Pole)
            pole.poptresc = pole.tresc;
}

void naStrony(const WersjaDeklaracji &wersja) {
    // `pokazany` must already be set to the new period, for both the test and the copying go by
    // it.
    bezInnegoOkresu(wersja, pokazany(wersja), [&] { wypelnijStrony(wersja); });
}

// ---- Changes

void przelicz(const WersjaDeklaracji &wersja, int strona, int pole) {
    FormMapa &f = *zmienne().FMapa;
    // The formulas learn which position was changed, not which field, since they work on
    // positions. The results appear on the pages, and `zeStron` at once brings `FormData` in line
    // with them.
    wersja.oblicz(f, f.NumerPola(strona, pole).pozycja);
    zeStron(wersja);
}

void zmianaStrony(const WersjaDeklaracji &wersja, int numer, int pole, GrupaZakladek *Z, bool wszystko) {
    // A preview is never computed or stored, and a change that `FORMULARZZMIANA` turns down goes
    // no further.
    if (zmienne().FormTylkoPodglad || !FORMULARZZMIANA(numer, pole, wszystko))
        return;
    const std::shared_ptr<Formularz> strona = zmienne().F[numer];
    const int pozycja = zmienne().FMapa->NumerPola(numer, pole).pozycja;

    if (pozycja == 8) {
        // Position 8 decides which name field is visible, so the whole page needs drawing: at once
        // when the tabs are given, otherwise later, through `przerysuj`.
        wersja.pokazNazwe();
        if (Z)
            POKAZ(*strona, Z, Z->wybrana(), true);
        strona->przerysuj = true;
    }
    przelicz(wersja, numer, pole);

    // Attaching a page moves the focus; it comes back to the field that asked for the page.
    const int edytowane = std::exchange(strona->aktPoleP, strona->aktPole);
    const bool dolaczony = dostosujZalaczniki(wersja);
    // `aktPoleP` was lent the current field for the time of attaching; when nothing was attached,
    // it gets its former value back.
    if (dolaczony)
        strona->aktPole = strona->aktPoleP = pole;
    else
        strona->aktPoleP = edytowane;
    // A new page has no taxpayer yet, and positions 1, 8 and 9 hold the taxpayer's number, kind
    // and name, which the attachments repeat.
    if (dolaczony || pozycja == 1 || pozycja == 8 || pozycja == 9)
        for (const WersjaDeklaracji::Dolaczany &zalacznik : wersja.zalaczniki)
            przepiszPodatnika(wersja, zalacznik);

    strona->PrzerysujPola(wszystko, pole);
}

// ---- The window

static void tytulOkna(const QString &tytul) {
    if (zmienne().oOknoFormularza)
        zmienne().oOknoFormularza->setWindowTitle(tytul);
}

void narysujStrone() {
    GrupaZakladek *Z = zmienne().ZFormularz;
    // Page `i` belongs to tab `i`, so `F` and the tabs have to keep the same order. Without a tab
    // group the loop doesn't run.
    for (int i = 1; Z && i <= zmienne().F.dlugosc(); ++i)
        if (Z->zakladka(i) == Z->wybrana())
            POKAZ(*zmienne().F[i], Z, Z->wybrana(), true);
}

void ustawOkres(const WersjaDeklaracji &wersja, int okres) {
    ZmienneFormularza &z = zmienne();
    const RodzinaDeklaracji &rodzina = *wersja.rodzina;
    rodzina.przygotuj(okres);
    // The period shown may differ from the one asked for: May in a quarterly return becomes June.
    // It has to be set before `naStrony`, which reads it.
    z.FormMiesiacObecny = *rodzina.pokazany = okresMiesiaca(rodzina, okres);
    naStrony(wersja);
    tytulOkna(rodzina.tytul
                  ? rodzina.tytul(z.FormMiesiacObecny)
                  : rodzina.nazwa + " - " + std::as_const(host().MiesiacE)[z.FormMiesiacObecny].trimmed());
    if (z.PrzeczytajForm) // a window that is being opened draws its first page by itself
        narysujStrone();
}

void pokazOkres(const WersjaDeklaracji &wersja, std::optional<int> wybrany, bool zapisz) {
    ZmienneFormularza &z = zmienne();
    const RodzinaDeklaracji &rodzina = *wersja.rodzina;
    if (z.FormTylkoPodglad) {
        // A copy is called, so the function stays alive even if the call replaces the variable.
        if (const auto wypelnij = z.FormWypelnijPodglad)
            wypelnij();
        tytulOkna(rodzina.nazwa + " - podgląd na podstawie e-deklaracji");
        return;
    }
    const int okres = wybrany.value_or(*rodzina.pokazany);
    if (okres < 1 || okres > rodzina.okresy)
        return;
    // Before the saving, so that what is still being edited can be part of it.
    if (zapisz)
        zglosEdytowane();
    // True also when no saving was asked for. A failed saving doesn't stop a move within the same
    // edition, since the year stays in memory.
    const bool zapisany = !zapisz || zapiszRok(wersja);
    // The period may belong to another edition, or the books may have moved to another year;
    // either needs a window of its own.
    if (const WersjaDeklaracji &wlasciwa = rodzina.wersja(biezaceKsiegi().RokKsiegowy, okres);
        &wlasciwa != &wersja || !PlikRoku::zRokuKsiegowego()) {
        // Another window would take the place of the only copy of the year.
        if (zapisany)
            otworzDeklaracje(wlasciwa, okres);
        return;
    }
    ustawOkres(wersja, okres);
}

bool otworzDeklaracje(const WersjaDeklaracji &zadana, std::optional<int> wybrany, bool podglad) {
    const RodzinaDeklaracji &rodzina = *zadana.rodzina;
    const int okres = wybrany.value_or(rodzina.biezacy());
    if (okres < 1 || okres > rodzina.okresy)
        return false;
    // A preview keeps the edition it was given. Otherwise the books' year and the period decide,
    // whatever edition was asked for.
    const WersjaDeklaracji &wersja = podglad ? zadana : rodzina.wersja(biezaceKsiegi().RokKsiegowy, okres);

    OpisFormularza opis;
    opis.rodzaj = rodzina.rodzaj;
    opis.edycja = wersja.znacznik;
    opis.tytul = rodzina.nazwa;
    opis.ikona = rodzina.ikona;
    for (size_t i = 0; i < wersja.strony.size(); ++i) {
        opis.strony.push_back({.uklad = wersja.strony[i].uklad,
                               .zakladka = wersja.strony[i].zakladka.isEmpty()
                                               ? QString("%1 strona %2").arg(rodzina.nazwa).arg(i + 1)
                                               : wersja.strony[i].zakladka,
                               .zmiana = obslugaZmian(wersja)});
        // No page starts with these layouts, but switching to quarters or attaching a page will
        // need them.
        if (!wersja.strony[i].tloKwartalne.isEmpty())
            opis.inneUklady << wersja.strony[i].tloKwartalne;
    }
    for (const WersjaDeklaracji::Dolaczany &z : wersja.zalaczniki)
        opis.inneUklady << z.zalacznik().uklad;
    opis.dlugoscDanych = 100000;
    opis.ostatniOkres = rodzina.okresy;
    opis.kolory = rodzina.kolory;

    // The callbacks run after this function has returned. They hold the edition and its family by
    // reference, so both must outlast the window, while the period is copied.
    opis.przygotuj = [&wersja, &rodzina, okres] {
        ZmienneFormularza &z = zmienne();
        *rodzina.pokazany = z.FormMiesiacObecny = okres;
        z.Vat7Kwartalnie = false; // until the return says otherwise
        if (rodzina.otwierana)
            rodzina.otwierana(wersja);
    };
    opis.mapa = [&wersja] {
        // The pages were described with one layout each; this gives them the background that can
        // change between month and quarter.
        for (int i = 1; i <= int(wersja.strony.size()); ++i)
            zmienne().F[i]->Tlo = [&wersja, i](Formularz &strona) { rysujTlo(wersja, i, strona); };
        zbudujMape(wersja);
    };
    opis.wczytaj = [&wersja, okres] {
        wczytajRok(wersja);
        // Nothing has been edited yet, so the period is shown without saving first.
        pokazOkres(wersja, okres, false);
    };
    opis.zapisz = [&wersja] { return zapiszRok(wersja); };
    opis.przeczytaj = [&wersja](std::optional<int> nowy, int) { pokazOkres(wersja, nowy); };

    // An action that the family doesn't have gives an empty function, not one that would call a
    // null pointer.
    const auto przycisk = [&wersja](void (*akcja)(const WersjaDeklaracji &)) -> std::function<void()> {
        if (!akcja)
            return {};
        return [&wersja, akcja] { akcja(wersja); };
    };
    opis.aktualizuj = przycisk(rodzina.aktualizuj);
    opis.przelew = przycisk(rodzina.przelew);
    opis.edeklaracja = przycisk(rodzina.edeklaracja);
    opis.zalaczniki = przycisk(rodzina.zalaczniki);
    return otworzFormularz(opis, podglad);
}
