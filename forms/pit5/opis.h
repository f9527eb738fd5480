// The advance income-tax forms, written down once: PIT-5 by the scale, PIT-5L at the flat rate, and the
// simplified sheets that take their place from 2021 on. Pages, year files, summing sheets and the filling
// from the books all follow these descriptions.
//
// A form shows one person and one month, with amounts since the start of the year. The year keeps, for every
// person and month, what was typed, and the month's own amounts that the page adds up. In March the revenue
// of the first business on the PIT-5 is
//     formularzPit5().dzialalnosci(6)[0].skladniki[1].suma(3)
#pragma once

#include "forms/common/plikroku.h"

// Where the year keeps a value: in which array, and at which place of the block that a person has there every
// month. All of them read and write for the person shown.
struct MiejsceRoku {
    Wartosci ZmienneFormularza::*tablica = nullptr;
    int blok = 0;  // length of a month's block
    int numer = 0; // from 1

    MiejsceRoku operator[](int dalej) const { return {tablica, blok, numer + dalej}; }

    const QString &tekst(int miesiac) const; // empty beyond the end of the year
    double kwota(int miesiac) const;
    double suma(int doMiesiaca) const; // of the months since January
    void zapisz(int miesiac, const QString &wartosc) const;
    void zapisz(int miesiac, double liczba, int miejscaPoPrzecinku) const;

private:
    int indeks(int miesiac) const;
};

// A row of a business or of something that is let. Its fields follow one another on the page: what it is, the
// person's share, then revenue, costs, income and loss since the start of the year.
struct WierszPit5 {
    int strona = 0, pole = 0; // the first of its fields
    int opisujace = 4;     // fields that tell what it is: NIP, REGON, name, place; of a rental NIP and place
    MiejsceRoku dane;      // their texts
    MiejsceRoku skladniki; // share, revenue and costs of the month
    int arkusz = 0;        // kind of the summing sheet
    int dalsze = 0;        // amounts behind the loss, with further components: of exempt business only
    bool zera = true;      // amounts of 0 are shown where the person has a share

    int udzial() const { return pole + opisujace; } // the field; the others follow
};

struct Obliczenie; // podatek.h

// Places from `OpisPit5::znaki` on. The first four tell of each of `przenoszone` whether the user typed it.
namespace ZnakMiesiaca {
enum : int {
    Zrodla = 4,         // the companies that the month's rows were filled from
    Rozpoznane = 5,     // in January: the marks of an older year have been worked out
    WierszeWpisane = 6, // the user has changed the rows of a simplified sheet since it was filled
};
}

struct OpisPit5 {
    int rodzaj = 0;    // `FormWersja`
    double edycja = 0; // `Pit5Wersja`
    QString nazwa;     // of its window, and of the form for which people are offered
    int ikona = 0;
    bool liniowy = false; // taxed at the flat rate
    QStringList strony;   // layouts of its own pages; those of the attachments follow

    struct Plik {
        Wartosci ZmienneFormularza::*wartosci;
        PlikRoku plik;
    };
    std::vector<Plik> pliki;

    // Fields of the first page: who pays the tax, where, and for which year.
    struct Podatnik {
        int NIP, urzad, rok;    // the year stands at the end of its field
        std::vector<int> nazwa; // with the address, as far as there is one
        std::vector<int> tytul; // what the window is called after
    } podatnik;
    struct Pole {
        int strona = 0, pole = 0;
    } doZaplaty;
    bool prosty() const { return edycja >= 2012; } // a simplified sheet

    // Fields that are kept as they stand on the page.
    struct Zapis {
        int strona, pole, ile;
        MiejsceRoku miejsce;
        bool wpisane =
            false; // kept as the user typed them, though the page may show what a limit leaves of it
    };
    std::vector<Zapis> zapis;
    MiejsceRoku miejsce(int strona, int pole) const; // where such a field is kept

    // Fields that show the sum of the months, with the position by which their summing sheet calls them.
    struct Sumowane {
        int strona, pole;
        MiejsceRoku kwota;
        int arkusz;
        QString pozycja;
        MiejsceRoku notka; // a text beside the amount; none for some
    };
    std::vector<Sumowane> sumowane;
    MiejsceRoku spoleczne, zdrowotne; // contributions of the month to deduct

    // The advance of the period, 17 fields from this one on. Counted from 0: the tax, advances of earlier
    // periods, the advance due, their sum, six texts, an amount, reductions of earlier periods, the
    // reduction, what is left, an addition, what is to be paid, another amount.
    struct Zaliczka {
        int strona = 0, pole = 0;
        int wczesniejsze() const { return pole + 1; }
        int odPoczatkuRoku() const { return pole + 3; }
        int wczesniejszeZmniejszenia() const { return pole + 11; }
        int zmniejszenie() const { return pole + 12; }
        int dodane() const { return pole + 14; }
    } zaliczka;

    // What a period takes over from the one before: two amounts of that one, added up. The user may put
    // another in the place of this sum.
    struct Przenoszone {
        int strona, wczesniejsze, tegoOkresu;
    };
    std::vector<Przenoszone> przenoszone;
    MiejsceRoku znaki; // what the year keeps beside the form's own values: `ZnakMiesiaca`

    std::vector<WierszPit5> wlasneDzialalnosci, wlasnyNajem, zwolnione;

    // Computes the pages from what was typed and from the rows and sums, which are there already.
    void (*oblicz)(const Obliczenie &o) = nullptr;

    // The rows that a form of so many pages has, those of its PIT-5/A attachments included.
    std::vector<WierszPit5> dzialalnosci(int ileStron) const;
    std::vector<WierszPit5> najem(int ileStron) const;
    // The first pages of the attachments that there are, and the rows of the one that begins there.
    std::vector<int> zalaczniki(int ileStron) const;
    std::vector<WierszPit5> dzialalnosciZalacznika(int strona) const;
    std::vector<WierszPit5> najemZalacznika(int strona) const;
    // Where the attachment with that page keeps its texts, and the components of its rows.
    MiejsceRoku daneZalacznika(int strona, int numer) const;
    MiejsceRoku skladnikZalacznika(int strona, int numer) const;
};

const OpisPit5 &formularzPit5();  // pit5.cpp
const OpisPit5 &formularzPit5L(); // pit5l.cpp
const OpisPit5 &prostyPit5();     // prosty.cpp
const OpisPit5 &prostyPit5L();
const std::vector<const OpisPit5 *> &formularzePit5();
// The year of the open form, whole or not at all.
void wczytajRok(const OpisPit5 &opis);
bool zapiszRok(const OpisPit5 &opis);
// The one in the window, if that shows the books that are being worked on; else null.
const OpisPit5 *otwartyPit5();

const QStringList &stronyZalacznika(); // layouts of the PIT-5/A, which both official forms have

// The simplified sheets: rows 1 to 20 of the second page, each with the fields 1 to 10.
constexpr int wierszyProstego = 20, polWierszaProstego = 10;
MiejsceRoku miejsceProstego(int wiersz, int pole);

// The settlement period of the person shown: its length in months, the month that closes it, and the last month
// of the period that was closed before (0: none this year).
int miesiecyOkresu();
int koniecOkresu(int miesiac);
int poprzedniOkres(int miesiac);
