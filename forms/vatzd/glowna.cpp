// Bad-debt notices and the return that they belong to: whatever its form and version, it is reached here.
#include "forms/common/deklaracja.h"
#include "forms/common/vatzd.h"
#include "host/eksport.h"

static const WersjaDeklaracji *zwiazana = nullptr;

void zwiazVatZD(const WersjaDeklaracji &glowna) {
    ZmienneFormularza &z = zmienne();
    zwiazana = &glowna;
    z.VatZDGlowny = glowna.rodzina->rodzaj;
    z.VatZDWersja = glowna.vatzd.znacznik;
    z.VatZDForm = 1;
}

const WersjaDeklaracji *glownaVatZD() {
    return zmienne().VatZDGlowny ? zwiazana : nullptr;
}

// ---- Exported names

namespace {

void ustawOkres(int okres) {
    if (const WersjaDeklaracji *glowna = glownaVatZD())
        zmienne().*glowna->rodzina->pokazany = okres;
}
int okresGlownej() {
    const WersjaDeklaracji *glowna = glownaVatZD();
    return zmienne().*(glowna ? glowna->rodzina->pokazany : &ZmienneFormularza::Vat7Record);
}
bool otworzGlowna(QVariant, std::optional<int> okres) {
    const WersjaDeklaracji *glowna = glownaVatZD();
    return glowna && otworzDeklaracje(*glowna, okres.value_or(okresGlownej()));
}
void eDeklaracjaGlownej() {
    const WersjaDeklaracji *glowna = glownaVatZD();
    if (glowna && otworzGlowna({}, {}) && glowna->rodzina->edeklaracja)
        glowna->rodzina->edeklaracja(*glowna);
}
bool aktualizujGlowna() {
    const WersjaDeklaracji *glowna = glownaVatZD();
    if (glowna)
        glowna->rodzina->aktualizuj(*glowna);
    return glowna;
}
bool wczytajGlowna() {
    const WersjaDeklaracji *glowna = glownaVatZD();
    return glowna && !zmienne().FormTylkoPodglad && glowna->plik.wczytaj(zmienne().FormData);
}
bool zapiszGlowna() {
    const WersjaDeklaracji *glowna = glownaVatZD();
    return glowna && !zmienne().FormTylkoPodglad && zapiszRok(*glowna);
}
int ileZawiadomien() {
    const WersjaDeklaracji *glowna = glownaVatZD();
    return glowna ? ileVatZD(*glowna) : 0;
}

} // namespace

static const Eksport eksport[] = {
    {"USTAWVATZDGLOWNYRECORD", ustawOkres},
    {"VATZDGLOWNYRECORD", okresGlownej},
    {"URUCHOMVATZDGLOWNY", otworzGlowna},
    {"URUCHOMVATZDGLOWNYED", eDeklaracjaGlownej},
    {"AKTUALIZUJVATZDGLOWNYOKNO", aktualizujGlowna},
    {"VATZDGLOWNYPRZECZYTAJZPLIKU", wczytajGlowna},
    {"VATZDGLOWNYZAPISZ", zapiszGlowna},
    {"VATZDGLOWNYILEVATZD", ileZawiadomien},
};
