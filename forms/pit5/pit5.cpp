// The PIT-5: income tax by the scale on business and on what is let.
#include "forms/pit5/podatek.h"

using Z = ZmienneFormularza;

// The pages carry the results from step to step: p() writes a field that a later w() reads, so the
// sections have to be worked out in this order. It ends with the tax in field 1 of page 3, where
// obliczZaliczke starts.
static void oblicz(const Obliczenie &o) {
    Formularz &s1 = *o.F[1], &s2 = *o.F[2];
    const auto &zwolnione = o.opis.zwolnione;

    // C. Income and losses since the start of the year
    s1.p(17, o.suma(o.dzialalnosci, Przychod) + o.suma(zwolnione, Przychod) + o.dalszePrzychody);
    s1.p(18, o.suma(o.dzialalnosci, Koszty) + o.suma(zwolnione, Koszty));
    s1.p(21, o.suma(o.najem, Przychod));
    s1.p(22, o.suma(o.najem, Koszty));
    // Fills 19 and 20 from 17 and 18, and the next call 23 and 24 from 21 and 22. Both have to
    // precede the totals below, which add up those fields as well.
    dochodLubStrata(s1, 17);
    dochodLubStrata(s1, 21);
    // Income and loss are added up separately, so the loss of one source does not reduce the
    // income of the other: a business loss of 300 and an income of 1000 from letting give 1000 in
    // field 27 and 300 in field 28, not 700.
    for (int kolumna = 0; kolumna < 4; ++kolumna)
        s1.p(25 + kolumna, s1.w(17 + kolumna) + s1.w(21 + kolumna));

    // D. Exempt income and losses of earlier years
    s1.p(31, odlicz(s1, {29, 30}, s1.w(27)));

    // E, F, G. Deductions from the income
    s2.p(13, odlicz(s2, {1, 2, 6, 10, 11, 12}, s1.w(31)));

    // The tax base: what is added to it first makes up for a loss from business.
    const double dochod = s1.w(19), strata = s1.w(20), dodane = s2.w(14);
    // With a business loss of 500, an addition of 800 raises the base by 300; with a loss of 900
    // it adds nothing. Only fields 19 and 20 count here, so income from letting, already in field
    // 13, is not used up by that loss.
    s2.p(15, s2.w(13) + (dochod > 0 ? dodane : strata < dodane ? dodane - strata : 0));
    wpiszPodatek(o, s2, 16, s2.w(15));

    // J. Deductions from the tax
    double podatek = s2.w(16);
    // Without the limit the fields stay as entered and the difference may fall below zero: a tax
    // of 100 less 150 hands -50 to nzero. With it, odlicz shortens the fields themselves to what
    // the tax can bear.
    if (zmienne().Pit5BrakOgraniczania)
        for (int pole : {17, 18, 19, 23})
            podatek -= s2.w(pole);
    else
        podatek = odlicz(s2, {17, 18, 19, 23}, podatek);
    o.F[3]->nzero(1, podatek);
    obliczZaliczke(o);
}

const OpisPit5 &formularzPit5() {
    constexpr MiejsceRoku dane{&Z::FormData, 80, 0}, skladnik{&Z::FormSData, 55, 0};
    // Built at the first call and kept until the program ends, so callers may hold pointers and
    // references to it. The numbers of places say where stored years keep their amounts: a changed
    // number would make existing files read wrongly. Field 13 of page 3 is marked as typed,
    // because obliczZaliczke may shorten it on the page while the year has to keep what was
    // entered.
    static const OpisPit5 opis{
        .rodzaj = 1,
        .edycja = 2007,
        .nazwa = "PIT-5",
        .ikona = 129,
        .strony = {"PIT5-1", "PIT5-2", "PIT5-3", "PIT5-4"},
        .pliki = {{&Z::FormData, {"Pit5_14.dat", 20000}},
                  {&Z::FormSData, {"Pit5_14s.dat", 20000}},
                  {&Z::FormDataAd, {"Pit5A_7.dat", 20000}},
                  {&Z::FormSDataAd, {"Pit5A_7s.dat", 20000}}},
        .podatnik =
            {.NIP = 1, .urzad = 3, .rok = 2, .nazwa = {4, 5, 11, 12, 13, 14, 15, 16}, .tytul = {4, 5}},
        .doZaplaty = {3, 16},
        .zapis = {{2, 3, 3, dane[1]},
                  {2, 7, 3, dane[4]},
                  {2, 12, 1, dane[55]},
                  {2, 14, 1, dane[7]},
                  {2, 16, 1, dane[56]},
                  {2, 20, 3, dane[8]},
                  {3, 2, 1, dane[57]},
                  {3, 4, 8, dane[11]},
                  {3, 12, 1, dane[58]},
                  {3, 13, 1, dane[19], true},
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
        .przenoszone = {{3, 2, 3}, {3, 12, 13}},
        .znaki = dane[68],
        .wlasneDzialalnosci = {{3, 18, 4, dane[22], skladnik[23], 15},
                               {3, 27, 4, dane[26], skladnik[26], 16},
                               {3, 36, 4, dane[60], skladnik[45], 41},
                               {3, 45, 4, dane[64], skladnik[48], 42}},
        .wlasnyNajem = {{4, 33, 2, dane[48], skladnik[39], 19, 0, false},
                        {4, 40, 2, dane[50], skladnik[42], 20}},
        .zwolnione = {{4, 1, 9, dane[30], skladnik[29], 17, 2}, {4, 17, 9, dane[39], skladnik[34], 18, 2}},
        .oblicz = oblicz,
    };
    return opis;
}
