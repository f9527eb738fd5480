#include "forms/vatuek/vatuek.h"

#include "engine/rodzaje.h"
#include "forms/zestawienia/edeklaracja.h"
#include "forms/zestawienia/nazwy.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/zmienne.h"

// Of a correction without further sheets the menu names the form itself.
static void menu(const WersjaZestawienia &wersja, int ile, int pokazany, QWidget *przycisk) {
    menuArkuszy(wersja, ile, pokazany, przycisk, wersja.rodzina->nazwa);
}

const RodzinaZestawienia &rodzinaVatUEK() {
    static const RodzinaZestawienia rodzina{
        .rodzaj = Rodzaj::VatUEK,
        .nazwa = "VAT-UEK",
        .ikona = 128,
        .zakladka = "VAT-UEK strona %1",
        .miesiac = &ZmienneFormularza::VatUERecord,
        .kwartalnie = &ZmienneFormularza::VatUEKwartalnie,
        .proponowaneDane = &ZmienneFormularza::VatUEFirma,
        .daneFirmy = &ZmienneFormularza::Vat7Firma,
        .wersja = wersjaVatUEK,
        .arkusze =
            [](const WersjaZestawienia &wersja) {
                const ZmienneFormularza &z = zmienne();
                menu(wersja, liczbaArkuszy(wersja, z.VatUERecord), z.*wersja.arkusz,
                     z.FormPrzyciskZalaczniki);
            },
    };
    return rodzina;
}

static bool URUCHOMVATUEK(QVariant, std::optional<int> miesiac, bool podglad, std::optional<int> arkusz) {
    return otworzZHosta(rodzinaVatUEK(), miesiac, podglad, arkusz);
}

static int VATUEKWERSJA(int miesiac) {
    return wersjaVatUEK(biezaceKsiegi().RokKsiegowy, miesiac).numer;
}

static const Eksport eksport[] = {
    {"URUCHOMVATUEK", URUCHOMVATUEK},
    {"VATUEKWERSJA", VATUEKWERSJA},
};

static const bool nazwy = [] {
    eksportujRodzine(rodzinaVatUEK(), "VATUEK");
    eksportuj("URUCHOMVATUEKED", [] {}); // each version has its own
    for (const WersjaZestawienia *ta : wersjeVatUEK()) {
        const WersjaZestawienia &w = *ta;
        const QString wersja = QString("V%1").arg(w.numer), nazwa = "VATUEK" + wersja;
        eksportujWersje(w, "VATUEK", wersja);
        eksportuj("URUCHOM" + nazwa + "ED", [&w] { otworzEDeklaracje(w); });
        eksportuj("URUCHOM" + nazwa,
                  [&w](QVariant, std::optional<int> miesiac, bool podglad, std::optional<int> arkusz) {
                      return otworzZestawienie(
                          w, miesiac, zmienne().JestFormularz ? zmienne().FormTylkoPodglad : podglad, arkusz);
                  });
        eksportuj("ZALACZNIKI" + nazwa, [&w](QVariant, int ile, int pokazany, QWidget *przycisk) {
            menu(w, ile, pokazany, przycisk);
        });
        if (w.numer == 5) {
            eksportujPola(w, nazwa);
            eksportujWiersze(w, nazwa);
            // The place of a row; its cells begin there or one slot later.
            eksportuj(nazwa + "OBLICZWP", [](const QString &litera, int miesiac, int arkusz, int wiersz,
                                             int komorek) {
                const int grupa = std::max(0, int(QString("DNUC").indexOf(litera))),
                          wierszy = litera == "C" ? 3 : 6;
                return 1000 + (miesiac - 1) * 5000 + grupa * 1000 + (arkusz * wierszy + wiersz - 1) * komorek;
            });
            continue;
        }
        // The block of a month; with the first argument the one of the form itself.
        eksportuj(nazwa + "OBLICZWP",
                  [&w](bool glowny, std::optional<int> miesiac, std::optional<int> arkusz) {
                      const ZmienneFormularza &z = zmienne();
                      return (miesiac.value_or(z.VatUERecord) - 1) * 200 +
                             (glowny ? 0 : 2400 * arkusz.value_or(z.*w.arkusz));
                  });
        eksportuj(nazwa + "ZAPISZZALACZNIKIABC", [](int miesiac, int ileD, int ileN, int ileU) {
            zmienne().FormData[(miesiac - 1) * 200 + 6] =
                QString("%1").arg(std::max({1, ileD, ileN, ileU}), 2, 10, QChar('0'));
        });
    }
    for (const auto &[rok, w] : {std::pair("2013", wersjeVatUEK()[0]), {"2017", wersjeVatUEK()[1]}})
        KlasaEDeklaracji(QString("EDeklaracjaVatUEK") + rok, [w = w] { return nowyDokument(*w); });
    Klasa("EDeklaracjaVatUEKPozycja", [] { return std::make_shared<EDeklaracjaGrupa>(); });
    return true;
}();
