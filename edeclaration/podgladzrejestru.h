// A stored declaration shown and printed as the paper form that it stands for.
#pragma once

#include "host/wspolne.h"

// Opens the form with the stored values; a kind that has no form preview is reviewed in its plain window
// instead. True when the form was asked for.
bool ObejrzyjFormularz(qint64 rekord);

// Prints the form, for a collective declaration one after another for each person. False when it could not be
// printed, or the user gave up; a declaration without a form is passed over.
bool drukujWybrana(qint64 rekord);
// All into PDF files, in the folder that the user chooses for the first.
void drukujWszystkie(const std::vector<qint64> &rekordy);
