/*
 * Gives the host, by name, what it calls for the pages of the forms, the attachment's and the
 * simplified sheets' included. One initializer does it while static data is being set up: it goes
 * through the form descriptions and has three functions exported for a page. A page that is made
 * hands changes of its fields to zmianaPit5, and goes through ustawArkusze before the host gets
 * it.
 */
#include "forms/pit5/arkusze.h"

#include "engine/uklad.h"
#include "forms/pit5/rok.h"
#include "host/eksport.h"
#include "host/tekst.h"

// What the host calls by name for every page: ZROBPIT51 makes it, RYSUJPIT51 draws its background,
// ZMIANAPIT51 is its change handler.
static void eksportujStrone(const QString &nazwa, const OpisPit5 &opis, const QString &uklad, int numer) {
    // `opis` is held by reference, `uklad` and `numer` as copies, so the description must outlive
    // every later call of the host.
    Eksport("ZROB" + nazwa, std::function([&opis, uklad, numer](GrupaZakladek *Z, Zakladka *Zz) {
                const auto strona = nowaStrona(uklad, Z, Zz, [](int ktora, int pole, GrupaZakladek *grupa) {
                    zmianaPit5(ktora, pole, grupa);
                });
                ustawArkusze(opis, numer, *strona);
                return strona;
            }));
    Eksport("RYSUJ" + nazwa, std::function([uklad](Formularz *strona) {
                if (strona)
                    rysujUklad(*strona, uklad);
            }));
    Eksport("ZMIANA" + nazwa, zmianaPit5);
}

// The box with the page's number, in the outer upper corner.
static void NUMERSTRONY(Formularz &strona, const QString &podpis, const QVariant &wartosc, int numer,
                        int ile) {
    // Odd pages have the box at the right: page 3 gets 1530 to 1930 with the divider at 1820, page
    // 2 gets 165 to 565.
    const double x = numer % 2 == 1 ? 1530 : 165, y = 200;
    strona.Prost({x, y}, {x + 400, y + 40});
    strona.Tekst({x + 20, y - 5}, 200, 50, podpis.trimmed(), true);
    strona.Tekst({x + 220, y}, 0, 30, '(' + wartosc.toString().trimmed() + ')');
    strona.Linia({x + 290, y}, {x + 290, y + 40});
    strona.Tekst({x + 320, y - 5}, 0, 50, QString("%1/%2").arg(numer).arg(ile));
}

[[maybe_unused]] static const bool wyeksportowane = [] {
    const OpisPit5 &pit5 = formularzPit5(), &pit5L = formularzPit5L();
    for (int numer = 1; numer <= pit5.strony.size(); ++numer)
        eksportujStrone("PIT5" + QString::number(numer), pit5, pit5.strony[numer - 1], numer);
    for (int numer = 1; numer <= pit5L.strony.size(); ++numer)
        eksportujStrone("PIT5L" + QString::number(numer), pit5L, pit5L.strony[numer - 1], numer);
    // The attachment's pages count on after the form's own: after four of those, PIT5A1 would be
    // number 5.
    for (int numer : {1, 2})
        eksportujStrone("PIT5A" + QString::number(numer), pit5, stronyZalacznika()[numer - 1],
                        int(pit5.strony.size()) + numer);
    eksportujStrone("PIT51PROSTY", prostyPit5(), prostyPit5().strony[0], 1);
    eksportujStrone("PIT52PROSTY", prostyPit5(), prostyPit5().strony[1], 2);
    eksportujStrone("PIT5L1PROSTY", prostyPit5L(), prostyPit5L().strony[0], 1);
    Eksport("NUMERSTRONY", NUMERSTRONY);
    return true;
}();
