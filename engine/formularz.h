// One page of a tax form on screen and on paper.
//
// Two coordinate systems meet here, both with the origin in the page's lower left corner and y growing
// upwards. Form units are the page's own: every page is 2100 x 2950 of them, whatever it is drawn on, and all
// positions of fields and drawings are given so. Device units are those of the surface: on screen the page is
// 800 x 1123 of them times the zoom. A point converts by scaling, less the scroll offset: at zoom 1 the form
// point (105, 0) of a page scrolled by 10 lies at device x = 105 * 800 / 2100 - 10 = 30.
#pragma once

#include "engine/pole.h"
#include "host/okna.h"

class Formularz;
class Sumator;

// Runs a page's change handler: page number, field number, tab group.
using Zmiana = std::function<void(int strona, int pole, GrupaZakladek *Z)>;

class Formularz : public std::enable_shared_from_this<Formularz> {
public:
    // A page without a tab group has fields but is never shown: tests and previews fill such pages.
    Formularz(int ilePol, double pX, double pY, double wX, double wY, GrupaZakladek *Z, Zakladka *Zz);
    virtual ~Formularz();
    Formularz(const Formularz &) = delete;

    QString uklad;         // name of the layout
    double x = 0, y = 0;   // scroll offset, device units
    double wX = 0, wY = 0; // page size, device units
    double pX = 0, pY = 0; // page size, form units
    double oX = 0, oY = 0; // the offset kept while the page draws into its picture
    int ilPole = 0;
    Tablica<CPole> Pole;
    int aktPole = 0;        // field being edited; 0: none
    int aktPoleP = 0;       // field to select when the page gets the focus again
    int poleOpuszczone = 0; // field left last: Tab goes on from it when no field is being edited
    std::function<void(Formularz &)> Tlo; // draws the background
    // Where the page draws. It stays so between two drawings, and whoever keeps the page after its form has
    // closed may go on drawing on it.
    std::shared_ptr<Powierzchnia> oPSForm;
    ::Zmiana Zmiana;
    bool przerysuj = false; // the change handler asks for the whole page to be shown
    QPointF Pos, PosOst;
    bool wcisniety = false;
    int nr = 0;        // place in `F`
    int nrglowny = -1; // of a summing sheet: the page under it
    int nrmin = 0, nrmax = 0;
    int PoleKursor = 1;
    bool AktSum = false; // a summing sheet is open over this page
    std::shared_ptr<Sumator> FormSum;
    bool JestSum = false; // this page is itself a summing sheet
    std::function<void(int)> bPrzerysujPole;
    double XX = 0, YY = 0, wXX = 0,
           wYY = 0; // of a summing sheet: its place on the page under it, device units

    // Values. Numbers are written with the field's own decimals; the caller redraws (`PrzerysujPola`).
    double w(int pole) const;
    Formularz &p(int pole, double liczba);
    Formularz &p(int pole, const QString &tekst);
    bool ogr(int pole, double limit); // caps the field; true when it lowered a positive value
    Formularz &nzero(int pole, double liczba);
    void MakeAllEditable();
    void Sprawdz(); // checks and normalises every field

    // Drawing. On screen a page is drawn into its picture `oForm`, and the window gets copies of the visible
    // part: an area at `poczatek` of the window, `rozmiar` large, with margins for tabs and scroll bars.
    void Rysuj(Powierzchnia &okno, QPointF poczatek, QSizeF rozmiar, bool odNowa);
    void RysujPole(Powierzchnia &okno, QPointF poczatek, QSizeF rozmiar, int pole, bool kursor);
    void Drukuj(Powierzchnia &papier, QRectF obszar); // the whole page into an area of the paper
    void DrukujPole(int pole);                        // only its value, onto a form printed before
    void PrzerysujPole(int pole);
    // Draws the fields whose value has changed (and the forced one) into the picture, and asks for the page
    // to be shown.
    Formularz &PrzerysujPola(bool tylkoPokaz = false, int wymuszone = 0);

    // Between these two the page draws into its picture, at offset 0.
    virtual void FormBegin();
    void FormEnd();
    void RysujPoleEx(int pole, bool kursor, bool czysc, bool druk = false);

    // What backgrounds are drawn with; points in form units.
    QRectF PoliczProst(QPointF a, QPointF b) const; // in device units
    void Linia(QPointF a, QPointF b);
    void Prost(QPointF a, QPointF b);
    void ProstK(QPointF a, QPointF b, Kolor kolor);
    void ProstW(QPointF a, QPointF b, Kolor kolor);
    void ProstR(QPointF a, QPointF b, Kolor kolor);
    void ProstG(QPointF a, QPointF b);
    void Tekst(QPointF pos, double szerokosc, double wysokosc, const QString &tekst, bool doPrawej = false,
               bool srodek = false);
    // One line of print on the form itself: the point is the left end of the base line, the height that of
    // its line.
    void Napis(QPointF liniaPisma, double wysokosc, const QString &tekst, bool gruby = false);
    void TekstPola(QPointF pos, double szerokosc, double wysokosc, const QString &tekst, int ile, int kursor,
                   bool bezZnakow);
    void TekstData(QPointF pos, double szerokosc, double wysokosc, const QString &tekst, int kursor,
                   bool bezZnakow);
    void TekstDataM(QPointF pos, double szerokosc, double wysokosc, const QString &tekst, int kursor,
                    bool bezZnakow);
    void Wybor(QPointF pos, QSizeF size, const QString &tekst, int ile, bool tylkoDruk);
    void WyborO(QPointF pos, QSizeF size, const QString &tekst, bool tylkoDruk = false);
    void WyborS(QPointF pos, double szerokosc, double wysokosc, const QString &tekst, int skreslenie);
    void WyborNP(QPointF pos, double szerokosc, double wysokosc, const QString &tekst,
                 const QStringList &teksty, bool skreslaj, bool tylkoDruk);
    void Opcja(QPointF pos, double szerokosc, double wysokosc, double pismo, double odstep,
               const QString &tekst, const std::vector<::Opcja> &opcje, bool dzielLinie, bool druk);
    int UstalIndeksOpcji(const QString &tekst, const std::vector<::Opcja> &opcje) const;
    int UstalOpcjeZIndeksu(int indeks, const std::vector<::Opcja> &opcje) const;
    void FPole(QPointF pos, QSizeF size, const QString &podpis);
    void GwiazdaUE();

    // The user at work.
    void Zaznacz(int pole, GrupaZakladek *Z, Zakladka *Zz, bool mysz, QPointF klik, bool pokaz);
    bool Odznacz(int pole, GrupaZakladek *Z, Zakladka *Zz);
    void MyszkaKlik(QPointF klik, bool doPrawej, GrupaZakladek *Z, Zakladka *Zz);
    void Myszka(int zdarzenie, QPointF pozycja, GrupaZakladek *Z, Zakladka *Zz);
    void Klawiatura(int klawisz, GrupaZakladek *Z, Zakladka *Zz);
    void Wklej(const QString &tekst);
    QString Kopiuj() const;
    void ZmienionyRozmiar(GrupaZakladek *Z, Zakladka *Zz);

protected:
    Formularz() = default; // a summing sheet sets itself up

    // The steps of the keyboard, the mouse and the editor.
    bool poleMultilini() const; // the current field takes line ends
    bool moznaZmieniac() const; // the current field may be changed by the user
    void wstecz(int klawisz, GrupaZakladek *Z, Zakladka *Zz);
    bool naprzod(int klawisz, GrupaZakladek *Z,
                 Zakladka *Zz); // true when the same key goes on to the field reached
    bool opusc(GrupaZakladek *Z, Zakladka *Zz);
    void edytuj(int klawisz, GrupaZakladek *Z, Zakladka *Zz);
    void pisz(int klawisz, GrupaZakladek *Z, Zakladka *Zz);
    void dodajLinie(GrupaZakladek *Z, Zakladka *Zz);
    void zglosWybor(GrupaZakladek *Z, Zakladka *Zz); // reports a changed choice at once
    void ustawKarete(QPointF klik, bool doPrawej);
    void otworzSumator(GrupaZakladek *Z, Zakladka *Zz);
    void zamknijSumator(GrupaZakladek *Z, Zakladka *Zz); // of this sheet

    QPointF naUrzadzenie(QPointF punkt) const { return {punkt.x() * wX / pX - x, punkt.y() * wY / pY - y}; }
    QSizeF naUrzadzenie(QSizeF rozmiar) const {
        return {rozmiar.width() * wX / pX, rozmiar.height() * wY / pY};
    }

    void rysujZawartosc(bool druk); // background and fields
    void rysujEdytowane(int pole, bool kursor);

private:
    // A text in a box, in lines of that height or (0) in one as high as the box.
    void wpisz(QPointF pos, QSizeF size, double wysokoscLinii, const QString &tekst, bool doPrawej,
               bool srodek);
    // What a value is drawn on. On a form printed before there are boxes and cells already, so only what was
    // filled in is drawn.
    enum class Podklad { Ekran, Papier, Zadrukowany };
    void rysujWartosc(CPole &pole, int karetka, Podklad podklad); // caret 0: not being edited
    void ramka(QPointF a, QPointF b, Kolor kolor);
    void belki(QPointF a, QPointF b);
    QPointF rogPola(QPointF pos, QSizeF size) const {
        return pos + QPointF(size.width() - 1, size.height() - 1);
    }
    void komorki(QPointF pos, QSizeF size, const QString &tekst, const std::vector<double> &krawedzie,
                 int kursor, bool bezZnakow);
    void kwadrat(QPointF srodekDolu, double bok, bool pelny, bool tylkoDruk);

    QPointer<Zakladka> zakladka;
};

// A line of a text broken to the width of a box: where it starts (from 1) and how many characters it has. A
// line end in the text (character 13) belongs to the line that it ends.
struct LiniaTekstu {
    int od = 1;
    int ile = 0;
};
struct TekstWLiniach {
    Czcionka pismo;
    double odstep = 0; // from one line to the next
    double odGory = 0; // empty space above the first one
    std::vector<LiniaTekstu> linie;
};
// Letters are narrowed where the text would need more lines than the box has. The sizes of the box and of a
// line are in device units.
TekstWLiniach zlozWLinie(const QString &tekst, QSizeF pole, double wysokosc, bool wSrodku = false);

// The font of a text box so many device units high, and the same with letters narrowed until the text fits.
Czcionka pismoPola(double wysokosc);
Czcionka zwezone(Czcionka pismo, const QString &tekst, double szerokosc);

// A box higher than this (form units) holds several lines, each `wysokoscLinii` high.
constexpr double najwyzszaLinia = 199, wysokoscLinii = 40;

double VAT7INT(double liczba); // whole zlotys, halves away from zero
