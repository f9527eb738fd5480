#include "engine/zmienne.h"

#include "host/eksport.h"

ZmienneFormularza &zmienne() {
    static ZmienneFormularza wszystkie;
    return wszystkie;
}

void FORMULARZEZMIENNE() {
    zmienne() = ZmienneFormularza();
}

static const Eksport eksport[] = {{"FORMULARZEZMIENNE", FORMULARZEZMIENNE}};
