#include "forms/common/aktualizacja.h"

#include "engine/okno.h"
#include "forms/common/deklaracja.h"
#include "forms/common/podatnik.h"
#include "forms/common/vatzd.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

// ---- What the registers say

DECISIONMATRIX regulyRejestrow(const WersjaDeklaracji &wersja) {
    DECISIONMATRIX wynik;
    if (const auto firma = Tabela::otworz("FIRMA"))
        wynik.WSP_SPVAT = firma->liczba("WSP_SPVAT") / 100;
    // Until 2010 almost everything counted as everything, and next to nothing as nothing. The quarterly
    // returns kept to the first half of that until June 2016.
    const bool do2010 = host().RokKsiegowy < 2011;
    if (wynik.WSP_SPVAT > 0.98 && (do2010 || (wersja.ksiegi.jednaEwidencja && wersja.rodzina->okresy == 4)))
        wynik.WSP_SPVAT = 1;
    if (wynik.WSP_SPVAT <= 0.02 && do2010)
        wynik.WSP_SPVAT = 0;
    wynik.Vat7Zakupy0 = zmienne().Vat7Zakupy0;
    wynik.Vat7ZakupyNettoWsp = zmienne().Vat7ZakupyNettoWsp;
    wynik.load(sciezka(host().KatalogRdzenia, "Vat/" + wersja.ksiegi.reguly));
    return wynik;
}

namespace {

struct Dni {
    QDate od, doDnia;
};

// The positions that the registers of the period fill. Nothing, and a message, when rules or registers cannot
// be read: zeros would pass for a return without sales.
std::optional<Tablica<double>> kwotyZRejestrow(const WersjaDeklaracji &wersja, const Dni &dni) {
    const WersjaDeklaracji::Ksiegi &ksiegi = wersja.ksiegi;
    const DECISIONMATRIX zasady = regulyRejestrow(wersja);
    const auto sprzedaz = zasady.execute(ksiegi.jednaEwidencja ? EWIDENCJAVAT(dni.od, dni.doDnia)
                                                               : EWIDENCJAVATSPRZEDAZY(dni.od, dni.doDnia));
    const auto zakupy = sprzedaz && !ksiegi.jednaEwidencja
                            ? zasady.execute(EWIDENCJAVATZAKUPOW(dni.od, dni.doDnia))
                            : sprzedaz;
    if (!zakupy) {
        NIEPOWODZENIE("Nie można wypełnić deklaracji danymi z ewidencji VAT.\r\n" + zasady.blad());
        return {};
    }
    Tablica<double> kwoty(ksiegi.zakupyDo);
    for (int pozycja = ksiegi.sprzedazOd; pozycja <= ksiegi.sprzedazDo; ++pozycja)
        kwoty[pozycja] = (*sprzedaz)[pozycja];
    for (int pozycja = ksiegi.zakupyOd; pozycja <= ksiegi.zakupyDo; ++pozycja)
        kwoty[pozycja] = (*zakupy)[pozycja];
    return kwoty;
}

void wpiszKwoty(FormMapa &f, const WersjaDeklaracji::Ksiegi &ksiegi, const Tablica<double> &kwoty) {
    for (int pozycja = ksiegi.sprzedazOd; pozycja <= ksiegi.zakupyDo; ++pozycja) {
        if ((pozycja > ksiegi.sprzedazDo && pozycja < ksiegi.zakupyOd) ||
            std::ranges::count(ksiegi.reczne, pozycja))
            continue;
        if (pozycja == ksiegi.pusteGdyZero && kwoty[pozycja] == 0)
            f.P(pozycja, QString());
        else
            f.P(pozycja, kwoty[pozycja]);
    }
}

bool jestPodzielonaPlatnosc(const Dni &dni) {
    return !EwidencjaVat(EwidencjaVat::Sprzedaz, dni.od, dni.doDnia, "REJESTR = 1 AND TYP_FAKT = ?",
                         {TypTransakcji::PodzielonaPlatnosc})
                .koniec();
}

// ---- Who files, and for when

QString nazwiskoImie(const WersjaDeklaracji &wersja, const Podatnik &podatnik) {
    QStringList czesci = {podatnik.nazwisko, podatnik.imie};
    if (wersja.dataWNazwie)
        czesci << podatnik.dataUrodzenia.toString("dd-MM-yyyy");
    return czesci.join(", ");
}

void wpiszPodatnika(const WersjaDeklaracji &wersja, const Podatnik &podatnik) {
    FormMapa &f = *zmienne().FMapa;
    const bool firmaJakOsoba =
        !podatnik.osoba && podatnik.rekordWlasciciela >= wersja.rodzina->firmaOsobyOdRekordu;
    f.P(1, podatnik.NIP);
    f.P(6, wersja.ksiegi.urzadFirmy ? podatnik.urzadFirmy : podatnik.urzad);
    f.P(8, QString(podatnik.osoba || firmaJakOsoba ? "2" : "1"));
    f.P(9, podatnik.firma, 1);
    // Where nobody is asked about a missing owner, a person's name typed by hand stays.
    if (podatnik.osoba || firmaJakOsoba || !wersja.ksiegi.bezPytan)
        f.P(9, podatnik.osoba ? nazwiskoImie(wersja, podatnik) : firmaJakOsoba ? podatnik.firma : QString(),
            2);
    wersja.pokazNazwe();
    for (int i = 0; wersja.adres && i < podatnik.adres.size(); ++i)
        zmienne().F[1]->p(wersja.adres + i, podatnik.adres[i]);
    for (const WersjaDeklaracji::Dolaczany &zalacznik : wersja.zalaczniki)
        if (const StronaZalacznika &z = zalacznik.zalacznik(); zmienne().*z.strona)
            (zmienne().*z.strona)->p(z.zapisywane[4], podatnik.osoba ? podatnik.PESEL : podatnik.REGON);
}

void wpiszOkres(const WersjaDeklaracji &wersja, int miesiac) {
    FormMapa &f = *zmienne().FMapa;
    f.P(4, zaKwartal(wersja) ? QString::number(MIESIACNAKWARTAL(miesiac))
                             : QString("%1").arg(miesiac, 2, 10, QChar('0')));
    f.P(5, QString::number(host().RokKsiegowy));
}

void przypomnijOWspolczynniku() {
    const auto firma = Tabela::otworz("FIRMA");
    if (firma && firma->liczba("WSP_SPVAT") == 0 && firma->liczba("WSP_SPVATA") == 0)
        POWIADOMIENIE(
            "Współczynnik sprzedaży opodatkowanej do sprzedaży ogółem wynosi 0%.\r\nJeśli wartość ta nie "
            "została wprowadzona to można to zrobić w Administracja/Ustawienia/Opcje/Księgowość/Ewidencja "
            "VAT.");
}

void wpiszOsobeKontaktowa(FormMapa &f, const WersjaDeklaracji::Ksiegi &ksiegi, const Podatnik &podatnik) {
    if (!ksiegi.data)
        return;
    const OsobaKontaktowa osoba = osobaKontaktowa(podatnik, ksiegi.kontaktZCzesci);
    f.P(ksiegi.imie, osoba.imie);
    f.P(ksiegi.nazwisko, osoba.nazwisko);
    if (ksiegi.email)
        f.P(ksiegi.email, osoba.email);
    f.P(ksiegi.telefon, osoba.telefon);
    f.P(ksiegi.data, QDate::currentDate());
}

// Answers a question that nobody has answered yet.
void domyslnie(FormMapa &f, int pozycja, const char *odpowiedz) {
    if (f.W(pozycja) < 1)
        f.P(pozycja, QString(odpowiedz));
}

} // namespace

bool wypelnijZKsiag(const WersjaDeklaracji &wersja, int okres, bool daneFirmy, int ileMiesiecy) {
    ZmienneFormularza &z = zmienne();
    const RodzinaDeklaracji &rodzina = *wersja.rodzina;
    const WersjaDeklaracji::Ksiegi &ksiegi = wersja.ksiegi;
    if (okres < 1 || okres > rodzina.okresy || (wersja.moznaWypelnic && !wersja.moznaWypelnic(okres)))
        return false;
    const int miesiac = okres * (12 / rodzina.okresy); // the last one of the period
    // For a period that only gets a mark the range is empty, and so are the amounts.
    const Dni dni{PIERWSZYDZIENMIESIACA(host().RokKsiegowy, miesiac - ileMiesiecy + 1),
                  OSTATNIDZIENMIESIACA(host().RokKsiegowy, miesiac)};
    const auto kwoty = kwotyZRejestrow(wersja, dni);
    if (!kwoty)
        return false;

    z.*rodzina.pokazany = z.FormMiesiacObecny = okres;
    z.*rodzina.daneFirmy = daneFirmy;
    naStrony(wersja); // what the books do not know stays as it was
    FormMapa &f = *z.FMapa;

    const Podatnik kto = podatnik(miesiac, daneFirmy, ileMiesiecy == 0 || ksiegi.bezPytan);
    wpiszPodatnika(wersja, kto);
    if (ileMiesiecy)
        przypomnijOWspolczynniku();
    wpiszOkres(wersja, miesiac);
    if (ileMiesiecy == 0)
        f.P(1, QString("!"));

    wpiszKwoty(f, ksiegi, *kwoty);
    if (ksiegi.podzielonaPlatnosc)
        f.P(ksiegi.podzielonaPlatnosc, QString(jestPodzielonaPlatnosc(dni) ? "1" : "0"));
    if (wersja.vatzd.zKsiag && z.VatZDAktualizuj && ileMiesiecy)
        zapiszIleVatZD(wersja, zbierzZleDlugi(wersja, okres, dni.od, dni.doDnia));

    // The search reads earlier periods from the disk.
    if (!wersja.plik.zapisz(z.FormData))
        return false;
    const QString zPoprzedniego = rodzina.kwotaPrzeniesienia(wersja, okres - 1);
    f.P(ksiegi.zPoprzedniego, zPoprzedniego);

    wpiszOsobeKontaktowa(f, ksiegi, kto);
    domyslnie(f, 7, "1");
    for (const int pytanie : ksiegi.domyslnieNie)
        domyslnie(f, pytanie, "2");

    zmianaStrony(wersja, 1, 1, nullptr, true);
    if (!wersja.plik.zapisz(z.FormData))
        return false;
    if (zPoprzedniego.isEmpty() && ileMiesiecy)
        POWIADOMIENIE(
            QString("Pamiętaj o uzupełnieniu kwoty z poz. %1., gdyż nie jest możliwe jej automatyczne "
                    "uzupełnienie ze względu na brak danych dotyczących poprzednich okresów.")
                .arg(ksiegi.zPoprzedniego));
    return true;
}
