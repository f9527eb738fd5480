// Bad-debt notices in the e-declaration of their return: all of a period in one element, a group for each
// invoice.
#include "edeclaration/interfejs.h"
#include "edeclaration/wartosci.h"
#include "forms/vatzd/wiersze.h"
#include "forms/zalaczniki/dokument.h"
#include "host/komunikaty.h"
#include "host/tekst.h"

namespace {

const WydanieDokumentu wydania[] = {
    {"EDeklaracjaVatZDv1v2013", "VAT-ZD", 1, "1-0E", "Wniosek_VAT-ZD", "vzd",
     "http://crd.gov.pl/xml/schematy/dziedzinowe/mf/2013/01/10/eD/VATZD/VAT-ZD(1)_v1-0E.xsd"},
    {"EDeklaracjaVatZDv1v20", "VAT-ZD", 1, "2-0E", "Wniosek_VAT-ZD", "vzd",
     "http://crd.gov.pl/xml/schematy/dziedzinowe/mf/2013/01/10/eD/VATZD/VAT-ZD(1)_v1-0E.xsd"},
    {"EDeklaracjaVatZDv1v30", "VAT-ZD", 1, "3-0E", "Wniosek_VAT-ZD", "vzd",
     "http://crd.gov.pl/xml/schematy/dziedzinowe/mf/2019/02/07/eD/VATZD/VAT-ZD(1)_v3-0E.xsd"},
};

// The cells of a row, in their order.
const char *const pozycjeWiersza[] = {"P_BB", "P_BC", "P_BD1", "P_BD2", "P_BE", "P_BF", "P_BG"};

// The fields of the form take a date without its dashes.
QString dataNaPole(const QString &data) {
    return Wartosc::PrzywrocDate(data).remove('-').trimmed();
}

// One document carries the notices of a whole period. dodajPozycje builds a P_B group for each
// invoice from the return's year, and the preview, the count of sheets and the list of refused
// invoices all work from those groups, not from the year.
class VatZD : public DokumentZalacznika {
public:
    using DokumentZalacznika::DokumentZalacznika;

    // Shows the notice numbered VatZDForm. The first page is filled from the return's document,
    // the second from this one, so without the return's document nothing is drawn.
    void WypelnijFormularzPodgladu() override {
        ZmienneFormularza &z = zmienne();
        if (!z.FormEdeklaracjaPodgladu)
            return;
        wypelnijPodatnika(*z.FormEdeklaracjaPodgladu, *z.F[1]);

        Formularz &strona = *z.F[2];
        int numer = 0; // of the invoice among all of the period
        for (const auto &element : aPozycje) {
            const auto *faktura = dynamic_cast<const EDeklaracjaGrupa *>(element.get());
            // The counter moves on only for P_B groups, since the earlier tests cut the condition
            // short, and it moves also for those of other notices. At 8 rows a notice, the ninth
            // invoice gives 8 / 8 + 1 = 2 and is shown on notice 2.
            if (!faktura || faktura->cNazwa != "P_B" || numer++ / wierszyVatZD + 1 != z.VatZDForm)
                continue;
            // numer is already one ahead, hence the -1. The ninth invoice gives 8 % 8 * 7 = 0 and
            // so fills fields 1 to 7.
            int pole = (numer - 1) % wierszyVatZD * 7;
            for (const char *pozycja : pozycjeWiersza) {
                const QString tekst = faktura->wartoscPozycji(pozycja);
                // The two dates are stored in the document's form and must be turned back for the
                // page.
                const bool data = pozycja == QString("P_BD2") || pozycja == QString("P_BE");
                strona.p(++pole, data ? dataNaPole(tekst) : tekst);
            }
        }
        // These follow the 56 fields of the rows. They are totals of the whole period, so each
        // notice shows the same two.
        strona.p(57, wartoscPozycji("P_10")).p(58, wartoscPozycji("P_11"));
    }

    // Each is a window of its own.
    int DalszychArkuszy() const override { return ileVatZD(*this); }
    bool PokazDalszyArkusz(int numer) override {
        // Opens for the period that the return is showing now; without a linked return there is
        // nothing to open.
        const WersjaVat *glowna = glownaVatZD();
        return glowna && URUCHOMVATZD(nullptr, *glowna->rodzina->pokazany, numer);
    }

    // Invoices that the authority would refuse, each with what it says.
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const override {
        for (const auto &element : aPozycje) {
            const auto *faktura = dynamic_cast<const EDeklaracjaGrupa *>(element.get());
            if (!faktura || faktura->cNazwa != "P_B")
                continue;
            const auto pozycja = [&](const char *nazwa) { return faktura->wartoscPozycji(nazwa); };
            // Each test belongs to one of the boxes below, which is marked by its result. Amounts
            // of zero pass, negative ones do not.
            const bool dobryNIP = Wartosc::SprawdzNIP(pozycja("P_BC")),
                       dobraFaktura = !pusty(pozycja("P_BD1")) && Wartosc::SprawdzDate(pozycja("P_BD2")),
                       dobryTermin = Wartosc::SprawdzDate(pozycja("P_BE")),
                       dobreKwoty = wartosc(pozycja("P_BF")) >= 0 && wartosc(pozycja("P_BG")) >= 0;
            // An invoice with nothing wrong adds no row to the window.
            if (dobryNIP && dobraFaktura && dobryTermin && dobreKwoty)
                continue;
            okno.NowyWierszOpisu();
            okno.DodajOpis(20, "Załącznik VAT-ZD: " + pozycja("P_BB"));
            okno.NowyWierszPola();
            okno.DodajPole(20, 110, pozycja("P_BC"), dobryNIP);
            okno.DodajPole(140, 180, pozycja("P_BD1") + ", " + pozycja("P_BD2"), dobraFaktura);
            okno.DodajPole(330, 90, pozycja("P_BE"), dobryTermin);
            okno.DodajPole(430, 150, pozycja("P_BF") + " / " + pozycja("P_BG"), dobreKwoty);
        }
    }

protected:
    // A notice takes its data from its return and cannot be made without one.
    bool mozliwy() const override { return glownaVatZD() != nullptr; }
    void dodajPozycje() override {
        if (const WersjaVat *glowna = glownaVatZD())
            dodajFaktury(*glowna, *glowna->rodzina->pokazany);
        // Counts what has actually been added to the document, so it also catches notices whose
        // rows were all skipped. It only warns; the document is still made.
        if (!ileVatZD(*this))
            NIEPOWODZENIE(
                "Załącznik VAT-ZD dołączony do e-deklaracji jest pusty. Upewnij się, czy powinien być "
                "dołączony i czy zawiera dane.");
    }

private:
    // Reads FormData, the year held by the open form, and not the file.
    void dodajFaktury(const WersjaVat &glowna, int okres) {
        const Wartosci &dane = zmienne().FormData;
        const int ile = ileVatZD(glowna);
        for (int i = 0; i < ile * wierszyVatZD; ++i) {
            // Turns a running index into notice and row, both from 1: at 8 rows a notice, index 9
            // is notice 2, row 2.
            const int miejsce = wierszVatZD(glowna, okres, i / wierszyVatZD + 1, i % wierszyVatZD + 1);
            // The name decides: a row without one makes no group, whatever its other cells hold.
            if (pusty(dane[miejsce]))
                continue;
            EDeklaracjaGrupa &faktura = DodajGrupe("P_B").DodajAtrybut("typ", "G");
            faktura.DodajPozycje("P_BB", dane[miejsce], true);
            // The country prefix is taken off first, since the number may have been typed by hand
            // with it.
            faktura.DodajPozycje("P_BC", Wartosc::PrzygotujNIP(VATZDPOPRAWNIP(dane[miejsce + 1])), true);
            faktura.DodajPozycje("P_BD1", dane[miejsce + 2], true);
            faktura.DodajPozycje("P_BD2", Wartosc::PrzygotujDate(dane[miejsce + 3]), true);
            faktura.DodajPozycje("P_BE", Wartosc::PrzygotujDate(dane[miejsce + 4]), true);
            faktura.DodajPozycjeKwote2("P_BF", wartosc(dane[miejsce + 5]), true);
            faktura.DodajPozycjeKwote2("P_BG", wartosc(dane[miejsce + 6]), true);
        }
        // Without notices the totals are left out altogether, not sent as zeros.
        if (ile == 0)
            return;
        const auto [netto, vat] = sumyVatZD(glowna, okres);
        // These belong to the document itself, beside the groups, as there is one pair for all of
        // the period's notices.
        DodajPozycjeKwoteC("P_10", netto, true);
        DodajPozycjeKwoteC("P_11", vat, true);
    }

    // Needs a document with its header and its taxpayer already in place. If the taxpayer is of
    // neither kind tested below, fields 1, 6 and 7 stay as they are.
    static void wypelnijPodatnika(const EDeklaracja &glowna, Formularz &strona) {
        const ZmienneFormularza &z = zmienne();
        const EDeklaracjaNaglowek &n = *glowna.oNaglowek;
        // A quarter goes to field 3 as it stands, a month to field 2 with two digits, so "5"
        // becomes "05".
        strona.p(n.lOkresKwartal ? 3 : 2,
                 n.lOkresKwartal ? n.cOkres.trimmed() : n.cOkres.trimmed().rightJustified(2, '0'));
        strona.p(4, n.cRok).p(5, QString("%1").arg(z.VatZDForm, 2, 10, QChar('0')));
        const auto &podatnik = glowna.oPodmiot->oOsoba;
        const auto nazwa = [](QStringList czesci) { // not every return tells them all
            // Empty parts are dropped before joining, or the name would show commas with nothing
            // between them.
            czesci.removeAll(QString());
            return czesci.join(", ");
        };
        if (const auto o = std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyFizycznej>(podatnik))
            strona.p(1, o->cNIP)
                .p(6, QString("2"))
                .p(7, nazwa({o->cNazwisko, o->cImiePierwsze, Wartosc::PrzywrocDate(o->cDataUrodzenia)}));
        else if (const auto f =
                     std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyNiefizycznej>(podatnik))
            strona.p(1, f->cNIP).p(6, QString("1")).p(7, nazwa({f->cPelnaNazwa, f->cREGON}));
        strona.p(8, z.FormEdeklaracjaNumerReferencyjny);
    }
};

// Initialising this constant registers the class for the editions above.
const bool zarejestrowane = zarejestrujWydania<VatZD>(wydania);

} // namespace
