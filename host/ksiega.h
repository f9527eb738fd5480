// The books of income tax: the revenue-and-expense ledger, which for a lump-sum company is its revenue
// register, and beside it the register of what the owners let. Both are read out of the journal.
#pragma once

#include "host/wspolne.h"

#include <QSqlQuery>

// The documents of a range of days within one year, in order of date. `KSIEGA` is the column of the ledger: 7
// and 8 revenue, 10 to 15 costs, 0 for a document that isn't in it. `NAJEM_TYP` is 1 for rent received, 2 for
// costs. It starts on the first document:  for (Ksiega k(od, doDnia); !k.koniec(); k.nastepny()) …
class Ksiega {
public:
    // Of the open company, or of another one, whose folder holds a folder for each year.
    Ksiega(QDate pierwszyDzien, QDate ostatniDzien, const QString &katalogFirmy = {});

    bool koniec() const { return !dokumenty.isValid(); }
    bool nastepny() { return dokumenty.next(); }
    QString tekst(const QString &pole) const { return dokumenty.value(pole).toString(); }
    double liczba(const QString &pole) const { return dokumenty.value(pole).toDouble(); }
    QDate data(const QString &pole) const { return dokumenty.value(pole).toDate(); }

    // Why documents are missing; empty when all could be read.
    QString blad() const;

private:
    QSqlQuery dokumenty;
};

// What the documents of a month are worth in the books, added up by their place there.
struct SumaKsiegi {
    int miesiac, KSIEGA, NAJEM_TYP;
    double wartosc;
};
// Nothing when the year can't be read: that is not the same as no documents.
std::optional<std::vector<SumaKsiegi>> sumyKsiegi(const QString &katalogRoku, int rok, bool platnikVat);
