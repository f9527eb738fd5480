// The form window and its life: opening (which closes the form that is open), the toolbar, closing with a save.
#pragma once

#include "engine/zmienne.h"

class OknoFormularza : public QWidget {
public:
    OknoFormularza(QWidget *rodzic, QSize rozmiar, const QString &tytul, int ikona);
    ~OknoFormularza() override;

    QWidget *drawingarea = nullptr; // holds the tab group and the toolbar
    QString cTitle;
};

// A form version, as far as opening it goes. Every form of the module is one such description.
struct OpisFormularza {
    struct Strona {
        QString uklad;
        QString zakladka;       // caption of its tab
        ::Zmiana zmiana;
        QString tlo;            // background, where it is another layout than the fields'
    };
    struct Kolory {
        Kolor szary = RGB(200, 200, 200), ciemny = RGB(100, 100, 100), kolor = 0, kolor2 = 0;
    };

    int rodzaj = 0;             // `FormWersja`
    double edycja = 0;          // `Pit5Wersja`
    QString tytul;
    int ikona = 0;
    std::vector<int> zamyka;    // kinds of forms that this one takes the place of
    std::vector<Strona> strony;
    int dlugoscDanych = 0;      // length of `FormData`
    int ostatniOkres = 12;
    bool wspolnicy = false;     // offers the partner picker
    Kolory kolory;

    std::function<void()> przygotuj;        // family variables, set once the previous form is closed
    std::function<void()> mapa;             // builds `FMapa`, the pages being there
    std::function<void()> wczytaj;          // reads the year and puts the period on the pages
    std::function<bool()> zapisz;           // `ZakonczIZapiszForm`
    std::function<void(std::optional<int> okres, int osoba)> przeczytaj; // `PrzeczytajForm`

    // Toolbar; a button without an action is not shown.
    std::function<void()> aktualizuj, obliczenia, przelew, zalaczniki, edeklaracja;
};

// Opens a form: closes the one that is open with a save, makes window, pages and toolbar, reads the period.
// False when the window could not be opened; nothing has changed then but the closed form.
bool otworzFormularz(const OpisFormularza &opis, bool podglad = false);

bool FORMULARZSPRAWDZILOSC(const std::vector<int> &rodzaje);
void FORMULARZEINIT();
void FORMULARZEDESTROY();
void USUNBLOKIOBSLUGIFORMULARZA();
void POPRAWTABLICEF();            // after pages were attached or removed
void ZAMKNIJFORMULARZJAKJEST();   // saves and closes at once
void ZAKONCZENIEFORMULARZA();
void ZAKONCZENIEFORMULARZAALL();
bool INICJALIZACJAFORMULARZA(bool miesiace, bool wspolnicy, bool pracownicy, bool kontrahenci);
QSize FORMULARZUSTALWIELKOSCOKNA(QWidget *rodzic);

// Toolbar
void INICJALIZACJAPRZYCISKOW();
void PRZESUNPRZYCISKI();
void ZNISZCZPRZYCISKI();

// Small shared functions
QString FORMULARZDTODF(std::optional<QDate> data = {}); // a date field's text; today's when none is given
int MIESIACNAKWARTAL(int miesiac);
int SPOSOBROZLICZENIAFORM();      // settlement period of the open form: 0 month, 1 quarter, 2 half-year
int LICZBAPOLNIPWFORMULARZACH();  // cells of a NIP field: 13, or 10 without dashes
void POPRAWNIPBEZKRESEK();
