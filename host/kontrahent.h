// A client of the company, found by the short name under which the registers know it.
#pragma once

#include "host/wspolne.h"

struct Kontrahent {
    QString nazwa;  // "#" may stand between its parts
    QString nip;    // with the country code, when the client has one
    QString nipKod; // "" or "PL" in Poland
    QString nipBezKodu;
};
// All texts are empty when there is no such client.
Kontrahent KONTRAHENT(const QString &nazwaSkrocona);
