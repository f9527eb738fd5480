// The kinds of forms (`FormWersja`), and what the window offers for each. Every family of forms registers its
// own; the engine asks here instead of knowing them.
#pragma once

#include <QStringList>

#include <vector>

// Choices of a list, each with what it stands for: a period, a person.
struct ListaWyboru {
    QStringList nazwy;
    std::vector<int> wartosci;
    int wybrany = 1; // counted from 1

    void dodaj(const QString &nazwa, int wartosc) {
        nazwy << nazwa;
        wartosci.push_back(wartosc);
    }
    void wskaz(int wartosc) {
        for (size_t i = 0; i < wartosci.size(); ++i)
            if (wartosci[i] == wartosc)
                wybrany = int(i) + 1;
    }
};

struct RodzajFormularza {
    int numer = 0;
    QString nazwa;            // as printouts are called
    bool przelew = false;     // has a tax payment order
    double zalacznikiOd = -1; // has attachments from this edition on; -1: never
    bool edeklaracja = false;
    bool zaliczki = false; // advance income tax: calculations, advances, social insurance
    ListaWyboru (*osoby)() = nullptr; // owners and partners who may have the form; without it all of them

    // What follows is asked only where a kind differs from a monthly form that is printed whole.
    int (*sposobRozliczenia)() = nullptr;      // 0 month, 1 quarter, 2 half-year
    ListaWyboru (*okresy)() = nullptr;         // its own list of periods
    void (*zmienOkres)() = nullptr;            // its own way of turning to another period
    QString (*nazwaWydruku)() = nullptr;       // when printouts are not always called the same
    QString (*dopisekWydruku)() = nullptr;     // follows that name where the caller of the printout gave none
    int (*ostatniaStrona)() = nullptr;         // to print; may ask the user
    double (*zaliczka)(int miesiac) = nullptr; // the advance income tax due for a month
};

namespace Rodzaj {
enum : int {
    Pit5 = 1,
    Vat7 = 2,
    Pit5L = 3,
    VatUE = 4,
    VatUEA = 5,
    VatUEB = 6,
    VatUEK = 7,
    Vat12 = 8,
    Pit4 = 9,
    Pit11 = 10,
    Pit4R = 11,
    Vat7D = 12,
    VatUEC = 13,
    Pit8AR = 14,
    Pit5Prosty = 15,
    Pit5LProsty = 16,
    VatZD = 17,
    Vat27 = 18,
    Vat9M = 19,
    Vat8 = 20,
    Ift1 = 21,
};
}

// Registers a kind of form, as a static value beside the family's exported names.
struct RejestracjaRodzaju {
    explicit RejestracjaRodzaju(const RodzajFormularza &rodzaj);
};

// The kind of that number; one without a name and buttons for a number that is none.
const RodzajFormularza &rodzajFormularza(int numer);
