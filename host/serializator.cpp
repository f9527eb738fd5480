/*
 * Writes an object as XML and builds it again. `zObiektu` stores the class name on an element and
 * lets the object's `skladniki` write the members below it; `naObiekt` takes that name to the
 * registry for a new object, which the same `skladniki` then fills. Objects inside objects go the
 * same way, one level deeper.
 */
#include "host/serializator.h"

#include <map>

namespace {
// Reading builds levels 0 to 39; anything deeper becomes null, which bounds the recursion whatever
// the text holds.
constexpr int najglebiej = 40;
const QString korzen = "ZapisanyObiekt"; // no official document begins so

// Made at first use, because static `Klasa` objects may register before the statics of this file
// exist.
std::map<QString, Klasy::Fabryka> &fabryki() {
    static std::map<QString, Klasy::Fabryka> wszystkie;
    return wszystkie;
}

bool zwykly(const QString &tekst) {
    return std::all_of(tekst.begin(), tekst.end(), [](QChar z) {
        return z >= u' ' ? z.unicode() < 0xFFFE : z == u'\r' || z == u'\n' || z == u'\t';
    });
}
} // namespace

void Klasy::dodaj(const QString &nazwa, Fabryka fabryka) {
    // The lambda needs its copy of `fabryka` before the next line moves it away.
    Eksporty::dodaj(nazwa, [fabryka](QVariantList &) { return QVariant::fromValue(fabryka()); });
    fabryki()[nazwa] = std::move(fabryka);
}

std::shared_ptr<Obiekt> Klasy::nowy(const QString &nazwa) {
    const auto ta = fabryki().find(nazwa);
    return ta == fabryki().end() ? nullptr : ta->second();
}

// A text comes back as it was, whatever characters somebody pasted into it.
void Serializacja::zapisz(XMLOBJECT &e, const QString &v) {
    e.Inner = zwykly(v) ? v : QString::fromLatin1(v.toUtf8().toBase64());
    if (!zwykly(v))
        e.setAtribute("zapis", "base64");
}
void Serializacja::odczytaj(const XMLOBJECT &e, QString &v) {
    v = e.atrybut("zapis") == "base64" ? QString::fromUtf8(QByteArray::fromBase64(e.Inner.toLatin1()))
                                       : e.Inner;
}

void Serializacja::zapiszObiekt(XMLOBJECT &e, Obiekt &obiekt) {
    e.setAtribute("klasa", obiekt.klasa());
    Serializacja wnetrze(e, glebokosc + 1);
    obiekt.skladniki(wnetrze);
}

std::shared_ptr<Obiekt> Serializacja::odczytajObiekt(const XMLOBJECT &e) {
    const std::shared_ptr<Obiekt> obiekt = glebokosc < najglebiej ? Klasy::nowy(e.atrybut("klasa")) : nullptr;
    if (!obiekt)
        return nullptr;
    Serializacja wnetrze(e, glebokosc + 1);
    obiekt->skladniki(wnetrze);
    // Inner objects are finished during `skladniki`, so their `PoDeserializacji` has run before
    // that of the outer one.
    obiekt->PoDeserializacji();
    return obiekt;
}

QString Serializacja::zObiektu(Obiekt &obiekt) {
    XMLDOCUMENT dokument;
    XMLOBJECT &element = dokument.GetRootElement().addChild(korzen);
    Serializacja(element, 0).zapiszObiekt(element, obiekt);
    return dokument.Save();
}

std::shared_ptr<Obiekt> Serializacja::naObiekt(const QString &tekst) {
    XMLDOCUMENT dokument;
    if (!dokument.load(tekst))
        return nullptr;
    const XMLOBJECT *element = dokument.selectSingleNode('/' + korzen);
    return element ? Serializacja(*element, 0).odczytajObiekt(*element) : nullptr;
}
