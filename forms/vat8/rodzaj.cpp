// What the form window offers for the VAT-8.
#include "engine/rodzaje.h"

static const RejestracjaRodzaju rodzaj({.numer = Rodzaj::Vat8, .nazwa = "VAT-8", .edeklaracja = true});
