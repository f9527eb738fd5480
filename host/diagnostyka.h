// Traces for whoever looks into a fault: one line a call, to the error stream and to whoever listens.
#pragma once

#include "host/wspolne.h"

namespace Diagnostyka {
void trace(const QString &linia);
void sluchaj(std::function<void(const QString &)> sluchacz); // an empty one ends it
} // namespace Diagnostyka
