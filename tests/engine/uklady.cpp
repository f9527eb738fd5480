/*
 * Checks the page layouts, both those that the program has and broken ones written for the
 * purpose. Each layout from `nazwyUkladow` is built into a page, whose fields must lie within the
 * printable frame and keep clear of each other, and whose printed text must stay inside its boxes.
 * Redrawing a single field must leave the picture of the page unchanged, and the number of fields
 * is held against a fixed table. Broken layout files go into a temporary folder, and reading them
 * must throw an error that names the place. With the variable OBRAZY set, the first test also
 * fills the fields and saves pictures.
 */
#include "pomoc.h"

#include "engine/okno.h"
#include "engine/sklad.h"
#include "engine/uklad.h"
#include "engine/zmienne.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>
#include <QRegularExpression>

class Uklady : public QObject {
    Q_OBJECT
private Q_SLOTS:
    // Geometry is checked on every run, pictures are made only on request. Scale and colours are
    // set before the page is built.
    void wszystkieSiePokazuja() {
        CzysteSrodowisko srodowisko;
        // OBRAZY=folder writes a picture of each page, to be looked at.
        const QString folder = qEnvironmentVariable("OBRAZY");
        for (const QString &nazwa : nazwyUkladow()) {
            if (!folder.isEmpty()) {
                zmienne().FormSkala = qEnvironmentVariable("SKALA", "1.5").toDouble();
                // Set again for each layout, since the branches below change the colours for some
                // families and the next layout must not inherit them.
                zmienne().FormSzary = RGB(238, 202, 210);
                zmienne().FormCiemny = RGB(202, 165, 170);
                if (nazwa.contains(QRegularExpression("^VAT(12|8|9M)-"))) {
                    const OpisFormularza::Kolory zwykle;
                    zmienne().FormSzary = zwykle.szary;
                    zmienne().FormCiemny = zwykle.ciemny;
                }
                if (nazwa.startsWith("VAT7K")) {
                    zmienne().FormSzary = RGB(202, 210, 242);
                    zmienne().FormCiemny = RGB(165, 170, 204);
                }
            }
            const auto strona = nowaStrona(nazwa, nullptr, nullptr, {});
            const Tablica<CPole> &pola = std::as_const(*strona).Pole;
            // Hidden fields are left out on both sides of the comparison, as they have no place on
            // the page to defend.
            for (int i = 1; i <= pola.dlugosc(); ++i) {
                if (pola[i].typ == Typ::Ukryte)
                    continue;
                const QRectF to(pola[i].pos, pola[i].size);
                QVERIFY2(QRectF(142, 179, 1811, 2637).contains(to),
                         qPrintable(QString("%1: pole %2 poza stroną").arg(nazwa).arg(i)));
                // Looking only at earlier fields tests each pair once. Two fields may share
                // exactly the same rectangle, as alternatives for one box, but may not overlap in
                // part. Rectangles that merely touch at an edge don't intersect for QRectF.
                for (int j = 1; j < i; ++j) {
                    const QRectF inne(pola[j].pos, pola[j].size);
                    QVERIFY2(
                        pola[j].typ == Typ::Ukryte || inne == to || !inne.intersects(to),
                        qPrintable(QString("%1: pola %2 i %3 zachodzą na siebie").arg(nazwa).arg(j).arg(i)));
                }
            }
            drukWKratkach(nazwa);
            if (folder.isEmpty())
                continue;
            for (int i = 1; i <= strona->Pole.dlugosc(); ++i) {
                CPole &pole = strona->Pole[i];
                // `pola` refers to the same fields as `strona->Pole`, so this compares neighbours
                // on the page. The first of such a pair gets the text and the later one stays
                // empty.
                if (i > 1 && pole.pos == pola[i - 1].pos)
                    continue; // the code shows one of the two
                const bool kwota = pole.typ == Typ::Kwota || pole.typ == Typ::KwotaZnak;
                // The number of the field goes into amounts and texts, so a picture tells which
                // field is which: field 3 shows 1234570 as an amount.
                pole.tresc = kwota                    ? QString::number(1234567 + i)
                             : pole.typ == Typ::NIP   ? "525-244-57-67"
                             : pole.typ == Typ::Data  ? "25012020"
                             : pole.typ == Typ::Tekst ? QString("Żółtowska %1").arg(i)
                             : pole.pola              ? "12"
                                                      : "1";
            }
            // The page is drawn into this shared surface, which is also what gets saved. It is
            // made anew for each layout, to the size of that page.
            zmienne().oForm = std::make_shared<Powierzchnia>(QSize(int(strona->wX), int(strona->wY)));
            Powierzchnia okno(QSize(int(strona->wX) + 60, int(strona->wY) + 80));
            strona->Rysuj(okno, {-20, -40}, QSizeF(strona->wX + 60, strona->wY + 60), true);
            zmienne().oForm->obraz().save(folder + '/' + nazwa + ".png");
        }
    }

    // The mouse and the keyboard draw single fields: what is printed around them stays.
    void polaNieNiszczaDruku() {
        CzysteSrodowisko srodowisko;
        for (const QString &nazwa : nazwyUkladow()) {
            const auto strona = nowaStrona(nazwa, nullptr, nullptr, {});
            zmienne().oForm = std::make_shared<Powierzchnia>(QSize(int(strona->wX), int(strona->wY)));
            Powierzchnia okno(QSize(int(strona->wX) + 60, int(strona->wY) + 80));
            strona->Rysuj(okno, {-20, -40}, QSizeF(strona->wX + 60, strona->wY + 60), true);
            // A deep copy, so that drawing the fields later can't alter the picture they are
            // compared with.
            const QImage przedtem = zmienne().oForm->obraz().copy();
            // The comparison follows each single field, so the message can name the one that
            // spoiled the print. Drawing has to stand between `FormBegin` and `FormEnd`.
            for (int i = 1; i <= strona->Pole.dlugosc(); ++i) {
                strona->FormBegin();
                strona->RysujPoleEx(i, false, true);
                strona->FormEnd();
                QVERIFY2(zmienne().oForm->obraz() == przedtem,
                         qPrintable(QString("%1: pole %2").arg(nazwa).arg(i)));
            }
        }
    }

    // Stored years keep values by field number, so a page never gains or loses one.
    void liczbaPol() {
        CzysteSrodowisko srodowisko;
        // The key is the layout's name without its page number, the list holds the number of
        // fields on page 1, 2 and so on.
        const std::map<QString, QList<int>> strony = {
            {"VAT7-14", {59, 32}},    {"VAT7-15", {61, 33}},    {"VAT7-16", {62, 33}},
            {"VAT7-17", {63, 33}},    {"VAT7-18", {35, 33, 8}}, {"VAT7-19", {35, 33, 6}},
            {"VAT7-20", {35, 33, 7}}, {"VAT7-21", {35, 18}},    {"VAT7D-5", {55, 39}},
            {"VAT7D-6", {61, 40}},    {"VAT7D-7", {62, 40}},    {"VAT7D-8", {63, 40}},
            {"VATZD-1", {8, 58}},     {"VATZZ-2", {21}},        {"VATZT-2", {21}},
            {"ORDZU-2", {12}},        {"ORDZU-3", {12}},        {"ORDZU-2-2012", {16}},
            {"VATUE-3", {86, 71}},    {"VATUE-4", {87, 68}},    {"VATUE-5", {87, 92}},
            {"VATUEA-3", {106, 144}}, {"VATUEB-3", {106, 144}}, {"VATUEC-2", {77, 99}},
            {"VATUEK-3", {76, 80}},   {"VATUEK-4", {76, 80}},   {"VATUEK-5", {100, 80}},
            {"VAT27-1", {92, 90}},    {"VAT27-2", {92, 70}},    {"VAT12-1", {34}},
            {"VAT12-2", {26}},        {"VAT12-3", {26}},        {"VAT12-4", {27}},
        };
        // "VAT7-14-2" is split into "VAT7-14" and 2, which picks the second number, 32. For a page
        // beyond the list `value` gives 0, so an added page fails until it is entered here.
        // Layouts whose key isn't in the table are passed over.
        for (const QString &nazwa : nazwyUkladow())
            if (const auto ten = strony.find(nazwa.section('-', 0, -2)); ten != strony.end())
                QVERIFY2(polaUkladu(nazwa).dlugosc() == ten->second.value(nazwa.section('-', -1).toInt() - 1),
                         qPrintable(QString("%1: pól %2").arg(nazwa).arg(polaUkladu(nazwa).dlugosc())));
    }

    void zlyPlik_data() {
        QTest::addColumn<QString>("tresc");
        QTest::addColumn<QString>("blad");
        const QString f = "formularz A (1) 1/1\n";
        QTest::newRow("row") << f + "kwota Razem | 10\ngwota Razem | 11\n"
                             << "ZLY.txt:3: nieznany rodzaj wiersza";
        QTest::newRow("field") << f + "pola\n  1. Rok = rokk\n"
                               << "ZLY.txt:2: nieznany rodzaj pola";
        QTest::newRow("garbage after a field") << f + "pola\n  1. Rok = rok ?\n"
                                               << "ZLY.txt:3: niezrozumiały";
        QTest::newRow("box without a row") << "  1. Rok = rok\n"
                                           << "ZLY.txt:1: kratka bez wiersza";
        QTest::newRow("box after an order") << f + "podstawa DOBRY\nzamiast 10\n  1. Rok = rok\n"
                                            << "ZLY.txt:4: kratka bez wiersza";
        QTest::newRow("no code") << "kwota Razem | 10\n"
                                 << "ZLY.txt:1: brak kodu";
        QTest::newRow("two fields, one number") << f + "kwota A | 10 #7\nkwota B | 11 #7\n"
                                                << "ZLY.txt:3: pole 7";
        QTest::newRow("field number") << f + "kwota A | 10 #5000\n"
                                      << "ZLY.txt:2: za duży numer";
        QTest::newRow("endless fields") << f + "ukryte 1 2000000000\n"
                                        << "ZLY.txt:2: za duży numer";
        QTest::newRow("endless table") << f + "tabela 2000000000\n  A = tekst 100%\n"
                                       << "ZLY.txt:2: tabela";
        // 60% and 60% make 120% of the width.
        QTest::newRow("wider than the page") << f + "pola\n  A = rok 60%\n  B = rok 60%\n"
                                             << "ZLY.txt:2: kratki";
        QTest::newRow("repeated nothing") << f + "kwota A | 10\npowtorz 3 2\n"
                                          << "ZLY.txt:3: nie wiadomo, co powtórzyć";
        QTest::newRow("higher than the page") << f + "pola 2000\n  A = tekst\npola 2000\n  B = tekst\n"
                                              << "ZLY.txt:4: wiersz nie mieści się";
        QTest::newRow("no room") << f + "pola\n  = rok 1%\n  B = rok\n"
                                 << "ZLY.txt:2: za mało miejsca";
        QTest::newRow("one choice") << f + "pola\n  A = wybor(tak)\n"
                                    << "ZLY.txt:2: wybór";
        QTest::newRow("unknown row to replace") << f + "podstawa DOBRY\nzamiast 99\n"
                                                << "ZLY.txt:3: nie ma wiersza 99";
        // The text is saved as ZLY.txt, so this layout names itself as its base.
        QTest::newRow("based on itself") << f + "podstawa ZLY\n"
                                         << "ZLY.txt:2: układy opierają się";
        // A base may be given by name only, not by a path, even though ../DOBRY would lead out of
        // the folder of layouts.
        QTest::newRow("another folder") << f + "podstawa ../DOBRY\n"
                                        << "zła nazwa układu";
        QTest::newRow("too large") << QString(300'000, '\n') << "za duży";
    }
    void zlyPlik() {
        CzysteSrodowisko srodowisko;
        // From here on layouts are read from the temporary folder, so the real ones play no part.
        host().KatalogRdzenia = srodowisko.folder.path();
        QVERIFY(QDir(srodowisko.folder.path()).mkdir("uklady"));
        QFETCH(QString, tresc);
        QFETCH(QString, blad);
        const QString folder = srodowisko.folder.path() + "/uklady/";
        QVERIFY(zapiszPlik(folder + "DOBRY.txt", "formularz A (1) 1/1\nkwota Razem | 10\n"));
        QVERIFY(zapiszPlik(folder + "ZLY.txt", tresc.toUtf8()));
        // A sound file is read first: it shows that the folder is found, so the error that follows
        // comes from the text of ZLY.
        QCOMPARE(polaUkladu("DOBRY").dlugosc(), 1);
        try {
            polaUkladu("ZLY");
            QFAIL("zły układ przyjęty");
        } catch (const std::runtime_error &e) {
            // The message is decoded from UTF-8 because the expected parts contain Polish letters.
            QVERIFY2(QString::fromUtf8(e.what()).contains(blad), e.what());
        }
    }

private:
    // Print stays within its box: no line of it runs over the edge of one.
    void drukWKratkach(const QString &nazwa) {
        const Uklad u = zlozUklad(czytajPlikUkladu(nazwa));
        for (const Druk &d : u.druk) {
            // The text is measured at ten times its size and the width divided by ten, which makes
            // any rounding in the measurement ten times smaller.
            Czcionka pismo = pismoPola(d.wysokosc * 10);
            pismo.gruba = d.gruby;
            const QRectF napis(d.linia, QSizeF(szerokoscTekstu(d.tekst, pismo) / 10, d.wysokosc * 0.6));
            const QString co = QString("%1: \"%2\"").arg(nazwa, d.tekst);
            QVERIFY2(QRectF(142, 179, 1811, 2637).contains(napis), qPrintable(co + " wychodzi poza stronę"));
            // A box has to hold the text whole or not meet it at all. Text outside all boxes is
            // allowed, as long as it is within the page frame.
            for (const Prostokat &p : u.prostokaty)
                QVERIFY2(!p.gdzie.intersects(napis) || p.gdzie.contains(napis),
                         qPrintable(co + " wychodzi poza kratkę"));
        }
    }
};

static const Rejestracja<Uklady> uklady("uklady");
#include "uklady.moc"
