// The VAT-9M, whatever the version: the tax on services bought abroad, and on purchases whose buyer accounts
// for it, of those who file no other VAT return.
#include "engine/opcje.h"
#include "engine/rodzaje.h"
#include "forms/common/deklaracja.h"
#include "forms/vat9m/wersje.h"
#include "host/zmienne.h"

// One object for all versions: opisVat9M builds each description on it, and the exports at the end
// of the file use it too. .wersja leads back from a year and month to the version in force.
static const RodzinaDeklaracji &rodzina() {
    static const RodzinaDeklaracji ta{
        .rodzaj = Rodzaj::Vat9M,
        .nazwa = "VAT-9M",
        .ikona = 269,
        .pokazany = &zmienne().Vat9MRecord,
        .daneFirmy = &zmienne().Vat9MFirma,
        .wersja = [](int rok, int miesiac) -> const WersjaDeklaracji & {
            return obowiazujaca(wersjeVat9M(), rok, miesiac);
        },
        .przygotuj = przygotujMiesiac,
        .aktualizuj = aktualizujMiesiacOkno,
        .edeklaracja = otworzEDeklaracje,
        .otwierana = zostawSladOtwarcia,
    };
    return ta;
}

// Adds up the tax halves of the four pairs 10 to 17: 23 in 11 and 8 in 13 give 31. Nothing is
// deducted, so there is no excess to carry forward.
static void oblicz(FormMapa &f, int) {
    ustalCelZlozenia(f);
    f.P(18, suma(f, {11, 13, 15, 17}));
}

// 24 is the last position, the date. A version with another layout, such as 7, replaces parts of
// the result.
WersjaDeklaracji opisVat9M(int numer, WersjaDeklaracji::Poczatek od) {
    WersjaDeklaracji wersja = opisMiesiecznej(rodzina(), numer, od, 24);
    wersja.podpis = {.imie = 20, .nazwisko = 21, .email = 22, .telefon = 23, .data = 24};
    wersja.oblicz = oblicz;
    return wersja;
}

std::vector<OpisPozycji> skladaneVat9M() {
    using enum RodzajPozycji;
    // 20 and 21, the name of the person signing, have no row.
    return {{10, 17, Para}, {18, 18, KwotaZawsze}, {19, 19, Wybor}, {22, 23, Tekst}, {24, 24, DataWpisana}};
}

// Fills the date from the filed return, for instance P_24, but only while no valid signing date is
// known. Text that is not an ISO date gives an invalid QDate.
void pokazDateWypelnienia(const WersjaDeklaracji &wersja, const EDeklaracja &deklaracja) {
    const int data = wersja.podpis.data;
    if (!zmienne().FormEdeklaracjaPodpisData.isValid())
        zmienne().FMapa->P(
            data, QDate::fromString(deklaracja.wartoscPozycji(QString("P_%1").arg(data)), Qt::ISODate));
}

// Makes the return a first filing before the amounts are fetched. An empty kwoty stays empty, so
// the caller can still see that there is nothing to fetch.
std::function<bool()> jakoPierwsza(const WersjaDeklaracji &wersja, std::function<bool()> kwoty) {
    if (!kwoty)
        return {};
    return [&wersja, kwoty] {
        FormMapa &f = *zmienne().FMapa;
        // Has to be tested before 7 is overwritten: once it is 1, slot 56 would never be cleared.
        if (f.W(7) == 2)
            wpiszWMiejsce(wersja, 56, {});
        f.P(7, QString("1"));
        return kwoty();
    };
}

static const RejestracjaRodzaju rodzaj({.numer = Rodzaj::Vat9M, .nazwa = "VAT-9M", .edeklaracja = true});
// Ties the choice in Vat9MFirma to an option of the company, which is why opening a VAT-9M doesn't
// reset it as opening a VAT-8 does.
static const OpcjaFirmy opcja("Vat9MFirma", zmienne().Vat9MFirma);

// The initialiser is there for its effect: it registers the exports while the program loads.
static const bool nazwy = [] {
    eksportujMiesieczna(rodzina(), "VAT9M", wersjeVat9M());
    return true;
}();
