#include "edeclaration/rejestr.h"

#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/zmienne.h"

#include <QTime>

QString StatusNaTekst(int stan, int podpis) {
    static const char *const stany[] = {"Nie podpisana", "Podpisana",
                                        "Wysłana",       "Błąd w przetwarzaniu",
                                        "Potwierdzona",  "Potwierdzona (wysłana zew.)"};
    static const char *const podpisy[] = {"", " (e-podpis)", " (import, e-podpis)", " (dane)",
                                          " (import, dane)"};
    if (stan < 0 || stan >= int(std::size(stany)))
        return {};
    const bool znany = podpis > 0 && podpis < int(std::size(podpisy));
    return QString(stany[stan]) + (stan == Stan::Podpisana && znany ? podpisy[podpis] : "");
}

std::unique_ptr<Tabela> wpisRejestru(qint64 numer) {
    auto wpis = Tabela::otworz("EDEK");
    return wpis && wpis->idz(numer) ? std::move(wpis) : nullptr;
}

QString nazwaWpisu(const Tabela &wpis) {
    return wpis.tekst("NAZWA").trimmed();
}

bool zmienWpis(qint64 numer, const std::function<QVariantMap(const Tabela &)> &zmiana) {
    const auto wpis = wpisRejestru(numer);
    if (!wpis) {
        NIEPOWODZENIE("Tej E-Deklaracji nie ma już w zestawieniu.");
        return false;
    }
    if (!wpis->zablokuj()) {
        NIEPOWODZENIE("E-Deklaracja " + nazwaWpisu(*wpis) +
                      " jest właśnie zmieniana na innym stanowisku.\r\rSpróbuj ponownie za chwilę.");
        return false;
    }
    const QVariantMap pola = zmiana(*wpis);
    if (pola.isEmpty())
        return false;
    const bool zapisano = wpis->zapisz(pola);
    wpis->odblokuj();
    if (!zapisano)
        NIEPOWODZENIE("Nie udało się zapisać zmian E-Deklaracji w zestawieniu.\r\r" + wpis->blad());
    else
        Q_EMIT ZmianyRejestru::wszystkie().zmieniono(numer);
    return zapisano;
}

QVariantMap polaNiewyslanej() {
    return {{"GS_URL", ""}, {"GS_REFID", ""},      {"GS_STATUS", 0}, {"GS_OPIS", ""},
            {"GS_UPO", ""}, {"DATA_WYS", QDate()}, {"TIME_WYS", ""}};
}

QVariantMap polaNowejDeklaracji() {
    QVariantMap pola = polaNiewyslanej();
    pola.insert({{"DATA", QDate::currentDate()},
                 {"TIME", QTime::currentTime().toString("HH:mm:ss")},
                 {"XML_SIG", ""},
                 {"SIG_TYPE", RodzajPodpisu::Brak},
                 {"STATUS", Stan::NiePodpisana},
                 {"DATA_SIG", QDate()},
                 {"TIME_SIG", ""},
                 {"WCZYTANA", false},
                 {"ROK", host().RokKsiegowy}});
    return pola;
}

bool CZYEDEKLARACJAWREKORDZIEWYSLANA(int numerRekordu) {
    const auto wpis = wpisRejestru(numerRekordu);
    const int stan = wpis ? int(wpis->liczba("STATUS")) : Stan::NiePodpisana;
    return stan == Stan::Wyslana || stan == Stan::Potwierdzona;
}

bool CZYEDEKLARACJAWREKORDZIEZATWIERDZONA(int numerRekordu) {
    const auto wpis = wpisRejestru(numerRekordu);
    return wpis && int(wpis->liczba("STATUS")) == Stan::Potwierdzona;
}

ZmianyRejestru &ZmianyRejestru::wszystkie() {
    static ZmianyRejestru zmiany;
    return zmiany;
}

static const Eksport eksport[] = {
    {"CZYEDEKLARACJAWREKORDZIEWYSLANA", CZYEDEKLARACJAWREKORDZIEWYSLANA},
    {"CZYEDEKLARACJAWREKORDZIEZATWIERDZONA", CZYEDEKLARACJAWREKORDZIEZATWIERDZONA}};
