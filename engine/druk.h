// Printing of the open form, to paper or into a PDF.
#pragma once

#include "engine/zmienne.h"

// How a printout of the open form is called.
QString USTALPROPONOWANANAZWEWYDRUKU();

// Prints the open form into a PDF file, or on a printer when `pdf` is false. Without `wybor` the printer or
// folder chosen last is used again. True when all pages were printed.
bool DRUKUJFORMULARZ(std::optional<bool> pdf = {}, const QString &nazwa = {}, std::optional<bool> wybor = {});

// Prints pages on the printer that is ready: as one document, or sheet by sheet.
bool DRUKUJFORMULARZ_SAMWYDRUK(std::optional<int> pierwsza = {}, std::optional<int> ostatnia = {},
                               std::optional<bool> odRazu = {});
