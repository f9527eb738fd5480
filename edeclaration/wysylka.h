// Filing a signed declaration with the tax authority, one or all that wait.
#pragma once

#include "host/tabela.h"

// The window with the state of one declaration and everything that can be done about it.
// `potem` runs as soon as the window stands.
void oknoWysylki(qint64 rekord, std::function<void()> potem = {});

// Sends a signed declaration. One of many (`wiele`) goes without questions, and its result is asked for
// later.
void wyslij(qint64 rekord, bool wiele = false);
// The last sending broke off before the gateway answered: it may have the document, or not. Sending the same
// one again does no harm, since the gateway knows it; a newly signed one could be filed as a second
// declaration. It stays known whatever state the user gives the declaration by hand, until it is signed anew.
bool wysylkaPrzerwana(const Tabela &wpis);

// Signs, sends or asks about every one of the declarations, as its state requires.
void wyslijWszystkie(const std::vector<qint64> &rekordy);
// Offers to ask for the results of the year's declarations that still wait for one.
void sprawdzCzyPotwierdzicWszystkie();
