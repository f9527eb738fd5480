// The attached pages under their exported names: making, drawing, attaching them, and whether there is an
// explanation on them.
#include "forms/zalaczniki/strony.h"

#include "engine/bloki.h"
#include "engine/uklad.h"
#include "forms/common/zalacznik.h"
#include "host/eksport.h"
#include "host/tekst.h"

namespace {

void zmiana(const StronaZalacznika &zalacznik, int pole, bool wszystko = false) {
    const std::shared_ptr<Formularz> strona = zmienne().*zalacznik.strona;
    if (!strona || zmienne().FormTylkoPodglad)
        return;
    if (zalacznik.uklad == ordZu2v2012().uklad)
        for (const int blok : {1, 4}) // NIP or PESEL, as the block's first field says
            ZMIANAFORMULARZNIPPESEL(*strona, blok, pole);
    strona->PrzerysujPola(wszystko, pole);
}

const bool zarejestrowane = [] {
    const std::pair<QString, const StronaZalacznika &> strony[] = {
        {"ORDZUV2", ordZu2()}, {"ORDZUV2V2012", ordZu2v2012()}, {"ORDZUV3", ordZu3()},
        {"VATZZV5", vatZz5()}, {"VATZTV5", vatZt5()},
    };
    const auto eksportuj = [](const QString &nazwa, auto funkcja) { Eksport(nazwa, std::function(funkcja)); };
    for (const auto &[nazwa, opis] : strony) {
        const StronaZalacznika &z = opis;
        eksportuj("ZROB" + nazwa, [&z](GrupaZakladek *Z, Zakladka *Zz) {
            return nowaStrona(z.uklad, Z, Zz, [&z](int, int pole, GrupaZakladek *) { zmiana(z, pole); });
        });
        eksportuj("RYSUJ" + nazwa, [&z](Formularz *cel) {
            if (cel)
                rysujUklad(*cel, z.uklad);
        });
        eksportuj("ZMIANA" + nazwa,
                  [&z](int, int pole, QVariant, bool wszystko) { zmiana(z, pole, wszystko); });
        eksportuj("OBSLUZDOLACZANIE" + nazwa, [&z](bool dolacz) { return dolaczZalacznik(z, dolacz); });
        if (z.tresc)
            eksportuj("CZYCOSJEST" + nazwa, [] {
                const auto &strona = zmienne().FOrdZu;
                return strona && !pusty(std::as_const(strona->Pole)[poleUzasadnienia(*strona)].tresc);
            });
    }
    return true;
}();

} // namespace
