#include "host/przelew.h"

#include "host/tekst.h"

#include <QLineEdit>
#include <QPointer>

static QPointer<EDYCJAPRZELEWUPODATKI> ostatnia;

EDYCJAPRZELEWUPODATKI::EDYCJAPRZELEWUPODATKI(const QString &tytul)
    : OknoModalne(tytul), organ(wiersz("Urząd skarbowy")), kwota(wiersz("Kwota")), okres(wiersz("Okres")),
      symbol(wiersz("Symbol formularza")), zleceniodawca(wiersz("Zleceniodawca")), nip(wiersz("NIP")),
      pesel(wiersz("PESEL")), regon(wiersz("REGON")), rachunek(wiersz("Rachunek zleceniodawcy")) {
    przycisk("Zamknij", [this] { close(); });
    setAttribute(Qt::WA_DeleteOnClose);
    setMinimumWidth(520);
    ostatnia = this;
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
    kwota->setText(STRTRIM(ile, 2));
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
void EDYCJAPRZELEWUPODATKI::ustawOkres(int rok, const QString &rodzaj, int numer) {
    okres->setText(
        QString("%1%2%3").arg(rok % 100, 2, 10, QChar('0')).arg(rodzaj).arg(numer, 2, 10, QChar('0')));
}

PrzelewPodatku EDYCJAPRZELEWUPODATKI::przelew() const {
    return {organ->text(),    zleceniodawca->text(),  nip->text(),   pesel->text(), regon->text(),
            rachunek->text(), wartosc(kwota->text()), okres->text(), symbol->text()};
}
