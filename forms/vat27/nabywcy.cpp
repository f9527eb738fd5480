/*
 * Reads the sales register of a period and adds up, buyer by buyer, the sales on which the buyer
 * accounts for the tax. Each document goes into one of two lists, goods or services, by its
 * transaction type. Within a list the key, a NIP or else a short name, decides which buyer it
 * belongs to. The lists are handed over only when the whole register was read without an error.
 */
#include "forms/vat27/nabywcy.h"

#include "forms/common/podatnik.h"
#include "host/ewidencja.h"
#include "host/komunikaty.h"
#include "host/kontrahent.h"
#include "host/tekst.h"

namespace {

// Adds the amounts of documents up by buyer.
class Lista {
public:
    // `klucz` tells buyers apart; `nazwa` is asked for a new one only.
    template <class F> void dodaj(const QString &klucz, const QString &nip, double kwota, F nazwa) {
        // For a known key `try_emplace` leaves the old index alone; for a new one it stores the
        // index that the `push_back` below fills. The name and NIP thus come from the buyer's
        // first document. Indexes stay good when the vector grows, which pointers would not.
        const auto [miejsce, nowy] = miejsca.try_emplace(klucz, nabywcy.size());
        if (nowy)
            nabywcy.push_back({nazwa(), nip});
        nabywcy[miejsce->second].kwota += kwota;
    }
    std::vector<Nabywca> nabywcy;

private:
    std::map<QString, size_t> miejsca;
};

bool krajowy(const QString &kodKraju) {
    const QString kod = kodKraju.trimmed();
    // A missing country code counts as Poland.
    return kod.isEmpty() || kod == "PL";
}

} // namespace

std::optional<Nabywcy> nabywcyZRejestru(QDate pierwszyDzien, QDate ostatniDzien, bool takzeZagraniczni) {
    Lista towary, uslugi;
    EwidencjaVat e(EwidencjaVat::Sprzedaz, pierwszyDzien, ostatniDzien, "REJESTR = 1 AND TYP_FAKT IN (?, ?)",
                   {TypTransakcji::OdwrotneTowary, TypTransakcji::OdwrotneUslugi});
    for (; !e.koniec(); e.nastepny()) {
        const QString skrot = e.tekst("NAZWA_SKR");
        QString nip = bezKresek(e.tekst("NIP")), kraj = e.tekst("NIP_KOD");
        // The number and the country code are replaced together, so that the country test below
        // judges the NIP that is used.
        if (nip.isEmpty()) {
            const Kontrahent klient = KONTRAHENT(skrot);
            nip = bezKresek(klient.nipBezKodu);
            kraj = klient.nipKod;
        }
        if (!takzeZagraniczni && !krajowy(kraj))
            continue;
        // Tries the full name, then the short name, then the document's number, so a buyer without
        // a customer record can still be found.
        const auto nazwa = [&] {
            const QString pelna = KONTRAHENT(skrot).nazwa.replace('#', ' ').trimmed();
            return !pelna.isEmpty() ? pelna : !pusty(skrot) ? skrot.trimmed() : e.tekst("NUMER_DOK");
        };
        // Who has no NIP is known by the short name; the blank keeps it apart from a NIP.
        const QString klucz = nip.isEmpty() ? ' ' + skrot.trimmed() : nip;
        (int(e.liczba("TYP_FAKT")) == TypTransakcji::OdwrotneUslugi ? uslugi : towary)
            .dodaj(klucz, nip, e.liczba("NETTO_NP"), nazwa);
    }
    // Looked at after the loop: sums gathered before an error are dropped rather than passed off
    // as the whole period.
    if (!e.blad().isEmpty()) {
        NIEPOWODZENIE("Nie można odczytać ewidencji VAT.\r\n" + e.blad());
        return {};
    }
    return Nabywcy{std::move(towary.nabywcy), std::move(uslugi.nabywcy)};
}
