/*
 * Opens the one form window, keeps its shared state in zmienne() and takes both down again.
 * otworzFormularz closes the earlier form, fills the shared state, builds the window, tabs and
 * pages, reads the data and only then attaches the saving. Closing goes through closeEvent, which
 * saves, asks if that fails, and clears the shared state before the window is deleted. The host
 * reaches the single steps by the table at the end, and FORMULARZEINIT relies on the scale set by
 * INICJALIZACJAFORMULARZA.
 */
#include "engine/okno.h"

#include "engine/pokaz.h"
#include "engine/rodzaje.h"
#include "engine/sumator.h"
#include "engine/uklad.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/siec.h"
#include "host/tekst.h"
#include "host/ustawienia.h"
#include "host/zmienne.h"

#include <QCloseEvent>
#include <QGuiApplication>
#include <QScreen>

// --- the window
// ---------------------------------------------------------------------------------------------------

OknoFormularza::OknoFormularza(QWidget *rodzic, const QString &tytul, int numerIkony)
    : OknoKsiag(rodzic, Qt::Window), drawingarea(new QWidget(this)),
      jakWypelnic(new QLabel("„Aktualizuj” wypełnia formularz z ksiąg", this)) {
    setWindowTitle(tytul);
    setWindowIcon(ikona(numerIkony));
    setMinimumSize(800, 600);
    setAttribute(Qt::WA_DeleteOnClose);
}

void OknoFormularza::resizeEvent(QResizeEvent *) {
    drawingarea->resize(size());
    // Only the current window may touch the tabs: a resize can come before they exist or after the
    // window has been detached.
    if (zmienne().ZFormularz && zmienne().oOknoFormularza == this)
        zmienne().ZFormularz->dostosuj();
    podpowiedz();
}

// Every form begins with the taxpayer's number. That of an advance is there from the start, its amounts
// aren't.
static bool niewypelniony(const Formularz &pierwsza) {
    // For forms other than advances the first field alone decides. For an advance one amount other
    // than 0 is enough to count as filled.
    if (!rodzajFormularza(zmienne().FormWersja).zaliczki)
        return pusty(pierwsza.Pole[1].tresc);
    for (int i = 1; i <= pierwsza.ilPole; ++i)
        if (const CPole &pole = pierwsza.Pole[i];
            (pole.typ == Typ::Kwota || pole.typ == Typ::KwotaZnak) && wartosc(pole.tresc) != 0)
            return false;
    return true;
}

void OknoFormularza::podpowiedz() {
    const ZmienneFormularza &z = zmienne();
    const bool nasz = z.oOknoFormularza == this && z.ZFormularz && z.F.dlugosc() > 0;
    // The first page is looked at last, after nasz has made sure that there is one.
    const bool mow = nasz && !z.FormTylkoPodglad && z.FormPrzyciskAkt && niewypelniony(*z.F[1]);
    jakWypelnic->setVisible(mow);
    if (!mow)
        return;
    jakWypelnic->adjustSize();
    const int x = width() - 30 - jakWypelnic->width();
    // Where the tabs need all the room it stands below the page.
    const bool obokZakladek = z.ZFormularz->koniecZakladek() < x;
    // In a window 900 wide a hint of 200 starts at 670: if the tabs end at 600 it stands beside
    // them at height 50, otherwise at the bottom edge.
    jakWypelnic->move(x, obokZakladek ? 50 : height() - 5 - jakWypelnic->height());
}

// Brings every page up to date before saving: an open summing sheet is finished, the active field
// checked, and the change handler called, as if the user had left the field.
void zglosEdytowane() {
    const ZmienneFormularza &z = zmienne();
    const WKsiegach wKsiegachOkna(z.oOknoFormularza ? z.oOknoFormularza->ksiegi : biezaceKsiegi());
    // A copy of the table, so the pages stay alive and the loop keeps its bounds even if a handler
    // changes the shared one.
    const Tablica<std::shared_ptr<Formularz>> strony = z.F;
    for (int i = 1; i <= strony.dlugosc(); ++i) {
        Formularz &strona = *strony[i];
        ZAKONCZSUMATORJAKJEST(strona, z.ZFormularz, z.ZFormularz ? z.ZFormularz->zakladka(i) : nullptr);
        if (CPole *pole = strona.Pole.wez(strona.aktPole); pole && pole->Sprawdz(false))
            pole->Sprawdz(true);
        if (strona.Zmiana)
            strona.Zmiana(strona.nr, strona.aktPole, z.ZFormularz);
    }
}

namespace {

// True means that closing may go on: no form is open, it is only viewed, no saving is attached, or
// the saving succeeded. Edits in progress are reported first, or the saving would miss them.
bool zapiszOtwarty() {
    const ZmienneFormularza &z = zmienne();
    if (!z.JestFormularz || z.FormTylkoPodglad)
        return true;
    zglosEdytowane();
    return !z.ZakonczIZapiszForm || z.ZakonczIZapiszForm();
}

// What remains to be done when the window closes.
void posprzataj() {
    ZmienneFormularza &z = zmienne();
    if (const OknoFormularza *okno = z.oOknoFormularza) {
        const QString plik = sciezkaUstawien("Okna.ini");
        PlikIni ustawienia;
        // The size is written only into settings that could be read; after a failed read the file
        // is left as it is.
        if (ustawienia.wczytaj(plik)) {
            ustawienia.update("OknoFormularza", "Wielkość okna",
                              QString("%1,%2").arg(okno->width()).arg(okno->height()));
            ustawienia.zapisz(plik);
        }
    }
    ZNISZCZPRZYCISKI();
    z.JestFormularz = false;
    z.oPSForm.reset();
    z.ZFormularz = nullptr;
    if (z.oOknoFormularza) {
        // The window object outlives its closing for a while, so the lock and the files are let go
        // here and not left to its destructor. The same form can then be opened again at once.
        z.oOknoFormularza->zajete.reset();
        z.oOknoFormularza->pliki.clear();
    }
    // From here on the window isn't the current one, so a further close event passes without
    // saving or asking.
    z.oOknoFormularza = nullptr;
    USUNBLOKIOBSLUGIFORMULARZA(); // nobody may act for a form that isn't there
    FORMULARZEDESTROY();
}

} // namespace

void OknoFormularza::closeEvent(QCloseEvent *zdarzenie) {
    // A window already detached has nothing to save, and its event stays accepted.
    if (zmienne().oOknoFormularza != this)
        return;
    const WKsiegach wKsiegachOkna(ksiegi);
    // The question comes only after a failed save. Refusing it keeps the window and all the shared
    // state untouched.
    if (!zapiszOtwarty() && !PYTANIENACZAS("Formularz nie został zapisany. Czy zamknąć go mimo to?", {})) {
        zdarzenie->ignore();
        return;
    }
    posprzataj();
}

// --- life cycle
// ---------------------------------------------------------------------------------------------------

bool ZAMKNIJFORMULARZJAKJEST() {
    // True when nothing is open. Otherwise the answer is that of close(), which is false if the
    // user chose to stay.
    if (!zmienne().JestFormularz || !zmienne().oOknoFormularza)
        return true;
    return zmienne().oOknoFormularza->close();
}

bool FORMULARZSPRAWDZILOSC(const std::optional<QVariantList> &rodzaje) {
    // Only the presence of the list matters here: without it an open form is brought to the front
    // and the new one refused, with it the open form is closed first.
    if (zmienne().JestFormularz && !rodzaje) {
        NIEPOWODZENIE("Jeden formularz jest już otwarty");
        if (zmienne().oOknoFormularza)
            zmienne().oOknoFormularza->activateWindow();
        return false;
    }
    return ZAMKNIJFORMULARZJAKJEST();
}

void FORMULARZEINIT() {
    ZmienneFormularza &z = zmienne();
    const double gestosc =
        z.oOknoFormularza ? z.oOknoFormularza->devicePixelRatioF() : qGuiApp->devicePixelRatio();
    // As large as a page is at the zoom in use; a summing sheet takes up less than a page.
    const QSize strona(int(std::ceil(800 * z.FormSkala)), int(std::ceil(1123 * z.FormSkala)));
    // The scale must be set before this call: at 1.5 the surfaces measure 1200 by 1685, rounded up
    // so that the edge of the page isn't cut.
    z.oForm = std::make_shared<Powierzchnia>(strona, gestosc);
    z.oFormSum = std::make_shared<Powierzchnia>(strona, gestosc);
    z.FormMaxMiesiac = 12;
}

void FORMULARZEDESTROY() {
    zmienne().oForm.reset();
    zmienne().oFormSum.reset();
}

// Once the saving handler is gone, closing the window saves nothing, so whoever calls this must
// save first.
void USUNBLOKIOBSLUGIFORMULARZA() {
    zmienne().ObslugaKlawiatury = nullptr;
    zmienne().ZakonczIZapiszForm = nullptr;
    zmienne().PrzeczytajForm = nullptr;
}

// To be called after each change of the table: going to the neighbouring page by keyboard relies
// on nr, nrmin and nrmax.
void POPRAWTABLICEF() {
    const int ile = zmienne().F.dlugosc();
    for (int i = 1; i <= ile; ++i) {
        Formularz &strona = *zmienne().F[i];
        strona.nr = i;
        strona.nrmin = 1;
        strona.nrmax = ile;
    }
}

namespace {
double skalaDlaEkranu() {
    const QSize ekran = QGuiApplication::primaryScreen()->size();
    const int bok = std::max(ekran.width(), ekran.height());
    // The longer side decides, so a turned screen gets the same scale. The limits are exclusive:
    // 1920 gives 1.2 and 2560 gives 1.3, but exactly 2400 still 1.2.
    return bok > 3600 ? 1.5 : bok > 3000 ? 1.4 : bok > 2400 ? 1.3 : bok > 1900 ? 1.2 : bok > 1500 ? 1.1 : 1;
}
} // namespace

bool INICJALIZACJAFORMULARZA(bool miesiace, bool wspolnicy, bool pracownicy, bool kontrahenci) {
    ZmienneFormularza &z = zmienne();
    // 0 fits the scale to the screen, a positive choice is a percentage, so 125 gives 1.25, and a
    // negative one means 1. The result can't exceed FormMaxSkala.
    const double skala = z.FormSkalaWybor == 0  ? skalaDlaEkranu()
                         : z.FormSkalaWybor > 0 ? z.FormSkalaWybor / 100.0
                                                : 1;
    z.FormSkala = std::min(z.FormMaxSkala, skala);
    z.FormMiesiace = miesiace;
    z.FormWspolnicy = wspolnicy;
    z.FormPracownicy = pracownicy;
    z.FormKontrahenci = kontrahenci;
    z.JestFormularz = true;
    INICJALIZACJAPRZYCISKOW();
    return true;
}

QSize FORMULARZUSTALWIELKOSCOKNA() {
    // Without a remembered size the window is as wide as a page and as high as the screen allows.
    const QSize ekran = QGuiApplication::primaryScreen()->availableSize() - QSize(20, 60);
    // On a screen 1920 wide this gives 800 * 1.2 + 80 = 1040.
    QSize rozmiar(int(800 * skalaDlaEkranu()) + 80, ekran.height());
    PlikIni ustawienia;
    ustawienia.wczytaj(sciezkaUstawien("Okna.ini"));
    if (const QStringList liczby = ustawienia.get("OknoFormularza", "Wielkość okna").split(',');
        liczby.size() == 2)
        rozmiar = {int(wartosc(liczby[0])), int(wartosc(liczby[1]))};
    // The screen has the last word over the minimum. With 1900 by 1000 available, a remembered
    // 5000 by 300 becomes 1900 by 400.
    return rozmiar.expandedTo({600, 400}).boundedTo(ekran);
}

bool otworzFormularz(const OpisFormularza &opis, bool podglad) {
    ZmienneFormularza &z = zmienne();
    QStringList uklady = opis.inneUklady;
    for (const OpisFormularza::Strona &strona : opis.strony)
        uklady << strona.uklad;
    // The layouts are checked before the open form is closed, so a faulty one leaves the user's
    // present form in place.
    if (!ukladySprawne(uklady) || !ZAMKNIJFORMULARZJAKJEST())
        return false;
    // Held locally until the window takes it over, so leaving the function earlier releases the
    // lock.
    std::unique_ptr<QLockFile> zajete;
    if (!wejdzDoOkna(opis.tytul, zajete))
        return false;
    USUNBLOKIOBSLUGIFORMULARZA();
    z.FormTylkoPodglad = podglad;
    // A view keeps the two handlers set for it beforehand; opening for editing drops them.
    if (!podglad) {
        z.FormWypelnijPodglad = nullptr;
        z.FormEdeklaracjaPodgladu = nullptr;
    }
    z.FormWersja = opis.rodzaj;
    z.Pit5Wersja = opis.edycja;
    z.FormData = Wartosci(opis.dlugoscDanych);
    z.FOrdZu = z.FVatZZ = z.FVatZT = nullptr;
    z.FormSzary = z.FormSzaryK = opis.kolory.szary;
    z.FormCiemny = z.FormCiemnyK = opis.kolory.ciemny;
    z.FormKolor = z.FormKolorK = opis.kolory.kolor;
    z.FormKolor2 = z.FormKolor2K = opis.kolory.kolor2;
    // Runs after the defaults above, so it can replace colours and data, and before the window,
    // which is built from them.
    if (opis.przygotuj)
        opis.przygotuj();

    auto *okno = new OknoFormularza(host().GOkno, opis.tytul, opis.ikona);
    // Set before FORMULARZEINIT, which takes the pixel density from this window.
    z.oOknoFormularza = okno;
    okno->zajete = std::move(zajete);
    okno->resize(FORMULARZUSTALWIELKOSCOKNA());
    okno->drawingarea->resize(okno->size());
    INICJALIZACJAFORMULARZA(true, opis.wspolnicy, false, false);
    FORMULARZEINIT();
    // Must follow FORMULARZEINIT, which sets 12.
    z.FormMaxMiesiac = opis.ostatniOkres;

    auto *Z = new GrupaZakladek(okno->drawingarea);
    z.ZFormularz = Z;
    z.oScrH = new SuwakFormularza(Z, Qt::Horizontal);
    z.oScrV = new SuwakFormularza(Z, Qt::Vertical);
    Z->klawisz = [](int klawisz) {
        // The handler is looked up at each key press, so a later change takes effect. The local
        // copy lets it finish even if the key closes the form and clears the shared one.
        if (const auto obsluga = zmienne().ObslugaKlawiatury)
            obsluga(klawisz);
    };
    nowyObrazOkna(*Z);
    z.F.czysc();
    for (const OpisFormularza::Strona &strona : opis.strony)
        z.F.dodaj(nowaStrona(strona.uklad, Z, Z->dodaj(strona.zakladka), strona.zmiana));
    // The pages need their numbers before the map is built and the form shown.
    POPRAWTABLICEF();
    if (opis.mapa)
        opis.mapa();

    const std::pair<PrzyciskZIkona *, std::function<void()>> akcje[] = {
        {z.FormPrzyciskAkt, opis.aktualizuj},          {z.FormPrzyciskObliczenia, opis.obliczenia},
        {z.FormPrzyciskPrzelew, opis.przelew},         {z.FormPrzyciskZalaczniki, opis.zalaczniki},
        {z.FormPrzyciskEDeklaracja, opis.edeklaracja},
    };
    // A button that this form doesn't have is null and is passed over.
    for (const auto &[przycisk, akcja] : akcje)
        if (przycisk)
            przycisk->activate = akcja;
    PRZESUNPRZYCISKI();
    okno->show();

    // Only what was read may be saved: until here closing the window saves nothing.
    try {
        if (opis.wczytaj)
            opis.wczytaj();
    } catch (const FormularzNiedostepny &powod) {
        // Detaching comes first, so the close that follows neither saves nor asks.
        posprzataj();
        okno->close();
        NIEPOWODZENIE(QString::fromUtf8(powod.what()));
        return false;
    }
    // Only the address is compared, as the window may already have been closed by the reading.
    if (z.oOknoFormularza != okno) // reading may have led on to the form of another version
        return z.JestFormularz;
    z.ZakonczIZapiszForm = opis.zapisz;
    z.PrzeczytajForm = opis.przeczytaj;
    Z->zakladka(1)->skupienie();
    if (!Z->zakladka(1)->hasFocus()) // the window is there before the desktop makes it the active one
        POKAZ(*z.F[1], Z, Z->zakladka(1), true);
    return true;
}

static OknoFormularza *noweOkno(QWidget *rodzic, const QString &tytul, int numerIkony) {
    return new OknoFormularza(rodzic, tytul, numerIkony);
}

// The host gets both answers in its own variables.
static void podajWielkoscOkna(QVariant, int &szerokosc, int &wysokosc) {
    const QSize rozmiar = FORMULARZUSTALWIELKOSCOKNA();
    szerokosc = rozmiar.width();
    wysokosc = rozmiar.height();
}
static bool sprawdzIlosc(const std::optional<QVariantList> &rodzaje, bool &tenSam) {
    tenSam = false; // the open form is always closed first
    return FORMULARZSPRAWDZILOSC(rodzaje);
}

static const Eksport eksport[] = {
    {"OKNOFORMULARZA", noweOkno},
    {"FORMULARZUSTALWIELKOSCOKNA", podajWielkoscOkna},
    {"FORMULARZSPRAWDZILOSC", sprawdzIlosc},
    {"FORMULARZEINIT", FORMULARZEINIT},
    {"FORMULARZEDESTROY", FORMULARZEDESTROY},
    {"USUNBLOKIOBSLUGIFORMULARZA", USUNBLOKIOBSLUGIFORMULARZA},
    {"POPRAWTABLICEF", POPRAWTABLICEF},
    {"ZAMKNIJFORMULARZJAKJEST", ZAMKNIJFORMULARZJAKJEST},
    // The host ends a form by these; what was typed is saved first.
    {"ZAKONCZENIEFORMULARZA", ZAMKNIJFORMULARZJAKJEST},
    {"ZAKONCZENIEFORMULARZAALL", ZAMKNIJFORMULARZJAKJEST},
    {"INICJALIZACJAFORMULARZA", INICJALIZACJAFORMULARZA},
};
