// What the user changes in the register by hand: the state, the reference number, and whether a record is
// there.
#pragma once

#include "host/wspolne.h"

// The button of the register window: marks a declaration as sent by other means, or takes it back to
// unsigned.
void zmienStatus(qint64 rekord);
// The button of the sending window: as above, but a signed document stays signed.
void zmienStanWyslania(qint64 rekord);
void zmienNumerReferencyjny(qint64 rekord);
void usun(qint64 rekord);
