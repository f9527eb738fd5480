// VAT-UEK (5), from June 2020: with the call-off stock.
#include "forms/vatue/klienci.h"
#include "forms/vatue/vatue.h"
#include "forms/vatuek/vatuek.h"
#include "forms/zestawienia/edeklaracja.h"

using Sekcja = WersjaZestawienia::Sekcja;

// Rows of the first page begin one slot later than those of the second. The last cell of the fourth
// acquisition would fall on the first of the fifth; it stands before its sheet's first row instead.
static int miejsceOd2020(const Sekcja &sekcja, int miesiac, int arkusz, int wiersz, int komorka) {
    if (arkusz < 0 || arkusz >= 20)
        return 0;
    const int poczatek =
        1000 + (miesiac - 1) * 5000 + (sekcja.grupa - 1) * 1000 + arkusz * sekcja.wierszy() * sekcja.komorek;
    const bool nabycia = sekcja.grupa == 2;
    if (nabycia && wiersz == 4 && komorka == 8)
        return poczatek;
    const bool pierwszaStrona = sekcja.grupa == 1 || (nabycia && wiersz <= 4);
    return poczatek + (wiersz - 1) * sekcja.komorek + komorka - 1 + pierwszaStrona;
}

const WersjaZestawienia &vatUEK5() {
    static const OpisDokumentu opis = [] {
        OpisDokumentu d = dokumentVatUEK(
            5,
            {{"VATUEK (5)", "1-0E", "/wzor/2020/07/03/9689/", przestrzenieUE("2020/03/11", "2013/05/23")},
             {"VATUEK (5)", "2-1E", "/wzor/2021/01/26/10316/", przestrzenieUE("2020/03/11", "2021/01/04")}});
        d.wzor = dokumentVatUE5().wzor;
        return d;
    }();
    static const WersjaZestawienia wersja = [] {
        WersjaZestawienia w = opisVatUEK(5);
        w.od = vatUE5().od;
        w.arkusz = &zmienne().VatUEForm;
        w.pola.numerReferencyjny = 97;
        w.samaNazwa = true;
        w.zapis = {
            {1, 1, 16, 1}, {1, 2, 1, 50, 2}, {1, 6, 1, 100, 50}, {1, 97, 4, 105, 50}, {2, 77, 4, 101, 50}};
        w.sekcje = {{1, "D", 8, {{1, 6, 1, 17}}},
                    {2, "N", 8, {{1, 4, 1, 65}, {5, 2, 2, 1}}},
                    {3, "U", 6, {{1, 6, 2, 17}}},
                    {4, "C", 8, {{1, 3, 2, 53}}}};
        w.arkuszPoAktualizacji = 1;
        w.najwiecejArkuszy = [] { return 20; };
        w.miejsce = miejsceOd2020;
        w.edeklaracja = &opis;
        return w;
    }();
    return wersja;
}
