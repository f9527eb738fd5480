// The year file: the values of a form for a whole accounting year, one text a slot, kept in the company's
// year folder. Every family of forms stores its years through this class.
#pragma once

#include "engine/zmienne.h"

class PlikRoku {
public:
    // A year read from the file has at least this many slots; a longer one keeps its length.
    PlikRoku(const QString &nazwaPliku, int najmniejMiejsc) : nazwa(nazwaPliku), najmniej(najmniejMiejsc) {}

    // Missing and unreadable are two answers: only a year that isn't there is an empty one. Damaged is what
    // was read to its end and is wrong.
    enum Stan { Odczytany, Brak, Uszkodzony, Niedostepny };
    struct Rok {
        Stan stan = Brak;
        Wartosci wartosci; // without a readable file a year of empty slots
        QByteArray znak;   // tells this content from any other; empty without a readable file

        bool znany() const { return stan == Odczytany || stan == Brak; }
    };
    // Looks into a year without touching the open form or the file: for searches through other years.
    Rok zajrzyj(const QString &katalog) const;

    // Reads the year of the open form and keeps it to that form until its window closes, whichever form and
    // program asks for the file meanwhile. True when there was a file and it could be read. A missing file is
    // an empty year. A damaged one is too, but it is first set aside under another name, and the user is
    // told. Throws `FormularzNiedostepny`, which ends the opening, when the year can't be read or is open
    // elsewhere; nothing has changed then. A read-only preview has its values from elsewhere: nothing is
    // read, nor written.
    bool wczytaj(Wartosci &wartosci, const QString &katalog = {}) const;
    // Writes the year into the folder that the open form has read it from; without one into `KatalogDanych`.
    // What another program wrote there meanwhile is replaced only when the user says so, and kept beside it.
    // False, after a message or that question, when the file is still as it was.
    bool zapisz(const Wartosci &wartosci) const;

    // Does the open form show the books being worked on (`biezaceKsiegi`)? What the user does in its window
    // is always done in its own; a name that the host calls may be meant for others.
    static bool zRokuKsiegowego();

    const QString nazwa;

private:
    friend void wczytajRazem(const std::vector<struct CzescRoku> &rok);
    bool wczytaj(Wartosci &wartosci, const QString &katalog, bool calyRok) const;

    int najmniej;
};

// A year that lies in several files is read and saved as one: whoever reads it next has all of it as it was
// before the save, or all as it is after, wherever the save was cut off. One file that can't be read ends the
// opening, a damaged one too: with its values missing, the others would be computed anew and saved wrong.
struct CzescRoku {
    const PlikRoku &plik;
    Wartosci &wartosci;
};
void wczytajRazem(const std::vector<CzescRoku> &rok);
struct CzescDoZapisu {
    const PlikRoku &plik;
    const Wartosci &wartosci;
};
bool zapiszRazem(const std::vector<CzescDoZapisu> &rok);

// The host reads a year by name, and then works by name on its slots. While a form is open it may look
// through other years so: they are kept apart from the form's own, which stays as the user has left it. False
// when there is no such year or, after a message, when it can't be had.
bool wczytajDlaHosta(const PlikRoku &plik, const QString &katalog = {},
                     Wartosci &wartosci = zmienne().FormData);

// The year on whose slots such a name works: the one that the host has read last, or the open form's. Null
// when another form is open: what belongs to this file has no place in that one's year.
Wartosci *rokHosta(const PlikRoku &plik);
