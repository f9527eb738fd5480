// Attached pages: ORD-ZU, VAT-ZZ, VAT-ZT. A return shows such a page on a tab of its own, behind its own
// pages, only while one of its positions asks for it, and keeps what was written there in its own year file.
#pragma once

#include "engine/zmienne.h"

struct StronaZalacznika {
    QString uklad;
    QString zakladka;                                      // caption of the tab
    std::shared_ptr<Formularz> ZmienneFormularza::*strona; // holds the page while it is attached

    // Fields that the return keeps, in the order of its slots. The first five say who the taxpayer is: a
    // person's NIP, surname, first name, date of birth and PESEL, or a company's NIP, name, name again,
    // nothing and REGON.
    std::vector<int> zapisywane;
    std::vector<int> zablokowane;         // captions, and fields that nobody fills in here
    int tresc = 0;                        // the explanation; without one the page is not filed
    int (*ktoraZakladka)() = nullptr;     // the tab that gets the focus afterwards, when it is not the first
    std::vector<int> identyfikatory = {}; // first fields of blocks that choose between NIP and PESEL
};

// The explanation of a correction, as the returns from August 2016 on attach it, and before.
const StronaZalacznika &ordZu3();
const StronaZalacznika &ordZu2();
const StronaZalacznika &ordZu2v2012(); // with two taxpayers; no return attaches it by itself
// Requests for a refund (art. 87 par. 1), and for a refund sooner than that, in the returns until 2018.
const StronaZalacznika &vatZz5();
const StronaZalacznika &vatZt5();

// The page's own answer to a change: it shows what depends on the field. A return puts its own in this place.
void zmianaZalacznika(const StronaZalacznika &zalacznik, int pole, bool wszystko = false);

// Attaches the page or takes it away; true only when this call attached it.
bool dolaczZalacznik(const StronaZalacznika &zalacznik, bool dolacz);
