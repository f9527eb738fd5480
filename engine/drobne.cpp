// Small functions that the engine and every form family share.
#include "engine/okno.h"
#include "engine/rodzaje.h"
#include "host/eksport.h"
#include "host/tekst.h"

QString FORMULARZDTODF(std::optional<QDate> data) {
    return dataPola(data.value_or(QDate::currentDate()));
}

int MIESIACNAKWARTAL(int miesiac) {
    return miesiac >= 1 && miesiac <= 9 ? (miesiac + 2) / 3 : 4;
}

int SPOSOBROZLICZENIAFORM() {
    const auto sposob = rodzajFormularza(zmienne().FormWersja).sposobRozliczenia;
    return sposob ? sposob() : 0;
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
