// What a host does with a year of the VAT-27 by the exported names.
#include "pomoc.h"

#include "forms/vat27/vat27.h"
#include "host/eksport.h"
#include "vat27/pola.h"

// Calls the exported VAT-27 functions by name, as a host does, and checks what they do to the year
// in zmienne().FormData, one flat array of text cells. init gives the tests a blank year and two
// pages. The tests put text into page fields or straight into cells, call a name through
// Eksporty::wywolaj, and look at the other side: the cells after a write, the fields after a read.
// Some cell numbers are literal and others come from miejsceVat27 and blokVat27, so a change to
// the layout of the year shows here.
class NazwyVat27 : public QObject {
    Q_OBJECT

    static QVariant wywolaj(const QString &nazwa, QVariantList argumenty) {
        return Eksporty::wywolaj(nazwa, argumenty);
    }
    static QVariant strona(int numer) { return QVariant::fromValue(zmienne().F[numer].get()); }

private Q_SLOTS:
    // Qt Test runs this before each data row too, so cells written by one row cannot help the next
    // one pass.
    void init() {
        FORMULARZEZMIENNE();
        zmienne().FormData = Wartosci(152000);
        for (const int ile : {92, 90})
            zmienne().F.dodaj(std::make_shared<Formularz>(ile, 2100, 2950, 800, 1123, nullptr, nullptr));
    }
    void cleanupTestCase() { FORMULARZEZMIENNE(); }

    void bloki_data() {
        QTest::addColumn<QString>("nazwa");
        QTest::addColumn<QVariantList>("przedStrona");
        QTest::addColumn<int>("miejsce"); // of the first field
        QTest::addColumn<int>("ile");
        QTest::newRow("taxpayer") << "DANEOSOBOWE" << QVariantList{1, 12} << 1 << 12;
        // One cell a month, counted from 20: May is 20 + 5 - 1 = 24.
        QTest::newRow("purpose of May") << "DANEEXT" << QVariantList{5, 20, 1} << 24 << 1;
        QTest::newRow("period of May") << "DANEDAT" << QVariantList{5} << 58 << 2;
        QTest::newRow("sheets of May") << "ZALACZNIKI" << QVariantList{5, 1} << 300 << 1;
        QTest::newRow("whom to call in May") << "DANE" << QVariantList{5, 2, 4} << 301 << 4;
        QTest::newRow("further block") << "DANEDODATKOWE" << QVariantList{2, 3, 4} << 1082 << 4;
        // March begins at 2000 + 2 * 3200 = 8400 and its second sheet 160 cells later, at 8560.
        // Nineteen rows of 4 cells make 76.
        QTest::newRow("rows of sheet 2 in March") << "WIERSZE" << QVariantList{1, 3, 2, 1, 19} << 8560 << 76;
    }
    void bloki() {
        QFETCH(QString, nazwa);
        QFETCH(QVariantList, przedStrona);
        QFETCH(int, miejsce);
        QFETCH(int, ile);
        Tablica<CPole> &pola = zmienne().F[1]->Pole;
        // Fields 13 to 92 get the texts 1 to 80, so a cell tells which field it came from.
        for (int i = 0; i < 80; ++i)
            pola[13 + i].tresc = QString::number(i + 1);
        wywolaj("VAT27WERSJA2ZAPISZ" + nazwa, przedStrona + QVariantList{strona(1), 13});
        const Wartosci &rok = std::as_const(zmienne().FormData);
        // The cells just before and just after the block must stay blank: a block of 12 gives
        // |1|12|.
        QCOMPARE(rok[miejsce - 1] + '|' + rok[miejsce] + '|' + rok[miejsce + ile - 1] + '|' +
                     rok[miejsce + ile],
                 QString("|1|%1|").arg(ile));
        // Dashes wipe the page, so a number seen below can only come from the year, and a dash
        // beside the block shows that reading kept to its edges.
        for (CPole &pole : pola)
            pole.tresc = "-";
        wywolaj("VAT27WERSJA2PRZECZYTAJ" + nazwa, przedStrona + QVariantList{strona(1), 13});
        QCOMPARE(::pola(1, {12, 13, 12 + ile, 13 + ile}), QString("-|1|%1|-").arg(ile));
    }

    void sumy() {
        int wiersz = 0;
        for (const char *kwota : {"", "12.50", "abc", " 7.5 ", "-2.00"})
            zmienne().FormData[miejsceVat27(1, 5, 1, ++wiersz) + 3] = kwota;
        zmienne().FormData[miejsceVat27(1, 5, 2, 1) + 3] = "100";
        // Blank text and abc count as zero, and spaces round a number do no harm: 12.50 + 7.5 -
        // 2.00 = 18. The last argument is the column; column 4 is the cell at offset 3.
        QCOMPARE(wywolaj("VAT27WERSJA1ZSUMUJWIERSZE", {1, 5, 1, 1, 5, 4}).toDouble(), 18.0);
        QCOMPARE(wywolaj("VAT27WERSJA1ZSUMUJWIERSZEWSZYSTKIE", {1, 5, 1, 30, 4}).toDouble(), 18.0);
        // The first cell of the month's block holds its number of sheets. While it is blank only
        // one sheet is summed; with 02 the second sheet's 100 joins in, 18 + 100 = 118.
        zmienne().FormData[blokVat27(5)] = "02";
        QCOMPARE(wywolaj("VAT27WERSJA1ZSUMUJWIERSZEWSZYSTKIE", {1, 5, 1, 30, 4}).toDouble(), 118.0);
        QCOMPARE(wywolaj("VAT27WERSJA1LICZBAZALACZNIKOW", {5}).toInt(), 2);
        QCOMPARE(wywolaj("VAT27WERSJA1LICZBAZALACZNIKOW", {6}).toInt(), 1);
        QCOMPARE(wywolaj("VAT27WERSJA1LICZBAWIERSZY", {1}).toInt(), 30);
        QCOMPARE(wywolaj("VAT27WERSJA2LICZBAWIERSZY", {1}).toInt(), 25);
        QCOMPARE(wywolaj("VAT27WERSJA2LICZBAWIERSZY", {3}).toInt(), 10);
    }

    // Twelve buyers of services: two stand on the second sheet, and whoever was there before is gone.
    void wierszeOdNowa() {
        const Wartosci &rok = std::as_const(zmienne().FormData);
        // This row lies just past the twelve new ones, so the name goes only if the update also
        // clears what follows them.
        zmienne().FormData[miejsceVat27(2, 5, 2, 3) + 1] = "dawny";
        QVariantList nazwy, nipy, kwoty;
        for (int i = 1; i <= 12; ++i) {
            nazwy << QString(" N%1 ").arg(i);
            nipy << QString::number(i);
            kwoty << i + 0.005;
        }
        wywolaj("VAT27WERSJA2AKTUALIZUJWIERSZE", {2, 5, nazwy, nipy, kwoty});
        // Ten buyers fill the first sheet, so the twelfth is row 2 of the second. His name loses
        // its outer spaces and 12.005 becomes 12.01.
        const int drugi = miejsceVat27(2, 5, 2, 2);
        QCOMPARE(rok[drugi] + '|' + rok[drugi + 1] + '|' + rok[drugi + 2] + '|' + rok[drugi + 3],
                 "|N12|12|12.01");
        QCOMPARE(rok[drugi + 5] + rok[drugi + 7], "");
    }

    // A page that a host attached gets the taxpayer, and is kept in the month.
    void ordZu_data() {
        QTest::addColumn<QString>("rodzaj");
        QTest::addColumn<QString>("nazwa");
        QTest::addColumn<QString>("pola"); // 1, 3, 4, 5, 6
        QTest::newRow("person") << "2"
                                << "Nowak, Jan, 17-05-1980"
                                << "77|Nowak|Jan|17051980|PESEL";
        // Without a surname the first name is dropped as well, but the date is still taken.
        QTest::newRow("no surname") << "2"
                                    << ", Jan, 17-05-1980"
                                    << "77|||17051980|PESEL";
        QTest::newRow("no commas") << "2"
                                   << "Nowak Jan"
                                   << "77||||PESEL";
        // A company's name may hold commas itself, so only the last one separates the number,
        // which then replaces the text in field 6.
        QTest::newRow("company") << "1"
                                 << "Nowak, Lis i spółka, 012345675"
                                 << "77|Nowak, Lis i spółka|Nowak, Lis i spółka||012345675";
    }
    void ordZu() {
        QFETCH(QString, rodzaj);
        QFETCH(QString, nazwa);
        ZmienneFormularza &z = zmienne();
        z.JestFormularz = true;
        z.FormWersja = vat27v2().rodzina->rodzaj;
        z.Pit5wersjaGlowny = 2;
        z.Vat27Record = 5;
        z.FOrdZu = std::make_shared<Formularz>(12, 2100, 2950, 800, 1123, nullptr, nullptr);
        z.FOrdZu->p(6, QString("PESEL"));
        // Field 9 is 2 for a person, whose text stands in field 11, and 1 for a company, whose
        // text stands in field 10.
        z.F[1]->p(1, QString("77")).p(9, rodzaj).p(rodzaj == "2" ? 11 : 10, nazwa);
        wywolaj("PRZEPISZVAT27_2ORDZU", {});
        QStringList wRoku;
        for (int i = 12; i < 17; ++i)
            wRoku << std::as_const(z.FormData)[blokVat27(5) + i];
        QTEST(wRoku.join('|'), "pola");
        z.FOrdZu->p(11, QString("Pomyłka"));
        wywolaj("ZMIANAVAT27_2ORDZU", {3, 11});
        QCOMPARE(z.FormData[blokVat27(5) + 17], "Pomyłka");
    }
};

static const Rejestracja<NazwyVat27> testy("nazwy");
#include "nazwy.moc"
