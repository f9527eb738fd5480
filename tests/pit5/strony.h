// The pages of an advance form without a window, filled in a few words.
#pragma once

#include "pomoc.h"

#include "engine/okno.h"
#include "engine/uklad.h"
#include "forms/pit5/arkusze.h"
#include "forms/pit5/rok.h"
#include "host/tekst.h"

// The first person's form of a month.
inline void stronyBezOkna(const OpisPit5 &opis, int miesiac, int zalaczniki = 1) {
    ZmienneFormularza &z = zmienne();
    QStringList uklady = opis.strony;
    for (int i = 0; i < zalaczniki && opis.edycja == 2007; ++i)
        uklady << stronyZalacznika();
    z.F.czysc();
    for (const QString &uklad : uklady) {
        z.F.dodaj(nowaStrona(uklad, nullptr, nullptr, {}));
        ustawArkusze(opis, z.F.dlugosc(), *z.F[z.F.dlugosc()]);
    }
    POPRAWTABLICEF();
    z.JestFormularz = true;
    z.FormWersja = opis.rodzaj;
    z.Pit5Wersja = opis.edycja;
    z.Pit5Wspolnik = 1;
    z.Pit5Record = z.FormMiesiacObecny = miesiac;
    z.Pit5BrakOgraniczania = false;
}

inline std::pair<int, int> polePola(const QString &numer) {
    return {numer.section('.', 0, 0).toInt(), numer.section('.', 1).toInt()};
}

// "K1/2=50;1000;400": the first business in February: share, revenue, costs. "M1" is the first rental, "L1"
// the first exempt business, "E34" a position with a summing sheet, "2.14=500" a field as typed.
inline void wpisz(const OpisPit5 &opis, const QString &wpisy) {
    for (const QString &wpis : wpisy.split(' ', Qt::SkipEmptyParts)) {
        const QString co = wpis.section('=', 0, 0), wartosc = wpis.section('=', 1);
        const QString nazwa = co.section('/', 0, 0);
        const int miesiac = co.section('/', 1).toInt();
        if (miesiac == 0) {
            const auto [strona, pole] = polePola(co);
            zmienne().F[strona]->Pole[pole].tresc = wartosc;
            continue;
        }
        for (const OpisPit5::Sumowane &s : opis.sumowane)
            if (s.pozycja == nazwa)
                s.kwota.zapisz(miesiac, wartosc);
        const int ileStron = zmienne().F.dlugosc();
        const auto wiersze = nazwa[0] == 'K'   ? opis.dzialalnosci(ileStron)
                             : nazwa[0] == 'M' ? opis.najem(ileStron)
                             : nazwa[0] == 'L' ? opis.zwolnione
                                               : std::vector<WierszPit5>();
        if (const int numer = nazwa.mid(1).toInt(); numer <= int(wiersze.size()))
            for (int i = 0; i <= wartosc.count(';'); ++i)
                wiersze[size_t(numer - 1)].skladniki[i].zapisz(miesiac, wartosc.section(';', i, i));
    }
}

// "1.17=31000.00": fields of the pages and what they hold.
inline void sprawdzPola(const QString &spodziewane) {
    QStringList jest;
    for (const QString &para : spodziewane.split(' ', Qt::SkipEmptyParts)) {
        const auto [strona, pole] = polePola(para.section('=', 0, 0));
        jest << para.section('=', 0, 0) + '=' + zmienne().F[strona]->Pole[pole].tresc;
    }
    QCOMPARE(jest.join(' '), spodziewane.simplified());
}
