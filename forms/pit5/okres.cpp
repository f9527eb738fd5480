#include "forms/pit5/okres.h"

#include "engine/okno.h"
#include "engine/opcje.h"
#include "forms/common/deklaracja.h"
#include "forms/pit5/aktualizacja.h"
#include "forms/pit5/oknoobliczen.h"
#include "forms/pit5/osoby.h"
#include "forms/pit5/rok.h"
#include "forms/pit5/wierszeprostego.h"
#include "forms/pit5/zalacznik.h"
#include "host/komunikaty.h"
#include "host/podatekdochodowy.h"
#include "host/tekst.h"
#include "host/zmienne.h"

namespace {

// Of a quarter or half-year its last month is shown. Whoever turns to a person who pays monthly is back in
// the month that she had chosen.
int wybranyMiesiac = 1;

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

void naStrony(const OpisPit5 &opis, int miesiac) {
    const Strony &F = zmienne().F;
    const int ileStron = F.dlugosc();
    zmienne().Pit5Record = zmienne().FormMiesiacObecny = miesiac;
    wpiszMiesiac(opis, F, miesiac);
    for (const auto &wiersze : {opis.dzialalnosci(ileStron), opis.najem(ileStron), opis.zwolnione})
        for (const WierszPit5 &w : wiersze)
            pokazOpis(w, miesiac);
    for (int strona : opis.zalaczniki(ileStron))
        poprawDatyZalacznika(opis, strona);
    wpiszOsobe(opis);
    przelicz(opis);
}

QString nazwaOkresu(int miesiac) {
    const ZmienneHosta &h = host();
    const int dlugosc = miesiecyOkresu();
    const Tablica<QString> &nazwy = dlugosc == 1 ? h.MiesiacE : dlugosc == 3 ? h.KWARTALY : h.POLOWY_ROKU;
    return nazwy[(miesiac - 1) / dlugosc + 1].trimmed();
}

void zatytuluj(const OpisPit5 &opis) {
    if (!zmienne().oOknoFormularza)
        return;
    QStringList osoba;
    for (int pole : opis.podatnik.tytul)
        osoba << zmienne().F[1]->Pole[pole].tresc.trimmed();
    zmienne().oOknoFormularza->setWindowTitle(
        QStringList{opis.nazwa, nazwaOkresu(zmienne().Pit5Record), osoba.join(' ')}.join(" - "));
    podpiszPrzyciskOkresu();
}

void wypelnij(AktualizacjaPit5 &zKsiag, const OpisPit5 &opis, int miesiac, const ZakresAktualizacji &zakres) {
    const int pierwszy = zakres.poprzednie || zakres.calyRok ? 1 : poprzedniOkres(miesiac) + 1;
    // The rows of a simplified sheet hold all that the books have since January: months before go with them.
    for (int m = 1; m < pierwszy; ++m)
        if ((zakres.brakujace && !wypelniony(opis, m)) ||
            (opis.prosty() && opis.znaki[ZnakMiesiaca::WierszeWpisane].tekst(m).isEmpty()))
            zKsiag.wypelnij(m, {.odNowa = false, .wpisaneZostaja = true});
    for (int m = pierwszy; m <= (zakres.calyRok ? 12 : miesiac); ++m)
        zKsiag.wypelnij(m, {.odNowa = zakres.wyczysc});
}

} // namespace

void pokazOkres(const OpisPit5 &opis, std::optional<int> zadany, int osoba,
                const std::optional<ZakresAktualizacji> &aktualizacja) {
    ZmienneFormularza &z = zmienne();
    const int pokazana = z.Pit5Wspolnik;
    const bool otwarte =
        z.PrzeczytajForm != nullptr; // a window that is being opened draws its first page by itself
    if (otwarte)
        zglosEdytowane();
    if (!przejmijOsobe(osoba))
        return;
    // A sheet can be turned to any month of a quarter, but a person's first view of it is the whole one.
    const bool taSama = osoba == pokazana;
    const int wybrany = zadany.value_or(taSama ? z.Pit5Record : wybranyMiesiac),
              miesiac = opis.prosty() && (zadany || taSama) ? wybrany : koniecOkresu(wybrany);
    std::optional<AktualizacjaPit5> zKsiag;
    if (aktualizacja) {
        zKsiag.emplace(opis, !aktualizacja->firma.isEmpty() ? QStringList{aktualizacja->firma}
                             : aktualizacja->wszystkie      ? katalogiFirm()
                                                            : QStringList{QString()});
        if (!zKsiag->mozliwa()) {
            przejmijOsobe(pokazana);
            zKsiag->zakoncz();
            return;
        }
        wypelnij(*zKsiag, opis, miesiac, *aktualizacja);
    } else
        zapamietajObliczenia();
    if (koniecOkresu(wybranyMiesiac) != koniecOkresu(wybrany))
        wybranyMiesiac = wybrany;
    naStrony(opis, miesiac);
    zatytuluj(opis);
    if (otwarte)
        narysujStrone();
    if (!zKsiag)
        return;
    zKsiag->zakoncz();
    if (aktualizacja->wszystkie && !zKsiag->zWieluFirm()) {
        POWIADOMIENIE("Nie pobrano danych z wielu działalności. Operacja ta może zajmować więcej czasu, "
                      "ponieważ wszystkie bazy danych muszą zostać sprawdzone.\r\n\r\nOpcja aktualizacji "
                      "wielu działalności zostanie wyłączona.");
        z.FormAktualizujWszystkieDzialalnosci = false;
        zapamietajOpcje();
    }
    if (!PODATEKDOCHODOWY::obliczPodatek(0, biezaceKsiegi().RokKsiegowy, miesiac))
        POWIADOMIENIE(QString("Program nie zna zasad, według których oblicza się zaliczki na podatek "
                              "dochodowy za rok %1. Podatek należy wpisać samodzielnie.")
                          .arg(biezaceKsiegi().RokKsiegowy));
}
