#include "engine/rodzaje.h"

#include <algorithm>
#include <iterator>

const RodzajFormularza &rodzajFormularza(int numer) {
    static const RodzajFormularza rodzaje[] = {
        {0, "Formularz podatkowy - program Wolterna \"Velmora\""},
        {Rodzaj::Pit5, "PIT-5", true, -1, false, true},
        {Rodzaj::Vat7, "VAT-7", true, 2013, true},
        {Rodzaj::Pit5L, "PIT-5L", true, -1, false, true},
        {Rodzaj::VatUE, "VAT-UE", false, 0, true},
        {Rodzaj::VatUEA, "VAT-UE/A", false, 0, true},
        {Rodzaj::VatUEB, "VAT-UE/B", false, 0, true},
        {Rodzaj::VatUEK, "VAT-UEK", false, 3, true},
        {Rodzaj::Vat12, "VAT-12", true, -1, true},
        {Rodzaj::Pit4, "PIT-4", true},
        {Rodzaj::Pit11, "PIT-11", false, -1, true},
        {Rodzaj::Pit4R, "PIT-4R", false, -1, true},
        {Rodzaj::Vat7D, "VAT-7D", true, 2013, true},
        {Rodzaj::VatUEC, "VAT-UE/C", false, -1, true},
        {Rodzaj::Pit8AR, "PIT-8AR", false, -1, true},
        {Rodzaj::Pit5Prosty, "PIT-5 uproszczony", true, -1, false, true},
        {Rodzaj::Pit5LProsty, "PIT-5L uproszczony", true, -1, false, true},
        {Rodzaj::VatZD, "VAT-ZD"},
        {Rodzaj::Vat27, "VAT-27", false, 0, true},
        {Rodzaj::Vat9M, "VAT-9M", false, -1, true},
        {Rodzaj::Vat8, "VAT-8", false, -1, true},
        {Rodzaj::Ift1, "IFT-1", false, -1, true},
    };
    const auto ten =
        std::find_if(std::begin(rodzaje), std::end(rodzaje), [&](const auto &r) { return r.numer == numer; });
    return ten == std::end(rodzaje) ? rodzaje[0] : *ten;
}
