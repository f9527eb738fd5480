// The form window and its life: opening (which closes the form that is open), the toolbar, closing with a
// save.
#pragma once

#include "engine/zmienne.h"

#include <QLabel>
#include <QLockFile>

#include <map>
#include <stdexcept>

// Thrown while a form reads its year: it doesn't open, and the user is told why.
struct FormularzNiedostepny : std::runtime_error {
    explicit FormularzNiedostepny(const QString &powod) : runtime_error(powod.toStdString()) {}
};

class OknoFormularza : public OknoKsiag {
public:
    OknoFormularza(QWidget *rodzic, const QString &tytul, int ikona);

    QWidget *drawingarea;              // holds the toolbar and the tab group
    std::unique_ptr<QLockFile> zajete; // keeps others on the network out of it

    // A year file that the form has read. Nobody else opens it meanwhile, and it is saved where it was read.
    struct Plik {
        QString katalog;
        QByteArray znak; // tells what was read there from anything else; empty: there was nothing
        std::unique_ptr<QLockFile> zajety;
    };
    std::map<QString, Plik> pliki; // by name

    // A year that the host has read by name while the form is open: `rokHosta`.
    struct {
        QString nazwa;
        Wartosci wartosci;
    } czytany;

    // An empty form tells in the frame of its window how it gets filled.
    void podpowiedz();

protected:
    // Saves; stays open when that fails and the user wants it so.
    void closeEvent(QCloseEvent *zdarzenie) override;
    void resizeEvent(QResizeEvent *zdarzenie) override;

private:
    QLabel *jakWypelnic;
};

// A form version, as far as opening it goes. Every form of the module is one such description.
struct OpisFormularza {
    struct Strona {
        QString uklad;
        QString zakladka; // caption of its tab
        ::Zmiana zmiana;
    };
    struct Kolory {
        // The dark one has print on it, too.
        Kolor szary = RGB(200, 200, 200), ciemny = RGB(160, 160, 160), kolor = 0, kolor2 = 0;
    };

    int rodzaj = 0;    // `FormWersja`
    double edycja = 0; // `Pit5Wersja`
    QString tytul;
    int ikona = 0;
    std::vector<Strona> strony;
    QStringList inneUklady; // of backgrounds and attached pages that it may show later
    int dlugoscDanych = 0;  // length of `FormData`
    int ostatniOkres = 12;
    bool wspolnicy = false; // offers the partner picker
    Kolory kolory;

    std::function<void()> przygotuj; // family variables, set once the previous form is closed
    std::function<void()> mapa;      // builds `FMapa`, the pages being there
    std::function<void()> wczytaj;   // reads the year and puts the period on the pages
    std::function<bool()> zapisz;    // `ZakonczIZapiszForm`
    std::function<void(std::optional<int> okres, int osoba)> przeczytaj; // `PrzeczytajForm`

    // What the toolbar's buttons do; which of them there are follows from the kind of form (`rodzaje.h`).
    std::function<void()> aktualizuj, obliczenia, przelew, zalaczniki, edeklaracja;
};

// Opens a form: closes the one that is open with a save, makes window, pages and toolbar, reads the period.
// False when the open form could not be closed; nothing has changed then.
bool otworzFormularz(const OpisFormularza &opis, bool podglad = false);

// May another form be opened? The open one is saved and closed first, unless the caller names no kinds that
// it opens.
bool FORMULARZSPRAWDZILOSC(const std::optional<QVariantList> &rodzaje);
bool ZAMKNIJFORMULARZJAKJEST(); // saves and closes; false when the form stayed open
void zglosEdytowane();          // what is still being typed counts: every page reports its current field
void FORMULARZEINIT();          // makes the pictures of pages and sheets
void FORMULARZEDESTROY();
void USUNBLOKIOBSLUGIFORMULARZA();
void POPRAWTABLICEF(); // after pages were attached or removed
bool INICJALIZACJAFORMULARZA(bool miesiace, bool wspolnicy, bool pracownicy, bool kontrahenci);
QSize FORMULARZUSTALWIELKOSCOKNA();

// Toolbar
void INICJALIZACJAPRZYCISKOW();
void podpiszPrzyciskOkresu(); // another person may settle the tax by other periods
void PRZESUNPRZYCISKI();
void ZNISZCZPRZYCISKI();

// Small shared functions
QString FORMULARZDTODF(std::optional<QDate> data = {}); // a date field's text; today's when none is given
int MIESIACNAKWARTAL(int miesiac);
int SPOSOBROZLICZENIAFORM();     // settlement period of the open form: 0 month, 1 quarter, 2 half-year
int LICZBAPOLNIPWFORMULARZACH(); // cells of a NIP field: 13, or 10 without dashes
void POPRAWNIPBEZKRESEK();
