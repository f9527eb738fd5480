/*
 * Moves the form options between the shared variables and the host's settings. Most are described
 * by tables that pair a key with a pointer to a variable: a fixed one for the whole program and a
 * list for the company, which grows as static `OpcjaFirmy` objects are built. Reading and writing
 * walk the same tables, so one new entry serves both. Options with more than two states or with
 * rules of their own are handled one by one beside them. The program-wide functions end by calling
 * the company's.
 */
#include "engine/opcje.h"

#include "host/bledymodulu.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/tekst.h"

namespace {

// The variable is reached through the pointer long after registration, so it must outlive each
// reading and saving.
struct OpcjaLogiczna {
    QString klucz;
    bool *zmienna;
    bool domyslna = false;
};
struct OpcjaTekstowa {
    QString klucz;
    QString *zmienna;
};

// No entry gives a third value, so these are off unless "tak" is stored.
const OpcjaLogiczna ogolne[] = {
    {"NIPBezKresek", &zmienne().FormNIPBezKresek},
    {"PowiadamiajTylkoOBledachWCzasiePodpisu", &zmienne().lFormPowiadamiajTylkoOBledachWCzasiePodpisu},
    {"PowiadamiajTylkoOBledachWCzasieWysylki", &zmienne().lFormPowiadamiajTylkoOBledachWCzasieWysylki},
    {"PIT4RTylkoPracownicyZNiezerowymiZaliczkami",
     &zmienne().lFormularzPIT4RTylkoPracownicyZNiezerowymiZaliczkami},
    {"WPustePolaWpisujZero", &zmienne().lFormWPustePolaWpisujZero},
    {"PodpisNaPodgladziePusty", &zmienne().lFormularzPodpisNaPodgladziePusty},
};

struct OpcjeFirmy {
    std::vector<OpcjaLogiczna> logiczne;
    std::vector<OpcjaTekstowa> teksty;
};
// A local static is built on the first call. Static `OpcjaFirmy` objects in different source files
// are constructed in no fixed order, and whichever comes first finds the list ready.
OpcjeFirmy &firmy() {
    static OpcjeFirmy zarejestrowane;
    return zarejestrowane;
}

const QString sekcja = "Formularz";

// An option that is on by itself is switched off by "nie" alone, and the other way round.
bool logiczna(const QString &tekst, bool domyslna) {
    // An empty text therefore gives the default, whichever it is.
    return domyslna ? tekst != "nie" : tekst == "tak";
}
QString tekstem(bool wartosc) {
    return wartosc ? "tak" : "nie";
}

QString marginesy(int ktory) {
    return "MarginesF" + QString::number(ktory);
}

// Payroll forms of other modules have no folder here.
const OpcjaFirmy place[] = {
    {"Pit4Firma", zmienne().Pit4Firma},
    {"Pit4RFirma", zmienne().Pit4RFirma},
    {"Pit8ARFirma", zmienne().Pit8ARFirma},
    {"Pit11Firma", zmienne().Pit11Firma},
    {"Pit11ImiePodatnika", zmienne().Pit11ImiePodatnika},
    {"Pit11NazwiskoPodatnika", zmienne().Pit11NazwiskoPodatnika},
    {"FormPit11AktualizujWszystkieDzialalnosci", zmienne().FormPit11AktualizujWszystkieDzialalnosci},
    {"FormPit11AktualizujWszystkieDzialalnosciRoznyNIP",
     zmienne().FormPit11AktualizujWszystkieDzialalnosciRoznyNIP},
    {"FormPit11WyplataZaGrudzien", zmienne().FormPit11WyplataZaGrudzien},
    {"FormPit11ScalajPoNIPPESEL", zmienne().FormPit11ScalajPoNIPPESEL},
    {"FormIft1AktualizujWszystkieDzialalnosci", zmienne().FormIft1AktualizujWszystkieDzialalnosci},
};

} // namespace

// Looks through both lists, since yes/no options and texts share one section. Two options with the
// same key would be tied to a single stored value.
static void sprawdzKlucz(const QString &klucz) {
    const auto ten = [&](const auto &opcja) { return opcja.klucz == klucz; };
    if (std::ranges::any_of(firmy().logiczne, ten) || std::ranges::any_of(firmy().teksty, ten))
        BledyModulu::zglos(QString("Opcja %1 jest zarejestrowana dwa razy.").arg(klucz));
}

// The default is copied once, here; changing the variable later doesn't move it.
OpcjaFirmy::OpcjaFirmy(const QString &klucz, bool &zmienna, std::optional<bool> domyslna) {
    sprawdzKlucz(klucz);
    firmy().logiczne.push_back({klucz, &zmienna, domyslna.value_or(zmienna)});
}

// A text has no default of its own; when read, a blank one becomes 25 spaces.
OpcjaFirmy::OpcjaFirmy(const QString &klucz, QString &zmienna) {
    sprawdzKlucz(klucz);
    firmy().teksty.push_back({klucz, &zmienna});
}

void WCZYTAJOPCJEFORMULARZYOGOLNE(const Ustawienia &ustawienia) {
    ZmienneFormularza &z = zmienne();
    // Made anew for four margins, which are numbered from 1 both here and in the keys `MarginesF1`
    // to `MarginesF4`.
    z.DrukarkaMarginesF = Tablica<double>(4);
    for (int i = 1; i <= 4; ++i)
        z.DrukarkaMarginesF[i] = wartosc(ustawienia.get("Drukarka", marginesy(i)));
    // Has a third state: with anything but "tak" or "nie" stored, the variable isn't touched, and
    // it may hold no value at all.
    if (const QString grube = ustawienia.get(sekcja, "GrubeLinie"); grube == "tak" || grube == "nie")
        z.FormGrubeLinie = grube == "tak";
    z.FormWszystkieOdRazu = logiczna(ustawienia.get(sekcja, "WszystkieOdRazu"), true);
    for (const OpcjaLogiczna &opcja : ogolne)
        *opcja.zmienna = logiczna(ustawienia.get(sekcja, opcja.klucz), opcja.domyslna);
    // With `true`, yes/no options of the company that aren't stored fall back to their defaults.
    WCZYTAJOPCJEFORMULARZYDLAFIRMY(ustawienia, true);
}

void ZAPISZOPCJEFORMULARZYOGOLNE(Ustawienia &ustawienia) {
    const ZmienneFormularza &z = zmienne();
    for (int i = 1; i <= 4; ++i)
        ustawienia.update("Drukarka", marginesy(i), STRTRIM(z.DrukarkaMarginesF[i]));
    // A choice that was never made is not written, so it stays open at the next start.
    if (z.FormGrubeLinie)
        ustawienia.update(sekcja, "GrubeLinie", tekstem(*z.FormGrubeLinie));
    if (z.FormWszystkieOdRazu)
        ustawienia.update(sekcja, "WszystkieOdRazu", tekstem(*z.FormWszystkieOdRazu));
    for (const OpcjaLogiczna &opcja : ogolne)
        ustawienia.update(sekcja, opcja.klucz, tekstem(*opcja.zmienna));
    ZAPISZOPCJEFORMULARZYDLAFIRMY(ustawienia);
}

void WCZYTAJOPCJEFORMULARZYDLAFIRMY(const Ustawienia &ustawienia, bool domyslne) {
    ZmienneFormularza &z = zmienne();
    // Without `domyslne` an empty text leaves the variable alone; with it, `logiczna` turns the
    // empty text into the default.
    for (const OpcjaLogiczna &opcja : firmy().logiczne)
        if (const QString tekst = ustawienia.get(sekcja, opcja.klucz); domyslne || !tekst.isEmpty())
            *opcja.zmienna = logiczna(tekst, opcja.domyslna);
    for (const OpcjaTekstowa &opcja : firmy().teksty) {
        const QString tekst = ustawienia.get(sekcja, opcja.klucz);
        *opcja.zmienna = pusty(tekst) ? QString(25, ' ') : tekst;
    }
    // "tak" stands for 2. Otherwise the text is taken as a number and raised to at least 1, so an
    // empty text gives 1 and "3" gives 3.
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
    // With `domyslne` the text from `swoja` is empty and the option is switched on. Otherwise only
    // a stored text changes it, and "tak" alone switches it on.
    if (const QString grudzien = swoja("PitPlaceUwzgledniajGrudzien"); domyslne || !grudzien.isEmpty())
        z.PitPlaceUwzgledniajGrudzien = domyslne || grudzien == "tak";
}

void ZAPISZOPCJEFORMULARZYDLAFIRMY(Ustawienia &ustawienia) {
    const ZmienneFormularza &z = zmienne();
    for (const OpcjaLogiczna &opcja : firmy().logiczne)
        ustawienia.update(sekcja, opcja.klucz, tekstem(*opcja.zmienna));
    for (const OpcjaTekstowa &opcja : firmy().teksty)
        ustawienia.update(sekcja, opcja.klucz, *opcja.zmienna);
    // Written as a number: 2 is stored as "2", which reading turns back into 2 just as it does
    // "tak".
    ustawienia.update(sekcja, "PitPlaceWyplataWNastepnymMiesiacu",
                      STRTRIM(z.PitPlaceWyplataWNastepnymMiesiacu));
    // The reverse of reading: 0 becomes "auto", a negative number "wyłączona", and others are
    // written as they are. The word for negative numbers must stay the same in both functions.
    ustawienia.update(sekcja, "FormSkalaWybor",
                      z.FormSkalaWybor == 0  ? "auto"
                      : z.FormSkalaWybor < 0 ? "wyłączona"
                                             : STRTRIM(z.FormSkalaWybor));
    ustawienia.update(sekcja, "FormIft2AktualizujNaPodstawieRozrachunkow",
                      tekstem(z.FormIft2AktualizujNaPodstawieRozrachunkow));
    ustawienia.update(sekcja, "PitPlaceUwzgledniajGrudzien", tekstem(z.PitPlaceUwzgledniajGrudzien));
}

void zapamietajOpcje() {
    // The file is read before the options are put into it, so that settings belonging to others
    // are still there when it is saved.
    PlikIni ustawienia;
    const QString plik = sciezkaUstawien("Formularze.ini");
    bool zapisane = ustawienia.wczytaj(plik); // what can't be read is not replaced
    if (zapisane) {
        ZAPISZOPCJEFORMULARZYDLAFIRMY(ustawienia);
        zapisane = ustawienia.zapisz(plik);
    }
    // One message covers a failed reading and a failed saving. The variables keep the new choices
    // either way, so these hold until the program ends.
    if (!zapisane)
        NIEPOWODZENIE("Nie udało się zapisać opcji formularzy.");
}

static const Eksport eksport[] = {
    {"WCZYTAJOPCJEFORMULARZYOGOLNE", WCZYTAJOPCJEFORMULARZYOGOLNE},
    {"ZAPISZOPCJEFORMULARZYOGOLNE", ZAPISZOPCJEFORMULARZYOGOLNE},
    {"WCZYTAJOPCJEFORMULARZYDLAFIRMY", WCZYTAJOPCJEFORMULARZYDLAFIRMY},
    {"ZAPISZOPCJEFORMULARZYDLAFIRMY", ZAPISZOPCJEFORMULARZYDLAFIRMY},
};
