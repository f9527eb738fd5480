// Small functions that the engine and every form family share.
#include "engine/okno.h"
#include "host/eksport.h"
#include "host/tekst.h"

QString FORMULARZDTODF(std::optional<QDate> data) {
    return dataPola(data.value_or(QDate::currentDate()));
}

int MIESIACNAKWARTAL(int miesiac) {
    return miesiac >= 1 && miesiac <= 9 ? (miesiac + 2) / 3 : 4;
}

int SPOSOBROZLICZENIAFORM() {
    const ZmienneFormularza &z = zmienne();
    if ((z.FormWersja == 1 || z.FormWersja == 3) && z.Pit5Wersja >= 2007)
        return z.FormSposobRozliczaniaPodatkuDochodowego;
    return (z.FormWersja >= 4 && z.FormWersja <= 7 && z.Pit5Wersja <= 2) || z.FormWersja == 12 ? 1 : 0;
}

int LICZBAPOLNIPWFORMULARZACH() {
    return zmienne().FormNIPBezKresek ? 10 : 13;
}

void POPRAWNIPBEZKRESEK() {
    for (const auto &strona : zmienne().F)
        for (CPole &pole : strona->Pole)
            if (pole.typ == Typ::NIP)
                pole.Sprawdz(true);
}

double VAT7INT(double liczba) {
    return ZAOKRAGLIJ(liczba, 0);
}

static const Eksport eksport[] = {
    {"FORMULARZDTODF", FORMULARZDTODF},
    {"MIESIACNAKWARTAL", MIESIACNAKWARTAL},
    {"SPOSOBROZLICZENIAFORM", SPOSOBROZLICZENIAFORM},
    {"LICZBAPOLNIPWFORMULARZACH", LICZBAPOLNIPWFORMULARZACH},
    {"POPRAWNIPBEZKRESEK", POPRAWNIPBEZKRESEK},
    {"VAT7INT", VAT7INT},
};
