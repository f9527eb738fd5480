/*
 * Reads the WSPOLNIK table to list who may have a form, to make one of those records the current
 * person, and to put that person's data on the pages. przejmijOsobe leaves the record number in
 * the shared Pit5Wspolnik and wpiszOsobe finds the record again by it, so a person has to be taken
 * over before the pages are filled. The table is opened anew for these tasks, and a failure to
 * open it gives an empty list, false or untouched pages.
 */
#include "forms/pit5/osoby.h"

#include "host/komunikaty.h"
#include "host/oknahosta.h"
#include "host/tabela.h"
#include "host/tekst.h"

static QString nazwiskoImie(const Tabela &osoba) {
    // The outer trimmed() drops the joining space when one of the names is empty; with both empty
    // the result is an empty string.
    return (osoba.tekst("NAZWISKO").trimmed() + ' ' + osoba.tekst("IMIE").trimmed()).trimmed();
}

// `pole` is a pattern whose %1 becomes the month in two digits: "NAUDZ%1E" is read as NAUDZ01E to
// NAUDZ12E. One month that is not zero is enough.
static bool niezerowe(const Tabela &osoba, const QString &pole) {
    for (int miesiac = 1; miesiac <= 12; ++miesiac)
        if (osoba.liczba(pole.arg(miesiac, 2, 10, QChar('0'))) != 0)
            return true;
    return false;
}

std::vector<OsobaPit5> osobyPit5(const OpisPit5 &opis) {
    std::vector<OsobaPit5> osoby;
    QString blad; // told by whoever needs somebody
    const auto t = Tabela::otworz("WSPOLNIK", {}, &blad);
    for (bool jest = t && t->pierwszy(); jest; jest = t->nastepny() && !t->koniec()) {
        const bool udzial = niezerowe(*t, "UDZIAL%1");
        // At the flat rate a share in the business is needed as well as POD_LIN, so somebody who
        // only lets something is left out. The other forms don't look at POD_LIN.
        if (opis.liniowy ? udzial && t->logiczna("POD_LIN")
                         : udzial || niezerowe(*t, "NAUDZ%1") || niezerowe(*t, "NAUDZ%1E"))
            osoby.push_back({int(t->numer()), nazwiskoImie(*t)});
    }
    return osoby;
}

bool ksiegiCzytelne() {
    QString blad;
    if (Tabela::otworz("WSPOLNIK", {}, &blad))
        return true;
    NIEPOWODZENIE("Nie można odczytać ksiąg: " + biezaceKsiegi().KatalogDanych +
                  (blad.isEmpty() ? QString() : "\r\n" + blad));
    return false;
}

void BRAKWSPOLNIKA() {
    // Unreadable books also give an empty list of persons. The user has then been told so, and
    // entering an owner would not help.
    if (!ksiegiCzytelne())
        return;
    if (PYTANIE("Należy wprowadzić dane właściciela lub dane przynajmniej jednego ze wspólników z niezerowym "
                "udziałem.\r\nCzy chcesz to zrobić teraz?"))
        OknaHosta::otworz("PlanWlasciciela");
}

bool przejmijOsobe(int osoba) {
    const auto wspolnik = Tabela::otworz("WSPOLNIK");
    // The record is found before the shared variables change, so after a failure they still
    // describe the person before.
    if (!wspolnik || !wspolnik->idz(osoba))
        return false;
    zmienne().Pit5Wspolnik = osoba;
    zmienne().FormSposobRozliczaniaPodatkuDochodowego = int(wspolnik->liczba("POD_OKRES"));
    zmienne().CzyOdliczacKwoteWolna = !wspolnik->logiczna("ULGA");
    return true;
}

void wpiszOsobe(const OpisPit5 &opis) {
    const auto osoba = Tabela::otworz("WSPOLNIK");
    if (!osoba || !osoba->idz(zmienne().Pit5Wspolnik))
        return;
    const auto &F = zmienne().F;
    const auto wpisz = [&](int strona, int pole, const QString &tekst) {
        F[strona]->Pole[pole].tresc = tekst;
    };
    const QString rok = QString::number(biezaceKsiegi().RokKsiegowy),
                  miesiac = QString::number(zmienne().Pit5Record).rightJustified(2, '0');
    const auto dana = [&](const char *pole) { return osoba->tekst(pole).trimmed(); };
    if (opis.prosty()) {
        const QStringList dane{rok, miesiac, dana("NIP"), nazwiskoImie(*osoba), dana("URZADSKARB")};
        // The order of the list is the order of the fields, from 1 on: an entry put in the middle
        // would shift all that follow.
        for (int i = 0; i < dane.size(); ++i)
            wpisz(1, i + 1, dane[i]);
        return;
    }
    const QStringList dane{dana("NIP"),      miesiac + rok,      dana("URZADSKARB"),
                           dana("NAZWISKO"), dana("IMIE"),       dataPola(osoba->data("DATAURODZE")),
                           dana("KRAJ"),     dana("WOJEWODZTW"), dana("POWIAT"),
                           dana("GMINA"),    dana("ULICA"),      dana("NRDOMU"),
                           dana("NRLOKALU"), dana("MIEJSCOWOS"), dana("KOD"),
                           dana("POCZTA")};
    for (int i = 0; i < dane.size(); ++i)
        wpisz(1, i + 1, dane[i]);
    // On an attachment these four fields have the same numbers and contents as on the first page:
    // NIP, surname, first name and date of birth. Fields 2 and 3 are left alone, as they hold the
    // days of the period.
    for (int strona : opis.zalaczniki(F.dlugosc()))
        for (int pole : {1, 4, 5, 6})
            wpisz(strona, pole, dane[pole - 1]);
}
