// The e-declaration of a return, told as data: codes, namespaces, the positions in the order of the schema.
// One class builds it for every version, and shows a stored one on the form again.
#pragma once

#include "edeclaration/edeklaracja.h"
#include "edeclaration/opispozycji.h"
#include "forms/common/wersja.h"

struct OpisEDeklaracji {
    QString klasa; // "EDeklaracjaVat7v20": stored declarations are rebuilt by this name

    struct Wzor {
        QString formularz; // "VAT-7K"
        int wersja = 0;
        QString schemat; // "1-0E"
        QString adres;   // namespace of the form's template: its path
    };
    Wzor miesieczna, kwartalna;
    // The other namespaces: prefix and path; without a path it is the template's.
    std::vector<std::pair<QString, QString>> przestrzenie;
    // The instructions, under the names that the schema has for them.
    QString pouczenia = "1", pouczenie, pouczenie1, pouczenie2, oswiadczenie;

    // The taxpayer's data belong to the namespace of shared types: "etd:NIP".
    bool podmiotWTypach = false;
    bool osobaWTypach = false; // only what tells a person's name
    bool REGON = false;        // of a company

    std::vector<OpisPozycji> pozycje;
    int podatek = 0;         // the tax to pay, for the review
    int nadwyzka = 0;        // the excess of input tax, for the review
    int doPrzeniesienia = 0; // what of it is carried forward, for the review; 0: not told there

    // Documents sent along, in the order of the schema: attached pages that were filled in, and forms inside
    // the return's year.
    struct Zalacznik {
        QString klasa, schemat;
        const StronaZalacznika &(*strona)() = nullptr;
        bool (*jest)(const WersjaDeklaracji &) = nullptr; // of a form inside the year
    };
    std::vector<Zalacznik> zalaczniki;

    // What a stored declaration tells beyond its positions, for the return's pages.
    void (*podglad)(const WersjaDeklaracji &, const EDeklaracja &) = nullptr;
};

class EDeklaracjaWersji : public EDeklaracja {
public:
    explicit EDeklaracjaWersji(const WersjaDeklaracji &ta) : wersja(ta) {}

    QString cKwotaPodatku, cNadwyzkaPodatku, cKwotaDoPrzeniesienia;
    int nStworzoneDlaRekordu = 0;                // the period it was made for
    std::vector<std::pair<int, double>> zlyZnak; // positions with a sign that the form doesn't allow there

    QString klasa() const override { return wersja.edeklaracja->klasa; }
    void Stworz() override;
    std::shared_ptr<EDeklaracjaNaglowek> NowyNaglowek() const override;
    XMLOBJECT &StworzXML() override;
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const override;
    bool MoznaObejrzecFormularz() const override { return true; }
    void ObejrzyjFormularz(const QString &numerReferencyjny, QDate wyslana, const QString &podpisany,
                           const QString &upo) override;
    void WypelnijFormularzPodgladu() override;
    void skladniki(Serializacja &s) override;
    void PoDeserializacji() override;

private:
    std::shared_ptr<EDeklaracja> zalacznikStrony(const StronaZalacznika &(*strona)()) const;

    const WersjaDeklaracji &wersja;
};

// Gathers the return on screen into an e-declaration and shows it for review. One that was closed, or in
// whose place another form works on its year, is opened first. The user is told when a return is filed in
// another way.
void otworzEDeklaracje(const WersjaDeklaracji &wersja);

// ---- What the e-declarations of statements share with those of returns

void bezEDeklaracji(const QString &skladana); // tells the user how the form is filed instead
QString adresWzorow(); // where the authority keeps the templates and types that documents name

// A natural person into the document, with or without the date of birth, and back.
std::shared_ptr<EDeklaracjaIdentyfikatorOsobyFizycznej> osobaFizyczna(const QString &nip,
                                                                      const OsobaFizyczna &kto, bool zData);
OsobaFizyczna osobaZDokumentu(const EDeklaracjaIdentyfikatorOsobyFizycznej &osoba);

void dodajNaglowek(EDeklaracjaInterfejs &okno, const EDeklaracjaNaglowek &naglowek); // to the review

// Closes the open form and keeps what a preview of the stored declaration shows. False when the form stayed
// open.
bool przygotujPodglad(const std::shared_ptr<EDeklaracja> &deklaracja, const QString &numerReferencyjny,
                      QDate wyslana, const QString &podpisany, const QString &upo);
