// Drawing, judged by the pixels it leaves.
#include "pomoc.h"

#include "engine/bloki.h"
#include "engine/zmienne.h"
#include "host/eksport.h"

// Each test builds a page with nowa, draws it on the shared surface zmienne().oForm and reads the
// pixels back. Positions are given in form units and converted by piksel, so the same expectations
// hold at different zooms.
class Rysowanie : public QObject {
    Q_OBJECT

    std::optional<CzysteSrodowisko> srodowisko;
    std::shared_ptr<Formularz> strona;

    // Sets the zoom and replaces both the surface and the page, so a test may call it repeatedly.
    // Sizes are rounded up to keep the last partial pixel: at 1.5 the height 1684.5 gives 1685
    // rows. Fields are stored from number 1.
    void nowa(double skala, const std::vector<CPole> &pola = {}) {
        zmienne().FormSkala = skala;
        zmienne().oForm =
            std::make_shared<Powierzchnia>(QSize(int(std::ceil(800 * skala)), int(std::ceil(1123 * skala))));
        strona = std::make_shared<Formularz>(int(pola.size()), 2100, 2950, 800, 1123, nullptr, nullptr);
        for (size_t i = 0; i < pola.size(); ++i)
            strona->Pole[int(i) + 1] = pola[i];
    }
    // The pixel of a point in form units.
    QPoint piksel(double x, double y) const {
        // Form y grows upwards and image rows grow downwards, hence the subtraction. At zoom 1 the
        // point (300, 1500) gives column 114 and, from 1123 - 1 - 571, row 551.
        return {int(x * strona->wX / strona->pX),
                zmienne().oForm->obraz().height() - 1 - int(y * strona->wY / strona->pY)};
    }
    QColor barwa(double x, double y) const { return zmienne().oForm->obraz().pixelColor(piksel(x, y)); }
    // The part of the page that is drawn on, pixels.
    QRect zamalowane() const {
        // Starts as a null rectangle and grows by one pixel at a time, so a blank page yields an
        // empty result of height 0.
        QRect razem;
        const QImage &obraz = zmienne().oForm->obraz();
        for (int y = 0; y < obraz.height(); ++y) {
            // Reading a row as QRgb needs an image with 32 bits a pixel; opaque white is taken for
            // bare paper.
            const auto *linia = reinterpret_cast<const QRgb *>(obraz.constScanLine(y));
            for (int x = 0; x < obraz.width(); ++x)
                if (linia[x] != 0xffffffff)
                    razem |= QRect(x, y, 1, 1);
        }
        return razem;
    }
    // The window surface is thrown away; what the tests look at is the page image behind it.
    void rysuj(int pole, bool kursor = false) {
        Powierzchnia okno({900, 700});
        strona->RysujPole(okno, {5, 5}, {800, 600}, pole, kursor);
    }

private Q_SLOTS:
    void init() { srodowisko.emplace(); }
    void cleanup() {
        // The page goes before the environment in which it was made.
        strona.reset();
        srodowisko.reset();
    }

    void tekstZostajeWPolu_data() {
        QTest::addColumn<BudowaPola>("pole");
        const QString dlugi =
            "Przedsiębiorstwo Produkcyjno-Handlowo-Usługowe ŻÓŁTOWSKA i Wspólnicy Spółka komandytowa";
        const std::vector<Opcja> opcje{{{}, dlugi}};
        const auto przypadek = [](const char *nazwa, BudowaPola pole) {
            pole.pos = {300, 1500};
            // Rows that name no size get a box one line high; the copy taken by value leaves the
            // row's own description alone.
            if (pole.size.isEmpty())
                pole.size = {500, 50};
            QTest::newRow(nazwa) << pole;
        };
        przypadek("one line", {.tresc = dlugi});
        przypadek("amount", {.tresc = "123456789012345.67", .typ = Typ::Kwota, .dl = -1});
        przypadek("several lines", {.size = {500, 300}, .tresc = dlugi.repeated(2)});
        przypadek("struck text", {.tresc = dlugi, .typ = Typ::Znak, .dl = 1});
        przypadek("option in one line", {.typ = Typ::Lista, .opcje = opcje, .opcjeDzielLinie = false});
        przypadek("option in lines", {.size = {500, 100}, .typ = Typ::Lista, .opcje = opcje});
        // Thirteen wide letters in 500 units leave about 38.5 units for a cell.
        przypadek("cells", {.tresc = "WWWWWWWWWWWWW", .dl = 13, .pola = true});
    }
    void tekstZostajeWPolu() {
        QFETCH(BudowaPola, pole);
        // Letter sizes round differently at each zoom, so a text that fits at 1.0 may still stick
        // out at 1.5.
        for (const double skala : {1.0, 1.5, 3.0}) {
            nowa(skala, {CPole(pole)});
            strona->FormBegin();
            strona->RysujPoleEx(1, false, false);
            const QRect slady = zamalowane();
            QVERIFY(!slady.isEmpty());
            // Rounded letters may touch the pixel beside their box.
            const QRect kratka(piksel(300, 1500 + pole.size.height()), piksel(300 + pole.size.width(), 1500));
            // At zoom 1 a box of 500 by 50 covers columns 114 to 304 and rows 532 to 551. The
            // message tells by how many pixels the traces differ from it.
            QVERIFY2(kratka.adjusted(-1, -1, 1, 1).contains(slady),
                     qPrintable(QString("zoom %1: %2,%3 %4x%5")
                                    .arg(skala)
                                    .arg(slady.x() - kratka.x())
                                    .arg(slady.y() - kratka.y())
                                    .arg(slady.width() - kratka.width())
                                    .arg(slady.height() - kratka.height())));
        }
    }

    void linieTekstu() {
        const auto linie = [](const QString &tekst, double szerokosc) {
            QStringList wynik;
            // A line's start is counted from 1, while mid counts from 0.
            for (const LiniaTekstu &l : zlozWLinie(tekst, {szerokosc, 500}, 20).linie)
                wynik << tekst.mid(l.od - 1, l.ile);
            return wynik;
        };
        // The width ends in the middle of the second word, so that word has to move down whole
        // instead of being cut where the room runs out.
        const double miejsca = szerokoscTekstu("Treść uzasadn", pismoPola(20));
        QCOMPARE(linie("Treść uzasadnienia\rkorekty", miejsca),
                 QStringList({"Treść ", "uzasadnienia\r", "korekty"}));
        // A \r closes its line and belongs to it, so two in a row leave a line holding nothing
        // else. A word too long for a line of its own is split, as there is no space to break at.
        QCOMPARE(linie("Treść\r\rUzasadnienie1234", miejsca),
                 QStringList({"Treść\r", "\r", "Uzasadnienie", "1234"}));
        // When not even one character fits, the result has no lines at all.
        QCOMPARE(linie("W", 1), QStringList());

        // A long name stays within its cell.
        const QSizeF kratka(160, 40);
        const TekstWLiniach nazwa = zlozWLinie(QString("Przedsiębiorstwo ").repeated(6), kratka, 15);
        QVERIFY(double(nazwa.linie.size()) * nazwa.odstep <= kratka.height() + 5);
        // The name has 17 characters with its space, 102 in six copies. The last line must end
        // just past them, at 103, which shows that the text was fitted without dropping its end.
        QCOMPARE(nazwa.linie.back().od + nazwa.linie.back().ile, 6 * 17 + 1);
    }

    void ramkaEdytowanego_data() {
        QTest::addColumn<bool>("kursor");
        QTest::addColumn<bool>("editable");
        QTest::addColumn<int>("sumator");
        QTest::addColumn<bool>("podglad");
        QTest::addColumn<int>("kolor");
        QTest::newRow("edited") << true << true << 0 << false << 5;
        // The colour depends on three things: a field that cannot be edited, or a preview, gives
        // 3; otherwise a non-zero sumator gives 2 and a plain field 5. Without the caret the frame
        // turns to 0.
        QTest::newRow("summed up on a sheet") << true << true << 2 << false << 2;
        QTest::newRow("computed") << true << false << 2 << false << 3;
        QTest::newRow("preview") << true << true << 2 << true << 3;
        QTest::newRow("left") << false << true << 2 << false << 0;
    }
    void ramkaEdytowanego() {
        QFETCH(bool, kursor);
        QFETCH(bool, editable);
        QFETCH(int, sumator);
        QFETCH(bool, podglad);
        QFETCH(int, kolor);
        nowa(1, {CPole({.pos = {300, 1500}, .size = {500, 50}, .editable = editable, .sumator = sumator})});
        rysuj(1, true); // the frame of before is painted away
        // Switched on only after the first drawing, so the preview row also has to repaint a frame
        // of another colour.
        zmienne().FormTylkoPodglad = podglad;
        rysuj(1, kursor);
        // The point lies 10 units left of the field, at half its height: the frame runs outside
        // the box.
        QCOMPARE(barwa(290, 1525), kolorQt(kolor));
    }

    // Screens of density 1.25 or 1.75 have no whole pixel for every unit.
    void poleLezyTamGdzieNaStronie() {
        for (const double gestosc : {1.0, 1.25, 1.75}) {
            // Starts of 300, 301 and 302 units fall at 114.29, 114.67 and 115.05 pixels, so the
            // fields meet rounding at different fractions.
            nowa(1, {CPole({.pos = {300, 1500}, .size = {633, 50}, .tresc = "Żółtowska", .typ = Typ::Tekst}),
                     CPole({.pos = {301, 1400}, .size = {634, 50}, .tresc = "3", .typ = Typ::Wybor, .dl = 5}),
                     CPole({.pos = {302, 1300}, .size = {635, 50}, .tresc = "25012020", .typ = Typ::Data})});
            // Replaces the surface from nowa, which has no density given.
            zmienne().oForm = std::make_shared<Powierzchnia>(QSize(800, 1123), gestosc);
            strona->x = 7;
            strona->y = 207;
            Powierzchnia okno({900, 700}, gestosc);
            strona->Rysuj(okno, {5, 5}, {800, 600}, true);
            const QImage przedtem = okno.obraz().copy();
            for (int i = 1; i <= 3; ++i) {
                // Redrawing one field over the finished page must change no pixel; otherwise the
                // field would jump whenever it is refreshed alone.
                strona->RysujPole(okno, {5, 5}, {800, 600}, i, false);
                QVERIFY2(okno.obraz() == przedtem, qPrintable(QString("%1, %2").arg(gestosc).arg(i)));
            }
        }
    }

    void kwadratyWyboru() {
        const QColor pelny = kolorQt(1), pusty = Qt::white;
        // Only 1 to 5 name a box; -1, 7 and an empty text leave them all unmarked.
        for (const auto &[tekst, wybrany] : {std::pair("3", 3), {"-1", 0}, {"", 0}, {"7", 0}}) {
            nowa(
                1,
                {CPole({.pos = {300, 1500}, .size = {800, 40}, .tresc = tekst, .typ = Typ::Wybor, .dl = 5})});
            strona->FormBegin();
            strona->RysujPoleEx(1, false, false);
            for (int i = 1; i <= 5; ++i) {
                // Five boxes share 800 units in four steps of 200, so their centres lie at 300,
                // 500, 700, 900 and 1100. The outline is 20 units to the left of a centre.
                QCOMPARE(barwa(300 + 200 * (i - 1), 1520), i == wybrany ? pelny : pusty);
                QCOMPARE(barwa(280 + 200 * (i - 1), 1520), pelny); // every box has its outline
            }
        }
        // Onto a form printed before goes the mark alone.
        nowa(1, {CPole({.pos = {300, 1500}, .size = {800, 40}, .tresc = "2", .typ = Typ::Wybor, .dl = 5})});
        strona->FormBegin();
        strona->DrukujPole(1);
        // Box 2 is centred on 500, so its mark must stay within 480 to 520; an outline of a
        // neighbour would widen the painted area and fail.
        QVERIFY(QRect(piksel(480, 1540), piksel(520, 1500)).adjusted(-1, -1, 1, 1).contains(zamalowane()));
    }

    void grubeLinie() {
        const auto grubosc = [this](double skala, std::optional<bool> wybor) {
            nowa(skala);
            zmienne().FormGrubeLinie = wybor;
            strona->FormBegin();
            strona->Linia({300, 1500}, {800, 1500});
            return zamalowane().height();
        };
        // An unset choice gives thin lines even at a zoom large enough for thick ones.
        QCOMPARE(grubosc(1.5, {}), 1);
        QCOMPARE(grubosc(1.25, true), 1); // the page is too small for them
        QCOMPARE(grubosc(1.3, true), 3);
    }

    void opcje() {
        nowa(1);
        const std::vector<Opcja> kody{{1, "jeden"}, {2, "dwa"}, {5, "pięć"}}, teksty{{{}, "a"}, {{}, "b"}};
        // With codes, the text is looked up among them: "5" is the third option, and an unknown
        // code falls back to the first.
        for (const auto &[tekst, indeks] : {std::pair("5", 3), {"3", 1}, {"", 1}, {"abc", 1}})
            QCOMPARE(strona->UstalIndeksOpcji(tekst, kody), indeks);
        // Without codes the text is itself the index, held within the list: a number beyond 32
        // bits gives the last option, a negative one the first.
        for (const auto &[tekst, indeks] : {std::pair("2", 2), {"99999999999", 2}, {"-4", 1}})
            QCOMPARE(strona->UstalIndeksOpcji(tekst, teksty), indeks);
        // The index is held in range first, so 9 gives the last code, 5, and 0 the first, 1.
        // Options without codes return the index.
        QCOMPARE(strona->UstalOpcjeZIndeksu(9, kody), 5);
        QCOMPARE(strona->UstalOpcjeZIndeksu(0, kody), 1);
        QCOMPARE(strona->UstalOpcjeZIndeksu(2, teksty), 2);
    }

    void naPapierze_data() {
        QTest::addColumn<QRectF>("obszar");
        QTest::addColumn<QRectF>("miejsce"); // offset and size of the page, device units
        QTest::newRow("one page a sheet")
            << QRectF(0, 0, 2110, 2960) << QRectF(165.7857, 200.6780, 2446.5952, 3311.1864);
        // Too wide: W becomes 2960 * 2100 / 2950 = 2107.1186.
        QTest::newRow("wide") << QRectF(0, 0, 3000, 2960) << QRectF(165.5593, 200.6780, 2443.2542, 3311.1864);
        // The width is 2025.6 * 2435 / 2100 = 2348.7314. The offset is 2025.6 * 165 / 2100 =
        // 159.1543 less the area's start, 2194.4; being subtracted when drawing, a negative offset
        // moves the page right.
        QTest::newRow("right half of a folded sheet")
            << QRectF(2194.4, 0, 2025.6, 2960) << QRectF(-2035.2457, 200.6780, 2348.7314, 3311.1864);
    }
    void naPapierze() {
        QFETCH(QRectF, obszar);
        QFETCH(QRectF, miejsce);
        nowa(1, {CPole({.pos = {300, 1500}, .size = {500, 50}})});
        Formularz &f = *strona;
        f.aktPole = 1;
        f.x = 30;
        QRectF rysowana;
        // The background callback catches the geometry while printing is under way, since Drukuj
        // puts the screen values back before it returns.
        f.Tlo = [&](Formularz &s) { rysowana = {s.x, s.y, s.wX, s.wY}; };
        QImage kartka(10, 10, QImage::Format_RGB32);
        QPainter malarz(&kartka);
        // The image is tiny because only the computed geometry matters; the surface is told that
        // the sheet measures 2110 by 2960.
        Powierzchnia papier(malarz, {0, 0, 10, 10}, {2110, 2960});
        const auto porownaj = [&](QRectF oczekiwana) {
            f.Drukuj(papier, obszar);
            const QPointF rog = rysowana.topLeft() - oczekiwana.topLeft();
            const QSizeF rozmiar = rysowana.size() - oczekiwana.size();
            QVERIFY(std::abs(rog.x()) + std::abs(rog.y()) < 0.001);
            QVERIFY(std::abs(rozmiar.width()) + std::abs(rozmiar.height()) < 0.001);
        };
        porownaj(miejsce);
        zmienne().DrukarkaMarginesF = {10, 20, 30, 40}; // top, right, bottom, left
        // The offsets shrink by the left and bottom margins, as y is measured from the bottom. The
        // size loses both sides: 40 + 20 = 60 across and 10 + 30 = 40 in height.
        porownaj({miejsce.x() - 40, miejsce.y() - 30, miejsce.width() - 60, miejsce.height() - 40});
        QCOMPARE(f.aktPole, 0); // no caret on paper
        QCOMPARE(QRectF(f.x, f.y, f.wX, f.wY), QRectF(30, 2950, 800, 1123));
    }

    // The host builds a page with the blocks of one of the families.
    void blokiIdentyfikatorow_data() {
        QTest::addColumn<QString>("rodzina");
        QTest::addColumn<int>("bloki");
        QTest::addColumn<double>("nizej");
        QTest::addColumn<QPointF>("ostatnie"); // place of the last block's choice
        QTest::addColumn<QString>("osoba");
        QTest::newRow("taxpayer") << "_1" << 1 << 80.0 << QPointF(175, 965) << "podatnika";
        // A block is 80 units high, so the second choice lies at 965 - 80 = 885. Placed beside the
        // first it keeps 965, and the pair takes up only 80.
        QTest::newRow("spouse below") << "_2" << 2 << 160.0 << QPointF(175, 885) << "małżonka";
        QTest::newRow("entities") << "_2PODMIOTY" << 2 << 160.0 << QPointF(175, 885) << "podmiotu 2";
        QTest::newRow("spouse beside") << "_2_ZAL" << 2 << 80.0 << QPointF(1058, 965) << "małżonka";
    }
    void blokiIdentyfikatorow() {
        QFETCH(QString, rodzina);
        QFETCH(int, bloki);
        QFETCH(double, nizej);
        QFETCH(QPointF, ostatnie);
        QFETCH(QString, osoba);
        nowa(1);
        const QVariant ta = QVariant::fromValue(strona.get());
        // The call writes the new Y and the next free field number back into this list, which is
        // why it is a named variable.
        QVariantList dodaj{ta, 1000.0, 1, false};
        Eksporty::wywolaj("FORMULARZDODAJPOLADANYCHNIPPESEL" + rodzina, dodaj);
        QCOMPARE(dodaj[1].toDouble(), 1000 - nizej);
        QCOMPARE(dodaj[2].toInt(), 1 + 3 * bloki);
        // A block has three fields with the choice first, so the last block's choice is field 1
        // for one block and field 4 for two.
        const CPole &wybor = strona->Pole[3 * bloki - 2];
        QCOMPARE(wybor.pos, ostatnie);
        QCOMPARE(wybor.editable, bloki == 1); // the flag is that of the second person
        QVERIFY(wybor.aNiepotrzebneSkreslic.last().endsWith(' ' + osoba));

        strona->FormBegin();
        QVariantList ramki{ta, 1000.0, 0};
        Eksporty::wywolaj("FORMULARZWYSWIETLNIPPESEL" + rodzina, ramki);
        QCOMPARE(ramki[1].toDouble(), 1000 - nizej);
        QCOMPARE(ramki[2].toInt(), bloki);
        // The lowest frame line must lie exactly at the returned Y: for 920 that is row 1123 - 1 -
        // 350 = 772.
        QCOMPARE(zamalowane().bottom(), piksel(0, 1000 - nizej).y());
    }
};

static const Rejestracja<Rysowanie> rysowanie("rysowanie");
#include "rysowanie.moc"
