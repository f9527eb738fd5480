// The mouse on a page: choosing a field, what a click does to it, and dragging the page under the pointer.
#include "engine/pokaz.h"
#include "engine/sumator.h"
#include "host/tekst.h"

// Needs a chosen field that is editable and a form that isn't opened just for viewing.
bool Formularz::moznaZmieniac() const {
    const CPole *pole = Pole.wez(aktPole);
    return pole && pole->editable && !zmienne().FormTylkoPodglad;
}

// The flag is cleared first, so only a request made by the handler itself redraws the whole page.
// The active field is drawn last in either case.
void Formularz::zglosWybor(GrupaZakladek *Z, Zakladka *Zz) {
    przerysuj = false;
    if (Zmiana)
        Zmiana(nr, aktPole, Z);
    if (przerysuj)
        POKAZ(*this, Z, Zz, false);
    POKAZPOLE(*this, Z, Zz, aktPole, true);
}

// Called for a click on the field that is already active. The point is in view units with y
// growing upwards, already without the margins.
void Formularz::MyszkaKlik(QPointF klik, bool doPrawej, GrupaZakladek *Z, Zakladka *Zz) {
    if (!moznaZmieniac())
        return;
    CPole &pole = Pole[aktPole];
    if (pole.sumator > 0) {
        otworzSumator(Z, Zz);
        return;
    }
    const QPointF rog = naUrzadzenie(pole.pos);
    const QSizeF rozmiar = naUrzadzenie(pole.size);
    const double bok = rozmiar.height();
    // A box counts as hit up to two of its sides away.
    const auto odleglosc = [&](double srodek) {
        // The distance is the larger of the two offsets from the box's centre, in sides of the
        // box. With a side of 10 a click 20 away gives 2.0 and hits, and one 26 away gives 2.6 and
        // misses; the limit of 2.5 is half a side inside the box and two outside.
        return std::max(std::abs(klik.x() - srodek), std::abs(klik.y() - rog.y() - bok / 2)) / bok;
    };
    switch (pole.typ) {
    case Typ::Lista: {
        // Indexes count from 1 and the choice goes round: of three options 1 leads to 2, 2 to 3
        // and 3 back to 1.
        const int nastepna = UstalIndeksOpcji(pole.tresc, pole.opcje) % int(pole.opcje.size()) + 1;
        pole.tresc = QString::number(UstalOpcjeZIndeksu(nastepna, pole.opcje));
        zglosWybor(Z, Zz);
        return;
    }
    case Typ::Wybor: {
        int trafiony = 0;
        double najblizej = 2.5;
        // The box centres are spread evenly from the left edge to the right: three boxes in a
        // width of 100 stand at 0, 50 and 100. The max keeps a single box from dividing by zero.
        // The nearest box wins, and of two equally near the later.
        for (int i = 1; i <= pole.dl; ++i)
            if (const double d = odleglosc(rog.x() + rozmiar.width() * (i - 1) / std::max(1, pole.dl - 1));
                d <= najblizej) {
                najblizej = d;
                trafiony = i;
            }
        if (trafiony == 0)
            return;
        const QString numer = QString::number(trafiony);
        // A second click on the chosen box takes the choice back, which is written as "-1".
        pole.tresc = pole.tresc == numer ? "-1" : numer;
        zglosWybor(Z, Zz);
        return;
    }
    case Typ::Krzyzyk:
        // The box is centred on the left edge of the field, so a click far along the field does
        // nothing. The next type has no such test: there a click anywhere in the field switches
        // it.
        if (odleglosc(rog.x()) > 2.5)
            return;
        [[fallthrough]];
    case Typ::Skreslenie:
        pole.tresc = wartosc(pole.tresc) == 0 ? "1" : "0";
        zglosWybor(Z, Zz);
        return;
    case Typ::Znak: // the change handler decides the text; it must see a change
        pole.poptresc = "a";
        zglosWybor(Z, Zz);
        return;
    case Typ::Data:
    case Typ::MiesiacRok:
        return;
    default:
        ustawKarete(klik, doPrawej);
    }
}

// Positions count from 1, and the end of the text is set first as the answer for a click that no
// line takes.
void Formularz::ustawKarete(QPointF klik, bool doPrawej) {
    const CPole &pole = std::as_const(Pole)[aktPole];
    const int dlugosc = int(pole.tresc.size());
    QPointF rog = naUrzadzenie(pole.pos);
    const QSizeF rozmiar = naUrzadzenie(pole.size);
    PoleKursor = dlugosc + 1;
    if (pole.pola) {
        // With 10 cells in a width of 200, a click 45 from the left falls in cell 3. The caret
        // can't pass the end of the text, so with one letter typed it goes to 2.
        const int komorka = int(std::floor((klik.x() - rog.x()) * pole.dl / rozmiar.width())) + 1;
        PoleKursor = std::clamp(komorka, 1, dlugosc + 1);
        return;
    }
    // The first letter whose right half or what follows it lies beyond the click.
    const auto litera = [&](const QString &linia, const Czcionka &pismo, double klikniete) {
        // With letters 10 wide the middles lie at 5, 15 and so on: a click at 14 passes the first
        // and gives 2, so the caret stands before the second letter.
        for (int i = 1; i <= linia.size(); ++i)
            if (klikniete <
                (szerokoscTekstu(linia.left(i - 1), pismo) + szerokoscTekstu(linia.left(i), pismo)) / 2)
                return i;
        return int(linia.size()) + 1;
    };
    const bool wysokie = pole.size.height() > najwyzszaLinia;
    if (!wysokie && pole.linia == 0) {
        const Czcionka pismo = zwezone(pismoPola(rozmiar.height()), pole.tresc, rozmiar.width());
        // Text set to the right begins after the free room, so the origin moves by the width that
        // the text leaves unused.
        if (doPrawej)
            rog.rx() += rozmiar.width() - szerokoscTekstu(pole.tresc, pismo);
        PoleKursor = litera(pole.tresc, pismo, klik.x() - rog.x());
        return;
    }
    const double wysokosc = naUrzadzenie(QSizeF(0, wysokie ? wysokoscLinii : pole.linia)).height();
    const TekstWLiniach zlozony = zlozWLinie(pole.tresc, rozmiar, wysokosc, !wysokie);
    // As y grows upwards, the first line's bottom is the top of the field less the line height and
    // the space above. With a top of 100, lines of 20 and no space above it is 80; a click at 65
    // fails there and falls to the second line, whose bottom is 60.
    double dol = rog.y() + rozmiar.height() - wysokosc - zlozony.odGory;
    for (const LiniaTekstu &l : zlozony.linie) {
        if (klik.y() >= dol) {
            const QString linia = pole.tresc.mid(l.od - 1, l.ile);
            // The line end is left out of the measuring, so a click far to the right puts the
            // caret before it and not at the start of the next line.
            PoleKursor =
                l.od - 1 +
                litera(linia.endsWith('\r') ? linia.chopped(1) : linia, zlozony.pismo, klik.x() - rog.x());
            return;
        }
        dol -= zlozony.odstep;
    }
}

void Formularz::Myszka(int zdarzenie, QPointF pozycja, GrupaZakladek *Z, Zakladka *Zz) {
    enum { Klik = 1, Wcisniecie, Ruch, Puszczenie };
    // A click brings the focus first, because the test below lets only the selected tab go on.
    if (zdarzenie == Klik && !Zz->hasFocus())
        Zz->skupienie();
    if (Z->wybrana() != Zz)
        return;
    if (AktSum) {
        FormSum->Myszka(zdarzenie, pozycja, Z, Zz);
        return;
    }
    // A drag ends wherever the button is let go.
    if (zdarzenie == Puszczenie) {
        Zz->wskaznik(false);
        wcisniety = false;
        return;
    }
    const QSizeF grupa = Z->realSize();
    const auto naStronie = [&](QPointF p) {
        return p.x() > 20 && p.y() > 40 && p.x() < grupa.width() - 40 && p.y() < grupa.height() - 40;
    };
    if (!naStronie(pozycja))
        return;
    // From here on positions count from the lower left corner of the view, on a sheet from the sheet's own.
    QPointF punkt = pozycja - QPointF(20, 40);
    // The sheet lies over the main page and moves with its scrolling, so the main page's scroll is
    // added and the sheet's own place on it taken away.
    if (JestSum)
        if (const auto glowna = std::as_const(zmienne().F)[nrglowny])
            punkt += QPointF(glowna->x - XX, glowna->y - YY);
    // Adds the scroll and goes from view units to those of the form: with no scroll, pX 600 and wX
    // 800, a click at 120 becomes 90.
    const QPointF form((punkt.x() + x) * pX / wX, (punkt.y() + y) * pY / wY);
    const auto wPolu = [&](const CPole &pole) {
        // The tiny margin keeps a click on the far edges inside in spite of rounding.
        return QRectF(pole._pos, pole._size).adjusted(0, 0, 1e-9, 1e-9).contains(form);
    };
    if (zdarzenie == Wcisniecie) {
        // Pressing outside the active field leaves it already here, before the click event comes.
        if (aktPole > 0 && !wPolu(std::as_const(Pole)[aktPole]))
            Odznacz(aktPole, Z, Zz);
        wcisniety = true;
        Pos = pozycja;
    } else if (zdarzenie == Ruch) {
        // Pos moves on with each event, so a step is measured from the last one and not from where
        // the drag began.
        PosOst = std::exchange(Pos, pozycja);
        if (!wcisniety || !zmienne().oScrH || !zmienne().oScrV)
            return;
        Zz->wskaznik(true);
        const QPointF krok = Pos - PosOst;
        // The page follows the pointer: moving right by 10 lowers the horizontal value by 10,
        // while the vertical one grows as the pointer goes up.
        zmienne().oScrH->ustaw(zmienne().oScrH->value() - krok.x());
        zmienne().oScrV->ustaw(zmienne().oScrV->value() + krok.y());
        POKAZ(*this, Z, Z->wybrana(), false);
    } else if (zdarzenie == Klik) {
        if (JestSum && !QRectF(0, 0, wXX, wYY).contains(punkt)) {
            zamknijSumator(Z, Zz);
            return;
        }
        // The search doesn't stop at the first hit, so where fields overlap the highest number
        // wins.
        int trafione = 0;
        for (int i = 1; i <= ilPole; ++i)
            if (std::as_const(Pole)[i].typ >= 0 && wPolu(std::as_const(Pole)[i]))
                trafione = i;
        if (trafione > 0 && trafione == aktPole) {
            MyszkaKlik(punkt, false, Z, Zz);
            // If the click opened a summing sheet, the field isn't drawn, as it would land over
            // the sheet.
            if (!AktSum)
                POKAZPOLE(*this, Z, Zz, trafione, true);
        } else if ((aktPole == 0 || Odznacz(aktPole, Z, Zz)) && trafione > 0) {
            Zaznacz(trafione, Z, Zz, true, punkt, true);
        }
    }
}
