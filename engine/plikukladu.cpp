/*
 * Turns the text description of a form page into rows with boxes. An indented line is a box of the
 * row written last; any other starts with a word that is either a command, changing the rows
 * gathered so far, or the kind of a new row. A layout may build on another: `czytaj` then calls
 * itself on the same `PlikUkladu`, and the lines that follow modify what the base has left. Errors
 * it detects go through `bladUkladu`, so the caller gets a finished layout or an exception.
 */
#include "engine/plikukladu.h"

#include "host/tekst.h"
#include "host/zmienne.h"

#include <QFile>
#include <QRegularExpression>

// Always throws. Callers count on that and go on after the call as if the check had passed.
void bladUkladu(const QString &plik, int linia, const QString &co) {
    throw std::runtime_error(QString("%1:%2: %3").arg(plik).arg(linia).arg(co).toStdString());
}

// Expects `opis` without trailing blanks, as these match no word and would be reported as an
// error. A share such as "30%" and "ciemna" apply to the whole box, while "#5" belongs to the
// field named before it, so it can't come first.
void czytajPola(OpisKratki &kratka, const QString &opis, const QString &plik, int linia) {
    static const QRegularExpression slowo(R"(\s*(\+|#\d+|\d+(?:\.\d+)?%|[a-z]+)(\(([^)]*)\))?)");
    for (qsizetype i = 0; i < opis.size();) {
        // The match has to start exactly at `i`. A plain search would skip unreadable text and
        // find the next word behind it.
        const QRegularExpressionMatch m = slowo.match(opis, i, QRegularExpression::NormalMatch,
                                                      QRegularExpression::AnchorAtOffsetMatchOption);
        if (!m.hasMatch())
            bladUkladu(plik, linia, "niezrozumiały opis pola: " + opis.mid(i).trimmed());
        i = m.capturedEnd();
        const QString s = m.captured(1);
        if (s == "+")
            continue;
        if (s.endsWith('%'))
            kratka.udzial = s.chopped(1).toDouble();
        else if (s == "ciemna")
            kratka.ciemna = true;
        else if (s == "obliczane" && !kratka.pola.empty())
            kratka.pola.back().obliczane = true;
        else if (s.startsWith('#') && !kratka.pola.empty())
            kratka.pola.back().numer = s.mid(1).toInt();
        else if (s[0].isLetter()) {
            OpisPola pole{.rodzaj = s};
            // Arguments are separated by semicolons: "kwota(a; b)" gives "a" and "b". Without
            // brackets the capture is empty and so is the list.
            for (const QString &a : m.captured(3).split(';', Qt::SkipEmptyParts))
                pole.argumenty << a.trimmed();
            kratka.pola.push_back(pole);
        } else
            bladUkladu(plik, linia, "nie na miejscu: " + s);
    }
}

namespace {

constexpr qint64 najwiekszyPlik = 256 * 1024;
constexpr int najwiecejPodstaw = 8; // layouts based on layouts

// "Podpis = kwota(…) #5 30% ciemna"
OpisKratki czytajKratke(const QString &tekst, const QString &plik, int linia) {
    OpisKratki kratka;
    // The added blank lets "= kwota" match without a caption. It also shifts positions by one: in
    // "a = kwota" the match is at 2, so `left(2)` is the caption and `mid(4)` the description. The
    // last " = " counts, so a caption may contain one itself.
    const qsizetype rowne = (' ' + tekst).lastIndexOf(" = "); // the caption may be missing
    kratka.podpis = (rowne < 0 ? tekst : tekst.left(rowne)).trimmed();
    if (rowne >= 0)
        czytajPola(kratka, tekst.mid(rowne + 2), plik, linia);
    return kratka;
}

// By what another layout finds a row: its section letter or first word, a position number in it, or the row's
// kind.
bool pasuje(const WierszUkladu &w, const QString &klucz) {
    if (w.rodzaj == klucz ||
        (!w.czesci.isEmpty() && (w.czesci[0].startsWith(klucz + '.') || w.czesci[0].startsWith(klucz + ' ') ||
                                 w.czesci[0].startsWith(klucz + ':'))))
        return true;
    // In these rows the position numbers open the parts after the first. Splitting a line yields
    // at least one part, so `begin() + 1` is valid.
    if (w.rodzaj == "kwota")
        return std::any_of(w.czesci.begin() + 1, w.czesci.end(),
                           [&](const QString &c) { return c.section(' ', 0, 0) == klucz; });
    return std::any_of(w.kratki.begin(), w.kratki.end(),
                       [&](const OpisKratki &k) { return k.podpis.startsWith(klucz + '.'); });
}

// Another version of a form numbers its positions on: those from `od` are moved by `ile`.
void przenumeruj(std::vector<WierszUkladu> &wiersze, int od, int ile) {
    // Only a number at the very start counts. With "numery 20 2", the caption "25. Nazwisko"
    // becomes "27. Nazwisko", and "19. Nazwisko" stays.
    static const QRegularExpression numer("^\\d+(?=\\b)");
    const auto zmien = [&](QString &tekst) {
        const QString dotad = numer.match(tekst).captured();
        if (!dotad.isEmpty() && dotad.toInt() >= od)
            tekst.replace(0, dotad.size(), QString::number(dotad.toInt() + ile));
    };
    for (WierszUkladu &w : wiersze) {
        for (qsizetype i = 1; w.rodzaj == "kwota" && i < w.czesci.size(); ++i)
            zmien(w.czesci[i]);
        for (OpisKratki &k : w.kratki)
            zmien(k.podpis);
    }
}

// The last rows so many times in all; "{nr}" in them counts.
void powtorz(std::vector<WierszUkladu> &wiersze, qsizetype razy, qsizetype ile) {
    // The pattern is copied and its rows removed, so that the first repetition gets its number as
    // well: 3 times 2 rows leaves six, numbered 1 to 3 in pairs. The caller makes sure that `ile`
    // rows exist.
    const std::vector<WierszUkladu> wzor(wiersze.end() - ile, wiersze.end());
    wiersze.resize(wiersze.size() - wzor.size());
    for (qsizetype nr = 1; nr <= razy; ++nr)
        for (WierszUkladu w : wzor) {
            // `w` is a copy, so "{nr}" remains in the pattern for the next round.
            w.czesci.replaceInStrings("{nr}", QString::number(nr));
            for (OpisKratki &k : w.kratki)
                k.podpis.replace("{nr}", QString::number(nr));
            wiersze.push_back(w);
        }
}

// Applies the lines of a file to what was read so far.
void czytaj(PlikUkladu &uklad, const QString &nazwa, int glebokosc = 0) {
    const QString plik = nazwa + ".txt";
    // The name becomes part of a path and may come from a "podstawa" line. Without dots and
    // slashes it can't lead to another folder.
    static const QRegularExpression dobraNazwa("^[A-Za-z0-9-]{1,40}$");
    if (!dobraNazwa.match(nazwa).hasMatch())
        bladUkladu(plik, 0, "zła nazwa układu");
    QFile f(sciezka(host().KatalogRdzenia, "uklady/" + plik));
    if (!f.open(QIODevice::ReadOnly))
        bladUkladu(plik, 0, "nie można otworzyć układu strony");
    if (f.size() > najwiekszyPlik)
        bladUkladu(plik, 0, "układ strony jest za duży");

    qsizetype miejsce = -1; // where the next row goes; -1: at the end
    qsizetype ostatni = -1; // the row written last, which the boxes below it belong to; -1: none
    int linia = 0;
    for (const QString &surowa : QString::fromUtf8(f.readAll()).split('\n')) {
        ++linia;
        const QString tekst = surowa.trimmed();
        if (tekst.isEmpty() || tekst.startsWith("//"))
            continue;
        // Looks at the raw line, since the trimmed one has lost the indentation that marks a box.
        if (surowa[0].isSpace()) {
            if (ostatni < 0)
                bladUkladu(plik, linia, "kratka bez wiersza");
            uklad.wiersze[size_t(ostatni)].kratki.push_back(czytajKratke(tekst, plik, linia));
            continue;
        }
        // A command ends the current row, so a box right after one is an error. The index would
        // also be wrong once rows are removed or inserted.
        ostatni = -1;
        const QString rodzaj = tekst.section(' ', 0, 0);
        const QString reszta = tekst.mid(rodzaj.size()).trimmed();
        const auto znajdz = [&](const QString &klucz) {
            const auto ten = std::find_if(uklad.wiersze.begin(), uklad.wiersze.end(),
                                          [&](const auto &w) { return pasuje(w, klucz); });
            if (ten == uklad.wiersze.end())
                bladUkladu(plik, linia, "nie ma wiersza " + klucz);
            return ten - uklad.wiersze.begin();
        };
        if (rodzaj == "formularz") {
            // The last word is the page and the rest, without blanks, the code: "PIT 5 1" gives
            // "PIT5" and "1". A line after "podstawa" replaces what the base has set.
            uklad.kod = reszta.section(' ', 0, -2).remove(' ');
            uklad.strona = reszta.section(' ', -1);
        } else if (rodzaj == "podstawa") {
            // The layout asked for is at depth 0, so a chain of eight bases is read and a ninth is
            // refused. This also stops layouts that name each other.
            if (glebokosc >= najwiecejPodstaw)
                bladUkladu(plik, linia, "układy opierają się na sobie w kółko");
            czytaj(uklad, reszta, glebokosc + 1);
        } else if (rodzaj == "bez" || rodzaj == "zamiast") {
            // Each key is looked up in the list already shortened by the previous one. After
            // "zamiast" the place of the last removed row is kept, and the next rows go there.
            for (const QString &klucz : reszta.split(' ', Qt::SkipEmptyParts)) {
                miejsce = znajdz(klucz);
                uklad.wiersze.erase(uklad.wiersze.begin() + miejsce);
            }
            if (rodzaj == "bez")
                miejsce = -1;
        } else if (rodzaj == "po") {
            miejsce = znajdz(reszta) + 1;
        } else if (rodzaj == "powtorz") {
            // "powtorz 3 2" writes the last two rows three times. They are the last of the whole
            // list, wherever new rows are being inserted. A word that is no number gives 0 and is
            // refused.
            const qsizetype razy = reszta.section(' ', 0, 0).toInt(), ile = reszta.section(' ', -1).toInt();
            if (razy < 2 || razy > 20 || ile < 1 || ile > qsizetype(uklad.wiersze.size()))
                bladUkladu(plik, linia, "nie wiadomo, co powtórzyć");
            powtorz(uklad.wiersze, razy, ile);
        } else if (rodzaj == "numery") {
            przenumeruj(uklad.wiersze, reszta.section(' ', 0, 0).toInt(), reszta.section(' ', -1).toInt());
        } else if (rodzaj == "koniec") {
            miejsce = -1;
        } else {
            WierszUkladu wiersz{.linia = linia, .plik = plik, .rodzaj = rodzaj};
            for (const QString &czesc : reszta.split('|'))
                wiersz.czesci << czesc.trimmed();
            // Inserting moves the place on, so rows keep the order of the file: after "po" with
            // place 4, they land at 4, 5 and so on.
            ostatni = miejsce < 0 ? qsizetype(uklad.wiersze.size()) : miejsce++;
            uklad.wiersze.insert(uklad.wiersze.begin() + ostatni, wiersz);
        }
    }
}

} // namespace

PlikUkladu czytajPlikUkladu(const QString &nazwa) {
    PlikUkladu uklad;
    czytaj(uklad, nazwa);
    // Checked only when all files are read, because the code and the page may come from a base.
    if (uklad.kod.isEmpty() || uklad.strona.isEmpty())
        bladUkladu(nazwa + ".txt", 1, "brak kodu formularza i numeru strony");
    return uklad;
}
