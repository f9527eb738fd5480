// The e-declaration of a statement: header and taxpayer out of the year, a group for each client, and a
// stored one back on the form. What a client's group holds is each family's own.
#pragma once

#include "edeclaration/edeklaracja.h"
#include "forms/zestawienia/wersja.h"

struct OpisDokumentu {
    QString klasa; // "EDeklaracjaVatUEv5": stored declarations are rebuilt by this name

    // An edition of the schema. A stored declaration keeps the one that its header names.
    struct Wzor {
        QString kodSystemowy;                                  // "VAT-UE (5)"
        QString schemat;                                       // "1-0E"
        QString adres;                                         // namespace of the form's template: its path
        std::vector<std::pair<QString, QString>> przestrzenie; // prefix and path; without one the template's
    };
    std::vector<Wzor> wzory;
    size_t (*wzor)(bool kwartal) = [](bool) { return size_t(0); }; // which of them holds for the period shown

    QString kodPodatku, rodzajZobowiazania; // of the form's code
    QString pozycjaCelu;      // "P_7"; empty: the purpose stands after the period and isn't a position
    bool zCelem = true;       // the review shows the purpose
    bool osobaWTypach = true; // the taxpayer's data belong to the namespace of shared types
    QString pouczenie = "1";

    bool zNumerem = false; // the register's name ends with the number of the sheet that was shown
    // A filed one is shown in January's place, whatever its period.
    bool podgladWStyczniu = false;

    // The clients' groups and whatever else the document tells, out of the year and back into the empty year
    // of a preview.
    void (*zRoku)(const WersjaZestawienia &, EDeklaracja &) = nullptr;
    void (*doRoku)(const WersjaZestawienia &, const EDeklaracja &) = nullptr;
    void (*przeglad)(const EDeklaracja &, EDeklaracjaInterfejs &) = nullptr; // what the groups lack
};

class EDeklaracjaZestawienia : public EDeklaracja {
public:
    explicit EDeklaracjaZestawienia(const WersjaZestawienia &ta) : wersja(ta), opis(*ta.edeklaracja) {}

    int nStworzoneDlaRekordu = 0; // the month it was made for

    int nNumerKorekty = 0; // the sheet that was shown then

    QString klasa() const override { return opis.klasa; }
    QString PobierzKodNazwe() const override;
    std::shared_ptr<EDeklaracjaNaglowek> NowyNaglowek() const override;
    void Stworz() override;
    XMLOBJECT &StworzXML() override;
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const override;
    bool MoznaObejrzecFormularz() const override { return true; }
    void ObejrzyjFormularz(const QString &numerReferencyjny, QDate wyslana, const QString &podpisany,
                           const QString &upo) override;
    void WypelnijFormularzPodgladu() override;
    int DalszychArkuszy() const override { return int(dalszeArkusze().size()); }
    bool PokazDalszyArkusz(int numer) override;
    void skladniki(Serializacja &s) override;
    void PoDeserializacji() override;

private:
    // The form and number of each sheet behind the first of the preview that is open.
    std::vector<std::pair<const WersjaZestawienia *, int>> dalszeArkusze() const;

    const WersjaZestawienia &wersja;
    const OpisDokumentu &opis;
};

// Names in the review what is wrong, the first of them at least.
void wymien(EDeklaracjaInterfejs &okno, const QString &podpis, const QStringList &nazwy);

// Gathers the month on screen into an e-declaration and shows it for review. A statement that was closed is
// opened first.
void otworzEDeklaracje(const WersjaZestawienia &wersja);
