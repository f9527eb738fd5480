// The program without a display: fills the VAT-7 of the accounting month and leaves what it makes in a
// folder.
#pragma once

#include <QString>

// False, after saying why, when something could not be made.
bool przejdzDroge(const QString &folder);
