/*
 * Turns the one line of text that names a filer into separate fields and back, splitting at
 * commas. A version with its own `osoba` functions bypasses the text; for the others, reading and
 * writing must agree on the place and on `dataWNazwie`.
 */
#include "forms/common/osoba.h"

#include "host/tekst.h"

std::pair<QString, QString> rozdziel(const QString &tekst) {
    const qsizetype przecinek = tekst.lastIndexOf(',');
    if (przecinek < 0)
        return {tekst, {}};
    return {tekst.left(przecinek).trimmed(), tekst.mid(przecinek + 1).trimmed()};
}

std::pair<QString, QString> nazwaIREGON(const QString &tekst) {
    const auto para = rozdziel(tekst);
    // An empty second part passes as a number too, which does no harm: the REGON is then simply
    // empty. "Alfa, Beta" fails and stays whole as the name.
    const bool numer = std::ranges::all_of(para.second, [](QChar znak) { return znak.isDigit(); });
    return numer ? para : std::pair(tekst.trimmed(), QString());
}

// "15-04-1972", "1.2.1980" or "1980-02-01", as the pages keep a date.
static QString dataZTekstu(QString tekst) {
    for (const char *postac : {"d-M-yyyy", "d.M.yyyy", "d/M/yyyy", "yyyy-M-d"})
        if (const QDate data = QDate::fromString(tekst, postac); data.isValid())
            return dataPola(data);
    // What is no valid date keeps its digits: "1972 r." becomes "1972".
    return tekst.removeIf([](QChar znak) { return !znak.isDigit(); });
}

OsobaFizyczna osobaZNazwy(QString nazwa, bool zData) {
    OsobaFizyczna osoba;
    // The date of birth comes last. An owner's record may lack it, and so may what the user typed.
    const auto [poczatek, koniec] = rozdziel(nazwa);
    // "Nowak, Jan" ends in letters, so nothing is taken off. An empty end does count as a date,
    // which removes the last comma that `nazwaOsoby` writes when the date is missing.
    if (zData && std::ranges::none_of(koniec, [](QChar znak) { return znak.isLetter(); })) {
        osoba.dataUrodzenia = dataZTekstu(koniec);
        nazwa = poczatek;
    }
    // All that stands between the surname and the date of birth are first names.
    const qsizetype przecinek = zData ? nazwa.indexOf(',') : nazwa.lastIndexOf(',');
    // With `zData`, "Nowak, Jan, Adam" gives the first names "Jan, Adam"; otherwise the last comma
    // divides. Without a comma both names stay empty.
    if (przecinek >= 0) {
        osoba.nazwisko = nazwa.left(przecinek).trimmed();
        osoba.imie = nazwa.mid(przecinek + 1).trimmed();
    }
    return osoba;
}

QString nazwaOsoby(const OsobaFizyczna &osoba, bool zData) {
    QStringList czesci = {osoba.nazwisko, osoba.imie};
    if (zData)
        czesci << QDate::fromString(osoba.dataUrodzenia, "ddMMyyyy").toString("dd-MM-yyyy");
    return czesci.join(", ");
}

OsobaFizyczna osobaZDeklaracji(const WersjaDeklaracji &wersja) {
    // The map must exist before this is called, as the pointer is followed unchecked.
    const FormMapa &f = *zmienne().FMapa;
    return wersja.osoba ? wersja.osoba->odczytaj(f) : osobaZNazwy(f.T(9, 2), wersja.dataWNazwie);
}

void wpiszOsobe(const WersjaDeklaracji &wersja, const OsobaFizyczna &osoba) {
    FormMapa &f = *zmienne().FMapa;
    if (wersja.osoba)
        wersja.osoba->wpisz(f, osoba);
    else
        f.P(9, nazwaOsoby(osoba, wersja.dataWNazwie), 2);
}
