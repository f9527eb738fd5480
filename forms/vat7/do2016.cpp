/*
 * Settles a VAT-7 and builds the description of its pages, its storage and its e-declaration for
 * versions that differ only in numbers. A version passes those numbers in an `OdmianaDo2016`,
 * along with its own function for the calculation. What follows the total input tax keeps the same
 * distance from it throughout, so the three functions share one list of offsets. A change to an
 * offset therefore moves the calculation, the page fields, the stored slots and the e-declaration
 * at once.
 */
#include "forms/vat7/do2016.h"

#include "forms/common/zwrot.h"

// Positions counted from the total input tax.
enum {
    // Added to the position of the input tax: if that is 50, the first relief is position 51 and
    // the amount to be paid is 53.
    Odliczenie1 = 1, // cash registers
    Odliczenie2,     // tax that is not collected
    DoZaplaty,
    Doliczenie, // cash registers, to be refunded
    Nadwyzka,
    Zwrot,
    Czesc1,
    Czesc2,
    Czesc3,
    Przeniesienie,
    // The numbering jumps here: the positions between are not used by this code.
    Przyspieszenie = 15, // the questions: a faster refund,
    VatZZ,               // and which documents are sent along
    VatZT,
    VatZD,
    IleVatZD,
    // 20 is left out. On the page the contact fields follow `IleVatZD` directly all the same, so
    // they need an entry of their own in the layout.
    Imie = 21,
    Nazwisko,
    Telefon,
    Data
};

// Takes output tax less input tax and fills in either the amount to be paid or the surplus. Output
// 1000, input 600 and a first relief of 100 leave 300 to be paid and no surplus. Output 600, input
// 1000 and 50 to be refunded for cash registers give a surplus of 450; with a refund of 200, 250
// is carried forward.
void rozliczDo2016(FormMapa &f, int nalezny, int naliczony, int zmieniona, int dopelniaDruga) {
    const int n = naliczony;
    const double nadwyzkaNaleznego = f.W(nalezny) - f.W(n);
    najwyzej(f, n + Odliczenie1, nadwyzkaNaleznego);
    // The second relief may use only what the first has left, so the first must be limited before
    // this.
    najwyzej(f, n + Odliczenie2, nadwyzkaNaleznego - f.W(n + Odliczenie1));
    if (nadwyzkaNaleznego > 0) {
        f.P(n + DoZaplaty, nadwyzkaNaleznego - f.W(n + Odliczenie1) - f.W(n + Odliczenie2));
        f.P(n + Nadwyzka, 0.0);
    } else {
        // Equal taxes come here too: nothing is to be paid, and the surplus is just the cash
        // register amount.
        f.P(n + DoZaplaty, 0.0);
        f.P(n + Nadwyzka, f.W(n + Doliczenie) - nadwyzkaNaleznego);
    }
    // The refund is held to the surplus before the rest is worked out, or the amount carried
    // forward could fall below zero.
    f.ogr(n + Zwrot, f.W(n + Nadwyzka));
    podzielZwrot(f, n + Zwrot, dopelniaDruga, dopelniaDruga + 1, zmieniona);
    f.P(n + Przeniesienie, f.W(n + Nadwyzka) - f.W(n + Zwrot));

    // The number of VAT-ZD forms goes with the answer: anything but 1 clears it, and with 1 it is
    // at least 01.
    if (f.W(n + VatZD) != 1)
        f.P(n + IleVatZD, QString());
    else if (f.W(n + IleVatZD) < 1)
        f.P(n + IleVatZD, QString("01"));
}

// Only the address of `edeklaracja` is kept, so the caller must pass an object that lives as long
// as the version.
WersjaDeklaracji wersjaDo2016(const OdmianaDo2016 &o, void (*oblicz)(FormMapa &, int),
                              const OpisEDeklaracji &edeklaracja) {
    // Position 10 stands in field 27 of the first page, whose last four fields are the reference number and
    // three without a use. The second page begins with its third field.
    constexpr int przed10 = 17, pierwszePole = 3;
    // The last first-page field that holds a position. If `naPierwszej` were 40, position 10 would
    // stand in field 27 and position 40 in field 57, with the last four fields at 58 to 61.
    const int polNaPierwszej = o.naPierwszej + przed10;
    const int pierwsza = o.naPierwszej + 1; // position of the second page
    const int n = o.naliczony;
    // With the second page starting at position 41 and the input tax at 50, this is 69 - 41 + 1 =
    // 29: fields 3 to 31, and the contact fields from 32.
    const int ile = n + IleVatZD - pierwsza + 1; // that follow one another there
    // The slot of a second-page position, matching `zapis`, which puts field 3 at `naDrugiej`. It
    // holds up to `IleVatZD` only; from `Imie` on it would be one too high, because position n +
    // 20 has no field.
    const auto miejsce = [&](int pozycja) { return o.naDrugiej + pozycja - pierwsza; };
    const auto uklad = [](const char *formularz, int numer, int strona) {
        return QString("%1-%2-%3").arg(formularz).arg(numer).arg(strona);
    };
    // Positions and slots stand side by side here: `doZaplaty` and `pozycja` are positions, while
    // `naNastepny`, `flaga` and `ile` in `vatzd` are slots and go through `miejsce`. The last four
    // fields of the first page are stored apart from the rest, in the further block. The second
    // page is stored as one run, the four contact fields included.
    return {
        .rodzina = &rodzinaVat7,
        .numer = o.numer,
        .kwartalna = o.kwartalna,
        .znacznik = o.znacznik,
        .strony = {{uklad("VAT7", o.numer, 1), uklad("VAT7K", o.kwartalna, 1)},
                   {uklad("VAT7", o.numer, 2), uklad("VAT7K", o.kwartalna, 2)}},
        .pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                    {.od = 2, .ile = 1, .strona = 1, .pole = polNaPierwszej + 1},
                    {.od = 4, .ile = 4, .strona = 1, .pole = 2},
                    {.od = 8, .ile = 1, .strona = 1, .pole = 8},
                    {.od = 9, .ile = 1, .strona = 1, .pole = 12},
                    {.od = 9, .ile = 1, .strona = 1, .pole = 13, .czesc = 2},
                    {.od = 10, .ile = o.naPierwszej - 9, .strona = 1, .pole = 10 + przed10},
                    {.od = pierwsza, .ile = ile, .strona = 2, .pole = pierwszePole},
                    {.od = n + Imie, .ile = 4, .strona = 2, .pole = pierwszePole + ile}},
        .plik = o.plik,
        .blok = o.blok,
        .zapis = {{.strona = 1, .od = 1, .ile = polNaPierwszej, .miejsce = 1},
                  {.strona = 2, .od = pierwszePole, .ile = ile + 4, .miejsce = o.naDrugiej}},
        .dalszyBlok = o.dalszyBlok,
        .dalszyZapis = {{.strona = 1, .od = polNaPierwszej + 1, .ile = 4, .miejsce = 41}},
        .zalaczniki =
            {{.zalacznik = ordZu2, .pozycja = 7, .wartosc = 2, .miejsce = o.blok - 14},
             {.zalacznik = vatZz5, .pozycja = n + VatZZ, .wartosc = 1, .miejsce = 1, .wDalszym = true},
             {.zalacznik = vatZt5, .pozycja = n + VatZT, .wartosc = 1, .miejsce = 21, .wDalszym = true}},
        .dataWNazwie = true,
        .adres = 17,
        .vatzd = {.znacznik = o.znacznik,
                  .pozycja = n + VatZD,
                  .flaga = miejsce(n + VatZD),
                  .ile = miejsce(n + IleVatZD),
                  .wiersze = o.vatzd},
        .ksiegi = {.reguly = o.reguly,
                   .sprzedazOd = 10,
                   .sprzedazDo = o.doSprzedazy,
                   .zakupyOd = pierwsza,
                   .zakupyDo = o.doZakupow,
                   .jednaEwidencja = true,
                   .reczne = o.reczne,
                   .zPoprzedniego = o.zPoprzedniego,
                   .tylkoPoprzedni = true,
                   .imie = n + Imie,
                   .nazwisko = n + Nazwisko,
                   .telefon = n + Telefon,
                   .data = n + Data,
                   .kontaktZCzesci = true,
                   .urzadFirmy = true,
                   .domyslnieNie = {n + Przyspieszenie, n + VatZZ, n + VatZT, n + VatZD},
                   .bezPytan = true},
        .naNastepny = miejsce(n + Przeniesienie),
        .doZaplaty = n + DoZaplaty,
        .oblicz = oblicz,
        .liczonaPrzyPokazaniu = false,
        .edeklaracja = &edeklaracja,
    };
}

// Takes the positions of the tax, the surplus and the amount carried forward from the same offsets
// as the calculation. The first notice names the position to be paid, so it changes with
// `naliczony`: 50 gives position 53. The monthly and the quarterly form have numbers of their own.
OpisEDeklaracji edeklaracjaDo2016(const OdmianaDo2016 &o) {
    // The part that all the namespaces below begin with.
    const QString typy = "/xml/schematy/dziedzinowe/mf/";
    return {
        .klasa = QString("EDeklaracjaVat7v%1").arg(o.numer),
        .miesieczna = {"VAT-7", o.numer, "1-0E", {}},
        .kwartalna = {"VAT-7K", o.kwartalna, "1-0E", {}},
        .przestrzenie = {{"etd", typy + "2011/06/21/eD/DefinicjeTypy/"},
                         {"vzt", typy + "2012/08/28/eD/VATZT/"},
                         {"vzz", typy + "2012/08/28/eD/VATZZ/"},
                         {"vzd", typy + "2013/01/10/eD/VATZD/"},
                         {"zzu", typy + "2011/10/07/eD/ORDZU/"}},
        .pouczenia = {},
        .pouczenie1 =
            QString("W przypadku niewpłacenia w obowiązującym terminie kwoty z poz. %1 lub wpłacenia "
                    "jej w niepełnej wysokości, niniejsza deklaracja stanowi podstawę do wystawienia "
                    "tytułu wykonawczego zgodnie z przepisami ustawy z dnia 17 czerwca 1966 r. o "
                    "postępowaniu egzekucyjnym w administracji (Dz. U. z 2014 r. poz. 1619, z późn. "
                    "zm.).")
                .arg(o.naliczony + DoZaplaty),
        .pouczenie2 =
            "Za podanie nieprawdy lub zatajenie prawdy i przez to narażenie podatku na uszczuplenie "
            "grozi odpowiedzialność przewidziana w Kodeksie karnym skarbowym.",
        .REGON = true,
        .podatek = o.naliczony + DoZaplaty,
        .nadwyzka = o.naliczony + Nadwyzka,
        .doPrzeniesienia = o.naliczony + Przeniesienie,
        .zalaczniki = {{"EDeklaracjaVatZZv5v2012", "1-0E", vatZz5},
                       {"EDeklaracjaVatZTv5v2012", "1-0E", vatZt5},
                       {"EDeklaracjaVatZDv1v2013", "1-0E"},
                       {"EDeklaracjaOrdZUv2v2012", "2-0E", ordZu2}},
    };
}
