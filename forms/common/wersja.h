// A version of an official return, written down once: which pages it has, which position of the paper form
// sits in which field, where the year file keeps the fields, and the function that computes it. Opening,
// saving, switching periods, attachments, the update from the books, payment and e-declaration are the same
// code for all versions and read this description.
//
// Three numberings meet here. Position 54 of the VAT-7 (20), the tax to be paid, is field 19 of page 2, and
// the year of May keeps it in slot 4 * 200 + 54. Positions are printed on the form; fields are counted on
// each page, as its layout tells them; slots are counted through the year file, which gives every period a
// block. `pozycje` leads from positions to fields, `zapis` from fields to slots.
//
// To add a version of, say, the VAT-7:
//
// 1. Draw its pages in `data/uklady`.
// 2. Write `forms/vat7/vat7vNN.cpp`: the sums as the form states them, position by position, and the
//    description, its tables whole.
// 3. Add it to the list in `forms/vat7/wersje.cpp`.
//
// The exported names, the choice by period and the tests that run over all versions follow from the list.
//
// To add a form, copy the folder of the one most like it (`forms/vat9m` for a monthly return) and give it a
// name and a kind (`rodzaj`) of its own, a number that no other has, where it is registered with
// `RejestracjaRodzaju`. Its variables are a record in its folder (`zmienne<…>()` in `engine/zmienne.h`), what
// the company's settings keep of them is registered with `OpcjaFirmy`. Nothing outside the folder changes.
// What was left as it was in the other form is refused by name when the module is loaded (`spis.h`), and the
// test `forms.opisy` tells which fields the year would lose.
#pragma once

#include "engine/okno.h"
#include "forms/common/plikroku.h"
#include "forms/common/podatnik.h"
#include "forms/common/zalacznik.h"
#include "host/zmienne.h"

struct OpisEDeklaracji;
struct WersjaDeklaracji;

// Of the two names in position 9 shows the one that fits the kind of taxpayer in position 8.
void pokazNazweWgRodzaju();

// What the versions of one return have in common.
struct RodzinaDeklaracji {
    int rodzaj;    // `FormWersja`
    QString nazwa; // "VAT-7"
    int ikona;
    int okresy = 12;                  // periods of a year: 12 months or 4 quarters
    int *pokazany;                    // the variable that holds the period shown

    // Who files it: the choice between the company's data and its owner's.
    bool *daneFirmy;
    int firmaOsobyOdRekordu = 0; // with an owner from this record on, a company files as a person; 0: never

    int (*biezacy)() = [] { return biezaceKsiegi().MiesiacKsiegowy; }; // the period of the accounting month
    // Is the month filed with its whole quarter, which is kept in the place of its last month? Null: never.
    bool (*kwartalnie)(int miesiac) = nullptr;
    const WersjaDeklaracji &(*wersja)(int rok, int okres);    // the version in force
    void (*przygotuj)(int okres) = [](int) {};                // pages and colours for a period
    void (*ustawKwartalnie)(bool) = [](bool) {}; // only that part of it which tells a quarterly return
    QString (*tytul)(int okres) = nullptr;       // of the window, where it is not "VAT-8 - maj"

    // What the toolbar's buttons do; null: there is no such button.
    void (*aktualizuj)(const WersjaDeklaracji &) = nullptr;
    void (*przelew)(const WersjaDeklaracji &) = nullptr;
    void (*edeklaracja)(const WersjaDeklaracji &) = nullptr;
    void (*zalaczniki)(const WersjaDeklaracji &) = nullptr;

    // Returns with a form of their own inside their year. Opened: the return is there. In its place: that
    // form's window is open and works on this return's year.
    void (*otwierana)(const WersjaDeklaracji &) = nullptr;
    bool (*wMiejscu)(const WersjaDeklaracji &) = nullptr;
    // Where the period keeps that form: the first slot, and how many.
    std::pair<int, int> (*miejscaWewnatrz)(const WersjaDeklaracji &, int okres) = nullptr;

    OpisFormularza::Kolory kolory;
};

// A period of the books that a return is filled from.
struct OkresKsiag {
    int okres = 0, miesiac = 0; // its number, and its last month
    int ileMiesiecy = 0;        // 0: it is filed with a later one, and only gets a mark
    QDate od, doDnia;           // without months an empty range
};

struct WersjaDeklaracji {
    const RodzinaDeklaracji *rodzina = nullptr;
    int numer = 0; // 20 for the VAT-7(20)
    struct Poczatek {
        int rok = 0, miesiac = 1;
        auto operator<=>(const Poczatek &) const = default;
    } od;                // in force from this month on, until the next version is
    // Tells the version from the others of its form while it is open (`Pit5Wersja`): each has its own. By
    // custom it is the year from which the version is in force; 2019.1 is the second one of that year.
    double znacznik = 0;

    struct Strona {
        QString uklad;
        QString tloKwartalne; // the quarterly twin has the same fields on another background
        QString zakladka;     // caption of its tab; the form's name and the page's number when it is empty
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
        int pozycja, wartosc;     // the page is there while the position holds this number
        int miejsce;              // first slot of its stored fields
        bool wDalszym = false;    // in the further block
        bool zDeklaracja = false; // every period shown brings the taxpayer onto it
        bool takzePusty = false;  // a preview shows it even when nothing was filed with it
    };
    std::vector<Dolaczany> zalaczniki;

    // Who files the return, and whom the tax office may call about it, where the books can tell in more than
    // one way.
    Skladanie skladanie;
    struct Podpis {
        int imie = 0, nazwisko = 0, email = 0, telefon = 0, data = 0; // positions
    } podpis;
    bool dataWNazwie = false; // a person's name in position 9 is followed by the date of birth
    bool samaNazwa = false;   // a company's there stands without its REGON
    // Null: a person stands there as "surname, first name".
    struct ZapisOsoby {
        OsobaFizyczna (*odczytaj)(const FormMapa &);
        void (*wpisz)(FormMapa &, const OsobaFizyczna &);
    };
    const ZapisOsoby *osoba = nullptr;
    // Older returns keep the taxpayer's address with them, on the first page but not in print: the first of
    // its ten fields, 0 for none.
    int adres = 0;

    // Reads what the books say of the period, and gives the function that writes it onto the pages: when that
    // is called, the period is there, with its taxpayer. Null, with a message, when they cannot be read;
    // nothing has changed then. The function gives false when something stopped it.
    std::function<bool()> (*zKsiag)(const WersjaDeklaracji &, const OkresKsiag &) = nullptr;
    std::vector<int> pytania; // answered "no" unless somebody answered them
    int doZaplaty = 0;        // position with what is to be paid; 0: it is not paid by this form

    // Shows the fields of position 9 that fit the kind of taxpayer in position 8.
    void (*pokazNazwe)() = pokazNazweWgRodzaju;
    // Computes the return after the given position was changed (0: none in particular).
    void (*oblicz)(FormMapa &f, int zmieniona) = nullptr;
    bool liczonaPrzyPokazaniu = true; // else a period that nobody filled in stays empty
    const OpisEDeklaracji *edeklaracja = nullptr;
    QString skladana; // without an e-declaration: how the return is filed, for the user
};

// The version in force in a month: the last one of the list, which begins with the oldest, that had come into
// force by then.
template <class Wersja>
const Wersja &obowiazujaca(const std::vector<const Wersja *> &wersje, int rok, int miesiac) {
    const Wersja *wynik = wersje.front();
    for (const Wersja *wersja : wersje)
        if (wersja->od <= WersjaDeklaracji::Poczatek{rok, miesiac})
            wynik = wersja;
    return *wynik;
}
