// Who files a declaration: the subject, its identifier (a natural person or an organisation) and its address.
//
// Prefixes. Schemas put some elements into a namespace of shared types; the documents name them "etd:NIP". A
// part writes `cPrzedrostek` before its own element's name and `cPrzedrostekDlaDzieci` before the names of
// the values in it, and hands the latter down to the parts that it holds, unless those keep their own
// (`lDziedziczPrzedrostek`).
#pragma once

#include "host/serializator.h"

class EDeklaracjaInterfejs;

class CzescPodmiotu : public Obiekt {
public:
    bool lDziedziczPrzedrostek = true;
    QString cPrzedrostek, cPrzedrostekDlaDzieci;

    // Writes the part under `rodzic`, under its usual name when none is given.
    virtual XMLOBJECT &StworzXML(XMLOBJECT &rodzic, const QString &nazwa = {}) = 0;
    virtual void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const = 0;
    void skladniki(Serializacja &s) override;

protected:
    XMLOBJECT &wartosc(XMLOBJECT &element, const char *nazwa, const QString &tekst) const;
    void gdyJest(XMLOBJECT &element, const char *nazwa, const QString &tekst,
                 const QString &pozycja = {}) const;
    void przekazPrzedrostek(CzescPodmiotu &czesc) const;
};

class EDeklaracjaIdentyfikatorOsobyFizycznej : public CzescPodmiotu {
public:
    QString cNIP, cImiePierwsze, cNazwisko, cDataUrodzenia, cPESEL;
    bool lPominPESEL = false, lPominDateUrodzenia = false;
    std::optional<int>
        nWyborNIPPESEL; // the number chosen: 0 the NIP, else the PESEL; none: whatever is there

    QString klasa() const override { return "EDeklaracjaIdentyfikatorOsobyFizycznej"; }
    XMLOBJECT &StworzXML(XMLOBJECT &rodzic, const QString &nazwa = {}) override;
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const override;
    void skladniki(Serializacja &s) override;
};

class EDeklaracjaIdentyfikatorOsobyFizycznejZagranicznej : public EDeklaracjaIdentyfikatorOsobyFizycznej {
public:
    QString cImieOjca, cImieMatki, cMiejsceUrodzenia;

    QString klasa() const override { return "EDeklaracjaIdentyfikatorOsobyFizycznejZagranicznej"; }
    XMLOBJECT &StworzXML(XMLOBJECT &rodzic, const QString &nazwa = {}) override;
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const override;
    void skladniki(Serializacja &s) override;
};

class EDeklaracjaIdentyfikatorOsobyNiefizycznej : public CzescPodmiotu {
public:
    QString cNIP, cPelnaNazwa, cREGON;
    bool lPokazujREGON = true; // in the review window
    QString TComplexType;      // "TIdentyfikatorOsobyNiefizycznej1" has no REGON

    QString klasa() const override { return "EDeklaracjaIdentyfikatorOsobyNiefizycznej"; }
    XMLOBJECT &StworzXML(XMLOBJECT &rodzic, const QString &nazwa = {}) override;
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const override;
    void skladniki(Serializacja &s) override;
};

class EDeklaracjaIdentyfikatorOsobyNiefizycznejZagranicznej : public CzescPodmiotu {
public:
    QString cNIP, cPelnaNazwa, cSkroconaNazwa;

    QString klasa() const override { return "EDeklaracjaIdentyfikatorOsobyNiefizycznejZagranicznej"; }
    XMLOBJECT &StworzXML(XMLOBJECT &rodzic, const QString &nazwa = {}) override;
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const override;
    void skladniki(Serializacja &s) override;
};

// The members `…_Poz` hold the position of the paper form that a value stands in; it becomes the attribute
// "poz".
class EDeklaracjaAdresPolski : public CzescPodmiotu {
public:
    QString cKodKraju = "PL", cKodKraju_Poz, cWojewodztwo, cPowiat, cGmina, cUlica, cUlica_Poz, cNrDomu,
            cNrDomu_Poz, cNrLokalu, cNrLokalu_Poz, cMiejscowosc, cMiejscowosc_Poz, cKodPocztowy,
            cKodPocztowy_Poz, cPoczta;
    bool lTworzWewnatrzKontenera = false; // values go straight into the parent element
    bool lPoczta = true;

    QString klasa() const override { return "EDeklaracjaAdresPolski"; }
    XMLOBJECT &StworzXML(XMLOBJECT &rodzic, const QString &nazwa = {}) override;
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const override;
    void skladniki(Serializacja &s) override;
};

class EDeklaracjaAdresZagraniczny : public CzescPodmiotu {
public:
    QString cKodKraju, cKodKraju_Poz, cKodPocztowy, cKodPocztowy_Poz, cMiejscowosc, cMiejscowosc_Poz, cUlica,
        cUlica_Poz, cNrDomu, cNrDomu_Poz, cNrLokalu, cNrLokalu_Poz;
    bool lTworzWewnatrzKontenera = false, lKolejnoscJakWPolskim = false;

    QString klasa() const override { return "EDeklaracjaAdresZagraniczny"; }
    XMLOBJECT &StworzXML(XMLOBJECT &rodzic, const QString &nazwa = {}) override;
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const override;
    void skladniki(Serializacja &s) override;
};

// Tells which address it is; the address itself is Polish or foreign.
class EDeklaracjaAdres : public CzescPodmiotu {
public:
    bool lWymusPrzedrostek = true; // false: the usual name has no prefix
    QString cRodzajAdresu;
    std::shared_ptr<CzescPodmiotu> oAdres = std::make_shared<EDeklaracjaAdresPolski>();

    QString klasa() const override { return "EDeklaracjaAdres"; }
    XMLOBJECT &StworzXML(XMLOBJECT &rodzic, const QString &nazwa = {}) override;
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const override;
    void skladniki(Serializacja &s) override;
};

class EDeklaracjaPodmiotDowolnyBezAdresu : public CzescPodmiotu {
public:
    QString cRola; // "Podatnik"
    std::shared_ptr<CzescPodmiotu> oOsoba;

    QString klasa() const override { return "EDeklaracjaPodmiotDowolnyBezAdresu"; }
    XMLOBJECT &StworzXML(XMLOBJECT &rodzic, const QString &nazwa = {}) override;
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const override;
    void skladniki(Serializacja &s) override;
};

class EDeklaracjaPodmiotDowolny : public EDeklaracjaPodmiotDowolnyBezAdresu {
public:
    std::shared_ptr<EDeklaracjaAdres> oAdres = std::make_shared<EDeklaracjaAdres>();

    QString klasa() const override { return "EDeklaracjaPodmiotDowolny"; }
    XMLOBJECT &StworzXML(XMLOBJECT &rodzic, const QString &nazwa = {}) override;
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const override;
    void skladniki(Serializacja &s) override;
};

// A further party of a declaration: a person with the address of residence, or an organisation with its seat.
class EDeklaracjaOsobaFizyczna : public EDeklaracjaPodmiotDowolny {
public:
    QString cPoz;

    QString klasa() const override { return "EDeklaracjaOsobaFizyczna"; }
    XMLOBJECT &StworzXML(XMLOBJECT &rodzic, const QString &nazwa = {}) override;
    void skladniki(Serializacja &s) override;

protected:
    virtual const char *nazwaAdresu() const { return "AdresZamieszkania"; }
    virtual void StworzXMLMiedzyOsobaIAdresem(XMLOBJECT &) {} // for elements between the two
};
class EDeklaracjaOsobaNieFizyczna : public EDeklaracjaOsobaFizyczna {
public:
    QString klasa() const override { return "EDeklaracjaOsobaNieFizyczna"; }

protected:
    const char *nazwaAdresu() const override { return "AdresSiedziby"; }
};
