#include "forms/pit5/aktualizacja.h"

#include "forms/pit5/oknoobliczen.h"
#include "forms/pit5/wypelnianie.h"
#include "host/komunikaty.h"
#include "host/zmienne.h"

AktualizacjaPit5::AktualizacjaPit5(const OpisPit5 &opis, bool wszystkieDzialalnosci)
    : opis(opis),
      firmy(odczytajFirmy(wszystkieDzialalnosci ? katalogiFirm() : QStringList{QString()}, opis.liniowy)) {
    for (const FirmaPit5 &firma : firmy)
        if (firma.dane)
            dzialalnosci.push_back(firma.dane);
}

bool AktualizacjaPit5::zWieluFirm() const {
    return dzialalnosci.size() > 1;
}

void AktualizacjaPit5::wypelnij(int miesiac) {
    ostatni = miesiac;
    for (const QString &nazwa : wypelnijMiesiac(opis, miesiac, dzialalnosci))
        bezMiejsca[nazwa] << host().MiesiacE[miesiac];
}

void AktualizacjaPit5::zakoncz() const {
    if (ostatni > 0)
        zapamietajObliczenia(dzialalnosci, ostatni);
    QStringList wiersze;
    for (const FirmaPit5 &firma : firmy)
        if (!firma.czytelna)
            wiersze << "Nie można odczytać ksiąg: " +
                           (firma.katalog.isEmpty() ? biezaceKsiegi().KatalogKorzenia : firma.katalog);
    for (const auto &[nazwa, miesiace] : bezMiejsca.asKeyValueRange())
        wiersze << QString("Na formularzu zabrakło wiersza: %1 (%2)").arg(nazwa, miesiace.join(", "));
    if (!wiersze.isEmpty())
        NIEPOWODZENIE("Nie uwzględniono wszystkich działalności.\r\n" + wiersze.join("\r\n"));
}
