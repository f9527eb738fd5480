#include "rejestrtestowy.h"

#include "edeclaration/adreswysylki.h"
#include "edeclaration/edeklaracja.h"
#include "host/bramka.h"

class Adresy : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void bramkaDeklaracji() {
        RejestrTestowy rejestr;
        Odpowiedzi odpowiedzi;
        EDeklaracja zbiorcza;
        zbiorcza.lZbiorcza = true;
        const auto adres = [&](const QString &zapisana) {
            return UstalAdresWysylki(*wpisRejestru(rejestr.dodaj({{"XML_EDEK", zapisana}})));
        };
        QCOMPARE(adres("<Deklaracja/>"), "https://bramka.e-deklaracje.mf.gov.pl/uslugi/dokumenty/");
        QVERIFY(odpowiedzi.teksty.isEmpty());
        QCOMPARE(adres(Serializacja::zObiektu(zbiorcza)), "");
        QVERIFY(odpowiedzi.teksty.value(0).contains("[Bramka], jako UBD"));
    }
    void zrozumialeNazwy_data() {
        QTest::addColumn<QString>("adres");
        QTest::addColumn<QString>("nazwa");
        QTest::newRow("production") << adresBramki(Bramka::EDeklaracje) << "E-deklaracje";
        QTest::newRow("test") << adresBramki(Bramka::EDeklaracjeTest) << "E-deklaracje (test)";
        QTest::newRow("newer") << "https://ubd.przyklad/uslugi/dokumenty"
                               << "UBD";
        QTest::newRow("both names") << "https://test.ubd.deklaracje.przyklad"
                                    << "E-deklaracje (test)";
        QTest::newRow("capitals") << "https://ubd.TEST.przyklad"
                                  << "UBD";
        QTest::newRow("none") << ""
                              << "Własna";
    }
    void zrozumialeNazwy() {
        QFETCH(QString, adres);
        QTEST(PRZETLUMACZADRESURLNAZROZUMIALY(adres), "nazwa");
    }
};

static const Rejestracja<Adresy> adresy("adreswysylki");
#include "adreswysylki.moc"
