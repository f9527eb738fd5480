// Which documents a VAT-27 gathers, and under whose name.
#include "pomoc.h"

#include "deklaracje/ksiegi.h"
#include "forms/vat27/nabywcy.h"
#include "host/struktura.h"
#include "host/tekst.h"
#include "host/zmienne.h"

// Every row of the table books a few documents in May 2017 and compares the buyers gathered from
// them, first the domestic ones and then all. The client records are the same each time, so a row
// only lists how its documents differ from a plain sale of goods to HUTA.
class NabywcyVat27 : public QObject {
    Q_OBJECT

    static QString tekst(const std::vector<Nabywca> &nabywcy) {
        // A buyer becomes name|NIP|amount, with two decimals and a space between buyers, so their
        // order is compared, too.
        QStringList wynik;
        for (const Nabywca &n : nabywcy)
            wynik << n.nazwa + '|' + n.nip + '|' + STRTRIM(n.kwota, 2);
        return wynik.join(' ');
    }

private Q_SLOTS:
    // An empty Pola is the plain document, and an empty last column means that foreign buyers
    // change nothing.
    void zRejestru_data() {
        QTest::addColumn<QVariantList>("dokumenty"); // fields that differ from those of the first
        QTest::addColumn<QString>("towary");
        QTest::addColumn<QString>("uslugi");
        QTest::addColumn<QString>("takzeZagraniczni"); // goods in version 1, where they differ
        using Pola = QVariantMap;
        const char *huta = "Huta Nowa|1111111111|100.00";
        // NIPs are compared without dashes, so both documents make one buyer: 100 - 250.50 =
        // -150.50. The name is that of the first.
        QTest::newRow("dashes, amounts below zero, the name of the first document")
            << QVariantList{Pola{}, Pola{{"NIP", "111-111-11-11"}, {"NAZWA_SKR", "X"}, {"NETTO_NP", -250.5}}}
            << "Huta Nowa|1111111111|-150.50"
            << ""
            << "";
        // Kind 2 is goods and kind 9 is services; the same buyer gets a row in each list.
        QTest::newRow("goods and services apart")
            << QVariantList{Pola{}, Pola{{"TYP_FAKT", 9}, {"NETTO_NP", 7}}} << huta
            << "Huta Nowa|1111111111|7.00"
            << "";
        // Only the first document counts. The last is dated in May like the others, but its
        // MIES_VAT is 4, so the tax month decides.
        QTest::newRow("other transactions, purchases, another month")
            << QVariantList{Pola{}, Pola{{"TYP_FAKT", 0}}, Pola{{"TYP_FAKT", 8}}, Pola{{"REJESTR", 5}},
                            Pola{{"MIES_VAT", 4}}}
            << huta << ""
            << "";
        // DE keeps a document off the domestic list, while PL with spaces around it is domestic.
        QTest::newRow("foreign buyers")
            << QVariantList{Pola{{"NIP_KOD", "DE"}, {"NIP", "77"}}, Pola{{"NIP_KOD", " PL "}}} << huta << ""
            << QString("Huta Nowa|77|100.00 ") + huta;
        // The document has neither country nor NIP, so both come from the client's record: AT and
        // 99.
        QTest::newRow("foreign by the client's data")
            << QVariantList{Pola{{"NIP", " "}, {"NAZWA_SKR", "WIEN"}}} << ""
            << ""
            << "Wien GmbH|99|100.00";
        // An empty NIP and a lone dash are both filled from the record, which joins three
        // documents into 300.00.
        QTest::newRow("NIP out of the client's data")
            << QVariantList{Pola{{"NIP", ""}}, Pola{}, Pola{{"NIP", "-"}}} << "Huta Nowa|1111111111|300.00"
            << ""
            << "";
        // With no NIP to go by, documents are joined by the short name: KOT twice gives 200.00.
        // PIES has no client record, so the short name itself is shown, and without one the number
        // of the document is.
        QTest::newRow("without a NIP each has a row, and so have those without a record")
            << QVariantList{Pola{{"NIP", ""}, {"NAZWA_SKR", "KOT"}}, Pola{{"NIP", ""}, {"NAZWA_SKR", "PIES"}},
                            Pola{{"NIP", "-"}, {"NAZWA_SKR", "KOT"}}, Pola{{"NIP", ""}, {"NAZWA_SKR", ""}}}
            << "Jan Kot||200.00 PIES||100.00 ZL/1||100.00"
            << ""
            << "";
    }
    void zRejestru() {
        CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(2017, 5);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        // HUTA has dashes in its NIP, and a '#' and a trailing space in its name; the results
        // expect all of these tidied away.
        for (const auto &[skrot, kraj, nip, nazwa] :
             {std::tuple("HUTA", "PL", "111-111-11-11", "Huta#Nowa "), std::tuple("KOT", "", "", "Jan Kot"),
              std::tuple("WIEN", "AT", "99", "Wien GmbH")})
            dodaj("KLIENT", {{"NAZWA_SKR", skrot}, {"NIP_KOD", kraj}, {"NIP", nip}, {"NAZWA_PEL", nazwa}});
        QFETCH(QVariantList, dokumenty);
        for (const QVariant &rozne : dokumenty) {
            QVariantMap pola{
                {"DATA", QDate(2017, 5, 4)}, {"MIES_VAT", 5},       {"REJESTR", 1},  {"TYP_FAKT", 2},
                {"NAZWA_SKR", "HUTA"},       {"NIP", "1111111111"}, {"NIP_KOD", ""}, {"NETTO_NP", 100},
                {"NUMER_DOK", "ZL/1"}};
            // The row's fields go in last and replace the defaults under equal keys.
            pola.insert(rozne.toMap());
            dodaj("DZIENNIK", pola);
        }
        const QDate od(2017, 5, 1), doDnia(2017, 5, 31);
        const auto krajowi = nabywcyZRejestru(od, doDnia, false);
        const auto wszyscy = nabywcyZRejestru(od, doDnia, true);
        // Both results are checked before they are dereferenced below.
        QVERIFY(krajowi && wszyscy);
        QTEST(tekst(krajowi->towary), "towary");
        QTEST(tekst(krajowi->uslugi), "uslugi");
        QFETCH(QString, towary);
        QFETCH(QString, takzeZagraniczni);
        // An empty column stands for the same goods as in the domestic list, so only rows with
        // foreign buyers spell them out.
        QCOMPARE(tekst(wszyscy->towary), takzeZagraniczni.isEmpty() ? towary : takzeZagraniczni);
    }
};

static const Rejestracja<NabywcyVat27> testy("nabywcy");
#include "nabywcy.moc"
