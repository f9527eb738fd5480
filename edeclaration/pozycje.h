// The items of a declaration, "P_10", "P_11", …, the groups around them, and the blocks of a collective
// declaration.
#pragma once

#include "edeclaration/podmiot.h"

class ElementDeklaracji : public Obiekt {
public:
    virtual void StworzXML(XMLOBJECT &rodzic) = 0;
};

class EDeklaracjaPozycja : public ElementDeklaracji {
public:
    EDeklaracjaPozycja(QString nazwa = {}, QString wartosc = {}, bool obowiazkowe = false)
        : cNazwa(std::move(nazwa)), cWartosc(std::move(wartosc)), lObowiazkowe(obowiazkowe) {}

    QString cNazwa, cWartosc;
    bool lObowiazkowe = false; // written even when it is empty

    QString klasa() const override { return "EDeklaracjaPozycja"; }
    void StworzXML(XMLOBJECT &rodzic) override;
    void skladniki(Serializacja &s) override;
};

// Holds items in the order in which they are written. The adders turn a value as the form holds it into the
// text that the schema wants; a zero that is not mandatory leaves an item without a text, which is not
// written.
class ZbiorPozycji {
public:
    std::vector<std::shared_ptr<ElementDeklaracji>> aPozycje;

    void DodajPozycje(const QString &nazwa, const QString &tekst, bool obowiazkowe = false);
    void DodajPozycjeNaturalna(const QString &nazwa, double liczba, bool obowiazkowe = false);
    void DodajPozycjeKwoteC(const QString &nazwa, double kwota,
                            bool obowiazkowe = false); // whole zlotys; warns of grosze
    void DodajPozycjeKwoteCNieujemna(const QString &nazwa, double kwota, bool obowiazkowe = false);
    void DodajPozycjeKwote2(const QString &nazwa, double kwota, bool obowiazkowe = false);
    void DodajPozycjeKwote2Nieujemna(const QString &nazwa, double kwota, bool obowiazkowe = false);
    void DodajPozycjeWybor(const QString &nazwa, double wybor); // "1" when marked
    void DodajPozycjeWyborTakNie(const QString &nazwa, double wybor,
                                 bool obowiazkowe = false); // "1" yes, "2" no
    class EDeklaracjaGrupa &DodajGrupe(const QString &nazwa);

    const EDeklaracjaPozycja *ZnajdzPozycje(const QString &nazwa) const; // not in groups
    QString wartoscPozycji(const QString &nazwa) const;                  // empty when there is none
};

class EDeklaracjaGrupa : public ElementDeklaracji, public ZbiorPozycji {
public:
    explicit EDeklaracjaGrupa(QString nazwa = {}) : cNazwa(std::move(nazwa)) {}

    QString cNazwa;
    std::vector<std::pair<QString, QString>> aAtrybuty;

    EDeklaracjaGrupa &DodajAtrybut(const QString &nazwa, const QString &wartosc);
    QString klasa() const override { return "EDeklaracjaGrupa"; }
    void StworzXML(XMLOBJECT &rodzic) override;
    void skladniki(Serializacja &s) override;
};

// One taxpayer of a collective declaration.
class EDeklaracjaPozycjaZbiorcza : public ElementDeklaracji, public ZbiorPozycji {
public:
    explicit EDeklaracjaPozycjaZbiorcza(QString nazwa = "Pozycja", QString podatnik = "Podmiot2")
        : cNazwa(std::move(nazwa)), cPodatnikNazwa(std::move(podatnik)) {}

    QString cNazwa, cPodatnikNazwa, cKodUrzedu;
    std::shared_ptr<EDeklaracjaPodmiotDowolnyBezAdresu> oPodatnik;

    QString klasa() const override { return "EDeklaracjaPozycjaZbiorcza"; }
    void StworzXML(XMLOBJECT &rodzic) override;
    void skladniki(Serializacja &s) override;
};
