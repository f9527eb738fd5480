#include "forms/pit5/opis.h"

#include "host/tekst.h"

// ---- Places of the year

int MiejsceRoku::indeks(int miesiac) const {
    return ((zmienne().Pit5Wspolnik - 1) * 12 + miesiac - 1) * blok + numer;
}

const QString &MiejsceRoku::tekst(int miesiac) const {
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
    if (tablica)
        (zmienne().*tablica)[indeks(miesiac)] = tekst;
}

void MiejsceRoku::zapisz(int miesiac, double liczba, int miejscaPoPrzecinku) const {
    zapisz(miesiac, STRTRIM(liczba, miejscaPoPrzecinku));
}

// ---- The forms

using Z = ZmienneFormularza;

namespace {

constexpr int najmniejMiejsc = 20000, najmniejProstego = 40000;

OpisPit5 pit5() {
    constexpr MiejsceRoku dane{&Z::FormData, 80, 0}, skladnik{&Z::FormSData, 55, 0};
    return {
        .rodzaj = 1,
        .edycja = 2007,
        .nazwa = "PIT-5",
        .ikona = 129,
        .strony = 4,
        .pliki = {{&Z::FormData, {"Pit5_14.dat", najmniejMiejsc}},
                  {&Z::FormSData, {"Pit5_14s.dat", najmniejMiejsc}},
                  {&Z::FormDataAd, {"Pit5A_7.dat", najmniejMiejsc}},
                  {&Z::FormSDataAd, {"Pit5A_7s.dat", najmniejMiejsc}}},
        .zapis = {{2, 3, 3, dane[1]},
                  {2, 7, 3, dane[4]},
                  {2, 12, 1, dane[55]},
                  {2, 14, 1, dane[7]},
                  {2, 20, 3, dane[8]},
                  {3, 2, 1, dane[57]},
                  {3, 4, 8, dane[11]},
                  {3, 12, 1, dane[58]},
                  {3, 13, 1, dane[19]},
                  {3, 15, 1, dane[20]},
                  {3, 17, 1, dane[21]},
                  {4, 47, 2, dane[52]},
                  {4, 49, 1, dane[59]},
                  {4, 50, 1, dane[54]}},
        .sumowane = {{1, 29, skladnik[1], 1, "D31"},
                     {1, 30, skladnik[2], 2, "D32"},
                     {2, 1, skladnik[3], 3, "E34", skladnik[4]},
                     {2, 2, skladnik[5], 4, "E35", skladnik[6]},
                     {2, 6, skladnik[9], 6, "E37", skladnik[10]},
                     {2, 10, skladnik[11], 7, "E39", skladnik[12]},
                     {2, 11, skladnik[13], 8, "F40", skladnik[14]},
                     {2, 12, skladnik[17], 10, "G41", skladnik[18]},
                     {2, 17, skladnik[19], 11, "J46"},
                     {2, 18, skladnik[20], 12, "J47"},
                     {2, 19, skladnik[21], 13, "J48"},
                     {2, 23, skladnik[22], 14, "J49"}},
        .spoleczne = skladnik[3],
        .zdrowotne = skladnik[19],
        .zaliczka = {3, 1},
        .wlasneDzialalnosci = {{3, 18, 4, dane[22], skladnik[23], 15},
                               {3, 27, 4, dane[26], skladnik[26], 16},
                               {3, 36, 4, dane[60], skladnik[45], 41},
                               {3, 45, 4, dane[64], skladnik[48], 42}},
        .wlasnyNajem = {{4, 33, 2, dane[48], skladnik[39], 19}, {4, 40, 2, dane[50], skladnik[42], 20}},
        .zwolnione = {{4, 1, 9, dane[30], skladnik[29], 17, 2}, {4, 17, 9, dane[39], skladnik[34], 18, 2}},
    };
}

OpisPit5 pit5L() {
    constexpr MiejsceRoku dane{&Z::FormData, 60, 0}, skladnik{&Z::FormSData, 50, 0};
    return {
        .rodzaj = 3,
        .edycja = 2007,
        .nazwa = "PIT-5L",
        .ikona = 130,
        .liniowy = true,
        .strony = 3,
        .pliki = {{&Z::FormData, {"Pit5L_1.dat", najmniejMiejsc}},
                  {&Z::FormSData, {"Pit5L_1s.dat", najmniejMiejsc}},
                  {&Z::FormDataAd, {"Pit5LA_7.dat", najmniejMiejsc}},
                  {&Z::FormSDataAd, {"Pit5LA_7s.dat", najmniejMiejsc}}},
        .zapis = {{2, 1, 22, dane[1]}, {3, 37, 3, dane[39]}},
        .sumowane = {{1, 21, skladnik[2], 1, "D23", skladnik[1]},
                     {1, 22, skladnik[4], 2, "D24", skladnik[3]},
                     {2, 5, skladnik[6], 3, "G29", skladnik[5]}},
        .spoleczne = skladnik[4],
        .zdrowotne = skladnik[6],
        .zaliczka = {2, 6},
        .wlasneDzialalnosci = {{3, 1, 4, dane[23], skladnik[7], 4},
                               {3, 10, 4, dane[27], skladnik[10], 5},
                               {3, 19, 4, dane[31], skladnik[13], 6},
                               {3, 28, 4, dane[35], skladnik[16], 7}},
    };
}

// What the simplified sheets share; each has a file of its own.
OpisPit5 prosty(int rodzaj, const QString &nazwa, int ikona, const QString &plik) {
    return {
        .rodzaj = rodzaj,
        .edycja = 2012,
        .nazwa = nazwa,
        .ikona = ikona,
        .liniowy = rodzaj == 16,
        .strony = 2,
        .pliki = {{&Z::FormData, {plik, najmniejProstego}}},
        .zapis = {{1, 1, 24, {&Z::FormData, 300, 1}}},
    };
}

} // namespace

const OpisPit5 &formularzPit5() {
    static const OpisPit5 opis = pit5();
    return opis;
}
const OpisPit5 &formularzPit5L() {
    static const OpisPit5 opis = pit5L();
    return opis;
}
const OpisPit5 &prostyPit5() {
    static const OpisPit5 opis = prosty(15, "PIT-5", 245, "Pit5_Prosty.dat");
    return opis;
}
const OpisPit5 &prostyPit5L() {
    static const OpisPit5 opis = prosty(16, "PIT-5L", 246, "Pit5L_Prosty.dat");
    return opis;
}

const std::vector<const OpisPit5 *> &formularzePit5() {
    static const std::vector<const OpisPit5 *> wszystkie = {&formularzPit5(), &formularzPit5L(),
                                                            &prostyPit5(), &prostyPit5L()};
    return wszystkie;
}

const OpisPit5 *otwartyPit5() {
    if (zmienne().JestFormularz)
        for (const OpisPit5 *opis : formularzePit5())
            if (opis->rodzaj == zmienne().FormWersja)
                return opis;
    return nullptr;
}

MiejsceRoku OpisPit5::miejsce(int strona, int pole) const {
    for (const Zapis &z : zapis)
        if (z.strona == strona && pole >= z.pole && pole < z.pole + z.ile)
            return z.miejsce[pole - z.pole];
    return {};
}

// ---- Rows

// Every copy of the attachment has two pages, and 40 places a month.
static int kopia(const OpisPit5 &opis, int strona) {
    return (strona - opis.strony - 1) / 2 * 40;
}
MiejsceRoku OpisPit5::daneZalacznika(int strona, int numer) const {
    return {&Z::FormDataAd, 100, kopia(*this, strona) + numer};
}
MiejsceRoku OpisPit5::skladnikZalacznika(int strona, int numer) const {
    return {&Z::FormSDataAd, 100, kopia(*this, strona) + numer};
}

std::vector<int> OpisPit5::zalaczniki(int ileStron) const {
    std::vector<int> pierwsze;
    for (int strona = strony + 1; strona < ileStron; strona += 2)
        pierwsze.push_back(strona);
    return pierwsze;
}

std::vector<WierszPit5> OpisPit5::dzialalnosci(int ileStron) const {
    std::vector<WierszPit5> wiersze = wlasneDzialalnosci;
    for (int strona : zalaczniki(ileStron)) {
        for (int i = 0; i < 5; ++i)
            wiersze.push_back({strona, 7 + 9 * i, 4, daneZalacznika(strona, 3 + 4 * i),
                               skladnikZalacznika(strona, 1 + 3 * i), 21 + i});
        wiersze.push_back({strona + 1, 1, 4, daneZalacznika(strona, 23), skladnikZalacznika(strona, 16), 26});
    }
    return wiersze;
}

std::vector<WierszPit5> OpisPit5::najem(int ileStron) const {
    std::vector<WierszPit5> wiersze = wlasnyNajem;
    for (int strona : zalaczniki(ileStron))
        for (int i = 0; i < 6; ++i)
            wiersze.push_back({strona + 1, 14 + 7 * i, 2, daneZalacznika(strona, 27 + 2 * i),
                               skladnikZalacznika(strona, 19 + 3 * i), 27 + i});
    return wiersze;
}

// ---- The simplified sheets

MiejsceRoku miejsceProstego(int wiersz, int pole) {
    const MiejsceRoku wPoprzednich{&Z::FormData, 300, 100 + 9 * (wiersz - 1)};
    if (pole == 5)
        return {&Z::FormData, 300, 279 + wiersz};
    // The last place belongs to the mark of the first row, too. That mark is kept there; the income of the
    // last row follows from its revenue and costs.
    if (wiersz == wierszyProstego && pole == polWierszaProstego)
        return {};
    return wPoprzednich[pole < 5 ? pole : pole - 1];
}

// ---- Settlement periods

int miesiecyOkresu() {
    const int sposob = zmienne().FormSposobRozliczaniaPodatkuDochodowego;
    return sposob == 0 ? 1 : sposob == 1 ? 3 : 6;
}

int poprzedniOkres(int miesiac) {
    return (miesiac - 1) / miesiecyOkresu() * miesiecyOkresu();
}
