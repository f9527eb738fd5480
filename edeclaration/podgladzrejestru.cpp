/*
 * Opens a stored declaration in its form and prints it from there. ObejrzyjFormularz puts the
 * declaration and its persons into the shared form variables and asks for the form; drukuj then
 * takes everything from those variables, hides the window and prints sheet by sheet or person by
 * person. The variables serve one form at a time, so drukuj checks more than once that the open
 * window is still the preview.
 */
#include "edeclaration/podgladzrejestru.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/rejestr.h"
#include "engine/druk.h"
#include "engine/okno.h"

namespace {

// The persons of a collective declaration, for the picker of the preview. It counts as collective only when
// all its positions are persons.
void przygotujOsoby(const EDeklaracja &deklaracja) {
    // Cleared first, so that nobody from the declaration viewed before stays in the picker.
    ZmienneFormularza &z = zmienne();
    z.FormPodgladZbiorczy = false;
    z.FormPodgladZbiorczyNr = 1;
    z.FormPodgladZbiorczyPozycje.clear();
    z.aPit11WieluPracownikowPodglad.clear();
    for (const auto &pozycja : deklaracja.aPozycje) {
        const auto *blok = dynamic_cast<const EDeklaracjaPozycjaZbiorcza *>(pozycja.get());
        z.FormPodgladZbiorczy = blok;
        if (!blok)
            return;
        // Whoever is not a natural person, or is missing, still gets an empty entry, so the
        // entries stay in step with the positions: number 3 in the picker is entry 2 here.
        const auto osoba =
            blok->oPodatnik
                ? std::dynamic_pointer_cast<EDeklaracjaIdentyfikatorOsobyFizycznej>(blok->oPodatnik->oOsoba)
                : nullptr;
        z.FormPodgladZbiorczyPozycje.push_back(
            osoba ? ZmienneFormularza::OsobaPodgladu{(osoba->cNazwisko.trimmed() + ' ' +
                                                      osoba->cImiePierwsze.trimmed())
                                                         .trimmed(),
                                                     osoba->cNIP.trimmed(), osoba->cPESEL.trimmed()}
                  : ZmienneFormularza::OsobaPodgladu{});
    }
}

} // namespace

bool ObejrzyjFormularz(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    const auto deklaracja = wpis ? deklaracjaWpisu(*wpis) : nullptr;
    if (!deklaracja)
        return false;
    // The plain window opens instead, and false tells drukuj that there is no form to print.
    if (!deklaracja->MoznaObejrzecFormularz()) {
        deklaracja->Podglad();
        return false;
    }
    // Set before the form is asked for. drukuj also finds the declaration here and need not build
    // it again.
    zmienne().FormPodgladEDeklaracja = deklaracja;
    przygotujOsoby(*deklaracja);
    // The signed document is stored in Base64 and handed over as readable text.
    deklaracja->ObejrzyjFormularz(
        wpis->tekst("GS_REFID"), wpis->data("DATA_WYS"),
        QString::fromUtf8(QByteArray::fromBase64(wpis->tekst("XML_SIG").toLatin1())), wpis->tekst("GS_UPO"));
    return true;
}

// `lWybor`: the user is asked where to; once he has been, the others follow.
static bool drukuj(qint64 rekord, bool lWszystkie, bool &lWybor) {
    const auto wpis = wpisRejestru(rekord);
    // True means "carry on": a declaration without a form must not stop the printing of the
    // others.
    if (!wpis || !ObejrzyjFormularz(rekord))
        return true;
    // A reference, not a copy, so the tests below see the variables as the form calls have left
    // them.
    const ZmienneFormularza &z = zmienne();
    if (!z.oOknoFormularza || !z.FormTylkoPodglad)
        return true; // the form did not open, and what is open is another one
    z.oOknoFormularza->hide();

    const QString nazwa = nazwaWpisu(*wpis);
    // A share of its own keeps the declaration alive even if the shared variable is changed
    // meanwhile.
    const std::shared_ptr<EDeklaracja> deklaracja = z.FormPodgladEDeklaracja;
    bool wynik = true;
    if (z.FormPodgladZbiorczyPozycje.empty()) {
        const auto pokaz = [&](int arkusz) {
            // The opened form already shows sheet 1, so only later ones are filled: sheet 3 asks
            // for further sheet 2.
            const bool pokazany = arkusz == 1 || deklaracja->PokazDalszyArkusz(arkusz - 1);
            if (z.oOknoFormularza) // it may be another form's
                z.oOknoFormularza->hide();
            return pokazany;
        };
        // With two further sheets three are printed. The exchange passes the question on once and
        // leaves false for all later calls.
        wynik = drukujArkusze({1 + deklaracja->DalszychArkuszy(), pokaz}, lWszystkie, nazwa,
                              std::exchange(lWybor, false));
    }
    for (int i = 1; wynik && i <= int(z.FormPodgladZbiorczyPozycje.size()); ++i) {
        // Must be set before the form is filled, because the filling goes by the person's number,
        // counted from 1.
        zmienne().FormPodgladZbiorczyNr = i;
        deklaracja->WypelnijFormularzPodgladu();
        // Two fields of the filled form are added to the name, so the prints of one collective
        // declaration can be told apart.
        const QString osoba =
            z.FMapa ? ' ' + z.FMapa->T(16).trimmed() + ' ' + z.FMapa->T(17).trimmed() : QString();
        wynik = DRUKUJFORMULARZ(lWszystkie, nazwa + osoba, std::exchange(lWybor, false));
    }
    // Checked again, because the printing may have ended with the window gone or with another form
    // in its place.
    if (z.oOknoFormularza && z.FormTylkoPodglad)
        z.oOknoFormularza->close();
    return wynik;
}

bool drukujWybrana(qint64 rekord) {
    bool lWybor = true;
    return drukuj(rekord, false, lWybor);
}

void drukujWszystkie(const std::vector<qint64> &rekordy) {
    // Shared by all the records, so the question asked for the first print is not repeated. The
    // first false ends the whole run.
    bool lWybor = true;
    for (const qint64 rekord : rekordy)
        if (!drukuj(rekord, true, lWybor))
            return;
}
