/*
 * Keeps one register window open and turns its buttons, keys and dropped files into operations on
 * declarations. Operations pass through dzialaj, which first follows the host if it has turned to
 * other books, and only then runs the action inside the window's own books; wykonaj adds the
 * number of the chosen record. Changes in the register come back as a signal to odswiez, which
 * reloads the list, restores the choice and lets uaktualnijPrzyciski set the next step on the F7
 * button. Two marks steer this: ksiegi is what the list shows, katalogHosta is where the host was
 * when that was last settled.
 */
#include "edeclaration/planedeklaracji.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/plikideklaracji.h"
#include "edeclaration/podgladzrejestru.h"
#include "edeclaration/podpisywanie.h"
#include "edeclaration/potwierdzenie.h"
#include "edeclaration/rejestr.h"
#include "edeclaration/wysylka.h"
#include "edeclaration/zmianystanu.h"
#include "engine/menu.h"
#include "host/diagnostyka.h"
#include "host/eksport.h"
#include "host/oknomodalne.h"
#include "host/struktura.h"
#include "host/zmianyksiag.h"

#include <QApplication>
#include <QDropEvent>
#include <QHeaderView>
#include <QMimeData>
#include <QVBoxLayout>

namespace {

// Becomes null by itself when the window is destroyed on closing, so the next call builds a new
// window instead of touching a dead one.
QPointer<PlanEDeklaracji> otwarty;

void pokazMenu(const QWidget *przycisk,
               const std::vector<std::pair<QString, std::function<void()>>> &pozycje) {
    MenuPrzycisku menu;
    for (const auto &[podpis, akcja] : pozycje)
        menu.pozycja(&menu, podpis, false, akcja);
    menu.pokaz(przycisk);
}

// Takes a record number like any Akcja, so it can stand behind a button. A record that is gone, or
// that gives no declaration, is passed over silently.
void sprawdzSchemat(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    if (const auto deklaracja = wpis ? deklaracjaWpisu(*wpis) : nullptr)
        deklaracja->SprawdzSchemat();
}

// What tells these books from those that the host has turned to.
QString inneKsiegi(const Ksiegi &ksiegi) {
    if (ksiegi.KatalogDanych == host().KatalogDanych)
        return {};
    const QString rok = QString(" - rok %1").arg(ksiegi.RokKsiegowy);
    // The year alone tells books of the same root apart, so the company is looked up only when the
    // root differs. If its table does not open, the title falls back to the year.
    const auto firma = ksiegi.KatalogKorzenia == host().KatalogKorzenia
                           ? nullptr
                           : Tabela::otworz("FIRMA", ksiegi.KatalogDanych);
    // The name may hold '#' as a separator: "ALFA##BETA" becomes "ALFA  BETA" and, simplified,
    // "ALFA BETA".
    return firma ? rok + ", " + firma->tekst("NAZWAPELNA").replace('#', ' ').simplified() : rok;
}

// toLocalFile is empty for an address that is not a local file, so a web address ending in ".xml"
// is left out too.
QStringList plikiXml(const QMimeData *dane) {
    QStringList pliki;
    for (const QUrl &adres : dane->urls())
        if (adres.toLocalFile().endsWith(".xml", Qt::CaseInsensitive))
            pliki << adres.toLocalFile();
    return pliki;
}

} // namespace

PlanEDeklaracji::PlanEDeklaracji(QWidget *oParent, const QString &cTytul, bool lSamodzielne)
    : QWidget(oParent, Qt::Window), Przegladarka(new QTableView),
      tytul(cTytul.isEmpty() ? "Zestawienie E-Deklaracji" : cTytul) {
    // Closing destroys the window, and with it the filter and the choice; otwarty is cleared at
    // the same moment.
    setAttribute(Qt::WA_DeleteOnClose);
    setAcceptDrops(true);

    // Must come before the connections below: setModel gives the view a new selection model, and
    // the one connected to has to be that one.
    Przegladarka->setModel(&lista);
    Przegladarka->setSelectionBehavior(QAbstractItemView::SelectRows);
    Przegladarka->setSelectionMode(QAbstractItemView::SingleSelection);
    Przegladarka->setTabKeyNavigation(false);
    Przegladarka->setWordWrap(false);
    Przegladarka->verticalHeader()->hide();
    Przegladarka->verticalHeader()->setDefaultSectionSize(fontMetrics().height() + 6);
    QHeaderView *naglowek = Przegladarka->horizontalHeader();
    naglowek->setSectionsClickable(true);
    naglowek->setStretchLastSection(true);
    int szerokosc = 60; // frames, margins and the scroll bar
    for (int k = 0; k < lista.columnCount(); ++k) {
        Przegladarka->setColumnHidden(k, ListaRejestru::ukryta(k));
        // The width is measured on a sample text for the column. A hidden column reports width 0,
        // so it adds nothing to the width of the window.
        Przegladarka->setColumnWidth(k, fontMetrics().horizontalAdvance(ListaRejestru::wzor(k)) + 12);
        szerokosc += Przegladarka->columnWidth(k);
    }
    resize(szerokosc, 470);

    auto *uklad = new QVBoxLayout(this);
    uklad->addWidget(Przegladarka);
    dodajPrzyciski(lSamodzielne);

    // The header only draws the arrow; the order itself comes from kolumnaPorzadku when the list
    // is reloaded. It is ascending only, so a second click on the same column does not reverse it.
    connect(naglowek, &QHeaderView::sectionClicked, this, [this, naglowek](int kolumna) {
        if (!ListaRejestru::sortuje(kolumna))
            return;
        lista.kolumnaPorzadku = kolumna;
        naglowek->setSortIndicatorShown(true);
        naglowek->setSortIndicator(kolumna, Qt::AscendingOrder);
        odswiez();
    });
    connect(Przegladarka->selectionModel(), &QItemSelectionModel::selectionChanged, this,
            &PlanEDeklaracji::uaktualnijPrzyciski);
    // The action is read when a row is activated, not now, so Enter or a double click does the
    // same as the F7 button does at that moment.
    connect(Przegladarka, &QTableView::activated, this, [this] { wykonaj(akcjaWielofunkcyjna); });
    connect(&ZmianyRejestru::wszystkie(), &ZmianyRejestru::zmieniono, this, &PlanEDeklaracji::odswiez);
    // Later, because the host is still on its way.
    connect(&ZmianyKsiag::wszystkie(), &ZmianyKsiag::zmieniono, this, &PlanEDeklaracji::nadazZaHostem,
            Qt::QueuedConnection);
    // Comes last, because it ends in uaktualnijPrzyciski, which writes to a button that
    // dodajPrzyciski has to have made.
    pokazRekord(0);
}

// Fills the grid row by row. With the closing button there are eleven buttons, six and five in a
// row; without it ten, in two rows of five.
void PlanEDeklaracji::dodajPrzyciski(bool zamykanie) {
    auto *siatka = new QGridLayout;
    static_cast<QVBoxLayout *>(layout())->addLayout(siatka);
    const int wRzedzie = zamykanie ? 6 : 5;
    int ile = 0;
    // Captures locals by reference, which is fine only because it is used within this method; what
    // the clicks need later is captured by value.
    const auto przycisk = [&](const QString &podpis, Qt::Key klawisz,
                              const std::function<void(QPushButton *)> &akcja) {
        auto *guzik = new Przycisk(podpis);
        guzik->setShortcut(klawisz);
        // Qt::Key() is 0 and means a button without a key, so it gets no hint either.
        if (klawisz)
            guzik->setToolTip("Klawisz " + QKeySequence(klawisz).toString());
        connect(guzik, &QPushButton::clicked, this, [guzik, akcja] { akcja(guzik); });
        // With six in a row the seventh button has ile = 6 and goes to row 6 / 6 = 1, column 6 % 6
        // = 0.
        siatka->addWidget(guzik, ile / wRzedzie, ile % wRzedzie);
        ++ile;
        return guzik;
    };
    const auto naRekordzie = [this](const Akcja &akcja) {
        return [this, akcja](QPushButton *) { wykonaj(akcja); };
    };
    const auto naLiscie = [this](const std::function<void()> &akcja) {
        return [this, akcja](QPushButton *) { dzialaj(akcja); };
    };

    przycisk("Podgląd", Qt::Key_F3, naRekordzie(ObejrzyjFormularz));
    przycisk("Wczytaj", Qt::Key(), [this](QPushButton *guzik) {
        // Without the host's diagnostics there is only one way to load, so no menu opens.
        if (!host().Diagnostyka)
            return dzialaj([this] { wczytaj(); });
        pokazMenu(guzik, {{"&Wczytaj", [this] { dzialaj([this] { wczytaj(); }); }},
                          {"Wczytaj &podpisaną", [this] { wykonaj(wczytajPodpisana); }}});
    });
    przycisk("Zapisz", Qt::Key(), [this](QPushButton *guzik) {
        // Before signing there is only one document to save. From Podpisana on the user chooses
        // between the plain and the signed one.
        if (lista.stan(wybrany()) < Stan::Podpisana)
            return wykonaj([](qint64 rekord) { zapiszPlik(rekord); });
        pokazMenu(guzik, {{"&Zapisz", [this] { wykonaj([](qint64 rekord) { zapiszPlik(rekord); }); }},
                          {"Zapisz &podpisaną", [this] { wykonaj(zapiszPodpisana); }}});
    });
    przycisk("Drukuj", Qt::Key_F5, [this](QPushButton *guzik) {
        if (!lista.rowCount())
            return;
        // Each item goes through dzialaj or wykonaj by itself, so the books are checked when the
        // item is chosen, not when the menu opens.
        pokazMenu(guzik,
                  {{"Wybraną", [this] { wykonaj([](qint64 rekord) { drukujWybrana(rekord); }); }},
                   {"UPO", [this] { wykonaj(drukujUPO); }},
                   {"Wszystkie do PDF", [this] { dzialaj([this] { drukujWszystkie(lista.numery()); }); }},
                   {"Listę", [this] { dzialaj([this] { wydrukListy().drukuj(); }); }}});
    });
    przycisk("Filtry", Qt::Key_F6, naLiscie([this] { UstawFiltr(); }));
    przycisk("Sprawdź", Qt::Key(), naRekordzie(sprawdzSchemat));
    // Kept in a field because its caption and action change with the state of the chosen record.
    oPrzyciskWielofunkcyjny =
        przycisk("Podpisz i wyślij", Qt::Key_F7, [this](QPushButton *) { wykonaj(akcjaWielofunkcyjna); });
    przycisk("Inne", Qt::Key(), [this](QPushButton *guzik) {
        pokazMenu(guzik, {{"&Przetwórz wszystkie", [this] {
                               dzialaj([this] {
                                   wyslijWszystkie(lista.numery());
                                   // If the host has moved during the sending, nadazZaHostem has
                                   // already redrawn the list and left nothing chosen; otherwise
                                   // the last record is shown.
                                   if (!nadazZaHostem())
                                       pokazRekord(0);
                               });
                           }}});
    });
    przycisk("Zmień stan", Qt::Key(), naRekordzie(zmienStatus));
    przycisk("Usuń", Qt::Key_F8, naRekordzie(usun));
    if (zamykanie)
        przycisk("Zamknij", Qt::Key_F10, [this](QPushButton *) { close(); });
}

int PlanEDeklaracji::wybrany() const {
    const QModelIndexList wybrane = Przegladarka->selectionModel()->selectedRows();
    return wybrane.isEmpty() ? -1 : wybrane.first().row();
}

// Gives 0 also when the host has moved and the window has not caught up yet. The signal about that
// is queued, so a key may come first, and it must not work on a record of the earlier books.
qint64 PlanEDeklaracji::biezacy() const {
    return host().KatalogDanych == katalogHosta ? lista.numer(wybrany()) : 0;
}

void PlanEDeklaracji::pokazKsiegi(const Ksiegi &nowe) {
    // Noted even when nowe are not the host's books. A window opened on the books of a form thus
    // stays on them until the host moves.
    katalogHosta = host().KatalogDanych;
    if (nowe.KatalogDanych != ksiegi.KatalogDanych) {
        // Entered before the filter is replaced and held to the end of the block, so the fresh
        // filter is made while the new books are the current ones.
        const WKsiegach wNowych(nowe);
        ksiegi = nowe;
        lista.filtr = {}; // its dates are those of the other year
    }
    // Set even when the books stay the same, because the addition depends on where the host is
    // now.
    setWindowTitle(tytul + inneKsiegi(ksiegi));
}

// Gives true only when other books have appeared in the list. Say the list shows 2022 while the
// host is in 2023: if the host turns to 2022, the list is refreshed, the choice stays and the
// result is false; if it turns to 2021, the list changes, the choice is cleared and the caller
// drops its action.
bool PlanEDeklaracji::nadazZaHostem() {
    if (host().KatalogDanych == katalogHosta)
        return false;
    const bool teSame = ksiegi.KatalogDanych == host().KatalogDanych;
    pokazKsiegi(host());
    odswiez();
    // Cleared after odswiez, which carries the choice over by number or row; in other books that
    // would be a different declaration.
    if (!teSame)
        Przegladarka->selectionModel()->clear();
    return !teSame;
}

void PlanEDeklaracji::pokazRekord(qint64 numer) {
    // The books come first, because odswiez reads the list from them.
    pokazKsiegi(biezaceKsiegi());
    odswiez();
    // The next key works on this record, so no filter may hide it.
    if (numer && lista.wiersz(numer) < 0) {
        lista.filtr.Zaznacznik = {};
        odswiez();
    }
    const int wiersz = numer ? lista.wiersz(numer) : -1;
    // A record that is not found gives the last row. In an empty list that is row -1, which
    // selectRow ignores.
    Przegladarka->selectRow(wiersz < 0 ? lista.rowCount() - 1 : wiersz);
    Przegladarka->setFocus();
}

void PlanEDeklaracji::odswiez() {
    const WKsiegach wKsiegachRejestru(ksiegi);
    // The choice is remembered as a record number, because reloading may move the rows, and as a
    // row in case the record is gone.
    const int wiersz = wybrany();
    const qint64 rekord = lista.numer(wiersz);
    // A filled list with nothing chosen stays that way after reloading. An empty list does not
    // count, so its first record gets chosen when it appears.
    const bool bezWyboru = wiersz < 0 && lista.rowCount() > 0;
    lista.odswiez();
    // With five rows and the last one, row 4, deleted, nowy is -1 and four rows are left: max(4,
    // 0) = 4, min(4, 3) = 3, so the new last row is chosen.
    if (const int nowy = lista.wiersz(rekord); !bezWyboru)
        Przegladarka->selectRow(std::min(std::max(nowy < 0 ? wiersz : nowy, 0), lista.rowCount() - 1));
    // Called directly, because the same row may stay chosen while its state has changed, and then
    // the selection sends no signal.
    uaktualnijPrzyciski();
}

void PlanEDeklaracji::dzialaj(const std::function<void()> &co) {
    // The user aimed at a list that is no longer there, so the action is dropped rather than run
    // on the new one.
    if (nadazZaHostem())
        return;
    const WKsiegach wKsiegachRejestru(ksiegi);
    co();
}

void PlanEDeklaracji::wykonaj(const Akcja &akcja) {
    dzialaj([&] {
        // Read only here, after dzialaj has caught up with the host, so the number belongs to the
        // list now shown.
        if (const qint64 rekord = biezacy(); rekord && akcja)
            akcja(rekord);
    });
}

// The button always offers the next step of the chosen declaration.
void PlanEDeklaracji::uaktualnijPrzyciski() {
    // The comparisons rely on the order of the states: whatever lies beyond Wyslana only opens the
    // sending window, with nothing to run in it. A state that fits no branch leaves the button as
    // it was.
    const int stan = lista.stan(wybrany());
    const auto ustaw = [this](const char *podpis, Akcja akcja) {
        oPrzyciskWielofunkcyjny->setText(podpis);
        oPrzyciskWielofunkcyjny->setShortcut(Qt::Key_F7); // a new caption takes the key away
        akcjaWielofunkcyjna = std::move(akcja);
    };
    if (stan == Stan::NiePodpisana)
        ustaw("Podpisz i wyślij", [](qint64 rekord) { OknoPodpisu(rekord); });
    else if (stan == Stan::Podpisana)
        ustaw("Wyślij", [](qint64 rekord) { oknoWysylki(rekord, [rekord] { wyslij(rekord); }); });
    else if (stan == Stan::Wyslana)
        ustaw("Potwierdź",
              [](qint64 rekord) { oknoWysylki(rekord, [rekord] { sprawdzAutomatycznie(rekord); }); });
    else if (stan > Stan::Wyslana)
        ustaw("Stan wysyłki", [](qint64 rekord) { oknoWysylki(rekord); });
}

void PlanEDeklaracji::wczytaj(const QString &plik) {
    // Zero means that nothing was added, and the list and the choice stay as they are.
    if (const qint64 numer = wczytajPlik(plik))
        pokazRekord(numer);
}

void PlanEDeklaracji::UstawFiltr() {
    if (lista.filtr.UstawFiltr(this))
        odswiez();
    Przegladarka->setFocus();
}

Wydruk PlanEDeklaracji::wydrukListy() const {
    Wydruk wydruk{windowTitle(), {}, {}};
    // Remembers which columns are visible, so that the headings and the cells of each row are
    // taken in the same order.
    std::vector<int> kolumny;
    for (int k = 0; k < lista.columnCount(); ++k)
        if (!ListaRejestru::ukryta(k)) {
            kolumny.push_back(k);
            // The width is counted in characters: a sample of 10 characters gives 14.
            wydruk.kolumny.push_back({lista.headerData(k, Qt::Horizontal, Qt::DisplayRole).toString(),
                                      double(ListaRejestru::wzor(k).size()) + 4});
        }
    for (int w = 0; w < lista.rowCount(); ++w) {
        wydruk.wiersze.emplace_back();
        for (const int k : kolumny)
            wydruk.wiersze.back() << lista.data(lista.index(w, k), Qt::DisplayRole).toString();
    }
    return wydruk;
}

void PlanEDeklaracji::dragEnterEvent(QDragEnterEvent *zdarzenie) {
    if (!plikiXml(zdarzenie->mimeData()).isEmpty())
        zdarzenie->acceptProposedAction();
}

void PlanEDeklaracji::dropEvent(QDropEvent *zdarzenie) {
    // Each file goes through dzialaj separately, so the books are checked anew before each one.
    // The last file loaded ends up chosen.
    for (const QString &plik : plikiXml(zdarzenie->mimeData()))
        dzialaj([&] { wczytaj(plik); });
}

void PlanEDeklaracji::changeEvent(QEvent *zdarzenie) {
    QWidget::changeEvent(zdarzenie);
    // Others may have worked on the register while the user was elsewhere.
    if (zdarzenie->type() == QEvent::ActivationChange && isActiveWindow() && !nadazZaHostem())
        odswiez();
}

void PlanEDeklaracji::closeEvent(QCloseEvent *zdarzenie) {
    // F10 pressed quickly after another key arrives before the window which that one opened becomes active.
    // The register must not vanish under it.
    zdarzenie->setAccepted(!QApplication::activeModalWidget());
}

// The title and lSamodzielne count only when the window is created; one that is already open keeps
// its own. The structure is brought up to date first, before the window reads the register.
QWidget *PLANEDEKLARACJI(int nRekord, const QString &cTytul, bool lSamodzielne) {
    // A register that can't be brought up to date opens as it is.
    if (const QString blad = lSamodzielne ? uaktualnijStrukture(biezaceKsiegi().KatalogDanych) : QString();
        !blad.isEmpty())
        Diagnostyka::trace(blad);
    if (!otwarty)
        otwarty = new PlanEDeklaracji(host().GOkno, cTytul, lSamodzielne);
    // A guarded pointer: if the window is destroyed while the messages below are open, the caller
    // gets null instead of a dangling address.
    const QPointer<PlanEDeklaracji> okno = otwarty;
    okno->show();
    okno->raise();
    okno->activateWindow();
    okno->pokazRekord(nRekord);
    if (!nRekord)
        sprawdzCzyPotwierdzicWszystkie();
    return okno;
}

static const Eksport eksport[] = {{"PLANEDEKLARACJI", PLANEDEKLARACJI}};
