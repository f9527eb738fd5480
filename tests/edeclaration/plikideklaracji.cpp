/*
 * Checks how declarations are signed with personal data and how signed documents travel between
 * the register and files. The first two cases compare generated XML with a text written out in
 * full. The others create records in a fresh RejestrTestowy, call the function under test and read
 * the record or the file back. Wybor stands in for the file dialog as long as it lives, so it has
 * to exist before a call that asks for a path.
 */
#include "rejestrtestowy.h"

#include "edeclaration/plikideklaracji.h"
#include "edeclaration/podpisdanymi.h"
#include "host/paczka.h"
#include "host/wyborpliku.h"

#include <QCryptographicHash>

namespace {
const DaneAutoryzujace jan{"1234567890", "70010112345", QDate(1970, 1, 1), " Jan ", "O'Hara & syn", 12345.6};
const QString kwota = "<podp:Kwota>12345.60</podp:Kwota>";

// Chooses a file in the place of the user.
class Wybor {
public:
    // The handler keeps a pointer to this object, so that the names offered for saving can be
    // inspected afterwards, and its own copy of the path.
    explicit Wybor(const QString &plik) {
        odpowiadajNaWyborPliku([this, plik](const WyborPliku &, const QString &nazwa) {
            proponowane << nazwa;
            return plik;
        });
    }
    // Takes the handler away before proponowane is destroyed; a later file choice would otherwise
    // write into a dead object.
    ~Wybor() { odpowiadajNaWyborPliku({}); }
    QStringList proponowane;
};
} // namespace

class Pliki : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void deklaracjaPodpisanaDanymi() {
        // The root has a child of the same name, its end tag has a space before the bracket, and
        // the comment after it holds the only exact "</Deklaracja>". A plain text search for the
        // end tag would therefore put the block inside the comment.
        const QString xml =
            "<?xml version=\"1.0\"?>\n<Deklaracja xmlns=\"urn:a\"> <Zalaczniki><Deklaracja/></Zalaczniki>\n"
            "</Deklaracja >\n<!-- </Deklaracja> -->";
        const QString blok = "<podp:DaneAutoryzujace "
                             "xmlns:podp=\"http://e-deklaracje.mf.gov.pl/Repozytorium/Definicje/Podpis/\">"
                             "<podp:NIP>1234567890</podp:NIP><podp:ImiePierwsze>Jan</podp:ImiePierwsze>"
                             "<podp:Nazwisko>O'Hara &amp; syn</podp:Nazwisko><podp:DataUrodzenia>1970-01-01"
                             "</podp:DataUrodzenia>" +
                             kwota + "</podp:DaneAutoryzujace>";
        // The expected document is the input with the block inserted just before the root's end
        // tag, so any other change, even to white space or the comment, fails here.
        QCOMPARE(QString(deklaracjaZDanymi(xml, jan, true)),
                 QString(xml).replace("</Deklaracja >", blok + "</Deklaracja >"));
        // The last argument chooses the identifier: true wrote the NIP above, false writes the
        // PESEL.
        QVERIFY(deklaracjaZDanymi(xml, jan, false).contains("<podp:PESEL>70010112345</podp:PESEL>"));
        // Empty text, plain text, a foreign root and badly nested XML each give an empty result
        // instead of a half-made document.
        for (const char *inny : {"", "tekst", "<Inny></Inny>", "<Deklaracja><a></Deklaracja>"})
            QCOMPARE(deklaracjaZDanymi(inny, jan, true), "");
    }
    void zbiorczaPodpisanaDanymi() {
        const QByteArray xml = "<Deklaracja>ążś</Deklaracja>", zip = spakuj("dokument.xml", xml);
        // The digest covers the raw bytes of the zip, although the document carries them as
        // base64. Hashing the base64 text or the XML inside would give a different value.
        const QByteArray skrot = QCryptographicHash::hash(zip, QCryptographicHash::Sha256).toBase64();
        QCOMPARE(
            QString(paczkaZDanymi(zip.toBase64(), jan, false).trimmed()),
            "<?xml version=\"1.0\" encoding=\"UTF-8\"?><PodpisDaneAutoryzujace "
            "xmlns=\"http://e-deklaracje.mf.gov.pl/Repozytorium/Definicje/Podpis/\"><PESEL>70010112345</"
            "PESEL>"
            "<Nazwisko>O'Hara &amp; syn</Nazwisko><ImiePierwsze>Jan</ImiePierwsze><DataUrodzenia>1970-01-01"
            "</DataUrodzenia><Kwota>12345.60</Kwota><FunkcjaSkrotu>SHA-2</FunkcjaSkrotu><SkrotDokumentu>" +
                skrot + "</SkrotDokumentu><Dokument>" + zip.toBase64() +
                "</Dokument></PodpisDaneAutoryzujace>");
    }

    // Three documents times three file endings give nine rows, such as "certificate as .xml". The
    // upper-case .XADES is among them, so the case of the ending must not matter.
    void podpisanaDoPlikuIZPowrotem_data() {
        QTest::addColumn<QByteArray>("dokument");
        QTest::addColumn<QString>("koncowka");
        QTest::addColumn<int>("rodzaj");
        const QByteArray certyfikat = "<ds:Signature>ą</ds:Signature>";
        // Made by the function under test elsewhere in this class, so the reader of files is fed
        // what the program itself writes.
        const QByteArray dane = deklaracjaZDanymi("<Deklaracja></Deklaracja>", jan, true);
        for (const char *koncowka : {".xml", ".XADES", ".b64"}) {
            const auto wiersz = [&](const char *co, const QByteArray &dokument, int rodzaj) {
                QTest::addRow("%s as %s", co, koncowka) << dokument << QString(koncowka) << rodzaj;
            };
            wiersz("certificate", certyfikat, RodzajPodpisu::ObcyCertyfikat);
            wiersz("data", dane, RodzajPodpisu::ObceDane);
            wiersz("collective", paczkaZDanymi("UEs=", jan, true), RodzajPodpisu::ObceDane);
        }
    }
    // Saves a signed record to a file, then loads that file into a second, unsigned record. Both
    // steps go through the same Wybor and hence the same path.
    void podpisanaDoPlikuIZPowrotem() {
        QFETCH(QByteArray, dokument);
        QFETCH(QString, koncowka);
        RejestrTestowy rejestr;
        const Odpowiedzi tak;
        const Wybor wybor(rejestr.folder.filePath("plik" + koncowka));
        const QString base64 = dokument.toBase64();
        zapiszPodpisana(rejestr.dodajPodpisana({{"XML_SIG", base64}, {"NAZWA", "VAT-7 \"1/2020\""}}));
        // The quotes are dropped and the slash becomes a hyphen, as neither may stand in a file
        // name everywhere. The suggestion has no ending.
        QCOMPARE(wybor.proponowane, QStringList("VAT-7 1-2020"));
        QFile plik(rejestr.folder.filePath("plik" + koncowka));
        QVERIFY(plik.open(QIODevice::ReadOnly));
        // The ending of the chosen path decides the format: .b64 receives the base64 text as the
        // record holds it, the other endings the decoded document.
        QCOMPARE(plik.readAll(), koncowka == ".b64" ? base64.toLatin1() : dokument);

        const qint64 inna = rejestr.dodaj({});
        wczytajPodpisana(inna);
        // Whatever the format of the file, the record holds the document encoded once; a .b64 file
        // must not be encoded a second time.
        QCOMPARE(rejestr.pole(inna, "XML_SIG").toString(), base64);
        // QTEST compares with the column "rodzaj" of the current row, which is why that column is
        // not fetched above.
        QTEST(rejestr.pole(inna, "SIG_TYPE").toInt(), "rodzaj");
        QCOMPARE(rejestr.stan(inna), int(Stan::Podpisana));
    }
    void niepodpisanaNieDajePliku() {
        RejestrTestowy rejestr;
        Odpowiedzi odpowiedzi;
        const Wybor wybor(rejestr.folder.filePath("a.xml"));
        // The record has a status of its own but no signature, so the refusal has to be the only
        // message.
        zapiszPodpisana(rejestr.dodaj({{"STATUS", Stan::WyslanaZewnetrznie}}));
        QCOMPARE(odpowiedzi.teksty,
                 QStringList("E-Deklaracja VAT-7 (20) 2020-03 nie jest jeszcze podpisana."));
        QFile pusty(rejestr.folder.filePath("a.xml"));
        // Opening for writing is what creates the file, with no bytes in it. Loading it must leave
        // the record unsigned.
        QVERIFY(pusty.open(QIODevice::WriteOnly));
        const qint64 rekord = rejestr.dodaj({});
        wczytajPodpisana(rekord);
        QCOMPARE(rejestr.stan(rekord), int(Stan::NiePodpisana));
    }

    // It may have arrived: the user is told before another signature takes the place of the one sent.
    void podpisPoPrzerwanejWysylce() {
        RejestrTestowy rejestr;
        Odpowiedzi nie(false);
        const Wybor wybor(rejestr.folder.filePath("a.xml"));
        QVERIFY(zapiszPlik(rejestr.folder.filePath("a.xml"), "<podpisana/>"));
        // A signed record that already has a GS_URL counts as one whose sending was cut off, which
        // is what brings up the question answered with no below.
        const qint64 rekord = rejestr.dodajPodpisana({{"GS_URL", "https://bramka"}});
        wczytajPodpisana(rekord);
        // After the refusal the old signature is still in place.
        QCOMPARE(rejestr.pole(rekord, "XML_SIG").toString(), "UEs=");
        QVERIFY(nie.teksty.last().contains("przerwana"));
    }

    void wczytanaZPliku() {
        RejestrTestowy rejestr;
        const Odpowiedzi tak;
        const QString sciezkaPliku = rejestr.folder.filePath("obca.xml");
        const QByteArray xml = "<Deklaracja>Żółw € ł</Deklaracja>";
        QVERIFY(::zapiszPlik(sciezkaPliku, xml));
        wczytajPlik(sciezkaPliku);
        // The same file loaded twice makes two records; the second does not replace the first.
        wczytajPlik(sciezkaPliku);
        // Both records come from the same file, so it does not matter on which of them the table
        // stands.
        const auto wpisy = Tabela::otworz("EDEK");
        QCOMPARE(wpisy->ile(), 2);
        QCOMPARE(wpisy->tekst("NAZWA"), "obca.xml");
        QCOMPARE(wpisy->tekst("XML_EDEK").toUtf8(), xml);
        QVERIFY(wpisy->logiczna("WCZYTANA") && wpisy->logiczna("MOZNADAN") && !wpisy->liczba("STATUS"));
        QCOMPARE(int(wpisy->liczba("ROK")), 2020);

        // The byte 0xAF cannot begin a character in UTF-8. The file is refused as a whole, so the
        // count stays at 2.
        QVERIFY(::zapiszPlik(sciezkaPliku, "<Deklaracja>\xafółw</Deklaracja>")); // not UTF-8
        wczytajPlik(sciezkaPliku);
        QCOMPARE(Tabela::otworz("EDEK")->ile(), 2);
    }
};

// Registers the class under this name while static objects are set up. The .moc file has to follow
// the class, because Q_OBJECT stands in a .cpp file.
static const Rejestracja<Pliki> pliki("plikideklaracji");
#include "plikideklaracji.moc"
