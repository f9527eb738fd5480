// Puts what the person earns in companies into a month of the open form's year. The pages are put on the
// screen and computed afterwards.
#pragma once

#include "forms/pit5/opis.h"
#include "forms/pit5/zbieranie.h"

struct SposobWypelnienia {
    bool odNowa = false;         // rows that no company gives are emptied, too
    bool wpisaneZostaja = false; // what the user typed for the month is not asked for anew
};

// What wasn't read stays. With `wszystkie` only companies whose books can't be read are such. Gives the names
// of businesses for which there was no row.
QStringList wypelnijMiesiac(const OpisPit5 &opis, int miesiac, const std::vector<FirmaPit5> &firmy,
                            bool wszystkie, const SposobWypelnienia &sposob);

// By what the year knows the company that a row was filled from: the name of its folder, and for what is let
// there a number behind it.
QString kluczFirmy(const QString &katalog);
QString kluczZrodla(const QString &zrodlo); // of the company, without that number
