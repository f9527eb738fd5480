// The position map of an open form: the official position number, as the paper form and the e-declaration
// print it, to the page and field that hold it. A position printed in several parts has a field for each
// part.
#pragma once

#include "engine/formularz.h"

class FormMapa {
public:
    struct Element {
        Formularz *ObiektF = nullptr;
        int NrPolaF = 0;
    };
    struct Miejsce {
        int pozycja = 0, czesc = 0;
        bool operator==(const Miejsce &) const = default;
    };

    FormMapa &Polacz(int pozycja, Formularz &strona, int pole) { return PolaczSub(pozycja, 1, strona, pole); }
    FormMapa &PolaczSub(int pozycja, int czesc, Formularz &strona, int pole);

    // Null, 0, "" and false stand for a position that the form does not have; a trace line tells of it.
    const Element *WezPowiazanie(int pozycja, int czesc = 1) const;
    CPole *WezCPole(int pozycja, int czesc = 1) const;
    Miejsce NumerPola(int strona, int pole) const; // which position a field holds; {0, 0} for none

    double W(int pozycja, int czesc = 1) const;
    QString T(int pozycja, int czesc = 1) const;
    void P(int pozycja, double liczba, int czesc = 1);
    void P(int pozycja, const QString &tekst, int czesc = 1);
    void P(int pozycja, QDate data, int czesc = 1);
    bool ogr(int pozycja, double limit, int czesc = 1);
    void nzero(int pozycja, double liczba, int czesc = 1);

private:
    Tablica<Tablica<Element>> Mapa;
};
