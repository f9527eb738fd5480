/*
 * Sets the rows of a form's layout on one page and gives back its boxes, its print and its fields.
 * zlozUklad makes a Skladacz for one size of print, which goes through the rows from the top and
 * calls the method that belongs to the kind of each row. The rows share the height y that is still
 * free, and those that take room lower it; if it falls below the printed area, the try is dropped
 * and a fresh one starts with smaller print. Fields of all rows come together in dodaj, which
 * numbers them and fills the table of fields. What cannot be set ends in blad, with the place of
 * the row at hand.
 */
#include "engine/sklad.h"

#include "engine/formularz.h"
#include "host/tekst.h"

#include <QRegularExpression>

#include <set>

namespace {

// Where the official forms are printed; form units.
constexpr double lewo = 165, prawo = 1930, gora = 2800, dol = 230;
constexpr double margines = 8, kolumnaKwot = 330;
constexpr QPointF miejsceUkrytych(lewo, dol - 40); // below the rows, where nothing is printed
// dodaj fills the gap below a new number with hidden fields, so a mistyped number would otherwise
// make as many of them as it is large.
constexpr int najwiecejPol = 1000;
// Print is as large as the page has room for: full pages are set smaller than half-empty ones.
constexpr double najwiekszyDruk = 1.5, najmniejszyDruk = 0.7, krokDruku = 0.05;

double szerokosc(const QString &tekst, double wysokosc, bool gruby = false) {
    // Measured large, so that letters have their exact width.
    Czcionka pismo = pismoPola(wysokosc * 10);
    pismo.gruba = gruby;
    return szerokoscTekstu(tekst, pismo) / 10;
}

// Fills each line with words as long as they fit. A word wider than `miejsca` is not cut but gets
// a line to itself and sticks out. Each part between "//" gives at least one line, so an empty
// text is one empty line and "a////b" is three, the middle one empty; callers count on having a
// line to measure.
QStringList podziel(const QString &tekst, double wysokosc, double miejsca, bool gruby) {
    QStringList linie;
    for (const QString &akapit : tekst.split("//")) {
        linie << QString();
        for (const QString &slowo : akapit.split(' ', Qt::SkipEmptyParts)) {
            if (linie.last().isEmpty())
                linie.last() = slowo;
            else if (szerokosc(linie.last() + ' ' + slowo, wysokosc, gruby) <= miejsca)
                linie.last() += ' ' + slowo;
            else
                linie << slowo;
        }
    }
    return linie;
}

// Breaks a text into lines; "//" begins a new one. No line ends with a word that needs its neighbour, as in
// "art. 17" or "w zł", and no word stands alone in the last line when the others can spare it some.
QStringList lam(QString tekst, double wysokosc, double miejsca, bool gruby = false) {
    // A match must begin a word and takes the one space behind it. podziel splits at plain spaces
    // alone, so the no-break space put there makes it see "art. 17" as one word. As any single
    // letter or digit counts, "5 zł" holds together too.
    static const QRegularExpression nierozdzielne(R"((?<!\S)(\w|art\.|ust\.|poz\.|pkt|nr|§) )",
                                                  QRegularExpression::UseUnicodePropertiesOption |
                                                      QRegularExpression::CaseInsensitiveOption);
    tekst.replace(nierozdzielne, "\\1\u00a0");
    QStringList linie = podziel(tekst, wysokosc, miejsca, gruby);
    // Narrows the lines by a twentieth at a time while the last one fills less than a quarter of
    // the width. With 400 to fill, a last line under 100 leads to tries at 380, 361 and so on,
    // down to 200 at the least. A try that needs more lines is thrown away, so the height of the
    // text does not grow through this.
    for (double wezej = miejsca;
         linie.size() > 1 && szerokosc(linie.last(), wysokosc, gruby) < miejsca / 4;) {
        wezej *= 0.95;
        const QStringList wezsze = podziel(tekst, wysokosc, wezej, gruby);
        if (wezsze.size() > linie.size() || wezej < miejsca / 2)
            break;
        linie = wezsze;
    }
    return linie;
}

enum class Strona { Lewa, Srodek, Prawa };

// One try at the page with one size of print. It holds the half-made page and the numbers already
// given, and zloz moves the page out at the end, so an object is good for a single call. It keeps
// a reference to the layout, which has to outlive it.
class Skladacz {
public:
    Skladacz(const PlikUkladu &p, double druk) : plik(p), skala(druk) {}

    // Nothing when the rows are higher than the page.
    std::optional<Uklad> zloz() {
        for (const WierszUkladu &w : plik.wiersze) {
            teraz = &w;
            const auto rodzaj = rodzaje().find(w.rodzaj);
            if (rodzaj == rodzaje().end())
                blad("nieznany rodzaj wiersza \"" + w.rodzaj + "\"");
            (this->*rodzaj->second)();
            // Within one step of the smallest print there is nothing left to try, so the row that
            // ran over the edge is reported. zlozUklad has no end of its own and depends on this.
            // The step to spare also covers the rounding in a size reached by repeated
            // subtraction.
            if (y < dol && skala <= najmniejszyDruk + krokDruku)
                blad("wiersz nie mieści się na stronie");
            if (y < dol)
                return std::nullopt;
        }
        // The footer lies below `dol`, from 180 to 222, where rows do not reach, so it needs no
        // check against y.
        stopka();
        return std::move(u);
    }

private:
    using Wiersz = void (Skladacz::*)();
    // The word a row begins with picks its method here. A new kind of row needs an entry, and its
    // method has to lower y by the height it uses, or the next row is set on top of it.
    static const std::map<QString, Wiersz> &rodzaje() {
        static const std::map<QString, Wiersz> wszystkie = {
            {"tytul", &Skladacz::tytul},           {"opis", &Skladacz::opis},
            {"sekcja", &Skladacz::sekcja},         {"podsekcja", &Skladacz::podsekcja},
            {"napis", &Skladacz::napis},           {"drobne", &Skladacz::drobneUwagi},
            {"naglowek", &Skladacz::naglowekUwag}, {"pola", &Skladacz::pola},
            {"kwota", &Skladacz::kwota},           {"tabela", &Skladacz::tabela},
            {"odstep", &Skladacz::odstep},         {"ukryte", &Skladacz::ukryte},
        };
        return wszystkie;
    }

    // Names the place of the row in `teraz`, which therefore has to be set first. It does not
    // return, so callers go on below it as if the condition could not hold.
    [[noreturn]] void blad(const QString &co) const { bladUkladu(teraz->plik, teraz->linia, co); }
    // A part that the row does not have reads as an empty text, so optional parts can be asked for
    // without counting them.
    QString czesc(int i) const { return teraz->czesci.value(i); }

    // Takes a strip across the whole page off the free space. Heights count upwards here, from 230
    // at the bottom to 2800 at the top, so y() of a rectangle is its lower edge on the page and
    // bottom() its upper one. The print in all rows relies on this.
    QRectF pasek(double wysokosc, Barwa barwa) {
        y -= wysokosc;
        const QRectF gdzie(lewo, y, prawo - lewo, wysokosc);
        u.prostokaty.push_back({gdzie, barwa});
        return gdzie;
    }

    // Lines of print, the first one `wysokosc` below `rog`, which is the upper left corner.
    void pisz(QPointF rog, double miejsca, double wysokosc, const QStringList &linie,
              Strona strona = Strona::Lewa, bool gruby = false) {
        // The lines are printed as they come, without breaking or checking them. An empty one
        // prints nothing but still takes its height, which keeps the blank line that "//" can
        // make.
        for (const QString &linia : linie) {
            rog.ry() -= wysokosc;
            if (linia.isEmpty())
                continue;
            const double wolne = strona == Strona::Lewa ? 0 : miejsca - szerokosc(linia, wysokosc, gruby);
            u.druk.push_back({rog + QPointF(strona == Strona::Srodek ? wolne / 2 : wolne, wysokosc / 4),
                              wysokosc, linia, gruby});
        }
    }
    void piszWSrodku(QRectF gdzie, double wysokosc, const QString &tekst, Strona strona = Strona::Lewa,
                     bool gruby = false) {
        // The text is broken here, at the width less a margin on either side. Whoever works out
        // the height of a box beforehand has to call lam with that same width, size and boldness,
        // or the count of lines may differ and the text be refused below.
        const QStringList linie = lam(tekst, wysokosc, gdzie.width() - 2 * margines, gruby);
        const double wolne = gdzie.height() - wysokosc * double(linie.size());
        // A shortage of up to one unit passes as rounding. In a box 60 high, two lines of 25 leave
        // 10, and the print starts 5 below the upper edge.
        if (wolne < -1)
            blad("tekst nie mieści się w kratce: " + tekst);
        pisz({gdzie.x() + margines, gdzie.y() + gdzie.height() - wolne / 2}, gdzie.width() - 2 * margines,
             wysokosc, linie, strona, gruby);
    }

    // Form code and page number in the lower right corner.
    void stopka() {
        constexpr double wysokosc = 42, odstepLiter = 18;
        // Works from the right edge to the left, so the page number comes first in the list and
        // ends up outermost, with the form code to its left.
        double x = prawo;
        for (const QString &tekst : {plik.strona, plik.kod}) {
            const double miejsca = szerokosc(tekst, zwykle, true) + 2 * odstepLiter;
            x -= miejsca;
            const QRectF gdzie(x, dol - 8 - wysokosc, miejsca, wysokosc);
            u.prostokaty.push_back({gdzie});
            piszWSrodku(gdzie, zwykle, tekst, Strona::Srodek, true);
        }
    }

    // --- rows ---

    // "tytul VAT-7 | DEKLARACJA DLA PODATKU…", with boxes for the period under the name.
    void tytul() {
        // With boxes for the period the strip is 218 high instead of 130. The boxes take 12 to 102
        // from its lower edge, and the name keeps the 114 above 104.
        const bool okres = !teraz->kratki.empty();
        const QRectF calosc = pasek(okres ? 218 : 130, Barwa::Szara);
        const double kod = std::min(460.0, szerokosc(czesc(0), 96, true) + 40);
        piszWSrodku({calosc.x() + 12, calosc.y(), kod, calosc.height()}, 96, czesc(0), Strona::Lewa, true);
        const double podNazwa = okres ? 104 : 0;
        // As much is left free on the right as the code takes on the left, so that the name stands
        // in the middle of the page and not of what remains.
        const QRectF nazwa(calosc.x() + kod, calosc.y() + podNazwa, calosc.width() - 2 * kod,
                           calosc.height() - podNazwa);
        // Shrinks by 2 until the lines fit with 10 to spare. In a strip of 130 there are 120 to
        // fill: three lines of 44 need 132, but at 40 they just fit. The text is broken anew at
        // each size, as smaller letters may save a line.
        double litery = 44; // a long name is set smaller
        while (litery > drobne &&
               litery * double(lam(czesc(1), litery, nazwa.width() - 2 * margines, true).size()) >
                   nazwa.height() - 10)
            litery -= 2;
        piszWSrodku(nazwa, litery, czesc(1), Strona::Srodek, true);
        if (!okres)
            return;
        constexpr double kratka = 240, wysokosc = 90;
        double x = calosc.center().x() - kratka * double(teraz->kratki.size()) / 2;
        pisz({x - 90, calosc.y() + 12 + 60}, 80, 44, {"ZA"}, Strona::Lewa, true);
        for (const OpisKratki &k : teraz->kratki) {
            kratkaPola(k, {x, calosc.y() + 12, kratka, wysokosc});
            x += kratka;
        }
    }

    // "opis Podstawa prawna: | Art. 99 …"
    void opis() {
        constexpr double etykieta = 260;
        const QStringList linie = lam(czesc(1), drobne, prawo - lewo - etykieta - 20);
        const QRectF gdzie = pasek(drobne * double(linie.size()) + 10, Barwa::Szara);
        pisz({lewo + 10, gdzie.bottom() - 5}, etykieta, drobne, {czesc(0)}, Strona::Lewa, true);
        pisz({lewo + etykieta, gdzie.bottom() - 5}, 0, drobne, linie);
    }

    void sekcja() {
        const double linie = double(lam(czesc(0), naglowek, prawo - lewo - 2 * margines, true).size());
        piszWSrodku(pasek(naglowek * linie + 16, Barwa::Ciemna), naglowek, czesc(0), Strona::Lewa, true);
        kolumny(1);
    }
    void podsekcja() {
        // The caption gets what the money columns leave: with two of them, 1765 - 660 = 1105. The
        // strip is then made high enough for the caption and for the tallest heading, since both
        // stand in it side by side.
        const double miejsca = prawo - lewo - kolumnaKwot * double(teraz->czesci.size() - 1);
        const double tytul = zwykle * double(lam(czesc(0), zwykle, miejsca - 2 * margines, true).size());
        const QRectF gdzie = pasek(std::max(tytul + 14, wysokoscKolumn(1)), Barwa::Szara);
        piszWSrodku({gdzie.x(), gdzie.y(), miejsca, gdzie.height()}, zwykle, czesc(0), Strona::Lewa, true);
        naglowkiKolumn(1, gdzie);
    }
    // Headings of the money columns in a row of their own.
    void kolumny(int od) {
        if (teraz->czesci.size() > od)
            naglowkiKolumn(od, pasek(wysokoscKolumn(od), Barwa::Szara));
    }
    double wysokoscKolumn(int od) const {
        qsizetype linie = 1;
        for (const QString &c : teraz->czesci.mid(od))
            linie = std::max(linie, lam(c, podpis, kolumnaKwot - 2 * margines).size());
        return double(linie) * podpis + 12;
    }
    void naglowkiKolumn(int od, QRectF gdzie) {
        const QStringList naglowki = teraz->czesci.mid(od);
        // Counted back from the right edge, so the headings stand exactly above the amounts of a
        // "kwota" row with as many columns.
        double x = prawo - kolumnaKwot * double(naglowki.size());
        for (const QString &n : naglowki) {
            const QRectF kolumna(x, gdzie.y(), kolumnaKwot, gdzie.height());
            u.prostokaty.push_back({kolumna});
            piszWSrodku(kolumna, podpis, n, Strona::Srodek);
            x += kolumnaKwot;
        }
    }

    // "napis * - dotyczy… | ** - dotyczy…": print across the page, in as many columns as it has parts.
    void napis() {
        const double kolumna = (prawo - lewo) / double(teraz->czesci.size());
        qsizetype linie = 1;
        for (const QString &c : teraz->czesci)
            linie = std::max(linie, lam(c, podpis, kolumna - 2 * margines).size());
        QRectF gdzie = pasek(podpis * double(linie) + 12, Barwa::Szara);
        gdzie.setWidth(kolumna);
        for (const QString &c : teraz->czesci) {
            piszWSrodku(gdzie, podpis, c);
            gdzie.translate(kolumna, 0);
        }
    }
    void naglowekUwag() {
        pisz({lewo, y - 4}, prawo - lewo, zwykle, {czesc(0)}, Strona::Srodek, true);
        y -= zwykle + 12;
    }
    void drobneUwagi() {
        const QStringList linie = lam(czesc(0), drobne, prawo - lewo);
        pisz({lewo, y - 4}, prawo - lewo, drobne, linie);
        y -= drobne * double(linie.size()) + 12;
    }
    // The clamp keeps a negative gap from moving y up into rows already set. A gap that runs over
    // the bottom is noticed in zloz like any other row.
    void odstep() { y -= std::clamp(wartosc(czesc(0)), 0.0, 2000.0); }
    void ukryte() {
        // Fields that the code writes and nobody sees: "ukryte 61 63" makes the fields 61 to 63.
        const QStringList granice = czesc(0).split(' ');
        // A single number is first and last at once; a last one below the first makes no field.
        // All these fields share one spot outside the rows and y stays as it is, so they cost no
        // room.
        const int od = granice.value(0).toInt(), poz = granice.value(granice.size() - 1).toInt();
        for (int n = od; n <= poz; ++n)
            dodaj({.rodzaj = "ukryte", .numer = n}, {miejsceUkrytych, QSizeF(10, 10)});
    }

    // A row of boxes, "pola 120" with a height of its own.
    void pola() {
        if (teraz->kratki.empty())
            blad("wiersz bez kratek");
        double zajete = 0;
        int wolnych = 0;
        for (const OpisKratki &k : teraz->kratki) {
            zajete += k.udzial;
            wolnych += k.udzial == 0;
        }
        // Shares are in percent, and boxes without one divide what is left: beside 30 and 40, two
        // such boxes get 15 each. Half a percent too much passes for rounded shares, but a box
        // without a share needs something left to take.
        if (zajete > 100.5 || (wolnych > 0 && zajete >= 100))
            blad("kratki są szersze niż strona");
        std::vector<double> szerokosci;
        // A height given in the row is taken as it stands and does not follow the size of print.
        // Otherwise the tallest box decides, and its width has to be known first, because that
        // settles how its caption breaks.
        double wysokosc = wartosc(czesc(0));
        for (const OpisKratki &k : teraz->kratki) {
            szerokosci.push_back((prawo - lewo) * (k.udzial > 0 ? k.udzial : (100 - zajete) / wolnych) / 100);
            if (wartosc(czesc(0)) == 0)
                wysokosc = std::max(wysokosc, wysokoscKratki(k, szerokosci.back()));
        }
        if (wysokosc < 20 || wysokosc > 2600)
            blad("niemożliwa wysokość wiersza");
        y -= wysokosc;
        double x = lewo;
        for (size_t i = 0; i < szerokosci.size(); ++i) {
            kratkaPola(teraz->kratki[i], {x, y, szerokosci[i], wysokosc});
            x += szerokosci[i];
        }
    }

    // A box to mark whose caption stands beside it.
    static bool znak(const OpisKratki &k) {
        // With an argument, the words belong to the field and dodaj prints them, so such a box is
        // laid out like one with an ordinary field.
        return !k.pola.empty() && k.pola[0].rodzaj == "krzyzyk" && k.pola[0].argumenty.isEmpty();
    }
    double wysokoscKratki(const OpisKratki &k, double miejsca) const {
        // Measured with the number still in the caption and 130 taken off the width, where
        // kratkaPola loses 121 and prints the number apart. The estimate thus errs towards more
        // lines, and the printed text finds room.
        if (znak(k))
            return std::max(najnizszyWiersz,
                            podpis * double(lam(k.podpis, podpis, miejsca - 130).size()) + 12);
        const double napis =
            k.podpis.isEmpty() ? 0 : podpis * double(lam(k.podpis, podpis, miejsca - 2 * margines).size());
        return napis + (k.pola.empty() ? 14 : wysokoscPola + 14);
    }

    void kratkaPola(const OpisKratki &k, QRectF gdzie) {
        u.prostokaty.push_back({gdzie, k.ciemna         ? Barwa::Ciemna
                                       : k.pola.empty() ? Barwa::Szara
                                                        : Barwa::Biala});
        if (znak(k)) {
            // Number, box to mark, and what it means beside it.
            const QString numer = k.podpis.section(' ', 0, 0), reszta = k.podpis.section(' ', 1);
            pisz({gdzie.x() + margines, gdzie.bottom() - 4}, 0, drobne, {numer});
            // dodaj draws the mark around the left edge it is given, so at 78 it reaches from 61
            // to 95, clear of the number before it and the words, which begin at 113.
            dodaj(k.pola[0], {gdzie.x() + 78, gdzie.center().y() - 17, 34, 34});
            piszWSrodku({gdzie.x() + 105, gdzie.y(), gdzie.width() - 105, gdzie.height()}, podpis, reszta);
            return;
        }
        const QStringList linie =
            k.podpis.isEmpty() ? QStringList() : lam(k.podpis, podpis, gdzie.width() - 2 * margines);
        // Boxes whose height came from wysokoscKratki pass, as it counts the same lines and adds
        // 14. The test is for heights fixed beforehand, in the title or in the row itself.
        if (podpis * double(linie.size()) + (k.pola.empty() ? 0 : wysokoscPola) > gdzie.height() + 1)
            blad("podpis nie mieści się nad polem: " + k.podpis);
        pisz({gdzie.x() + margines, gdzie.bottom() - 4}, 0, podpis, linie);
        // Only a row with a height of its own is there for more than one line.
        const bool wyzsza = wartosc(czesc(0)) > 0;
        const double naPole = gdzie.height() - podpis * double(linie.size()) - 14;
        for (const OpisPola &pole : k.pola)
            dodaj(pole,
                  {gdzie.x() + 14, gdzie.y() + 6, gdzie.width() - 28,
                   wyzsza ? std::max(wysokoscPola, naPole) : wysokoscPola},
                  k.ciemna);
    }

    // "15", "40 obliczane" or, without a number on the form, "saldo": position and field. "-" for none.
    std::pair<QString, OpisPola> kwotaWiersza(const QString &tekst) const {
        static const QRegularExpression bezNumeru("^[a-z]+\\b");
        // A text that starts with a small letter names a kind of field and has no position:
        // "saldo" gives an empty one. "40 obliczane" splits into "40" and "obliczane". An empty
        // text counts as "-", which still gets a field here so that the result is complete; kwota
        // drops it.
        const QString pozycja = bezNumeru.match(tekst).hasMatch() ? QString()
                                : tekst.isEmpty()                 ? "-"
                                                                  : tekst.section(' ', 0, 0);
        const QString opis = tekst.mid(pozycja.size()).trimmed();
        OpisKratki kratka;
        // Most amounts are whole zlotys, and need not say so.
        if (opis.isEmpty() || opis[0] == '#' || opis.startsWith("obliczane"))
            kratka.pola = {{.rodzaj = "kwota"}};
        czytajPola(kratka, opis, teraz->plik, teraz->linia);
        if (kratka.pola.empty())
            blad("kwota bez pola: " + tekst);
        return {pozycja, kratka.pola.back()};
    }

    // "kwota 4. Dostawa… | 15 | 16": the caption and its amounts, "-" for none.
    void kwota() {
        const int ile = int(teraz->czesci.size()) - 1;
        const double miejsca = prawo - lewo - kolumnaKwot * ile;
        if (ile < 1 || ile > 4)
            blad("wiersz kwot potrzebuje od jednej do czterech kolumn");
        // The row's number stands in a column of its own, and what is "of which" begins under the words
        // above.
        static const QRegularExpression numerWiersza(R"(^(\d+[a-z]?\.) )");
        const QString numer = numerWiersza.match(czesc(0)).captured(1);
        const QString tresc = czesc(0).mid(numer.size()).trimmed();
        // Room for the widest number expected, whether or not the row has one, so the words of
        // numbered rows line up. A row without a number stays at the margin unless it begins with
        // "w tym".
        const double wciecie =
            numer.isEmpty() && !tresc.startsWith("w tym") ? 0 : szerokosc("00a.", podpis) + 8;
        // A row in which nothing can be typed, with its columns computed or "-", is set bold. The
        // caption has to be measured bold as well, since that may change where it breaks.
        const bool suma = std::all_of(teraz->czesci.begin() + 1, teraz->czesci.end(),
                                      [](const QString &c) { return c == "-" || c.contains("obliczane"); });
        const QStringList linie = lam(tresc, podpis, miejsca - wciecie - 2 * margines, suma);
        const double wysokoscTekstu = podpis * double(linie.size());
        const double wysokosc = std::max(najnizszyWiersz, wysokoscTekstu + 8);
        y -= wysokosc;
        u.prostokaty.push_back({{lewo, y, miejsca, wysokosc}, Barwa::Szara});
        // The upper edge of the caption when it is centred in the row: at a height of 56, one line
        // of 25 starts 40.5 above the lower edge and leaves 15.5 on both sides.
        const QPointF rog(lewo + margines, y + (wysokosc + wysokoscTekstu) / 2);
        pisz(rog, 0, podpis, {numer}, Strona::Lewa, suma);
        pisz(rog + QPointF(wciecie, 0), 0, podpis, linie, Strona::Lewa, suma);
        for (int i = 1; i <= ile; ++i) {
            const QRectF gdzie(lewo + miejsca + kolumnaKwot * (i - 1), y, kolumnaKwot, wysokosc);
            const auto [pozycja, opis] = kwotaWiersza(czesc(i));
            u.prostokaty.push_back({gdzie, pozycja == "-" ? Barwa::Szara : Barwa::Biala});
            if (pozycja == "-")
                continue;
            if (!pozycja.isEmpty())
                pisz({gdzie.x() + 6, gdzie.bottom() - 3}, 0, drobne, {pozycja + '.'});
            // The first 50 units stay free for the position number and 14 on the right, which
            // leaves a field 266 wide in a column of 330.
            dodaj(opis,
                  {gdzie.x() + 50, gdzie.center().y() - wysokoscPola / 2, gdzie.width() - 64, wysokoscPola});
        }
    }

    // "tabela 8" makes eight rows of the boxes that follow, "tabela 6-12" the seven from number 6 on; their
    // captions stand above. "tabela 8 | Było | Jest" has the boxes with fields twice, side by side.
    void tabela() {
        const QStringList granice = czesc(0).split('-');
        // "8" has one part and counts from 1; "6-12" starts at 6 and gives 12 - 6 + 1 = 7 rows.
        // What is no number reads as 0 and fails the test below.
        const int pierwszy = granice.size() > 1 ? granice[0].toInt() : 1;
        const int ile = granice.last().toInt() - pierwszy + 1;
        if (pierwszy < 1 || ile < 1 || ile > 60 || teraz->kratki.empty())
            blad("tabela potrzebuje liczby wierszy i kolumn");
        // Of the parts behind the count, one that reads as a number above 0 is a height for the
        // rows, which can raise the usual one but not lower it. The others are names of groups.
        double wysokosc = najnizszyWiersz;
        QStringList grupy;
        for (const QString &c : teraz->czesci.mid(1))
            if (const double podana = wartosc(c); podana > 0)
                wysokosc = std::max(wysokosc, podana);
            else
                grupy << c;
        std::vector<OpisKratki> kolumny = teraz->kratki;
        const auto zPolem =
            std::find_if(kolumny.begin(), kolumny.end(), [](const OpisKratki &k) { return !k.pola.empty(); });
        // The boxes before the first one with a field stand once; those from it on are repeated
        // per group. A column of 10 and one of 45 with two groups make 10 + 45 + 45 = 100. The
        // copy, and the sum below, have to be made before anything is inserted, because that can
        // leave zPolem invalid.
        const std::vector<OpisKratki> powtarzane(zPolem, kolumny.end());
        double przedGrupami = 0;
        std::for_each(kolumny.begin(), zPolem, [&](const OpisKratki &k) { przedGrupami += k.udzial; });
        for (qsizetype i = 1; i < grupy.size(); ++i)
            kolumny.insert(kolumny.end(), powtarzane.begin(), powtarzane.end());
        double zajete = 0;
        for (const OpisKratki &k : kolumny)
            zajete += k.udzial;
        if (std::abs(zajete - 100) > 0.5)
            blad("kolumny tabeli zajmują " + STRTRIM(zajete) + "% zamiast 100%");

        if (!grupy.isEmpty()) {
            std::vector<OpisKratki> naglowki{{.udzial = przedGrupami}};
            for (const QString &g : grupy)
                naglowki.push_back({.podpis = g, .udzial = (100 - przedGrupami) / double(grupy.size())});
            naglowkiTabeli(naglowki);
        }
        naglowkiTabeli(kolumny);
        std::set<int> nadane; // a number given to a field is that of the first one in its column
        for (int r = 0; r < ile; ++r) {
            y -= wysokosc;
            double x = lewo;
            for (OpisKratki &k : kolumny) {
                const QRectF gdzie(x, y, szerokoscKolumny(k), wysokosc);
                x += gdzie.width();
                u.prostokaty.push_back({gdzie, k.pola.empty() ? Barwa::Szara : Barwa::Biala});
                if (k.pola.empty()) {
                    piszWSrodku(gdzie, podpis, QString::number(pierwszy + r), Strona::Srodek);
                    continue;
                }
                OpisPola pole = k.pola[0];
                // Later rows, and the copies of a column in further groups, come with a number
                // already used; 0 lets dodaj count on from the last field. Two columns that start
                // at 40 and 50 give 40 and 50 in the first row, then 51 and 52 in the second.
                if (!nadane.insert(pole.numer).second)
                    pole.numer = 0;
                wTabeli(pole, gdzie);
            }
        }
    }
    static double szerokoscKolumny(const OpisKratki &k) { return (prawo - lewo) * k.udzial / 100; }
    void naglowkiTabeli(const std::vector<OpisKratki> &kolumny) {
        qsizetype linie = 1;
        for (const OpisKratki &k : kolumny)
            linie = std::max(linie, lam(k.podpis, podpis, szerokoscKolumny(k) - 2 * margines).size());
        const double wysokosc = podpis * double(linie) + 14;
        y -= wysokosc;
        double x = lewo;
        for (const OpisKratki &k : kolumny) {
            const QRectF gdzie(x, y, szerokoscKolumny(k), wysokosc);
            x += gdzie.width();
            u.prostokaty.push_back({gdzie, Barwa::Szara});
            piszWSrodku(gdzie, podpis, k.podpis, Strona::Srodek);
        }
    }
    void wTabeli(const OpisPola &pole, QRectF gdzie) {
        const double srodek = gdzie.center().y();
        if (pole.rodzaj == "krzyzyk") {
            const double bok = std::min(34.0, gdzie.height() - 18);
            // The mark stands around the left edge of its field, so the middle of the cell is
            // passed as that edge. The 18 taken off the height leave room for the frame, which is
            // 12 larger than the mark.
            dodaj(pole, {gdzie.center().x(), srodek - bok / 2, bok, bok});
            return;
        }
        // Narrow columns need smaller letters, and the frame around the field that is edited has to fit in.
        const double litery = std::min(0.8 * wysokoscPola, gdzie.height() - 10);
        // A plain text field in a high row becomes one for several lines. At size 1 the letters
        // are 35.2 high and the limit is 95.4: a row of 120 gets a field of 106, a row of 90 keeps
        // a single line.
        const double wysokosc =
            pole.rodzaj == "tekst" && pole.argumenty.isEmpty() && gdzie.height() > 2 * litery + 25
                ? gdzie.height() - 14
                : litery;
        dodaj(pole, {gdzie.x() + 15, srodek - wysokosc / 2, gdzie.width() - 30, wysokosc});
        // dodaj has just left the number of the new field in `ostatnie`. Without a line height of
        // its own, the field would have nothing but its full height to go by here.
        if (wysokosc > litery)
            u.pola[ostatnie].linia = litery;
    }

    // --- fields ---

    void dodaj(const OpisPola &opis, QRectF gdzie, bool ciemna = false) {
        // A field without a number follows the one added last, not the highest so far, so a field
        // numbered out of order also moves the count for those after it. A number may occur once
        // on a page.
        const int numer = opis.numer > 0 ? opis.numer : ostatnie + 1;
        if (numer > najwiecejPol)
            blad("za duży numer pola");
        if (!numery.insert(numer).second)
            blad(QString("pole %1 jest już na stronie").arg(numer));
        if (gdzie.width() < 10)
            blad("za mało miejsca na pole");
        ostatnie = numer;
        if (ciemna)
            u.ciemne.push_back(numer);
        const double ile = wartosc(opis.argumenty.value(0));
        BudowaPola b{.pos = gdzie.topLeft(), .size = gdzie.size(), .editable = !opis.obliczane && !ciemna};
        const auto komorki = [&](int typ, int cyfry, double jednej) {
            // Cells of one size, in the middle of their box.
            const double calosc = std::min(gdzie.width(), jednej * cyfry);
            b.typ = typ;
            b.dl = cyfry;
            b.pola = true;
            b.pos.rx() += (gdzie.width() - calosc) / 2;
            b.size = {calosc, std::min(gdzie.height(), wysokoscPola)};
        };
        const QString &r = opis.rodzaj;
        bool zlotowki = false;
        if (r == "kwota" || r == "dodatnia") {
            b.typ = r == "kwota" ? Typ::KwotaZnak : Typ::Kwota;
            b.dl = -1;
            b.ilMPprzecinku = 0;
            zlotowki = true;
        } else if (r == "udzial") {
            b.typ = Typ::Kwota;
            b.ilMPprzecinku = ile > 0 ? int(ile) : 6;
        } else if (r == "grosze" || r == "saldo") {
            b.typ = r == "saldo" ? Typ::KwotaZnak : Typ::Kwota;
            b.ilMPprzecinku = ile > 0 ? int(ile) : 2;
            b.dl = -1;
        } else if (r == "nip")
            komorki(Typ::NIP, 13, 46);
        else if (r == "pesel")
            komorki(Typ::PESEL, 11, 46);
        else if (r == "miesiac") {
            komorki(Typ::DwieCyfry, 2, 50);
            // komorki puts the number of cells into `dl`, but here it has to hold the highest
            // value, so it is written afterwards; "zakres" below does the same.
            b.dl = 12;
        } else if (r == "zakres") {
            const double najwiecej = wartosc(opis.argumenty.value(1));
            if (ile < 0 || ile > 1 || najwiecej < 1 || najwiecej > 99)
                blad("zakres liczy od 0 albo 1 do najwyżej 99");
            // Counting from 1 always takes two cells; counting from 0 takes one as long as the
            // highest value is a single digit.
            komorki(ile == 1 ? Typ::DwieCyfry : Typ::Zakres, ile == 1 || najwiecej > 9 ? 2 : 1, 50);
            b.dl = najwiecej;
        } else if (r == "rok")
            komorki(Typ::Liczba, 4, 48);
        else if (r == "data")
            komorki(Typ::Data, 9, 46);
        else if (r == "okres")
            komorki(Typ::MiesiacRok, 6, 46);
        else if (r == "liczba")
            komorki(Typ::Liczba, std::max(1, int(ile)), 50);
        else if (r == "tekst")
            b.dl = ile > 0 ? ile : 240;
        else if (r == "wielolinie") {
            b.dl = ile > 0 ? ile : 4000;
            // The same height at which dlaPola stops turning the line ends of a pasted text into
            // spaces, so a lower field could not keep several lines.
            if (b.size.height() <= najwyzszaLinia)
                blad("pole na kilka linii jest za niskie");
        } else if (r == "wyswietlane")
            b.typ = Typ::Wyswietlane;
        else if (r == "ukryte")
            b.typ = Typ::Ukryte;
        else if (r == "krzyzyk") {
            if (!opis.argumenty.isEmpty()) {
                const double bok = 34 * std::min(1.0, skala);
                piszWSrodku({gdzie.x() + bok, gdzie.y(), gdzie.width() - bok, wysokoscPola}, podpis,
                            "1. " + opis.argumenty[0]);
                // Half a side to the right, because the mark stands around this edge: it then
                // fills the space from the old edge to where the words begin. `gdzie` itself is
                // changed, as the frame below is worked out from it.
                gdzie = {gdzie.x() + bok / 2, gdzie.y() + (wysokoscPola - bok) / 2, bok, bok};
                b.pos = gdzie.topLeft();
                b.size = gdzie.size();
            }
            // The box to mark stands around the left edge; its frame keeps off the words beside it.
            b.typ = Typ::Krzyzyk;
            // For a mark of 34 the frame runs from 23 left of the edge to 23 right of it, 6 more
            // than the mark on every side.
            b._pos = gdzie.topLeft() - QPointF(gdzie.height() / 2 + 6, 6);
            b._size = QSizeF(gdzie.height() + 12, gdzie.height() + 12);
        } else if (r == "wybor") {
            wybor(opis, gdzie, b);
        } else
            blad("nieznany rodzaj pola \"" + r + "\"");
        CPole pole(b);
        pole.korzystajZvat7Int = zlotowki;
        // Numbers skipped on the way get hidden fields: after 12 fields, number 15 first makes 13
        // and 14. They are not entered in `numery`, so a later row may still claim one and replace
        // it.
        for (int i = u.pola.dlugosc() + 1; i < numer; ++i)
            u.pola[i] = CPole({.pos = miejsceUkrytych, .size = {10, 10}, .typ = Typ::Ukryte});
        u.pola[numer] = pole;
    }

    // Boxes to choose one of, each with what it means on its right.
    void wybor(const OpisPola &opis, QRectF gdzie, BudowaPola &b) {
        const double bok = 34 * std::min(1.0, skala);
        // One number instead of words: so many boxes that have nothing but their numbers.
        const int samychNumerow = opis.argumenty.size() == 1 ? int(wartosc(opis.argumenty[0])) : 0;
        // "5" as the sole argument makes five boxes captioned "1." to "5."; otherwise there is one
        // box per argument. A single word therefore counts as one choice and is refused.
        const int ile = samychNumerow ? samychNumerow : int(opis.argumenty.size());
        if (ile < 2 || ile > 12)
            blad("wybór potrzebuje od dwóch do dwunastu możliwości");
        QStringList teksty;
        double najdluzszy = 0;
        for (int i = 0; i < ile; ++i) {
            teksty
                << QString("%1. %2").arg(i + 1).arg(samychNumerow ? QString() : opis.argumenty[i]).trimmed();
            najdluzszy = std::max(najdluzszy, szerokosc(teksty.last(), podpis));
        }
        // The choices stand evenly, no further apart than the longest caption needs, and closer
        // when the field is too narrow for that.
        const double miejsca = std::min(gdzie.width() / ile, bok + najdluzszy + 2 * margines + 50);
        b.typ = Typ::Wybor;
        b.dl = ile;
        b.pos = {gdzie.x() + bok / 2, gdzie.y() + (wysokoscPola - bok) / 2};
        // The width runs from the first box to the last, not over the words behind it: three
        // choices 200 apart give 400. The frame set below covers the captions too.
        b.size = {miejsca * (ile - 1), bok};
        b._pos = QPointF(gdzie.x() - 6, gdzie.y() - 2);
        b._size = QSizeF(miejsca * ile, wysokoscPola + 2);
        // If the longest caption would not fit on one line, all of them are set small, so that the
        // choices of one field look alike.
        const double druk = najdluzszy > miejsca - bok - 2 * margines ? drobne : podpis;
        for (int i = 0; i < ile; ++i)
            piszWSrodku({gdzie.x() + miejsca * i + bok, gdzie.y(), miejsca - bok, wysokoscPola}, druk,
                        teksty[i]);
    }

    const PlikUkladu &plik;
    // Has to stand before the heights, which are worked out from it in the order of declaration.
    // Their growth is capped: at 1.5 small print is 22 * 1.15 = 25.3, while the lowest row goes on
    // to 84, so large sizes mostly add space between the lines.
    const double skala;
    // Heights of lines and fields.
    const double drobne = 22 * std::min(skala, 1.15), podpis = 25 * std::min(skala, 1.2),
                 zwykle = 28 * std::min(skala, 1.2), naglowek = 36 * std::min(skala, 1.1),
                 wysokoscPola = 44 * std::min(skala, 1.1), najnizszyWiersz = 56 * skala;
    // The row being set; zloz changes it before calling the row's method, and czesc and blad read
    // it.
    const WierszUkladu *teraz = nullptr;
    Uklad u;
    double y = gora;
    int ostatnie = 0;
    std::set<int> numery; // numbers of the fields so far
};

} // namespace

// Starts with the largest print and takes the first size at which the page holds all rows. Each
// size needs a new Skladacz, since a dropped try leaves boxes, numbers and y half done. The loop
// ends with a page or, near the smallest size, in blad.
Uklad zlozUklad(const PlikUkladu &plik) {
    for (double druk = najwiekszyDruk;; druk -= krokDruku)
        if (std::optional<Uklad> uklad = Skladacz(plik, druk).zloz())
            return *std::move(uklad);
}
