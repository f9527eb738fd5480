/*
 * Reads the VAT entries of a period from the table DZIENNIK, where each year has a database of its
 * own. `zapytanie` builds the query for one year, with the months, the side of the register and
 * the caller's condition. On it rest the walk over single rows, which passes from year to year by
 * itself, and the two summaries, which ask each year in turn. They share `ostatniBlad`; a year
 * that the company simply doesn't have leaves it alone.
 */
#include "host/ewidencja.h"

#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QSqlDriver>
#include <QSqlError>
#include <QSqlRecord>

// The order is binding: the sums are selected in it and read back by position into `kwoty`.
const std::array<const char *, KolumnaVat::ile> KolumnaVat::nazwy{
    "NETTO22", "VAT22",     "NETTO12",  "VAT12",  "NETTO07",    "VAT07", "NETTO03", "VAT03",
    "NETTO81", "VAT81",     "NETTO82",  "VAT82",  "NETTO83",    "VAT83", "NETTO84", "VAT84",
    "NETTO0",  "NETTOZWOL", "NETTO_NP", "BEZODL", "VAT_BEZODL", "BRUTTO"};

// The year starts one before the period, because `nastepny` raises it before asking: for 2022 to
// 2023 it goes from 2021 to 2022. The object therefore stands on its first row at once, if there
// is one.
EwidencjaVat::EwidencjaVat(Strona s, QDate pierwszy, QDate ostatni, const QString &w,
                           const QVariantList &wart)
    : strona(s), pierwszyDzien(pierwszy), ostatniDzien(ostatni), warunek(w), wartosci(wart),
      rok(pierwszy.year() - 1) {
    nastepny();
}

static QString katalogRoku(int rok) {
    return sciezka(biezaceKsiegi().KatalogKorzenia, QString::number(rok));
}

// Why there are no books of a year. Empty when the company has no such year: it may be younger than the
// period, but not than all of it.
QString EwidencjaVat::brakRoku(int ktoryRok) const {
    // With a period of 2022 to 2023 and a folder for 2023 alone, the lack of 2022 is no error.
    // When the folders of both are missing, or the one asked for is there but its database didn't
    // open, the path is reported.
    if (istnieje(katalogRoku(ktoryRok)) == false)
        for (int r = pierwszyDzien.year(); r <= ostatniDzien.year(); ++r)
            if (istnieje(katalogRoku(r)) != false)
                return {};
    return katalogRoku(ktoryRok) + ": nie ma tu ksiąg firmy";
}

// The query over one year; not active when the company has no such year.
QSqlQuery EwidencjaVat::zapytanie(int ktoryRok, const QString &wybor, const QString &zakonczenie) const {
    // Among the sales stand the purchases on which the buyer accounts for the tax, but not their corrections
    // for unpaid invoices.
    static const char *const strony[] = {
        "REJESTR BETWEEN 1 AND 13",
        "(REJESTR = 1 OR (REJESTR BETWEEN 8 AND 13 AND TYP_FAKT <> 17) OR"
        " (REJESTR BETWEEN 2 AND 7 AND TYP_FAKT IN (1, 2, 5, 7, 8, 9, 10, 16, 19)))",
        "REJESTR BETWEEN 2 AND 13"};
    // A reversed period gives a query without rows, not an error.
    if (pierwszyDzien > ostatniDzien)
        return {};
    QString powod;
    const QSqlDatabase baza = bazaRoku(katalogRoku(ktoryRok), &powod);
    if (!baza.isOpen()) {
        // A reason given by bazaRoku goes first; only without one is the folder examined.
        if (powod.isEmpty())
            powod = brakRoku(ktoryRok);
        if (!powod.isEmpty())
            ostatniBlad = powod;
        return {};
    }
    QSqlQuery q(baza);
    q.setForwardOnly(true);
    // `strona` is the index into the conditions above, so their order must follow that type. The
    // brackets keep an OR in the caller's condition from reaching past the months and registers.
    const bool gotowe =
        q.prepare("SELECT " + wybor + " FROM DZIENNIK WHERE MIES_VAT BETWEEN ? AND ? AND " + strony[strona] +
                  (warunek.isEmpty() ? QString() : " AND (" + warunek + ")") + zakonczenie);
    // Only the outer years are cut: from November 2022 to February 2023 the months are 11 to 12,
    // then 1 to 2. Values are bound by position, so these two come before those of the caller,
    // whose condition needs one question mark for each of its own.
    q.addBindValue(ktoryRok == pierwszyDzien.year() ? pierwszyDzien.month() : 1);
    q.addBindValue(ktoryRok == ostatniDzien.year() ? ostatniDzien.month() : 12);
    for (const QVariant &wartosc : wartosci)
        q.addBindValue(wartosc);
    if (!gotowe || !q.exec())
        zapamietajBlad(q);
    return q;
}

void EwidencjaVat::zapamietajBlad(const QSqlQuery &q) const {
    // A query over no books was never asked.
    if (q.driver()->isOpen() && q.lastError().isValid())
        ostatniBlad = "Nie można odczytać ksiąg: " + powodBledu(q.lastError());
}

// Years without matching rows are passed over in the loop. The error is noted before the next
// query takes the place of the old one, which would carry it away. The column positions are taken
// anew for each year, as they come from "*" and the tables needn't agree.
bool EwidencjaVat::nastepny() {
    while (!(jestWiersz = wiersze.next()) && rok < ostatniDzien.year()) {
        zapamietajBlad(wiersze);
        wiersze = zapytanie(++rok, "*", " ORDER BY MIES_VAT, DATA, NR");
        kolumny.clear();
        const QSqlRecord rekord = wiersze.record();
        for (int i = 0; i < rekord.count(); ++i)
            kolumny.insert(rekord.fieldName(i), i);
    }
    if (!jestWiersz)
        zapamietajBlad(wiersze);
    return jestWiersz;
}

// An unknown column gets position -1 and so an invalid value, the same as when there is no current
// row.
QVariant EwidencjaVat::pole(const QString &ktore) const {
    return jestWiersz ? wiersze.value(kolumny.value(ktore, -1)) : QVariant();
}

// What follows the columns that rows are grouped by.
static QString sumyKwot() {
    // The text begins with a comma, as in ", SUM(NETTO22), SUM(VAT22)", so it can only follow
    // other columns.
    QString sumy;
    for (const char *nazwa : KolumnaVat::nazwy)
        sumy += QString(", SUM(%1)").arg(nazwa);
    return sumy;
}

// `od` is the number of grouping columns before the sums: 6 in `grupy`, 4 in `klienci`. Adding one
// to a query means raising it there.
static void odczytajKwoty(const QSqlQuery &q, int od, std::array<double, KolumnaVat::ile> &kwoty) {
    for (int i = 0; i < KolumnaVat::ile; ++i)
        kwoty[size_t(i)] = q.value(od + i).toDouble();
}

// The numbers after GROUP BY point at the first six selected columns. The month is one of them, so
// no group spans two months and the year of the loop with that month gives its date. An error in
// one year discards the whole result, so that incomplete sums don't pass for full ones.
std::optional<std::vector<GrupaVat>> EwidencjaVat::grupy() const {
    ostatniBlad.clear();
    std::vector<GrupaVat> wynik;
    for (int r = pierwszyDzien.year(); r <= ostatniDzien.year(); ++r) {
        QSqlQuery q =
            zapytanie(r,
                      "REJESTR, TYP_FAKT, TRIM(OPD_KOD) IN ('PL', ''), BEZODL_P <> 0, BRUTTO < 0, MIES_VAT" +
                          sumyKwot(),
                      " GROUP BY 1, 2, 3, 4, 5, 6");
        while (q.next()) {
            GrupaVat grupa{q.value(0).toInt(),
                           q.value(1).toInt(),
                           q.value(2).toBool(),
                           q.value(3).toBool(),
                           q.value(4).toBool(),
                           PIERWSZYDZIENMIESIACA(r, q.value(5).toInt()),
                           {}};
            odczytajKwoty(q, 6, grupa.kwoty);
            wynik.push_back(grupa);
        }
        zapamietajBlad(q);
    }
    if (!ostatniBlad.isEmpty())
        return std::nullopt;
    return wynik;
}

// A client appears once for each year, kind of document and mark of BEZODL_P, so the caller has to
// add up what belongs together. Within a year the groups follow their earliest entry. The zeros in
// the key make text sort like numbers: "03" comes before "10", while a bare "3" would come after
// it.
std::optional<std::vector<KlientVat>> EwidencjaVat::klienci() const {
    ostatniBlad.clear();
    std::vector<KlientVat> wynik;
    for (int r = pierwszyDzien.year(); r <= ostatniDzien.year(); ++r) {
        QSqlQuery q =
            zapytanie(r, "NIP_KOD, NIP, TYP_FAKT, BEZODL_P <> 0" + sumyKwot(),
                      " GROUP BY 1, 2, 3, 4 ORDER BY MIN(printf('%02d%s%012d', MIES_VAT, DATA, NR))");
        while (q.next()) {
            KlientVat klient{
                q.value(0).toString(), q.value(1).toString(), q.value(2).toInt(), q.value(3).toBool(), {}};
            odczytajKwoty(q, 4, klient.kwoty);
            wynik.push_back(klient);
        }
    }
    if (!ostatniBlad.isEmpty())
        return std::nullopt;
    return wynik;
}
