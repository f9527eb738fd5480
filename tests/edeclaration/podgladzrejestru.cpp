/*
 * Checks what a form family receives when a record is shown or printed, and which persons of a
 * collective declaration are listed. Small families defined here are serialised into XML_EDEK, and
 * the code under test rebuilds them from that text through the registered Klasa objects. The
 * results come back through a static member of the family and through the shared zmienne().
 */
#include "rejestrtestowy.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/podgladzrejestru.h"
#include "engine/okno.h"
#include "host/drukarka.h"

namespace {

// A form family that can show its form; it only notes what it is given.
class ZPodgladem : public EDeklaracja {
public:
    // Static, because the object that receives the call is rebuilt from the stored XML and is not
    // the one the test has made.
    static inline QStringList podane;
    QString klasa() const override { return "ZPodgladem"; }
    bool MoznaObejrzecFormularz() const override { return true; }
    void ObejrzyjFormularz(const QString &numer, QDate wyslana, const QString &podpisany,
                           const QString &upo) override {
        podane = {numer, wyslana.toString(Qt::ISODate), podpisany, upo};
    }
};
// The name has to match what klasa() returns, since the stored XML is turned back into an object
// of this family by it.
const Klasa klasa("ZPodgladem", [] { return std::make_shared<ZPodgladem>(); });

// One that opens it.
class ZFormularzem : public ZPodgladem {
public:
    // Without its own name the stored XML would bring back the base family, which opens no form.
    QString klasa() const override { return "ZFormularzem"; }
    void ObejrzyjFormularz(const QString &, QDate, const QString &, const QString &) override {
        otworzFormularz({.tytul = "PIT-11", .strony = {{"ORDZU-3-1", "1"}}}, true);
    }
};
const Klasa zFormularzem("ZFormularzem", [] { return std::make_shared<ZFormularzem>(); });

void dodajOsobe(EDeklaracja &deklaracja, const QString &imie, const QString &nazwisko) {
    const auto osoba = std::make_shared<EDeklaracjaIdentyfikatorOsobyFizycznej>();
    osoba->cImiePierwsze = imie;
    osoba->cNazwisko = nazwisko;
    // The trailing space is intended: the list of persons must give the number without it.
    osoba->cPESEL = "70013112345 ";
    EDeklaracjaPozycjaZbiorcza &blok = deklaracja.DodajPozycjeZbiorcza();
    blok.oPodatnik = std::make_shared<EDeklaracjaPodmiotDowolnyBezAdresu>();
    blok.oPodatnik->oOsoba = osoba;
}

} // namespace

class Podglad : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void osobyDeklaracjiZbiorczej_data() {
        QTest::addColumn<int>("zwyklaPozycja"); // its place among two persons; -1: none
        QTest::addColumn<bool>("zbiorcza");
        QTest::addColumn<QString>("osoby");
        QTest::newRow("persons only") << -1 << true << "Kowalski Jan,Nowak";
        // The two persons give "Kowalski Jan" and "Nowak": surname first, padding removed, and no
        // stray space where the first name is empty.
        QTest::newRow("begins with a position") << 0 << false << "";
        // At place 0 an ordinary position hides the persons altogether. At place 2, behind both,
        // they are still listed, but the form no longer counts as a collective one.
        QTest::newRow("ends with a position") << 2 << false << "Kowalski Jan,Nowak";
    }
    void osobyDeklaracjiZbiorczej() {
        QFETCH(int, zwyklaPozycja);
        RejestrTestowy rejestr;
        ZPodgladem deklaracja;
        dodajOsobe(deklaracja, " Jan", "Kowalski ");
        dodajOsobe(deklaracja, "", "Nowak");
        // With two persons present, begin() + 2 equals end(), so the insertion is valid and
        // appends.
        if (zwyklaPozycja >= 0)
            deklaracja.aPozycje.insert(deklaracja.aPozycje.begin() + zwyklaPozycja,
                                       std::make_shared<EDeklaracjaPozycja>("P_1", "1"));
        // XML_SIG is stored as base64 and reaches the family decoded, while GS_UPO is stored and
        // passed on as plain text.
        const qint64 rekord = rejestr.dodaj({{"XML_EDEK", Serializacja::zObiektu(deklaracja)},
                                             {"GS_REFID", "ab12"},
                                             {"DATA_WYS", QDate(2020, 4, 20)},
                                             {"XML_SIG", QString::fromLatin1(QByteArray("<ą/>").toBase64())},
                                             {"GS_UPO", "<upo/>"}});
        QVERIFY(ObejrzyjFormularz(rekord));
        QCOMPARE(ZPodgladem::podane, QStringList({"ab12", "2020-04-20", "<ą/>", "<upo/>"}));
        QTEST(zmienne().FormPodgladZbiorczy, "zbiorcza");
        QStringList osoby;
        for (const auto &osoba : zmienne().FormPodgladZbiorczyPozycje) {
            osoby << osoba.nazwa;
            QCOMPARE(osoba.PESEL, "70013112345");
        }
        QTEST(osoby.join(','), "osoby");
        // The family opened no form, so there is nothing to print, and nothing that stops the others.
        QVERIFY(drukujWybrana(rekord));
    }

    // Who gives up at the choice of the printer gets no person's form printed.
    void rezygnacjaZDruku() {
        RejestrTestowy rejestr;
        ZFormularzem deklaracja;
        dodajOsobe(deklaracja, "Jan", "Kowalski");
        dodajOsobe(deklaracja, "Anna", "Nowak");
        const qint64 rekord = rejestr.dodaj({{"XML_EDEK", Serializacja::zObiektu(deklaracja)}});
        int pytania = 0;
        // Returning false plays the user who cancels. The handler refers to a local counter, so it
        // is removed again as soon as the printing is over.
        odpowiadajNaWyborDrukarki([&](QPrinter &, Drukarka &) {
            ++pytania;
            return false;
        });
        QVERIFY(!drukujWybrana(rekord));
        odpowiadajNaWyborDrukarki({});
        // Two persons but one question: the refusal for the first ends the whole printing.
        QCOMPARE(pytania, 1);
        QVERIFY(!zmienne().JestFormularz);
    }
};

static const Rejestracja<Podglad> podglad("podgladzrejestru");
#include "podgladzrejestru.moc"
