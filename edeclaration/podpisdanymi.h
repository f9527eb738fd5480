// Signing without a certificate: a person proves who he is with data that only he and the authority know.
#pragma once

#include "host/wspolne.h"

struct DaneAutoryzujace {
    QString NIP, PESEL;
    QDate dataUrodzenia;
    QString imie, nazwisko;
    double kwota = 0; // income in the annual return of two years ago
};

// Asks for the data, or signs at once when the company's settings want that and everything is known.
void OknoPodpisywaniaDanymi(qint64 rekord);
// Tells what is missing for a declaration that could be signed so, but not as it is.
void OknoPodpisywaniaDanymiAleNieTeraz();
// False when the declaration was not signed; the user knows why.
bool PodpiszDanymi(qint64 rekord, const DaneAutoryzujace &dane);

// The declaration's text with the data as its last element; empty when it is no declaration.
QByteArray deklaracjaZDanymi(const QString &xml, const DaneAutoryzujace &dane, bool nip);
// The document that carries a collective declaration, packed, and its signer's data.
QByteArray paczkaZDanymi(const QByteArray &paczka, const DaneAutoryzujace &dane, bool nip);
