// Collects the bad debts of the sales register into the VAT-ZD notices of a return's period: one row an
// unpaid invoice.
#include "forms/vat/vatzd.h"

#include "engine/okno.h"
#include "host/eksport.h"
#include "host/ewidencja.h"
#include "host/komunikaty.h"
#include "host/kontrahent.h"
#include "host/stawkivat.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QFileInfo>

namespace {

// The invoice that was not paid may be years old. The search ends where the company's books begin. Purchases
// taxed as sales bear the numbers of others, so they are left out.
void znajdzFakture(ZlyDlug &dlug, QString &blad) {
    // Goes back a year at a time from the open books and stops at the first year without a folder,
    // so a gap in the years ends the search too. When nothing is found both dates stay invalid and
    // are later written as empty text.
    for (int rok = biezaceKsiegi().RokKsiegowy;; --rok) {
        if (!QFileInfo(sciezka(biezaceKsiegi().KatalogKorzenia, QString::number(rok))).isDir())
            return;
        // Rows marked as bad debts carry the same invoice number, so they are excluded, or the
        // correction could be found in place of the invoice. A null mark counts as not marked.
        const EwidencjaVat faktura(EwidencjaVat::Sprzedaz, PIERWSZYDZIENROKU(rok), OSTATNIDZIENROKU(rok),
                                   "REJESTR = 1 AND NUMER_DOK = ? AND NOT coalesce(ZLY_DLUG, 0)",
                                   {dlug.faktura});
        // An error does not end the search; it is kept in blad and makes zleDlugi give up at the
        // end.
        if (!faktura.blad().isEmpty())
            blad = faktura.blad();
        if (!faktura.koniec()) {
            dlug.wystawiona = faktura.data("DATA");
            dlug.termin = faktura.data("TERMIN_P");
            return;
        }
    }
}

// Returns all of the debts or, after a message, nothing at all, so a caller can tell an empty
// register from one that could not be read.
std::optional<std::vector<ZlyDlug>> zleDlugi(QDate pierwszyDzien, QDate ostatniDzien) {
    std::vector<ZlyDlug> dlugi;
    QString blad;
    EwidencjaVat wiersz(EwidencjaVat::Sprzedaz, pierwszyDzien, ostatniDzien, "ZLY_DLUG AND BRUTTO < 0");
    for (; !wiersz.koniec(); wiersz.nastepny()) {
        const Kontrahent dluznik = KONTRAHENT(wiersz.tekst("NAZWA_SKR"));
        ZlyDlug dlug{.nazwa = QString(dluznik.nazwa).replace('#', ' '),
                     .NIP = VATZDPOPRAWNIP(dluznik.nip),
                     .faktura = wiersz.tekst("NUMER_DOK"),
                     .netto = STAWKIVAT::FieldTotalNetto(wiersz),
                     .vat = STAWKIVAT::FieldTotalVat(wiersz)};
        // The dates are filled in before the comparison below, so both sides of it are complete.
        znajdzFakture(dlug, blad);
        // An invoice may take several register rows, for instance one for each correction; they
        // are added up into a single row of the notice. The sums keep the register's minus sign.
        const auto ta =
            std::find_if(dlugi.begin(), dlugi.end(), [&](const ZlyDlug &d) { return d.taSamaFaktura(dlug); });
        if (ta == dlugi.end()) {
            dlugi.push_back(dlug);
        } else {
            ta->netto += dlug.netto;
            ta->vat += dlug.vat;
        }
    }
    // Reading may also have stopped early because of an error, which shows only after the loop. An
    // error met earlier is kept.
    if (blad.isEmpty())
        blad = wiersz.blad();
    if (blad.isEmpty())
        return dlugi;
    NIEPOWODZENIE("Nie można wypełnić VAT-ZD danymi z ewidencji VAT.\r\n" + blad);
    return {};
}

} // namespace

QString VATZDPOPRAWNIP(const QString &nip) {
    // Removes "pl" wherever it stands, so "PL 123" becomes "123". Any other letters come back in
    // lower case.
    return nip.toLower().remove("pl").trimmed();
}

// Writes the rows into the year given and returns how many notices they take, or nothing when the
// register could not be read; in that case the year is untouched.
std::optional<int> zbierzZleDlugi(const WersjaVat &wersja, int okres, QDate pierwszyDzien, QDate ostatniDzien,
                                  Wartosci &rok) {
    auto odczytane = zleDlugi(pierwszyDzien, ostatniDzien);
    if (!odczytane)
        return {};
    std::vector<ZlyDlug> &dlugi = *odczytane;
    constexpr size_t miejsc = size_t(najwiecejVatZD) * wierszyVatZD;
    // Too many invoices are no failure: the user is told how many were left out and the first ones
    // are still written.
    if (dlugi.size() > miejsc) {
        NIEPOWODZENIE(QString("Załączniki VAT-ZD mieszczą %1 faktur. Nie wpisano %2 następnych.")
                          .arg(miejsc)
                          .arg(dlugi.size() - miejsc));
        dlugi.resize(miejsc);
    }
    // Rounds up: at 8 rows a notice, 9 invoices give (9 + 7) / 8 = 2. Without invoices it is 0 and
    // nothing is written.
    const int ile = int(dlugi.size() + wierszyVatZD - 1) / wierszyVatZD;
    dlugi.resize(size_t(ile) * wierszyVatZD); // the rest of the last notice is emptied
    const auto data = [](QDate d) { return d.isValid() ? FORMULARZDTODF(d) : QString(); };
    for (int i = 0; i < int(dlugi.size()); ++i) {
        const ZlyDlug &d = dlugi[size_t(i)];
        // Marks the padding rows, whose amounts must be empty rather than zero.
        const bool pusty = d.faktura.isEmpty() && d.nazwa.isEmpty();
        int miejsce = wierszVatZD(wersja, okres, i / wierszyVatZD + 1, i % wierszyVatZD + 1);
        // The order is that of the slots, which the e-declaration reads back as offsets 0 to 6.
        // The register holds bad debts below zero and the notice shows them above, hence the
        // minus: -100 becomes 100.
        for (const QString &tekst :
             {d.nazwa, d.NIP, d.faktura, data(d.wystawiona), data(d.termin),
              pusty ? QString() : STRTRIM(-d.netto, 2), pusty ? QString() : STRTRIM(-d.vat, 2)})
            rok[miejsce++] = tekst;
    }
    return ile;
}

// A collector for the return whose notices are open: period, first and last day; gives the number of notices.
static std::function<int(int, QDate, QDate)> zbieracz() {
    // The return is looked up at each call, not when the collector is made, so it follows a later
    // change. No return, no year, a period out of range and a failed reading all give 0.
    return [](int okres, QDate pierwszyDzien, QDate ostatniDzien) {
        const auto [glowna, rok] = rokGlownejVatZD();
        return rok && okres >= 1 && okres <= glowna->rodzina->okresy
                   ? zbierzZleDlugi(*glowna, okres, pierwszyDzien, ostatniDzien, *rok).value_or(0)
                   : 0;
    };
}

static const Eksport eksport[] = {
    {"VATZDPOPRAWNIP", VATZDPOPRAWNIP},
    {"STWORZAKTUALIZATORVATZD", zbieracz},
    {"VATZDWERSJA2013AKTUALIZATOR", zbieracz},
    {"VATZDWERSJA2013AKTUALIZATORWPIS", +[] { return ZlyDlug(); }},
};
