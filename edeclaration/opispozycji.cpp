/*
 * Moves numbered form fields into the P_n positions of a declaration by a table of ranges, and
 * back again. dodajPozycje picks the writing call by the kind of position; the przywroc functions
 * go the other way, by number or by splitting one long text. nieujemna and dozwolona tell by the
 * same kinds which sign an amount may have.
 */
#include "edeclaration/opispozycji.h"

#include "edeclaration/wartosci.h"
#include "host/tekst.h"

bool nieujemna(RodzajPozycji rodzaj) {
    using enum RodzajPozycji;
    return rodzaj == KwotaNieujemna || rodzaj == KwotaNieujemnaZawsze || rodzaj == KwotaNieujemnaWpisana;
}

bool dozwolona(RodzajPozycji rodzaj, double kwota) {
    return rodzaj == RodzajPozycji::KwotaNiedodatnia ? kwota <= 0 : !nieujemna(rodzaj) || kwota >= 0;
}

void dodajPozycje(ZbiorPozycji &d, const FormMapa &f, const std::vector<OpisPozycji> &pozycje) {
    using enum RodzajPozycji;
    // gdy is asked again before each position, and the first refusal ends the range.
    for (const auto &[od, poz, rodzaj, gdy] : pozycje)
        for (int n = od; n <= poz && (!gdy || gdy(f)); ++n) {
            const QString nazwa = QString("P_%1").arg(n);
            switch (rodzaj) {
            case Kwota:
            case KwotaZawsze:
                d.DodajPozycjeKwoteC(nazwa, f.W(n), rodzaj == KwotaZawsze);
                break;
            case KwotaNieujemna:
            case KwotaNieujemnaZawsze:
                d.DodajPozycjeKwoteCNieujemna(nazwa, f.W(n), rodzaj == KwotaNieujemnaZawsze);
                break;
            case KwotaNiedodatnia:
                d.DodajPozycjeKwoteC(nazwa, std::min(0.0, f.W(n)), false);
                break;
            case KwotaNieujemnaWpisana:
                if (!pusty(f.T(n)))
                    d.DodajPozycjeKwoteCNieujemna(nazwa, f.W(n), true);
                break;
            case Para:
                if (f.W(n) != 0 || f.W(n + 1) != 0) {
                    d.DodajPozycjeKwoteC(nazwa, f.W(n), true);
                    d.DodajPozycjeKwoteC(QString("P_%1").arg(n + 1), f.W(n + 1), true);
                }
                // A pair takes two numbers, so 15 to 20 gives 15/16, 17/18 and 19/20; a range must
                // hold an even count, or the last pair reaches past its end.
                ++n;
                break;
            case Wybor:
                d.DodajPozycjeWybor(nazwa, f.W(n));
                break;
            case TakNie:
                d.DodajPozycjeWyborTakNie(nazwa, f.W(n));
                break;
            case Tekst:
                d.DodajPozycje(nazwa, f.T(n));
                break;
            case Data:
            case DataWpisana:
                d.DodajPozycje(nazwa, Wartosc::PrzygotujDate(f.T(n)), rodzaj == Data);
                break;
            }
        }
}

void przywrocPozycje(const ZbiorPozycji &skad, FormMapa &f, int od, int poz) {
    for (int n = od; n <= poz; ++n)
        f.P(n, skad.wartoscPozycji(QString("P_%1").arg(n)));
}

// Each part but the last ends with the first space at index 100 or later in it. For 250 characters
// with spaces at 104 and 210, three fields get 105, 106 and 39 characters.
void przywrocDoWieleLinii(const QString &tekst, Formularz &strona, int pierwsze, int ile) {
    qsizetype od = 0;
    for (int i = pierwsze; i < pierwsze + ile && od < tekst.size(); ++i) {
        const qsizetype odstep = tekst.indexOf(' ', od + 100);
        const qsizetype dlugosc =
            tekst.size() - od <= 100 || odstep < 0 ? tekst.size() - od : odstep + 1 - od;
        if (CPole *pole = strona.Pole.wez(i))
            pole->tresc = tekst.mid(od, dlugosc);
        od += dlugosc;
    }
}
