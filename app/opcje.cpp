#include "opcje.h"

#include "modul.h"

#include "host/komunikaty.h"
#include "host/oknomodalne.h"
#include "host/ustawienia.h"

#include <QCheckBox>

namespace {

const QString plik = "Formularze.ini", sekcja = "Formularz";

struct Opcja {
    const char *klucz;
    const char *podpis;
};
const Opcja opcje[] = {
    {"WszystkieOdRazu", "Drukuj wszystkie strony od razu"},
    {"GrubeLinie", "Drukuj grube linie"},
    {"NIPBezKresek", "NIP bez kresek"},
    {"WPustePolaWpisujZero", "W puste pola wpisuj zero"},
    {"Pit5DodatkowyPIT5A", "Drugi załącznik PIT-5/A"},
    {"Pit5BrakOgraniczania", "Odliczenia od podatku na PIT-5 i PIT-5L bez ograniczania"},
    {"PodpisNaPodgladziePusty", "Podpis na podglądzie e-deklaracji pusty"},
    {"PowiadamiajTylkoOBledachWCzasiePodpisu", "Powiadamiaj tylko o błędach w czasie podpisu"},
    {"PowiadamiajTylkoOBledachWCzasieWysylki", "Powiadamiaj tylko o błędach w czasie wysyłki"},
};

PlikIni odczytane() {
    PlikIni ustawienia;
    if (!ustawienia.wczytaj(sciezkaUstawien(plik)))
        NIEPOWODZENIE("Nie udało się odczytać opcji formularzy.");
    return ustawienia;
}

} // namespace

void wczytajOpcje() {
    PlikIni ustawienia = odczytane();
    Ustawienia *u = &ustawienia;
    wolaj("WCZYTAJOPCJEFORMULARZYOGOLNE", u);
    wolaj("WCZYTAJOPCJEFORMULARZYDLAFIRMY", u, false);
}

void pokazOpcje() {
    PlikIni ustawienia = odczytane();
    Ustawienia *u = &ustawienia;
    wolaj("ZAPISZOPCJEFORMULARZYOGOLNE", u);
    OknoModalne okno("Opcje formularzy");
    std::vector<std::pair<const Opcja *, QCheckBox *>> pola;
    for (const Opcja &opcja : opcje) {
        auto *pole = okno.pole({}, new QCheckBox(opcja.podpis));
        pole->setChecked(ustawienia.get(sekcja, opcja.klucz) == "tak");
        pola.emplace_back(&opcja, pole);
    }
    okno.przyciskOK([&] {
        for (const auto &[opcja, pole] : pola)
            ustawienia.update(sekcja, opcja->klucz, pole->isChecked() ? "tak" : "nie");
        if (!ustawienia.zapisz(sciezkaUstawien(plik))) {
            NIEPOWODZENIE("Nie udało się zapisać opcji formularzy.");
            return false;
        }
        wczytajOpcje();
        wolaj("POPRAWNIPBEZKRESEK"); // on the pages of the open form
        return true;
    });
    okno.przyciskAnuluj();
    okno.pokaz();
}
