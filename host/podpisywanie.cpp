/*
 * Gets a document signed by one of two routes, with the same three answers from both: the signed
 * bytes, an empty array for a failure, no value when the user gave up or was already told why. One
 * route opens a key file and signs in memory. The other passes the content through a file to a
 * separate program, started from here or by the user, and accepts what comes back when it differs
 * from what went out.
 */
#include "host/podpisywanie.h"

#include "host/komunikaty.h"
#include "host/oknomodalne.h"
#include "host/podpis.h"
#include "host/tekst.h"
#include "host/ustawienia.h"
#include "host/wyborpliku.h"

#include <QDir>
#include <QFile>
#include <QLineEdit>
#include <QProcess>
#include <QTemporaryDir>

namespace {

// 64 MiB, or 67108864 bytes. A file of exactly this size is still read; a larger one gives an
// empty array, the same as one that can't be opened.
constexpr qint64 najwiekszyPodpisany = 64 << 20;

const QString plikUstawien = "EDeklaracje.ini";

// The file is loaded before one entry changes, so that saving keeps the other settings. When
// loading fails nothing is written over it.
void zapamietajCertyfikat(const QString &plik) {
    PlikIni ustawienia;
    if (!ustawienia.wczytaj(sciezkaUstawien(plikUstawien)))
        return;
    ustawienia.update("Podpis", "Certyfikat", plik);
    ustawienia.zapisz(sciezkaUstawien(plikUstawien));
}

QByteArray przeczytaj(const QString &sciezkaPliku) {
    QFile plik(sciezkaPliku);
    return plik.open(QIODevice::ReadOnly) && plik.size() <= najwiekszyPodpisany ? plik.readAll()
                                                                                : QByteArray();
}

// Nothing when the file still holds what was to be signed: a copy that the program kept, or the wrong file
// chosen.
QByteArray przeczytajPodpisany(const QString &sciezkaPliku, const QByteArray &niepodpisany) {
    const QByteArray tresc = przeczytaj(sciezkaPliku);
    return tresc == niepodpisany ? QByteArray() : tresc;
}

// Runs the program until it ends or the user stops it, and takes what it left: a new file in the folder, or
// the old one with something else in it.
std::optional<QByteArray> uruchomProgram(const QString &program, const QString &nazwa,
                                         const QByteArray &tresc) {
    const QTemporaryDir folder; // only its owner may look into it
    const QString plik = folder.filePath(nazwa);
    if (!folder.isValid() || !zapiszPlik(plik, tresc))
        return QByteArray();

    OknoModalne okno("Podpis zewnętrzny");
    okno.napis("Trwa podpisywanie w programie zewnętrznym.");
    okno.przyciskAnuluj({}, "Przerwij");
    QProcess proces;
    // Queued, because a program that can't start may report it inside `start`, before the window
    // is shown. The call then waits for the window's event loop, where it can close it.
    QObject::connect(&proces, &QProcess::finished, &okno, &QDialog::accept, Qt::QueuedConnection);
    QObject::connect(&proces, &QProcess::errorOccurred, &okno, &QDialog::reject, Qt::QueuedConnection);
    proces.start(program, {plik});
    const bool skonczony = okno.pokaz();
    // Still running means that the window was closed first. The program is killed and waited for
    // before the folder is removed with its files, and no value tells the caller that the user
    // gave up.
    if (proces.state() != QProcess::NotRunning) {
        proces.kill();
        proces.waitForFinished();
        return std::nullopt;
    }
    if (!skonczony || proces.exitStatus() != QProcess::NormalExit || proces.exitCode() != 0)
        return QByteArray();
    // Newest first. If the program left `dokument.xml` as it was and wrote `dokument.xades` beside
    // it, the first is passed over as equal to `tresc` and the second is returned.
    for (const QFileInfo &wynik : QDir(folder.path()).entryInfoList(QDir::Files, QDir::Time))
        if (const QByteArray podpisany = przeczytajPodpisany(wynik.filePath(), tresc); !podpisany.isEmpty())
            return podpisany;
    return QByteArray();
}

} // namespace

std::optional<QByteArray> podpiszCertyfikatem(const DoPodpisu &dokument) {
    OknoModalne okno("Podpis kwalifikowany");
    okno.napis("E-Deklaracja: " + dokument.nazwa);
    auto *plik = okno.pole("Plik certyfikatu",
                           new QLineEdit(odczytajUstawienie(plikUstawien, "Podpis", "Certyfikat")));
    plik->setMinimumWidth(380);
    auto *haslo = okno.pole("Hasło", new QLineEdit);
    haslo->setEchoMode(QLineEdit::Password);
    // Has no value until a key opens, so a cancelled window returns none.
    std::optional<QByteArray> podpisany;
    okno.przycisk("Wybierz plik…", [&] {
        const QString wybrany = wybierzPlikDoOdczytu(
            {"Wybór certyfikatu", "p12", {"Certyfikat z kluczem (*.p12 *.pfx)", "Wszystkie pliki (*)"}});
        if (!wybrany.isEmpty())
            plik->setText(wybrany);
        haslo->setFocus();
    });
    okno.przyciskOK(
        [&] {
            QString blad;
            const auto klucz = KluczPodpisu::wczytaj(plik->text(), haslo->text(), blad);
            haslo->clear();
            if (!klucz) {
                NIEPOWODZENIE(blad);
                haslo->setFocus();
                return false;
            }
            zapamietajCertyfikat(plik->text());
            // May come out empty. The callback still returns true, and the caller sees the empty
            // array as a failed signing.
            podpisany = dokument.paczka.isEmpty() ? klucz->podpiszDokument(dokument.xml)
                                                  : klucz->podpiszPaczke(dokument.paczka);
            return true;
        },
        {}, "Podpisz");
    okno.przyciskAnuluj();
    (plik->text().isEmpty() ? plik : haslo)->setFocus();
    okno.pokaz();
    return podpisany;
}

std::optional<QByteArray> podpiszInnymProgramem(const DoPodpisu &dokument) {
    const bool spakowany = !dokument.paczka.isEmpty();
    const QString nazwa = spakowany ? "dokument.zip" : "dokument.xml";
    // The program gets the decoded ZIP, not its Base64 text, and the signed file is later compared
    // with these same bytes.
    const QByteArray tresc = spakowany ? QByteArray::fromBase64(dokument.paczka) : dokument.xml;
    if (const QString program = odczytajUstawienie(plikUstawien, "Podpis", "Program"); !program.isEmpty())
        return uruchomProgram(program, nazwa, tresc);

    const QString plik = wybierzPlikDoZapisu({"Zapis E-Deklaracji do podpisania",
                                              spakowany ? "zip" : "xml",
                                              {spakowany ? "Paczka (*.zip)" : "Dokument XML (*.xml)"}},
                                             nazwa);
    if (plik.isEmpty())
        return std::nullopt;
    if (!zapiszPlik(plik, tresc)) {
        NIEPOWODZENIE("Wystąpił problem w trakcie zapisu dokumentu do pliku.");
        return std::nullopt;
    }
    POWIADOMIENIE("Podpisz teraz w swojej aplikacji plik " + plik + ".\r\rPotem wskaż podpisany plik.");
    const QString podpisany =
        wybierzPlikDoOdczytu({"Wczytanie podpisanej E-Deklaracji",
                              "xades",
                              {"Podpisany dokument (*.xades *.xml)", "Wszystkie pliki (*)"}});
    // A cancelled choice gives no value; an unreadable, too large or unchanged file gives an empty
    // array.
    return podpisany.isEmpty() ? std::nullopt : std::optional(przeczytajPodpisany(podpisany, tresc));
}
