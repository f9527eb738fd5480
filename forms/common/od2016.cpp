/*
 * Adds up the totals of the VAT return and describes its positions for the e-declaration. Both
 * rest on the same numbering, so a position that moves has to be changed in both.
 */
#include "forms/common/od2016.h"

#include "forms/common/deklaracja.h"

void obliczPodatki(FormMapa &f) {
    // 12 and 14 are parts of 11 and 13.
    f.P(40, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 29, 31, 32, 34}));
    // Of a pair such as 15 and 16, the first goes into 40 and the second into this total. 38 and
    // 39 lower it: 100 in 16 and 20 in 38 leave 80.
    f.P(41, suma(f, {16, 18, 20, 24, 26, 28, 30, 33, 35, 36, 37}) - suma(f, {38, 39}));
    f.P(51, suma(f, {42, 44, 46, 47, 48, 49, 50}));
}

OpisEDeklaracji edeklaracjaOd2016() {
    using enum RodzajPozycji;
    // The ranges cover 10 to 56 without a gap or an overlap, and each `Para` range holds an even
    // count of positions. The caller gets a value of its own, which it can extend without touching
    // other versions.
    return {
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2016/01/25/eD/DefinicjeTypy/"},
                         {"tns", {}},
                         {"vzt", "/xml/schematy/dziedzinowe/mf/2016/07/29/eD/VATZT/"},
                         {"vzz", "/xml/schematy/dziedzinowe/mf/2016/08/03/eD/VATZZ/"},
                         {"vzd", "/xml/schematy/dziedzinowe/mf/2016/07/29/eD/VATZD/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2016/02/05/eD/ORDZU/"}},
        .podmiotWTypach = true,
        .REGON = true,
        .pozycje = {{10, 14, Kwota},
                    {15, 20, Para},
                    {21, 22, Kwota},
                    {23, 30, Para},
                    {31, 31, Kwota},
                    {32, 35, Para},
                    {36, 39, KwotaNieujemna},
                    {40, 41, KwotaZawsze},
                    {42, 42, KwotaNieujemna},
                    {43, 46, Para},
                    {47, 51, Kwota},
                    {52, 53, KwotaNieujemna},
                    {54, 54, KwotaNieujemnaZawsze},
                    {55, 56, KwotaNieujemna}},
        .podatek = 54,
        .zalaczniki = {{"EDeklaracjaVatZZv5v21", "2-1E", vatZz5},
                       {"EDeklaracjaVatZTv5v20", "2-0E", vatZt5},
                       {"EDeklaracjaVatZDv1v20", "2-0E"},
                       {"EDeklaracjaOrdZUv3", "1-0E", ordZu3}},
    };
}
