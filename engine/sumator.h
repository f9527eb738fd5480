// A summing sheet: a small page over a page, on which a field is added up from the months of the year.
#pragma once

#include "engine/zmienne.h"

class Sumator : public Formularz {
public:
    Sumator(int ilSum, double pX, double pY, double wX, double wY, double lewo, double dol, int ilM);

    int wejsciowe = 0; // the summed field of the page below
    int ilSum = 0;     // columns
    int ilM = 0;       // months
    int TypSum = 0;    // summing kind of the field

    void FormBegin() override;
    void destroy();

    // Lays the sheet over the picture of the page below; `odNowa` draws it first.
    void Naloz(bool odNowa);
    // Draws one cell and shows it in the window, where the page below stands.
    void RysujKomorke(Powierzchnia &okno, QPointF poczatek, QSizeF rozmiar, int pole, bool kursor);
};

// What a family with summing fields registers: its maker and closer of sheets, by kind of form.
struct RodzinaSumatorow {
    std::function<std::shared_ptr<Sumator>(int miesiace, int rodzaj, int strona, int pole)> zrob;
    std::function<int(Sumator &, GrupaZakladek *, Zakladka *)> zakoncz; // gives the field to select
};
void zarejestrujSumatory(int formWersja, RodzinaSumatorow rodzina);

std::shared_ptr<Sumator> ZROBSUMATOR(int miesiace, int rodzaj, int strona, int pole);
int ZAKONCZSUMATOR(Sumator &arkusz, GrupaZakladek *Z, Zakladka *Zz);
void ZAKONCZSUMATORJAKJEST(Formularz &strona, GrupaZakladek *Z, Zakladka *Zz);
void RYSUJSUMATOR(Sumator &arkusz);
void ZMIANASUMATOR(Sumator &arkusz, int pole);
