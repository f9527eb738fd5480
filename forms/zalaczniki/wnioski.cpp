// VAT-ZZ and VAT-ZT in the e-declaration: the requests for a refund, and for an earlier one.
#include "edeclaration/interfejs.h"
#include "edeclaration/opispozycji.h"
#include "engine/zmienne.h"
#include "forms/zalaczniki/dokument.h"
#include "host/tekst.h"

namespace {

const char *const schematZZ =
    "http://e-deklaracje.mf.gov.pl/Repozytorium//Deklaracje/VAT/Zalaczniki/VAT-ZZ(5)_v1-0.xsd";
const char *const schematZT =
    "http://e-deklaracje.mf.gov.pl/Repozytorium//Deklaracje/VAT/Zalaczniki/VAT-ZT(5)_v1-0.xsd";

const WydanieDokumentu wydaniaZZ[] = {
    {"EDeklaracjaVatZZv5v21", "VAT-ZZ", 5, "2-1E", "Wniosek_VAT-ZZ", "vzz", schematZZ},
    {"EDeklaracjaVatZZv5v2012", "VAT-ZZ", 5, "1-0E", "Wniosek_VAT-ZZ", "vzz", schematZZ},
    {"EDeklaracjaVatZZv5", "VAT-ZZ", 5, "", "Wniosek_VAT-ZZ", "", schematZZ},
};
const WydanieDokumentu wydaniaZT[] = {
    {"EDeklaracjaVatZTv5v20", "VAT-ZT", 5, "2-0E", "Wniosek_VAT-ZT", "vzt", schematZT},
    {"EDeklaracjaVatZTv5v2012", "VAT-ZT", 5, "1-0E", "Wniosek_VAT-ZT", "vzt", schematZT},
    {"EDeklaracjaVatZTv5", "VAT-ZT", 5, "", "Wniosek_VAT-ZT", "", schematZT},
};

// Fields shared by the pages of both requests: the lines of the reasons end at 20, and the
// reference number comes right after.
constexpr int ostatniaLinia = 20, numerReferencyjny = 21;

// Where a request has its amount and its reasons: on the page, and in the document.
struct Uklad {
    // A pointer to the member, not to the page: each use looks up the page open at that moment,
    // and a document can be made while none is open.
    std::shared_ptr<Formularz> ZmienneFormularza::*strona;
    int kwota;        // its field; the lines of the reasons follow it
    int pozycjaKwoty; // the reasons are the next position
};

// Common part of both requests: one amount and one text of reasons, which the page splits over
// lines and the document keeps as a single position. Subclasses give the places through Uklad.
class Wniosek : public DokumentZalacznika {
public:
    Wniosek(const WydanieDokumentu &to, Uklad gdzie) : DokumentZalacznika(to), uklad(gdzie) {}

    // Only the latest edition tells the user what is missing.
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const override {
        QStringList braki;
        for (const int pozycja : {uklad.pozycjaKwoty, uklad.pozycjaKwoty + 1})
            if (wartoscPozycji(nazwa(pozycja)).isEmpty())
                braki << QString("Brak wypełnienia pola %1").arg(pozycja);
        // The first character decides: versions 2-1E and 2-0E show the gaps, while 1-0E and the
        // empty one stay silent. All the gaps go into one field, separated by commas.
        if (braki.isEmpty() || !QString(wydanie.wersjaSchemy).startsWith('2'))
            return;
        okno.NowyWierszOpisu();
        okno.DodajOpis(20, QString("Załącznik ") + wydanie.formularz);
        okno.NowyWierszPola();
        okno.DodajPole(20, 460, braki.join(", "), false);
    }

    void WypelnijFormularzPodgladu() override {
        if (const auto &strona = zmienne().*uklad.strona) {
            strona->p(uklad.kwota, wartoscPozycji(nazwa(uklad.pozycjaKwoty)));
            // Spreads the single text over the lines from the one after the amount up to field 20.
            // That leaves 14 lines when the amount is in field 6, and 13 when it is in field 7.
            przywrocDoWieleLinii(wartoscPozycji(nazwa(uklad.pozycjaKwoty + 1)), *strona, uklad.kwota + 1,
                                 ostatniaLinia - uklad.kwota);
            strona->p(numerReferencyjny, zmienne().FormEdeklaracjaNumerReferencyjny);
        }
    }

protected:
    static QString nazwa(int pozycja) { return QString("P_%1").arg(pozycja); }
    // Needs the page to be open, as it is not tested here; mozliwy answers that beforehand.
    QString pole(int numer) const {
        return std::as_const((zmienne().*uklad.strona)->Pole)[numer].tresc.trimmed();
    }

    bool mozliwy() const override { return zmienne().*uklad.strona != nullptr; }
    void dodajPozycje() override {
        DodajPozycjeKwote2Nieujemna(nazwa(uklad.pozycjaKwoty), wartosc(pole(uklad.kwota)));
        QStringList linie;
        for (int linia = uklad.kwota + 1; linia <= ostatniaLinia; ++linia)
            linie << pole(linia);
        // Lines are joined with spaces, so the division into lines is not kept in the document.
        // Empty lines at the end leave only spaces, which the trim removes, and a page without
        // reasons gives an empty text.
        DodajPozycje(nazwa(uklad.pozycjaKwoty + 1), linie.join(' ').trimmed());
    }

private:
    const Uklad uklad;
};

class VatZT : public Wniosek {
public:
    // The amount is field 6 and P_10, the reasons are fields 7 to 20 and P_11.
    explicit VatZT(const WydanieDokumentu &to) : Wniosek(to, {&ZmienneFormularza::FVatZT, 6, 10}) {}
};

// The refund request also says on what ground it stands.
class VatZZ : public Wniosek {
public:
    // The amount is field 7 and P_9, the reasons are fields 8 to 20 and P_10; the ground comes
    // before them in field 6 and P_8.
    explicit VatZZ(const WydanieDokumentu &to) : Wniosek(to, {&ZmienneFormularza::FVatZZ, 7, 9}) {}

    void WypelnijFormularzPodgladu() override {
        if (const auto &strona = zmienne().FVatZZ)
            strona->p(powod, wartoscPozycji("P_8"));
        Wniosek::WypelnijFormularzPodgladu();
    }

protected:
    void dodajPozycje() override {
        // In editions with a schema version a ground that reads as zero is sent as 1. The edition
        // without a version sends the field as it stands.
        const bool pierwszy = *wydanie.wersjaSchemy && wartosc(pole(powod)) == 0;
        DodajPozycje("P_8", pierwszy ? "1" : pole(powod));
        // The base adds P_9 and P_10, so calling it after P_8 adds the positions in the order of
        // their numbers.
        Wniosek::dodajPozycje();
    }

private:
    static constexpr int powod = 6;
};

// Registering returns true, so the second table is always reached too.
const bool zarejestrowane = zarejestrujWydania<VatZZ>(wydaniaZZ) && zarejestrujWydania<VatZT>(wydaniaZT);

} // namespace
