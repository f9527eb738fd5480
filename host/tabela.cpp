/*
 * Gives cursors over SQLite tables, each holding a list of record numbers and reading the record
 * at its place when asked. `wybierz` gets the year's connection from `bazaRoku`, the constructor
 * reads the column names and types, and `uporzadkuj` fills the list. The moves go through
 * `przejdz`, which drops the cached record and, at a new place, the lock. Cursors on one folder
 * share its connection, and all share `zapisy`, the count by which each notices that its cached
 * record may be old.
 */
#include "host/tabela.h"

#include "host/komunikaty.h"
#include "host/siec.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>
#include <QSqlError>
#include <QSqlField>
#include <QSqlQuery>

namespace {

const QString przedrostek = "rok:";

QString cytuj(const QString &nazwa) {
    return '"' + QString(nazwa).replace('"', "\"\"") + '"';
}

// Counts what this program wrote to any table: a cursor that read its record earlier reads it again.
int zapisy = 0;

bool bezWielkosci(const QString &a, const QString &b) {
    return a.compare(b, Qt::CaseInsensitive) == 0;
}

// Another program may keep a database locked. One access waits for it in vain, and the user is told; those
// after it don't wait until one has succeeded.
void czekajNaBaze(const QSqlDatabase &baza, bool udane) {
    static QStringList zajete;
    const QString nazwa = baza.connectionName();
    // Acts only when the state changes: the first failure sets the wait to 0, further failures
    // return here, and the first success brings back 5 seconds.
    if (zajete.contains(nazwa) != udane)
        return;
    QSqlQuery(baza).exec(udane ? "PRAGMA busy_timeout = 5000" : "PRAGMA busy_timeout = 0");
    if (udane)
        zajete.removeAll(nazwa);
    else
        zajete << nazwa;
}

// Dates are stored as "2020-12-31", so that they compare and sort as text. A text without a value is an empty
// one: the database's own NULL equals nothing, not even "".
QVariant doBazy(const QVariant &wartosc) {
    if (wartosc.typeId() == QMetaType::QString && wartosc.toString().isNull())
        return QVariant("");
    if (wartosc.typeId() == QMetaType::QDate)
        return wartosc.toDate().isValid() ? QVariant(wartosc.toDate().toString(Qt::ISODate)) : QVariant("");
    return wartosc.typeId() == QMetaType::Bool ? QVariant(wartosc.toBool() ? 1 : 0) : wartosc;
}

// A query that can't be prepared, as on a damaged file, isn't run: that would hide the reason.
bool wykonaj(QSqlQuery &q, const QString &polecenie, const QVariantList &wartosci = {}) {
    if (!q.prepare(polecenie))
        return false;
    for (const QVariant &w : wartosci)
        q.addBindValue(doBazy(w));
    return q.exec();
}

} // namespace

QString powodBledu(const QSqlError &blad) {
    // SQLite's extended codes keep the basic one in the low byte: 261 & 0xff = 5, a busy database.
    const int kod = blad.nativeErrorCode().toInt() & 0xff; // what lies above it are details
    constexpr int zajeta = 5, uszkodzona = 11, toNieBaza = 26;
    return kod == zajeta ? "Plik jest zajęty przez inny program. Spróbuj ponownie za chwilę."
           : kod == uszkodzona || kod == toNieBaza ? "Plik jest uszkodzony. Przywróć go z kopii zapasowej."
                                                   : blad.text();
}

QSqlDatabase bazaRoku(const QString &katalog, QString *blad) {
    const QString plik = sciezka(katalog, "dane.sqlite"), nazwa = przedrostek + plik;
    if (QSqlDatabase otwarta = QSqlDatabase::database(nazwa, false); otwarta.isOpen())
        return otwarta;
    const std::optional<bool> jest = istnieje(plik);
    // Without the file there is no database and no error. SQLite would create a missing file on
    // opening, so it must not get that far. An unknown state is not equal to false and goes on to
    // the error below.
    if (jest == false)
        return {};
    QSqlDatabase baza = QSqlDatabase::addDatabase("QSQLITE", nazwa);
    baza.setDatabaseName(plik);
    baza.setConnectOptions("QSQLITE_BUSY_TIMEOUT=5000");
    if (!jest || !baza.open()) {
        if (blad)
            *blad = plik + ": " + (jest ? powodBledu(baza.lastError()) : "brak dostępu do pliku");
        // A connection should be removed only when no `QSqlDatabase` object holds it any more, so
        // `baza` lets go first.
        baza = {};
        QSqlDatabase::removeDatabase(nazwa);
    }
    return baza;
}

void zamknijBazy() {
    // Tables must be gone before this, as each `Tabela` holds its connection.
    for (const QString &nazwa : QSqlDatabase::connectionNames())
        if (nazwa.startsWith(przedrostek))
            QSqlDatabase::removeDatabase(nazwa);
}

void zamknijBaze(const QString &katalog) {
    QSqlDatabase::removeDatabase(przedrostek + sciezka(katalog, "dane.sqlite"));
}

std::unique_ptr<Tabela> Tabela::otworz(const QString &nazwa, const QString &katalog, QString *blad) {
    return wybierz(nazwa, {}, {}, {}, katalog, blad);
}

std::unique_ptr<Tabela> Tabela::wybierz(const QString &nazwa, const QString &warunek,
                                        const QVariantList &wartosci, const QString &porzadek,
                                        const QString &katalog, QString *blad) {
    const QString folder = katalog.isEmpty() ? biezaceKsiegi().KatalogDanych : katalog;
    QString powod;
    std::unique_ptr<Tabela> tabela;
    if (const QSqlDatabase baza = bazaRoku(folder, &powod); baza.isOpen()) {
        // Upper case gives the lock files in `zablokuj` one name, however the caller writes the
        // table.
        tabela.reset(new Tabela(baza, nazwa.toUpper(), folder));
        // An empty column list without an error means that there is no such table: `powod` stays
        // empty and null is returned without a message.
        if (tabela->kolumny.empty() || !tabela->uporzadkuj(porzadek, warunek, wartosci)) {
            if (!tabela->blad().isEmpty())
                powod = baza.databaseName() + ": " + tabela->blad();
            tabela.reset();
        }
        czekajNaBaze(baza, powod.isEmpty());
    }
    if (blad)
        *blad = powod;
    else if (!powod.isEmpty())
        NIEPOWODZENIE("Nie można odczytać danych firmy.\r\n" + powod);
    return tabela;
}

Tabela::Tabela(QSqlDatabase b, QString n, QString k) : baza(b), nazwa(std::move(n)), katalog(std::move(k)) {
    QSqlQuery spis(baza);
    if (!wykonaj(spis, "SELECT name, type FROM pragma_table_info(?)", {nazwa}))
        ostatniBlad = powodBledu(spis.lastError());
    while (spis.next())
        kolumny.emplace_back(spis.value(0).toString(), spis.value(1).toString());
}

bool Tabela::uporzadkuj(const QString &pole, const QString &nowyWarunek, const QVariantList &wartosci) {
    porzadek = pole;
    warunek = nowyWarunek;
    wartosciWarunku = wartosci;
    QSqlQuery q(baza);
    q.setForwardOnly(true);
    // Only record numbers are read here. The second key, `rowid`, gives equal values a fixed
    // order; an unknown field falls back to the record number.
    const bool odczytane =
        wykonaj(q,
                "SELECT rowid FROM " + cytuj(nazwa) + (warunek.isEmpty() ? QString() : " WHERE " + warunek) +
                    " ORDER BY " + (maPole(porzadek) ? cytuj(porzadek) + ", rowid" : "rowid"),
                wartosci);
    numery.clear();
    // `przejdz(0)` below would keep the lock if the place was 0 already, though another record may
    // stand there now.
    odblokuj();
    while (q.next())
        numery.push_back(q.value(0).toLongLong());
    przejdz(0);
    // `next` also returns false on an error midway; the partial list is then emptied, so that it
    // can't pass for the whole.
    if (odczytane && !q.lastError().isValid())
        return true;
    ostatniBlad = powodBledu(q.lastError());
    numery.clear();
    return false;
}

bool Tabela::przejdz(int gdzie) {
    // Going to the same place keeps the lock but still drops the cached record. Places outside the
    // list are accepted and count as the end.
    if (gdzie != miejsce)
        odblokuj();
    miejsce = gdzie;
    rekord.reset();
    return !koniec();
}

bool Tabela::idz(qint64 numerRekordu) {
    const auto gdzie = std::find(numery.begin(), numery.end(), numerRekordu);
    return gdzie != numery.end() && przejdz(static_cast<int>(gdzie - numery.begin()));
}

bool Tabela::znajdz(const QString &pole, const QVariant &wartosc) {
    if (!maPole(pole))
        return false;
    QSqlQuery q(baza);
    wykonaj(q, "SELECT rowid FROM " + cytuj(nazwa) + " WHERE " + cytuj(pole) + " = ? ORDER BY rowid",
            {wartosc});
    // The search covers the whole table, so a hit outside the cursor's condition is not in
    // `numery` and the next one is tried. "First" means the lowest record number, not the first in
    // `porzadek`.
    while (q.next())
        if (idz(q.value(0).toLongLong()))
            return true;
    return false;
}

bool Tabela::maPole(const QString &pole) const {
    return std::any_of(kolumny.begin(), kolumny.end(),
                       [&](const auto &k) { return bezWielkosci(k.first, pole); });
}

QVariant Tabela::pole(const QString &ktore) const {
    const auto kolumna = std::find_if(kolumny.begin(), kolumny.end(),
                                      [&](const auto &k) { return bezWielkosci(k.first, ktore); });
    if (koniec() || kolumna == kolumny.end())
        return {};
    const auto czytaj = [&](const QString &co) {
        QSqlQuery q(baza);
        return wykonaj(q, "SELECT " + co + " FROM " + cytuj(nazwa) + " WHERE rowid = ?", {numer()}) &&
                       q.next()
                   ? q.record()
                   : QSqlRecord();
    };
    if (kolumna->second.startsWith("MEMO"))
        return czytaj(cytuj(kolumna->first)).value(0);
    // A write through any cursor raises `zapisy` and makes this copy stale. What other programs
    // write doesn't, and is seen only once the copy is dropped, as by a move or a new lock.
    if (!rekord || rekordZ != zapisy) {
        QStringList krotkie;
        for (const auto &[k, typ] : kolumny)
            if (!typ.startsWith("MEMO"))
                krotkie << cytuj(k);
        rekord = czytaj(krotkie.join(','));
        rekordZ = zapisy;
    }
    const QVariant wartosc = rekord->value(kolumna->first);
    return kolumna->second == "DATE" ? QVariant(QDate::fromString(wartosc.toString(), Qt::ISODate)) : wartosc;
}

bool Tabela::zapisz(const QVariantMap &pola) {
    if (koniec() || pola.isEmpty())
        return !koniec();
    QStringList ustaw;
    for (auto p = pola.begin(); p != pola.end(); ++p)
        ustaw << cytuj(p.key()) + " = ?";
    QSqlQuery q(baza);
    ++zapisy;
    // `values` follows the order of the keys, so each value meets its "?", and the record number
    // comes last. No error and no row changed means that the record has been deleted.
    if (wykonaj(q, "UPDATE " + cytuj(nazwa) + " SET " + ustaw.join(", ") + " WHERE rowid = ?",
                pola.values() << numer()) &&
        q.numRowsAffected() == 1)
        return true;
    ostatniBlad = q.lastError().isValid() ? powodBledu(q.lastError()) : "Tego rekordu już nie ma.";
    return false;
}

qint64 Tabela::dodaj(const QVariantMap &pola) {
    QStringList nazwy, znaki;
    for (auto p = pola.begin(); p != pola.end(); ++p) {
        nazwy << cytuj(p.key());
        znaki << "?";
    }
    QSqlQuery q(baza);
    if (!wykonaj(q,
                 "INSERT INTO " + cytuj(nazwa) +
                     (pola.isEmpty() ? " DEFAULT VALUES"
                                     : " (" + nazwy.join(',') + ") VALUES (" + znaki.join(',') + ")"),
                 pola.values())) {
        ostatniBlad = powodBledu(q.lastError());
        return 0;
    }
    ++zapisy;
    // The new record stands last until the table is ordered again.
    numery.push_back(q.lastInsertId().toLongLong());
    // The new number was added without regard to `warunek`. Moving to it gives back the lock on
    // the record left behind.
    ostatni();
    return numer();
}

bool Tabela::usun() {
    if (koniec())
        return false;
    QSqlQuery q(baza);
    if (!wykonaj(q, "DELETE FROM " + cytuj(nazwa) + " WHERE rowid = ?", {numer()})) {
        ostatniBlad = powodBledu(q.lastError());
        return false;
    }
    ++zapisy;
    // The next record slides into this place, so a loop that deletes must not call `nastepny`
    // after a deletion: once place 2 is deleted, the record from place 3 is current.
    numery.erase(numery.begin() + miejsce);
    odblokuj();
    rekord.reset();
    return true;
}

bool Tabela::zablokuj(int milisekundy) {
    if (koniec())
        return false;
    if (blokada)
        return true;
    const QString folder = sciezka(katalog, "blokady");
    QDir().mkpath(folder);
    QString komputer;
    // The lock is a file named after the table and the record number, so programs that work on the
    // same folder meet at it. A name in `komputer` is taken as a sign of another holder, and
    // `blad` then stays empty.
    blokada = zajmij(sciezka(folder, nazwa + '.' + QString::number(numer())), milisekundy, komputer);
    if (!blokada) {
        ostatniBlad = !komputer.isEmpty()
                          ? ""
                          : "Nie można zapisać pliku w folderze " + folder + ". Dysk może być pełny.";
        return false;
    }
    rekord.reset(); // what another program wrote meanwhile is read again under the lock
    return true;
}
