#include "forms/zalaczniki/dokument.h"

#include "host/komunikaty.h"

void DokumentZalacznika::Stworz() {
    if (!oNaglowek) {
        oNaglowek = std::make_shared<EDeklaracjaNaglowek>();
        oNaglowek->cWersjaSchemy = wydanie.wersjaSchemy;
    }
    oNaglowek->cKodFormularza = wydanie.formularz;
    oNaglowek->cKodSystemowy = QString("%1 (%2)").arg(wydanie.formularz).arg(wydanie.wariant);
    oNaglowek->cWariantFormularza = QString::number(wydanie.wariant);
    dodajPozycje();
}

void DokumentZalacznika::StworzXMLZalacznika(XMLOBJECT &rodzic) {
    XMLOBJECT &element = rodzic.addChild(wydanie.element);
    if (oNaglowek)
        oNaglowek->StworzXML(element);
    DodajPozycjeXML(element);
    if (*wydanie.przedrostek)
        element.setPrefix(QString(wydanie.przedrostek) + ':');
}

XMLOBJECT &DokumentZalacznika::StworzXML() {
    oXMLDocument = std::make_shared<XMLDOCUMENT>();
    StworzXMLZalacznika(oXMLDocument->GetRootElement());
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
