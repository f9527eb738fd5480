// A document sent along with a return's e-declaration: an element of its own with a short header, under the
// prefix whose namespace the return declares.
#pragma once

#include "edeclaration/edeklaracja.h"
#include "host/eksport.h"

// An edition of such a document. Editions of one document differ in codes and addresses alone.
struct WydanieDokumentu {
    const char *klasa; // "EDeklaracjaOrdZUv3": stored declarations are rebuilt by this name
    const char *formularz;
    int wariant;
    const char *wersjaSchemy; // a return may ask for another; empty: none is written
    const char *element, *przedrostek;
    const char *schemat; // where a document that stands alone says its schema is
};

class DokumentZalacznika : public EDeklaracja {
public:
    explicit DokumentZalacznika(const WydanieDokumentu &to) : wydanie(to) {}

    QString klasa() const override { return wydanie.klasa; }
    void Stworz() final;
    std::shared_ptr<EDeklaracjaNaglowek> NowyNaglowek() const final;
    XMLOBJECT &StworzXML() final;
    void StworzXMLZalacznika(XMLOBJECT &rodzic) final;
    void WypelnijWierszeIntefejsu(EDeklaracjaInterfejs &) const override {}

protected:
    // From the open return into the document.
    virtual void dodajPozycje() = 0;
    // Is there anything to make it from? A document on its own is refused without.
    virtual bool mozliwy() const = 0;

    const WydanieDokumentu &wydanie;

    friend void uruchomDokument(const std::shared_ptr<DokumentZalacznika> &dokument);
};

// Reviews the document by itself.
void uruchomDokument(const std::shared_ptr<DokumentZalacznika> &dokument);

// Makes the editions known under their names, with launchers: "URUCHOMORDZUV3ED" for "EDeklaracjaOrdZUv3".
template <class Dokument, size_t ile> bool zarejestrujWydania(const WydanieDokumentu (&wydania)[ile]) {
    for (const WydanieDokumentu &wydanie : wydania) {
        const auto nowy = [&wydanie] { return std::make_shared<Dokument>(wydanie); };
        KlasaEDeklaracji(wydanie.klasa, nowy);
        Eksport("URUCHOM" + QString(wydanie.klasa).mid(11).toUpper() + "ED",
                std::function([nowy] { uruchomDokument(nowy()); }));
    }
    return true;
}
