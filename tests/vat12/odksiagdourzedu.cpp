// The books of a taxi driver, and what becomes of them: positions, document, payment order.
#include "pomoc.h"

#include "deklaracje/ksiegi.h"
#include "deklaracje/strony.h"
#include "engine/uklad.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat12/vat12.h"
#include "host/przelew.h"
#include "host/struktura.h"
#include "host/zmienne.h"

// Each test books the same May through otworzMaj, lets aktualizujVat12 carry the books onto the
// pages, and then follows one result further: the stored positions, the taxpayer's data, the XML
// document or the payment order. The books hold entries that must stay out as well as those that
// count, so the expected sums also show what was left out.
class OdKsiagDoUrzedu : public QObject {
    Q_OBJECT

    std::unique_ptr<CzysteSrodowisko> srodowisko;

    // May of the year with three days of rides, each 1235.00 and 49.00 tax, and sales of other kinds.
    const WersjaDeklaracji &otworzMaj(int rok, const QVariantMap &zmianyFirmy = {}) {
        // The period comes first, because the structure is then brought up to date in the data
        // folder the host names.
        ustawOkresKsiegowy(rok, 5);
        // QCOMPARE leaves its function with a plain return, which a function returning a reference
        // cannot have, so it stands in a lambda. A mismatch is recorded as a failure, but the
        // setup goes on.
        [&] { QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString()); }();
        QVariantMap adres = {{"KRAJ", "Polska"},       {"WOJEWODZTW", "małopolskie"},
                             {"POWIAT", "Kraków"},     {"GMINA", "Kraków"},
                             {"ULICA", "Długa"},       {"NRDOMU", "7"},
                             {"MIEJSCOWOS", "Kraków"}, {"KOD", "30-552"},
                             {"POCZTA", "Kraków"}};
        // The '#' in the name is expected as a space on the form. VAT7IMIE is the contact that
        // versions 1 to 3 show.
        QVariantMap firma = {{"NIP", "999-439-56-30"}, {"NAZWAPELNA", "Taxi#Zając, Lis"},
                             {"REGON", "361245785"},   {"URZADSKARB", "Urząd Skarbowy Kraków-Podgórze"},
                             {"KONTO", "firmy"},       {"VAT7IMIE", "Ewa"}};
        firma.insert(adres);
        // Inserting a map replaces values under equal keys, so the caller's changes come last and
        // win.
        firma.insert(zmianyFirmy);
        dodaj("FIRMA", firma);
        // Lis holds the whole share in month 04 and Zając in month 05. A mix-up of months
        // therefore shows as the wrong name in the payment order.
        dodaj("WSPOLNIK", {{"NAZWISKO", "Lis"}, {"IMIE", "Jan"}, {"UDZIAL04", 100}, {"KONTO", "Jana"}});
        // Her tax office is "inny" on purpose: the form has to show the company's office, not
        // hers.
        QVariantMap wlascicielka = {{"NAZWISKO", "Zając"},
                                    {"IMIE", "Anna"},
                                    {"NIP", "999-439-56-30"},
                                    {"PESEL", "72041503244"},
                                    {"DATAURODZE", QDate(1972, 4, 15)},
                                    {"URZADSKARB", "inny"},
                                    {"UDZIAL05", 100},
                                    {"KONTO", "Anny"}};
        wlascicielka.insert(adres);
        dodaj("WSPOLNIK", wlascicielka);

        const auto sprzedaz = [rok](int dzien, int ksiega, QVariantMap kwoty) {
            kwoty.insert({{"DATA", QDate(rok, 5, dzien)}, {"MIES_VAT", 5}, {"KSIEGA", ksiega}});
            // Register 1 is only a default, so an entry can bring its own, as the last one does
            // with 5.
            if (!kwoty.contains("REJESTR"))
                kwoty["REJESTR"] = 1;
            dodaj("DZIENNIK", kwoty);
        };
        // The three rides make 3705 net, 147 tax and 3852 gross; every expected amount below
        // starts from one of these.
        for (const int dzien : {1, 15, 31})
            sprzedaz(dzien, 8, {{"NETTO84", 1235}, {"VAT84", 49}, {"BRUTTO", 1284}});
        sprzedaz(7, 7, {{"NETTO22", 1000}, {"VAT22", 230}, {"BRUTTO", 1230}});
        // The 500.40 appears in none of the expected sums, not even where gross sales are counted.
        sprzedaz(8, 5, {{"NETTOZWOL", 500.40}, {"BRUTTO", 500.40}});
        sprzedaz(9, 3, {{"NETTOZWOL", 100}, {"BRUTTO", 100}});
        // Bought, but taxed by the buyer.
        sprzedaz(9, 8, {{"NETTO84", 700}, {"VAT84", 28}, {"BRUTTO", 728}, {"REJESTR", 5}, {"TYP_FAKT", 2}});

        const WersjaDeklaracji &wersja = rodzinaVat12.wersja(rok, 5);
        // The pages have to exist before a test reaches into FMapa, and no window is opened for
        // them.
        stronyBezOkna(wersja);
        return wersja;
    }

private Q_SLOTS:
    // QtTest calls this before each data row, too, so no row sees the books of another.
    void init() { srodowisko = std::make_unique<CzysteSrodowisko>(); }
    // Released here and not by the next init: there the new environment would be built first, and
    // the destructor of the old one would then reset the shared variables under it.
    void cleanup() { srodowisko.reset(); }

    // A VAT payer is taxed on the net 3705. The tax is the sum of the entries, 3 * 49 = 147, in
    // 2019, but 4 % of the whole, 148.2 or 148, before. Without VAT the gross counts, 3852 + 1230
    // = 5082, and the lump sum adds book 3: 5182. In 2010 the rate gives 152.46, so 152.
    void kwoty_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<bool>("podatnikVat");
        QTest::addColumn<bool>("ryczalt");
        QTest::addColumn<QString>("wynik"); // after a cash register was bought for 50
        QTest::newRow("register's own tax") << 2019 << true << false << "10=3705 11=147 12=50 13=97";
        QTest::newRow("tax of the whole") << 2017 << true << false << "10=3705 11=148 12=50 13=98";
        QTest::newRow("version 2") << 2014 << true << true << "10=3705 11=148 12=50 13=98";
        QTest::newRow("version 1") << 2012 << true << false << "20=3705 21=148 22=50 23=98";
        QTest::newRow("no VAT payer") << 2019 << false << false << "10=5082 11=203 12=50 13=153";
        QTest::newRow("lump-sum income tax") << 2017 << false << true << "10=5182 11=207 12=50 13=157";
        QTest::newRow("3 % until 2010") << 2010 << false << false << "20=5082 21=152 22=50 23=102";
    }
    void kwoty() {
        QFETCH(int, rok);
        QFETCH(QString, wynik);
        const WersjaDeklaracji &wersja = otworzMaj(rok);
        QFETCH(bool, podatnikVat);
        QFETCH(bool, ryczalt);
        host().WVat = podatnikVat;
        host().Ryczalt = ryczalt;
        // The relief is the position before the amount due: 12 before 13, or 22 before 23 in
        // version 1.
        const int ulga = wersja.doZaplaty - 1;
        // The year keeps 100 places a month, so four months precede May; field numbers count from
        // 1. The 50 is put in the stored data before the update, which must keep it and subtract
        // it: 147 - 50 = 97.
        zmienne()
            .FormData[4 * 100 + wersja.zapis[0].miejsce + zmienne().FMapa->WezPowiazanie(ulga)->NrPolaF - 1] =
            "50";
        QVERIFY(aktualizujVat12(wersja, 5, true));
        sprawdzPozycje(wynik);
        // Stored, and no other than what the form shows when it is opened again.
        zmienne().FormData = wersja.plik.zajrzyj(host().KatalogDanych).wartosci;
        naStrony(wersja);
        sprawdzPozycje(wynik);
    }

    // For a company the person and the date of birth are empty, which leaves the two spaces before
    // the bar. Version 1 writes the PESEL after the person's name, without the comma between
    // surname and first name, and keeps the dashes of the company's NIP. Version 4 names the owner
    // as the contact, and nobody for a company.
    void podatnik_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<bool>("daneFirmy");
        QTest::addColumn<QString>("wynik"); // kind, NIP, company, person, date of birth | who may be called
        const QString firma = "Taxi Zając, Lis, 361245785";
        QTest::newRow("4") << 2019 << false << "2 9994395630 " + firma + " Zając, Anna 15041972|Anna Zając";
        QTest::newRow("4, company") << 2019 << true << "1 9994395630 " + firma + "  |";
        QTest::newRow("3") << 2016 << false << "2 9994395630 " + firma + " Zając, Anna 15041972|Ewa";
        QTest::newRow("2") << 2015 << false << "2 9994395630 " + firma + " Zając, Anna 15041972|Ewa";
        QTest::newRow("1") << 2012 << false
                           << "2 9994395630 " + firma + " Zając Anna, 72041503244 15041972|Ewa";
        QTest::newRow("1, company") << 2012 << true << "1 999-439-56-30 " + firma + "  |Ewa";
    }
    void podatnik() {
        QFETCH(int, rok);
        QFETCH(bool, daneFirmy);
        const WersjaDeklaracji &wersja = otworzMaj(rok);
        QVERIFY(aktualizujVat12(wersja, 5, daneFirmy));
        const FormMapa &f = *zmienne().FMapa;
        QTEST((QStringList{f.T(8), f.T(1), f.T(9, 1), f.T(9, 2), f.T(9, 3)}.join(' ') + '|' +
               QString(f.T(wersja.podpis.imie) + ' ' + f.T(wersja.podpis.nazwisko)).trimmed()),
              "wynik");
        QCOMPARE(f.T(4) + f.T(5) + f.T(6) + f.T(7), QString("05%1Urząd Skarbowy Kraków-Podgórze1").arg(rok));
    }

    // Without a relief, versions 2 and 3 file a zero in position 12, while 1 and 4 leave the
    // position out. Version 1 has no telephone or date among its positions. The date is the same
    // in each row because the test types it in.
    void dokument_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<QString>("pozycje");
        QTest::newRow("1") << 2012 << "20=3705 21=148 23=148";
        QTest::newRow("2") << 2014 << "10=3705 11=148 12=0 13=148 17=12 18=2014-06-25";
        QTest::newRow("3") << 2017 << "10=3705 11=148 12=0 13=148 17=12 18=2014-06-25";
        QTest::newRow("4") << 2020 << "10=3705 11=147 13=147 14=1 18=12 19=2014-06-25";
    }
    // What is filed fits its schema: for a person, for a company, as a correction.
    void dokument() {
        QFETCH(int, rok);
        host().WVat = true;
        const WersjaDeklaracji &wersja = otworzMaj(rok);
        for (const bool daneFirmy : {true, false}) {
            // The company's round ends with a correction and its ORD-ZU; the person's has to begin
            // without one.
            zmienne().FOrdZu.reset();
            QVERIFY(aktualizujVat12(wersja, 5, daneFirmy));
            FormMapa &f = *zmienne().FMapa;
            f.P(wersja.podpis.telefon, QString("12"));
            f.P(wersja.podpis.data, QDate(2014, 6, 25));
            if (wersja.numer == 4)
                f.P(14, QString("1"));
            // The first filing comes before the correction, since the second pass only adds to the
            // same pages: kind 2 and a reason in field 11 of ORD-ZU. The positions must be equal
            // both times; only the attachments differ.
            for (const bool korekta : {false, true}) {
                if (korekta) {
                    f.P(7, QString("2"));
                    zmienne().FOrdZu =
                        std::make_shared<Formularz>(12, 2100, 2950, 800, 1123, nullptr, nullptr);
                    zmienne().FOrdZu->Pole[11].tresc = "Pominięty kurs";
                }
                const auto e = std::dynamic_pointer_cast<EDeklaracja>(Klasy::nowy(wersja.edeklaracja->klasa));
                QVERIFY(e);
                e->Stworz();
                e->StworzXML();
                QStringList teksty;
                // The first two characters of an element's name are cut off, which leaves the
                // position's number, as in "20=3705".
                for (const XMLOBJECT &p :
                     e->oXMLDocument->selectSingleNode("/Deklaracja/PozycjeSzczegolowe")->dzieci)
                    teksty << p.nazwa.mid(2) + '=' + p.Inner;
                QTEST(teksty.join(' '), "pozycje");
                QCOMPARE(e->oXMLDocument->selectSingleNode("/Deklaracja/Zalaczniki") != nullptr, korekta);
                QVERIFY2(e->SprawdzSchemat(true) == EDeklaracja::Schemat::Zgodny,
                         qPrintable(e->oXMLDocument->Save()));
                // Viewing the form is offered from 2016, that is in versions 3 and 4. Signing with
                // personal data needs a person besides, so it is refused in the company's round.
                QCOMPARE(e->MoznaObejrzecFormularz(), rok >= 2016);
                QCOMPARE(e->lMoznaPodpisacDanymi, rok >= 2016 && !daneFirmy);
            }
        }
    }

    // The oldest version tells where the taxpayer lives, and who that is by the PESEL, too.
    void adres() {
        const WersjaDeklaracji &wersja = otworzMaj(2012);
        QVERIFY(aktualizujVat12(wersja, 5, false));
        // A new document is made from the pages at each call, so a field changed between two calls
        // shows in the second. An element that is absent gives the same empty text as one without
        // children.
        const auto podmiot = [&](const QString &sciezka) {
            const auto e = std::dynamic_pointer_cast<EDeklaracja>(Klasy::nowy(wersja.edeklaracja->klasa));
            e->Stworz();
            e->StworzXML();
            const XMLOBJECT *element = e->oXMLDocument->selectSingleNode("/Deklaracja/Podmiot1/" + sciezka);
            QStringList teksty;
            for (const XMLOBJECT &p : element ? element->dzieci : std::list<XMLOBJECT>())
                teksty << p.Inner;
            return teksty.join('|');
        };
        QCOMPARE(podmiot("OsobaFizyczna"), "9994395630|Anna|Zając|1972-04-15|72041503244");
        const QString polski = "AdresZamieszkaniaSiedziby/AdresPol";
        QCOMPARE(podmiot(polski), "PL|małopolskie|Kraków|Kraków|Długa|7|Kraków|30-552|Kraków");
        // Another country moves the address from AdresPol to AdresZagr, which has no province,
        // county, commune or post office and begins with the code CZ.
        zmienne().FMapa->P(10, QString("Czechy"));
        QCOMPARE(podmiot(polski), "");
        QCOMPARE(podmiot("AdresZamieszkaniaSiedziby/AdresZagr"), "CZ|30-552|Kraków|Długa|7");
    }

    // The order is for the month shown, from the account of whoever owned the business then.
    void przelew() {
        const WersjaDeklaracji &wersja = otworzMaj(2019);
        host().WVat = true;
        // The accounting month is set to April while the pages show May. Taking the wrong one
        // would give Lis, whose share is in April, and another period than 19M05.
        host().MiesiacKsiegowy = 4;
        QVERIFY(aktualizujVat12(wersja, 5, false));
        rodzinaVat12.przelew(wersja);
        // The unique_ptr takes over the window the order opened and deletes it when the test ends.
        const std::unique_ptr<EDYCJAPRZELEWUPODATKI> okno(EDYCJAPRZELEWUPODATKI::otwarta());
        QVERIFY(okno);
        const PrzelewPodatku p = okno->przelew();
        // Nothing was entered as a relief, so the whole 3 * 49 is due.
        QCOMPARE(p.kwota, 147.0);
        QCOMPARE(p.zleceniodawca + ' ' + p.rachunek + ' ' + p.okres + ' ' + p.symbol,
                 "Zając, Anna Anny 19M05 VAT-12");
    }
};

static const Rejestracja<OdKsiagDoUrzedu> testy("odksiagdourzedu");
#include "odksiagdourzedu.moc"
