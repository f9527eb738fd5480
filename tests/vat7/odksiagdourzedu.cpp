// The returns until October 2019 from the books to the authority, monthly and quarterly.
#include "pomoc.h"

#include "deklaracje/strony.h"
#include "engine/okno.h"
#include "forms/common/edeklaracja.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat7/vat7.h"
#include "host/eksport.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>

// Each data row takes one version of the return the whole way: the books are filled, the form is
// computed from them, the declaration is built and checked against its schema, and a preview of it
// is compared again. The other tests take single parts: the amount carried forward, the share of
// deductible tax, the person copied for ORD-ZU and the layout of the year's slots.
class OdKsiagDoUrzedu : public QObject {
    Q_OBJECT

    // Each version begins here with its first month, a sale, and a fixed asset for mixed sales.
    static void ksiegi(QDate pierwszyDzien) {
        ustawOkresKsiegowy(pierwszyDzien.year(), pierwszyDzien.month());
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        // WSP_SPVAT is a percentage: at 80 the tax of 230 on the mixed purchase counts as 184. The
        // tax number has dashes here and none in WSPOLNIK; the form must show bare digits.
        QVERIFY(Tabela::otworz("FIRMA")->dodaj({{"NIP", "123-456-32-18"},
                                                {"NAZWAPELNA", "Jan Nowak#Usługi"},
                                                {"REGON", "012345675"},
                                                {"URZADSKARB", "Urząd Skarbowy Kraków-Podgórze"},
                                                {"ULICA", "Długa"},
                                                {"VAT7IMIE", "Anna"},
                                                {"VAT7TEL", "123"},
                                                {"EMAIL", "biuro@example.pl"},
                                                {"WSP_SPVAT", 80}}));
        // The tax office differs from the one in FIRMA, so position 6 tells which of the two
        // records a version reads.
        QVERIFY(Tabela::otworz("WSPOLNIK")
                    ->dodaj({{"NAZWISKO", "Nowak"},
                             {"IMIE", "Jan"},
                             {"NIP", "1234563218"},
                             {"DATAURODZE", QDate(1980, 5, 17)},
                             {"URZADSKARB", "Urząd Skarbowy w Bochni"},
                             {"ULICA", "Krótka"},
                             {"NRDOMU", "7"}}));
        // The sale also tests rounding: 1000.40 net and 230.092 of tax must come out as 1000 and
        // 230 in positions 19 and 20.
        for (const auto &[rejestr, netto] : {std::pair(1, 1000.40), std::pair(3, 1000.0)})
            QVERIFY(Tabela::otworz("DZIENNIK")
                        ->dodaj({{"DATA", pierwszyDzien},
                                 {"MIES_VAT", pierwszyDzien.month()},
                                 {"REJESTR", rejestr},
                                 {"NETTO22", netto},
                                 {"VAT22", netto * 0.23},
                                 {"BRUTTO", netto * 1.23}}));
    }
    // The month before was filed on the version before, and carried 70 zlotys forward.
    static void poprzedniMiesiac(QDate dzien) {
        // The version is looked up by date, so the day before a new version starts leads to its
        // predecessor: 30 June 2015 goes to the file of version 14.
        const WersjaVat &wersja = wersjaVat7(dzien.year(), dzien.month());
        ustawOkresKsiegowy(dzien.year(), dzien.month());
        QDir().mkpath(host().KatalogDanych);
        // The stored year is read first and saved back with one slot changed, so other months
        // already in the file are kept.
        Wartosci rok = wersja.plik.zajrzyj(host().KatalogDanych).wartosci;
        // A slot is the start of the month's block plus the number of the position, here the one
        // that holds the amount for the next period.
        rok[poczatekBloku(wersja, dzien.month()) + wersja.ksiegi.naNastepny] = "70";
        QVERIFY(wersja.plik.zapisz(rok));
    }

private Q_SLOTS:
    void odKsiagDoUrzedu_data() {
        QTest::addColumn<int>("wersja");
        QTest::addColumn<QDate>("od");
        QTest::addColumn<bool>("kwartalnie");
        QTest::addColumn<QString>("formularz"); // positions of the form
        QTest::addColumn<QString>("nazwa");     // of the e-declaration,
        QTest::addColumn<QString>("xml");       // and its positions
        // Adds two rows for a version, such as "14" and "14 quarterly". Both expect the same form
        // and the same filed positions; only the name of the declaration differs.
        const auto wiersz = [](int wersja, QDate od, const char *formularz, const char *miesieczna,
                               const char *kwartalna, const char *xml) {
            for (const bool kwartalnie : {false, true})
                QTest::addRow("%d%s", wersja, kwartalnie ? " quarterly" : "")
                    << wersja << od << kwartalnie << formularz << (kwartalnie ? kwartalna : miesieczna)
                    << xml;
        };
        // The sums are alike in all six versions: 70 carried forward and 184 of input tax make
        // 254, and less the 230 due this leaves 24. Here the net of the purchase is cut by the
        // coefficient too, 1000 to 800. An entry with nothing after its sign, such as 64=, expects
        // an empty position.
        wiersz(
            14, {2014, 1, 1},
            "19=1000 20=230 35=1000 36=230 37=70 39=800 40=184 45=254 48=0 50=24 55=24 60=2 63=2 64= 66=Anna "
            "67= 68=123",
            "VAT-7 (14) 2014-01", "VAT-7K (8) 2014-K1",
            "19=1000 20=230 35=1000 36=230 37=70 39=800 40=184 45=254 48=0 50=24 51=0 55=24 60=2 61=2 62=2 "
            "68=123");
        // This version starts in the middle of a year, so its first quarter is K3 and the 70 comes
        // from June of the same year, kept in another version's file.
        wiersz(
            15, {2015, 7, 1},
            "19=1000 20=230 38=1000 39=230 40=70 41=800 42=184 48=254 51=0 53=24 58=24 63=2 66=2 67= 69=Anna "
            "70= 71=123",
            "VAT-7 (15) 2015-07", "VAT-7K (9) 2015-K3",
            "19=1000 20=230 38=1000 39=230 40=70 41=800 42=184 48=254 51=0 53=24 54=0 58=24 63=2 64=2 65=2 "
            "66=2 71=123");
        wiersz(
            16, {2016, 1, 1},
            "19=1000 20=230 39=1000 40=230 41=70 42=800 43=184 49=254 52=0 54=24 59=24 64=2 67=2 68= 70=Anna "
            "71= 72=123",
            "VAT-7 (16) 2016-01", "VAT-7K (10) 2016-K1",
            "19=1000 20=230 39=1000 40=230 41=70 42=800 43=184 49=254 52=0 54=24 55=0 59=24 64=2 65=2 66=2 "
            "67=2 72=123");
        // From this version on the net of the mixed purchase is entered whole, 1000 in position
        // 43, while its tax is still cut to 184.
        wiersz(
            17, {2016, 10, 1},
            "19=1000 20=230 40=1000 41=230 42=70 43=1000 44=184 51=254 54=0 56=24 61=24 66=2 68=2 69= "
            "71=Anna "
            "72= 73=123",
            "VAT-7 (17) 2016-10", "VAT-7K (11) 2016-K4",
            "19=1000 20=230 40=1000 41=230 42=70 43=1000 44=184 51=254 54=0 56=24 57=0 61=24 66=2 67=2 68=2 "
            "73=123");
        // Filed positions are compared as one string, so their order counts as well: this version
        // writes 69 before 62.
        wiersz(18, {2018, 7, 1},
               "19=1000 20=230 40=1000 41=230 42=70 43=1000 44=184 51=254 54=0 56=24 62=24 69=2 70=2 71=2 "
               "72=Anna "
               "73= 74=biuro@example.pl 75=123",
               "VAT-7 (18) 2018-07", "VAT-7K (12) 2018-K3",
               "19=1000 20=230 40=1000 41=230 42=70 43=1000 44=184 51=254 54=0 56=24 57=0 69=2 62=24 71=2 "
               "74=biuro@example.pl 75=123");
        wiersz(19, {2019, 1, 1},
               "19=1000 20=230 40=1000 41=230 42=70 43=1000 44=184 51=254 54=0 56=24 62=24 69=2 70=Anna 71= "
               "72=biuro@example.pl 73=123",
               "VAT-7 (19) 2019-01", "VAT-7K (13) 2019-K1",
               "19=1000 20=230 40=1000 41=230 42=70 43=1000 44=184 51=254 54=0 56=24 57=0 62=24 69=2 "
               "72=biuro@example.pl 73=123");
    }
    void odKsiagDoUrzedu() {
        QFETCH(int, wersja);
        QFETCH(QDate, od);
        QFETCH(bool, kwartalnie);
        QFETCH(QString, formularz);
        QFETCH(QString, xml);
        CzysteSrodowisko srodowisko;
        Odpowiedzi odpowiedzi;
        // The month before must go first. Both helpers set the accounting period, and it has to
        // end on the tested month.
        poprzedniMiesiac(od.addDays(-1));
        ksiegi(od);
        // VAT_KW is indexed by quarter, not by month: a version that starts in October sets entry
        // 4.
        host().VAT_KW[MIESIACNAKWARTAL(od.month())] = kwartalnie;
        const WersjaDeklaracji &w = wersjaNumer(wersja);
        stronyBezOkna(w);
        w.plik.wczytaj(zmienne().FormData);

        QVERIFY(aktualizujVat7(od.month(), false));
        // The amount from the month before was found, so nobody may be asked anything. The
        // opposite case is in pustyPoprzedni.
        QCOMPARE(odpowiedzi.teksty, QStringList());
        sprawdzPozycje("1=1234563218 7=1 8=2 " + formularz);
        // Versions differ in whose tax office they name: the company's when urzadFirmy is set,
        // otherwise the partner's.
        QCOMPARE(zmienne().FMapa->T(6),
                 w.skladanie.urzadFirmy ? "Urząd Skarbowy Kraków-Podgórze" : "Urząd Skarbowy w Bochni");
        // Surname, first name and date of birth are separate fields in WSPOLNIK; the form joins
        // them with commas and puts the day first.
        QCOMPARE(zmienne().FMapa->T(9, 2), "Nowak, Jan, 17-05-1980");
        if (w.adres)
            QCOMPARE(zmienne().F[1]->Pole[21].tresc + ' ' + zmienne().F[1]->Pole[22].tresc, "Krótka 7");

        const auto e = std::make_shared<EDeklaracjaWersji>(w);
        e->Stworz();
        e->StworzXML();
        QTEST(e->PobierzKodNazwe(), "nazwa");
        QStringList zlozone;
        // Dropping two characters from the element's name leaves the number of the position, so
        // each child becomes a pair like 19=1000.
        for (const XMLOBJECT &p : e->oXMLDocument->selectSingleNode("/Deklaracja/PozycjeSzczegolowe")->dzieci)
            zlozone << p.nazwa.mid(2) + '=' + p.Inner;
        // The last element holds today's date, which no fixed text can expect. It is taken off the
        // list and checked by itself.
        const QString data = zlozone.takeLast();
        QVERIFY(data.endsWith(QDate::currentDate().toString(Qt::ISODate)));
        QCOMPARE(zlozone.join(' '), xml);
        QCOMPARE(e->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);

        // What was filed shows the same form again.
        stronyBezOkna(w);
        // Must be set before the form is filled: in this mode year files are neither loaded nor
        // overwritten, so what is shown can't mix with the stored year.
        zmienne().FormTylkoPodglad = true;
        e->WypelnijFormularzPodgladu();
        // The filed positions are expected here, not those of the form: the first name in position
        // 66 of version 14, for one, is not filed and can't come back.
        sprawdzPozycje("1=1234563218 7=1 8=2 " + xml);
        QCOMPARE(zmienne().FMapa->T(9, 2), "Nowak, Jan, 17-05-1980");
        QCOMPARE(zmienne().Vat7Kwartalnie, kwartalnie);
    }

    // A month that was never filled in, or left without an amount, ends the search: the user is asked to
    // look.
    void pustyPoprzedni() {
        CzysteSrodowisko srodowisko;
        Odpowiedzi odpowiedzi;
        // January holds 70 and March is computed, with February left untouched between them in the
        // same year. Position 41 must stay empty instead of reaching back to January's 70.
        poprzedniMiesiac({2016, 1, 31});
        ksiegi({2016, 3, 1});
        stronyBezOkna(vat7v16());
        QVERIFY(aktualizujVat7(3, true));
        sprawdzPozycje("8=1 41=");
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        QVERIFY(odpowiedzi.teksty[0].contains("poz. 41,"));
    }

    // A month before without its year file was filed elsewhere, if at all. An amount from further back would
    // be too old: the user is asked to look.
    void wersjaBezPliku() {
        CzysteSrodowisko srodowisko;
        poprzedniMiesiac({2015, 6, 30});
        // Only the folder is made for 2016. The version in force in December 2015 began in July
        // and has no file, while June's 70 lies in the file of the version before it.
        ustawOkresKsiegowy(2016, 1);
        QDir().mkpath(host().KatalogDanych);
        QCOMPARE(kwotaPrzeniesienia(0, 2016, false), "");
        // Months count back from January of the given year: 0 is December 2015, -1 is November,
        // and so -6 is June.
        QCOMPARE(kwotaPrzeniesienia(-6, 2016, false), "70"); // June itself
    }

    void wspolczynnik_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<double>("firmy");
        QTest::addColumn<double>("stosowany");
        // In 2010 the ends are rounded: above 98 counts as everything, and 2 or less as nothing.
        // Exactly 98 is not above the limit and stays 0.98.
        QTest::newRow("almost all") << 2010 << 98.5 << 1.0;
        QTest::newRow("not quite") << 2010 << 98.0 << 0.98;
        QTest::newRow("next to nothing") << 2010 << 2.0 << 0.0;
        // In the later years the percentage is only divided by 100, so 1 gives 0.01 and 98.5 gives
        // 0.985.
        QTest::newRow("as it is") << 2011 << 1.0 << 0.01;
        QTest::newRow("almost all is not all") << 2015 << 98.5 << 0.985;
    }
    void wspolczynnik() {
        QFETCH(int, rok);
        QFETCH(double, firmy);
        CzysteSrodowisko srodowisko;
        ustawOkresKsiegowy(rok, 1);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        QVERIFY(Tabela::otworz("FIRMA")->dodaj({{"WSP_SPVAT", firmy}}));
        // The same version serves all rows, so it is the year of the accounting period that
        // selects the rule.
        QTEST(regulyRejestrow(vat7v14()).WSP_SPVAT, "stosowany");
    }

    // The names of 2010 read a person as it was written then, and store it as the return does now.
    void osobaNaOrdZu_data() {
        QTest::addColumn<QString>("funkcja");
        QTest::addColumn<QString>("osoba");
        QTest::addColumn<QString>("pola"); // surname, first name, date of birth, REGON
        const QString od2010 = "PRZEPISZVAT72010ORDZU", teraz = "PRZEPISZVAT7V14ORDZU";
        // The 2010 form has surname and first name in one part, split at the space; the hyphen
        // does not split. The date loses its dashes.
        QTest::newRow("2010: whole") << od2010 << "Nowak-Lis Jan, 17-05-1980, 012345675"
                                     << "Nowak-Lis|Jan|17051980|012345675";
        // Without a space the name can't be split, so both name slots stay empty while the date
        // and REGON are still stored.
        QTest::newRow("2010: one name") << od2010 << "Nowak, 17-05-1980, 012345675"
                                        << "||17051980|012345675";
        // The last of only two parts lands in the REGON slot just as it was written, dashes
        // included, and the other slots stay empty.
        QTest::newRow("2010: two parts") << od2010 << "Nowak Jan, 17-05-1980"
                                         << "|||17-05-1980";
        QTest::newRow("2010: no parts") << od2010 << "Nowak Jan,"
                                        << "|||";
        QTest::newRow("whole") << teraz << "Nowak-Lis, Jan, 17-05-1980"
                               << "Nowak-Lis|Jan|17051980|";
        QTest::newRow("date of birth not known") << teraz << "Nowak-Lis, Jan, "
                                                 << "Nowak-Lis|Jan||";
    }
    void osobaNaOrdZu() {
        QFETCH(QString, funkcja);
        QFETCH(QString, osoba);
        CzysteSrodowisko srodowisko;
        stronyBezOkna(vat7v14());
        zmienne().FOrdZu = std::make_shared<Formularz>(12, 2100, 2950, 800, 1123, nullptr, nullptr);
        zmienne().FMapa->P(1, QString("1234563218"));
        zmienne().FMapa->P(8, QString("2"));
        zmienne().FMapa->P(9, osoba, 2);
        Eksporty::wywolaj(funkcja);
        const Wartosci &rok = std::as_const(zmienne().FormData);
        QCOMPARE(rok[86], "1234563218");
        // Joined with a bar, empty slots stay visible: two leading bars mean neither surname nor
        // first name was stored.
        QTEST(QStringList({rok[87], rok[88], rok[89], rok[90]}).join('|'), "pola");
    }

    // Requests for a refund keep what was written on them, each month and each version in a place of its own.
    void dalszeBloki() {
        for (const WersjaVat *w : {&vat7v14(), &vat7v15(), &vat7v16(), &vat7v17(), &vat7v18()}) {
            std::vector<std::pair<int, int>> zajete; // first and last slot
            for (int miesiac = 1; miesiac <= 12; ++miesiac) {
                // Both ends belong to the range: a block's first slot is one past its start, its
                // last is the start plus the length.
                zajete.emplace_back(poczatekBloku(*w, miesiac) + 1, poczatekBloku(*w, miesiac) + w->blok);
                zajete.emplace_back(w->dalszyBlok(miesiac) + 1, w->dalszyBlok(miesiac) + 44);
            }
            // These 12 * 870 = 10440 slots begin at wiersze itself, hence the minus one for the
            // last.
            zajete.emplace_back(w->vatzd.wiersze, w->vatzd.wiersze + 12 * 870 - 1);
            // Once sorted by first slot, comparing neighbours is enough: if each range starts
            // after the end of the one before, no two overlap.
            std::ranges::sort(zajete);
            for (size_t i = 1; i < zajete.size(); ++i)
                QVERIFY2(zajete[i].first > zajete[i - 1].second,
                         qPrintable(QString("%1: %2").arg(w->numer).arg(zajete[i].first)));
        }
    }
};

static const Rejestracja<OdKsiagDoUrzedu> testy("odksiagdourzedu");
#include "odksiagdourzedu.moc"
