// What the form window offers for the VAT-12.
#include "engine/opcje.h"
#include "engine/rodzaje.h"

static const RejestracjaRodzaju
    rodzaj({.numer = Rodzaj::Vat12, .nazwa = "VAT-12", .przelew = true, .edeklaracja = true});
static const OpcjaFirmy opcja("Vat12Firma", zmienne().Vat12Firma);
