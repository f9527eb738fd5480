// A form's values for the year, kept whole in one long text field of a host table.
#pragma once

#include "engine/zmienne.h"
#include "host/tabela.h"

QString ZAPISZFORMDATA(const Wartosci &wartosci, const QString &formularz = {}, const QString &wersja = {});
// An empty expectation fits any stored form or version. What cannot be read, or belongs to another form,
// gives one empty text.
Wartosci ODCZYTAJFORMDATA(const QString &memo, const QString &formularz = {}, const QString &wersja = {});
// Writes `FormData` into a field of the table's current record, under its lock. False, and a message, when it
// failed.
bool FORMDATASAVETORECORD(Tabela &tabela, const QString &pole, const QString &formularz = {},
                          const QString &wersja = {});
void FORMDATARESIZE(int ile); // as many elements, without blanks around them
void FORMDATAPREPARETOSAVE();
