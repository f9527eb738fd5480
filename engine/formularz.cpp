// The page object: its making, its values, and what happens when its tab gains or loses the input focus.
#include "engine/formularz.h"

#include "engine/pokaz.h"
#include "engine/sumator.h"
#include "host/tekst.h"

Formularz::Formularz(int ilePol, double pX_, double pY_, double wX_, double wY_, GrupaZakladek *Z,
                     Zakladka *Zz)
    : wX(wX_ * zmienne().FormSkala), wY(wY_ * zmienne().FormSkala), pX(pX_), pY(pY_), ilPole(ilePol),
      Pole(ilePol), zakladka(Zz) {
    y = pY;
    oPSForm = zmienne().oForm;
    if (!oPSForm) // made by the host while no form is open
        oPSForm = std::make_shared<Powierzchnia>(QSize(int(std::ceil(wX)), int(std::ceil(wY))));
    if (!Z || !Zz)
        return;
    // In a narrow window the page starts at its left print margin, 165 units in, rather than at the bare
    // paper.
    if (const double widok = Z->realSize().width() - 60; widok < wX_)
        x = std::min(wX_ - widok / 2, 165 * wX_ / pX);

    // A handler may end with this page closed: the page lives until the handler is through.
    const auto zostan = [this](auto akcja) {
        return [this, akcja](auto... argumenty) {
            const std::shared_ptr<Formularz> ta = weak_from_this().lock();
            akcja(argumenty...);
        };
    };
    Zz->setInputFocus = zostan([this, Z, Zz] {
        POKAZCZEKANIE(Z);
        SCROLLE(*this, Z, Zz);
        SCROLLEUSTAW(*this);
        // An open summing sheet stays the place of editing, as when a message was shown over it.
        if (AktSum) {
            FormSum->Zaznacz(std::exchange(FormSum->aktPoleP, 0), Z, Zz, false, {}, false);
        } else {
            aktPole = std::exchange(aktPoleP, 0);
            Zaznacz(aktPole, Z, Zz, false, {}, false);
        }
        POKAZ(*this, Z, Zz, true);
        zmienne().ObslugaKlawiatury = [ta = weak_from_this(), Z = QPointer(Z),
                                       Zz = QPointer(Zz)](int klawisz) {
            if (const auto strona = ta.lock(); strona && Z && Zz)
                strona->Klawiatura(klawisz, Z, Zz);
        };
        if (AktSum)
            POKAZPOLE(*FormSum, Z, Zz, FormSum->aktPole, true);
        else
            POKAZPOLE(*this, Z, Zz, aktPole, true);
    });
    Zz->killInputFocus = zostan([this, Z, Zz] {
        // A wrong value waits as it is for its correction, and with it the sheet on which it stands.
        Formularz &edytowana = AktSum ? *FormSum : *this;
        if (CPole *pole = edytowana.Pole.wez(edytowana.aktPole);
            pole && !zmienne().FormTylkoPodglad && !pole->Sprawdz(false))
            edytowana.aktPoleP = edytowana.aktPole;
        if (AktSum && FormSum->aktPoleP > 0)
            return;
        ZAKONCZSUMATORJAKJEST(*this, Z, Zz);
        Sprawdz();
        if (!zmienne().FormTylkoPodglad && Zmiana)
            Zmiana(nr, aktPole, Z);
        aktPoleP = aktPole; // who comes back goes on where she was
    });
    Zz->lbClick = zostan([this, Z, Zz](QPointF p) { Myszka(1, p, Z, Zz); });
    Zz->lbDown = zostan([this, Z, Zz](QPointF p) { Myszka(2, p, Z, Zz); });
    Zz->motion = zostan([this, Z, Zz](QPointF p) { Myszka(3, p, Z, Zz); });
    Zz->lbUp = zostan([this, Z, Zz](QPointF p) { Myszka(4, p, Z, Zz); });
    Zz->resize = zostan([this, Z, Zz] { ZmienionyRozmiar(Z, Zz); });
    Zz->paint = zostan([this, Z, Zz] { POKAZ(*this, Z, Zz, false); });
    bPrzerysujPole = [this, Z, Zz](int pole) { POKAZPOLE(*this, Z, Zz, pole, pole == aktPole); };
}

Formularz::~Formularz() {
    if (!zakladka)
        return;
    zakladka->setInputFocus = zakladka->killInputFocus = zakladka->resize = zakladka->paint = nullptr;
    zakladka->lbClick = zakladka->lbDown = zakladka->motion = zakladka->lbUp = nullptr;
}

namespace {
QString zapis(const CPole &pole, double liczba) {
    return pole.korzystajZvat7Int ? STRTRIM(VAT7INT(liczba), 0) : STRTRIM(liczba, pole.ilMPprzecinku);
}
} // namespace

double Formularz::w(int pole) const {
    return wartosc(Pole[pole].tresc);
}

Formularz &Formularz::p(int pole, double liczba) {
    return p(pole, zapis(Pole[pole], liczba));
}

Formularz &Formularz::p(int pole, const QString &tekst) {
    Pole[pole].tresc = tekst;
    return *this;
}

bool Formularz::ogr(int pole, double limit) {
    const double dotad = w(pole);
    const double najwiecej = std::max(limit, 0.0);
    if (limit < 0 || dotad > limit)
        p(pole, najwiecej);
    return dotad > najwiecej;
}

Formularz &Formularz::nzero(int pole, double liczba) {
    return p(pole, std::max(liczba, 0.0));
}

void Formularz::MakeAllEditable() {
    for (CPole &pole : Pole)
        pole.editable = true;
}

void Formularz::Sprawdz() {
    // A field left with a wrong value waits as it is for its correction.
    if (aktPoleP > 0 || zmienne().FormTylkoPodglad)
        return;
    for (int i = 1; i <= ilPole; ++i)
        Pole[i].Sprawdz(true);
}

void Formularz::PrzerysujPole(int pole) {
    if (bPrzerysujPole)
        bPrzerysujPole(pole);
}
