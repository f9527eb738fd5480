// The update of a VAT-7 from the books: a month, or a quarter with the marks of its months.
#include "forms/vat7/vat7.h"

#include "engine/okno.h"
#include "forms/vat/ksiegi.h"
#include "host/tekst.h"
#include "host/zmienne.h"

bool aktualizujVat7(int miesiac, bool daneFirmy, std::optional<bool> vatzd) {
    if (vatzd)
        zmienne().VatZDAktualizuj = *vatzd;
    const WersjaDeklaracji *deklaracja = otworzDoPracy(rodzinaVat7, miesiac);
    if (!deklaracja)
        return false;
    const WersjaVat &wersja = vat(*deklaracja);
    const int ostatni = zmienne().Vat7Record;
    return zmienne().Vat7Kwartalnie ? wypelnijVat(wersja, ostatni - 1, daneFirmy, 0) &&
                                          wypelnijVat(wersja, ostatni - 2, daneFirmy, 0) &&
                                          wypelnijVat(wersja, ostatni, daneFirmy, 3)
                                    : wypelnijVat(wersja, ostatni, daneFirmy, 1);
}
