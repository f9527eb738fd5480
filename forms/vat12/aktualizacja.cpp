// The update of a VAT-12 from the books, and its dialog.
#include "forms/common/aktualizacja.h"
#include "engine/okresy.h"
#include "forms/common/deklaracja.h"
#include "forms/common/pytanieodane.h"
#include "forms/vat12/vat12.h"
#include "host/oknomodalne.h"
#include "host/zmienne.h"

bool aktualizujVat12(const WersjaDeklaracji &otwartaWersja, int miesiac, bool daneFirmy) {
    if (miesiac < 1 || miesiac > 12 || !otwarta(otwartaWersja))
        return false;
    // Only a version that may change windows gives way to the one in force for the accounting year
    // and the month; another one is filled itself, whatever the month.
    const WersjaDeklaracji &wersja =
        otwartaWersja.zmieniaOkno ? rodzinaVat12.wersja(host().RokKsiegowy, miesiac) : otwartaWersja;
    // When the month leads to another version, its window has to be open before the books are
    // written; if it does not open, nothing is filled.
    if (!otwarta(wersja) && !otworzDeklaracje(wersja, miesiac))
        return false;
    const bool wypelniony = wypelnijZKsiag(wersja, miesiac, daneFirmy);
    // The month is shown even when filling failed; the caller learns of that from the result.
    pokazOkres(wersja, miesiac, false);
    return wypelniony;
}

void aktualizujVat12Okno(const WersjaDeklaracji &wersja) {
    if (zmienne().FOrdZu)
        pokazPierwszaStrone();

    OknoModalne okno("Aktualizacja");
    QStringList miesiace;
    for (const QString &miesiac : std::as_const(host().MiesiacE))
        miesiace << miesiac.trimmed();
    const QComboBox *miesiac =
        okno.lista("Miesiąc księgowy", miesiace, zmienne().Vat7Record, "Wybierz miesiąc dokumentu");
    const auto daneFirmy =
        pytanieODane(okno, wersja.numer >= 3, zmienne().Vat12Firma, wersja.numer == 1 ? "B.1 i B.2" : "B");
    okno.przyciskOK([] { return true; }, "Naciśnij jeśli chcesz wprowadzić nowe ustawienia dokumentu");
    okno.przyciskAnuluj("Naciśnij jeśli chcesz anulować aktualizację dokumentu");
    // The order matters: the year is saved only after the user confirmed, and the books are used
    // only after it was saved.
    if (!okno.pokaz() || !zapiszRok(wersja))
        return;
    aktualizujVat12(wersja, wybranaPozycja(miesiac), daneFirmy());
    pokazPierwszaStrone();
}
