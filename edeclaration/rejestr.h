// The register of e-declarations: the table EDEK, one record a declaration, from its making to the official
// receipt.
//
// Operations take a record's number and open a cursor of their own, because questions, windows and the
// gateway lie between reading and writing. Whoever writes holds the record's lock and looks at its state
// again under it.
#pragma once

#include "host/tabela.h"

#include <QObject>

class EDeklaracja;

// What has become of a declaration (`STATUS`).
namespace Stan {
enum : int {
    NiePodpisana = 0,
    Podpisana = 1,
    Wyslana = 2,
    Blad = 3,
    Potwierdzona = 4,
    WyslanaZewnetrznie = 5
};
}
// How it is signed (`SIG_TYPE`); "obcy" is a signature made by another program.
namespace RodzajPodpisu {
enum : int { Brak = 0, Certyfikat = 1, ObcyCertyfikat = 2, Dane = 3, ObceDane = 4 };
}
// The state as the list shows it. The kind of signature is told of a signed declaration only.
QString StatusNaTekst(int stan, int podpis = RodzajPodpisu::Brak);

// The record on its own cursor; null when it is no longer there.
std::unique_ptr<Tabela> wpisRejestru(qint64 numer);
QString nazwaWpisu(const Tabela &wpis);
// Without the number of a further copy: "VAT-7 (20) 2020-03" for "VAT-7 (20) 2020-03 (2)".
QString nazwaBezNumeru(const QString &nazwa);
// The declaration rebuilt from what is stored; null for a record loaded from a file, which holds plain XML.
std::shared_ptr<EDeklaracja> deklaracjaWpisu(const Tabela &wpis);

// The record under its lock, to be written and given back soon. Null when it can't be had, or is no longer in
// the state that the user saw when he decided; he has then been told.
std::unique_ptr<Tabela> zablokowanyWpis(qint64 numer, std::optional<int> widzianyStan = {});
// Writes the fields, gives the lock back and tells the windows. Failures are told to the user.
bool zapiszWpis(std::unique_ptr<Tabela> wpis, const QVariantMap &pola);
bool usunWpis(std::unique_ptr<Tabela> wpis);
// Keeps a signed document (Base64): the declaration is signed now.
bool zapiszPodpis(qint64 numer, int widzianyStan, const QString &podpisany, int rodzaj);

// The fields of a declaration that was never sent, and of one just made: neither signed nor sent, made now.
QVariantMap polaNiewyslanej();
QVariantMap polaNowejDeklaracji();
QString godzina(); // the time of day as the register keeps it

bool CZYEDEKLARACJAWREKORDZIEWYSLANA(int numerRekordu);
bool CZYEDEKLARACJAWREKORDZIEZATWIERDZONA(int numerRekordu);

// Tells the windows that show the register of every change made in this program.
class ZmianyRejestru : public QObject {
    Q_OBJECT
public:
    static ZmianyRejestru &wszystkie();
Q_SIGNALS:
    void zmieniono(qint64 numer); // also added or deleted
};
