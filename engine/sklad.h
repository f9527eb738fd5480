// Typesetting of a page: turns the rows of a layout file into boxes, print and fields with their places.
#pragma once

#include "engine/plikukladu.h"
#include "engine/pole.h"

// Shades are named, not fixed: printing changes them for monochrome paper.
enum class Barwa { Zadna, Biala, Szara, Ciemna };

struct Prostokat {
    QRectF gdzie; // form units; x, y of the lower left corner
    Barwa barwa = Barwa::Zadna;
    bool ramka = true;
};
struct Druk {
    QPointF linia; // left end of the base line
    double wysokosc = 0;
    QString tekst;
    bool gruby = false;
};
struct Uklad {
    Tablica<CPole> pola;
    std::vector<Prostokat> prostokaty;
    std::vector<Druk> druk;
    std::vector<int> ciemne; // numbers of the fields in dark boxes
};

Uklad zlozUklad(const PlikUkladu &plik);
