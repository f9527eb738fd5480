/*
 * Chooses between the older and the newer gateway by rebuilding the declaration stored in a
 * register record: version 3 and above goes to UBD, below it to E-Deklaracje. The lookup before
 * sending and the description shown to the user share this choice, so they name the same place.
 * From Stan::Wyslana on, the description uses the address kept in GS_URL, which later changes in
 * the settings don't touch.
 */
#include "edeclaration/adreswysylki.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/rejestr.h"
#include "host/bramka.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/oknomodalne.h"
#include "host/zmienne.h"

SystemEDeklaracji WersjaSystemuEDeklaracje(const Tabela &wpis) {
    // A record from which no declaration can be rebuilt gets the defaults, version 2 and not
    // collective, and so counts as one for the older gateway.
    const auto deklaracja = deklaracjaWpisu(wpis);
    return deklaracja
               ? SystemEDeklaracji{deklaracja->UstalWersjeSystemuEDeklaracje(), deklaracja->CzyZbiorcza()}
               : SystemEDeklaracji{};
}

static QString adresDla(const Tabela &wpis, bool testowe) {
    const bool zbiorcze = WersjaSystemuEDeklaracje(wpis).wersja >= 3;
    return adresBramki(zbiorcze ? (testowe ? Bramka::UBDTest : Bramka::UBD)
                                : (testowe ? Bramka::EDeklaracjeTest : Bramka::EDeklaracje));
}

QString UstalAdresWysylki(const Tabela &wpis) {
    bool testowe = false;
    if (host().Diagnostyka) {
        OknoModalne okno("Wysyłanie E-Deklaracji");
        okno.napis("Wybierz środowisko, do którego chcesz wysłać E-Deklarację");
        auto *wlasciwe = okno.przyciskOK({}, {}, "System E-Deklaracji");
        wlasciwe->setShortcut(Qt::Key_F2);
        wlasciwe->setFocus();
        // Closes the window as accepted, just as the OK button does; the flag alone tells the two
        // choices apart. Cancelling returns an empty address without a message.
        okno.przycisk("Środowisko testowe",
                      [&] {
                          testowe = true;
                          okno.accept();
                      })
            ->setShortcut(Qt::Key_F5);
        okno.przyciskAnuluj();
        if (!okno.pokaz())
            return {};
    }
    const QString adres = adresDla(wpis, testowe);
    if (adres.isEmpty())
        NIEPOWODZENIE(
            QString("W ustawieniach nie ma adresu bramki, która przyjmuje deklaracje zbiorcze.\r\rWpisz go w "
                    "pliku EDeklaracje.ini, w sekcji [Bramka], jako %1.")
                .arg(testowe ? "UBDTest" : "UBD"));
    return adres;
}

QString srodowiskoWysylki(const Tabela &wpis) {
    const int stan = int(wpis.liczba("STATUS"));
    // Has to come before the comparisons below, or such a record would be described by its GS_URL.
    if (stan == Stan::WyslanaZewnetrznie)
        return {};
    if (stan < Stan::Wyslana && host().Diagnostyka)
        return "do wyboru przed wysłaniem";
    const QString adres = stan < Stan::Wyslana ? adresDla(wpis, false) : wpis.tekst("GS_URL").trimmed();
    if (adres.isEmpty())
        return {};
    const QString nazwa = PRZETLUMACZADRESURLNAZROZUMIALY(adres);
    return adres.contains("test") ? nazwa + " - środowisko testowe, bez skutków prawnych" : nazwa;
}

QString PRZETLUMACZADRESURLNAZROZUMIALY(const QString &cAdres) {
    // The tests are case-sensitive and "deklaracje" goes first, so an address with both words is
    // named "E-deklaracje".
    const QString test = cAdres.contains("test") ? " (test)" : "";
    if (cAdres.contains("deklaracje"))
        return "E-deklaracje" + test;
    return cAdres.contains("ubd") ? "UBD" + test : "Własna";
}

static const Eksport eksport[] = {{"PRZETLUMACZADRESURLNAZROZUMIALY", PRZETLUMACZADRESURLNAZROZUMIALY}};
