/*
 * Reads, locks, changes and deletes the records of the register, and keeps together the fields
 * that have to change together. A writer gets the record from zablokowanyWpis and hands it on by
 * move to zapiszWpis or usunWpis. Both end in zakoncz, which lets the cursor and its lock go
 * before it shows a failure or tells the windows. Callers need no messages of their own for these
 * steps, just the returned null or false.
 */
#include "edeclaration/rejestr.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/wysylka.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/zmienne.h"

#include <QRegularExpression>
#include <QTime>

// Both tables are indexed by the numbers of Stan and RodzajPodpisu and must keep their order.
// State 1 with signature 3 gives "Podpisana (dane)", while state 4 with signature 3 gives just
// "Potwierdzona". An unknown state gives an empty text, an unknown signature adds nothing.
QString StatusNaTekst(int stan, int podpis) {
    static const char *const stany[] = {"Nie podpisana", "Podpisana",
                                        "Wysłana",       "Błąd w przetwarzaniu",
                                        "Potwierdzona",  "Potwierdzona (wysłana zew.)"};
    static const char *const podpisy[] = {"", " (e-podpis)", " (import, e-podpis)", " (dane)",
                                          " (import, dane)"};
    if (stan < 0 || stan >= int(std::size(stany)))
        return {};
    const bool znany = podpis > 0 && podpis < int(std::size(podpisy));
    return QString(stany[stan]) + (stan == Stan::Podpisana && znany ? podpisy[podpis] : "");
}

// A query that gave no table and one that found no row both come back as null.
std::unique_ptr<Tabela> wpisRejestru(qint64 numer) {
    auto wpis = Tabela::wybierz("EDEK", "rowid = ?", {numer});
    return wpis && !wpis->koniec() ? std::move(wpis) : nullptr;
}

QString nazwaWpisu(const Tabela &wpis) {
    return wpis.tekst("NAZWA").trimmed();
}

// Only one number is removed, and only at the very end: "A (2) (3)" becomes "A (2)".
QString nazwaBezNumeru(const QString &nazwa) {
    static const QRegularExpression numer(" \\(\\d+\\)$");
    return nazwa.trimmed().remove(numer);
}

// Null as well when the stored text holds an object of some other class, because of the cast.
std::shared_ptr<EDeklaracja> deklaracjaWpisu(const Tabela &wpis) {
    return std::dynamic_pointer_cast<EDeklaracja>(Serializacja::naObiekt(wpis.tekst("XML_EDEK")));
}

static const QString nieZapisano = "Nie udało się zapisać zmian w zestawieniu E-Deklaracji.\r\r";

// The state is judged only with the lock held, since until then another workstation could still
// change it. Without `widzianyStan` any state will do, and the caller has to judge it himself.
std::unique_ptr<Tabela> zablokowanyWpis(qint64 numer, std::optional<int> widzianyStan) {
    auto wpis = wpisRejestru(numer);
    if (!wpis) {
        NIEPOWODZENIE("Tej E-Deklaracji nie ma już w zestawieniu.");
        return nullptr;
    }
    const bool zablokowany = wpis->zablokuj();
    if (zablokowany && (!widzianyStan || int(wpis->liczba("STATUS")) == *widzianyStan))
        return wpis;
    // The name and the error are copied out first because the messages below need them after the
    // record is gone. A refused lock without an error text means that someone else is holding the
    // record.
    const QString nazwa = nazwaWpisu(*wpis), blad = zablokowany ? QString() : wpis->blad();
    wpis.reset(); // no lock stays while a message waits to be read
    if (zablokowany)
        NIEPOWODZENIE("Stan E-Deklaracji " + nazwa +
                      " zmienił się w międzyczasie na innym stanowisku.\r\rSprawdź go, zanim spróbujesz "
                      "ponownie.");
    else if (blad.isEmpty())
        NIEPOWODZENIE("E-Deklaracja " + nazwa +
                      " jest właśnie zmieniana na innym stanowisku.\r\rSpróbuj ponownie za chwilę.");
    else
        NIEPOWODZENIE(nieZapisano + blad);
    return nullptr;
}

// The error has to be read before the cursor is dropped. The signal goes out after a failure too,
// so whoever listens to it must not take it as proof of a change.
static bool zakoncz(std::unique_ptr<Tabela> wpis, qint64 numer, bool zapisano) {
    const QString blad = wpis->blad();
    wpis.reset();
    if (!zapisano)
        NIEPOWODZENIE(nieZapisano + blad);
    Q_EMIT ZmianyRejestru::wszystkie().zmieniono(numer);
    return zapisano;
}

// The number is taken first, because the record is moved away before the windows are told which
// one it was.
bool zapiszWpis(std::unique_ptr<Tabela> wpis, const QVariantMap &pola) {
    const qint64 numer = wpis->numer();
    const bool zapisano = wpis->zapisz(pola);
    return zakoncz(std::move(wpis), numer, zapisano);
}

bool usunWpis(std::unique_ptr<Tabela> wpis) {
    const qint64 numer = wpis->numer();
    const bool usunieto = wpis->usun();
    return zakoncz(std::move(wpis), numer, usunieto);
}

// Refuses when the state is no longer `widzianyStan`, the one seen before the signing began. The
// signature, its kind, its time and the new state are written in one go, so they can't come to
// disagree.
bool zapiszPodpis(qint64 numer, int widzianyStan, const QString &podpisany, int rodzaj) {
    auto wpis = zablokowanyWpis(numer, widzianyStan);
    if (!wpis)
        return false;
    // What broke off was the sending of another document.
    QVariantMap pola = wysylkaPrzerwana(*wpis) ? polaNiewyslanej() : QVariantMap();
    pola.insert({{"STATUS", Stan::Podpisana},
                 {"XML_SIG", podpisany},
                 {"SIG_TYPE", rodzaj},
                 {"DATA_SIG", QDate::currentDate()},
                 {"TIME_SIG", godzina()}});
    return zapiszWpis(std::move(wpis), pola);
}

QString godzina() {
    return QTime::currentTime().toString("HH:mm:ss");
}

// Every trace of a sending is listed here, so a new field that describes one belongs here too.
// Otherwise a declaration signed again after a broken-off sending would keep the old value.
QVariantMap polaNiewyslanej() {
    return {{"GS_URL", ""}, {"GS_REFID", ""},      {"GS_STATUS", 0}, {"GS_OPIS", ""},
            {"GS_UPO", ""}, {"DATA_WYS", QDate()}, {"TIME_WYS", ""}};
}

// Builds on the fields of an unsent declaration and adds those of the signature and of the making.
// The year is that of the current books, not of today's date.
QVariantMap polaNowejDeklaracji() {
    QVariantMap pola = polaNiewyslanej();
    pola.insert({{"DATA", QDate::currentDate()},
                 {"TIME", godzina()},
                 {"XML_SIG", ""},
                 {"SIG_TYPE", RodzajPodpisu::Brak},
                 {"STATUS", Stan::NiePodpisana},
                 {"DATA_SIG", QDate()},
                 {"TIME_SIG", ""},
                 {"WCZYTANA", false},
                 {"ROK", biezaceKsiegi().RokKsiegowy}});
    return pola;
}

// A record that no longer exists counts as not sent. Blad does not count as sent either.
bool CZYEDEKLARACJAWREKORDZIEWYSLANA(int numerRekordu) {
    const auto wpis = wpisRejestru(numerRekordu);
    const int stan = wpis ? int(wpis->liczba("STATUS")) : Stan::NiePodpisana;
    return stan == Stan::Wyslana || stan == Stan::Potwierdzona;
}

bool CZYEDEKLARACJAWREKORDZIEZATWIERDZONA(int numerRekordu) {
    const auto wpis = wpisRejestru(numerRekordu);
    return wpis && int(wpis->liczba("STATUS")) == Stan::Potwierdzona;
}

// Created on the first call and shared from then on, so those who emit and those who listen meet
// on the same object.
ZmianyRejestru &ZmianyRejestru::wszystkie() {
    static ZmianyRejestru zmiany;
    return zmiany;
}

static const Eksport eksport[] = {
    {"CZYEDEKLARACJAWREKORDZIEWYSLANA", CZYEDEKLARACJAWREKORDZIEWYSLANA},
    {"CZYEDEKLARACJAWREKORDZIEZATWIERDZONA", CZYEDEKLARACJAWREKORDZIEZATWIERDZONA}};
