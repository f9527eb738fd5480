// A return's pages without a window or layout: as many fields as its positions need, whole zlotys.
#pragma once

#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat7/wersje.h"

#include <QtTest/qtest.h>

#include <numeric>

inline const WersjaVat &wersjaNumer(int numer) {
    for (const WersjaVat *wersja : wersjeVat7())
        if (wersja->numer == numer)
            return *wersja;
    throw std::runtime_error("no such version");
}

inline void stronyBezOkna(const WersjaDeklaracji &wersja) {
    ZmienneFormularza &z = zmienne();
    z.F.czysc();
    for (int strona = 1; strona <= int(wersja.strony.size()); ++strona) {
        int ile = 0;
        for (const auto &p : wersja.pozycje)
            if (p.strona == strona)
                ile = std::max(ile, p.pole + p.ile - 1);
        z.F.dodaj(std::make_shared<Formularz>(ile, 2100, 2950, 800, 1123, nullptr, nullptr));
        for (CPole &pole : z.F[strona]->Pole)
            pole.korzystajZvat7Int = true;
    }
    z.JestFormularz = true;
    z.FormWersja = wersja.rodzina->rodzaj;
    z.Pit5Wersja = wersja.znacznik;
    z.FormData = Wartosci(14440);
    *wersja.rodzina->pokazany = 1;
    zbudujMape(wersja);
}

// "20=1000 44=300": positions and what they hold.
inline std::vector<std::pair<int, QString>> pozycje(const QString &tekst) {
    std::vector<std::pair<int, QString>> wynik;
    for (const QString &para : tekst.split(' ', Qt::SkipEmptyParts))
        wynik.emplace_back(para.section('=', 0, 0).toInt(), para.section('=', 1));
    return wynik;
}

inline void sprawdzPozycje(const QString &spodziewane) {
    for (const auto &[pozycja, wartosc] : pozycje(spodziewane)) {
        const QString jest = zmienne().FMapa->T(pozycja).replace(' ', '_');
        QVERIFY2(jest == wartosc, qPrintable(QString("%1=%2").arg(pozycja).arg(jest)));
    }
}

// Computes the version from what was entered.
inline void obliczWpisane(const WersjaDeklaracji &wersja, const QString &wpisane, int zmieniona) {
    stronyBezOkna(wersja);
    for (const auto &[pozycja, wartosc] : pozycje(wpisane))
        zmienne().FMapa->P(pozycja, wartosc);
    wersja.oblicz(*zmienne().FMapa, zmieniona);
}

// Every position holds its own number, so the totals tell which ones went in.
inline void obliczNumery(const WersjaDeklaracji &wersja, int ostatnia) {
    QStringList wpisane;
    for (int pozycja = 10; pozycja <= ostatnia; ++pozycja)
        wpisane << QString("%1=%1").arg(pozycja);
    obliczWpisane(wersja, wpisane.join(' '), 0);
}

// The slots in which the third period of a year keeps its positions: "1=401 9.2=409".
inline void sprawdzMiejsca(const WersjaDeklaracji &w, const QString &miejsca) {
    stronyBezOkna(w);
    *w.rodzina->pokazany = 3;
    zmienne().FormData.wypelnij("-");
    FormMapa &f = *zmienne().FMapa;
    for (const auto &p : w.pozycje)
        for (int i = 0; i < p.ile; ++i)
            f.P(p.od + i, QString("%1.%2").arg(p.od + i).arg(p.czesc), p.czesc);
    zeStron(w);
    const Wartosci &rok = zmienne().FormData;
    int ile = 0;
    for (const QString &miejsce : rok)
        ile += miejsce.contains('.');
    QCOMPARE(ile, std::accumulate(w.pozycje.begin(), w.pozycje.end(), 0,
                                  [](int n, auto &p) { return n + p.ile; }));
    for (const QString &para : miejsca.split(' ')) {
        const QString pozycja = para.section('=', 0, 0);
        QCOMPARE(rok[para.section('=', 1).toInt()], pozycja.contains('.') ? pozycja : pozycja + ".1");
    }
}

// "P_10=5 …" of the document, in its order.
inline QString pozycjeXML(const EDeklaracja &e) {
    QStringList teksty;
    for (const XMLOBJECT &p : e.oXMLDocument->selectSingleNode("/Deklaracja/PozycjeSzczegolowe")->dzieci)
        teksty << p.nazwa.mid(2) + '=' + p.Inner;
    return teksty.join(' ');
}
