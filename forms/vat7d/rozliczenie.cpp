#include "forms/vat7d/rozliczenie.h"

#include "forms/vat/zwrot.h"

void rozliczKwartal(FormMapa &f, const PozycjeRozliczenia &p, int zmieniona) {
    const int kasy = p.naliczony + 1, zaniechanie = p.naliczony + 2, podatek = p.naliczony + 3,
              zaliczka1 = p.naliczony + 4, zaliczka2 = p.naliczony + 5, doWplaty = p.naliczony + 6,
              nadplata = p.naliczony + 7, naPoczet = p.naliczony + 9, kasyDoZwrotu = p.naliczony + 10,
              nadwyzka = p.naliczony + 11, zwracana = p.naliczony + 12, doPrzeniesienia = p.naliczony + 16;

    // The tax, less cash registers and what is not collected
    const double roznica = f.W(p.nalezny) - f.W(p.naliczony);
    najwyzej(f, kasy, roznica);
    najwyzej(f, zaniechanie, roznica - f.W(kasy));
    f.P(podatek, std::max(0.0, roznica - f.W(kasy) - f.W(zaniechanie)));

    // The advances for the first two months were paid already.
    const double reszta = f.W(podatek) - f.W(zaliczka1) - f.W(zaliczka2);
    f.P(doWplaty, std::max(0.0, reszta));
    f.P(nadplata, std::max(0.0, -reszta));
    f.ogr(naPoczet, f.W(nadplata));

    // The excess of input tax; cash registers are refunded only with it.
    f.P(nadwyzka, roznica > 0 ? 0 : f.W(kasyDoZwrotu) - roznica);
    f.ogr(zwracana, f.W(nadwyzka));
    podzielZwrot(f, zwracana, p.resztaDoDrugiej, p.resztaDoTrzeciej, zmieniona);
    f.P(doPrzeniesienia, f.W(nadwyzka) - f.W(zwracana));

    const int ileZawiadomien = p.vatzd + 1;
    if (f.W(p.vatzd) != 1)
        f.P(ileZawiadomien, QString());
    else if (f.W(ileZawiadomien) < 1)
        f.P(ileZawiadomien, QString("01"));
}
