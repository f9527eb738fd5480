/*
 * Checks what a tax transfer order takes from a filled return and from the FIRMA and WSPOLNIK
 * tables. The data-driven test fills pages that have no window, has the form family open the
 * order, folds its fields into one line of text and compares that with the row. Two shorter tests
 * cover the payer's address in version 16, and version 21, where both calls together have to end
 * in two messages.
 */
#include "pomoc.h"

#include "deklaracje/strony.h"
#include "forms/vat7/vat7.h"
#include "host/przelew.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

class Przelew : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void zlecenie_data() {
        QTest::addColumn<QString>("wpisane");
        QTest::addColumn<QString>("wlasciciele"); // share and number: "100 NIP", "100 -" without one
        QTest::addColumn<QString>("wynik");
        // Partner 1 holds only 50, so the first one with 100 is taken: partner 2, whose NIP and
        // account are both 2. Partner 3 would fit too but comes later.
        QTest::newRow("owner") << "8=2"
                               << "50 1|100 2|100 3"
                               << "Nowak, Jan NIP 2 konto 2 20M05 VAT-7";
        // The owner is found but has no NIP, so the 123 from position 1 of the return stays and
        // the PESEL is added.
        QTest::newRow("owner without a NIP") << "8=2"
                                             << "100 -"
                                             << "Nowak, Jan NIP 123 PESEL 1 konto 1 20M05 VAT-7";
        // Nobody holds 100, so no account is chosen: the two blanks after "konto" surround an
        // empty one.
        QTest::newRow("partners") << "8=2"
                                  << "50 1|50 2"
                                  << "Nowak, Jan NIP 123 konto  20M05 VAT-7";
        QTest::newRow("company") << "8=1"
                                 << "100 2"
                                 << "Firma NIP 777 konto firmy 20M05 VAT-7";
        QTest::newRow("no kind") << ""
                                 << "100 2"
                                 << " NIP 123 konto  20M05 VAT-7";
        // This 4=2 is written after the common 4=05 and replaces it, so the period becomes 20K02
        // instead of 20M05.
        QTest::newRow("quarter") << "8=1 4=2"
                                 << ""
                                 << "Firma NIP 777 konto firmy 20K02 VAT-7/K";
    }
    void zlecenie() {
        QFETCH(QString, wpisane);
        QFETCH(QString, wlasciciele);
        CzysteSrodowisko srodowisko;
        QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
        Tabela::otworz("FIRMA")->dodaj({{"NIP", "777"}, {"KONTO", "firmy"}});
        int numer = 0;
        for (const QString &w : wlasciciele.split('|', Qt::SkipEmptyParts)) {
            ++numer;
            // A dash stands for no NIP: "100 -" gives a share of 100 and an empty NIP. PESEL and
            // account repeat the running number, so the result shows which partner was picked.
            Tabela::otworz("WSPOLNIK")
                ->dodaj({{"UDZIAL05", w.section(' ', 0, 0).toInt()},
                         {"NIP", w.section(' ', 1).remove('-')},
                         {"PESEL", QString::number(numer)},
                         {"KONTO", QString::number(numer)}});
        }
        stronyBezOkna(vat7v20());
        zmienne().Vat7Record = 5;
        FormMapa &f = *zmienne().FMapa;
        for (const auto &[pozycja, wartosc] : pozycje("1=123 4=05 5=2020 6=US 54=253 " + wpisane))
            f.P(pozycja, wartosc);
        f.P(9, QString(" Firma "), 1);
        f.P(9, QString("Nowak, Jan"), 2);
        zmienne().Vat7Kwartalnie = f.T(4) == "2";

        rodzinaVat7.przelew(vat7v20());
        // The test owns the order window, so it is destroyed before the next row opens another.
        const std::unique_ptr<EDYCJAPRZELEWUPODATKI> okno(EDYCJAPRZELEWUPODATKI::otwarta());
        QVERIFY(okno);
        const PrzelewPodatku p = okno->przelew();
        QCOMPARE(p.organ + STRTRIM(p.kwota), "US253");
        QTEST(p.zleceniodawca + " NIP " + p.nip + (p.pesel.isEmpty() ? "" : " PESEL " + p.pesel) + " konto " +
                  p.rachunek + ' ' + p.okres + ' ' + p.symbol,
              "wynik");
    }

    // Older returns know where the payer lives.
    void adresPlatnika() {
        CzysteSrodowisko srodowisko;
        stronyBezOkna(vat7v16());
        FormMapa &f = *zmienne().FMapa;
        f.P(8, QString("1"));
        f.P(9, QString("Firma, 012345675"), 1);
        f.P(52, QString("253"));
        const QStringList adres = {"PL", "małopolskie", "Kraków", "Kraków", "Długa", "7",
                                   "",   "Kraków",      "30-001", "Kraków"};
        // The parts fill fields 17 to 26 of page 1. The order uses them from the street in field
        // 21 on, and the empty one in field 23 leaves no double blank.
        for (int i = 0; i < adres.size(); ++i)
            zmienne().F[1]->p(17 + i, adres[i]);
        rodzinaVat7.przelew(vat7v16());
        const std::unique_ptr<EDYCJAPRZELEWUPODATKI> okno(EDYCJAPRZELEWUPODATKI::otwarta());
        QVERIFY(okno);
        QCOMPARE(okno->przelew().zleceniodawca, "Firma, 012345675 Długa 7 Kraków 30-001 Kraków");
        QCOMPARE(okno->przelew().kwota, 253);
    }

    // Version 21 is paid with its JPK file.
    void bezPrzelewu() {
        CzysteSrodowisko srodowisko;
        Odpowiedzi odpowiedzi;
        stronyBezOkna(vat7v21());
        rodzinaVat7.przelew(vat7v21());
        rodzinaVat7.edeklaracja(vat7v21());
        QCOMPARE(odpowiedzi.teksty.size(), 2);
    }
};

static const Rejestracja<Przelew> testy("przelew");
#include "przelew.moc"
