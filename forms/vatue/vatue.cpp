/*
 * Connects the VAT-UE with the host: it describes the family of its versions and registers, under
 * the names the host calls, the functions that open, fill and review them. A call by the family's
 * name leaves the version to be chosen by year and month, while a name with "V3" or the like goes
 * straight to that version. The registration runs while static objects are initialised, before any
 * call can come. The month, the sheet and the view are shared through `zmienne()`.
 */
#include "forms/vatue/vatue.h"

#include "edeclaration/interfejs.h"
#include "engine/rodzaje.h"
#include "forms/vatue/klienci.h"
#include "forms/zestawienia/edeklaracja.h"
#include "forms/zestawienia/nazwy.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/eksport.h"
#include "host/tekst.h"
#include "host/zmienne.h"

// From the fourth version on the menu lists sheets of one form. The third has three further forms
// instead, each with a count of its own.
static void arkusze(const WersjaZestawienia &wersja) {
    const ZmienneFormularza &z = zmienne();
    if (wersja.numer > 3) {
        menuArkuszy(wersja, z.VatUERecord, liczbaArkuszy(wersja, z.VatUERecord), z.VatUEForm,
                    z.FormPrzyciskZalaczniki);
        return;
    }
    // The counts stand in the order of `arkuszeVatUE3`: A, B, C.
    std::array<int, 3> ile{};
    for (size_t i = 0; i < ile.size(); ++i)
        ile[i] = ileDalszych(*arkuszeVatUE3()[i], z.VatUERecord);
    menuArkuszyVatUE3(z.VatUERecord, ile, z.FormPrzyciskZalaczniki);
}

// Holds addresses inside `zmienne()`, not values, so whoever uses the family sees the current
// month. The sheets of the third version copy this description and share those addresses.
const RodzinaZestawienia &rodzinaVatUE() {
    static const RodzinaZestawienia rodzina{
        .rodzaj = Rodzaj::VatUE,
        .nazwa = "VAT-UE",
        .ikona = 127,
        .miesiac = &zmienne().VatUERecord,
        .kwartalnie = &zmienne().VatUEKwartalnie,
        .proponowaneDane = &zmienne().VatUEFirma,
        .daneFirmy = &zmienne().Vat7Firma,
        .wersja = wersjaVatUE,
        .arkusze = arkusze,
    };
    return rodzina;
}

// ---- The way in

static bool URUCHOMVATUE(QVariant, std::optional<int> miesiac, bool podglad, std::optional<int> arkusz) {
    return otworzZHosta(rodzinaVatUE(), miesiac, podglad, arkusz);
}

// A further sheet of the third version, in its own window.
template <size_t ktory>
static bool otworzArkusz(QVariant, std::optional<int> miesiac, std::optional<int> numer, bool podglad) {
    // The number comes before `podglad` here, but after it in `URUCHOMVATUE`; the host has to pass
    // them in that order.
    const WersjaZestawienia &czesc = *arkuszeVatUE3()[ktory];
    const int arkusz = numer.value_or(1);
    // A number out of range opens sheet 1: with five sheets allowed, 7 does so.
    return otworzZHosta(czesc, miesiac, podglad,
                        arkusz >= 1 && arkusz <= czesc.najwiecejArkuszy() ? arkusz : 1);
}

// The year is that of the books now open; the host gives only the month.
static int VATUEWERSJA(int miesiac) {
    return wersjaVatUE(biezaceKsiegi().RokKsiegowy, miesiac).numer;
}

// A missing document, one of another class or a missing window is passed over without a message.
static void sprawdzZHosta(const std::shared_ptr<Obiekt> &dokument, EDeklaracjaInterfejs *okno) {
    if (const auto *deklaracja = dynamic_cast<const EDeklaracja *>(dokument.get()); deklaracja && okno)
        sprawdzKlientow(*deklaracja, *okno);
}

// The names with and without "V3" lead to the same functions, as only that version has these
// sheets.
static const Eksport eksport[] = {
    {"URUCHOMVATUE", URUCHOMVATUE},
    {"URUCHOMVATUEA", otworzArkusz<0>},
    {"URUCHOMVATUEB", otworzArkusz<1>},
    {"URUCHOMVATUEC", otworzArkusz<2>},
    {"URUCHOMVATUEAV3", otworzArkusz<0>},
    {"URUCHOMVATUEBV3", otworzArkusz<1>},
    {"URUCHOMVATUECV3", otworzArkusz<2>},
    {"VATUEWERSJA", VATUEWERSJA},
    {"VATUEWYPELNIJWIERSZEINTERFEJSUSPRAWDZPOZYCJE", sprawdzZHosta},
};

// ---- Names made from the descriptions

// One document of a client, added to the lists of an update that the host keeps. Gives the next free place.
static int dodajWiersz(QVariantList &kraje, QVariantList &numery, QVariantList &kwoty, int wolny,
                       double kwota, const QString &kraj, const QString &numer) {
    // `wolny` counts from 1, so the places before it are filled: with 3 the indexes 0 and 1 are
    // searched. A client found there gets the amount added and takes no new place.
    for (int i = 0; i < wolny - 1 && i < kraje.size(); ++i)
        if (kraje[i] == kraj && numery.value(i) == numer) {
            kwoty[i] = kwoty.value(i).toDouble() + kwota;
            return wolny;
        }
    // The lists are never made longer. Without a place at `wolny` in all three of them nothing is
    // written, and the same number comes back.
    if (wolny < 1 || wolny > kraje.size() || wolny > numery.size() || wolny > kwoty.size())
        return wolny;
    kraje[wolny - 1] = kraj;
    numery[wolny - 1] = numer;
    kwoty[wolny - 1] = kwota;
    return wolny + 1;
}

// Exists for the sake of its initialiser, which registers the names; the value itself says
// nothing.
static const bool nazwy = [] {
    eksportujRodzine(rodzinaVatUE(), "VATUE");
    for (const WersjaZestawienia *ta : wersjeVatUE()) {
        // The functions registered below keep a reference to the version and are called much
        // later, so a version must live as long as the program, as the static ones in `vatUE3` and
        // `vatUE4` do.
        const WersjaZestawienia &w = *ta;
        // For version 3 this gives "VATUEV3", and from it "URUCHOMVATUEV3" and
        // "ZALACZNIKIVATUEV3".
        const QString wersja = QString("V%1").arg(w.numer), nazwa = "VATUE" + wersja;
        eksportujWersje(w, "VATUE", wersja);
        eksportujPola(w, nazwa);
        eksportujWiersze(w, nazwa);
        eksportuj("URUCHOM" + nazwa + "ED", [&w] { otworzEDeklaracje(w); });
        eksportuj("URUCHOM" + nazwa,
                  [&w](QVariant, std::optional<int> miesiac, bool podglad, std::optional<int> arkusz) {
                      return otworzZHosta(w, miesiac, podglad, arkusz);
                  });
        // The name is formed alike, but the parameters differ: three counts for the third version,
        // a count and the shown sheet for the others.
        if (w.numer == 3)
            eksportuj("ZALACZNIKI" + nazwa, [](int miesiac, int ileA, int ileB, int ileC, QVariant, QVariant,
                                               QVariant, QVariant, QWidget *przycisk) {
                menuArkuszyVatUE3(miesiac, {ileA, ileB, ileC}, przycisk);
            });
        else
            eksportuj("ZALACZNIKI" + nazwa, [&w](int miesiac, int ile, int pokazany, QWidget *przycisk) {
                menuArkuszy(w, miesiac, ile, pokazany, przycisk);
            });
    }
    for (const char *nazwa : {"VATUEDODAJWIERSZ", "VATUEV5DODAJWIERSZ"})
        eksportuj(nazwa, dodajWiersz);

    // The older documents stand in the register under the years of their schemas.
    for (const auto &[rok, w] : {std::pair("2013", &vatUE3()), {"2017", &vatUE4()}})
        KlasaEDeklaracji(QString("EDeklaracjaVatUE") + rok, [w = w] { return nowyDokument(*w); });
    Klasa("EDeklaracjaVatUEPozycja", [] { return std::make_shared<EDeklaracjaGrupa>(); });

    const char litery[] = {'A', 'B', 'C'};
    for (size_t i = 0; i < 3; ++i) {
        const WersjaZestawienia &w = *arkuszeVatUE3()[i];
        const QString formularz = QString("VATUE") + litery[i];
        eksportujWersje(w, formularz, "V3");
        eksportuj(formularz + "V3PRZECZYTAJ",
                  [&w](std::optional<int> miesiac, std::optional<bool> zapisz, std::optional<int> numer) {
                      // A wrong number becomes 1, while a missing one is passed on as missing.
                      if (numer && (*numer < 1 || *numer > w.najwiecejArkuszy()))
                          numer = 1;
                      // Does nothing unless the window of this very sheet is open.
                      if (otwarta(w))
                          pokazMiesiac(w, miesiac, zapisz.value_or(true), numer);
                  });
    }
    const auto liczba = [](int wierszy) { return [wierszy](int) { return wierszy; }; };
    eksportuj("VATUEV3LICZBAWIERSZYWGLOWNYM", liczba(12));
    // These have to match the rows in `miejsceVatUE3`.
    eksportuj("VATUEV3LICZBAWIERSZYWZALACZNIKU", [](int czesc) { return czesc == 3 ? 54 : 59; });
    // The limit there includes the form itself, which is no further sheet: 6 gives 5, and 16 gives
    // 15.
    eksportuj("VATUEV3LIMITZALACZNIKOW", [] { return vatUE3().najwiecejArkuszy() - 1; });
    // Parts count from 1, their places from 0. The function below that writes the counts uses the
    // same 100 and 50, so change both together.
    eksportuj("VATUEV3LICZBAZALACZNIKOW", [](int czesc, int miesiac) {
        return czesc >= 1 && czesc <= 3 ? ileWRoku(vatUE3(), miejsceMiesiaca(100, 50, miesiac, czesc - 1))
                                        : 0;
    });
    eksportuj("VATUEV3ZAPISZZALACZNIKIABC", [](int miesiac, int ileA, int ileB, int ileC) {
        int czesc = 0;
        for (const int ile : {ileA, ileB, ileC})
            wpiszWMiejsce(vatUE3(), miejsceMiesiaca(100, 50, miesiac, czesc++),
                          QString("%1").arg(ile, 2, 10, QChar('0')));
    });
    // Any value would do; the initialiser only needs one.
    return true;
}();
