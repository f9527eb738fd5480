// The window of one bad-debt notice. It takes the place of its return's window but works on that return's
// year: what is typed here is saved there.
#include "engine/okno.h"
#include "edeclaration/edeklaracja.h"
#include "engine/okresy.h"
#include "engine/pokaz.h"
#include "engine/rodzaje.h"
#include "engine/uklad.h"
#include "forms/common/deklaracja.h"
#include "forms/vatzd/wiersze.h"
#include "host/eksport.h"
#include "host/siec.h"
#include "host/tekst.h"
#include "host/zmienne.h"

namespace {

// Indexed from 0, while pages count from 1.
const QString uklady[] = {"VATZD-1-1", "VATZD-1-2"};

// The first page repeats the taxpayer and the period of the return.
void wypelnijStrony(const WersjaVat &glowna, int okres) {
    ZmienneFormularza &z = zmienne();
    // Finds a cell of the return's taxpayer block for the given period. Access is const, so that a
    // mere look cannot change FormData.
    const auto zGlownej = [&](int pozycja, int czesc = 1) {
        return std::as_const(
            z.FormData)[poczatekBloku(glowna, okres) + miejscePodatnika(glowna, pozycja, czesc)];
    };
    // The same cell holds month or quarter. It goes to one field, and the other is emptied so that
    // no earlier value stays there.
    const bool kwartalnie = zaKwartal(glowna);
    // Tells where the name is taken from: kind 1 uses the first part of position 9, any other kind
    // the second.
    const QString rodzaj = zGlownej(8);
    z.F[1]
        ->p(1, zGlownej(1))
        .p(2, kwartalnie ? QString() : zGlownej(4))
        .p(3, kwartalnie ? zGlownej(4) : QString())
        .p(4, QString("%1").arg(biezaceKsiegi().RokKsiegowy, 4, 10, QChar('0')))
        .p(5, QString("%1").arg(z.VatZDForm, 2, 10, QChar('0')))
        .p(6, rodzaj)
        .p(7, zGlownej(9, wartosc(rodzaj) == 1 ? 1 : 2));
    przeczytajWiersze(glowna, okres, z.VatZDForm, *z.F[2]);
}

// Shows a notice, after saving unless told otherwise: a call with only a period, as the host
// makes, saves first. Without a period or a number the present one stays.
void pokazZawiadomienie(std::optional<int> nowyOkres, std::optional<bool> zapisz = {},
                        std::optional<int> numer = {}) {
    ZmienneFormularza &z = zmienne();
    // A preview is filled by its own function and never reaches the saving below.
    if (z.FormTylkoPodglad) {
        if (const auto wypelnij = z.FormWypelnijPodglad)
            wypelnij();
        return;
    }
    const WersjaVat *glowna = glownaVatZD();
    if (!glowna || !otwarteVatZD(*glowna) || !doPracy(*glowna))
        return;
    // Saving comes before the period or number changes. If it fails, the window stays on what has
    // not been saved.
    if (zapisz.value_or(true)) {
        zglosEdytowane();
        if (!zapiszRok(*glowna))
            return;
    }
    const RodzinaDeklaracji &rodzina = *glowna->rodzina;
    // A reference to the return's own variable, so turning the notice turns the return with it.
    int &okres = *rodzina.pokazany;
    if (nowyOkres) {
        if (*nowyOkres < 1 || *nowyOkres > rodzina.okresy)
            return;
        // okresMiesiaca has the last word on the period, so the lines below use okres and not the
        // argument.
        okres = okresMiesiaca(rodzina, *nowyOkres);
        z.Vat7Kwartalnie = rodzina.kwartalnie && rodzina.kwartalnie(okres);
    }
    // A number out of range falls back to the first notice.
    if (numer)
        z.VatZDForm = *numer >= 1 && *numer <= najwiecejVatZD ? *numer : 1;
    z.FormMiesiacObecny = okres;
    bezInnegoOkresu(*glowna, okres, [&] { wypelnijStrony(*glowna, okres); });
    if (z.oOknoFormularza)
        z.oOknoFormularza->setWindowTitle(QString("VAT-ZD - %1 nr %2")
                                              .arg(rodzina.okresy == 4 ? QString("kwartał %1").arg(okres)
                                                                       : host().MiesiacE[okres].trimmed())
                                              .arg(z.VatZDForm));
    if (z.PrzeczytajForm)
        narysujStrone();
}

// Takes over an edited field. Nothing happens in a preview or when FORMULARZZMIANA declines the
// change.
void zmiana(int numer, int pole, GrupaZakladek *, bool wszystko = false) {
    ZmienneFormularza &z = zmienne();
    if (z.FormTylkoPodglad || !FORMULARZZMIANA(numer, pole, wszystko))
        return;
    if (const WersjaVat *glowna = glownaVatZD(); glowna && numer == 2) {
        const int okres = *glowna->rodzina->pokazany;
        // The rows are stored and read back at once, so the page shows them as the year now holds
        // them. Only the second page has rows to store.
        zapiszWiersze(*glowna, okres, z.VatZDForm, *z.F[2]);
        przeczytajWiersze(*glowna, okres, z.VatZDForm, *z.F[2]);
    }
    z.F[numer]->PrzerysujPola(wszystko, pole);
}

} // namespace

// Opens a notice in the window's place for the given period. It returns false without a linked
// return, for a period out of range, for a version that has no notices, and when the user may not
// enter.
bool URUCHOMVATZD(QWidget *, int okres, int numer) {
    const WersjaVat *glowna = glownaVatZD();
    if (!glowna || okres < 1 || okres > glowna->rodzina->okresy)
        return false;
    // A preview keeps the version of its document; otherwise the version is chosen again for the
    // year of the books and the period.
    const bool podglad = wPracy(*glowna) && zmienne().FormTylkoPodglad;
    // The host may have turned to a year with another version of the return.
    if (!podglad)
        glowna = &vat(glowna->rodzina->wersja(biezaceKsiegi().RokKsiegowy, okres));
    if (!glowna->vatzd.znacznik)
        return false;
    // Who may not open it keeps the return that is open.
    if (std::unique_ptr<QLockFile> zajete; !otwarteVatZD(*glowna) && !wejdzDoOkna("VAT-ZD", zajete))
        return false;
    const auto obsluga = [](int strona, int pole, GrupaZakladek *Z) { zmiana(strona, pole, Z); };
    OpisFormularza opis{
        .rodzaj = Rodzaj::VatZD,
        .edycja = 2013,
        .tytul = "VAT-ZD",
        .ikona = 124,
        .strony = {{uklady[0], "VAT-ZD strona 1", obsluga}, {uklady[1], "VAT-ZD strona 2", obsluga}},
        .dlugoscDanych = 100000,
        .ostatniOkres = glowna->rodzina->okresy,
        .kolory = {.szary = RGB(222, 222, 222),
                   .ciemny = RGB(175, 175, 175),
                   .kolor = RGB(0, 0, 200),
                   .kolor2 = RGB(255, 255, 100)},
    };
    // The order matters: zwiazVatZD sets the notice number to 1, so the number asked for is put in
    // after it.
    opis.przygotuj = [glowna, okres, numer] {
        zwiazVatZD(*glowna);
        *glowna->rodzina->pokazany = okres;
        zmienne().VatZDForm = numer;
    };
    // The first page only repeats the return's data, so none of its fields can be edited; they are
    // changed in the return.
    opis.mapa = [] {
        zmienne().FMapa = nullptr;
        for (CPole &pole : zmienne().F[1]->Pole)
            pole.editable = false;
    };
    opis.wczytaj = [glowna, okres, numer] {
        // The year has just been read from the file, hence the false: there is nothing to save
        // before the first showing.
        wczytajRok(*glowna);
        pokazZawiadomienie(okres, false, numer);
    };
    opis.zapisz = [glowna] { return zapiszRok(*glowna); };
    // Turning to another period keeps the notice number and saves first, by the default of
    // pokazZawiadomienie.
    opis.przeczytaj = [](std::optional<int> nowy, int) { pokazZawiadomienie(nowy); };
    opis.aktualizuj = [glowna] { glowna->rodzina->aktualizuj(*glowna); };
    return otworzFormularz(opis, podglad);
}

// A notice has no period of its own: its return takes its place first.
static void zmienOkres() {
    const WersjaVat *glowna = glownaVatZD();
    // The kind of form is checked after opening, so the host is not asked to change the month
    // while a notice is still the open form.
    if (glowna && otworzDeklaracje(*glowna, *glowna->rodzina->pokazany) &&
        zmienne().FormWersja != Rodzaj::VatZD)
        FORMULARZZMIENMIESIAC();
}

static const RejestracjaRodzaju rodzajVatZD({
    .numer = Rodzaj::VatZD,
    .nazwa = "VAT-ZD",
    .zmienOkres = zmienOkres,
});

// ---- Exported names

namespace {

bool uruchom(QVariant, std::optional<int> okres, std::optional<int> numer) {
    return URUCHOMVATZD(nullptr, okres.value_or(biezaceKsiegi().MiesiacKsiegowy), numer.value_or(1));
}
// Fills the pages from the year and does no more: no saving, no new title, no redrawing.
void czytaj(QVariant, QVariant) {
    if (const WersjaVat *glowna = glownaVatZD(); glowna && otwarteVatZD(*glowna) && doPracy(*glowna))
        wypelnijStrony(*glowna, *glowna->rodzina->pokazany);
}
// The template argument is the page number from 1, so zrob<2> takes uklady[1].
template <int strona> std::shared_ptr<Formularz> zrob(GrupaZakladek *Z, Zakladka *Zz) {
    return nowaStrona(uklady[strona - 1], Z, Zz,
                      [](int numer, int pole, GrupaZakladek *ta) { zmiana(numer, pole, ta); });
}
template <int strona> void rysuj(Formularz *cel) {
    if (cel)
        rysujUklad(*cel, uklady[strona - 1]);
}
// The host may call this at any time, so it first makes sure that the notice is open and at work,
// which zmiana itself does not check.
void zmianaZNazwy(int numer, int pole, GrupaZakladek *Z, bool wszystko) {
    if (const WersjaVat *glowna = glownaVatZD(); glowna && otwarteVatZD(*glowna) && doPracy(*glowna))
        zmiana(numer, pole, Z, wszystko);
}

} // namespace

static const Eksport eksport[] = {
    {"URUCHOMVATZD", uruchom},
    {"URUCHOMVATZDWERSJA2013", uruchom},
    {"VATZDWERSJA2013PRZECZYTAJ", pokazZawiadomienie},
    {"VATZDWERSJA2013CZYTAJ", czytaj},
    {"ZROBVATZD1WERSJA2013", zrob<1>},
    {"ZROBVATZD2WERSJA2013", zrob<2>},
    {"RYSUJVATZD1WERSJA2013", rysuj<1>},
    {"RYSUJVATZD2WERSJA2013", rysuj<2>},
    {"ZMIANAVATZD1WERSJA2013", zmianaZNazwy},
    {"ZMIANAVATZD2WERSJA2013", zmianaZNazwy},
};
