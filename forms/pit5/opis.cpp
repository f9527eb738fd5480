/*
 * Turns the descriptions of the advance forms into places in the year's arrays, rows on the pages
 * and settlement periods. `MiejsceRoku` reaches every value through `indeks`, which depends on the
 * person shown, so that person has to be set before anything is read or written. Rows of the
 * attachments are worked out from the page number and put behind the form's own rows.
 */
#include "forms/pit5/opis.h"

#include "host/tekst.h"

// ---- Places of the year

int MiejsceRoku::indeks(int miesiac) const {
    // Persons, months and numbers all count from 1. For person 2, March, a block of 100 and number
    // 5 this is (12 + 2) * 100 + 5 = 1405. A number above `blok` would land in the next month's
    // block.
    return ((zmienne().Pit5Wspolnik - 1) * 12 + miesiac - 1) * blok + numer;
}

const QString &MiejsceRoku::tekst(int miesiac) const {
    // Static because the text is returned by reference and must outlive the call.
    static const QString brak;
    return tablica ? std::as_const(zmienne().*tablica)[indeks(miesiac)] : brak;
}

double MiejsceRoku::kwota(int miesiac) const {
    return wartosc(tekst(miesiac));
}

double MiejsceRoku::suma(int doMiesiaca) const {
    double razem = 0;
    for (int miesiac = 1; miesiac <= doMiesiaca; ++miesiac)
        razem += kwota(miesiac);
    return razem;
}

void MiejsceRoku::zapisz(int miesiac, const QString &tekst) const {
    // A place without an array takes no value, so fields that are not kept need no test by the
    // caller.
    if (tablica)
        (zmienne().*tablica)[indeks(miesiac)] = tekst;
}

void MiejsceRoku::zapisz(int miesiac, double liczba, int miejscaPoPrzecinku) const {
    zapisz(miesiac, STRTRIM(liczba, miejscaPoPrzecinku));
}

// ---- The forms

const std::vector<const OpisPit5 *> &formularzePit5() {
    static const std::vector<const OpisPit5 *> wszystkie = {&formularzPit5(), &formularzPit5L(),
                                                            &prostyPit5(), &prostyPit5L()};
    return wszystkie;
}

const OpisPit5 *otwartyPit5() {
    if (zmienne().JestFormularz && PlikRoku::zRokuKsiegowego())
        for (const OpisPit5 *opis : formularzePit5())
            if (opis->rodzaj == zmienne().FormWersja)
                return opis;
    return nullptr;
}

void wczytajRok(const OpisPit5 &opis) {
    std::vector<CzescRoku> rok;
    // All parts are gathered first and handed over in one call, since the year is read whole or
    // not at all.
    for (const OpisPit5::Plik &plik : opis.pliki)
        rok.push_back({plik.plik, zmienne().*plik.wartosci});
    wczytajRazem(rok);
}

bool zapiszRok(const OpisPit5 &opis) {
    std::vector<CzescDoZapisu> rok;
    for (const OpisPit5::Plik &plik : opis.pliki)
        rok.push_back({plik.plik, zmienne().*plik.wartosci});
    return zapiszRazem(rok);
}

MiejsceRoku OpisPit5::miejsce(int strona, int pole) const {
    // An entry with first field 10 and 5 fields covers 10 to 14, and field 12 gets the place 2
    // further on. A field that no entry covers gets a place without an array, which reads as
    // empty.
    for (const Zapis &z : zapis)
        if (z.strona == strona && pole >= z.pole && pole < z.pole + z.ile)
            return z.miejsce[pole - z.pole];
    return {};
}

// ---- Rows

const QStringList &stronyZalacznika() {
    static const QStringList uklady = {"PIT5a-1", "PIT5a-2"};
    return uklady;
}

// Every copy of the attachment has two pages, and 40 places a month.
static int kopia(const OpisPit5 &opis, int strona) {
    // Both pages of a copy give the same offset: after 4 own pages, pages 5 and 6 give 0, and 7
    // and 8 give 40.
    return (strona - int(opis.strony.size()) - 1) / 2 * 40;
}
MiejsceRoku OpisPit5::daneZalacznika(int strona, int numer) const {
    return {&ZmienneFormularza::FormDataAd, 100, kopia(*this, strona) + numer};
}
MiejsceRoku OpisPit5::skladnikZalacznika(int strona, int numer) const {
    return {&ZmienneFormularza::FormSDataAd, 100, kopia(*this, strona) + numer};
}

std::vector<int> OpisPit5::zalaczniki(int ileStron) const {
    std::vector<int> pierwsze;
    // An attachment counts only if its second page exists too: with 4 own pages, 6 pages in all
    // give {5}, and 5 pages give none.
    for (int strona = int(strony.size()) + 1; strona < ileStron; strona += 2)
        pierwsze.push_back(strona);
    return pierwsze;
}

std::vector<WierszPit5> OpisPit5::dzialalnosciZalacznika(int strona) const {
    std::vector<WierszPit5> wiersze;
    // A row takes 9 fields: 4 that describe it, then share, revenue, costs, income and loss. Five
    // rows use texts 3 to 22 and components 1 to 15; the sixth goes on from there at the top of
    // the second page.
    for (int i = 0; i < 5; ++i)
        wiersze.push_back({strona, 7 + 9 * i, 4, daneZalacznika(strona, 3 + 4 * i),
                           skladnikZalacznika(strona, 1 + 3 * i), 21 + i});
    wiersze.push_back({strona + 1, 1, 4, daneZalacznika(strona, 23), skladnikZalacznika(strona, 16), 26});
    return wiersze;
}

std::vector<WierszPit5> OpisPit5::najemZalacznika(int strona) const {
    std::vector<WierszPit5> wiersze;
    // A rental has only 2 describing fields, hence 7 to a row. Its texts and components continue
    // behind those of the businesses, at 27 and 19.
    for (int i = 0; i < 6; ++i)
        wiersze.push_back({strona + 1, 14 + 7 * i, 2, daneZalacznika(strona, 27 + 2 * i),
                           skladnikZalacznika(strona, 19 + 3 * i), 27 + i});
    return wiersze;
}

static void dodaj(std::vector<WierszPit5> &wiersze, const std::vector<WierszPit5> &dalsze) {
    wiersze.insert(wiersze.end(), dalsze.begin(), dalsze.end());
}

std::vector<WierszPit5> OpisPit5::dzialalnosci(int ileStron) const {
    std::vector<WierszPit5> wiersze = wlasneDzialalnosci;
    for (int strona : zalaczniki(ileStron))
        dodaj(wiersze, dzialalnosciZalacznika(strona));
    return wiersze;
}

std::vector<WierszPit5> OpisPit5::najem(int ileStron) const {
    std::vector<WierszPit5> wiersze = wlasnyNajem;
    for (int strona : zalaczniki(ileStron))
        dodaj(wiersze, najemZalacznika(strona));
    return wiersze;
}

// ---- Settlement periods

int miesiecyOkresu() {
    const int sposob = zmienne().FormSposobRozliczaniaPodatkuDochodowego;
    return sposob == 0 ? 1 : sposob == 1 ? 3 : 6;
}

int koniecOkresu(int miesiac) {
    return poprzedniOkres(miesiac) + miesiecyOkresu();
}

int poprzedniOkres(int miesiac) {
    // The division drops the remainder before multiplying: for May in quarters 4 / 3 * 3 is 3, so
    // the period ends in June. In the first period of the year the result is 0.
    return (miesiac - 1) / miesiecyOkresu() * miesiecyOkresu();
}
