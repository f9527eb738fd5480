// How long the VAT-7 of a month with 100,000 register rows takes to be filled from the books, beside the time
// in which SQLite alone reads the month and adds up the same columns.
#include "host/ewidencja.h"
#include "bench/pomiar.h"
#include "engine/zmienne.h"
#include "host/eksport.h"
#include "host/firma.h"
#include "host/komunikaty.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QApplication>
#include <QSqlQuery>
#include <QTemporaryDir>

#include <sys/resource.h>

namespace {

// The sample company's May, over and over.
void powiel(int ileWierszy) {
    QSqlDatabase baza = bazaRoku(host().KatalogDanych);
    QSqlQuery q(baza);
    q.exec("SELECT group_concat(name) FROM pragma_table_info('DZIENNIK') WHERE name <> 'NR'");
    q.next();
    const QString pola = q.value(0).toString();
    baza.transaction();
    q.exec("CREATE TEMP TABLE MAJ AS SELECT " + pola + " FROM DZIENNIK WHERE MIES_VAT = 5 AND REJESTR > 0");
    q.exec("DELETE FROM DZIENNIK");
    q.exec(QString("WITH RECURSIVE raz(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM raz WHERE n < %1)"
                   " INSERT INTO DZIENNIK (%2) SELECT MAJ.* FROM raz, MAJ LIMIT %1")
               .arg(ileWierszy)
               .arg(pola));
    baza.commit();
}

} // namespace

int main(int argc, char **argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication program(argc, argv);
    const QTemporaryDir folder;
    host().KatalogRdzenia = sciezka(KATALOG_PROJEKTU, "data");
    host().KatalogKorzenia = sciezka(folder.path(), "firma");
    if (!przygotujFirme(host().KatalogKorzenia))
        return 1;
    otworzOkres(2020, 5);
    powiel(100000);

    QStringList sumy;
    for (const char *kolumna : KolumnaVat::nazwy)
        sumy << QString("SUM(%1)").arg(kolumna);
    const double baza = zmierz([&] {
        QSqlQuery q(bazaRoku(host().KatalogDanych));
        q.exec("SELECT " + sumy.join(',') + " FROM DZIENNIK WHERE MIES_VAT = 5");
        q.next();
    });

    // The whole update as the bookkeeper starts it, the year file written included.
    FORMULARZEZMIENNE();
    odpowiadajNaKomunikaty([](const Komunikat &) { return true; });
    Eksporty::wywolaj("URUCHOMVAT7");
    const double aktualizacja = zmierz([&] {
        QVariantList miesiac{5, true, 1};
        if (!Eksporty::wywolaj("VAT7V20AKTUALIZACJAMIESIACA", miesiac).toBool())
            std::puts("the update failed");
    });

    rusage pamiec{};
    getrusage(RUSAGE_SELF, &pamiec);
    std::printf("SQLite alone %.0f ms, update of the VAT-7 %.0f ms: %.1f times as long; memory %ld MB\n",
                baza, aktualizacja, aktualizacja / baza, pamiec.ru_maxrss / 1024);
    return aktualizacja > 5 * baza;
}
