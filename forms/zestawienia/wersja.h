// A version of a statement that lists clients (VAT-UE, VAT-UEK, VAT-27), written down once: its sections, how
// many cells a row has, which rows stand in which fields, and where the year keeps them. Opening, turning
// sheets, saving, the frame of the update and the road into an e-declaration and back read this description.
//
// A sheet is one set of the form's pages. A month whose clients don't fit goes on on further sheets, drawn on
// the same pages: with 12 rows a sheet, client 14 stands in row 2 of the second one. What isn't a row (the
// taxpayer, the period, whom to call) belongs to the month or to the whole year and is on every sheet.
//
// `forms/common/wersja.h` tells how to add a version or a form; the VAT-27 is the plainest to copy.
#pragma once

#include "forms/common/wersja.h"

struct OpisDokumentu;
struct WersjaZestawienia;

// Rows of a section, each with the texts of its cells.
using Wiersze = std::vector<QStringList>;

struct RodzinaZestawienia {
    int rodzaj;    // `FormWersja`
    QString nazwa; // "VAT-UE"
    int ikona;
    QString zakladka = "Strona %1";
    int pierwszyArkusz = 0; // its number in the variable that holds the sheet shown, and in the year

    int *miesiac; // the variable that holds the month shown; of a quarter its last one
    bool *kwartalnie;
    // Whose data the taxpayer block takes: what the update's dialog proposes, and what was chosen last.
    bool *proponowaneDane, *daneFirmy;

    const WersjaZestawienia &(*wersja)(int rok, int miesiac); // the version in force

    void (*arkusze)(const WersjaZestawienia &); // what the button of attachments does

    OpisFormularza::Kolory kolory = {.kolor = RGB(128, 128, 255), .kolor2 = RGB(255, 255, 0)};
};

struct WersjaZestawienia {
    const RodzinaZestawienia *rodzina = nullptr;
    int numer = 0; // 2 for the VAT-27(2); tells it from the others while it is open (`Pit5wersjaGlowny`)
    WersjaDeklaracji::Poczatek od;
    double znacznik = 0;                      // `Pit5Wersja`: the toolbar goes by it
    std::vector<QString> strony;              // layouts
    int *arkusz = nullptr;                    // the variable that holds the sheet shown

    // Fields of the first page that the code knows by their meaning; 0: the form has none.
    struct Pola {
        int NIP = 1, miesiac = 2, kwartal = 0, rok = 0;
        int arkusz = 0, arkuszy = 0; // the sheet's number, and how many the month has
        int urzad = 0, cel = 0;
        int rodzaj = 0;            // of taxpayer: 2 a natural person
        int firma = 0, osoba = 0;  // of the two names the one that fits the taxpayer is shown
        int numerReferencyjny = 0; // the authority's, on a filed statement
    } pola;
    int kontakt = 0; // first of four fields on the last page: first name, surname, telephone, date
    Skladanie skladanie;
    bool samaNazwa = false; // a company's name stands without its REGON

    PlikRoku plik;
    // Fields that aren't rows: those from `pole` on stand in the slots from `miejsce` on, which lie `krok`
    // further with each month (0: one place for the whole year). A field kept twice shows what the last run
    // that holds it says.
    struct Zapis {
        int strona, pole, ile, miejsce, krok = 0;
    };
    std::vector<Zapis> zapis;

    struct Sekcja {
        int grupa; // its number in the year and in the document
        QString litera;
        int komorek; // of a row
        struct Ciag {
            int wiersz, ile, strona, pole; // `ile` rows from `wiersz` on stand in the fields from `pole` on
        };
        std::vector<Ciag> ciagi;
        QStringList pusty; // the cells of a row without a client, as an update leaves them
        // Further sheets that are forms of their own: their rows, and the field on the last page that holds
        // how many there are.
        int wierszyDalej = 0, dalszychArkuszy = 0;

        int wierszy(bool dalej = false) const; // of the first sheet, or of a further one
    };
    std::vector<Sekcja> sekcje; // first those that the books fill
    // The sheet that an update shows, of a longer VAT-UE the second one; none: it stays on the one shown.
    std::optional<int> arkuszPoAktualizacji = 1;
    int (*najwiecejArkuszy)() = [] { return 20; };
    // The slot of a row's cell, all of them counted from 1; 0 where the year has no place for it.
    int (*miejsce)(const Sekcja &sekcja, int miesiac, int arkusz, int wiersz, int komorka) = nullptr;

    bool (*kwartalnie)(int miesiac) = nullptr; // is the month filed with its quarter? Null: never
    // Writes what follows from the rest: totals, a default answer. It runs whenever a sheet is shown and
    // after every change, the year being up to date; `wpiszPole` writes.
    void (*uzupelnij)(const WersjaZestawienia &) = nullptr;

    // The rows of the first sections, in the order of each client's first document. Nothing, with a message,
    // when the books can't be read. Null: the update fills in the taxpayer alone.
    std::optional<std::vector<Wiersze>> (*zKsiag)(const WersjaZestawienia &, const OkresKsiag &) = nullptr;

    const OpisDokumentu *edeklaracja = nullptr;
    QString skladana; // without an e-declaration: how the statement is filed, for the user

    // A further sheet that is a form of its own repeats the taxpayer and the period of its statement, but
    // keeps its rows alone.
    const WersjaZestawienia *glowna = nullptr;
    const std::vector<const WersjaZestawienia *> &(*czesci)() = nullptr; // such sheets of this statement
};
