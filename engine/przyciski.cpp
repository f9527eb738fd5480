// The toolbar of the form window: one centred row above the tabs.
#include "engine/druk.h"
#include "engine/okno.h"
#include "engine/okresy.h"
#include "engine/rodzaje.h"
#include "host/eksport.h"
#include "host/oknahosta.h"
#include "host/zmienne.h"

namespace {

using Miejsce = QPointer<PrzyciskZIkona> ZmienneFormularza::*;

// In the order in which they stand.
constexpr Miejsce kolejnosc[] = {
    &ZmienneFormularza::FormPrzyciskMie,        &ZmienneFormularza::FormPrzyciskWsp,
    &ZmienneFormularza::FormPrzyciskPra,        &ZmienneFormularza::FormPrzyciskKth,
    &ZmienneFormularza::FormPrzyciskAkt,        &ZmienneFormularza::FormPrzyciskObliczenia,
    &ZmienneFormularza::FormPrzyciskDruk,       &ZmienneFormularza::FormPrzyciskPrzelew,
    &ZmienneFormularza::FormPrzyciskZalaczniki, &ZmienneFormularza::FormPrzyciskZUS,
    &ZmienneFormularza::FormPrzyciskZaliczki,   &ZmienneFormularza::FormPrzyciskEDeklaracja,
};

// Needs an open form window, since the button is created in its drawing area;
// INICJALIZACJAPRZYCISKOW checks that before the first call. No position is set here.
void dodaj(Miejsce miejsce, const QString &podpis, int numerIkony, std::function<void()> akcja = {}) {
    auto *przycisk = new PrzyciskZIkona(zmienne().oOknoFormularza->drawingarea, podpis, numerIkony);
    przycisk->activate = std::move(akcja);
    // Qt does not show a child by itself when it is added to a parent that is already visible.
    przycisk->show();
    zmienne().*miejsce = przycisk;
}

QString podpisOkresu() {
    // A kind with its own list of periods is captioned "Okres" whatever its way of settlement; the
    // others are asked for month, quarter or something else.
    if (rodzajFormularza(zmienne().FormWersja).okresy)
        return "Okres";
    const int sposob = SPOSOBROZLICZENIAFORM();
    return sposob == 0 ? "Miesiąc" : sposob == 1 ? "Kwartał" : "Okres";
}

} // namespace

// Builds the row anew for the current kind of form. Old buttons go first, even when no window is
// open, so no slot keeps a button of the previous form. PRZESUNPRZYCISKI has to follow to give the
// new ones their places.
void INICJALIZACJAPRZYCISKOW() {
    ZmienneFormularza &z = zmienne();
    ZNISZCZPRZYCISKI();
    if (!z.oOknoFormularza)
        return;
    const RodzajFormularza &rodzaj = rodzajFormularza(z.FormWersja);
    const int wspolnicy = biezaceKsiegi().oFirma ? biezaceKsiegi().oFirma->IloscWspolnikow : 0;
    // A preview gets none of the buttons for changing period, partner or contractor, nor those for
    // updating and sending; printing is added below for both cases.
    if (z.FormTylkoPodglad) {
        if (z.FormPodgladZbiorczy)
            dodaj(&ZmienneFormularza::FormPrzyciskPra, "Pracownik", 15,
                  [] { FORMULARZZMIENPRACOWNIKAZPODGLADU(); });
        z.FormPodgladZbiorczyOtwarty = true;
    } else {
        if (z.FormMiesiace)
            dodaj(&ZmienneFormularza::FormPrzyciskMie, podpisOkresu(), 11, [] { FORMULARZZMIENMIESIAC(); });
        // With a company known, a choice makes sense only from two partners on; with none known
        // the button is offered as well.
        if (z.FormWspolnicy && (!biezaceKsiegi().oFirma || wspolnicy > 1))
            dodaj(&ZmienneFormularza::FormPrzyciskWsp, "Wspólnik", 15, [] { FORMULARZZMIENWSPOLNIKA(); });
        if (z.FormPracownicy)
            dodaj(&ZmienneFormularza::FormPrzyciskPra, "Pracownik", 15,
                  [] { FORMULARZZMIENPRACOWNIKA(zmienne().FormWersja); });
        if (z.FormKontrahenci)
            dodaj(&ZmienneFormularza::FormPrzyciskKth, "Kontrahent", 15, [] { FORMULARZZMIENKONTRAHENTA(); });
        dodaj(&ZmienneFormularza::FormPrzyciskAkt, "Aktualizuj", 23);
        if (rodzaj.przelew)
            dodaj(&ZmienneFormularza::FormPrzyciskPrzelew, "Przelew", 80);
        if (rodzaj.zaliczki)
            dodaj(&ZmienneFormularza::FormPrzyciskObliczenia, "Obliczenia", 20);
        if (rodzaj.edeklaracja)
            dodaj(&ZmienneFormularza::FormPrzyciskEDeklaracja, "E-Deklaracje", 7);
    }
    dodaj(&ZmienneFormularza::FormPrzyciskDruk, "Drukuj", 4, [] { DRUKUJFORMULARZ(false); });
    // The first test is needed because -1 stands for "never" and would otherwise be exceeded by
    // any edition from 0 up. With a threshold of 14, editions 14 and later get the button.
    if (rodzaj.zalacznikiOd >= 0 && z.Pit5Wersja >= rodzaj.zalacznikiOd)
        dodaj(&ZmienneFormularza::FormPrzyciskZalaczniki, "Załączniki", 80);
    if (rodzaj.zaliczki) {
        if (wspolnicy == 1)
            dodaj(&ZmienneFormularza::FormPrzyciskZUS, "ZUS", 118,
                  [] { OknaHosta::otworz("PlanWlasciciela"); });
        dodaj(&ZmienneFormularza::FormPrzyciskZaliczki, "Zaliczki", 21, [] { FORMWYSWIETLZALICZKI(); });
    }
}

void podpiszPrzyciskOkresu() {
    // The slot is empty in a preview and for forms without FormMiesiace, and then nothing is
    // renamed.
    if (PrzyciskZIkona *przycisk = zmienne().FormPrzyciskMie)
        przycisk->setText(podpisOkresu());
}

// Places the existing buttons in the order of kolejnosc, skipping empty slots, so the row closes
// up without gaps.
void PRZESUNPRZYCISKI() {
    if (!zmienne().oOknoFormularza)
        return;
    constexpr int odstep = 10, wysokosc = 25;
    std::vector<PrzyciskZIkona *> przyciski;
    int szerokosc = 100; // all are as wide as the widest caption needs
    for (const Miejsce miejsce : kolejnosc)
        if (PrzyciskZIkona *przycisk = zmienne().*miejsce) {
            przyciski.push_back(przycisk);
            szerokosc = std::max(szerokosc, przycisk->sizeHint().width());
        }
    const int ile = int(przyciski.size()), obszar = zmienne().oOknoFormularza->drawingarea->width();
    // A narrow window gets narrower buttons rather than buttons beyond its edge.
    if (ile > 0)
        szerokosc = std::min(szerokosc, (obszar - 10) / ile - odstep);
    // The last gap is not part of the row, hence the added odstep. Four buttons of 100 in an area
    // of 1000 start at (1000 - 440 + 10) / 2 = 285 and end at 715, leaving 285 on both sides. Ten
    // buttons in an area of 800 shrink to 790 / 10 - 10 = 69 and start at 10.
    int x = (obszar - ile * (szerokosc + odstep) + odstep) / 2;
    for (PrzyciskZIkona *przycisk : przyciski) {
        przycisk->setGeometry(x, 5, szerokosc, wysokosc);
        x += szerokosc + odstep;
    }
}

void ZNISZCZPRZYCISKI() {
    for (const Miejsce miejsce : kolejnosc)
        if (PrzyciskZIkona *przycisk = std::exchange(zmienne().*miejsce, nullptr)) {
            // deleteLater acts only once control is back in the event loop, so the button is
            // hidden until then. Its slot is already empty and can take a new button at once.
            przycisk->hide();
            przycisk->deleteLater(); // its own action may be running
        }
}

static const Eksport eksport[] = {
    {"INICJALIZACJAPRZYCISKOW", INICJALIZACJAPRZYCISKOW},
    {"PRZESUNPRZYCISKI", PRZESUNPRZYCISKI},
    {"ZNISZCZPRZYCISKI", ZNISZCZPRZYCISKI},
};
