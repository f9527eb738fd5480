// Fills a statement from the books: who files it, for when, its clients, whom to call.
#include "engine/okresy.h"
#include "forms/common/deklaracja.h"
#include "forms/common/podatnik.h"
#include "forms/common/pytanieodane.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

// The kind is "2" for a person and "1" for a company, the codes by which the e-declaration tells
// them apart.
static void wpiszPodatnika(const WersjaZestawienia &wersja, const Podatnik &podatnik) {
    const WersjaZestawienia::Pola &pola = wersja.pola;
    wpiszPole(wersja, pola.NIP, podatnik.NIP);
    wpiszPole(wersja, pola.urzad, podatnik.urzadFirmy);
    wpiszPole(wersja, pola.rodzaj, podatnik.osoba ? "2" : "1");
    wpiszPole(wersja, pola.firma, wersja.samaNazwa ? podatnik.pelnaNazwa : podatnik.firma);
    // A person goes in as surname, first name and date of birth, separated by commas. For a
    // company the field is emptied, so no earlier person stays in it.
    wpiszPole(wersja, pola.osoba,
              podatnik.osoba ? QStringList{podatnik.nazwisko, podatnik.imie,
                                           podatnik.dataUrodzenia.toString("dd-MM-yyyy")}
                                   .join(", ")
                             : QString());
}

// Nothing may be filled in from tables that can't be read: the taxpayer would be gone.
static bool jestPodatnik() {
    QString blad;
    const auto firma = Tabela::otworz("FIRMA", {}, &blad);
    // The company table must open and have a row. The partners' table may give nothing as long as
    // no error was reported with it.
    if (firma && !firma->koniec() && (Tabela::otworz("WSPOLNIK", {}, &blad) || blad.isEmpty()))
        return true;
    NIEPOWODZENIE("Nie można wypełnić informacji danymi z ksiąg: nie udało się odczytać danych firmy.\r\n" +
                  blad);
    return false;
}

// Fills the month shown. The share in it tells who the owner is; of a quarter that is the month asked for.
static bool wypelnijZKsiag(const WersjaZestawienia &wersja, int wybrany, bool daneFirmy) {
    ZmienneFormularza &z = zmienne();
    // All refusals come before the first field is written, so a statement that can't be filled
    // stays as it was.
    if (!otwarta(wersja) || z.FormTylkoPodglad || !jestPodatnik())
        return false;
    // The month shown is the last of the span. For a quarterly statement in June that is three
    // months, from 1 April (6 - 3 + 1 = 4) to 30 June.
    const int miesiac = *wersja.rodzina->miesiac, ileMiesiecy = *wersja.rodzina->kwartalnie ? 3 : 1;
    std::vector<Wiersze> sekcje;
    if (wersja.zKsiag) {
        auto odczytane = wersja.zKsiag(
            wersja, {.okres = miesiac,
                     .miesiac = miesiac,
                     .ileMiesiecy = ileMiesiecy,
                     .od = PIERWSZYDZIENMIESIACA(biezaceKsiegi().RokKsiegowy, miesiac - ileMiesiecy + 1),
                     .doDnia = OSTATNIDZIENMIESIACA(biezaceKsiegi().RokKsiegowy, miesiac)});
        if (!odczytane)
            return false;
        // The rows wait here until all sections have been read, because a failed reading must not
        // leave the statement half filled.
        sekcje = std::move(*odczytane);
    }

    *wersja.rodzina->daneFirmy = daneFirmy;
    const Podatnik kto = podatnik(wybrany, daneFirmy, wersja.skladanie);
    wpiszPodatnika(wersja, kto);
    wpiszOkres(wersja);

    // Sections read from the books match the edition's sections by index. An edition that doesn't
    // read the books has none here, and its rows are left alone.
    for (size_t i = 0; i < sekcje.size(); ++i) {
        // Clients of the quarter's first months may stand there from when each month was filed by itself.
        for (int wczesniejszy = miesiac - ileMiesiecy + 1; wczesniejszy < miesiac; ++wczesniejszy)
            wpiszWiersze(wersja, wersja.sekcje[i], wczesniejszy, {});
        // For a quarter ending in June, April and May have been emptied by now and all the clients
        // stand in June.
        wpiszWiersze(wersja, wersja.sekcje[i], miesiac, sekcje[i]);
    }
    // Comes after the rows, once the sections hold their new contents.
    if (wersja.zKsiag)
        wpiszLiczbeArkuszy(wersja);

    const OsobaKontaktowa osoba = osobaKontaktowa(kto, wersja.skladanie);
    wpiszKontakt(wersja, osoba.imie, osoba.nazwisko, osoba.telefon, QDate::currentDate());
    // Taken from the page into the year while the page still has it, before naStrony runs.
    if (wersja.pola.arkusz) // the sheet shown
        wpiszPole(wersja, wersja.pola.arkusz, z.F[1]->Pole[wersja.pola.arkusz].tresc);
    *wersja.arkusz = wersja.arkuszPoAktualizacji.value_or(*wersja.arkusz);
    naStrony(wersja);
    // The result is that of saving: false can also mean a statement that was filled but not
    // stored.
    return zapiszRok(wersja);
}

bool aktualizujZestawienie(const RodzinaZestawienia &rodzina, int miesiac, bool daneFirmy) {
    if (miesiac < 1 || miesiac > 12)
        return false;
    // The edition follows from the year and the month, so another month may need a different form
    // from the one open now.
    const WersjaZestawienia &wersja = rodzina.wersja(biezaceKsiegi().RokKsiegowy, miesiac);
    if (wPracy(wersja) == &wersja)
        pokazMiesiac(wersja, miesiac);
    else if (!otworzZestawienie(wersja, miesiac))
        return false;
    // The page is drawn even if the filling failed, since the month shown may have changed
    // already; the result is kept until after that.
    const bool wypelnione = wypelnijZKsiag(wersja, miesiac, daneFirmy);
    narysujStrone();
    return wypelnione;
}

void aktualizujOkno(const WersjaZestawienia &wersja) {
    const ZmienneFormularza &z = zmienne();
    OknoModalne okno("Aktualizacja");
    QStringList miesiace;
    for (const QString &nazwa : host().MiesiacE)
        miesiace << nazwa.trimmed();
    // Proposes the month of the statement in work, or the accounting month when none is.
    const QComboBox *miesiac =
        okno.lista("Miesiąc księgowy", miesiace,
                   wPracy(wersja) ? *wersja.rodzina->miesiac : biezaceKsiegi().MiesiacKsiegowy,
                   "Wybierz miesiąc dokumentu");
    const auto daneFirmy = pytanieODane(okno, !wersja.kwartalnie, *wersja.rodzina->proponowaneDane);
    okno.przyciskOK([] { return true; }, "Naciśnij, jeśli chcesz wprowadzić nowe ustawienia dokumentu");
    okno.przyciskAnuluj("Naciśnij, jeśli chcesz anulować aktualizację dokumentu");
    if (!okno.pokaz())
        return;
    zglosEdytowane();
    // What was typed so far is saved first, because the update may turn to another month or open
    // another edition. If that fails, nothing is updated.
    if (!zapiszRok(wersja))
        return;
    aktualizujZestawienie(*wersja.rodzina, wybranaPozycja(miesiac), daneFirmy());
    pokazPierwszaStrone();
}
