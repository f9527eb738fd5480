// Whole pages and single fields: into the picture, to the window, on paper.
#include "engine/sumator.h"
#include "host/komunikaty.h"

namespace {

// Copies the part of a picture that the view shows of the rectangle `obszar` (picture units) to the window.
// The view leaves room around the page: 20 units on the left, 40 below for the scroll bar.
void pokazObszar(Powierzchnia &okno, QPointF poczatek, QSizeF rozmiar, const Formularz &strona,
                 QRectF obszar) {
    const QRectF widok(strona.x, strona.y, std::min(rozmiar.width() - 60, strona.wX),
                       std::min(rozmiar.height() - 60, strona.wY));
    const QRectF widoczne = obszar & widok;
    if (widoczne.isEmpty())
        return;
    const QPointF rog(std::floor(widoczne.x()), std::floor(widoczne.y()));
    const QSizeF ile(std::ceil(widoczne.right()) - rog.x(), std::ceil(widoczne.bottom()) - rog.y());
    okno.kopiuj(*zmienne().oForm, rog, ile, rog - QPointF(strona.x, strona.y) + poczatek + QPointF(20, 40));
}

QRectF ramkaPola(const Formularz &strona, const CPole &pole) {
    return QRectF(pole._pos.x() * strona.wX / strona.pX, pole._pos.y() * strona.wY / strona.pY,
                  pole._size.width() * strona.wX / strona.pX, pole._size.height() * strona.wY / strona.pY)
        .adjusted(-1, -1, 2, 2);
}

} // namespace

void Formularz::FormBegin() {
    oPSForm = zmienne().oForm;
    oX = std::exchange(x, 0);
    oY = std::exchange(y, 0);
}

void Formularz::FormEnd() {
    x = oX;
    y = oY;
}

void Formularz::rysujZawartosc(bool druk) {
    if (Tlo)
        Tlo(*this);
    for (int i = 1; i <= ilPole; ++i)
        RysujPoleEx(i, i == aktPole, false, druk);
}

void Formularz::Rysuj(Powierzchnia &okno, QPointF poczatek, QSizeF rozmiar, bool odNowa) {
    if (odNowa) {
        FormBegin();
        oPSForm->kolor(0);
        oPSForm->prostokat({0, 0}, {wX, wY}, true);
        rysujZawartosc(false);
        FormEnd();
        // What was changed from another page is on the picture now; the field being edited is still to report
        // its change.
        for (int i = 1; i <= ilPole; ++i)
            if (i != aktPole)
                Pole[i].poptresc = Pole[i].tresc;
    }
    if (AktSum)
        FormSum->Naloz(odNowa);
    pokazObszar(okno, poczatek, rozmiar, *this, QRectF(0, 0, wX, wY));
}

void Formularz::Drukuj(Powierzchnia &papier, QRectF obszar) {
    double W = obszar.width(), H = obszar.height();
    if (W <= 0 || H <= 0)
        return;
    // An area much wider or higher than a page keeps the page's shape; a little stretching fills the paper.
    if (W / H > pX / pY * 1.2)
        W = H * pX / pY;
    else if (W / H < pX / pY * 0.833)
        H = W * pY / pX;
    const double ekranX = wX, ekranY = wY;
    const Tablica<double> &margines = zmienne().DrukarkaMarginesF;
    oX = x;
    oY = y;
    // The page's own margins lie outside the printable area: 165 units left, 170 right, 200 below, 150 above.
    x = 165 * W / pX - obszar.x() - margines[4];
    wX = W + 335 * W / pX - (margines[4] + margines[2]);
    y = 200 * H / pY - obszar.y() - margines[3];
    wY = H + 350 * H / pY - (margines[3] + margines[1]);
    aktPole = 0;
    // The paper is the caller's, and gone after this.
    const auto ekran = std::exchange(oPSForm, {std::shared_ptr<void>(), &papier});
    rysujZawartosc(true);
    oPSForm = ekran;
    wX = ekranX;
    wY = ekranY;
    FormEnd();
}

void Formularz::RysujPoleEx(int numer, bool kursor, bool czysc, bool druk) {
    CPole *pole = Pole.wez(numer);
    if (!pole) {
        NIEPOWODZENIE(QString("Brak pola %1 z %2").arg(numer).arg(Pole.dlugosc()));
        return;
    }
    if (czysc) {
        if (pole->typ >= Typ::Wyswietlane && pole->typ < Typ::Wybor)
            ProstW(pole->pos, rogPola(pole->pos, pole->size), pole->kolorTla);
        if (pole->typ == Typ::Skreslenie)
            ProstW(pole->_pos, rogPola(pole->_pos, pole->_size), pole->kolorTla);
        ProstK(pole->_pos, rogPola(pole->_pos, pole->_size), pole->kolorTla);
    }
    if (numer > ilPole)
        return;
    const bool edytowane = kursor && pole->editable && !zmienne().FormTylkoPodglad;
    rysujWartosc(*pole, edytowane ? PoleKursor : 0, druk ? Podklad::Papier : Podklad::Ekran);
}

void Formularz::DrukujPole(int numer) {
    if (CPole *pole = Pole.wez(numer); pole && numer <= ilPole)
        rysujWartosc(*pole, 0, Podklad::Zadrukowany);
}

void Formularz::rysujWartosc(CPole &pole, int karetka, Podklad podklad) {
    if (pole.typ < Typ::Wyswietlane)
        return;
    if (pole.typ == Typ::NIP && zmienne().FormNIPBezKresek)
        pole.Sprawdz(true);
    const bool zadrukowany = podklad == Podklad::Zadrukowany;
    const double szerokosc = pole.size.width(), wysokosc = pole.size.height();
    switch (pole.typ) {
    case Typ::Lista:
        Opcja(pole.pos, szerokosc, wysokosc, 50, 40, pole.tresc, pole.opcje, pole.opcjeDzielLinie,
              podklad != Podklad::Ekran);
        break;
    case Typ::Wybor:
        Wybor(pole.pos, pole.size, pole.tresc, pole.dl, zadrukowany);
        break;
    case Typ::Skreslenie:
        WyborNP(pole.pos, szerokosc, wysokosc, pole.tresc, pole.aNiepotrzebneSkreslic, pole.editable,
                zadrukowany);
        break;
    case Typ::Krzyzyk:
        WyborO(pole.pos, pole.size, pole.tresc, zadrukowany);
        break;
    case Typ::Znak:
        WyborS(pole.pos, szerokosc, wysokosc, pole.tresc, pole.dl);
        break;
    case Typ::MiesiacRok:
        TekstDataM(pole.pos, szerokosc, wysokosc, pole.tresc, karetka, zadrukowany);
        break;
    case Typ::Data:
        TekstData(pole.pos, szerokosc, wysokosc, pole.tresc, karetka, zadrukowany);
        break;
    default:
        if (pole.pola)
            TekstPola(pole.pos, szerokosc, wysokosc,
                      pole.typ == Typ::NIP && !karetka ? pole.Pisz(0) : pole.tresc, pole.dl, karetka,
                      zadrukowany);
        else if (pole.linia > 0)
            wpisz(pole.pos, pole.size, pole.linia, pole.Pisz(karetka), false, false);
        else // numbers stand on the right, texts and whatever is being edited on the left
            Tekst(pole.pos, szerokosc, wysokosc, pole.Pisz(karetka), !karetka && pole.typ > Typ::Tekst);
    }
}

// A field with its background and the frame that marks the one being edited.
void Formularz::rysujEdytowane(int numer, bool kursor) {
    const CPole &pole = std::as_const(Pole)[numer];
    if (pole.typ == Typ::Skreslenie)
        ProstW(pole._pos, rogPola(pole._pos, pole._size), pole.kolorTla);
    else if (pole.typ != Typ::Wybor && pole.typ != Typ::Krzyzyk)
        ProstW(pole.pos, rogPola(pole.pos, pole.size), pole.kolorTla);
    Kolor ramkaPola = pole.kolorTla;
    if (kursor)
        ramkaPola = !pole.editable || zmienne().FormTylkoPodglad ? 3 : pole.sumator > 0 ? 2 : 5;
    ProstK(pole._pos, rogPola(pole._pos, pole._size), ramkaPola);
    RysujPoleEx(numer, kursor, false);
}

void Formularz::RysujPole(Powierzchnia &okno, QPointF poczatek, QSizeF rozmiar, int numer, bool kursor) {
    FormBegin();
    rysujEdytowane(numer, kursor);
    FormEnd();
    pokazObszar(okno, poczatek, rozmiar, *this, ramkaPola(*this, std::as_const(Pole)[numer]));
}

Formularz &Formularz::PrzerysujPola(bool tylkoPokaz, int wymuszone) {
    przerysuj = true;
    if (tylkoPokaz)
        return *this;
    // The picture is that of the page shown; the others are drawn when they are turned to.
    const bool obraz = zmienne().oForm && zakladka && zakladka->jestWybrana();
    if (obraz)
        FormBegin();
    for (int i = 1; i <= ilPole; ++i) {
        CPole &pole = Pole[i];
        if (obraz && (pole.tresc != pole.poptresc || i == wymuszone))
            RysujPoleEx(i, false, true);
        pole.poptresc = pole.tresc;
    }
    if (obraz)
        FormEnd();
    return *this;
}

void Sumator::Naloz(bool odNowa) {
    Powierzchnia &obraz = *zmienne().oFormSum;
    if (odNowa) {
        FormBegin();
        rysujZawartosc(false);
        FormEnd();
    }
    zmienne().oForm->kopiuj(obraz, {0, 0}, {wXX + 1, wYY + 1}, {XX, YY});
}

void Sumator::RysujKomorke(Powierzchnia &okno, QPointF poczatek, QSizeF rozmiar, int numer, bool kursor) {
    FormBegin();
    rysujEdytowane(numer, kursor);
    FormEnd();
    Naloz(false);
    if (const auto strona = std::as_const(zmienne().F)[nrglowny])
        pokazObszar(okno, poczatek, rozmiar, *strona,
                    ramkaPola(*this, std::as_const(Pole)[numer]).translated(XX, YY));
}
