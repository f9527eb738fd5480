#include "forms/pit5/okres.h"

#include "engine/okno.h"
#include "forms/common/deklaracja.h"
#include "forms/pit5/oknoobliczen.h"
#include "forms/pit5/osoby.h"
#include "forms/pit5/podatek.h"
#include "forms/pit5/zalacznik.h"
#include "host/komunikaty.h"
#include "host/podatekdochodowy.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <array>

namespace {

// The attachments, shown or not, have rows to empty.
std::vector<WierszPit5> wszystkieWiersze(const OpisPit5 &opis) {
    const int ileStron = int(opis.strony.size()) + 4;
    std::vector<WierszPit5> wiersze = opis.dzialalnosci(ileStron);
    const std::vector<WierszPit5> najem = opis.najem(ileStron);
    wiersze.insert(wiersze.end(), najem.begin(), najem.end());
    return wiersze;
}

bool uzyty(const WierszPit5 &w, int doMiesiaca) {
    for (int m = 1; m <= doMiesiaca; ++m) {
        for (int i = 0; i < w.opisujace; ++i)
            if (!pusty(w.dane[i].tekst(m)))
                return true;
        for (int i = 0; i < 3; ++i)
            if (!pusty(w.skladniki[i].tekst(m)))
                return true;
    }
    return false;
}

void wyczysc(const WierszPit5 &w, int miesiac) {
    for (int i = 0; i < w.opisujace; ++i)
        w.dane[i].zapisz(miesiac, QString());
    for (int i = 0; i < 3; ++i)
        w.skladniki[i].zapisz(miesiac, QString());
}

void wyczyscWiersze(const OpisPit5 &opis, int od, int miesiac, bool poprzednie) {
    if (opis.prosty()) {
        for (int m = od; m <= miesiac; ++m)
            for (int wiersz = 1; wiersz <= wierszyProstego; ++wiersz)
                for (int pole = 1; pole <= polWierszaProstego; ++pole)
                    miejsceProstego(wiersz, pole).zapisz(m, QString());
        return;
    }
    for (const WierszPit5 &w : wszystkieWiersze(opis)) {
        // On the PIT-5L a business that was there before keeps its row in the month shown.
        const bool zostaje = opis.liniowy && !poprzednie && w.opisujace == 4 && uzyty(w, miesiac - 1);
        for (int m = od; m <= (zostaje ? miesiac - 1 : miesiac); ++m)
            wyczysc(w, m);
    }
}

// ---- One month

// What a row stands for. In a month that tells nothing it is what it was before, as its amounts go on.
void pokazOpis(const WierszPit5 &w, int miesiac) {
    int skad = miesiac;
    const auto opisany = [&w](int m) {
        for (int i = 0; i < w.opisujace; ++i)
            if (!pusty(w.dane[i].tekst(m)))
                return true;
        return false;
    };
    if (w.skladniki[1].suma(miesiac) != 0 || w.skladniki[2].suma(miesiac) != 0)
        while (skad > 1 && !opisany(skad))
            --skad;
    for (int i = 0; i < w.opisujace; ++i)
        zmienne().F[w.strona]->p(w.pole + i, w.dane[i].tekst(skad));
}

void czytajUrzedowy(const OpisPit5 &opis, int miesiac) {
    const auto &F = zmienne().F;
    const int ileStron = F.dlugosc();
    for (const OpisPit5::Zapis &z : opis.zapis)
        for (int i = 0; i < z.ile; ++i)
            F[z.strona]->p(z.pole + i, z.miejsce[i].tekst(miesiac));
    for (const auto &wiersze : {opis.dzialalnosci(ileStron), opis.najem(ileStron), opis.zwolnione})
        for (const WierszPit5 &w : wiersze)
            pokazOpis(w, miesiac);
}

void czytajProsty(const OpisPit5 &opis, int miesiac) {
    const auto &F = zmienne().F;
    for (int pole = 1; pole <= F[1]->Pole.dlugosc(); ++pole)
        F[1]->p(pole, opis.miejsce(1, pole).tekst(miesiac));
    for (int wiersz = 1; wiersz <= wierszyProstego; ++wiersz)
        for (int pole = 1; pole <= polWierszaProstego; ++pole)
            F[2]->p((wiersz - 1) * polWierszaProstego + pole, miejsceProstego(wiersz, pole).tekst(miesiac));
}

// What the period before leaves to this one. While nobody has filled that one in, the user's own entries
// stay.
void przeniesZPoprzedniego(const OpisPit5 &opis, int miesiac) {
    Formularz &s = *zmienne().F[1];
    const int poprzedni = poprzedniOkres(miesiac);
    const auto kwota = [&](int pole) { return poprzedni ? opis.miejsce(1, pole).kwota(poprzedni) : 0; };
    if (poprzedni > 0 && !wypelniony(opis, poprzedni) &&
        std::ranges::all_of(std::array{12, 13, 14, 15, 20, 21, 23, 24},
                            [&](int pole) { return kwota(pole) == 0; }))
        return;
    for (int pole : {12, 14, 20, 23})
        s.p(pole, kwota(pole) + kwota(pole + 1));
}

} // namespace

void naStrony(const OpisPit5 &opis, int miesiac, AktualizacjaPit5 *aktualizacja) {
    zmienne().Pit5Record = zmienne().FormMiesiacObecny = miesiac;
    if (aktualizacja)
        aktualizacja->wypelnij(miesiac);
    if (opis.prosty()) {
        czytajProsty(opis, miesiac);
        przeniesZPoprzedniego(opis, miesiac);
    } else {
        czytajUrzedowy(opis, miesiac);
        const auto &z = opis.zaliczka;
        const int poprzedni = poprzedniOkres(miesiac);
        if (aktualizacja)
            zmienne().F[z.strona]->p(z.wczesniejsze(),
                                     poprzedni ? opis.miejsce(z.strona, z.odPoczatkuRoku()).tekst(poprzedni)
                                               : QString("0"));
        for (int strona : opis.zalaczniki(zmienne().F.dlugosc()))
            poprawDatyZalacznika(opis, strona);
    }
    wpiszOsobe(opis);
    przelicz(opis);
    // What has come from the year is no change of the user's, not even in the field in which she is.
    for (const auto &strona : zmienne().F)
        strona->PrzerysujPola();
}

bool wypelniony(const OpisPit5 &opis, int miesiac) {
    if (opis.prosty()) {
        for (int wiersz = 1; wiersz <= wierszyProstego; ++wiersz)
            if (!pusty(miejsceProstego(wiersz, 1).tekst(miesiac)))
                return true;
        return false;
    }
    for (const WierszPit5 &w : wszystkieWiersze(opis))
        for (int i = 0; i < 3; ++i)
            if (!pusty(w.skladniki[i].tekst(miesiac)))
                return true;
    return false;
}

static QString nazwaOkresu(int miesiac) {
    const ZmienneHosta &h = host();
    const int dlugosc = miesiecyOkresu();
    const Tablica<QString> &nazwy = dlugosc == 1 ? h.MiesiacE : dlugosc == 3 ? h.KWARTALY : h.POLOWY_ROKU;
    return nazwy[(miesiac - 1) / dlugosc + 1].trimmed();
}

static void zatytuluj(const OpisPit5 &opis) {
    if (!zmienne().oOknoFormularza)
        return;
    QStringList osoba;
    for (int pole : opis.podatnik.tytul)
        osoba << zmienne().F[1]->Pole[pole].tresc.trimmed();
    zmienne().oOknoFormularza->setWindowTitle(
        QStringList{opis.nazwa, nazwaOkresu(zmienne().Pit5Record), osoba.join(' ')}.join(" - "));
    podpiszPrzyciskOkresu();
}

void pokazOkres(const OpisPit5 &opis, int miesiac, int osoba,
                const std::optional<ZakresAktualizacji> &aktualizacja) {
    ZmienneFormularza &z = zmienne();
    const int pokazany = z.Pit5Record, pokazana = z.Pit5Wspolnik;
    const bool otwarte =
        z.PrzeczytajForm != nullptr; // a window that is being opened draws its first page by itself
    if (otwarte)
        zglosEdytowane();
    if (!przejmijOsobe(osoba))
        return;
    // An official form keeps a quarter or half-year under its last month; the sheets can be looked at for
    // any.
    if (!opis.prosty())
        miesiac = koniecOkresu(miesiac);
    if (!aktualizacja) {
        zapamietajObliczenia();
        naStrony(opis, miesiac);
        zatytuluj(opis);
        if (otwarte)
            narysujStrone();
        return;
    }
    AktualizacjaPit5 zKsiag(opis, aktualizacja->wszystkie);
    if (!zKsiag.mozliwa()) {
        pokazOkres(opis, pokazany, pokazana);
        zKsiag.zakoncz();
        return;
    }
    const int pierwszy = aktualizacja->poprzednie ? 1 : std::max(1, miesiac - miesiecyOkresu() + 1);
    if (aktualizacja->wyczysc)
        wyczyscWiersze(opis, pierwszy, miesiac, aktualizacja->poprzednie);
    for (int m = pierwszy; m <= miesiac; ++m)
        naStrony(opis, m, &zKsiag);
    zatytuluj(opis);
    narysujStrone();
    zKsiag.zakoncz();
    if (aktualizacja->wszystkie && !zKsiag.zWieluFirm()) {
        POWIADOMIENIE("Nie pobrano danych z wielu działalności. Operacja ta może zajmować więcej czasu, "
                      "ponieważ wszystkie bazy danych muszą zostać sprawdzone.\r\n\r\nOpcja aktualizacji "
                      "wielu działalności zostanie wyłączona.");
        z.FormAktualizujWszystkieDzialalnosci = false;
    }
    if (!PODATEKDOCHODOWY::obliczPodatek(0, biezaceKsiegi().RokKsiegowy, miesiac))
        POWIADOMIENIE(QString("Program nie zna zasad, według których oblicza się zaliczki na podatek "
                              "dochodowy za rok %1. Podatek należy wpisać samodzielnie.")
                          .arg(biezaceKsiegi().RokKsiegowy));
}
