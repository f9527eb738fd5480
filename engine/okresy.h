// Pickers of the toolbar: another period or person for the open form, and the list of advance payments.
#pragma once

#include "engine/zmienne.h"

#include <QComboBox>

class QTableWidget;

void FORMULARZZMIENMIESIAC();
void FORMULARZZMIENWSPOLNIKA();
// Employees by record number; the form kind tells whose form is shown.
void FORMULARZZMIENPRACOWNIKA(std::optional<int> rodzaj = {});
void FORMULARZZMIENKONTRAHENTA();
void FORMULARZZMIENPRACOWNIKAZPODGLADU();

// After another period or person was chosen, or the books were read, the form goes on from its first page.
void pokazPierwszaStrone();

// The advance income tax due for each settlement period of the year.
void FORMWYSWIETLZALICZKI();
QTableWidget *FORMPRZEGLADARKAZALICZEK();

// A partner was chosen in an update dialog: the list of periods now follows his way of settling the tax.
void FORMULARZUSTAWOKRESWSPOLNIKA(QComboBox *okres, QComboBox *wspolnik);

// "w polu B będą umieszczone": whose data the taxpayer block takes, the company's (true) or the owner's.
class PoleDanychPodatnika : public QComboBox {
public:
    explicit PoleDanychPodatnika(bool firma = true);
    void UstawDana(bool firma) { setCurrentIndex(firma ? 0 : 1); }
    bool PobierzDana() const { return currentIndex() == 0; }
    static QString podpis() { return "w polu B będą umieszczone"; }
};
