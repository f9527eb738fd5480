#include "edeclaration/adreswysylki.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/rejestr.h"
#include "host/bramka.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/oknomodalne.h"
#include "host/zmienne.h"

SystemEDeklaracji WersjaSystemuEDeklaracje(const Tabela &wpis) {
    const auto deklaracja = deklaracjaWpisu(wpis);
    return deklaracja
               ? SystemEDeklaracji{deklaracja->UstalWersjeSystemuEDeklaracje(), deklaracja->CzyZbiorcza()}
               : SystemEDeklaracji{};
}

QString UstalAdresWysylki(const Tabela &wpis) {
    bool testowe = false;
    if (host().Diagnostyka) {
        OknoModalne okno("Wysyłanie E-Deklaracji");
        okno.napis("Wybierz środowisko do którego chcesz wysłać E-Deklarację");
        auto *wlasciwe = okno.przyciskOK({}, {}, "System E-Deklaracji");
        wlasciwe->setShortcut(Qt::Key_F2);
        wlasciwe->setFocus();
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
    const bool zbiorcze = WersjaSystemuEDeklaracje(wpis).wersja >= 3;
    const QString adres = adresBramki(zbiorcze ? (testowe ? Bramka::UBDTest : Bramka::UBD)
                                               : (testowe ? Bramka::EDeklaracjeTest : Bramka::EDeklaracje));
    if (adres.isEmpty())
        NIEPOWODZENIE(
            QString("W ustawieniach nie ma adresu bramki, która przyjmuje deklaracje zbiorcze.\r\rWpisz go w "
                    "pliku EDeklaracje.ini, w sekcji [Bramka], jako %1.")
                .arg(testowe ? "UBDTest" : "UBD"));
    return adres;
}

QString PRZETLUMACZADRESURLNAZROZUMIALY(const QString &cAdres) {
    const QString test = cAdres.contains("test") ? " (test)" : "";
    if (cAdres.contains("deklaracje"))
        return "E-deklaracje" + test;
    return cAdres.contains("ubd") ? "UBD" + test : "Własna";
}

static const Eksport eksport[] = {{"PRZETLUMACZADRESURLNAZROZUMIALY", PRZETLUMACZADRESURLNAZROZUMIALY}};
