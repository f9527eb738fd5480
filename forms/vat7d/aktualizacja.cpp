// The update of a VAT-7D from the books, and its dialog.
#include "forms/vat7d/vat7d.h"

#include "engine/okresy.h"
#include "forms/common/pytanieodane.h"
#include "forms/vat/ksiegi.h"
#include "forms/vat/vatzd.h"
#include "host/oknahosta.h"
#include "host/oknomodalne.h"
#include "host/zmienne.h"

#include <QCheckBox>

// An absent `vatzd` leaves the stored setting alone. A given one is stored before the return is
// opened, so it stays changed even if opening fails. The 3 is the number of months to be filled
// from.
bool aktualizujVat7D(int kwartal, bool daneFirmy, std::optional<bool> vatzd) {
    if (vatzd)
        zmienne().VatZDAktualizuj = *vatzd;
    const WersjaDeklaracji *wersja = otworzDoPracy(rodzinaVat7D, kwartal);
    return wersja && wypelnijVat(vat(*wersja), kwartal, daneFirmy, 3);
}

void aktualizujVat7DOkno(const WersjaDeklaracji &deklaracja) {
    const WersjaVat &wersja = vat(deklaracja);
    ZmienneFormularza &z = zmienne();
    // With a VAT-ZD in the window, the return of the same quarter is opened first; if that fails,
    // no dialog appears.
    if (otwarteVatZD(wersja) && !otworzDeklaracje(wersja, okresWOknie(wersja)))
        return;

    if (z.FOrdZu || z.FVatZZ || z.FVatZT)
        pokazPierwszaStrone();

    OknoModalne okno("Aktualizacja");
    QComboBox *lista = okno.lista("Kwartał", {"pierwszy", "drugi", "trzeci", "czwarty"}, okresWOknie(wersja),
                                  "Wybierz kwartał dokumentu");
    const auto daneFirmy = pytanieODane(okno, wersja.vatzd.zKsiag, z.Vat7DFirma);
    // Stays null when this version does not fill the VAT-ZD from the books, and the update is then
    // called without a choice.
    QCheckBox *vatzd = nullptr;
    if (wersja.vatzd.zKsiag) {
        vatzd = okno.pole(
            {}, new QCheckBox("wypełniaj VAT-ZD"),
            "VAT-ZD jest wypełniony na podstawie dokumentów oznaczonych \"zły dług\" wprowadzonych z "
            "ujemnymi kwotami");
        vatzd->setChecked(z.VatZDAktualizuj);
    }
    okno.przyciskOK([] { return true; }, "Naciśnij, jeśli chcesz wprowadzić nowe ustawienia dokumentu");
    // The list is read when the button is pressed, so the check covers the quarter selected at
    // that moment.
    if (wersja.vatzd.zKsiag)
        okno.przycisk(
            "Sprawdź kontrahentów",
            [lista] { OknaHosta::otworz("PlanSprawdzenKlientowKwartalu", wybranaPozycja(lista)); },
            "Naciśnij, jeśli chcesz sprawdzić kontrahentów");
    okno.przyciskAnuluj("Naciśnij, jeśli chcesz anulować aktualizację dokumentu");
    // Cancelling, or failing to save the year, ends here before the books are read.
    if (!okno.pokaz() || !zapiszRok(wersja))
        return;
    // The chosen quarter may differ from the one shown, so its version is looked up again inside
    // the call.
    aktualizujVat7D(wybranaPozycja(lista), daneFirmy(),
                    vatzd ? std::optional(vatzd->isChecked()) : std::nullopt);
    pokazPierwszaStrone();
}
