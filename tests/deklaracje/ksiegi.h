// Books for the tests of an update: rows of the company's tables.
#pragma once

#include "host/tabela.h"

#include <QtTest/qtest.h>

inline void dodaj(const QString &tabela, const QVariantMap &pola) {
    QVERIFY(Tabela::otworz(tabela)->dodaj(pola));
}

// A document with an amount at the highest rate, settled in the month of its date.
inline void dokument(QDate data, int rejestr, int typ, double netto, double vat) {
    dodaj("DZIENNIK", {{"DATA", data},
                       {"MIES_VAT", data.month()},
                       {"REJESTR", rejestr},
                       {"TYP_FAKT", typ},
                       {"NETTO22", netto},
                       {"VAT22", vat},
                       {"BRUTTO", netto + vat}});
}
