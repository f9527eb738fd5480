// The e-declarations of the VAT-UE.
#include "forms/zestawienia/edeklaracja.h"
#include "forms/vatue/klienci.h"
#include "forms/vatue/vatue.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/tekst.h"
#include "host/zmienne.h"

namespace {

QString typy(const char *wydanie) {
    return QString("/xml/schematy/dziedzinowe/mf/%1/eD/DefinicjeTypy/").arg(wydanie);
}
QString kraje(const char *wydanie) {
    return QString("/xml/schematy/dziedzinowe/mf/%1/eD/KodyUE/").arg(wydanie);
}

// Does a row go into the document? Later versions file what lacks something, too, and the review tells.
bool skladany(int wersja, const QStringList &wiersz) {
    if (wersja == 3)
        return !wiersz[0].isEmpty() && !wiersz[1].isEmpty();
    if (!wiersz[0].isEmpty() || !wiersz[1].isEmpty())
        return true;
    return wersja == 5 && (wartosc(wiersz[2]) != 0 || wartosc(wiersz.value(3)) == 1);
}

void zRoku(const WersjaZestawienia &wersja, EDeklaracja &dokument) {
    for (const WersjaZestawienia::Sekcja &sekcja : wersja.sekcje)
        for (const QStringList &wiersz :
             wierszeZRoku(wersja, sekcja, zmienne().VatUERecord, wersja.najwiecejArkuszy()))
            if (skladany(wersja.numer, wiersz))
                dodajKlienta(dokument.DodajGrupe(QString("Grupa%1").arg(sekcja.grupa)), "P_" + sekcja.litera,
                             wiersz);
}

void doRoku(const WersjaZestawienia &wersja, const EDeklaracja &dokument) {
    for (const WersjaZestawienia::Sekcja &sekcja : wersja.sekcje) {
        Wiersze wiersze;
        for (const auto &element : dokument.aPozycje)
            if (const auto *grupa = dynamic_cast<const EDeklaracjaGrupa *>(element.get());
                grupa && grupa->cNazwa == QString("Grupa%1").arg(sekcja.grupa))
                wiersze.push_back(klient(*grupa, "P_" + sekcja.litera, sekcja.komorek));
        wpiszWiersze(wersja, sekcja, zmienne().VatUERecord, wiersze);
    }
}

} // namespace

const OpisDokumentu &dokumentVatUE4() {
    static const OpisDokumentu dokument{
        .klasa = "EDeklaracjaVatUEv4",
        .wzory = {{"VAT-UE (4)",
                   "1-0E",
                   "/wzor/2017/01/11/3846/",
                   {{"etd", typy("2016/01/25")}, {"kue", kraje("2013/05/23")}}}},
        .zCelem = false,
        .zRoku = zRoku,
        .doRoku = doRoku,
        .przeglad = sprawdzKlientow,
    };
    return dokument;
}

const OpisDokumentu &dokumentVatUE5() {
    static const OpisDokumentu dokument{
        .klasa = "EDeklaracjaVatUEv5",
        .wzory = {{"VAT-UE (5)",
                   "1-0E",
                   "/wzor/2020/07/03/9690/",
                   {{"etd", typy("2020/03/11")}, {"kue", kraje("2013/05/23")}}},
                  {"VAT-UE (5)",
                   "2-0E",
                   "/wzor/2021/01/12/10293/",
                   {{"etd", typy("2020/03/11")}, {"kue", kraje("2021/01/04")}}}},
        .wzor = [] { return size_t(host().RokKsiegowy > 2020); },
        .zCelem = false,
        .zRoku = zRoku,
        .doRoku = doRoku,
        .przeglad = sprawdzKlientow,
    };
    return dokument;
}
