/*
 * Checks how a company's books are set up from the text files of the core directory, and whether
 * the sample data agree with themselves. Each test makes its own environment and has
 * przygotujFirme build the company in a directory below it. The tests then look at the result
 * through tables and VAT registers, or at the messages shown when the setup meets missing books or
 * an unknown rate. Code that reads through host() needs KatalogKorzenia set first; code that names
 * the year's directory itself does not.
 */
#include "pomoc.h"

#include "host/ewidencja.h"
#include "host/firma.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>

class Firma : public QObject {
    Q_OBJECT
private Q_SLOTS:
    // A start that was cut off leaves its work under another name; the next one begins anew.
    void pierwszyStart() {
        const CzysteSrodowisko srodowisko;
        const QString katalog = host().KatalogKorzenia = sciezka(srodowisko.folder.path(), "firma");
        // Stands in for the interrupted start: a half-made company under the .nowy name, with a
        // row that must not survive.
        QCOMPARE(uaktualnijStrukture(katalog + ".nowy/2014"), "");
        QVERIFY(Tabela::otworz("FIRMA", katalog + ".nowy/2014")->dodaj({{"NIP", "resztka"}}));

        QVERIFY(przygotujFirme(katalog));
        QVERIFY(!QDir(katalog + ".nowy").exists());
        QCOMPARE(QDir(katalog).entryList(QDir::Dirs | QDir::NoDotAndDotDot).size(), 8);
        const auto firma = Tabela::otworz("FIRMA", katalog + "/2014");
        // Exactly one row proves that the leftover was thrown away and not completed.
        QCOMPARE(firma->ile(), 1);
        firma->zapisz({{"EMAIL", "nowy@example"}});
        // A second call on a finished company must leave it alone; making it anew would lose the
        // changed address.
        QVERIFY(przygotujFirme(katalog));
        QCOMPARE(Tabela::otworz("FIRMA", katalog + "/2014")->tekst("EMAIL"), "nowy@example");

        otworzOkres(2020, 3);
        QCOMPARE(host().oFirma->IloscWspolnikow, 2);
        QCOMPARE(Tabela::otworz("WSPOLNIK")->data("DATAURODZE"), QDate(1972, 4, 15));
        QCOMPARE(Tabela::otworz("INWENT")->ile(), 13);
    }

    // A document's amounts by hand: 400 at 23 %, half of the tax deducted.
    void dokumenty() {
        const CzysteSrodowisko srodowisko;
        // Sets the root directory in the same step, because the registers below are given dates
        // but no directory.
        const QString katalog = host().KatalogKorzenia = sciezka(srodowisko.folder.path(), "firma");
        QVERIFY(przygotujFirme(katalog));
        const EwidencjaVat paliwo(EwidencjaVat::Zakupy, QDate(2020, 2, 1), QDate(2020, 2, 29),
                                  "NAZWA_SKR = ?", {"PALIWA"});
        // The tax on 400 is 92. Half is deducted, 200 and 46; the rest is kept gross, 200 + 46 =
        // 246, of which 46 is tax. Together they give 492.
        QCOMPARE(paliwo.liczba("NETTO22"), 200);
        QCOMPARE(paliwo.liczba("VAT22"), 46);
        QCOMPARE(paliwo.liczba("BEZODL"), 246);
        QCOMPARE(paliwo.liczba("VAT_BEZODL"), 46);
        QCOMPARE(paliwo.liczba("BRUTTO"), 492);
        // Every invoice that was not paid is in the books, perhaps of the year before.
        int zleDlugi = 0;
        for (EwidencjaVat dlug(EwidencjaVat::Sprzedaz, QDate(2015, 1, 1), QDate(2021, 12, 31), "ZLY_DLUG");
             !dlug.koniec(); dlug.nastepny()) {
            // The search starts a year before the first debt, so an invoice from the previous year
            // is found. The debt carries the same number with the opposite amount, hence the NOT
            // ZLY_DLUG.
            const EwidencjaVat faktura(EwidencjaVat::Sprzedaz, QDate(2014, 1, 1), dlug.data("DATA"),
                                       "NUMER_DOK = ? AND NOT ZLY_DLUG", {dlug.tekst("NUMER_DOK")});
            QCOMPARE(faktura.liczba("BRUTTO"), -dlug.liczba("BRUTTO"));
            ++zleDlugi;
        }
        // Without this count the loop would also pass if it found no debts at all.
        QCOMPARE(zleDlugi, 14);
    }

    void numery() {
        const CzysteSrodowisko srodowisko;
        const QString katalog = sciezka(srodowisko.folder.path(), "firma");
        QVERIFY(przygotujFirme(katalog));
        // The first nine digits are multiplied by their weights, and the sum modulo 11 must equal
        // the tenth. For 999-439-56-30 the sum is 297, which leaves 0, the last digit. A remainder
        // of 10 matches no digit and is refused.
        const auto nip = [](QString numer) {
            numer.remove('-');
            int suma = 0;
            for (int i = 0; i < 9; ++i)
                suma += numer[i].digitValue() * QList{6, 5, 7, 2, 3, 4, 5, 6, 7}[i];
            return numer.size() == 10 && suma % 11 == numer[9].digitValue();
        };
        for (const char *zbior : {"FIRMA", "WSPOLNIK", "KLIENT"})
            for (const auto t = Tabela::otworz(zbior, katalog + "/2020"); !t->koniec(); t->nastepny())
                if (t->tekst("NIP_KOD") == "PL" || !t->maPole("NIP_KOD"))
                    QVERIFY2(nip(t->tekst("NIP")), qPrintable(t->tekst("NIP")));
    }

    // Books that are gone are not made anew, empty.
    void brakKsiag() {
        const CzysteSrodowisko srodowisko;
        const QString katalog = sciezka(srodowisko.folder.path(), "firma"), rok = katalog + "/2019";
        // The year's directory exists but holds no database. The setup still succeeds, says so
        // once, and must not put an empty database there.
        QVERIFY(QDir().mkpath(rok));
        Odpowiedzi odpowiedzi;
        QVERIFY(przygotujFirme(katalog));
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        QVERIFY(!QFile::exists(rok + "/dane.sqlite"));
    }

    void nieznanaStawka() {
        const CzysteSrodowisko srodowisko;
        const QString rdzen = sciezka(srodowisko.folder.path(), "rdzen");
        QVERIFY(QDir().mkpath(rdzen + "/firma"));
        QVERIFY(QFile::copy(host().KatalogRdzenia + "/struktura.txt", rdzen + "/struktura.txt"));
        QVERIFY(zapiszPlik(rdzen + "/firma/firma.txt", "[KLIENT] NAZWA_SKR\nALFA\n"));
        QVERIFY(zapiszPlik(rdzen + "/firma/dziennik.txt",
                           "[DZIENNIK] DZIEN; REJESTR; NAZWA_SKR; NUMER_DOK; KWOTY\n5; 1; ALFA; 7/14; 24%:100\n"));
        // Switched over after the copy, which still reads the structure from the real core
        // directory.
        host().KatalogRdzenia = rdzen;
        Odpowiedzi odpowiedzi;
        QVERIFY(!przygotujFirme(sciezka(srodowisko.folder.path(), "firma")));
        // The message must name both the document and the rate. If there was no message, value(0)
        // gives an empty string and the second half is not evaluated.
        QVERIFY(odpowiedzi.teksty.value(0).contains("7/14") && odpowiedzi.teksty[0].contains("24%"));
    }
};

static const Rejestracja<Firma> firma("firma");
#include "firma.moc"
