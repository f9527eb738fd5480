// VAT rates: which column of a register row holds the amounts of a rate at a given date.
#pragma once

#include "host/ewidencja.h"

namespace STAWKIVAT {
// Net and tax of the current row at a rate in per cent, under the rates in force at the date.
double FieldNetto(const EwidencjaVat &wiersz, int stawka, QDate data);
double FieldVAT(const EwidencjaVat &wiersz, int stawka, QDate data);
// Net and tax of the current row over all rates.
double FieldTotalNetto(const EwidencjaVat &wiersz);
double FieldTotalVat(const EwidencjaVat &wiersz);
} // namespace STAWKIVAT
