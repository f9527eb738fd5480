/*
 * Registers the functions by which the host reaches the statements, under names joined from a
 * form, a version and a page number, and copies values between pages and a year. The functions
 * hold their version or family by reference, so those descriptions must outlive the registrations.
 * Slot functions ask rokHosta() for the year at the moment of the call: it may be the open form's
 * data or a year read separately, and without one they write nothing and count 0. Slot 0 means
 * that there is no place, and writers skip it. A whole section is written through wpiszWiersze(),
 * which also clears the rows that the new list doesn't reach.
 */
#include "forms/zestawienia/nazwy.h"

#include "engine/uklad.h"
#include "forms/common/spis.h"
#include "forms/zestawienia/edeklaracja.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/tekst.h"
#include "host/zmienne.h"

using Sekcja = WersjaZestawienia::Sekcja;

// Looked up on each call, because the same month can have another version once books of another
// year are open.
static const WersjaZestawienia &wersjaMiesiaca(const RodzinaZestawienia &rodzina, int miesiac) {
    return rodzina.wersja(biezaceKsiegi().RokKsiegowy, miesiac);
}

void eksportujRodzine(const RodzinaZestawienia &rodzina, const QString &formularz) {
    eksportuj(formularz + "AKTUALIZACJA", [&rodzina](int miesiac, bool daneFirmy) {
        aktualizujZestawienie(rodzina, miesiac, daneFirmy);
    });
    // True when the open window has the version of the month; else that version takes over.
    eksportuj(formularz + "AKTUALIZACJAWYBIERZ", [&rodzina](int miesiac, bool daneFirmy) {
        if (otwarta(wersjaMiesiaca(rodzina, miesiac)))
            return true;
        aktualizujZestawienie(rodzina, miesiac, daneFirmy);
        return false;
    });
    eksportuj(formularz + "PRZECZYTAJWYBIERZ", [&rodzina](int miesiac) {
        // The version is found once, so that the one compared with the open window is also the one
        // that gets opened.
        const WersjaZestawienia &wersja = wersjaMiesiaca(rodzina, miesiac);
        if (otwarta(wersja))
            return true;
        otworzZestawienie(wersja, miesiac);
        return false;
    });
}

// ---- Window and pages

std::shared_ptr<EDeklaracja> nowyDokument(const WersjaZestawienia &w) {
    // The document keeps references to the version and to its edeklaracja, which the constructor
    // dereferences. The version must therefore have one and outlive the document.
    return std::make_shared<EDeklaracjaZestawienia>(w);
}

// For functions that work on the pages: without the version's form on them they do nothing.
template <class F> static auto naOtwartej(const WersjaZestawienia &w, F funkcja) {
    // The test runs when the function is called, not when it is registered, since another form may
    // be open by then.
    return [&w, funkcja] {
        if (otwarta(w))
            funkcja(w);
    };
}

std::vector<const WersjaZestawienia *> &spisZestawien() {
    // Built on the first call, so a registration that runs during static initialisation already
    // finds the list. The pointers don't own the versions.
    static std::vector<const WersjaZestawienia *> wszystkie;
    return wszystkie;
}

// A further sheet lives in the file and the document of its statement.
static WpisWersji wpis(const WersjaZestawienia &w, const QString &formularz, const QString &numer) {
    const RodzinaZestawienia &r = *w.rodzina;
    // Only a main version names a document class, and only a further sheet names a file here, that
    // of the statement it belongs to. The pairs under braki include pointers and functions that
    // other code uses without a test, such as r.miesiac, w.arkusz and w.miejsce.
    return {.formularz = formularz,
            .numer = numer,
            .nazwa = QString("%1(%2)").arg(r.nazwa).arg(w.numer),
            .rodzaj = r.rodzaj,
            .znacznik = double(w.numer),
            .edeklaracja = w.edeklaracja && !w.glowna ? w.edeklaracja->klasa : QString(),
            .plik = w.glowna ? QString() : w.plik.nazwa,
            .braki = brakujace({{"miesiac", r.miesiac},
                                {"kwartalnie", r.kwartalnie},
                                {"proponowaneDane", r.proponowaneDane},
                                {"daneFirmy", r.daneFirmy},
                                {"wersja", r.wersja},
                                {"arkusze", r.arkusze},
                                {"arkusz", w.arkusz},
                                {"miejsce", w.miejsce}})};
}

// Page names have the number before the version: "VATUE", "V5" and page 2 with nothing before the
// number give "ZROBVATUE2V5", while names for the whole window begin with or contain "VATUEV5".
void eksportujWersje(const WersjaZestawienia &w, const QString &formularz, const QString &wersja,
                     const QString &przedStrona) {
    spisZestawien().push_back(&w);
    // The strings are copied into the function, so it may run after this call has ended.
    wpiszDoSpisu([=, &w] { return wpis(w, formularz, wersja); });
    const QString nazwa = formularz + wersja;
    // A further sheet is updated together with its whole statement, never alone.
    const WersjaZestawienia &cala = w.glowna ? *w.glowna : w;
    eksportuj("AKTUALIZUJ" + nazwa, [&cala] { aktualizujOkno(cala); });
    eksportuj(nazwa + "CZYTAJ", naOtwartej(w, naStrony));
    // Both arguments may be left out: no zapisz counts as true, and a missing month is passed on
    // as missing.
    eksportuj(nazwa + "PRZECZYTAJ", [&w](std::optional<int> miesiac, std::optional<bool> zapisz) {
        if (otwarta(w))
            pokazMiesiac(w, miesiac, zapisz.value_or(true));
    });
    // Pages count from 1 and w.strony from 0, hence numer - 1. The functions take numer by value,
    // as the loop's variable is gone when they run.
    for (int numer = 1; numer <= int(w.strony.size()); ++numer) {
        const QString strona = formularz + przedStrona + QString::number(numer) + wersja;
        eksportuj("ZROB" + strona, [&w, numer](GrupaZakladek *Z, Zakladka *Zz) {
            return nowaStrona(
                w.strony[size_t(numer - 1)], Z, Zz,
                [&w](int ktora, int pole, GrupaZakladek *G) { zmianaStrony(w, ktora, pole, G); });
        });
        eksportuj("RYSUJ" + strona, [&w, numer](Formularz *cel) {
            if (cel)
                rysujUklad(*cel, w.strony[size_t(numer - 1)]);
        });
        // The page comes from the argument ktora, so this does the same under the name of
        // whichever page it is called by.
        eksportuj("ZMIANA" + strona, [&w](int ktora, int pole, GrupaZakladek *Z, bool wszystko) {
            if (otwarta(w))
                zmianaStrony(w, ktora, pole, Z, wszystko);
        });
    }
    // Saving, reading, the period and the document class are registered once, by the main version.
    // A further sheet needs no more than its window and page names.
    if (w.glowna)
        return;

    // Only the family is handed on, not w, so the month decides which version is updated.
    eksportuj(nazwa + "AKTUALIZACJA", [&w](int miesiac, bool daneFirmy) {
        return aktualizujZestawienie(*w.rodzina, miesiac, daneFirmy);
    });
    eksportuj(nazwa + "PRZECZYTAJZPLIKU",
              [&w](const QString &katalog) { return wczytajDlaHosta(w.plik, katalog); });
    eksportuj(nazwa + "ZAPISZ", [&w] { zapiszRok(w); });
    eksportuj(nazwa + QString("USTAWWIDOCZNOSCWGPOLA%1").arg(w.pola.rodzaj), naOtwartej(w, pokazNazwe));
    // Called for its effect: okresZestawienia() sets the family's quarterly flag, and the month it
    // returns is dropped here.
    if (w.kwartalnie)
        eksportuj(nazwa + "USTALKWARTALNOSC", [&w](int miesiac) { okresZestawienia(w, miesiac); });
    if (w.pola.arkuszy)
        eksportuj(nazwa + "LICZBAZALACZNIKOW", [&w](int miesiac) {
            // The month is tested first, because miejscePola() would compute a slot for month 13
            // just as well.
            return jestMiesiac(miesiac) ? ileWRoku(w, miejscePola(w, 1, w.pola.arkuszy, miesiac)) : 0;
        });
    if (w.edeklaracja)
        KlasaEDeklaracji(w.edeklaracja->klasa, [&w] { return nowyDokument(w); });
}

// ---- Fields and rows

int miejsceMiesiaca(int poczatek, int krok, int miesiac, int dalej) {
    // Counted in 64 bits, so large arguments can't overflow before the range is tested. A block
    // from 100 with 50 slots a month puts March at 100 + 50 * 2 = 200; month 13 gives 0.
    const qint64 miejsce = poczatek + krok * (qint64(miesiac) - 1) + dalej;
    return jestMiesiac(miesiac) && miejsce >= 1 && miejsce < 1'000'000 ? int(miejsce) : 0;
}

void przepisz(const WersjaZestawienia &w, Kierunek kierunek, int miejsce, int ile, Formularz *strona,
              int pole, bool wiersz) {
    const ZmienneFormularza &z = zmienne();
    Wartosci *rok = rokHosta(w.plik);
    // The year is protected only on the way into it: a preview may still fill its pages from the
    // year.
    if (!rok || !strona || miejsce < 1 || pole < 1 || (kierunek == Kierunek::DoRoku && z.FormTylkoPodglad))
        return;
    // Tells by address whether the page belongs to the open form. A page outside it may be filled
    // from whichever year the host has read.
    const bool otwartego = std::ranges::any_of(z.F, [&](const auto &f) { return f.get() == strona; });
    if (kierunek == Kierunek::NaStrone && otwartego && rok != &z.FormData)
        return; // the open form shows its own year
    if (rok == &z.FormData)
        zmienilHost();
    // Stops at the page's last field: with 40 fields, pole 39 and ile 5, only 40 - 39 + 1 = 2 are
    // copied. A pole past the end copies nothing.
    for (int i = 0; i < std::min(ile, strona->Pole.dlugosc() - pole + 1); ++i) {
        CPole &cel = strona->Pole[pole + i];
        if (kierunek == Kierunek::DoRoku) {
            (*rok)[miejsce + i] = cel.tresc;
            continue;
        }
        cel.tresc = wiersz ? std::as_const(*rok)[miejsce + i].trimmed() : std::as_const(*rok)[miejsce + i];
        cel.poptresc = cel.tresc; // nobody has typed it
    }
}

// The year to write into.
static Wartosci *rokDoZmiany(const WersjaZestawienia &w) {
    // May be null, which the callers test before they write. The host is told of a change only
    // when the year is the open form's own.
    Wartosci *rok = rokHosta(w.plik);
    if (rok == &zmienne().FormData)
        zmienilHost();
    return rok;
}

double liczbaZRoku(const WersjaZestawienia &w, int miejsce) {
    const Wartosci *rok = rokHosta(w.plik);
    return rok ? wartosc((*rok)[miejsce].trimmed()) : 0;
}

int ileWRoku(const WersjaZestawienia &w, int miejsce) {
    // Limited before the conversion, since a double that doesn't fit an int has no defined result.
    // Negative numbers count as 0.
    return int(std::clamp(liczbaZRoku(w, miejsce), 0.0, 1e6));
}

void wpiszWMiejsce(const WersjaZestawienia &w, int miejsce, const QString &tekst) {
    if (Wartosci *rok = rokDoZmiany(w); rok && miejsce)
        (*rok)[miejsce] = tekst;
}

void wpiszWMiejscaWierszy(const WersjaZestawienia &w, const Sekcja &sekcja, int miesiac,
                          const Wiersze &wiersze) {
    // The list replaces the whole section of the month, so a wrong month must be stopped before
    // any slot is computed.
    if (Wartosci *rok = rokDoZmiany(w); rok && jestMiesiac(miesiac))
        wpiszWiersze(w, sekcja, miesiac, wiersze, *rok);
}

// The middle part of a name and the direction it copies in; the loops below register both
// directions from one body.
static const std::pair<const char *, Kierunek> kierunki[] = {{"ZAPISZ", Kierunek::DoRoku},
                                                             {"PRZECZYTAJ", Kierunek::NaStrone}};

void eksportujPola(const WersjaZestawienia &w, const QString &nazwa) {
    // The month's own values: whom to call stands first, behind the number of sheets where there is one.
    const int strona = int(w.strony.size());
    // The step is measured as the distance between January's and February's contact slot. If these
    // are 401 and 421, krok is 20 and dodatkowe 400, and item 1 of March is 400 + 20 * 2 + 1 =
    // 441. Item 0 is the slot just before the contact.
    const int krok = miejscePola(w, strona, w.kontakt, 2) - miejscePola(w, strona, w.kontakt, 1);
    const int dodatkowe = miejscePola(w, strona, w.kontakt, 1) - 1;
    const int pierwsza = w.pola.kwartal ? 2 : 1; // fields that tell the period
    for (const auto &[rola, k] : kierunki) {
        const Kierunek kierunek = k;
        eksportuj(nazwa + rola + "DANEOSOBOWE", [&w, kierunek](int miejsce, int ile, Formularz *f, int pole) {
            przepisz(w, kierunek, miejsce, ile, f, pole);
        });
        eksportuj(nazwa + rola + "DANEDAT", [&w, kierunek, pierwsza](int miesiac, Formularz *f, int pole) {
            // The period has two slots a month from 50 on, so March has 54 and 55. Without a
            // quarter field only the first is copied.
            przepisz(w, kierunek, miejsceMiesiaca(50, 2, miesiac), pierwsza, f, pole);
        });
        eksportuj(nazwa + rola + "DANEDODATKOWE",
                  [=, &w](int miesiac, int od, int ile, Formularz *f, int pole) {
                      przepisz(w, kierunek, miejsceMiesiaca(dodatkowe, krok, miesiac, od), ile, f, pole);
                  });
        if (!w.pola.arkuszy)
            eksportuj(nazwa + rola + "ZALACZNIKI",
                      [&w, kierunek](int miesiac, int ile, Formularz *f, int pole) {
                          // April's block begins at 100 + 50 * 3 = 250. The name exists only for
                          // versions without a field for the number of sheets.
                          przepisz(w, kierunek, miejsceMiesiaca(100, 50, miesiac), ile, f, pole);
                      });
    }
    eksportuj(nazwa + "ZAPISZDANADODATKOWA", [=, &w](int miesiac, int ktora, const QString &tekst) {
        wpiszWMiejsce(w, miejsceMiesiaca(dodatkowe, krok, miesiac, ktora), tekst);
    });
}

// An unknown section counts as the first.
static const Sekcja &sekcja(const WersjaZestawienia &w, const QVariant &ktora) {
    // A letter turns into 0 as a number, so groups have to be numbered from 1 for a letter to
    // match by litera alone. The version needs at least one section, because front() is the
    // fallback.
    const auto ta = std::ranges::find_if(
        w.sekcje, [&](const Sekcja &s) { return s.litera == ktora.toString() || s.grupa == ktora.toInt(); });
    return ta == w.sekcje.end() ? w.sekcje.front() : *ta;
}

void eksportujWiersze(const WersjaZestawienia &w, const QString &nazwa) {
    if (w.pola.arkuszy)
        eksportuj(nazwa + "LICZBAWIERSZY",
                  [&w](const QVariant &ktora) { return sekcja(w, ktora).wierszy(); });
    eksportuj(nazwa + "OBLICZWP", [&w](const QVariant &ktora, int miesiac, int arkusz, int wiersz) {
        return w.miejsce(sekcja(w, ktora), miesiac, arkusz, wiersz, 1);
    });
    for (const auto &[rola, k] : kierunki) {
        const Kierunek kierunek = k;
        eksportuj(nazwa + rola + "WIERSZE", [&w, kierunek](const QVariant &ktora, int miesiac, int arkusz,
                                                           int wiersz, int ile, Formularz *strona, int pole) {
            const Sekcja &s = sekcja(w, ktora);
            // Sheets are numbered from the family's pierwszyArkusz; those after it may have
            // another number of rows.
            const int ostatni = s.wierszy(arkusz > w.rodzina->pierwszyArkusz);
            // Subtracting i keeps a large wiersz from overflowing. With 10 rows, wiersz 8 and ile
            // 5, rows 8, 9 and 10 are copied. Cells go one at a time, as the description is free
            // to put them in slots that aren't adjacent.
            for (int i = 0; jestMiesiac(miesiac) && wiersz >= 1 && i < ile && wiersz <= ostatni - i; ++i)
                for (int komorka = 0; komorka < s.komorek; ++komorka)
                    przepisz(w, kierunek, w.miejsce(s, miesiac, arkusz, wiersz + i, komorka + 1), 1, strona,
                             pole + i * s.komorek + komorka, true);
        });
    }
    // Lists that an update of the host has gathered. Goods in a call-off stock are never in the books.
    eksportuj(nazwa + "AKTUALIZUJWIERSZE",
              [&w](const QVariant &ktora, int miesiac, const QVariantList &kraje, const QVariantList &numery,
                   const QVariantList &kwoty, const QVariantList &znaki) {
                  const Sekcja &s = sekcja(w, ktora);
                  Wiersze wiersze;
                  // kraje sets the length; where another list is shorter, value() gives an empty
                  // text, 0 or false. Section C hands on an empty list, which clears its rows.
                  for (qsizetype i = 0; s.litera != "C" && i < kraje.size(); ++i) {
                      QStringList &wiersz = wiersze.emplace_back(
                          QStringList{kraje[i].toString().trimmed(), numery.value(i).toString().trimmed(),
                                      STRTRIM(VAT7INT(kwoty.value(i).toDouble()), 0)});
                      // The fourth cell is a mark. Unmarked is written as "0", not left empty, and
                      // wpiszLiczbeArkuszy() knows that such a cell doesn't fill a row.
                      if (s.komorek == 4)
                          wiersz << (znaki.value(i).toBool() ? "1" : "0");
                  }
                  // Places without a client at the end of the lists are no clients left out.
                  while (!wiersze.empty() && wiersze.back()[0].isEmpty() && wiersze.back()[1].isEmpty())
                      wiersze.pop_back();
                  // Only blanks at the end were dropped. One in the middle stays, so the clients
                  // after it keep their row numbers.
                  wpiszWMiejscaWierszy(w, s, miesiac, wiersze);
              });
}
