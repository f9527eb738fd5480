// The sample company's VAT-UE and VAT-UEK from the books to the authority, and back out of the register onto
// the form, in every version.
#include "pomoc.h"

#include "edeclaration/interfejs.h"
#include "edeclaration/podgladzrejestru.h"
#include "engine/okno.h"
#include "forms/vatue/vatue.h"
#include "forms/vatuek/vatuek.h"
#include "forms/zestawienia/edeklaracja.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/eksport.h"
#include "host/firma.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/wyborpliku.h"
#include "host/zmienne.h"

#include <QApplication>

// Carries one sample company's trade with other countries through the statement and its
// correction: the books fill the form, the form becomes a document, and the document's groups are
// compared as short texts. A document is then stored as text, read back and shown read-only, and
// has to give the same groups again. The company and the catcher of messages are made once for all
// tests, so what one test changes there can reach the next. otworzOkres() comes first in each
// test, because the version and the rows depend on the period.
class OdKsiagDoUrzeduVatUE : public QObject {
    Q_OBJECT

    static QVariant wywolaj(const QString &nazwa, QVariantList argumenty) {
        return Eksporty::wywolaj(nazwa, argumenty);
    }
    static void wpisz(int strona, int pole, const QString &tekst) {
        Formularz &f = *zmienne().F[strona];
        f.p(pole, tekst);
        f.Zmiana(strona, pole, nullptr);
    }
    static QString pole(int strona, int numer) {
        return std::as_const(*zmienne().F[strona]).Pole[numer].tresc;
    }
    static std::shared_ptr<EDeklaracja> dokument(const WersjaZestawienia &w) {
        // Built from what the open window holds, first the object and then its XML. The schema is
        // not checked here; tests that care call SprawdzSchemat() themselves.
        auto e = std::make_shared<EDeklaracjaZestawienia>(w);
        e->Stworz();
        e->StworzXML();
        return e;
    }
    // "D DE 999 100 1": a client's group as the authority reads it.
    static QStringList grupy(const EDeklaracja &e) {
        QStringList wynik;
        for (const XMLOBJECT &grupa :
             e.oXMLDocument->selectSingleNode("/Deklaracja/PozycjeSzczegolowe")->dzieci) {
            // The group is told by the last character of its element's name, and each value by its
            // element's name without the first three characters, which gives texts such as "1 a=CZ
            // b=89912349 c=1501 d=1". An empty element stays visible as "b=".
            QStringList teksty{grupa.nazwa.right(1)};
            for (const XMLOBJECT &p : grupa.dzieci)
                teksty << p.nazwa.mid(3) + '=' + p.Inner;
            wynik << teksty.join(' ');
        }
        return wynik;
    }
    static std::shared_ptr<EDeklaracja> obejrzyj(EDeklaracja &e) {
        // The preview gets an object read back from text, so anything that storing loses is
        // missing from the form as well. The reference number and the date come from the caller,
        // not from the document.
        const QString zapisana = Serializacja::zObiektu(e);
        const auto odczytana = std::dynamic_pointer_cast<EDeklaracja>(Serializacja::naObiekt(zapisana));
        odczytana->ObejrzyjFormularz("REF1", QDate(2021, 11, 5), {}, {});
        return odczytana;
    }

    CzysteSrodowisko *srodowisko = nullptr;
    Odpowiedzi *odpowiedzi = nullptr;

private Q_SLOTS:
    void initTestCase() {
        srodowisko = new CzysteSrodowisko;
        odpowiedzi = new Odpowiedzi;
        host().KatalogKorzenia = sciezka(srodowisko->folder.path(), "firma");
        QVERIFY(przygotujFirme(host().KatalogKorzenia));
    }
    void cleanupTestCase() {
        delete odpowiedzi;
        delete srodowisko;
    }
    // Qt Test runs this after each data row too, so no window passes into the next one.
    void cleanup() { QVERIFY(ZAMKNIJFORMULARZJAKJEST()); }

    void pazdziernik_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<QString>("nazwa");
        QTest::addColumn<QString>("wzor");
        QTest::newRow("3") << 2016 << "VAT-UE (3) 2016-10"
                           << "/wzor/2013/06/18/1215/";
        QTest::newRow("4") << 2018 << "VAT-UE (4) 2018-10"
                           << "/wzor/2017/01/11/3846/";
        QTest::newRow("5 of 2020") << 2020 << "VAT-UE (5) 2020-10"
                                   << "/wzor/2020/07/03/9690/";
        QTest::newRow("5") << 2021 << "VAT-UE (5) 2021-10"
                           << "/wzor/2021/01/12/10293/";
    }
    void pazdziernik() {
        QFETCH(int, rok);
        QFETCH(QString, wzor);
        otworzOkres(rok, 10);
        const WersjaZestawienia &w = wersjaVatUE(rok, 10);
        QVERIFY(wywolaj("URUCHOMVATUE", {}).toBool());
        wywolaj("VATUEAKTUALIZACJA", {10, true});
        QVERIFY(otwarta(w));
        const auto e = dokument(w);
        // Only the total of 1500.40 and 0.20 is rounded.
        QStringList klienci = {"1 a=CZ b=89912349 c=1501 d=1",   "1 a=AT b=U99912345 c=900 d=1",
                               "1 a=SK b=9991234567 c=-451 d=1", "1 a=DE b=999123455 c=6000 d=1",
                               "2 a=DE b=999543219 c=5000 d=1",  "2 a=CZ b=99912348 c=2000 d=1",
                               "3 a=AT b=U99912345 c=700",       "3 a=IE b=9991234L c=1200"};
        // 1500.40 + 0.20 = 1500.60 is filed as 1501; rounded one by one, the two would give 1500.
        QCOMPARE(grupy(*e), klienci);
        QCOMPARE(e->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);
        QTEST(e->PobierzKodNazwe(), "nazwa");

        // The fittings from Ostrava went from firm to firm: she marks them, and sends goods to a stock.
        const WersjaZestawienia::Sekcja::Ciag &nabycia = w.sekcje[1].ciagi.front();
        // Four cells make a row, so + 4 skips the DE row and + 3 is the mark of the CZ one,
        // klienci[5]. Unmarked is filed as d=1, marked as d=2.
        wpisz(nabycia.strona, nabycia.pole + 4 + 3, "1");
        klienci[5].replace("d=1", "d=2");
        if (w.numer == 5) {
            wpisz(2, 65, "sk");
            wpisz(2, 66, "9991234567");
            wpisz(2, 68, "1");
            klienci << "4 a=SK b=9991234567 d=2";
        }
        // This update reads the same books again; the typed mark and the row of the stock have to
        // outlast it.
        wywolaj("VATUEAKTUALIZACJA", {10, false});
        const auto nowa = dokument(w);
        QCOMPARE(grupy(*nowa), klienci);
        QCOMPARE(nowa->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);

        // Another year is open when the register shows it again.
        otworzOkres(rok == 2016 ? 2017 : 2015, 1);
        const auto odczytana = obejrzyj(*nowa);
        QVERIFY(otwarta(w) && zmienne().FormTylkoPodglad);
        // Joined without gaps: tax number 9994395630, month 10, the year, the person, REF1 and the
        // date 05112021.
        QCOMPARE(pole(1, w.pola.NIP) + pole(1, w.pola.miesiac) + pole(1, w.pola.rok) + pole(1, w.pola.osoba) +
                     pole(1, w.pola.numerReferencyjny) + pole(2, w.kontakt + 3),
                 QString("999439563010%1Zając, Anna, 15-04-1972REF105112021").arg(rok));
        QCOMPARE(grupy(*dokument(w)), klienci);
        QVERIFY(odczytana->oXMLDocument->selectSingleNode("/Deklaracja")->atrybut("xmlns").endsWith(wzor));
    }

    // Without VAT registers the books of income tax tell, gross; a lump-sum company's hold its revenue alone.
    void bezEwidencjiVat() {
        otworzOkres(2019, 10);
        const auto ustaw = [](bool ewidencje, bool ryczalt) {
            // Sets the host's flag and the company's record together, and answers false when the
            // table cannot be opened or has no record.
            host().Ryczalt = ryczalt;
            const auto firma = Tabela::otworz("FIRMA");
            return firma && firma->pierwszy() &&
                   firma->zapisz({{"WVAT", ewidencje}, {"REJ_NVAT", ewidencje}});
        };
        QVERIFY(ustaw(false, false));
        QVERIFY(wywolaj("URUCHOMVATUE", {}).toBool());
        wywolaj("VATUEAKTUALIZACJA", {10, true});
        const QStringList sprzedane = {"1 a=CZ b=89912349 c=1501 d=1", "1 a=AT b=U99912345 c=900 d=1",
                                       "1 a=SK b=9991234567 c=-451 d=1", "1 a=DE b=999123455 c=6000 d=1"},
                          uslugi = {"3 a=AT b=U99912345 c=700", "3 a=IE b=9991234L c=1200"};
        // Purchases are gross now: 5000 * 1.23 = 6150 and 2000 * 1.23 = 2460. Sales and services
        // keep their amounts.
        QCOMPARE(grupy(*dokument(vatUE4())),
                 QStringList(sprzedane +
                             QStringList({"2 a=DE b=999543219 c=6150 d=1", "2 a=CZ b=99912348 c=2460 d=1"}) +
                             uslugi));
        QVERIFY(ustaw(false, true));
        wywolaj("VATUEAKTUALIZACJA", {10, true});
        QCOMPARE(grupy(*dokument(vatUE4())), sprzedane + uslugi);
        // Puts back what the calls above changed, as later tests use the same company.
        QVERIFY(ustaw(true, false));
    }

    // Fourteen clients: two stand on the second sheet, and an update with fewer leaves none of them behind.
    void listopad_data() {
        QTest::addColumn<int>("rok");
        QTest::newRow("4") << 2018;
        QTest::newRow("5") << 2021;
    }
    void listopad() {
        QFETCH(int, rok);
        otworzOkres(rok, 11);
        const WersjaZestawienia &w = wersjaVatUE(rok, 11);
        QVERIFY(wywolaj("URUCHOMVATUE", {}).toBool());
        wywolaj("VATUEAKTUALIZACJA", {11, false});
        // The update ends on the last sheet, 02 of 02. A sheet has twelve rows of four cells from
        // field 16 on: 16 is the country of the thirteenth client, 21 and 22 are the number and
        // the amount of the fourteenth.
        QCOMPARE(pole(1, 4) + pole(1, 5) + pole(1, 16) + pole(1, 21) + pole(1, 22), "0202DK999123482400");
        pokazArkusz(w, 0);
        QCOMPARE(pole(1, 4) + pole(1, 61) + pole(1, 62), "019991234572200");
        QCOMPARE(dokument(w)->aPozycje.size(), size_t(14));

        const auto ksiega = Tabela::otworz("DZIENNIK");
        // Takes the UE documents of clients outside Germany out of November by giving them the VAT
        // month 0, which leaves two clients.
        for (bool jest = ksiega->pierwszy(); jest; jest = ksiega->nastepny())
            if (ksiega->liczba("MIES_VAT") == 11 && ksiega->tekst("NUMER_DOK").startsWith("UE") &&
                ksiega->tekst("NIP_KOD") != "DE")
                QVERIFY(ksiega->zapisz({{"MIES_VAT", 0}}));
        if (rok == 2021) { // a return out of a stock, marked by mistake
            pokazArkusz(w, 1);
            // A mark set back to 0 must not count as a filled row, or the second sheet would be
            // kept and field 5 would stay at 02.
            wpisz(2, 68, "1");
            wpisz(2, 68, "0");
        }
        wywolaj("VATUEAKTUALIZACJA", {11, false});
        QCOMPARE(pole(1, 5), "01");
        QCOMPARE(dokument(w)->aPozycje.size(), size_t(2));
    }

    // The register prints all sheets of a filed one into one document, those that are forms of their own too.
    void wydrukZRejestru_data() {
        QTest::addColumn<int>("rok");
        QTest::newRow("VAT-UE/A") << 2016;
        QTest::newRow("second sheet") << 2020;
    }
    void wydrukZRejestru() {
        QFETCH(int, rok);
        otworzOkres(rok, 11);
        QVERIFY(wywolaj("URUCHOMVATUE", {}).toBool());
        wywolaj("VATUEAKTUALIZACJA", {11, false});
        const auto e = dokument(wersjaVatUE(rok, 11));
        const qint64 rekord =
            Tabela::otworz("EDEK")->dodaj({{"NAZWA", "VAT-UE"}, {"XML_EDEK", Serializacja::zObiektu(*e)}});
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        const QString plik = sciezka(srodowisko->folder.path(), QString("%1.pdf").arg(rok));
        odpowiadajNaWyborPliku([&](const WyborPliku &, const QString &) { return plik; });
        drukujWszystkie({rekord});
        // The answer holds a reference to plik, so it is withdrawn before plik goes out of scope.
        odpowiadajNaWyborPliku({});
        QVERIFY(!zmienne().JestFormularz);
        QFile pdf(plik);
        QVERIFY(pdf.open(QIODevice::ReadOnly));
        // The line break in the pattern keeps the "/Type /Pages" node of the PDF out of the count.
        QCOMPARE(pdf.readAll().count("/Type /Page\n"), 4);

        obejrzyj(*e);
        QVERIFY(e->PokazDalszyArkusz(1));
        QVERIFY(!e->PokazDalszyArkusz(2));
        // The amount is the third cell of a row; rows begin at field 15 on VAT-UE/A and at 16 on a
        // second sheet.
        QCOMPARE(pole(1, rok == 2016 ? 17 : 18), "2300"); // the thirteenth client's
    }

    // The third version has forms of their own for clients who find no room, and may be filed by quarters.
    void kwartalWTrzeciej() {
        otworzOkres(2015, 10);
        host().Vat_UE_Kw[4] = true;
        // November was filed by itself before.
        host().Vat_UE_Kw[4] = false;
        // Fills November as a month of its own and saves it, so that the quarter later finds rows
        // to clear there.
        QVERIFY(wywolaj("URUCHOMVATUE", {QVariant(), 11}).toBool());
        wywolaj("VATUEAKTUALIZACJA", {11, false});
        QCOMPARE(dokument(vatUE3())->aPozycje.size(), size_t(14));
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        host().Vat_UE_Kw[4] = true;
        QVERIFY(wywolaj("URUCHOMVATUE", {}).toBool());
        // A quarter is kept under its last month: opening it in October and updating November both
        // lead to record 12.
        QCOMPARE(zmienne().VatUERecord, 12);
        QCOMPARE(pole(1, 2) + '|' + pole(1, 3), "|4");
        wywolaj("VATUEAKTUALIZACJA", {11, false});
        QCOMPARE(zmienne().VatUERecord, 12);
        QCOMPARE(pole(2, 65) + pole(2, 66) + pole(2, 67), "010000");
        const auto e = dokument(vatUE3());
        QCOMPARE(e->PobierzKodNazwe(), "VAT-UE (3) 2015-K4");
        QCOMPARE(e->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);
        QCOMPARE(e->aPozycje.size(), size_t(14 + 2 + 2));
        // November's own rows are emptied, or its clients would stand in the year twice.
        QVERIFY(std::ranges::all_of(wierszeZRoku(vatUE3(), vatUE3().sekcje[0], 11, 6),
                                    [](const QStringList &wiersz) { return wiersz[0].isEmpty(); }));

        const WersjaZestawienia &a = *arkuszeVatUE3()[0];
        QVERIFY(wywolaj("URUCHOMVATUEA", {QVariant(), 12, 1}).toBool());
        QVERIFY(otwarta(a));
        QCOMPARE(pole(1, 3) + pole(1, 5) + pole(1, 15) + pole(1, 17) + pole(1, 19), "401DK2300CZ");
        QCOMPARE(zmienne().oOknoFormularza->windowTitle(), "VAT-UE/A - grudzień nr 1");
        wpisz(1, 17, "2350");
        QVERIFY(wywolaj("URUCHOMVATUE", {QVariant(), 12}).toBool());
        QCOMPARE(pole(1, 5), "Urząd Skarbowy Kraków-Podgórze");
        // The statement gathers the rows of its further forms, with the amount typed there a
        // moment ago.
        QVERIFY(grupy(*dokument(vatUE3())).contains("1 a=DK b=99912347 c=2350 d=1"));

        // So does a filed one, read-only.
        obejrzyj(*e);
        QVERIFY(otwarta(vatUE3()));
        QVERIFY(otworzZestawienie(a, 1, true, 1));
        // e was built before 2350 was typed, so the filed amount is still 2300.
        QCOMPARE(pole(1, 15) + pole(1, 17), "DK2300");
    }

    void korekta_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<QString>("nazwa");
        QTest::newRow("3") << 2016 << "VATUEK (3) 2016-10 2";
        QTest::newRow("4") << 2018 << "VATUEK (4) 2018-10";
        QTest::newRow("5 of 2020") << 2020 << "VATUEK (5) 2020-10";
        QTest::newRow("5") << 2021 << "VATUEK (5) 2021-10";
    }
    // Rows of every section on two sheets, the last cell of the fourth acquisition among them. The third
    // version is named after the sheet on which the first page was last typed.
    void korekta() {
        QFETCH(int, rok);
        otworzOkres(rok, 10);
        const WersjaZestawienia &w = wersjaVatUEK(rok, 10);
        QVERIFY(wywolaj("URUCHOMVATUEK", {}).toBool());
        wywolaj("VATUEKAKTUALIZACJA", {10, true});
        wpisz(1, w.pola.arkuszy, "2");
        QStringList klienci;
        for (const WersjaZestawienia::Sekcja &sekcja : w.sekcje) {
            // A row has two halves with the same cells in each; the first is filed under B, the
            // second under J.
            const int polowa = sekcja.komorek / 2;
            for (int arkusz : {0, 1}) {
                pokazArkusz(w, arkusz);
                for (const auto &ciag : sekcja.ciagi)
                    for (int i = 0; i < ciag.ile * sekcja.komorek; ++i) {
                        const int numer = ciag.wiersz - 1 + i / sekcja.komorek, komorka = i % sekcja.komorek;
                        const bool jest = komorka >= polowa;
                        // The client's number names its own place: sheet, row and half, all from
                        // 0. So 131 is sheet 1, row 3, second half, and a value that strays into
                        // another cell shows in the comparison.
                        const QString teksty[] = {"DE", QString("%1%2%3").arg(arkusz).arg(numer).arg(jest),
                                                  sekcja.litera == "C" ? QString()
                                                                       : QString::number(10 + numer),
                                                  QString::number(int(jest))};
                        wpisz(ciag.strona, ciag.pole + i, teksty[komorka % polowa]);
                    }
                // In a section of group 1 with amounts and marks, sheet 1, row 3 gives "1 Ba=DE
                // Bb=130 Bc=13 Bd=1 Ja=DE Jb=131 Jc=13 Jd=2": a mark of 0 or 1 is filed as 1 or 2.
                // Groups are expected by section, then sheet, then row.
                for (int numer = 0; numer < sekcja.wierszy(); ++numer) {
                    QString tekst = QString::number(sekcja.grupa);
                    for (int jest : {0, 1}) {
                        const QString litera = jest ? "J" : "B";
                        tekst += QString(" %1a=DE %1b=%2%3%4").arg(litera).arg(arkusz).arg(numer).arg(jest);
                        if (sekcja.litera != "C")
                            tekst += QString(" %1c=%2").arg(litera).arg(10 + numer);
                        else if (!jest)
                            tekst += " Bc=";
                        // Section U has no mark. Section C has one in its second half only, and an
                        // empty Bc in place of amounts.
                        if (sekcja.litera != "U" && (jest || sekcja.litera != "C"))
                            tekst += QString(" %1d=%2").arg(litera).arg(1 + jest);
                    }
                    klienci << tekst;
                }
            }
        }
        // The first sheet is on the screen now, yet version 3 has to end its name in 2, as the
        // first page was last typed on the second.
        pokazArkusz(w, 0);
        auto e = dokument(w);
        QCOMPARE(grupy(*e), klienci);
        QCOMPARE(e->SprawdzSchemat(true), EDeklaracja::Schemat::Zgodny);
        QTEST(e->PobierzKodNazwe(), "nazwa");

        // After reopening nothing has moved, and the neighbouring months are empty.
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        QVERIFY(wywolaj("URUCHOMVATUEK", {QVariant(), 10}).toBool());
        QCOMPARE(grupy(*dokument(w)), klienci);
        for (int miesiac : {9, 11}) {
            zmienne().PrzeczytajForm(miesiac, 0);
            QCOMPARE(dokument(w)->aPozycje.size(), size_t(0));
        }
        obejrzyj(*e);
        QVERIFY(otwarta(w) && zmienne().FormTylkoPodglad);
        QCOMPARE(pole(1, w.pola.miesiac) + pole(1, w.pola.arkuszy), "1002");
        QCOMPARE(grupy(*dokument(w)), klienci);
    }

    // Who lacks a country or a number is filed as he stands on the form, and named before anybody does so.
    void niepelniKlienci() {
        for (const int rok : {2016, 2018, 2021}) {
            otworzOkres(rok, 2);
            const WersjaZestawienia &w = wersjaVatUE(rok, 2);
            QVERIFY(wywolaj("URUCHOMVATUE", {}).toBool());
            // Three rows with one cell each, at four cells a row: + 0 is the country of the first,
            // + 5 the number of the second, + 10 the amount of the third. The missing amounts are
            // filed as 0.
            const int pierwsze = w.sekcje[0].ciagi[0].pole;
            wpisz(1, pierwsze, "DE");
            wpisz(1, pierwsze + 5, "123");
            wpisz(1, pierwsze + 10, "500");
            const auto e = dokument(w);
            QCOMPARE(grupy(*e),
                     QStringList({"1 a=DE b= c=0 d=1", "1 a= b=123 c=0 d=1", "1 a= b= c=500 d=1"}));
            EDeklaracjaInterfejs przeglad(e);
            e->WypelnijWierszeIntefejsu(przeglad);
            // The last line names the incomplete client by what he has, here only the amount, and
            // is marked as not good.
            QCOMPARE(przeglad.wiersze.back().elementy[0].tekst, "część C: 500");
            QVERIFY(!przeglad.wiersze.back().elementy[0].dobry);
        }
    }

    // Without the company's books there is no taxpayer to fill in: the one that stands there stays.
    void bezKsiag() {
        otworzOkres(2021, 9);
        QVERIFY(wywolaj("URUCHOMVATUEK", {}).toBool());
        wywolaj("VATUEKAKTUALIZACJA", {9, true});
        QCOMPARE(pole(1, 1), "999-439-56-30");
        // Closed before the renaming, since an open database may keep its file in use.
        zamknijBazy();
        const QString baza = sciezka(host().KatalogDanych, "dane.sqlite");
        QVERIFY(QFile::rename(baza, baza + ".kopia"));
        odpowiedzi->teksty.clear();
        wywolaj("VATUEKAKTUALIZACJA", {9, false});
        // Put back before the checks, because a failed one leaves the function at once and the
        // other tests need the books.
        QVERIFY(QFile::rename(baza + ".kopia", baza));
        QCOMPARE(odpowiedzi->teksty.size(), 1);
        QCOMPARE(pole(1, 1), "999-439-56-30");
    }

    // From a further sheet the statement of its month is filed, whatever the accounting month.
    void zDalszegoArkusza() {
        otworzOkres(2016, 2);
        wywolaj("VATUEAKTUALIZACJA", {10, true});
        QVERIFY(wywolaj("URUCHOMVATUEC", {QVariant(), 10, 1}).toBool());
        wywolaj("URUCHOMVATUEV3ED", {});
        // Removes the modal window that the call left open; if there is none, deleting null does
        // nothing.
        delete QApplication::activeModalWidget();
        QVERIFY(otwarta(vatUE3()));
        // The 10 comes from the sheet; the accounting period would have given 2.
        QCOMPARE(zmienne().VatUERecord, 10);
    }
};

static const Rejestracja<OdKsiagDoUrzeduVatUE> testy("odksiagdourzedu");
#include "odksiagdourzedu.moc"
