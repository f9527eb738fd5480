/*
 * Talks SOAP with the e-Deklaracje gateway: it sends a document, signed or not, and asks for the
 * UPO by reference number. Both go through `wymien`, which checks the address, posts the envelope
 * and waits in a local event loop, and `przeczytajOdpowiedz` then picks the results out of the
 * answer. `Url` and `LimitCzasu` have to be set before a call, and each call overwrites the
 * results of the last. After a failure `MogloDotrzec` tells whether the request may have reached
 * the gateway all the same.
 */
#include "host/bramka.h"

#include "host/oknomodalne.h"
#include "host/ustawienia.h"
#include "host/zmienne.h"

#include <QEventLoop>
#include <QHostAddress>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QProgressDialog>
#include <QTimer>
#include <QXmlStreamReader>
#include <QXmlStreamWriter>

namespace {

// 16 MiB, that is 16777216 bytes; a longer answer is broken off while it is still coming in.
constexpr qint64 najdluzszaOdpowiedz = 16 << 20;
constexpr int najdluzszyOpis = 4000; // a message still fits the screen with it
const QString soap = "http://schemas.xmlsoap.org/soap/envelope/";
const QString uslugi = "https://bramka.e-deklaracje.mf.gov.pl/xsd";

struct OpisBramki {
    const char *klucz, *adres;
};
// The order must be that of `Bramka`, whose value serves as the index in `adresBramki`.
const OpisBramki bramki[] = {
    {"EDeklaracje", "https://bramka.e-deklaracje.mf.gov.pl/uslugi/dokumenty/"},
    {"EDeklaracjeTest", "https://test-bramka.edeklaracje.gov.pl/uslugi/dokumenty/"},
    {"UBD", ""},
    {"UBDTest", ""},
};

// Can be read only once. When a connection breaks before the answer, Qt sends the request again by itself,
// and a declaration must never be filed twice: with this body it cannot.
class JednorazowaTresc : public QIODevice {
public:
    // Opened at once, since `post` needs a device that is ready for reading.
    explicit JednorazowaTresc(QByteArray t) : tresc(std::move(t)) { open(ReadOnly); }
    bool isSequential() const override { return true; }
    bool seek(qint64) override { return false; }
    qint64 bytesAvailable() const override {
        return tresc.size() - przeczytane + QIODevice::bytesAvailable();
    }

protected:
    qint64 readData(char *dokad, qint64 ile) override {
        // With 8 of 10 bytes read, a request for 5 gets the last 2, and the next one gets 0.
        ile = std::min<qint64>(ile, tresc.size() - przeczytane);
        std::copy_n(tresc.constData() + przeczytane, ile, dokad);
        przeczytane += ile;
        return ile;
    }
    qint64 writeData(const char *, qint64) override { return -1; }

private:
    QByteArray tresc;
    qint64 przeczytane = 0;
};

bool tenKomputer(const QUrl &adres) {
    return adres.host() == "localhost" || QHostAddress(adres.host()).isLoopback();
}

bool dozwolony(const QUrl &adres) {
    if (adres.scheme() == "https")
        return true;
    // Plain http to this computer isn't enough: the whole address, path included, must equal one
    // from the settings.
    const auto zUstawien = [&](Bramka ktora) { return QUrl(adresBramki(ktora)) == adres; };
    return adres.scheme() == "http" && tenKomputer(adres) &&
           (zUstawien(Bramka::EDeklaracje) || zUstawien(Bramka::EDeklaracjeTest) || zUstawien(Bramka::UBD) ||
            zUstawien(Bramka::UBDTest));
}

QString opisBledu(const QNetworkReply &odpowiedz) {
    switch (odpowiedz.error()) {
    case QNetworkReply::ConnectionRefusedError:
    case QNetworkReply::HostNotFoundError:
    case QNetworkReply::UnknownNetworkError:
        return "Nie można połączyć się z bramką. Sprawdź połączenie z Internetem.";
    case QNetworkReply::SslHandshakeFailedError:
        return "Certyfikat bramki nie jest wiarygodny, więc niczego do niej nie wysłano.";
    case QNetworkReply::RemoteHostClosedError:
    case QNetworkReply::ContentReSendError:
        return "Bramka przerwała połączenie.";
    default:
        break;
    }
    // Without an HTTP answer the code is 0 and Qt's own text is used; a code of 500 gives "Bramka
    // odpowiedziała błędem 500."
    if (const int kod = odpowiedz.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt())
        return QString("Bramka odpowiedziała błędem %1.").arg(kod);
    return "Błąd połączenia: " + odpowiedz.errorString();
}

} // namespace

QString adresBramki(Bramka ktora) {
    const OpisBramki &opis = bramki[static_cast<int>(ktora)];
    return odczytajUstawienie("EDeklaracje.ini", "Bramka", opis.klucz, opis.adres);
}

bool GATESERVICE::SendDocument(const QString &podpisany, bool danymi, bool zbiorcza) {
    // `zbiorcza` has an effect only together with `danymi`; a signed document goes out without it.
    if (!danymi)
        return wymien("sendDocument", {{"document", podpisany}});
    Elementy elementy{{"document", podpisany}, {"language", "pl"}};
    if (zbiorcza) // names the kind of data: an amount from the annual return
        elementy.emplace_back("signatureType", "PIT");
    return wymien("sendUnsignDocument", elementy);
}

bool GATESERVICE::RequestUpo(const QString &numerReferencyjny, int zwloka) {
    // The wait is in milliseconds, so 2000 makes two seconds. Windows are still redrawn meanwhile,
    // but clicks and keys are held back. Zero or less asks at once.
    if (zwloka > 0) {
        QEventLoop czekanie;
        QTimer::singleShot(zwloka, &czekanie, &QEventLoop::quit);
        czekanie.exec(QEventLoop::ExcludeUserInputEvents);
    }
    return wymien("requestUPO", {{"refId", numerReferencyjny}, {"language", "pl"}});
}

bool GATESERVICE::wymien(const QString &operacja, const Elementy &elementy) {
    // A reference number left from an earlier call would make `przeczytajOdpowiedz` report
    // success.
    RefID = Opis = Upo = Error = QString();
    Status = 0;
    MogloDotrzec = false;
    // A malformed address becomes an invalid one without a scheme, so `dozwolony` refuses it.
    const QUrl adres(Url.trimmed(), QUrl::StrictMode);
    if (!dozwolony(adres)) {
        Error = "Adres bramki musi zaczynać się od \"https://\".";
        return false;
    }

    QByteArray tresc;
    QXmlStreamWriter xml(&tresc);
    xml.writeStartDocument();
    xml.writeNamespace(soap, "soap");
    xml.writeStartElement(soap, "Envelope");
    xml.writeStartElement(soap, "Body");
    xml.writeDefaultNamespace(uslugi);
    xml.writeStartElement(uslugi, operacja);
    // The elements keep the order of the list, and the writer escapes their values, so a caller
    // passes plain text.
    for (const auto &[nazwa, wartosc] : elementy)
        xml.writeTextElement(uslugi, nazwa, wartosc);
    xml.writeEndDocument();

    QNetworkRequest zadanie(adres);
    zadanie.setHeader(QNetworkRequest::ContentTypeHeader, "text/xml; charset=utf-8");
    zadanie.setRawHeader("SOAPAction", "\"urn:" + operacja.toLatin1() + '"');
    // A redirect isn't followed: its target has not passed `dozwolony`, and the body can't be read
    // a second time.
    zadanie.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);

    // Qt can't learn the length of a sequential body by itself. Without these two settings it
    // would first copy the body into a buffer of its own, and from there it could send it again.
    zadanie.setHeader(QNetworkRequest::ContentLengthHeader, tresc.size());
    zadanie.setAttribute(QNetworkRequest::DoNotBufferUploadDataAttribute, true);

    // Destruction runs backwards: first the reply, then the manager, and last the body that they
    // read from.
    JednorazowaTresc wysylane(tresc);
    QNetworkAccessManager siec;
    const std::unique_ptr<QNetworkReply> odpowiedz(siec.post(zadanie, &wysylane));
    QEventLoop czekanie;
    QObject::connect(odpowiedz.get(), &QNetworkReply::finished, &czekanie, &QEventLoop::quit);
    // One byte sent is enough to raise the flag, and later progress doesn't lower it. A refused
    // connection leaves it down.
    QObject::connect(odpowiedz.get(), &QNetworkReply::uploadProgress, &czekanie,
                     [this](qint64 wyslane, qint64) { MogloDotrzec = MogloDotrzec || wyslane > 0; });
    QByteArray odebrane;
    const auto przerwij = [&](const QString &powod) {
        if (!Error.isEmpty())
            return; // breaking off reports progress once more
        // Set before `abort`, which emits its signals at once and would otherwise lead back in
        // here.
        Error = powod;
        // Must come before `abort`, which closes the reply and discards what has arrived.
        odebrane = odpowiedz->readAll();
        odpowiedz->abort();
    };
    QObject::connect(odpowiedz.get(), &QNetworkReply::downloadProgress, &czekanie, [&](qint64 ile, qint64) {
        if (ile > najdluzszaOdpowiedz)
            przerwij("Odpowiedź bramki jest za długa.");
    });
    // Shows itself when the answer takes longer than a moment.
    QProgressDialog oczekiwanie("Trwa połączenie z systemem E-Deklaracji…", {}, 0, 0, oknoPracy());
    oczekiwanie.setWindowModality(Qt::ApplicationModal);
    oczekiwanie.setMinimumDuration(500);
    oczekiwanie.setValue(0); // starts counting
    // Bound to `czekanie`, so the lambda can't run after this function has returned and its locals
    // are gone.
    QTimer::singleShot(LimitCzasu, &czekanie,
                       [&] { przerwij("Bramka nie odpowiedziała w wyznaczonym czasie."); });
    // `abort` brings `finished` as well, so the loop ends after an interruption too.
    czekanie.exec(QEventLoop::ExcludeUserInputEvents);

    // What came before an interruption counts: the reference number may be in it. And an error of the
    // gateway's own comes as SOAP too, with the reason in it.
    if (Error.isEmpty())
        odebrane = odpowiedz->readAll();
    // A usable answer outweighs a timeout or a network error: the message is dropped, and no doubt
    // about the delivery remains.
    if (przeczytajOdpowiedz(operacja, odebrane)) {
        Error.clear();
        MogloDotrzec = false;
        return true;
    }
    // The reason for breaking off or the gateway's own message goes first, then the network error,
    // and last the general sentence.
    if (odpowiedz->error() != QNetworkReply::NoError && Error.isEmpty())
        Error = opisBledu(*odpowiedz);
    if (Error.isEmpty())
        Error = "Odpowiedź bramki jest niezrozumiała.";
    return false;
}

bool GATESERVICE::przeczytajOdpowiedz(const QString &operacja, const QByteArray &odpowiedz) {
    QXmlStreamReader xml(odpowiedz);
    // Results count only once the operation's own element has begun, "sendDocumentResponse" for
    // "sendDocument"; faults are read without it. `maStatus` tells a status of 0 from a missing or
    // unreadable one.
    bool nasza = false, maStatus = false, maKod = false, bladBramki = false;
    // Of the element and all in it, however deeply somebody has nested them.
    const auto tekst = [&xml] {
        QString caly;
        // A child raises the depth from 1 to 2 and its end lowers it again; at 0 the element
        // itself is closed. If the answer breaks off inside it, the text is empty, so half a
        // reference number never passes for a whole one.
        for (int glebokosc = 1; glebokosc > 0 && !xml.atEnd();) {
            xml.readNext();
            glebokosc += int(xml.isStartElement()) - int(xml.isEndElement());
            if (xml.isCharacters())
                caly += xml.text();
        }
        return xml.hasError() ? QString() : caly;
    };
    while (!xml.atEnd()) {
        // SOAP allows no DTD in a message, so such an answer is refused as a whole.
        if (xml.readNext() == QXmlStreamReader::DTD)
            return false;
        if (!xml.isStartElement())
            continue;
        const auto nazwa = xml.name();
        if (nazwa == operacja + "Response")
            nasza = true;
        else if (!maKod && (nazwa == u"faultcode" || nazwa == u"Value")) { // in SOAP 1.1 and 1.2
            // In SOAP 1.2 a subcode has a `Value` of its own; only the first one, the main code,
            // decides.
            maKod = true;
            // Compared by its ending, because a namespace prefix may stand before it, as in
            // "soap:Server".
            const QString kod = tekst().trimmed();
            // Its own trouble, perhaps after it took the document.
            bladBramki = kod.endsWith("Server") || kod.endsWith("Receiver");
        } else if (nazwa == u"faultstring" || nazwa == u"Reason") {
            Error = (bladBramki ? "Bramka zgłosiła swój błąd: " : "Bramka odrzuciła żądanie: ") +
                    tekst().trimmed().left(500);
            // A fault blamed on the request means that the document was turned down, which settles
            // the doubt. The code has to be read by now, and in SOAP it stands before the reason.
            MogloDotrzec = MogloDotrzec && bladBramki;
        } else if (nasza && nazwa == u"refId")
            RefID = tekst().trimmed();
        else if (nasza && nazwa == u"status")
            Status = tekst().trimmed().toInt(&maStatus);
        else if (nasza && nazwa == u"statusOpis")
            Opis = tekst().trimmed().left(najdluzszyOpis);
        else if (nasza && nazwa == u"upo")
            Upo = tekst();
    }
    // With a reference number the document has arrived, even if the rest of the answer was cut off.
    return !RefID.isEmpty() || (maStatus && !xml.hasError());
}
