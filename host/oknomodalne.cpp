#include "host/oknomodalne.h"

#include <QApplication>
#include <QFormLayout>
#include <QLabel>
#include <QShortcutEvent>

// Right after one dialog has closed no window is active yet, and the next belongs where that one did.
static QPointer<QWidget> czynne;
// Asked for by the program, and not active yet.
static QPointer<QWidget> wolane;

void przejdzDoOkna(QWidget *okno) {
    static const auto sledzenie =
        QObject::connect(qApp, &QApplication::focusChanged, [](QWidget *, QWidget *teraz) {
            if (teraz && teraz->window() == wolane)
                wolane = nullptr;
        });
    okno->activateWindow();
    if (!okno->isActiveWindow())
        wolane = okno;
}

QWidget *oknoPracy() {
    QWidget *teraz = QApplication::activeWindow();
    // When one form gives way to another, the main window may be active for a moment.
    if (wolane && wolane->isVisible() && (!teraz || teraz == host().GOkno))
        return wolane;
    if (teraz)
        czynne = teraz;
    return czynne && czynne->isVisible() ? czynne.data() : host().GOkno.data();
}

int wykonaj(QDialog &okno) {
    const QPointer<QWidget> dotad = oknoPracy();
    if (!okno.parentWidget() && dotad && dotad != &okno)
        okno.setParent(dotad, okno.windowFlags());
    // Whoever called owns the dialog, also when the window under it goes.
    if (QWidget *rodzic = okno.parentWidget())
        QObject::connect(rodzic, &QObject::destroyed, &okno,
                         [&okno] { okno.setParent(nullptr, okno.windowFlags()); });
    const int wynik = okno.exec();
    // A dialog that opened together with a message was never active, but the keys are its own now.
    QWidget *nastepne = QApplication::activeModalWidget();
    czynne = nastepne ? nastepne : dotad.data();
    if (czynne && czynne->isVisible())
        czynne->activateWindow();
    return wynik;
}

bool Przycisk::event(QEvent *zdarzenie) {
    if (zdarzenie->type() != QEvent::Shortcut || static_cast<QShortcutEvent *>(zdarzenie)->isAmbiguous())
        return QPushButton::event(zdarzenie);
    click();
    return true;
}

OknoModalne::OknoModalne(const QString &tytul, QWidget *rodzic) : QDialog(rodzic) {
    setWindowTitle(tytul);
    auto *calosc = new QVBoxLayout(this);
    // The desktop shortens a title that has no room between the buttons of the title bar.
    calosc->addStrut(fontMetrics().horizontalAdvance(tytul) + 150);
    pola = new QFormLayout;
    pola->setFieldGrowthPolicy(QFormLayout::ExpandingFieldsGrow);
    calosc->addLayout(pola);
    calosc->addStretch();
    przyciski = new QHBoxLayout;
    przyciski->addStretch();
    calosc->addLayout(przyciski);
}

QLabel *OknoModalne::napis(const QString &tekst) {
    auto *etykieta = new QLabel(tekst);
    etykieta->setTextFormat(Qt::PlainText);
    etykieta->setWordWrap(true);
    pola->addRow(etykieta);
    return etykieta;
}

QComboBox *OknoModalne::lista(const QString &podpis, const QStringList &pozycje, int wybrana,
                              const QString &pomoc) {
    auto *kontrolka = new QComboBox;
    kontrolka->addItems(pozycje);
    kontrolka->setMaxVisibleItems(12);
    kontrolka->setCurrentIndex(wybrana - 1);
    return pole(podpis, kontrolka, pomoc);
}

void OknoModalne::dodajPole(const QString &podpis, QWidget *kontrolka, const QString &pomoc) {
    kontrolka->setToolTip(pomoc);
    if (podpis.isEmpty())
        pola->addRow(kontrolka);
    else
        pola->addRow(podpis, kontrolka);
}

QPushButton *OknoModalne::przycisk(const QString &podpis, std::function<void()> akcja, const QString &pomoc) {
    auto *guzik = new Przycisk(podpis);
    guzik->setToolTip(pomoc);
    connect(guzik, &QPushButton::clicked, this, [this, akcja = std::move(akcja)] {
        const WKsiegach wKsiegachOkna(ksiegi);
        akcja();
    });
    przyciski->addWidget(guzik);
    return guzik;
}

QPushButton *OknoModalne::przyciskOK(std::function<bool()> akcja, const QString &pomoc,
                                     const QString &podpis) {
    QPushButton *guzik = przycisk(
        podpis,
        [this, akcja = std::move(akcja)] {
            if (!akcja || akcja())
                accept();
        },
        pomoc);
    guzik->setDefault(true);
    return guzik;
}

QPushButton *OknoModalne::przyciskAnuluj(const QString &pomoc, const QString &podpis) {
    return przycisk(
        podpis, [this] { reject(); }, pomoc);
}
