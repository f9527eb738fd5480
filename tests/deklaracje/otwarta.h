// An open return as a person sees it: its title, its tabs, and values typed into it.
#pragma once

#include "engine/okno.h"

#include <QtTest/qtest.h>

inline QString tytul() {
    return zmienne().oOknoFormularza->windowTitle();
}

inline QStringList zakladki() {
    QStringList podpisy;
    for (int i = 1; i <= zmienne().ZFormularz->ile(); ++i)
        podpisy << zmienne().ZFormularz->zakladka(i)->podpis;
    return podpisy;
}

// Types a value into a position and leaves it.
inline void wpisz(int pozycja, const QString &wartosc, int czesc = 1) {
    const FormMapa::Element gdzie = *zmienne().FMapa->WezPowiazanie(pozycja, czesc);
    Zakladka *zakladka = zmienne().ZFormularz->zakladka(gdzie.ObiektF->nr);
    gdzie.ObiektF->Zaznacz(gdzie.NrPolaF, zmienne().ZFormularz, zakladka, false, {}, true);
    gdzie.ObiektF->p(gdzie.NrPolaF, wartosc);
    QVERIFY(gdzie.ObiektF->Odznacz(gdzie.NrPolaF, zmienne().ZFormularz, zakladka));
}
