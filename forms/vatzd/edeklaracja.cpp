// Bad-debt notices in the e-declaration of their return: all of a period in one element, a group for each
// invoice.
#include "edeclaration/edeklaracja.h"
#include "edeclaration/wartosci.h"
#include "forms/vatzd/wiersze.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/tekst.h"

namespace {

// Editions of the same document; they differ in names and addresses.
struct Wydanie {
    const char *klasa, *wersjaSchemy, *schemat;
};
const Wydanie wydania[] = {
    {"EDeklaracjaVatZDv1v2013", "1-0E", "2013/01/10/eD/VATZD/VAT-ZD(1)_v1-0E.xsd"},
    {"EDeklaracjaVatZDv1v20", "2-0E", "2013/01/10/eD/VATZD/VAT-ZD(1)_v1-0E.xsd"},
    {"EDeklaracjaVatZDv1v30", "3-0E", "2019/02/07/eD/VATZD/VAT-ZD(1)_v3-0E.xsd"},
};

// The cells of a row, in their order.
const char *const pozycjeWiersza[] = {"P_BB", "P_BC", "P_BD1", "P_BD2", "P_BE", "P_BF", "P_BG"};

QString dataNaPole(const QString &data) {
    return Wartosc::PrzywrocDate(data).remove('-').trimmed();
}

class EDeklaracjaVatZD : public EDeklaracja {
public:
    explicit EDeklaracjaVatZD(const Wydanie &to) : wydanie(to) {}

    QString klasa() const override { return wydanie.klasa; }

    void Stworz() override {
        oNaglowek = std::make_shared<EDeklaracjaNaglowek>();
        oNaglowek->cKodFormularza = "VAT-ZD";
        oNaglowek->cKodSystemowy = "VAT-ZD (1)";
        oNaglowek->cWersjaSchemy = wydanie.wersjaSchemy;
        oNaglowek->cWariantFormularza = "1";
        if (const WersjaDeklaracji *glowna = glownaVatZD())
            dodajFaktury(*glowna, zmienne().*glowna->rodzina->pokazany);
        if (!ileVatZD(*this))
            NIEPOWODZENIE(
                "Załącznik VAT-ZD dołączony do e-deklaracji jest pusty. Upewnij się, czy powinien być "
                "dołączony i czy zawiera dane.");
    }

    XMLOBJECT &StworzXML() override {
        oXMLDocument = std::make_shared<XMLDOCUMENT>();
        StworzXMLZalacznika(oXMLDocument->GetRootElement());
        return oXMLDocument->GetRootElement()
            .dzieci.back()
            .setAtribute("xmlns:xsi", "http://www.w3.org/2001/XMLSchema-instance")
            .setAtribute("xsi:noNamespaceSchemaLocation",
                         QString("http://crd.gov.pl/xml/schematy/dziedzinowe/mf/") + wydanie.schemat);
    }

    void StworzXMLZalacznika(XMLOBJECT &rodzic) override {
        XMLOBJECT &wniosek = rodzic.addChild("Wniosek_VAT-ZD");
        if (oNaglowek)
            oNaglowek->StworzXML(wniosek);
        DodajPozycjeXML(wniosek);
        wniosek.setPrefix("vzd:");
    }

    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &) const override {}

    void WypelnijFormularzPodgladu() override {
        ZmienneFormularza &z = zmienne();
        if (!z.FormEdeklaracjaPodgladu)
            return;
        wypelnijPodatnika(*z.FormEdeklaracjaPodgladu, *z.F[1]);

        Formularz &strona = *z.F[2];
        int numer = 0; // of the invoice among all of the period
        for (const auto &element : aPozycje) {
            const auto *faktura = dynamic_cast<const EDeklaracjaGrupa *>(element.get());
            if (!faktura || faktura->cNazwa != "P_B" || numer++ / wierszyVatZD + 1 != z.VatZDForm)
                continue;
            int pole = (numer - 1) % wierszyVatZD * 7;
            for (const char *pozycja : pozycjeWiersza) {
                const QString tekst = faktura->wartoscPozycji(pozycja);
                const bool data = pozycja == QString("P_BD2") || pozycja == QString("P_BE");
                strona.p(++pole, data ? dataNaPole(tekst) : tekst);
            }
        }
        strona.p(57, wartoscPozycji("P_10")).p(58, wartoscPozycji("P_11"));
    }

private:
    void dodajFaktury(const WersjaDeklaracji &glowna, int okres) {
        const Wartosci &dane = zmienne().FormData;
        const int ile = ileVatZD(glowna);
        for (int i = 0; i < ile * wierszyVatZD; ++i) {
            const int miejsce = wierszVatZD(glowna, okres, i / wierszyVatZD + 1, i % wierszyVatZD + 1);
            if (pusty(dane[miejsce]))
                continue;
            EDeklaracjaGrupa &faktura = DodajGrupe("P_B").DodajAtrybut("typ", "G");
            faktura.DodajPozycje("P_BB", dane[miejsce], true);
            faktura.DodajPozycje("P_BC", Wartosc::PrzygotujNIP(dane[miejsce + 1]), true);
            faktura.DodajPozycje("P_BD1", dane[miejsce + 2], true);
            faktura.DodajPozycje("P_BD2", Wartosc::PrzygotujDate(dane[miejsce + 3]), true);
            faktura.DodajPozycje("P_BE", Wartosc::PrzygotujDate(dane[miejsce + 4]), true);
            faktura.DodajPozycjeKwote2("P_BF", wartosc(dane[miejsce + 5]), true);
            faktura.DodajPozycjeKwote2("P_BG", wartosc(dane[miejsce + 6]), true);
        }
        if (ile == 0)
            return;
        const auto [netto, vat] = sumyVatZD(glowna, okres);
        DodajPozycjeKwoteC("P_10", netto, true);
        DodajPozycjeKwoteC("P_11", vat, true);
    }

    static void wypelnijPodatnika(const EDeklaracja &glowna, Formularz &strona) {
        const ZmienneFormularza &z = zmienne();
        const EDeklaracjaNaglowek &n = *glowna.oNaglowek;
        strona.p(n.lOkresKwartal ? 3 : 2,
                 n.lOkresKwartal ? n.cOkres.trimmed() : n.cOkres.trimmed().rightJustified(2, '0'));
        strona.p(4, n.cRok).p(5, QString("%1").arg(z.VatZDForm, 2, 10, QChar('0')));
        const auto &podatnik = glowna.oPodmiot->oOsoba;
        if (const auto o = std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyFizycznej>(podatnik))
            strona.p(1, o->cNIP)
                .p(6, QString("2"))
                .p(7,
                   QStringList{o->cNazwisko, o->cImiePierwsze, Wartosc::PrzywrocDate(o->cDataUrodzenia)}.join(
                       ", "));
        else if (const auto f =
                     std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyNiefizycznej>(podatnik))
            strona.p(1, f->cNIP).p(6, QString("1")).p(7, f->cPelnaNazwa + ", " + f->cREGON);
        strona.p(8, z.FormEdeklaracjaNumerReferencyjny);
    }

    const Wydanie &wydanie;
};

const bool zarejestrowane = [] {
    for (const Wydanie &wydanie : wydania) {
        const auto nowa = [&wydanie] { return std::make_shared<EDeklaracjaVatZD>(wydanie); };
        Klasa(wydanie.klasa, nowa);
        // "URUCHOMVATZDV1V30ED" for "EDeklaracjaVatZDv1v30"
        Eksport("URUCHOM" + QString(wydanie.klasa).mid(11).toUpper() + "ED",
                std::function([nowa] { nowa()->Aktywuj(); }));
    }
    return true;
}();

} // namespace
