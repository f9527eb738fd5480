#include "forms/vatue/vatue.h"

#include "engine/rodzaje.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/eksport.h"
#include "host/zmienne.h"

const RodzinaZestawienia rodzinaVatUE{
    .rodzaj = Rodzaj::VatUE,
    .nazwa = "VAT-UE",
    .ikona = 127,
    .miesiac = &ZmienneFormularza::VatUERecord,
    .kwartalnie = &ZmienneFormularza::VatUEKwartalnie,
    .proponowaneDane = &ZmienneFormularza::VatUEFirma,
    .daneFirmy = &ZmienneFormularza::Vat7Firma,
    .wersja = wersjaVatUE,
    .arkusze =
        [](const WersjaZestawienia &wersja) {
            const ZmienneFormularza &z = zmienne();
            menuArkuszy(wersja, liczbaArkuszy(wersja, z.VatUERecord), z.VatUEForm, z.FormPrzyciskZalaczniki);
        },
};

// ---- The way in

bool URUCHOMVATUE(QVariant, std::optional<int> miesiac, bool podglad, std::optional<int> arkusz) {
    const int ktory = miesiac.value_or(0) > 0 ? *miesiac : host().MiesiacKsiegowy;
    const ZmienneFormularza &z = zmienne();
    return otworzZestawienie(wersjaVatUE(host().RokKsiegowy, ktory), ktory,
                             z.JestFormularz ? z.FormTylkoPodglad : podglad, arkusz);
}

static int VATUEWERSJA(int miesiac) {
    return wersjaVatUE(host().RokKsiegowy, miesiac).numer;
}

static const Eksport eksport[] = {
    {"URUCHOMVATUE", URUCHOMVATUE},
    {"VATUEWERSJA", VATUEWERSJA},
};
