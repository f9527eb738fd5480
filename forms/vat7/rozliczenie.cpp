#include "forms/vat7/rozliczenie.h"

#include "forms/vat/podatki.h"
#include "forms/vat/zwrot.h"
#include "host/komunikaty.h"

// Positions counted from the total input tax.
enum {
    Odliczenie1 = 1, // cash registers
    Odliczenie2,     // tax that is not collected
    DoZaplaty,
    Doliczenie, // cash registers, to be refunded
    Nadwyzka,
    Zwrot,
    Czesc1,
    Czesc2,
    Czesc3,
    Przeniesienie,
    VatZD = 18, // the question whether notices of bad debts are sent along
    IleVatZD
};

void rozliczZwrotWCzesciach(FormMapa &f, int nalezny, int naliczony, int zmieniona, int dopelniaDruga) {
    const int n = naliczony;
    const double nadwyzkaNaleznego = f.W(nalezny) - f.W(n);
    najwyzej(f, n + Odliczenie1, nadwyzkaNaleznego);
    najwyzej(f, n + Odliczenie2, nadwyzkaNaleznego - f.W(n + Odliczenie1));
    if (nadwyzkaNaleznego > 0) {
        f.P(n + DoZaplaty, nadwyzkaNaleznego - f.W(n + Odliczenie1) - f.W(n + Odliczenie2));
        f.P(n + Nadwyzka, 0.0);
    } else {
        f.P(n + DoZaplaty, 0.0);
        f.P(n + Nadwyzka, f.W(n + Doliczenie) - nadwyzkaNaleznego);
    }
    f.ogr(n + Zwrot, f.W(n + Nadwyzka));
    podzielZwrot(f, n + Zwrot, dopelniaDruga, dopelniaDruga + 1, zmieniona);
    f.P(n + Przeniesienie, f.W(n + Nadwyzka) - f.W(n + Zwrot));

    if (f.W(n + VatZD) != 1)
        f.P(n + IleVatZD, QString());
    else if (f.W(n + IleVatZD) < 1)
        f.P(n + IleVatZD, QString("01"));
}

void rozliczJednymZwrotem(FormMapa &f, int zmieniona, bool kasyBezNadwyzki) {
    obliczPodatki(f);

    // E. What is left of the output tax: less cash registers (52), less tax not collected (53), to be paid
    // (54)
    f.ogr(52, std::max(0.0, f.W(41) - f.W(51)));
    f.ogr(53, std::max(0.0, f.W(41) - f.W(51) - f.W(52)));
    f.P(54, std::max(0.0, f.W(41) - f.W(51) - f.W(52) - f.W(53)));

    // or the excess of input tax, cash registers (55) added: refunded (57) or carried forward (62)
    const double kasy = kasyBezNadwyzki || f.W(51) >= f.W(41) ? f.W(55) : 0;
    f.P(56, std::max(0.0, f.W(51) - f.W(41)) + kasy);
    f.ogr(57, f.W(56));

    // The refund goes one way only: onto the VAT account, or within 25, 60 or 180 days.
    bool wyczyszczone = false;
    if (zmieniona >= 58 && zmieniona <= 61 && f.W(zmieniona) > 0)
        for (const int sposob : {58, 59, 60, 61})
            if (sposob != zmieniona)
                wyczyszczone |= f.ogr(sposob, 0);
    f.ogr(58, f.W(57));
    f.ogr(59, f.W(57) - f.W(58));
    f.ogr(60, f.W(57) - f.W(58) - f.W(59));
    f.ogr(61, f.W(57) - f.W(58) - f.W(59) - f.W(60));
    if (wyczyszczone)
        POWIADOMIENIE("Tylko jedno z pól dotyczących zwrotu (58-61) może być wypełnione w tej samej chwili.");
    f.P(62, f.W(56) - f.W(57));

    // F. The request for the refund onto the VAT account (68) stands and falls with its amount.
    if (zmieniona != 68)
        f.P(68, QString(f.W(58) != 0 ? "1" : "0"));
    else if (f.W(68) == 0)
        f.P(58, QString());
}
