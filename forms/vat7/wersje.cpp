/*
 * Chooses the VAT-7 version for an accounting period and translates between version numbers and
 * window markers. The choice looks first at the company's setting for 2019, then at the list of
 * versions; the translations search the same list, and the exported names give the host access to
 * them.
 */
#include "forms/vat7/wersje.h"

#include "host/eksport.h"
#include "host/ustawienia.h"
#include "host/zmienne.h"

const std::vector<const WersjaVat *> &wersjeVat7() {
    static const std::vector wersje = {&vat7v14(), &vat7v15(), &vat7v16(), &vat7v17(),
                                       &vat7v18(), &vat7v19(), &vat7v20(), &vat7v21()};
    return wersje;
}

// The company may have gone on filing version 18 until October 2019.
static bool wersja18w2019() {
    const auto &ustawienia = biezaceKsiegi().oUstawieniaFirmy;
    return ustawienia && ustawienia->get("Firma", "VAT7_2019S") == "tak";
}

const WersjaVat &wersjaVat7(int rok, int miesiac) {
    return wersjaVat7(rok, miesiac, biezaceKsiegi().VAT_KW[MIESIACNAKWARTAL(miesiac)]);
}

// The company's setting wins over the dates, for quarters too. Without it, October 2019 filed
// monthly is looked up as month 10 and gets version 19, while filed quarterly it is looked up as
// month 12 and gets version 20.
const WersjaVat &wersjaVat7(int rok, int miesiac, bool kwartalnie) {
    if (rok == 2019 && miesiac <= 10 && wersja18w2019())
        return vat7v18();
    // A quarter that is filed whole is filed on the version in force at its end.
    return obowiazujaca(wersjeVat7(), rok, kwartalnie ? 3 * MIESIACNAKWARTAL(miesiac) : miesiac);
}

int VAT7WERSJA(int rok, int miesiac) {
    return wersjaVat7(rok, miesiac).numer;
}

// A number that is not in the list gets the marker of version 20.
double VAT7WERSJATOFORM(int numer) {
    for (const WersjaVat *wersja : wersjeVat7())
        if (wersja->numer == numer)
            return wersja->znacznik;
    return vat7v20().znacznik;
}

// The comparison is exact, so a marker has to come back unrounded: 2019 means version 19 and
// 2019.1 version 20. An unknown marker gives 21.
int VAT7FORMTOWERSJA(double znacznik) {
    for (const WersjaVat *wersja : wersjeVat7())
        if (wersja->znacznik == znacznik)
            return wersja->numer;
    return vat7v21().numer;
}

static const Eksport eksport[] = {
    {"VAT7WERSJA", VAT7WERSJA},
    {"VAT7WERSJATOFORM", VAT7WERSJATOFORM},
    {"VAT7FORMTOWERSJA", VAT7FORMTOWERSJA},
};
