// A dialog in a few lines: captions with their fields in a column, buttons below, Enter and Esc, help as
// tooltips.
#pragma once

#include "host/zmienne.h"

#include <QComboBox>
#include <QDialog>
#include <QPushButton>

class QFormLayout;
class QHBoxLayout;
class QLabel;

// The window at work: what opens now belongs over it, not over the host's main window.
QWidget *oknoPracy();
// Asks for the keyboard for a window. It is the one at work from now on, though the desktop takes its time.
void przejdzDoOkna(QWidget *okno);
// Runs a dialog over the window at work, which has the focus back afterwards. When that window is closed
// meanwhile, by the host perhaps, the dialog is given up with it.
int wykonaj(QDialog &okno);

// A button of a dialog: Enter presses it while it has the focus. Its shortcut acts at once. Qt's own waits a tenth of a second, and then acts even when another window
// has opened meanwhile or a declaration is on its way to the gateway.
class Przycisk : public QPushButton {
public:
    using QPushButton::QPushButton;

protected:
    bool event(QEvent *zdarzenie) override;
};

// What its buttons do is done in the books in which it was opened.
class OknoModalne : public QDialog {
public:
    explicit OknoModalne(const QString &tytul, QWidget *rodzic = nullptr);

    QLabel *napis(const QString &tekst); // a line of text across the dialog

    // A field with its caption before it; a field without a caption takes the whole line.
    template <class W> W *pole(const QString &podpis, W *kontrolka, const QString &pomoc = {}) {
        dodajPole(podpis, kontrolka, pomoc);
        return kontrolka;
    }
    QComboBox *lista(const QString &podpis, const QStringList &pozycje, int wybrana = 1,
                     const QString &pomoc = {});

    // Buttons stand in the order in which they are added; the action decides whether the dialog closes.
    QPushButton *przycisk(const QString &podpis, std::function<void()> akcja, const QString &pomoc = {});
    // "OK" runs the action and closes the dialog unless it gives false; Enter in a field presses it.
    QPushButton *przyciskOK(std::function<bool()> akcja, const QString &pomoc = {},
                            const QString &podpis = "OK");
    QPushButton *przyciskAnuluj(const QString &pomoc = {}, const QString &podpis = "Anuluj");

    // Shows the dialog and waits until it is closed; true when "OK" closed it.
    bool pokaz() { return wykonaj(*this) == Accepted; }

private:
    void dodajPole(const QString &podpis, QWidget *kontrolka, const QString &pomoc);

    const Ksiegi ksiegi = biezaceKsiegi();
    QFormLayout *pola;
    QHBoxLayout *przyciski;
};

// Number of the chosen item of a list, counted from 1.
inline int wybranaPozycja(const QComboBox *lista) {
    return lista->currentIndex() + 1;
}
