/*
 * Builds the main window: two boxes choose the accounting month, and a column of buttons calls the
 * module by function name or opens the host's windows. The valid period is the one in host(), and
 * the boxes only mirror it. Changing the period or closing the window first calls
 * ZAMKNIJFORMULARZJAKJEST and goes ahead only when that returns true.
 */
#include "okno.h"

#include "modul.h"
#include "opcje.h"
#include "start.h"

#include "host/oknahosta.h"
#include "host/zmienne.h"

#include <QCloseEvent>
#include <QDir>
#include <QGridLayout>
#include <QLabel>
#include <QPushButton>
#include <QSignalBlocker>

// A return of another settlement period is another form: the open one is closed when that changes.
static void edytujFirme() {
    // Taken before the window opens, to have the earlier settings to compare with.
    const Tablica<bool> dotad = host().VAT_KW;
    OknaHosta::otworz("EdycjaFirmy");
    if (host().VAT_KW != dotad)
        wolaj("ZAMKNIJFORMULARZJAKJEST");
}

OknoProgramu::OknoProgramu() {
    setWindowTitle("Ostrevo");
    const ZmienneHosta &h = host();
    rok = new QComboBox;
    // Only folders with four-character names beginning with 20 become years; sorting by name puts
    // 2019 before 2020.
    const QStringList lata = QDir(h.KatalogKorzenia).entryList({"20??"}, QDir::Dirs, QDir::Name);
    rok->addItems(lata);
    miesiac = new QComboBox;
    for (const QString &nazwa : h.MiesiacE)
        miesiac->addItem(nazwa);
    miesiac->setMaxVisibleItems(12);
    rok->setCurrentText(QString::number(h.RokKsiegowy));
    // Months count from 1 and the box from 0: April is 4 in host() and 3 here.
    miesiac->setCurrentIndex(h.MiesiacKsiegowy - 1);
    // Connected only after both boxes are set, otherwise filling them would already call
    // zmienOkres.
    connect(rok, &QComboBox::currentIndexChanged, this, &OknoProgramu::zmienOkres);
    connect(miesiac, &QComboBox::currentIndexChanged, this, &OknoProgramu::zmienOkres);

    // Another period closes the open form: a turn of the wheel on the way past is no wish for that.
    rok->installEventFilter(this);
    miesiac->installEventFilter(this);

    // Widgets put into this layout become children of the window, which deletes them with itself.
    auto *siatka = new QGridLayout(this);
    siatka->addWidget(new QLabel("Miesiąc księgowy"), 0, 0);
    siatka->addWidget(miesiac, 0, 1);
    siatka->addWidget(rok, 0, 2);
    const std::pair<const char *, std::function<void()>> przyciski[] = {
        {"PIT-5", [] { wolaj("URUCHOMPIT5"); }},
        {"PIT-5L", [] { wolaj("URUCHOMPIT5L"); }},
        {"VAT-7", [] { wolaj("URUCHOMVAT7"); }},
        {"VAT-7D", [] { wolaj("URUCHOMVAT7D"); }},
        {"VAT-8", [] { wolaj("URUCHOMVAT8"); }},
        {"VAT-9M", [] { wolaj("URUCHOMVAT9M"); }},
        {"VAT-12", [] { wolaj("URUCHOMVAT12"); }},
        {"VAT-27", [] { wolaj("URUCHOMVAT27"); }},
        {"VAT-UE", [] { wolaj("URUCHOMVATUE"); }},
        {"VAT-UEK", [] { wolaj("URUCHOMVATUEK"); }},
        {"E-deklaracje", [] { wolaj("PLANEDEKLARACJI", 0, QString(), true); }},
        {"Dane firmy", edytujFirme},
        {"Właściciele", [] { OknaHosta::otworz("PlanWlasciciela"); }},
        {"Opcje formularzy", pokazOpcje},
    };
    int wiersz = 1;
    for (const auto &[podpis, akcja] : przyciski) {
        auto *przycisk = new QPushButton(podpis);
        przycisk->setAutoDefault(true); // Enter presses it
        // The action is copied into the handler, because the table is gone once the constructor
        // returns.
        connect(przycisk, &QPushButton::clicked, this, [akcja = akcja] { akcja(); });
        siatka->addWidget(przycisk, wiersz++, 0, 1, 3);
    }
    // The 14 buttons take rows 1 to 14, so the empty row 15 gets the spare height and the buttons
    // stay together.
    siatka->setRowStretch(wiersz, 1);
}

// Runs after a box has already changed, so a refusal has to put the old period back.
void OknoProgramu::zmienOkres() {
    ZmienneHosta &h = host();
    if (wolaj("ZAMKNIJFORMULARZJAKJEST").toBool()) {
        przejdzDoOkresu(rok->currentText().toInt(), miesiac->currentIndex() + 1);
        return;
    }
    // Without the blockers, restoring the boxes would call this method again and ask about the
    // form once more.
    const QSignalBlocker cicho1(rok), cicho2(miesiac);
    rok->setCurrentText(QString::number(h.RokKsiegowy));
    miesiac->setCurrentIndex(h.MiesiacKsiegowy - 1);
}

bool OknoProgramu::eventFilter(QObject *obiekt, QEvent *zdarzenie) {
    // Returning true swallows the wheel event before the box sees it; other events go the usual
    // way.
    return zdarzenie->type() == QEvent::Wheel || QWidget::eventFilter(obiekt, zdarzenie);
}

void OknoProgramu::closeEvent(QCloseEvent *zdarzenie) {
    // An event that isn't accepted leaves the window open.
    zdarzenie->setAccepted(wolaj("ZAMKNIJFORMULARZJAKJEST").toBool());
}
