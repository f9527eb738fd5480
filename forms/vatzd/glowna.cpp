// Bad-debt notices and the return that they belong to: whatever its form and version, it is reached here.
#include "engine/rodzaje.h"
#include "forms/common/deklaracja.h"
#include "forms/vat/vatzd.h"
#include "host/eksport.h"

// The return bound last. It is read through glownaVatZD(), which treats it as absent while
// VatZDGlowny is zero.
static const WersjaVat *zwiazana = nullptr;

void zwiazVatZD(const WersjaDeklaracji &deklaracja) {
    const WersjaVat &glowna = vat(deklaracja);
    // A version without notices leaves the earlier binding as it was.
    if (!glowna.vatzd.znacznik)
        return;
    ZmienneFormularza &z = zmienne();
    zwiazana = &glowna;
    z.VatZDGlowny = glowna.rodzina->rodzaj;
    z.VatZDWersja = glowna.vatzd.znacznik;
    // Binding starts again at the first notice; who wants another number must set it afterwards,
    // as URUCHOMVATZD does.
    z.VatZDForm = 1;
}

const WersjaVat *glownaVatZD() {
    return zmienne().VatZDGlowny ? zwiazana : nullptr;
}

// The year may be missing even when there is a return, so callers test the second member before
// using either.
std::pair<const WersjaVat *, Wartosci *> rokGlownejVatZD() {
    const WersjaVat *glowna = glownaVatZD();
    return {glowna, glowna ? rokHosta(glowna->plik) : nullptr};
}

// Versions are compared by address: the same form in another version does not count as open.
bool otwarteVatZD(const WersjaDeklaracji &glowna) {
    return zmienne().JestFormularz && zmienne().FormWersja == Rodzaj::VatZD && glownaVatZD() == &glowna;
}

// ---- Exported names

namespace {

// An open window turns to the period with its return; another form may keep its own month in that variable.
void ustawOkresGlownej(int okres) {
    const WersjaVat *glowna = glownaVatZD();
    if (!glowna || okres < 1 || okres > glowna->rodzina->okresy)
        return;
    // With no form open it is enough to set the period for later. With the return or its notice at
    // work the form must be read anew, and any other open form is left alone.
    if (!zmienne().JestFormularz)
        *glowna->rodzina->pokazany = okres;
    else if (doPracy(*glowna))
        zmienne().PrzeczytajForm(okres, 0);
}
int okresGlownej() {
    const WersjaVat *glowna = glownaVatZD();
    // Without a linked return the period of VAT-7 is given instead.
    return glowna ? *glowna->rodzina->pokazany : zmienne().Vat7Record;
}
bool otworzGlowna(QVariant, std::optional<int> okres) {
    const WersjaVat *glowna = glownaVatZD();
    return glowna && otworzDeklaracje(*glowna, okres.value_or(okresGlownej()));
}
void eDeklaracjaGlownej() {
    const WersjaVat *glowna = glownaVatZD();
    // The return is opened first, as its e-declaration is made from the open form; if that fails,
    // nothing more happens.
    if (glowna && otworzGlowna({}, {}) && glowna->rodzina->edeklaracja)
        glowna->rodzina->edeklaracja(*glowna);
}
bool aktualizujGlowna() {
    const WersjaVat *glowna = glownaVatZD();
    if (glowna)
        glowna->rodzina->aktualizuj(*glowna);
    return glowna;
}
bool wczytajGlowna() {
    const WersjaVat *glowna = glownaVatZD();
    // A preview shows a document, not the year, so neither this nor zapiszGlowna touches the file
    // then.
    return glowna && !zmienne().FormTylkoPodglad && wczytajDlaHosta(glowna->plik);
}
bool zapiszGlowna() {
    const WersjaVat *glowna = glownaVatZD();
    return glowna && !zmienne().FormTylkoPodglad && zapiszRok(*glowna);
}
int ileZawiadomien() {
    const auto [glowna, rok] = rokGlownejVatZD();
    return rok ? ileVatZD(*glowna, *rok) : 0;
}

} // namespace

static const Eksport eksport[] = {
    {"USTAWVATZDGLOWNYRECORD", ustawOkresGlownej},
    {"VATZDGLOWNYRECORD", okresGlownej},
    {"URUCHOMVATZDGLOWNY", otworzGlowna},
    {"URUCHOMVATZDGLOWNYED", eDeklaracjaGlownej},
    {"AKTUALIZUJVATZDGLOWNYOKNO", aktualizujGlowna},
    {"VATZDGLOWNYPRZECZYTAJZPLIKU", wczytajGlowna},
    {"VATZDGLOWNYZAPISZ", zapiszGlowna},
    {"VATZDGLOWNYILEVATZD", ileZawiadomien},
};
