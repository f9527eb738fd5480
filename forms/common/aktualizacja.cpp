/*
 * Fills one period of a return from the books. `wypelnijZKsiag` checks the period, lets `wypelnij`
 * do the work and then shows the period again, whatever the result. `wypelnij` first has the
 * edition's `zKsiag` prepare the amounts and gets back a function that writes them; only then does
 * it change the pages: taxpayer, period, amounts, signature and unanswered questions. Computing
 * and saving the year come last.
 */
#include "forms/common/aktualizacja.h"

#include "forms/common/deklaracja.h"
#include "forms/common/osoba.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

namespace {

void wpiszPodatnika(const WersjaDeklaracji &wersja, const Podatnik &podatnik) {
    FormMapa &f = *zmienne().FMapa;
    const int odRekordu = wersja.rodzina->firmaOsobyOdRekordu;
    // From the record `firmaOsobyOdRekordu` on, a firm is entered as a person: position 8 gets "2"
    // and the firm's name goes into both parts of position 9. With 0 there the rule is off.
    const bool firmaJakOsoba = !podatnik.osoba && odRekordu && podatnik.rekordWlasciciela >= odRekordu;
    const QString firma = wersja.samaNazwa ? podatnik.pelnaNazwa : podatnik.firma;
    f.P(1, podatnik.NIP);
    f.P(6, wersja.skladanie.urzadFirmy ? podatnik.urzadFirmy : podatnik.urzad);
    f.P(8, QString(podatnik.osoba || firmaJakOsoba ? "2" : "1"));
    f.P(9, firma, 1);
    if (podatnik.osoba)
        wpiszOsobe(wersja,
                   {podatnik.nazwisko, podatnik.imie, dataPola(podatnik.dataUrodzenia), podatnik.PESEL});
    else if (firmaJakOsoba || !wersja.skladanie.nazwiskoZostaje)
        f.P(9, firmaJakOsoba ? firma : QString(), 2);
    // Comes after position 8 is written, for the choice of the name field may depend on it, as in
    // `pokazNazweWgRodzaju`.
    wersja.pokazNazwe();
    for (int i = 0; wersja.adres && i < podatnik.adres.size(); ++i)
        zmienne().F[1]->p(wersja.adres + i, podatnik.adres[i]);
    // An attachment whose page isn't there has an empty pointer and is passed over.
    for (const WersjaDeklaracji::Dolaczany &zalacznik : wersja.zalaczniki)
        if (const StronaZalacznika &z = zalacznik.zalacznik(); zmienne().*z.strona)
            (zmienne().*z.strona)->p(z.zapisywane[4], podatnik.osoba ? podatnik.PESEL : podatnik.REGON);
}

void podpisz(const WersjaDeklaracji &wersja, const Podatnik &podatnik) {
    if (!wersja.podpis.data)
        return;
    FormMapa &f = *zmienne().FMapa;
    const OsobaKontaktowa osoba = osobaKontaktowa(podatnik, wersja.skladanie);
    f.P(wersja.podpis.imie, osoba.imie);
    f.P(wersja.podpis.nazwisko, osoba.nazwisko);
    if (wersja.podpis.email)
        f.P(wersja.podpis.email, osoba.email);
    f.P(wersja.podpis.telefon, osoba.telefon);
    f.P(wersja.podpis.data, QDate::currentDate());
}

// Answers a question that nobody has answered yet.
void domyslnie(FormMapa &f, int pozycja, const char *odpowiedz) {
    if (f.W(pozycja) < 1)
        f.P(pozycja, QString(odpowiedz));
}

} // namespace

void wpiszOkres(const WersjaDeklaracji &wersja, int miesiac) {
    FormMapa &f = *zmienne().FMapa;
    // March gives "03" and its quarter "1"; `zapisanyKwartalnie` tells the two apart by the number
    // of digits.
    f.P(4, zaKwartal(wersja) ? QString::number(MIESIACNAKWARTAL(miesiac))
                             : QString("%1").arg(miesiac, 2, 10, QChar('0')));
    f.P(5, QString::number(biezaceKsiegi().RokKsiegowy));
}

static bool wypelnij(const WersjaDeklaracji &wersja, int okres, bool daneFirmy, int ileMiesiecy, bool znak) {
    ZmienneFormularza &z = zmienne();
    const RodzinaDeklaracji &rodzina = *wersja.rodzina;
    // The last month of the period: with 4 periods a year, period 2 gives 2 * 3 = 6; with 12, the
    // period itself. For 3 months back from June the books are then read from 1 April (6 - 3 + 1 =
    // 4) to 30 June.
    const int miesiac = okres * (12 / rodzina.okresy);
    const std::function<bool()> wpiszKwoty = wersja.zKsiag(
        wersja, {.okres = okres,
                 .miesiac = miesiac,
                 .ileMiesiecy = ileMiesiecy,
                 .od = PIERWSZYDZIENMIESIACA(biezaceKsiegi().RokKsiegowy, miesiac - ileMiesiecy + 1),
                 .doDnia = OSTATNIDZIENMIESIACA(biezaceKsiegi().RokKsiegowy, miesiac)});
    if (!wpiszKwoty)
        return false;

    *rodzina.pokazany = z.FormMiesiacObecny = okres;
    *rodzina.daneFirmy = daneFirmy;
    naStrony(wersja); // what the books do not know stays as it was
    FormMapa &f = *z.FMapa;

    const Podatnik kto = podatnik(miesiac, daneFirmy, wersja.skladanie, ileMiesiecy == 0);
    wpiszPodatnika(wersja, kto);
    wpiszOkres(wersja, miesiac);
    // Has to follow `wpiszPodatnika`, which puts the NIP into this same position.
    if (znak)
        f.P(1, QString("!"));
    // Stopping here skips the saving, and the caller then fills the pages from the year's values
    // again.
    if (!wpiszKwoty())
        return false;

    podpisz(wersja, kto);
    domyslnie(f, 7, "1");
    for (const int pytanie : wersja.pytania)
        domyslnie(f, pytanie, "2");
    // Besides computing, this carries the pages into `FormData`, which is what `zapiszRok` saves,
    // so it must come first.
    zmianaStrony(wersja, 1, 1, nullptr, true);
    return zapiszRok(wersja);
}

bool wypelnijZKsiag(const WersjaDeklaracji &wersja, int okres, bool daneFirmy, int ileMiesiecy, bool znak) {
    if (okres < 1 || okres > wersja.rodzina->okresy)
        return false;
    const bool wypelniony = wypelnij(wersja, okres, daneFirmy, ileMiesiecy, znak || !ileMiesiecy);
    ustawOkres(wersja, okres); // whatever stopped it, and wherever
    return wypelniony;
}

void wpiszPrzeniesiona(int pozycja, const QString &kwota) {
    if (!pusty(kwota))
        zmienne().FMapa->P(pozycja, kwota);
}

void przypomnijOPrzeniesionej(int pozycja) {
    POWIADOMIENIE(QString("Pamiętaj o uzupełnieniu kwoty z poz. %1, gdyż nie jest możliwe jej automatyczne "
                          "uzupełnienie ze względu na brak danych dotyczących poprzednich okresów.")
                      .arg(pozycja));
}
