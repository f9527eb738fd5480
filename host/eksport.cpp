/*
 * Keeps the exported functions in a map under upper-case names and calls them by name. A call goes
 * ahead only when the module reports no errors, and problems come out as std::invalid_argument
 * with a text for the user.
 */
#include "host/eksport.h"

#include "host/bledymodulu.h"
#include "host/zmienne.h"

#include <map>

namespace {
// A static inside a function exists from its first use, so static Eksport objects in other files
// can register in whatever order they are initialized.
std::map<QString, Eksporty::Funkcja> &spis() {
    static std::map<QString, Eksporty::Funkcja> funkcje;
    return funkcje;
}
} // namespace

double eksportowanie::liczba(const QVariant &wartosc, int numer) {
    bool jest = false;
    const double n = wartosc.toDouble(&jest);
    if (!jest)
        throw std::invalid_argument(QString("argument %1 nie jest liczbą").arg(numer).toStdString());
    return n;
}

// " Tak " gives true, "nie" and an empty text false. Other texts must be numbers: "0" is false,
// "2" true, "abc" throws.
bool eksportowanie::logiczna(const QVariant &wartosc, int numer) {
    if (wartosc.typeId() != QMetaType::QString)
        return wartosc.toBool();
    const QString tekst = wartosc.toString().trimmed().toLower();
    if (tekst == "tak" || tekst == "true")
        return true;
    return !tekst.isEmpty() && tekst != "nie" && tekst != "false" && liczba(tekst, numer) != 0;
}

void Eksporty::dodaj(const QString &nazwa, Funkcja funkcja) {
    // A name registered twice keeps the later function.
    spis()[nazwa.toUpper()] = std::move(funkcja);
}

bool Eksporty::jest(const QString &nazwa) {
    return spis().contains(nazwa.toUpper());
}

QStringList Eksporty::nazwy() {
    QStringList wynik;
    for (const auto &[nazwa, funkcja] : spis())
        wynik << nazwa;
    return wynik;
}

QVariant Eksporty::wywolaj(const QString &nazwa, QVariantList &argumenty) {
    if (const QStringList bledy = BledyModulu::wszystkie(); !bledy.isEmpty())
        throw std::invalid_argument(bledy.join('\n').toStdString());
    const auto znaleziona = spis().find(nazwa.toUpper());
    if (znaleziona == spis().end())
        throw std::invalid_argument(QString("nie ma funkcji o nazwie \"%1\"").arg(nazwa).toStdString());
    const WKsiegach wKsiegachHosta(host());
    return znaleziona->second(argumenty);
}
