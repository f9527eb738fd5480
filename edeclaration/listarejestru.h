// The rows of the register window. A record is read when its row is painted, and never with its documents:
// ten thousand of them open and scroll like ten.
#pragma once

#include "edeclaration/filtrrejestru.h"

#include <QAbstractTableModel>

class ListaRejestru : public QAbstractTableModel {
public:
    ListaRejestru(); // of the year folder in use

    FiltrRejestru filtr;

    void odswiez(); // reads the order and the filter anew
    qint64 numer(int wiersz) const;
    int wiersz(qint64 numer) const; // -1 when it isn't on the list
    std::vector<qint64> numery() const;

    int rowCount(const QModelIndex &rodzic = {}) const override;
    int columnCount(const QModelIndex &rodzic = {}) const override;
    QVariant data(const QModelIndex &komorka, int rola) const override;
    QVariant headerData(int kolumna, Qt::Orientation kierunek, int rola) const override;
    void sort(int kolumna,
              Qt::SortOrder kierunek) override; // columns that the table has no order for change nothing

    static bool ukryta(int kolumna);
    static int szerokosc(int kolumna); // in letters

private:
    std::unique_ptr<Tabela> rejestr;
    QString porzadek;
};
