/*
 * Checks how the VAT-7 update turns registered documents into positions of the return. init writes
 * a company, its partner and five documents into a fresh data folder; each test then puts up the
 * pages of a version without a window, runs aktualizujVat7 for a month or quarter and compares
 * positions, the saved year and the messages shown. The folder, the accounting period and the form
 * variables are shared, so the period and the data structure must be ready before documents are
 * added.
 */
#include "pomoc.h"

#include "deklaracje/ksiegi.h"
#include "deklaracje/strony.h"
#include "forms/vat7/vat7.h"
#include "host/struktura.h"
#include "host/tekst.h"
#include "host/ustawienia.h"
#include "host/zmienne.h"

class Aktualizacja : public QObject {
    Q_OBJECT

    std::unique_ptr<CzysteSrodowisko> srodowisko;

private Q_SLOTS:
    void init() {
        srodowisko = std::make_unique<CzysteSrodowisko>();
        ustawOkresKsiegowy(2020, 5);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        dodaj("FIRMA", {{"NIP", "123-456-32-18"},
                        {"NAZWAPELNA", "Jan Nowak#Usługi"},
                        {"REGON", "012345675"},
                        {"URZADSKARB", "US Kraków"},
                        {"WSP_SPVAT", 100}});
        dodaj("WSPOLNIK", {{"NAZWISKO", "Nowak"},
                           {"IMIE", "Jan"},
                           {"NIP", "1234563218"},
                           {"URZADSKARB", "US Tarnów"},
                           {"UDZIAL05", 100}});
        zmienne().VatZDAktualizuj = false;

        // The documents of 30 April and 1 June stand just outside May: a month must leave them out
        // and the second quarter must take them in.
        dokument({2020, 4, 30}, 1, 0, 100, 23);
        dokument({2020, 5, 1}, 1, 0, 1000.40, 230.09);
        dokument({2020, 5, 31}, 1, 18, 500.20, 115.05); // to be paid in two parts
        dokument({2020, 5, 10}, 5, 0, 400, 92);
        dokument({2020, 6, 1}, 1, 0, 2000, 460);
    }
    void cleanup() { srodowisko.reset(); }

    void miesiac() {
        Odpowiedzi odpowiedzi;
        stronyBezOkna(vat7v20());
        QVERIFY(aktualizujVat7(5, false));
        // Amounts are added first and rounded after: 1000.40 + 500.20 = 1500.60 gives 1501, where
        // rounding each would give 1500. Tax to pay is 345 - 92 = 253. With false as the second
        // argument the taxpayer is the partner, with his own tax office.
        sprawdzPozycje(
            "1=1234563218 4=05 5=2020 6=US_Tarnów 7=1 8=2 19=1501 20=345 36= 35=0 41=345 42= 45=400 "
            "46=92 51=92 54=253 "
            "69=1 70=2 71=Jan 72=Nowak");
        QCOMPARE(zmienne().FMapa->T(9, 2), "Nowak, Jan");
        // Nothing was carried forward from anywhere: the user is asked to look.
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        QVERIFY(odpowiedzi.teksty[0].contains("poz. 42,"));
        // Looks into the saved file and not the open form. A month takes 200 cells, so May begins
        // at 4 * 200.
        QCOMPARE(vat7v20().plik.zajrzyj(host().KatalogDanych).wartosci[4 * 200 + 54], "253");
    }

    // What no register knows stays as the user typed it.
    void drugaAktualizacja() {
        Odpowiedzi odpowiedzi;
        stronyBezOkna(vat7v20());
        QVERIFY(aktualizujVat7(5, false));
        // Position 45 does come from the books, so the 1 typed here must give way to 400. The
        // others stay and enter the sums: 345 + 20 - 30 = 335, 92 + 40 = 132, and 335 - 132 = 203.
        for (const auto &[pozycja, kwota] : pozycje("14=11 36=20 39=30 47=40 45=1"))
            zmienne().FMapa->P(pozycja, kwota);
        przelicz(vat7v20());
        QVERIFY(aktualizujVat7(5, false));
        sprawdzPozycje("14=11 36=20 39=30 47=40 45=400 41=335 51=132 54=203");
    }

    void kwartal() {
        host().VAT_KW[2] = true;
        Odpowiedzi odpowiedzi;
        stronyBezOkna(vat7v20());
        QVERIFY(aktualizujVat7(4, true));
        QCOMPARE(zmienne().Vat7Record, 6);
        // With true the company files: its own tax office, and its name with the # turned into a
        // space. Sales are 100 + 1000.40 + 500.20 + 2000 = 3600.60, so 3601.
        sprawdzPozycje("1=1234563218 4=2 6=US_Kraków 8=1 19=3601 20=828 45=400 46=92 54=736 69=1");
        QCOMPARE(zmienne().FMapa->T(9, 1), "Jan Nowak Usługi, 012345675");
        const Wartosci rok = vat7v20().plik.zajrzyj(host().KatalogDanych).wartosci;
        // The quarter is kept under June. April and May get an exclamation mark in cell 1 and
        // zeros for amounts, so nothing is counted twice.
        QCOMPARE(rok[3 * 200 + 1], "!");
        QCOMPARE(rok[4 * 200 + 1], "!");
        QCOMPARE(rok[4 * 200 + 20], "0");
    }

    // A company that stayed with version 18 until October 2019: December, under which the quarter is kept,
    // belongs to version 20, whose positions stand elsewhere in the year. Version 18 takes nothing from
    // before a quarter that was not filed.
    void kwartalDwochWersji() {
        ustawOkresKsiegowy(2019, 10);
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        dokument({2019, 11, 5}, 1, 0, 1000, 230);
        host().VAT_KW[4] = true;
        host().oUstawieniaFirmy = std::make_shared<PlikIni>();
        host().oUstawieniaFirmy->update("Firma", "VAT7_2019S", "tak");
        Odpowiedzi odpowiedzi;
        stronyBezOkna(vat7v18());
        // An amount to carry forward, in June. The fourth quarter must not pick it up, so position
        // 42 stays blank below.
        zmienne().FormData[5 * 200 + 62] = "70";
        QVERIFY(aktualizujVat7(10, true));
        QVERIFY(otwarta(vat7v18()));
        QCOMPARE(zmienne().Vat7Record, 12);
        sprawdzPozycje("4=4 20=230 42= 54=230 71=2");
    }

    // Zeros would pass for a month without sales.
    void bezRegul() {
        Odpowiedzi odpowiedzi;
        stronyBezOkna(vat7v20());
        zmienne().FormData[4 * 200 + 20] = "345";
        // Points the program's core folder at a place without the rules. The update must then
        // refuse with one message and leave the 345 alone.
        host().KatalogRdzenia = srodowisko->folder.path();
        QVERIFY(!aktualizujVat7(5, false));
        sprawdzPozycje("20=345");
        QCOMPARE(odpowiedzi.teksty.size(), 1);
    }
};

static const Rejestracja<Aktualizacja> testy("aktualizacja");
#include "aktualizacja.moc"
