// The register window "Zestawienie E-Deklaracji": the list, and a button for everything that can be done with
// the declaration chosen on it.
#pragma once

#include "edeclaration/listarejestru.h"
#include "host/wydruk.h"

#include <QPushButton>
#include <QTableView>

class PlanEDeklaracji : public QWidget {
public:
    // A window that stands alone has a button that closes it.
    PlanEDeklaracji(QWidget *oParent, const QString &cTytul, bool lSamodzielne);

    void pokazRekord(qint64 numer); // 0: the last one
    qint64 biezacy() const;         // 0 on an empty list
    Wydruk wydrukListy() const;

    ListaRejestru lista;
    QTableView *Przegladarka;

protected:
    void dragEnterEvent(QDragEnterEvent *zdarzenie) override;
    void dropEvent(QDropEvent *zdarzenie) override;
    void changeEvent(QEvent *zdarzenie) override;
    void closeEvent(QCloseEvent *zdarzenie) override;

private:
    using Akcja = std::function<void(qint64 rekord)>;

    void dodajPrzyciski(bool zamykanie);
    void odswiez();
    void uaktualnijPrzyciski();
    void wykonaj(const Akcja &akcja); // on the current record, if there is one
    void UstawFiltr();
    void wczytaj(const QString &plik = {});

    QPushButton *oPrzyciskWielofunkcyjny = nullptr;
    Akcja akcjaWielofunkcyjna;
};

// Opens the register, or brings the open one to the front. Shows the given record; without one the last, and
// offers to ask for results that are still missing.
QWidget *PLANEDEKLARACJI(int nRekord = 0, const QString &cTytul = {}, bool lSamodzielne = false);
