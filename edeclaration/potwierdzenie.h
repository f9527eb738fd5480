// What became of a sent declaration: the gateway's result, and the official receipt (UPO).
#pragma once

#include "host/wspolne.h"

// Asks the gateway for the result and stores it. `zwloka`: milliseconds to wait first, right after sending.
void sprawdz(qint64 rekord, int zwloka = 0);
// The same, but silently nothing for a declaration that did not go through the gateway.
void sprawdzAutomatycznie(qint64 rekord);

// The state that the gateway's status code puts a sent declaration in.
int stanPoOdpowiedzi(int kod);

// Prints the receipt or, while there is none, the confirmation of sending.
void drukujUPO(qint64 rekord);
void DRUKUJPOTWIERDZENIEWYSLANIAEDEKLARACJI(int numerRekordu);
void zapiszUPO(qint64 rekord);
