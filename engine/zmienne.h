// The variables of the open form, shared by every part of the module. At most one form is open at a time, so
// there is one record; `FORMULARZEZMIENNE` gives all of them their defaults anew. The host and other modules
// know these by their names; a new family of forms keeps its own in a record of its own (below).
#pragma once

#include "engine/mapa.h"
#include "host/okna.h"

class EDeklaracja;
class OknoFormularza;
class SuwakFormularza;

using Wartosci = Tablica<QString>; // the values of a form for a whole year

struct ZmienneFormularza {
    // Values
    Wartosci FormData, FormSData, FormDataAd, FormSDataAd;

    // Zoom
    double FormSkala = 1;
    double FormMaxSkala = 3;
    int FormSkalaWybor = 0; // 0 automatic, below 0 none, above 0 per cent

    // Window and pages
    std::function<void(int klawisz)> ObslugaKlawiatury;
    bool JestFormularz = false;
    QPointer<OknoFormularza> oOknoFormularza;
    QPointer<GrupaZakladek> ZFormularz;
    Tablica<std::shared_ptr<Formularz>> F;
    std::shared_ptr<Formularz> FOrdZu, FVatZZ, FVatZT; // attached pages, also found in `F`
    std::shared_ptr<FormMapa> FMapa;
    std::shared_ptr<Powierzchnia> oPSForm, oForm,
        oFormSum; // the window; pictures of a page and of a summing sheet
    QPointer<SuwakFormularza> oScrH, oScrV;

    // Kind, edition and period
    int FormWersja = 0;
    double Pit5Wersja = 0;
    double Pit5wersjaGlowny = 0;
    bool FormTylkoPodglad = false;
    int FormMiesiacObecny = 0;
    int FormMaxMiesiac = 12;
    std::function<bool()> ZakonczIZapiszForm;                                // saves; false when it could not
    std::function<void(std::optional<int> okres, int osoba)> PrzeczytajForm; // shows another period or person
    bool FormMiesiace = false, FormWspolnicy = false, FormPracownicy = false, FormKontrahenci = false;

    // Toolbar
    QPointer<PrzyciskZIkona> FormPrzyciskMie, FormPrzyciskWsp, FormPrzyciskPra, FormPrzyciskKth,
        FormPrzyciskAkt, FormPrzyciskObliczenia, FormPrzyciskDruk, FormPrzyciskPrzelew,
        FormPrzyciskZalaczniki, FormPrzyciskZUS, FormPrzyciskZaliczki, FormPrzyciskEDeklaracja;

    // Colours: the form's own, and those in use (printing changes them for a while)
    Kolor FormSzaryK = RGB(200, 200, 200), FormCiemnyK = RGB(100, 100, 100), FormKolorK = 0, FormKolor2K = 0;
    Kolor FormSzary = RGB(200, 200, 200), FormCiemny = RGB(100, 100, 100), FormKolor = 0, FormKolor2 = 0;

    // Advance income tax
    int Pit5Record = 0, Pit5Wspolnik = 0;
    int FormSposobRozliczaniaPodatkuDochodowego = 0; // 0 month, 1 quarter, 2 half-year
    bool CzyOdliczacKwoteWolna = true;
    bool Pit5BrakOgraniczania = true, Pit5DodatkowyPIT5A = false;
    bool FormAktualizujWszystkieDzialalnosci = false, FormAktualizujPoprzednieMiesiace = false;
    bool FormAktualizujWyczyscWszystko = true;

    // VAT returns
    int Vat7Record = 0;  // month shown, and its block in `FormData`
    int Vat7DRecord = 0; // quarter shown
    bool Vat7Kwartalnie = false;
    bool Vat7Firma = false, Vat7DFirma = false, Vat12Firma = false; // taxpayer from the company's data
    bool Vat7Zakupy0 = false, Vat7ZakupyZW = false, Vat7ZakupyNettoWsp = true, VatZDAktualizuj = true;
    QString Vat7TelefonKontaktowy, Vat7ImiePodatnika, Vat7NazwiskoPodatnika;
    int VatZDForm = 0;   // attachment shown, 1 to 15
    int VatZDGlowny = 0; // kind of its main return
    double VatZDWersja = 0;
    int VatZDPogladIle = 0;

    // EU statements, VAT-27, VAT-9M, VAT-8
    int VatUERecord = 0, VatUEForm = 0, VatUEAform = 0, VatUEBform = 0, VatUECform = 0;
    bool VatUEFirma = false, VatUEKwartalnie = false, VatUEDodatkoweZalaczniki = false;
    int Vat27Record = 0, Vat27Zalacznik = 0, Vat9MRecord = 0, Vat8Record = 0;
    bool Vat27Kwartalnie = false, Vat27Firma = false, Vat9MFirma = false, Vat8Firma = false;

    // Payroll forms of other modules: their options are kept here
    bool Pit4Firma = false, Pit4RFirma = false, Pit8ARFirma = false, Pit11Firma = false;
    QString Pit11ImiePodatnika, Pit11NazwiskoPodatnika;
    int PitPlaceWyplataWNastepnymMiesiacu = 1;
    bool PitPlaceUwzgledniajGrudzien = true, FormPit11WyplataZaGrudzien = true,
         FormPit11ScalajPoNIPPESEL = true;
    bool FormPit11AktualizujWszystkieDzialalnosci = false,
         FormPit11AktualizujWszystkieDzialalnosciRoznyNIP = false;
    bool FormIft1AktualizujWszystkieDzialalnosci = false, FormIft2AktualizujNaPodstawieRozrachunkow = true;
    bool lFormularzPIT4RTylkoPracownicyZNiezerowymiZaliczkami = false;
    QVariantList aPit11WieluPracownikow, aPit11WieluPracownikowPodglad;
    bool lPit11WieluPracownikowScalaj = true, lPit11WieluPracownikowZgodnieZZasadamiPlac = true,
         lPit11WieluPracownikowTylkoNadalZatrudnieni = true;
    int Pit118BPracownik = 0, Ift1Pracownik = 0;
    QString Ift2NazwaSkr;

    // Preview of a stored e-declaration
    std::function<void()> FormWypelnijPodglad;
    std::shared_ptr<EDeklaracja> FormEdeklaracjaPodgladu, FormPodgladEDeklaracja;
    QString FormEdeklaracjaNumerReferencyjny, FormEdeklaracjaPodpisImie, FormEdeklaracjaPodpisNazwisko;
    QDate FormEdeklaracjaPodpisData;
    struct OsobaPodgladu {
        QString nazwa, NIP, PESEL;
    };
    bool FormPodgladZbiorczy = false, FormPodgladZbiorczyOtwarty = false;
    int FormPodgladZbiorczyNr = 0;
    std::vector<OsobaPodgladu> FormPodgladZbiorczyPozycje;

    // General options
    Tablica<double> DrukarkaMarginesF{0, 0, 0,
                                      0}; // print margins: top, right, bottom, left; tenths of a millimetre
    std::optional<bool> FormWszystkieOdRazu = true; // no value: printing asks
    std::optional<bool> FormGrubeLinie;
    bool FormNIPBezKresek = false, lFormWPustePolaWpisujZero = false,
         lFormularzPodpisNaPodgladziePusty = false;
    bool lFormPowiadamiajTylkoOBledachWCzasiePodpisu = false,
         lFormPowiadamiajTylkoOBledachWCzasieWysylki = false;

    // Columns of the open summing sheet
    Tablica<int> sumatortypy;
    Tablica<QString> sumatornazwy;
};

ZmienneFormularza &zmienne();

void odnawiaj(std::function<void()> domyslne); // whenever `FORMULARZEZMIENNE` is called

// The variables of one family of forms, in its own folder:
//     struct ZmienneVat10 { int miesiac = 0; bool daneFirmy = false; };
//     zmienne<ZmienneVat10>().miesiac = 5;
template <class Rekord> Rekord &zmienne() {
    static Rekord wszystkie;
    [[maybe_unused]] static const bool odnawiane = (odnawiaj([] { wszystkie = Rekord(); }), true);
    return wszystkie;
}

// Gives every variable its default; the host calls it before the first form is opened.
void FORMULARZEZMIENNE();
