// Printing of the open form, to paper or into a PDF.
#pragma once

#include "engine/zmienne.h"

// How a printout of the open form is called.
QString USTALPROPONOWANANAZWEWYDRUKU();

// Prints the open form into a PDF file, or on a printer when `pdf` is false. When `wybor` is false nobody is
// asked again: it goes where the last one went. True when all pages were printed.
bool DRUKUJFORMULARZ(std::optional<bool> pdf = {}, const QString &nazwa = {}, std::optional<bool> wybor = {});

// The sheets of a form that shows one of them at a time on the same pages.
struct ArkuszeFormularza {
    int ile = 1;
    std::function<bool(int numer)> pokaz; // counted from 1; false when it can't be shown
};
// The same with all sheets in one document. Its pages are counted through.
bool drukujArkusze(const ArkuszeFormularza &arkusze, std::optional<bool> pdf = {}, const QString &nazwa = {},
                   std::optional<bool> wybor = {});

// Prints pages on the printer that is ready: as one document, or sheet by sheet.
bool DRUKUJFORMULARZ_SAMWYDRUK(std::optional<int> pierwsza = {}, std::optional<int> ostatnia = {},
                               std::optional<bool> odRazu = {});

// The sides of a booklet's sheets, each with its left and its right page (0: left empty). A folded sheet
// holds four pages: 4 and 1 outside, 2 and 3 inside.
std::vector<std::pair<int, int>> bokiKsiazeczki(int pierwsza, int ostatnia);
