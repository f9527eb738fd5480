#include "bramkatestowa.h"
#include "kluczetestowe.h"
#include "pomoc.h"

#include "host/bramka.h"
#include "host/xml.h"
#include "host/zmienne.h"

#include <QSslCertificate>
#include <QSslConfiguration>
#include <QSslKey>
#include <QSslServer>

using Odpowiedz = BramkaTestowa::Odpowiedz;
Q_DECLARE_METATYPE(BramkaTestowa::Odpowiedz)
Q_DECLARE_METATYPE(std::function<void(GATESERVICE &)>)

class Brama : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void wymiana_data() {
        QTest::addColumn<Odpowiedz>("odpowiedz");
        QTest::addColumn<bool>("wynik");
        QTest::addColumn<int>("status");
        QTest::addColumn<QString>("refId");
        QTest::addColumn<QString>("blad");
        QTest::addColumn<bool>("mogloDotrzec");
        QTest::newRow("accepted") << Odpowiedz{.status = 301, .opis = "Przyjęto", .refId = "ab12"} << true
                                  << 301 << "ab12"
                                  << "" << false;
        QTest::newRow("slow") << Odpowiedz{.status = 300, .zwloka = 400} << true << 300 << ""
                              << "" << false;
        QTest::newRow("cut off after the number")
            << Odpowiedz{.refId = "ab12", .urwijPrzed = "<status>"} << true << 0 << "ab12"
            << "" << false;
        QTest::newRow("cut off within the number")
            << Odpowiedz{.refId = "ab12", .urwijPrzed = "12</refId>"} << false << 0 << ""
            << "Bramka przerwała połączenie." << true;
        QTest::newRow("cut off at once") << Odpowiedz{.urwijPrzed = "HTTP"} << false << 0 << ""
                                         << "Bramka przerwała połączenie." << true;
        QTest::newRow("silent") << Odpowiedz{.milczy = true} << false << 0 << ""
                                << "Bramka nie odpowiedziała w wyznaczonym czasie." << true;
        QTest::newRow("garbage") << Odpowiedz{.surowa = "<html><body>Przerwa techniczna"} << false << 0 << ""
                                 << "Odpowiedź bramki jest niezrozumiała." << true;
        QTest::newRow("answer to another question")
            << Odpowiedz{.surowa = "<requestUPOResponse><status>200</status></requestUPOResponse>"} << false
            << 0 << ""
            << "Odpowiedź bramki jest niezrozumiała." << true;
        QTest::newRow("entities") << Odpowiedz{.surowa =
                                                   "<!DOCTYPE a [<!ENTITY b \"1\">]><sendDocumentResponse>"
                                                   "<status>200</status></sendDocumentResponse>"}
                                  << false << 0 << ""
                                  << "Odpowiedź bramki jest niezrozumiała." << true;
        QTest::newRow("refused") << Odpowiedz{.surowa =
                                                  "<Fault><faultstring>Brak dokumentu</faultstring></Fault>",
                                              .http = 500}
                                 << false << 0 << ""
                                 << "Bramka odrzuciła żądanie: Brak dokumentu" << false;
        QTest::newRow("failed inside the gateway")
            << Odpowiedz{.surowa = "<Fault><faultcode>s:Server</faultcode><faultstring>Read timed out"
                                   "</faultstring></Fault>",
                         .http = 500}
            << false << 0 << ""
            << "Bramka zgłosiła swój błąd: Read timed out" << true;
        QTest::newRow("failed inside the gateway, SOAP 1.2")
            << Odpowiedz{.surowa =
                             "<e:Fault xmlns:e=\"urn:e\"><e:Code><e:Value>e:Receiver</e:Value><e:Subcode>"
                             "<e:Value>e:Timeout</e:Value></e:Subcode></e:Code><e:Reason>"
                             "<e:Text>Read timed out</e:Text></e:Reason></e:Fault>",
                         .http = 500}
            << false << 0 << ""
            << "Bramka zgłosiła swój błąd: Read timed out" << true;
        QTest::newRow("refused, SOAP 1.2")
            << Odpowiedz{.surowa = "<Fault><Code><Value>Sender</Value></Code><Reason><Text>Brak dokumentu"
                                   "</Text></Reason></Fault>",
                         .http = 400}
            << false << 0 << ""
            << "Bramka odrzuciła żądanie: Brak dokumentu" << false;
        QTest::newRow("stalls after the number")
            << Odpowiedz{.refId = "ab12", .urwijPrzed = "<status>", .niePrzerywa = true} << true << 0
            << "ab12"
            << "" << false;
        QTest::newRow("endless after the number")
            << Odpowiedz{.surowa = "<sendDocumentResponse><refId>ab12</refId>" + QByteArray(17 << 20, 'x')}
            << true << 0 << "ab12"
            << "" << false;
        QTest::newRow("nested without end")
            << Odpowiedz{.surowa = "<sendDocumentResponse><statusOpis>" + QByteArray("<a>").repeated(300'000)}
            << false << 0 << ""
            << "Odpowiedź bramki jest niezrozumiała." << true;
        QTest::newRow("broken") << Odpowiedz{.surowa = "x", .http = 503} << false << 0 << ""
                                << "Bramka odpowiedziała błędem 503." << true;
    }
    void wymiana() {
        QFETCH(Odpowiedz, odpowiedz);
        const CzysteSrodowisko srodowisko;
        BramkaTestowa bramka;
        bramka.odpowiadaj = [&](const QString &) { return odpowiedz; };
        GATESERVICE klient;
        klient.Url = bramka.adres;
        klient.LimitCzasu = odpowiedz.milczy || odpowiedz.niePrzerywa ? 1500 : 60'000;
        const bool wynik = klient.SendDocument("UEs=", false, false);
        QTEST(klient.Error, "blad");
        QTEST(wynik, "wynik");
        QTEST(klient.Status, "status");
        QTEST(klient.RefID, "refId");
        QTEST(klient.MogloDotrzec, "mogloDotrzec");
        QCOMPARE(bramka.operacje, QStringList("sendDocument")); // never sent again behind the user's back
    }

    void dlugiOpis() {
        const CzysteSrodowisko srodowisko;
        BramkaTestowa bramka;
        bramka.odpowiadaj = [](const QString &) {
            return Odpowiedz{.status = 401, .opis = "Błąd " + QString(1'000'000, 'x')};
        };
        GATESERVICE klient;
        klient.Url = bramka.adres;
        QVERIFY(klient.RequestUpo("ab12"));
        QVERIFY(klient.Opis.startsWith("Błąd x") && klient.Opis.size() < 5000);
    }

    // What goes out keeps to the authority's published contract.
    void zadania_data() {
        QTest::addColumn<std::function<void(GATESERVICE &)>>("wyslij");
        QTest::addColumn<QString>("zadanie");
        const auto wiersz = [](const char *co, const std::function<void(GATESERVICE &)> &wyslij,
                               const QString &zadanie) { QTest::newRow(co) << wyslij << zadanie; };
        wiersz(
            "certificate", [](GATESERVICE &g) { g.SendDocument("UEs=", false, true); },
            "<sendDocument><document>UEs=</document></sendDocument>");
        wiersz(
            "data", [](GATESERVICE &g) { g.SendDocument("UEs=", true, false); },
            "<sendUnsignDocument><document>UEs=</document><language>pl</language></sendUnsignDocument>");
        wiersz(
            "collective with data", [](GATESERVICE &g) { g.SendDocument("UEs=", true, true); },
            "<sendUnsignDocument>"
            "<document>UEs=</document><language>pl</language><signatureType>PIT</signatureType>"
            "</sendUnsignDocument>");
        wiersz(
            "result", [](GATESERVICE &g) { g.RequestUpo("a&b", 10); },
            "<requestUPO><refId>a&amp;b</refId><language>pl</language></requestUPO>");
    }
    void zadania() {
        QFETCH(std::function<void(GATESERVICE &)>, wyslij);
        QFETCH(QString, zadanie);
        const CzysteSrodowisko srodowisko;
        BramkaTestowa bramka;
        GATESERVICE klient;
        klient.Url = bramka.adres;
        wyslij(klient);
        QCOMPARE(klient.Error, "");
        const QString przestrzen = " xmlns=\"https://bramka.e-deklaracje.mf.gov.pl/xsd\"";
        QString cialo = QString(bramka.ostatnieZadanie)
                            .section("<soap:Body" + przestrzen + '>', 1)
                            .section("</soap:Body>", 0, 0);
        QCOMPARE(cialo, zadanie);
        XMLDOCUMENT dokument;
        QVERIFY(dokument.load(cialo.insert(cialo.indexOf('>'), przestrzen)));
        QVERIFY(
            dokument.schemaValidate(sciezka(host().KatalogRdzenia, "../tests/edeclaration/GateService.xsd")));
        QCOMPARE(bramka.operacje, QStringList(cialo.section(' ', 0, 0).mid(1)));
    }

    // Somebody who stands in the gateway's place gets nothing.
    void obcyCertyfikat() {
        const CzysteSrodowisko srodowisko;
        QFile plik(zrobKluczTestowy(srodowisko.folder.path()));
        QVERIFY(plik.open(QIODevice::ReadOnly));
        QSslKey klucz;
        QSslCertificate certyfikat;
        QVERIFY(QSslCertificate::importPkcs12(&plik, &klucz, &certyfikat, nullptr, "hasło"));
        QSslConfiguration szyfrowanie;
        szyfrowanie.setPrivateKey(klucz);
        szyfrowanie.setLocalCertificate(certyfikat);
        QSslServer serwer;
        serwer.setSslConfiguration(szyfrowanie);
        QVERIFY(serwer.listen(QHostAddress::LocalHost));
        GATESERVICE klient;
        klient.Url = QString("https://localhost:%1/").arg(serwer.serverPort());
        QVERIFY(!klient.SendDocument("UEs=", false, false));
        QCOMPARE(klient.Error, "Certyfikat bramki nie jest wiarygodny, więc niczego do niej nie wysłano.");
        QVERIFY(!klient.MogloDotrzec);
    }
    void nieszyfrowanePolaczenia() {
        const CzysteSrodowisko srodowisko;
        const BramkaTestowa bramka;
        GATESERVICE klient;
        for (const QString &adres : {QString("http://bramka.e-deklaracje.mf.gov.pl/uslugi/dokumenty/"),
                                     QString(), bramka.adres + "inne", QString("file:///etc/hostname")}) {
            klient.Url = adres;
            QVERIFY(!klient.RequestUpo("ab12"));
            QCOMPARE(klient.Error, "Adres bramki musi zaczynać się od \"https://\".");
        }
        klient.Url = "https://127.0.0.1:1/";
        QVERIFY(!klient.SendDocument("UEs=", false, false));
        QVERIFY(!klient.MogloDotrzec);
    }
};

static const Rejestracja<Brama> brama("bramka");
#include "bramka.moc"
