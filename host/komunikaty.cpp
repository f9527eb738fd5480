/*
 * Shows every notice and question through `pokaz`, which either asks the function set in place of
 * the user or builds a message box. The public functions differ only in the kind, buttons and
 * caution they pass on. Those that can be switched off go through `pokazUkrywalny`, which looks
 * for a stored answer first and saves a new one when the user ticks the box.
 */
#include "host/komunikaty.h"

#include "host/oknomodalne.h"
#include "host/tekst.h"
#include "host/ustawienia.h"

#include <QCheckBox>
#include <QCryptographicHash>
#include <QMessageBox>
#include <QPushButton>
#include <QTimer>

namespace {

// Empty as long as real boxes are to be shown.
std::function<bool(const Komunikat &)> odpowiadajacy;

bool pokaz(const Komunikat &k, bool *ukryj = nullptr, const QString &tak = "Tak", const QString &nie = "Nie",
           int sekundy = 0, bool ostroznie = false) {
    // Returns before `ukryj` is touched, so an answer given this way is never stored.
    if (odpowiadajacy)
        return odpowiadajacy(k);
    // Both tables are indexed by `Komunikat::Rodzaj` and must keep its order.
    static const QMessageBox::Icon ikony[] = {QMessageBox::Warning, QMessageBox::Information,
                                              QMessageBox::Question};
    static const QString tytuly[] = {"Niepowodzenie", "Informacja", "Pytanie"};
    QMessageBox okno(ikony[k.rodzaj], k.tytul.isEmpty() ? tytuly[k.rodzaj] : k.tytul, wierszami(k.tekst),
                     QMessageBox::NoButton);
    okno.setTextFormat(Qt::PlainText);
    QPushButton *zgoda = okno.addButton(k.rodzaj == Komunikat::Pytanie ? tak : "OK", QMessageBox::AcceptRole);
    QPushButton *odmowa =
        k.rodzaj == Komunikat::Pytanie ? okno.addButton(nie, QMessageBox::RejectRole) : nullptr;
    // Makes Esc count as a refusal.
    if (odmowa)
        okno.setEscapeButton(odmowa);
    if (ostroznie || sekundy > 0)
        okno.setDefaultButton(odmowa);
    if (sekundy > 0) {
        zgoda->setEnabled(false);
        // With the button as its context the timer does nothing if the box is closed, and the
        // button gone, before the time is up.
        QTimer::singleShot(sekundy * 1000, zgoda, [zgoda] { zgoda->setEnabled(true); });
    }
    QCheckBox *pole = ukryj ? new QCheckBox("Nie pokazuj więcej") : nullptr;
    if (pole)
        okno.setCheckBox(pole);
    wykonaj(okno);
    if (pole)
        *ukryj = pole->isChecked();
    return okno.clickedButton() == zgoda;
}

bool pokazUkrywalny(const Komunikat &k, const QString &klucz) {
    const QString plik = sciezkaUstawien("Komunikaty.ini");
    // The hash turns a text of any length, line breaks included, into a plain name for the ini
    // file. Without a key, a message whose wording changes counts as new and is shown again.
    const QString nazwa = QString::fromLatin1(
        QCryptographicHash::hash((klucz.isEmpty() ? k.tekst : klucz).toUtf8(), QCryptographicHash::Sha1)
            .toHex());
    PlikIni ustawienia;
    ustawienia.wczytaj(plik);
    if (const QString stara = ustawienia.get("Ukryte", nazwa); !stara.isEmpty())
        return stara == "tak";
    bool ukryj = false;
    const bool odpowiedz = pokaz(k, &ukryj);
    // The answer is kept together with the wish to hide, for it will be given from then on without
    // asking.
    if (ukryj) {
        ustawienia.update("Ukryte", nazwa, odpowiedz ? "tak" : "nie");
        ustawienia.zapisz(plik);
    }
    return odpowiedz;
}

} // namespace

void NIEPOWODZENIE(const QString &tekst) {
    pokaz({Komunikat::Niepowodzenie, tekst, {}});
}
void POWIADOMIENIE(const QString &tekst) {
    pokaz({Komunikat::Powiadomienie, tekst, {}});
}
bool PYTANIE(const QString &tekst, const QString &tytul) {
    return pokaz({Komunikat::Pytanie, tekst, tytul});
}
bool PYTANIEOSTROZNE(const QString &tekst, const QString &tytul) {
    return pokaz({Komunikat::Pytanie, tekst, tytul}, nullptr, "Tak", "Nie", 0, true);
}
void komunikat(const QString &tekst, const QString &tytul) {
    pokaz({Komunikat::Powiadomienie, tekst, tytul});
}

bool PYTANIENACZAS(const QString &tekst, const QString &tytul, const QString &tak, const QString &nie) {
    return pokaz({Komunikat::Pytanie, tekst, tytul}, nullptr, tak, nie, 3);
}

void POWIADOMIENIEZMOZLIWOSCIAUKRYCIA(const QString &tekst, const QString &klucz) {
    pokazUkrywalny({Komunikat::Powiadomienie, tekst, {}}, klucz);
}
bool PYTANIEZMOZLIWOSCIAUKRYCIA(const QString &tekst, const QString &klucz) {
    return pokazUkrywalny({Komunikat::Pytanie, tekst, {}}, klucz);
}

void odpowiadajNaKomunikaty(std::function<bool(const Komunikat &)> odpowiedz) {
    odpowiadajacy = std::move(odpowiedz);
}
