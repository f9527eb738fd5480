// The company's tables. An open table is a cursor over records whose numbers never change; any number of
// cursors may be open at once, and two programs may share the records under locks.
#pragma once

#include "host/wspolne.h"

#include <QLockFile>
#include <QSqlDatabase>
#include <QSqlError>
#include <QSqlRecord>

class Tabela {
public:
    // Opens a table of a year folder (`KatalogDanych` when none is given) on its first record. Null when the
    // folder has no such table, and when it can't be read. The second is told to the user; a caller that
    // gives `blad` gets the reason there instead, and an empty text when there is just no such table.
    static std::unique_ptr<Tabela> otworz(const QString &nazwa, const QString &katalog = {},
                                          QString *blad = nullptr);
    // The same with only those records that fit a condition, as for `uporzadkuj`: a look-up in a large table
    // reads no others.
    static std::unique_ptr<Tabela> wybierz(const QString &nazwa, const QString &warunek,
                                           const QVariantList &wartosci, const QString &porzadek = {},
                                           const QString &katalog = {}, QString *blad = nullptr);

    int ile() const { return static_cast<int>(numery.size()); }
    int gdzie() const { return miejsce; } // place of the current record in the order, from 0
    bool koniec() const { return miejsce < 0 || miejsce >= ile(); }
    qint64 numer() const { return koniec() ? 0 : numery[static_cast<size_t>(miejsce)]; }

    // Moves; each is true when a record stands there. After `nastepny` on the last one comes the end.
    bool pierwszy() { return przejdz(0); }
    bool ostatni() { return przejdz(ile() - 1); }
    bool nastepny() { return przejdz(std::min(miejsce + 1, ile())); }
    bool poprzedni() { return miejsce > 0 && przejdz(miejsce - 1); }
    bool przejdz(int gdzie); // to a place in the order, counted from 0
    bool idz(qint64 numerRekordu);
    bool znajdz(const QString &pole, const QVariant &wartosc); // first record with exactly this value

    // Reads the record numbers anew: ordered by a field (record number when none), and only those that fit.
    // A condition is SQL of the program's own; values from outside go into `wartosci` for its "?".
    // False, with `blad`, when they could not be read: then there are none.
    bool uporzadkuj(const QString &pole, const QString &warunek = {}, const QVariantList &wartosci = {});

    // Fields of the current record. Long texts (type MEMO) are read only when asked for.
    bool maPole(const QString &ktore) const;
    QVariant pole(const QString &ktore) const;
    QString tekst(const QString &ktore) const { return pole(ktore).toString(); }
    double liczba(const QString &ktore) const { return pole(ktore).toDouble(); }
    bool logiczna(const QString &ktore) const { return pole(ktore).toBool(); }
    QDate data(const QString &ktore) const { return pole(ktore).toDate(); }

    // Writes fields of the current record in one step: all of them or none.
    bool zapisz(const QVariantMap &pola);
    // A new record, which becomes the current one; 0 when it could not be written.
    qint64 dodaj(const QVariantMap &pola);
    bool usun();

    // A lock on the current record that every program working on the folder respects.
    // It is given back by `odblokuj`, by moving to another record, and when the program ends in any way.
    // When it can't be had, `blad` is empty if another program has it.
    bool zablokuj(int milisekundy = 5000);
    void odblokuj() { blokada.reset(); }

    // The last failure, for a message.
    QString blad() const { return ostatniBlad; }

private:
    Tabela(QSqlDatabase baza, QString nazwa, QString katalog);

    QSqlDatabase baza;
    QString nazwa, katalog;
    std::vector<std::pair<QString, QString>> kolumny; // name, declared type
    QString porzadek, warunek;
    QVariantList wartosciWarunku;
    std::vector<qint64> numery;
    int miejsce = -1;
    mutable std::optional<QSqlRecord> rekord; // without the long texts
    mutable int rekordZ = 0;                  // as it stood after so many writes
    std::unique_ptr<QLockFile> blokada;
    mutable QString ostatniBlad;
};

// The database of a year folder, opened once. Not open when the folder has none, and when it can't be opened;
// then `blad` gets the reason. Closed by `zamknijBazy` (before a folder is removed, at the end).
QSqlDatabase bazaRoku(const QString &katalog, QString *blad = nullptr);
void zamknijBazy();
void zamknijBaze(const QString &katalog);  // of one year folder, once its tables have been read
QString powodBledu(const QSqlError &blad); // in words for the user
