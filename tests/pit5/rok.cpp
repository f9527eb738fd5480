/*
 * Writes the books of two companies for 2020, has the tax forms computed from them and compares
 * each month with sums known beforehand. ksiegi stores the books, pokazOkres fills or shows a
 * month, and porownaj reads the fields of the shown month from the global pages. The same rows
 * serve after filling, after filling two months again and after reopening; cut to their last two
 * figures, they serve for the simplified sheet.
 */
#include "firmy.h"

#include "engine/okno.h"
#include "forms/pit5/okno.h"
#include "forms/pit5/okres.h"

// A whole year, worked out by hand from the law: a joinery that pays VAT, half of a boatyard that doesn't,
// and half of a flat. In June timber is counted, from July on the part in the boatyard is smaller, August
// brings a loss.
class RokPodatnika : public QObject {
    Q_OBJECT
private Q_SLOTS:
    // January by the scale: 12,272.74 + 900.28 - 915.46 gives the base 12,258; 17% less 525.12 is
    // 1,558.74, and 312.02 of health contributions leave 1,247. In July the base passes 85,528:
    // 14,539.76 plus 32% of 6,182 is 16,518.00. From August the tax is below what has been paid,
    // so nothing is due until November, when 18,681.52 - 3,432.22 - 14,334 leaves 915.
    void miesiace_data() {
        QTest::addColumn<bool>("liniowy");
        QTest::addColumn<QStringList>("rok");
        // Since January: revenue, costs and income of business, income of the flat, social contributions, the
        // base, its tax, health contributions; then the advances paid before, and the month's own.
        QTest::newRow("by the scale")
            << false
            << QStringList{
                   "24600.00 12327.26 12272.74 900.28 915.46 12258 1558.74 312.02 0 1247",
                   "49300.00 24654.52 24645.48 1800.55 1830.92 24615 3659.43 624.04 1247 1788",
                   "74100.00 36981.78 37118.22 2400.83 2746.38 36773 5726.29 936.06 3035 1755",
                   "99000.00 49309.04 49690.96 3301.10 3661.84 49330 7860.98 1248.08 4790 1823",
                   "124000.00 61636.30 62363.70 4201.38 4577.30 61988 10012.84 1560.10 6613 1840",
                   "149100.00 67963.56 81136.44 4801.65 5492.76 80445 13150.53 1872.12 8453 2825",
                   "172095.00 79678.30 92416.70 5701.93 6408.22 91710 16518.00 2184.14 11278 3056",
                   "195190.00 130392.66 64797.34 6602.20 7323.68 64076 10367.80 2496.16 14334 0",
                   "218385.00 142107.40 76277.60 7202.48 8239.14 75241 12265.85 2808.18 14334 0",
                   "241680.00 153822.13 87857.87 8102.75 9154.60 86806 14948.72 3120.20 14334 0",
                   "265075.00 165536.87 99538.13 9003.03 10070.06 98471 18681.52 3432.22 14334 915",
                   "288570.00 177251.60 111318.40 9603.30 10985.52 109936 22350.32 3744.24 15249 3357"};
        // The flat's income is missing from these rows, as it isn't taxed here. January's base is
        // 12,272.74 - 915.46, or 11,357; 19% is 2,157.83, less 312.02 is 1,846. November's
        // 13,566.70 is still below the 14,157 paid, so December is the first month after July with
        // an advance.
        QTest::newRow("at the flat rate")
            << true
            << QStringList{"24600.00 12327.26 12272.74 915.46 11357 2157.83 312.02 0 1846",
                           "49300.00 24654.52 24645.48 1830.92 22815 4334.85 624.04 1846 1865",
                           "74100.00 36981.78 37118.22 2746.38 34372 6530.68 936.06 3711 1884",
                           "99000.00 49309.04 49690.96 3661.84 46029 8745.51 1248.08 5595 1902",
                           "124000.00 61636.30 62363.70 4577.30 57786 10979.34 1560.10 7497 1922",
                           "149100.00 67963.56 81136.44 5492.76 75644 14372.36 1872.12 9419 3081",
                           "172095.00 79678.30 92416.70 6408.22 86008 16341.52 2184.14 12500 1657",
                           "195190.00 130392.66 64797.34 7323.68 57474 10920.06 2496.16 14157 0",
                           "218385.00 142107.40 76277.60 8239.14 68038 12927.22 2808.18 14157 0",
                           "241680.00 153822.13 87857.87 9154.60 78703 14953.57 3120.20 14157 0",
                           "265075.00 165536.87 99538.13 10070.06 89468 16998.92 3432.22 14157 0",
                           "288570.00 177251.60 111318.40 10985.52 100333 19063.27 3744.24 14157 1162"};
    }
    void miesiace() {
        QFETCH(bool, liniowy);
        QFETCH(QStringList, rok);
        const Biuro biuro;
        ksiegi(liniowy);
        const OpisPit5 &opis = liniowy ? formularzPit5L() : formularzPit5();
        QVERIFY(otworzPit5(opis));
        // The first flag takes in the months before December, so one call fills the whole year.
        pokazOkres(opis, 12, 1, ZakresAktualizacji{true, true, true});
        porownaj(opis, rok);
        // Back to January and July, each filled once more: the other months stay as they are.
        for (int m : {1, 7})
            pokazOkres(opis, m, 1, ZakresAktualizacji{false, true, true});
        porownaj(opis, rok);
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
        // After reopening, the comparison is with what was stored, not with what the pages still
        // held.
        QVERIFY(otworzPit5(opis));
        porownaj(opis, rok);
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());

        // The simplified sheet asks for the same advances.
        const OpisPit5 &prosty = liniowy ? prostyPit5L() : prostyPit5();
        QVERIFY(otworzPit5(prosty));
        pokazOkres(prosty, 12, 1, ZakresAktualizacji{true, true, true});
        // This shortens rok itself, so it has to come after the comparisons that need whole rows.
        for (QString &miesiac : rok)
            miesiac = miesiac.section(' ', -2);
        porownaj(prosty, rok);
        QVERIFY(ZAMKNIJFORMULARZJAKJEST());
    }

private:
    static void ksiegi(bool liniowy) {
        // FP goes into the costs: January's 12,327.26 is 11,000.37 + 1,250.05 + 76.84.
        const QString zus = "<ZUS><SKLADKI OD='2020-01' DO='2020-12' SPOLECZNE='915.46' ZDROWOTNE='312.02' "
                            "FP='76.84'/></ZUS>";
        FirmaProbna stolarnia({}, {{"NAZWAPELNA", "Stolarnia"}, {"NIP", "1"}, {"WVAT", true}}),
            szkutnia("szkutnia", {{"NAZWAPELNA", "Szkutnia"}, {"NIP", "2"}});
        stolarnia.wspolnik({{"NIP", "5"},
                            {"UDZIAL01..12", 100},
                            {"POD_LIN", liniowy},
                            {"SKLADKI", true},
                            {"FP_PIT", true},
                            {"ZUS_WSP", zus},
                            {"NANIPE", "5"},
                            {"NAUDZ01..12E", 50}});
        // The same NIP in both companies makes this one person, whose shares add up on one form.
        // The contributions are entered with the joinery alone and so count once.
        szkutnia.wspolnik({{"NIP", "5"}, {"UDZIAL01..06", 50}, {"UDZIAL07..12", 25.5}});
        stolarnia.dodaj("INWENT",
                        {{"MIESIAC", 1}, {"PODLEGA", true}, {"PIERWSZA", true}, {"WARTOSC", 20000}});
        for (int m = 1; m <= 12; ++m) {
            const double netto = 20000 + 100 * m;
            // PODLEGA is set for June alone: 26,000 against the opening 20,000 takes 6,000 off the
            // costs, which grow by 6,327.26 instead of 12,327.26.
            stolarnia.dodaj("INWENT", {{"PODLEGA", m == 6}, {"WARTOSC", 26000}});
            // The joinery's revenue is the net amount: January's 24,600 is 20,100 and half of the
            // boatyard's 9,000.
            stolarnia.dodaj("DZIENNIK", {{"DATA", QDate(2020, m, 5)},
                                         {"KSIEGA", 7},
                                         {"REJESTR", 1},
                                         {"NETTO22", netto},
                                         {"BRUTTO", netto * 1.23}});
            stolarnia.dokument(m, 10, m == 8 ? 50000 : 11000.37).dokument(m, 0, 1800.55, 1);
            szkutnia.dokument(m, 7, 9000).dokument(m, 13, 2500.1);
            // Costs of the flat: by March 5,401.65 - 600 is 4,801.65, and half of it 2,400.83.
            if (m % 3 == 0)
                stolarnia.dokument(m, 0, 600, 2);
        }
    }

    static void porownaj(const OpisPit5 &opis, const QStringList &rok) {
        using Pola = std::initializer_list<std::pair<int, int>>; // page, field
        // The order of the fields is that of the figures in a row, so both have to change
        // together.
        const Pola skala{{1, 17}, {1, 18}, {1, 19}, {1, 23}, {2, 1},
                         {2, 15}, {2, 16}, {2, 17}, {3, 2},  {3, 16}},
            liniowy{{1, 17}, {1, 18}, {1, 19}, {1, 22}, {2, 3}, {2, 4}, {2, 5}, {2, 7}, {2, 21}},
            prosty{{1, 23}, {1, 24}};
        for (int m = 1; m <= 12; ++m) {
            pokazOkres(opis, m, 1);
            QStringList kwoty;
            for (const auto &[strona, pole] : opis.prosty() ? prosty : opis.liniowy ? liniowy : skala)
                kwoty << zmienne().F[strona]->Pole[pole].tresc;
            // The month in front of both texts tells which one failed.
            QCOMPARE(QString("%1: ").arg(m) + kwoty.join(' '), QString("%1: ").arg(m) + rok[m - 1]);
        }
    }
};

static const Rejestracja<RokPodatnika> rokPodatnika("rok");
#include "rok.moc"
