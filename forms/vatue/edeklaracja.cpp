// The e-declarations of the VAT-UE.
#include "forms/zestawienia/edeklaracja.h"
#include "forms/vatue/klienci.h"
#include "forms/vatue/vatue.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/tekst.h"
#include "host/zmienne.h"

// Both days become part of a path, so they are written with slashes, as "2016/01/25". Types and
// country codes have separate days because their editions change apart: both patterns of VAT-UE
// (5) share the types and differ in the codes.
std::vector<std::pair<QString, QString>> przestrzenieUE(const char *typy, const char *kraje) {
    return {{"etd", QString("/xml/schematy/dziedzinowe/mf/%1/eD/DefinicjeTypy/").arg(typy)},
            {"kue", QString("/xml/schematy/dziedzinowe/mf/%1/eD/KodyUE/").arg(kraje)}};
}

namespace {

// What lacks a country or a number is filed, too, and the review tells.
bool wypelniony(const WersjaZestawienia::Sekcja &sekcja, const QStringList &wiersz) {
    // The third cell of call-off stock is a client's number, so any text in it counts. Elsewhere
    // it is an amount, and one of 0 counts as nothing.
    const bool trzecia = sekcja.litera == "C" ? !wiersz[2].isEmpty() : wartosc(wiersz[2]) != 0;
    // Services have three cells a row. `value(3)` gives them an empty text where `wiersz[3]` would
    // reach past the end.
    return !wiersz[0].isEmpty() || !wiersz[1].isEmpty() || trzecia || wartosc(wiersz.value(3)) == 1;
}

// Takes the rows of the current month from all its sheets, and makes a group of each one that says
// something. Blank rows of the form thus never become clients in the document.
void zRoku(const WersjaZestawienia &wersja, EDeklaracja &dokument) {
    const int miesiac = zmienne().VatUERecord;
    for (const WersjaZestawienia::Sekcja &sekcja : wersja.sekcje) {
        for (const QStringList &wiersz :
             wierszeZRoku(wersja, sekcja, miesiac, liczbaArkuszy(wersja, sekcja, miesiac)))
            if (wypelniony(sekcja, wiersz))
                dodajKlienta(dokument.DodajGrupe(nazwaGrupy(sekcja.grupa)), "P_" + sekcja.litera, wiersz);
    }
}

// The way back from `zRoku`. A section without groups is written as well, with an empty list.
void doRoku(const WersjaZestawienia &wersja, const EDeklaracja &dokument) {
    for (const WersjaZestawienia::Sekcja &sekcja : wersja.sekcje) {
        Wiersze wiersze;
        for (const EDeklaracjaGrupa *grupa : grupyKlientow(dokument, sekcja.grupa))
            wiersze.push_back(klient(*grupa, "P_" + sekcja.litera, sekcja.komorek));
        wpiszWiersze(wersja, sekcja, zmienne().VatUERecord, wiersze);
    }
}

// Needs only the first three cells, so the mark is not asked for.
void przeglad(const EDeklaracja &dokument, EDeklaracjaInterfejs &okno) {
    sprawdzKlientow(dokument, okno);
    QStringList niepelne;
    for (int sekcja = 1; sekcja <= 4; ++sekcja)
        for (const EDeklaracjaGrupa *grupa : grupyKlientow(dokument, sekcja)) {
            // Section 1 gives "P_D" and, below, part C of the form; section 4 gives "P_C" and part
            // F. The letter in a position's name is therefore not the letter of the part.
            QStringList teksty = klient(*grupa, QString("P_") + "DNUC"[sekcja - 1], 3);
            if (teksty[0].isEmpty() || teksty[1].isEmpty()) {
                // Without the empty texts the joined line has no stray commas: a client with only
                // the number 123 and the amount 50 is told as "123, 50".
                teksty.removeAll(QString());
                niepelne << QString("część %1: %2").arg(QChar('B' + sekcja)).arg(teksty.join(", "));
            }
        }
    wymien(okno, "Są to wiersze", niepelne);
}

} // namespace

// Like its siblings it is built at the first call, so other static objects can take its address
// whatever the order in which files are initialised.
const OpisDokumentu &dokumentVatUE3() {
    static const OpisDokumentu dokument{
        .klasa = "EDeklaracjaVatUEv3",
        .wzory = {{"VAT-UE (3)", "1-0E", "/wzor/2013/06/18/1215/",
                   przestrzenieUE("2011/06/21", "2013/05/23")}},
        .zCelem = false,
        .pouczenie =
            "Za podanie nieprawdy lub zatajenie prawdy grozi odpowiedzialność przewidziana w Kodeksie "
            "karnym skarbowym.",
        .podgladWStyczniu = true,
        .zRoku = zRoku,
        .doRoku = doRoku,
        .przeglad = przeglad,
    };
    return dokument;
}

const OpisDokumentu &dokumentVatUE4() {
    static const OpisDokumentu dokument{
        .klasa = "EDeklaracjaVatUEv4",
        .wzory = {{"VAT-UE (4)", "1-0E", "/wzor/2017/01/11/3846/",
                   przestrzenieUE("2016/01/25", "2013/05/23")}},
        .zCelem = false,
        .zRoku = zRoku,
        .doRoku = doRoku,
        .przeglad = przeglad,
    };
    return dokument;
}

// The year of the books picks the pattern by its index: 2020 gives 0, the "1-0E", and 2021 gives
// 1, the "2-0E".
const OpisDokumentu &dokumentVatUE5() {
    static const OpisDokumentu dokument{
        .klasa = "EDeklaracjaVatUEv5",
        .wzory = {{"VAT-UE (5)", "1-0E", "/wzor/2020/07/03/9690/",
                   przestrzenieUE("2020/03/11", "2013/05/23")},
                  {"VAT-UE (5)", "2-0E", "/wzor/2021/01/12/10293/",
                   przestrzenieUE("2020/03/11", "2021/01/04")}},
        .wzor = [](bool) { return size_t(biezaceKsiegi().RokKsiegowy > 2020); },
        .zCelem = false,
        .zRoku = zRoku,
        .doRoku = doRoku,
        .przeglad = przeglad,
    };
    return dokument;
}
