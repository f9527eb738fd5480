// The host's windows as the form engine sees them: a window with a drawing area, a tab group, scroll bars, buttons.
// Positions have their origin in the lower left corner, y upwards.
#pragma once

#include "host/wspolne.h"

#include <QPointer>
#include <QPushButton>
#include <QScrollBar>
#include <QWidget>

class GrupaZakladek;
class Powierzchnia;

// One tab page. Its slots are callables that the page shown on it installs; an empty slot does nothing.
// A callable may close the window it runs in, so each is copied before it is called.
class Zakladka : public QWidget {
public:
    Zakladka(GrupaZakladek *grupa, const QString &podpis);

    std::function<void()> setInputFocus, killInputFocus, resize, paint;
    std::function<void(QPointF)> lbClick, lbDown, motion, lbUp;

    QString podpis;
    void skupienie();                 // gives this page the input focus, showing it first
    void wskaznik(bool przesuwanie);  // the pointer of dragging, or the usual one

protected:
    bool event(QEvent *zdarzenie) override;
    void paintEvent(QPaintEvent *zdarzenie) override;

private:
    GrupaZakladek *grupa;
};

class GrupaZakladek : public QWidget {
public:
    explicit GrupaZakladek(QWidget *rodzic);

    Zakladka *dodaj(const QString &podpis);
    void Usun(int numer); // counted from 1
    void usunWszystkie();
    void dostosuj();                             // lays itself out to the window
    QSizeF realSize() const;                     // {width, height}
    Zakladka *wybrana() const;                   // the page shown
    Zakladka *zakladka(int numer) const;         // counted from 1; null outside
    int ile() const;
    void pokaz(Zakladka *strona);

    std::function<void(int)> klawisz; // every key pressed on a page, as a code of `klawisze.h`
};

// The push button of the toolbar.
class PrzyciskZIkona : public QPushButton {
public:
    PrzyciskZIkona(QWidget *rodzic, const QString &podpis, int ikona);
    std::function<void()> activate; // copied before it is called
    void SetPos(QPointF lewyDolny);
};

// Handles all pending events, posted closes and deferred deletions included.
void STABLEEVENTS();
