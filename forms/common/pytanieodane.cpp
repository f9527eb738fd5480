/*
 * Adds one of two controls to the dialog and returns a function that reads it, so the caller
 * needn't know which was used.
 */
#include "forms/common/pytanieodane.h"

#include "engine/okresy.h"

#include <QCheckBox>

std::function<bool()> pytanieODane(OknoModalne &okno, bool lista, bool daneFirmy, const QString &blok) {
    if (lista) {
        auto *dane = okno.pole(PoleDanychPodatnika::podpis(), new PoleDanychPodatnika(daneFirmy));
        // The function holds a bare pointer and reads the control when called, so it must be
        // called while the control still exists.
        return [dane] { return dane->PobierzDana(); };
    }
    auto *dane = okno.pole({}, new QCheckBox(QString("w polu %1 będą umieszczone dane firmy").arg(blok)),
                           "Pole to określa, czy w odpowiednie pola mają być pobierane dane firmy czy "
                           "wspólnika. Zaznacz tę opcję, jeśli chcesz, aby w polach B były umieszczane dane "
                           "firmy");
    dane->setChecked(daneFirmy);
    return [dane] { return dane->isChecked(); };
}
