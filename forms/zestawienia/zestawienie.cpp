/*
 * Opens a statement in the shared form window and keeps its pages, the variables of month and
 * sheet, and the open year in step. `otworzZestawienie` ties the window's handlers to one version.
 * From then on a changed field goes through `zmianaStrony` into the year and on to what is worked
 * out from it, while turning a month or a sheet first reports what is being edited and then
 * refills the pages. A month of another version is handed over to a window of that version. The
 * state lies in the global form variables, so `naStronach` and `otwarta` tell whether they belong
 * to the version at hand.
 */
#include "forms/zestawienia/zestawienie.h"

#include "engine/menu.h"
#include "engine/pokaz.h"
#include "forms/common/deklaracja.h"
#include "forms/common/podglad.h"
#include "forms/zestawienia/edeklaracja.h"
#include "host/tekst.h"
#include "host/zmienne.h"

// ---- Changes

void pokazNazwe(const WersjaZestawienia &wersja) {
    Formularz &strona = *zmienne().F[1];
    // Any kind but 1 counts as a natural person, so of the two names one is shown and the other
    // hidden.
    const bool firma = strona.w(wersja.pola.rodzaj) == 1;
    for (const auto &[pole, pokazana] : {std::pair(wersja.pola.firma, firma), {wersja.pola.osoba, !firma}}) {
        CPole &nazwa = strona.Pole[pole];
        nazwa.typ = pokazana ? Typ::Tekst : Typ::Ukryte;
        // It has not been on the page yet, so it counts as changed.
        if (pokazana)
            nazwa.poptresc = nazwa.tresc + "!";
    }
}

// The host has written into the open year by name, or shown other rows of it on the pages. Before the next
// change is stored they show their year again; what is being typed stays.
static bool zmienionePrzezHosta = false;

// Raises a flag and no more: the pages are refilled at the next `zmianaStrony`, so several writes
// in a row cost one refill.
void zmienilHost() {
    zmienionePrzezHosta = true;
}

static void pokazPoHoscie(const WersjaZestawienia &wersja, int numer, int pole) {
    CPole *typowane = zmienne().F[numer]->Pole.wez(pole);
    // A copy of the field, since `naStrony` refills the very object that `typowane` points to.
    const std::optional<CPole> dotad = typowane ? std::optional(*typowane) : std::nullopt;
    naStrony(wersja);
    // Only a text that differs from its previous one is being typed; an untouched field takes what
    // the year now holds.
    if (dotad && dotad->tresc != dotad->poptresc)
        typowane->tresc = dotad->tresc;
}

void zmianaStrony(const WersjaZestawienia &wersja, int numer, int pole, GrupaZakladek *Z, bool wszystko) {
    if (zmienne().FormTylkoPodglad)
        return;
    // The flag is lowered even with `wszystko`, as the exchange is evaluated first. The refill is
    // then left out, for it would replace the page that is about to be stored.
    if (std::exchange(zmienionePrzezHosta, false) && !wszystko)
        pokazPoHoscie(wersja, numer, pole);
    if (!FORMULARZZMIANA(numer, pole, wszystko))
        return;
    // A copy of the pointer keeps the page alive down to the last line, even if a call in between
    // puts another one into `F`.
    const std::shared_ptr<Formularz> strona = zmienne().F[numer];
    if (numer == 1 && pole == wersja.pola.rodzaj) {
        pokazNazwe(wersja);
        if (Z)
            POKAZ(*strona, Z, Z->wybrana(), true);
        strona->przerysuj = true;
    }
    // The order matters: the page goes into the year, a further sheet is counted, and only then
    // can `uzupelnij` work out the rest. The tabs come last, because the number of sheets may have
    // changed by then.
    zeStron(wersja, numer);
    if (wersja.glowna)
        doliczArkusz(wersja);
    if (wersja.uzupelnij)
        wersja.uzupelnij(wersja);
    podpiszZakladki(wersja);
    strona->PrzerysujPola(wszystko, pole);
}

// ---- The window

bool naStronach(const WersjaZestawienia &wersja) {
    // The kind alone doesn't settle it, for the versions of a family share it; the number has to
    // match as well.
    const ZmienneFormularza &z = zmienne();
    return z.JestFormularz && z.FormWersja == wersja.rodzina->rodzaj && z.Pit5wersjaGlowny == wersja.numer;
}

bool otwarta(const WersjaZestawienia &wersja) {
    return naStronach(wersja) && PlikRoku::zRokuKsiegowego();
}

const WersjaZestawienia *otwartaCzesc(const WersjaZestawienia &wersja) {
    if (otwarta(wersja))
        return &wersja;
    if (wersja.czesci)
        for (const WersjaZestawienia *czesc : wersja.czesci())
            if (otwarta(*czesc))
                return czesc;
    return nullptr;
}

static void tytulOkna(const WersjaZestawienia &wersja) {
    const ZmienneFormularza &z = zmienne();
    if (!z.oOknoFormularza)
        return;
    QString okres = "podgląd na podstawie e-deklaracji";
    if (!z.FormTylkoPodglad)
        okres = std::as_const(host().MiesiacE)[*wersja.rodzina->miesiac].trimmed();
    if (wersja.glowna)
        okres += QString(" nr %1").arg(*wersja.arkusz);
    z.oOknoFormularza->setWindowTitle(wersja.rodzina->nazwa + " - " + okres);
}

const WersjaZestawienia *wPracy(const WersjaZestawienia &wersja) {
    return zmienne().FormTylkoPodglad ? nullptr : otwartaCzesc(wersja);
}

void podpiszZakladki(const WersjaZestawienia &wersja) {
    const ZmienneFormularza &z = zmienne();
    const int pierwszy = wersja.rodzina->pierwszyArkusz;
    // With `pierwszyArkusz` 0 and the sheet variable at 1, the first tab reads "Strona 1 (nr 2)".
    // In a month of one sheet it stays "Strona 1".
    const bool kilka = !wersja.glowna && liczbaArkuszy(wersja, *wersja.rodzina->miesiac) > 1;
    auto *zakladki = z.ZFormularz ? z.ZFormularz->findChild<QTabBar *>() : nullptr;
    for (int i = 0; zakladki && i < zakladki->count(); ++i)
        zakladki->setTabText(
            i, wersja.rodzina->zakladka.arg(i + 1) +
                   (kilka ? QString(" (nr %1)").arg(*wersja.arkusz - pierwszy + 1) : QString()));
}

void pokazMiesiac(const WersjaZestawienia &wersja, std::optional<int> wybrany, bool zapisz,
                  std::optional<int> arkusz) {
    ZmienneFormularza &z = zmienne();
    const RodzinaZestawienia &rodzina = *wersja.rodzina;
    // A preview is filled by its own function; the month and the sheet asked for play no part in
    // it.
    if (z.FormTylkoPodglad) {
        if (const auto wypelnij = z.FormWypelnijPodglad)
            wypelnij();
        tytulOkna(wersja);
        return;
    }
    const int miesiac = wybrany.value_or(*rodzina.miesiac);
    if (miesiac < 1 || miesiac > 12)
        return;
    // Has to run while the variables still name the old month and sheet, since a page is stored
    // under them.
    if (zapisz)
        zglosEdytowane();
    // A failed save stops only the change of window below. Within the same version the month is
    // turned all the same, as the year stays in memory.
    const bool zapisany = !zapisz || zapiszRok(wersja);
    // Versions are compared by address, so a family must return the same object for the same
    // version at each call. Otherwise the window opened here would find itself the wrong one and
    // open yet another.
    if (const WersjaZestawienia &wlasciwa = rodzina.wersja(biezaceKsiegi().RokKsiegowy, miesiac);
        &wlasciwa != &wersja || !PlikRoku::zRokuKsiegowego()) {
        // Another window would take the place of the only copy of the year.
        if (zapisany)
            otworzZestawienie(wlasciwa, miesiac, false, arkusz);
        return;
    }
    // For a statement filed quarterly, April becomes June here. It is set before `naStrony`, which
    // shows the month that these variables name.
    z.FormMiesiacObecny = *rodzina.miesiac = okresZestawienia(wersja, miesiac);
    *wersja.arkusz = arkusz.value_or(*wersja.arkusz);
    naStrony(wersja);
    tytulOkna(wersja);
    if (z.PrzeczytajForm) // a window that is being opened draws its first page by itself
        narysujStrone();
}

// The user turns the month. From a further sheet he comes to that of the other month, and where there is none
// to the statement itself: on a sheet that isn't filed he would type in vain.
static void obrocMiesiac(const WersjaZestawienia &wersja, std::optional<int> nowy) {
    std::optional<int> arkusz;
    if (wersja.glowna && nowy && !zmienne().FormTylkoPodglad) {
        zglosEdytowane();
        const int ile = ileDalszych(wersja, okresZestawienia(wersja, *nowy));
        if (!ile) {
            if (zapiszRok(wersja))
                otworzZestawienie(*wersja.glowna, nowy);
            return;
        }
        // From further sheet 3, a month that has two of them opens on sheet 2.
        arkusz = std::min(*wersja.arkusz, ile);
    }
    pokazMiesiac(wersja, nowy, true, arkusz);
}

void pokazArkusz(const WersjaZestawienia &wersja, int arkusz) {
    if (!otwarta(wersja))
        return;
    // Comes before the sheet variable changes, so that the text lands on the sheet it was typed
    // on.
    if (!zmienne().FormTylkoPodglad)
        zglosEdytowane();
    *wersja.arkusz = arkusz;
    naStrony(wersja);
    narysujStrone();
}

void menuArkuszy(const WersjaZestawienia &wersja, int miesiac, int ile, int pokazany, QWidget *przycisk,
                 const QString &jedyny) {
    const int pierwszy = wersja.rodzina->pierwszyArkusz;
    const auto otworz = [&wersja, miesiac](int arkusz) {
        const ZmienneFormularza &z = zmienne();
        // Months of one quarter count as the same period when it is filed as a whole: the open
        // window then just turns the sheet.
        if (otwarta(wersja) &&
            (z.FormTylkoPodglad || *wersja.rodzina->miesiac == okresZestawienia(wersja, miesiac)))
            pokazArkusz(wersja, arkusz);
        else
            otworzZestawienie(wersja, miesiac, false, arkusz);
    };
    MenuPrzycisku menu;
    // A count of 0 still offers one sheet, and with the limit at 20 a count of 25 offers twenty.
    for (int i = 0; i < std::clamp(ile, 1, wersja.najwiecejArkuszy()); ++i)
        menu.pozycja(&menu, ile > 1 ? QString("nr %1").arg(i + 1) : jedyny, pierwszy + i == pokazany,
                     [otworz, arkusz = pierwszy + i] { otworz(arkusz); });
    menu.pokaz(przycisk);
}

bool otworzZestawienie(const WersjaZestawienia &zadana, std::optional<int> wybrany, bool podglad,
                       std::optional<int> arkusz) {
    const RodzinaZestawienia &rodzina = *zadana.rodzina;
    const int miesiac = wybrany.value_or(biezaceKsiegi().MiesiacKsiegowy);
    if (miesiac < 1 || miesiac > 12)
        return false;
    // Outside a preview only the family of `zadana` matters; the accounting year and the month
    // choose the version.
    const WersjaZestawienia &wersja = podglad ? zadana : rodzina.wersja(biezaceKsiegi().RokKsiegowy, miesiac);

    OpisFormularza opis;
    opis.rodzaj = rodzina.rodzaj;
    opis.edycja = wersja.znacznik;
    opis.tytul = rodzina.nazwa;
    opis.ikona = rodzina.ikona;
    for (size_t i = 0; i < wersja.strony.size(); ++i)
        opis.strony.push_back({.uklad = wersja.strony[i],
                               .zakladka = rodzina.zakladka.arg(i + 1),
                               .zmiana = [&wersja](int strona, int pole, GrupaZakladek *Z) {
                                   zmianaStrony(wersja, strona, pole, Z);
                               }});
    opis.dlugoscDanych = 100000;
    opis.kolory = rodzina.kolory;

    // The handlers keep references to the version and its family, so those descriptions must
    // outlive the window. `miesiac` and `arkusz` are copied, being locals of this call.
    opis.przygotuj = [&wersja, &rodzina, miesiac, arkusz] {
        ZmienneFormularza &z = zmienne();
        z.Pit5wersjaGlowny = wersja.numer;
        *rodzina.miesiac = z.FormMiesiacObecny = miesiac;
        *rodzina.proponowaneDane = false;
        *wersja.arkusz = arkusz.value_or(rodzina.pierwszyArkusz);
    };
    // A further sheet only repeats the taxpayer and the period.
    opis.mapa = [&wersja] {
        // With the first row at field 9, fields 1 to 8 are locked. For a statement that isn't a
        // further sheet the loop ends at once.
        for (int pole = 1; wersja.glowna && pole < wersja.sekcje[0].ciagi[0].pole; ++pole)
            zmienne().F[1]->Pole[pole].editable = false;
    };
    opis.wczytaj = [&wersja, miesiac] {
        wczytajRok(wersja);
        // The year has just been read, so an earlier mark from the host no longer applies; for the
        // same reason the month is shown without saving.
        zmienionePrzezHosta = false;
        pokazMiesiac(wersja, miesiac, false);
    };
    opis.zapisz = [&wersja] { return zapiszRok(wersja); };
    opis.przeczytaj = [&wersja](std::optional<int> nowy, int) { obrocMiesiac(wersja, nowy); };
    // From a further sheet, too, the update and the e-declaration deal with the whole statement.
    const WersjaZestawienia &cala = calosc(wersja);
    opis.aktualizuj = [&cala] { aktualizujOkno(cala); };
    opis.edeklaracja = [&cala] { otworzEDeklaracje(cala); };
    opis.zalaczniki = [&wersja, &rodzina] { rodzina.arkusze(wersja); };
    return otworzFormularz(opis, podglad);
}

bool otworzZHosta(const WersjaZestawienia &wersja, std::optional<int> miesiac, bool podglad,
                  std::optional<int> arkusz) {
    const bool zPodgladu = zmienne().JestFormularz && zmienne().FormTylkoPodglad;
    // Asking for a sheet of the very statement being previewed keeps the preview, whatever
    // `podglad` says.
    if (zPodgladu && arkusz && otwartaCzesc(calosc(wersja)))
        return otworzZestawienie(wersja, miesiac, true, arkusz);
    return otworzZestawienie(wersja, miesiac, otworzycDoObejrzenia(podglad), arkusz);
}

bool otworzZHosta(const RodzinaZestawienia &rodzina, std::optional<int> wybrany, bool podglad,
                  std::optional<int> arkusz) {
    // No month, 0 and a negative one all mean the accounting month.
    const int miesiac = wybrany.value_or(0) > 0 ? *wybrany : biezaceKsiegi().MiesiacKsiegowy;
    return otworzZHosta(rodzina.wersja(biezaceKsiegi().RokKsiegowy, miesiac), miesiac, podglad, arkusz);
}
