// The versions of the VAT-UEK. A row holds the cells of what was declared, then those of what is right.
#include "forms/vatue/klienci.h"
#include "forms/vatue/vatue.h"
#include "forms/vatuek/vatuek.h"
#include "forms/zestawienia/edeklaracja.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/zmienne.h"

using Sekcja = WersjaZestawienia::Sekcja;

// ---- The document

static bool jestKlient(const QStringList &komorki) {
    return !komorki[0].isEmpty() || !komorki[1].isEmpty();
}
static bool pelny(const QStringList &komorki) {
    return !komorki[0].isEmpty() && !komorki[1].isEmpty();
}

static void zRoku(const WersjaZestawienia &wersja, EDeklaracja &dokument) {
    const int miesiac = zmienne().VatUERecord;
    for (const Sekcja &sekcja : wersja.sekcje)
        for (const QStringList &wiersz :
             wierszeZRoku(wersja, sekcja, miesiac, liczbaArkuszy(wersja, miesiac))) {
            const QStringList bylo = wiersz.first(sekcja.komorek / 2), jest = wiersz.last(sekcja.komorek / 2);
            if (wersja.numer == 3 ? !pelny(bylo) && !pelny(jest) : !jestKlient(bylo) && !jestKlient(jest))
                continue;
            EDeklaracjaGrupa &grupa = dokument.DodajGrupe(nazwaGrupy(sekcja.grupa));
            for (const auto &[litera, komorki] : {std::pair("B", bylo), {"J", jest}})
                if (jestKlient(komorki))
                    dodajKlienta(grupa, "P_" + sekcja.litera + litera, komorki, true);
        }
}

static void doRoku(const WersjaZestawienia &wersja, const EDeklaracja &dokument) {
    for (const Sekcja &sekcja : wersja.sekcje) {
        Wiersze wiersze;
        for (const EDeklaracjaGrupa *grupa : grupyKlientow(dokument, sekcja.grupa))
            wiersze.push_back(klient(*grupa, "P_" + sekcja.litera + 'B', sekcja.komorek / 2) +
                              klient(*grupa, "P_" + sekcja.litera + 'J', sekcja.komorek / 2));
        wpiszWiersze(wersja, sekcja, zmienne().VatUERecord, wiersze);
    }
}

static OpisDokumentu dokument(int numer, const std::vector<OpisDokumentu::Wzor> &wzory) {
    return {.klasa = QString("EDeklaracjaVatUEKv%1").arg(numer),
            .wzory = wzory,
            .zRoku = zRoku,
            .doRoku = doRoku,
            .przeglad = sprawdzKlientow};
}

// ---- The versions

// A correction is of the month shown, whatever was typed there.
static void uzupelnij(const WersjaZestawienia &wersja) {
    if (!zmienne().FormTylkoPodglad)
        wpiszOkres(wersja);
}

// Until May 2020 a month has 200 slots, and every sheet the year anew.
static int miejsceNaArkuszu(const Sekcja &sekcja, int miesiac, int arkusz, int wiersz, int komorka) {
    const int blok = 2400 * arkusz + (miesiac - 1) * 200 + komorka - 1;
    switch (sekcja.grupa) {
    case 1:
        return blok + 17 + 8 * (wiersz - 1);
    case 2:
        return wiersz == 1 ? blok + 65 : blok + 101 + 8 * (wiersz - 2);
    default:
        return blok + 141 + 6 * (wiersz - 1);
    }
}

static WersjaZestawienia do2020(int numer) {
    const QString uklad = QString("VATUEK-%1-").arg(numer);
    return {
        .rodzina = &rodzinaVatUEK(),
        .numer = numer,
        .znacznik = double(numer),
        .strony = {uklad + '1', uklad + '2'},
        .arkusz = &ZmienneFormularza::VatUEAform,
        .pola = {.rok = 4,
                 .arkusz = 5,
                 .arkuszy = 6,
                 .urzad = 7,
                 .rodzaj = 10,
                 .firma = 14,
                 .osoba = 15,
                 .numerReferencyjny = 73},
        .kontakt = 77,
        .plik = {QString("VatUEK%1.dat").arg(numer), numer == 5 ? 60000 : 100000},
        .zapis = {{1, 1, 16, 1, 200}, {1, 73, 4, 73, 200}, {2, 77, 4, 177, 200}},
        .sekcje = {{1, "D", 8, {{1, 6, 1, 17}}},
                   {2, "N", 8, {{1, 1, 1, 65}, {2, 5, 2, 1}}},
                   {3, "U", 6, {{1, 6, 2, 41}}}},
        .najwiecejArkuszy = [] { return 41; },
        .miejsce = miejsceNaArkuszu,
        .uzupelnij = uzupelnij,
    };
}

static const WersjaZestawienia &vatUEK3() {
    static const OpisDokumentu opis = [] {
        OpisDokumentu d = dokument(3, {{"VATUEK (3)", "1-0E", "/wzor/2013/06/18/1214/",
                                        przestrzenieUE("2011/06/21", "2013/05/23")}});
        d.pouczenie = dokumentVatUE3().pouczenie;
        d.zNumerem = d.podgladWStyczniu = true;
        d.przeglad = nullptr;
        return d;
    }();
    static const WersjaZestawienia wersja = [] {
        WersjaZestawienia w = do2020(3);
        w.pola.kwartal = 3;
        w.kwartalnie = vatUE3().kwartalnie;
        w.edeklaracja = &opis;
        return w;
    }();
    return wersja;
}

static const WersjaZestawienia &vatUEK4() {
    static const OpisDokumentu opis = dokument(
        4, {{"VATUEK (4)", "1-0E", "/wzor/2017/01/11/3845/", przestrzenieUE("2016/01/25", "2013/05/23")}});
    static const WersjaZestawienia wersja = [] {
        WersjaZestawienia w = do2020(4);
        w.od = vatUE4().od;
        w.edeklaracja = &opis;
        return w;
    }();
    return wersja;
}

// Rows of the first page begin one slot later than those of the second. The last cell of the fourth
// acquisition would fall on the first of the fifth; it stands before its sheet's first row instead.
static int miejsceOd2020(const Sekcja &sekcja, int miesiac, int arkusz, int wiersz, int komorka) {
    if (arkusz < 0 || arkusz >= 20)
        return 0;
    const int poczatek =
        1000 + (miesiac - 1) * 5000 + (sekcja.grupa - 1) * 1000 + arkusz * sekcja.wierszy() * sekcja.komorek;
    const bool nabycia = sekcja.grupa == 2;
    if (nabycia && wiersz == 4 && komorka == 8)
        return poczatek;
    const bool pierwszaStrona = sekcja.grupa == 1 || (nabycia && wiersz <= 4);
    return poczatek + (wiersz - 1) * sekcja.komorek + komorka - 1 + pierwszaStrona;
}

static const WersjaZestawienia &vatUEK5() {
    static const OpisDokumentu opis = [] {
        OpisDokumentu d = dokument(
            5,
            {{"VATUEK (5)", "1-0E", "/wzor/2020/07/03/9689/", przestrzenieUE("2020/03/11", "2013/05/23")},
             {"VATUEK (5)", "2-1E", "/wzor/2021/01/26/10316/", przestrzenieUE("2020/03/11", "2021/01/04")}});
        d.wzor = dokumentVatUE5().wzor;
        return d;
    }();
    static const WersjaZestawienia wersja = [] {
        WersjaZestawienia w = do2020(5);
        w.od = vatUE5().od;
        w.arkusz = &ZmienneFormularza::VatUEForm;
        w.pola.numerReferencyjny = 97;
        w.samaNazwa = true;
        w.zapis = {
            {1, 1, 16, 1}, {1, 2, 1, 50, 2}, {1, 6, 1, 100, 50}, {1, 97, 4, 105, 50}, {2, 77, 4, 101, 50}};
        w.sekcje = {{1, "D", 8, {{1, 6, 1, 17}}},
                    {2, "N", 8, {{1, 4, 1, 65}, {5, 2, 2, 1}}},
                    {3, "U", 6, {{1, 6, 2, 17}}},
                    {4, "C", 8, {{1, 3, 2, 53}}}};
        w.najwiecejArkuszy = [] { return 20; };
        w.miejsce = miejsceOd2020;
        w.edeklaracja = &opis;
        return w;
    }();
    return wersja;
}

const std::vector<const WersjaZestawienia *> &wersjeVatUEK() {
    static const std::vector<const WersjaZestawienia *> wersje = {&vatUEK3(), &vatUEK4(), &vatUEK5()};
    return wersje;
}

const WersjaZestawienia &wersjaVatUEK(int rok, int miesiac) {
    return obowiazujaca(wersjeVatUEK(), rok, miesiac);
}
