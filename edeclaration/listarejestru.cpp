/*
 * Serves the register to a Qt table view, one row for each record that the filter lets through.
 * odswiez fetches a fresh Tabela, and the methods that read a record first move its single current
 * position to the wanted row. That position is shared even between const methods, so a value must
 * be read right after the move. The table kolumny decides what each column shows, how it sorts and
 * whether it is marked hidden.
 */
#include "edeclaration/listarejestru.h"

#include "edeclaration/adreswysylki.h"
#include "edeclaration/rejestr.h"
#include "host/komunikaty.h"
#include "host/tekst.h"

#include <QColor>

namespace {

QString chwila(const Tabela &wpis, const char *data, const char *czas) {
    const QDate dzien = wpis.data(data);
    return dzien.isValid() ? dataTekstem(dzien) + ' ' + wpis.tekst(czas) : QString();
}

struct Kolumna {
    const char *naglowek;
    const char *wzor;     // the longest text that it usually shows
    const char *porzadek; // field by which it sorts
    bool ukryta;
    std::function<QVariant(const Tabela &)> wartosc;
};
// The index in this table is the model's column number and the meaning of kolumnaPorzadku, so
// inserting or moving an entry shifts both.
const Kolumna kolumny[] = {
    {"Typ", "VAT-7K", "TYP", true, [](const Tabela &w) { return w.pole("TYP"); }},
    {"Nazwa", "VAT-7 (20) 2020-03 korekta", "NAZWA", false, [](const Tabela &w) { return w.pole("NAZWA"); }},
    {"Status", "Potwierdzona (wysłana zew.)", "", false,
     [](const Tabela &w) { return StatusNaTekst(int(w.liczba("STATUS")), int(w.liczba("SIG_TYPE"))); }},
    {"Utworzono", "31.12.2020 20:59:59", "DATA", false,
     [](const Tabela &w) { return chwila(w, "DATA", "TIME"); }},
    {"Podpisano", "31.12.2020 20:59:59", "DATA_SIG", false,
     [](const Tabela &w) { return chwila(w, "DATA_SIG", "TIME_SIG"); }},
    {"Wysłano", "31.12.2020 20:59:59", "DATA_WYS", false,
     [](const Tabela &w) { return chwila(w, "DATA_WYS", "TIME_WYS"); }},
    {"Kod", "Kod", "", false,
     [](const Tabela &w) {
         // A code of 0 leaves the cell empty.
         const int kod = int(w.liczba("GS_STATUS"));
         return kod ? QVariant(kod) : QVariant();
     }},
    {"Numer\nreferencyjny", "bd0d0c6d8a8f4ab1a0e3f0b0bd0d0c6d", "", true,
     [](const Tabela &w) { return w.pole("GS_REFID"); }},
    {"Wysłano do", "E-deklaracje (test)", "", false,
     [](const Tabela &w) {
         const int stan = int(w.liczba("STATUS"));
         const bool przezBramke = stan >= Stan::Wyslana && stan != Stan::WyslanaZewnetrznie;
         return przezBramke ? PRZETLUMACZADRESURLNAZROZUMIALY(w.tekst("GS_URL")) : QString();
     }},
};

// What still waits for the user is orange, what went wrong red, and what is done plain.
QVariant tlo(int stan) {
    // The range test leans on the numeric order of the states; one added between these two would
    // turn orange too.
    if (stan >= Stan::NiePodpisana && stan <= Stan::Wyslana)
        return QColor(240, 173, 78);
    return stan == Stan::Blad ? QColor(217, 83, 79) : QVariant();
}

} // namespace

// The old error is swapped for the new one before the message opens, so a nested call with the
// same error stays silent; a successful read clears it, and the failure can be reported again
// later.
void ListaRejestru::odswiez() {
    QString nowyBlad;
    beginResetModel();
    rejestr = filtr.wybrane(kolumnaPorzadku < 0 ? "" : kolumny[kolumnaPorzadku].porzadek, nowyBlad);
    endResetModel();
    // Once: when the message is closed, the window becomes active and reads the register again.
    if (std::exchange(blad, nowyBlad) != nowyBlad && !nowyBlad.isEmpty())
        NIEPOWODZENIE("Nie można odczytać zestawienia E-Deklaracji.\r\n" + nowyBlad);
}

qint64 ListaRejestru::numer(int wiersz) const {
    return rejestr && rejestr->przejdz(wiersz) ? rejestr->numer() : 0;
}

int ListaRejestru::stan(int wiersz) const {
    return rejestr && rejestr->przejdz(wiersz) ? int(rejestr->liczba("STATUS")) : -1;
}

int ListaRejestru::wiersz(qint64 numer) const {
    return rejestr && rejestr->idz(numer) ? rejestr->gdzie() : -1;
}

std::vector<qint64> ListaRejestru::numery() const {
    std::vector<qint64> wynik;
    for (int i = 0; i < rowCount(); ++i)
        wynik.push_back(numer(i));
    return wynik;
}

// The table is flat, so a valid parent has no rows under it.
int ListaRejestru::rowCount(const QModelIndex &rodzic) const {
    return rejestr && !rodzic.isValid() ? rejestr->ile() : 0;
}
int ListaRejestru::columnCount(const QModelIndex &rodzic) const {
    return rodzic.isValid() ? 0 : int(std::size(kolumny));
}

QVariant ListaRejestru::data(const QModelIndex &komorka, int rola) const {
    if (rola != Qt::DisplayRole && rola != Qt::BackgroundRole)
        return {};
    // Moves only when another row is current, since a view asks for many cells of one row in turn.
    if (!komorka.isValid() || !rejestr ||
        (rejestr->gdzie() != komorka.row() && !rejestr->przejdz(komorka.row())))
        return {};
    return rola == Qt::DisplayRole ? kolumny[komorka.column()].wartosc(*rejestr)
                                   : tlo(int(rejestr->liczba("STATUS")));
}

QVariant ListaRejestru::headerData(int kolumna, Qt::Orientation kierunek, int rola) const {
    if (kierunek == Qt::Horizontal && rola == Qt::DisplayRole)
        return QString(kolumny[kolumna].naglowek);
    return {};
}

bool ListaRejestru::ukryta(int kolumna) {
    return kolumny[kolumna].ukryta;
}
// Tests the first character, so an empty field name, such as that of Status, means no sorting.
bool ListaRejestru::sortuje(int kolumna) {
    return *kolumny[kolumna].porzadek;
}
QString ListaRejestru::wzor(int kolumna) {
    return kolumny[kolumna].wzor;
}
