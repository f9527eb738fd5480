/*
 * Builds the small document that travels inside a return's e-declaration or is reviewed by itself.
 * Stworz makes the header and lets the subclass add the positions; StworzXMLZalacznika then puts
 * both under the element that the edition names. StworzXML does the same in a new XML document and
 * adds what a document standing alone needs.
 */
#include "forms/zalaczniki/dokument.h"

#include "host/komunikaty.h"

std::shared_ptr<EDeklaracjaNaglowek> DokumentZalacznika::NowyNaglowek() const {
    const auto n = std::make_shared<EDeklaracjaNaglowek>();
    n->cKodFormularza = wydanie.formularz;
    n->cKodSystemowy = QString("%1 (%2)").arg(wydanie.formularz).arg(wydanie.wariant);
    n->cWariantFormularza = QString::number(wydanie.wariant);
    n->cWersjaSchemy = wydanie.wersjaSchemy;
    return n;
}

void DokumentZalacznika::Stworz() {
    const auto naglowek = NowyNaglowek();
    // A header already here may carry the schema version the return asked for. It alone survives:
    // with 1-0E in the edition and 2-0E in the old header, the new one says 2-0E.
    if (oNaglowek)
        naglowek->cWersjaSchemy = oNaglowek->cWersjaSchemy; // the return decides
    oNaglowek = naglowek;
    dodajPozycje();
}

void DokumentZalacznika::StworzXMLZalacznika(XMLOBJECT &rodzic) {
    XMLOBJECT &element = rodzic.addChild(wydanie.element);
    if (oNaglowek)
        oNaglowek->StworzXML(element);
    DodajPozycjeXML(element);
    // The prefix is a C string, so this tests its first character. An empty one is skipped, or the
    // element would be given a bare colon.
    if (*wydanie.przedrostek)
        element.setPrefix(QString(wydanie.przedrostek) + ':');
}

XMLOBJECT &DokumentZalacznika::StworzXML() {
    oXMLDocument = std::make_shared<XMLDOCUMENT>();
    StworzXMLZalacznika(oXMLDocument->GetRootElement());
    // The element just added is the root's last child. The schema attributes go on it here alone,
    // so an attached document goes without them.
    return oXMLDocument->GetRootElement()
        .dzieci.back()
        .setAtribute("xmlns:xsi", "http://www.w3.org/2001/XMLSchema-instance")
        .setAtribute("xsi:noNamespaceSchemaLocation", wydanie.schemat);
}

void uruchomDokument(const std::shared_ptr<DokumentZalacznika> &dokument) {
    if (dokument->mozliwy())
        dokument->Aktywuj();
    else
        NIEPOWODZENIE(QString("Nie ma otwartego załącznika %1.").arg(dokument->wydanie.formularz));
}
