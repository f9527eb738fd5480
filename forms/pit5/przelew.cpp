/*
 * Opens an order to pay the tax office, filled from the open form: the description of the form
 * says in which fields the amount, the office and the payer stand. The period comes from the month
 * shown, and the person's record completes the payer. When nothing is due, the user is told and no
 * order is created.
 */
#include "forms/pit5/przelew.h"

#include "forms/common/przelew.h"
#include "host/komunikaty.h"
#include "host/tabela.h"

void przelewPit5(const OpisPit5 &opis) {
    const auto &F = zmienne().F;
    const double kwota = F[opis.doZaplaty.strona]->w(opis.doZaplaty.pole);
    if (kwota <= 0) {
        NIEPOWODZENIE("Nie można wprowadzić przelewu, gdyż kwota podatku jest równa zero.");
        return;
    }
    const auto tekst = [&](int pole) { return F[1]->Pole[pole].tresc.trimmed(); };
    auto *przelew = new EDYCJAPRZELEWUPODATKI("Przelew do urzędu skarbowego (" + opis.nazwa + ")");
    przelew->ustawNazweOrganuPodatkowego(tekst(opis.podatnik.urzad));
    przelew->ustawKwote(kwota);
    QStringList nazwa;
    for (int pole : opis.podatnik.nazwa)
        nazwa << tekst(pole);
    // Empty parts would leave double spaces in the joined name.
    nazwa.removeAll(QString());
    przelew->ustawNazweZleceniodawcy(nazwa.join(' '));
    przelew->ustawNIP(tekst(opis.podatnik.NIP));

    // On the official forms this field holds month and year together, so "032007" gives 2007; the
    // simplified sheets have the year alone.
    const int rok = tekst(opis.podatnik.rok).right(4).toInt(), miesiac = zmienne().Pit5Record;
    // June gives (6 - 1) / 3 + 1 = 2, the second quarter. A simplified sheet is paid by the month,
    // whatever the person has chosen.
    if (!opis.prosty() && miesiecyOkresu() == 3)
        przelew->ustawOkres(rok, "K", (miesiac - 1) / 3 + 1);
    else
        przelew->ustawOkres(rok, "M", miesiac);
    przelew->ustawSymbol(opis.nazwa);
    if (const auto osoba = Tabela::otworz("WSPOLNIK"); osoba && osoba->idz(zmienne().Pit5Wspolnik))
        uzupelnijPlatnika(*przelew, *osoba, true);
}
