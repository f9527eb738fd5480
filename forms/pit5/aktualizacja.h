// An update of the open advance form from the books. It lives as long as the work takes: it reads every
// company once, however many months are filled, and tells at the end what could not be taken in.
#pragma once

#include "forms/pit5/zbieranie.h"

#include "forms/pit5/opis.h"

#include <QMap>

class AktualizacjaPit5 {
public:
    // From the open company alone, or from every company of the office in which the person shown has a part.
    AktualizacjaPit5(const OpisPit5 &opis, bool wszystkieDzialalnosci);

    // Without the open company's own books nothing may be filled.
    bool mozliwa() const { return firmy[0].dane != nullptr; }
    bool zWieluFirm() const;

    void wypelnij(int miesiac); // the year; the pages show it afterwards

    // The last month filled is the one shown: "Obliczenia" tells how its amounts came about.
    void zakoncz() const;

private:
    const OpisPit5 &opis;
    const std::vector<FirmaPit5> firmy; // the open one comes first
    std::vector<std::shared_ptr<const PIT5>> dzialalnosci;
    QMap<QString, QStringList> bezMiejsca; // businesses for which the form had no row, with the months
    int ostatni = 0;
};
