/*
 * Turns the header fields of a declaration into XML and into serialized form. StworzXML adds one
 * Naglowek element under the given parent and returns it; empty values are left out, except for
 * the form code, whose element is made in any case. The host can also get a header with just the
 * form code filled.
 */
#include "edeclaration/naglowek.h"

#include "host/tekst.h"

// A purpose of 2 alone isn't enough; the form must also be one that requires the purpose.
bool EDeklaracjaNaglowek::korekta() const {
    return lCelZlozeniaWymagany && wartosc(cCelZlozenia) == 2;
}

// The order of the calls is the order of the elements in the document, so they can't be swapped
// freely; lCelZlozeniaPoRokOkres picks one of two places for CelZlozenia, never both.
XMLOBJECT &EDeklaracjaNaglowek::StworzXML(XMLOBJECT &rodzic) const {
    XMLOBJECT &naglowek = rodzic.addChild("Naglowek");
    const auto dodaj = [&](const char *nazwa, const QString &tekst, const QString &pozycja = {}) {
        if (pusty(tekst))
            return;
        XMLOBJECT &element = naglowek.addChild(nazwa, tekst);
        if (!pusty(pozycja))
            element.setAtribute("poz", pozycja);
    };
    XMLOBJECT &kod = naglowek.addChild("KodFormularza", cKodFormularza);
    for (const auto &[nazwa, tekst] :
         {std::pair("kodPodatku", cKodPodatku), std::pair("kodSystemowy", cKodSystemowy),
          std::pair("rodzajZobowiazania", cRodzajZobowiazania), std::pair("wersjaSchemy", cWersjaSchemy)})
        if (!pusty(tekst))
            kod.setAtribute(nazwa, tekst);
    dodaj("WariantFormularza", cWariantFormularza);
    if (!lCelZlozeniaPoRokOkres)
        dodaj("CelZlozenia", cCelZlozenia, cCelZlozeniaPoz);
    dodaj("Rok", cRok, cRokPoz);
    // The same cOkres serves both: "3" becomes Kwartal 3 with lOkresKwartal set and Miesiac 3
    // without it.
    dodaj(lOkresKwartal ? "Kwartal" : "Miesiac", cOkres, cOkresPoz);
    dodaj("OkresOd", cOkresOd, cOkresOdPoz);
    dodaj("OkresDo", cOkresDo, cOkresDoPoz);
    if (lCelZlozeniaPoRokOkres)
        dodaj("CelZlozenia", cCelZlozenia, cCelZlozeniaPoz);
    dodaj("KodUrzedu", cKodUrzedu);
    return naglowek;
}

// A new member must be listed here too, or it is left out when the header is serialized.
void EDeklaracjaNaglowek::skladniki(Serializacja &s) {
    s("cKodFormularza", cKodFormularza);
    s("cKodSystemowy", cKodSystemowy);
    s("cKodPodatku", cKodPodatku);
    s("cRodzajZobowiazania", cRodzajZobowiazania);
    s("cWersjaSchemy", cWersjaSchemy);
    s("cWariantFormularza", cWariantFormularza);
    s("lCelZlozeniaWymagany", lCelZlozeniaWymagany);
    s("lCelZlozeniaPoRokOkres", lCelZlozeniaPoRokOkres);
    s("cCelZlozenia", cCelZlozenia);
    s("cCelZlozeniaPoz", cCelZlozeniaPoz);
    s("cRok", cRok);
    s("cRokPoz", cRokPoz);
    s("cOkres", cOkres);
    s("cOkresPoz", cOkresPoz);
    s("lOkresKwartal", lOkresKwartal);
    s("cOkresOd", cOkresOd);
    s("cOkresDo", cOkresDo);
    s("cOkresOdPoz", cOkresOdPoz);
    s("cOkresDoPoz", cOkresDoPoz);
    s("cKodUrzedu", cKodUrzedu);
}

// Registers a maker of empty headers under the name that klasa() returns; keep the two equal.
static const Klasa klasa("EDeklaracjaNaglowek", [] { return std::make_shared<EDeklaracjaNaglowek>(); });

// The form code alone, as a header that has nothing else yet.
static std::shared_ptr<Obiekt> kodFormularza(const QString &formularz, const QString &systemowy,
                                             const QString &podatek, const QString &zobowiazanie,
                                             const QString &wersjaSchemy) {
    const auto naglowek = std::make_shared<EDeklaracjaNaglowek>();
    naglowek->cKodFormularza = formularz;
    naglowek->cKodSystemowy = systemowy;
    naglowek->cKodPodatku = podatek;
    naglowek->cRodzajZobowiazania = zobowiazanie;
    naglowek->cWersjaSchemy = wersjaSchemy;
    return naglowek;
}
static const Eksport eksport[] = {{"EDEKLARACJANAGLOWEKKODFORMULARZA", kodFormularza}};
