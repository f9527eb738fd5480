// The ORD-ZU page under the names of 2010, which hosts may still call. Then position 9 told of a person
// "Nowak Jan, 17-05-1980, 012345675": both names together, and the REGON.
#include "forms/common/deklaracja.h"
#include "forms/common/zalaczniki.h"
#include "forms/vat7/wersje.h"
#include "host/eksport.h"

static const WersjaDeklaracji::Dolaczany &ordZu() {
    return vat7v14().zalaczniki.front();
}

static bool jestStrona() {
    return otwarta(vat7v14()) && zmienne().FOrdZu;
}

// Fields from the end of the text to its beginning. What stands before a missing separator is left out.
static void rozpiszOsobe(Formularz &strona, QString osoba) {
    constexpr int nazwisko = 3, imie = 4, data = 5, REGON = 6;
    for (const int pole : {nazwisko, imie, data, REGON})
        strona.p(pole, QString());
    for (const auto &[pole, znak] : {std::pair(REGON, ','), std::pair(data, ','), std::pair(imie, ' ')}) {
        const qsizetype miejsce = osoba.lastIndexOf(znak);
        if (miejsce <= 0 || miejsce == osoba.size() - 1)
            return;
        const QString czesc = osoba.mid(miejsce + 1).trimmed();
        strona.p(pole, pole == data ? QString(czesc).remove('-') : czesc);
        osoba = osoba.left(miejsce).trimmed();
    }
    strona.p(nazwisko, osoba);
}

static void PRZEPISZVAT72010ORDZU() {
    if (!jestStrona())
        return;
    const FormMapa &f = *zmienne().FMapa;
    if (f.W(8) != 2) {
        przepiszPodatnika(vat7v14(), ordZu());
        return;
    }
    zmienne().FOrdZu->p(1, f.T(1));
    rozpiszOsobe(*zmienne().FOrdZu, f.T(9, 2));
    zapiszZalacznik(vat7v14(), ordZu());
}

static void WYPELNIJVAT72010ORDZU() {
    if (jestStrona())
        wypelnijZalacznik(vat7v14(), ordZu());
}

static void ZMIANAVAT72010ORDZU(int, int pole, GrupaZakladek *, bool wszystko) {
    if (!jestStrona() || zmienne().FormTylkoPodglad)
        return;
    zapiszZalacznik(vat7v14(), ordZu());
    zmienne().FOrdZu->PrzerysujPola(wszystko, pole);
}

static const Eksport eksport[] = {
    {"PRZEPISZVAT72010ORDZU", PRZEPISZVAT72010ORDZU},
    {"WYPELNIJVAT72010ORDZU", WYPELNIJVAT72010ORDZU},
    {"ZMIANAVAT72010ORDZU", ZMIANAVAT72010ORDZU},
};
