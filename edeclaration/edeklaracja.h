// An official e-declaration as a document: header, subject, items, attachments, and the XML built from them.
//
// Each form version has a class of its own, known by name, because a declaration stored in the register is
// rebuilt by that name years later. The class fills the model from the open form in `Stworz`; everything
// after that, `StworzXML` included, works on the model alone.
#pragma once

#include "edeclaration/naglowek.h"
#include "edeclaration/pozycje.h"

class EDeklaracja : public Obiekt, public ZbiorPozycji, public std::enable_shared_from_this<EDeklaracja> {
public:
    bool lZbiorcza = false; // one block a taxpayer instead of common items; goes to the newer gateway
    std::shared_ptr<EDeklaracjaNaglowek> oNaglowek;
    std::shared_ptr<EDeklaracjaPodmiotDowolnyBezAdresu> oPodmiot;
    QString cPouczenia, cPouczenie, cPouczenie1, cPouczenie2, cOswiadczenie, cObjasnienie;
    std::vector<std::shared_ptr<EDeklaracja>> aZalaczniki;
    bool lMoznaPodpisacDanymi = false;       // with the taxpayer's authorising data, now
    bool lMoznaPodpisacDanymiWOgole = false; // this kind of form at all
    std::shared_ptr<XMLDOCUMENT> oXMLDocument;
    QStringList aUwagi;                             // remarks for the review window
    bool lUrzadSkarbowyZFirmyLubWlasciciela = true; // ask for the tax office when it is missing

    // What a form version says of itself.
    QString klasa() const override { return "EDeklaracja"; }
    virtual void Stworz(); // fills the model; whatever it leaves out is there, but empty
    // A header with the codes of the version, and with the period when its form is open.
    virtual std::shared_ptr<EDeklaracjaNaglowek> NowyNaglowek() const {
        return std::make_shared<EDeklaracjaNaglowek>();
    }
    // Builds the document anew; gives its top element "Deklaracja", to which a version adds its namespaces.
    virtual XMLOBJECT &StworzXML();
    // An attachment writes its own element into the main declaration.
    virtual void StworzXMLZalacznika(XMLOBJECT &) {}
    virtual void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &okno) const;
    virtual bool MoznaObejrzecFormularz() const { return false; }
    virtual void ObejrzyjFormularz(const QString &numerReferencyjny, QDate wyslana, const QString &podpisany,
                                   const QString &upo);
    virtual void WypelnijFormularzPodgladu() {}
    // The preview shows one sheet at a time: how many follow the first, those of attachments last, and one of
    // them (counted from 1). False when it can't be shown.
    virtual int DalszychArkuszy() const;
    virtual bool PokazDalszyArkusz(int numer);

    // The road from the open form to the review window, whose "Dodaj" stores the declaration in the register.
    void Aktywuj();
    void Podglad();                                    // the review window alone
    void Uwagi();                                      // only the remarks
    void DodajUwagi(EDeklaracjaInterfejs &okno) const; // with those of the attachments

    QString PobierzTyp() const;          // "VAT-7"
    QString PobierzKodSystemowy() const; // "VAT-7 (20)"
    virtual QString PobierzKodNazwe() const; // "VAT-7 (20) 2020-03 korekta"
    bool CzyZbiorcza() const { return lZbiorcza; }
    int UstalWersjeSystemuEDeklaracje() const { return lZbiorcza ? 3 : 2; }

    void DodajZalacznik(std::shared_ptr<EDeklaracja> zalacznik); // has it fill itself from the open form
    template <class T> std::shared_ptr<T> ZnajdzZalacznik() const {
        for (const auto &z : aZalaczniki)
            if (auto ten = std::dynamic_pointer_cast<T>(z))
                return ten;
        return nullptr;
    }

    // A remark when something that the form asks for is missing, or is zero.
    void WymaganaTresc(const QString &tekst, const QString &uwaga);
    void WymaganaWartoscNiezerowa(const QString &tekst, const QString &uwaga);

    EDeklaracjaPozycjaZbiorcza &DodajPozycjeZbiorcza(const QString &nazwa = "Pozycja",
                                                     const QString &podatnik = "Podmiot2");

    enum class Schemat { Zgodny, Niezgodny, Brak };
    // Checks the document against the official schema of its version; with messages unless `cicho`.
    Schemat SprawdzSchemat(bool cicho = false) const;
    void ZapiszDoPliku() const;

    // Stores the declaration in the register. No value: the user gave up; 0: it could not be stored.
    std::optional<qint64> DodajEDeklaracje();

    void skladniki(Serializacja &s) override;
    void PoDeserializacji() override { StworzXML(); }

protected:
    void DodajPozycjeXML(XMLOBJECT &rodzic);
    void DodajZalacznikiXML(XMLOBJECT &rodzic);
    virtual void StworzPoPodmiocieXML(XMLOBJECT &) {} // for elements between the subject and the items
};

// Registers a version's document under its name, and with it the header's: "EDeklaracjaNaglowekVat7v20" for
// "EDeklaracjaVat7v20".
struct KlasaEDeklaracji {
    KlasaEDeklaracji(const QString &nazwa, const std::function<std::shared_ptr<EDeklaracja>()> &nowa);
};

// Who signed a document, and when the authority received it: "2020-05-25".
struct DanePodpisu {
    QString imie, nazwisko, data;
};
DanePodpisu PobierzDanePodpisuZXMLPodpisanego(QDate wyslana, const QString &podpisany, const QString &upo);
