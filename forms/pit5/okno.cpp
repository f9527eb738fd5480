/*
 * Opens the window of an advance form. otworzPit5 first settles which form applies to the year and
 * company, then finds the first person who may have it, and packs pages and actions into an
 * OpisFormularza for the common form window. The actions are callbacks that lead on to reading,
 * saving, updating, calculations and transfer. They hold the form's description by reference, so
 * it must outlive the window.
 */
#include "forms/pit5/okno.h"

#include "engine/okno.h"
#include "forms/pit5/arkusze.h"
#include "forms/pit5/oknoaktualizacji.h"
#include "forms/pit5/oknoobliczen.h"
#include "forms/pit5/okres.h"
#include "forms/pit5/osoby.h"
#include "forms/pit5/przelew.h"
#include "forms/pit5/rok.h"
#include "host/ustawienia.h"
#include "host/zmienne.h"

namespace {

// From 2021 on a company has either the official form or the simplified sheet, whichever of them is called
// for.
const OpisPit5 &obowiazujacy(const OpisPit5 &opis) {
    if (biezaceKsiegi().RokKsiegowy < 2021)
        return opis;
    // Any text under PIT5P chooses the official form; an empty one, or a company without settings,
    // gets the simplified sheet.
    const bool oficjalny =
        biezaceKsiegi().oUstawieniaFirmy && !biezaceKsiegi().oUstawieniaFirmy->get("Firma", "PIT5P").isEmpty();
    return opis.liniowy ? (oficjalny ? formularzPit5L() : prostyPit5L())
                        : (oficjalny ? formularzPit5() : prostyPit5());
}

std::vector<OpisFormularza::Strona> stronyOkna(const OpisPit5 &opis) {
    const ::Zmiana zmiana = [](int strona, int pole, GrupaZakladek *Z) { zmianaPit5(strona, pole, Z); };
    std::vector<OpisFormularza::Strona> strony;
    const auto dodaj = [&](const QString &nazwa, const QStringList &uklady) {
        for (int i = 0; i < uklady.size(); ++i)
            strony.push_back({uklady[i], QString("%1 strona %2").arg(nazwa).arg(i + 1), zmiana});
    };
    dodaj(opis.nazwa, opis.strony);
    // A simplified sheet has no attachment, the official form has one, or two when the second is
    // switched on.
    for (int i = 0; !opis.prosty() && i < (zmienne().Pit5DodatkowyPIT5A ? 2 : 1); ++i)
        dodaj("PIT-5/A", stronyZalacznika());
    return strony;
}

} // namespace

bool otworzPit5(const OpisPit5 &zadany, bool podglad) {
    const OpisPit5 &opis = obowiazujacy(zadany);
    // A company on Ryczalt gets no form and no message, unlike one without persons.
    if (biezaceKsiegi().Ryczalt)
        return false;
    const std::vector<OsobaPit5> osoby = osobyPit5(opis);
    if (osoby.empty()) {
        BRAKWSPOLNIKA();
        return false;
    }
    const int osoba = osoby[0].numer;
    OpisFormularza okno;
    okno.rodzaj = opis.rodzaj;
    okno.edycja = opis.edycja;
    okno.tytul = opis.nazwa;
    okno.ikona = opis.ikona;
    okno.strony = stronyOkna(opis);
    okno.wspolnicy = true;
    okno.mapa = [&opis] {
        for (int strona = 1; strona <= zmienne().F.dlugosc(); ++strona)
            ustawArkusze(opis, strona, *zmienne().F[strona]);
    };
    okno.przygotuj = [&opis] {
        for (const OpisPit5::Plik &plik : opis.pliki)
            (zmienne().*plik.wartosci).czysc();
    };
    okno.wczytaj = [&opis, osoba] {
        // The year has to be read before a person is taken over and a period shown from it. A
        // simplified sheet opens on the last month of the period that holds the current month.
        wczytajRok(opis);
        przejmijOsobe(osoba);
        const int miesiac = biezaceKsiegi().MiesiacKsiegowy;
        pokazOkres(opis, opis.prosty() ? koniecOkresu(miesiac) : miesiac, osoba);
    };
    okno.zapisz = [&opis] { return zapiszRok(opis); };
    // The pickers tell what has changed; the rest stays.
    okno.przeczytaj = [&opis](std::optional<int> okres, int nowa) {
        if (otwartyPit5() == &opis) // the host may ask from other books
            pokazOkres(opis, okres, nowa > 0 ? nowa : zmienne().Pit5Wspolnik);
    };
    okno.aktualizuj = [&opis] { aktualizujPit5(opis); };
    okno.obliczenia = [] { pokazObliczenia(); };
    okno.przelew = [&opis] { przelewPit5(opis); };
    return otworzFormularz(okno, podglad);
}
