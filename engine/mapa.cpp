/*
 * Ties position numbers to fields and reads or writes the fields through that tie. The accessors
 * by position find the element with WezPowiazanie, which leaves a trace when there is none;
 * reading then gives an empty value and writing does nothing. The values themselves are handled by
 * the page that the element points to. The map holds plain pointers, so the pages must outlive its
 * use.
 */
#include "engine/mapa.h"

#include "engine/zmienne.h"
#include "host/diagnostyka.h"
#include "host/tekst.h"

// Linking the same position and part again replaces the earlier link. The map itself is returned
// so that calls can be chained.
FormMapa &FormMapa::PolaczSub(int pozycja, int czesc, Formularz &strona, int pole) {
    Mapa[pozycja][czesc] = {&strona, pole};
    return *this;
}

const FormMapa::Element *FormMapa::WezPowiazanie(int pozycja, int czesc) const {
    const Tablica<Element> *czesci = Mapa.wez(pozycja);
    const Element *element = czesci ? czesci->wez(czesc) : nullptr;
    // An element without a page is a place in the table that was never linked, so it counts as
    // missing.
    if (element && element->ObiektF)
        return element;
    const QString ktore = QString("%1.%2").arg(pozycja).arg(czesc);
    if (element) {
        Diagnostyka::trace("brak obiektu pola " + ktore);
        return nullptr;
    }
    // If the position is known but the part isn't, the trace gives the number of its parts;
    // otherwise it gives the number of positions.
    Diagnostyka::trace("brak pola " + ktore);
    Diagnostyka::trace(czesci ? QString("pola dla [%1]: %2").arg(pozycja).arg(czesci->dlugosc())
                              : QString("pol: %1").arg(Mapa.dlugosc()));
    return nullptr;
}

// Null may also mean that the link exists but its page has no field of that number.
CPole *FormMapa::WezCPole(int pozycja, int czesc) const {
    const Element *e = WezPowiazanie(pozycja, czesc);
    return e ? e->ObiektF->Pole.wez(e->NrPolaF) : nullptr;
}

// Searches the whole map and gives the first match in order of position and part. Unlinked places
// can't match, since their page is null and the one sought isn't.
FormMapa::Miejsce FormMapa::NumerPola(int strona, int pole) const {
    const Formularz *szukana = std::as_const(zmienne().F)[strona].get();
    if (szukana && pole > 0)
        for (int p = 1; p <= Mapa.dlugosc(); ++p)
            for (int c = 1; c <= Mapa[p].dlugosc(); ++c)
                if (Mapa[p][c].ObiektF == szukana && Mapa[p][c].NrPolaF == pole)
                    return {p, c};
    return {};
}

double FormMapa::W(int pozycja, int czesc) const {
    const Element *e = WezPowiazanie(pozycja, czesc);
    return e ? e->ObiektF->w(e->NrPolaF) : 0;
}

QString FormMapa::T(int pozycja, int czesc) const {
    const CPole *pole = WezCPole(pozycja, czesc);
    return pole ? pole->tresc : QString();
}

void FormMapa::P(int pozycja, double liczba, int czesc) {
    if (const Element *e = WezPowiazanie(pozycja, czesc))
        e->ObiektF->p(e->NrPolaF, liczba);
}

void FormMapa::P(int pozycja, const QString &tekst, int czesc) {
    if (const Element *e = WezPowiazanie(pozycja, czesc))
        e->ObiektF->p(e->NrPolaF, tekst);
}

void FormMapa::P(int pozycja, QDate data, int czesc) {
    P(pozycja, dataPola(data), czesc);
}

// False covers a missing position as well as a false answer from the page.
bool FormMapa::ogr(int pozycja, double limit, int czesc) {
    const Element *e = WezPowiazanie(pozycja, czesc);
    return e && e->ObiektF->ogr(e->NrPolaF, limit);
}

void FormMapa::nzero(int pozycja, double liczba, int czesc) {
    if (const Element *e = WezPowiazanie(pozycja, czesc))
        e->ObiektF->nzero(e->NrPolaF, liczba);
}
