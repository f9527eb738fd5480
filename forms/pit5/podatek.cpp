/*
 * Turns the rows and deductions of one month into figures on the pages and then has the form's own
 * oblicz derive the tax, which calls back the helpers kept here. obliczStrony sets the order:
 * rows, totals of the attachments, sums of deductions, then the tax and the advance. Intermediate
 * results live only in the fields of the pages, so a step moved forward would read figures of the
 * calculation before.
 */
#include "forms/pit5/podatek.h"

#include "host/podatekdochodowy.h"
#include "host/zmienne.h"

// Adds up what the pages show, not what the year holds, so pokazKwoty must have filled the rows
// first. The column is an offset from the field of the share: with the share in field 4, costs are
// read from field 6.
double Obliczenie::suma(const std::vector<WierszPit5> &wiersze, Kolumna kolumna) const {
    double razem = 0;
    for (const WierszPit5 &w : wiersze)
        razem += F[w.strona]->w(w.udzial() + kolumna);
    return razem;
}

void dochodLubStrata(Formularz &strona, int przychod) {
    const double dochod = strona.w(przychod) - strona.w(przychod + 1);
    strona.nzero(przychod + 2, dochod);
    strona.nzero(przychod + 3, -dochod);
}

// Of 1000, deductions of 700 and 500 take 700 and 300, and 0 is left. The field is limited before
// it is read, so that what is subtracted is what the page shows.
double odlicz(Formularz &strona, std::initializer_list<int> pola, double kwota) {
    for (int pole : pola) {
        strona.ogr(pole, kwota);
        kwota -= strona.w(pole);
    }
    return kwota;
}

void wpiszPodatek(const Obliczenie &o, Formularz &strona, int pole, double podstawa) {
    const int rok = biezaceKsiegi().RokKsiegowy;
    const std::optional<double> podatek =
        o.opis.liniowy
            ? PODATEKDOCHODOWY::obliczPodatekLiniowy(podstawa, rok, o.miesiac)
            : PODATEKDOCHODOWY::obliczPodatek(podstawa, rok, o.miesiac, zmienne().CzyOdliczacKwoteWolna);
    // This asks whether there is a result, not whether it is zero: a tax worked out as 0 still
    // locks the field. Without a result the field is not written, so the figure typed there
    // survives the calculation.
    strona.Pole[pole].editable = !podatek;
    if (podatek)
        strona.p(pole, *podatek);
}

void obliczZaliczke(const Obliczenie &o) {
    const OpisPit5::Zaliczka &zaliczka = o.opis.zaliczka;
    Formularz &s = *o.F[zaliczka.strona];
    // The official forms arrange these fields alike, so offsets from the tax reach them: podatek +
    // 15, the amount to pay, is field 16 on the PIT-5 and 21 on the PIT-5L.
    const int podatek = zaliczka.pole, nalezna = podatek + 2;
    // What was typed is rounded to whole zlotys, too.
    for (int pole : {zaliczka.wczesniejsze(), podatek + 10, zaliczka.wczesniejszeZmniejszenia(), podatek + 14,
                     podatek + 16})
        s.p(pole, s.w(pole));
    // With a tax of 900 since January and 600 due before, 300 is due now. A reduction of 400 is
    // then cut to 300, and only what podatek + 14 holds remains to be paid.
    s.nzero(nalezna, s.w(podatek) - s.w(zaliczka.wczesniejsze()));
    s.p(zaliczka.odPoczatkuRoku(), s.w(zaliczka.wczesniejsze()) + s.w(nalezna));
    s.ogr(zaliczka.zmniejszenie(), s.w(nalezna));
    s.p(zaliczka.zmniejszenie(), s.w(zaliczka.zmniejszenie()));
    s.p(podatek + 13, s.w(nalezna) - s.w(zaliczka.zmniejszenie()));
    s.p(podatek + 15, s.w(podatek + 13) + s.w(podatek + 14));
}

// ---- The whole form

namespace {

// A row as it stands in the month: the share of that month, and amounts since the start of the year.
void pokazKwoty(const Obliczenie &o, const WierszPit5 &w) {
    Formularz &strona = *o.F[w.strona];
    const int udzial = w.udzial();
    strona.p(udzial, w.skladniki.tekst(o.miesiac));
    // Of the components, 0 is the share, 1 the revenue and 2 the costs; those from 3 on fill the
    // fields after the loss.
    strona.p(udzial + Przychod, w.skladniki[1].suma(o.miesiac));
    strona.p(udzial + Koszty, w.skladniki[2].suma(o.miesiac));
    dochodLubStrata(strona, udzial + Przychod);
    for (int i = 1; i <= w.dalsze; ++i)
        strona.p(udzial + Strata + i, w.skladniki[2 + i].suma(o.miesiac));
    const bool zera = strona.w(udzial) != 0;
    // std::exchange gives the old flag, so only fields whose flag really changes are marked for
    // drawing.
    for (int pole = udzial + Przychod; w.zera && pole <= udzial + Strata; ++pole)
        if (std::exchange(strona.Pole[pole].zerowpis, zera) != zera)
            strona.Pole[pole].poptresc = "a"; // to be drawn anew, though its value is the same
}

void pokazKwotyZalacznika(const Obliczenie &o, int pierwsza) {
    // The totals stand on the second page of the attachment. As Kolumna starts at 1, they fill
    // fields 10 to 13 for business and 56 to 59 for letting.
    Formularz &strona = *o.F[pierwsza + 1];
    constexpr int razemDzialalnosci = 10, razemNajem = 56;
    const auto dzialalnosci = o.opis.dzialalnosciZalacznika(pierwsza),
               najem = o.opis.najemZalacznika(pierwsza);
    for (const Kolumna kolumna : {Przychod, Koszty, Dochod, Strata}) {
        strona.p(razemDzialalnosci + kolumna - 1, o.suma(dzialalnosci, kolumna));
        strona.p(razemNajem + kolumna - 1, o.suma(najem, kolumna));
    }
}

} // namespace

void obliczStrony(const Obliczenie &o) {
    // All rows come first, because the totals below are read from their fields.
    for (const auto *wiersze : {&o.dzialalnosci, &o.najem, &o.opis.zwolnione})
        for (const WierszPit5 &w : *wiersze)
            pokazKwoty(o, w);
    for (int strona : o.opis.zalaczniki(o.F.dlugosc()))
        pokazKwotyZalacznika(o, strona);
    // odlicz may have shortened these fields the time before. Writing the full sums again lets a
    // deduction grow back when the income rises.
    for (const OpisPit5::Sumowane &s : o.opis.sumowane)
        o.F[s.strona]->p(s.pole, s.kwota.suma(o.miesiac));
    // A preview shows what was filed, and nothing that follows from the law or the books of today.
    if (!zmienne().FormTylkoPodglad)
        o.opis.oblicz(o);
}
