// The official receipt (UPO) that the authority issues for a declaration it accepted.
#pragma once

#include "host/wspolne.h"

QString numerReferencyjnyUpo(const QString &upo); // empty when the receipt has none or can't be read

void DRUKUJUPO(const QString &upo, const QString &nazwa);
