// Fills a statement from the books: who files it, for when, its clients, whom to call.
#include "forms/common/podatnik.h"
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
                                   .od = PIERWSZYDZIENMIESIACA(host().RokKsiegowy, miesiac - ileMiesiecy + 1),
                                   .doDnia = OSTATNIDZIENMIESIACA(host().RokKsiegowy, miesiac)});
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
    naStrony(wersja);
    return wersja.plik.zapisz(z.FormData);
}
