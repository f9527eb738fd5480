#include "bramkatestowa.h"
#include "pomoc.h"

#include "host/bramka.h"

using Odpowiedz = BramkaTestowa::Odpowiedz;
Q_DECLARE_METATYPE(BramkaTestowa::Odpowiedz)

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
        klient.LimitCzasu = 1500;
        const bool wynik = klient.SendDocument("UEs=", false, false);
        QTEST(klient.Error, "blad");
        QTEST(wynik, "wynik");
        QTEST(klient.Status, "status");
        QTEST(klient.RefID, "refId");
        QTEST(klient.MogloDotrzec, "mogloDotrzec");
        QCOMPARE(bramka.operacje, QStringList("sendDocument")); // never sent again behind the user's back
    }

    void zadania() {
        const CzysteSrodowisko srodowisko;
        BramkaTestowa bramka;
        GATESERVICE klient;
        klient.Url = bramka.adres;
        QVERIFY(klient.SendDocument("UEs=", true, false));
        QVERIFY(bramka.ostatnieZadanie.contains(
            "<document>UEs=</document><language>pl</language></sendUnsignDocument>"));
        QVERIFY(klient.SendDocument("UEs=", true, true));
        QVERIFY(bramka.ostatnieZadanie.contains("<signatureType>PIT</signatureType>"));
        QVERIFY(klient.RequestUpo("a&b", 10));
        QVERIFY(bramka.ostatnieZadanie.contains("<refId>a&amp;b</refId>"));
        QCOMPARE(bramka.operacje, QStringList({"sendUnsignDocument", "sendUnsignDocument", "requestUPO"}));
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
