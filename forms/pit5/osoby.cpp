#include "forms/pit5/okno.h"

#include "host/komunikaty.h"
#include "host/oknahosta.h"
#include "host/tabela.h"

static bool niezerowe(const Tabela &osoba, const QString &pole) {
    for (int miesiac = 1; miesiac <= 12; ++miesiac)
        if (osoba.liczba(pole.arg(miesiac, 2, 10, QChar('0'))) != 0)
            return true;
    return false;
}

std::vector<OsobaPit5> osobyPit5(const OpisPit5 &opis) {
    std::vector<OsobaPit5> osoby;
    const auto t = Tabela::otworz("WSPOLNIK");
    for (bool jest = t && t->pierwszy(); jest; jest = t->nastepny() && !t->koniec()) {
        const bool udzial = niezerowe(*t, "UDZIAL%1");
        if (opis.liniowy ? udzial && t->logiczna("POD_LIN")
                         : udzial || niezerowe(*t, "NAUDZ%1") || niezerowe(*t, "NAUDZ%1E"))
            osoby.push_back({int(t->numer()),
                             (t->tekst("NAZWISKO").trimmed() + ' ' + t->tekst("IMIE").trimmed()).trimmed()});
    }
    return osoby;
}

void BRAKWSPOLNIKA() {
    if (PYTANIE("Należy wprowadzić dane właściciela lub dane przynajmniej jednego z wspólników z niezerowym "
                "udziałem.\r\nCzy chcesz to zrobić teraz?"))
        OknaHosta::otworz("PlanWlasciciela");
}
