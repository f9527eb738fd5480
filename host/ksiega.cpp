/*
 * Reads the journal for the income tax books, either document by document or summed by month and
 * place in the books. Both ways open the database of a single year.
 */
#include "host/ksiega.h"

#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QSqlError>

Ksiega::Ksiega(QDate pierwszyDzien, QDate ostatniDzien, const QString &katalogFirmy)
    : dokumenty(bazaRoku(sciezka(katalogFirmy.isEmpty() ? biezaceKsiegi().KatalogKorzenia : katalogFirmy,
                                 QString::number(pierwszyDzien.year())))) {
    // Rows are read in one pass, without going back.
    dokumenty.setForwardOnly(true);
    // A query that failed to prepare isn't run, so its error stays there for `blad`.
    const bool gotowe =
        dokumenty.prepare("SELECT * FROM DZIENNIK WHERE DATA BETWEEN ? AND ? ORDER BY DATA, NR");
    dokumenty.addBindValue(pierwszyDzien.toString(Qt::ISODate));
    dokumenty.addBindValue(ostatniDzien.toString(Qt::ISODate));
    if (gotowe)
        dokumenty.exec();
    // Steps onto the first document; with none, or after an error, `koniec` is true at once.
    nastepny();
}

QString Ksiega::blad() const {
    return dokumenty.lastError().isValid() ? powodBledu(dokumenty.lastError()) : QString();
}

// With half of the tax and net deductible, a purchase of 100 plus 23 has 50 in its net column and
// 61.50 in `BEZODL`: it is worth 111.50, the net and the tax not deducted.
std::optional<std::vector<SumaKsiegi>> sumyKsiegi(const QString &katalogRoku, int rok, bool platnikVat) {
    // A document outside the registers, such as a payroll, is worth all of it; so is every document of a
    // company that has no tax to deduct. Before 2014 the registers alone decided.
    const QString wartosc =
        rok < 2014 || platnikVat
            ? "CASE REJESTR WHEN 0 THEN BRUTTO ELSE NETTO22 + NETTO12 + NETTO07 + NETTO03 + "
              "NETTO81 + NETTO82 + NETTO83 + NETTO84 + NETTO0 + NETTO_NP + NETTOZWOL + BEZODL END"
            : "BRUTTO";
    QSqlQuery q(bazaRoku(katalogRoku));
    q.setForwardOnly(true);
    // The month is cut out of the ISO date: "2015-03-09" gives 3.
    q.prepare(
        "SELECT CAST(substr(DATA, 6, 2) AS INTEGER), KSIEGA, NAJEM_TYP, SUM(" + wartosc +
        ") FROM DZIENNIK WHERE DATA BETWEEN ? AND ? AND (KSIEGA <> 0 OR NAJEM_TYP <> 0) GROUP BY 1, 2, 3");
    q.addBindValue(PIERWSZYDZIENROKU(rok).toString(Qt::ISODate));
    q.addBindValue(OSTATNIDZIENROKU(rok).toString(Qt::ISODate));
    if (!q.exec())
        return std::nullopt;
    std::vector<SumaKsiegi> sumy;
    while (q.next())
        sumy.push_back({q.value(0).toInt(), q.value(1).toInt(), q.value(2).toInt(), q.value(3).toDouble()});
    return sumy;
}
