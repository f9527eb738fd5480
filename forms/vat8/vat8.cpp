// The VAT-8, whatever the version: the tax on what was bought in the EU by those who file no other VAT
// return.
#include "engine/rodzaje.h"
#include "forms/common/aktualizacja.h"
#include "forms/common/deklaracja.h"
#include "forms/vat8/wersje.h"
#include "host/eksport.h"
#include "host/tekst.h"
#include "host/zmienne.h"

static const RodzinaDeklaracji &rodzina() {
    static const RodzinaDeklaracji ta{
        .rodzaj = Rodzaj::Vat8,
        .nazwa = "VAT-8",
        .ikona = 280,
        .pokazany = &zmienne().Vat8Record,
        .daneFirmy = &zmienne().Vat8Firma,
        .wersja = [](int rok, int miesiac) -> const WersjaDeklaracji & {
            return obowiazujaca(wersjeVat8(), rok, miesiac);
        },
        .przygotuj = przygotujMiesiac,
        .aktualizuj = aktualizujMiesiacOkno,
        .edeklaracja = otworzEDeklaracje,
        .otwierana =
            [](const WersjaDeklaracji &wersja) {
                zostawSladOtwarcia(wersja);
                zmienne().Vat8Firma = false; // no option of the company keeps the choice
            },
    };
    return ta;
}

static void oblicz(FormMapa &f, int) {
    ustalCelZlozenia(f);
    // The tax, less what was paid on means of transport (20), on fuel (21) and before (22), is to be paid or
    // goes on to the next month.
    const double saldo = suma(f, {11, 13, 15, 17, 19}) - suma(f, {20, 21, 22});
    f.P(23, std::max(0.0, saldo));
    f.P(24, std::max(0.0, -saldo));
}

WersjaDeklaracji opisVat8(int numer, WersjaDeklaracji::Poczatek od) {
    WersjaDeklaracji wersja = opisMiesiecznej(rodzina(), numer, od, 30);
    wersja.podpis = {.imie = 26, .nazwisko = 27, .email = 28, .telefon = 29, .data = 30};
    wersja.oblicz = oblicz;
    return wersja;
}

std::vector<OpisPozycji> skladaneVat8() {
    using enum RodzajPozycji;
    return {{10, 19, Para},  {20, 22, KwotaNieujemna}, {23, 24, KwotaNieujemnaZawsze},
            {25, 25, Wybor}, {28, 29, Tekst},          {30, 30, DataWpisana}};
}

std::function<bool()> zNadwyzka(const WersjaDeklaracji &wersja, const OkresKsiag &okres,
                                std::function<bool()> kwoty) {
    if (!kwoty)
        return {};
    return [&wersja, okres, kwoty] {
        // The search reads earlier months from the disk.
        if (!kwoty() || !zapiszRok(wersja))
            return false;
        bool nieczytelna = false;
        wpiszPrzeniesiona(22, kwotaPrzeniesieniaVat8(okres.miesiac - 1, &nieczytelna));
        if (FormMapa &f = *zmienne().FMapa; pusty(f.T(22)))
            f.P(22, 0.0);
        if (nieczytelna)
            przypomnijOPrzeniesionej(22);
        return true;
    };
}

static const RejestracjaRodzaju rodzaj({.numer = Rodzaj::Vat8, .nazwa = "VAT-8", .edeklaracja = true});

static const bool nazwy = [] {
    eksportujMiesieczna(rodzina(), "VAT8", wersjeVat8());
    return true;
}();
