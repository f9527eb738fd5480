#include "forms/pit5/wypelnianie.h"

#include "host/tekst.h"

namespace {

// ---- The official forms: a row holds a business all year long, with an amount for every month

// The rows of businesses, or those of what is let, in the month that is being filled.
class Wiersze {
public:
    Wiersze(std::vector<WierszPit5> w, int miesiac, int miejscUdzialu)
        : miesiac(miesiac), wiersze(std::move(w)), zajete(wiersze.size()), miejsca(miejscUdzialu) {}

    // Puts a business into the row that it has in some month with the same share, or else into one that
    // nobody has all year. False when there is none.
    bool umiesc(const QStringList &kto, double dokladnyUdzial, double przychod, double koszty) {
        const double udzial = ZAOKRAGLIJ(dokladnyUdzial, miejsca);
        const auto znajdz = [&](auto warunek) {
            for (size_t n = 0; n < wiersze.size(); ++n)
                if (!zajete[n] && warunek(wiersze[n]))
                    return n;
            return wiersze.size();
        };
        size_t wybrany = znajdz([&](const WierszPit5 &w) {
            for (int m = 1; m <= 12; ++m)
                if (jestW(w, m, kto) && w.skladniki.kwota(m) == udzial)
                    return true;
            return false;
        });
        // Its amounts of before go, wherever they stand: the share may have been corrected.
        for (size_t n = 0; n < wiersze.size(); ++n)
            if (!zajete[n] && jestW(wiersze[n], miesiac, kto))
                wpisz(wiersze[n], QStringList(kto.size()), {}, {}, {});
        if (udzial == 0)
            return true;
        if (wybrany == wiersze.size())
            wybrany = znajdz(wolny);
        if (wybrany == wiersze.size())
            return false;
        zajete[wybrany] = true;
        wpisz(wiersze[wybrany], kto, STRTRIM(udzial, miejsca), STRTRIM(przychod, 4), STRTRIM(koszty, 4));
        return true;
    }

    // A row keeps its name and share to the end of the year, whatever the month brings.
    void przenies() const {
        for (const WierszPit5 &w : wiersze)
            for (int i = 0; i <= w.opisujace; ++i) {
                const MiejsceRoku miejsce = i < w.opisujace ? w.dane[i] : w.skladniki;
                int skad = miesiac;
                while (skad > 1 && pusty(miejsce.tekst(skad)))
                    --skad;
                miejsce.zapisz(miesiac, QString(miejsce.tekst(skad)));
            }
    }

private:
    static bool jestW(const WierszPit5 &w, int m, const QStringList &kto) {
        for (int i = 0; i < w.opisujace; ++i) {
            QString tu = w.dane[i].tekst(m).trimmed(), szukany = kto[i].trimmed();
            if (i == 0 ? tu.remove('-') != szukany.remove('-') : tu != szukany)
                return false;
        }
        return true;
    }
    static bool wolny(const WierszPit5 &w) {
        const QStringList nikt(w.opisujace);
        for (int m = 1; m <= 12; ++m)
            if (!jestW(w, m, nikt) || w.skladniki[1].kwota(m) != 0 || w.skladniki[2].kwota(m) != 0)
                return false;
        return true;
    }
    void wpisz(const WierszPit5 &w, const QStringList &kto, const QString &udzial, const QString &przychod,
               const QString &koszty) const {
        for (int i = 0; i < w.opisujace; ++i)
            w.dane[i].zapisz(miesiac, kto[i]);
        w.skladniki.zapisz(miesiac, udzial);
        w.skladniki[1].zapisz(miesiac, przychod);
        w.skladniki[2].zapisz(miesiac, koszty);
    }

    const int miesiac;
    std::vector<WierszPit5> wiersze;
    std::vector<bool> zajete; // by another business of the same month
    int miejsca;
};

// What the user typed for the month is asked for anew.
void wyczyscWpisane(const OpisPit5 &opis, int miesiac) {
    const int zaliczka = opis.zaliczka.pole;
    const auto wyczysc = [&](int strona, int pole, int ile = 1) {
        for (int i = 0; i < ile; ++i)
            opis.miejsce(strona, pole + i).zapisz(miesiac, QString());
    };
    wyczysc(opis.zaliczka.strona, zaliczka + 4, 9);
    wyczysc(opis.zaliczka.strona, zaliczka + 14);
    wyczysc(opis.zaliczka.strona, zaliczka + 16);
    if (opis.liniowy) {
        wyczysc(2, 2);
        wyczysc(3, 37, 3);
        return;
    }
    wyczysc(2, 3, 3);
    wyczysc(2, 7, 3);
    wyczysc(2, 14);
    wyczysc(2, 20, 3);
    wyczysc(4, 47, 4);
    for (const OpisPit5::Sumowane &s : opis.sumowane) {
        if (s.pozycja == "E34" || s.pozycja == "E35" || s.pozycja == "E39" || s.pozycja == "F40")
            s.notka.zapisz(miesiac, QString());
        if (s.pozycja == "F40")
            s.kwota.zapisz(miesiac, QString());
    }
}

QStringList wypelnijUrzedowy(const OpisPit5 &opis, int miesiac, const Dzialalnosci &dzialalnosci) {
    const int ileStron = zmienne().F.dlugosc();
    QStringList bezMiejsca;
    wyczyscWpisane(opis, miesiac);

    double zmniejszenia = 0; // of the periods that are closed
    for (int m = miesiecyOkresu(); m < miesiac; m += miesiecyOkresu())
        zmniejszenia += opis.miejsce(opis.zaliczka.strona, opis.zaliczka.zmniejszenie()).kwota(m);
    opis.miejsce(opis.zaliczka.strona, opis.zaliczka.wczesniejszeZmniejszenia())
        .zapisz(miesiac, zmniejszenia, 2);

    double spoleczne = 0, zdrowotne = 0;
    Wiersze firmy(opis.dzialalnosci(ileStron), miesiac, 6), najem(opis.najem(ileStron), miesiac, 2);
    for (const auto &d : dzialalnosci) {
        spoleczne += d->spoleczne(miesiac);
        zdrowotne += d->zdrowotne(miesiac);
        if (!d->lWPIT5TylkoNajem &&
            !firmy.umiesc({d->firmaNip, d->firmaRegon, d->firmaNazwa, d->firmaMiejsce}, d->aUdzial[miesiac],
                          d->przychod(miesiac), d->koszty(miesiac)))
            bezMiejsca << d->firmaNazwa;
        for (const PIT5::Najem &n : d->najem) {
            const double czesc = n.udzial[miesiac] / 100;
            if (!n.NIP.isEmpty() && !najem.umiesc({n.NIP, n.miejsce}, n.udzial[miesiac],
                                                  n.przychod[miesiac] * czesc, n.koszty[miesiac] * czesc))
                bezMiejsca << n.NIP + ' ' + n.miejsce;
        }
    }
    opis.spoleczne.zapisz(miesiac, spoleczne, 2);
    opis.zdrowotne.zapisz(miesiac, zdrowotne, 2);
    firmy.przenies();
    if (!opis.liniowy)
        najem.przenies();
    return bezMiejsca;
}

// ---- The simplified sheets: a row holds what a business has brought since the start of the year

// The rows of the month that is being filled.
class WierszeProstego {
public:
    enum Pole { Nazwa = 1, Przychod, Koszty, Udzial, Znak, Spoleczne, Zdrowotne };
    struct Kwoty {
        double przychod = 0, koszty = 0, spoleczne = 0, zdrowotne = 0;
    };

    explicit WierszeProstego(int miesiac) : miesiac(miesiac) {}

    // A row for each share that the person has had, and one without a share for contributions paid meanwhile.
    // False when there was none for some.
    bool umiesc(const QString &nazwa, bool najem, const Miesiace &udzialy,
                const std::function<Kwoty(int)> &kwoty) {
        for (int n = 1; n <= wierszyProstego; ++n)
            if (!zajete[n] && tekst(n, Nazwa) == nazwa.trimmed() && (wartosc(tekst(n, Znak)) == 1) == najem)
                for (int pole = 1; pole <= polWierszaProstego; ++pole)
                    miejsceProstego(n, pole).zapisz(miesiac, QString());

        std::map<double, Kwoty> wedlugUdzialu;
        std::vector<double> kolejne;
        for (int m = 1; m <= miesiac; ++m) {
            const double udzial = ZAOKRAGLIJ(udzialy[m], 4);
            const Kwoty k = kwoty(m);
            if (udzial == 0 && k.spoleczne == 0 && k.zdrowotne == 0)
                continue;
            const auto [suma, nowy] = wedlugUdzialu.try_emplace(udzial);
            if (nowy)
                kolejne.push_back(udzial);
            suma->second.przychod += k.przychod;
            suma->second.koszty += k.koszty;
            suma->second.spoleczne += k.spoleczne;
            suma->second.zdrowotne += k.zdrowotne;
        }
        return std::ranges::all_of(
            kolejne, [&](double udzial) { return wpisz(nazwa, najem, udzial, wedlugUdzialu[udzial]); });
    }

private:
    QString tekst(int n, Pole pole) const { return miejsceProstego(n, pole).tekst(miesiac).trimmed(); }

    bool wpisz(const QString &nazwa, bool najem, double udzial, const Kwoty &k) {
        int n = 1;
        while (n <= wierszyProstego && (zajete[n] || !tekst(n, Nazwa).isEmpty()))
            ++n;
        if (n > wierszyProstego)
            return false;
        zajete[n] = true;
        miejsceProstego(n, Nazwa).zapisz(miesiac, nazwa);
        miejsceProstego(n, Znak).zapisz(miesiac, QString(najem ? "1" : "0"));
        for (const auto &[pole, kwota] : {std::pair(Przychod, k.przychod),
                                          {Koszty, k.koszty},
                                          {Udzial, udzial},
                                          {Spoleczne, k.spoleczne},
                                          {Zdrowotne, k.zdrowotne}})
            miejsceProstego(n, pole).zapisz(miesiac, kwota, 4);
        return true;
    }

    const int miesiac;
    Tablica<bool> zajete{Tablica<bool>(wierszyProstego)};
};

QStringList wypelnijProsty(int miesiac, const Dzialalnosci &dzialalnosci) {
    WierszeProstego wiersze(miesiac);
    QStringList bezMiejsca;
    const auto umiesc = [&](const QString &nazwa, const auto &...reszta) {
        if (!wiersze.umiesc(nazwa, reszta...))
            bezMiejsca << nazwa;
    };
    for (const auto &d : dzialalnosci) {
        if (!d->lWPIT5TylkoNajem)
            umiesc(d->firmaNazwa, false, d->aUdzial, [&](int m) {
                if (d->aUdzial[m] == 0)
                    return WierszeProstego::Kwoty{0, 0, d->spoleczne(m), d->zdrowotne(m)};
                // The page takes the person's share of the costs, but all of the Labour Fund's are his.
                const double fundusz = ZAOKRAGLIJ(d->skladki[m].FP * 100 / d->aUdzial[m], 2);
                return WierszeProstego::Kwoty{d->aPrzychod[m],
                                              d->aKoszty[m] - d->aInwentaryzacja[m] + fundusz,
                                              d->spoleczne(m), d->zdrowotne(m)};
            });
        for (const PIT5::Najem &n : d->najem)
            if (!n.NIP.isEmpty())
                umiesc(n.NIP, true, n.udzial, [&](int m) {
                    return WierszeProstego::Kwoty{n.przychod[m], n.koszty[m]};
                });
    }
    return bezMiejsca;
}

} // namespace

QStringList wypelnijMiesiac(const OpisPit5 &opis, int miesiac, const Dzialalnosci &dzialalnosci) {
    return opis.prosty() ? wypelnijProsty(miesiac, dzialalnosci)
                         : wypelnijUrzedowy(opis, miesiac, dzialalnosci);
}
