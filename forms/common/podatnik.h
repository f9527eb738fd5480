// Who files the return: the company, or the person who owns it, as the company's tables know them.
#pragma once

#include "host/tabela.h"

// The forms differ in whom they take for the owner, and in whom the tax office may call. What stands here as
// the default holds for most.
struct Skladanie {
    bool calyUdzial = true;  // the owner is who holds the whole share; else also who has the company's NIP
    bool pytanie = false;    // without an owner the user may enter one now
    bool kreskiFirmy = true; // the company's NIP keeps its dashes
    bool urzadFirmy = true;  // the tax office is the company's, whoever files
    bool nazwiskoZostaje = false; // a person's name typed by hand stays when the company files
    // The company's contact person counts with one name, too; its general e-mail address then stands in for
    // the one that the tax office was given.
    bool kontaktZCzesci = true;
    bool opcjeZCzesci = true; // so does the one in the form options
    // With no contact person entered it is the owner, also when the company files, under the company's
    // telephone.
    bool kontaktZWlasciciela = false;
};

struct OsobaFizyczna {
    QString nazwisko, imie, dataUrodzenia, PESEL; // the date as a date field holds it: DDMMYYYY
};

struct Podatnik {
    bool osoba = false; // a natural person
    QString NIP;
    QString urzad;      // name of the tax office
    QString urzadFirmy; // the company's, whoever files
    QString firma;      // "full name, REGON"
    QString pelnaNazwa, REGON;
    // Country, voivodeship, county, commune, street, house, flat, town, postal code, post office.
    QStringList adres;
    // The owner; empty when the company has no single one.
    QString nazwisko, imie, PESEL;
    QDate dataUrodzenia;
    qint64 rekordWlasciciela = 0; // 0: none
};

// The taxpayer of a month: the company when `daneFirmy`, else its owner; the company, too, when there is no
// owner to be found. With `cicho` nobody is asked for one.
Podatnik podatnik(int miesiac, bool daneFirmy, const Skladanie &skladanie = {}, bool cicho = false);

// Moves to the first owner whose share in the month is the whole; false when there is none.
bool znajdzWlasciciela(Tabela &wspolnicy, int miesiac);

// Whom the tax office may call about the return: the contact person of the company, else the one in the form
// options, else who files.
struct OsobaKontaktowa {
    QString imie, nazwisko, email, telefon;
};
OsobaKontaktowa osobaKontaktowa(const Podatnik &podatnik, const Skladanie &skladanie = {});

QString bezKresek(const QString &numer);
