/*
 * Fills a table of twelve months with contributions, from the owner's XML record or from the
 * payroll database. Both ways follow `ZasadySkladek` alike: amounts move to the next month unless
 * `wDanymMiesiacu` is set, and social ones become 0 with `wKsiegach`. A table of zeros means no
 * contributions, an empty result a failed reading.
 */
#include "host/skladki.h"

#include "host/tabela.h"
#include "host/tekst.h"
#include "host/xml.h"

#include <QSqlQuery>

std::optional<SkladkiRoku> skladkiWspolnika(const QString &ZUS_WSP, int rok, ZasadySkladek zasady) {
    SkladkiRoku wynik(12);
    if (pusty(ZUS_WSP))
        return wynik;
    XMLDOCUMENT dokument;
    const XMLOBJECT *zus = dokument.load(ZUS_WSP) ? dokument.selectSingleNode("/ZUS") : nullptr;
    if (!zus)
        return std::nullopt;
    for (int m = 1; m <= 12; ++m) {
        // Without `wDanymMiesiacu` January asks for month 0, which has to mean the December
        // before: "2019-12" for 2020.
        const QString miesiac =
            PIERWSZYDZIENMIESIACA(rok, zasady.wDanymMiesiacu ? m : m - 1).toString("yyyy-MM");
        // Text in the form yyyy-MM sorts by time, so plain comparison works, with both ends
        // included. Where periods overlap, the later element replaces the earlier.
        for (const XMLOBJECT &s : zus->dzieci)
            if (s.atrybut("OD") <= miesiac && miesiac <= s.atrybut("DO"))
                wynik[m] = {zasady.wKsiegach ? 0 : wartosc(s.atrybut("SPOLECZNE")),
                            wartosc(s.atrybut("ZDROWOTNE")), wartosc(s.atrybut("FP"))};
    }
    return wynik;
}

// The people who help in the business, for a query about their payroll.
static const char *const wspolpracujacy = "(SELECT ID FROM PRACOW WHERE KOD_T_UB LIKE '0511%')";

std::optional<SkladkiRoku> skladkiOsobWspolpracujacych(const QString &katalogFirmy, int rok,
                                                       ZasadySkladek zasady) {
    SkladkiRoku wynik(12);
    // Adds up what the query gives: month, social and health contributions.
    const auto dodaj = [&](QSqlQuery &q, int przesuniecie) {
        if (!q.exec())
            return false;
        // Moved by 1, December becomes 13, is not in the table and drops out; it belongs to next
        // year's January. Last year's December comes in with 12 - 11 = 1.
        while (q.next())
            if (const int m = q.value(0).toInt() + przesuniecie; wynik.jest(m)) {
                wynik[m].spoleczne += zasady.wKsiegach ? 0 : q.value(1).toDouble();
                wynik[m].zdrowotne += q.value(2).toDouble();
            }
        return true;
    };
    QSqlQuery place(bazaRoku(sciezka(katalogFirmy, QString::number(rok))));
    place.prepare(
        QString("SELECT MIESIAC, SUM(UB_SPOL), SUM(UB_ZDR) FROM PLACA WHERE ID IN %1 GROUP BY MIESIAC")
            .arg(wspolpracujacy));
    if (!dodaj(place, zasady.wDanymMiesiacu ? 0 : 1))
        return std::nullopt;
    if (zasady.wDanymMiesiacu)
        return wynik;

    // In January last December's count. The same person may have another number there.
    place.exec(QString("SELECT PESEL FROM PRACOW WHERE PESEL <> '' AND ID IN %1").arg(wspolpracujacy));
    while (place.next()) {
        const QSqlDatabase poprzedni = bazaRoku(sciezka(katalogFirmy, QString::number(rok - 1)));
        if (!poprzedni.isValid())
            break; // the first year of the business
        // A query of its own, because `place` is still stepping through the people. January grows
        // by one person a round, which is why `dodaj` adds and doesn't assign.
        QSqlQuery grudzien(poprzedni);
        grudzien.prepare("SELECT MIESIAC, SUM(UB_SPOL), SUM(UB_ZDR) FROM PLACA WHERE MIESIAC = 12 AND ID IN "
                         "(SELECT ID FROM PRACOW WHERE PESEL = ?) GROUP BY MIESIAC");
        grudzien.addBindValue(place.value(0));
        if (!dodaj(grudzien, -11))
            return std::nullopt;
    }
    return wynik;
}
