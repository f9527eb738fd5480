#include "forms/zestawienia/zestawienie.h"

#include "engine/pokaz.h"
#include "forms/common/deklaracja.h"
#include "forms/zestawienia/edeklaracja.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QMenu>

// ---- Changes

void pokazNazwe(const WersjaZestawienia &wersja) {
    Formularz &strona = *zmienne().F[1];
    const bool firma = strona.w(wersja.pola.rodzaj) == 1;
    for (const auto &[pole, pokazana] : {std::pair(wersja.pola.firma, firma), {wersja.pola.osoba, !firma}}) {
        CPole &nazwa = strona.Pole[pole];
        nazwa.typ = pokazana ? Typ::Tekst : Typ::Ukryte;
        // It has not been on the page yet, so it counts as changed.
        if (pokazana)
            nazwa.poptresc = nazwa.tresc + "!";
    }
}

void zmianaStrony(const WersjaZestawienia &wersja, int numer, int pole, GrupaZakladek *Z, bool wszystko) {
    if (zmienne().FormTylkoPodglad || !FORMULARZZMIANA(numer, pole, wszystko))
        return;
    const std::shared_ptr<Formularz> strona = zmienne().F[numer];
    if (numer == 1 && pole == wersja.pola.rodzaj) {
        pokazNazwe(wersja);
        if (Z)
            POKAZ(*strona, Z, Z->wybrana(), true);
        strona->przerysuj = true;
    }
    zeStron(wersja, numer);
    if (wersja.uzupelnij)
        wersja.uzupelnij(wersja);
    strona->PrzerysujPola(wszystko, pole);
}

// ---- The window

bool otwarta(const WersjaZestawienia &wersja) {
    const ZmienneFormularza &z = zmienne();
    return z.JestFormularz && z.FormWersja == wersja.rodzina->rodzaj && z.Pit5wersjaGlowny == wersja.numer;
}

bool zapiszRok(const WersjaZestawienia &wersja) {
    return !otwarta(wersja) || wersja.plik.zapisz(zmienne().FormData);
}

static void tytulOkna(const QString &tytul) {
    if (zmienne().oOknoFormularza)
        zmienne().oOknoFormularza->setWindowTitle(tytul);
}

int okresZestawienia(const WersjaZestawienia &wersja, int miesiac) {
    const bool kwartalnie = wersja.kwartalnie && wersja.kwartalnie(miesiac);
    zmienne().*wersja.rodzina->kwartalnie = kwartalnie;
    return kwartalnie ? 3 * MIESIACNAKWARTAL(miesiac) : miesiac;
}

void pokazMiesiac(const WersjaZestawienia &wersja, std::optional<int> wybrany, bool zapisz) {
    ZmienneFormularza &z = zmienne();
    const RodzinaZestawienia &rodzina = *wersja.rodzina;
    if (z.FormTylkoPodglad) {
        if (const auto wypelnij = z.FormWypelnijPodglad)
            wypelnij();
        tytulOkna(rodzina.nazwa + " - podgląd na podstawie e-deklaracji");
        return;
    }
    const int miesiac = wybrany.value_or(z.*rodzina.miesiac);
    if (miesiac < 1 || miesiac > 12)
        return;
    if (zapisz)
        zglosEdytowane();
    const bool zapisany = !zapisz || wersja.plik.zapisz(z.FormData);
    if (const WersjaZestawienia &wlasciwa = rodzina.wersja(host().RokKsiegowy, miesiac);
        &wlasciwa != &wersja) {
        // Another window would take the place of the only copy of the year.
        if (zapisany)
            otworzZestawienie(wlasciwa, miesiac);
        return;
    }
    z.FormMiesiacObecny = z.*rodzina.miesiac = okresZestawienia(wersja, miesiac);
    naStrony(wersja);
    tytulOkna(rodzina.nazwa + " - " + std::as_const(host().MiesiacE)[z.*rodzina.miesiac].trimmed());
    if (z.PrzeczytajForm) // a window that is being opened draws its first page by itself
        narysujStrone();
}

void pokazArkusz(const WersjaZestawienia &wersja, int arkusz) {
    if (!otwarta(wersja))
        return;
    if (!zmienne().FormTylkoPodglad)
        zglosEdytowane();
    zmienne().*wersja.arkusz = arkusz;
    naStrony(wersja);
    narysujStrone();
}

void menuArkuszy(const WersjaZestawienia &wersja, int ile, int pokazany, QWidget *przycisk,
                 const QString &jedyny) {
    const int pierwszy = wersja.rodzina->pierwszyArkusz;
    QMenu menu;
    for (int i = 0; i < std::max(1, ile); ++i) {
        QAction *pozycja = menu.addAction(ile > 1 ? QString("nr %1").arg(i + 1) : jedyny);
        pozycja->setCheckable(true);
        pozycja->setChecked(pierwszy + i == pokazany);
        pozycja->setData(pierwszy + i);
    }
    if (const QAction *wybrana =
            menu.exec(przycisk ? przycisk->mapToGlobal(QPoint(0, przycisk->height())) : QCursor::pos()))
        pokazArkusz(wersja, wybrana->data().toInt());
}

bool otworzZestawienie(const WersjaZestawienia &zadana, std::optional<int> wybrany, bool podglad,
                       std::optional<int> arkusz) {
    const RodzinaZestawienia &rodzina = *zadana.rodzina;
    const int miesiac = wybrany.value_or(host().MiesiacKsiegowy);
    if (miesiac < 1 || miesiac > 12)
        return false;
    const WersjaZestawienia &wersja = podglad ? zadana : rodzina.wersja(host().RokKsiegowy, miesiac);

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

    opis.przygotuj = [&wersja, &rodzina, miesiac, arkusz] {
        ZmienneFormularza &z = zmienne();
        z.Pit5wersjaGlowny = wersja.numer;
        z.*rodzina.miesiac = z.FormMiesiacObecny = miesiac;
        z.*rodzina.proponowaneDane = false;
        z.*wersja.arkusz = arkusz.value_or(rodzina.pierwszyArkusz);
    };
    opis.wczytaj = [&wersja, miesiac] {
        wersja.plik.wczytaj(zmienne().FormData);
        pokazMiesiac(wersja, miesiac, false);
    };
    opis.zapisz = [&wersja] { return wersja.plik.zapisz(zmienne().FormData); };
    opis.przeczytaj = [&wersja](std::optional<int> nowy, int) { pokazMiesiac(wersja, nowy); };
    opis.aktualizuj = [&wersja] { aktualizujOkno(wersja); };
    opis.edeklaracja = [&wersja] { otworzEDeklaracje(wersja); };
    opis.zalaczniki = [&wersja, &rodzina] { rodzina.arkusze(wersja); };
    return otworzFormularz(opis, podglad);
}
