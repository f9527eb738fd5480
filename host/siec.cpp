#include "host/siec.h"

#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

bool wejdzDoOkna(const QString &tytul, std::unique_ptr<QLockFile> &zajete) {
    const ZmienneHosta &h = host();
    if (!h.wersjaSieciowa || tytul.isEmpty())
        return true;
    const QString prawo = QString("Otworzenie okna \"%1\"").arg(tytul);
    if (h.dostep && !h.dostep(prawo)) {
        NIEPOWODZENIE("Nie posiadasz wystarczających uprawnień aby skorzystać z opcji:\r" + prawo);
        return false;
    }
    auto nowe = std::make_unique<QLockFile>(sciezka(h.KatalogKorzenia, nazwaPliku(tytul) + ".zajete"));
    nowe->setStaleLockTime(0); // a window may stay open for days; only that of a program that died is free
    if (!nowe->tryLock(0)) {
        qint64 proces = 0;
        QString komputer, program;
        nowe->getLockInfo(&proces, &komputer, &program);
        NIEPOWODZENIE(QString("Okno \"%1\" jest już otwarte na komputerze %2.").arg(tytul, komputer));
        return false;
    }
    zajete = std::move(nowe);
    return true;
}
