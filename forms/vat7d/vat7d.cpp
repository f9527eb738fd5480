/*
 * Connects the VAT-7D with the host program: it registers the kind of document, describes the
 * family, and exports the functions that the host calls by name. Opening and updating start from a
 * quarter, which together with the year of the books selects the version. If that version's window
 * is already open the caller goes on by itself, otherwise the right return is opened here. Names
 * for the individual versions are produced from the version list while the program loads.
 */
#include "forms/vat7d/vat7d.h"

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
#include "host/zmienne.h"

static const RejestracjaRodzaju rodzajVat7D({
    .numer = Rodzaj::Vat7D,
    .nazwa = "VAT-7D",
    .przelew = true,
    .zalacznikiOd = 2013,
    .edeklaracja = true,
    .sposobRozliczenia = [] { return 1; },
});
static const OpcjaFirmy opcja("Vat7DFirma", zmienne().Vat7DFirma);

// The addresses of the shown quarter and of the company option are taken once, when this object is
// built, so `zmienne()` has to return the same object for the whole run. Periods here are
// quarters, 1 to 4; whatever needs a month must convert, as the transfer does: quarter 2 becomes
// month 6.
const RodzinaDeklaracji rodzinaVat7D{
    .rodzaj = Rodzaj::Vat7D,
    .nazwa = "VAT-7D",
    .ikona = 125,
    .okresy = 4,
    .pokazany = &zmienne().Vat7DRecord,
    .daneFirmy = &zmienne().Vat7DFirma,
    .firmaOsobyOdRekordu = 1,
    .biezacy = [] { return MIESIACNAKWARTAL(biezaceKsiegi().MiesiacKsiegowy); },
    .wersja = [](int rok, int kwartal) -> const WersjaDeklaracji & { return wersjaVat7D(rok, kwartal); },
    .tytul = [](int kwartal) { return QString("VAT-7D - kwartał %1").arg(kwartal); },
    .aktualizuj = aktualizujVat7DOkno,
    // The owner who pays is that of the quarter's last month.
    .przelew = [](const WersjaDeklaracji &wersja) { przelewDeklaracji(wersja, 3 * zmienne().Vat7DRecord); },
    .edeklaracja = otworzEDeklaracje,
    .zalaczniki = menuZalacznikowOtwartej,
    .otwierana = zwiazVatZD,
    .wMiejscu = otwarteVatZD,
    .kolory = {.szary = RGB(238, 202, 210), .ciemny = RGB(202, 165, 170)},
};

// ---- The way in

bool URUCHOMVAT7D(QVariant, bool podglad) {
    const int kwartal = rodzinaVat7D.biezacy();
    return otworzZHosta(wersjaVat7D(biezaceKsiegi().RokKsiegowy, kwartal), kwartal, podglad);
}

// True means that the right window is open and the caller should carry on. False means that the
// task was taken over here; it says nothing about success, since the result of the update is not
// passed on.
bool VAT7DAKTUALIZACJAWYBIERZ(int kwartal, bool daneFirmy, std::optional<bool> vatzd) {
    const WersjaVat &wersja = wersjaVat7D(biezaceKsiegi().RokKsiegowy, kwartal);
    if (otwarta(wersja))
        return true;
    aktualizujVat7D(kwartal, daneFirmy, vatzd);
    return false;
}

// The preview test has to come first. Otherwise the version would be worked out from the year of
// the books, and a return filed in a different version would be replaced in the window.
bool VAT7DPRZECZYTAJWYBIERZ(int kwartal) {
    // A preview shows a filed return in the version it was filed in, whatever the accounting period.
    if (zmienne().FormTylkoPodglad && zmienne().oOknoFormularza)
        return true;
    const WersjaVat &wersja = wersjaVat7D(biezaceKsiegi().RokKsiegowy, kwartal);
    if (otwarta(wersja))
        return true;
    otworzDeklaracje(wersja, kwartal);
    return false;
}

void AKTUALIZUJVAT7DOKNO() {
    aktualizujVat7DOkno(wersjaWOknie(wersjeVat7D()));
}

void URUCHOMVAT7DED() {
    otworzEDeklaracje(wersjaWOknie(wersjeVat7D()));
}

// ---- Exported names

static const bool nazwy = [] {
    // Version 5 gets names such as VAT7DWERSJA5AKTUALIZACJA and PRZELEWVAT7DWERSJA5. The lambdas
    // refer to the version objects without copying them, so these must live as long as the
    // exported names.
    for (const WersjaVat *wersja : wersjeVat7D()) {
        const WersjaVat &w = *wersja;
        const QString numer = QString("WERSJA%1").arg(w.numer), nazwa = "VAT7D" + numer;
        eksportujWersje(w, "VAT7D", numer);
        eksportuj(nazwa + "AKTUALIZACJA", aktualizujVat7D);
        // Unlike the name above, this one works only in this version's own window: if the quarter
        // cannot be shown there, nothing is filled and the result is false.
        eksportuj(nazwa + "AKTUALIZACJAKWARTALU", [&w](int kwartal, bool daneFirmy, int ileMiesiecy) {
            return pokazWOtwartej(w, kwartal) && wypelnijVat(w, kwartal, daneFirmy, ileMiesiecy);
        });
        eksportuj(QString("VAT7DV%1DECISIONMATRIX").arg(w.numer), [&w] { return regulyRejestrow(w); });
        // The argument is a month, not a quarter, and nothing happens unless this version is open.
        eksportuj("PRZELEW" + nazwa, [&w](int miesiac) {
            if (otwarta(w))
                przelewDeklaracji(w, miesiac);
        });
        eksportuj("ZALACZNIKIURUCHOM" + nazwa,
                  [&w](int kwartal, int ile, int pokazany, int rodzaj, QWidget *przycisk) {
                      menuZalacznikow(w, kwartal, ile, rodzaj == Rodzaj::VatZD ? pokazany : 0, przycisk);
                  });
        // A version filed on paper, such as version 5, has no description and gets neither the
        // name nor the class.
        if (w.edeklaracja) {
            eksportuj("URUCHOM" + nazwa + "ED", [&w] { otworzEDeklaracje(w); });
            KlasaEDeklaracji(w.edeklaracja->klasa, [&w] { return std::make_shared<EDeklaracjaWersji>(w); });
        }
    }
    return true;
}();

// The explanation of a correction under the name that all versions answer to.
template <void (*funkcja)(const WersjaDeklaracji &, const WersjaDeklaracji::Dolaczany &)> void naOrdZu() {
    // The first attachment of each version must be its ORD-ZU, since it is picked by place and not
    // by kind. With no VAT-7D open, the call does nothing.
    for (const WersjaVat *wersja : wersjeVat7D())
        if (otwarta(*wersja))
            funkcja(*wersja, wersja->zalaczniki.front());
}

static const Eksport eksport[] = {
    {"PRZEPISZVAT7DWERSJA2ORDZU", naOrdZu<przepiszPodatnika>},
    {"WYPELNIJVAT7DWERSJA2ORDZU", naOrdZu<wypelnijZalacznik>},
    {"ZMIANAVAT7DWERSJA2ORDZU", naOrdZu<zapiszZalacznik>},
    {"URUCHOMVAT7D", URUCHOMVAT7D},
    {"URUCHOMVAT7DED", URUCHOMVAT7DED},
    {"AKTUALIZUJVAT7DOKNO", AKTUALIZUJVAT7DOKNO},
    {"VAT7DAKTUALIZACJAWYBIERZ", VAT7DAKTUALIZACJAWYBIERZ},
    {"VAT7DPRZECZYTAJWYBIERZ", VAT7DPRZECZYTAJWYBIERZ},
};
