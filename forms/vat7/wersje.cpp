#include "forms/vat7/wersje.h"

#include "host/eksport.h"
#include "host/ustawienia.h"
#include "host/zmienne.h"

const std::vector<const WersjaDeklaracji *> &wersjeVat7() {
    static const std::vector wersje = {&vat7v14(), &vat7v15(), &vat7v16(), &vat7v17(),
                                       &vat7v18(), &vat7v19(), &vat7v20(), &vat7v21()};
    return wersje;
}

// The company may have gone on filing version 18 until October 2019.
static bool wersja18w2019() {
    const auto &ustawienia = host().oUstawieniaFirmy;
    return ustawienia && ustawienia->get("Firma", "VAT7_2019S") == "tak";
}

int VAT7WERSJA(int rok, int miesiac) {
    const auto kwartalnie = [](int kwartal) { return std::as_const(host().VAT_KW)[kwartal]; };
    if (rok < 2015 || (rok == 2015 && miesiac < 7))
        return 14;
    if (rok == 2015)
        return 15;
    if (rok == 2016 && miesiac <= (kwartalnie(3) ? 6 : 7))
        return 16;
    if (rok < 2018 || (rok == 2018 && miesiac < 7))
        return 17;
    if (rok == 2018 || (rok == 2019 && miesiac <= 10 && wersja18w2019()))
        return 18;
    // A quarter that ends under the new version is filed on it whole.
    if (rok == 2019 && miesiac <= (kwartalnie(4) ? 9 : 10))
        return 19;
    if (rok == 2019 || (rok == 2020 && miesiac <= 9))
        return 20;
    return 21;
}

const WersjaDeklaracji &wersjaVat7(int rok, int miesiac) {
    const int numer = VAT7WERSJA(rok, miesiac);
    for (const WersjaDeklaracji *wersja : wersjeVat7())
        if (wersja->numer >= numer)
            return *wersja;
    return *wersjeVat7().back();
}

double VAT7WERSJATOFORM(int numer) {
    for (const WersjaDeklaracji *wersja : wersjeVat7())
        if (wersja->numer == numer)
            return wersja->znacznik;
    return vat7v20().znacznik;
}

int VAT7FORMTOWERSJA(double znacznik) {
    for (const WersjaDeklaracji *wersja : wersjeVat7())
        if (wersja->znacznik == znacznik)
            return wersja->numer;
    return vat7v21().numer;
}

static const Eksport eksport[] = {
    {"VAT7WERSJA", VAT7WERSJA},
    {"VAT7WERSJATOFORM", VAT7WERSJATOFORM},
    {"VAT7FORMTOWERSJA", VAT7FORMTOWERSJA},
};
