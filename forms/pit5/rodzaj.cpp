// What the form window offers for the advance income tax forms.
#include "engine/rodzaje.h"

#include "engine/zmienne.h"
#include "host/komunikaty.h"
#include "host/tekst.h"

namespace {

int sposobRozliczenia() {
    const ZmienneFormularza &z = zmienne();
    return z.Pit5Wersja >= 2007 ? z.FormSposobRozliczaniaPodatkuDochodowego : 0;
}

// A slot of a month of the partner shown; the year keeps `dlugosc` of them for each.
double zBloku(int miesiac, int dlugosc, int numer) {
    const ZmienneFormularza &z = zmienne();
    return wartosc(z.FormData[((z.Pit5Wspolnik - 1) * 12 + miesiac - 1) * dlugosc + numer]);
}

// The attachments at the end are printed when they are filled and wanted; `glowne` are the form's own pages.
int ostatniaStrona(int glowne) {
    const ZmienneFormularza &z = zmienne();
    const int wszystkie = z.F.dlugosc();
    if (glowne >= wszystkie || z.Pit5Wersja < 2003)
        return wszystkie;
    const std::shared_ptr<Formularz> *zalacznik = z.F.wez(glowne + 2);
    bool wypelniony = false;
    for (const int pole : {10, 11, 56, 57})
        wypelniony = wypelniony || (zalacznik && (*zalacznik)->w(pole) != 0);
    return wypelniony && PYTANIE("Czy wydrukować także załącznik PIT-5/A?") ? wszystkie : glowne;
}

double zaliczkaUproszczona(int miesiac) {
    return zBloku(miesiac, 300, 24);
}

const RejestracjaRodzaju rodzaje[] = {
    RejestracjaRodzaju({
        .numer = Rodzaj::Pit5,
        .nazwa = "PIT-5",
        .przelew = true,
        .zaliczki = true,
        .sposobRozliczenia = sposobRozliczenia,
        .ostatniaStrona = [] { return ostatniaStrona(4); },
        .zaliczka =
            [](int miesiac) {
                return zBloku(miesiac, 80, 11) - zBloku(miesiac, 80, 57) - zBloku(miesiac, 80, 19) +
                       zBloku(miesiac, 80, 20);
            },
    }),
    RejestracjaRodzaju({
        .numer = Rodzaj::Pit5L,
        .nazwa = "PIT-5L",
        .przelew = true,
        .zaliczki = true,
        .sposobRozliczenia = sposobRozliczenia,
        .ostatniaStrona = [] { return ostatniaStrona(3); },
        .zaliczka = [](int miesiac) { return zBloku(miesiac, 60, 21); },
    }),
    RejestracjaRodzaju({
        .numer = Rodzaj::Pit5Prosty,
        .nazwa = "PIT-5 uproszczony",
        .przelew = true,
        .zaliczki = true,
        .zaliczka = zaliczkaUproszczona,
    }),
    RejestracjaRodzaju({
        .numer = Rodzaj::Pit5LProsty,
        .nazwa = "PIT-5L uproszczony",
        .przelew = true,
        .zaliczki = true,
        .zaliczka = zaliczkaUproszczona,
    }),
};

} // namespace
