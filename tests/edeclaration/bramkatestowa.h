// A small gateway on this computer. It answers as a test tells it to: with any status, slowly, with garbage,
// half an answer, or nothing at all.
#pragma once

#include "host/tekst.h"
#include "host/ustawienia.h"

#include <QTcpServer>
#include <QTcpSocket>
#include <QTimer>

class BramkaTestowa : public QTcpServer {
public:
    struct Odpowiedz {
        int status = 200;
        QString opis, refId, upo;
        QByteArray surowa;        // instead of an answer
        int zwloka = 0;           // milliseconds
        QByteArray urwijPrzed;    // the connection is cut before this part of the answer
        bool niePrzerywa = false; // instead it stays open, and the rest never comes
        bool milczy = false;      // the connection stays open, nothing comes
        int http = 200;
    };
    std::function<Odpowiedz(const QString &operacja)> odpowiadaj = [](const QString &) {
        return Odpowiedz();
    };
    QStringList operacje; // what was asked
    QByteArray ostatnieZadanie;

    // Stands in the settings in the place of all four gateways.
    BramkaTestowa() {
        listen(QHostAddress::LocalHost);
        adres = QString("http://127.0.0.1:%1/deklaracje/uslugi/dokumenty/").arg(serverPort());
        PlikIni ustawienia;
        for (const char *klucz : {"EDeklaracje", "EDeklaracjeTest", "UBD", "UBDTest"})
            ustawienia.update("Bramka", klucz, adres);
        ustawienia.zapisz(sciezkaUstawien("EDeklaracje.ini"));
    }
    QString adres;

protected:
    void incomingConnection(qintptr uchwyt) override {
        auto *polaczenie = new QTcpSocket(this);
        polaczenie->setSocketDescriptor(uchwyt);
        connect(
            polaczenie, &QTcpSocket::readyRead, this, [this, polaczenie, zebrane = QByteArray()]() mutable {
                zebrane += polaczenie->readAll();
                const qsizetype naglowki = zebrane.indexOf("\r\n\r\n");
                const qsizetype dlugosc = zebrane.toLower().indexOf("content-length: ");
                if (naglowki < 0 || dlugosc < 0 ||
                    zebrane.size() < naglowki + 4 + zebrane.mid(dlugosc + 16, 12).split('\r')[0].toInt())
                    return;
                ostatnieZadanie = zebrane;
                const qsizetype akcja = zebrane.toLower().indexOf("soapaction: \"urn:") + 17;
                const QString operacja = zebrane.mid(akcja, zebrane.indexOf('"', akcja) - akcja);
                operacje << operacja;
                zebrane.clear();
                const Odpowiedz o = odpowiadaj(operacja);
                if (!o.milczy)
                    QTimer::singleShot(o.zwloka, polaczenie,
                                       [this, polaczenie, o, operacja] { wyslij(polaczenie, o, operacja); });
            });
    }

private:
    void wyslij(QTcpSocket *polaczenie, const Odpowiedz &o, const QString &operacja) {
        QString cialo = "<s:Envelope xmlns:s=\"http://schemas.xmlsoap.org/soap/envelope/\"><s:Body><" +
                        operacja + "Response xmlns=\"https://bramka.e-deklaracje.mf.gov.pl/xsd\">";
        if (!o.refId.isEmpty())
            cialo += "<refId>" + o.refId + "</refId>";
        if (!o.upo.isEmpty())
            cialo += "<upo>" + o.upo.toHtmlEscaped() + "</upo>";
        cialo += QString("<status>%1</status><statusOpis>%2</statusOpis>")
                     .arg(o.status)
                     .arg(o.opis.toHtmlEscaped()) +
                 "</" + operacja + "Response></s:Body></s:Envelope>";
        const QByteArray tresc = o.surowa.isEmpty() ? cialo.toUtf8() : o.surowa;
        const QByteArray calosc =
            "HTTP/1.1 " + QByteArray::number(o.http) +
            " X\r\nContent-Type: text/xml\r\nContent-Length: " + QByteArray::number(tresc.size()) +
            "\r\n\r\n" + tresc;
        polaczenie->write(o.urwijPrzed.isEmpty() ? calosc : calosc.left(calosc.indexOf(o.urwijPrzed)));
        if (!o.urwijPrzed.isEmpty() && !o.niePrzerywa)
            polaczenie->disconnectFromHost();
    }
};
