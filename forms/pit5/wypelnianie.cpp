#include "forms/pit5/wypelnianie.h"

#include "forms/pit5/rok.h"
#include "forms/pit5/wierszeprostego.h"
#include "host/tekst.h"

#include <QFileInfo>

constexpr QChar odstep = u'\t';

QString kluczFirmy(const QString &katalog) {
    return katalog.isEmpty() ? QString(".") : QFileInfo(katalog).fileName();
}

QString kluczZrodla(const QString &zrodlo) {
    return zrodlo == WierszProstego::przejety ? QString() : zrodlo.section(odstep, 0, 0);
}

namespace {

// The companies of an update, as the rows of a month know them.
struct Odczytane {
    const std::vector<FirmaPit5> &firmy;
    bool wszystkie, odNowa;

    // Has a row that came from there to be given anew?
    bool zastepuja(const QString &zrodlo) const {
        const QString klucz = kluczZrodla(zrodlo);
        if (klucz.isEmpty())
            return wszystkie && odNowa;
        for (const FirmaPit5 &firma : firmy)
            if (kluczFirmy(firma.katalog) == klucz)
                return firma.czytelna;
        return false;
    }
};

QString kluczNajmu(const FirmaPit5 &firma, int ktory) {
    return kluczFirmy(firma.katalog) + odstep + QString::number(ktory);
}

// ---- The official forms: a row holds a business all year long, with an amount for every month

// The rows of businesses, or those of what is let, in the month that is being filled.
class Wiersze {
public:
    // `lista` tells which of `zrodlaMiesiaca` is theirs.
    Wiersze(const OpisPit5 &opis, int lista, std::vector<WierszPit5> w, int miesiac, int miejscUdzialu,
            const Odczytane &odczytane)
        : miesiac(miesiac), wiersze(std::move(w)), zajete(wiersze.size()), miejsca(miejscUdzialu) {
        for (int m = 1; m <= 12; ++m) {
            zrodla[m] = zrodlaMiesiaca(opis, m).value(lista);
            zrodla[m].resize(std::max(zrodla[m].size(), qsizetype(wiersze.size())));
        }
        // A company that was read looks for its row before it leaves it.
        for (size_t n = 0; n < wiersze.size(); ++n)
            if (odczytane.zastepuja(zrodla[miesiac][qsizetype(n)]))
                doOpuszczenia.push_back(n);
    }

    // Puts a business into the row that it has in some month with the same share, or else into one that
    // nobody has all year. False when there is none.
    bool umiesc(const QString &zrodlo, const QStringList &kto, double dokladnyUdzial, double przychod,
                double koszty) {
        const double udzial = ZAOKRAGLIJ(dokladnyUdzial, miejsca);
        const auto znajdz = [&](auto warunek) {
            for (size_t n = 0; n < wiersze.size(); ++n)
                if (!zajete[n] && warunek(n))
                    return n;
            return wiersze.size();
        };
        const auto wKtoryms = [](int od, int ostatni, auto warunek) {
            while (od <= ostatni && !warunek(od))
                ++od;
            return od <= ostatni;
        };
        // A name, number or address may have been corrected since; one that is the same goes before.
        bool dokladnie = true;
        const auto ma = [&](size_t n, int m) { return jestW(n, m, zrodlo, kto, dokladnie); };
        dokladnie = znajdz([&](size_t n) { return wKtoryms(1, 12, [&](int m) { return ma(n, m); }); }) <
                    wiersze.size();
        size_t wybrany = znajdz([&](size_t n) {
            return (ma(n, miesiac) || !uzyty(n, miesiac) || std::ranges::count(doOpuszczenia, n)) &&
                   wKtoryms(1, 12,
                            [&](int m) { return ma(n, m) && wiersze[n].skladniki.kwota(m) == udzial; });
        });
        // Its amounts of before go, wherever they stand: the share may have been corrected.
        for (size_t n = 0; n < wiersze.size(); ++n)
            if (!zajete[n] && ma(n, miesiac))
                oproznij(n);
        if (udzial == 0)
            return true;
        if (wybrany == wiersze.size()) // only later months hold a share that has been corrected since
            wybrany = znajdz([&](size_t n) {
                return !wKtoryms(1, miesiac, [&](int m) { return uzyty(n, m); }) &&
                       wKtoryms(miesiac + 1, 12, [&](int m) { return uzyty(n, m) && ma(n, m); });
            });
        if (wybrany == wiersze.size())
            wybrany = znajdz([&](size_t n) { return !wKtoryms(1, 12, [&](int m) { return uzyty(n, m); }); });
        if (wybrany == wiersze.size())
            return false;
        zajete[wybrany] = true;
        wpisz(wybrany, zrodlo, kto, STRTRIM(udzial, miejsca), STRTRIM(przychod, 4), STRTRIM(koszty, 4));
        return true;
    }

    // What nobody gives any more goes; gives where the rows of the month come from. A row keeps its name and
    // share to the end of the year, whatever the month brings.
    QStringList zakoncz() {
        for (size_t n : doOpuszczenia)
            if (!zajete[n])
                oproznij(n);
        for (size_t n = 0; n < wiersze.size(); ++n) {
            const WierszPit5 &w = wiersze[n];
            const bool pusty = !uzyty(n, miesiac);
            for (int i = 0; i <= w.opisujace; ++i) {
                const MiejsceRoku miejsce = i < w.opisujace ? w.dane[i] : w.skladniki;
                int skad = miesiac;
                while (skad > 1 && ::pusty(miejsce.tekst(skad)))
                    --skad;
                miejsce.zapisz(miesiac, QString(miejsce.tekst(skad)));
            }
            for (int m = miesiac - 1; pusty && m > 0 && zrodla[miesiac][qsizetype(n)].isEmpty(); --m)
                zrodla[miesiac][qsizetype(n)] = zrodla[m][qsizetype(n)];
        }
        return zrodla[miesiac];
    }

private:
    bool jestW(size_t n, int m, const QString &zrodlo, const QStringList &kto, bool dokladnie) const {
        if (const QString &stad = zrodla[m][qsizetype(n)]; !stad.isEmpty())
            return stad == zrodlo;
        int takieSame = 0, podane = 0;
        for (int i = 0; i < wiersze[n].opisujace; ++i) {
            const QString tu = wiersze[n].dane[i].tekst(m).trimmed().remove(i ? QString() : "-"),
                          szukany = kto[i].trimmed().remove(i ? QString() : "-");
            takieSame += tu == szukany;
            podane += tu == szukany && !tu.isEmpty();
        }
        const int wszystkich = wiersze[n].opisujace;
        return takieSame == wszystkich ||
               (!dokladnie && wszystkich > 2 && takieSame == wszystkich - 1 && podane);
    }
    bool uzyty(size_t n, int m) const {
        const WierszPit5 &w = wiersze[n];
        for (int i = 0; i < w.opisujace; ++i)
            if (!pusty(w.dane[i].tekst(m)))
                return true;
        return w.skladniki[1].kwota(m) != 0 || w.skladniki[2].kwota(m) != 0;
    }
    void oproznij(size_t n) { wpisz(n, {}, QStringList(wiersze[n].opisujace), {}, {}, {}); }
    void wpisz(size_t n, const QString &zrodlo, const QStringList &kto, const QString &udzial,
               const QString &przychod, const QString &koszty) {
        const WierszPit5 &w = wiersze[n];
        for (int i = 0; i < w.opisujace; ++i)
            w.dane[i].zapisz(miesiac, kto[i]);
        w.skladniki.zapisz(miesiac, udzial);
        w.skladniki[1].zapisz(miesiac, przychod);
        w.skladniki[2].zapisz(miesiac, koszty);
        zrodla[miesiac][qsizetype(n)] = zrodlo;
    }

    const int miesiac;
    const std::vector<WierszPit5> wiersze;
    std::vector<bool> zajete; // by another business of the same month
    std::vector<size_t> doOpuszczenia;
    QStringList zrodla[13]; // by month
    const int miejsca;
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

// Contributions of the month are one amount for all companies; beside it stands what each has given.
QStringList wypelnijSkladki(const OpisPit5 &opis, int miesiac, const Odczytane &odczytane) {
    QStringList skladki;
    for (const QString &wpis : zrodlaMiesiaca(opis, miesiac).value(2))
        if (!wpis.isEmpty() && !odczytane.zastepuja(wpis))
            skladki << wpis;
    for (const FirmaPit5 &firma : odczytane.firmy)
        if (firma.dane)
            skladki << QStringList{kluczFirmy(firma.katalog), STRTRIM(firma.dane->spoleczne(miesiac), 2),
                                   STRTRIM(firma.dane->zdrowotne(miesiac), 2)}
                           .join(odstep);
    double spoleczne = 0, zdrowotne = 0;
    for (const QString &wpis : skladki) {
        spoleczne += wartosc(wpis.section(odstep, 1, 1));
        zdrowotne += wartosc(wpis.section(odstep, 2, 2));
    }
    opis.spoleczne.zapisz(miesiac, spoleczne, 2);
    opis.zdrowotne.zapisz(miesiac, zdrowotne, 2);
    return skladki;
}

QStringList wypelnijUrzedowy(const OpisPit5 &opis, int miesiac, const Odczytane &odczytane) {
    const int ileStron = zmienne().F.dlugosc();
    QStringList bezMiejsca;
    Wiersze dzialalnosci(opis, 0, opis.dzialalnosci(ileStron), miesiac, 6, odczytane),
        najem(opis, 1, opis.najem(ileStron), miesiac, 2, odczytane);
    for (const FirmaPit5 &firma : odczytane.firmy) {
        if (!firma.dane)
            continue;
        const PIT5 &d = *firma.dane;
        if (!d.lWPIT5TylkoNajem &&
            !dzialalnosci.umiesc(kluczFirmy(firma.katalog),
                                 {d.firmaNip, d.firmaRegon, d.firmaNazwa, d.firmaMiejsce}, d.aUdzial[miesiac],
                                 d.przychod(miesiac), d.koszty(miesiac)))
            bezMiejsca << d.firmaNazwa;
        for (int i = 0; i < 2; ++i) {
            const PIT5::Najem &n = d.najem[i];
            const double czesc = n.udzial[miesiac] / 100;
            if (!n.NIP.isEmpty() &&
                !najem.umiesc(kluczNajmu(firma, i + 1), {n.NIP, n.miejsce}, n.udzial[miesiac],
                              n.przychod[miesiac] * czesc, n.koszty[miesiac] * czesc))
                bezMiejsca << n.NIP + ' ' + n.miejsce;
        }
    }
    const QStringList skladki = wypelnijSkladki(opis, miesiac, odczytane);
    zapiszZrodla(opis, miesiac,
                 {dzialalnosci.zakoncz(), opis.liniowy ? QStringList() : najem.zakoncz(), skladki});
    return bezMiejsca;
}

// ---- The simplified sheets: a row holds what a business has brought since the start of the year

using W = WierszProstego;

// What a company gives: its own rows of the month before, and what has come since. There is a row for each
// share that the person has had, and one without a share for contributions paid meanwhile.
struct Zrodlo {
    QString klucz, nazwa;
    bool najem;
    const Miesiace *udzialy;
    std::function<std::array<double, 4>(int miesiac)>
        kwoty; // revenue, costs, social and health contributions

    bool ma(const W &w) const {
        const bool zFirmy = !kluczZrodla(w.zrodlo).isEmpty();
        return !w.pusty() && w.najem() == najem &&
               (zFirmy ? w.zrodlo == klucz
                       : !nazwa.isEmpty() && w.pola[W::Nazwa].trimmed() == nazwa.trimmed());
    }
    std::vector<W> wiersze(WierszeProstego &przedtem, int od, int miesiac) const {
        std::vector<W> wynik;
        for (W &w : przedtem)
            if (ma(w)) { // and nobody else's
                wynik.push_back(std::exchange(w, W()));
                wynik.back().zrodlo = klucz;
                wynik.back().pola[W::Nazwa] = nazwa;
            }
        for (int m = od; m <= miesiac; ++m) {
            const double udzial = ZAOKRAGLIJ((*udzialy)[m], 4);
            const std::array<double, 4> te = kwoty(m);
            if (udzial == 0 && te[2] == 0 && te[3] == 0)
                continue;
            auto ten = std::ranges::find_if(wynik, [&](const W &w) { return w.kwota(W::Udzial) == udzial; });
            if (ten == wynik.end()) {
                ten = wynik.insert(ten, W{{}, klucz});
                ten->pola[W::Nazwa] = nazwa;
                ten->pola[W::Udzial] = STRTRIM(udzial, 4);
                ten->pola[W::Znak] = najem ? "1" : "0";
            }
            const W::Pole pola[] = {W::Przychod, W::Koszty, W::Spoleczne, W::Zdrowotne};
            for (size_t i = 0; i < te.size(); ++i)
                ten->pola[pola[i]] = STRTRIM(ten->kwota(pola[i]) + te[i], 4);
        }
        return wynik;
    }
};

std::vector<Zrodlo> zrodlaFirmy(const FirmaPit5 &firma) {
    std::vector<Zrodlo> zrodla;
    const PIT5 &d = *firma.dane;
    if (!d.lWPIT5TylkoNajem)
        zrodla.push_back(
            {kluczFirmy(firma.katalog), d.firmaNazwa, false, &d.aUdzial, [&d](int m) {
                 const double udzial = d.aUdzial[m];
                 // The page takes the person's share of the costs, but all of the Labour Fund's are his.
                 const double fundusz = udzial == 0 ? 0 : ZAOKRAGLIJ(d.skladki[m].FP * 100 / udzial, 2);
                 return std::array{udzial == 0 ? 0 : d.aPrzychod[m],
                                   udzial == 0 ? 0 : d.aKoszty[m] - d.aInwentaryzacja[m] + fundusz,
                                   d.spoleczne(m), d.zdrowotne(m)};
             }});
    for (int i = 0; i < 2; ++i)
        if (const PIT5::Najem &n = d.najem[i]; !n.NIP.isEmpty())
            zrodla.push_back({kluczNajmu(firma, i + 1), n.NIP, true, &n.udzial, [&n](int m) {
                                  return std::array{n.przychod[m], n.koszty[m], 0.0, 0.0};
                              }});
    return zrodla;
}

QStringList wypelnijProsty(const OpisPit5 &opis, int miesiac, const Odczytane &odczytane) {
    int poprzedni = miesiac - 1;
    while (poprzedni > 0 && !wypelniony(opis, poprzedni))
        --poprzedni;
    WierszeProstego przedtem(wierszyProstego);
    if (poprzedni > 0)
        przedtem = wierszeProstego(opis, poprzedni);
    const WierszeProstego dotad = wierszeProstego(opis, miesiac);

    // What no company gives is what it was the month before, or as it stands here.
    const bool zKsiag = !zrodlaMiesiaca(opis, miesiac).isEmpty();
    const bool odPoczatku =
        !wypelniony(opis, miesiac) || (odczytane.odNowa && (odczytane.wszystkie || !zKsiag));
    WierszeProstego wiersze = odPoczatku ? przedtem : dotad;
    for (W &w : wiersze)
        if (odPoczatku && w.zrodlo.isEmpty() && !w.pusty())
            w.zrodlo = W::przejety;
    const auto dodaj = [&](const W &nowy) {
        const auto wolny = std::ranges::find_if(wiersze, [](const W &w) { return w.pusty(); });
        if (wolny == wiersze.end())
            return false;
        *wolny = nowy;
        return true;
    };
    for (const W &w : dotad)
        if (odPoczatku && !kluczZrodla(w.zrodlo).isEmpty() && !odczytane.zastepuja(w.zrodlo)) {
            std::erase_if(wiersze, [&](const W &stary) { return stary.zrodlo == w.zrodlo; });
            wiersze.resize(wierszyProstego);
            dodaj(w);
        }

    std::vector<Zrodlo> zrodla;
    for (const FirmaPit5 &firma : odczytane.firmy)
        if (firma.dane)
            std::ranges::move(zrodlaFirmy(firma), std::back_inserter(zrodla));
    for (W &w : wiersze)
        if (std::ranges::any_of(zrodla, [&](const Zrodlo &z) { return z.ma(w); }))
            w = W();
        else if (!kluczZrodla(w.zrodlo).isEmpty() &&
                 odczytane.zastepuja(w.zrodlo)) { // it gives nothing any more
            const auto dawny = std::ranges::find_if(przedtem, [&](const W &p) {
                return p.zrodlo == w.zrodlo && p.kwota(W::Udzial) == w.kwota(W::Udzial);
            });
            w = dawny == przedtem.end() ? W() : *dawny;
        }
    QStringList bezMiejsca;
    for (const Zrodlo &zrodlo : zrodla)
        for (const W &w : zrodlo.wiersze(przedtem, poprzedni + 1, miesiac))
            if (!dodaj(w))
                bezMiejsca << zrodlo.nazwa;
    zmienWiersze(opis, miesiac, wiersze, true);
    bezMiejsca.removeDuplicates();
    return bezMiejsca;
}

} // namespace

QStringList wypelnijMiesiac(const OpisPit5 &opis, int miesiac, const std::vector<FirmaPit5> &firmy,
                            bool wszystkie, const SposobWypelnienia &sposob) {
    const Odczytane odczytane{firmy, wszystkie, sposob.odNowa};
    if (!sposob.wpisaneZostaja) {
        zapomnijWpisane(opis, miesiac);
        if (!opis.prosty())
            wyczyscWpisane(opis, miesiac);
    }
    return opis.prosty() ? wypelnijProsty(opis, miesiac, odczytane)
                         : wypelnijUrzedowy(opis, miesiac, odczytane);
}
