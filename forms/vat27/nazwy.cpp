// The names under which a host calls the VAT-27.
#include "forms/zestawienia/nazwy.h"
#include "forms/vat27/vat27.h"
#include "forms/zestawienia/edeklaracja.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/tekst.h"
#include "host/zmienne.h"

namespace {

using Sekcja = WersjaZestawienia::Sekcja;

// Rows that a sheet has places for in the year.
constexpr int miejscNaWiersze = 40;

// A row number above 40 has to be refused, because slots run on from sheet to sheet: with goods,
// row 41 of sheet 1 would be row 1 of sheet 2.
bool jestWiersz(int miesiac, int wiersz, int komorek) {
    return jestMiesiac(miesiac) && wiersz >= 1 && wiersz <= miejscNaWiersze && komorek >= 1 && komorek <= 4;
}

// ---- Fields of a page that follow one another, and slots that do

void eksportujBloki(const WersjaZestawienia &w, const QString &nazwa, Kierunek kierunek) {
    // Exports one set of names for one direction; the caller runs it once for saving and once for
    // reading, so both use the same slots. Here the host gives the slot itself, in the blocks
    // below a month.
    eksportuj(nazwa + "DANEOSOBOWE", [&w, kierunek](int miejsce, int ile, Formularz *strona, int pole) {
        przepisz(w, kierunek, miejsce, ile, strona, pole);
    });
    // The host's count is used twice: as the step between months and as the number of fields to
    // copy.
    eksportuj(nazwa + "DANEEXT", [&w, kierunek](int miesiac, int od, int ile, Formularz *strona, int pole) {
        przepisz(w, kierunek, miejsceMiesiaca(od, ile, miesiac), ile, strona, pole);
    });
    // Start 50 and step 2 are those under which `opisVat27` stores fields 2 and 3 of the first
    // page.
    eksportuj(nazwa + "DANEDAT", [&w, kierunek](int miesiac, Formularz *strona, int pole) {
        przepisz(w, kierunek, miejsceMiesiaca(50, 2, miesiac), 2, strona, pole);
    });
    // 100 and 50 are the start and the step of `blokVat27`, so this begins at the month's number
    // of sheets.
    eksportuj(nazwa + "ZALACZNIKI", [&w, kierunek](int miesiac, int ile, Formularz *strona, int pole) {
        przepisz(w, kierunek, miejsceMiesiaca(100, 50, miesiac), ile, strona, pole);
    });
    // Starts from 99 rather than 100 because the host counts the month's values from 1.
    eksportuj(nazwa + "DANE", [&w, kierunek](int miesiac, int od, int ile, Formularz *strona, int pole) {
        przepisz(w, kierunek, miejsceMiesiaca(99, 50, miesiac, od), ile, strona, pole);
    });
    eksportuj(nazwa + "DANEDODATKOWE",
              [&w, kierunek](int blok, int od, int ile, Formularz *strona, int pole) {
                  przepisz(w, kierunek, miejsceMiesiaca(999, 80, blok, od), ile, strona, pole);
              });
    eksportuj(nazwa + "WIERSZE", [&w, kierunek](int grupa, int miesiac, int arkusz, int wiersz, int ile,
                                                Formularz *strona, int pole, std::optional<int> komorek) {
        // A host that does not tell the width of a row means four cells.
        const int szerokosc = komorek.value_or(4);
        // Outside the allowed range nothing is copied. The number of rows is capped at 40, so at
        // four cells no more than 160 fields are moved.
        if (jestWiersz(miesiac, wiersz, szerokosc))
            przepisz(w, kierunek, miejsceVat27(grupa, miesiac, arkusz, wiersz, szerokosc),
                     std::min(ile, miejscNaWiersze) * szerokosc, strona, pole, true);
    });
}

// ---- Rows

const Sekcja &sekcja(const WersjaZestawienia &w, int grupa) {
    // Any group but 1 means services, the same rule as in `miejsceVat27`; the two must agree, or
    // rows would be counted by one section and placed by the other.
    return w.sekcje[grupa == 1 ? 0 : 1];
}

// Adds up one column of one sheet from the stored year. Columns count from 1: for goods in
// January, sheet 1, row 1 starts at slot 2000, so its amount, column 4, is read from 2003.
double sumaArkusza(const WersjaZestawienia &w, int grupa, int miesiac, int arkusz, int wiersz, int ile,
                   int kolumna, int komorek) {
    double suma = 0;
    // A wrong month, first row or width ends the loop at once and gives 0. A sheet without a slot
    // or a column outside the row adds nothing.
    for (int i = 0; jestWiersz(miesiac, wiersz, komorek) && i < std::min(ile, miejscNaWiersze); ++i)
        if (const int miejsce = miejsceVat27(grupa, miesiac, arkusz, wiersz + i, komorek);
            miejsce && kolumna >= 1 && kolumna <= komorek)
            suma += liczbaZRoku(w, miejsce + kolumna - 1);
    return suma;
}

// A month for which no number is stored still has its first sheet, hence at least 1.
int ileArkuszy(const WersjaZestawienia &w, int miesiac) {
    return std::max(1, ileWRoku(w, miejsceMiesiaca(100, 50, miesiac)));
}

void eksportujRzedy(const WersjaZestawienia &w, const QString &nazwa) {
    // Gives the host the slot of a row's first cell, for hosts that reach into the year
    // themselves.
    eksportuj(nazwa + "OBLICZWP",
              [](int grupa, int miesiac, int arkusz, int wiersz, std::optional<int> komorek) {
                  return miejsceVat27(grupa, miesiac, arkusz, wiersz, komorek.value_or(4));
              });
    eksportuj(nazwa + "LICZBAWIERSZY", [&w](int grupa) { return sekcja(w, grupa).wierszy(); });
    eksportuj(nazwa + "LIMITZALACZNIKOW", [&w] { return w.najwiecejArkuszy(); });
    eksportuj(nazwa + "LICZBAZALACZNIKOW", [&w](int miesiac) { return ileArkuszy(w, miesiac); });
    eksportuj(nazwa + "ZSUMUJWIERSZE", [&w](int grupa, int miesiac, int arkusz, int wiersz, int ile,
                                            int kolumna, std::optional<int> komorek) {
        return sumaArkusza(w, grupa, miesiac, arkusz, wiersz, ile, kolumna, komorek.value_or(4));
    });
    // Adds up the same rows and the same column on each sheet of the month.
    eksportuj(nazwa + "ZSUMUJWIERSZEWSZYSTKIE", [&w](int grupa, int miesiac, int wiersz, int ile, int kolumna,
                                                     std::optional<int> komorek) {
        double suma = 0;
        // The stored number of sheets is held to the version's limit, beyond which there are no
        // slots.
        for (int arkusz = 1; arkusz <= std::min(ileArkuszy(w, miesiac), w.najwiecejArkuszy()); ++arkusz)
            suma += sumaArkusza(w, grupa, miesiac, arkusz, wiersz, ile, kolumna, komorek.value_or(4));
        return suma;
    });
    // Replaces the month's rows of one group with three lists that run side by side. The list of
    // names sets the number of rows; where another list is shorter, `value` gives an empty NIP or
    // an amount of 0.00. The first cell, the mark of a change, is left empty.
    eksportuj(nazwa + "AKTUALIZUJWIERSZE", [&w](int grupa, int miesiac, const QVariantList &nazwy,
                                                const QVariantList &nipy, const QVariantList &kwoty) {
        Wiersze wiersze;
        for (qsizetype i = 0; i < nazwy.size(); ++i)
            wiersze.push_back({"", nazwy[i].toString().trimmed(), nipy.value(i).toString().trimmed(),
                               STRTRIM(kwoty.value(i).toDouble(), 2)});
        // What is left of the month's rows is emptied, and what does not fit is left out.
        wiersze.resize(size_t(w.najwiecejArkuszy() * sekcja(w, grupa).wierszy()));
        wpiszWMiejscaWierszy(w, sekcja(w, grupa), miesiac, wiersze);
    });
}

// ---- The way in

bool otwarty() {
    return otwarta(vat27v1()) || otwarta(vat27v2());
}

// Passes the family, not a version, so the version follows from the period. The names exported
// below for each version pass that version instead.
bool URUCHOMVAT27(QVariant, int miesiac, std::optional<int> arkusz, bool podglad) {
    return otworzZHosta(*vat27v1().rodzina, miesiac, podglad, arkusz);
}

// Does nothing unless a VAT-27 of either version is open.
void VAT27AKTUALIZACJA(int miesiac, bool daneFirmy) {
    if (otwarty())
        aktualizujZestawienie(*vat27v1().rodzina, miesiac, daneFirmy);
}

void URUCHOMVAT27ED() {} // the e-declaration of a VAT-27 is opened by its version

const Eksport eksport[] = {
    {"URUCHOMVAT27", URUCHOMVAT27},
    {"URUCHOMVAT27ED", URUCHOMVAT27ED},
};

// The value itself is of no use; the initializer runs for the names it registers while the program
// starts.
const bool nazwy = [] {
    eksportujRodzine(*vat27v1().rodzina, "VAT27");
    eksportuj("VAT27AKTUALIZACJA", VAT27AKTUALIZACJA);
    for (const WersjaZestawienia *ta : wersjeVat27()) {
        // The exported functions keep this reference after the loop has ended. That works because
        // each version is a static object inside its own function, not a copy in the list.
        const WersjaZestawienia &w = *ta;
        const QString wersja = QString("WERSJA%1").arg(w.numer), nazwa = "VAT27" + wersja;
        // The number is written in two ways: most names hold WERSJA1, as in
        // VAT27WERSJA1ZAPISZDANE, but the e-declaration is opened by URUCHOMVAT27_1ED.
        eksportujWersje(w, "VAT27", wersja, "_");
        eksportujBloki(w, nazwa + "ZAPISZ", Kierunek::DoRoku);
        eksportujBloki(w, nazwa + "PRZECZYTAJ", Kierunek::NaStrone);
        eksportujRzedy(w, nazwa);

        eksportuj("URUCHOM" + nazwa,
                  [&w](QVariant, std::optional<int> miesiac, std::optional<int> arkusz, bool podglad) {
                      return otworzZHosta(w, miesiac, podglad, arkusz);
                  });
        // Each version's name leads to the same function, which updates whichever VAT-27 is open.
        eksportuj(nazwa + "AKTUALIZACJA", VAT27AKTUALIZACJA);
        eksportuj(QString("URUCHOMVAT27_%1ED").arg(w.numer), [&w] { otworzEDeklaracje(w); });
        // The number of the sheet shown has a meaning only when the host's form is a VAT-27; for
        // another kind 0 is passed on.
        eksportuj("ZALACZNIKI" + nazwa,
                  [&w](int miesiac, int ile, int pokazany, int rodzaj, QWidget *przycisk) {
                      menuArkuszy(w, miesiac, ile, rodzaj == w.rodzina->rodzaj ? pokazany : 0, przycisk);
                  });
    }
    // A group made by the host under this class name starts out as a buyer of goods.
    Klasa("EDeklaracjaVat27Pozycja", [] { return std::make_shared<EDeklaracjaGrupa>("Grupa_C"); });
    return true;
}();

} // namespace
