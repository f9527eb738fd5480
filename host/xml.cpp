/*
 * Turns XML text into a tree of XMLOBJECT and back. For reading, czytajXml has libxml2 parse the
 * text and przepisz copies the result, after which the libxml2 tree is freed; writing goes through
 * zapisz and dopisz alone. Path searches share idz, while findSingleNode walks the whole tree. The
 * document's `korzen` is a nameless holder above the top element, so paths begin with that
 * element's name. schemaValidate writes the tree out and parses it again, which makes real
 * namespaces of those that were set as plain attributes.
 */
#include "host/xml.h"

#include "host/tekst.h"

#include <QFileInfo>

#include <libxml/parser.h>
#include <libxml/parserInternals.h>
#include <libxml/xmlschemas.h>

namespace {

// 64 MiB, which also fits the int that xmlReadMemory takes for the size.
constexpr int najwiecejBajtow = 64 << 20;
// The top element has depth 0, so 201 levels pass and the next one makes the whole document
// refused. The limit also bounds the recursion of the functions that later walk a loaded tree.
constexpr int najglebiej = 200;
constexpr int najwiecejAtrybutow = 2000;

// Makes a libxml2 free function part of a unique_ptr's type, so that each pointer releases its
// object with the function that belongs to it.
template <auto zwolnij> struct Zwalniacz {
    template <class T> void operator()(T *co) const { zwolnij(co); }
};

// "etd:NIP" gives "NIP"; a name without a colon stays whole.
QString lokalna(const QString &nazwa) {
    return nazwa.section(':', -1);
}

QString polskie(const xmlChar *tekst) {
    return QString::fromUtf8(reinterpret_cast<const char *>(tekst));
}

// Every attribute of an element is compared with all others: a hundred thousand of them would take half a
// minute. Between two signs "<" stands one tag at most.
bool zaDuzoAtrybutow(const QByteArray &tekst) {
    // Signs "=" in the text after a tag count as well, up to the next "<". Exactly 2000 still
    // pass.
    int ile = 0;
    return std::any_of(tekst.begin(), tekst.end(), [&ile](char znak) {
        ile = znak == '<' ? 0 : ile + int(znak == '=');
        return ile > najwiecejAtrybutow;
    });
}

// A default namespace has no prefix, so its elements keep their bare names.
QString pelnaNazwa(const xmlChar *nazwa, const xmlNs *przestrzen) {
    return przestrzen && przestrzen->prefix ? polskie(przestrzen->prefix) + ':' + polskie(nazwa)
                                            : polskie(nazwa);
}

// Copies a node and all below it. On false the copy is incomplete, and the caller has to throw it
// away.
bool przepisz(const xmlNode *z, XMLOBJECT &na, int glebokosc) {
    if (glebokosc > najglebiej)
        return false;
    na.nazwa = pelnaNazwa(z->name, z->ns);
    // libxml2 keeps namespace declarations apart from attributes; they are added as "xmlns"
    // attributes so that Save writes them again.
    for (const xmlNs *ns = z->nsDef; ns; ns = ns->next)
        na.atrybuty.emplace_back(ns->prefix ? "xmlns:" + polskie(ns->prefix) : QString("xmlns"),
                                 polskie(ns->href));
    for (const xmlAttr *a = z->properties; a; a = a->next)
        na.atrybuty.emplace_back(pelnaNazwa(a->name, a->ns),
                                 a->children ? polskie(a->children->content) : QString());
    // Only elements and text are taken. A comment between two pieces of text vanishes and the
    // pieces join: "12", a comment and "34" give "1234".
    for (const xmlNode *d = z->children; d; d = d->next)
        if (d->type == XML_ELEMENT_NODE) {
            if (!przepisz(d, na.dzieci.emplace_back(), glebokosc + 1))
                return false;
        } else if (d->type == XML_TEXT_NODE || d->type == XML_CDATA_SECTION_NODE)
            na.Inner += polskie(d->content);
    // Text beside child elements, such as indentation, is dropped: an element has either children
    // or text.
    if (!na.dzieci.empty())
        na.Inner.clear();
    return true;
}

// Characters that XML has no way to hold are dropped; line ends keep their kind.
void dopisz(QString &cel, const QString &tekst, bool atrybut) {
    for (const QChar znak : tekst)
        switch (znak.unicode()) {
        case '&':
            cel += "&amp;";
            break;
        case '<':
            cel += "&lt;";
            break;
        case '>':
            cel += "&gt;";
            break;
        case '"':
            cel += atrybut ? QString("&quot;") : QString('"');
            break;
        // Written as a reference because a parser turns a bare "\r" into "\n".
        case '\r':
            cel += "&#13;";
            break;
        // Inside an attribute a parser would read these as blanks; in text they survive as they
        // are.
        case '\n':
        case '\t':
            cel += atrybut ? QString("&#%1;").arg(znak.unicode()) : QString(znak);
            break;
        default:
            // Characters beyond the basic plane come as two surrogates, each below 0xFFFE, so both
            // halves pass.
            if (znak.unicode() >= 32 && znak.unicode() < 0xFFFE)
                cel += znak;
        }
}

// Adds no indentation or line ends of its own, so the text of elements isn't changed by saving.
void zapisz(const XMLOBJECT &element, QString &cel) {
    cel += '<' + element.nazwa;
    for (const auto &[nazwa, wartosc] : element.atrybuty) {
        cel += ' ' + nazwa + "=\"";
        dopisz(cel, wartosc, true);
        cel += '"';
    }
    if (element.dzieci.empty() && element.Inner.isEmpty()) {
        cel += "/>";
        return;
    }
    cel += '>';
    dopisz(cel, element.Inner, false);
    for (const XMLOBJECT &dziecko : element.dzieci)
        zapisz(dziecko, cel);
    cel += "</" + element.nazwa + '>';
}

// Each step takes the first child of that name and never returns to try a later one. Empty parts
// are skipped, so a leading "/" changes nothing and an empty path gives the starting element
// itself.
const XMLOBJECT *idz(const XMLOBJECT *od, const QString &sciezkaElementu, bool lokalnie) {
    for (const QString &krok : sciezkaElementu.split('/', Qt::SkipEmptyParts)) {
        const auto ten = std::find_if(od->dzieci.begin(), od->dzieci.end(), [&](const XMLOBJECT &d) {
            return lokalnie ? lokalna(d.nazwa) == lokalna(krok) : d.nazwa == krok;
        });
        if (ten == od->dzieci.end())
            return nullptr;
        od = &*ten;
    }
    return od;
}

// Schemas name the ones they are built on by network addresses; those files lie beside them.
QString folderSchematow;
// Keeps only the last part of the address: "schematy/typy.xsd" is looked for as "typy.xsd" in
// `folderSchematow`. When it isn't there the null makes loading fail instead of reaching for the
// network.
xmlParserInputPtr zFolderu(const char *adres, const char *, xmlParserCtxtPtr kontekst) {
    const QString nazwa = QString::fromUtf8(adres ? adres : "").section('/', -1);
    const QString plik = sciezka(folderSchematow, nazwa);
    return QFileInfo::exists(plik) ? xmlNewInputFromFile(kontekst, plik.toUtf8().constData()) : nullptr;
}

// Collects what the schema check has to say.
void zbieraj(void *cel, const char *wzor, ...) {
    // A message longer than 1023 bytes is cut.
    char linia[1024];
    va_list argumenty;
    va_start(argumenty, wzor);
    std::vsnprintf(linia, sizeof linia, wzor, argumenty);
    va_end(argumenty);
    if (cel)
        *static_cast<QString *>(cel) += QString::fromUtf8(linia);
}

} // namespace

DokumentXml czytajXml(const QByteArray &tekst, const char *kodowanie) {
    DokumentXml dokument(nullptr, xmlFreeDoc);
    // Both checks come before parsing, since the parsing is what they are meant to keep short.
    if (tekst.size() > najwiecejBajtow || zaDuzoAtrybutow(tekst))
        return dokument;
    // Malformed text gives null. CDATA sections come out as ordinary text, and without
    // XML_PARSE_HUGE the limits of libxml2 itself stay in force.
    dokument.reset(
        xmlReadMemory(tekst.constData(), int(tekst.size()), nullptr, kodowanie,
                      XML_PARSE_NONET | XML_PARSE_NOERROR | XML_PARSE_NOWARNING | XML_PARSE_NOCDATA));
    // Without a document type there are no entities but the five of XML itself.
    if (dokument && (dokument->intSubset || dokument->extSubset || !xmlDocGetRootElement(dokument.get())))
        dokument.reset();
    return dokument;
}

// New attributes go to the end, and Save writes them in that order. Returns the element, so calls
// can be chained.
XMLOBJECT &XMLOBJECT::setAtribute(const QString &ktory, const QString &wartosc) {
    const auto ten =
        std::find_if(atrybuty.begin(), atrybuty.end(), [&](const auto &a) { return a.first == ktory; });
    if (ten == atrybuty.end())
        atrybuty.emplace_back(ktory, wartosc);
    else
        ten->second = wartosc;
    return *this;
}

// A missing attribute and an empty one look the same to the caller.
QString XMLOBJECT::atrybut(const QString &ktory) const {
    const auto ten =
        std::find_if(atrybuty.begin(), atrybuty.end(), [&](const auto &a) { return a.first == ktory; });
    return ten == atrybuty.end() ? QString() : ten->second;
}

// The new prefix brings its own colon and replaces an old one: "etd:NIP" becomes "vzd:NIP". An
// empty one strips prefixes; attributes are left alone.
void XMLOBJECT::setPrefix(const QString &przedrostek) {
    nazwa = przedrostek + lokalna(nazwa);
    for (XMLOBJECT &dziecko : dzieci)
        dziecko.setPrefix(przedrostek);
}

const XMLOBJECT *XMLOBJECT::getChild(const QString &nazwaDziecka) const {
    return idz(this, nazwaDziecka, false);
}
const XMLOBJECT *XMLOBJECT::znajdz(const QString &sciezkaElementu, bool lokalnie) const {
    return idz(this, sciezkaElementu, lokalnie);
}
// Empty when the path leads nowhere, and also for a loaded element that has children.
QString XMLOBJECT::selectTextValue(const QString &sciezkaElementu, bool lokalnie) const {
    const XMLOBJECT *ten = idz(this, sciezkaElementu, lokalnie);
    return ten ? ten->Inner : QString();
}

bool XMLDOCUMENT::load(const QByteArray &tekst, const char *kodowanie) {
    korzen = {};
    const DokumentXml dokument = czytajXml(tekst, kodowanie);
    if (dokument && przepisz(xmlDocGetRootElement(dokument.get()), korzen.dzieci.emplace_back(), 0))
        return true;
    // Removes what przepisz had copied before it met the depth limit.
    korzen = {};
    return false;
}

// The first line promises UTF-8, so whoever stores this text must encode it that way, as save
// does.
QString XMLDOCUMENT::Save() const {
    QString tekst = "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n";
    for (const XMLOBJECT &element : korzen.dzieci)
        zapisz(element, tekst);
    return tekst;
}

bool XMLDOCUMENT::save(const QString &plik) const {
    return zapiszPlik(plik, Save().toUtf8());
}

// The entity loader and `folderSchematow` are shared by the whole process, so two checks must not
// run at the same time. Messages are added to what `bledy` already holds.
bool XMLDOCUMENT::schemaValidate(const QString &xsd, QString *bledy) const {
    folderSchematow = QFileInfo(xsd).path();
    const xmlExternalEntityLoader zwykly = xmlGetExternalEntityLoader();
    xmlSetExternalEntityLoader(zFolderu);
    bool dobry = false;
    const std::unique_ptr<xmlSchemaParserCtxt, Zwalniacz<xmlSchemaFreeParserCtxt>> czytnik(
        xmlSchemaNewParserCtxt(xsd.toUtf8().constData()));
    // The handler is set even when `bledy` is null, because libxml2 would otherwise print the
    // messages itself.
    xmlSchemaSetParserErrors(czytnik.get(), zbieraj, zbieraj, bledy);
    if (const std::unique_ptr<xmlSchema, Zwalniacz<xmlSchemaFree>> schemat(xmlSchemaParse(czytnik.get()));
        schemat) {
        // Declared after the schema and so freed before it, as the checking context still points
        // to the schema.
        const std::unique_ptr<xmlSchemaValidCtxt, Zwalniacz<xmlSchemaFreeValidCtxt>> sprawdzanie(
            xmlSchemaNewValidCtxt(schemat.get()));
        xmlSchemaSetValidErrors(sprawdzanie.get(), zbieraj, zbieraj, bledy);
        const DokumentXml dokument = czytajXml(Save().toUtf8());
        dobry = dokument && xmlSchemaValidateDoc(sprawdzanie.get(), dokument.get()) == 0;
    }
    // Must be reached on every path, hence the result in `dobry` instead of an early return.
    xmlSetExternalEntityLoader(zwykly);
    return dobry;
}

const XMLOBJECT *XMLDOCUMENT::selectSingleNode(const QString &sciezkaElementu, bool lokalnie) const {
    return idz(&korzen, sciezkaElementu, lokalnie);
}

const XMLOBJECT *XMLDOCUMENT::findSingleNode(const QString &nazwa) const {
    std::vector<const XMLOBJECT *> czekaja{&korzen};
    while (!czekaja.empty()) {
        const XMLOBJECT *element = czekaja.back();
        czekaja.pop_back();
        if (lokalna(element->nazwa) == nazwa)
            return element;
        // Pushed in reverse so that the first child is taken off first; the match found is thus
        // the first in document order.
        for (auto d = element->dzieci.rbegin(); d != element->dzieci.rend(); ++d)
            czekaja.push_back(&*d);
    }
    return nullptr;
}
