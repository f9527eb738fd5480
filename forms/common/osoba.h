// The natural person whom position 9 of a return names: out of the text on the page, and back into it.
#pragma once

#include "forms/common/wersja.h"

// "Nowak, Jan", or with the date of birth "Nowak, Jan, 15-04-1972".
OsobaFizyczna osobaZNazwy(QString nazwa, bool zData);
QString nazwaOsoby(const OsobaFizyczna &osoba, bool zData);

OsobaFizyczna osobaZDeklaracji(const WersjaDeklaracji &wersja);
void wpiszOsobe(const WersjaDeklaracji &wersja, const OsobaFizyczna &osoba);
