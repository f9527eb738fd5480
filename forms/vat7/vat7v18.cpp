// VAT-7(18) and its quarterly twin VAT-7K(12), in force from July to December 2018; companies could go on
// with it until October 2019.
#include "forms/common/od2016.h"
#include "forms/vat7/od2018.h"
#include "forms/vat7/wersje.h"
#include "host/komunikaty.h"

// A request without the refund that it asks for is taken away.
static void odlaczWniosek(FormMapa &f, int pytanie, int kwota, const QString &dlaczego) {
    if (f.W(pytanie) != 1 || f.W(kwota) != 0)
        return;
    // First, for the message takes the focus, and a question just answered is then reported once more.
    f.P(pytanie, QString("2"));
    POWIADOMIENIE(dlaczego + "\r\n\r\nZostanie on teraz odłączony.");
}

static void oblicz(FormMapa &f, int zmieniona) {
    obliczOd2018(f, zmieniona);
    odlaczWniosek(
        f, 69, 57,
        "Załącznik VAT-ZZ może być złożony tylko w przypadku wykazania kwoty do zwrotu w pozycji 57.");
    odlaczWniosek(f, 70, 59,
                  "Załącznik VAT-ZT może być złożony tylko w przypadku wykazania kwoty do przyspieszonego "
                  "zwrotu w pozycji 59.");
}

static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    static const OpisEDeklaracji opis = [] {
        const auto przyspieszony = [](const FormMapa &f) { return f.W(59) != 0 || f.W(70) == 1; };
        OpisEDeklaracji o = *vat7v19().edeklaracja;
        o.klasa = "EDeklaracjaVat7v18";
        o.miesieczna = {"VAT-7", 18, "1-1E", "/wzor/2018/08/27/5658/"};
        o.kwartalna = {"VAT-7K", 12, "1-2E", "/wzor/2018/08/28/5663/"};
        o.przestrzenie = edeklaracjaOd2016().przestrzenie;
        o.zalaczniki = edeklaracjaOd2016().zalaczniki;
        while (o.pozycje.back().od != 68)
            o.pozycje.pop_back();
        o.pozycje.insert(o.pozycje.end(), {{59, 59, KwotaZawsze, przyspieszony},
                                           {70, 70, TakNie, przyspieszony},
                                           {60, 61, Kwota},
                                           {69, 69, TakNie},
                                           {62, 62, KwotaNieujemna},
                                           {63, 67, Wybor},
                                           {71, 71, TakNie},
                                           {74, 75, Tekst},
                                           {76, 76, Data}});
        return o;
    }();
    return opis;
}

const WersjaDeklaracji &vat7v18() {
    static const WersjaDeklaracji wersja = [] {
        WersjaDeklaracji w = vat7v19();
        w.numer = 18;
        w.kwartalna = 12;
        w.znacznik = 2018;
        w.strony = {{"VAT7-18-1", "VAT7K-12-1"}, {"VAT7-18-2", "VAT7K-12-2"}, {"VAT7-18-3", "VAT7K-12-3"}};
        w.pozycje.back() = {.od = 69, .ile = 8, .strona = 3, .pole = 1};
        w.zapis.back() = {.strona = 3, .od = 1, .ile = 8, .miejsce = 69};
        w.dalszyBlok = [](int miesiac) { return 2400 + (miesiac - 1) * 100; };
        w.zalaczniki.push_back(
            {.zalacznik = vatZz5, .pozycja = 69, .wartosc = 1, .miejsce = 1, .wDalszym = true});
        w.zalaczniki.push_back(
            {.zalacznik = vatZt5, .pozycja = 70, .wartosc = 1, .miejsce = 21, .wDalszym = true});
        w.vatzd.znacznik = 2018;
        w.vatzd.pozycja = 71;
        w.ksiegi.imie = 72;
        w.ksiegi.nazwisko = 73;
        w.ksiegi.email = 74;
        w.ksiegi.telefon = 75;
        w.ksiegi.data = 76;
        w.ksiegi.domyslnieNie = {69, 70, 71};
        w.oblicz = oblicz;
        w.edeklaracja = &edeklaracja();
        return w;
    }();
    return wersja;
}
