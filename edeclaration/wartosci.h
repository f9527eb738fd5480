// Values as the forms hold them, turned into what the official schemas want, and tests of their form. Nothing
// here looks at check digits or at the calendar.
#pragma once

#include "host/wspolne.h"

namespace Wartosc {

QString PrzygotujNIP(const QString &nip); // digits only
bool SprawdzNIP(const QString &nip);
bool SprawdzPESEL(const QString &pesel, bool mozePusty = false);
bool SprawdzREGON(const QString &regon);

QString PrzygotujDate(const QString &data); // "31.12.2020" or "31122020" to "2020-12-31"
QString PrzygotujDate(QDate data);
QString PrzywrocDate(const QString &data, const QString &odstep = "-"); // and back: "31-12-2020"
bool SprawdzDate(const QString &data);

QString PrzygotujKodUrzedu(const QString &nazwa); // "0" for an unknown office
QString ZdekodujKodUrzedu(const QString &kod);
bool SprawdzKodUrzedu(const QString &kod, bool zwykly = false); // an ordinary one, not a special office

QString PrzygotujKodKraju(const QString &nazwa); // "??" for an unknown country
QString ZdekodujKodKraju(const QString &kod);
bool SprawdzKodKraju(const QString &kod);

QString ZdekodujCelZlozenia(const QString &cel);
bool SprawdzCelZlozenia(const QString &cel);

} // namespace Wartosc
