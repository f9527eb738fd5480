/*
 * Brings a form page, or one field of it, into the picture in memory that the form window is
 * painted from. Page and field drawing both pass the check in pokazana first, so a call for a page
 * that is not on show returns without drawing. The picture is shared by the tab group and the
 * global form state, and each region reported as changed becomes an update of the selected tab.
 */
#include "engine/pokaz.h"

#include "engine/okno.h"
#include "engine/sumator.h"
#include "host/eksport.h"

namespace {

// What part of the page the scroll bars show: its lower left corner.
void odczytajSuwaki(Formularz &strona) {
    const SuwakFormularza *h = zmienne().oScrH, *v = zmienne().oScrV;
    if (!h || !v)
        return;
    strona.x = h->value();
    // The bar counts from the top but y from the bottom: with a page 3000 high and a page step of
    // 800, value 0 gives y = 2200. The lower limit of 0 applies when the page is shorter than the
    // step.
    strona.y = std::max(0.0, strona.wY - v->value() - v->pageStep());
}

// Only the page that the form window shows is ever drawn.
bool pokazana(const GrupaZakladek *Z, const Zakladka *Zz) {
    return Z && Z == zmienne().ZFormularz && Z->wybrana() == Zz && zmienne().oPSForm && zmienne().oForm;
}

QSizeF obszarStron(const GrupaZakladek &Z) {
    return Z.realSize() - QSizeF(0, 20);
}

} // namespace

void nowyObrazOkna(GrupaZakladek &Z) {
    auto obraz = std::make_shared<Powierzchnia>(Z.parentWidget()->size(), Z.devicePixelRatioF());
    // The picture may outlive the tab group, so the callback holds a QPointer that turns null with
    // it.
    obraz->zmieniono = [grupa = QPointer(&Z)](QRect zmienione) {
        if (grupa && grupa->wybrana())
            grupa->wybrana()->update(
                zmienione.translated(-grupa->wybrana()->mapTo(grupa->parentWidget(), QPoint())));
    };
    // Must come before POKAZCZEKANIE, which draws into the global picture and returns when there
    // is none.
    Z.obraz = zmienne().oPSForm = obraz;
    POKAZCZEKANIE(&Z);
}

void POKAZ(Formularz &strona, GrupaZakladek *Z, Zakladka *Zz, bool odNowa) {
    // A summing sheet is scrolled and drawn through its main page; without that page nothing is
    // shown.
    const std::shared_ptr<Formularz> podArkuszem =
        strona.JestSum ? std::as_const(zmienne().F)[strona.nrglowny] : nullptr;
    if (!pokazana(Z, Zz) || (strona.JestSum && !podArkuszem))
        return;
    Formularz &glowna = podArkuszem ? *podArkuszem : strona;
    odczytajSuwaki(glowna);
    glowna.Rysuj(*zmienne().oPSForm, {5, 5}, obszarStron(*Z), odNowa);
    if (zmienne().oOknoFormularza)
        zmienne().oOknoFormularza->podpowiedz();
}

void POKAZPOLE(Formularz &strona, GrupaZakladek *Z, Zakladka *Zz, int pole, bool wyroznij) {
    if (!pokazana(Z, Zz) || pole < 1 || pole > strona.ilPole)
        return;
    if (strona.JestSum)
        static_cast<Sumator &>(strona).RysujKomorke(*zmienne().oPSForm, {5, 5}, obszarStron(*Z), pole,
                                                    wyroznij);
    else
        strona.RysujPole(*zmienne().oPSForm, {5, 5}, obszarStron(*Z), pole, wyroznij);
}

void POKAZCZEKANIE(GrupaZakladek *Z) {
    if (!Z || !zmienne().oPSForm)
        return;
    // The desk on which the page will lie.
    zmienne().oPSForm->kolor(RGB(170, 174, 180));
    zmienne().oPSForm->prostokat({25, 45}, {Z->realSize().width() - 35, Z->realSize().height() - 35}, true);
}

static const Eksport eksport[] = {
    {"POKAZ", POKAZ}, {"POKAZPOLE", POKAZPOLE}, {"POKAZCZEKANIE", POKAZCZEKANIE}};
