// A drawing surface: a picture in memory, the form window, or a sheet of paper.
//
// Points are device units with fractions, the origin in the lower left corner and y growing upwards, as on
// the forms themselves: on a picture 800 x 1123 the point (0, 1123) is the upper left corner.
#pragma once

#include "host/wspolne.h"

#include <QImage>
#include <QPainter>
#include <QPolygonF>

// Palette: -2 white, 0 the surface's background, 1 blue (the ink of the forms), 2 red, 3 pink, 5 cyan;
// any other colour is made with `RGB`.
using Kolor = int;
constexpr Kolor RGB(int r, int g, int b) {
    return std::clamp(r, 0, 255) + 256 * std::clamp(g, 0, 255) + 65536 * std::clamp(b, 0, 255) + 16777216;
}
QColor kolorQt(Kolor kolor);

// The font of the forms. Height and the average width of a letter are set apart: a text too wide for its box
// is drawn with narrower letters, not with lower ones.
struct Czcionka {
    double wysokosc = 0;
    double szerokosc = 0;
    bool gruba = false;
    bool operator==(const Czcionka &) const = default;
};

// How wide a text is in a font, in device units.
double szerokoscTekstu(const QString &tekst, const Czcionka &pismo);
// The same of each character, quicker where a long text is broken into lines.
std::vector<double> szerokosciZnakow(const QString &tekst, const Czcionka &pismo);

class Powierzchnia {
public:
    // A picture in memory, filled with the background; on a dense screen each unit is more than one pixel.
    explicit Powierzchnia(QSize rozmiar, double gestosc = 1);
    // Draws with somebody else's painter (a printer's, a PDF's): a sheet `rozmiar` units large that fills
    // `obszar`, which is given in the painter's own units, y downwards.
    Powierzchnia(QPainter &malarz, QRectF obszar, QSizeF rozmiar);
    ~Powierzchnia();
    Powierzchnia(const Powierzchnia &) = delete;

    QSizeF rozmiar() const { return wielkosc; }
    bool papier() const { return !wlasny; }
    const QImage &obraz() const { return pamiec; }

    void kolor(Kolor nowy);                                   // of everything drawn from now on
    void prostokat(QPointF a, QPointF b, bool pelny = false); // the outline, or the filled area
    void linia(QPointF a, QPointF b);
    void wielokat(const QPolygonF &punkty); // filled
    void tekst(QPointF liniaPisma, const QString &tekst,
               const Czcionka &pismo); // the left end of the base line

    // Copies pixels one to one: the rectangle with the lower left corner `skad` to `dokad`.
    void kopiuj(const Powierzchnia &zrodlo, QPointF skad, QSizeF ile, QPointF dokad);

    // Called with the changed rectangle after each drawing or copy; the form window repaints itself by it.
    // The rectangle is in pixels, y downwards.
    std::function<void(QRect)> zmieniono;

private:
    QPoint piksel(QPointF punkt) const; // whole units, y downwards
    void zamaluj(QRect piksele);

    QSizeF wielkosc;
    QImage pamiec;
    std::unique_ptr<QPainter> wlasny;
    QPainter *malarz;
    QColor pisak;
};
