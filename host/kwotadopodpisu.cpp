#include "host/kwotadopodpisu.h"

#include "host/tekst.h"
#include "host/ustawienia.h"
#include "host/zmienne.h"

#include <QDir>
#include <QFile>
#include <QRegularExpressionValidator>

namespace {
const QString plikKwot = "KwotyDoPodpisu.ini";

QString zapisana() {
    return odczytajUstawienie(plikKwot, biezaceKsiegi().KatalogKorzenia,
                              QString::number(QDate::currentDate().year() - 2));
}
} // namespace

POLEKWOTYDOPODPISU::POLEKWOTYDOPODPISU() : QLineEdit(zapisana()) {
    // What would be left out when the amount is read can't be entered either: the authority refuses a
    // declaration signed with another amount.
    setValidator(
        new QRegularExpressionValidator(QRegularExpression("[0-9 \\x{a0}]*([.,][0-9]{0,2})?"), this));
}

std::optional<double> POLEKWOTYDOPODPISU::PobierzDana() const {
    QString kwota = text();
    if (!kwota.contains(QRegularExpression("[0-9]")))
        return std::nullopt;
    return wartosc(kwota.remove(' ').remove(QChar::Nbsp).replace(',', '.'));
}

bool POLEKWOTYDOPODPISU::wymagaUzupelnienia() {
    return zapisana().isEmpty();
}

void POLEKWOTYDOPODPISU::zapisz(double kwota) {
    const QString sciezkaPliku = sciezkaUstawien(plikKwot);
    PlikIni kwoty;
    if (!kwoty.wczytaj(sciezkaPliku))
        return;
    QDir().mkpath(host().KatalogUstawien);
    // The file that takes its place keeps these rights, so the amount never lies open.
    if (QFile plik(sciezkaPliku); !plik.exists())
        plik.open(QIODevice::WriteOnly);
    QFile::setPermissions(sciezkaPliku, QFile::ReadOwner | QFile::WriteOwner);
    kwoty.update(biezaceKsiegi().KatalogKorzenia, QString::number(QDate::currentDate().year() - 2),
                 STRTRIM(kwota, 2));
    kwoty.zapisz(sciezkaPliku);
}

QString POLEKWOTYDOPODPISU::ktoreKwoty(const QString &rozdzielnik) {
    return QStringList{"PIT-28: ogółem przychody", "PIT-36: razem przychód", "PIT-36L: przychód",
                       "PIT-37: razem przychód",   "PIT-38: razem przychód", "PIT-39: przychód"}
        .join(rozdzielnik);
}
