// What a person earns in a company, gathered from its records and books for an advance form. An accounting
// office has many companies, and the person may have a part in several of them.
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
};

// A company whose books were asked for.
struct FirmaPit5 {
    QString katalog;                  // its folder; empty for the open one
    bool czytelna = true;             // could its books be read?
    std::shared_ptr<const PIT5> dane; // null when the person has no part in it
};

// The folders of all companies that have books of this year; the open one, an empty text, comes first.
QStringList katalogiFirm();

// What these companies tell about the person shown, for a form of the scale or of the flat rate. When there
// are many, a window shows how far the reading has got.
std::vector<FirmaPit5> odczytajFirmy(const QStringList &katalogi, bool liniowy);
