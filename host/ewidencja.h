// The VAT registers: every sales and purchase document with its amounts by rate. A register is opened over a
// range of days, which may cross year folders, and either walked row by row or read as sums of alike rows.
#pragma once

#include "host/wspolne.h"

#include <QHash>
#include <QSqlQuery>

#include <array>

// Amount columns of a register row. The ones for net and tax of a rate come in pairs.
namespace KolumnaVat {
enum Kolumna {
    NETTO22,
    VAT22,
    NETTO12,
    VAT12,
    NETTO07,
    VAT07,
    NETTO03,
    VAT03,
    NETTO81,
    VAT81,
    NETTO82,
    VAT82,
    NETTO83,
    VAT83,
    NETTO84,
    VAT84,
    NETTO0,
    NETTOZWOL,
    NETTO_NP,
    BEZODL,
    VAT_BEZODL,
    BRUTTO,
    ile
};
extern const std::array<const char *, ile> nazwy;
} // namespace KolumnaVat

// Kinds of transaction, `TYP_FAKT`. Those above 10 are only bought, except split payment.
namespace TypTransakcji {
enum Typ {
    Zwykla = 0,
    TowaryUE = 1,       // supply to, acquisition from another EU country
    OdwrotneTowary = 2, // the buyer accounts for the tax: goods (art. 17 par. 1 point 7)
    Eksport = 3,
    PozaKrajem = 4,          // taxed abroad
    SrodkiTransportuUE = 5,  // means of transport acquired from the EU, their tax paid on its own
    UslugiUE = 6,            // services taxed by a buyer in the EU (art. 100 par. 1 point 4)
    ImportUslugUE = 7,       // services bought from taxpayers of the EU (art. 28b)
    OdwrotneArt17_5 = 8,     // goods whose buyer accounts for the tax (art. 17 par. 1 point 5)
    OdwrotneUslugi = 9,      // the buyer accounts for the tax: services (art. 17 par. 1 point 8)
    Trojstronna = 10,        // simplified triangular transaction
    ImportTowarow = 16,      // settled in the return (art. 33a)
    KorektaZlegoDlugu = 17,  // input tax corrected for an unpaid invoice (art. 89b)
    PodzielonaPlatnosc = 18, // an ordinary sale that must be paid in two parts
    ImportUslug = 19,        // other services bought from abroad
};
}

// Rows that no form tells apart, added up: what `DECISIONMATRIX` looks at.
struct GrupaVat {
    int REJESTR = 0;          // 1 sales, 2 to 13 purchases
    int TYP_FAKT = 0;         // kind of transaction, see `TypTransakcji`
    bool krajowe = true;      // taxed in Poland
    bool bezOdliczen = false; // a part of the purchase is without deduction (`BEZODL_P`)
    bool ujemne = false;      // corrections downwards
    QDate miesiac;            // first day of the VAT month, which dates the rates
    std::array<double, KolumnaVat::ile> kwoty{};
};

// The rows of one client that are alike, added up. The client is who the documents say, letter by letter.
struct KlientVat {
    QString NIP_KOD, NIP;
    int TYP_FAKT = 0;
    bool bezOdliczen = false; // as in `GrupaVat`
    std::array<double, KolumnaVat::ile> kwoty{};
};

class EwidencjaVat {
public:
    enum Strona { Obie, Sprzedaz, Zakupy };

    // The rows of the VAT months from the first day's to the last day's, in order of date; none when the
    // first day lies after the last. What counts is the month in which a document is settled, `MIES_VAT` of
    // its accounting year, whatever date it bears. A condition is SQL of the program's own; values from
    // outside go into `wartosci` for its "?".
    EwidencjaVat(Strona strona, QDate pierwszyDzien, QDate ostatniDzien, const QString &warunek = {},
                 const QVariantList &wartosci = {});

    // While it stands on a row no other program can write to that year: show no messages in between.
    // It starts on the first row:  for (auto e = EWIDENCJAVATSPRZEDAZY(od, do); !e.koniec(); e.nastepny()) …
    bool koniec() const { return !jestWiersz; }
    bool nastepny();
    QString tekst(const QString &ktore) const { return pole(ktore).toString(); }
    double liczba(const QString &ktore) const { return pole(ktore).toDouble(); }
    bool logiczna(const QString &ktore) const { return pole(ktore).toBool(); }
    QDate data(const QString &ktore) const { return pole(ktore).toDate(); }

    // All rows of the register in groups. Nothing when a
    // year cannot be read: that is not the same as no rows.
    std::optional<std::vector<GrupaVat>> grupy() const;
    // The same by client, in the order of their first documents.
    std::optional<std::vector<KlientVat>> klienci() const;

    // Why rows are missing; empty when all could be read. Whoever walks the rows asks at the end, for books
    // that can't be read have none.
    QString blad() const { return ostatniBlad; }

private:
    QVariant pole(const QString &ktore) const;
    QSqlQuery zapytanie(int rok, const QString &kolumny, const QString &zakonczenie) const;
    QString brakRoku(int rok) const;
    void zapamietajBlad(const QSqlQuery &q) const;

    Strona strona;
    QDate pierwszyDzien, ostatniDzien;
    QString warunek;
    QVariantList wartosci;

    int rok;
    QSqlQuery wiersze;
    QHash<QString, int> kolumny;
    bool jestWiersz = false;
    mutable QString ostatniBlad;
};

// Both sides; what is taxed as a sale, purchases on which the buyer accounts for the tax among it; purchases.
inline EwidencjaVat EWIDENCJAVAT(QDate pierwszyDzien, QDate ostatniDzien) {
    return {EwidencjaVat::Obie, pierwszyDzien, ostatniDzien};
}
inline EwidencjaVat EWIDENCJAVATSPRZEDAZY(QDate pierwszyDzien, QDate ostatniDzien) {
    return {EwidencjaVat::Sprzedaz, pierwszyDzien, ostatniDzien};
}
inline EwidencjaVat EWIDENCJAVATZAKUPOW(QDate pierwszyDzien, QDate ostatniDzien) {
    return {EwidencjaVat::Zakupy, pierwszyDzien, ostatniDzien};
}
