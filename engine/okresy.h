// Pickers of the toolbar: another period or person for the open form, and the list of advance payments.
#pragma once

#include "engine/zmienne.h"

#include <QComboBox>

void FORMULARZZMIENMIESIAC();
void FORMULARZZMIENWSPOLNIKA();
void FORMULARZZMIENPRACOWNIKA(std::optional<int> rodzaj = {});
void FORMULARZZMIENKONTRAHENTA();
void FORMULARZZMIENPRACOWNIKAZPODGLADU();
void FORMWYSWIETLZALICZKI();

// "w polu B będą umieszczone": whose data the taxpayer block takes, the company's (true) or the owner's.
class PoleDanychPodatnika : public QComboBox {
public:
    explicit PoleDanychPodatnika(bool firma = true);
    void UstawDana(bool firma);
    bool PobierzDana() const;
    static QString podpis() { return "w polu B będą umieszczone"; }
};
