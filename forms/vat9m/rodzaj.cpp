// What the form window offers for the VAT-9M.
#include "engine/rodzaje.h"

static const RejestracjaRodzaju rodzaj({.numer = Rodzaj::Vat9M, .nazwa = "VAT-9M", .edeklaracja = true});
