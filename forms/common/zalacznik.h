// Attached pages: ORD-ZU, VAT-ZZ, VAT-ZT. A return shows such a page on a tab of its own, behind its own
// pages, only while one of its positions asks for it, and keeps what was written there in its own year file.
#pragma once

#include "engine/zmienne.h"

struct StronaZalacznika {
    QString uklad;
    QString zakladka;                                      // caption of the tab
    std::shared_ptr<Formularz> ZmienneFormularza::*strona; // holds the page while it is attached

    // Fields that tell who the taxpayer is; the return fills them from its own positions.
    struct Tozsamosc {
        int NIP, nazwisko, imie, dataUrodzenia, numer; // a company: its full name twice, no date, the REGON
    } tozsamosc;
    std::vector<int> zapisywane;  // fields that the return keeps, in the order of its slots
    std::vector<int> zablokowane; // captions and fields that nobody fills in here
    int tresc = 0;                // the explanation; an empty one is not filed
};

// The explanation of a correction, as the returns from August 2016 on attach it.
const StronaZalacznika &ordZu3();

// Attaches the page or takes it away; true only when this call attached it.
bool dolaczZalacznik(const StronaZalacznika &zalacznik, bool dolacz);
