// The review window: what was gathered from the form, wrong values marked, before the declaration is stored.
#pragma once

#include "host/wspolne.h"

#include <QDialog>

class EDeklaracja;

class EDeklaracjaInterfejs {
public:
    explicit EDeklaracjaInterfejs(std::shared_ptr<EDeklaracja> deklaracja, bool lUwagi = false);

    // Rows from top to bottom: captions, then the fields below them at the same offsets.
    void NowyWierszOpisu() { wiersze.push_back({15, {}}); }
    void NowyWierszPola() { wiersze.push_back({30, {}}); }
    void DodajOpis(int x, const QString &tekst, bool lOK = true);
    void DodajPole(int x, int szerokosc, const QString &tekst, bool lOK = true, bool lOstrzezenie = false);

    // Shows the window and returns; it lives until it is closed. With an action there is a button "Dodaj",
    // which runs it; the action gives the record stored, 0 for none, nothing when the user changed his mind.
    QDialog *Uruchom(std::function<std::optional<qint64>()> dodawanie = {});

    struct Element {
        int x = 0, szerokosc = 0; // without a width it is a caption
        QString tekst;
        bool dobry = true, ostrzezenie = false;
    };
    struct Wiersz {
        int wysokosc = 0;
        std::vector<Element> elementy;
    };
    std::vector<Wiersz> wiersze;
    bool lWszystkiePolaOK = true;

private:
    std::shared_ptr<EDeklaracja> oEDeklaracja;
    bool lUwagi;
};
