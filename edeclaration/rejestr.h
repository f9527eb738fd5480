// The register of e-declarations: the table EDEK, one record a declaration, from its making to the official
// receipt.
//
// Operations take a record's number and open a cursor of their own, because questions, windows and the
// gateway lie between reading and writing. Whoever writes holds the record's lock and looks at its state
// again under it.
#pragma once

#include "host/tabela.h"

#include <QObject>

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

// Changes a record under its lock. `zmiana` sees the record as it stands now and gives the fields to write;
// without any the record stays as it is. False when nothing was written; a failure has then been told to the
// user.
bool zmienWpis(qint64 numer, const std::function<QVariantMap(const Tabela &wpis)> &zmiana);

// The fields of a declaration that was never sent, and of one just made: neither signed nor sent, made now.
QVariantMap polaNiewyslanej();
QVariantMap polaNowejDeklaracji();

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
