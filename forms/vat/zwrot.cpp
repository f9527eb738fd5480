/*
 * Limits amounts of a return and writes each result straight back into the form, so that every
 * later step reads amounts already cut by the earlier ones.
 */
#include "forms/vat/zwrot.h"

void najwyzej(FormMapa &f, int pozycja, double wolne) {
    if (wolne <= 0)
        f.P(pozycja, 0.0);
    else
        f.ogr(pozycja, wolne);
}

void podzielZwrot(FormMapa &f, int zwracana, int resztaDoDrugiej, int resztaDoTrzeciej, int zmieniona) {
    const int pierwsza = zwracana + 1, druga = zwracana + 2, trzecia = zwracana + 3;
    const auto bez = [&](int jedna, int inna) { return f.W(zwracana) - f.W(jedna) - f.W(inna); };

    if (f.ogr(pierwsza, f.W(zwracana))) {
        f.P(druga, 0.0);
        f.P(trzecia, 0.0);
    }
    if (f.ogr(druga, f.W(zwracana) - f.W(pierwsza)))
        f.P(trzecia, 0.0);
    f.ogr(trzecia, bez(pierwsza, druga));

    // With a refund of 100 and parts of 30, 20 and 10, the second part becomes 100 - 30 - 10 = 60.
    // The first test keeps 0, which stands for no position, from matching a call where nothing was
    // changed.
    if (zmieniona && zmieniona == resztaDoDrugiej)
        f.P(druga, bez(pierwsza, trzecia));
    if (zmieniona && zmieniona == resztaDoTrzeciej)
        f.P(trzecia, bez(pierwsza, druga));
    f.ogr(pierwsza, bez(druga, trzecia));
    f.ogr(druga, bez(pierwsza, trzecia));
    f.ogr(trzecia, bez(pierwsza, druga));
}
