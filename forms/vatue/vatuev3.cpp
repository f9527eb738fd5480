// VAT-UE (3), until 2016: a month or a quarter, and for clients without room on it the further sheets
// VAT-UE/A, VAT-UE/B and VAT-UE/C, one form for each section.
#include "engine/menu.h"
#include "engine/rodzaje.h"
#include "forms/vatue/vatue.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/zmienne.h"

using Sekcja = WersjaZestawienia::Sekcja;

// Asked anew each time, so a change of the option counts at once.
static int najwiecejDalszych() {
    return zmienne().VatUEDodatkoweZalaczniki ? 15 : 5;
}

// The form itself is sheet 0. Those from the sixth on came later, and stand behind all others.
int miejsceVatUE3(const Sekcja &sekcja, int miesiac, int arkusz, int wiersz, int komorka) {
    // Services have 54 rows on a further sheet, the others 59.
    const int naArkuszu = sekcja.grupa == 3 ? 54 : 59;
    // 0 means that there is no such place, as for sheet 6 while only five are allowed.
    if (arkusz < 0 || arkusz > najwiecejDalszych())
        return 0;
    // Ten sheets of 59 rows make the 590 rows of a month. Twelve months of four cells take 28320
    // places, which fit in the 29000 of a section. In section 1 the first cell of sheet 6 is at
    // 47000 in January and at 49360 in February.
    if (arkusz > 5)
        return 47000 + 29000 * (sekcja.grupa - 1) + komorka - 1 +
               sekcja.komorek * (590 * (miesiac - 1) + naArkuszu * (arkusz - 6) + wiersz - 1);
    // The form has 12 rows, and five sheets of 59 bring a month to 307, within its 310. A year
    // then takes 14880 of a section's 15000 places. In January the first cell of sheet 1 in
    // section 1 is at 2000 + 4 * 12 = 2048.
    const int przed = arkusz ? 12 + naArkuszu * (arkusz - 1) : 0;
    return 2000 + 15000 * (sekcja.grupa - 1) + komorka - 1 +
           sekcja.komorek * (310 * (miesiac - 1) + przed + wiersz - 1);
}

// `czesci` is given as a function and not called here. The sheets are copies of this version, so
// calling it now would need the version before it is finished.
const WersjaZestawienia &vatUE3() {
    static const WersjaZestawienia wersja{
        .rodzina = &rodzinaVatUE(),
        .numer = 3,
        .znacznik = 3,
        .strony = {"VATUE-3-1", "VATUE-3-2"},
        .arkusz = &zmienne().VatUEForm,
        .pola = {.kwartal = 3,
                 .rok = 4,
                 .urzad = 5,
                 .rodzaj = 8,
                 .firma = 12,
                 .osoba = 13,
                 .numerReferencyjny = 83},
        .kontakt = 68,
        .plik = {"VatUE3.dat", 47000},
        .zapis = {{1, 1, 14, 1},
                  {1, 2, 2, 50, 2},
                  {2, 65, 3, 100, 50},
                  {2, 68, 4, 1000, 80},
                  {1, 83, 4, 1004, 80}},
        .sekcje = {{1, "D", 4, {{1, 12, 1, 15}}, {"", "", "0", "0"}, 59, 65},
                   {2, "N", 4, {{1, 5, 1, 63}, {6, 7, 2, 1}}, {"", "", "0", "0"}, 59, 66},
                   {3, "U", 3, {{1, 12, 2, 29}}, {"", "", "0"}, 54, 67}},
        .najwiecejArkuszy = [] { return 1 + najwiecejDalszych(); },
        .miejsce = miejsceVatUE3,
        .kwartalnie = [](int miesiac) { return biezaceKsiegi().Vat_UE_Kw[MIESIACNAKWARTAL(miesiac)]; },
        .zKsiag = klienciVatUE,
        .edeklaracja = &dokumentVatUE3(),
        .czesci = arkuszeVatUE3,
    };
    return wersja;
}

// ---- The further sheets

template <int ktory> static const WersjaZestawienia &arkusz();

// Works on a copy, so the family of the form stays as it is. The year and the month do not matter
// to `wersja`, since a sheet has just this one version.
template <int ktory> static RodzinaZestawienia rodzinaArkusza() {
    const int rodzaje[] = {Rodzaj::VatUEA, Rodzaj::VatUEB, Rodzaj::VatUEC};
    RodzinaZestawienia rodzina = rodzinaVatUE();
    rodzina.rodzaj = rodzaje[ktory];
    rodzina.nazwa = QString("VAT-UE/") + "ABC"[ktory];
    rodzina.zakladka = rodzina.nazwa + " strona %1";
    rodzina.pierwszyArkusz = 1;
    rodzina.wersja = [](int, int) -> const WersjaZestawienia & { return arkusz<ktory>(); };
    return rodzina;
}

// The family comes first because the version keeps its address. Both are static, so that address
// stays valid.
template <int ktory> static const WersjaZestawienia &arkusz() {
    static const RodzinaZestawienia rodzina = rodzinaArkusza<ktory>();
    static const WersjaZestawienia wersja = [] {
        int *const numery[] = {&zmienne().VatUEAform, &zmienne().VatUEBform, &zmienne().VatUECform};
        const QString uklad = QStringList{"VATUEA-3-", "VATUEB-3-", "VATUEC-2-"}[ktory];
        // The file and `miejsce` stay those of the form, so the sheets are kept beside its own
        // rows.
        WersjaZestawienia w = vatUE3();
        w.rodzina = &rodzina;
        w.strony = {uklad + '1', uklad + '2'};
        w.arkusz = numery[ktory];
        w.pola.arkusz = 5;
        w.zapis = {{1, 1, 14, 1}, {1, 2, 2, 50, 2}};
        // The one section left keeps its `grupa`, by which `miejsceVatUE3` finds its places.
        w.sekcje = {w.sekcje[ktory]};
        // 23 rows on the first page and 36 on the second make 59; for services, with three cells,
        // 21 and 33 make 54. The sums must agree with `miejsceVatUE3`, or rows would run into the
        // next sheet.
        w.sekcje[0].ciagi = {{1, 23, 1, 15}, {24, 36, 2, 1}};
        if (w.sekcje[0].komorek == 3)
            w.sekcje[0].ciagi = {{1, 21, 1, 15}, {22, 33, 2, 1}};
        // Without the 1 that the form adds for itself, as these sheets are numbered from 1.
        w.najwiecejArkuszy = najwiecejDalszych;
        w.glowna = &vatUE3();
        w.czesci = nullptr;
        return w;
    }();
    return wersja;
}

// The order is relied upon: index 0 is A, 1 is B and 2 is C, also in the counts given to the menu.
const std::vector<const WersjaZestawienia *> &arkuszeVatUE3() {
    static const std::vector<const WersjaZestawienia *> arkusze = {&arkusz<0>(), &arkusz<1>(), &arkusz<2>()};
    return arkusze;
}

void menuArkuszyVatUE3(int miesiac, const std::array<int, 3> &ile, QWidget *przycisk) {
    const ZmienneFormularza &z = zmienne();
    const bool podglad = z.FormTylkoPodglad;
    MenuPrzycisku menu;
    menu.pozycja(&menu, rodzinaVatUE().nazwa, otwarta(vatUE3()),
                 [=] { otworzZestawienie(vatUE3(), miesiac, podglad); });
    for (size_t i = 0; i < ile.size(); ++i) {
        const WersjaZestawienia &czesc = *arkuszeVatUE3()[i];
        // With no sheets there is no submenu, and the loop below does not run, so the null is not
        // used.
        QMenu *arkusze = ile[i] > 0 ? menu.addMenu(czesc.rodzina->nazwa) : nullptr;
        // More sheets may be counted than are allowed now: of 8, with a limit of 5, the first five
        // are offered.
        for (int numer = 1; numer <= std::min(ile[i], czesc.najwiecejArkuszy()); ++numer)
            menu.pozycja(arkusze, QString("nr %1").arg(numer), otwarta(czesc) && *czesc.arkusz == numer,
                         [=, &czesc] { otworzZestawienie(czesc, miesiac, podglad, numer); });
    }
    menu.pokaz(przycisk);
}
