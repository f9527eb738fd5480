/*
 * Narrows the register's list by up to nine conditions joined with AND, and lets the user edit
 * them in a window. One index ties everything together: the same position means the SQL text in
 * warunki, the value in Filtr, the switch in Zaznacznik and the row in the window. Adding or
 * moving a condition therefore means changing all of them, and the named positions, together.
 */
#include "edeclaration/filtrrejestru.h"

#include "edeclaration/rejestr.h"
#include "host/oknomodalne.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QCheckBox>
#include <QDateEdit>
#include <QGridLayout>
#include <QLabel>
#include <QLineEdit>
#include <QSpinBox>

namespace {

// An empty grupa means no heading above the row. Each sql has exactly one placeholder, because
// wybrane supplies one value for each condition.
struct Warunek {
    const char *grupa, *podpis, *sql;
};
// A declaration not signed or sent yet has no date that could lie before another.
const Warunek warunki[9] = {
    {"", "Nazwa", "instr(trim(NAZWA), ?) > 0"},
    {"", "Status", "STATUS = ?"},
    {"Utworzono", "Od", "DATA >= ?"},
    {"", "Do", "DATA <= ?"},
    {"Podpisano", "Od", "DATA_SIG >= ?"},
    {"", "Do", "DATA_SIG <> '' AND DATA_SIG <= ?"},
    {"Wysłano", "Od", "DATA_WYS >= ?"},
    {"", "Do", "DATA_WYS <> '' AND DATA_WYS <= ?"},
    {"", "Kod", "GS_STATUS = ?"},
};
enum { Nazwa = 0, Status = 1, Kod = 8 };

// A field for one value, and the way to read it back.
struct PoleFiltra {
    QWidget *kontrolka;
    std::function<QVariant()> wartosc;
};
// Positions other than the three named ones are dates. The returned function reads the control
// itself, so it may be called only while the window that holds the control exists.
PoleFiltra polePodWartosc(size_t numer, const QVariant &wartosc) {
    if (numer == Nazwa) {
        auto *tekst = new QLineEdit(wartosc.toString());
        return {tekst, [tekst] { return QVariant(tekst->text()); }};
    }
    if (numer == Status) {
        auto *stany = new QComboBox;
        // The index in the list serves as the state, which holds only if the states run from 0
        // without gaps.
        for (int stan = Stan::NiePodpisana; stan <= Stan::WyslanaZewnetrznie; ++stan)
            stany->addItem(StatusNaTekst(stan));
        stany->setCurrentIndex(wartosc.toInt());
        return {stany, [stany] { return QVariant(stany->currentIndex()); }};
    }
    if (numer == Kod) {
        auto *kod = new QSpinBox;
        kod->setRange(0, 999);
        kod->setValue(wartosc.toInt());
        return {kod, [kod] { return QVariant(kod->value()); }};
    }
    auto *data = new QDateEdit(wartosc.toDate());
    data->setDisplayFormat("dd.MM.yyyy");
    data->setCalendarPopup(true);
    return {data, [data] { return QVariant(data->date()); }};
}

} // namespace

FiltrRejestru::FiltrRejestru() {
    const QDate od = PIERWSZYDZIENROKU(biezaceKsiegi().RokKsiegowy),
                koniec = OSTATNIDZIENROKU(biezaceKsiegi().RokKsiegowy);
    Filtr = {"", 0, od, koniec, od, koniec, od, koniec, 200};
}

std::unique_ptr<Tabela> FiltrRejestru::wybrane(const QString &porzadek, QString &blad) const {
    QStringList wlaczone;
    QVariantList wartosci;
    for (size_t i = 0; i < Filtr.size(); ++i)
        if (Zaznacznik[i]) {
            // Text and value are added in the same step, since placeholders are matched to values
            // by order. With no switch on, the condition is empty.
            wlaczone << warunki[i].sql;
            wartosci << (i == Nazwa ? Filtr[i].toString().trimmed() : Filtr[i]);
        }
    return Tabela::wybierz("EDEK", wlaczone.join(" AND "), wartosci, porzadek, {}, &blad);
}

bool FiltrRejestru::UstawFiltr(QWidget *rodzic) {
    OknoModalne okno("Wybierz filtr", rodzic);
    auto *siatka = new QGridLayout(okno.pole({}, new QWidget));
    siatka->setContentsMargins(0, 0, 0, 0);
    siatka->setColumnStretch(1, 1);
    std::vector<QCheckBox *> przelaczniki;
    std::vector<PoleFiltra> pola;
    for (size_t i = 0; i < Filtr.size(); ++i) {
        const Warunek &warunek = warunki[i];
        if (*warunek.grupa)
            siatka->addWidget(new QLabel(warunek.grupa), siatka->rowCount(), 0);
        // Read after the heading was added, so that the switch and its field land in the row below
        // it.
        const int wiersz = siatka->rowCount();
        przelaczniki.push_back(new QCheckBox(warunek.podpis));
        przelaczniki.back()->setChecked(Zaznacznik[i]);
        pola.push_back(polePodWartosc(i, Filtr[i]));
        siatka->addWidget(przelaczniki.back(), wiersz, 0);
        siatka->addWidget(pola.back().kontrolka, wiersz, 1);
    }
    okno.przyciskOK({});
    okno.przyciskAnuluj();
    if (!okno.pokaz())
        return false;
    // Reached only after OK, so cancelling leaves the filter as it was. Values of conditions
    // switched off are kept too and come back when the window is next opened.
    for (size_t i = 0; i < Filtr.size(); ++i) {
        Zaznacznik[i] = przelaczniki[i]->isChecked();
        Filtr[i] = pola[i].wartosc();
    }
    return true;
}
