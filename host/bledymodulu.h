// A module that contradicts itself can't be used: two forms of the same kind, two versions that would keep
// their values in the same place. Whoever finds such a fault while the module registers itself tells it here
// in a sentence, for an exception would end the program without a word. Whoever has loaded the module shows
// them; as long as there are any, every call by name throws them.
#pragma once

#include "host/wspolne.h"

namespace BledyModulu {
void zglos(const QString &zdanie);
// Runs once the whole module is there, for what can't be judged before.
void poZaladowaniu(std::function<void()> sprawdz);
QStringList wszystkie();
} // namespace BledyModulu
