#include "host/upo.h"

#include "host/eksport.h"
#include "host/wydruk.h"

#include <QXmlStreamReader>

namespace {

using Pola = std::vector<std::pair<QString, QString>>;

// The elements of "Potwierdzenie" that hold text, in their order.
Pola polaUpo(const QString &upo) {
    Pola pola;
    QXmlStreamReader xml(upo);
    bool wPotwierdzeniu = false;
    QString nazwa, tekst;
    while (!xml.atEnd()) {
        switch (xml.readNext()) {
        case QXmlStreamReader::DTD:
            return {};
        case QXmlStreamReader::StartElement:
            wPotwierdzeniu = wPotwierdzeniu || xml.name() == u"Potwierdzenie";
            nazwa = xml.name().toString();
            tekst.clear();
            break;
        case QXmlStreamReader::Characters:
            tekst += xml.text();
            break;
        case QXmlStreamReader::EndElement:
            if (xml.name() == u"Potwierdzenie")
                return pola;
            if (wPotwierdzeniu && xml.name() == nazwa && !tekst.trimmed().isEmpty())
                pola.emplace_back(nazwa, tekst.trimmed());
            nazwa.clear();
            break;
        default:
            break;
        }
    }
    return pola;
}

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

} // namespace

QString poleUpo(const QString &upo, const QString &element) {
    for (const auto &[nazwa, tekst] : polaUpo(upo))
        if (nazwa == element)
            return tekst;
    return {};
}

void DRUKUJUPO(const QString &upo, const QString &nazwa) {
    Wydruk wydruk{"Urzędowe poświadczenie odbioru (UPO)", {{"", 3}, {"", 7}}, {{"E-Deklaracja", nazwa}}};
    for (const auto &[element, tekst] : polaUpo(upo))
        wydruk.wiersze.push_back({podpisPola(element), tekst});
    wydruk.drukuj();
}

static const Eksport eksport[] = {{"DRUKUJUPO", DRUKUJUPO}};
