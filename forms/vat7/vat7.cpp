/*
 * Ties the VAT-7 to the program: its kind, its family of callbacks and the names that hosts call.
 * Control comes in through an exported name or a callback of `rodzinaVat7`; the version is found
 * from the year and month or from the window, or is fixed in the name itself. The parts share the
 * state in `zmienne()`, above all whether the open return is quarterly. `ustawKwartalnie` sets
 * that flag, and the title, the printed name and the transfer read it, so it has to run before
 * them.
 */
#include "forms/vat7/vat7.h"

#include "engine/okno.h"
#include "engine/opcje.h"
#include "engine/rodzaje.h"
#include "forms/common/edeklaracja.h"
#include "forms/common/nazwy.h"
#include "forms/common/przelew.h"
#include "forms/common/zalaczniki.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat/vatzd.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/zmienne.h"

// ---- Monthly and quarterly

void ustawKwartalnie(bool kwartalnie) {
    ZmienneFormularza &z = zmienne();
    z.Vat7Kwartalnie = kwartalnie;
    // Blue for a quarter, pink for a month. The pink pair stands again in `kolory` of
    // `rodzinaVat7`, so change both together.
    z.FormSzary = z.FormSzaryK = kwartalnie ? RGB(202, 210, 242) : RGB(238, 202, 210);
    z.FormCiemny = z.FormCiemnyK = kwartalnie ? RGB(165, 170, 204) : RGB(202, 165, 170);
    // Position 4 holds the number of the period: one digit from 1 to 4 for a quarter, two digits
    // up to 12 for a month. A form without that position is left as it is.
    if (CPole *okres = z.FMapa->WezCPole(4)) {
        okres->typ = kwartalnie ? Typ::ZakresOd1 : Typ::DwieCyfry;
        okres->zakres = kwartalnie ? 4 : 12;
        okres->dl = kwartalnie ? 1 : 2;
    }
}

static bool kwartalnie(int miesiac) {
    // Looks at the books of the current year only; the flag is kept per quarter, so months 4, 5
    // and 6 give the same answer.
    return biezaceKsiegi().VAT_KW[MIESIACNAKWARTAL(miesiac)];
}

static QString tytulOkresu(int miesiac) {
    static const QString rzymskie[] = {"I", "II", "III", "IV"};
    // Goes by the flag of the open return, not by the books, so the flag must already fit
    // `miesiac`.
    if (zmienne().Vat7Kwartalnie)
        return "VAT-7K - kwartał " + rzymskie[MIESIACNAKWARTAL(miesiac) - 1];
    return "VAT-7 - " + std::as_const(host().MiesiacE)[miesiac].trimmed();
}

// The months of the year, with the quarters settled as a whole folded into one item each. An item stands for
// its first month.
ListaWyboru okresyVat7() {
    ListaWyboru okresy;
    for (int miesiac = 1; miesiac <= 12; ++miesiac) {
        const bool razem = kwartalnie(miesiac);
        okresy.dodaj(razem ? "Kwartał " + QStringList{"I", "II", "III", "IV"}[MIESIACNAKWARTAL(miesiac) - 1]
                           : std::as_const(host().MiesiacE)[miesiac].trimmed(),
                     miesiac);
        // Overwritten until the items begin after the shown month: the last one that begins no
        // later stays chosen.
        if (miesiac <= zmienne().Vat7Record)
            okresy.wybrany = int(okresy.nazwy.size());
        // A whole quarter is met only at its first month: from 4 this goes to 6, and the loop then
        // continues with 7.
        if (razem)
            miesiac += 2;
    }
    return okresy;
}

static const RejestracjaRodzaju rodzajVat7({
    .numer = Rodzaj::Vat7,
    .nazwa = "VAT-7",
    .przelew = true,
    .zalacznikiOd = 2013,
    .edeklaracja = true,
    .okresy = okresyVat7,
    .nazwaWydruku = [] { return QString(zmienne().Vat7Kwartalnie ? "VAT-7K" : "VAT-7"); },
});
static const OpcjaFirmy opcja("Vat7Firma", zmienne().Vat7Firma);

// ---- Buttons

static void otworzPrzelew(const WersjaDeklaracji &wersja, int miesiac) {
    // The family's callback gets here with any version, also one that has no position for the tax
    // to pay.
    if (!wersja.doZaplaty) {
        NIEPOWODZENIE("Nie można utworzyć przelewu dla tego formularza.");
        return;
    }
    const FormMapa &f = *zmienne().FMapa;
    const bool kwartal = zmienne().Vat7Kwartalnie;
    EDYCJAPRZELEWUPODATKI *przelew = przelewDeklaracji(wersja, miesiac);
    // Year and period come from positions 5 and 4 of the form, so the transfer bears what the
    // return itself says. For a quarter, position 4 holds 1 to 4, which is why "K" has to go with
    // it.
    przelew->ustawOkres(int(f.W(5)), kwartal ? "K" : "M", int(f.W(4)));
    przelew->ustawSymbol(kwartal ? "VAT-7/K" : "VAT-7");
}

// The addresses give the family the very variables of `zmienne()`, not copies. `przygotuj` takes
// monthly or quarterly from the books, while `ustawKwartalnie` lets the caller decide.
const RodzinaDeklaracji rodzinaVat7{
    .rodzaj = Rodzaj::Vat7,
    .nazwa = "VAT-7",
    .ikona = 124,
    .pokazany = &zmienne().Vat7Record,
    .daneFirmy = &zmienne().Vat7Firma,
    .firmaOsobyOdRekordu = 100, // hosts count on it
    .kwartalnie = kwartalnie,
    .wersja = [](int rok, int miesiac) -> const WersjaDeklaracji & { return wersjaVat7(rok, miesiac); },
    .przygotuj = [](int miesiac) { ustawKwartalnie(kwartalnie(miesiac)); },
    .ustawKwartalnie = ustawKwartalnie,
    .tytul = tytulOkresu,
    .aktualizuj = aktualizujVat7Okno,
    .przelew = [](const WersjaDeklaracji &wersja) { otworzPrzelew(wersja, zmienne().Vat7Record); },
    .edeklaracja = otworzEDeklaracje,
    .zalaczniki = menuZalacznikowOtwartej,
    .otwierana = zwiazVatZD,
    .wMiejscu = otwarteVatZD,
    .miejscaWewnatrz = miejscaVatZD,
    .kolory = {.szary = RGB(238, 202, 210), .ciemny = RGB(202, 165, 170)},
};

// ---- The way in

bool URUCHOMVAT7(QVariant, int miesiac, bool podglad) {
    // Zero or a negative month stands for the current month of the books.
    if (miesiac <= 0)
        miesiac = biezaceKsiegi().MiesiacKsiegowy;
    // Only a notice: the opening goes on with whatever version `wersjaVat7` gives for that year.
    if (biezaceKsiegi().RokKsiegowy < 2014)
        POWIADOMIENIE(
            "Formularz VAT-7 dla lat do 2013 roku jest już niedostępny. Zostanie otwarta nowsza wersja "
            "formularza.");
    return otworzZHosta(wersjaVat7(biezaceKsiegi().RokKsiegowy, miesiac), miesiac, podglad);
}

bool VAT7AKTUALIZACJAWYBIERZ(int miesiac, bool daneFirmy, std::optional<bool> vatzd) {
    const WersjaVat &wersja = wersjaVat7(biezaceKsiegi().RokKsiegowy, miesiac);
    // True means that this version is open already, and then nothing is updated; false comes after
    // the update.
    if (otwarta(wersja))
        return true;
    aktualizujVat7(miesiac, daneFirmy, vatzd);
    return false;
}

bool VAT7PRZECZYTAJWYBIERZ(int miesiac) {
    const WersjaVat &wersja = wersjaVat7(biezaceKsiegi().RokKsiegowy, miesiac);
    // As above, true means that the version was open already; `miesiac` is then not opened.
    if (otwarta(wersja))
        return true;
    otworzDeklaracje(wersja, miesiac);
    return false;
}

void AKTUALIZUJVAT7OKNO() {
    aktualizujVat7Okno(wersjaWOknie(wersjeVat7()));
}

void URUCHOMVAT7ED() {
    otworzEDeklaracje(wersjaWOknie(wersjeVat7()));
}

// ---- Exported names

static const bool nazwy = [] {
    // Runs once at program start; the constant exists for that effect. The functions exported here
    // keep references to the versions, so these have to live as long as the program.
    for (const WersjaVat *wersja : wersjeVat7()) {
        const WersjaVat &w = *wersja;
        const QString nazwa = QString("VAT7V%1").arg(w.numer);
        eksportujWersje(w, "VAT7", QString("V%1").arg(w.numer));

        eksportuj(nazwa + "USTALKWARTALNOSC", [&w](int miesiac) {
            const int okres = okresMiesiaca(rodzinaVat7, miesiac);
            // Acts only when the period of `miesiac` is the one on screen, so a call for another
            // month leaves the open return alone.
            if (doPracy(w) && otwarta(w) && okres == zmienne().Vat7Record)
                ustawOkres(w, okres);
        });
        eksportuj(nazwa + "AKTUALIZACJA", aktualizujVat7);
        // How many months it covers follows from the month.
        eksportuj(nazwa + "AKTUALIZACJAMIESIACA", [&w](int miesiac, bool daneFirmy, QVariant) {
            // In a quarter settled whole, months 4 and 5 pass 0 and month 6 passes 3, since the
            // quarter's amounts stand under its last month. A month of its own passes 1. The month
            // has to be shown first; if that fails, nothing is filled.
            const bool razem = kwartalnie(miesiac);
            return pokazWOtwartej(w, miesiac) && wypelnijVat(w, miesiac, daneFirmy,
                                                             !razem        ? 1
                                                             : miesiac % 3 ? 0
                                                                           : 3);
        });
        eksportuj(nazwa + "DECISIONMATRIX", [&w] { return regulyRejestrow(w); });
        // A version without a position for the tax to pay does not get this name at all.
        if (w.doZaplaty)
            eksportuj("PRZELEW" + nazwa, [&w](int miesiac) {
                if (otwarta(w))
                    otworzPrzelew(w, miesiac);
            });
        if (w.edeklaracja) {
            eksportuj("URUCHOM" + nazwa + "ED", [&w] { otworzEDeklaracje(w); });
            KlasaEDeklaracji(w.edeklaracja->klasa, [&w] { return std::make_shared<EDeklaracjaWersji>(w); });
        }
        // The same name takes five arguments in versions with bad-debt notices and two in the
        // others, so a caller must know which version it addresses.
        if (w.vatzd.znacznik) {
            eksportujVatZD(w, nazwa);
            eksportuj("ZALACZNIKIURUCHOM" + nazwa,
                      [&w](int okres, int ile, int pokazany, int rodzaj, QWidget *przycisk) {
                          // `pokazany` counts only when the kind on screen is the notice; for any
                          // other kind 0 is passed.
                          menuZalacznikow(w, okres, ile, rodzaj == Rodzaj::VatZD ? pokazany : 0, przycisk);
                      });
        } else {
            eksportuj("ZALACZNIKIURUCHOM" + nazwa,
                      [&w](int okres, QWidget *przycisk) { menuZalacznikow(w, okres, 0, 0, przycisk); });
        }
    }
    return true;
}();

// Serves two exported names, one for each attachment, and does nothing unless version 18 is open.
static void dostosujZalaczniki18() {
    if (otwarta(vat7v18()))
        dostosujZalaczniki(vat7v18());
}

static const Eksport eksport[] = {
    {"URUCHOMVAT7", URUCHOMVAT7},
    {"URUCHOMVAT7ED", URUCHOMVAT7ED},
    {"AKTUALIZUJVAT7OKNO", AKTUALIZUJVAT7OKNO},
    {"VAT7AKTUALIZACJAWYBIERZ", VAT7AKTUALIZACJAWYBIERZ},
    {"VAT7PRZECZYTAJWYBIERZ", VAT7PRZECZYTAJWYBIERZ},
    {"VAT7V18DOLACZODLACZVATZZ", dostosujZalaczniki18},
    {"VAT7V18DOLACZODLACZVATZT", dostosujZalaczniki18},
};
