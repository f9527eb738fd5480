/*
 * Holds what all versions of the VAT-12 share: the table of the family, the sums, the reading of
 * the sales register and the description from which each version starts. An update first reads the
 * register and gets back a function; called later, that function writes into the form kept in
 * zmienne().FMapa, where the tax and the amount due are then worked out. Each version takes the
 * common description once and replaces what differs, so a change here reaches every version that
 * keeps the field. Static initialisers export the functions by name when the program starts.
 */
#include "forms/vat12/vat12.h"

#include "engine/rodzaje.h"
#include "forms/common/aktualizacja.h"
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/common/miesieczna.h"
#include "forms/common/nazwy.h"
#include "forms/common/przelew.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/oknomodalne.h"
#include "host/stawkivat.h"
#include "host/zmienne.h"

static void otworzPrzelew(const WersjaDeklaracji &wersja, int miesiac) {
    const FormMapa &f = *zmienne().FMapa;
    EDYCJAPRZELEWUPODATKI *przelew = przelewDeklaracji(wersja, miesiac);
    // The period comes from the form itself, year in position 5 and month in position 4, and not
    // from the argument.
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
    .pokazany = &zmienne().Vat7Record,
    .daneFirmy = &zmienne().Vat12Firma,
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
    // Every number outside 1 to 12, the default 0 included, means the accounting month. The month
    // is settled first because it also decides which version opens.
    if (miesiac < 1 || miesiac > 12)
        miesiac = biezaceKsiegi().MiesiacKsiegowy;
    return otworzZHosta(rodzinaVat12.wersja(biezaceKsiegi().RokKsiegowy, miesiac), miesiac, podglad);
}

bool aktualizujVat12(const WersjaDeklaracji &wersja, int miesiac, bool daneFirmy) {
    // The version only proves that this return is open. The family is handed on, since the month
    // may belong to another version.
    return otwarta(wersja) && aktualizujMiesiac(rodzinaVat12, miesiac, daneFirmy);
}

// ---- What the versions share

const char oswiadczenieVat12[] = "Oświadczam, że są mi znane przepisy Kodeksu karnego skarbowego o "
                                 "odpowiedzialności za podanie danych niezgodnych z rzeczywistością.";

// ---- The sums

int stawkaRyczaltu() {
    // In percent, and chosen by the accounting year alone: version 1 was in force on both sides of
    // the change, so the version can't tell the rate.
    return biezaceKsiegi().RokKsiegowy < 2011 ? 3 : 4;
}

// Sales of 10000 at 4 percent give 400 in position 11; a deduction of 500 in 12 is cut to 400, and
// 13 becomes 0. The tax is worked out only when the sales changed, so one typed by hand survives a
// change of 11 or 12. The cut must come before the difference is taken.
void rozliczVat12(FormMapa &f, int zmieniona) {
    if (zmieniona == 10)
        f.P(11, f.W(10) * stawkaRyczaltu() / 100);
    // The second test matters when the tax is negative: with -50 in 11 and nothing in 12, the
    // deduction would otherwise turn into -50.
    if (f.W(12) > f.W(11) && f.W(12) > 0)
        f.P(12, f.T(11));
    if (zmieniona >= 10 && zmieniona <= 12)
        f.P(13, std::max(0.0, f.W(11) - f.W(12)));
}

// ---- The books

// A company that pays VAT has other sales, too; the rides are those at the flat rate. For others all their
// revenue is from rides: in the ledger columns 7 and 8, in the register of lump-sum income tax all but 5.
static bool przychod(int ksiega) {
    return biezaceKsiegi().Ryczalt ? ksiega != 5 : ksiega == 7 || ksiega == 8;
}

// Reads the register forward to its end. A company that pays VAT gets net and tax summed from the
// rows at the flat rate; for others the gross revenue is summed.
static Przejazdy przejazdy(EwidencjaVat &sprzedaz, QDate dzien) {
    Przejazdy razem;
    for (; !sprzedaz.koniec(); sprzedaz.nastepny())
        if (biezaceKsiegi().WVat) {
            razem.sprzedaz += STAWKIVAT::FieldNetto(sprzedaz, stawkaRyczaltu(), dzien);
            razem.podatek += STAWKIVAT::FieldVAT(sprzedaz, stawkaRyczaltu(), dzien);
        } else if (przychod(int(sprzedaz.liczba("KSIEGA")))) {
            razem.sprzedaz += sprzedaz.liczba("BRUTTO");
        }
    // Taken once from the whole sum and not row by row: revenue of 1000 at 4 percent gives 40.
    if (!biezaceKsiegi().WVat)
        razem.podatek = razem.sprzedaz * stawkaRyczaltu() / 100;
    return razem;
}

// Works in two steps: the register is read at once, the form is written only when the returned
// function is called. An empty function means that reading failed, and the form is then untouched.
std::function<bool()> kwotyPrzejazdow(const OkresKsiag &okres, void (*wpisz)(FormMapa &, const Przejazdy &)) {
    EwidencjaVat sprzedaz(EwidencjaVat::Sprzedaz, okres.od, okres.doDnia, "REJESTR = 1");
    const Przejazdy razem = przejazdy(sprzedaz, okres.od);
    // Asked after the loop, so that an error met while reading rows counts too and partial sums
    // don't reach the form.
    if (!sprzedaz.blad().isEmpty()) {
        NIEPOWODZENIE("Nie można wypełnić deklaracji danymi z ewidencji VAT.\r\n" + sprzedaz.blad());
        return {};
    }
    // The totals are captured by value because the register and the locals are gone when this
    // runs; the form is looked up only then.
    return [razem, wpisz] {
        FormMapa &f = *zmienne().FMapa;
        if (f.W(8) == 1)
            f.P(9, QString(), 3); // nobody was born
        wpisz(f, razem);
        return true;
    };
}

static std::function<bool()> ksiegi(const WersjaDeklaracji &, const OkresKsiag &okres) {
    return kwotyPrzejazdow(okres, [](FormMapa &f, const Przejazdy &razem) {
        f.P(10, razem.sprzedaz);
        // Naming 10 as the changed position makes the tax follow from the sales just written, not
        // from the tax summed in the register.
        rozliczVat12(f, 10);
    });
}

// ---- Who files

// Position 9 has three fields: a company; a person, "surname, first name"; and the date of birth.
static const WersjaDeklaracji::ZapisOsoby osobaZData{
    .odczytaj =
        [](const FormMapa &f) {
            // "Nowak, Jan" gives the surname before the comma and the first name after it. Without
            // a comma no name is returned, only the date of birth.
            const QString nazwa = f.T(9, 2);
            const qsizetype przecinek = nazwa.indexOf(',');
            return przecinek < 0 ? OsobaFizyczna{.dataUrodzenia = f.T(9, 3)}
                                 : OsobaFizyczna{.nazwisko = nazwa.left(przecinek).trimmed(),
                                                 .imie = nazwa.mid(przecinek + 1).trimmed(),
                                                 .dataUrodzenia = f.T(9, 3)};
        },
    .wpisz =
        [](FormMapa &f, const OsobaFizyczna &osoba) {
            f.P(9, osoba.nazwisko + ", " + osoba.imie, 2);
            f.P(9, osoba.dataUrodzenia, 3);
        },
};

static void pokazNazwe() {
    pokazNazweWgRodzaju();
    const FormMapa &f = *zmienne().FMapa;
    // Set both ways, because the same field serves companies and persons: switching back from a
    // company must bring the date back.
    f.WezCPole(9, 3)->typ = f.W(8) == 1 ? Typ::Ukryte : Typ::Data;
}

// ---- The description

WersjaDeklaracji opisVat12(int numer, WersjaDeklaracji::Poczatek od, double znacznik, const char *plik) {
    // Returned by value, so that each version can alter its own copy. An entry of pozycje maps a
    // run of positions to a run of fields: ten with six positions and field 15 puts positions 10
    // to 15 into fields 15 to 20. Position 9 needs three entries, one for each part.
    return {
        .rodzina = &rodzinaVat12,
        .numer = numer,
        .od = od,
        .znacznik = znacznik,
        .strony = {{QString("VAT12-%1-1").arg(numer)}},
        .pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                    {.od = 4, .ile = 4, .strona = 1, .pole = 2},
                    {.od = 8, .ile = 1, .strona = 1, .pole = 8},
                    {.od = 9, .ile = 1, .strona = 1, .pole = 12},
                    {.od = 9, .ile = 1, .strona = 1, .pole = 13, .czesc = 2},
                    {.od = 9, .ile = 1, .strona = 1, .pole = 14, .czesc = 3},
                    {.od = 10, .ile = 6, .strona = 1, .pole = 15},
                    {.od = 17, .ile = 2, .strona = 1, .pole = 21}},
        .plik = {plik, 20000},
        .blok = 100,
        .zapis = {{.strona = 1, .od = 1, .ile = 26, .miejsce = 1}},
        .zalaczniki = {{.zalacznik = ordZu2, .pozycja = 7, .wartosc = 2, .miejsce = 86, .takzePusty = true}},
        .skladanie = {.calyUdzial = false, .kreskiFirmy = false, .nazwiskoZostaje = true},
        .podpis = {.imie = 14, .nazwisko = 15, .telefon = 17, .data = 18},
        .osoba = &osobaZData,
        .zKsiag = ksiegi,
        .doZaplaty = 13,
        .pokazNazwe = pokazNazwe,
        .oblicz = rozliczVat12,
        .liczonaPrzyPokazaniu = false,
    };
}

// ---- Exported names

// Does the month belong to another version? Then that one's window takes the task over.
static bool przekaz(const WersjaDeklaracji &wersja, int miesiac, const QString &zadanie, bool argument) {
    // Versions are compared by address, which works because each exists once as a static object.
    // False means that the calling window keeps the task; true only says that it was passed on,
    // not that it succeeded.
    if (!otwarta(wersja) || &rodzinaVat12.wersja(biezaceKsiegi().RokKsiegowy, miesiac) == &wersja)
        return false;
    if (zadanie == "akt")
        aktualizujVat12(wersja, miesiac, argument);
    else
        pokazOkres(wersja, miesiac, argument);
    return true;
}

// The variable exists only to run this at start-up. Versions are reached through functions that
// build them on first use, so the order in which files are initialised does not matter. They live
// until the program ends, which is why the lambdas may hold references to them.
static const bool nazwy = [] {
    for (const WersjaDeklaracji *wersja : wersjeVat12()) {
        const WersjaDeklaracji &w = *wersja;
        const QString numer = w.numer == 1 ? QString("2004") : QString("V%1").arg(w.numer);
        const QString nazwa = "VAT12" + numer;
        eksportujWersje(w, "VAT12", numer);
        eksportuj(nazwa + "AKTUALIZACJA",
                  [&w](int miesiac, bool daneFirmy) { return aktualizujVat12(w, miesiac, daneFirmy); });
        eksportuj(nazwa + "AKTUALIZACJAMIESIACA", [&w](int miesiac, bool daneFirmy, std::optional<int> znak) {
            // A missing argument is not equal to 0, so only an explicit 0 makes the last parameter
            // true.
            return pokazWOtwartej(w, miesiac) && wypelnijZKsiag(w, miesiac, daneFirmy, 1, znak == 0);
        });
        eksportuj("PRZELEW" + nazwa, [&w](int miesiac) {
            if (otwarta(w))
                otworzPrzelew(w, miesiac);
        });
        eksportuj("URUCHOM" + nazwa + "ED", [&w] { otworzEDeklaracje(w); });
        if (w.numer <= 2)
            eksportuj(nazwa + "ZMIENFORMULARZ", [&w](int miesiac, const QString &zadanie, bool argument) {
                return przekaz(w, miesiac, zadanie, argument);
            });
    }
    // These two need no class of their own for the e-declaration; versions 1 and 2 register theirs
    // in their own files.
    for (const WersjaDeklaracji *wersja : {&vat12v3(), &vat12v4()})
        KlasaEDeklaracji(wersja->edeklaracja->klasa,
                         [wersja] { return std::make_shared<EDeklaracjaWersji>(*wersja); });
    return true;
}();

static const Eksport eksport("URUCHOMVAT12", URUCHOMVAT12);
