// The header of a declaration: which form and version it is, for which period, why, and to which tax office
// it goes.
#pragma once

#include "host/serializator.h"

class EDeklaracjaNaglowek : public Obiekt {
public:
    // The form code with its attributes; an empty one is not written.
    QString cKodFormularza, cKodSystemowy, cKodPodatku, cRodzajZobowiazania, cWersjaSchemy;
    QString cWariantFormularza;
    bool lCelZlozeniaWymagany = false;   // the form tells a filing from a correction
    bool lCelZlozeniaPoRokOkres = false; // the purpose stands after the period
    QString cCelZlozenia, cCelZlozeniaPoz;
    QString cRok, cRokPoz, cOkres, cOkresPoz;
    bool lOkresKwartal = false;
    QString cOkresOd, cOkresDo, cOkresOdPoz, cOkresDoPoz;
    QString cKodUrzedu;

    bool korekta() const; // a correction of an earlier declaration
    XMLOBJECT &StworzXML(XMLOBJECT &rodzic) const;

    QString klasa() const override { return "EDeklaracjaNaglowek"; }
    void skladniki(Serializacja &s) override;
};
