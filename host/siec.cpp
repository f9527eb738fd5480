/*
 * Keeps common data with one program at a time by means of lock files. `wejdzDoOkna` checks the
 * user's right first and then asks `zajmij` for the window's lock, without waiting; `zajmij` tries
 * until its time is up and only then lets `przejac` ask about a lock left by another computer.
 */
#include "host/siec.h"

#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDateTime>
#include <QDeadlineTimer>
#include <QFileInfo>
#include <QSysInfo>
#include <QThread>

static bool przejac(const QString &plik, const QString &komputer) {
    constexpr int dlugo = 12 * 60 * 60; // a window may stay open all day
    const QDateTime od = QFileInfo(plik).lastModified();
    // The order keeps the question for last: it appears only for another computer's lock file
    // unchanged for over 12 hours.
    return komputer != QSysInfo::machineHostName() && od.secsTo(QDateTime::currentDateTime()) > dlugo &&
           PYTANIENACZAS(QString("Te dane są otwarte na komputerze %1 od %2.\r\nJeśli ten komputer został "
                                 "wyłączony lub przestał działać, można otworzyć je tutaj.\r\n\r\nCzy na "
                                 "pewno nikt już na nim nie pracuje?")
                             .arg(komputer, od.toString("dd.MM.yyyy HH:mm")),
                         {});
}

std::unique_ptr<QLockFile> zajmij(const QString &plik, int milisekundy, QString &komputer) {
    komputer.clear();
    auto blokada = std::make_unique<QLockFile>(plik);
    for (const QDeadlineTimer termin(milisekundy);;) {
        // Set again in each round, since the branch for unsigned locks raises it to 3000.
        blokada->setStaleLockTime(0); // a program may keep it for days; only that of one that died is free
        if (blokada->tryLock(0))
            return blokada;
        // Other errors, such as a missing permission, don't pass by waiting.
        if (blokada->error() != QLockFile::LockFailedError)
            return nullptr;
        qint64 proces = 0;
        QString program;
        const bool podpisana = blokada->getLockInfo(&proces, &komputer, &program);
        if (!podpisana) { // its program was killed while making it, or is about to sign it
            blokada->setStaleLockTime(3000);
            if (blokada->tryLock(0))
                return blokada;
            komputer = "nieznanym";
        }
        if (termin.hasExpired()) {
            // Removing the file doesn't give the lock yet: another program may be quicker, so
            // `tryLock` has the last word.
            const bool wolna = podpisana && przejac(plik, komputer) && blokada->removeStaleLockFile();
            return wolna && blokada->tryLock(0) ? std::move(blokada) : nullptr;
        }
        QThread::msleep(50);
    }
}

QString oknoZajete(const QString &tytul, const QString &komputer) {
    return QString("Okno \"%1\" jest już otwarte na komputerze %2.").arg(tytul, komputer);
}

bool wejdzDoOkna(const QString &tytul, std::unique_ptr<QLockFile> &zajete) {
    const ZmienneHosta &h = host();
    if (!h.wersjaSieciowa || tytul.isEmpty())
        return true;
    const QString prawo = QString("Otworzenie okna \"%1\"").arg(tytul);
    if (h.dostep && !h.dostep(prawo)) {
        NIEPOWODZENIE("Nie posiadasz wystarczających uprawnień, aby skorzystać z opcji:\r" + prawo);
        return false;
    }
    QString komputer;
    zajete = zajmij(sciezka(biezaceKsiegi().KatalogKorzenia, nazwaPliku(tytul) + ".zajete"), 0, komputer);
    if (!zajete && !komputer.isEmpty())
        NIEPOWODZENIE(oknoZajete(tytul, komputer));
    // With no holder named the window opens even without a lock, so true doesn't promise that
    // `zajete` is set.
    return zajete || komputer.isEmpty();
}
