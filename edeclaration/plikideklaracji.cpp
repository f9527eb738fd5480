/*
 * Carries declarations between files and the register. An unsigned XML file becomes a new record,
 * which is announced through ZmianyRejestru; a signed one is attached to an existing record by
 * zapiszPodpis. The register keeps the signed document in Base64 whatever the file held, so the
 * ending ".b64" decides on the way in and on the way out whether the content is converted.
 */
#include "edeclaration/plikideklaracji.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/podpisywanie.h"
#include "edeclaration/rejestr.h"
#include "edeclaration/wysylka.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/wyborpliku.h"

#include <QFile>
#include <QFileInfo>
#include <QRegularExpression>

namespace {

// 64 times 2 to the power of 20, that is 67,108,864 bytes.
constexpr qint64 najwiekszyPlik = 64 << 20;

// Gives nothing when the file can't be opened, is too large or was read only in part. An empty
// file is a valid result with no bytes.
std::optional<QByteArray> przeczytaj(const QString &sciezkaPliku) {
    QFile plik(sciezkaPliku);
    if (!plik.open(QIODevice::ReadOnly) || plik.size() > najwiekszyPlik)
        return std::nullopt;
    const QByteArray tresc = plik.readAll();
    // readAll does not report an error, so a read that broke off shows only in the length.
    return tresc.size() == plik.size() ? std::optional(tresc) : std::nullopt;
}

bool zakodowany(const QString &plik) {
    return plik.endsWith(".b64", Qt::CaseInsensitive);
}

} // namespace

qint64 wczytajPlik(QString cPlik) {
    if (cPlik.isEmpty())
        cPlik =
            wybierzPlikDoOdczytu({"Wczytanie niepodpisanej E-Deklaracji", "xml", {"Dokument XML (*.xml)"}});
    // The user gave up choosing, which is no failure, so there is no message.
    if (cPlik.isEmpty())
        return 0;
    const auto tresc = przeczytaj(cPlik);
    // A failed read is decoded as empty here and caught below by the test of tresc. Bytes that are
    // not UTF-8 turn into the replacement character: a lone 0xB9, the letter "ą" in Windows-1250,
    // is enough to refuse the file.
    const QString xml = QString::fromUtf8(tresc.value_or(QByteArray()));
    const auto rejestr = Tabela::otworz("EDEK");
    // In another encoding letters would be lost before the document is signed.
    if (!tresc || !rejestr || xml.contains(QChar::ReplacementCharacter)) {
        NIEPOWODZENIE("Wystąpił problem w trakcie wczytywania dokumentu z pliku.");
        return 0;
    }
    QVariantMap pola = polaNowejDeklaracji();
    // These values replace the defaults of a new declaration that have the same key; the other
    // defaults stay.
    pola.insert({{"TYP", "WCZYTANA"},
                 {"NAZWA", QFileInfo(cPlik).fileName()},
                 {"XML_EDEK", xml},
                 {"MOZNADAN", true},
                 {"MOZNADANO", true},
                 {"WCZYTANA", true}});
    const qint64 numer = rejestr->dodaj(pola);
    if (!numer) {
        NIEPOWODZENIE("Nie udało się zapisać zmian w zestawieniu E-Deklaracji.\r\r" + rejestr->blad());
        return 0;
    }
    // Sent before the message, so an open register already shows the record while the user reads.
    Q_EMIT ZmianyRejestru::wszystkie().zmieniono(numer);
    POWIADOMIENIE(
        "Wczytano E-Deklarację z pliku " + cPlik +
        ".\r\rW chwili obecnej wczytane E-Deklaracje nie posiadają pełnej funkcjonalności.\r\rNie jest "
        "możliwe "
        "ich oglądanie i nie ma sprawdzania, czy można podpisać danymi - funkcja ta jest jednak udostępniona "
        "zawsze i należy z niej korzystać z ostrożnością.");
    return numer;
}

QString wczytanyXml(const Tabela &wpis) {
    // The first group ends at the equals sign and is kept, the second is the quoted value:
    // encoding='windows-1250' becomes encoding="UTF-8". The pattern is tied to the start of the
    // text, and a declaration that names no encoding is left alone.
    static const QRegularExpression kodowanie("^(\\s*<\\?xml[^>]*?\\sencoding\\s*=\\s*)(\"[^\"]*\"|'[^']*')");
    return wpis.tekst("XML_EDEK").replace(kodowanie, "\\1\"UTF-8\"");
}

void zapiszPlik(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    if (const auto deklaracja = wpis ? deklaracjaWpisu(*wpis) : nullptr)
        deklaracja->ZapiszDoPliku();
}

void zapiszPodpisana(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    if (!wpis)
        return;
    const QString nazwa = nazwaWpisu(*wpis);
    const QByteArray podpisana = wpis->tekst("XML_SIG").toLatin1();
    // The state alone is not enough: without stored content there would be nothing to write.
    if (int(wpis->liczba("STATUS")) < Stan::Podpisana || podpisana.isEmpty()) {
        NIEPOWODZENIE("E-Deklaracja " + nazwa + " nie jest jeszcze podpisana.");
        return;
    }
    WyborPliku wybor{"Zapis podpisanej E-Deklaracji", "xml", {"Podpisany dokument XML (*.xml)"}};
    // Only a document signed with a certificate can be written as ".xades" or ".b64"; the others
    // are offered as plain XML.
    if (int(wpis->liczba("SIG_TYPE")) == RodzajPodpisu::Certyfikat) {
        wybor.rozszerzenie = "xades";
        wybor.filtry = {"Podpisany dokument XML (*.xades)", "Podpisany i zakodowany dokument XML (*.b64)"};
    }
    const QString plik = wybierzPlikDoZapisu(wybor, nazwa);
    // A ".b64" file gets the stored text as it is, any other ending the decoded document. An empty
    // path means that the user gave up.
    if (!plik.isEmpty() &&
        !zapiszPlik(plik, zakodowany(plik) ? podpisana : QByteArray::fromBase64(podpisana)))
        NIEPOWODZENIE("Wystąpił problem w trakcie zapisu dokumentu do pliku.");
}

void wczytajPodpisana(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    if (!wpis)
        return;
    const int stan = int(wpis->liczba("STATUS"));
    // A declaration that is signed but not sent may still get another signed document in place of
    // the first.
    if (stan > Stan::Podpisana) {
        NIEPOWODZENIE("E-Deklaracja została już wysłana.");
        return;
    }
    if (wysylkaPrzerwana(*wpis) && !moznaPodpisac(*wpis))
        return; // another signature could make it a second declaration
    const QString plik =
        wybierzPlikDoOdczytu({"Wczytanie podpisanej E-Deklaracji",
                              "xml",
                              {"Podpisany dokument (*.xml *.xades *.b64)", "Podpisany dokument XML (*.xml)",
                               "Podpisany dokument jako XADES (*.xades)",
                               "Podpisany i zakodowany dokument XML (*.b64)", "Wszystkie pliki (*)"}});
    if (plik.isEmpty())
        return;
    // A file that can't be read becomes empty, and so does a ".b64" file with nothing to decode;
    // both end in the message below.
    const QByteArray tresc = przeczytaj(plik).value_or(QByteArray());
    const QByteArray dokument = zakodowany(plik) ? QByteArray::fromBase64(tresc) : tresc;
    if (dokument.isEmpty()) {
        NIEPOWODZENIE("Wystąpił problem w trakcie importowania dokumentu z pliku.");
        return;
    }
    // The two documents signed with the taxpayer's data: a single declaration, and a collective one.
    const bool danymi = dokument.contains("<podp:") || dokument.contains("<PodpisDaneAutoryzujace");
    // The text of a ".b64" file is stored as read, anything else is encoded first. The state read
    // at the start goes along with the record. When zapiszPodpis gives false, no success is
    // announced.
    if (zapiszPodpis(rekord, stan, QString::fromLatin1(zakodowany(plik) ? tresc : dokument.toBase64()),
                     danymi ? RodzajPodpisu::ObceDane : RodzajPodpisu::ObcyCertyfikat))
        POWIADOMIENIE("Zaimportowano podpisaną E-Deklarację.");
}
