/*
 * Turns the text description of the tables into SQL and brings the database of a year folder up to
 * it. `struktura` parses the description into tables, fields and orders, with `rozwinPole`
 * spreading out numbered ranges; `uaktualnijStrukture` then creates what is missing in one
 * transaction. A number derived from the description is stored in the database, so that with an
 * unchanged description the next call stops after one query.
 */
#include "host/struktura.h"

#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QCryptographicHash>
#include <QDir>
#include <QFile>
#include <QRegularExpression>
#include <QSqlError>
#include <QSqlQuery>

QStringList rozwinPole(const QString &nazwa) {
    static const QRegularExpression zakres("^(.*\\d)\\.\\.(\\d+)(\\D*)$");
    const auto czesci = zakres.match(nazwa);
    if (!czesci.hasMatch())
        return {nazwa};
    // The width of the upper bound decides how many digits are cut from the start and how far the
    // numbers are padded: in "UDZIAL08..12" the last two digits, 08, start the count, and 8 is
    // written as "08" again. So the lower bound needs at least as many digits as the upper one.
    const QString od = czesci.captured(1), doKtorego = czesci.captured(2);
    QStringList nazwy;
    for (int i = od.right(doKtorego.size()).toInt(); i <= doKtorego.toInt(); ++i)
        nazwy << od.chopped(doKtorego.size()) + QString::number(i).rightJustified(doKtorego.size(), '0') +
                     czesci.captured(3);
    return nazwy;
}

namespace {

struct Pole {
    QString nazwa, typ;
};
struct Zbior {
    QString nazwa;
    std::vector<Pole> pola;
    QStringList porzadki;
};

std::vector<Zbior> struktura(const QString &nazwaPliku, const QByteArray &tresc, QString &blad) {
    static const QStringList typy{"TEXT", "INTEGER", "REAL", "LOGICAL", "DATE", "MEMO"};
    std::vector<Zbior> zbiory;
    const QStringList wiersze = QString::fromUtf8(tresc).split('\n');
    for (qsizetype i = 0; i < wiersze.size(); ++i) {
        QStringList slowa = wiersze[i].section('#', 0, 0).simplified().split(' ', Qt::SkipEmptyParts);
        if (slowa.isEmpty())
            continue;
        const QString pierwsze = slowa.takeFirst();
        if (pierwsze.startsWith('[') && pierwsze.endsWith(']'))
            zbiory.push_back({pierwsze.mid(1, pierwsze.size() - 2), {}, {}});
        else if (!zbiory.empty() && pierwsze == "ORDER")
            zbiory.back().porzadki << slowa.join(", ");
        else if (!zbiory.empty() && typy.contains(pierwsze))
            for (const QString &slowo : slowa)
                for (const QString &nazwa : rozwinPole(slowo))
                    zbiory.back().pola.push_back({nazwa, pierwsze});
        else {
            // Also reached by a field or ORDER line before the first "[table]", as there is no
            // table to put it in.
            blad = QString("%1:%2: niezrozumiały wiersz").arg(nazwaPliku).arg(i + 1);
            return {};
        }
    }
    return zbiory;
}

// Long texts are declared as text too: any other type would turn a text of digits into a number.
QString deklaracja(const Pole &pole) {
    const bool liczba = pole.typ == "INTEGER" || pole.typ == "REAL" || pole.typ == "LOGICAL";
    return pole.nazwa + ' ' + (pole.typ == "MEMO" ? "MEMO TEXT" : pole.typ) + " DEFAULT " +
           (liczba ? "0" : "''");
}

} // namespace

QString uaktualnijStrukture(const QString &katalogRoku) {
    QFile opis(sciezka(host().KatalogRdzenia, "struktura.txt"));
    if (!opis.open(QIODevice::ReadOnly))
        return opis.fileName() + ": " + opis.errorString();
    const QByteArray tresc = opis.readAll();
    // An empty file is an empty database.
    QFile plik(sciezka(katalogRoku, "dane.sqlite"));
    QDir().mkpath(katalogRoku);
    // Opening for writing creates a missing file; without one `bazaRoku` would give no open
    // database.
    if (!plik.open(QIODevice::ReadWrite))
        return plik.fileName() + ": " + plik.errorString();
    plik.close();

    QSqlDatabase baza = bazaRoku(katalogRoku);
    QSqlQuery q(baza);
    // A database remembers the description that it was built from; then there is nothing to do.
    const int wersja =
        1 + QCryptographicHash::hash(tresc, QCryptographicHash::Sha256).left(3).toHex().toInt(nullptr, 16);
    if (!q.exec("PRAGMA user_version"))
        return plik.fileName() + ": " + powodBledu(q.lastError());
    // Three bytes of the hash plus 1 give 1 to 16777216: that fits an int and is never 0, the
    // value in a new database, so a new one is always built.
    if (q.next() && q.value(0).toInt() == wersja)
        return {};

    QString blad;
    const std::vector<Zbior> zbiory = struktura(opis.fileName(), tresc, blad);
    if (!blad.isEmpty())
        return blad;
    // After the first failure the later commands are skipped, so `blad` keeps the first reason.
    const auto wykonaj = [&](const QString &polecenie) {
        if (blad.isEmpty() && !q.exec(polecenie))
            blad = plik.fileName() + ": " + powodBledu(q.lastError());
    };
    wykonaj("BEGIN IMMEDIATE"); // of two programs that start at once the second finds the work done
    for (const Zbior &zbior : zbiory) {
        // `NR` is an alias of SQLite's rowid, by which `Tabela` addresses records; AUTOINCREMENT
        // keeps the numbers of deleted records from being given out again.
        QStringList kolumny{"NR INTEGER PRIMARY KEY AUTOINCREMENT"}, obecne;
        for (const Pole &pole : zbior.pola)
            kolumny << deklaracja(pole);
        wykonaj("CREATE TABLE IF NOT EXISTS " + zbior.nazwa + " (" + kolumny.join(", ") + ")");
        wykonaj("SELECT name FROM pragma_table_info('" + zbior.nazwa + "')");
        while (q.next())
            obecne << q.value(0).toString().toUpper();
        for (const Pole &pole : zbior.pola)
            if (!obecne.contains(pole.nazwa))
                wykonaj("ALTER TABLE " + zbior.nazwa + " ADD COLUMN " + deklaracja(pole));
        for (const QString &pola : zbior.porzadki)
            wykonaj(QString("CREATE INDEX IF NOT EXISTS \"%1: %2\" ON %1 (%2)").arg(zbior.nazwa, pola));
    }
    // Written inside the transaction, so that the number and the tables change together or not at
    // all.
    wykonaj("PRAGMA user_version = " + QString::number(wersja));
    const bool udane = blad.isEmpty();
    if (!q.exec(udane ? "COMMIT" : "ROLLBACK") && udane)
        blad = plik.fileName() + ": " + powodBledu(q.lastError());
    return blad;
}
