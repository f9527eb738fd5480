/*
 * Writes the books of made-up companies, lets AktualizacjaPit5 carry them month by month into the
 * form in memory, and compares the rows, read back as one line of text, with amounts that can be
 * reckoned by hand. The form lives in zmienne(), so what one call of wypelnij leaves there is what
 * the next one meets; the tests fill more than once for that reason. otworz has to come before
 * wypelnij and wiersze, since both ask otwartyPit5() for the form.
 */
#include "firmy.h"

#include "forms/pit5/aktualizacja.h"

// Rows in the year of an open form, and the sums that the page will show of them.
class Wypelnianie : public QObject {
    Q_OBJECT
private Q_SLOTS:
    void init() { biuro.emplace(); }
    void cleanup() { biuro.reset(); }

    // February's share was entered as 50 % at first: the year may not count both.
    void poprawionyUdzial() {
        otworz(formularzPit5());
        FirmaProbna firma = stolarnia({{"UDZIAL01..12", 50}});
        for (int m = 1; m <= 3; ++m)
            firma.dokument(m, 7, 10000);
        // 10000 a month at 50 % gives 5000, so March shows 15000 since January.
        wypelnij({1, 2, 3});
        QCOMPARE(wiersze(3), "1 Stolarnia 50.000000: 15000");
        // A row holds one share, so February needs a row of its own; row 1 keeps January's 5000
        // and must lose February's.
        zmienUdzial(firma, 2, 100);
        wypelnij({2});
        QCOMPARE(wiersze(2), "1 Stolarnia 50.000000: 5000, 2 Stolarnia 100.000000: 10000");
        QCOMPARE(wiersze(3), "1 Stolarnia 50.000000: 10000, 2  : 10000"); // March stays as it was
        // With no share February brings nothing, and row 2 has to be emptied; row 1 is left with
        // January and March, 2 x 5000.
        zmienUdzial(firma, 2, 0);
        wypelnij({2, 3});
        QCOMPARE(wiersze(3), "1 Stolarnia 50.000000: 10000");
    }

    // Two flats, and two companies of one name in two folders, have a row each, and the same one all year.
    void blizniaki() {
        otworz(formularzPit5());
        // Both flats are called 1 and have 100 %, so neither name nor share tells their rows
        // apart. The first gets 700 a month from NAPRZ, the second 30 from the documents whose
        // last argument is 1: 1400 and 60 by February.
        const QVariantMap najem{{"NANIP", "1"},
                                {"NANIPE", "1"},
                                {"NAUDZ01..12", 100},
                                {"NAUDZ01..12E", 100},
                                {"NAPRZ01..12", 700}};
        FirmaProbna pierwsza = stolarnia(najem), druga("druga", {{"NAZWAPELNA", "Stolarnia"}});
        druga.wspolnik({{"NIP", "5"}, {"UDZIAL01..12", 100}});
        for (int m = 1; m <= 2; ++m) {
            pierwsza.dokument(m, 7, 100).dokument(m, 0, 30, 1);
            druga.dokument(m, 7, 40);
        }
        wypelnij({1, 2}, true);
        QCOMPARE(wiersze(2), "1 Stolarnia 100.000000: 200, 2 Stolarnia 100.000000: 80");
        QCOMPARE(wiersze(2, true), "1 1 100.00: 1400, 2 1 100.00: 60");
        // The second filling must find the row of each company and flat again; swapped or added
        // rows would change the text.
        wypelnij({1, 2}, true);
        QCOMPARE(wiersze(2), "1 Stolarnia 100.000000: 200, 2 Stolarnia 100.000000: 80");
        QCOMPARE(wiersze(2, true), "1 1 100.00: 1400, 2 1 100.00: 60");
    }

    // Six companies fill ten rows all year. Their shares, corrected in January first, need no others.
    void poprawioneUdzialyWielu() {
        otworz(formularzPit5());
        std::vector<FirmaProbna> firmy;
        for (int i = 0; i < 6; ++i) {
            // Number 0 gets the empty folder, which is the open company; the others lie in folders
            // of their own.
            firmy.emplace_back(i ? QString::number(i) : QString(),
                               QVariantMap{{"NAZWAPELNA", QString::number(i)}});
            firmy.back().wspolnik({{"NIP", "5"}, {"UDZIAL01..12", 50}}).dokument(1, 7, 100);
        }
        wypelnij({1, 2, 3}, true);
        for (const FirmaProbna &firma : firmy)
            zmienUdzial(firma, 1, 60);
        // The rows at 50 % have to be used again: six new ones beside them would make twelve.
        wypelnij({1}, true);
        QCOMPARE(wiersze(1), "1 0 60.000000: 60, 2 1 60.000000: 60, 3 2 60.000000: 60, 4 3 60.000000: 60, "
                             "5 4 60.000000: 60, 6 5 60.000000: 60");
    }

    // The form has ten rows; a share that changes every month needs twelve.
    void brakujeWierszy() {
        otworz(formularzPit5());
        QVariantMap udzialy;
        // From 3.33 to 40 %, no two months alike: October takes the tenth row, and November and
        // December are left over.
        for (int m = 1; m <= 12; ++m)
            udzialy[QString("UDZIAL%1").arg(m, 2, 10, QChar('0'))] = 10 * m / 3.0;
        FirmaProbna firma = stolarnia(udzialy);
        firma.dokument(1, 7, 100);
        QList<int> rok;
        for (int m = 1; m <= 12; ++m)
            rok << m;
        const Odpowiedzi komunikaty;
        wypelnij(rok);
        // One message for the whole filling, not one for each month left out.
        QCOMPARE(komunikaty.teksty.size(), 1);
        QVERIFY2(komunikaty.teksty[0].endsWith(": Stolarnia (listopad, grudzień)"),
                 qPrintable(komunikaty.teksty[0]));
        // A third is found again as it is stored.
        wypelnij({1, 2});
        // The share comes as 10 / 3 but stands in the row with six decimals. Compared exactly,
        // January would not find its row and would want another.
        QVERIFY(wiersze(2).startsWith("1 Stolarnia 3.333333: 3.3333"));
        QCOMPARE(komunikaty.teksty.size(), 1);
    }

    // Contributions of every company; what the user typed before is asked for anew.
    void skladki() {
        for (const OpisPit5 *opis : {&formularzPit5(), &formularzPit5L()}) {
            // Replaces the office from init, so that the second form does not meet the companies
            // of the first.
            biuro.emplace();
            otworz(*opis);
            const QVariantMap osoba{
                {"UDZIAL01", 100},
                {"SKLADKI", true},
                {"ZUS_WSP",
                 "<ZUS><SKLADKI OD='2020-02' DO='2020-02' SPOLECZNE='100.5' ZDROWOTNE='50'/></ZUS>"}};
            // The returned object may go at once: the books stay, and their 100.5 is half of the
            // 201 below.
            stolarnia(osoba);
            FirmaProbna druga("druga");
            QVariantMap tam = osoba;
            tam["NIP"] = "5";
            druga.wspolnik(tam);
            const auto &z = opis->zaliczka;
            opis->miejsce(z.strona, z.zmniejszenie()).zapisz(2, 99, 0);
            // The second round must give 2 x 100.5 = 201 again, not 402: contributions replace
            // what the month held.
            for (int raz = 0; raz < 2; ++raz) {
                wypelnij({2}, true);
                QCOMPARE(opis->spoleczne.kwota(2), 201);
                QCOMPARE(opis->zdrowotne.kwota(2), 100);
                QCOMPARE(opis->miejsce(z.strona, z.zmniejszenie()).tekst(2), "");
            }
        }
    }

    void prosty() {
        otworz(prostyPit5());
        FirmaProbna firma = stolarnia(
            {{"UDZIAL01..12", 100 / 3.0},
             {"UDZIAL03", 50},
             {"FP_PIT", true},
             {"SKLADKI", true},
             {"NANIPE", "Długa 7"},
             {"NAUDZ01..12E", 50},
             {"ZUS_WSP",
              "<ZUS><SKLADKI OD='2020-03' DO='2020-03' SPOLECZNE='9' ZDROWOTNE='5' FP='10'/></ZUS>"}});
        FirmaProbna druga("druga", {{"NAZWAPELNA", "Stolarnia"}});
        druga.wspolnik({{"NIP", "5"}, {"UDZIAL01..12", 50}}).dokument(1, 8, 7);
        for (int m = 1; m <= 4; ++m)
            firma.dokument(m, 7, 300).dokument(m, 10, 60).dokument(m, 0, 1800, 1);
        // Amounts are those of the whole business, with the share beside them: 3 x 300 = 900 for
        // the months at a third. March's costs are 60 + 20, since the person's own 10 for FP must
        // still be 10 after 50 % is taken.
        const QString kwiecien = "1 Stolarnia 33.3333 0: 900 180 0 0, 2 Stolarnia 50.0000 0: 300 80 9 5, "
                                 "3 Długa 7 50.0000 1: 7200 0 0 0, 4 Stolarnia 50.0000 0: 7 0 0 0";
        // Only April is filled, yet its rows hold everything since January.
        wypelnij({4}, true);
        QCOMPARE(wierszeProste(4), kwiecien);
        wypelnij({4}, true);
        QCOMPARE(wierszeProste(4), kwiecien);
        // Without a part in the business the contributions of the month still count.
        zmienUdzial(firma, 3, 0);
        // March's row stays for its 9 and 5. The 10 of FP goes with the costs, as no sum times 0 %
        // could give it.
        wypelnij({4}, true);
        QCOMPARE(wierszeProste(4), "1 Stolarnia 33.3333 0: 900 180 0 0, 2 Stolarnia 0.0000 0: 0 0 9 5, "
                                   "3 Długa 7 50.0000 1: 7200 0 0 0, 4 Stolarnia 50.0000 0: 7 0 0 0");
    }

private:
    static void otworz(const OpisPit5 &opis) {
        ZmienneFormularza &z = zmienne();
        z.JestFormularz = true;
        z.FormWersja = opis.rodzaj;
        z.F.zmienDlugosc(opis.edycja == 2012 ? 2 : int(opis.strony.size()) + 2);
        z.Pit5Wspolnik = 1;
    }
    static FirmaProbna stolarnia(QVariantMap osoba) {
        FirmaProbna firma({}, {{"NAZWAPELNA", "Stolarnia"}});
        // The other companies here give their owner the same NIP, by which the person is found in
        // their books.
        osoba.insert("NIP", "5");
        if (!osoba.contains("UDZIAL01") && !osoba.contains("UDZIAL01..12"))
            osoba.insert("UDZIAL01..12", 100);
        return firma.wspolnik(osoba);
    }
    static void zmienUdzial(const FirmaProbna &firma, int miesiac, double udzial) {
        // Writes to the record on which the table opens, which is enough while each company here
        // has one owner. A failing QVERIFY leaves only this helper; the test goes on.
        QVERIFY(Tabela::otworz("WSPOLNIK", firma.katalogRoku)
                    ->zapisz({{QString("UDZIAL%1").arg(miesiac, 2, 10, QChar('0')), udzial}}));
    }
    static void wypelnij(const QList<int> &miesiace, bool wszystkie = false) {
        // A new object for each call, so that shares changed in between are read. Without
        // wszystkie only the open company is taken, whose folder is the empty string.
        AktualizacjaPit5 aktualizacja(*otwartyPit5(), wszystkie ? katalogiFirm() : QStringList{QString()});
        QVERIFY(aktualizacja.mozliwa());
        for (int m : miesiace)
            aktualizacja.wypelnij(m);
        aktualizacja.zakoncz();
    }
    // Number, name and share in the month, and the revenue since January.
    static QString wiersze(int miesiac, bool najem = false) {
        const OpisPit5 &opis = *otwartyPit5();
        QStringList wynik;
        int n = 0;
        // Rows without revenue are counted but not printed, so the number is the row's place in
        // the form.
        for (const WierszPit5 &w : najem ? opis.najem(6) : opis.dzialalnosci(6))
            if (++n; w.skladniki[1].suma(miesiac) != 0)
                wynik << QString("%1 %2 %3: %4")
                             .arg(n)
                             .arg(w.dane[najem ? 0 : 2].tekst(miesiac), w.skladniki.tekst(miesiac))
                             .arg(w.skladniki[1].suma(miesiac));
        return wynik.join(", ");
    }
    static QString wierszeProste(int miesiac) {
        QStringList wynik;
        for (int n = 1; n <= wierszyProstego; ++n) {
            const auto pole = [&](int ktore) { return miejsceProstego(n, ktore).tekst(miesiac); };
            const auto kwota = [&](int ktore) { return STRTRIM(miejsceProstego(n, ktore).kwota(miesiac)); };
            // The name decides whether a row is taken, so one with revenue 0 still shows.
            if (!pole(1).isEmpty())
                wynik << QString("%1 %2 %3 %4: %5")
                             .arg(n)
                             .arg(pole(1), pole(4), pole(5),
                                  QStringList{kwota(2), kwota(3), kwota(6), kwota(7)}.join(' '));
        }
        return wynik.join(", ");
    }

    std::optional<Biuro> biuro;
};

static const Rejestracja<Wypelnianie> wypelnianie("wypelnianie");
#include "wypelnianie.moc"
