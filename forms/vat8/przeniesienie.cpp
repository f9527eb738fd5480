// The excess of a VAT-8 that goes on to the next month, in whatever version and year that was filed.
#include "forms/common/deklaracja.h"
#include "forms/vat8/wersje.h"
#include "host/eksport.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QFileInfo>

constexpr int nadwyzka = 23; // slot of position 24

// A month that was only looked at has its zeros computed, but neither taxpayer (1) nor amounts.
static bool wypelniony(const Wartosci &rok, int blok) {
    bool jest = !pusty(rok[blok + 1]);
    for (int miejsce = 9; miejsce <= 21; ++miejsce)
        jest |= !pusty(rok[blok + miejsce]);
    return jest;
}

QString kwotaPrzeniesieniaVat8(int miesiac, bool *nieczytelna) {
    if (miesiac > 12)
        return {};
    for (int rok = biezaceKsiegi().RokKsiegowy;; --rok, miesiac = 12) {
        const QString katalog = sciezka(biezaceKsiegi().KatalogKorzenia, QString::number(rok));
        if (!QFileInfo(katalog).isDir())
            return {};
        const WersjaDeklaracji *odczytana = nullptr;
        PlikRoku::Rok dane;
        for (; miesiac >= 1; --miesiac) {
            const WersjaDeklaracji &wersja = obowiazujaca(wersjeVat8(), rok, miesiac);
            if (odczytana != &wersja)
                dane = (odczytana = &wersja)->plik.zajrzyj(katalog);
            // An amount from before a year that cannot be read would be somebody else's.
            if (!dane.znany()) {
                if (nieczytelna)
                    *nieczytelna = true;
                return {};
            }
            if (const int blok = poczatekBloku(wersja, miesiac); wypelniony(dane.wartosci, blok))
                return dane.wartosci[blok + nadwyzka].trimmed();
        }
    }
}

static const bool nazwy = [] {
    // The versions of the months before follow from the periods.
    Eksport("VAT8KWOTAPRZENIESIENIA",
            std::function([](int, int miesiac) { return kwotaPrzeniesieniaVat8(miesiac); }));
    for (const WersjaDeklaracji *wersja : wersjeVat8())
        eksportuj(QString("VAT8V%1POBIERZNADWYZKEWPLATDOROZLICZENIA").arg(wersja->numer),
                  [wersja](int miesiac) {
                      const Wartosci *rok = rokHosta(wersja->plik);
                      return rok && miesiac >= 1 && miesiac <= 12
                                 ? (*rok)[poczatekBloku(*wersja, miesiac) + nadwyzka]
                                 : QString();
                  });
    return true;
}();
