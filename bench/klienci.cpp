// How long the VAT-UE of a month with 100,000 register rows and 1,000 clients takes to be filled from the
// books, beside the time in which SQLite alone groups the rows and adds up the same columns; and how long it
// takes to turn from sheet to sheet, beside turning a page.
#include "bench/pomiar.h"
#include "engine/pokaz.h"
#include "forms/vatue/vatue.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/firma.h"
#include "host/komunikaty.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QApplication>
#include <QSqlQuery>
#include <QTemporaryDir>

// One delivery, over and over, to clients that come again and again.
static void powiel(int ileWierszy, int ileKlientow) {
    QSqlDatabase baza = bazaRoku(host().KatalogDanych);
    QSqlQuery q(baza);
    q.exec("SELECT group_concat(name) FROM pragma_table_info('DZIENNIK') WHERE name NOT IN ('NR', 'NIP')");
    q.next();
    const QString pola = q.value(0).toString();
    baza.transaction();
    q.exec("CREATE TEMP TABLE WZOR AS SELECT " + pola +
           " FROM DZIENNIK WHERE MIES_VAT = 11 AND TYP_FAKT = 1 LIMIT 1");
    q.exec("DELETE FROM DZIENNIK");
    q.exec(QString("WITH RECURSIVE raz(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM raz WHERE n < %1)"
                   " INSERT INTO DZIENNIK (%2, NIP) SELECT WZOR.*, 100000000 + n * 7919 % %3 FROM raz, WZOR")
               .arg(ileWierszy)
               .arg(pola)
               .arg(ileKlientow));
    baza.commit();
}

int main(int argc, char **argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication program(argc, argv);
    const QTemporaryDir folder;
    host().KatalogRdzenia = sciezka(KATALOG_PROJEKTU, "data");
    host().KatalogKorzenia = sciezka(folder.path(), "firma");
    if (!przygotujFirme(host().KatalogKorzenia))
        return 1;
    otworzOkres(2021, 11);
    powiel(100000, 1000);
    const double baza = zmierz([] {
        QSqlQuery q(bazaRoku(host().KatalogDanych));
        q.exec("SELECT NIP_KOD, NIP, SUM(NETTO22), SUM(NETTO12), SUM(NETTO07), SUM(NETTO03), SUM(NETTO0),"
               " SUM(NETTOZWOL), SUM(BEZODL), SUM(NETTO_NP), SUM(NETTO81), SUM(NETTO82), SUM(NETTO83), "
               "SUM(NETTO84)"
               " FROM DZIENNIK WHERE MIES_VAT = 11 AND REJESTR = 1 GROUP BY 1, 2");
        while (q.next()) {
        }
    });

    // The whole update as the bookkeeper starts it, the year file written included.
    FORMULARZEZMIENNE();
    odpowiadajNaKomunikaty([](const Komunikat &) { return true; });
    otworzZestawienie(vatUE5());
    const double aktualizacja = zmierz([] {
        if (!aktualizujZestawienie(rodzinaVatUE(), 11, true))
            std::puts("the update failed");
    });

    ZmienneFormularza &z = zmienne();
    int arkusz = 0;
    const double przewrocony = zmierz([&] { pokazArkusz(vatUE5(), arkusz = 1 - arkusz); });
    const double strona = zmierz([&] { POKAZ(*z.F[1], z.ZFormularz, z.ZFormularz->wybrana(), true); });
    std::printf("SQLite alone %.0f ms, update of the VAT-UE %.0f ms: %.1f times as long; a sheet turned in "
                "%.1f ms, a "
                "page drawn in %.1f\n",
                baza, aktualizacja, aktualizacja / baza, przewrocony, strona);
    return aktualizacja > 5 * baza;
}
