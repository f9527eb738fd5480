// VAT rates: which column of a register row holds the amounts of a rate at a given date.
#pragma once

#include "host/ewidencja.h"

namespace STAWKIVAT {

// The column with the net amounts of a rate in per cent, the one behind it with their tax (0 % and rates that
// were not in force have none).
std::optional<KolumnaVat::Kolumna> kolumna(int stawka, QDate data);

// Net and tax of the current row at a rate; 0 when the rate was not in force.
double FieldNetto(const EwidencjaVat &wiersz, int stawka, QDate data);
double FieldVAT(const EwidencjaVat &wiersz, int stawka, QDate data);

// Net and tax of the current row over all rates.
double FieldTotalNetto(const EwidencjaVat &wiersz);
double FieldTotalVat(const EwidencjaVat &wiersz);

} // namespace STAWKIVAT
