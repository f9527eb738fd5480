// The update of a VAT-7 from the books: who files, what the VAT registers say, what the period before carried
// forward.
#include "forms/vat7/vat7.h"

#include "engine/okno.h"
#include "engine/okresy.h"
#include "engine/rodzaje.h"
#include "forms/common/podatnik.h"
#include "forms/common/vatzd.h"
#include "forms/common/zalaczniki.h"
#include "host/komunikaty.h"
#include "host/oknahosta.h"
#include "host/oknomodalne.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QCheckBox>

// ---- What the registers say

DECISIONMATRIX regulyVat7(const WersjaDeklaracji &wersja) {
    DECISIONMATRIX wynik;
    if (const auto firma = Tabela::otworz("FIRMA"))
        wynik.WSP_SPVAT = firma->liczba("WSP_SPVAT") / 100;
    wynik.load(sciezka(host().KatalogRdzenia, "Vat/" + wersja.ksiegi.reguly));
    return wynik;
}

namespace {

struct Okres {
    QDate od, doDnia;
};

// The positions that the registers of the period fill. Nothing, and a message, when rules or registers cannot
// be read: zeros would pass for a return without sales.
std::optional<Tablica<double>> kwotyZRejestrow(const WersjaDeklaracji &wersja, const Okres &okres) {
    const WersjaDeklaracji::Ksiegi &ksiegi = wersja.ksiegi;
    const DECISIONMATRIX zasady = regulyVat7(wersja);
    const auto sprzedaz = zasady.execute(EWIDENCJAVATSPRZEDAZY(okres.od, okres.doDnia));
    const auto zakupy = sprzedaz ? zasady.execute(EWIDENCJAVATZAKUPOW(okres.od, okres.doDnia)) : std::nullopt;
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
        if (pozycja > ksiegi.sprzedazDo && pozycja < ksiegi.zakupyOd)
            continue;
        if (pozycja == ksiegi.pusteGdyZero && kwoty[pozycja] == 0)
            f.P(pozycja, QString());
        else
            f.P(pozycja, kwoty[pozycja]);
    }
}

bool jestPodzielonaPlatnosc(const Okres &okres) {
    return !EwidencjaVat(EwidencjaVat::Sprzedaz, okres.od, okres.doDnia, "REJESTR = 1 AND TYP_FAKT = ?",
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
    // With its owner under number 100 or later a company is filed as a person; hosts count on it.
    const bool firmaJakOsoba = !podatnik.osoba && podatnik.rekordWlasciciela > 99;
    f.P(1, podatnik.NIP);
    f.P(6, podatnik.urzad);
    f.P(8, QString(podatnik.osoba || firmaJakOsoba ? "2" : "1"));
    f.P(9, podatnik.firma, 1);
    f.P(9, podatnik.osoba ? nazwiskoImie(wersja, podatnik) : firmaJakOsoba ? podatnik.firma : QString(), 2);
    wersja.pokazNazwe();
    for (const WersjaDeklaracji::Dolaczany &zalacznik : wersja.zalaczniki)
        if (const StronaZalacznika &z = zalacznik.zalacznik(); zmienne().*z.strona)
            (zmienne().*z.strona)->p(z.zapisywane[4], podatnik.osoba ? podatnik.PESEL : podatnik.REGON);
}

void wpiszOkres(FormMapa &f, int miesiac) {
    const bool kwartalnie = zmienne().Vat7Kwartalnie;
    f.P(4, kwartalnie ? QString::number(MIESIACNAKWARTAL(miesiac))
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

// Puts "1" or "2" where neither was chosen.
void domyslnie(FormMapa &f, int pozycja, const char *wartosc) {
    if (pozycja && f.W(pozycja) < 1)
        f.P(pozycja, QString(wartosc));
}

} // namespace

bool aktualizujMiesiacVat7(const WersjaDeklaracji &wersja, int miesiac, bool daneFirmy, int ileMiesiecy) {
    ZmienneFormularza &z = zmienne();
    const WersjaDeklaracji::Ksiegi &ksiegi = wersja.ksiegi;
    if (miesiac < 1 || miesiac > 12 || (wersja.moznaWypelnic && !wersja.moznaWypelnic(miesiac)))
        return false;
    // For a month that only marks its quarter the range is empty, and so are the amounts.
    const Okres okres{PIERWSZYDZIENMIESIACA(host().RokKsiegowy, miesiac - ileMiesiecy + 1),
                      OSTATNIDZIENMIESIACA(host().RokKsiegowy, miesiac)};
    const auto kwoty = kwotyZRejestrow(wersja, okres);
    if (!kwoty)
        return false;

    z.Vat7Record = z.FormMiesiacObecny = miesiac;
    z.Vat7Firma = daneFirmy;
    naStrony(wersja); // what the books do not know stays as it was
    FormMapa &f = *z.FMapa;

    const Podatnik kto = podatnik(miesiac, daneFirmy, ileMiesiecy == 0);
    wpiszPodatnika(wersja, kto);
    if (ileMiesiecy)
        przypomnijOWspolczynniku();
    wpiszOkres(f, miesiac);
    if (ileMiesiecy == 0)
        f.P(1, QString("!"));

    wpiszKwoty(f, ksiegi, *kwoty);
    if (ksiegi.podzielonaPlatnosc)
        f.P(ksiegi.podzielonaPlatnosc, QString(jestPodzielonaPlatnosc(okres) ? "1" : "0"));
    if (wersja.vatzd.znacznik && z.VatZDAktualizuj && ileMiesiecy)
        zapiszIleVatZD(wersja, zbierzZleDlugi(wersja, miesiac, okres.od, okres.doDnia));

    // The search reads earlier months from the disk.
    if (!wersja.plik.zapisz(z.FormData))
        return false;
    const QString zPoprzedniego = VAT7KWOTAPRZENIESIENIA(miesiac - 1);
    f.P(ksiegi.zPoprzedniego, zPoprzedniego);

    if (ksiegi.data) {
        const OsobaKontaktowa osoba = osobaKontaktowa(kto);
        f.P(ksiegi.imie, osoba.imie);
        f.P(ksiegi.nazwisko, osoba.nazwisko);
        f.P(ksiegi.email, osoba.email);
        f.P(ksiegi.telefon, osoba.telefon);
        f.P(ksiegi.data, QDate::currentDate());
    }
    domyslnie(f, 7, "1");
    domyslnie(f, wersja.vatzd.pozycja, "2");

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

bool aktualizujVat7(int miesiac, bool daneFirmy, std::optional<bool> vatzd) {
    ZmienneFormularza &z = zmienne();
    if (miesiac < 1 || miesiac > 12 || !VAT7AKTUALIZACJAWYBIERZ(miesiac, daneFirmy, vatzd))
        return false;
    const WersjaDeklaracji &wersja = wersjaVat7(host().RokKsiegowy, miesiac);
    if (vatzd)
        z.VatZDAktualizuj = *vatzd;
    const int ostatni = wersja.rodzina->przygotuj(miesiac);
    const bool wypelniony = z.Vat7Kwartalnie ? aktualizujMiesiacVat7(wersja, ostatni - 1, daneFirmy, 0) &&
                                                   aktualizujMiesiacVat7(wersja, ostatni - 2, daneFirmy, 0) &&
                                                   aktualizujMiesiacVat7(wersja, ostatni, daneFirmy, 3)
                                             : aktualizujMiesiacVat7(wersja, miesiac, daneFirmy, 1);
    // Whatever stopped a quarter half way, its months before the last are not for show.
    pokazOkres(wersja, ostatni, false);
    return wypelniony;
}

// ---- The dialog

void aktualizujVat7Okno(const WersjaDeklaracji &wersja) {
    ZmienneFormularza &z = zmienne();
    if (z.FormWersja == Rodzaj::VatZD && !otworzDeklaracje(wersja, z.Vat7Record))
        return;

    OknoModalne okno("Aktualizacja");
    // A quarter that is filed whole is one item; each item remembers its first month.
    std::vector<int> miesiace;
    QStringList pozycje;
    int wybrana = 1;
    for (int miesiac = 1; miesiac <= 12; ++miesiac) {
        const int kwartal = MIESIACNAKWARTAL(miesiac);
        miesiace.push_back(miesiac);
        if (miesiac <= z.Vat7Record)
            wybrana = int(miesiace.size());
        if (std::as_const(host().VAT_KW)[kwartal]) {
            pozycje << QStringList{"Kwartał I", "Kwartał II", "Kwartał III", "Kwartał IV"}[kwartal - 1];
            miesiac = 3 * kwartal;
        } else {
            pozycje << std::as_const(host().MiesiacE)[miesiac].trimmed();
        }
    }
    QComboBox *okres = okno.lista("Okres księgowy", pozycje, wybrana, "Wybierz okres dokumentu");
    auto *dane = okno.pole(PoleDanychPodatnika::podpis(), new PoleDanychPodatnika(z.Vat7Firma));
    QCheckBox *vatzd = nullptr;
    if (wersja.vatzd.znacznik) {
        vatzd = okno.pole(
            {}, new QCheckBox("wypełniaj VAT-ZD"),
            "VAT-ZD jest wypełniony na podstawie dokumentów oznaczonych \"zły dług\" wprowadzonych z "
            "ujemnymi kwotami");
        vatzd->setChecked(z.VatZDAktualizuj);
    }
    if (wersja.doZaplaty)
        okno.napis(QString("Przed złożeniem formularza do Urzędu Skarbowego upewnij się czy "
                           "wszystkie pola są prawidłowo wypełnione (szczególnie pole %1).")
                       .arg(wersja.doZaplaty));
    const auto miesiac = [&] { return miesiace[size_t(wybranaPozycja(okres) - 1)]; };
    okno.przyciskOK([] { return true; }, "Naciśnij jeśli chcesz wprowadzić nowe ustawienia dokumentu");
    if (wersja.doZaplaty)
        okno.przycisk(
            "Sprawdź kontrahentów", [&] { OknaHosta::otworz("PlanSprawdzenKlientow", miesiac()); },
            "Naciśnij jeśli chcesz sprawdzić kontrahentów");
    okno.przyciskAnuluj("Naciśnij jeśli chcesz anulować aktualizację dokumentu");
    if (!okno.pokaz() || !wersja.plik.zapisz(z.FormData))
        return;
    aktualizujVat7(miesiac(), dane->PobierzDana(), vatzd ? std::optional(vatzd->isChecked()) : std::nullopt);
    if (z.ZFormularz && z.ZFormularz->zakladka(1))
        z.ZFormularz->zakladka(1)->skupienie();
}
