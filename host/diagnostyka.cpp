/*
 * Writes a line to stderr only while host().Diagnostyka is on.
 */
#include "host/diagnostyka.h"

#include "host/zmienne.h"

#include <cstdio>

void Diagnostyka::trace(const QString &linia) {
    if (host().Diagnostyka)
        std::fprintf(stderr, "%s\n", qUtf8Printable(linia));
}
