/*
 * Describes the attachment pages and adds them to the open form or takes them away. Each
 * description names, by a pointer to member, the variable that holds its page; the three ORD-ZU
 * versions name the same one, so only one of them can be attached at a time. Adding and removing
 * keep that variable, the list `F` and the tabs in step, and a change in an attached page comes
 * back through `zmianaZalacznika`.
 */
#include "forms/common/zalacznik.h"

#include "engine/bloki.h"
#include "engine/okno.h"
#include "engine/uklad.h"

const StronaZalacznika &ordZu3() {
    static const StronaZalacznika strona{.uklad = "ORDZU-3-1",
                                         .zakladka = "ORD-ZU",
                                         .strona = &ZmienneFormularza::FOrdZu,
                                         .zapisywane = {1, 3, 4, 5, 6, 11},
                                         .zablokowane = {2, 7, 8, 9, 10},
                                         .tresc = 11};
    return strona;
}

const StronaZalacznika &ordZu2() {
    static const StronaZalacznika strona = [] {
        StronaZalacznika ta = ordZu3();
        ta.uklad = "ORDZU-2-1";
        return ta;
    }();
    return strona;
}

const StronaZalacznika &ordZu2v2012() {
    // Only the tab's caption and the page variable survive from the copy; the field lists are
    // emptied and the content moves from field 11 to 15.
    static const StronaZalacznika strona = [] {
        StronaZalacznika ta = ordZu3();
        ta.uklad = "ORDZU-2-2012-1";
        ta.zapisywane = ta.zablokowane = {};
        ta.tresc = 15;
        ta.identyfikatory = {1, 4};
        return ta;
    }();
    return strona;
}

// The questions that ask for a refund stand on the last page of the return itself.
static int zakladkaWniosku() {
    // A marker of 2017 gives tab 2, and 2019.1 gives tab 3.
    return zmienne().Pit5Wersja >= 2018 ? 3 : 2;
}

static StronaZalacznika wniosek(const QString &uklad, const QString &zakladka,
                                std::shared_ptr<Formularz> ZmienneFormularza::*strona) {
    StronaZalacznika ta{.uklad = uklad, .zakladka = zakladka, .strona = strona};
    for (int pole = 1; pole <= 20; ++pole)
        ta.zapisywane.push_back(pole);
    // The function is stored, not its result, because the tab depends on the version open when the
    // page is added or removed.
    ta.ktoraZakladka = zakladkaWniosku;
    return ta;
}

const StronaZalacznika &vatZz5() {
    static const StronaZalacznika strona = wniosek("VATZZ-2-1", "VAT-ZZ", &ZmienneFormularza::FVatZZ);
    return strona;
}

const StronaZalacznika &vatZt5() {
    static const StronaZalacznika strona = wniosek("VATZT-2-1", "VAT-ZT", &ZmienneFormularza::FVatZT);
    return strona;
}

static void skupNaZakladce(GrupaZakladek &Z, int numer) {
    // `QPointer` turns null if the tab is destroyed, so the pointer is tested again after the
    // group has been adjusted.
    const QPointer<Zakladka> zakladka = Z.zakladka(numer);
    if (zakladka)
        zakladka->skupienie();
    Z.dostosuj();
    if (zakladka)
        zakladka->skupienie();
}

void zmianaZalacznika(const StronaZalacznika &zalacznik, int pole, bool wszystko) {
    const std::shared_ptr<Formularz> strona = zmienne().*zalacznik.strona;
    if (!strona || zmienne().FormTylkoPodglad)
        return;
    for (const int blok : zalacznik.identyfikatory)
        ZMIANAFORMULARZNIPPESEL(*strona, blok, pole);
    strona->PrzerysujPola(wszystko, pole);
}

bool dolaczZalacznik(const StronaZalacznika &zalacznik, bool dolacz) {
    ZmienneFormularza &z = zmienne();
    std::shared_ptr<Formularz> &strona = z.*zalacznik.strona;
    // False means that nothing was added: the page was already in the wanted state, no form is
    // open, or, at the end, it was removed.
    if (dolacz == (strona != nullptr) || !z.ZFormularz)
        return false;
    if (dolacz) {
        Zakladka *nowa = z.ZFormularz->dodaj(zalacznik.zakladka);
        // The callback keeps a reference to the description, which must therefore outlive the
        // page; the static objects above do.
        strona =
            nowaStrona(zalacznik.uklad, z.ZFormularz, nowa,
                       [&zalacznik](int, int pole, GrupaZakladek *) { zmianaZalacznika(zalacznik, pole); });
        z.F.dodaj(strona);
    } else {
        // Goes from the end, so that a removal doesn't shift the entries still to be visited. Page
        // and tab go under the same number, so both lists must run in the same order.
        for (int i = z.F.dlugosc(); i >= 1; --i)
            if (z.F[i] == strona) {
                z.F.usun(i);
                z.ZFormularz->Usun(i);
            }
        // Cleared after the loop, because `strona` is the variable itself and the loop compares
        // against it.
        strona = nullptr;
    }
    POPRAWTABLICEF();
    skupNaZakladce(*z.ZFormularz, zalacznik.ktoraZakladka ? zalacznik.ktoraZakladka() : 1);
    return dolacz;
}
