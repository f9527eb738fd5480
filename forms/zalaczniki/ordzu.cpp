// ORD-ZU in the e-declaration: why a return is corrected.
#include "engine/zmienne.h"
#include "forms/zalaczniki/dokument.h"
#include "forms/zalaczniki/strony.h"

namespace {

const char *const schemat =
    "http://e-deklaracje.mf.gov.pl/Repozytorium/Deklaracje/ZalacznikiOgolne/ORD-ZU(2)_v1-0.xsd";

// Documents and launchers keep references to these entries, so the table must live as long as the
// program. The launcher's name drops the first eleven letters: "EDeklaracjaOrdZUv2" gives
// "URUCHOMORDZUV2ED".
const WydanieDokumentu wydania[] = {
    {"EDeklaracjaOrdZUv3", "ORD-ZU", 3, "1-0E", "Zalacznik_ORD-ZU", "zzu", schemat},
    {"EDeklaracjaOrdZUv2v2012", "ORD-ZU", 2, "2-0E", "Zalacznik_ORD-ZU", "zzu", schemat},
    {"EDeklaracjaOrdZUv2", "ORD-ZU", 2, "2-0E", "Zalacznik_ORD-ZU", "", schemat},
    {"EDeklaracjaOrdZUv2ZZU", "ORD-ZU", 2, "2-0E", "Zalacznik_ORD-ZU", "zzu", schemat},
};

class OrdZU : public DokumentZalacznika {
public:
    using DokumentZalacznika::DokumentZalacznika;

    void WypelnijFormularzPodgladu() override {
        if (const auto &strona = zmienne().FOrdZu) {
            // The field depends on the page: 11 on one with twelve fields, otherwise 15. The
            // reference number then goes to 12 or 16.
            const int tresc = poleUzasadnienia(*strona);
            strona->p(tresc, wartoscPozycji("P_13"));
            strona->p(tresc + 1, zmienne().FormEdeklaracjaNumerReferencyjny);
        }
    }

protected:
    bool mozliwy() const override { return zmienne().FOrdZu != nullptr; }
    void dodajPozycje() override {
        const auto &strona = zmienne().FOrdZu;
        // The older schemas keep the lines apart, the newer one takes a single line.
        QString tekst = std::as_const(strona->Pole)[poleUzasadnienia(*strona)].tresc;
        // Pairs of CR and LF shrink to a single CR first, so each break is replaced once whichever
        // way it was written. Variant 3 then gets one space for it, variant 2 a CR and LF.
        tekst.replace("\r\n", "\r").replace('\r', wydanie.wariant >= 3 ? " " : "\r\n");
        DodajPozycje("P_13", tekst.trimmed());
    }
};

const bool zarejestrowane = zarejestrujWydania<OrdZU>(wydania);

} // namespace
