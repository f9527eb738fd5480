// How long an accounting office's 1,000 companies take to be gathered for a PIT-5, beside the time in which
// SQLite alone opens the same books and adds up the same tables.
#include "bench/pomiar.h"
#include "engine/zmienne.h"
#include "forms/pit5/zbieranie.h"
#include "host/firma.h"
#include "host/komunikaty.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QApplication>
#include <QDir>
#include <QSqlQuery>
#include <QTemporaryDir>

namespace {

// Each client gets the same year file, with no more than 100 documents in it.
constexpr int ileFirm = 1000, ileDokumentow = 100;

// The sample company with so many documents, over and over.
void powiel(const QString &katalogFirmy, const QString &klienci) {
    {
        // The query lives in its own block so that it is gone before the databases are closed.
        QSqlQuery q(bazaRoku(sciezka(katalogFirmy, "2020")));
        q.exec(QString("DELETE FROM DZIENNIK WHERE KSIEGA = 0 OR NR NOT IN (SELECT NR FROM DZIENNIK WHERE "
                       "KSIEGA <> 0 "
                       "ORDER BY random() LIMIT %1)")
                   .arg(ileDokumentow));
        // Deleting rows leaves free pages in the file; VACUUM makes it small before it is copied
        // 1,000 times.
        q.exec("VACUUM");
    }
    // Closed before copying, so that the copies are made from a finished file.
    zamknijBazy();
    for (int i = 0; i < ileFirm; ++i) {
        const QString rok = sciezka(klienci, QString("%1/2020").arg(i));
        QDir().mkpath(rok);
        QFile::copy(sciezka(katalogFirmy, "2020/dane.sqlite"), sciezka(rok, "dane.sqlite"));
    }
}

} // namespace

int main(int argc, char **argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication program(argc, argv);
    // The folder and all the copies are deleted when main returns.
    const QTemporaryDir folder;
    host().KatalogRdzenia = sciezka(KATALOG_PROJEKTU, "data");
    host().KatalogKorzenia = sciezka(folder.path(), "firma");
    host().KatalogTarnel = sciezka(folder.path(), "klienci");
    if (!przygotujFirme(host().KatalogKorzenia))
        return 1;
    powiel(host().KatalogKorzenia, host().KatalogTarnel);
    otworzOkres(2020, 12);
    FORMULARZEZMIENNE();
    zmienne().Pit5Wspolnik = 1;

    // The yardstick opens each client's file anew, as its time should include opening and not only
    // the sums.
    const double baza = zmierz([] {
        for (int i = 0; i < ileFirm; ++i) {
            {
                // The handle and the query end with this block: removeDatabase needs the
                // connection to be unused, and the next turn takes the same name again.
                QSqlDatabase firma = QSqlDatabase::addDatabase("QSQLITE", "pomiar");
                firma.setDatabaseName(sciezka(host().KatalogTarnel, QString("%1/2020/dane.sqlite").arg(i)));
                firma.open();
                QSqlQuery q(firma);
                // An aggregate without GROUP BY gives one row even for an empty table, so one
                // next() fetches the whole result.
                for (const char *suma :
                     {"SUM(BRUTTO), SUM(NETTO22) FROM DZIENNIK", "SUM(WARTOSC) FROM INWENT",
                      "SUM(UB_SPOL), SUM(UB_ZDR) FROM PLACA", "COUNT(*) FROM PRACOW",
                      "SUM(UDZIAL12) FROM WSPOLNIK", "COUNT(*) FROM FIRMA"})
                    q.exec(QString("SELECT %1").arg(suma)) && q.next();
            }
            QSqlDatabase::removeDatabase("pomiar");
        }
    });
    size_t znalezione = 0;
    // The gathering is repeated by zmierz and the best time counts; znalezione keeps the number
    // from the last run.
    const double zbieranie = zmierz([&] { znalezione = odczytajFirmy(katalogiFirm(), false).size(); });
    std::printf("SQLite alone %.0f ms, gathering %zu companies %.0f ms: %.1f times as long\n", baza,
                znalezione, zbieranie, zbieranie / baza);
    // The expected number is 1,001: the clients and the sample company itself. The exit code is 1
    // when the number differs or the gathering takes over five times as long, so 200 ms for SQLite
    // allows 1,000 ms.
    return znalezione != ileFirm + 1 || zbieranie > 5 * baza;
}
