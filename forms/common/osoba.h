// Who files a return, as the text on its page names him: taken apart, and put together again.
#pragma once

#include "forms/common/wersja.h"

// "Nowak, Jan", or with the date of birth "Nowak, Jan, 15-04-1972".
OsobaFizyczna osobaZNazwy(QString nazwa, bool zData);
QString nazwaOsoby(const OsobaFizyczna &osoba, bool zData);

OsobaFizyczna osobaZDeklaracji(const WersjaDeklaracji &wersja);
void wpiszOsobe(const WersjaDeklaracji &wersja, const OsobaFizyczna &osoba);

// "Nowak, Jan" is {"Nowak", "Jan"}: the parts around the last comma. Without a comma all stands before it.
std::pair<QString, QString> rozdziel(const QString &tekst);
// A company's name and REGON. What stands behind a comma is a part of the name unless it is a number.
std::pair<QString, QString> nazwaIREGON(const QString &tekst);
