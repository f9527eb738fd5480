// The dialog before the update of a VAT-7 from the books: which period, and whose data go into section B.
#include "forms/vat7/vat7.h"

#include "engine/okno.h"
#include "engine/okresy.h"
#include "forms/common/pytanieodane.h"
#include "forms/vat/vatzd.h"
#include "host/oknahosta.h"
#include "host/oknomodalne.h"
#include "host/zmienne.h"

#include <QCheckBox>

namespace {

// What the user chose; asked after the dialog is closed.
struct Wybor {
    // These functions read the widgets when they are called, so the dialog must still exist then.
    std::function<int()> miesiac;
    std::function<bool()> daneFirmy;
    // The default says that the question was not put, which is not the same as a box left unticked
    // (false).
    std::function<std::optional<bool>()> vatzd = [] { return std::nullopt; };
};

// The months of the year. With `kwartaly` a quarter that is filed whole is one item, and stands for its first
// month.
std::function<int()> listaOkresow(OknoModalne &okno, const WersjaVat &wersja, const QString &podpis,
                                  const QString &pomoc, bool kwartaly) {
    // Runs parallel to the items: item n stands for miesiace[n - 1].
    std::vector<int> miesiace;
    QStringList pozycje;
    int wybrana = 1;
    for (int miesiac = 1; miesiac <= 12; ++miesiac) {
        const int kwartal = MIESIACNAKWARTAL(miesiac);
        miesiace.push_back(miesiac);
        // The last item that does not begin after the open period wins. With only quarter II whole
        // and month 5 open, the items begin at 1, 2, 3, 4, 7 and so on, and the fourth is chosen.
        if (miesiac <= okresWOknie(wersja))
            wybrana = int(miesiace.size());
        if (kwartaly && biezaceKsiegi().VAT_KW[kwartal]) {
            pozycje << QStringList{"Kwartał I", "Kwartał II", "Kwartał III", "Kwartał IV"}[kwartal - 1];
            // On to the quarter's last month, so that the loop goes on with the next quarter. The
            // first month was stored above, before this jump.
            miesiac = 3 * kwartal;
        } else {
            pozycje << std::as_const(host().MiesiacE)[miesiac].trimmed();
        }
    }
    const QComboBox *lista = okno.lista(podpis, pozycje, wybrana, pomoc);
    // The months are copied into the function, because the vector ends with this call; the list
    // itself belongs to the dialog. The chosen position counts from 1.
    return [lista, miesiace] { return miesiace[size_t(wybranaPozycja(lista) - 1)]; };
}

void napisSprawdz(OknoModalne &okno, int pozycja) {
    okno.napis(QString("Przed złożeniem formularza do Urzędu Skarbowego upewnij się, czy "
                       "wszystkie pola są prawidłowo wypełnione (szczególnie pole %1).")
                   .arg(pozycja));
}

void przyciskOK(OknoModalne &okno) {
    okno.przyciskOK([] { return true; }, "Naciśnij, jeśli chcesz wprowadzić nowe ustawienia dokumentu");
}

Wybor pola(OknoModalne &okno, const WersjaVat &wersja) {
    Wybor wybor{.miesiac = listaOkresow(okno, wersja, "Okres księgowy", "Wybierz okres dokumentu", true),
                .daneFirmy = pytanieODane(okno, true, zmienne().Vat7Firma)};
    if (wersja.vatzd.zKsiag) {
        auto *vatzd = okno.pole(
            {}, new QCheckBox("wypełniaj VAT-ZD"),
            "VAT-ZD jest wypełniony na podstawie dokumentów oznaczonych \"zły dług\" wprowadzonych z "
            "ujemnymi kwotami");
        vatzd->setChecked(zmienne().VatZDAktualizuj);
        // Replaces the empty default, so that the update gets a plain yes or no.
        wybor.vatzd = [vatzd] { return vatzd->isChecked(); };
    }
    if (wersja.doZaplaty)
        napisSprawdz(okno, wersja.doZaplaty);
    przyciskOK(okno);
    if (wersja.doZaplaty)
        okno.przycisk(
            "Sprawdź kontrahentów",
            [miesiac = wybor.miesiac] { OknaHosta::otworz("PlanSprawdzenKlientow", miesiac()); },
            "Naciśnij, jeśli chcesz sprawdzić kontrahentów");
    return wybor;
}

// Until July 2016; before that year whole quarters were not listed either.
Wybor polaDo2016(OknoModalne &okno, const WersjaVat &wersja) {
    const bool od2016 = wersja.numer == 16;
    Wybor wybor{.miesiac =
                    listaOkresow(okno, wersja, "Miesiąc księgowy", "Wybierz miesiąc dokumentu", od2016)};
    wybor.daneFirmy = pytanieODane(okno, od2016, zmienne().Vat7Firma);
    napisSprawdz(okno, 47); // in all of them, although the positions moved
    przyciskOK(okno);
    return wybor;
}

} // namespace

void aktualizujVat7Okno(const WersjaDeklaracji &deklaracja) {
    const WersjaVat &wersja = vat(deklaracja);
    // When this opening of the return fails, no dialog is shown and nothing is changed.
    if (otwarteVatZD(wersja) && !otworzDeklaracje(wersja, okresWOknie(wersja)))
        return;

    OknoModalne okno("Aktualizacja");
    const Wybor wybor = wersja.numer <= 16 ? polaDo2016(okno, wersja) : pola(okno, wersja);
    okno.przyciskAnuluj("Naciśnij, jeśli chcesz anulować aktualizację dokumentu");
    // The year is saved only after the user has confirmed, and the update does not start when
    // saving fails.
    if (!okno.pokaz() || !zapiszRok(wersja))
        return;
    // The choices are read here, while `okno` and its widgets are still alive.
    aktualizujVat7(wybor.miesiac(), wybor.daneFirmy(), wybor.vatzd());
    pokazPierwszaStrone();
}
