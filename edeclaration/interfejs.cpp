/*
 * Lays out rows of captions and read-only fields in a dialog where the user looks through a
 * declaration and may run the action that adds it. Rows come in through DodajOpis and DodajPole
 * or, from the host, as elements and rows made by the exported functions. Uruchom has
 * zbiornikWierszy turn them into widgets and opens the dialog without waiting for an answer. The
 * rows must be complete by then, for the widgets are built once and don't follow later changes.
 */
#include "edeclaration/interfejs.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/planedeklaracji.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/okna.h"
#include "host/oknomodalne.h"

#include <QBoxLayout>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>
#include <QScrollArea>

namespace {

const QString nieprawidlowe =
    "Niektóre wprowadzone dane mogą być nieprawidłowe, przez co E-Deklaracja zostanie odrzucona.\r\n\r\n";

// Offsets and widths of the rows are for text 13 units high; other fonts stretch them.
QWidget *narysujWiersze(const std::vector<EDeklaracjaInterfejs::Wiersz> &wiersze) {
    auto *tresc = new QWidget;
    // Not below 1, so small fonts keep the plain offsets: a font height of 12 gives 1.0, one of 18
    // gives 1.2 and moves an element at 100 to 120.
    const double skala = std::max(1.0, tresc->fontMetrics().height() / 15.0);
    double y = 6;
    int prawo = 0;
    for (const auto &w : wiersze) {
        // A row of 30 units or more counts as one with fields; lower ones are captions and get a
        // tenth more, so 15 units take int(16.5) = 16 pixels at scale 1.
        const bool zPolami = w.wysokosc >= 30;
        int wysokosc = int(w.wysokosc * skala * (zPolami ? 1 : 1.1));
        for (const auto &e : w.elementy) {
            const int x = int(e.x * skala);
            if (e.szerokosc > 0) {
                auto *pole = new QLineEdit(e.tekst, tresc);
                pole->setReadOnly(true);
                pole->setCursorPosition(0);
                pole->setToolTip(e.tekst);
                // Wrong goes before doubtful: an element with both marks gets the red frame, and
                // blue is left to good ones with a warning.
                if (!e.dobry || e.ostrzezenie)
                    pole->setStyleSheet(e.dobry
                                            ? "border: 2px solid rgb(0,0,255)"
                                            : "border: 2px solid rgb(210,0,0); background: rgb(255,236,236)");
                pole->setGeometry(x, int(y), int(e.szerokosc * skala), int(22 * skala));
            } else {
                auto *opis = new QLabel(e.tekst, tresc);
                opis->setTextFormat(Qt::PlainText);
                opis->adjustSize();
                // A remark may be longer than the window is wide.
                if (const int najszerszy = int(560 * skala) - x;
                    w.elementy.size() == 1 && opis->width() > najszerszy) {
                    // Only a caption alone in its row is wrapped; at scale 1 and offset 10 it may
                    // take 550 pixels, and the row grows to the wrapped height.
                    opis->setWordWrap(true);
                    opis->resize(najszerszy, opis->heightForWidth(najszerszy));
                    wysokosc = std::max(wysokosc, opis->height() + 2);
                }
                // Centres the caption against a field 22 units high: at scale 1 a label of 16 goes
                // 3 pixels down, and a taller one stays at the row's top.
                opis->move(x, int(y) + (zPolami ? std::max(0, int(22 * skala) - opis->height()) / 2 : 0));
                prawo = std::max(prawo, opis->geometry().right());
            }
            if (!e.dobry) {
                auto *gwiazdka = new QLabel("*", tresc);
                gwiazdka->setStyleSheet("color: rgb(210,0,0); font-weight: bold");
                gwiazdka->move(x - int(11 * skala), int(y) + (e.szerokosc > 0 ? 3 : 0));
            }
            prawo = std::max(prawo, x + int(e.szerokosc * skala));
        }
        y += wysokosc;
    }
    // The children are placed by hand, without a layout, so this minimum tells the scroll area
    // when to scroll; Uruchom takes the window's width from it too.
    tresc->setMinimumSize(prawo + 16, int(y) + 6);
    return tresc;
}

QScrollArea *zbiornikWierszy(const std::vector<EDeklaracjaInterfejs::Wiersz> &wiersze) {
    auto *zbiornik = new QScrollArea;
    zbiornik->setWidget(narysujWiersze(wiersze));
    zbiornik->setWidgetResizable(true);
    return zbiornik;
}

} // namespace

EDeklaracjaInterfejs::EDeklaracjaInterfejs(std::shared_ptr<EDeklaracja> deklaracja, bool uwagi)
    : oEDeklaracja(std::move(deklaracja)), lUwagi(uwagi) {}

// Opens a first row when there is none yet, because back() on an empty vector is undefined. One
// wrong element clears lWszystkiePolaOK for good; a caller that fills wiersze directly has to set
// the flag itself.
void EDeklaracjaInterfejs::DodajOpis(int x, const QString &tekst, bool lOK) {
    if (wiersze.empty())
        NowyWierszOpisu();
    wiersze.back().elementy.push_back({x, 0, tekst, lOK});
    lWszystkiePolaOK = lWszystkiePolaOK && lOK;
}

// A warning only changes the frame's colour and leaves lWszystkiePolaOK as it was.
void EDeklaracjaInterfejs::DodajPole(int x, int szerokosc, const QString &tekst, bool lOK,
                                     bool lOstrzezenie) {
    if (wiersze.empty())
        NowyWierszPola();
    wiersze.back().elementy.push_back({x, szerokosc, tekst, lOK, lOstrzezenie});
    lWszystkiePolaOK = lWszystkiePolaOK && lOK;
}

// The dialog outlives this call and may outlive this object, so the button's lambda copies what it
// needs and doesn't capture this. The returned pointer is good only until the window closes, as
// WA_DeleteOnClose then destroys it.
QDialog *EDeklaracjaInterfejs::Uruchom(std::function<std::optional<qint64>()> dodawanie) {
    auto *okno = new QDialog(oknoPracy());
    okno->setAttribute(Qt::WA_DeleteOnClose);
    okno->setWindowTitle("E-Deklaracja");
    okno->setWindowIcon(ikona(226));
    auto *calosc = new QVBoxLayout(okno);
    auto *naglowek = new QLabel(
        lUwagi ? "Do przygotowanego formularza zostały sporządzone uwagi.\n"
                 "Proszę sprawdzić treść uwag i nanieść niezbędne poprawki do formularzy,\n"
                 "a następnie ponownie stworzyć E-Deklarację."
               : "Na podstawie danych wprowadzonych do formularza zgromadzono następujące informacje.\n"
                 "Proszę sprawdzić ich poprawność i w razie konieczności nanieść w formularzach niezbędne "
                 "poprawki,\n"
                 "a następnie ponownie stworzyć E-Deklarację.");
    calosc->addWidget(naglowek);
    QScrollArea *zbiornik = zbiornikWierszy(wiersze);
    calosc->addWidget(zbiornik);
    auto *przyciski = new QHBoxLayout;
    przyciski->addStretch();
    calosc->addLayout(przyciski);
    auto *anuluj = new QPushButton(ikona(24), "Anuluj");
    QObject::connect(anuluj, &QPushButton::clicked, okno, &QDialog::reject);
    QPushButton *pierwszy = anuluj;
    if (dodawanie) {
        auto *dodaj = pierwszy = new QPushButton(ikona(9), "Dodaj");
        dodaj->setShortcut(Qt::Key_F2);
        dodaj->setToolTip("Dodaj do zestawienia E-Deklaracji (F2)");
        // The window keeps the declaration alive for as long as it may be added.
        QObject::connect(dodaj, &QPushButton::clicked, okno,
                         [okno, dodawanie, wszystkoDobrze = lWszystkiePolaOK, deklaracja = oEDeklaracja,
                          ksiegi = Ksiegi(biezaceKsiegi())] {
                             // The click works in the books that were current when the window
                             // opened, even if others are current by now.
                             const WKsiegach wKsiegachDeklaracji(ksiegi);
                             if (!wszystkoDobrze &&
                                 !PYTANIE(nieprawidlowe + "Czy pomimo tego chcesz dodać E-Deklarację?",
                                          "Dodawanie E-Deklaracji"))
                                 return;
                             const std::optional<qint64> rekord = dodawanie();
                             if (!rekord.value_or(0))
                                 return;
                             // Closing comes only after a record was stored; no value and 0 leave
                             // the window open. From here on it is due for deletion, so the lines
                             // below use the record number and the captured declaration.
                             okno->accept();
                             PLANEDEKLARACJI(int(*rekord));
                             // The schema is checked after storing, so a mismatch is reported but
                             // doesn't undo the addition.
                             if (deklaracja->SprawdzSchemat(true) == EDeklaracja::Schemat::Niezgodny)
                                 NIEPOWODZENIE("Struktura pliku XML nie jest prawidłowa");
                         });
        przyciski->addWidget(dodaj);
    }
    przyciski->addWidget(anuluj);
    przyciski->addStretch();
    pierwszy->setDefault(true);
    okno->resize(std::max(640, zbiornik->widget()->minimumWidth() + 60), lUwagi ? 320 : 600);
    okno->open();
    pierwszy->setFocus();
    if (!lWszystkiePolaOK)
        NIEPOWODZENIE(
            nieprawidlowe +
            "Proszę sprawdzić wszystkie pola oznaczone gwiazdką.\r\n\r\nW przypadku nierozpoznanego Urzędu "
            "Skarbowego, proszę wybrać z listy dostępnej w edycji danych, a następnie zaktualizować "
            "formularz.");
    return okno;
}

// The window and its parts for the host: it adds elements to rows, rows to the window, and runs it.
namespace {

using Interfejs = EDeklaracjaInterfejs;

std::shared_ptr<Interfejs> nowy(const std::shared_ptr<Obiekt> &obiekt, bool uwagi) {
    const auto deklaracja = std::dynamic_pointer_cast<EDeklaracja>(obiekt);
    if (!deklaracja)
        throw std::invalid_argument("argument 1 nie jest e-deklaracją");
    return std::make_shared<Interfejs>(deklaracja, uwagi);
}
Interfejs::Wiersz wiersz(std::optional<int> wysokosc) {
    return {wysokosc.value_or(30), {}};
}
// A width left out becomes 100, but an explicit 0 turns the field into a caption when drawn.
Interfejs::Element pole(int x, std::optional<int> szerokosc, const QString &tekst, std::optional<bool> dobry,
                        bool ostrzezenie) {
    return {x, szerokosc.value_or(100), tekst, dobry.value_or(true), ostrzezenie};
}
Interfejs::Element opis(int x, const QString &tekst, std::optional<bool> dobry) {
    return {x, 0, tekst, dobry.value_or(true)};
}
// A null window gives an empty scroll area.
QWidget *zbiornik(const std::shared_ptr<Interfejs> &okno) {
    return zbiornikWierszy(okno ? okno->wiersze : std::vector<Interfejs::Wiersz>());
}

const Eksport eksport[] = {
    {"EDEKLARACJAINTERFEJS", nowy},
    {"EDEKLARACJAINTERFEJSWIERSZ", wiersz},
    {"EDEKLARACJAINTERFEJSPOLE", pole},
    {"EDEKLARACJAINTERFEJSOPIS", opis},
    {"EDEKLARACJAINTERFEJSZBIORNIK", zbiornik},
};

} // namespace
