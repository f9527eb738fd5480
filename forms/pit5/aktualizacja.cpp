/*
 * Fills months of the advance form from the books of several companies and gathers what could not
 * be taken in. The constructor reads each given folder once; when the list covers all companies,
 * it also adds those that the form still names as sources but that are not in the list. wypelnij
 * then works month by month on that same list and notes the businesses that found no row. zakoncz
 * comes last: it hands over the figures for the calculations and puts all shortcomings into one
 * message.
 */
#include "forms/pit5/aktualizacja.h"

#include "forms/pit5/oknoobliczen.h"
#include "forms/pit5/rok.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

// A client's folder that is only a copy, or that others work on, isn't gathered: it may have filled the form
// elsewhere.
static bool wszystkieFirmy(const QStringList &katalogi) {
    return !host().TarnelNaLokalnejKopiiDanych && !host().wersjaSieciowa && katalogi == katalogiFirm();
}

AktualizacjaPit5::AktualizacjaPit5(const OpisPit5 &opis, const QStringList &katalogi)
    : opis(opis), firmy(odczytajFirmy(katalogi, opis.liniowy)), wszystkie(wszystkieFirmy(katalogi)) {
    if (!wszystkie)
        return;
    // A company that has filled the form once, and of which there are no books any more
    QStringList znane;
    for (const FirmaPit5 &firma : firmy)
        znane << kluczFirmy(firma.katalog);
    for (int m = 1; m <= 12; ++m)
        for (const QStringList &lista : zrodlaMiesiaca(opis, m))
            for (const QString &zrodlo : lista)
                if (const QString klucz = kluczZrodla(zrodlo); !klucz.isEmpty() && !znane.contains(klucz)) {
                    // Noting the key at once keeps a company that is named in several months or
                    // rows from being added twice.
                    znane << klucz;
                    firmy.push_back({sciezka(host().KatalogTarnel, klucz), false, nullptr});
                }
}

bool AktualizacjaPit5::zWieluFirm() const {
    return std::ranges::count_if(firmy, [](const FirmaPit5 &f) { return f.dane || !f.czytelna; }) > 1;
}

void AktualizacjaPit5::wypelnij(int miesiac, const SposobWypelnienia &sposob) {
    ostatni = miesiac;
    for (const QString &nazwa : wypelnijMiesiac(opis, miesiac, firmy, wszystkie, sposob))
        bezMiejsca[nazwa] << host().MiesiacE[miesiac];
}

void AktualizacjaPit5::zakoncz() const {
    std::vector<std::shared_ptr<const PIT5>> zrodla;
    QStringList wiersze;
    for (const FirmaPit5 &firma : firmy)
        if (firma.dane)
            zrodla.push_back(firma.dane);
        else if (!firma.czytelna)
            wiersze << "Nie można odczytać ksiąg: " +
                           (firma.katalog.isEmpty() ? biezaceKsiegi().KatalogKorzenia : firma.katalog);
    // Until a month has been filled ostatni is 0, and no calculations are handed over.
    if (ostatni > 0)
        zapamietajObliczenia(std::move(zrodla), ostatni);
    for (const auto &[nazwa, miesiace] : bezMiejsca.asKeyValueRange())
        wiersze << QString("Na formularzu zabrakło wiersza: %1 (%2)").arg(nazwa, miesiace.join(", "));
    if (!wiersze.isEmpty())
        NIEPOWODZENIE("Nie uwzględniono wszystkich działalności.\r\n" + wiersze.join("\r\n"));
}
