// Clients in the e-declarations of VAT-UE and VAT-UEK: a group of positions each.
#pragma once

#include "edeclaration/edeklaracja.h"

QString nazwaGrupy(int sekcja); // 1 deliveries, 2 acquisitions, 3 services, 4 call-off stock
std::vector<const EDeklaracjaGrupa *> grupyKlientow(const EDeklaracja &dokument, int sekcja);

// The texts of a client's cells as positions of his group, and back: country, number, amount (for call-off
// stock the number of another client) and mark. `nazwa` is what the positions' names begin with: "P_D" for a
// delivery. A position of call-off stock that says nothing is left out, the other client's number with
// `zawszeNumer` only when the goods were marked to have come back.
void dodajKlienta(ZbiorPozycji &grupa, const QString &nazwa, const QStringList &komorki,
                  bool zawszeNumer = false);
QStringList klient(const ZbiorPozycji &grupa, const QString &nazwa, int komorek);

// Tells in the review how many clients lack their country or their number.
void sprawdzKlientow(const EDeklaracja &dokument, EDeklaracjaInterfejs &okno);

// The namespaces of shared types and of country codes, by the day of their edition.
std::vector<std::pair<QString, QString>> przestrzenieUE(const char *typy, const char *kraje);
