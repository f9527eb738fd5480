/*
 * Turns a client's row of texts into a group of positions in an e-declaration, and such a group
 * back into a row. `dodajKlienta` and `klient` have to agree on the endings 'a' to 'd' and on "2"
 * for a set mark, and `grupyKlientow` finds the groups by the name that `nazwaGrupy` gives.
 * Call-off stock follows rules of its own in both directions, as its third cell is a number and no
 * amount.
 */
#include "forms/vatue/klienci.h"

#include "edeclaration/interfejs.h"
#include "host/komunikaty.h"
#include "host/tekst.h"

QString nazwaGrupy(int sekcja) {
    return QString("Grupa%1").arg(sekcja);
}

// Keeps the order of the document. The pointers still belong to it, and hold only as long as its
// groups do.
std::vector<const EDeklaracjaGrupa *> grupyKlientow(const EDeklaracja &dokument, int sekcja) {
    std::vector<const EDeklaracjaGrupa *> grupy;
    for (const auto &element : dokument.aPozycje)
        if (const auto *grupa = dynamic_cast<const EDeklaracjaGrupa *>(element.get());
            grupa && grupa->cNazwa == nazwaGrupy(sekcja))
            grupy.push_back(grupa);
    return grupy;
}

static bool magazyn(const QString &nazwa) {
    return nazwa.startsWith("P_C");
}

// `komorki` must have at least three cells; the fourth, the mark, may be missing.
void dodajKlienta(ZbiorPozycji &grupa, const QString &nazwa, const QStringList &komorki, bool zawszeNumer) {
    const bool znak = komorki.size() > 3 && wartosc(komorki[3]) == 1;
    grupa.DodajPozycje(nazwa + 'a', komorki[0].toUpper(), true);
    grupa.DodajPozycje(nazwa + 'b', komorki[1], true);
    // An amount is written even when it is 0, and a mark that is not set is written as "1".
    if (!magazyn(nazwa)) {
        grupa.DodajPozycje(nazwa + 'c', STRTRIM(wartosc(komorki[2]), 0), true);
        if (komorki.size() > 3)
            grupa.DodajPozycje(nazwa + 'd', znak ? "2" : "1", true);
        return;
    }
    if (znak && !komorki[2].isEmpty())
        NIEPOWODZENIE(
            "Dla informacji o przemieszczeniach towarów w procedurze magazynu typu call-off stock na "
            "terytorium państwa członkowskiego innego niż terytorium kraju można podać albo numer "
            "identyfikacyjny VAT kontrahenta, albo zaznaczyć pole Powrotne przemieszczenie. "
            "Wprowadzenie danych do obydwu pól jest błędne.");
    // With no number and no mark neither 'c' nor 'd' is written, unless `zawszeNumer` asks for an
    // empty 'c'. With the mark alone only 'd' is written.
    if (!komorki[2].isEmpty() || (zawszeNumer && !znak))
        grupa.DodajPozycje(nazwa + 'c', komorki[2], true);
    // Here a missing 'd' stands for no mark, and `klient` reads it as "0".
    if (znak)
        grupa.DodajPozycje(nazwa + 'd', "2", true);
}

QStringList klient(const ZbiorPozycji &grupa, const QString &nazwa, int komorek) {
    const QString trzecia = grupa.wartoscPozycji(nazwa + 'c');
    QStringList komorki = {grupa.wartoscPozycji(nazwa + 'a'), grupa.wartoscPozycji(nazwa + 'b'),
                           magazyn(nazwa) ? trzecia : STRTRIM(wartosc(trzecia))};
    if (komorek > 3) {
        // For call-off stock the number wins: a group with both a number and "2" comes back
        // without the mark.
        const bool znak = grupa.wartoscPozycji(nazwa + 'd') == "2" && (!magazyn(nazwa) || trzecia.isEmpty());
        komorki << (znak ? "1" : "0");
    }
    return komorki;
}

void sprawdzKlientow(const EDeklaracja &dokument, EDeklaracjaInterfejs &okno) {
    for (const auto &[koncowka, czego] : {std::pair('a', "kod kraju"), {'b', "numer identyfikacyjny VAT"}}) {
        const auto ile = std::ranges::count_if(dokument.aPozycje, [&](const auto &element) {
            const auto *grupa = dynamic_cast<const EDeklaracjaGrupa *>(element.get());
            // Counts clients, not positions: a group counts once for each ending. One that has no
            // position with that ending at all is not counted.
            return grupa && std::ranges::any_of(grupa->aPozycje, [&](const auto &czesc) {
                       const auto *pozycja = dynamic_cast<const EDeklaracjaPozycja *>(czesc.get());
                       return pozycja && pozycja->cNazwa.endsWith(koncowka) && pusty(pozycja->cWartosc);
                   });
        });
        if (!ile)
            continue;
        okno.NowyWierszPola();
        okno.DodajPole(
            20, 450,
            QString("Nie wszystkie wypełnione pozycje posiadają %1 (%2 pozycji)").arg(czego).arg(ile), false);
    }
}
