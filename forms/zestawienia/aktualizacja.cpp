// Fills a statement from the books: who files it, for when, its clients, whom to call.
#include "engine/okresy.h"
#include "forms/common/podatnik.h"
#include "forms/common/pytanieodane.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/tekst.h"
#include "host/zmienne.h"

static void wpiszPodatnika(const WersjaZestawienia &wersja, const Podatnik &podatnik) {
    const WersjaZestawienia::Pola &pola = wersja.pola;
    wpiszPole(wersja, pola.NIP, podatnik.NIP);
    wpiszPole(wersja, pola.urzad, podatnik.urzadFirmy);
    wpiszPole(wersja, pola.rodzaj, podatnik.osoba ? "2" : "1");
    wpiszPole(wersja, pola.firma, wersja.samaNazwa ? podatnik.pelnaNazwa : podatnik.firma);
    wpiszPole(wersja, pola.osoba,
              podatnik.osoba ? QStringList{podatnik.nazwisko, podatnik.imie,
                                           podatnik.dataUrodzenia.toString("dd-MM-yyyy")}
                                   .join(", ")
                             : QString());
}

bool wypelnijZKsiag(const WersjaZestawienia &wersja, int wybrany, bool daneFirmy) {
    ZmienneFormularza &z = zmienne();
    if (wybrany < 1 || wybrany > 12 || !otwarta(wersja) || z.FormTylkoPodglad)
        return false;
    const int miesiac = okresZestawienia(wersja, wybrany),
              ileMiesiecy = z.*wersja.rodzina->kwartalnie ? 3 : 1;
    std::vector<Wiersze> sekcje;
    if (wersja.zKsiag) {
        auto odczytane =
            wersja.zKsiag(wersja, {.okres = miesiac,
                                   .miesiac = miesiac,
                                   .ileMiesiecy = ileMiesiecy,
                                   .od = PIERWSZYDZIENMIESIACA(biezaceKsiegi().RokKsiegowy, miesiac - ileMiesiecy + 1),
                                   .doDnia = OSTATNIDZIENMIESIACA(biezaceKsiegi().RokKsiegowy, miesiac)});
        if (!odczytane)
            return false;
        sekcje = std::move(*odczytane);
    }

    z.FormMiesiacObecny = z.*wersja.rodzina->miesiac = miesiac;
    z.*wersja.rodzina->daneFirmy = daneFirmy;
    const Podatnik kto = podatnik(wybrany, daneFirmy, wersja.skladanie);
    wpiszPodatnika(wersja, kto);
    wpiszOkres(wersja);

    for (size_t i = 0; i < sekcje.size(); ++i) {
        // Clients of the quarter's first months may stand there from when each month was filed by itself.
        for (int wczesniejszy = miesiac - ileMiesiecy + 1; wczesniejszy < miesiac; ++wczesniejszy)
            wpiszWiersze(wersja, wersja.sekcje[i], wczesniejszy, {});
        wpiszWiersze(wersja, wersja.sekcje[i], miesiac, sekcje[i]);
    }
    if (wersja.zKsiag)
        wpiszLiczbeArkuszy(wersja);

    const OsobaKontaktowa osoba = osobaKontaktowa(kto, wersja.skladanie);
    wpiszKontakt(wersja, osoba.imie, osoba.nazwisko, osoba.telefon, QDate::currentDate());
    z.*wersja.arkusz = 1; // of a longer statement the VAT-UE shows the second sheet
    naStrony(wersja);
    return wersja.plik.zapisz(z.FormData);
}

bool aktualizujZestawienie(const RodzinaZestawienia &rodzina, int miesiac, bool daneFirmy) {
    if (miesiac < 1 || miesiac > 12)
        return false;
    const WersjaZestawienia &wersja = rodzina.wersja(biezaceKsiegi().RokKsiegowy, miesiac);
    if ((!otwarta(wersja) && !otworzZestawienie(wersja, miesiac)) ||
        !wypelnijZKsiag(wersja, miesiac, daneFirmy))
        return false;
    pokazMiesiac(wersja, miesiac, false);
    return true;
}

void aktualizujOkno(const WersjaZestawienia &wersja) {
    const ZmienneFormularza &z = zmienne();
    OknoModalne okno("Aktualizacja");
    QStringList miesiace;
    for (const QString &nazwa : host().MiesiacE)
        miesiace << nazwa.trimmed();
    const QComboBox *miesiac =
        okno.lista("Miesiąc księgowy", miesiace, z.*wersja.rodzina->miesiac, "Wybierz miesiąc dokumentu");
    const auto daneFirmy = pytanieODane(okno, !wersja.kwartalnie, z.*wersja.rodzina->proponowaneDane);
    okno.przyciskOK([] { return true; }, "Naciśnij jeśli chcesz wprowadzić nowe ustawienia dokumentu");
    okno.przyciskAnuluj("Naciśnij jeśli chcesz anulować aktualizację dokumentu");
    if (!okno.pokaz())
        return;
    zglosEdytowane();
    if (!zapiszRok(wersja))
        return;
    aktualizujZestawienie(*wersja.rodzina, wybranaPozycja(miesiac), daneFirmy());
    pokazPierwszaStrone();
}
