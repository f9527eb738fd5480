// The names by which the host calls the advance forms. Whatever works on the pages does nothing while another
// form is open.
#include "engine/okno.h"
#include "forms/pit5/okno.h"
#include "forms/pit5/oknoaktualizacji.h"
#include "forms/pit5/okres.h"
#include "forms/pit5/osoby.h"
#include "forms/pit5/przelew.h"
#include "forms/pit5/zalacznik.h"
#include "forms/pit5/zbieranie.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

namespace {

// The simplified sheets are called by the same names; the open one is meant.
bool pasuje(const OpisPit5 &opis, const OpisPit5 *otwarty) {
    return otwarty && (otwarty == &opis || (otwarty->prosty() && opis.prosty()));
}
template <class F> auto naOtwartym(const OpisPit5 &opis, F funkcja) {
    return [&opis, funkcja] {
        const OpisPit5 *otwarty = otwartyPit5();
        if (pasuje(opis, otwarty) && !zmienne().FormTylkoPodglad)
            funkcja(*otwarty);
    };
}

// Another month or person, none given meaning the one shown. Nothing changes when one of them is no good.
void przeczytaj(const OpisPit5 &opis, std::optional<int> miesiac, std::optional<int> osoba,
                const std::optional<ZakresAktualizacji> &aktualizacja) {
    const int m = miesiac.value_or(1), kto = osoba.value_or(zmienne().Pit5Wspolnik);
    const QString blad = kto < 1           ? "Brak wybranego wspólnika"
                         : m < 1 || m > 12 ? "Nieprawidłowy okres księgowy"
                                           : QString();
    if (blad.isEmpty())
        pokazOkres(opis, miesiac, kto, aktualizacja);
    else if (&opis == &formularzPit5())
        NIEPOWODZENIE(blad);
}

// One month alone or all of them, filled from the books before where it is asked for.
void czytaj(const OpisPit5 &opis, int miesiac, int osoba, bool aktualizuj, const ZakresAktualizacji &zakres) {
    if (const OpisPit5 *otwarty = otwartyPit5();
        pasuje(opis, otwarty) && osoba >= 1 && miesiac >= 1 && miesiac <= 12)
        pokazOkres(*otwarty, miesiac, osoba, aktualizuj ? std::optional(zakres) : std::nullopt);
}

// The open company is also known by its folder.
QString innaFirma(const QString &katalog) {
    const QString firma = katalog.isEmpty() ? QString() : sciezka(katalog, "");
    return firma == sciezka(biezaceKsiegi().KatalogKorzenia, "") ? QString() : firma;
}

// The host reads the open year by name: it is there already, unless another program has changed it since.
void wczytajPonownie(const OpisPit5 &opis) {
    const OknoFormularza *okno = zmienne().oOknoFormularza;
    const auto zmieniony = [&](const OpisPit5::Plik &plik) {
        const auto odczytany = okno->pliki.find(plik.plik.nazwa);
        return odczytany == okno->pliki.end() ||
               plik.plik.zajrzyj(odczytany->second.katalog).znak != odczytany->second.znak;
    };
    try {
        if (!okno || std::ranges::any_of(opis.pliki, zmieniony))
            wczytajRok(opis);
    } catch (const FormularzNiedostepny &powod) {
        NIEPOWODZENIE(QString::fromUtf8(powod.what()));
    }
}

void eksportujFormularz(const QString &nazwa, const OpisPit5 &opis) {
    eksportuj("AKT" + nazwa, naOtwartym(opis, aktualizujPit5));
    eksportuj("PRZELEW" + nazwa, naOtwartym(opis, przelewPit5));
    eksportuj(nazwa + "PRZECZYTAJZPLIKU", naOtwartym(opis, wczytajPonownie));
    eksportuj(nazwa + "ZAMKNIJ", naOtwartym(opis, zapiszRok));
    eksportuj(nazwa + "PRZECZYTAJ", [&opis](std::optional<int> miesiac, std::optional<int> osoba,
                                            bool poprzednie, bool aktualizuj, bool wyczysc, bool wszystkie) {
        // The pickers pass person 0 for the one shown.
        if (opis.prosty() && osoba == 0)
            osoba.reset();
        if (const OpisPit5 *otwarty = otwartyPit5(); pasuje(opis, otwarty))
            przeczytaj(*otwarty, miesiac, osoba,
                       aktualizuj ? std::optional(ZakresAktualizacji{poprzednie, wyczysc, wszystkie})
                                  : std::nullopt);
    });
    // The simplified sheets have no fifth argument, which has no meaning on the others either.
    if (opis.prosty()) {
        eksportuj(nazwa + "CZYTAJ",
                  [&opis](int miesiac, int osoba, bool rok, bool aktualizuj, bool wszystkie) {
                      czytaj(opis, miesiac, osoba, aktualizuj, {.wszystkie = wszystkie, .calyRok = rok});
                  });
        eksportuj(nazwa + "CZYTAJZKATALOGU",
                  [&opis](int miesiac, int osoba, bool rok, bool aktualizuj, const QString &katalog) {
                      czytaj(opis, miesiac, osoba, aktualizuj, {.calyRok = rok, .firma = innaFirma(katalog)});
                  });
    } else {
        eksportuj(nazwa + "CZYTAJ",
                  [&opis](int miesiac, int osoba, bool rok, bool aktualizuj, bool, bool wszystkie) {
                      czytaj(opis, miesiac, osoba, aktualizuj, {.wszystkie = wszystkie, .calyRok = rok});
                  });
        eksportuj(nazwa + "CZYTAJZKATALOGU",
                  [&opis](int miesiac, int osoba, bool rok, bool aktualizuj, bool, const QString &katalog) {
                      czytaj(opis, miesiac, osoba, aktualizuj, {.calyRok = rok, .firma = innaFirma(katalog)});
                  });
    }
}

// Only pages that are the first of an attachment.
template <class F> void eksportujZalacznik(const QString &nazwa, F funkcja) {
    eksportuj(nazwa, [funkcja](int strona) {
        const OpisPit5 *opis = otwartyPit5();
        if (opis && std::ranges::count(opis->zalaczniki(zmienne().F.dlugosc()), strona))
            funkcja(*opis, strona);
    });
}

[[maybe_unused]] const bool wyeksportowane = [] {
    const std::pair<QString, const OpisPit5 &> formularze[] = {{"PIT5", formularzPit5()},
                                                               {"PIT5L", formularzPit5L()},
                                                               {"PIT5PROSTY", prostyPit5()},
                                                               {"PIT5LPROSTY", prostyPit5L()}};
    for (const auto &[nazwa, opis] : formularze) {
        eksportuj("URUCHOM" + nazwa, [&opis](QVariant, bool podglad) { return otworzPit5(opis, podglad); });
        if (&opis != &prostyPit5L())
            eksportujFormularz(nazwa, opis);
    }
    eksportujZalacznik("PIT5ACZYTAJ", czytajZalacznik);
    eksportujZalacznik("PIT5AZAPISZ", zapiszZalacznik);
    eksportujZalacznik("PIT5APOPRAWDATY", poprawDatyZalacznika);
    Eksport("PIT5OSTRZEZENIE", PIT5OSTRZEZENIE);
    Eksport("BRAKWSPOLNIKA", BRAKWSPOLNIKA);
    // What the person shown earns in a company
    eksportuj("PIT5", [](const QString &katalog) {
        const OpisPit5 *opis = otwartyPit5();
        return odczytajFirmy({katalog}, opis && opis->liniowy)[0].dane;
    });
    return true;
}();

} // namespace
