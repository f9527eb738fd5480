/*
 * Asks the gateway what became of a sent declaration, stores the answer in the register, and
 * prints or exports the receipt. The check reads the record without a lock, waits for the gateway,
 * then takes the record again under its lock and makes sure the answer still belongs to it before
 * writing. Printing and exporting contact nobody: they work from what an earlier check has stored.
 * The lock is given back before a message or question about the result waits for the user.
 */
#include "edeclaration/potwierdzenie.h"

#include "edeclaration/adreswysylki.h"
#include "edeclaration/rejestr.h"
#include "host/bramka.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/upo.h"
#include "host/wyborpliku.h"
#include "host/wydruk.h"

// Codes 200–299 confirm, 101 and 300 put the declaration back to Podpisana, and 102 and 301–399
// leave it Wyslana. Everything else is an error, for example 0, 100, 103 or 400.
int stanPoOdpowiedzi(int kod) {
    if (kod >= 200 && kod <= 299)
        return Stan::Potwierdzona;
    if (kod == 101 || kod == 300)
        return Stan::Podpisana; // to be sent again
    return kod == 102 || (kod >= 301 && kod <= 399) ? Stan::Wyslana : Stan::Blad;
}

namespace {

// Called only for results that are not a confirmation. Code 102 and the codes 301–399 give the
// same state, so the code itself decides the wording: 102 asks the user to request the receipt
// again, 301 says that processing goes on.
void powiedzOWyniku(const QString &nazwa, int stan, const GATESERVICE &bramka) {
    const QString opis = "\r\r" + bramka.Opis;
    if (stan == Stan::Blad)
        NIEPOWODZENIE("Błąd w czasie przetwarzania E-Deklaracji " + nazwa + "." + opis);
    else if (stan == Stan::Podpisana)
        POWIADOMIENIE("Spróbuj ponownie wysłać E-Deklarację " + nazwa + "." + opis);
    else if (bramka.Status == 102)
        POWIADOMIENIE("Spróbuj ponownie wysłać żądanie potwierdzenia dla E-Deklaracji " + nazwa + "." + opis);
    else
        POWIADOMIENIE("E-Deklaracja " + nazwa + " jest w trakcie przetwarzania." + opis);
}

// The gateway answers a declaration sent twice with the receipt of the first one.
void sprawdzNumerZUpo(qint64 rekord, const QString &upo, const QString &wyslany) {
    // An empty number, as when the confirmation came without a receipt, leaves nothing to compare
    // and asks nothing.
    const QString numer = numerReferencyjnyUpo(upo);
    if (numer.isEmpty() || numer == wyslany ||
        !PYTANIE("Numer referencyjny z UPO różni się od wprowadzonego, najprawdopodobniej przesłany został "
                 "duplikat.\r\rCzy chcesz zmienić numer referencyjny na oryginalnej E-Deklaracji?"))
        return;
    // The lock is taken only after the question has been answered. Requiring Potwierdzona makes
    // sure that the record is still in the state that sprawdz has just written.
    if (auto wpis = zablokowanyWpis(rekord, Stan::Potwierdzona))
        zapiszWpis(std::move(wpis), {{"GS_REFID", numer}});
}

} // namespace

void sprawdz(qint64 rekord, int zwloka) {
    auto wpis = wpisRejestru(rekord);
    if (!wpis)
        return;
    const QString nazwa = nazwaWpisu(*wpis);
    const QString numer = wpis->tekst("GS_REFID").trimmed();
    if (numer.isEmpty()) {
        NIEPOWODZENIE(
            "Dla E-Deklaracji " + nazwa +
            " nie otrzymano numeru referencyjnego!\r\n\r\nPoproszę ponownie przesłać E-Deklarację.");
        return;
    }
    // Blad and WyslanaZewnetrznie are higher numbers than Wyslana, so declarations in these states
    // can be asked about too.
    if (int(wpis->liczba("STATUS")) < Stan::Wyslana) {
        NIEPOWODZENIE("E-Deklaracja " + nazwa + " nie została jeszcze wysłana.");
        return;
    }
    GATESERVICE bramka;
    // The address stored with the record comes first, since the reference number belongs to the
    // gateway that took the declaration. Only without one is the address worked out anew.
    bramka.Url = wpis->tekst("GS_URL").trimmed();
    if (bramka.Url.isEmpty())
        bramka.Url = UstalAdresWysylki(*wpis);
    if (bramka.Url.isEmpty())
        return;
    // False means that no answer was obtained. The register is left untouched, so the same check
    // can simply be repeated.
    if (!bramka.RequestUpo(numer, zwloka)) {
        NIEPOWODZENIE("Niepowodzenie podczas żądania potwierdzenia dla E-Deklaracji " + nazwa +
                      ".\r\rBłąd w czasie komunikacji.\r\r" + bramka.Error);
        return;
    }

    // The record is read afresh because the gateway may have taken long. No expected state is
    // passed: another workstation may have stored a confirmation meanwhile, and that case is
    // handled below instead of being refused.
    wpis = zablokowanyWpis(rekord);
    if (!wpis)
        return;
    const int stan = stanPoOdpowiedzi(bramka.Status);
    const int obecny = int(wpis->liczba("STATUS"));
    if (obecny < Stan::Wyslana || wpis->tekst("GS_REFID").trimmed() != numer)
        return; // changed meanwhile: the answer is to another sending
    if (obecny == Stan::Potwierdzona && stan != Stan::Potwierdzona) {
        // The authority has accepted it once and for all; a busy gateway takes nothing back, not even when
        // the receipt is still to come.
        const bool maUpo = !wpis->tekst("GS_UPO").isEmpty();
        // Gives the lock back before the message waits to be read. `maUpo` had to be worked out
        // first, as the record can't be read after this.
        wpis.reset();
        POWIADOMIENIE("E-Deklaracja " + nazwa + " jest już potwierdzona" +
                      (maUpo ? ", a jej UPO jest w zestawieniu." : ".") + "\r\r" + bramka.Opis);
        return;
    }
    QVariantMap pola{{"STATUS", stan}, {"GS_STATUS", bramka.Status}, {"GS_OPIS", bramka.Opis}};
    // Written only when a receipt came, so that an answer without one does not wipe out a receipt
    // already stored.
    if (!bramka.Upo.isEmpty())
        pola["GS_UPO"] = bramka.Upo;
    // Keeps the address that answered, for later checks; sprawdzAutomatycznie also goes by this
    // field.
    if (wpis->tekst("GS_URL").isEmpty())
        pola["GS_URL"] = bramka.Url;
    // The record is handed over here together with its lock and must not be used further down. A
    // failed write has already been reported.
    if (!zapiszWpis(std::move(wpis), pola))
        return;
    if (stan != Stan::Potwierdzona) {
        powiedzOWyniku(nazwa, stan, bramka);
        return;
    }
    POWIADOMIENIEZMOZLIWOSCIAUKRYCIA("E-Deklaracja " + nazwa + " została przetworzona poprawnie.",
                                     "E-Deklaracja została przetworzona poprawnie.");
    // Has to follow the write: it takes the lock itself and expects to find the state
    // Potwierdzona.
    sprawdzNumerZUpo(rekord, bramka.Upo, numer);
    if (PYTANIEZMOZLIWOSCIAUKRYCIA("Czy chcesz teraz wydrukować UPO?"))
        drukujUPO(rekord);
}

// A filled GS_URL is the sign that the declaration went through the gateway. Without it sprawdz
// would work out an address or show messages, which an automatic check must not do.
void sprawdzAutomatycznie(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    if (wpis && !wpis->tekst("GS_URL").isEmpty())
        sprawdz(rekord);
}

// The stored receipt decides, not the state: a confirmed declaration whose receipt has not come
// yet gets the confirmation of sending.
void drukujUPO(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    if (!wpis)
        return;
    if (const QString upo = wpis->tekst("GS_UPO"); !upo.isEmpty())
        DRUKUJUPO(upo, nazwaWpisu(*wpis));
    else
        DRUKUJPOTWIERDZENIEWYSLANIAEDEKLARACJI(int(rekord));
}

void DRUKUJPOTWIERDZENIEWYSLANIAEDEKLARACJI(int numerRekordu) {
    const auto wpis = wpisRejestru(numerRekordu);
    if (!wpis)
        return;
    if (int(wpis->liczba("STATUS")) < Stan::Wyslana) {
        NIEPOWODZENIE("E-Deklaracja " + nazwaWpisu(*wpis) + " nie została jeszcze wysłana.");
        return;
    }
    const auto tekst = [&](const char *pole) { return wpis->tekst(pole).trimmed(); };
    // Trimming the joined text removes the separating space when the date or the time is empty.
    const auto chwila = [&](const char *data, const char *czas) {
        return (dataTekstem(wpis->data(data)) + ' ' + wpis->tekst(czas)).trimmed();
    };
    const Wydruk wydruk{
        "Potwierdzenie wysłania E-Deklaracji",
        {{"", 3}, {"", 7}},
        {{"Typ:", tekst("TYP")},
         {"Nazwa:", tekst("NAZWA")},
         {"Data i czas utworzenia:", chwila("DATA", "TIME")},
         {"Data i czas podpisania:", chwila("DATA_SIG", "TIME_SIG")},
         {"Data i czas wysyłki:", chwila("DATA_WYS", "TIME_WYS")},
         {"Wysłano na adres:", tekst("GS_URL")},
         {"Status:", StatusNaTekst(int(wpis->liczba("STATUS")), int(wpis->liczba("SIG_TYPE")))},
         {"Kod rezultatu:", STRTRIM(wpis->liczba("GS_STATUS"))},
         {"Numer ref.:", tekst("GS_REFID")},
         {"Opis:", tekst("GS_OPIS")}}};
    wydruk.drukuj();
}

void zapiszUPO(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    if (!wpis)
        return;
    const QString upo = wpis->tekst("GS_UPO");
    if (upo.isEmpty()) {
        NIEPOWODZENIE("Dla E-Deklaracji " + nazwaWpisu(*wpis) + " nie otrzymano jeszcze UPO.");
        return;
    }
    // An empty path means that no file was chosen, and then nothing is written and nothing is
    // said.
    const QString plik =
        wybierzPlikDoZapisu({"Zapisz UPO", "xml", {"Plik XML (*.xml)"}, "Plik %1 już istnieje, nadpisać?"},
                            nazwaWpisu(*wpis) + " UPO");
    // As received, letter by letter: the authority has signed it.
    if (!plik.isEmpty() && !zapiszPlik(plik, upo.toUtf8()))
        NIEPOWODZENIE("Wystąpił problem w trakcie zapisu dokumentu do pliku.");
}

static const Eksport eksport[] = {
    {"DRUKUJPOTWIERDZENIEWYSLANIAEDEKLARACJI", DRUKUJPOTWIERDZENIEWYSLANIAEDEKLARACJI}};
