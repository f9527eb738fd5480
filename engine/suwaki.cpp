// Scroll bars of the form window, and what follows a change of its size.
#include "engine/okno.h"
#include "engine/pokaz.h"
#include "host/eksport.h"

#include <QSignalBlocker>

// The slot looks up the selected tab each time it runs, so one bar serves whichever page is in
// front. Both the parent and the context of the connection are `Z`, so bar and connection end with
// the tab group.
SuwakFormularza::SuwakFormularza(GrupaZakladek *Z, Qt::Orientation kierunek) : QScrollBar(kierunek, Z) {
    setSingleStep(40);
    connect(this, &QScrollBar::valueChanged, Z, [Z] {
        if (Z->wybrana() && Z->wybrana()->paint)
            Z->wybrana()->paint();
    });
}

void SuwakFormularza::ustaw(double pozycja) {
    // A move made by code must not repaint; only the user's does.
    const QSignalBlocker cicho(this);
    setValue(int(std::lround(pozycja)));
}

void SCROLLE(Formularz &strona, GrupaZakladek *Z, Zakladka *Zz, bool wymus) {
    if (!Z || !Z->wybrana() || (Z->wybrana() != Zz && !wymus))
        return;
    const auto uloz = [Z](SuwakFormularza *suwak, QRect gdzie, double strony, int widok) {
        if (!suwak)
            return;
        const QSignalBlocker cicho(suwak);
        suwak->setGeometry(gdzie);
        suwak->setPageStep(std::max(0, widok));
        // The bar runs over the part of the page that doesn't fit: a page 1123 high in a view of
        // 620 gives 0 to 503, and a page that fits gives 0 to 0.
        suwak->setRange(0, std::max(0, int(std::ceil(strony)) - widok));
        suwak->show();
        suwak->raise();
    };
    const int Zw = Z->width(), Zh = Z->height();
    uloz(zmienne().oScrH, {20, Zh - 40, Zw - 60, 20}, strona.wX, Zw - 60);
    uloz(zmienne().oScrV, {Zw - 40, 40, 20, Zh - 80}, strona.wY, Zh - 80);
    Z->suwakPoziomy = zmienne().oScrH.data();
    Z->suwakPionowy = zmienne().oScrV.data();
}

void SCROLLEUSTAW(Formularz &strona) {
    if (SuwakFormularza *h = zmienne().oScrH)
        h->ustaw(strona.x);
    // `y` counts from the bottom of the page and the bar from the top. With `wY` 1123 and a page
    // step of 620, `y` 0 puts the bar at 503, its lowest place, and `y` 503 puts it at 0.
    if (SuwakFormularza *v = zmienne().oScrV)
        v->ustaw(std::max(0.0, strona.wY - strona.y - v->pageStep()));
    strona.wcisniety = false;
}

void Formularz::ZmienionyRozmiar(GrupaZakladek *Z, Zakladka *Zz) {
    if (!zmienne().oOknoFormularza)
        return;
    // The same part of the page stays in view.
    const double odGory = zmienne().oScrV ? zmienne().oScrV->value() : 0;
    nowyObrazOkna(*Z);
    PRZESUNPRZYCISKI();
    SCROLLE(*this, Z, Zz, true);
    // `SCROLLE` has just set a new range, which may have cut the value, so the one read before it
    // is put back as far as the range allows.
    if (zmienne().oScrV)
        zmienne().oScrV->ustaw(odGory);
    POKAZ(*this, Z, Zz, false);
}

static const Eksport eksport[] = {
    {"SUWAKFORMULARZA", std::function([](GrupaZakladek *Z, bool pionowy) {
         return Z ? new SuwakFormularza(Z, pionowy ? Qt::Vertical : Qt::Horizontal) : nullptr;
     })},
    {"SCROLLE", SCROLLE},
    {"SCROLLEUSTAW", SCROLLEUSTAW},
};
