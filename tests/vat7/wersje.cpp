/*
 * Pins down which version of the return belongs to a period and where the versions keep their
 * data. The first table asks for the version by year, month, quarterly filing and a company
 * setting. The second compares the slots of March with fixed numbers, and the last test follows
 * the count of notices into the year data and back. They all start from a clean environment,
 * because the choice of version reads host settings.
 */
#include "pomoc.h"

#include "deklaracje/strony.h"
#include "forms/vat/vatzd.h"
#include "host/ustawienia.h"
#include "host/zmienne.h"

class Wersje : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void okresy_data() {
        QTest::addColumn<int>("rok");
        QTest::addColumn<int>("miesiac");
        QTest::addColumn<int>("kwartalnie"); // the quarter that is filed whole
        QTest::addColumn<bool>("dluzej18");  // the company went on with version 18 in 2019
        QTest::addColumn<int>("wersja");
        const auto wiersz = [](int rok, int miesiac, int wersja, int kwartalnie = 0, bool dluzej18 = false) {
            // The same month occurs several times, so the quarter and the setting are part of the
            // row's name.
            QTest::addRow("%d-%d q%d %d", rok, miesiac, kwartalnie, dluzej18)
                << rok << miesiac << kwartalnie << dluzej18 << wersja;
        };
        wiersz(2014, 12, 14);
        wiersz(2015, 6, 14);
        wiersz(2015, 7, 15);
        wiersz(2015, 12, 15);
        wiersz(2016, 7, 16);
        // Filing the third quarter whole changes nothing in June, but moves July from version 16
        // to 17, which a monthly company gets only in August.
        wiersz(2016, 6, 16, 3);
        wiersz(2016, 7, 17, 3);
        wiersz(2016, 8, 17);
        wiersz(2018, 6, 17);
        wiersz(2018, 7, 18);
        wiersz(2019, 1, 19);
        wiersz(2019, 10, 19);
        wiersz(2019, 9, 19, 4);
        wiersz(2019, 10, 20, 4);
        // The setting matters for the whole fourth quarter, which stays at 18 instead of 20. In
        // the next row a monthly company has it too and still gets 20.
        wiersz(2019, 10, 18, 4, true);
        wiersz(2019, 11, 20, 0, true);
        wiersz(2020, 9, 20);
        wiersz(2020, 10, 21);
        wiersz(2022, 1, 21);
    }
    void okresy() {
        QFETCH(int, rok);
        QFETCH(int, miesiac);
        QFETCH(int, kwartalnie);
        QFETCH(bool, dluzej18);
        CzysteSrodowisko srodowisko;
        // Zero means that no quarter is filed whole; otherwise the number is the index of that
        // quarter.
        if (kwartalnie)
            host().VAT_KW[kwartalnie] = true;
        host().oUstawieniaFirmy = std::make_shared<PlikIni>();
        host().oUstawieniaFirmy->update("Firma", "VAT7_2019S", dluzej18 ? "tak" : "");
        QTEST(VAT7WERSJA(rok, miesiac), "wersja");
    }

    // Where March keeps its positions: the edges of every run. Year files depend on these numbers.
    void miejsca_data() {
        QTest::addColumn<int>("wersja");
        QTest::addColumn<QString>("miejsca");
        // An entry is position=slot, and 9.2 is the second part of position 9. March starts after
        // two blocks of 100 slots in version 14, and of 200 in the later ones.
        QTest::newRow("14")
            << 14 << "1=201 2=1441 4=202 7=205 8=208 9=212 9.2=213 10=227 38=255 39=256 64=281 66=282 69=285";
        QTest::newRow("15")
            << 15 << "1=401 2=2641 4=402 7=405 8=408 9=412 9.2=413 10=427 40=457 41=460 67=486 69=487 72=490";
        QTest::newRow("16")
            << 16 << "1=401 2=2641 4=402 7=405 8=408 9=412 9.2=413 10=427 41=458 42=461 68=487 70=488 73=491";
        QTest::newRow("17")
            << 17 << "1=401 2=2641 4=402 7=405 8=408 9=412 9.2=413 10=427 42=459 43=461 69=487 71=488 74=491";
        QTest::newRow("18") << 18
                            << "1=401 4=403 8=407 9=408 9.2=409 10=410 36=436 68=468 69=469 71=471 76=476";
        QTest::newRow("19") << 19 << "1=401 4=403 8=407 9=408 9.2=409 10=410 36=436 68=468 69=471 74=476";
        QTest::newRow("20")
            << 20 << "1=401 2=402 4=403 8=407 9=408 9.2=409 10=410 35=435 36=436 68=468 69=471 70=472 75=477";
        QTest::newRow("21") << 21 << "1=401 2=402 4=403 8=407 9=408 9.2=409 10=410 35=435 36=436 53=453";
    }
    void miejsca() {
        QFETCH(int, wersja);
        QFETCH(QString, miejsca);
        CzysteSrodowisko srodowisko;
        sprawdzMiejsca(wersjaNumer(wersja), miejsca);
    }

    void zawiadomienia() {
        CzysteSrodowisko srodowisko;
        stronyBezOkna(vat7v20());
        zmienne().Vat7Record = 3;
        zapiszIleVatZD(vat7v20(), 2);
        // March begins after 400 slots. The flag is its slot 72, the same place as position 70 in
        // the table above, and the count is its slot 185.
        QCOMPARE(std::as_const(zmienne().FormData)[472], "1");
        QCOMPARE(std::as_const(zmienne().FormData)[585], "2");
        QCOMPARE(ileVatZD(vat7v20()), 2);
        zmienne().FormData[585] = "99"; // more than there is room for
        QCOMPARE(ileVatZD(vat7v20()), 15);
        // The flag decides before the count: with "2" there are no notices, although 99 is still
        // stored.
        zmienne().FormData[472] = "2";
        QCOMPARE(ileVatZD(vat7v20()), 0);
        // The result counts from the start of a period: 9 here is slot 409 of March. Position 2
        // gives 0.
        QCOMPARE(miejscePodatnika(vat7v20(), 9, 2), 9);
        QCOMPARE(miejscePodatnika(vat7v20(), 2), 0);
    }
};

static const Rejestracja<Wersje> testy("wersje");
#include "wersje.moc"
