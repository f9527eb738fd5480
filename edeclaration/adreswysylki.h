// Which gateway a declaration belongs to, and its address.
#pragma once

#include "host/tabela.h"

struct SystemEDeklaracji {
    int wersja = 2; // 3 is the newer gateway, which takes collective declarations
    bool zbiorcza = false;
};
SystemEDeklaracji WersjaSystemuEDeklaracje(const Tabela &wpis);

// Empty when there is nowhere to send to; the user knows why. Diagnostics mode offers the test environment as
// well.
QString UstalAdresWysylki(const Tabela &wpis);

// Where a declaration goes or, once it was sent, went; for the user.
QString srodowiskoWysylki(const Tabela &wpis);

// A short name for the list: "E-deklaracje", "UBD", each with " (test)" when it is one; "Własna" for any
// other.
QString PRZETLUMACZADRESURLNAZROZUMIALY(const QString &cAdres);
