#include "engine/opcje.h"

#include "host/eksport.h"
#include "host/tekst.h"

namespace {

using Z = ZmienneFormularza;

struct OpcjaLogiczna {
    const char *klucz;
    bool Z::*zmienna;
    bool domyslna = false;
};
struct OpcjaTekstowa {
    const char *klucz;
    QString Z::*zmienna;
};

const OpcjaLogiczna ogolne[] = {
    {"NIPBezKresek", &Z::FormNIPBezKresek},
    {"PowiadamiajTylkoOBledachWCzasiePodpisu", &Z::lFormPowiadamiajTylkoOBledachWCzasiePodpisu},
    {"PowiadamiajTylkoOBledachWCzasieWysylki", &Z::lFormPowiadamiajTylkoOBledachWCzasieWysylki},
    {"PIT4RTylkoPracownicyZNiezerowymiZaliczkami", &Z::lFormularzPIT4RTylkoPracownicyZNiezerowymiZaliczkami},
    {"WPustePolaWpisujZero", &Z::lFormWPustePolaWpisujZero},
    {"PodpisNaPodgladziePusty", &Z::lFormularzPodpisNaPodgladziePusty},
};

const OpcjaLogiczna firmy[] = {
    {"Pit5BrakOgraniczania", &Z::Pit5BrakOgraniczania},
    {"Pit5DodatkowyPIT5A", &Z::Pit5DodatkowyPIT5A},
    {"FormAktualizujWszystkieDzialalnosci", &Z::FormAktualizujWszystkieDzialalnosci},
    {"FormPit11AktualizujWszystkieDzialalnosci", &Z::FormPit11AktualizujWszystkieDzialalnosci},
    {"FormPit11AktualizujWszystkieDzialalnosciRoznyNIP",
     &Z::FormPit11AktualizujWszystkieDzialalnosciRoznyNIP},
    {"FormPit11WyplataZaGrudzien", &Z::FormPit11WyplataZaGrudzien, true},
    {"FormPit11ScalajPoNIPPESEL", &Z::FormPit11ScalajPoNIPPESEL, true},
    {"FormIft1AktualizujWszystkieDzialalnosci", &Z::FormIft1AktualizujWszystkieDzialalnosci},
    {"FormAktualizujPoprzednieMiesiace", &Z::FormAktualizujPoprzednieMiesiace},
    {"FormAktualizujWyczyscWszystko", &Z::FormAktualizujWyczyscWszystko, true},
    {"Vat7Zakupy0", &Z::Vat7Zakupy0},
    {"Vat7ZakupyZW", &Z::Vat7ZakupyZW},
    {"Vat7ZakupyNettoWsp", &Z::Vat7ZakupyNettoWsp, true},
    {"Pit4Firma", &Z::Pit4Firma},
    {"Pit4RFirma", &Z::Pit4RFirma},
    {"Pit8ARFirma", &Z::Pit8ARFirma},
    {"Pit11Firma", &Z::Pit11Firma},
    {"Vat7Firma", &Z::Vat7Firma},
    {"VatZDAktualizuj", &Z::VatZDAktualizuj, true},
    {"Vat7DFirma", &Z::Vat7DFirma},
    {"Vat12Firma", &Z::Vat12Firma},
    {"Vat27Firma", &Z::Vat27Firma},
    {"Vat9MFirma", &Z::Vat9MFirma},
    {"VatUEDodatkoweZalaczniki", &Z::VatUEDodatkoweZalaczniki},
};
const OpcjaTekstowa teksty[] = {
    {"Vat7TelefonKontaktowy", &Z::Vat7TelefonKontaktowy},   {"Vat7ImiePodatnika", &Z::Vat7ImiePodatnika},
    {"Vat7NazwiskoPodatnika", &Z::Vat7NazwiskoPodatnika},   {"Pit11ImiePodatnika", &Z::Pit11ImiePodatnika},
    {"Pit11NazwiskoPodatnika", &Z::Pit11NazwiskoPodatnika},
};

const QString sekcja = "Formularz";

// An option that is on by itself is switched off by "nie" alone, and the other way round.
bool logiczna(const QString &tekst, bool domyslna) {
    return domyslna ? tekst != "nie" : tekst == "tak";
}
QString tekstem(bool wartosc) {
    return wartosc ? "tak" : "nie";
}

QString marginesy(int ktory) {
    return "MarginesF" + QString::number(ktory);
}

} // namespace

void WCZYTAJOPCJEFORMULARZYOGOLNE(const Ustawienia &ustawienia) {
    ZmienneFormularza &z = zmienne();
    z.DrukarkaMarginesF = Tablica<double>(4);
    for (int i = 1; i <= 4; ++i)
        z.DrukarkaMarginesF[i] = wartosc(ustawienia.get("Drukarka", marginesy(i)));
    if (const QString grube = ustawienia.get(sekcja, "GrubeLinie"); grube == "tak" || grube == "nie")
        z.FormGrubeLinie = grube == "tak";
    z.FormWszystkieOdRazu = logiczna(ustawienia.get(sekcja, "WszystkieOdRazu"), true);
    for (const OpcjaLogiczna &opcja : ogolne)
        z.*opcja.zmienna = logiczna(ustawienia.get(sekcja, opcja.klucz), opcja.domyslna);
    WCZYTAJOPCJEFORMULARZYDLAFIRMY(ustawienia, true);
}

void ZAPISZOPCJEFORMULARZYOGOLNE(Ustawienia &ustawienia) {
    const ZmienneFormularza &z = zmienne();
    for (int i = 1; i <= 4; ++i)
        ustawienia.update("Drukarka", marginesy(i), STRTRIM(z.DrukarkaMarginesF[i]));
    if (z.FormGrubeLinie)
        ustawienia.update(sekcja, "GrubeLinie", tekstem(*z.FormGrubeLinie));
    if (z.FormWszystkieOdRazu)
        ustawienia.update(sekcja, "WszystkieOdRazu", tekstem(*z.FormWszystkieOdRazu));
    for (const OpcjaLogiczna &opcja : ogolne)
        ustawienia.update(sekcja, opcja.klucz, tekstem(z.*opcja.zmienna));
    ZAPISZOPCJEFORMULARZYDLAFIRMY(ustawienia);
}

void WCZYTAJOPCJEFORMULARZYDLAFIRMY(const Ustawienia &ustawienia, bool domyslne) {
    ZmienneFormularza &z = zmienne();
    for (const OpcjaLogiczna &opcja : firmy)
        if (const QString tekst = ustawienia.get(sekcja, opcja.klucz); domyslne || !tekst.isEmpty())
            z.*opcja.zmienna = logiczna(tekst, opcja.domyslna);
    for (const OpcjaTekstowa &opcja : teksty) {
        const QString tekst = ustawienia.get(sekcja, opcja.klucz);
        z.*opcja.zmienna = pusty(tekst) ? QString(25, ' ') : tekst;
    }
    const QString wyplata = ustawienia.get(sekcja, "PitPlaceWyplataWNastepnymMiesiacu");
    z.PitPlaceWyplataWNastepnymMiesiacu = wyplata == "tak" ? 2 : std::max(1, int(wartosc(wyplata)));

    // These three belong to the company alone: the program's defaults don't look at what is stored.
    const auto swoja = [&](const char *klucz) {
        return domyslne ? QString() : ustawienia.get(sekcja, klucz);
    };
    const QString skala = swoja("FormSkalaWybor");
    z.FormSkalaWybor = skala == "wyłączona" ? -1 : int(wartosc(skala)); // "auto" is 0
    z.FormIft2AktualizujNaPodstawieRozrachunkow =
        logiczna(swoja("FormIft2AktualizujNaPodstawieRozrachunkow"), true);
    if (const QString grudzien = swoja("PitPlaceUwzgledniajGrudzien"); domyslne || !grudzien.isEmpty())
        z.PitPlaceUwzgledniajGrudzien = domyslne || grudzien == "tak";
}

void ZAPISZOPCJEFORMULARZYDLAFIRMY(Ustawienia &ustawienia) {
    const ZmienneFormularza &z = zmienne();
    for (const OpcjaLogiczna &opcja : firmy)
        ustawienia.update(sekcja, opcja.klucz, tekstem(z.*opcja.zmienna));
    for (const OpcjaTekstowa &opcja : teksty)
        ustawienia.update(sekcja, opcja.klucz, z.*opcja.zmienna);
    ustawienia.update(sekcja, "PitPlaceWyplataWNastepnymMiesiacu",
                      STRTRIM(z.PitPlaceWyplataWNastepnymMiesiacu));
    ustawienia.update(sekcja, "FormSkalaWybor",
                      z.FormSkalaWybor == 0  ? "auto"
                      : z.FormSkalaWybor < 0 ? "wyłączona"
                                             : STRTRIM(z.FormSkalaWybor));
    ustawienia.update(sekcja, "FormIft2AktualizujNaPodstawieRozrachunkow",
                      tekstem(z.FormIft2AktualizujNaPodstawieRozrachunkow));
    ustawienia.update(sekcja, "PitPlaceUwzgledniajGrudzien", tekstem(z.PitPlaceUwzgledniajGrudzien));
}

void zapamietajOpcje() {
    PlikIni ustawienia;
    const QString plik = sciezkaUstawien("Formularze.ini");
    if (!ustawienia.wczytaj(plik))
        return; // what can't be read is not replaced
    ZAPISZOPCJEFORMULARZYDLAFIRMY(ustawienia);
    ustawienia.zapisz(plik);
}

static const Eksport eksport[] = {
    {"WCZYTAJOPCJEFORMULARZYOGOLNE", WCZYTAJOPCJEFORMULARZYOGOLNE},
    {"ZAPISZOPCJEFORMULARZYOGOLNE", ZAPISZOPCJEFORMULARZYOGOLNE},
    {"WCZYTAJOPCJEFORMULARZYDLAFIRMY", WCZYTAJOPCJEFORMULARZYDLAFIRMY},
    {"ZAPISZOPCJEFORMULARZYDLAFIRMY", ZAPISZOPCJEFORMULARZYDLAFIRMY},
};
