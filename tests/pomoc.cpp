/*
 * Runs the registered test classes and gives them a controlled world to work in. Registration
 * happens before main, which walks the list, builds each chosen class through its factory and
 * destroys it after its run. The other types are guards over process-wide state: the constructor
 * changes the message handler, the host variables or the file size limit, and the destructor sets
 * them for the next test.
 */
#include "pomoc.h"

#include "engine/zmienne.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QApplication>

#include <csignal>
#include <sys/resource.h>

// The list is a local static because Rejestracja objects in other files fill it during static
// initialization, whose order between files is not fixed; the first caller creates it.
std::vector<std::pair<QString, std::function<QObject *()>>> &SpisTestow::wszystkie() {
    static std::vector<std::pair<QString, std::function<QObject *()>>> spis;
    return spis;
}
void SpisTestow::dodaj(const QString &nazwa, std::function<QObject *()> fabryka) {
    wszystkie().emplace_back(nazwa, std::move(fabryka));
}

Odpowiedzi::Odpowiedzi(bool tak) {
    // The handler keeps this, so the destructor must install another before the object is gone.
    odpowiadajNaKomunikaty([this, tak](const Komunikat &k) {
        teksty << k.tekst;
        return odpowiedz ? odpowiedz(k) : tak;
    });
}

namespace {
// No test waits for a click that nobody makes: an unexpected message fails it.
void bezKomunikatow() {
    odpowiadajNaKomunikaty([](const Komunikat &k) {
        QTest::qFail(qPrintable("nieoczekiwany komunikat: " + k.tekst), __FILE__, __LINE__);
        return false;
    });
}
} // namespace

Odpowiedzi::~Odpowiedzi() { bezKomunikatow(); }

CzysteSrodowisko::CzysteSrodowisko() {
    host() = ZmienneHosta();
    host().KatalogRdzenia = sciezka(KATALOG_PROJEKTU, "data");
    host().KatalogKorzenia = host().KatalogProgramu = host().KatalogUstawien = folder.path();
    ustawOkresKsiegowy(2020, 1);
    FORMULARZEZMIENNE();
}
// The databases are closed in the body, before the member folder is destroyed and removes its
// directory.
CzysteSrodowisko::~CzysteSrodowisko() {
    FORMULARZEZMIENNE();
    zamknijBazy();
}

namespace {
// Past the limit a write raises SIGXFSZ, which by default ends the process; ignored, it lets the
// write fail with an error instead. Only the soft limit moves, so it can be raised to the hard one
// again.
void ograniczPliki(bool pelny) {
    std::signal(SIGXFSZ, pelny ? SIG_IGN : SIG_DFL);
    rlimit granica{};
    getrlimit(RLIMIT_FSIZE, &granica);
    granica.rlim_cur = pelny ? 0 : granica.rlim_max;
    setrlimit(RLIMIT_FSIZE, &granica);
}
} // namespace

PelnyDysk::PelnyDysk() { ograniczPliki(true); }
PelnyDysk::~PelnyDysk() { ograniczPliki(false); }

int main(int argc, char **argv) {
    QApplication program(argc, argv);
    bezKomunikatow();
    // The first argument may name one class of tests; the rest is QtTest's.
    QStringList argumenty = program.arguments();
    const QString wybrana = argumenty.size() > 1 && !argumenty[1].startsWith('-') ? argumenty.takeAt(1) : QString();
    int bledy = 0, uruchomione = 0;
    for (const auto &[nazwa, fabryka] : SpisTestow::wszystkie())
        if (wybrana.isEmpty() || nazwa == wybrana) {
            const std::unique_ptr<QObject> testy(fabryka());
            bledy += QTest::qExec(testy.get(), argumenty);
            ++uruchomione;
        }
    if (!uruchomione)
        std::fprintf(stderr, "nie ma testów \"%s\"\n", qPrintable(wybrana));
    // A name that matches no class counts as a failure, so a mistyped argument cannot pass for
    // success.
    return bledy || !uruchomione;
}
