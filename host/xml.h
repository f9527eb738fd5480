// XML documents as trees. Names stand as they are written, prefix included ("etd:NIP"): official documents
// are built with prefixes whose namespaces are declared later, as plain attributes of the top element.
#pragma once

#include "host/wspolne.h"

#include <list>

struct _xmlDoc;

class XMLOBJECT {
public:
    XMLOBJECT() = default;
    explicit XMLOBJECT(QString n, QString tekst = {}) : nazwa(std::move(n)), Inner(std::move(tekst)) {}

    QString nazwa;
    QString Inner; // the text, where there are no children
    std::vector<std::pair<QString, QString>> atrybuty;
    std::list<XMLOBJECT> dzieci; // a child stays where it is when others are added

    XMLOBJECT &addChild(const QString &nazwaDziecka, const QString &tekst = {}) {
        return dzieci.emplace_back(nazwaDziecka, tekst);
    }
    XMLOBJECT &setAtribute(const QString &atrybut,
                           const QString &wartosc); // adds it, or gives it another value
    QString atrybut(const QString &ktory) const;
    void setPrefix(const QString &przedrostek); // "vzd:" for this element and everything in it

    const XMLOBJECT *getChild(const QString &nazwaDziecka) const;
    // A path below this element, "PozycjeSzczegolowe/P_62". With `lokalnie` prefixes don't count: files of
    // other programs choose their own.
    const XMLOBJECT *znajdz(const QString &sciezka, bool lokalnie = false) const;
    QString selectTextValue(const QString &sciezka, bool lokalnie = false) const;
};

// Reads a text that may come from anywhere: without network, document types and entities, and of a reasonable
// size. Null when it is not to be read so.
using DokumentXml = std::unique_ptr<_xmlDoc, void (*)(_xmlDoc *)>;
DokumentXml czytajXml(const QByteArray &tekst, const char *kodowanie = nullptr);

class XMLDOCUMENT {
public:
    XMLOBJECT &GetRootElement() { return korzen; } // holds the top element; is none itself

    // Reads a text. What comes from outside may not reach for anything: documents with entities or of
    // unreasonable size and depth are refused, and the document is then empty.
    bool load(const QByteArray &tekst, const char *kodowanie = nullptr);
    // Decoded already, whatever its first line says of its encoding.
    bool load(const QString &tekst) { return load(tekst.toUtf8(), "UTF-8"); }

    QString Save() const;                 // the whole document; characters that XML forbids are left out
    bool save(const QString &plik) const; // false when it could not be written
    bool schemaValidate(const QString &xsd, QString *bledy = nullptr) const;

    // "/Deklaracja/podp:DaneAutoryzujace", as the names are written; null when there is none.
    const XMLOBJECT *selectSingleNode(const QString &sciezka, bool lokalnie = false) const;
    const XMLOBJECT *findSingleNode(const QString &nazwa) const; // at any depth, whatever its prefix

private:
    XMLOBJECT korzen;
};
