/*
 * Draws shapes and text given with y upwards through a QPainter whose y grows downwards. A surface
 * either owns its picture and painter or borrows a painter, and `papier()` tells which: on a
 * picture boxes and straight lines are snapped to whole units by `piksel` and filled by `zamaluj`,
 * on paper they keep their fractions. The colour set last serves the drawings that follow.
 * Measuring and drawing text share one cache of fonts, so that their widths agree.
 */
#include "host/powierzchnia.h"

#include <QFontMetricsF>

#include <map>

namespace {

// Liberation Sans, the family of the forms: how its em square and average letter relate to the height that a
// font of the forms asks for.
constexpr double emWysokosci = 0.87;
constexpr double sredniaLitera = 0.441;

struct Kroj {
    QFont font;
    QFontMetricsF miary;
    double em; // pixel size of the font
};

// Fonts come in whole pixel sizes; the rest is done by scaling, which keeps the text as sharp.
const Kroj &kroj(const Czcionka &pismo) {
    // Letter width is left out of the key because it is applied by scaling. References into a
    // std::map survive later insertions, so callers may hold the result.
    static std::map<std::pair<int, bool>, Kroj> gotowe;
    // A height of 30 asks for 26.1 pixels and gets 26; `tekst` makes up the difference with a
    // vertical scale of 26.1 / 26. The lower bound keeps the size valid for a height of 0.
    const int rozmiar = std::clamp(int(std::lround(pismo.wysokosc * emWysokosci)), 1, 1000);
    auto znaleziony = gotowe.find({rozmiar, pismo.gruba});
    if (znaleziony == gotowe.end()) {
        QFont font("Liberation Sans");
        font.setStyleHint(QFont::SansSerif);
        font.setPixelSize(rozmiar);
        font.setBold(pismo.gruba);
        font.setHintingPreference(QFont::PreferNoHinting);
        // Without kerning a letter's advance doesn't depend on its neighbour, so widths taken one
        // by one can be added up.
        font.setKerning(false);
        znaleziony =
            gotowe.emplace(std::pair(rozmiar, pismo.gruba), Kroj{font, QFontMetricsF(font), double(rozmiar)})
                .first;
    }
    return znaleziony->second;
}

// In a 26 pixel font the average letter is 11.466 wide, so a wanted width of 12 gives a scale of
// about 1.047.
double skalaX(const Czcionka &pismo, const Kroj &k) {
    return pismo.szerokosc / (sredniaLitera * k.em);
}

} // namespace

QColor kolorQt(Kolor kolor) {
    // `RGB` adds 16777216 to keep its colours apart from the palette: black is 16777216, not 0.
    // The masks drop that bit again.
    if (kolor >= 16777216)
        return QColor(kolor & 255, kolor >> 8 & 255, kolor >> 16 & 255);
    switch (kolor) {
    case 1:
        return QColor(0, 24, 92);
    case 2:
        return QColor(200, 0, 0);
    case 3:
        return QColor(232, 120, 160);
    case 5:
        return QColor(0, 160, 190);
    default:
        return Qt::white;
    }
}

double szerokoscTekstu(const QString &tekst, const Czcionka &pismo) {
    const Kroj &k = kroj(pismo);
    return k.miary.horizontalAdvance(tekst) * skalaX(pismo, k);
}

std::vector<double> szerokosciZnakow(const QString &tekst, const Czcionka &pismo) {
    const Kroj &k = kroj(pismo);
    std::vector<double> szerokosci;
    for (const QChar znak : tekst)
        szerokosci.push_back(k.miary.horizontalAdvance(znak) * skalaX(pismo, k));
    return szerokosci;
}

// An empty size is raised to 1 x 1, so that the painter has a picture to open. At density 1.25 a
// surface of 800 x 1123 gets 1000 x 1404 pixels.
Powierzchnia::Powierzchnia(QSize rozmiar, double gestosc)
    : wielkosc(rozmiar),
      pamiec((QSizeF(rozmiar.expandedTo({1, 1})) * gestosc).toSize(), QImage::Format_RGB32),
      pisak(kolorQt(1)) {
    pamiec.setDevicePixelRatio(gestosc);
    pamiec.fill(kolorQt(0));
    wlasny = std::make_unique<QPainter>(&pamiec);
    malarz = wlasny.get();
    malarz->setRenderHint(QPainter::TextAntialiasing);
}

Powierzchnia::Powierzchnia(QPainter &m, QRectF obszar, QSizeF rozmiar)
    : wielkosc(rozmiar), malarz(&m), pisak(kolorQt(1)) {
    // Paired with `restore` in the destructor: the painter has to outlive this surface. Neither
    // side of `rozmiar` may be zero, as both are divided by below.
    malarz->save();
    malarz->translate(obszar.topLeft());
    malarz->scale(obszar.width() / rozmiar.width(), obszar.height() / rozmiar.height());
}

Powierzchnia::~Powierzchnia() {
    if (papier())
        malarz->restore();
}

// At height 1123 a y of 0 falls in row 1122 and a y of 1122.5 in row 0. The small addition puts a
// computed 2.9999999 in column 3 rather than 2.
QPoint Powierzchnia::piksel(QPointF punkt) const {
    return {int(std::floor(punkt.x() + 1e-6)),
            int(wielkosc.height()) - 1 - int(std::floor(punkt.y() + 1e-6))};
}

void Powierzchnia::zamaluj(QRect piksele) {
    malarz->fillRect(piksele, pisak);
    if (zmieniono)
        zmieniono(piksele);
}

void Powierzchnia::kolor(Kolor nowy) {
    pisak = kolorQt(nowy);
}

void Powierzchnia::prostokat(QPointF a, QPointF b, bool pelny) {
    if (papier()) {
        const QRectF ramka =
            QRectF(QPointF(a.x(), wielkosc.height() - a.y()), QPointF(b.x(), wielkosc.height() - b.y()))
                .normalized();
        malarz->setPen(QPen(pisak, pelny ? 0.0 : 1.0));
        if (pelny)
            malarz->fillRect(ramka, pisak);
        else
            malarz->drawRect(ramka);
        return;
    }
    // Both corners belong to the rectangle, so neighbouring boxes share their border.
    const QPoint p = piksel(a), q = piksel(b);
    const int lewo = std::min(p.x(), q.x()), prawo = std::max(p.x(), q.x());
    const int gora = std::min(p.y(), q.y()), dol = std::max(p.y(), q.y());
    if (pelny) {
        zamaluj(QRect(QPoint(lewo, gora), QPoint(prawo, dol)));
        return;
    }
    zamaluj(QRect(QPoint(lewo, gora), QPoint(prawo, gora)));
    zamaluj(QRect(QPoint(lewo, dol), QPoint(prawo, dol)));
    zamaluj(QRect(QPoint(lewo, gora), QPoint(lewo, dol)));
    zamaluj(QRect(QPoint(prawo, gora), QPoint(prawo, dol)));
}

void Powierzchnia::linia(QPointF a, QPointF b) {
    // On a picture a level or upright line becomes a filled box one unit thick, sharp without
    // antialiasing.
    if (!papier() && (a.x() == b.x() || a.y() == b.y())) {
        prostokat(a, b, true);
        return;
    }
    malarz->setPen(QPen(pisak, 1.0));
    malarz->setRenderHint(QPainter::Antialiasing);
    malarz->drawLine(QPointF(a.x(), wielkosc.height() - a.y()), QPointF(b.x(), wielkosc.height() - b.y()));
    malarz->setRenderHint(QPainter::Antialiasing, false);
    if (zmieniono)
        zmieniono(QRect(piksel(a), piksel(b)).normalized().adjusted(-1, -1, 1, 1));
}

void Powierzchnia::wielokat(const QPolygonF &punkty) {
    QPolygonF odwrocone;
    for (const QPointF &p : punkty)
        odwrocone << QPointF(p.x(), wielkosc.height() - p.y());
    malarz->setPen(Qt::NoPen);
    malarz->setBrush(pisak);
    malarz->setRenderHint(QPainter::Antialiasing);
    malarz->drawPolygon(odwrocone);
    malarz->setRenderHint(QPainter::Antialiasing, false);
    // Put back, or the next outline that `prostokat` draws on paper would be filled.
    malarz->setBrush(Qt::NoBrush);
    if (zmieniono)
        zmieniono(odwrocone.boundingRect().toAlignedRect());
}

void Powierzchnia::tekst(QPointF liniaPisma, const QString &tekst, const Czcionka &pismo) {
    if (tekst.isEmpty())
        return;
    const Kroj &k = kroj(pismo);
    const double pion = pismo.wysokosc * emWysokosci / k.em;
    const QPointF punkt(liniaPisma.x(), wielkosc.height() - liniaPisma.y());
    // Saved rather than reset afterwards: on paper it holds the mapping set up by the constructor.
    const QTransform poprzednia = malarz->transform();
    malarz->translate(punkt);
    malarz->scale(skalaX(pismo, k), pion);
    malarz->setFont(k.font);
    malarz->setPen(pisak);
    malarz->drawText(QPointF(), tekst);
    malarz->setTransform(poprzednia);
    if (zmieniono)
        zmieniono(QRectF(punkt.x() - 2, punkt.y() - pismo.wysokosc, szerokoscTekstu(tekst, pismo) + 4,
                         pismo.wysokosc * 1.3)
                      .toAlignedRect());
}

void Powierzchnia::kopiuj(const Powierzchnia &zrodlo, QPointF skad, QSizeF ile, QPointF dokad) {
    const int szerokosc = int(std::lround(ile.width())), wysokosc = int(std::lround(ile.height()));
    if (szerokosc <= 0 || wysokosc <= 0)
        return;
    // The lower left pixel of a rectangle, and from it the upper left one that pictures are copied by.
    const QPoint z = zrodlo.piksel(skad) - QPoint(0, wysokosc - 1),
                 c = piksel(dokad) - QPoint(0, wysokosc - 1);
    // Cuts off what lies outside the source. The shift `c - z` stays that of the uncut rectangle,
    // so the rest still lands in its own place.
    const QRect obszar = QRect(z, QSize(szerokosc, wysokosc)) & QRect(QPoint(), zrodlo.wielkosc.toSize());
    const double gestosc = zrodlo.pamiec.devicePixelRatio();
    const QRectF piksele(obszar.topLeft() * gestosc, QSizeF(obszar.size()) * gestosc);
    if (gestosc == pamiec.devicePixelRatio()) {
        // Whole pixels, moved by whole pixels: on a screen of density 1.25 a field copied alone must land
        // exactly where the copy of the page has put it.
        const QRect cale = piksele.toAlignedRect() & zrodlo.pamiec.rect();
        // The shift is rounded by itself, not the two corners: 3 units at density 1.25 are 3.75,
        // so 4 pixels wherever the field lies.
        const QPoint przesuniecie = (QPointF(c - z) * gestosc).toPoint();
        // Cancels the density, so that the rectangles below count real pixels.
        malarz->setTransform(QTransform::fromScale(1 / gestosc, 1 / gestosc));
        malarz->drawImage(cale.translated(przesuniecie), zrodlo.pamiec, cale);
        malarz->resetTransform();
    } else {
        malarz->drawImage(QRectF(c + (obszar.topLeft() - z), obszar.size()), zrodlo.pamiec, piksele);
    }
    if (zmieniono)
        zmieniono(QRect(c + (obszar.topLeft() - z), obszar.size()));
}
