// The PIT-5L: income tax on business at the flat rate.
#include "forms/pit5/podatek.h"

using Z = ZmienneFormularza;

// Follows the form from top to bottom, as later steps read the fields that earlier ones have
// written. There is a single source of income here, so neither letting nor exempt rows are added.
static void oblicz(const Obliczenie &o) {
    Formularz &s1 = *o.F[1], &s2 = *o.F[2];

    // C. Income or loss since the start of the year
    s1.p(17, o.suma(o.dzialalnosci, Przychod) + o.dalszePrzychody);
    s1.p(18, o.suma(o.dzialalnosci, Koszty));
    // Takes fields 17 and 18 and leaves income in 19 and loss in 20, which both the deductions and
    // the tax base read.
    dochodLubStrata(s1, 17);

    // D. Deductions from the income
    s2.p(1, odlicz(s1, {21, 22}, s1.w(19)));

    // The tax base: what is added to it first makes up for a loss.
    const double dochod = s1.w(19), strata = s1.w(20), dodane = s2.w(2);
    // Without income, a loss of 500 and an addition of 800 give a base of 300, and a loss of 900
    // gives 0. Where income and loss are both zero, the base is the addition as it stands.
    s2.p(3, dochod > 0 ? s2.w(1) + dodane : strata < dodane || strata == 0 ? dodane - strata : 0);
    wpiszPodatek(o, s2, 4, s2.w(3));

    // G. Deduction from the tax
    if (!zmienne().Pit5BrakOgraniczania)
        s2.ogr(5, s2.w(4));
    // Unless Pit5BrakOgraniczania is set, field 5 has just been cut to the tax. Otherwise a tax of
    // 100 and a deduction of 150 hand -50 to nzero.
    s2.nzero(6, s2.w(4) - s2.w(5));
    // Has to come last: it starts from field 6, the one named in .zaliczka.
    obliczZaliczke(o);
}

const OpisPit5 &formularzPit5L() {
    constexpr MiejsceRoku dane{&Z::FormData, 60, 0}, skladnik{&Z::FormSData, 50, 0};
    // Field 18 of page 2 is the reduction that the user types: the year keeps it as entered,
    // though the page may show less after obliczZaliczke has limited it.
    static const OpisPit5 opis{
        .rodzaj = 3,
        .edycja = 2007,
        .nazwa = "PIT-5L",
        .ikona = 130,
        .liniowy = true,
        .strony = {"PIT5L-1", "PIT5L-2", "PIT5L-3"},
        .pliki = {{&Z::FormData, {"Pit5L_1.dat", 20000}},
                  {&Z::FormSData, {"Pit5L_1s.dat", 20000}},
                  {&Z::FormDataAd, {"Pit5LA_7.dat", 20000}},
                  {&Z::FormSDataAd, {"Pit5LA_7s.dat", 20000}}},
        .podatnik =
            {.NIP = 1, .urzad = 3, .rok = 2, .nazwa = {4, 5, 11, 12, 13, 14, 15, 16}, .tytul = {4, 5}},
        .doZaplaty = {2, 21},
        .zapis = {{2, 1, 17, dane[1]},
                  {2, 18, 1, dane[18], true},
                  {2, 19, 4, dane[19]},
                  {3, 37, 3, dane[39]}},
        .sumowane = {{1, 21, skladnik[2], 1, "D23", skladnik[1]},
                     {1, 22, skladnik[4], 2, "D24", skladnik[3]},
                     {2, 5, skladnik[6], 3, "G29", skladnik[5]}},
        .spoleczne = skladnik[4],
        .zdrowotne = skladnik[6],
        .zaliczka = {2, 6},
        .przenoszone = {{2, 7, 8}, {2, 17, 18}},
        .znaki = dane[42],
        .wlasneDzialalnosci = {{3, 1, 4, dane[23], skladnik[7], 4},
                               {3, 10, 4, dane[27], skladnik[10], 5},
                               {3, 19, 4, dane[31], skladnik[13], 6},
                               {3, 28, 4, dane[35], skladnik[16], 7}},
        .oblicz = oblicz,
    };
    return opis;
}
