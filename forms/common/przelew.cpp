/*
 * Makes a payment order out of the open return and completes it from the company's tables. Office,
 * amount, name and NIP come from the form's fields; the account and, where the record has one, a
 * better identifier are then set from the row of the owner or the company. That order matters,
 * since the later value replaces the NIP taken from position 1. A form must be open, as its field
 * map is used without a check.
 */
#include "forms/common/przelew.h"

#include "forms/common/podatnik.h"
#include "host/tekst.h"
#include "host/zmienne.h"

// Of the ten fields of an address the payer shows those from the street on.
constexpr int polAdresu = 10, ulicaAdresu = 4;

void uzupelnijPlatnika(EDYCJAPRZELEWUPODATKI &przelew, const Tabela &platnik, bool osoba) {
    przelew.ustawNumerRachunkuZleceniodawcy(platnik.tekst("KONTO"));
    if (!pusty(platnik.tekst("NIP")))
        przelew.ustawNIP(platnik.tekst("NIP"));
    else if (osoba)
        przelew.UstawPesel(platnik.tekst("PESEL"));
    else
        przelew.UstawRegon(platnik.tekst("REGON"));
}

EDYCJAPRZELEWUPODATKI *przelewDeklaracji(const WersjaDeklaracji &wersja, int miesiac) {
    const FormMapa &f = *zmienne().FMapa;
    // The branches below read 1 as the company and 2 as a person; any other value gives neither a
    // name nor a record.
    const int rodzajPodatnika = int(f.W(8));

    auto *przelew = new EDYCJAPRZELEWUPODATKI("Przelew do urzędu skarbowego (" + wersja.rodzina->nazwa + ")");
    przelew->ustawNazweOrganuPodatkowego(f.T(6).trimmed());
    przelew->ustawKwote(f.W(wersja.doZaplaty));
    QStringList nazwa;
    if (rodzajPodatnika == 1 || rodzajPodatnika == 2)
        nazwa << f.T(9, rodzajPodatnika).trimmed();
    // With `adres` 30 this takes fields 34 to 39, street to post office; with 0 the loop doesn't
    // run.
    for (int i = ulicaAdresu; wersja.adres && i < polAdresu; ++i)
        nazwa << zmienne().F[1]->Pole[wersja.adres + i].tresc.trimmed();
    nazwa.removeAll(QString());
    if (!nazwa.isEmpty())
        przelew->ustawNazweZleceniodawcy(nazwa.join(' '));
    przelew->ustawNIP(f.T(1).trimmed());

    if (rodzajPodatnika == 2) {
        const auto wspolnicy = Tabela::otworz("WSPOLNIK");
        if (wspolnicy &&
            znajdzWlasciciela(*wspolnicy,
                              miesiac >= 1 && miesiac <= 12 ? miesiac : biezaceKsiegi().MiesiacKsiegowy))
            uzupelnijPlatnika(*przelew, *wspolnicy, true);
    } else if (rodzajPodatnika == 1) {
        if (const auto firma = Tabela::otworz("FIRMA"))
            uzupelnijPlatnika(*przelew, *firma, false);
    }
    return przelew;
}
