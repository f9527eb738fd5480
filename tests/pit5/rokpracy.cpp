#include "firmy.h"

#include "engine/okno.h"
#include "engine/rodzaje.h"
#include "forms/pit5/okno.h"
#include "forms/pit5/okres.h"

#include <QSqlQuery>

// A year of work, in whatever order it is done: the advances follow from the books and from what was typed.
// The sums are worked out by hand. Every month brings 10,000 and costs 4,000: by the scale of 2020 the year's
// tax is 495, 1,515, 2,535, 3,555, 4,575 after one to five months, then 1,020 a month until 85,528; at 19 %
// it is 1,140 a month.
class RokPracy : public QObject {
    Q_OBJECT

    // "a3" fills March from the books, "A3" the months before, too, "w3" every company, "f3" the months that
    // nobody has filled; "p3" looks at March. "3.13=300" types. "k2:13:1000" books costs of 1,000 in
    // February, "-" takes them out again. "u1:50" corrects January's share, "o1" lets the person pay by
    // quarters, "n" corrects the name.
    static void zrob(const FirmaProbna &firma, const OpisPit5 &opis, const QString &krok) {
        const QChar co = krok[0];
        const int miesiac = krok.mid(1).section(':', 0, 0).toInt();
        const auto zmien = [&](const QString &zbior, const QVariantMap &pola) {
            QVERIFY(Tabela::otworz(zbior, firma.katalogRoku)->zapisz(pola));
        };
        if (krok.contains('=')) {
            const int strona = krok.section('.', 0, 0).toInt(),
                      pole = krok.section('=', 0, 0).section('.', 1).toInt();
            zmienne().F[strona]->Pole[pole].tresc = krok.section('=', 1);
            zmienne().F[strona]->Zmiana(strona, pole, nullptr);
        } else if (co == 'k')
            Tabela::otworz("DZIENNIK", firma.katalogRoku)
                ->dodaj({{"DATA", QDate(2020, miesiac, 20)},
                         {"KSIEGA", krok.section(':', 1, 1).toInt()},
                         {"BRUTTO", krok.section(':', 2).toDouble()}});
        else if (co == '-') {
            const auto dziennik = Tabela::otworz("DZIENNIK", firma.katalogRoku);
            QVERIFY(dziennik->ostatni() && dziennik->usun());
        } else if (co == 'u')
            zmien("WSPOLNIK",
                  {{QString("UDZIAL%1").arg(miesiac, 2, 10, QChar('0')), krok.section(':', 1).toDouble()}});
        else if (co == 'o')
            zmien("WSPOLNIK", {{"POD_OKRES", miesiac}});
        else if (co == 'n')
            zmien("FIRMA", {{"NAZWAPELNA", "Stolarnia Nowa"}});
        else if (co == 'p')
            pokazOkres(opis, miesiac, 1);
        else
            pokazOkres(opis, miesiac, 1,
                       ZakresAktualizacji{.poprzednie = co == 'A',
                                          .wyczysc = true,
                                          .wszystkie = co == 'w',
                                          .brakujace = co == 'f'});
    }

    static FirmaProbna stolarnia() {
        FirmaProbna firma({}, {{"NAZWAPELNA", "Stolarnia"}, {"NIP", "123"}});
        firma.wspolnik({{"NAZWISKO", "Nowak"}, {"UDZIAL01..12", 100}});
        if (!bazaRoku(firma.katalogRoku)
                 .exec(
                     "WITH RECURSIVE m(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM m WHERE n < 12) INSERT "
                     "INTO "
                     "DZIENNIK (DATA, KSIEGA, NAJEM_TYP, REJESTR, BRUTTO) SELECT printf('2020-%02d-10', n), "
                     "k.column1, 0, 0, k.column2 FROM m, (VALUES (7, 10000), (13, 4000)) k")
                 .isActive())
            qFatal("DZIENNIK");
        return firma;
    }

private Q_SLOTS:
    void zycia_data() {
        QTest::addColumn<QString>("kroki");
        QTest::addColumn<QString>("zaliczki"); // of January to May
        QTest::addColumn<QString>(
            "uproszczone"); // of the sheets where they differ, fields being others there
        const auto zycie = [](const char *nazwa, const QString &kroki, const QString &zaliczki) {
            QTest::newRow(nazwa) << kroki << zaliczki << kroki;
        };
        const auto wpisane = [](const char *nazwa, const QString &kroki, const QString &naArkuszu,
                                const QString &zaliczki) {
            QTest::newRow(nazwa) << kroki << zaliczki << naArkuszu;
        };
        const QString rok = "495 1020 1020 1020 1020";
        zycie("in order", "a1 a2 a3 a4 a5", rok);
        zycie("at once", "A5", rok);
        zycie("months that nobody filled", "a1 f5", rok);
        zycie("looked at meanwhile", "p5 a1 p3 a2 p1 a3 p12 a4 a5 p2", rok);
        // February's costs of 1,000 lower its own advance by 170; a month that wasn't filled asks for
        // nothing.
        zycie("late invoice", "a1 a2 a3 a4 k2:13:1000 a2", "495 850 1020 1020 0");
        zycie("late invoice, next month first", "a1 a2 a3 k2:13:1000 a4 a2 a5", "495 850 1020 1020 1020");
        zycie("late invoice deleted", "a1 a2 a3 k2:13:1000 a2 - a2 a4", "495 1020 1020 1020 0");
        // A loss of 6,000 in February is made up for by March's income.
        zycie("loss", "k2:13:12000 A4", "495 0 0 1020 0");
        zycie("January given up", "a1 a2 a3 u1:0 a1", "0 495 1020 0 0");
        zycie("name corrected", "a1 a2 n a2 a3", "495 1020 1020 0 0");
        zycie("by quarters and back", "A5 o1 p6 p3 o0 p2", rok);
        // A reduction is typed for its month, and counts as far as there is an advance.
        wpisane("reduction", "A5 p3 3.13=300 k2:13:20000 a2 p3 - a2", "A5 p3 1.21=300 k2:13:20000 a2 p3 - a2",
                "495 1020 720 1020 1020");
        // What was paid before is corrected by hand: it stays, and later months go on from it.
        wpisane("earlier advances", "A5 p3 3.2=1700 k1:13:1000 a1", "A5 p3 1.23=1700 k1:13:1000 a1",
                "325 1020 665 1020 1020");
        // The official form keeps what every month has brought, and February isn't read again; the sheet of
        // May sums up the books since January, and the months before follow.
        wpisane("late invoice, only May filled", "A5 k2:13:1000 a5", "", rok);
        wpisane("the same on a sheet", "", "A5 k2:13:1000 a5", "495 850 1020 1020 1020");
        wpisane("beginning in May", "a5 3.2=300", "", "0 0 0 0 195");
    }
    void zycia() {
        QFETCH(QString, kroki);
        QFETCH(QString, zaliczki);
        QFETCH(QString, uproszczone);
        for (const OpisPit5 *opis : {&formularzPit5(), &prostyPit5()}) {
            const QString tutaj = opis->prosty() ? uproszczone : kroki;
            if (tutaj.isEmpty())
                continue;
            const Biuro biuro;
            const FirmaProbna firma = stolarnia();
            const Odpowiedzi komunikaty;
            QVERIFY(otworzPit5(*opis));
            for (const QString &krok : tutaj.split(' '))
                zrob(firma, *opis, krok);
            const auto wListach = rodzajFormularza(opis->rodzaj).zaliczka;
            QStringList pokazane, wykazane;
            for (int m = 1; m <= 5; ++m) {
                pokazOkres(*opis, m, 1);
                pokazane << zmienne().F[opis->doZaplaty.strona]->Pole[opis->doZaplaty.pole].tresc;
                wykazane << QString::number(wListach(m));
            }
            QCOMPARE(opis->nazwa + QString::number(opis->rodzaj) + ": " + pokazane.join(' '),
                     opis->nazwa + QString::number(opis->rodzaj) + ": " + zaliczki);
            QCOMPARE(wykazane.join(' '), zaliczki);
            ZAMKNIJFORMULARZJAKJEST();
        }
    }

    // Years from before the form told what was typed: earlier advances and those since January of a month, as
    // they were stored.
    void dawnyRok_data() {
        QTest::addColumn<QString>("zapisane");
        QTest::addColumn<QString>("zaliczki");
        QTest::newRow("as it was") << ""
                                   << "495 1020 1020 1020 1020";
        QTest::newRow("typed in March") << "3:1700:2535"
                                        << "495 1020 835 1020 1020";
        // January's tax was 600 when the others were filled, and has been corrected since.
        QTest::newRow("January corrected") << "2:600:1620 3:1620:2640 4:2640:3660 5:3660:4680"
                                           << "495 1020 1020 1020 1020";
        QTest::newRow("and April typed") << "2:600:1620 3:1620:2640 4:3000:3660 5:3660:4680"
                                         << "495 1020 1020 555 1020";
    }
    void dawnyRok() {
        QFETCH(QString, zapisane);
        const Biuro biuro;
        const FirmaProbna firma = stolarnia();
        const OpisPit5 &opis = formularzPit5();
        const Odpowiedzi komunikaty;
        QVERIFY(otworzPit5(opis));
        zrob(firma, opis, "A5");
        for (int m = 1; m <= 12; ++m)
            for (int i = 0; i <= 5; ++i)
                opis.znaki[i].zapisz(m, QString());
        const auto &z = opis.zaliczka;
        for (const QString &miesiac : zapisane.split(' ', Qt::SkipEmptyParts)) {
            const QStringList kwoty = miesiac.split(':');
            opis.miejsce(z.strona, z.wczesniejsze()).zapisz(kwoty[0].toInt(), kwoty[1]);
            opis.miejsce(z.strona, z.odPoczatkuRoku()).zapisz(kwoty[0].toInt(), kwoty[2]);
        }
        QStringList zaliczki;
        for (int m = 1; m <= 5; ++m) {
            pokazOkres(opis, m, 1);
            zaliczki << zmienne().F[3]->Pole[16].tresc;
        }
        QTEST(zaliczki.join(' '), "zaliczki");
        ZAMKNIJFORMULARZJAKJEST();
    }
};

static const Rejestracja<RokPracy> rokPracy("rokpracy");
#include "rokpracy.moc"
