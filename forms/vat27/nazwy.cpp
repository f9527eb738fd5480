// The names under which a host calls the VAT-27.
#include "forms/zestawienia/nazwy.h"
#include "forms/vat27/vat27.h"
#include "forms/zestawienia/edeklaracja.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/tekst.h"
#include "host/zmienne.h"

namespace {

using Sekcja = WersjaZestawienia::Sekcja;

// ---- Fields of a page that follow one another, and slots that do

void eksportujBloki(const QString &nazwa, Kierunek kierunek) {
    eksportuj(nazwa + "DANEOSOBOWE", [kierunek](int miejsce, int ile, Formularz *strona, int pole) {
        przepisz(kierunek, miejsce, ile, strona, pole);
    });
    eksportuj(nazwa + "DANEEXT", [kierunek](int miesiac, int od, int ile, Formularz *strona, int pole) {
        przepisz(kierunek, od + (miesiac - 1) * ile, ile, strona, pole);
    });
    eksportuj(nazwa + "DANEDAT", [kierunek](int miesiac, Formularz *strona, int pole) {
        przepisz(kierunek, 50 + 2 * (miesiac - 1), 2, strona, pole);
    });
    eksportuj(nazwa + "ZALACZNIKI", [kierunek](int miesiac, int ile, Formularz *strona, int pole) {
        przepisz(kierunek, blokVat27(miesiac), ile, strona, pole);
    });
    eksportuj(nazwa + "DANE", [kierunek](int miesiac, int od, int ile, Formularz *strona, int pole) {
        przepisz(kierunek, blokVat27(miesiac) + od - 1, ile, strona, pole);
    });
    eksportuj(nazwa + "DANEDODATKOWE", [kierunek](int blok, int od, int ile, Formularz *strona, int pole) {
        przepisz(kierunek, 1000 + 80 * (blok - 1) + od - 1, ile, strona, pole);
    });
    eksportuj(nazwa + "WIERSZE", [kierunek](int grupa, int miesiac, int arkusz, int wiersz, int ile,
                                            Formularz *strona, int pole, std::optional<int> komorek) {
        const int szerokosc = komorek.value_or(4),
                  miejsce = miejsceVat27(grupa, miesiac, arkusz, wiersz, szerokosc);
        if (!miejsce)
            return;
        przepisz(kierunek, miejsce, ile * szerokosc, strona, pole);
        for (int i = 0; kierunek == Kierunek::NaStrone && strona && i < ile * szerokosc; ++i)
            strona->Pole[pole + i].tresc = strona->Pole[pole + i].tresc.trimmed();
    });
}

// ---- Rows

const Sekcja &sekcja(const WersjaZestawienia &w, int grupa) {
    return w.sekcje[grupa == 1 ? 0 : 1];
}

double sumaArkusza(int grupa, int miesiac, int arkusz, int wiersz, int ile, int kolumna, int komorek) {
    double suma = 0;
    for (int i = 0; i < ile; ++i)
        if (const int miejsce = miejsceVat27(grupa, miesiac, arkusz, wiersz + i, komorek))
            suma += wartosc(std::as_const(zmienne().FormData)[miejsce + kolumna - 1].trimmed());
    return suma;
}

int ileArkuszy(int miesiac) {
    return std::max(1, int(wartosc(std::as_const(zmienne().FormData)[blokVat27(miesiac)])));
}

void eksportujRzedy(const WersjaZestawienia &w, const QString &nazwa) {
    eksportuj(nazwa + "OBLICZWP",
              [](int grupa, int miesiac, int arkusz, int wiersz, std::optional<int> komorek) {
                  return miejsceVat27(grupa, miesiac, arkusz, wiersz, komorek.value_or(4));
              });
    eksportuj(nazwa + "LICZBAWIERSZY", [&w](int grupa) { return sekcja(w, grupa).wierszy(); });
    eksportuj(nazwa + "LIMITZALACZNIKOW", [&w] { return w.najwiecejArkuszy(); });
    eksportuj(nazwa + "LICZBAZALACZNIKOW", ileArkuszy);
    eksportuj(nazwa + "ZSUMUJWIERSZE", [](int grupa, int miesiac, int arkusz, int wiersz, int ile,
                                          int kolumna, std::optional<int> komorek) {
        return sumaArkusza(grupa, miesiac, arkusz, wiersz, ile, kolumna, komorek.value_or(4));
    });
    eksportuj(nazwa + "ZSUMUJWIERSZEWSZYSTKIE",
              [](int grupa, int miesiac, int wiersz, int ile, int kolumna, std::optional<int> komorek) {
                  double suma = 0;
                  for (int arkusz = 1; arkusz <= ileArkuszy(miesiac); ++arkusz)
                      suma += sumaArkusza(grupa, miesiac, arkusz, wiersz, ile, kolumna, komorek.value_or(4));
                  return suma;
              });
    eksportuj(nazwa + "AKTUALIZUJWIERSZE", [&w](int grupa, int miesiac, const QVariantList &nazwy,
                                                const QVariantList &nipy, const QVariantList &kwoty) {
        Wiersze wiersze;
        for (qsizetype i = 0; i < nazwy.size(); ++i)
            wiersze.push_back({"", nazwy[i].toString().trimmed(), nipy.value(i).toString().trimmed(),
                               STRTRIM(kwoty.value(i).toDouble(), 2)});
        // What is left of the month's rows is emptied, and what does not fit is left out.
        wiersze.resize(size_t(w.najwiecejArkuszy() * sekcja(w, grupa).wierszy()));
        wpiszWiersze(w, sekcja(w, grupa), miesiac, wiersze);
    });
}

// ---- The way in

bool otwarty() {
    return otwarta(vat27v1()) || otwarta(vat27v2());
}

bool URUCHOMVAT27(QVariant, int miesiac, std::optional<int> arkusz, bool podglad) {
    const ZmienneFormularza &z = zmienne();
    const WersjaZestawienia &wersja = wersjaVat27(biezaceKsiegi().RokKsiegowy);
    // Opened again by the host, a preview stays one, and a statement at work can still be changed.
    return otworzZestawienie(wersja, miesiac > 0 ? miesiac : biezaceKsiegi().MiesiacKsiegowy,
                             z.JestFormularz ? z.FormTylkoPodglad && otwarta(wersja) : podglad, arkusz);
}

void VAT27AKTUALIZACJA(int miesiac, bool daneFirmy) {
    if (otwarty())
        aktualizujZestawienie(*vat27v1().rodzina, miesiac, daneFirmy);
}

void URUCHOMVAT27ED() {} // the e-declaration of a VAT-27 is opened by its version

const Eksport eksport[] = {
    {"URUCHOMVAT27", URUCHOMVAT27},
    {"URUCHOMVAT27ED", URUCHOMVAT27ED},
};

const bool nazwy = [] {
    eksportujRodzine(*vat27v1().rodzina, "VAT27");
    eksportuj("VAT27AKTUALIZACJA", VAT27AKTUALIZACJA);
    for (const WersjaZestawienia *ta : wersjeVat27()) {
        const WersjaZestawienia &w = *ta;
        const QString wersja = QString("WERSJA%1").arg(w.numer), nazwa = "VAT27" + wersja;
        eksportujWersje(w, "VAT27", wersja, "_");
        eksportujBloki(nazwa + "ZAPISZ", Kierunek::DoRoku);
        eksportujBloki(nazwa + "PRZECZYTAJ", Kierunek::NaStrone);
        eksportujRzedy(w, nazwa);

        eksportuj("URUCHOM" + nazwa,
                  [&w](QVariant, std::optional<int> miesiac, std::optional<int> arkusz, bool podglad) {
                      return otworzZestawienie(w, miesiac, podglad, arkusz);
                  });
        eksportuj(nazwa + "AKTUALIZACJA", VAT27AKTUALIZACJA);
        eksportuj(QString("URUCHOMVAT27_%1ED").arg(w.numer), [&w] { otworzEDeklaracje(w); });
        eksportuj("ZALACZNIKI" + nazwa, [&w](int, int ile, int pokazany, int rodzaj, QWidget *przycisk) {
            menuArkuszy(w, ile, rodzaj == w.rodzina->rodzaj ? pokazany : 0, przycisk);
        });
    }
    Klasa("EDeklaracjaVat27Pozycja", [] { return std::make_shared<EDeklaracjaGrupa>("Grupa_C"); });
    return true;
}();

} // namespace
