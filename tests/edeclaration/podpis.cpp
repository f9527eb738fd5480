/*
 * Checks certificate signatures by letting the external program xmlsec1 verify them, and checks
 * how unusable keys and documents are refused. The key is read once in initTestCase and shared by
 * the cases, which sign the sample document or a package and then look at the resulting text. The
 * temporary folder holds the key file and the document handed to xmlsec1.
 */
#include "kluczetestowe.h"
#include "pomoc.h"

#include "host/podpis.h"

#include <QProcess>
#include <QRegularExpression>

namespace {

// Two namespaces, escaped characters, a comment and Polish letters are things a signature over
// canonical XML can get wrong. The raw string needs its own delimiter, because (20)" contains the
// pair that would end a plain one.
const QByteArray deklaracja = R"xml(<?xml version="1.0" encoding="UTF-8"?>
<Deklaracja xmlns="http://przyklad/2020" xmlns:etd="http://przyklad/typy"><Naglowek>
  <KodFormularza kodSystemowy="VAT-7 (20)">VAT-7</KodFormularza></Naglowek>
  <etd:Nazwisko>Zażółć &amp; &lt;gęślą&gt;</etd:Nazwisko><!-- uwaga --></Deklaracja>)xml";

// What a program that shares no code with ours says of the signature.
QString sprawdzXmlsec(const QByteArray &podpisany, const QString &folder) {
    const QString sciezka = folder + "/podpisany.xml";
    QFile plik(sciezka);
    if (!plik.open(QIODevice::WriteOnly) || plik.write(podpisany) < 0)
        return "plik";
    // Closing writes out the buffered bytes; the other program would otherwise read a file that is
    // not complete.
    plik.close();
    QProcess program;
    program.setProcessChannelMode(QProcess::MergedChannels);
    // --insecure leaves out the check of the certificate itself, which no authority has to vouch
    // for here. The --id-attr options tell xmlsec1 which attributes are identifiers, as there is
    // no DTD to say so and the references in the signature could not be resolved.
    program.start("xmlsec1", {"--verify", "--insecure", "--id-attr:Id", "Object", "--id-attr:Id",
                              "http://uri.etsi.org/01903/v1.3.2#:SignedProperties", sciezka});
    program.waitForFinished();
    // With the channels merged, a failed comparison shows the explanation xmlsec1 gives.
    return program.exitCode() == 0 ? "OK" : QString::fromUtf8(program.readAll());
}

} // namespace

class Podpis : public QObject {
    Q_OBJECT
    QTemporaryDir folder;
    std::unique_ptr<KluczPodpisu> klucz;

private Q_SLOTS:
    // Qt Test runs this once before the first case. If it fails, the others are not run, so they
    // can use klucz without a check.
    void initTestCase() {
        QString blad;
        klucz = KluczPodpisu::wczytaj(zrobKluczTestowy(folder.path()), "hasło", blad);
        QVERIFY2(klucz, qPrintable(blad));
    }

    void obcyProgramPotwierdzaPodpis() {
        const QByteArray podpisany = klucz->podpiszDokument(deklaracja);
        QCOMPARE(sprawdzXmlsec(podpisany, folder.path()), "OK");
        // A change to the content must break the signature, otherwise the first check would prove
        // little.
        QByteArray zmieniony = podpisany;
        QVERIFY(sprawdzXmlsec(zmieniony.replace("VAT-7 (20)", "VAT-7 (21)"), folder.path()) != "OK");
        // Starts again from the untouched document, so that only the signing time differs. The
        // pattern catches the tag and the year, for example "SigningTime>2020", and the failure
        // shows that the time is signed too.
        zmieniony = podpisany;
        zmieniony.replace(QRegularExpression("SigningTime>\\d{4}").match(podpisany).captured().toLatin1(),
                          "SigningTime>1999");
        QVERIFY(sprawdzXmlsec(zmieniony, folder.path()) != "OK");
    }
    // Parsers of RFC 4514 know few attributes by name, and refuse a signature over any other.
    void nazwaWystawcy() {
        const QString podpisany = klucz->podpiszDokument(deklaracja);
        // The first section runs from the opening tag to the next occurrence of the tag name, the
        // second cuts it off at the "<" of the closing tag.
        const QString nazwa = podpisany.section("X509IssuerName>", 1, 1).section('<', 0, 0);
        // In the organisation the comma and quotes carry the backslash of the name syntax, and the
        // ampersand is escaped once more for XML.
        QCOMPARE(nazwa, "2.5.4.97=#0C10564154504C2D31323334353637383930,"
                        "2.5.4.4=#0C1157C3B36A63696B2DC59A7769C48574656B,2.5.4.42=#0C07C5BB616E657461,"
                        "O=Próba\\, \\\"Łódź\\\" &amp; syn");
    }
    void paczkaDeklaracjiZbiorczej() {
        // The package arrives as base64 and must appear unchanged in ds:Object, not encoded again.
        const QByteArray podpisany = klucz->podpiszPaczke("UEsDBBQAAAA=");
        QCOMPARE(sprawdzXmlsec(podpisany, folder.path()), "OK");
        QVERIFY(podpisany.contains(
            "Encoding=\"http://www.w3.org/2000/09/xmldsig#base64\">UEsDBBQAAAA=</ds:Object>"));
    }
    void nazwiskoZCertyfikatu() {
        const QByteArray podpisany = klucz->podpiszDokument(deklaracja);
        const auto certyfikat =
            QRegularExpression("<ds:X509Certificate>([^<]+)<").match(podpisany).captured(1);
        const auto kto = wlascicielCertyfikatu(certyfikat.toLatin1());
        QVERIFY(kto);
        QCOMPARE(kto->imie, "Żaneta");
        QCOMPARE(kto->nazwisko, "Wójcik-Świątek");
        QVERIFY(!wlascicielCertyfikatu("bzdura"));
    }
    void nieprzydatnePliki() {
        QString blad;
        QVERIFY(!KluczPodpisu::wczytaj(folder.filePath("podpis.p12"), "inne", blad));
        QCOMPARE(blad, "Nieprawidłowe hasło.");
        QVERIFY(!KluczPodpisu::wczytaj(folder.filePath("nie ma"), "hasło", blad));
        QCOMPARE(blad, "Nie można odczytać pliku certyfikatu.");
        // The expired certificate goes into a second folder, so that it cannot replace the key
        // file the other cases use.
        const QTemporaryDir drugi;
        QVERIFY(!KluczPodpisu::wczytaj(zrobKluczTestowy(drugi.path(), -1), "hasło", blad));
        QCOMPARE(blad, "Certyfikat stracił ważność.");
    }
    void niepoprawnyDokument_data() {
        QTest::addColumn<QByteArray>("xml");
        QTest::newRow("cut off") << QByteArray("<Deklaracja><Naglowek>");
        QTest::newRow("empty") << QByteArray();
        // An entity that refers to a local file makes the document unfit for signing; the result
        // is empty, as for broken XML.
        QTest::newRow("entities") << QByteArray(
            "<!DOCTYPE a [<!ENTITY b SYSTEM \"file:///etc/hostname\">]><a>&b;</a>");
    }
    void niepoprawnyDokument() {
        QFETCH(QByteArray, xml);
        QVERIFY(klucz->podpiszDokument(xml).isEmpty());
    }
};

static const Rejestracja<Podpis> podpis("podpis");
#include "podpis.moc"
