#include "forms/vat12/vat12.h"

#include "engine/rodzaje.h"
#include "forms/common/aktualizacja.h"
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/common/miesieczna.h"
#include "forms/common/nazwy.h"
#include "forms/common/przelew.h"
#include "host/eksport.h"
#include "host/oknomodalne.h"
#include "host/zmienne.h"

static void otworzPrzelew(const WersjaDeklaracji &wersja, int miesiac) {
    const FormMapa &f = *zmienne().FMapa;
    EDYCJAPRZELEWUPODATKI *przelew = przelewDeklaracji(wersja, miesiac);
    przelew->ustawOkres(int(f.W(5)), "M", int(f.W(4)));
    przelew->ustawSymbol("VAT-12");
}

static void aktualizujOkno(const WersjaDeklaracji &wersja) {
    OknoModalne okno("Aktualizacja");
    aktualizujZOkna(okno, wersja, wersja.numer >= 3, wersja.numer == 1 ? "B.1 i B.2" : "B");
}

const RodzinaDeklaracji rodzinaVat12{
    .rodzaj = Rodzaj::Vat12,
    .nazwa = "VAT-12",
    .ikona = 126,
    .okresy = 12,
    .pokazany = &ZmienneFormularza::Vat7Record,
    .daneFirmy = &ZmienneFormularza::Vat12Firma,
    .biezacy = [] { return biezaceKsiegi().MiesiacKsiegowy; },
    .wersja = [](int rok, int miesiac) -> const WersjaDeklaracji & {
        return obowiazujaca(wersjeVat12(), rok, miesiac);
    },
    .tytul = [](int miesiac) { return "VAT-12 - " + std::as_const(host().MiesiacE)[miesiac].trimmed(); },
    .aktualizuj = aktualizujOkno,
    .przelew = [](const WersjaDeklaracji &wersja) { otworzPrzelew(wersja, zmienne().Vat7Record); },
    .edeklaracja = otworzEDeklaracje,
};

bool URUCHOMVAT12(QVariant, int miesiac, bool podglad) {
    if (miesiac < 1 || miesiac > 12)
        miesiac = biezaceKsiegi().MiesiacKsiegowy;
    return otworzZHosta(rodzinaVat12.wersja(biezaceKsiegi().RokKsiegowy, miesiac), miesiac, podglad);
}

bool aktualizujVat12(const WersjaDeklaracji &wersja, int miesiac, bool daneFirmy) {
    return otwarta(wersja) && aktualizujMiesiac(wersja, miesiac, daneFirmy);
}

// ---- Exported names

// Does the month belong to another version? Then that one's window takes the task over.
static bool przekaz(const WersjaDeklaracji &wersja, int miesiac, const QString &zadanie, bool argument) {
    if (!otwarta(wersja) || &rodzinaVat12.wersja(biezaceKsiegi().RokKsiegowy, miesiac) == &wersja)
        return false;
    if (zadanie == "akt")
        aktualizujVat12(wersja, miesiac, argument);
    else
        pokazOkres(wersja, miesiac, argument);
    return true;
}

static const bool nazwy = [] {
    const auto eksportuj = [](const QString &nazwa, auto funkcja) { Eksport(nazwa, std::function(funkcja)); };
    for (const WersjaDeklaracji *wersja : wersjeVat12()) {
        const WersjaDeklaracji &w = *wersja;
        const QString numer = w.numer == 1 ? QString("2004") : QString("V%1").arg(w.numer);
        const QString nazwa = "VAT12" + numer;
        eksportujWersje(w, "VAT12", numer);
        eksportuj(nazwa + "AKTUALIZACJA",
                  [&w](int miesiac, bool daneFirmy) { return aktualizujVat12(w, miesiac, daneFirmy); });
        eksportuj(nazwa + "AKTUALIZACJAMIESIACA", [&w](int miesiac, bool daneFirmy, std::optional<int> znak) {
            return otwarta(w) && wypelnijZKsiag(w, miesiac, daneFirmy, znak.value_or(1) ? 1 : 0);
        });
        eksportuj("PRZELEW" + nazwa, [&w](int miesiac) {
            if (otwarta(w))
                otworzPrzelew(w, miesiac);
        });
        eksportuj("URUCHOM" + nazwa + "ED", [&w] { otworzEDeklaracje(w); });
        if (w.zmieniaOkno)
            eksportuj(nazwa + "ZMIENFORMULARZ", [&w](int miesiac, const QString &zadanie, bool argument) {
                return przekaz(w, miesiac, zadanie, argument);
            });
    }
    for (const WersjaDeklaracji *wersja : {&vat12v3(), &vat12v4()})
        KlasaEDeklaracji(wersja->edeklaracja->klasa,
                         [wersja] { return std::make_shared<EDeklaracjaWersji>(*wersja); });
    return true;
}();

static const Eksport eksport("URUCHOMVAT12", URUCHOMVAT12);
