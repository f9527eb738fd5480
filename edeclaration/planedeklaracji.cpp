#include "edeclaration/planedeklaracji.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/plikideklaracji.h"
#include "edeclaration/podgladzrejestru.h"
#include "edeclaration/podpisywanie.h"
#include "edeclaration/potwierdzenie.h"
#include "edeclaration/rejestr.h"
#include "edeclaration/wysylka.h"
#include "edeclaration/zmianystanu.h"
#include "host/diagnostyka.h"
#include "host/eksport.h"
#include "host/oknomodalne.h"
#include "host/struktura.h"
#include "host/zmienne.h"

#include <QApplication>
#include <QDropEvent>
#include <QHeaderView>
#include <QMenu>
#include <QMimeData>
#include <QVBoxLayout>

namespace {

QPointer<PlanEDeklaracji> otwarty;

void pokazMenu(QWidget *przycisk, const std::vector<std::pair<QString, std::function<void()>>> &pozycje) {
    QMenu menu(przycisk);
    for (const auto &[podpis, akcja] : pozycje)
        menu.addAction(podpis, akcja);
    menu.exec(przycisk->mapToGlobal(QPoint(0, przycisk->height())));
}

void sprawdzSchemat(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    if (const auto deklaracja = wpis ? deklaracjaWpisu(*wpis) : nullptr)
        deklaracja->SprawdzSchemat();
}

QStringList plikiXml(const QMimeData *dane) {
    QStringList pliki;
    for (const QUrl &adres : dane->urls())
        if (adres.toLocalFile().endsWith(".xml", Qt::CaseInsensitive))
            pliki << adres.toLocalFile();
    return pliki;
}

} // namespace

PlanEDeklaracji::PlanEDeklaracji(QWidget *oParent, const QString &cTytul, bool lSamodzielne)
    : QWidget(oParent, Qt::Window), Przegladarka(new QTableView) {
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowTitle(cTytul.isEmpty() ? "Zestawienie E-Deklaracji" : cTytul);
    setAcceptDrops(true);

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
        Przegladarka->setColumnWidth(k, fontMetrics().horizontalAdvance(ListaRejestru::wzor(k)) + 12);
        szerokosc += Przegladarka->columnWidth(k);
    }
    resize(szerokosc, 470);

    auto *uklad = new QVBoxLayout(this);
    uklad->addWidget(Przegladarka);
    dodajPrzyciski(lSamodzielne);

    connect(naglowek, &QHeaderView::sectionClicked, this, [this, naglowek](int kolumna) {
        if (!ListaRejestru::sortuje(kolumna))
            return;
        lista.kolumnaPorzadku = kolumna;
        naglowek->setSortIndicatorShown(true);
        naglowek->setSortIndicator(kolumna, Qt::AscendingOrder);
        odswiez();
    });
    connect(Przegladarka->selectionModel(), &QItemSelectionModel::currentRowChanged, this,
            &PlanEDeklaracji::uaktualnijPrzyciski);
    connect(Przegladarka, &QTableView::activated, this, [this] { wykonaj(akcjaWielofunkcyjna); });
    connect(&ZmianyRejestru::wszystkie(), &ZmianyRejestru::zmieniono, this, &PlanEDeklaracji::odswiez);
    pokazRekord(0);
}

void PlanEDeklaracji::dodajPrzyciski(bool zamykanie) {
    auto *siatka = new QGridLayout;
    static_cast<QVBoxLayout *>(layout())->addLayout(siatka);
    const int wRzedzie = zamykanie ? 6 : 5;
    int ile = 0;
    const auto przycisk = [&](const QString &podpis, Qt::Key klawisz,
                              const std::function<void(QPushButton *)> &akcja) {
        auto *guzik = new Przycisk(podpis);
        guzik->setShortcut(klawisz);
        if (klawisz)
            guzik->setToolTip("Klawisz " + QKeySequence(klawisz).toString());
        connect(guzik, &QPushButton::clicked, this, [guzik, akcja] { akcja(guzik); });
        siatka->addWidget(guzik, ile / wRzedzie, ile % wRzedzie);
        ++ile;
        return guzik;
    };
    const auto naRekordzie = [this](const Akcja &akcja) {
        return [this, akcja](QPushButton *) { wykonaj(akcja); };
    };

    przycisk("Podgląd", Qt::Key_F3, naRekordzie(ObejrzyjFormularz));
    przycisk("Wczytaj", Qt::Key(), [this](QPushButton *guzik) {
        if (!host().Diagnostyka)
            return wczytaj();
        pokazMenu(guzik, {{"&Wczytaj", [this] { wczytaj(); }},
                          {"Wczytaj &podpisaną", [this] { wykonaj(wczytajPodpisana); }}});
    });
    przycisk("Zapisz", Qt::Key(), [this](QPushButton *guzik) {
        if (lista.stan(Przegladarka->currentIndex().row()) < Stan::Podpisana)
            return wykonaj([](qint64 rekord) { zapiszPlik(rekord); });
        pokazMenu(guzik, {{"&Zapisz", [this] { wykonaj([](qint64 rekord) { zapiszPlik(rekord); }); }},
                          {"Zapisz &podpisaną", [this] { wykonaj(zapiszPodpisana); }}});
    });
    przycisk("Drukuj", Qt::Key_F5, [this](QPushButton *guzik) {
        if (!biezacy())
            return;
        pokazMenu(guzik, {{"Wybraną", [this] { wykonaj([](qint64 rekord) { drukujWybrana(rekord); }); }},
                          {"UPO", [this] { wykonaj(drukujUPO); }},
                          {"Wszystkie do PDF", [this] { drukujWszystkie(lista.numery()); }},
                          {"Listę", [this] { wydrukListy().drukuj(); }}});
    });
    przycisk("Filtry", Qt::Key_F6, [this](QPushButton *) { UstawFiltr(); });
    przycisk("Sprawdź", Qt::Key(), naRekordzie(sprawdzSchemat));
    oPrzyciskWielofunkcyjny =
        przycisk("Podpisz i wyślij", Qt::Key_F7, [this](QPushButton *) { wykonaj(akcjaWielofunkcyjna); });
    przycisk("Inne", Qt::Key(), [this](QPushButton *guzik) {
        pokazMenu(guzik, {{"&Przetwórz wszystkie", [this] {
                               wyslijWszystkie(lista.numery());
                               pokazRekord(0);
                           }}});
    });
    przycisk("Zmień stan", Qt::Key(), naRekordzie(zmienStatus));
    przycisk("Usuń", Qt::Key_F8, naRekordzie(usun));
    if (zamykanie)
        przycisk("Zamknij", Qt::Key_F10, [this](QPushButton *) { close(); });
}

qint64 PlanEDeklaracji::biezacy() const {
    const QModelIndex wybrany = Przegladarka->currentIndex();
    return wybrany.isValid() ? lista.numer(wybrany.row()) : 0;
}

void PlanEDeklaracji::pokazRekord(qint64 numer) {
    odswiez(); // an open window may still show another year
    // The next key works on this record, so no filter may hide it.
    if (numer && lista.wiersz(numer) < 0) {
        lista.filtr.Zaznacznik = {};
        odswiez();
    }
    const int wiersz = numer ? lista.wiersz(numer) : -1;
    Przegladarka->selectRow(wiersz < 0 ? lista.rowCount() - 1 : wiersz);
    Przegladarka->setFocus();
}

void PlanEDeklaracji::odswiez() {
    const qint64 rekord = biezacy();
    const int wiersz = Przegladarka->currentIndex().row();
    lista.odswiez();
    const int nowy = lista.wiersz(rekord);
    Przegladarka->selectRow(std::min(std::max(nowy < 0 ? wiersz : nowy, 0), lista.rowCount() - 1));
    uaktualnijPrzyciski();
}

void PlanEDeklaracji::wykonaj(const Akcja &akcja) {
    if (const qint64 rekord = biezacy(); rekord && akcja)
        akcja(rekord);
}

// The button always offers the next step of the chosen declaration.
void PlanEDeklaracji::uaktualnijPrzyciski() {
    const int stan = lista.stan(Przegladarka->currentIndex().row());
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
    std::vector<int> kolumny;
    for (int k = 0; k < lista.columnCount(); ++k)
        if (!ListaRejestru::ukryta(k)) {
            kolumny.push_back(k);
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
    for (const QString &plik : plikiXml(zdarzenie->mimeData()))
        wczytaj(plik);
}

void PlanEDeklaracji::changeEvent(QEvent *zdarzenie) {
    QWidget::changeEvent(zdarzenie);
    // Others may have worked on the register while the user was elsewhere.
    if (zdarzenie->type() == QEvent::ActivationChange && isActiveWindow())
        odswiez();
}

void PlanEDeklaracji::closeEvent(QCloseEvent *zdarzenie) {
    // F10 pressed quickly after another key arrives before the window which that one opened becomes active.
    // The register must not vanish under it.
    zdarzenie->setAccepted(!QApplication::activeModalWidget());
}

QWidget *PLANEDEKLARACJI(int nRekord, const QString &cTytul, bool lSamodzielne) {
    // A register that can't be brought up to date opens as it is.
    if (const QString blad = lSamodzielne ? uaktualnijStrukture(biezaceKsiegi().KatalogDanych) : QString();
        !blad.isEmpty())
        Diagnostyka::trace(blad);
    if (!otwarty)
        otwarty = new PlanEDeklaracji(host().GOkno, cTytul, lSamodzielne);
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
