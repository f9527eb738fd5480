// The explanation of a correction (ORD-ZU) of a VAT-27. The form itself attaches none; a host that does has
// its page filled and kept here.
#include "forms/common/osoba.h"
#include "forms/vat27/vat27.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/eksport.h"

namespace {

constexpr int miejsceOrdZu = 12; // in the month's block

// "Nowak, Jan" in two; nothing when one of them is missing.
std::pair<QString, QString> czesci(const QString &tekst) {
    const auto para = rozdziel(tekst);
    return para.first.isEmpty() || para.second.isEmpty() ? std::pair<QString, QString>() : para;
}

// The page attached to the open VAT-27, not to another return.
bool dolaczona(const WersjaZestawienia &wersja) {
    return zmienne().FOrdZu && rokHosta(wersja.plik) == &zmienne().FormData;
}

QString &wRoku(size_t i) {
    return zmienne().FormData[blokVat27(zmienne().Vat27Record) + miejsceOrdZu + int(i)];
}

void zapisz(size_t ile) {
    const std::vector<int> &pola = ordZu3().zapisywane;
    for (size_t i = 0; i < ile; ++i)
        wRoku(i) = zmienne().FOrdZu->Pole[pola[i]].tresc;
}

void wypelnij(const WersjaZestawienia &wersja) {
    if (!dolaczona(wersja))
        return;
    const StronaZalacznika &opis = ordZu3();
    for (size_t i = 0; i < opis.zapisywane.size(); ++i)
        zmienne().FOrdZu->Pole[opis.zapisywane[i]].tresc = wRoku(i);
    for (const int pole : opis.zablokowane)
        zmienne().FOrdZu->Pole[pole].editable = false;
}

// The taxpayer from the statement: a person's surname, first name and date of birth, or a company's name and
// REGON.
void przepisz(const WersjaZestawienia &wersja) {
    ZmienneFormularza &z = zmienne();
    if (!z.FOrdZu || !otwarta(wersja))
        return;
    const Formularz &strona = *z.F[1];
    Formularz &ordZu = *z.FOrdZu;
    ordZu.p(1, strona.Pole[wersja.pola.NIP].tresc);
    if (strona.w(wersja.pola.rodzaj) == 2) {
        const auto [osoba, data] = czesci(strona.Pole[wersja.pola.osoba].tresc);
        const auto [nazwisko, imie] = czesci(osoba);
        ordZu.p(3, nazwisko).p(4, imie).p(5, QString(data).remove('-'));
    } else {
        const auto [nazwa, regon] = czesci(strona.Pole[wersja.pola.firma].tresc);
        ordZu.p(3, nazwa).p(4, nazwa).p(5, QString()).p(6, regon);
    }
    if (z.FormTylkoPodglad)
        return;
    zapisz(5);
    wypelnij(wersja);
}

void zmiana(const WersjaZestawienia &wersja, int pole, bool wszystko) {
    if (zmienne().FormTylkoPodglad || !dolaczona(wersja))
        return;
    zapisz(ordZu3().zapisywane.size());
    zmienne().FOrdZu->PrzerysujPola(wszystko, pole);
}

const bool nazwy = [] {
    for (const WersjaZestawienia *ta : wersjeVat27()) {
        const WersjaZestawienia &w = *ta;
        const QString nazwa = QString("VAT27_%1ORDZU").arg(w.numer);
        eksportuj("PRZEPISZ" + nazwa, [&w] { przepisz(w); });
        eksportuj("WYPELNIJ" + nazwa, [&w] { wypelnij(w); });
        eksportuj("ZMIANA" + nazwa,
                  [&w](int, int pole, QVariant, bool wszystko) { zmiana(w, pole, wszystko); });
    }
    return true;
}();

} // namespace
