/*
 * Shows a window with the data of a tax payment and prints them as a transfer order. The setters
 * fill the fields, and a change of NIP or PESEL works out the office's account. Printing reads the
 * fields back through `przelew()`, so the paper carries what the user has corrected, and
 * `rysujPrzelew` draws the order twice on one sheet, each copy by an `Odcinek` that moves down row
 * by row.
 */
#include "host/przelew.h"

#include "host/drukarka.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QLineEdit>
#include <QPointer>

// Turns null by itself when the closed window is deleted; a newer window takes the place of an
// older one.
static QPointer<EDYCJAPRZELEWUPODATKI> ostatnia;

// Members are initialised in the order the class declares them, so that order, not this list's,
// decides which `wiersz` call comes first. The window shows itself and is deleted on closing, so
// it has to be made with `new`.
EDYCJAPRZELEWUPODATKI::EDYCJAPRZELEWUPODATKI(const QString &tytul)
    : OknoModalne(tytul, host().GOkno), organ(wiersz("Urząd skarbowy")),
      rachunekOrganu(wiersz("Rachunek urzędu")), kwota(wiersz("Kwota")), okres(wiersz("Okres")),
      symbol(wiersz("Symbol formularza")), zleceniodawca(wiersz("Zleceniodawca")), nip(wiersz("NIP")),
      pesel(wiersz("PESEL")), regon(wiersz("REGON")), rachunek(wiersz("Rachunek zleceniodawcy")) {
    connect(nip, &QLineEdit::textChanged, this, &EDYCJAPRZELEWUPODATKI::ustalRachunekOrganu);
    connect(pesel, &QLineEdit::textChanged, this, &EDYCJAPRZELEWUPODATKI::ustalRachunekOrganu);
    przycisk("Drukuj", [this] { drukuj(); })->setDefault(true);
    przycisk("Zamknij", [this] { close(); });
    setWindowFlags(Qt::Window); // the form beside it can be brought to the front
    setAttribute(Qt::WA_DeleteOnClose);
    setMinimumWidth(520);
    ostatnia = this;
    // Over the form that it was made from, although it doesn't close with it.
    if (const QWidget *formularz = oknoPracy()) {
        adjustSize();
        move(formularz->frameGeometry().center() - rect().center());
    }
    show();
}

EDYCJAPRZELEWUPODATKI *EDYCJAPRZELEWUPODATKI::otwarta() {
    return ostatnia;
}

QLineEdit *EDYCJAPRZELEWUPODATKI::wiersz(const QString &podpis) {
    return pole(podpis, new QLineEdit);
}

void EDYCJAPRZELEWUPODATKI::ustawNazweOrganuPodatkowego(const QString &nazwa) {
    organ->setText(nazwa.trimmed());
}
void EDYCJAPRZELEWUPODATKI::ustawKwote(double ile) {
    kwota->setText(STRTRIM(ile, 2).replace('.', ','));
}
void EDYCJAPRZELEWUPODATKI::ustawNazweZleceniodawcy(const QString &nazwa) {
    zleceniodawca->setText(nazwa.trimmed());
    zleceniodawca->setCursorPosition(0); // who pays shows, not the end of a long address
}
void EDYCJAPRZELEWUPODATKI::ustawNIP(const QString &numer) {
    nip->setText(numer.trimmed());
}
void EDYCJAPRZELEWUPODATKI::UstawPesel(const QString &numer) {
    pesel->setText(numer.trimmed());
}
void EDYCJAPRZELEWUPODATKI::UstawRegon(const QString &numer) {
    regon->setText(numer.trimmed());
}
void EDYCJAPRZELEWUPODATKI::ustawSymbol(const QString &jaki) {
    symbol->setText(jaki.trimmed());
}
void EDYCJAPRZELEWUPODATKI::ustawNumerRachunkuZleceniodawcy(const QString &numer) {
    rachunek->setText(numer.trimmed());
}
// Year 2005, kind "M" and number 3 give "05M03".
void EDYCJAPRZELEWUPODATKI::ustawOkres(int rok, const QString &rodzaj, int numer) {
    okres->setText(
        QString("%1%2%3").arg(rok % 100, 2, 10, QChar('0')).arg(rodzaj).arg(numer, 2, 10, QChar('0')));
}

void EDYCJAPRZELEWUPODATKI::ustalRachunekOrganu() {
    // `isModified` is true after typing and false after `setText`: an account typed by the user
    // stays, while one worked out here is replaced, or emptied when neither number fits.
    if (rachunekOrganu->isModified())
        return;
    const QString zNIP = rachunekPodatkowy(nip->text());
    rachunekOrganu->setText(zNIP.isEmpty() ? rachunekPodatkowy(pesel->text()) : zNIP);
}

PrzelewPodatku EDYCJAPRZELEWUPODATKI::przelew() const {
    // Undoes the comma of `ustawKwote` and drops spaces: "1 234,50" becomes "1234.50".
    QString ile = kwota->text().replace(',', '.');
    ile.removeIf([](QChar znak) { return znak.isSpace(); });
    // Filled by position, so the order must follow the fields of `PrzelewPodatku`; two strings
    // swapped would still compile.
    return {organ->text(),    zleceniodawca->text(), nip->text(),   pesel->text(),  regon->text(),
            rachunek->text(), wartosc(ile),          okres->text(), symbol->text(), rachunekOrganu->text()};
}

void EDYCJAPRZELEWUPODATKI::drukuj() const {
    Drukarka drukarka;
    if (!drukarka.wybierz(windowTitle()))
        return;
    if (drukarka.zacznij())
        rysujPrzelew(drukarka.arkusz(), przelew());
    drukarka.zakoncz();
}

static QString cyfry(QString tekst) {
    // Keeps ASCII digits alone: "123-456-78-90" becomes "1234567890".
    tekst.removeIf([](QChar znak) { return znak < u'0' || znak > u'9'; });
    return tekst;
}

// Builds 26 digits: two check digits, eleven fixed ones, a 2 for a number of ten digits or a 1 for
// one of eleven, then the number padded with zeros to twelve. For 1234567890 the end is 2 and
// 123456789000. Any other length gives an empty string.
QString rachunekPodatkowy(const QString &identyfikator) {
    const QString numer = cyfry(identyfikator);
    if (numer.size() != 10 && numer.size() != 11)
        return {};
    const QString rachunek =
        "10100071222" + QString(numer.size() == 10 ? "2" : "1") + numer.leftJustified(12, '0');
    // Thirty digits are too many for a 64-bit integer, so the remainder is carried digit by digit;
    // it stays below 97, and the value before each division below 970.
    int reszta = 0;
    for (const QChar cyfra : rachunek + "252100") // PL and two places for the check digits
        reszta = (reszta * 10 + cyfra.digitValue()) % 97;
    // The difference lies between 2 and 98, hence the padding: a remainder of 93 gives 05.
    QString caly = QString("%1").arg(98 - reszta, 2, 10, QChar('0')) + rachunek;
    // From the right, so that an inserted space doesn't move the places still to come: 22, 18 and
    // so on down to 2.
    for (int i = 22; i > 0; i -= 4)
        caly.insert(i, ' ');
    return caly;
}

namespace {

// One of the two copies of the form, filled from its upper edge downwards.
class Odcinek {
public:
    Odcinek(Powierzchnia &a, double gora, const QString &dlaKogo)
        : arkusz(a), szerokosc(a.rozmiar().width() - 2 * brzeg), y(gora) {
        arkusz.kolor(czarny);
        napis({brzeg, y - 45}, "POLECENIE PRZELEWU DO ORGANU PODATKOWEGO", 42, szerokosc, true);
        const Czcionka male{28, 12};
        arkusz.tekst({brzeg + szerokosc - szerokoscTekstu(dlaKogo, male), y - 45}, dlaKogo, male);
        y -= 65;
    }

    struct Pole {
        QString podpis, tekst;
        double czesc = 1; // of the width
        int komorek = 0;  // 0: one box for the whole text
    };
    // The parts of a row have to add up to 1 to reach the right edge. `y` ends at the row's lower
    // edge, so the order of calls is the order of rows.
    void rzad(const std::vector<Pole> &pola, double wysokosc = 95) {
        double x = brzeg;
        for (const Pole &pole : pola) {
            const double ile = szerokosc * pole.czesc;
            arkusz.prostokat({x, y}, {x + ile, y - wysokosc});
            napis({x + 10, y - 28}, pole.podpis, 24, ile - 20);
            if (pole.komorek)
                komorki({x, y - wysokosc}, ile / pole.komorek, pole);
            else
                napis({x + 15, y - wysokosc + 18}, pole.tekst, 44, ile - 30);
            x += ile;
        }
        y -= wysokosc;
    }

private:
    static constexpr double brzeg = 40;
    static constexpr Kolor czarny = RGB(0, 0, 0);

    // Letters get narrower where the text is longer than its place.
    void napis(QPointF gdzie, const QString &tekst, double wielkosc, double miejsce, bool gruby = false) {
        Czcionka pismo{wielkosc, wielkosc * 0.42, gruby};
        // Text width grows in proportion to `szerokosc`, so one correction is enough: a text of
        // 1200 in a place of 1000 gets letters 5/6 as wide.
        if (const double potrzeba = szerokoscTekstu(tekst, pismo); potrzeba > miejsce)
            pismo.szerokosc *= miejsce / potrzeba;
        arkusz.tekst(gdzie, tekst, pismo);
    }
    void komorki(QPointF rog, double krok, const Pole &pole) {
        const Czcionka pismo{44, 19};
        for (int i = 0; i < pole.komorek; ++i) {
            if (i > 0)
                arkusz.linia(rog + QPointF(i * krok, 0), rog + QPointF(i * krok, 55));
            // Past the end of the text `mid` gives an empty string and the cell stays blank;
            // characters beyond the last cell are not drawn.
            const QString znak = pole.tekst.mid(i, 1);
            arkusz.tekst(rog + QPointF((i + 0.5) * krok - szerokoscTekstu(znak, pismo) / 2, 12), znak, pismo);
        }
    }

    Powierzchnia &arkusz;
    double szerokosc, y;
};

} // namespace

void rysujPrzelew(Powierzchnia &arkusz, const PrzelewPodatku &p) {
    // By which number the payer is known, and its kind as the form wants it.
    const std::pair<QString, QString> numery[] = {{"N", p.nip}, {"P", p.pesel}, {"R", p.regon}};
    std::pair<QString, QString> numer;
    // NIP comes before PESEL, and PESEL before REGON. A text without digits leaves the number
    // empty, so the next one is tried.
    for (const auto &[rodzaj, tekst] : numery)
        if (numer.second.isEmpty() && !pusty(tekst))
            numer = {rodzaj, cyfry(tekst)};
    const double gora = arkusz.rozmiar().height();
    // Each copy takes 900 units: 65 for the heading, seven rows of 95 and one of 170. On a sheet
    // 2970 high they run from 2930 to 2030 and from 1465 to 565.
    const std::pair<double, QString> odcinki[] = {{gora - 40, "odcinek dla banku"},
                                                  {gora / 2 - 20, "odcinek dla zleceniodawcy"}};
    for (const auto &[y, dlaKogo] : odcinki) {
        Odcinek odcinek(arkusz, y, dlaKogo);
        odcinek.rzad({{"nazwa organu podatkowego", p.organ}});
        odcinek.rzad({{"nr rachunku organu podatkowego", cyfry(p.rachunekOrganu), 1, 26}});
        odcinek.rzad({{"waluta", "PLN", 0.25, 3}, {"kwota", STRTRIM(p.kwota, 2).replace('.', ','), 0.75}});
        odcinek.rzad({{"nr rachunku zleceniodawcy", cyfry(p.rachunek), 1, 26}});
        odcinek.rzad({{"nazwa i adres zleceniodawcy", p.zleceniodawca}});
        odcinek.rzad({{"NIP lub identyfikator uzupełniający płatnika", numer.second, 0.5, 14},
                      {"typ identyfikatora", numer.first, 0.15, 1},
                      {"okres", p.okres, 0.35, 7}});
        odcinek.rzad(
            {{"symbol formularza lub płatności", p.symbol, 0.35}, {"identyfikacja zobowiązania", {}, 0.65}});
        odcinek.rzad({{"data", {}, 0.35}, {"pieczęć i podpis zleceniodawcy", {}, 0.65}}, 170);
    }
}
