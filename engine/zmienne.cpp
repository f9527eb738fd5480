/*
 * Keeps the one record of form variables, and resets it together with the families' records
 * registered through `odnawiaj`.
 */
#include "engine/zmienne.h"

#include "host/eksport.h"

ZmienneFormularza &zmienne() {
    static ZmienneFormularza wszystkie;
    return wszystkie;
}

static std::vector<std::function<void()>> &odnawiane() {
    // Inside the function, so that it exists whenever the first family registers.
    static std::vector<std::function<void()>> rodziny;
    return rodziny;
}

void odnawiaj(std::function<void()> domyslne) {
    odnawiane().push_back(std::move(domyslne));
}

void FORMULARZEZMIENNE() {
    zmienne() = ZmienneFormularza();
    for (const auto &domyslne : odnawiane())
        domyslne();
}

static const Eksport eksport[] = {{"FORMULARZEZMIENNE", FORMULARZEZMIENNE}};
