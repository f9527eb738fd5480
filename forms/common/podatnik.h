// Who files the return: the company, or the person who owns it, as the company's tables know them.
#pragma once

#include "host/tabela.h"

struct Podatnik {
    bool osoba = false; // a natural person
    QString NIP;        // without dashes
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

// The taxpayer of a month: the company when `daneFirmy`, else its owner. When there is no owner to be found
// the user may enter one now; failing that the company's data are taken. With `cicho` nobody is asked.
Podatnik podatnik(int miesiac, bool daneFirmy, bool cicho = false);

// Moves to the first owner whose share in the month is the whole; false when there is none.
bool znajdzWlasciciela(Tabela &wspolnicy, int miesiac);

// Whom the tax office may call about the return: the contact person of the company, else the one in the form
// options, else the owner. The company's needs both names, or with `zCzesci` either; then its general e-mail
// address stands in for the one that the tax office was given.
struct OsobaKontaktowa {
    QString imie, nazwisko, email, telefon;
};
OsobaKontaktowa osobaKontaktowa(const Podatnik &podatnik, bool zCzesci = false);

QString bezKresek(const QString &numer);
