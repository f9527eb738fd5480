// A version of an official return, written down once: which pages it has, which position of the paper form
// sits in which field, where the year file keeps the fields, and the function that computes it. Opening,
// saving, switching periods, attachments, the update from the books, payment and e-declaration are the same
// code for all versions and read this description.
//
// To add a version of, say, the VAT-7:
//
// 1. Draw its pages in `data/uklady`.
// 2. Write `forms/vat7/vat7vNN.cpp`: the sums as the form states them, position by position, and the
//    description. A version that differs little from its neighbour starts from the neighbour's description
//    and changes it.
// 3. Add it to the list in `forms/vat7/wersje.cpp`.
//
// The exported names, the choice by period and the tests that run over all versions follow from the list.
#pragma once

#include "forms/common/plikroku.h"
#include "forms/common/zalacznik.h"

struct OpisEDeklaracji;
struct WersjaDeklaracji;

// Of the two names in position 9 shows the one that fits the kind of taxpayer in position 8.
void pokazNazweWgRodzaju();

// What the versions of one return have in common.
struct RodzinaDeklaracji {
    int rodzaj;    // `FormWersja`
    QString nazwa; // "VAT-7"
    int ikona;
    int okresy;                       // periods of a year: 12 months or 4 quarters
    int ZmienneFormularza::*pokazany; // the variable that holds the period shown

    // Who files it: the choice between the company's data and its owner's.
    bool ZmienneFormularza::*daneFirmy;
    int firmaOsobyOdRekordu; // with an owner from this record on, a company files as a person

    int (*biezacy)();                                      // the period of the accounting month
    const WersjaDeklaracji &(*wersja)(int rok, int okres); // the version in force
    // Prepares pages and colours for a period; gives the period under whose number it is kept.
    int (*przygotuj)(int okres);
    void (*ustawKwartalnie)(bool kwartalnie); // only that part of it which tells a quarterly return
    QString (*tytul)(int okres);              // of the window
    // The excess that a return being filled takes over: what the latest one up to a period (0: the last one
    // of the year before) carried forward; empty when there is none to be found.
    QString (*kwotaPrzeniesienia)(const WersjaDeklaracji &wypelniana, int okres);

    // What the toolbar's buttons do.
    void (*aktualizuj)(const WersjaDeklaracji &);
    void (*przelew)(const WersjaDeklaracji &);
    void (*edeklaracja)(const WersjaDeklaracji &);
    void (*zalaczniki)(const WersjaDeklaracji &);
};

struct WersjaDeklaracji {
    const RodzinaDeklaracji *rodzina = nullptr;
    int numer = 0;       // 20 for the VAT-7(20)
    int kwartalna = 0;   // its quarterly twin, 14 for the VAT-7K(14)
    double znacznik = 0; // `Pit5Wersja`

    struct Strona {
        QString uklad;
        QString tloKwartalne; // the quarterly twin has the same fields on another background
    };
    std::vector<Strona> strony;

    // Positions of the paper form that follow one another on a page. One that is printed in parts has a row
    // for each.
    struct Pozycje {
        int od, ile, strona, pole, czesc = 1;
    };
    std::vector<Pozycje> pozycje;

    // The year file gives every period a block of slots, numbered from 1.
    PlikRoku plik;
    int blok = 0;
    struct Zapis {
        int strona, od, ile, miejsce; // fields from `od` on stand in the slots from `miejsce` on
    };
    std::vector<Zapis> zapis;
    // Versions whose blocks were too small keep the rest of a period elsewhere, behind this slot.
    int (*dalszyBlok)(int okres) = nullptr;
    std::vector<Zapis> dalszyZapis;

    struct Dolaczany {
        const StronaZalacznika &(*zalacznik)();
        int pozycja, wartosc;  // the page is there while the position holds this number
        int miejsce;           // first slot of its stored fields
        bool wDalszym = false; // in the further block
    };
    std::vector<Dolaczany> zalaczniki;
    bool dataWNazwie = false; // a person's name in position 9 is followed by the date of birth
    // Older returns keep the taxpayer's address with them, on the first page but not in print: the first of
    // its ten fields, 0 for none.
    int adres = 0;

    // Bad-debt notices have no file of their own: they live in their return's.
    struct VatZD {
        double znacznik = 0;    // `VatZDWersja`; 0: the return takes none
        int pozycja = 0;        // 1: there are some, 2: there are none
        int flaga = 0, ile = 0; // slots of that answer and of their number
        int wiersze = 0;        // first slot of their rows
        bool zKsiag = false;    // the update collects them
    } vatzd;

    // What the update from the books fills in.
    struct Ksiegi {
        QString reguly; // rule file that sorts register rows into positions
        int sprzedazOd = 0, sprzedazDo = 0, zakupyOd = 0, zakupyDo = 0;
        bool jednaEwidencja = false; // the rules sort sales and purchases together
        std::vector<int> reczne;     // positions among these that only the user fills in
        int pusteGdyZero = 0;        // a position that stays empty instead of 0
        int podzielonaPlatnosc = 0;  // marked when a sale was to be paid in two parts
        int zPoprzedniego = 0;       // takes the excess carried forward from the period before
        bool tylkoPoprzedni = false; // and looks no further back when that one left it empty
        int imie = 0, nazwisko = 0, email = 0, telefon = 0, data = 0; // who filled it in, and when
        bool kontaktZCzesci = false;   // the company's contact data count when they are not complete too
        bool urzadFirmy = false;       // the tax office is the company's, whoever files
        std::vector<int> domyslnieNie; // questions answered "no" unless somebody answered them
        bool bezPytan = false;         // without an owner takes the company's data and says nothing
    } ksiegi;
    int naNastepny = 0; // slot of the excess carried forward to the next period
    int doZaplaty = 0;  // position with what is to be paid; 0: it is not paid by this form

    // Shows the fields of position 9 that fit the kind of taxpayer in position 8.
    void (*pokazNazwe)() = pokazNazweWgRodzaju;
    // May the month be filled from the books? Tells the user why not. Null: always.
    bool (*moznaWypelnic)(int okres) = nullptr;
    // Computes the return after the given position was changed (0: none in particular).
    void (*oblicz)(FormMapa &f, int zmieniona) = nullptr;
    bool liczonaPrzyPokazaniu = true;             // else a period that nobody filled in stays empty
    const OpisEDeklaracji *edeklaracja = nullptr; // null: it is filed in another way
};
