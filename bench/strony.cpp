// How long a key press in the VAT-7 takes, with everything it recomputes and redraws, and how long a whole
// page, both at zoom 1.5. A screen shows a new picture every 16.7 ms.
#include "engine/okno.h"
#include "engine/pokaz.h"
#include "host/eksport.h"
#include "host/firma.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QApplication>
#include <QElapsedTimer>
#include <QTemporaryDir>
#include <QtTest/qtestkeyboard.h>

// Average and worst of many runs, in milliseconds.
static std::pair<double, double> zmierz(int ile, const std::function<void(int)> &praca) {
    double razem = 0, najdluzej = 0;
    for (int i = 0; i < ile; ++i) {
        QElapsedTimer zegar;
        zegar.start();
        praca(i);
        const double czas = double(zegar.nsecsElapsed()) / 1e6;
        razem += czas;
        najdluzej = std::max(najdluzej, czas);
    }
    return {razem / ile, najdluzej};
}

int main(int argc, char **argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QApplication program(argc, argv);
    const QTemporaryDir folder;
    host().KatalogRdzenia = sciezka(KATALOG_PROJEKTU, "data");
    host().KatalogKorzenia = sciezka(folder.path(), "firma");
    host().KatalogUstawien = folder.path();
    odpowiadajNaKomunikaty([](const Komunikat &) { return true; });
    if (!przygotujFirme(host().KatalogKorzenia))
        return 1;
    otworzOkres(2020, 5);
    FORMULARZEZMIENNE();
    ZmienneFormularza &z = zmienne();
    z.FormSkalaWybor = 150;
    Eksporty::wywolaj("URUCHOMVAT7");
    z.oOknoFormularza->resize(1300, 1000);
    Zakladka *strona = z.ZFormularz->zakladka(1);
    strona->skupienie();
    QApplication::processEvents();

    // Four digits and Tab, field after field.
    const auto [klawisz, najwolniejszy] = zmierz(100, [&](int i) {
        QTest::keyClick(strona, i % 5 < 4 ? Qt::Key(Qt::Key_1 + i % 5) : Qt::Key_Tab);
        QApplication::processEvents();
    });
    strona->skupienie();
    const auto [cala, najwolniejsza] = zmierz(50, [&](int) {
        POKAZ(*z.F[1], z.ZFormularz, strona, true);
        QApplication::processEvents();
    });
    std::printf("a key press: %.2f ms, at most %.1f; a whole page: %.1f ms, at most %.1f\n", klawisz,
                najwolniejszy, cala, najwolniejsza);
    return cala > 1000.0 / 60;
}
