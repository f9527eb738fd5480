// The update of a VAT-7 from the books: a month, or a quarter with the marks of its months.
#include "forms/vat7/vat7.h"

#include "engine/okno.h"
#include "engine/okresy.h"
#include "engine/rodzaje.h"
#include "forms/common/aktualizacja.h"
#include "forms/common/vatzd.h"
#include "host/oknahosta.h"
#include "host/oknomodalne.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QCheckBox>

bool aktualizujVat7(int miesiac, bool daneFirmy, std::optional<bool> vatzd) {
    ZmienneFormularza &z = zmienne();
    if (miesiac < 1 || miesiac > 12 || !VAT7AKTUALIZACJAWYBIERZ(miesiac, daneFirmy, vatzd))
        return false;
    const WersjaDeklaracji &wersja = wersjaVat7(host().RokKsiegowy, miesiac);
    if (vatzd)
        z.VatZDAktualizuj = *vatzd;
    const int ostatni = wersja.rodzina->przygotuj(miesiac);
    const bool wypelniony = z.Vat7Kwartalnie ? wypelnijZKsiag(wersja, ostatni - 1, daneFirmy, 0) &&
                                                   wypelnijZKsiag(wersja, ostatni - 2, daneFirmy, 0) &&
                                                   wypelnijZKsiag(wersja, ostatni, daneFirmy, 3)
                                             : wypelnijZKsiag(wersja, miesiac, daneFirmy, 1);
    // Whatever stopped a quarter half way, its months before the last are not for show.
    pokazOkres(wersja, ostatni, false);
    return wypelniony;
}

// ---- The dialog

void aktualizujVat7Okno(const WersjaDeklaracji &wersja) {
    ZmienneFormularza &z = zmienne();
    const WersjaDeklaracji::Ksiegi &ksiegi = wersja.ksiegi;
    if (z.FormWersja == Rodzaj::VatZD && !otworzDeklaracje(wersja, z.Vat7Record))
        return;

    OknoModalne okno("Aktualizacja");
    // A quarter that is filed whole is one item; each item remembers its first month.
    std::vector<int> miesiace;
    QStringList pozycje;
    int wybrana = 1;
    for (int miesiac = 1; miesiac <= 12; ++miesiac) {
        const int kwartal = MIESIACNAKWARTAL(miesiac);
        miesiace.push_back(miesiac);
        if (miesiac <= z.Vat7Record)
            wybrana = int(miesiace.size());
        if (ksiegi.kwartalyNaLiscie && std::as_const(host().VAT_KW)[kwartal]) {
            pozycje << QStringList{"Kwartał I", "Kwartał II", "Kwartał III", "Kwartał IV"}[kwartal - 1];
            miesiac = 3 * kwartal;
        } else {
            pozycje << std::as_const(host().MiesiacE)[miesiac].trimmed();
        }
    }
    QComboBox *okres = ksiegi.kontrahenci
                           ? okno.lista("Okres księgowy", pozycje, wybrana, "Wybierz okres dokumentu")
                           : okno.lista("Miesiąc księgowy", pozycje, wybrana, "Wybierz miesiąc dokumentu");
    auto *dane = okno.pole(PoleDanychPodatnika::podpis(), new PoleDanychPodatnika(z.Vat7Firma));
    QCheckBox *vatzd = nullptr;
    if (wersja.vatzd.zKsiag) {
        vatzd = okno.pole(
            {}, new QCheckBox("wypełniaj VAT-ZD"),
            "VAT-ZD jest wypełniony na podstawie dokumentów oznaczonych \"zły dług\" wprowadzonych z "
            "ujemnymi kwotami");
        vatzd->setChecked(z.VatZDAktualizuj);
    }
    if (wersja.doZaplaty)
        okno.napis(QString("Przed złożeniem formularza do Urzędu Skarbowego upewnij się czy "
                           "wszystkie pola są prawidłowo wypełnione (szczególnie pole %1).")
                       .arg(ksiegi.doSprawdzenia ? ksiegi.doSprawdzenia : wersja.doZaplaty));
    const auto miesiac = [&] { return miesiace[size_t(wybranaPozycja(okres) - 1)]; };
    okno.przyciskOK([] { return true; }, "Naciśnij jeśli chcesz wprowadzić nowe ustawienia dokumentu");
    if (wersja.doZaplaty && ksiegi.kontrahenci)
        okno.przycisk(
            "Sprawdź kontrahentów", [&] { OknaHosta::otworz("PlanSprawdzenKlientow", miesiac()); },
            "Naciśnij jeśli chcesz sprawdzić kontrahentów");
    okno.przyciskAnuluj("Naciśnij jeśli chcesz anulować aktualizację dokumentu");
    if (!okno.pokaz() || !wersja.plik.zapisz(z.FormData))
        return;
    aktualizujVat7(miesiac(), dane->PobierzDana(), vatzd ? std::optional(vatzd->isChecked()) : std::nullopt);
    if (z.ZFormularz && z.ZFormularz->zakladka(1))
        z.ZFormularz->zakladka(1)->skupienie();
}
