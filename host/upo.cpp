/*
 * Takes the XML text of a receipt, finds its "Potwierdzenie" element at any depth and either picks
 * out the reference number or turns the whole element into a two-column printout. Both public
 * functions parse the text for themselves and share no state. A text that can't be parsed leaves
 * the document empty, so the number comes out empty and the printout has no rows.
 */
#include "host/upo.h"

#include "host/eksport.h"
#include "host/tekst.h"
#include "host/wydruk.h"
#include "host/xml.h"

namespace {

// Expects a name without its prefix. An element that isn't in the table is labelled with its own
// name, so unknown fields are still printed.
QString podpisPola(const QString &element) {
    static const std::pair<const char *, const char *> podpisy[] = {
        {"NazwaPodmiotuPrzyjmujacego", "Podmiot przyjmujący"},
        {"NumerReferencyjny", "Numer referencyjny"},
        {"DataWplyniecia", "Data wpłynięcia"},
        {"SkrotDokumentu", "Skrót dokumentu"},
        {"SkrotZlozonejStruktury", "Skrót złożonej struktury"},
        {"NazwaStrukturyLogicznejDokumentu", "Struktura dokumentu"},
        {"KodUrzedu", "Kod urzędu"},
        {"StempelCzasu", "Stempel czasu"},
    };
    for (const auto &[nazwa, podpis] : podpisy)
        if (element == nazwa)
            return podpis;
    return element;
}

// Goes down to the elements without children, in document order; only those with some text give a
// row. "etd:KodUrzedu" holding "1471" becomes "Kod urzędu:" and "1471".
void dopiszPola(Wydruk &wydruk, const XMLOBJECT &element) {
    if (!element.dzieci.empty())
        for (const XMLOBJECT &dziecko : element.dzieci)
            dopiszPola(wydruk, dziecko);
    else if (!pusty(element.Inner))
        wydruk.wiersze.push_back({podpisPola(element.nazwa.section(':', -1)) + ":", element.Inner.trimmed()});
}

} // namespace

QString numerReferencyjnyUpo(const QString &upo) {
    XMLDOCUMENT dokument;
    dokument.load(upo);
    const XMLOBJECT *element = dokument.findSingleNode("Potwierdzenie");
    // The number is looked for directly under "Potwierdzenie", with prefixes ignored.
    return element ? element->selectTextValue("NumerReferencyjny", true).trimmed() : QString();
}

void DRUKUJUPO(const QString &upo, const QString &nazwa) {
    // The widths give labels 30% and values 70% of the sheet; with both headings empty no heading
    // row is drawn.
    Wydruk wydruk{"Urzędowe poświadczenie odbioru (UPO)", {{"", 3}, {"", 7}}, {{"E-Deklaracja:", nazwa}}};
    XMLDOCUMENT dokument;
    dokument.load(upo);
    if (const XMLOBJECT *element = dokument.findSingleNode("Potwierdzenie"))
        dopiszPola(wydruk, *element);
    wydruk.drukuj();
}

static const Eksport eksport[] = {{"DRUKUJUPO", DRUKUJUPO}};
