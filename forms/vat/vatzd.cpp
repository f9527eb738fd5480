/*
 * Keeps track of how many VAT-ZD notices go with a return, as a flag and a count in the year's
 * data. Both are read and written for the period that the return's family has as shown, so a
 * period must be shown before its notices are changed. The menu, the exported functions and the
 * update from the registers change the number through zapiszIleVatZD. The notices' own rows lie in
 * the same year, at places computed from period, notice and row.
 */
#include "forms/vat/vatzd.h"

#include "edeclaration/edeklaracja.h"
#include "engine/menu.h"
#include "forms/common/deklaracja.h"
#include "host/diagnostyka.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/tekst.h"

static double liczba(const WersjaVat &wersja, const Wartosci &rok, int miejsce) {
    return wartosc(rok[poczatekBloku(wersja, *wersja.rodzina->pokazany) + miejsce]);
}

bool maVatZD(const WersjaVat &wersja, const Wartosci &rok) {
    return wersja.vatzd.znacznik && liczba(wersja, rok, wersja.vatzd.flaga) == 1;
}

int ileVatZD(const WersjaVat &wersja, const Wartosci &rok) {
    // The flag decides: with flag 2 and a count of 3 the answer is 0. A count out of range is
    // brought back to between 0 and the limit, so that loops and places built on it stay within
    // the period.
    return maVatZD(wersja, rok)
               ? int(std::clamp(liczba(wersja, rok, wersja.vatzd.ile), 0.0, double(najwiecejVatZD)))
               : 0;
}

int ileVatZD(const EDeklaracja &zawiadomienia) {
    const auto &pozycje = zawiadomienia.aPozycje;
    const auto wierszy = std::count_if(pozycje.begin(), pozycje.end(), [](const auto &pozycja) {
        const auto *grupa = dynamic_cast<const EDeklaracjaGrupa *>(pozycja.get());
        return grupa && grupa->cNazwa == "P_B";
    });
    // Rounded up: one row more than a notice holds makes two notices, and no rows make 0.
    return int(wierszy + wierszyVatZD - 1) / wierszyVatZD;
}

bool saZawiadomienia(const WersjaDeklaracji &glowna) {
    return ileVatZD(vat(glowna)) > 0;
}

void podgladVatZD(const WersjaDeklaracji &deklaracja, const EDeklaracja &wyslana) {
    const WersjaVat &wersja = vat(deklaracja);
    zmienne().VatZDPogladIle = 0;
    // An attachment without P_B rows counts as 0, so the largest number is taken. It is kept in
    // VatZDPogladIle as well, from where the menu takes it during a preview.
    for (const auto &zalacznik : wyslana.aZalaczniki)
        zmienne().VatZDPogladIle = std::max(zmienne().VatZDPogladIle, ileVatZD(*zalacznik));
    wpiszWMiejsce(wersja, wersja.vatzd.ile, QString::number(zmienne().VatZDPogladIle));
}

void zapiszIleVatZD(const WersjaVat &wersja, int ile, Wartosci &rok) {
    if (*wersja.rodzina->pokazany < 1)
        return; // no period of such a return has been shown yet
    // No notices are written as flag 2 and count 0, and maVatZD takes any flag but 1 as a no.
    wpiszWMiejsce(wersja, wersja.vatzd.flaga, ile ? "1" : "2", rok);
    wpiszWMiejsce(wersja, wersja.vatzd.ile, QString::number(ile), rok);
    zapiszSumy(wersja, *wersja.rodzina->pokazany, rok);
}

int wierszVatZD(const WersjaVat &wersja, int okres, int numer, int wiersz) {
    constexpr int komorek = 7, zawiadomienie = wierszyVatZD * komorek + 2; // two totals at its end
    // Period, notice and row count from 1. Row 3 of the first notice in period 1 starts 14 places
    // after `wiersze`, and a row number one past the last gives the first of the two totals.
    // Changing either limit moves the places of later notices.
    return wersja.vatzd.wiersze + ((okres - 1) * najwiecejVatZD + numer - 1) * zawiadomienie +
           (wiersz - 1) * komorek;
}

std::pair<int, int> miejscaVatZD(const WersjaDeklaracji &deklaracja, int okres) {
    const WersjaVat &wersja = vat(deklaracja);
    const int pierwsze = wierszVatZD(wersja, okres, 1, 1);
    // The length is the distance to the start of the next period, which takes in room for the full
    // number of notices whether they are used or not. A version that keeps no rows gets length 0.
    return {pierwsze, wersja.vatzd.wiersze ? wierszVatZD(wersja, okres + 1, 1, 1) - pierwsze : 0};
}

void dodajVatZD(const WersjaVat &wersja, int okres) {
    const int ile = ileVatZD(wersja);
    // A notice beyond the limit would get the places of the next period's first one.
    if (ile >= najwiecejVatZD) {
        NIEPOWODZENIE("Nie można dodać kolejnego załącznika. Osiągnięto limit załączników.");
        return;
    }
    zapiszIleVatZD(wersja, ile + 1);
    if (!URUCHOMVATZD(nullptr, okres, ile + 1)) // the return could not be saved and stays open, without it
        zapiszIleVatZD(wersja, ile);
}

void usunVatZD(const WersjaVat &wersja, int okres) {
    // Lowering the count drops the last notice, and the others keep their numbers and places.
    zapiszIleVatZD(wersja, std::max(0, ileVatZD(wersja) - 1));
    otworzDeklaracje(wersja, okres);
}

// The older returns have a box for the number of notices; there the user says how many there are.
static bool ileNaStronie(const WersjaVat &wersja) {
    // A range that starts at 10 and is 3 long holds places 10 to 12; 13 is already outside.
    return std::ranges::any_of(wersja.zapis, [&](const WersjaDeklaracji::Zapis &z) {
        return wersja.vatzd.ile >= z.miejsce && wersja.vatzd.ile < z.miejsce + z.ile;
    });
}

void menuZalacznikow(const WersjaVat &wersja, int okres, int ile, int pokazany, QWidget *przycisk) {
    // Entries hold the version and the period by reference, so they may run only until this method
    // returns. The loop's number is copied instead, as it is gone by the time an entry is chosen.
    MenuPrzycisku menu;
    const bool kwartalna = !wersja.strony.front().tloKwartalne.isEmpty() && zmienne().Vat7Kwartalnie;
    menu.pozycja(&menu, wersja.rodzina->nazwa + (kwartalna ? "K" : ""), pokazany == 0,
                 [&] { otworzDeklaracje(wersja, okres, zmienne().FormTylkoPodglad); });
    // In a preview the notices can still be opened, but not added or removed.
    const bool dodawane = !ileNaStronie(wersja) && !zmienne().FormTylkoPodglad;
    if (wersja.vatzd.znacznik && (ile > 0 || dodawane)) {
        QMenu *vatzd = menu.addMenu("VAT-ZD");
        for (int numer = 1; numer <= ile; ++numer)
            menu.pozycja(vatzd, QString("nr %1").arg(numer), numer == pokazany,
                         [okres, numer] { URUCHOMVATZD(nullptr, okres, numer); });
        if (dodawane)
            menu.pozycja(vatzd, "Dodaj", false, [&] { dodajVatZD(wersja, okres); });
        if (dodawane && ile > 0)
            menu.pozycja(vatzd, "Usuń ostatni", false, [&] { usunVatZD(wersja, okres); });
    }
    menu.pokaz(przycisk);
}

void menuZalacznikowOtwartej(const WersjaDeklaracji &deklaracja) {
    const ZmienneFormularza &z = zmienne();
    const WersjaVat &wersja = vat(deklaracja);
    menuZalacznikow(wersja, *wersja.rodzina->pokazany,
                    z.FormTylkoPodglad ? z.VatZDPogladIle : ileVatZD(wersja), 0, z.FormPrzyciskZalaczniki);
}

int miejscePodatnika(const WersjaVat &wersja, int pozycja, int czesc) {
    // Other positions, and these when the version has no place for them, end in a trace and 0.
    if (pozycja == 1 || pozycja == 4 || pozycja == 8 || pozycja == 9)
        if (const int miejsce = miejscePozycji(wersja, pozycja, czesc))
            return miejsce;
    Diagnostyka::trace(QString("Dodaj obsługę dla %1:%2").arg(pozycja).arg(czesc));
    return 0;
}

// Versions share a file: of the period in the open year only the one that is open has anything to say.
static Wartosci *rokOkresu(const WersjaVat &wersja) {
    Wartosci *rok = rokHosta(wersja.plik);
    // Null comes back for the open year when a form is open and it isn't this version's. Data of
    // another year is handed over as it is.
    return rok != &zmienne().FormData || !zmienne().JestFormularz || wPracy(wersja) ? rok : nullptr;
}

// The exported functions hold the version by reference, so it has to live as long as they can be
// called. Without usable data saving does nothing, and the queries answer 0 and false.
void eksportujVatZD(const WersjaVat &w, const QString &nazwa) {
    eksportuj(nazwa + "ZAPISZDOFORMDATAILEVATZD", [&w](const QVariant &ile) {
        if (Wartosci *rok = rokOkresu(w))
            zapiszIleVatZD(w, std::clamp(ile.toInt(), 0, najwiecejVatZD), *rok);
    });
    eksportuj(nazwa + "POBIERZZFORMDATAILEVATZD", [&w] {
        const Wartosci *rok = rokOkresu(w);
        return rok ? ileVatZD(w, *rok) : 0;
    });
    eksportuj(nazwa + "POBIERZZFORMDATACZYVATZD", [&w] {
        const Wartosci *rok = rokOkresu(w);
        return rok && maVatZD(w, *rok);
    });
    eksportuj(nazwa + "WEZZFORMDATA", [&w](int pozycja, std::optional<int> czesc) {
        return miejscePodatnika(w, pozycja, czesc.value_or(1));
    });
    const auto naOkresie = [&w](void (*dzialanie)(const WersjaVat &, int)) {
        return [&w, dzialanie](int okres) {
            // The actions change the count of the period shown, so the one asked for must be shown
            // first; if that fails, nothing is changed. The period is then read anew from the
            // family, not taken from the argument.
            if (pokazWOtwartej(w, okres))
                dzialanie(w, *w.rodzina->pokazany);
        };
    };
    eksportuj("DODAJVATZDDO" + nazwa, naOkresie(dodajVatZD));
    eksportuj("USUNVATZDDO" + nazwa, naOkresie(usunVatZD));
}
