// The sample company's VAT-27 from the books to the authority, and back out of the register onto the form.
#include "pomoc.h"

#include "edeclaration/interfejs.h"
#include "engine/okno.h"
#include "forms/vat27/vat27.h"
#include "forms/zestawienia/edeklaracja.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/eksport.h"
#include "host/firma.h"
#include "host/tekst.h"
#include "host/zmienne.h"
#include "vat27/pola.h"

// Takes a sample company through the whole life of a VAT-27: the update fills the form from the
// books, an electronic document is built from the form and checked against the schema, and its
// stored text is read back and shown as a preview. One clean environment and one set of answers
// serve the whole class, while each test opens its own period and cleanup closes the form again.
// The form variables are shared by all these steps, so a test must open the period and start the
// form before it looks at fields. Other tests cover a second sheet, a quarter, and an update with
// no form open.
class OdKsiagDoUrzeduVat27 : public QObject {
    Q_OBJECT

    static QVariant wywolaj(const QString &nazwa, QVariantList argumenty) {
        return Eksporty::wywolaj(nazwa, argumenty);
    }
    // The filled rows of a section: "1 HUTA… 9997443111 2500.25".
    static QStringList wiersze(const WersjaZestawienia &w, size_t sekcja) {
        // Reads from the year's cells and not from the page, so rows on a sheet that is not shown
        // are listed too. Only the first word of the name is kept, and a row without a NIP gives
        // two spaces in a row.
        QStringList wynik;
        for (const QStringList &wiersz : wierszeZRoku(w, w.sekcje[sekcja], zmienne().Vat27Record, 20))
            if (!wiersz[1].isEmpty())
                wynik << wiersz[1].section(' ', 0, 0) + ' ' + wiersz[2] + ' ' + wiersz[3];
        return wynik;
    }
    static std::shared_ptr<EDeklaracjaZestawienia> dokument(const WersjaZestawienia &w) {
        // Stworz must come before StworzXML, which turns the created parts into XML. Each call
        // builds a new document from the form as it is then, so call it again after changing a
        // field.
        auto e = std::make_shared<EDeklaracjaZestawienia>(w);
        e->Stworz();
        e->StworzXML();
        return e;
    }

    CzysteSrodowisko *srodowisko = nullptr;
    Odpowiedzi *odpowiedzi = nullptr;

private Q_SLOTS:
    void initTestCase() {
        // The company's folder lies inside this environment, so it is created first and deleted
        // last.
        srodowisko = new CzysteSrodowisko;
        odpowiedzi = new Odpowiedzi;
        host().KatalogKorzenia = sciezka(srodowisko->folder.path(), "firma");
        QVERIFY(przygotujFirme(host().KatalogKorzenia));
    }
    void cleanupTestCase() {
        delete odpowiedzi;
        delete srodowisko;
    }
    // Qt Test calls this after a failed test too, so the next test does not start with a form left
    // open.
    void cleanup() { QVERIFY(ZAMKNIJFORMULARZJAKJEST()); }

    void sierpien_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<QString>("kod");
        QTest::newRow("1") << 2016 << "VAT-27 (1) 2016-08";
        QTest::newRow("2") << 2018 << "VAT-27 (2) 2018-08";
    }
    void sierpien() {
        QFETCH(int, rok);
        otworzOkres(rok, 8);
        const WersjaZestawienia &w = wersjaVat27(rok);
        // The totals have other field numbers in each version, so they are found by their
        // neighbours: goods just before the first row of services, services just before the
        // contact fields.
        const int razemTowary = w.sekcje[1].ciagi[0].pole - 1, razemUslugi = w.kontakt - 1;
        QVERIFY(wywolaj("URUCHOMVAT27", {}).toBool());
        wywolaj("VAT27AKTUALIZACJA", {8, false});
        QCOMPARE(wiersze(w, 0), QStringList({"Huta 9997443111 2500.25", "Zbieracz  150.00",
                                             "Komputery 9994854569 -120.00"}));
        QCOMPARE(wiersze(w, 1), QStringList{"Osiedle 9992337195 5300.00"});
        // 2500.25 + 150.00 - 120.00 = 2530.25: the negative row lowers the total.
        QCOMPARE(pola(2, {razemTowary, razemUslugi, w.kontakt, w.kontakt + 1, w.kontakt + 2}),
                 "2530.25|5300.00|Anna|Zając|12 555 01 02");
        // Field 3, the quarter, is blank in a monthly return. The update was called with false, so
        // the taxpayer is the person: 2 in field 9 and her name in field 11.
        QCOMPARE(pola(1, {1, 2, 3, 4, 5, 6, 8, 9, 11}),
                 QString("9994395630|08||%1|01|01|1|2|Zając, Anna, 15-04-1972").arg(rok));

        // The collector's NIP is missing: no authority takes it so. She types it, and marks the row as
        // changed.
        auto e = dokument(w);
        QCOMPARE(e->SprawdzSchemat(true), EDeklaracja::Schemat::Niezgodny);
        EDeklaracjaInterfejs przeglad(e);
        e->WypelnijWierszeIntefejsu(przeglad);
        QVERIFY(!przeglad.lWszystkiePolaOK);
        // A row takes four fields from 13 on: mark, name, NIP, amount. The collector is in the
        // second row, so his mark is field 17 and his NIP field 19. The dashes typed here are gone
        // in the document.
        for (const auto &[pole, tekst] : {std::pair(17, "1"), {19, "999-514-00-27"}}) {
            zmienne().F[1]->p(pole, QString(tekst));
            zmienne().F[1]->Zmiana(1, pole, nullptr);
        }
        e = dokument(w);
        QCOMPARE(e->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);
        QTEST(e->PobierzKodNazwe(), "kod");
        const XMLOBJECT &pozycje = *e->oXMLDocument->selectSingleNode("/Deklaracja/PozycjeSzczegolowe");
        QStringList teksty;
        // A group is listed by its cells, less the first two characters of their names, and a
        // plain position by its own text. C1, the mark of a changed row, appears only for the row
        // that has one.
        for (const XMLOBJECT &p : pozycje.dzieci) {
            QStringList komorki;
            for (const XMLOBJECT &k : p.dzieci)
                komorki << k.nazwa.mid(2) + '=' + k.Inner;
            teksty << p.nazwa + ':' + (komorki.isEmpty() ? p.Inner : komorki.join(','));
        }
        // The total of goods is P_11 in version 1 and P_10 in version 2; the positions after it
        // keep the same distance from it.
        const int razem = rok == 2016 ? 11 : 10;
        const auto pozycja = [&](int o, const QString &tekst) {
            return QString("P_%1:").arg(razem + o) + tekst;
        };
        QCOMPARE(teksty, QStringList({"Grupa_C:C2=Huta Wanda S.A. Wydział skupu,C3=9997443111,C4=2500.25",
                                      "Grupa_C:C1=1,C2=Zbieracz złomu Józef Kot,C3=9995140027,C4=150.00",
                                      "Grupa_C:C2=Komputery używane Bit s.c.,C3=9994854569,C4=-120.00",
                                      pozycja(0, "2530.25"),
                                      "Grupa_D:D2=Osiedle Słoneczne sp. z o.o.,D3=9992337195,D4=5300.00",
                                      pozycja(1, "5300.00"), pozycja(4, "12 555 01 02"),
                                      pozycja(5, QDate::currentDate().toString(Qt::ISODate))}));

        // Years later the register shows it again, whatever version the open year has.
        const QString zapisana = Serializacja::zObiektu(*e);
        // The 2016 document is viewed with 2019 open and the 2018 one with 2015 open, so the pages
        // must be chosen by the document and not by the period.
        otworzOkres(rok == 2016 ? 2019 : 2015, 1);
        const auto odczytana = std::dynamic_pointer_cast<EDeklaracja>(Serializacja::naObiekt(zapisana));
        QVERIFY(odczytana && odczytana->MoznaObejrzecFormularz());
        odczytana->ObejrzyjFormularz("REF1", QDate(2016, 9, 12), {}, {});
        QVERIFY(otwarta(w) && zmienne().FormTylkoPodglad);
        QCOMPARE(
            pola(1, {1, 2, 4, 6, 8, 11, 17, 18, 20, 89}),
            QString("9994395630|08|%1|01|1|Zając, Anna, 15-04-1972|1|Zbieracz złomu Józef Kot|150.00|REF1")
                .arg(rok));
        // The last field is the filing date passed to the preview, 12 September 2016, written as
        // ddMMyyyy.
        QCOMPARE(pola(2, {razemTowary, razemUslugi, w.kontakt + 2, w.kontakt + 3}),
                 "2530.25|5300.00|12 555 01 02|12092016");

        // One that was not sent yet bears the day on which it was filled in.
        odczytana->ObejrzyjFormularz({}, {}, {}, {});
        QCOMPARE(pola(2, {w.kontakt + 3}), QDate::currentDate().toString("ddMMyyyy"));
    }

    // A client more than a sheet holds, and the months around stay as they were.
    void dwaArkusze() {
        otworzOkres(2018, 9);
        const WersjaZestawienia &w = vat27v2();
        // The form opens on October while the update below asks for September, so the update has
        // to move the form to another month.
        QVERIFY(wywolaj("URUCHOMVAT27", {QVariant(), 10}).toBool());
        zmienne().F[1]->p(14, QString("Październik"));
        zmienne().F[1]->Zmiana(1, 14, nullptr);
        // A copy by value, taken after October was typed in, to compare with the year after the
        // update.
        const Wartosci przedtem = zmienne().FormData;
        wywolaj("VAT27AKTUALIZACJA", {9, true});
        QCOMPARE(zmienne().Vat27Record, 9);
        QCOMPARE(wiersze(w, 0), QStringList{"Huta 9997443111 310.00"});
        QCOMPARE(wiersze(w, 1), QStringList({"Domos 9997825545 1000.00", "Osiedle 9992337195 1250.00",
                                             "Usługi 9991966078 1500.00", "Więźba 9995074299 1750.00",
                                             "Dachy 9995938216 2000.00", "Parkiet 9996408124 2250.00",
                                             "Remonty 9990725993 2500.00", "Fasada 9996147758 2750.00",
                                             "Hale 9990524272 3000.00", "Pracownia 9995808324 3250.00",
                                             "Huta 9997443111 3500.00", "Generalny 9991393174 7000.00"}));
        QCOMPARE(pola(1, {5, 6, 9, 10}), "01|02|1|Stolarnia Zając Anna Zając, 361245785");
        // The first sheet shows zeros as totals, because the sums for all the sheets stand on the
        // last one: 310.00 and 31750.00 below.
        QCOMPARE(pola(2, {25, 66}), "0.00|0.00");
        pokazArkusz(w, 2);
        // Ten rows of services fit on a sheet, so the last two clients, Huta and Generalny, open
        // the second one.
        QCOMPARE(pola(2, {25, 27, 29, 31, 66}),
                 "310.00|Huta Wanda S.A. Wydział skupu|3500.00|Generalny Wykonawca Most S.A.|31750.00");
        QCOMPARE(dokument(w)->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);
        zmienne().PrzeczytajForm(10, 0);
        QCOMPARE(pola(1, {5, 14}), "01|Październik");
        // Each month's rows take 3200 cells from 2000 on, so this range is October to December.
        for (int miejsce = 2000 + 9 * 3200; miejsce < 2000 + 12 * 3200; ++miejsce)
            QVERIFY(zmienne().FormData[miejsce] == przedtem[miejsce]);
    }

    void kwartal() {
        otworzOkres(2016, 7);
        host().VAT_KW[3] = true;
        const WersjaZestawienia &w = vat27v1();
        QVERIFY(wywolaj("URUCHOMVAT27", {}).toBool());
        wywolaj("VAT27AKTUALIZACJA", {8, false});
        // August was asked for, but a quarter is kept under its last month, September.
        QCOMPARE(zmienne().Vat27Record, 9);
        QCOMPARE(pola(1, {2, 3, 6}), "|3|02");
        // One client's months are added into one row: 2500.25 + 310.00 = 2810.25, and for services
        // 5300.00 + 1250.00 = 6550.00.
        QCOMPARE(wiersze(w, 0).first(), "Huta 9997443111 2810.25");
        QCOMPARE(wiersze(w, 1).first(), "Osiedle 9992337195 6550.00");
        QCOMPARE(wiersze(w, 1).size(), 11);
        const auto e = dokument(w);
        QCOMPARE(e->PobierzKodNazwe(), "VAT27K (1) 2016-K3");
        // The collector's NIP is not in the books for the quarter either, and the schema check
        // needs it.
        zmienne().F[1]->p(19, QString("9995140027"));
        zmienne().F[1]->Zmiana(1, 19, nullptr);
        QCOMPARE(dokument(w)->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);
    }

    // The host may ask for an update while another form, or none, is open.
    void bezOkna() {
        otworzOkres(2018, 8);
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        wywolaj("VAT27AKTUALIZACJA", {8, false});
        wywolaj("VAT27WERSJA2AKTUALIZACJA", {8, false});
        QVERIFY(!zmienne().JestFormularz);
    }
};

static const Rejestracja<OdKsiagDoUrzeduVat27> testy("odksiagdourzedu");
#include "odksiagdourzedu.moc"
