// The excess of input tax that an earlier quarter carried forward, in whatever version it was filed.
#include "forms/vat7d/vat7d.h"

#include "host/tekst.h"
#include "host/zmienne.h"

#include <QFileInfo>

QString kwotaPrzeniesieniaVat7D(int kwartal) {
    constexpr int pierwszyRok = 2013; // no file of this program holds an older return
    for (int rok = biezaceKsiegi().RokKsiegowy; rok >= pierwszyRok; --rok, kwartal = 4) {
        const QString katalog = sciezka(biezaceKsiegi().KatalogKorzenia, QString::number(rok));
        if (!QFileInfo(katalog).isDir())
            return {};
        const PlikRoku::Rok odczytany = wersjeVat7D().front()->plik.zajrzyj(katalog); // one file for all
        if (!odczytany.znany())
            return {};
        for (; kwartal >= 1; --kwartal) {
            const WersjaVat &wersja = wersjaVat7D(rok, kwartal);
            const int blok = poczatekBloku(wersja, kwartal);
            // A marked quarter was filed in another way. Any other counts, even with nothing to carry.
            if (odczytany.wartosci[blok + 1] != "!")
                return odczytany.wartosci[blok + wersja.ksiegi.naNastepny].trimmed();
        }
    }
    return {};
}
