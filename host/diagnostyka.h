// Traces for whoever looks into a fault: one line a call, to the error stream.
#pragma once

#include "host/wspolne.h"

namespace Diagnostyka {
void trace(const QString &linia);
} // namespace Diagnostyka
