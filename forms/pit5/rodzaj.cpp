// What the form window offers for the advance income tax forms.
#include "engine/opcje.h"
#include "engine/rodzaje.h"

#include "forms/pit5/osoby.h"
#include "host/komunikaty.h"

namespace {

// The one of whose kind the engine asks
const OpisPit5 &opisRodzaju() {
    for (const OpisPit5 *opis : formularzePit5())
        if (opis->rodzaj == zmienne().FormWersja)
            return *opis;
    return formularzPit5();
}

// The official forms are settled as the person has chosen; a simplified sheet can be looked at for any month.
int sposobRozliczenia() {
    const ZmienneFormularza &z = zmienne();
    return z.Pit5Wersja >= 2007 ? z.FormSposobRozliczaniaPodatkuDochodowego : 0;
}

// The attachments at the end are printed when they are filled and wanted.
int ostatniaStrona() {
    const auto &F = zmienne().F;
    const OpisPit5 &opis = opisRodzaju();
    bool wypelniony = false;
    for (int strona : opis.zalaczniki(F.dlugosc()))
        for (int razem : {10, 11, 56, 57})
            wypelniony = wypelniony || F[strona + 1]->w(razem) != 0;
    return wypelniony && PYTANIE("Czy wydrukować także załącznik PIT-5/A?") ? F.dlugosc()
                                                                            : int(opis.strony.size());
}

// What the year keeps of the advance: all since January and what was due before, a reduction and an addition.
double zaliczka(int miesiac) {
    const OpisPit5 &opis = opisRodzaju();
    const MiejsceRoku doZaplaty = opis.miejsce(opis.doZaplaty.strona, opis.doZaplaty.pole);
    if (doZaplaty.tablica)
        return doZaplaty.kwota(miesiac);
    const auto &z = opis.zaliczka;
    const auto kwota = [&](int pole) { return opis.miejsce(z.strona, pole).kwota(miesiac); };
    const double nalezna = kwota(z.odPoczatkuRoku()) - kwota(z.wczesniejsze());
    return nalezna - std::min(kwota(z.zmniejszenie()), nalezna) + kwota(z.dodane());
}

ListaWyboru osoby() {
    ListaWyboru lista;
    for (const OsobaPit5 &osoba : osobyPit5(opisRodzaju()))
        lista.dodaj(osoba.nazwa, osoba.numer);
    return lista;
}

const std::vector<RejestracjaRodzaju> rodzaje = [] {
    std::vector<RejestracjaRodzaju> wszystkie;
    for (const OpisPit5 *opis : formularzePit5()) {
        RodzajFormularza rodzaj{.numer = opis->rodzaj,
                                .nazwa = opis->nazwa + (opis->prosty() ? " uproszczony" : ""),
                                .przelew = true,
                                .zaliczki = true,
                                .osoby = osoby,
                                .zaliczka = zaliczka};
        if (!opis->prosty()) {
            rodzaj.sposobRozliczenia = sposobRozliczenia;
            rodzaj.ostatniaStrona = ostatniaStrona;
        }
        wszystkie.emplace_back(rodzaj);
    }
    return wszystkie;
}();

const OpcjaFirmy opcje[] = {
    // Deductions are limited once the settings have been read, unless they say otherwise.
    {"Pit5BrakOgraniczania", zmienne().Pit5BrakOgraniczania, false},
    {"Pit5DodatkowyPIT5A", zmienne().Pit5DodatkowyPIT5A},
    {"FormAktualizujWszystkieDzialalnosci", zmienne().FormAktualizujWszystkieDzialalnosci},
    {"FormAktualizujPoprzednieMiesiace", zmienne().FormAktualizujPoprzednieMiesiace},
    {"FormAktualizujWyczyscWszystko", zmienne().FormAktualizujWyczyscWszystko},
};

} // namespace
