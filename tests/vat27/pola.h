// Fields of a page as one text, with a bar between them.
#pragma once

#include "engine/zmienne.h"

inline QString pola(int strona, const QList<int> &ktore) {
    QStringList teksty;
    for (const int pole : ktore)
        teksty << std::as_const(*zmienne().F[strona]).Pole[pole].tresc;
    return teksty.join('|');
}
