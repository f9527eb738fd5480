// What the form window offers for the VAT-27.
#include "engine/opcje.h"
#include "engine/rodzaje.h"

static const RejestracjaRodzaju
    rodzaj({.numer = Rodzaj::Vat27, .nazwa = "VAT-27", .zalacznikiOd = 0, .edeklaracja = true});
static const OpcjaFirmy opcja("Vat27Firma", zmienne().Vat27Firma);
