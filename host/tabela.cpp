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

// Dates are stored as "2020-12-31", so that they compare and sort as text. A text without a value is an empty
// one: the database's own NULL equals nothing, not even "".
QVariant doBazy(const QVariant &wartosc) {
    if (wartosc.typeId() == QMetaType::QString && wartosc.toString().isNull())
        return QVariant("");
    if (wartosc.typeId() == QMetaType::QDate)
        return wartosc.toDate().isValid() ? QVariant(wartosc.toDate().toString(Qt::ISODate)) : QVariant("");
    return wartosc.typeId() == QMetaType::Bool ? QVariant(wartosc.toBool() ? 1 : 0) : wartosc;
}

} // namespace

QSqlDatabase bazaRoku(const QString &katalog, QString *blad) {
    const QString plik = sciezka(katalog, "dane.sqlite"), nazwa = przedrostek + plik;
    if (QSqlDatabase otwarta = QSqlDatabase::database(nazwa, false); otwarta.isOpen())
        return otwarta;
    const std::optional<bool> jest = istnieje(plik);
    if (jest == false)
        return {};
    QSqlDatabase baza = QSqlDatabase::addDatabase("QSQLITE", nazwa);
    baza.setDatabaseName(plik);
    baza.setConnectOptions("QSQLITE_BUSY_TIMEOUT=5000");
    if (!jest || !baza.open()) {
        if (blad)
            *blad = plik + ": " + (jest ? baza.lastError().text() : "brak dostępu do pliku");
        baza = {};
        QSqlDatabase::removeDatabase(nazwa);
    }
    return baza;
}

void zamknijBazy() {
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
        tabela.reset(new Tabela(baza, nazwa.toUpper(), folder));
        if (tabela->kolumny.empty() || !tabela->uporzadkuj(porzadek, warunek, wartosci)) {
            if (!tabela->blad().isEmpty())
                powod = baza.databaseName() + ": " + tabela->blad();
            tabela.reset();
        }
    }
    if (blad)
        *blad = powod;
    else if (!powod.isEmpty())
        NIEPOWODZENIE("Nie można odczytać danych firmy.\r\n" + powod);
    return tabela;
}

Tabela::Tabela(QSqlDatabase b, QString n, QString k) : baza(b), nazwa(std::move(n)), katalog(std::move(k)) {
    QSqlQuery spis(baza);
    spis.prepare("SELECT name, type FROM pragma_table_info(?)");
    spis.addBindValue(nazwa);
    if (!spis.exec())
        ostatniBlad = spis.lastError().text();
    while (spis.next())
        kolumny.emplace_back(spis.value(0).toString(), spis.value(1).toString());
}

bool Tabela::uporzadkuj(const QString &pole, const QString &nowyWarunek, const QVariantList &wartosci) {
    porzadek = pole;
    warunek = nowyWarunek;
    wartosciWarunku = wartosci;
    QSqlQuery q(baza);
    q.setForwardOnly(true);
    q.prepare("SELECT rowid FROM " + cytuj(nazwa) + (warunek.isEmpty() ? QString() : " WHERE " + warunek) +
              " ORDER BY " + (maPole(porzadek) ? cytuj(porzadek) + ", rowid" : "rowid"));
    for (const QVariant &w : wartosci)
        q.addBindValue(doBazy(w));
    const bool odczytane = q.exec();
    numery.clear();
    odblokuj();
    while (q.next())
        numery.push_back(q.value(0).toLongLong());
    przejdz(0);
    if (odczytane && !q.lastError().isValid())
        return true;
    ostatniBlad = q.lastError().text();
    numery.clear();
    return false;
}

bool Tabela::przejdz(int gdzie) {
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
    q.prepare("SELECT rowid FROM " + cytuj(nazwa) + " WHERE " + cytuj(pole) + " = ? ORDER BY rowid");
    q.addBindValue(doBazy(wartosc));
    q.exec();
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
        q.prepare("SELECT " + co + " FROM " + cytuj(nazwa) + " WHERE rowid = ?");
        q.addBindValue(numer());
        return q.exec() && q.next() ? q.record() : QSqlRecord();
    };
    if (kolumna->second.startsWith("MEMO"))
        return czytaj(cytuj(kolumna->first)).value(0);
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
    q.prepare("UPDATE " + cytuj(nazwa) + " SET " + ustaw.join(", ") + " WHERE rowid = ?");
    for (const QVariant &w : pola)
        q.addBindValue(doBazy(w));
    q.addBindValue(numer());
    ++zapisy;
    if (q.exec() && q.numRowsAffected() == 1)
        return true;
    ostatniBlad = q.lastError().isValid() ? q.lastError().text() : "Tego rekordu już nie ma.";
    return false;
}

qint64 Tabela::dodaj(const QVariantMap &pola) {
    QStringList nazwy, znaki;
    for (auto p = pola.begin(); p != pola.end(); ++p) {
        nazwy << cytuj(p.key());
        znaki << "?";
    }
    QSqlQuery q(baza);
    q.prepare(
        "INSERT INTO " + cytuj(nazwa) +
        (pola.isEmpty() ? " DEFAULT VALUES" : " (" + nazwy.join(',') + ") VALUES (" + znaki.join(',') + ")"));
    for (const QVariant &w : pola)
        q.addBindValue(doBazy(w));
    if (!q.exec()) {
        ostatniBlad = q.lastError().text();
        return 0;
    }
    ++zapisy;
    // The new record stands last until the table is ordered again.
    numery.push_back(q.lastInsertId().toLongLong());
    ostatni();
    return numer();
}

bool Tabela::usun() {
    if (koniec())
        return false;
    QSqlQuery q(baza);
    q.prepare("DELETE FROM " + cytuj(nazwa) + " WHERE rowid = ?");
    q.addBindValue(numer());
    if (!q.exec()) {
        ostatniBlad = q.lastError().text();
        return false;
    }
    ++zapisy;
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
