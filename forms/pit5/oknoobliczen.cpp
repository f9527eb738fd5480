/*
 * Keeps the figures of the last filling from the books and shows them as a table of months that
 * ends in a row of sums, with a second table of single entries for a month that is activated. Both
 * tables are built as a `Wydruk` from the same list of entries, so the printed months match the
 * ones on screen. `zapamietajObliczenia` replaces the shared `zrodla`, and `pokazObliczenia` reads
 * it later; while it is empty, a message appears instead of the window. Choosing another source
 * rebuilds the table of months from the element at that index.
 */
#include "forms/pit5/oknoobliczen.h"

#include "host/komunikaty.h"
#include "host/oknomodalne.h"
#include "host/tekst.h"
#include "host/wydruk.h"
#include "host/zmienne.h"

#include <QHeaderView>
#include <QTableWidget>

namespace {

struct Zrodlo {
    // Shared ownership keeps the figures alive for as long as the window may be asked for them,
    // and const keeps the window from changing them.
    std::shared_ptr<const PIT5> dane;
    int doMiesiaca;
};
std::vector<Zrodlo> zrodla; // of the period on the form

// Indexed by `Wpis::grupa`. The amount columns in `miesiace` stand in the same order, so a group
// can only be moved in all three places together.
const QString grupy[] = {"Przychód", "Koszty uzyskania przychodu", "Składki na ubezpieczenie społeczne",
                         "Składka na ubezpieczenie zdrowotne"};
struct Wpis {
    int grupa;
    QString zrodlo;
    double kwota, udzial;

    // The share is a percentage: 100.10 at 33.33 is 33.36333, kept as 33.3633. Each entry is
    // rounded before anything is added, so the sums consist of the amounts that the details list.
    double liczona() const { return ZAOKRAGLIJ(kwota * udzial / 100, 4); }
};

// Contributions enter with a share of 100 and so count whole, while the other amounts are cut by
// the share of that same month. The inventory amount is negated because it lowers the costs: 200
// at a share of 50 adds -100 to them.
std::vector<Wpis> wpisy(const PIT5 &d, int m) {
    const PIT5::Najem &najem = d.najem[0], &ewidencja = d.najem[1];
    return {{0, "PKPiR", d.aPrzychod[m], d.aUdzial[m]},
            {0, "Najem", najem.przychod[m], najem.udzial[m]},
            {0, "Najem Ewidencja", ewidencja.przychod[m], ewidencja.udzial[m]},
            {1, "PKPiR", d.aKoszty[m], d.aUdzial[m]},
            {1, "Fundusz Pracy", d.skladki[m].FP, 100},
            {1, "Inwentaryzacja", -d.aInwentaryzacja[m], d.aUdzial[m]},
            {1, "Najem", najem.koszty[m], najem.udzial[m]},
            {1, "Najem Ewidencja", ewidencja.koszty[m], ewidencja.udzial[m]},
            {2, "Dane właściciela/wspólnika", d.skladki[m].spoleczne, 100},
            {2, "Osób współpracujących", d.skladkiOsobWspolpracujacych[m].spoleczne, 100},
            {3, "Dane właściciela/wspólnika", d.skladki[m].zdrowotne, 100},
            {3, "Osób współpracujących", d.skladkiOsobWspolpracujacych[m].zdrowotne, 100}};
}

// Up to four decimals, but never fewer than the grosze.
QString kwotaTekstem(double kwota) {
    // 12.5 is the same at two and at four places and gets two; 12.3456 differs from 12.35 and gets
    // four.
    const bool calePieniadze = ZAOKRAGLIJ(kwota, 4) == ZAOKRAGLIJ(kwota, 2);
    return zTysiacami(kwota, calePieniadze ? 2 : 4).replace('.', ',');
}

// ---- The tables, as they are also printed

Wydruk miesiace(const Zrodlo &z) {
    const QString osoba = QString(z.dane->cOsoba).replace('(', '\n').remove(')');
    Wydruk tabela{"PIT-5 obliczenia\n" + osoba,
                  {{"Miesiąc", 10},
                   {"Przychód", 20},
                   {"Koszty uzyskania\nprzychodu", 20},
                   {"Składki na ubezpieczenie\nspołeczne", 20},
                   {"Ubezpieczenie\nzdrowotne", 20}},
                  {}};
    double razem[4] = {};
    const auto wiersz = [&](const QString &nazwa, const double(&sumy)[4]) {
        tabela.wiersze.push_back({nazwa});
        for (const double suma : sumy)
            tabela.wiersze.back() << kwotaTekstem(suma);
    };
    // Months are added from January without gaps, so row 0 is month 1 and the sums come last.
    // `pokazSzczegoly` relies on this order to tell a month from its row.
    for (int m = 1; m <= z.doMiesiaca; ++m) {
        double sumy[4] = {};
        for (const Wpis &w : wpisy(*z.dane, m)) {
            sumy[w.grupa] += w.liczona();
            razem[w.grupa] += w.liczona();
        }
        wiersz(host().MiesiacE[m], sumy);
    }
    wiersz("Razem", razem);
    return tabela;
}

Wydruk szczegoly(const Zrodlo &z, int miesiac) {
    Wydruk tabela{"Szczegóły miesiąca",
                  {{"Typ", 30}, {"Źródło", 28}, {"Wartość", 15}, {"Udział", 15}, {"Wartość", 15}},
                  {}};
    // The amount is tested before the share is applied: an entry with a share of 0 is still
    // listed, with a result of 0.
    for (const Wpis &w : wpisy(*z.dane, miesiac))
        if (w.kwota != 0)
            tabela.wiersze.push_back({grupy[w.grupa], w.zrodlo, kwotaTekstem(w.kwota), kwotaTekstem(w.udzial),
                                      kwotaTekstem(w.liczona())});
    return tabela;
}

constexpr int szerokosc = 750;

// The first `tekstowych` columns hold texts and the others amounts, which are set to the right.
// The same table is filled again whenever the source changes, so the old cells are cleared and the
// size is set anew first. The table owns the items it is given and deletes them itself.
void pokaz(QTableWidget &lista, const Wydruk &tabela, int tekstowych) {
    lista.clear();
    lista.setColumnCount(int(tabela.kolumny.size()));
    lista.setRowCount(int(tabela.wiersze.size()));
    lista.setEditTriggers(QAbstractItemView::NoEditTriggers);
    lista.setSelectionBehavior(QAbstractItemView::SelectRows);
    lista.verticalHeader()->hide();
    lista.verticalHeader()->setDefaultSectionSize(lista.fontMetrics().height() + 8);
    for (int k = 0; k < lista.columnCount(); ++k) {
        lista.setHorizontalHeaderItem(k, new QTableWidgetItem(tabela.kolumny[size_t(k)].naglowek));
        for (int w = 0; w < lista.rowCount(); ++w) {
            auto *komorka = new QTableWidgetItem(tabela.wiersze[size_t(w)][k]);
            if (k >= tekstowych)
                komorka->setTextAlignment(Qt::AlignRight | Qt::AlignVCenter);
            lista.setItem(w, k, komorka);
        }
    }
    // Every column shows its texts whole, and gets the same part of what is left.
    lista.setMinimumWidth(szerokosc);
    lista.resizeColumnsToContents();
    // With five columns that need 600 of the 750 pixels, each is offered 30 and takes 29; the last
    // one stretches over the remainder. If the texts need more than the width, the part is
    // negative and the columns keep their size.
    const int wolne = (szerokosc - lista.horizontalHeader()->length()) / lista.columnCount();
    for (int k = 0; k < lista.columnCount(); ++k)
        lista.setColumnWidth(k, lista.columnWidth(k) + std::max(0, wolne - 1));
    lista.horizontalHeader()->setStretchLastSection(true);
    lista.setCurrentCell(0, 0);
}

void pokazSzczegoly(const Zrodlo &z, int miesiac) {
    // With figures up to March, rows 0 to 2 arrive as months 1 to 3 and the row of sums as 4.
    if (miesiac > z.doMiesiaca)
        return; // the row of sums
    const Wydruk tabela = szczegoly(z, miesiac);
    if (tabela.wiersze.empty())
        return;
    OknoModalne okno(tabela.tytul);
    auto *lista = okno.pole({}, new QTableWidget);
    pokaz(*lista, tabela, 2);
    lista->setMinimumHeight(265);
    okno.przyciskOK({});
    okno.pokaz();
}

} // namespace

// Called without arguments it only empties the list, which is how a period shown without an update
// drops the figures of the one before.
void zapamietajObliczenia(std::vector<std::shared_ptr<const PIT5>> firmy, int doMiesiaca) {
    zrodla.clear();
    for (auto &dane : firmy)
        zrodla.push_back({std::move(dane), doMiesiaca});
}

void pokazObliczenia() {
    if (zrodla.empty()) {
        NIEPOWODZENIE(
            "Wykonaj aktualizację formularza przed skorzystaniem z przycisku, aby wyświetlić obliczenia");
        return;
    }
    OknoModalne okno("PIT-5 obliczenia");
    QStringList nazwy;
    // The names follow the order of `zrodla`, because the index in the list is used directly to
    // find the source. A folder below the program's own is shortened to the part behind it, and
    // trimming removes the blank left when nothing remains.
    for (const Zrodlo &z : zrodla)
        nazwy << (z.dane->cOsoba + ' ' +
                  (z.dane->cKatalog.startsWith(host().KatalogProgramu)
                       ? z.dane->cKatalog.mid(host().KatalogProgramu.size())
                       : z.dane->cKatalog))
                     .trimmed();
    QComboBox *zrodlo = okno.lista("Źródło", nazwy);
    okno.napis("Wybierz miesiąc, aby uzyskać szczegółowe wartości");
    auto *lista = okno.pole({}, new QTableWidget);
    // Looked up at every call, so that redrawing, details and printing all follow the source
    // chosen at that moment.
    const auto wybrane = [&]() -> const Zrodlo & { return zrodla[size_t(zrodlo->currentIndex())]; };
    const auto odswiez = [&] { pokaz(*lista, miesiace(wybrane()), 1); };
    odswiez();
    QObject::connect(zrodlo, &QComboBox::currentIndexChanged, lista, odswiez);
    QObject::connect(lista, &QTableWidget::cellActivated, lista,
                     [&](int wiersz) { pokazSzczegoly(wybrane(), wiersz + 1); });
    // The whole year with its heading and the sums can be seen at once.
    lista->setMinimumHeight(15 * lista->verticalHeader()->defaultSectionSize() + 16);
    okno.przycisk("OK",
                  [&] { okno.accept(); }); // Enter opens the month, and may not close the window after it
    okno.przycisk("Drukuj", [&] { miesiace(wybrane()).drukuj(); });
    okno.pokaz();
}
