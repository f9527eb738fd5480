/*
 * Keeps the VAT-UEK correction in numbered slots of the year, turns it into an e-declaration and
 * back, and exports the names by which the host opens it. zRoku cuts a row into its two halves,
 * what was declared and what is right, and puts both in one group; doRoku joins them again.
 * opisVatUEK gives the versions a common start, which each then alters, and rodzinaVatUEK ties
 * them to the host's variables. During static initialisation nazwy walks through wersjeVatUEK and
 * exports the names of each version.
 */
#include "forms/vatuek/vatuek.h"

#include "engine/rodzaje.h"
#include "forms/vatue/klienci.h"
#include "forms/zestawienia/edeklaracja.h"
#include "forms/zestawienia/nazwy.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/zmienne.h"

using Sekcja = WersjaZestawienia::Sekcja;

// ---- The document

static bool jestKlient(const QStringList &komorki) {
    // Either of the first two cells is enough to count as a client; an amount alone is not.
    return !komorki[0].isEmpty() || !komorki[1].isEmpty();
}

// One row of the year becomes at most one group. Amounts typed without a client are reported in
// aUwagi, so that they do not vanish silently.
static void zRoku(const WersjaZestawienia &wersja, EDeklaracja &dokument) {
    const int miesiac = zmienne().VatUERecord;
    for (const Sekcja &sekcja : wersja.sekcje)
        for (const QStringList &wiersz :
             wierszeZRoku(wersja, sekcja, miesiac, liczbaArkuszy(wersja, miesiac))) {
            // A row holds the old entry first and the right one after it, in equal halves: 8 cells
            // give 4 and 4, the 6 of section U give 3 and 3. Both sizes leave a cell at index 2
            // for the check below.
            const QStringList bylo = wiersz.first(sekcja.komorek / 2), jest = wiersz.last(sekcja.komorek / 2);
            // Without a client the form has no place for it.
            for (const QStringList &komorki : {bylo, jest})
                if (!jestKlient(komorki) && !komorki[2].isEmpty() && komorki[2] != "0")
                    dokument.aUwagi << QString(
                                           "W części %1 pominięto \"%2\", przy czym nie podano kontrahenta")
                                           .arg(QChar('B' + sekcja.grupa))
                                           .arg(komorki[2]);
            // One client is enough to keep the row: an entry may be only withdrawn (no J half) or
            // only added (no B half).
            if (!jestKlient(bylo) && !jestKlient(jest))
                continue;
            EDeklaracjaGrupa &grupa = dokument.DodajGrupe(nazwaGrupy(sekcja.grupa));
            // The names come from the section's letter and the half, so section D gives P_DB and
            // P_DJ. A half without a client adds nothing to the group.
            for (const auto &[litera, komorki] : {std::pair("B", bylo), {"J", jest}})
                if (jestKlient(komorki))
                    dodajKlienta(grupa, "P_" + sekcja.litera + litera, komorki, true);
        }
}

// The way back from zRoku. The B half must stay in front of the J half, or the old and the right
// entry would change places in the year.
static void doRoku(const WersjaZestawienia &wersja, const EDeklaracja &dokument) {
    for (const Sekcja &sekcja : wersja.sekcje) {
        Wiersze wiersze;
        for (const EDeklaracjaGrupa *grupa : grupyKlientow(dokument, sekcja.grupa))
            wiersze.push_back(klient(*grupa, "P_" + sekcja.litera + 'B', sekcja.komorek / 2) +
                              klient(*grupa, "P_" + sekcja.litera + 'J', sekcja.komorek / 2));
        // Written once for the whole section, also when the document has no group for it and the
        // list of rows is empty.
        wpiszWiersze(wersja, sekcja, zmienne().VatUERecord, wiersze);
    }
}

// The schemas differ from version to version, while the functions that read, write and check are
// the same for them all. The result is a value, which a caller may still alter before keeping it.
OpisDokumentu dokumentVatUEK(int numer, const std::vector<OpisDokumentu::Wzor> &wzory) {
    return {.klasa = QString("EDeklaracjaVatUEKv%1").arg(numer),
            .wzory = wzory,
            .zRoku = zRoku,
            .doRoku = doRoku,
            .przeglad = sprawdzKlientow};
}

// ---- What the versions share

// A correction is of the month shown, whatever was typed there.
static void uzupelnij(const WersjaZestawienia &wersja) {
    // In a preview the period stays as the shown document gave it.
    if (!zmienne().FormTylkoPodglad)
        wpiszOkres(wersja);
}

// Until May 2020 a month has 200 slots, and every sheet the year anew.
static int miejsceNaArkuszu(const Sekcja &sekcja, int miesiac, int arkusz, int wiersz, int komorka) {
    // Twelve months of 200 slots make the 2400 of a sheet. Sheets count from 0 here, months, rows
    // and cells from 1: sheet 1, March, cell 3 gives 2400 + 400 + 2 = 2802, and row 2 of section D
    // then lands on 2802 + 17 + 8 = 2827.
    const int blok = 2400 * arkusz + (miesiac - 1) * 200 + komorka - 1;
    switch (sekcja.grupa) {
    case 1:
        return blok + 17 + 8 * (wiersz - 1);
    case 2:
        // The first row of section N stands on the first page at 65 to 72, the other five on the
        // second page from 101 to 140. Section U follows directly at 141.
        return wiersz == 1 ? blok + 65 : blok + 101 + 8 * (wiersz - 2);
    default:
        return blok + 141 + 6 * (wiersz - 1);
    }
}

// Returned by value, for the versions to change before they keep it; od is left unset here. The
// file length goes with the layout: on sheet 40 the last cell of section U in December is slot
// 96000 + 2200 + 176 = 98376, which fits in 100000, while version 5 takes 12 months of 5000 slots,
// hence 60000.
WersjaZestawienia opisVatUEK(int numer) {
    const QString uklad = QString("VATUEK-%1-").arg(numer);
    return {
        .rodzina = &rodzinaVatUEK(),
        .numer = numer,
        .znacznik = double(numer),
        .strony = {uklad + '1', uklad + '2'},
        .arkusz = &zmienne().VatUEAform,
        .pola = {.rok = 4,
                 .arkusz = 5,
                 .arkuszy = 6,
                 .urzad = 7,
                 .rodzaj = 10,
                 .firma = 14,
                 .osoba = 15,
                 .numerReferencyjny = 73},
        .kontakt = 77,
        .plik = {QString("VatUEK%1.dat").arg(numer), numer == 5 ? 60000 : 100000},
        .zapis = {{1, 1, 16, 1, 200}, {1, 73, 4, 73, 200}, {2, 77, 4, 177, 200}},
        .sekcje = {{1, "D", 8, {{1, 6, 1, 17}}},
                   {2, "N", 8, {{1, 1, 1, 65}, {2, 5, 2, 1}}},
                   {3, "U", 6, {{1, 6, 2, 41}}}},
        .arkuszPoAktualizacji = std::nullopt,
        .najwiecejArkuszy = [] { return 41; },
        .miejsce = miejsceNaArkuszu,
        .uzupelnij = uzupelnij,
    };
}

// ---- The way in

// Of a correction without further sheets the menu names the form itself.
static void menu(const WersjaZestawienia &wersja, int miesiac, int ile, int pokazany, QWidget *przycisk) {
    menuArkuszy(wersja, miesiac, ile, pokazany, przycisk, wersja.rodzina->nazwa);
}

// The family holds the function that chooses a version, not a version itself. opisVatUEK calls
// this function for its address, so building a version inside this initialiser would enter it
// again before it is finished.
const RodzinaZestawienia &rodzinaVatUEK() {
    static const RodzinaZestawienia rodzina{
        .rodzaj = Rodzaj::VatUEK,
        .nazwa = "VAT-UEK",
        .ikona = 128,
        .zakladka = "VAT-UEK strona %1",
        .miesiac = &zmienne().VatUERecord,
        .kwartalnie = &zmienne().VatUEKwartalnie,
        .proponowaneDane = &zmienne().VatUEFirma,
        .daneFirmy = &zmienne().Vat7Firma,
        .wersja = wersjaVatUEK,
        .arkusze =
            [](const WersjaZestawienia &wersja) {
                // Month and sheet are read when the menu is asked for, so it follows whatever is
                // shown at that moment.
                const ZmienneFormularza &z = zmienne();
                menu(wersja, z.VatUERecord, liczbaArkuszy(wersja, z.VatUERecord), *wersja.arkusz,
                     z.FormPrzyciskZalaczniki);
            },
    };
    return rodzina;
}

// Opens by family, whereas the names with a version number, exported below, pass one fixed
// version. The first argument is ignored.
static bool URUCHOMVATUEK(QVariant, std::optional<int> miesiac, bool podglad, std::optional<int> arkusz) {
    return otworzZHosta(rodzinaVatUEK(), miesiac, podglad, arkusz);
}

// The year is that of the open books; the caller gives only the month.
static int VATUEKWERSJA(int miesiac) {
    return wersjaVatUEK(biezaceKsiegi().RokKsiegowy, miesiac).numer;
}

static const Eksport eksport[] = {
    {"URUCHOMVATUEK", URUCHOMVATUEK},
    {"VATUEKWERSJA", VATUEKWERSJA},
};

// The value is of no interest: initialising it runs the exports once, before main or at the latest
// before this unit is used.
static const bool nazwy = [] {
    eksportujRodzine(rodzinaVatUEK(), "VATUEK");
    eksportuj("URUCHOMVATUEKED", [] {}); // each version has its own
    for (const WersjaZestawienia *ta : wersjeVatUEK()) {
        // Refers to the version object, a static that outlives the loop, so the closures below may
        // hold it by reference.
        const WersjaZestawienia &w = *ta;
        // Number 3 gives "V3" and "VATUEKV3", from which come names such as URUCHOMVATUEKV3ED.
        const QString wersja = QString("V%1").arg(w.numer), nazwa = "VATUEK" + wersja;
        eksportujWersje(w, "VATUEK", wersja);
        eksportuj("URUCHOM" + nazwa + "ED", [&w] { otworzEDeklaracje(w); });
        eksportuj("URUCHOM" + nazwa,
                  [&w](QVariant, std::optional<int> miesiac, bool podglad, std::optional<int> arkusz) {
                      return otworzZHosta(w, miesiac, podglad, arkusz);
                  });
        eksportuj("ZALACZNIKI" + nazwa, [&w](int miesiac, int ile, int pokazany, QWidget *przycisk) {
            menu(w, miesiac, ile, pokazany, przycisk);
        });
        // Version 5 has its own layout and leaves the loop body here, so the names after this
        // block exist for the earlier versions only.
        if (w.numer == 5) {
            eksportujPola(w, nazwa);
            eksportujWiersze(w, nazwa);
            // The place of a row; its cells begin there or one slot later.
            eksportuj(nazwa + "OBLICZWP", [](const QString &litera, int miesiac, int arkusz, int wiersz,
                                             int komorek) {
                // The position in "DNUC" is the section's number less one: D is 0, C is 3. A
                // letter not found gives -1, which max turns into 0, the block of D. Section C has
                // 3 rows a sheet, the others 6.
                const int grupa = std::max(0, int(QString("DNUC").indexOf(litera))),
                          wierszy = litera == "C" ? 3 : 6;
                // Sheets count from 0. Section N in March, sheet 1, row 2, 8 cells: 1000 + 10000 +
                // 1000 + (6 + 1) * 8 = 12056. It must agree with miejsceOd2020, which places the
                // same rows.
                return 1000 + (miesiac - 1) * 5000 + grupa * 1000 + (arkusz * wierszy + wiersz - 1) * komorek;
            });
            continue;
        }
        // The block of a month; with the first argument the one of the form itself.
        eksportuj(nazwa + "OBLICZWP",
                  [&w](bool glowny, std::optional<int> miesiac, std::optional<int> arkusz) {
                      const ZmienneFormularza &z = zmienne();
                      // Gives the slot just before the block, the same base as in
                      // miejsceNaArkuszu: March on sheet 2 is 400 + 4800 = 5200. Arguments left
                      // out stand for the month and sheet now shown.
                      return (miesiac.value_or(z.VatUERecord) - 1) * 200 +
                             (glowny ? 0 : 2400 * arkusz.value_or(*w.arkusz));
                  });
        eksportuj(nazwa + "ZAPISZZALACZNIKIABC", [&w](int miesiac, int ileD, int ileN, int ileU) {
            // The section that needs the most sheets decides, and there is at least one: 0, 2 and
            // 1 are written as "02", three zeros as "01".
            wpiszWMiejsce(w, miejsceMiesiaca(6, 200, miesiac),
                          QString("%1").arg(std::max({1, ileD, ileN, ileU}), 2, 10, QChar('0')));
        });
    }
    // These names go by year and rely on the order of wersjeVatUEK, with version 3 at index 0 and
    // 4 at index 1; an older one put in front would shift both. The closure copies the pointer, as
    // the loop's pair is gone when it runs.
    for (const auto &[rok, w] : {std::pair("2013", wersjeVatUEK()[0]), {"2017", wersjeVatUEK()[1]}})
        KlasaEDeklaracji(QString("EDeklaracjaVatUEK") + rok, [w = w] { return nowyDokument(*w); });
    Klasa("EDeklaracjaVatUEKPozycja", [] { return std::make_shared<EDeklaracjaGrupa>(); });
    return true;
}();
