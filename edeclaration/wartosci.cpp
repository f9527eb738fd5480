/*
 * Turns the values of a form, such as identification numbers, dates, offices and countries, into
 * the text that a declaration holds and back, and checks them. Conversions report no errors: what
 * they can't recognise becomes an empty text, a fixed code or a readable sentence. The checks are
 * separate and expect values that have already been prepared. The only shared state is the two
 * dictionaries, each created on first use.
 */
#include "edeclaration/wartosci.h"

#include "host/slownik.h"
#include "host/tekst.h"

#include <QRegularExpression>

namespace {

// Tests the length and plain digits 0–9 only; check digits are not verified. Spaces around the
// text are ignored, those inside it are not.
bool cyfry(const QString &tekst, std::initializer_list<int> dlugosci) {
    const QString t = tekst.trimmed();
    return std::find(dlugosci.begin(), dlugosci.end(), t.size()) != dlugosci.end() &&
           std::all_of(t.begin(), t.end(), [](QChar z) { return z >= u'0' && z <= u'9'; });
}

const SLOWNIK &urzedy() {
    static const SLOWNIK slownik("KODUS", {" w ", " we ", "Urząd", "Skarbowy", "-"});
    return slownik;
}
const SLOWNIK &kraje() {
    static const SLOWNIK slownik("KRAJ");
    return slownik;
}

// The three parts of a date in the opposite order.
QString odwrocone(const QString &data, const QString &odstep) {
    // A run of separators counts as one, so "31. 12. 2020" splits into three parts and gives
    // "2020-12-31" with a hyphen.
    static const QRegularExpression rozdzielacz("[ ./-]+");
    const QStringList czesci = data.trimmed().split(rozdzielacz);
    // A separator at either end leaves an empty part, and such a text is refused, as is one with a
    // single part.
    if (czesci.size() < 2 || czesci.size() > 3 || czesci.contains(QString()))
        return {};
    // Half a date shows its year: the review then marks it for what it is.
    return czesci.size() == 2 ? czesci[1] : czesci[2] + odstep + czesci[1] + odstep + czesci[0];
}

} // namespace

namespace Wartosc {

QString PrzygotujNIP(const QString &nip) {
    return QString(nip).remove('-').remove(' ').trimmed();
}
// Hyphens make it fail: "123-456-78-90" passes only after PrzygotujNIP.
bool SprawdzNIP(const QString &nip) {
    return cyfry(nip, {10});
}
bool SprawdzPESEL(const QString &pesel, bool mozePusty) {
    return (mozePusty && pusty(pesel)) || cyfry(pesel, {11});
}
bool SprawdzREGON(const QString &regon) {
    return cyfry(regon, {9, 14});
}

// Eight digits are read as day, month, year: "31122020" gives "2020-12-31".
QString PrzygotujDate(const QString &data) {
    const QString t = data.trimmed();
    if (cyfry(t, {8}))
        return t.mid(4, 4) + '-' + t.mid(2, 2) + '-' + t.left(2);
    return odwrocone(t, "-");
}
QString PrzygotujDate(QDate data) {
    return data.toString(Qt::ISODate);
}

// Here eight digits are read the other way round, year first: "20201231" with a dot gives
// "31.12.2020". The two functions are therefore not interchangeable for such input.
QString PrzywrocDate(const QString &data, const QString &odstep) {
    const QString t = data.trimmed();
    if (cyfry(t, {8}))
        return t.mid(6, 2) + odstep + t.mid(4, 2) + odstep + t.left(4);
    return odwrocone(t, odstep);
}

// Checks the shape, not the calendar: "2020-13-45" passes.
bool SprawdzDate(const QString &data) {
    static const QRegularExpression postac("^[0-9]{4}-[0-9]{2}-[0-9]{2}$");
    return postac.match(data.trimmed()).hasMatch();
}

QString PrzygotujKodUrzedu(const QString &nazwa) {
    const QString kod = urzedy().ZnajdzKlucz(nazwa);
    return kod.isEmpty() ? "0" : kod;
}
QString ZdekodujKodUrzedu(const QString &kod) {
    if (kod == "0000")
        return "Ministerstwo Finansów";
    const QString nazwa = urzedy().ZnajdzWartosc(kod);
    return nazwa.isEmpty() ? "Nie udało się rozpoznać urzędu skarbowego" : nazwa;
}
// The office must be in the dictionary; with `zwykly` one that has anything in the column
// SPECJALNY is refused as well.
bool SprawdzKodUrzedu(const QString &kod, bool zwykly) {
    return !urzedy().ZnajdzWartosc(kod).isEmpty() &&
           !(zwykly && !urzedy().ZnajdzKolumne(kod, "SPECJALNY").isEmpty());
}

QString PrzygotujKodKraju(const QString &nazwa) {
    if (pusty(nazwa) || nazwa.trimmed().toUpper() == "POLSKA")
        return "PL";
    const QString kod = kraje().ZnajdzKlucz(nazwa);
    return kod.isEmpty() ? "??" : kod;
}
QString ZdekodujKodKraju(const QString &kod) {
    return kod == "??" ? "Nie udało się rozpoznać kraju" : kraje().ZnajdzWartosc(kod);
}
bool SprawdzKodKraju(const QString &kod) {
    return kod != "??";
}

// The text is compared as a number, and anything but 1 or 2 counts as not given.
QString ZdekodujCelZlozenia(const QString &cel) {
    const double n = wartosc(cel);
    return n == 1 ? "Złożenie deklaracji" : n == 2 ? "Korekta deklaracji" : "Nie podano";
}
bool SprawdzCelZlozenia(const QString &cel) {
    return wartosc(cel) == 1 || wartosc(cel) == 2;
}

} // namespace Wartosc
