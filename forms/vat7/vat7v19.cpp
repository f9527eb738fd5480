// VAT-7(19) and its quarterly twin VAT-7K(13), in force from January to October 2019.
#include "forms/common/edeklaracja.h"
#include "forms/vat7/wersje.h"

// The questions and the contact data moved up: nothing was asked yet about payments in two parts.
static const OpisEDeklaracji &edeklaracja() {
    using enum RodzajPozycji;
    static const OpisEDeklaracji opis = [] {
        // Everything not replaced below is copied from version 20, including the namespaces, the
        // attachments, and positions 54 and 56 for the tax and the excess, so a change made there
        // reaches this version too.
        OpisEDeklaracji o = *vat7v20().edeklaracja;
        o.klasa = "EDeklaracjaVat7v19";
        o.miesieczna = {"VAT-7", 19, "1-0E", "/wzor/2019/02/11/7013/"};
        o.kwartalna = {"VAT-7K", 13, "1-0E", "/wzor/2019/02/11/7012/"};
        o.osobaWTypach = true;
        for (OpisPozycji &p : o.pozycje)
            if (p.od == 36)
                p.rodzaj = KwotaNieujemna;
        // The last entries of version 20 begin at 69, 70, 73 and 75. These four are dropped and
        // the loop stops at 63 to 67. The entry for 68 survives because it stands further up,
        // between 58 and 59.
        while (o.pozycje.back().od >= 69)
            o.pozycje.pop_back();
        o.pozycje.insert(o.pozycje.end(), {{69, 69, TakNie}, {72, 73, Tekst}, {74, 74, Data}});
        return o;
    }();
    return opis;
}

const WersjaDeklaracji &vat7v19() {
    static const WersjaDeklaracji wersja = [] {
        WersjaDeklaracji w = vat7v20();
        w.numer = 19;
        w.kwartalna = 13;
        // The marker must differ from the 2019.1 of version 20, because it is turned back into a
        // version number by a test for equality.
        w.znacznik = 2019;
        w.strony = {{"VAT7-19-1", "VAT7K-13-1"}, {"VAT7-19-2", "VAT7K-13-2"}, {"VAT7-19-3", "VAT7K-13-3"}};
        w.pozycje.back() = {.od = 69, .ile = 6, .strona = 3, .pole = 1};
        // Fields 1 to 6 of page 3 take slots 71 to 76, so the question at position 69, in field 1,
        // lands in slot 71, the same slot that `vatzd.flaga` names.
        w.zapis.back() = {.strona = 3, .od = 1, .ile = 6, .miejsce = 71};
        w.dataWNazwie = true;
        w.vatzd.znacznik = 2019;
        w.vatzd.pozycja = 69;
        w.vatzd.flaga = 71;
        w.ksiegi.reguly = "VAT-7_18.text";
        w.ksiegi.pusteGdyZero = w.ksiegi.podzielonaPlatnosc = 0;
        w.ksiegi.tylkoPoprzedni = w.ksiegi.kontaktZCzesci = true;
        w.ksiegi.imie = 70;
        w.ksiegi.nazwisko = 71;
        w.ksiegi.email = 72;
        w.ksiegi.telefon = 73;
        w.ksiegi.data = 74;
        w.ksiegi.domyslnieNie = {69};
        w.moznaWypelnic = nullptr;
        w.edeklaracja = &edeklaracja();
        return w;
    }();
    return wersja;
}
