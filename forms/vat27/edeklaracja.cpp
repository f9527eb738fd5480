// The e-declarations of the VAT-27: a group for each buyer, the totals behind them.
#include "forms/zestawienia/edeklaracja.h"

#include "edeclaration/wartosci.h"
#include "forms/vat27/vat27.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/tekst.h"

namespace {

using Sekcja = WersjaZestawienia::Sekcja;

// Position of the first total; the second one follows it.
int pozycjaRazem(const WersjaZestawienia &wersja) {
    // From here on version 1 numbers its positions one higher than version 2: its totals are P_11
    // and P_12, against P_10 and P_11.
    return wersja.numer == 1 ? 11 : 10;
}
// Counted from the first total, so the telephone is P_15 in version 1 and P_14 in version 2; the
// date takes the position after it.
QString pozycjaTelefonu(const WersjaZestawienia &wersja) {
    return QString("P_%1").arg(pozycjaRazem(wersja) + 4);
}
QString pozycjaDaty(const WersjaZestawienia &wersja) {
    return QString("P_%1").arg(pozycjaRazem(wersja) + 5);
}

// The cells of a row: change of data, name, NIP, amount.
void dodajNabywce(EDeklaracjaGrupa &grupa, const QString &litera, const QStringList &wiersz) {
    // The section's letter goes into the position names: a buyer in section C fills P_C1 to P_C4.
    const QString pozycja = "P_" + litera;
    grupa.DodajAtrybut("typ", "G");
    // The mark of a change is written only when it is set; without it the group has no first
    // position.
    if (wiersz[0] == "1")
        grupa.DodajPozycje(pozycja + '1', "1", true);
    grupa.DodajPozycje(pozycja + '2', wiersz[1], true);
    grupa.DodajPozycje(pozycja + '3', Wartosc::PrzygotujNIP(wiersz[2]), true);
    grupa.DodajPozycjeKwote2(pozycja + '4', wartosc(wiersz[3]), true);
}

// Works from the stored year rather than from the open page, so the rows of all the month's sheets
// get in. Each section gives a group for each buyer and then its total. `razem` moves on by one
// with each section, so the sections must stand in the order of their total positions.
void zRokuVat27(const WersjaZestawienia &wersja, EDeklaracja &dokument) {
    const int miesiac = zmienne().Vat27Record;
    int razem = pozycjaRazem(wersja);
    for (const Sekcja &sekcja : wersja.sekcje) {
        double suma = 0;
        for (const QStringList &wiersz :
             wierszeZRoku(wersja, sekcja, miesiac, liczbaArkuszy(wersja, miesiac))) {
            const double kwota = wartosc(wiersz[3]);
            // A name or a NIP alone is enough to make a row a buyer, even with an amount of zero.
            // A row with neither is left out of the total as well, so the total agrees with the
            // groups sent; if it has an amount, a remark says so.
            if (!wiersz[1].isEmpty() || !wiersz[2].isEmpty()) {
                dodajNabywce(dokument.DodajGrupe("Grupa_" + sekcja.litera), sekcja.litera, wiersz);
                suma += kwota;
            } else if (kwota != 0) {
                dokument.aUwagi << QString("W części %1 pominięto kwotę %2, przy której nie podano nabywcy")
                                       .arg(sekcja.litera, STRTRIM(kwota, 2));
            }
        }
        // Written for a section without buyers too, as zero.
        dokument.DodajPozycjeKwote2(QString("P_%1").arg(razem++), suma, true);
    }
    // The telephone and the date stand two and three fields after `kontakt` on the second page:
    // fields 89 and 90 in version 1, 69 and 70 in version 2.
    dokument.DodajPozycje(pozycjaTelefonu(wersja), zRoku(wersja, wersja.kontakt + 2, 2));
    dokument.DodajPozycje(pozycjaDaty(wersja), Wartosc::PrzygotujDate(zRoku(wersja, wersja.kontakt + 3, 2)),
                          true);
}

// The buyers of a section, in their order.
std::vector<const EDeklaracjaGrupa *> nabywcy(const EDeklaracja &dokument, const QString &litera) {
    // Other elements of the document fail the cast and are passed over. The pointers still belong
    // to the document, so the list must not outlive it.
    std::vector<const EDeklaracjaGrupa *> wynik;
    for (const auto &element : dokument.aPozycje)
        if (const auto *grupa = dynamic_cast<const EDeklaracjaGrupa *>(element.get());
            grupa && grupa->cNazwa == "Grupa_" + litera)
            wynik.push_back(grupa);
    return wynik;
}

// The way back from `zRokuVat27`: the cells of each group are read in the order P_C1, P_C2 and so
// on, which is the order of the cells in a row. The totals are not read back.
void doRokuVat27(const WersjaZestawienia &wersja, const EDeklaracja &dokument) {
    for (const Sekcja &sekcja : wersja.sekcje) {
        Wiersze wiersze;
        for (const EDeklaracjaGrupa *grupa : nabywcy(dokument, sekcja.litera)) {
            QStringList &wiersz = wiersze.emplace_back();
            for (int komorka = 1; komorka <= sekcja.komorek; ++komorka)
                wiersz << grupa->wartoscPozycji(QString("P_%1%2").arg(sekcja.litera).arg(komorka));
        }
        // Called for a section without buyers as well, with an empty list.
        wpiszWiersze(wersja, sekcja, zmienne().Vat27Record, wiersze);
    }
    wpiszPole(wersja, wersja.kontakt + 2, dokument.wartoscPozycji(pozycjaTelefonu(wersja)), 2);
    if (!zmienne().FormEdeklaracjaPodpisData.isValid()) // not sent yet
        wpiszPole(wersja, wersja.kontakt + 3,
                  dataPola(QDate::fromString(dokument.wartoscPozycji(pozycjaDaty(wersja)), Qt::ISODate)), 2);
}

// The authority takes no buyer without a NIP.
void sprawdzNabywcow(const EDeklaracja &dokument, EDeklaracjaInterfejs &okno) {
    // Collects the names of buyers, not their NIPs, because the name is what the user can look up
    // when the NIP is empty or wrong.
    QStringList bezNIP;
    for (const QString litera : {"C", "D"})
        for (const EDeklaracjaGrupa *grupa : nabywcy(dokument, litera))
            if (!Wartosc::SprawdzNIP(grupa->wartoscPozycji("P_" + litera + '3')))
                bezNIP << grupa->wartoscPozycji("P_" + litera + '2');
    // The same buyer may stand in both sections, and is to be named once.
    bezNIP.removeDuplicates();
    wymien(okno, "Nabywcy bez prawidłowego NIP", bezNIP);
}

// What both versions share; each then adds its own patterns and the position of the purpose. The
// number ends the class name, as in EDeklaracjaVat27_1.
OpisDokumentu opisDokumentu(int numer) {
    return {.klasa = QString("EDeklaracjaVat27_%1").arg(numer),
            .kodPodatku = "VAT",
            .rodzajZobowiazania = "Z",
            .zRoku = zRokuVat27,
            .doRoku = doRokuVat27,
            .przeglad = sprawdzNabywcow};
}

} // namespace

// Built on the first call and kept, so the reference, whose address the version stores, stays
// good.
const OpisDokumentu &dokumentVat27v1() {
    static const OpisDokumentu dokument = [] {
        const std::vector<std::pair<QString, QString>> przestrzenie{
            {"etd", "/xml/schematy/dziedzinowe/mf/2011/06/21/eD/DefinicjeTypy/"}};
        OpisDokumentu d = opisDokumentu(1);
        d.wzory = {{"VAT-27 (1)", "1-1E", "/wzor/2015/09/04/2565/", przestrzenie},
                   {"VAT27K (1)", "1-1E", "/wzor/2015/09/04/2566/", przestrzenie}};
        // The result is an index into `wzory`: 0 for the monthly pattern, 1 for the quarterly one.
        // The two must keep this order.
        d.wzor = [](bool kwartal) { return size_t(kwartal); };
        d.pozycjaCelu = "P_8";
        d.osobaWTypach = false;
        d.pouczenie =
            "Za podanie nieprawdy lub zatajenie prawdy grozi odpowiedzialność przewidziana w Kodeksie "
            "karnym skarbowym.";
        return d;
    }();
    return dokument;
}

// Has a single pattern, so it sets no function to choose one.
const OpisDokumentu &dokumentVat27v2() {
    static const OpisDokumentu dokument = [] {
        OpisDokumentu d = opisDokumentu(2);
        d.wzory = {{"VAT-27 (2)",
                    "1-0E",
                    "/wzor/2017/01/11/3844/",
                    {{"etd", "/xml/schematy/dziedzinowe/mf/2016/01/25/eD/DefinicjeTypy/"}, {"tns", ""}}}};
        // One lower than in version 1, the same shift as in `pozycjaRazem`.
        d.pozycjaCelu = "P_7";
        return d;
    }();
    return dokument;
}
