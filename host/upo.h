// The official receipt (UPO) that the authority issues for a declaration it accepted.
#pragma once

#include "host/wspolne.h"

// The text of one of its elements, such as "NumerReferencyjny"; empty when it has none or can't be read.
QString poleUpo(const QString &upo, const QString &element);

void DRUKUJUPO(const QString &upo, const QString &nazwa);
