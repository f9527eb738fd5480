/*
 * Drives the signing of register records through the real windows: with a certificate file, with
 * another program and with personal data. Each case gets a new register from init(), starts a
 * signing function that blocks in a modal window, and lets timers set beforehand type into that
 * window. Afterwards it compares the messages shown, the state of the record and the decoded
 * XML_SIG. The helper methods at the end build a declaration, decode the signature and write a
 * setting.
 */
#include "bramkatestowa.h"
#include "kluczetestowe.h"
#include "rejestrtestowy.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/podpisdanymi.h"
#include "edeclaration/podpisywanie.h"
#include "host/kwotadopodpisu.h"
#include "host/ustawienia.h"
#include "host/wyborpliku.h"

#include <QApplication>
#include <QDirIterator>
#include <QLineEdit>
#include <QPushButton>
#include <QTimer>

// Lets the structure travel through a QVariant, which the data columns and QFETCH need. It has to
// stand outside any namespace.
Q_DECLARE_METATYPE(DaneAutoryzujace)

namespace {

// Types passwords into the certificate window, one after another, and then gives up.
class Podpisujacy : public QObject {
public:
    // Only starts a timer, so the object has to be made before the call that opens the window;
    // that window's event loop then runs it.
    explicit Podpisujacy(const QStringList &h) : hasla(h) { zaChwile(); }

private:
    // The timer is bound to this object, so a pending step is dropped when the object goes out of
    // scope.
    void zaChwile() { QTimer::singleShot(20, this, &Podpisujacy::wpisz); }
    void wpisz() {
        QWidget *okno = QApplication::activeModalWidget();
        // No modal window means the signing is over, and as no new timer is set the typing ends
        // here.
        if (!okno)
            return;
        if (hasla.isEmpty()) {
            okno->close();
            return;
        }
        // The next step is scheduled before the key is pressed, because Return may open a message
        // or another window that blocks until it is closed. A timer set afterwards would come too
        // late.
        zaChwile();
        // Relies on the password field having the focus when the window opens; the cast is not
        // checked.
        static_cast<QLineEdit *>(okno->focusWidget())->insert(hasla.takeFirst());
        QTest::keyClick(okno->focusWidget(), Qt::Key_Return);
    }
    QStringList hasla;
};

} // namespace

class Podpisywanie : public QObject {
    Q_OBJECT
private Q_SLOTS:
    // Runs before each case. A new register is built in place, so no record or setting of the case
    // before can be seen.
    void init() {
        rejestr.emplace();
        wczytana = rejestr->dodaj({{"WCZYTANA", true}, {"XML_EDEK", "<Deklaracja>ó</Deklaracja>"}});
    }
    // Also runs after a failed case, so the folder and environment are gone before the next
    // init().
    void cleanup() { rejestr.reset(); }

    void certyfikatemZPliku() {
        ustaw("Certyfikat", zrobKluczTestowy(rejestr->folder.path()));
        Odpowiedzi odpowiedzi;
        // The first password is wrong on purpose: the window must report it and let the user try
        // again.
        const Podpisujacy podpisujacy({"zle", "hasło"});
        podpiszPodpisem(wczytana);
        QCOMPARE(odpowiedzi.teksty,
                 QStringList({"Nieprawidłowe hasło.", "Podpisano E-Deklarację VAT-7 (20) 2020-03."}));
        QCOMPARE(rejestr->stan(wczytana), int(Stan::Podpisana));
        QCOMPARE(rejestr->pole(wczytana, "SIG_TYPE").toInt(), int(RodzajPodpisu::Certyfikat));
        const QByteArray podpisana = QByteArray::fromBase64(rejestr->pole(wczytana, "XML_SIG").toByteArray());
        // The document stands unchanged at the end of the ds:Object, with its non-ASCII letter
        // intact.
        QVERIFY(podpisana.contains("<Deklaracja>ó</Deklaracja></ds:Object>"));

        // The password lies nowhere.
        QDirIterator pliki(rejestr->folder.path(), QDir::Files, QDirIterator::Subdirectories);
        while (pliki.hasNext()) {
            QFile plik(pliki.next());
            QVERIFY(plik.open(QIODevice::ReadOnly));
            QVERIFY2(!plik.readAll().contains("hasło"), qPrintable(plik.fileName()));
        }
    }
    // The file says that it is written in another encoding; what is signed is not.
    void plikWInnymKodowaniu() {
        const qint64 rekord = rejestr->dodaj(
            {{"WCZYTANA", true},
             {"XML_EDEK",
              "<?xml version='1.0' encoding='ISO-8859-2'?><Deklaracja>encoding='x'</Deklaracja>"}});
        const Odpowiedzi tak;
        QVERIFY(PodpiszDanymi(rekord, {"1234567890", "", QDate(1970, 1, 31), "Żaneta", "Wójcik", 100}));
        XMLDOCUMENT dokument;
        // If the header still said ISO-8859-2, the UTF-8 bytes of "Żaneta" would be read as other
        // letters and the comparison below would fail.
        QVERIFY(dokument.load(QByteArray::fromBase64(rejestr->pole(rekord, "XML_SIG").toByteArray())));
        QCOMPARE(dokument.findSingleNode("ImiePierwsze")->Inner, "Żaneta");
        // Only the encoding in the XML header may be changed; the same words in the content stay
        // as they were.
        QVERIFY(podpisany(rekord).contains("encoding='x'"));
    }
    void rezygnacjaNicNieZmienia() {
        const qint64 podpisana = rejestr->dodajPodpisana({{"WCZYTANA", true}});
        Odpowiedzi odpowiedzi;
        // With no passwords to type it closes the first window it finds, as a user who gives up
        // would.
        const Podpisujacy podpisujacy({});
        podpiszPodpisem(podpisana);
        QCOMPARE(odpowiedzi.teksty.size(), 1); // only the question whether to sign it again
        // An empty path means that the file choice was cancelled.
        odpowiadajNaWyborPliku([](const WyborPliku &, const QString &) { return QString(); });
        podpiszPodpisem(wczytana, "pureExternal");
        odpowiadajNaWyborPliku({});
        QCOMPARE(odpowiedzi.teksty.size(), 2); // only the notice about external signatures
        QCOMPARE(rejestr->pole(podpisana, "XML_SIG").toString(), "UEs=");
        const qint64 wyslana = rejestr->dodaj({{"STATUS", Stan::Wyslana}});
        // A declaration that was sent is refused with a message, and no window has to be closed
        // for it.
        podpiszPodpisem(wyslana);
        QCOMPARE(odpowiedzi.teksty.last(), "Nie można podpisać wysłanej E-Deklaracji VAT-7 (20) 2020-03.");
    }

    // Each script stands for a signing program and gets the path of the document as $1. The rows
    // fix how the result is recognised: it may be a new file or the same one changed, a mere copy
    // of the old content does not count, and a failing exit code spoils even a new file.
    void innymProgramem_data() {
        QTest::addColumn<QString>("skrypt");
        QTest::addColumn<bool>("podpisana");
        QTest::newRow("a new file") << "sed 's/ó/podpis/' \"$1\" > \"$1.xades\"" << true;
        QTest::newRow("the same file") << "sed -i 's/ó/podpis/' \"$1\"" << true;
        QTest::newRow("the same file, with a copy of the old")
            << "cp \"$1\" \"$1.bak\"; sed -i 's/ó/podpis/' \"$1\"" << true;
        QTest::newRow("only a copy") << "cp \"$1\" \"$1.bak\"" << false;
        QTest::newRow("nothing done") << "true" << false;
        QTest::newRow("failed") << "echo x > \"$1.xades\"; exit 1" << false;
    }
    void innymProgramem() {
        QFETCH(QString, skrypt);
        QFETCH(bool, podpisana);
        // The name has a space, a non-ASCII letter and a semicolon. It works only if the path is
        // passed as one program name; a shell command put together without quoting would break
        // apart at these places.
        const QString program = rejestr->folder.filePath("mój podpis; exit");
        QVERIFY(zapiszPlik(program, ("#!/bin/sh\n" + skrypt).toUtf8()));
        // The script cannot be started without the right to execute it.
        QFile::setPermissions(program, QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
        ustaw("Program", program);
        const Odpowiedzi tak;
        podpiszPodpisem(wczytana, "pureExternal");
        // The bool becomes 0 or 1 and is compared with the state directly, so this depends on
        // NiePodpisana being 0 and Podpisana being 1.
        QCOMPARE(rejestr->stan(wczytana), int(podpisana));
        QCOMPARE(QByteArray::fromBase64(rejestr->pole(wczytana, "XML_SIG").toByteArray()),
                 podpisana ? "<Deklaracja>podpis</Deklaracja>" : "");
    }

    // Signed by hand in another program; then the file that was saved for it is chosen instead of the signed
    // one.
    void wskazanyNiepodpisanyPlik() {
        const QString plik = rejestr->folder.filePath("dokument.xml");
        // The same path answers every file choice, both where to save the document and which file
        // is the signed one.
        odpowiadajNaWyborPliku([&](const WyborPliku &, const QString &) { return plik; });
        Odpowiedzi odpowiedzi;
        podpiszPodpisem(wczytana, "pureExternal");
        odpowiadajNaWyborPliku({});
        QVERIFY(QFile::exists(plik));
        QVERIFY(odpowiedzi.teksty.last().startsWith("Nie udało się podpisać E-Deklaracji"));
        QCOMPARE(rejestr->stan(wczytana), int(Stan::NiePodpisana));
    }

    // The stored declaration, a single or a collective one, signed each way: who signed it can be read back.
    void zapisanaDeklaracja_data() {
        QTest::addColumn<bool>("zbiorcza");
        QTest::addColumn<QString>("poczatek"); // of the document signed with data
        QTest::newRow("single") << false << "<Deklaracja><Podmiot1";
        QTest::newRow("collective") << true << "<PodpisDaneAutoryzujace";
    }
    void zapisanaDeklaracja() {
        QFETCH(bool, zbiorcza);
        QFETCH(QString, poczatek);
        const qint64 rekord = rejestr->dodaj({{"XML_EDEK", deklaracjaJana(zbiorcza)}});
        Odpowiedzi odpowiedzi;
        // The NIP is typed with hyphens while the declaration has 1234567890. The single message
        // below shows that they count as equal, as no question about a different NIP comes up.
        QVERIFY(PodpiszDanymi(rekord, {"123-456-78-90", "", QDate(1970, 1, 31), "Jan", "Kowalski", 100}));
        QCOMPARE(odpowiedzi.teksty, QStringList("Podpisano E-Deklarację VAT-7 (20) 2020-03."));
        QCOMPARE(rejestr->pole(rekord, "SIG_TYPE").toInt(), int(RodzajPodpisu::Dane));
        const QString danymi = podpisany(rekord);
        QVERIFY2(danymi.contains(poczatek), qPrintable(danymi));
        if (!zbiorcza)
            QCOMPARE(PobierzDanePodpisuZXMLPodpisanego({}, danymi, {}).nazwisko, "Kowalski");

        ustaw("Certyfikat", zrobKluczTestowy(rejestr->folder.path()));
        const Podpisujacy podpisujacy({"hasło"});
        // Signs the record that already carries a data signature. The new one takes its place, so
        // both SIG_TYPE and the name read back must change.
        podpiszPodpisem(rekord);
        QCOMPARE(rejestr->pole(rekord, "SIG_TYPE").toInt(), int(RodzajPodpisu::Certyfikat));
        // A collective declaration is signed as a zip package, a single one as the XML itself.
        QCOMPARE(podpisany(rekord).contains("application/zip"), zbiorcza);
        QCOMPARE(PobierzDanePodpisuZXMLPodpisanego({}, podpisany(rekord), {}).nazwisko, "Wójcik-Świątek");
    }

    // Each row departs in one field from the declaration, which has NIP 1234567890, Jan Kowalski
    // and 1970-01-31. The empty NIP in the last three rows raises no question, while a missing
    // birth date, an empty surname or "jan" instead of "Jan" does.
    void inneDaneNizNaDeklaracji_data() {
        QTest::addColumn<DaneAutoryzujace>("dane");
        QTest::addColumn<QString>("pytanie");
        const QDate urodziny(1970, 1, 31);
        QTest::newRow("NIP") << DaneAutoryzujace{"1", "", urodziny, "Jan", "Kowalski"} << "NIP użyty";
        QTest::newRow("birth date") << DaneAutoryzujace{"", "", {}, "Jan", "Kowalski"} << "Data urodzenia";
        QTest::newRow("first name") << DaneAutoryzujace{"", "", urodziny, "jan", "Kowalski"} << "Imię";
        QTest::newRow("surname") << DaneAutoryzujace{"", "", urodziny, "Jan", ""} << "Nazwisko";
    }
    void inneDaneNizNaDeklaracji() {
        QFETCH(DaneAutoryzujace, dane);
        QFETCH(QString, pytanie);
        const qint64 rekord = rejestr->dodaj({{"XML_EDEK", deklaracjaJana(false)}});
        Odpowiedzi nie(false);
        QVERIFY(!PodpiszDanymi(rekord, dane));
        // One refusal ends the signing, so no further question may follow it.
        QCOMPARE(nie.teksty.size(), 1);
        QVERIFY2(nie.teksty[0].startsWith(pytanie), qPrintable(nie.teksty[0]));
        QCOMPARE(rejestr->stan(rekord), int(Stan::NiePodpisana));
    }

    // At once, but only with a birth date that is surely the signer's.
    void danymiOdRazu() {
        const auto ustawienia = std::make_shared<PlikIni>();
        // Turns on signing without the window, which takes the amount saved below.
        ustawienia->update("Firma", "EDEKPDBP", "1");
        host().oUstawieniaFirmy = ustawienia;
        POLEKWOTYDOPODPISU::zapisz(100);
        const auto wlasciciele = Tabela::otworz("WSPOLNIK");
        wlasciciele->dodaj({{"IMIE", "Anna"}, {"NAZWISKO", "Nowak"}, {"DATAURODZE", QDate(1980, 2, 2)}});

        // The declaration has no birth date, so the date has to come from the owners. So far the
        // table has only Anna Nowak, who does not match Jan Kowalski.
        const qint64 rekord = rejestr->dodaj({{"XML_EDEK", deklaracjaJana(false, "")}});
        const Odpowiedzi tak;
        {
            const Podpisujacy rezygnujacy({}); // the window was shown after all
            OknoPodpisywaniaDanymi(rekord);
            QCOMPARE(rejestr->stan(rekord), int(Stan::NiePodpisana));
        }
        // Now an owner has the same name and a date. Nobody is left to close a window, so this
        // call must sign without showing one.
        wlasciciele->dodaj({{"IMIE", "Jan"}, {"NAZWISKO", "Kowalski"}, {"DATAURODZE", QDate(1970, 1, 31)}});
        OknoPodpisywaniaDanymi(rekord);
        QVERIFY(podpisany(rekord).contains("<podp:DataUrodzenia>1970-01-31</podp:DataUrodzenia>"));
        const QFile kwoty(sciezkaUstawien("KwotyDoPodpisu.ini"));
        // The amounts are personal, so only the owner of the file may read it.
        QVERIFY(!(kwoty.permissions() & (QFile::ReadGroup | QFile::ReadOther)));
    }

    // What was typed wrong is told; it does not go into the document as nothing or as another amount.
    void pomylkiWDanych() {
        const qint64 rekord = rejestr->dodaj({{"XML_EDEK", deklaracjaJana(false, "")}});
        Odpowiedzi odpowiedzi;
        // The window blocks the call below, so this runs from inside the window's own event loop.
        QTimer::singleShot(0, [&] {
            QWidget *okno = QApplication::activeModalWidget();
            const auto pola = okno->findChildren<QLineEdit *>();
            // The fields are found by their order in the window: the third is the birth date, the
            // sixth the amount. Moving a field there breaks this.
            QLineEdit *data = pola[2], *kwota = pola[5];
            QTest::keyClicks(kwota, "1.234,56");
            // The point is taken as the decimal separator and two decimals are the limit, so the
            // rest of "1.234,56" is not accepted and the user sees that the amount is not what was
            // meant.
            QCOMPARE(kwota->text(), "1.23");
            QTest::keyClicks(data, "31011970");
            // Return with "31011970" brings the first message. The second comes after the date is
            // corrected to 31.1.1970, which is accepted without leading zeros, and the amount is
            // empty.
            QTest::keyClick(data, Qt::Key_Return);
            data->clear();
            QTest::keyClicks(data, "31.1.1970");
            kwota->clear();
            QTest::keyClick(data, Qt::Key_Return);
            // A space between thousands and a decimal comma are understood: the document gets
            // 1234.56.
            QTest::keyClicks(kwota, "1 234,56");
            QTest::keyClick(data, Qt::Key_Return);
            // Ends the window even if the last attempt was refused; the test then fails at the
            // comparison and does not wait for ever.
            okno->close();
        });
        OknoPodpisywaniaDanymi(rekord);
        QCOMPARE(odpowiedzi.teksty, QStringList({"Datę urodzenia należy podać w postaci 31.12.1970.",
                                                 "Wprowadź kwotę przychodu.\rJeśli w tamtym roku nie było "
                                                 "przychodu, wpisz 0.",
                                                 "Podpisano E-Deklarację VAT-7 (20) 2020-03."}));
        QVERIFY(podpisany(rekord).contains("<podp:DataUrodzenia>1970-01-31</podp:DataUrodzenia>"
                                           "<podp:Kwota>1234.56</podp:Kwota>"));
    }

    // Who answers every window by Enter signs, but files nothing.
    void samEnterNiczegoNieWysyla() {
        const auto ustawienia = std::make_shared<PlikIni>();
        ustawienia->update("Firma", "EDEKPODT", "2");
        host().oUstawieniaFirmy = ustawienia;
        const BramkaTestowa bramka;
        const qint64 rekord = rejestr->dodaj({{"XML_EDEK", deklaracjaJana(false)}, {"MOZNADAN", true}});
        // Takes away the automatic answers, so that messages appear as real windows and can be
        // answered by a key.
        odpowiadajNaKomunikaty({});
        QStringList okna;
        // The timers are bound to this object; when it goes at the end of the test, a pending one
        // can no longer reach the local variables.
        QObject dopokiTrwa;
        // The function refers to itself in order to schedule its next run, hence a std::function
        // and not auto.
        std::function<void()> enter = [&] {
            QWidget *okno = QApplication::activeModalWidget();
            if (!okno)
                return;
            // The first window needs an amount, or Enter would lead only to the message that it is
            // missing.
            if (okna.isEmpty())
                QTest::keyClicks(okno->findChildren<QLineEdit *>()[5], "100");
            okna << okno->windowTitle();
            QTimer::singleShot(20, &dopokiTrwa, enter); // before the key, which may open another window
            // More than twelve windows means that Enter leads round in a circle; closing them lets
            // the test end and fail.
            if (okna.size() > 12)
                okno->close();
            else
                QTest::keyClick(okno->focusWidget() ? okno->focusWidget() : okno, Qt::Key_Return);
        };
        QTimer::singleShot(0, enter);
        OknoPodpisu(rekord);
        const Odpowiedzi cisza;
        // At least two questions must have been shown, otherwise the sending was perhaps never
        // offered and the empty list of operations would prove nothing.
        QVERIFY2(okna.count("Pytanie") > 1, qPrintable(okna.join(", ")));
        QCOMPARE(rejestr->stan(rekord), int(Stan::Podpisana));
        QVERIFY(bramka.operacje.isEmpty());
    }

private:
    // Builds the stored XML from the program's own classes, with Jan Kowalski as the subject. An
    // empty birth date makes a declaration against which the signer's date cannot be compared.
    static QString deklaracjaJana(bool zbiorcza, const QString &urodzony = "1970-01-31") {
        EDeklaracja deklaracja;
        deklaracja.lZbiorcza = zbiorcza;
        const auto jan = std::make_shared<EDeklaracjaIdentyfikatorOsobyFizycznej>();
        jan->cNIP = "1234567890";
        jan->cImiePierwsze = "Jan";
        jan->cNazwisko = "Kowalski";
        jan->cDataUrodzenia = urodzony;
        deklaracja.oPodmiot = std::make_shared<EDeklaracjaPodmiotDowolny>();
        deklaracja.oPodmiot->oOsoba = jan;
        return Serializacja::zObiektu(deklaracja);
    }
    QString podpisany(qint64 rekord) const {
        return QString::fromUtf8(QByteArray::fromBase64(rejestr->pole(rekord, "XML_SIG").toByteArray()));
    }
    void ustaw(const QString &klucz, const QString &wartosc) {
        PlikIni ustawienia;
        ustawienia.update("Podpis", klucz, wartosc);
        ustawienia.zapisz(sciezkaUstawien("EDeklaracje.ini"));
    }
    std::optional<RejestrTestowy> rejestr;
    qint64 wczytana = 0;
};

static const Rejestracja<Podpisywanie> podpisywanie("podpisywanie");
#include "podpisywanie.moc"
