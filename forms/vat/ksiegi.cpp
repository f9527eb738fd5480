/*
 * Fills a VAT return from the registers in two stages. First the rules are loaded, the register
 * rows are sorted into positions and the mark of split payment is looked up; if that fails, an
 * empty function comes back and nothing has been written to the form. The function returned
 * otherwise does the writing: bad debts, amounts, the mark, then the year is saved and the excess
 * of the period before is carried over.
 */
#include "forms/vat/ksiegi.h"

#include "engine/opcje.h"
#include "forms/common/aktualizacja.h"
#include "forms/common/deklaracja.h"
#include "forms/vat/vatzd.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

DECISIONMATRIX regulyRejestrow(const WersjaVat &wersja) {
    DECISIONMATRIX wynik;
    if (const auto firma = Tabela::otworz("FIRMA"))
        wynik.WSP_SPVAT = firma->liczba("WSP_SPVAT") / 100;
    // Until 2010 almost everything counted as everything, and next to nothing as nothing. The quarterly
    // returns kept to the first half of that until June 2016.
    const bool do2010 = biezaceKsiegi().RokKsiegowy < 2011;
    // A ratio of 99% becomes 1 here, while exactly 98% stays 0.98. At the lower end the limit is
    // included: 2% becomes 0 in the years until 2010.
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

void nieWypelniono(const QString &powod) {
    NIEPOWODZENIE("Nie można wypełnić deklaracji danymi z ewidencji VAT.\r\n" + powod);
}

// The positions that the registers fill, each with its amount. Nothing, and a message, when rules or
// registers cannot be read: zeros would pass for a return without sales.
std::optional<std::vector<std::pair<int, double>>> pozycjeZRejestrow(const WersjaVat &wersja,
                                                                     const OkresKsiag &okres) {
    const KsiegiVat &ksiegi = wersja.ksiegi;
    const DECISIONMATRIX zasady = regulyRejestrow(wersja);
    const auto sprzedaz =
        zasady.execute(ksiegi.jednaEwidencja ? EWIDENCJAVAT(okres.od, okres.doDnia)
                                             : EWIDENCJAVATSPRZEDAZY(okres.od, okres.doDnia));
    // With a single register both halves come from the same result. If the sales failed, their
    // empty result is passed on and the purchases aren't read, so the one check below covers both.
    const auto zakupy = sprzedaz && !ksiegi.jednaEwidencja
                            ? zasady.execute(EWIDENCJAVATZAKUPOW(okres.od, okres.doDnia))
                            : sprzedaz;
    if (!zakupy) {
        nieWypelniono(zasady.blad());
        return {};
    }
    std::vector<std::pair<int, double>> kwoty;
    // A position that no rule fills is left out, so that writing the amounts later doesn't put a
    // zero over what the form has there.
    const auto dodaj = [&](int od, int poz, const Tablica<double> &skad) {
        for (int pozycja = od; pozycja <= poz; ++pozycja)
            if (zasady.wypelnia(pozycja))
                kwoty.emplace_back(pozycja, skad[pozycja]);
    };
    dodaj(ksiegi.sprzedazOd, ksiegi.sprzedazDo, *sprzedaz);
    dodaj(ksiegi.zakupyOd, ksiegi.zakupyDo, *zakupy);
    return kwoty;
}

// Was a sale to be paid in two parts? Nothing, and a message, when the register can't be read.
std::optional<bool> podzielonaPlatnosc(const OkresKsiag &okres) {
    // One matching row is enough: if the cursor is at its end right after opening, there was no
    // such sale.
    const EwidencjaVat sprzedaz(EwidencjaVat::Sprzedaz, okres.od, okres.doDnia,
                                "REJESTR = 1 AND TYP_FAKT = ?", {TypTransakcji::PodzielonaPlatnosc});
    if (sprzedaz.blad().isEmpty())
        return !sprzedaz.koniec();
    nieWypelniono(sprzedaz.blad());
    return {};
}

void przypomnijOWspolczynniku() {
    const auto firma = Tabela::otworz("FIRMA");
    if (firma && firma->liczba("WSP_SPVAT") == 0 && firma->liczba("WSP_SPVATA") == 0)
        POWIADOMIENIE(
            "Współczynnik sprzedaży opodatkowanej do sprzedaży ogółem wynosi 0%.\r\nJeśli wartość ta nie "
            "została wprowadzona, to można to zrobić w Administracja/Ustawienia/Opcje/Księgowość/Ewidencja "
            "VAT.");
}

} // namespace

std::function<bool()> kwotyZRejestrow(const WersjaDeklaracji &deklaracja, const OkresKsiag &okres) {
    const WersjaVat &wersja = vat(deklaracja);
    const auto kwoty = pozycjeZRejestrow(wersja, okres);
    // Three answers are kept apart here: true, false, and nothing for a register that couldn't be
    // read. A version without the box gets false, and `!podzielona` below asks whether there is an
    // answer, not what it is.
    const auto podzielona = kwoty && wersja.ksiegi.podzielonaPlatnosc ? podzielonaPlatnosc(okres) : false;
    if (!kwoty || !podzielona)
        return {};
    // The period and the amounts are copied into the function, but the version is held by
    // reference and has to outlive it.
    return [&wersja, okres, kwoty = *kwoty, podzielona = *podzielona] {
        const KsiegiVat &ksiegi = wersja.ksiegi;
        FormMapa &f = *zmienne().FMapa;
        if (okres.ileMiesiecy && ksiegi.wspolczynnik)
            przypomnijOWspolczynniku();
        // Bad debts come before the amounts, so a failure here ends the update with none of the
        // register amounts on the form. With ileMiesiecy at 0 both this step and the reminder
        // above are skipped.
        if (wersja.vatzd.zKsiag && zmienne().VatZDAktualizuj && okres.ileMiesiecy) {
            const auto zawiadomien = zbierzZleDlugi(wersja, okres.okres, okres.od, okres.doDnia);
            if (!zawiadomien)
                return false;
            zapiszIleVatZD(wersja, *zawiadomien);
        }
        for (const auto &[pozycja, kwota] : kwoty)
            f.P(pozycja, kwota);
        if (ksiegi.podzielonaPlatnosc)
            f.P(ksiegi.podzielonaPlatnosc, QString(podzielona ? "1" : "0"));

        // The search reads earlier periods from the disk.
        if (!zapiszRok(wersja))
            return false;
        // For the first period this asks for period 0, so przeniesienie has to accept that.
        wpiszPrzeniesiona(ksiegi.przeniesiona, ksiegi.przeniesienie(okres.okres - 1));
        return true;
    };
}

bool wypelnijVat(const WersjaVat &wersja, int okres, bool daneFirmy, int ileMiesiecy) {
    if (!wypelnijZKsiag(wersja, okres, daneFirmy, ileMiesiecy))
        return false;
    // Whether the excess is missing shows only after the filling, which may have written it.
    if (ileMiesiecy && pusty(zmienne().FMapa->T(wersja.ksiegi.przeniesiona)))
        przypomnijOPrzeniesionej(wersja.ksiegi.przeniesiona);
    return true;
}

// zmienne() is called here while the program's statics are being set up, so it has to work before
// main starts.
static const OpcjaFirmy opcje[] = {
    {"Vat7Zakupy0", zmienne().Vat7Zakupy0},
    {"Vat7ZakupyZW", zmienne().Vat7ZakupyZW},
    {"Vat7ZakupyNettoWsp", zmienne().Vat7ZakupyNettoWsp},
    {"VatZDAktualizuj", zmienne().VatZDAktualizuj},
};
