// Who bought from and sold to the company in the EU: out of the VAT registers, or, where none are kept, out
// of the books of income tax.
#include "forms/vatue/vatue.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/ewidencja.h"
#include "host/komunikaty.h"
#include "host/ksiega.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <map>
#include <set>

namespace {

using namespace KolumnaVat;

// A section's clients in the order of their first documents. One number written in two ways is two clients.
class Klienci {
public:
    void dodaj(const QString &kraj, const QString &numer, double kwota) {
        const auto [miejsce, nowy] = miejsca.try_emplace({kraj, numer}, klienci.size());
        if (nowy)
            klienci.push_back({kraj, numer, 0});
        klienci[miejsce->second].kwota += kwota;
    }
    // Only the total is rounded. A mark that the user set stays with its client.
    Wiersze wiersze(const Wiersze &dotychczasowe, bool zeZnakiem) const {
        std::set<std::pair<QString, QString>> oznaczeni;
        for (const QStringList &wiersz : dotychczasowe)
            if (zeZnakiem && wartosc(wiersz[3]) == 1)
                oznaczeni.insert({wiersz[0], wiersz[1]});
        Wiersze wynik;
        for (const Klient &k : klienci) {
            QStringList &wiersz = wynik.emplace_back(
                QStringList{k.kraj.trimmed(), k.numer.trimmed(), STRTRIM(VAT7INT(k.kwota), 0)});
            if (zeZnakiem)
                wiersz << (oznaczeni.contains({wiersz[0], wiersz[1]}) ? "1" : "0");
        }
        return wynik;
    }

private:
    struct Klient {
        QString kraj, numer;
        double kwota;
    };
    std::vector<Klient> klienci;
    std::map<std::pair<QString, QString>, size_t> miejsca;
};

struct Sekcje {
    Klienci dostawy, nabycia, uslugi;
};

double suma(const KlientVat &klient, std::initializer_list<Kolumna> kolumny) {
    double razem = 0;
    for (const Kolumna kolumna : kolumny)
        razem += klient.kwoty[kolumna];
    return razem;
}

double opodatkowane(const KlientVat &klient) {
    return suma(klient, {NETTO22, NETTO12, NETTO07, NETTO03, NETTO81, NETTO82, NETTO83, NETTO84});
}

double nabycie(const WersjaZestawienia &wersja, const KlientVat &klient) {
    // Until 2016 a part without deduction counted only where a purchase was marked to have one.
    const bool czesc = wersja.numer > 3 || klient.bezOdliczen;
    const double odliczane = czesc ? -klient.kwoty[VAT_BEZODL] : 0;
    if (klient.TYP_FAKT == TypTransakcji::TowaryUE)
        return opodatkowane(klient) + suma(klient, {NETTO0, NETTOZWOL, BEZODL, NETTO_NP}) + odliczane;
    return opodatkowane(klient) + (zmienne().Vat7Zakupy0 ? klient.kwoty[NETTO0] : 0) +
           (czesc ? klient.kwoty[BEZODL] : 0) + odliczane;
}

// Nothing when the registers could not be read: `blad` tells why.
std::optional<Sekcje> zEwidencji(const WersjaZestawienia &wersja, const OkresKsiag &okres, QString &blad) {
    // The other readers give purchases among the sales, too.
    const EwidencjaVat sprzedaz(EwidencjaVat::Sprzedaz, okres.od, okres.doDnia,
                                "REJESTR = 1 AND TYP_FAKT IN (1, 6)"),
        zakupy(EwidencjaVat::Zakupy, okres.od, okres.doDnia,
               "REJESTR BETWEEN 2 AND 7 AND TYP_FAKT IN (1, 5, 10)");
    const auto sprzedane = sprzedaz.klienci(), kupione = zakupy.klienci();
    if (!sprzedane || !kupione) {
        blad = sprzedaz.blad() + zakupy.blad();
        return {};
    }
    Sekcje sekcje;
    for (const KlientVat &k : *sprzedane)
        (k.TYP_FAKT == TypTransakcji::TowaryUE ? sekcje.dostawy : sekcje.uslugi)
            .dodaj(k.NIP_KOD, k.NIP, opodatkowane(k) + suma(k, {NETTO0, NETTOZWOL, BEZODL, NETTO_NP}));
    for (const KlientVat &k : *kupione)
        sekcje.nabycia.dodaj(k.NIP_KOD, k.NIP, nabycie(wersja, k));
    return sekcje;
}

std::optional<Sekcje> zKsiegi(const WersjaZestawienia &wersja, const OkresKsiag &okres, QString &blad) {
    // A lump-sum company's books hold its revenue alone.
    const bool przychody = biezaceKsiegi().Ryczalt && wersja.numer > 3;
    Sekcje sekcje;
    Ksiega k(okres.od, okres.doDnia);
    for (; !k.koniec(); k.nastepny()) {
        const int typ = int(k.liczba("TYP_FAKT")), kolumna = int(k.liczba("KSIEGA"));
        Klienci *gdzie = nullptr;
        if (typ == TypTransakcji::UslugiUE)
            gdzie = &sekcje.uslugi;
        else if (typ != TypTransakcji::TowaryUE && typ != TypTransakcji::SrodkiTransportuUE &&
                 typ != TypTransakcji::Trojstronna)
            continue;
        else if (kolumna == 7 || kolumna == 8)
            gdzie = &sekcje.dostawy;
        else if (kolumna && !przychody)
            gdzie = &sekcje.nabycia;
        if (gdzie)
            gdzie->dodaj(k.tekst("NIP_KOD"), k.tekst("NIP"), k.liczba("BRUTTO"));
    }
    blad = k.blad();
    return blad.isEmpty() ? std::optional(sekcje) : std::nullopt;
}

bool saEwidencjeVat() {
    const auto firma = Tabela::otworz("FIRMA");
    return firma && (firma->logiczna("WVAT") || firma->logiczna("REJ_NVAT"));
}

} // namespace

std::optional<std::vector<Wiersze>> klienciVatUE(const WersjaZestawienia &wersja, const OkresKsiag &okres) {
    QString blad;
    const std::optional<Sekcje> sekcje =
        saEwidencjeVat() ? zEwidencji(wersja, okres, blad) : zKsiegi(wersja, okres, blad);
    if (!sekcje) {
        NIEPOWODZENIE("Nie można wypełnić informacji danymi z ksiąg.\r\n" + blad);
        return {};
    }
    const auto dotychczas = [&](size_t sekcja) {
        return wierszeZRoku(wersja, wersja.sekcje[sekcja], okres.miesiac, wersja.najwiecejArkuszy());
    };
    return std::vector{sekcje->dostawy.wiersze(dotychczas(0), true),
                       sekcje->nabycia.wiersze(dotychczas(1), true), sekcje->uslugi.wiersze({}, false)};
}
