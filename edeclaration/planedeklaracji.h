// The register window "Zestawienie E-Deklaracji": the list, and a button for everything that can be done with
// the declaration chosen on it.
#pragma once

#include "edeclaration/listarejestru.h"
#include "host/wydruk.h"
#include "host/zmienne.h"

#include <QPushButton>
#include <QTableView>

// It shows the books that it was opened on last: the host's or, for a declaration just added, those of its
// form. When the host turns to others the window follows, and nothing is chosen there until the user chooses.
class PlanEDeklaracji : public QWidget {
public:
    // A window that stands alone has a button that closes it.
    PlanEDeklaracji(QWidget *oParent, const QString &cTytul, bool lSamodzielne);

    void pokazRekord(qint64 numer); // in the books being worked on; 0: the last one
    qint64 biezacy() const;         // 0 when none is chosen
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
    void pokazKsiegi(const Ksiegi &nowe);
    bool nadazZaHostem(); // true when the list has changed under the user's hand
    void odswiez();
    void uaktualnijPrzyciski();
    int wybrany() const; // row, -1 when none is chosen
    // What the user does here is done in the books that he sees.
    void dzialaj(const std::function<void()> &co);
    void wykonaj(const Akcja &akcja); // on the current record, if there is one
    void UstawFiltr();
    void wczytaj(const QString &plik = {});

    const QString tytul;
    Ksiegi ksiegi;
    QString katalogHosta; // where the host was then
    QPushButton *oPrzyciskWielofunkcyjny = nullptr;
    Akcja akcjaWielofunkcyjna;
};

// Opens the register, or brings the open one to the front. Shows the given record; without one the last, and
// offers to ask for results that are still missing.
QWidget *PLANEDEKLARACJI(int nRekord = 0, const QString &cTytul = {}, bool lSamodzielne = false);
