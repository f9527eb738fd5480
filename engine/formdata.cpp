#include "engine/formdata.h"

#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/serializator.h"
#include "host/zmienne.h"

namespace {

class FormDataSet : public Obiekt {
public:
    QString cFormularz, cWersja;
    Wartosci xFormData;

    QString klasa() const override { return "FormDataSet"; }
    void skladniki(Serializacja &s) override {
        s("cFormularz", cFormularz);
        s("cWersja", cWersja);
        s("xFormData", xFormData);
    }
};
const Klasa klasa("FormDataSet", [] { return std::make_shared<FormDataSet>(); });

// A text that begins with the character 0 holds no value.
void usunPuste(Wartosci &wartosci) {
    for (QString &w : wartosci)
        if (w.startsWith(QChar(0)))
            w.clear();
}

} // namespace

QString ZAPISZFORMDATA(const Wartosci &wartosci, const QString &formularz, const QString &wersja) {
    FormDataSet zestaw;
    zestaw.cFormularz = formularz;
    zestaw.cWersja = wersja;
    zestaw.xFormData = wartosci;
    return Serializacja::zObiektu(zestaw);
}

Wartosci ODCZYTAJFORMDATA(const QString &memo, const QString &formularz, const QString &wersja) {
    const auto zestaw = std::dynamic_pointer_cast<FormDataSet>(Serializacja::naObiekt(memo));
    const bool ten = zestaw && (formularz.isEmpty() || formularz == zestaw->cFormularz) &&
                     (wersja.isEmpty() || wersja == zestaw->cWersja);
    return ten && !zestaw->xFormData.pusta() ? zestaw->xFormData : Wartosci{QString()};
}

bool FORMDATASAVETORECORD(Tabela &tabela, const QString &pole, const QString &formularz,
                          const QString &wersja) {
    const QString memo = ZAPISZFORMDATA(zmienne().FormData, formularz, wersja);
    const bool zapisane = tabela.maPole(pole) && tabela.zablokuj() && tabela.zapisz({{pole, memo}}) &&
                          tabela.tekst(pole) == memo;
    tabela.odblokuj();
    if (!zapisane)
        NIEPOWODZENIE("Nie udało się zapisać danych formularza.");
    return zapisane;
}

void FORMDATARESIZE(int ile) {
    Wartosci &dane = zmienne().FormData;
    dane.zmienDlugosc(std::max(0, ile));
    usunPuste(dane);
    for (QString &w : dane)
        w = w.trimmed();
}

void FORMDATAPREPARETOSAVE() {
    usunPuste(zmienne().FormData);
}

namespace {
// The host names the table and the record that it has in mind; the module keeps no current one of its own.
bool zapiszDoRekordu(QString tabela, int numer, QString pole, QString formularz, QString wersja) {
    const auto t = Tabela::otworz(tabela);
    return t && t->idz(numer) && FORMDATASAVETORECORD(*t, pole, formularz, wersja);
}
} // namespace

static const Eksport eksport[] = {
    {"ZAPISZFORMDATA", ZAPISZFORMDATA},
    {"ODCZYTAJFORMDATA", ODCZYTAJFORMDATA},
    {"FORMDATASAVETORECORD", zapiszDoRekordu},
    {"FORMDATARESIZE", FORMDATARESIZE},
    {"FORMDATAPREPARETOSAVE", FORMDATAPREPARETOSAVE},
};
