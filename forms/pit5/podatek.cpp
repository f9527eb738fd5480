#include "forms/pit5/podatek.h"

#include "engine/pokaz.h"
#include "host/podatekdochodowy.h"
#include "host/tabela.h"
#include "host/zmienne.h"

double suma(const std::vector<WierszPit5> &wiersze, Kolumna kolumna) {
    double razem = 0;
    for (const WierszPit5 &w : wiersze)
        razem += zmienne().F[w.strona]->w(w.udzial() + kolumna);
    return razem;
}

void dochodLubStrata(Formularz &strona, int przychod) {
    const double dochod = strona.w(przychod) - strona.w(przychod + 1);
    strona.nzero(przychod + 2, dochod);
    strona.nzero(przychod + 3, -dochod);
}

double odlicz(Formularz &strona, std::initializer_list<int> pola, double kwota) {
    for (int pole : pola) {
        strona.ogr(pole, kwota);
        kwota -= strona.w(pole);
    }
    return kwota;
}

double dalszePrzychody(const OpisPit5 &opis) {
    const auto osoba = Tabela::otworz("WSPOLNIK");
    if (!osoba || !osoba->idz(zmienne().Pit5Wspolnik) || (!opis.liniowy && osoba->logiczna("POD_LIN")))
        return 0;
    double razem = 0;
    for (int miesiac = 1; miesiac <= zmienne().Pit5Record; ++miesiac)
        razem += osoba->liczba(QString("C19%1").arg(miesiac, 2, 10, QChar('0')));
    return razem;
}

void wpiszPodatek(Formularz &strona, int pole, double podstawa, bool liniowy) {
    const int rok = biezaceKsiegi().RokKsiegowy, miesiac = zmienne().Pit5Record;
    const std::optional<double> podatek =
        liniowy ? PODATEKDOCHODOWY::obliczPodatekLiniowy(podstawa, rok, miesiac)
                : PODATEKDOCHODOWY::obliczPodatek(podstawa, rok, miesiac, zmienne().CzyOdliczacKwoteWolna);
    strona.Pole[pole].editable = !podatek;
    if (podatek)
        strona.p(pole, *podatek);
}

void obliczZaliczke(const OpisPit5::Zaliczka &zaliczka) {
    Formularz &s = *zmienne().F[zaliczka.strona];
    const int podatek = zaliczka.pole, nalezna = podatek + 2;
    // What was typed is rounded to whole zlotys, too.
    for (int pole : {zaliczka.wczesniejsze(), podatek + 10, zaliczka.wczesniejszeZmniejszenia(), podatek + 14,
                     podatek + 16})
        s.p(pole, s.w(pole));
    s.nzero(nalezna, s.w(podatek) - s.w(zaliczka.wczesniejsze()));
    s.p(zaliczka.odPoczatkuRoku(), s.w(zaliczka.wczesniejsze()) + s.w(nalezna));
    s.ogr(zaliczka.zmniejszenie(), s.w(nalezna));
    s.p(zaliczka.zmniejszenie(), s.w(zaliczka.zmniejszenie()));
    s.p(podatek + 13, s.w(nalezna) - s.w(zaliczka.zmniejszenie()));
    s.p(podatek + 15, s.w(podatek + 13) + s.w(podatek + 14));
}

// ---- The whole form

namespace {

// A row as it stands in the month shown: the share of that month, and amounts since the start of the year.
void pokazKwoty(const WierszPit5 &w) {
    Formularz &strona = *zmienne().F[w.strona];
    const int miesiac = zmienne().Pit5Record, udzial = w.udzial();
    strona.p(udzial, w.skladniki.tekst(miesiac));
    strona.p(udzial + Przychod, w.skladniki[1].suma(miesiac));
    strona.p(udzial + Koszty, w.skladniki[2].suma(miesiac));
    dochodLubStrata(strona, udzial + Przychod);
    for (int i = 1; i <= w.dalsze; ++i)
        strona.p(udzial + Strata + i, w.skladniki[2 + i].suma(miesiac));
    const bool zera = strona.w(udzial) != 0;
    for (int pole = udzial + Przychod; w.zera && pole <= udzial + Strata; ++pole)
        if (std::exchange(strona.Pole[pole].zerowpis, zera) != zera)
            strona.Pole[pole].poptresc = "a"; // to be drawn anew, though its value is the same
}

void pokazKwotyZalacznika(const OpisPit5 &opis, int pierwsza) {
    Formularz &strona = *zmienne().F[pierwsza + 1];
    constexpr int razemDzialalnosci = 10, razemNajem = 56;
    const auto dzialalnosci = opis.dzialalnosciZalacznika(pierwsza), najem = opis.najemZalacznika(pierwsza);
    for (const Kolumna kolumna : {Przychod, Koszty, Dochod, Strata}) {
        strona.p(razemDzialalnosci + kolumna - 1, suma(dzialalnosci, kolumna));
        strona.p(razemNajem + kolumna - 1, suma(najem, kolumna));
    }
}

} // namespace

void przelicz(const OpisPit5 &opis) {
    const auto &F = zmienne().F;
    const int miesiac = zmienne().Pit5Record, ileStron = F.dlugosc();
    for (const auto &wiersze : {opis.dzialalnosci(ileStron), opis.najem(ileStron), opis.zwolnione})
        for (const WierszPit5 &w : wiersze)
            pokazKwoty(w);
    for (int strona : opis.zalaczniki(ileStron))
        pokazKwotyZalacznika(opis, strona);
    for (const OpisPit5::Sumowane &s : opis.sumowane)
        F[s.strona]->p(s.pole, s.kwota.suma(miesiac));
    opis.oblicz(opis);

    for (int strona : opis.zalaczniki(ileStron))
        for (int i = 1; i <= 2; ++i) // first and last day of the period
            opis.daneZalacznika(strona, i).zapisz(miesiac, F[strona]->Pole[1 + i].tresc);
    for (const OpisPit5::Zapis &z : opis.zapis)
        for (int i = 0; i < z.ile; ++i)
            z.miejsce[i].zapisz(miesiac, F[z.strona]->Pole[z.pole + i].tresc);
}

void zmianaPit5(int strona, int pole, GrupaZakladek *, bool wszystko) {
    const OpisPit5 *opis = otwartyPit5();
    if (!opis || zmienne().FormTylkoPodglad || !FORMULARZZMIANA(strona, pole, wszystko))
        return;
    const int ileStron = zmienne().F.dlugosc();
    Formularz &ta = *zmienne().F[strona];
    for (const auto &wiersze : {opis->dzialalnosci(ileStron), opis->najem(ileStron), opis->zwolnione})
        for (const WierszPit5 &w : wiersze)
            if (!wszystko && w.strona == strona && pole >= w.pole && pole < w.udzial())
                for (int miesiac = zmienne().Pit5Record; miesiac <= 12; ++miesiac)
                    for (int i = 0; i < w.opisujace; ++i)
                        w.dane[i].zapisz(miesiac, ta.Pole[w.pole + i].tresc);
    przelicz(*opis);
    ta.PrzerysujPola(wszystko, pole);
}
