/*
 * Turns Qt's events into calls of the slots that a page or button carries, and keeps the pages of
 * a group in step with its tab bar. A key, mouse or focus event reaches Zakladka::event, which
 * goes through wywolaj so that the handler works in the books of its window. The group holds its
 * pages in the order of the tabs, with pokazana as the one on top. A signal of the bar leads to
 * skupienie, which moves the focus and calls pokaz; code that changes the bar itself blocks those
 * signals first.
 */
#include "host/okna.h"

#include "host/klawisze.h"
#include "host/oknomodalne.h"
#include "host/powierzchnia.h"

#include <QApplication>
#include <QMouseEvent>
#include <QPaintEvent>
#include <QSignalBlocker>
#include <QStyle>
#include <QWheelEvent>

namespace {
// A callable may replace or destroy the slot that holds it.
template <class F, class... A> void wywolaj(const QWidget *tu, const F &slot, A... argumenty) {
    // The books are set before the call and stay set until it returns; in a window of another kind
    // the current ones serve. The widget is not touched after the call, as it may be gone by then.
    const auto *okno = dynamic_cast<const OknoKsiag *>(tu->window());
    const WKsiegach wKsiegachOkna(okno ? okno->ksiegi : biezaceKsiegi());
    if (const F kopia = slot)
        kopia(argumenty...);
}
} // namespace

Zakladka::Zakladka(GrupaZakladek *g, const QString &p) : QWidget(g), podpis(p), grupa(g) {
    setFocusPolicy(Qt::StrongFocus);
    setMouseTracking(true);
    setAttribute(Qt::WA_InputMethodEnabled);
}

void Zakladka::skupienie() {
    const QPointer<Zakladka> ta = this;
    przejdzDoOkna(window());
    setFocus();
    if (ta) // in a window that is not active the focus comes later
        grupa->pokaz(this);
}

bool Zakladka::jestWybrana() const {
    return grupa->wybrana() == this;
}

void Zakladka::wskaznik(bool przesuwanie) {
    if (przesuwanie)
        setCursor(Qt::ClosedHandCursor);
    else
        unsetCursor();
}

bool Zakladka::event(QEvent *e) {
    const QPointer<Zakladka> ta = this;
    // Slots count y from the lower edge: on a page 500 high, a mouse at y 120 is reported at 380.
    const auto mysz = [&] { return odDolu(static_cast<QMouseEvent *>(e)->position()); };
    const auto lewy = [&] { return static_cast<QMouseEvent *>(e)->button() == Qt::LeftButton; };
    switch (e->type()) {
    // The page hears of each gain and each loss once, though a message shown while the focus moves brings
    // more events. A menu over the page is no farewell to it, nor is a look at another program: she types on
    // where she was.
    case QEvent::FocusIn:
        if (static_cast<QFocusEvent *>(e)->reason() != Qt::PopupFocusReason &&
            !std::exchange(skupiona, true)) {
            grupa->pokaz(this);
            wywolaj(this, setInputFocus);
        }
        return true;
    case QEvent::FocusOut:
        // The flag is cleared last in the condition, so a loss that is passed over leaves it set,
        // and the gain that follows is passed over as well.
        if (const auto powod = static_cast<QFocusEvent *>(e)->reason();
            powod != Qt::PopupFocusReason &&
            (powod != Qt::ActiveWindowFocusReason || QApplication::activeWindow()) &&
            std::exchange(skupiona, false))
            wywolaj(this, killInputFocus);
        return true;
    case QEvent::ShortcutOverride:
        // Accepting this event makes Qt send the key to the page as a KeyPress instead of firing a
        // shortcut. Keys without a code stay available to shortcuts.
        e->setAccepted(kodKlawisza(*static_cast<QKeyEvent *>(e)) != 0);
        return true;
    case QEvent::KeyPress: {
        const int kod = kodKlawisza(*static_cast<QKeyEvent *>(e));
        if (!kod)
            break;
        wywolaj(this, grupa->klawisz, kod);
        e->accept();
        return true;
    }
    case QEvent::InputMethod: // letters composed of several keys
        for (const QChar znak : static_cast<QInputMethodEvent *>(e)->commitString())
            if (ta && znak.isPrint())
                wywolaj(this, grupa->klawisz, int(znak.unicode()));
        e->accept();
        return true;
    case QEvent::MouseButtonPress:
    case QEvent::MouseButtonDblClick:
        if (lewy()) {
            trzymany = true;
            wcisniety = mysz();
            wywolaj(this, lbDown, wcisniety);
        }
        return true;
    case QEvent::MouseMove:
        // A message that the press brought up has swallowed the release.
        if (trzymany && !(static_cast<QMouseEvent *>(e)->buttons() & Qt::LeftButton)) {
            // Cleared before the call, so that the release is told once even if the handler brings
            // more mouse events. No click follows it.
            trzymany = false;
            wywolaj(this, lbUp, mysz());
        }
        if (ta)
            wywolaj(this, motion, mysz());
        return true;
    case QEvent::MouseButtonRelease:
        if (lewy() && std::exchange(trzymany, false)) {
            const QPointF punkt = mysz();
            // With a drag distance of 10, a press at (100, 200) released at (103, 204) has moved 3
            // + 4 = 7 and is still a click.
            const bool klik = (punkt - wcisniety).manhattanLength() < QApplication::startDragDistance();
            wywolaj(this, lbUp, punkt);
            if (klik && ta)
                wywolaj(this, lbClick, punkt);
        }
        return true;
    case QEvent::Paint:
        if (grupa->obraz && jestWybrana()) {
            // Only the page on top draws. In a group 600 high the page is 564 high, and the clip
            // runs from y 4 to y 524, which is 40 above its lower edge.
            QPainter malarz(this);
            malarz.setClipRect(
                QRect(20, height() - 40 - (grupa->height() - 80), width() - 60, grupa->height() - 80));
            // The picture covers the whole drawing area, so it is shifted back by the page's place
            // in it: a page at (5, 71) draws it at (-5, -71).
            malarz.drawImage(-mapTo(grupa->parentWidget(), QPoint()), grupa->obraz->obraz());
        }
        return true;
    default:
        break;
    }
    return QWidget::event(e);
}

GrupaZakladek::GrupaZakladek(QWidget *obszar) : QWidget(obszar), pasek(new QTabBar(this)) {
    pasek->setFocusPolicy(Qt::NoFocus);
    pasek->setDrawBase(false);
    pasek->setExpanding(false);
    pasek->setUsesScrollButtons(true);
    const auto wybierz = [this](int numer) {
        if (Zakladka *strona = zakladka(numer + 1))
            strona->skupienie();
    };
    // This signal also comes for the tab that is already current, so a click on it brings the
    // focus back to its page.
    connect(pasek, &QTabBar::tabBarClicked, this, wybierz);
    connect(pasek, &QTabBar::currentChanged, this, wybierz); // the mouse wheel over the tabs
    dostosuj();
}

Zakladka *GrupaZakladek::dodaj(const QString &podpis) {
    auto *strona = new Zakladka(this, podpis);
    strony.push_back(strona);
    {
        // The first tab added to an empty bar becomes current, which would move the focus before
        // the page is laid out.
        const QSignalBlocker cicho(pasek);
        pasek->addTab(podpis);
    }
    strona->show();
    // A new child lies above the older ones, so the page shown so far is raised over it again; the
    // first page shows itself.
    pokaz(pokazana ? pokazana.data() : strona);
    resizeEvent(nullptr);
    return strona;
}

void GrupaZakladek::Usun(int numer) {
    Zakladka *strona = zakladka(numer);
    if (!strona)
        return;
    strony.erase(strony.begin() + numer - 1);
    {
        const QSignalBlocker cicho(pasek);
        pasek->removeTab(numer - 1);
    }
    // The page may be removed by its own handler: it goes once that is through.
    strona->setInputFocus = strona->killInputFocus = strona->resize = strona->paint = nullptr;
    strona->lbClick = strona->lbDown = strona->motion = strona->lbUp = nullptr;
    if (strona == pokazana && !strony.empty()) {
        // The list is already shorter here. Of three pages, removing number 2 shows the former
        // third; removing number 3 gives min(3, 2) = 2, the one before it.
        Zakladka *nastepna = strony[size_t(std::min(numer, ile()) - 1)];
        if (strona->hasFocus())
            nastepna->skupienie();
        else
            pokaz(nastepna);
    }
    strona->hide();
    strona->deleteLater();
}

Zakladka *GrupaZakladek::zakladka(int numer) const {
    return numer >= 1 && numer <= ile() ? strony[size_t(numer - 1)] : nullptr;
}

void GrupaZakladek::pokaz(Zakladka *strona) {
    const auto gdzie = std::find(strony.begin(), strony.end(), strona);
    if (gdzie == strony.end())
        return;
    pokazana = strona;
    // Without this, setCurrentIndex would come back through currentChanged to skupienie and take
    // the focus, although the page was only to be shown.
    const QSignalBlocker cicho(pasek);
    pasek->setCurrentIndex(int(gdzie - strony.begin()));
    // All pages stay visible one behind another, so that any of them can take the focus at once.
    strona->raise();
    for (QScrollBar *suwak : findChildren<QScrollBar *>(QString(), Qt::FindDirectChildrenOnly))
        suwak->raise();
}

void GrupaZakladek::dostosuj() {
    const QSize obszar = parentWidget()->size();
    setGeometry(5, 35, std::max(0, obszar.width() - 10), std::max(0, obszar.height() - 40));
}

int GrupaZakladek::koniecZakladek() const {
    return pasek->mapTo(window(), pasek->tabRect(ile() - 1).topRight()).x();
}

void GrupaZakladek::resizeEvent(QResizeEvent *) {
    // The bar's lower edge stays at 36, where the pages begin: a bar 30 high starts at y 6.
    const int wysokoscPaska = std::min(40, pasek->sizeHint().height());
    pasek->setGeometry(15, 36 - wysokoscPaska, std::max(0, width() - 20), wysokoscPaska);
    for (Zakladka *strona : strony)
        strona->setGeometry(0, 36, width(), std::max(0, height() - 36));
    if (pokazana)
        wywolaj(this, pokazana->resize);
}

void GrupaZakladek::wheelEvent(QWheelEvent *e) {
    const QPoint obrot = e->angleDelta();
    if (QScrollBar *suwak = std::abs(obrot.x()) > std::abs(obrot.y()) ? suwakPoziomy : suwakPionowy)
        QCoreApplication::sendEvent(suwak, e);
}

QIcon ikona(int numer) {
    static const std::map<int, QStyle::StandardPixmap> obrazki = {
        {4, QStyle::SP_FileDialogContentsView},
        {7, QStyle::SP_ArrowUp},
        {9, QStyle::SP_DialogOkButton},
        {11, QStyle::SP_FileDialogListView},
        {15, QStyle::SP_DirHomeIcon},
        {20, QStyle::SP_FileDialogInfoView},
        {21, QStyle::SP_FileDialogDetailedView},
        {23, QStyle::SP_BrowserReload},
        {24, QStyle::SP_DialogCancelButton},
        {34, QStyle::SP_DialogApplyButton},
        {80, QStyle::SP_ArrowForward},
        {118, QStyle::SP_DirHomeIcon},
    };
    const auto ta = obrazki.find(numer);
    return QApplication::style()->standardIcon(ta == obrazki.end() ? QStyle::SP_FileIcon : ta->second);
}

PrzyciskZIkona::PrzyciskZIkona(QWidget *rodzic, const QString &podpis, int numerIkony)
    : QPushButton(ikona(numerIkony), podpis, rodzic) {
    setFocusPolicy(Qt::NoFocus);
    setAutoDefault(false);
    connect(this, &QPushButton::clicked, this, &PrzyciskZIkona::nacisniety);
}

void PrzyciskZIkona::nacisniety() {
    if (!hasFocus())
        strona = QApplication::focusWidget();
    const QPointer<PrzyciskZIkona> ten = this;
    dziala = true;
    // The page loses the focus here, so its killInputFocus has run before the action starts.
    // Meanwhile dziala keeps focusInEvent from handing the focus straight back.
    setFocus();
    wywolaj(this, activate);
    if (!ten)
        return;
    dziala = false;
    // When the action has moved the focus elsewhere, it stays there.
    if (hasFocus() && strona)
        strona->setFocus();
}

// The window is back in front, after one that the action has opened beside it.
void PrzyciskZIkona::focusInEvent(QFocusEvent *zdarzenie) {
    if (!dziala && strona)
        strona->setFocus();
    else
        QPushButton::focusInEvent(zdarzenie);
}

void STABLEEVENTS() {
    // Widgets whose own handler is still running are deleted only after it: nothing is forced here.
    QCoreApplication::processEvents();
    QCoreApplication::processEvents();
}
