// The income from the annual return of two years ago, with which a person proves who signs a declaration.
// It is kept for the next time, for this company and year, in a file that only its owner can read.
#pragma once

#include "host/wspolne.h"

#include <QLineEdit>

class POLEKWOTYDOPODPISU : public QLineEdit {
public:
    POLEKWOTYDOPODPISU();                      // shows the stored amount
    std::optional<double> PobierzDana() const; // nothing when no amount was entered

    static bool wymagaUzupelnienia(); // no amount is stored yet
    static void zapisz(double kwota);
    // Names the amounts of the annual returns that count as income.
    static QString ktoreKwoty(const QString &rozdzielnik);
};
