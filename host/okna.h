// The host's windows as the form engine sees them: a group of tab pages with scroll bars, and the toolbar's
// buttons. Positions have their origin in the lower left corner, y upwards.
#pragma once

#include "host/zmienne.h"

#include <QPointer>
#include <QPushButton>
#include <QScrollBar>
#include <QTabBar>
#include <QWidget>

class GrupaZakladek;
class Powierzchnia;

// A window that goes on with the books that it was opened on, whatever the host turns to: whatever the user
// does on its pages and toolbar is done in them.
class OknoKsiag : public QWidget {
public:
    using QWidget::QWidget;
    const Ksiegi ksiegi = biezaceKsiegi();
};

// One tab page. Its slots are callables that the page shown on it installs; an empty slot does nothing.
// A callable may close the window it runs in, so it is copied before it is called.
class Zakladka : public QWidget {
public:
    Zakladka(GrupaZakladek *grupa, const QString &podpis);

    std::function<void()> setInputFocus, killInputFocus, resize, paint;
    std::function<void(QPointF)> lbClick, lbDown, motion, lbUp;

    const QString podpis;
    void skupienie(); // gives this page the input focus, which also shows it
    bool jestWybrana() const;
    void wskaznik(bool przesuwanie); // the pointer of dragging, or the usual one

protected:
    bool event(QEvent *zdarzenie) override;

private:
    QPointF odDolu(QPointF punkt) const { return {punkt.x(), height() - punkt.y()}; }

    GrupaZakladek *grupa;
    bool skupiona = false; // as far as the page was told
    bool trzymany = false; // the left button was pressed on the page, and its release not yet told
    QPointF wcisniety;
};

// Lies on the window's drawing area, 5 units from its edges, below the toolbar.
class GrupaZakladek : public QWidget {
public:
    explicit GrupaZakladek(QWidget *obszar);

    Zakladka *dodaj(const QString &podpis);
    void Usun(int numer); // counted from 1
    int ile() const { return int(strony.size()); }
    Zakladka *zakladka(int numer) const; // counted from 1; null outside
    Zakladka *wybrana() const { return pokazana; }
    void pokaz(Zakladka *strona);
    void dostosuj(); // lays itself out to the window
    QSizeF realSize() const { return size(); }
    int koniecZakladek() const; // how far to the right the captions of the pages reach

    std::shared_ptr<Powierzchnia> obraz;             // what the window shows; as large as the drawing area
    std::function<void(int)> klawisz;                // every key pressed on a page, as a code of `klawisze.h`
    QPointer<QScrollBar> suwakPionowy, suwakPoziomy; // follow the mouse wheel

protected:
    void resizeEvent(QResizeEvent *zdarzenie) override;
    void wheelEvent(QWheelEvent *zdarzenie) override;

private:
    QTabBar *pasek;
    std::vector<Zakladka *> strony;
    QPointer<Zakladka> pokazana;
};

// The host's icons, by number.
QIcon ikona(int numer);

// A push button of the toolbar. Pressing it takes the focus from the page, so that the field being edited is
// checked and reported before the button's action runs; afterwards the page has the focus again.
class PrzyciskZIkona : public QPushButton {
public:
    PrzyciskZIkona(QWidget *rodzic, const QString &podpis, int numerIkony);
    std::function<void()> activate;

protected:
    void focusInEvent(QFocusEvent *zdarzenie) override;

private:
    void nacisniety();

    QPointer<QWidget> strona; // that had the focus
    bool dziala = false;
};

// Handles all pending events, posted closes included.
void STABLEEVENTS();
