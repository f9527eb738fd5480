/*
 * Keeps the form options in a general file and a company file, and hands the general ones to the
 * module. The dialog fills its fields from both files, and on OK saves both before it calls
 * wczytajOpcje. That function reads from disk, so the start and a later change reach the module by
 * the same path, and saving has to come first.
 */
#include "opcje.h"

#include "modul.h"

#include "host/komunikaty.h"
#include "host/oknomodalne.h"
#include "host/ustawienia.h"
#include "host/zmienne.h"

#include <QCheckBox>

namespace {

const QString plik = "Formularze.ini", sekcja = "Formularz";

struct Opcja {
    const char *klucz;
    const char *podpis;
};
// A new row is enough for a new checkbox: pokazOpcje builds the fields from this table and stores
// each as "tak" or "nie" under its key.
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

// How large a page is on the screen, in per cent.
const char *const skala = "FormSkalaWybor";
// "auto" has to stay first: the dialog shows entry 0 as fitted to the screen and adds a percent
// sign to the others.
const QStringList skale{"auto", "80", "100", "120", "150", "200", "300"};

// The company's own setting: with any text in it the official forms stay.
const QString plikFirmy = "Firma.ini";
const char *const formularzeUrzedowe = "PIT5P";

// Tells the user about a failure itself; the caller only decides whether to go on.
bool odczytaj(PlikIni &ustawienia, const QString &nazwa) {
    const bool odczytane = ustawienia.wczytaj(sciezkaUstawien(nazwa));
    if (!odczytane)
        NIEPOWODZENIE("Nie udało się odczytać opcji formularzy.");
    return odczytane;
}

} // namespace

void wczytajOpcje() {
    PlikIni ustawienia;
    // The result is left aside: after a failed reading the program still starts, and the module
    // gets what ustawienia then holds.
    odczytaj(ustawienia, plik);
    Ustawienia *u = &ustawienia;
    wolaj("WCZYTAJOPCJEFORMULARZYOGOLNE", u);
    wolaj("WCZYTAJOPCJEFORMULARZYDLAFIRMY", u, false);
}

void pokazOpcje() {
    PlikIni ustawienia;
    // Shared, because after OK host() keeps this object when the dialog is gone.
    const auto firma = std::make_shared<PlikIni>();
    if (!odczytaj(ustawienia, plik) || !odczytaj(*firma, plikFirmy))
        return; // "OK" would replace what couldn't be read
    Ustawienia *u = &ustawienia;
    // Called before the fields are made, so that they show what the module puts into ustawienia
    // over the values from the file.
    wolaj("ZAPISZOPCJEFORMULARZYOGOLNE", u);

    OknoModalne okno("Opcje formularzy");
    const auto pole = [&](const char *podpis, bool zaznaczone) {
        auto *znacznik = okno.pole({}, new QCheckBox(podpis));
        znacznik->setChecked(zaznaczone);
        return znacznik;
    };
    std::vector<std::pair<const Opcja *, QCheckBox *>> pola;
    // Only the exact text "tak" ticks a box; a missing key or another value leaves it empty.
    for (const Opcja &opcja : opcje)
        pola.emplace_back(&opcja, pole(opcja.podpis, ustawienia.get(sekcja, opcja.klucz) == "tak"));
    const QCheckBox *urzedowe = pole("Od 2021 roku PIT-5 i PIT-5L na formularzach urzędowych",
                                     !firma->get("Firma", formularzeUrzedowe).isEmpty());

    // The stored word "wyłączona" is shown as 100 per cent, and OK then saves it as "100".
    const QString dotad = ustawienia.get(sekcja, skala).replace("wyłączona", "100");
    QStringList wartosciSkali = skale, podpisySkali;
    // A size outside the list is added at its end, so OK doesn't lose it: "175" gets index 7 and
    // is passed to lista as 8.
    if (!skale.contains(dotad))
        wartosciSkali << dotad;
    for (const QString &wartosc : wartosciSkali)
        podpisySkali << (wartosc == skale[0] ? "dobrana do ekranu" : wartosc + '%');
    const QComboBox *wielkosc =
        okno.lista("Wielkość stron", podpisySkali, int(wartosciSkali.indexOf(dotad)) + 1,
                   "Od następnego otwarcia formularza");

    okno.przyciskOK([&] {
        for (const auto &[opcja, znacznik] : pola)
            ustawienia.update(sekcja, opcja->klucz, znacznik->isChecked() ? "tak" : "nie");
        // The labels were built in the order of wartosciSkali, so the index of a label finds its
        // value.
        ustawienia.update(sekcja, skala, wartosciSkali[wielkosc->currentIndex()]);
        firma->update("Firma", formularzeUrzedowe, urzedowe->isChecked() ? "tak" : "");
        // The company file is written only after the general one. If either fails, host() and the
        // module keep the options they had.
        if (!ustawienia.zapisz(sciezkaUstawien(plik)) || !firma->zapisz(sciezkaUstawien(plikFirmy))) {
            NIEPOWODZENIE("Nie udało się zapisać opcji formularzy.");
            return false;
        }
        host().oUstawieniaFirmy = firma;
        wczytajOpcje();
        wolaj("POPRAWNIPBEZKRESEK"); // on the pages of the open form
        return true;
    });
    okno.przyciskAnuluj();
    okno.pokaz();
}
