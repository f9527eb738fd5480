// VAT-7(20) and its quarterly twin VAT-7K(14), in force from November 2019 to September 2020.
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat7/wersje.h"

#include "host/komunikaty.h"
#include "host/zmienne.h"

static void oblicz(FormMapa &f, int zmieniona) {
    // C. Output tax: 12 and 14 are parts of 11 and 13
    f.P(40, suma(f, {10, 11, 13, 15, 17, 19, 21, 22, 23, 25, 27, 29, 31, 32, 34}));
    f.P(41, suma(f, {16, 18, 20, 24, 26, 28, 30, 33, 35, 36, 37}) - suma(f, {38, 39}));

    // D. Input tax
    f.P(51, suma(f, {42, 44, 46, 47, 48, 49, 50}));

    // E. What is left of the output tax: less cash registers (52), less tax not collected (53), to be paid
    // (54)
    f.ogr(52, std::max(0.0, f.W(41) - f.W(51)));
    f.ogr(53, std::max(0.0, f.W(41) - f.W(51) - f.W(52)));
    f.P(54, std::max(0.0, f.W(41) - f.W(51) - f.W(52) - f.W(53)));

    // or the excess of input tax, cash registers (55) added: refunded (57) or carried forward (62)
    f.P(56, std::max(0.0, f.W(51) - f.W(41)) + f.W(55));
    f.ogr(57, f.W(56) + f.W(55));

    // The refund goes one way only: onto the VAT account, or within 25, 60 or 180 days.
    bool wyczyszczone = false;
    if (zmieniona >= 58 && zmieniona <= 61 && f.W(zmieniona) > 0)
        for (const int sposob : {58, 59, 60, 61})
            if (sposob != zmieniona)
                wyczyszczone |= f.ogr(sposob, 0);
    f.ogr(58, f.W(57));
    f.ogr(59, f.W(57) - f.W(58));
    f.ogr(60, f.W(57) - f.W(58) - f.W(59));
    f.ogr(61, f.W(57) - f.W(58) - f.W(59) - f.W(60));
    if (wyczyszczone)
        POWIADOMIENIE("Tylko jedno z pól dotyczących zwrotu (58-61) może być wypełnione w tej samej chwili.");
    f.P(62, f.W(56) - f.W(57));

    // F. The request for the refund onto the VAT account (68) stands and falls with its amount.
    if (zmieniona != 68)
        f.P(68, QString(f.W(58) != 0 ? "1" : "0"));
    else if (f.W(68) == 0)
        f.P(58, QString());
}

static bool moznaWypelnic(int miesiac) {
    if (host().RokKsiegowy != 2020 || miesiac < 10)
        return true;
    NIEPOWODZENIE(
        zmienne().Vat7Kwartalnie
            ? "Od października 2020 obowiązuje deklaracja VAT-7K(15) będąca częścią pliku JPK_V7K. Należy "
              "złożyć tylko i wyłącznie plik JPK."
            : "Od października 2020 obowiązuje deklaracja VAT-7(21) będąca częścią pliku JPK_V7M. Należy "
              "złożyć tylko i wyłącznie plik JPK.");
    return false;
}

// What is filed, in the order of the schema. Positions 1 to 9 go into the header.
static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    static const OpisEDeklaracji opis{
        .klasa = "EDeklaracjaVat7v20",
        .miesieczna = {"VAT-7", 20, "1-0E", "/wzor/2019/11/08/8836/"},
        .kwartalna = {"VAT-7K", 14, "1-0E", "/wzor/2019/11/08/8838/"},
        .przestrzenie = {{"etd", "/xml/schematy/dziedzinowe/mf/2018/08/24/eD/DefinicjeTypy/"},
                         {"vzd", "/xml/schematy/dziedzinowe/mf/2019/02/07/eD/VATZD/"},
                         {"zzu", "/xml/schematy/dziedzinowe/mf/2018/08/24/eD/ORDZU/"}},
        .pozycje = {{10, 14, Kwota},
                    {15, 20, Para},
                    {21, 22, Kwota},
                    {23, 30, Para},
                    {31, 31, Kwota},
                    {32, 35, Para},
                    {36, 36, KwotaNieujemnaWpisana},
                    {37, 39, KwotaNieujemna},
                    {40, 41, KwotaZawsze},
                    {42, 42, Kwota},
                    {43, 46, Para},
                    {47, 51, Kwota},
                    {52, 53, KwotaNieujemna},
                    {54, 54, KwotaNieujemnaZawsze},
                    {55, 56, KwotaNieujemna},
                    {57, 57, KwotaZawsze},
                    {58, 58, KwotaZawsze, [](const FormMapa &f) { return f.W(58) != 0 || f.W(68) != 0; }},
                    {68, 68, Wybor},
                    {59, 61, Kwota},
                    {62, 62, KwotaNieujemna},
                    {63, 67, Wybor},
                    {69, 69, Wybor},
                    {70, 70, TakNie},
                    {73, 74, Tekst},
                    {75, 75, Data}},
        .nadwyzka = 56,
        .zalaczniki = {{"EDeklaracjaVatZDv1v30", "3-0E"}, {"EDeklaracjaOrdZUv3", "2-0E", ordZu3}},
    };
    return opis;
}

const WersjaDeklaracji &vat7v20() {
    static const WersjaDeklaracji wersja{
        .rodzina = &rodzinaVat7,
        .numer = 20,
        .kwartalna = 14,
        .znacznik = 2019.1,
        .strony = {{"VAT7-20-1", "VAT7K-14-1"}, {"VAT7-20-2", "VAT7K-14-2"}, {"VAT7-20-3", "VAT7K-14-3"}},
        .pozycje = {{.od = 1, .ile = 2, .strona = 1, .pole = 1},
                    {.od = 4, .ile = 5, .strona = 1, .pole = 3},
                    {.od = 9, .ile = 1, .strona = 1, .pole = 8},
                    {.od = 9, .ile = 1, .strona = 1, .pole = 9, .czesc = 2},
                    {.od = 10, .ile = 26, .strona = 1, .pole = 10},
                    {.od = 36, .ile = 33, .strona = 2, .pole = 1},
                    {.od = 69, .ile = 7, .strona = 3, .pole = 1}},
        .plik = {"Vat7v18.dat", 14440},
        .blok = 200,
        .zapis = {{.strona = 1, .od = 1, .ile = 35, .miejsce = 1},
                  {.strona = 2, .od = 1, .ile = 33, .miejsce = 36},
                  {.strona = 3, .od = 1, .ile = 7, .miejsce = 71}},
        .zalaczniki = {{.zalacznik = ordZu3, .pozycja = 7, .wartosc = 2, .miejsce = 186}},
        .vatzd = {.znacznik = 2020, .pozycja = 70, .flaga = 72, .ile = 185, .wiersze = 4000, .zKsiag = true},
        .ksiegi = {.reguly = "VAT-7_20.text",
                   .sprzedazOd = 10,
                   .sprzedazDo = 39,
                   .zakupyOd = 43,
                   .zakupyDo = 50,
                   .pusteGdyZero = 36,
                   .podzielonaPlatnosc = 69,
                   .zPoprzedniego = 42,
                   .imie = 71,
                   .nazwisko = 72,
                   .email = 73,
                   .telefon = 74,
                   .data = 75,
                   .domyslnieNie = {70}},
        .naNastepny = 62,
        .doZaplaty = 54,
        .moznaWypelnic = moznaWypelnic,
        .oblicz = oblicz,
        .edeklaracja = &edeklaracja(),
    };
    return wersja;
}
