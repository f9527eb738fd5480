#include "host/diagnostyka.h"

#include "host/zmienne.h"

#include <cstdio>

namespace {
std::function<void(const QString &)> sluchajacy;
}

void Diagnostyka::trace(const QString &linia) {
    if (sluchajacy)
        sluchajacy(linia);
    else if (host().Diagnostyka)
        std::fprintf(stderr, "%s\n", qUtf8Printable(linia));
}

void Diagnostyka::sluchaj(std::function<void(const QString &)> sluchacz) {
    sluchajacy = std::move(sluchacz);
}
