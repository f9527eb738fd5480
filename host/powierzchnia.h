// A drawing surface: a picture in memory, the form window, or a sheet of paper.
//
// Points are device units with fractions, the origin in the lower left corner and y growing upwards, as on the
// forms themselves: on a picture 800 x 1123 the point (0, 1123) is the upper left corner.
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

// The font of the forms. Height and the average width of a letter are set apart: a text too wide for its box is
// drawn with narrower letters, not with lower ones.
struct Czcionka {
    double wysokosc = 0;
    double szerokosc = 0;
    bool gruba = false;
    bool operator==(const Czcionka &) const = default;
};

class Powierzchnia {
public:
    explicit Powierzchnia(QSize rozmiar); // a picture in memory, filled with the background
    // Draws with somebody else's painter (a printer's, a PDF's); `obszar` is the surface on it, y downwards there.
    Powierzchnia(QPainter &malarz, QRectF obszar, QSizeF rozmiar);
    ~Powierzchnia();
    Powierzchnia(const Powierzchnia &) = delete;

    QSizeF rozmiar() const { return wielkosc; }
    const QImage &obraz() const { return pamiec; }

    void kolory(Kolor pisak, Kolor tlo);
    void prostokat(QPointF a, QPointF b, bool pelny = false); // outline, or filled with the pen's colour
    void linia(QPointF a, QPointF b);
    void wielokat(const QPolygonF &punkty, Kolor kolor);
    void czcionka(const Czcionka &nowa);
    double szerokoscTekstu(const QString &tekst) const;
    void tekst(QPointF liniaPisma, const QString &tekst); // the point is the left end of the base line

    // Copies pixels one to one; rectangles are {x, y, width, height} with (x, y) the lower left corner.
    void kopiuj(const Powierzchnia &zrodlo, QRectF skad, QPointF dokad);

    // Called with the changed rectangle (y upwards) after each copy or drawing; the form window repaints itself by it.
    std::function<void(QRectF)> zmieniono;

private:
    QPointF naQt(QPointF punkt) const { return {punkt.x(), wielkosc.height() - punkt.y()}; }

    QSizeF wielkosc;
    QImage pamiec;
    std::unique_ptr<QPainter> wlasny;
    QPainter *malarz;
    Kolor pisak = 1, tlo = -2;
    Czcionka pismo;
    QFont czcionkaQt;
    double zwezenie = 1;
};
