/*
 * Gives the one-page monthly returns what they share: a description built from a few numbers, the
 * update from the books, and the names under which the host calls them. An update saves the open
 * year, opens the version that the month belongs to, and fills that one. The exported functions
 * keep references to the family and its versions, so these must live as long as the exports do.
 */
#include "forms/common/miesieczna.h"

#include "engine/okresy.h"
#include "engine/rodzaje.h"
#include "forms/common/aktualizacja.h"
#include "forms/common/deklaracja.h"
#include "forms/common/edeklaracja.h"
#include "forms/common/nazwy.h"
#include "forms/common/pytanieodane.h"
#include "host/diagnostyka.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/reguly.h"
#include "host/tekst.h"
#include "host/zmienne.h"

WersjaDeklaracji opisMiesiecznej(const RodzinaDeklaracji &rodzina, int numer, WersjaDeklaracji::Poczatek od,
                                 int pola) {
    // Layout and file names follow from this: version 8 of VAT-9M has the layout "VAT9M-8-1" and
    // the file "Vat9M_8.dat".
    const QString nazwa = QString(rodzina.nazwa).remove('-'); // "VAT9M"
    // `pola` counts the fields on the page and must be above 9. With 20 of them, positions 10 to
    // 20 take fields 9 to 19, and position 2 takes field 20, the last. A month has 100 slots,
    // hence 1200 in the file; the fields fill them from slot 1 and the attachment has slot 51, so
    // more than 50 fields would run into it.
    return {
        .rodzina = &rodzina,
        .numer = numer,
        .od = od,
        .znacznik = double(numer),
        .strony = {{.uklad = QString("%1-%2-1").arg(nazwa).arg(numer), .zakladka = "Strona 1"}},
        .pozycje = {{.od = 1, .ile = 1, .strona = 1, .pole = 1},
                    {.od = 2, .ile = 1, .strona = 1, .pole = pola},
                    {.od = 4, .ile = 6, .strona = 1, .pole = 2},
                    {.od = 9, .ile = 1, .strona = 1, .pole = 8, .czesc = 2},
                    {.od = 10, .ile = pola - 9, .strona = 1, .pole = 9}},
        .plik = {QString("Vat%1_%2.dat").arg(nazwa.mid(3)).arg(numer), 1200},
        .blok = 100,
        .zapis = {{.strona = 1, .od = 1, .ile = pola, .miejsce = 1}},
        .zalaczniki = {{.zalacznik = ordZu3,
                        .pozycja = 7,
                        .wartosc = 2,
                        .miejsce = 51,
                        .zDeklaracja = true,
                        .takzePusty = true}},
    };
}

void zostawSladOtwarcia(const WersjaDeklaracji &wersja) {
    const QString nazwa = QString(wersja.rodzina->nazwa).remove('-').mid(3);
    Diagnostyka::trace(QString("UruchomVat%1v%2").arg(nazwa).arg(wersja.numer));
}

void przygotujMiesiac(int miesiac) {
    constexpr int blok = 100, rok = 3;
    // Slot 3 is the page's third field, position 5, the year; for March that is slot 203. The
    // block size must agree with the one in opisMiesiecznej, and the month is expected to be from
    // 1 to 12.
    zmienne().FormData[(miesiac - 1) * blok + rok] = QString::number(biezaceKsiegi().RokKsiegowy);
}

void ustalCelZlozenia(FormMapa &f) {
    // A purpose already chosen stays, so a correction marked 2 isn't turned back into a first
    // filing.
    if (f.W(7) < 1)
        f.P(7, QString("1"));
}

// ---- The update from the books

std::function<bool()> kwotyZeSprzedazy(const OkresKsiag &okres, const QString &reguly,
                                       const std::vector<int> &wyniki) {
    // The amounts are worked out at once but reach the pages when the returned function is called.
    // After a failure that function is empty and must not be called.
    DECISIONMATRIX zasady;
    zasady.load(sciezka(host().KatalogRdzenia, "Vat/" + reguly));
    const auto kwoty = zasady.execute(EWIDENCJAVATSPRZEDAZY(okres.od, okres.doDnia));
    if (!kwoty) {
        NIEPOWODZENIE("Nie można wypełnić deklaracji danymi z ewidencji VAT.\r\n" + zasady.blad());
        return {};
    }
    std::vector<std::pair<int, double>> pozycje;
    // The first result belongs to position 10 and the counter moves on even when one is skipped.
    // With {3, 0, 5}, position 10 takes result 3, position 11 is set to zero and position 12 takes
    // result 5. A result that the rules don't fill leaves its position as it is.
    for (int pozycja = 10; const int wynik : wyniki) {
        if (!wynik || zasady.wypelnia(wynik))
            pozycje.emplace_back(pozycja, wynik ? (*kwoty)[wynik] : 0);
        ++pozycja;
    }
    // The pairs are copied because the function outlives this call; FMapa is looked up later, so
    // the amounts go to the form that is open then.
    return [pozycje] {
        for (const auto &[pozycja, kwota] : pozycje)
            zmienne().FMapa->P(pozycja, kwota);
        return true;
    };
}

// The month may belong to another version than the one on screen, so the version to fill is the
// one that otworzDoPracy gives back. Without a window nothing is filled, and the answer is false.
bool aktualizujMiesiac(const RodzinaDeklaracji &rodzina, int miesiac, bool daneFirmy) {
    const WersjaDeklaracji *wersja = otworzDoPracy(rodzina, miesiac);
    return wersja && wypelnijZKsiag(*wersja, miesiac, daneFirmy);
}

void aktualizujZOkna(OknoModalne &okno, const WersjaDeklaracji &wersja, bool lista, const QString &blok) {
    const RodzinaDeklaracji &rodzina = *wersja.rodzina;
    if (zmienne().FOrdZu)
        pokazPierwszaStrone();

    QStringList miesiace;
    for (const QString &miesiac : std::as_const(host().MiesiacE))
        miesiace << miesiac.trimmed();
    // The list runs in calendar order, so a place in it, counted from 1, serves as the month's
    // number.
    const QComboBox *miesiac =
        okno.lista("Miesiąc księgowy", miesiace, okresWOknie(wersja), "Wybierz miesiąc dokumentu");
    // This is a function, asked after OK, so that it gives the final choice.
    const auto daneFirmy = pytanieODane(okno, lista, *rodzina.daneFirmy, blok);
    okno.przyciskOK([] { return true; }, "Naciśnij, jeśli chcesz wprowadzić nowe ustawienia dokumentu");
    okno.przyciskAnuluj("Naciśnij, jeśli chcesz anulować aktualizację dokumentu");
    // The open year is saved before another month can take its place, and a failed save stops the
    // update. After a cancel nothing is saved.
    if (!okno.pokaz() || !zapiszRok(wersja))
        return;
    aktualizujMiesiac(rodzina, wybranaPozycja(miesiac), daneFirmy());
    pokazPierwszaStrone();
}

void aktualizujMiesiacOkno(const WersjaDeklaracji &wersja) {
    OknoModalne okno("Aktualizacja");
    // This is just a notice: the update can still be run, and without the company table the notice
    // is left out.
    if (const auto firma = Tabela::otworz("FIRMA"); firma && !firma->logiczna("REJ_NVAT"))
        okno.napis(QString("W celu umożliwienia automatycznej aktualizacji %1\n"
                           "konieczne jest wypełnienie dokumentów, korzystając z odpowiednich\n"
                           "rejestrów VAT oraz wpisanie kwot netto i VAT.\n"
                           "Aby to umożliwić, należy w danych firmy zaznaczyć pole\n"
                           "\"Rejestry VAT dostępne (na potrzeby %1)\".")
                       .arg(wersja.rodzina->nazwa));
    aktualizujZOkna(okno, wersja);
}

// ---- Exported names

namespace {

// The version of the return that is open; null when none is.
const WersjaDeklaracji *otwartaWersja(const std::vector<const WersjaDeklaracji *> &wersje) {
    const auto ta = std::ranges::find_if(wersje, [](auto *wersja) { return otwarta(*wersja); });
    return ta == wersje.end() ? nullptr : *ta;
}

// Copies `ile` fields of a page between it and the slots of a month.
template <class F> auto przenoszenie(const WersjaDeklaracji &wersja, F przenies) {
    return [&wersja, przenies](int miesiac, int miejsce, int ile, Formularz *strona, int pole) {
        Wartosci *rok = rokHosta(wersja.plik);
        // It is all or nothing: a range that leaves the month's block copies no field. Ten fields
        // in a block of 100 may start at place 91 at the latest.
        const bool wMiesiacu = miesiac >= 1 && miesiac <= 12 && miejsce >= 1 && ile <= wersja.blok &&
                               miejsce <= wersja.blok - ile + 1;
        // A field that the page lacks is passed over with its slot, so those after it keep their
        // places.
        for (int i = 0; i < ile && wMiesiacu && strona && rok; ++i)
            if (CPole *to = strona->Pole.wez(pole + i))
                przenies(to->tresc, (*rok)[poczatekBloku(wersja, miesiac) + miejsce + i]);
    };
}

} // namespace

void eksportujMiesieczna(const RodzinaDeklaracji &rodzina, const QString &formularz,
                         const std::vector<const WersjaDeklaracji *> &wersje) {
    const auto naMiesiac = [&rodzina](int miesiac) -> const WersjaDeklaracji & {
        return rodzina.wersja(biezaceKsiegi().RokKsiegowy, miesiac);
    };
    // The third value is a caller's own.
    eksportuj("URUCHOM" + formularz, [naMiesiac](QVariant, int miesiac, QVariant, bool podglad) {
        // A month out of range, such as 0, means the accounting month.
        if (miesiac < 1 || miesiac > 12)
            miesiac = biezaceKsiegi().MiesiacKsiegowy;
        return otworzZHosta(naMiesiac(miesiac), miesiac, podglad);
    });
    eksportuj(formularz + "WERSJA",
              [&rodzina](int rok, int miesiac) { return rodzina.wersja(rok, miesiac).numer; });
    eksportuj(formularz + "AKTUALIZACJA", [&rodzina, wersje](int miesiac, bool daneFirmy) {
        // With no version of this return open the call does nothing.
        if (otwartaWersja(wersje))
            aktualizujMiesiac(rodzina, miesiac, daneFirmy);
    });
    // Is the open window the one for the month? If not, that of the month's version takes the task over.
    eksportuj(formularz + "AKTUALIZACJAWYBIERZ", [&rodzina, naMiesiac](int miesiac, bool daneFirmy) {
        if (otwarta(naMiesiac(miesiac)))
            return true;
        aktualizujMiesiac(rodzina, miesiac, daneFirmy);
        return false;
    });
    eksportuj(formularz + "PRZECZYTAJWYBIERZ", [naMiesiac](int miesiac) {
        if (otwarta(naMiesiac(miesiac)))
            return true;
        otworzDeklaracje(naMiesiac(miesiac), miesiac);
        return false;
    });
    const auto edeklaracja = [&rodzina, wersje] {
        // Called from an open VAT-7 it is the return of the same month.
        if (const ZmienneFormularza &z = zmienne();
            z.JestFormularz && !z.FormTylkoPodglad && z.FormWersja == Rodzaj::Vat7)
            otworzDoPracy(rodzina, z.Vat7Record);
        // Chosen after the step above, so a return just opened from VAT-7 is the one taken.
        otworzEDeklaracje(wersjaWOknie(wersje));
    };
    eksportuj("URUCHOM" + formularz + "ED", edeklaracja);

    for (const WersjaDeklaracji *wersja : wersje) {
        // The exports below capture the description itself, not the loop's pointer, which is gone
        // by the time they are called.
        const WersjaDeklaracji &w = *wersja;
        const QString numer = QString("V%1").arg(w.numer), nazwa = formularz + numer;
        eksportujWersje(w, formularz, numer, "_");
        eksportuj("URUCHOM" + nazwa, [&w](QVariant, std::optional<int> miesiac, QVariant, bool podglad) {
            // Month 0 counts as not given.
            return otworzZHosta(w, miesiac.value_or(0) ? miesiac : std::nullopt, podglad);
        });
        eksportuj("URUCHOM" + nazwa + "ED", edeklaracja);
        // Although the name holds a version, the month decides which one is opened and filled.
        eksportuj(nazwa + "AKTUALIZACJA", [&rodzina](int miesiac, bool daneFirmy) {
            aktualizujMiesiac(rodzina, miesiac, daneFirmy);
        });
        // The plus turns both lambdas into plain function pointers, giving the pairs one type to
        // be looped over. The first copies from page to year, the second from year to page.
        for (const auto &[rola, przenies] :
             {std::pair("ZAPISZDANE", +[](QString &pole, QString &rok) { rok = pole; }),
              {"PRZECZYTAJDANE", +[](QString &pole, QString &rok) { pole = rok; }}})
            eksportuj(nazwa + rola, [&w, przepisz = przenoszenie(w, przenies)](
                                        int miesiac, int miejsce, int ile, Formularz *strona, int pole) {
                // Asked before the copying, for the edit is announced first. A preview or a return
                // in other books is neither marked as edited nor shown again.
                const bool wOknie = otwarta(w) && doPracy(w);
                if (wOknie)
                    zglosEdytowane();
                przepisz(miesiac, miejsce, ile, strona, pole);
                // The open window shows its own month, with what now stands there.
                if (wOknie)
                    ustawOkres(w, okresWOknie(w));
            });

        if (!w.edeklaracja)
            continue;
        // Stored declarations name their class; until 2020 it had two names.
        const auto deklaracja = [&w] { return std::make_shared<EDeklaracjaWersji>(w); };
        KlasaEDeklaracji(w.edeklaracja->klasa, deklaracja);
        // "EDeklaracjaVat7v20" would also be known as "EDeklaracjaVat7_Wersja20". The last version
        // in the list gets no second name, so the order of `wersje` matters.
        if (wersja != wersje.back())
            KlasaEDeklaracji(
                QString(w.edeklaracja->klasa).replace(numer.toLower(), QString("_Wersja%1").arg(w.numer)),
                deklaracja);
    }
}
