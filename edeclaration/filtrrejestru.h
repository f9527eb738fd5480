// What the list of the register is narrowed to: nine conditions, each with a switch of its own.
#pragma once

#include "host/tabela.h"

#include <array>

struct FiltrRejestru {
    FiltrRejestru(); // everything off; the dates are those of the accounting year

    // Name, state, made from and to, signed from and to, sent from and to, the gateway's code.
    std::array<QVariant, 9> Filtr;
    std::array<bool, 9> Zaznacznik{}; // which of them count

    // The records of the register that fit, in the order of a field. Null, with the reason, when they can't
    // be read.
    std::unique_ptr<Tabela> wybrane(const QString &porzadek, QString &blad) const;
    // Lets the user change the filter; false when he gave up.
    bool UstawFiltr(QWidget *rodzic);
};
