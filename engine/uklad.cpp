/*
 * Reads layouts by name and turns them into pages with fields and a background. A layout is parsed
 * at its first use and kept, so checking a form's layouts with `ukladySprawne` also loads them for
 * the later calls. A page from `nowaStrona` remembers only the layout's name, and its `Tlo` calls
 * `rysujUklad` with it. That draws straight onto paper or a shifted page; otherwise it copies a
 * ready picture, of which a few are kept.
 */
#include "engine/uklad.h"

#include "engine/sklad.h"
#include "engine/zmienne.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>

#include <list>
#include <map>

namespace {

const Uklad &uklad(const QString &nazwa) {
    // Read once; a page is opened far more often than a layout changes.
    static std::map<QString, Uklad> wczytane;
    const QString klucz = host().KatalogRdzenia + '|' + nazwa;
    auto ten = wczytane.find(klucz);
    // A layout that can't be read throws before anything is stored, so the next call tries the
    // file again. References handed out earlier stay valid, for a map doesn't move its elements.
    if (ten == wczytane.end())
        ten = wczytane.emplace(klucz, zlozUklad(czytajPlikUkladu(nazwa))).first;
    return ten->second;
}

Kolor kolorBarwy(Barwa barwa) {
    switch (barwa) {
    case Barwa::Szara:
        return zmienne().FormSzary;
    case Barwa::Ciemna:
        return zmienne().FormCiemny;
    default:
        return 0;
    }
}

// The order matters: a later box covers an earlier one, and the text comes last, on top of them
// all.
void rysuj(Formularz &strona, const Uklad &u) {
    for (const Prostokat &p : u.prostokaty) {
        const QPointF a = p.gdzie.topLeft(), b = a + QPointF(p.gdzie.width(), p.gdzie.height());
        if (p.barwa != Barwa::Zadna)
            strona.ProstW(a, b, kolorBarwy(p.barwa));
        if (p.ramka)
            strona.Prost(a, b);
    }
    for (const Druk &d : u.druk)
        strona.Napis(d.linia, d.wysokosc, d.tekst, d.gruby);
}

// A background as it was drawn last, for this size and these colours.
struct Obraz {
    QString nazwa;
    QSizeF rozmiar;
    double gestosc;
    Kolor szary, ciemny;
    bool grube;
    std::shared_ptr<Powierzchnia> powierzchnia;
};

} // namespace

void rysujUklad(Formularz &strona, const QString &nazwa) {
    if (!strona.oPSForm)
        return; // a page that nothing shows yet has nothing to draw on
    // Held here because `oPSForm` is exchanged below while a new picture is drawn, and has to be
    // put back.
    const std::shared_ptr<Powierzchnia> cel = strona.oPSForm;
    // A field that is drawn anew on screen first fills its place with the colour of its box.
    if (!cel->papier())
        for (int numer : uklad(nazwa).ciemne)
            if (CPole *pole = strona.Pole.wez(numer))
                pole->kolorTla = zmienne().FormCiemny;
    // The kept picture is a whole page from its corner at screen density, so it doesn't serve
    // these cases.
    if (cel->papier() || strona.x != 0 || strona.y != 0) {
        rysuj(strona, uklad(nazwa));
        return;
    }
    // Everything that the look of the picture depends on belongs in this key and in the comparison
    // below; whatever is left out would let an outdated background through.
    const Obraz szukany{nazwa,
                        {strona.wX, strona.wY},
                        cel->obraz().devicePixelRatio(),
                        zmienne().FormSzary,
                        zmienne().FormCiemny,
                        zmienne().FormGrubeLinie.value_or(false),
                        nullptr};
    static std::list<Obraz> obrazy; // the latest first; a form has few pages
    constexpr size_t najwiecej = 4;
    auto ten = std::find_if(obrazy.begin(), obrazy.end(), [&](const Obraz &o) {
        return o.nazwa == szukany.nazwa && o.rozmiar == szukany.rozmiar && o.gestosc == szukany.gestosc &&
               o.szary == szukany.szary && o.ciemny == szukany.ciemny && o.grube == szukany.grube;
    });
    if (ten == obrazy.end()) {
        obrazy.push_front(szukany);
        ten = obrazy.begin();
        ten->powierzchnia = std::make_shared<Powierzchnia>(
            QSize(int(std::ceil(strona.wX)), int(std::ceil(strona.wY))), ten->gestosc);
        // `rysuj` draws on the page's own surface, so the new picture takes its place for that
        // time.
        strona.oPSForm = ten->powierzchnia;
        rysuj(strona, uklad(nazwa));
        strona.oPSForm = cel;
        // A picture that is found again doesn't move forward, so the one dropped is the one drawn
        // longest ago, not the one used longest ago.
        if (obrazy.size() > najwiecej)
            obrazy.pop_back();
    }
    cel->kopiuj(*ten->powierzchnia, {0, 0}, ten->powierzchnia->rozmiar(), {0, 0});
}

bool ukladySprawne(const QStringList &nazwy) {
    try {
        // The first layout that fails ends the check, and the message names that one alone.
        for (const QString &nazwa : nazwy)
            uklad(nazwa);
    } catch (const std::runtime_error &blad) {
        NIEPOWODZENIE("Nie można otworzyć formularza.\r\n" + QString::fromUtf8(blad.what()));
        return false;
    }
    return true;
}

Tablica<CPole> polaUkladu(const QString &nazwa) {
    return uklad(nazwa).pola;
}

QStringList nazwyUkladow() {
    QStringList nazwy =
        QDir(sciezka(host().KatalogRdzenia, "uklady")).entryList({"*-?.txt"}, QDir::Files, QDir::Name);
    // Takes off ".txt". The pattern lets through names with one character after the last dash:
    // "abc-1.txt" gives "abc-1", while "abc-12.txt" isn't listed.
    for (QString &nazwa : nazwy)
        nazwa.chop(4);
    return nazwy;
}

std::shared_ptr<Formularz> nowaStrona(const QString &nazwa, GrupaZakladek *Z, Zakladka *Zz, Zmiana zmiana) {
    Tablica<CPole> pola = polaUkladu(nazwa);
    // The length has to be taken before the fields are moved into the page below.
    auto strona = std::make_shared<Formularz>(pola.dlugosc(), 2100, 2950, 800, 1123, Z, Zz);
    strona->uklad = nazwa;
    strona->Pole = std::move(pola);
    strona->Tlo = [nazwa](Formularz &s) { rysujUklad(s, nazwa); };
    strona->Zmiana = std::move(zmiana);
    return strona;
}
