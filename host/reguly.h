// Rules that say in which position of a return a register entry lands. They are written by people in text
// files, one rule a line; `data/Vat/sumy.text` explains how.
#pragma once

#include "host/ewidencja.h"
#include "host/tablica.h"

class DECISIONMATRIX {
public:
    // Reads a rule file. False when it is missing or wrong: `blad` then names the file and the line.
    bool load(const QString &plik);

    double WSP_SPVAT = 0; // share of taxed sales in all sales, as a fraction: 0.85

    // Sums of the register by position number. Nothing when no rules are loaded or the register cannot be
    // read: a return must not be filled with zeros then.
    std::optional<Tablica<double>> execute(const EwidencjaVat &ewidencja) const;

    QString blad() const { return ostatniBlad; }

private:
    mutable QString ostatniBlad;
};
