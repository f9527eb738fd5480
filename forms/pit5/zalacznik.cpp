/*
 * Moves the descriptive texts of the attachment between the fields on its pages and the year's
 * data, for the month in Pit5Record. Reading and writing share one list that pairs a field with
 * its place, so whatever is added there is handled both ways. The two dates are derived from the
 * rows' amounts and go to the field and to the year together.
 */
#include "forms/pit5/zalacznik.h"

#include "host/tekst.h"
#include "host/zmienne.h"

static std::vector<WierszPit5> wiersze(const OpisPit5 &opis, int strona) {
    std::vector<WierszPit5> wszystkie = opis.dzialalnosciZalacznika(strona);
    const std::vector<WierszPit5> najem = opis.najemZalacznika(strona);
    wszystkie.insert(wszystkie.end(), najem.begin(), najem.end());
    return wszystkie;
}

void poprawDatyZalacznika(const OpisPit5 &opis, int strona) {
    const int rok = biezaceKsiegi().RokKsiegowy, miesiac = zmienne().Pit5Record;
    int pierwszy = miesiac;
    // With month 6 shown and amounts in 3 and 5, the first month drops to 3 and later rows are
    // searched just in 1 and 2. If no earlier month has an amount, the period is the month shown
    // alone.
    for (const WierszPit5 &w : wiersze(opis, strona))
        for (int m = 1; m < pierwszy; ++m)
            if (w.skladniki[1].kwota(m) != 0 || w.skladniki[2].kwota(m) != 0)
                pierwszy = m;
    const QDate dni[] = {PIERWSZYDZIENMIESIACA(rok, pierwszy), OSTATNIDZIENMIESIACA(rok, miesiac)};
    for (int i = 0; i < 2; ++i) {
        zmienne().F[strona]->p(2 + i, dataPola(dni[i]));
        opis.daneZalacznika(strona, 1 + i).zapisz(miesiac, dataPola(dni[i]));
    }
}

// Fields of the pages with their places in the year.
static std::vector<std::pair<CPole *, MiejsceRoku>> pola(const OpisPit5 &opis, int strona) {
    std::vector<std::pair<CPole *, MiejsceRoku>> wynik;
    for (int i = 1; i <= 2; ++i)
        wynik.emplace_back(&zmienne().F[strona]->Pole[1 + i], opis.daneZalacznika(strona, i));
    for (const WierszPit5 &w : wiersze(opis, strona))
        for (int i = 0; i < w.opisujace; ++i)
            wynik.emplace_back(&zmienne().F[w.strona]->Pole[w.pole + i], w.dane[i]);
    return wynik;
}

void czytajZalacznik(const OpisPit5 &opis, int strona) {
    for (const auto &[pole, miejsce] : pola(opis, strona))
        pole->tresc = miejsce.tekst(zmienne().Pit5Record);
}

void zapiszZalacznik(const OpisPit5 &opis, int strona) {
    for (const auto &[pole, miejsce] : pola(opis, strona))
        miejsce.zapisz(zmienne().Pit5Record, pole->tresc);
}
