// What the form window offers for the VAT-27.
#include "engine/rodzaje.h"

static const RejestracjaRodzaju
    rodzaj({.numer = Rodzaj::Vat27, .nazwa = "VAT-27", .zalacznikiOd = 0, .edeklaracja = true});
