// The update of a VAT-7 from the books: a month, or a quarter with the marks of its months.
#include "forms/vat7/vat7.h"

#include "engine/okno.h"
#include "engine/rodzaje.h"
#include "forms/vat/ksiegi.h"
#include "host/tekst.h"
#include "host/zmienne.h"

bool aktualizujVat7(int miesiac, bool daneFirmy, std::optional<bool> vatzd) {
    ZmienneFormularza &z = zmienne();
    const WersjaVat &wersja = wersjaVat7(biezaceKsiegi().RokKsiegowy, miesiac);
    if (miesiac < 1 || miesiac > 12 || (!otwarta(wersja) && !otworzDeklaracje(wersja, miesiac)))
        return false;
    if (vatzd)
        z.VatZDAktualizuj = *vatzd;
    const int ostatni = wersja.rodzina->przygotuj(miesiac);
    const bool wypelniony = z.Vat7Kwartalnie ? wypelnijVat(wersja, ostatni - 1, daneFirmy, 0) &&
                                                   wypelnijVat(wersja, ostatni - 2, daneFirmy, 0) &&
                                                   wypelnijVat(wersja, ostatni, daneFirmy, 3)
                                             : wypelnijVat(wersja, miesiac, daneFirmy, 1);
    // Whatever stopped a quarter half way, its months before the last are not for show. The month asked for
    // decides the version: the last one of its quarter may belong to the next.
    pokazOkres(wersja, miesiac, false);
    return wypelniony;
}
