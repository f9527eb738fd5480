/*
 * Asks for a path again and again until the answer can be used or the user gives up. zapytaj gets
 * one answer, from the Qt dialog or from the function put in its place, and the two public
 * functions then judge it in the same way. An empty answer ends the asking at once.
 */
#include "host/wyborpliku.h"

#include "host/komunikaty.h"
#include "host/oknomodalne.h"
#include "host/tekst.h"

#include <QFileDialog>
#include <QFileInfo>
#include <QRegularExpression>

namespace {

std::function<QString(const WyborPliku &, const QString &)> odpowiadajacy;

QString zapytaj(const WyborPliku &wybor, const QString &nazwa, QFileDialog::AcceptMode tryb) {
    if (odpowiadajacy)
        return odpowiadajacy(wybor, nazwa);
    QFileDialog okno(nullptr, wybor.tytul);
    okno.setAcceptMode(tryb);
    okno.setFileMode(tryb == QFileDialog::AcceptSave ? QFileDialog::AnyFile : QFileDialog::ExistingFile);
    // The dialog's own question is switched off because wybierzPlikDoZapisu asks with the text
    // from `nadpisanie`; otherwise the user would be asked twice.
    okno.setOption(QFileDialog::DontConfirmOverwrite);
    okno.setNameFilters(wybor.filtry);
    okno.setDefaultSuffix(wybor.rozszerzenie);
    // The suffix follows the chosen filter: "Plik XML (*.xml)" gives "xml". A filter with several
    // patterns, or with "(*)", doesn't match the expression and brings back `rozszerzenie`.
    QObject::connect(&okno, &QFileDialog::filterSelected, &okno, [&](const QString &filtr) {
        const auto koncowka = QRegularExpression("\\(\\*\\.(\\w+)\\)").match(filtr);
        okno.setDefaultSuffix(koncowka.hasMatch() ? koncowka.captured(1) : wybor.rozszerzenie);
    });
    if (!nazwa.isEmpty())
        okno.selectFile(nazwa);
    return wykonaj(okno) ? okno.selectedFiles().value(0) : QString();
}

} // namespace

// When the user won't overwrite, the dialog opens again with the proposed name, not with the one
// just refused.
QString wybierzPlikDoZapisu(const WyborPliku &wybor, const QString &proponowanaNazwa) {
    for (;;) {
        const QString sciezka = zapytaj(wybor, nazwaPliku(proponowanaNazwa), QFileDialog::AcceptSave);
        // The order matters: the question is put only for a path that is not empty and already
        // taken.
        if (sciezka.isEmpty() || !QFileInfo::exists(sciezka) ||
            PYTANIE(QString(wybor.nadpisanie).replace("%1", sciezka)))
            return sciezka;
    }
}

QString wybierzPlikDoOdczytu(const WyborPliku &wybor) {
    for (;;) {
        const QString sciezka = zapytaj(wybor, {}, QFileDialog::AcceptOpen);
        if (sciezka.isEmpty() || QFileInfo::exists(sciezka))
            return sciezka;
        // Declining to try again ends like closing the dialog, with an empty path.
        if (!PYTANIE("Taki plik nie istnieje.\r\rSpróbować ponownie?"))
            return {};
    }
}

void odpowiadajNaWyborPliku(std::function<QString(const WyborPliku &, const QString &)> odpowiedz) {
    odpowiadajacy = std::move(odpowiedz);
}
