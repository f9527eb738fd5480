// Taxpayer identifier blocks: a taxpayer is known by a NIP or by a PESEL, and crosses out the one that does
// not apply. A block is three fields of a page: the choice, and both identifiers on the same spot, of which
// one is hidden.
#include "engine/bloki.h"

#include "host/eksport.h"
#include "host/tekst.h"

namespace {

constexpr Miejsce zwykle, szeroki{235, 1695}, lewy{165, 883}, prawy{1048, 882};
constexpr double wysokosc = 80;

// How the blocks of a family stand on the page, and whose identifiers they are.
struct Blok {
    Miejsce miejsce;
    int pozycja;
    const char *osoba;
    bool obokPoprzedniego = false;
};
struct Rodzina {
    const char *nazwa;
    std::vector<Blok> bloki;
    const char *uwaga = zwyklaUwaga;
    bool zmiany = true; // whether its fields stand first on the page, so that changes can be followed
};
const std::vector<Rodzina> &rodziny() {
    static const std::vector<Rodzina> wszystkie = {
        {"_1", {{zwykle, 1, "podatnika"}}},
        {"_2", {{zwykle, 1, "podatnika"}, {zwykle, 2, "małżonka"}}},
        {"_2PODMIOTY", {{zwykle, 1, "podmiotu 1"}, {zwykle, 2, "podmiotu 2"}}},
        {"_2_ZAL", {{lewy, 1, "podatnika"}, {prawy, 2, "małżonka", true}}, "niepotrz.skreślić", false},
    };
    return wszystkie;
}

} // namespace

void FORMULARZWYSWIETLNIPPESEL(Formularz &strona, double &Y, int &licznik, Miejsce miejsce) {
    Y -= wysokosc;
    strona.FPole({miejsce.x, Y}, {miejsce.szerokosc, wysokosc}, {});
    ++licznik;
}

void FORMULARZDODAJPOLADANYCHNIPPESEL(Formularz &strona, double &Y, int &numer, bool editable, int pozycja,
                                      const QString &osoba, Miejsce miejsce, const QString &uwaga,
                                      const QString &podpis) {
    const auto [x, w] = miejsce;
    const double szerokosc = std::min(800.0, w - 40), odsuniecie = (w - 40 - szerokosc) / 2;
    const double dol = Y - 75;
    CPole wybor({.pos = {x + 10, dol + 40},
                 .size = {w - 40, 36},
                 ._pos = QPointF(x + 5, dol + 50),
                 ._size = QSizeF(w - 20, 19),
                 .typ = Typ::Skreslenie,
                 .editable = editable});
    wybor.aNiepotrzebneSkreslic = {QString("%1. ").arg(pozycja), podpis, " / ", "numer PESEL",
                                   " (" + uwaga + ") " + osoba};
    strona.Pole[numer++] = wybor;
    for (const auto &[typ, cyfry] : {std::pair(Typ::NIP, 13), std::pair(Typ::PESEL, 11)})
        strona.Pole[numer++] = CPole({.pos = {x + 20 + odsuniecie, dol},
                                      .size = {szerokosc, 50},
                                      ._pos = QPointF(x + 10, dol),
                                      ._size = QSizeF(w - 20, 45),
                                      .typ = typ,
                                      .dl = double(cyfry),
                                      .pola = true,
                                      .editable = editable});
    Y -= wysokosc;
}

void UZUPELNIJFORMULARZNIPPESEL(Formularz &strona, int pierwsze) {
    const bool nip = strona.w(pierwsze) == 0;
    strona.Pole[pierwsze + 1].typ = nip ? Typ::NIP : Typ::Ukryte;
    strona.Pole[pierwsze + 2].typ = nip ? Typ::Ukryte : Typ::PESEL;
}

void ZMIANAFORMULARZNIPPESEL(Formularz &strona, int pierwsze, int zmienione) {
    UZUPELNIJFORMULARZNIPPESEL(strona, pierwsze);
    if (zmienione == pierwsze)
        strona.PrzerysujPole(strona.w(pierwsze) == 0 ? pierwsze + 1 : pierwsze + 2);
}

namespace {

const bool eksport = [] {
    const auto obok = [](const Blok &b) { return b.obokPoprzedniego ? wysokosc : 0; };
    for (const Rodzina &r : rodziny()) {
        const QString nazwa = r.nazwa;
        Eksport("FORMULARZWYSWIETLNIPPESEL" + nazwa,
                std::function([&r, obok](Formularz &strona, double &Y, int &licznik) {
                    for (const Blok &b : r.bloki) {
                        Y += obok(b);
                        FORMULARZWYSWIETLNIPPESEL(strona, Y, licznik, b.miejsce);
                    }
                }));
        Eksport(
            "FORMULARZDODAJPOLADANYCHNIPPESEL" + nazwa,
            std::function([&r, obok](Formularz &strona, double &Y, int &numer, std::optional<bool> drugi) {
                for (const Blok &b : r.bloki) {
                    Y += obok(b);
                    FORMULARZDODAJPOLADANYCHNIPPESEL(strona, Y, numer, b.pozycja == 1 || drugi.value_or(true),
                                                     b.pozycja, b.osoba, b.miejsce, r.uwaga);
                }
            }));
        if (!r.zmiany)
            continue;
        Eksport("ZMIANAFORMULARZNIPPESEL" + nazwa, std::function([&r](Formularz &strona, int zmienione) {
                    for (int i = 0; i < int(r.bloki.size()); ++i)
                        ZMIANAFORMULARZNIPPESEL(strona, 1 + 3 * i, zmienione);
                }));
        Eksport("UZUPELNIJFORMULARZNIPPESEL" + nazwa, std::function([&r](Formularz &strona) {
                    for (int i = 0; i < int(r.bloki.size()); ++i)
                        UZUPELNIJFORMULARZNIPPESEL(strona, 1 + 3 * i);
                }));
    }
    // The general operations, for which the host gives the placement as {x, width}.
    const auto miejsceZ = [](const QVariantList &para) {
        return para.size() == 2 ? Miejsce{para[0].toDouble(), para[1].toDouble()} : zwykle;
    };
    Eksport("FORMULARZWYSWIETLNIPPESEL",
            std::function([miejsceZ](Formularz &strona, double &Y, int &licznik, QVariantList miejsce) {
                FORMULARZWYSWIETLNIPPESEL(strona, Y, licznik, miejsceZ(miejsce));
            }));
    Eksport("FORMULARZDODAJPOLADANYCHNIPPESEL",
            std::function([miejsceZ](Formularz &strona, double &Y, int &numer, std::optional<bool> editable,
                                     int pozycja, QString osoba, QVariantList miejsce,
                                     std::optional<QString> uwaga, std::optional<QString> podpis) {
                FORMULARZDODAJPOLADANYCHNIPPESEL(strona, Y, numer, editable.value_or(true), pozycja, osoba,
                                                 miejsceZ(miejsce), uwaga.value_or(zwyklaUwaga),
                                                 podpis.value_or(zwyklyPodpis));
            }));
    // The block as wide as the page, whose position number the caller gives.
    Eksport("FORMULARZWYSWIETLNIPPESEL_SS", std::function([](Formularz &strona, double &Y, int &licznik) {
                FORMULARZWYSWIETLNIPPESEL(strona, Y, licznik, szeroki);
            }));
    Eksport("FORMULARZDODAJPOLADANYCHNIPPESEL_SS",
            std::function([](Formularz &strona, double &Y, int &numer, int pozycja) {
                FORMULARZDODAJPOLADANYCHNIPPESEL(strona, Y, numer, true, pozycja, {}, szeroki);
            }));
    for (const QString &nazwa : {QString(), QString("_SS")}) {
        Eksport("UZUPELNIJFORMULARZNIPPESEL" + nazwa, UZUPELNIJFORMULARZNIPPESEL);
        Eksport("ZMIANAFORMULARZNIPPESEL" + nazwa, ZMIANAFORMULARZNIPPESEL);
    }
    return true;
}();

} // namespace
