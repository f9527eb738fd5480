// The rows of the register window. A record is read when its row is painted, and never with its documents:
// ten thousand of them open and scroll like ten.
#pragma once

#include "edeclaration/filtrrejestru.h"

#include <QAbstractTableModel>

class ListaRejestru : public QAbstractTableModel {
public:
    FiltrRejestru filtr;

    int kolumnaPorzadku = -1; // the column that it is sorted by; -1: as the records were made
    void odswiez();           // reads the register of the year in use, its order and the filter anew
    qint64 numer(int wiersz) const; // 0 when there is no such row
    int stan(int wiersz) const;     // -1 when there is no such row
    int wiersz(qint64 numer) const; // -1 when it isn't on the list
    std::vector<qint64> numery() const;

    int rowCount(const QModelIndex &rodzic = {}) const override;
    int columnCount(const QModelIndex &rodzic = {}) const override;
    QVariant data(const QModelIndex &komorka, int rola) const override;
    QVariant headerData(int kolumna, Qt::Orientation kierunek, int rola) const override;
    static bool ukryta(int kolumna);
    static bool sortuje(int kolumna); // the table has an order for it
    static QString wzor(int kolumna); // a text that the column must have room for

private:
    std::unique_ptr<Tabela> rejestr;
    QString blad; // that the user has been told
};
