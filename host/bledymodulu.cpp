/*
 * Collects faults and postponed checks; as function statics both lists are ready even for static
 * initialisers elsewhere.
 */
#include "host/bledymodulu.h"

namespace {
QStringList &zgloszone() {
    static QStringList zdania;
    return zdania;
}
std::vector<std::function<void()>> &czekajace() {
    static std::vector<std::function<void()>> kontrole;
    return kontrole;
}
} // namespace

void BledyModulu::zglos(const QString &zdanie) {
    zgloszone() << zdanie;
}

void BledyModulu::poZaladowaniu(std::function<void()> sprawdz) {
    czekajace().push_back(std::move(sprawdz));
}

QStringList BledyModulu::wszystkie() {
    // The list is emptied first, so a check runs once; one queued meanwhile waits for the next
    // call.
    for (const auto &sprawdz : std::exchange(czekajace(), {}))
        sprawdz();
    return zgloszone();
}
