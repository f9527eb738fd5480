/*
 * Types fields into attachment pages, builds the matching document and compares its XML positions,
 * then serializes the document, restores it and lets it fill an empty page. The other tests go
 * through functions called by name: they add and remove the page, ask whether it holds any text,
 * fetch document headers and assemble a review window. The pages live in the shared variables
 * behind zmienne(), so the tests that touch them first create a CzysteSrodowisko. Within a
 * document test Stworz comes before StworzXMLZalacznika, and the page is replaced before the
 * preview is filled.
 */
#include "pomoc.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/interfejs.h"
#include "engine/okno.h"
#include "engine/uklad.h"
#include "engine/zmienne.h"
#include "host/eksport.h"
#include "host/serializator.h"
#include "host/struktura.h"
#include "host/zmienne.h"

#include <QLineEdit>

// The documents sent along with a return, from their pages into XML and back.
class Zalaczniki : public QObject {
    Q_OBJECT

    static void strona(std::shared_ptr<Formularz> &ktora, const char *uklad, const QString &pola) {
        // The page is new on each call, so nothing typed earlier survives. The fields come as
        // "number=text" joined by '#', and everything after the first '=' belongs to the text:
        // "11= " puts one blank into field 11.
        ktora = nowaStrona(uklad, nullptr, nullptr, {});
        // Without SkipEmptyParts an empty list would still give one empty part, whose number reads
        // as 0, and field 0 would be written.
        for (const QString &para : pola.split('#', Qt::SkipEmptyParts))
            ktora->Pole[para.section('=', 0, 0).toInt()].tresc = para.section('=', 1);
    }

private Q_SLOTS:
    // The columns pola and zPowrotem are lists joined by '#', because their texts contain blanks.
    // The column pozycje is compared as one string, with the XML elements in document order and a
    // blank between them.
    void dokument_data() {
        QTest::addColumn<QString>("klasa");
        QTest::addColumn<QString>("uklad");
        QTest::addColumn<QString>("pola");
        QTest::addColumn<QString>("pozycje");   // as written
        QTest::addColumn<QString>("zPowrotem"); // fields of the preview

        const char *zz = "VATZZ-2-1", *zt = "VATZT-2-1";
        // The carriage return turns into a blank, which with the two after it makes three, and the
        // blanks at the end are dropped. The reference number "abc" is expected in field 12.
        QTest::newRow("ORD-ZU (3): one line") << "EDeklaracjaOrdZUv3"
                                              << "ORDZU-3-1"
                                              << "11=Pomyłka\r  w fakturze  "
                                              << "zzu:P_13=Pomyłka   w fakturze"
                                              << "11=Pomyłka   w fakturze#12=abc";
        // Here the carriage return becomes CR LF in the XML instead of a blank. Only field 12 is
        // compared after the way back.
        QTest::newRow("ORD-ZU (2): lines kept") << "EDeklaracjaOrdZUv2v2012"
                                                << "ORDZU-2-1"
                                                << "11=Pomyłka\rw fakturze"
                                                << "zzu:P_13=Pomyłka\r\nw fakturze"
                                                << "12=abc";
        // This layout has the reason in field 15 and the reference number in field 16, and the
        // element carries no namespace prefix.
        QTest::newRow("ORD-ZU (2) of 2012") << "EDeklaracjaOrdZUv2"
                                            << "ORDZU-2-2012-1"
                                            << "15=Pomyłka"
                                            << "P_13=Pomyłka"
                                            << "15=Pomyłka#16=abc";
        // " 2 " is trimmed, 1234.5 gets two decimals, and fields 8 and 10 are written as one text
        // with two blanks between them. On the way back the joined text goes into field 8 alone.
        QTest::newRow("VAT-ZZ") << "EDeklaracjaVatZZv5v21" << zz << "6= 2 #7=1234.5#8=Inwestycja#10=w maszyny"
                                << "vzz:P_8=2 vzz:P_9=1234.50 vzz:P_10=Inwestycja  w maszyny"
                                << "6=2#7=1234.50#8=Inwestycja  w maszyny#21=abc";
        // With field 6 empty the ground is written as 1. The negative amount gives no P_9 at all,
        // so field 7 comes back empty.
        QTest::newRow("VAT-ZZ, no ground chosen") << "EDeklaracjaVatZZv5v2012" << zz << "7=-5"
                                                  << "vzz:P_8=1"
                                                  << "6=1#7=#21=abc";
        QTest::newRow("VAT-ZT") << "EDeklaracjaVatZTv5v20" << zt << "6=100#7=Pilne"
                                << "vzt:P_10=100.00 vzt:P_11=Pilne"
                                << "6=100.00#7=Pilne#21=abc";
    }
    void dokument() {
        QFETCH(QString, klasa);
        QFETCH(QString, uklad);
        QFETCH(QString, pola);
        QFETCH(QString, zPowrotem);
        CzysteSrodowisko srodowisko;
        ZmienneFormularza &z = zmienne();
        // A reference to the shared pointer itself, not a copy: both calls of strona below must
        // replace the page that the document works with.
        auto &gdzie = uklad.startsWith("ORD") ? z.FOrdZu : uklad.startsWith("VATZZ") ? z.FVatZZ : z.FVatZT;
        strona(gdzie, qPrintable(uklad), pola);
        // The class is created by its name; a result that is not an EDeklaracja becomes null and
        // ends the test at the next line.
        const auto dokument = std::dynamic_pointer_cast<EDeklaracja>(Klasy::nowy(klasa));
        QVERIFY(dokument);
        dokument->Stworz();
        XMLOBJECT zalaczniki("Zalaczniki");
        dokument->StworzXMLZalacznika(zalaczniki);
        const XMLOBJECT *pozycje = zalaczniki.dzieci.front().znajdz("PozycjeSzczegolowe", true);
        QStringList teksty;
        for (const XMLOBJECT &p : pozycje->dzieci)
            teksty << p.nazwa + '=' + p.Inner;
        QTEST(teksty.join(' '), "pozycje");

        // Through the register's text, onto an empty page.
        const auto odczytany =
            std::dynamic_pointer_cast<EDeklaracja>(Serializacja::naObiekt(Serializacja::zObiektu(*dokument)));
        // An empty page makes sure that the texts compared below were put there by the restored
        // document and are not left from the typing above.
        strona(gdzie, qPrintable(uklad), {});
        z.FormEdeklaracjaNumerReferencyjny = "abc";
        odczytany->WypelnijFormularzPodgladu();
        // Only the listed fields are compared. An entry with nothing after '=', such as "7=",
        // demands an empty field.
        for (const QString &para : zPowrotem.split('#'))
            QCOMPARE(gdzie->Pole[para.section('=', 0, 0).toInt()].tresc, para.section('=', 1));
    }

    // Two taxpayers, each with a NIP or a PESEL.
    void dwochPodatnikow() {
        // The result of the call is true when the page was added, and false both for a repeated
        // request and for its removal. With the page there are four, and after the removal three.
        CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(2020, 5);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        QVERIFY(Eksporty::wywolaj("URUCHOMVAT7").toBool());
        QVariantList tak{true}, nie{false};
        QVERIFY(Eksporty::wywolaj("OBSLUZDOLACZANIEORDZUV2V2012", tak).toBool());
        QVERIFY(!Eksporty::wywolaj("OBSLUZDOLACZANIEORDZUV2V2012", tak).toBool()); // it is there already
        Formularz &ordzu = *zmienne().FOrdZu;
        QCOMPARE(ordzu.nr, 4);
        QCOMPARE(zmienne().F[1]->nrmax, 4);
        // Writing the text does not go through the form's reaction to a change, so Zmiana is
        // called with the page number and the field. Field 4 set to "1" leaves a NIP for the first
        // taxpayer and a PESEL for the second, and hides fields 3 and 5.
        ordzu.Pole[4].tresc = "1";
        ordzu.Zmiana(4, 4, nullptr);
        QCOMPARE(ordzu.Pole[2].typ, int(Typ::NIP));
        QCOMPARE(ordzu.Pole[3].typ, int(Typ::Ukryte));
        QCOMPARE(ordzu.Pole[5].typ, int(Typ::Ukryte));
        QCOMPARE(ordzu.Pole[6].typ, int(Typ::PESEL));
        QVERIFY(!Eksporty::wywolaj("OBSLUZDOLACZANIEORDZUV2V2012", nie).toBool());
        QCOMPARE(zmienne().F.dlugosc(), 3);
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
    }

    // Its launcher needs the page.
    void bezStrony() {
        CzysteSrodowisko srodowisko;
        // Must exist before the launcher is called, as it collects the message that is checked
        // next.
        Odpowiedzi odpowiedzi;
        Eksporty::wywolaj("URUCHOMORDZUV3ED");
        QCOMPARE(odpowiedzi.teksty, QStringList("Nie ma otwartego załącznika ORD-ZU."));
        QVERIFY(!Eksporty::wywolaj("CZYCOSJESTORDZUV3").toBool());
        // A lone blank counts as nothing entered.
        strona(zmienne().FOrdZu, "ORDZU-3-1", "11= ");
        QVERIFY(!Eksporty::wywolaj("CZYCOSJESTORDZUV3").toBool());
        // The version 2 question is asked about a page with the version 3 layout and still finds
        // the text.
        strona(zmienne().FOrdZu, "ORDZU-3-1", "11=powód");
        QVERIFY(Eksporty::wywolaj("CZYCOSJESTORDZUV2").toBool());
    }

    // Every document that is registered has its header under a name of its own.
    void naglowki_data() {
        // The row name is more than a label: it is the ending of the exported function's name, so
        // renaming a row changes what is called.
        QTest::addColumn<QString>("kodSystemowy");
        QTest::newRow("VAT7V20") << "VAT-7 (20)";
        QTest::newRow("VAT7V14") << "VAT-7 (14)";
        QTest::newRow("VAT7DWERSJA8") << "VAT-7D (8)";
        QTest::newRow("ORDZUV3") << "ORD-ZU (3)";
        QTest::newRow("VATZDV1V30") << "VAT-ZD (1)";
    }
    void naglowki() {
        // For the first row this calls EDEKLARACJANAGLOWEKVAT7V20.
        const auto obiekt = Eksporty::wywolaj(QString("EDEKLARACJANAGLOWEK") + QTest::currentDataTag());
        const auto naglowek =
            std::dynamic_pointer_cast<EDeklaracjaNaglowek>(obiekt.value<std::shared_ptr<Obiekt>>());
        QVERIFY(naglowek);
        QTEST(naglowek->cKodSystemowy, "kodSystemowy");
    }

    // The host fills a review window of its own.
    void oknoPrzegladuHosta() {
        QVariantList czego{Eksporty::wywolaj("EDEKLARACJA")};
        // The variant is kept because it is handed on as the parent further down. The pointer
        // taken from it shares the same window object, so rows added through the pointer are there
        // when the container is built.
        const QVariant okno = Eksporty::wywolaj("EDEKLARACJAINTERFEJS", czego);
        const auto interfejs = okno.value<std::shared_ptr<EDeklaracjaInterfejs>>();
        auto wiersz = Eksporty::wywolaj("EDEKLARACJAINTERFEJSWIERSZ").value<EDeklaracjaInterfejs::Wiersz>();
        QVariantList pole{20, QVariant(), "123"};
        // The element goes into the row before the row goes into the window, since push_back
        // stores a copy and later changes to wiersz would not reach it.
        wiersz.elementy.push_back(
            Eksporty::wywolaj("EDEKLARACJAINTERFEJSPOLE", pole).value<EDeklaracjaInterfejs::Element>());
        interfejs->wiersze.push_back(wiersz);
        QVariantList rodzic{okno};
        // The container is handed over as a bare pointer, and the unique_ptr deletes it at the end
        // of the test.
        const std::unique_ptr<QWidget> zbiornik(
            Eksporty::wywolaj("EDEKLARACJAINTERFEJSZBIORNIK", rodzic).value<QWidget *>());
        QCOMPARE(zbiornik->findChild<QLineEdit *>()->text(), "123");
        // A number where a document is expected must end in an exception that the caller can
        // catch.
        rodzic = {1};
        QVERIFY_THROWS_EXCEPTION(std::invalid_argument, Eksporty::wywolaj("EDEKLARACJAINTERFEJS", rodzic));
    }
};

// The constructor runs during static initialisation and enters the class under this name. Being
// static, the variable can be called testy in every test file.
static const Rejestracja<Zalaczniki> testy("zalaczniki");
#include "zalaczniki.moc"
