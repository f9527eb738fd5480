// The attached pages under their exported names: making, drawing, attaching them, and whether there is an
// explanation on them.
#include "forms/zalaczniki/strony.h"

#include "engine/uklad.h"
#include "forms/common/zalacznik.h"
#include "host/eksport.h"
#include "host/tekst.h"

namespace {

// The constant exists for the work done while it is initialised: each page gets its functions
// exported under its own name.
const bool zarejestrowane = [] {
    const std::pair<QString, const StronaZalacznika &> strony[] = {
        {"ORDZUV2", ordZu2()}, {"ORDZUV2V2012", ordZu2v2012()}, {"ORDZUV3", ordZu3()},
        {"VATZZV5", vatZz5()}, {"VATZTV5", vatZt5()},
    };
    for (const auto &[nazwa, opis] : strony) {
        // The exported functions keep this reference after the local table is gone, so it must
        // lead to the description itself, and the descriptions must outlive this block.
        const StronaZalacznika &z = opis;
        eksportuj("ZROB" + nazwa, [&z](GrupaZakladek *Z, Zakladka *Zz) {
            return nowaStrona(z.uklad, Z, Zz,
                              [&z](int, int pole, GrupaZakladek *) { zmianaZalacznika(z, pole); });
        });
        eksportuj("RYSUJ" + nazwa, [&z](Formularz *cel) {
            if (cel)
                rysujUklad(*cel, z.uklad);
        });
        eksportuj("ZMIANA" + nazwa,
                  [&z](int, int pole, QVariant, bool wszystko) { zmianaZalacznika(z, pole, wszystko); });
        eksportuj("OBSLUZDOLACZANIE" + nazwa, [&z](bool dolacz) { return dolaczZalacznik(z, dolacz); });
        if (z.tresc)
            eksportuj("CZYCOSJEST" + nazwa, [] {
                // Looks at the ORD-ZU page open at the time of the call, not at the edition in the
                // name. Without a page the answer is no.
                const auto &strona = zmienne().FOrdZu;
                return strona && !pusty(std::as_const(strona->Pole)[poleUzasadnienia(*strona)].tresc);
            });
    }
    return true;
}();

} // namespace
