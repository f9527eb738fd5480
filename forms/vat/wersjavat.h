// What the VAT-7 and the VAT-7D have beyond other returns: amounts out of both VAT registers, an excess of
// input tax that goes on to the next period, and notices of bad debts.
#pragma once

#include "forms/common/wersja.h"

// What the registers fill in.
struct KsiegiVat {
    QString reguly; // rule file that sorts register rows into positions; one without a rule is the user's
    int sprzedazOd = 0, sprzedazDo = 0, zakupyOd = 0, zakupyDo = 0;
    bool jednaEwidencja = false; // the rules sort sales and purchases together
    int podzielonaPlatnosc = 0;  // marked when a sale was to be paid in two parts
    bool wspolczynnik = true;    // the user is told when the company's share of taxed sales is missing

    int przeniesiona = 0; // position with the excess from the period before
    // That excess: what the latest return up to a period (0: the last one of the year before) carried
    // forward; empty when there is none to be found.
    QString (*przeniesienie)(int okres) = nullptr;
    int naNastepny = 0; // slot of the excess carried forward to the next period
};

// Bad-debt notices have no file of their own: they live in their return's.
struct ZawiadomieniaVatZD {
    double znacznik = 0;    // `VatZDWersja`; 0: the return takes none
    int pozycja = 0;        // 1: there are some, 2: there are none
    int flaga = 0, ile = 0; // slots of that answer and of their number
    int wiersze = 0;        // first slot of their rows
    bool zKsiag = false;    // the update collects them
};

struct WersjaVat : WersjaDeklaracji {
    KsiegiVat ksiegi;
    ZawiadomieniaVatZD vatzd;
};

// The same version, told as one of these returns.
inline const WersjaVat &vat(const WersjaDeklaracji &wersja) {
    return static_cast<const WersjaVat &>(wersja);
}
