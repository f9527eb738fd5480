// What a person earns in a company, gathered from its records and books for an advance form. An accounting
// office has many companies, and the person may have a share in several of them.
#pragma once

#include "host/skladki.h"

using Miesiace = Tablica<double>; // January to December, every month by itself

struct PIT5 {
    QString cKatalog; // the company's folder; empty for the open one
    QString cOsoba;   // how the company calls the person

    QString firmaNip, firmaRegon, firmaNazwa, firmaMiejsce;
    bool lWPIT5TylkoNajem = false; // taxed at the flat rate: only what is let belongs to the scale

    // Of the whole company, and the person's share of it in per cent
    Miesiace aUdzial{Miesiace(12)}, aPrzychod{Miesiace(12)}, aKoszty{Miesiace(12)};
    Miesiace aInwentaryzacja{Miesiace(12)}; // by how much the stock has grown: costs that aren't yet
    // The person's alone
    SkladkiRoku skladki{SkladkiRoku(12)}, skladkiOsobWspolpracujacych{SkladkiRoku(12)};

    // What the person lets: as entered with his data, and as the register of rents has it.
    struct Najem {
        QString NIP, miejsce;
        Miesiace udzial{Miesiace(12)}, przychod{Miesiace(12)}, koszty{Miesiace(12)};
    };
    Najem najem[2];

    // The person's part of a month.
    double przychod(int miesiac) const { return aPrzychod[miesiac] * aUdzial[miesiac] / 100; }
    double koszty(int miesiac) const {
        return (aKoszty[miesiac] - aInwentaryzacja[miesiac]) * aUdzial[miesiac] / 100 + skladki[miesiac].FP;
    }
    double spoleczne(int miesiac) const {
        return skladki[miesiac].spoleczne + skladkiOsobWspolpracujacych[miesiac].spoleczne;
    }
    double zdrowotne(int miesiac) const {
        return skladki[miesiac].zdrowotne + skladkiOsobWspolpracujacych[miesiac].zdrowotne;
    }

    // ---- An update may fill many months, but reads every company once: until `wyczyscCache`.
    static void wyczyscCache();

    // The folders of all companies that have books of this year: the open one, an empty text, comes first.
    static QStringList katalogi();
    // What the company of that folder tells about the person shown, for the form that is open. Null when he
    // has no part in it. A company whose books can't be read is kept in mind.
    static std::shared_ptr<const PIT5> zbierz(const QString &katalog);
    static QStringList nieodczytane();
    // All of them at once, with a window that shows how far it has got when there are many.
    static std::vector<std::shared_ptr<const PIT5>> zbierzZFirm(bool wszystkich);

    // ---- The record of how the amounts of the period shown came about
    static void rozpocznijObliczenia();
    static void zakonczObliczenia();
    static bool pobranoZWieluZrodel();
    static void pokazObliczenia();

private:
    static void dopiszObliczenia(const std::shared_ptr<const PIT5> &dane);
};
