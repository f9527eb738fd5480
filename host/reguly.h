// Rules that say in which position of a return the entries of the VAT registers land. People write them in
// text files, one rule a line; data/Vat/wspolne.text explains how.
#pragma once

#include "host/ewidencja.h"
#include "host/tablica.h"

struct RegulaVat;

class DECISIONMATRIX {
public:
    // Reads a rule file. False when it is missing or wrong:
    // `blad` then names the file, the line and the fault.
    bool load(const QString &plik);

    double WSP_SPVAT = 0; // share of taxed sales in all sales, as a fraction: 0.85
    // Choices of the user that the rules of older returns ask for.
    bool Vat7Zakupy0 = false;       // purchases include what was bought at 0%
    bool Vat7ZakupyNettoWsp = true; // `WSP_SPVAT` goes for net amounts too, not only for the tax

    // What the register gives for each position, by its number. Nothing when no rules are loaded or the
    // register cannot be read, and `blad` says why: a return must not be filled with zeros then.
    std::optional<Tablica<double>> execute(const EwidencjaVat &ewidencja) const;

    // Does any rule fill the position? What none does is for the user to fill in.
    bool wypelnia(int pozycja) const;

    QString blad() const { return ostatniBlad; }

private:
    std::shared_ptr<const std::vector<RegulaVat>> reguly;
    mutable QString ostatniBlad = "Nie wczytano reguł.";
};
