// Printing of the open form, to paper or into a PDF.
#pragma once

#include "engine/zmienne.h"

QString USTALPROPONOWANANAZWEWYDRUKU();
// True when all pages were printed.
bool DRUKUJFORMULARZ(std::optional<bool> pdf = {}, const QString &nazwa = {}, std::optional<bool> wybor = {});
