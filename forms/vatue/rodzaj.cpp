// What the form window offers for the statements of trade within the EU.
#include "engine/opcje.h"
#include "engine/rodzaje.h"

namespace {

// The oldest ones were filed by quarters.
int sposobRozliczenia() {
    return zmienne().Pit5Wersja <= 2 ? 1 : 0;
}

RejestracjaRodzaju informacja(int numer, const char *nazwa, double zalacznikiOd, bool kwartalna = true) {
    return RejestracjaRodzaju({.numer = numer,
                               .nazwa = nazwa,
                               .zalacznikiOd = zalacznikiOd,
                               .edeklaracja = true,
                               .sposobRozliczenia = kwartalna ? sposobRozliczenia : nullptr});
}

const RejestracjaRodzaju rodzaje[] = {
    informacja(Rodzaj::VatUE, "VAT-UE", 0),    informacja(Rodzaj::VatUEA, "VAT-UE/A", 0),
    informacja(Rodzaj::VatUEB, "VAT-UE/B", 0), informacja(Rodzaj::VatUEC, "VAT-UE/C", 0, false),
    informacja(Rodzaj::VatUEK, "VAT-UEK", 3),
};
const OpcjaFirmy dalszeArkusze("VatUEDodatkoweZalaczniki", zmienne().VatUEDodatkoweZalaczniki);

} // namespace
