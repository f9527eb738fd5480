// The simplified sheets: the advance of a person, with a row for each business and each thing that is let.
#include "forms/pit5/podatek.h"

using Z = ZmienneFormularza;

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

namespace {

constexpr int nazwa = 1, przychod = 2, koszty = 3, udzial = 4, znakNajmu = 5, spoleczne = 6, zdrowotne = 7,
              przychodOsoby = 8, kosztyOsoby = 9, dochodOsoby = 10;

// The rows of the second page, and what they amount to on the first.
void obliczWiersze(const Obliczenie &o) {
    Formularz &s1 = *o.F[1], &s2 = *o.F[2];
    // Business and what is let are two sources: the loss of one does not reduce the income of the other.
    double przychody[] = {o.dalszePrzychody, 0}, kosztyZrodel[] = {0, 0};
    double skladkiSpoleczne = 0, skladkiZdrowotne = 0;
    for (int r = 0; r < wierszyProstego * polWierszaProstego; r += polWierszaProstego) {
        s2.p(r + przychodOsoby, s2.w(r + przychod) * s2.w(r + udzial) / 100);
        s2.p(r + kosztyOsoby, s2.w(r + koszty) * s2.w(r + udzial) / 100);
        s2.p(r + dochodOsoby, s2.w(r + przychodOsoby) - s2.w(r + kosztyOsoby));
        const int zrodlo = s2.w(r + znakNajmu) == 1;
        przychody[zrodlo] += s2.w(r + przychodOsoby);
        kosztyZrodel[zrodlo] += s2.w(r + kosztyOsoby);
        skladkiSpoleczne += s2.w(r + spoleczne);
        skladkiZdrowotne += s2.w(r + zdrowotne);
    }
    s1.p(6, przychody[0] + przychody[1]);
    s1.p(7, kosztyZrodel[0] + kosztyZrodel[1]);
    const double firma = przychody[0] - kosztyZrodel[0], najem = przychody[1] - kosztyZrodel[1];
    s1.p(8, std::max(firma, 0.0) + std::max(najem, 0.0));
    s1.p(9, std::max(-firma, 0.0) + std::max(-najem, 0.0));
    s1.p(11, skladkiSpoleczne);
    s1.p(19, skladkiZdrowotne);
}

void oblicz(const Obliczenie &o) {
    obliczWiersze(o);
    Formularz &s = *o.F[1];
    if (o.opis.liniowy) {
        // The flat rate has one source of income, and neither additions nor further deductions.
        dochodLubStrata(s, 6);
        for (int pole : {12, 13, 14, 15, 20, 21})
            s.p(pole, 0);
    }
    s.nzero(16, s.w(8) - s.w(10) - s.w(11) + s.w(12) + s.w(13) - s.w(14) - s.w(15));
    s.p(17, s.w(16));
    wpiszPodatek(o, s, 18, s.w(17));
    s.nzero(22, s.w(18) - s.w(19) - s.w(20) - s.w(21));
    s.nzero(23, s.w(23));
    s.nzero(24, s.w(22) - s.w(23));
}

// The two sheets differ in the tax, and keep their years in files of their own.
OpisPit5 prosty(int rodzaj, const QString &formularz, int ikona, bool liniowy, const QString &pierwszaStrona,
                const QString &plik) {
    constexpr MiejsceRoku dane{&Z::FormData, 300, 0};
    return {
        .rodzaj = rodzaj,
        .edycja = 2012,
        .nazwa = formularz,
        .ikona = ikona,
        .liniowy = liniowy,
        .strony = {pierwszaStrona, liniowy ? "PIT5L-prosty-2" : "PIT5-prosty-2"},
        .pliki = {{&Z::FormData, {plik, 40000}}},
        .podatnik = {.NIP = 3, .urzad = 5, .rok = 1, .nazwa = {4}, .tytul = {1, 4}},
        .doZaplaty = {1, 24},
        .zapis = {{1, 1, 9, dane[1]}, {1, 10, 1, dane[10], true}, {1, 11, 14, dane[11]}},
        .przenoszone = {{1, 12, 13}, {1, 14, 15}, {1, 20, 21}, {1, 23, 24}},
        .znaki = dane[25],
        .oblicz = oblicz,
    };
}

} // namespace

const OpisPit5 &prostyPit5() {
    static const OpisPit5 opis = prosty(15, "PIT-5", 245, false, "PIT5-prosty-1", "Pit5_Prosty.dat");
    return opis;
}
const OpisPit5 &prostyPit5L() {
    static const OpisPit5 opis = prosty(16, "PIT-5L", 246, true, "PIT5L-prosty-1", "Pit5L_Prosty.dat");
    return opis;
}
