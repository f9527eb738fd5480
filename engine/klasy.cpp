// The classes of pages, fields and position maps under their exported names: each gives the host a new
// object, the same that the module's own forms are made of. Points and sizes come as {x, y}.
#include "engine/mapa.h"
#include "host/eksport.h"

namespace {

// A missing element counts as 0, because value() past the end gives an empty variant: {12} becomes
// the point (12, 0) and an empty list (0, 0). Extra elements are ignored.
QPointF punkt(const QVariantList &para) {
    return {para.value(0).toDouble(), para.value(1).toDouble()};
}
QSizeF rozmiar(const QVariantList &para) {
    return {para.value(0).toDouble(), para.value(1).toDouble()};
}
// Keeps "not given" apart from "given as zeros": no list stays nullopt, while an empty list is
// still a value and goes through zamien.
template <class F> auto gdyJest(const std::optional<QVariantList> &para, F zamien) {
    return para ? std::optional(zamien(*para)) : std::nullopt;
}

// An option is a text, or a code with a text.
std::vector<Opcja> opcjeZ(const QVariantList &lista) {
    // The result keeps the order and number of the list. Only an element that is itself a list of
    // exactly two becomes a code with a text; whatever else comes is taken as a text and its code
    // stays unset.
    std::vector<Opcja> opcje;
    for (const QVariant &opcja : lista)
        if (const QVariantList para = opcja.toList(); para.size() == 2)
            opcje.push_back({para[0].toInt(), para[1].toString()});
        else
            opcje.push_back({{}, opcja.toString()});
    return opcje;
}

std::shared_ptr<Formularz> nowaStrona(int ilePol, double pX, double pY, double wX, double wY,
                                      GrupaZakladek *Z, Zakladka *Zz) {
    return std::make_shared<Formularz>(ilePol, pX, pY, wX, wY, Z, Zz);
}

// Optional arguments that the host leaves out fall back to the defaults of BudowaPola, while _pos
// and _size are passed on as absent.
CPole nowePole(QVariantList pos, QVariantList size, std::optional<QVariantList> _pos,
               std::optional<QVariantList> _size, QString tresc, int typ, std::optional<double> dl, bool pola,
               std::optional<bool> editable, int sumator, bool zerowpis, std::optional<int> ilMPprzecinku,
               QVariantList opcje, Kolor kolorTla, std::optional<bool> opcjeDzielLinie) {
    // A default-built description serves as the one source of defaults, so they aren't repeated
    // here. value_or looks at presence and not at the value: an explicit false for editable stays
    // false, and 0 for dl stays 0.
    const BudowaPola zwykle;
    return CPole({.pos = punkt(pos),
                  .size = rozmiar(size),
                  ._pos = gdyJest(_pos, punkt),
                  ._size = gdyJest(_size, rozmiar),
                  .tresc = tresc,
                  .typ = typ,
                  .dl = dl.value_or(zwykle.dl),
                  .pola = pola,
                  .editable = editable.value_or(zwykle.editable),
                  .sumator = sumator,
                  .zerowpis = zerowpis,
                  .ilMPprzecinku = ilMPprzecinku.value_or(zwykle.ilMPprzecinku),
                  .opcje = opcjeZ(opcje),
                  .kolorTla = kolorTla,
                  .opcjeDzielLinie = opcjeDzielLinie.value_or(zwykle.opcjeDzielLinie)});
}

CPole poleNIP(QVariantList pos, QVariantList size, std::optional<QVariantList> _pos,
              std::optional<QVariantList> _size) {
    return CPoleNIP(punkt(pos), rozmiar(size), gdyJest(_pos, punkt), gdyJest(_size, rozmiar));
}
// Without dl the field takes 100.
CPole poleTekst(QVariantList pos, QVariantList size, std::optional<int> dl) {
    return CPoleTekst(punkt(pos), rozmiar(size), dl.value_or(100));
}
// The field's maker is a template argument, so each instance is an ordinary function with the same
// two parameters and can stand in the table below.
template <CPole (*pole)(QPointF, QSizeF)> CPole zwyklePole(QVariantList pos, QVariantList size) {
    return pole(punkt(pos), rozmiar(size));
}

std::shared_ptr<FormMapa> nowaMapa() {
    return std::make_shared<FormMapa>();
}
// The element keeps only the page's address and doesn't hold the page alive, so whoever made the
// page must keep it as long as the element is used.
FormMapa::Element elementMapy(Formularz &strona, int pole) {
    return {&strona, pole};
}

// A page made so goes wherever an exported function takes one.
const bool stronaJakoArgument = QMetaType::registerConverter<std::shared_ptr<Formularz>, Formularz *>(
    [](const std::shared_ptr<Formularz> &strona) { return strona.get(); });

const Eksport eksport[] = {
    {"FORMULARZ", nowaStrona},
    {"CPOLE", nowePole},
    {"CPOLEDATY", zwyklePole<CPoleDaty>},
    {"CPOLENIP", poleNIP},
    {"CPOLETEKST", poleTekst},
    {"CPOLEZLOTOWKI", zwyklePole<CPoleZlotowki>},
    {"CPOLELICZBYCALKOWITEJ", zwyklePole<CPoleLiczbyCalkowitej>},
    {"FORMMAPA", nowaMapa},
    {"FORMMAPAELEMENT", elementMapy},
};

} // namespace
