#include "forms/common/pytanieodane.h"

#include "engine/okresy.h"

#include <QCheckBox>

std::function<bool()> pytanieODane(OknoModalne &okno, bool lista, bool daneFirmy) {
    if (lista) {
        auto *dane = okno.pole(PoleDanychPodatnika::podpis(), new PoleDanychPodatnika(daneFirmy));
        return [dane] { return dane->PobierzDana(); };
    }
    auto *dane = okno.pole({}, new QCheckBox("w polu B będą umieszczone dane firmy"),
                           "Pole to określa, czy w odpowiednie pola mają być pobierane dane firmy czy "
                           "wspólnika. Zaznacz tę opcję jeśli chcesz aby w polach B były umieszczane dane "
                           "firmy");
    dane->setChecked(daneFirmy);
    return [dane] { return dane->isChecked(); };
}
