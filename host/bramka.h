// The client of the tax authority's e-filing gateway: sends signed documents and asks for what became of
// them.
#pragma once

#include "host/wspolne.h"

// The gateway for single declarations and the newer one for collective declarations, each with a test
// environment.
enum class Bramka { EDeklaracje, EDeklaracjeTest, UBD, UBDTest };
// The address that the settings give for it ("EDeklaracje.ini", section "Bramka"). The addresses of the newer
// gateway are empty until someone enters them.
QString adresBramki(Bramka ktora);

// One exchange with the gateway. Each function waits for the answer and gives true when the gateway answered,
// whatever the answer was; otherwise `Error` tells the user why there is none.
//
// The connection is HTTPS with a checked certificate. Only to this very computer, and only to an address that
// stands in the settings, does it go without.
class GATESERVICE {
public:
    QString Url;

    QString RefID;  // the number that the gateway gave the document
    int Status = 0; // its status code
    QString Opis;   // and what the gateway says about it
    QString Upo;    // the official receipt, XML
    QString Error;
    bool MogloDotrzec = false; // there is no answer, but the gateway may have got the document

    int LimitCzasu = 90'000; // for one exchange, in milliseconds

    // `podpisany` is the signed document in Base64; `danymi`: signed with the taxpayer's data, not a
    // certificate.
    bool SendDocument(const QString &podpisany, bool danymi, bool zbiorcza);
    // Right after sending, the gateway needs a moment (`zwloka`, milliseconds) before it can tell anything.
    bool RequestUpo(const QString &numerReferencyjny, int zwloka = 0);

private:
    using Elementy = std::vector<std::pair<QString, QString>>;
    bool wymien(const QString &operacja, const Elementy &elementy);
    bool przeczytajOdpowiedz(const QString &operacja, const QByteArray &odpowiedz);
};
