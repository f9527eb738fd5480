// An update of the open advance form from the books. It lives as long as the work takes: it reads every
// company once, however many months are filled, and tells at the end what could not be taken in.
#pragma once

#include "forms/pit5/wypelnianie.h"

#include <QMap>

class AktualizacjaPit5 {
public:
    // Reads companies by their folders; the open one is an empty text.
    AktualizacjaPit5(const OpisPit5 &opis, const QStringList &katalogi);

    // Nothing may be filled without the first company's books: they are the open one's, or those asked for.
    bool mozliwa() const { return firmy[0].dane != nullptr; }
    bool zWieluFirm() const;

    void wypelnij(int miesiac,
                  const SposobWypelnienia &sposob = {}); // the year; the pages show it afterwards

    // The last month filled is the one shown: "Obliczenia" tells how its amounts came about.
    void zakoncz() const;

private:
    const OpisPit5 &opis;
    std::vector<FirmaPit5> firmy;
    const bool wszystkie;                  // there are no others that could have filled the form
    QMap<QString, QStringList> bezMiejsca; // businesses for which the form had no row, with the months
    int ostatni = 0;
};
