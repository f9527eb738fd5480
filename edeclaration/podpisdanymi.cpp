/*
 * Signs a declaration with personal data instead of a certificate. The window is filled from the
 * person on the declaration, with the owners' table as a second source for the birth date, and its
 * contents go to PodpiszDanymi, which can also be called by itself. That function has the user
 * confirm any mismatch, fetches the declaration's XML and puts the data in before the root's
 * closing tag. For a collective declaration it then wraps the packed XML in a separate document
 * with the data and a hash. The register entry is looked up by its number in both steps, and the
 * result ends in zachowajPodpis.
 */
#include "edeclaration/podpisdanymi.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/plikideklaracji.h"
#include "edeclaration/podpisywanie.h"
#include "edeclaration/rejestr.h"
#include "host/komunikaty.h"
#include "host/kwotadopodpisu.h"
#include "host/oknomodalne.h"
#include "host/tekst.h"
#include "host/ustawienia.h"
#include "host/zmienne.h"

#include <QCryptographicHash>
#include <QRegularExpressionValidator>
#include <QXmlStreamReader>
#include <QXmlStreamWriter>

namespace {

// The elements are written with this namespace and no literal prefix. The writer takes the prefix
// from the declaration in force, "podp" in one document and none in the other, so zapiszDane can
// serve both.
const QString definicjePodpisu = "http://e-deklaracje.mf.gov.pl/Repozytorium/Definicje/Podpis/";

// Writes exactly one identifier, chosen by `nip` and not by which field is filled. An invalid
// birth date gives an empty DataUrodzenia element, as toString returns an empty text for it.
void zapiszDane(QXmlStreamWriter &xml, const DaneAutoryzujace &dane, bool nip, bool zbiorcza) {
    const auto element = [&](const QString &nazwa, const QString &tekst) {
        xml.writeTextElement(definicjePodpisu, nazwa, tekst.trimmed());
    };
    if (nip)
        element("NIP", dane.NIP);
    else
        element("PESEL", dane.PESEL);
    // The two official documents differ in the order of the names.
    if (zbiorcza)
        element("Nazwisko", dane.nazwisko);
    element("ImiePierwsze", dane.imie);
    if (!zbiorcza)
        element("Nazwisko", dane.nazwisko);
    element("DataUrodzenia", dane.dataUrodzenia.toString(Qt::ISODate));
    element("Kwota", STRTRIM(dane.kwota, 2));
}

// The natural person who files the declaration; null for anybody else, a foreigner's identifier included.
const EDeklaracjaIdentyfikatorOsobyFizycznej *osobaFizyczna(const EDeklaracja &deklaracja) {
    const auto &podmiot = deklaracja.oPodmiot;
    const QStringList podmioty{"EDeklaracjaOsobaFizyczna", "EDeklaracjaPodmiotDowolny",
                               "EDeklaracjaPodmiotDowolnyBezAdresu"};
    // klasa() is compared for equality, so the foreigner's identifier, a subclass with its own
    // class name, does not pass. This exact match is also what makes the static_cast below valid.
    if (!podmiot || !podmioty.contains(podmiot->klasa()) || !podmiot->oOsoba ||
        podmiot->oOsoba->klasa() != "EDeklaracjaIdentyfikatorOsobyFizycznej")
        return nullptr;
    // The pointer still belongs to the declaration, so callers must keep their `deklaracja` alive
    // while they use it.
    return static_cast<const EDeklaracjaIdentyfikatorOsobyFizycznej *>(podmiot->oOsoba.get());
}

QString bezKresek(QString nip) {
    return nip.remove('-').remove(' ');
}

// Asks about every difference between the data and the person on the declaration.
bool zgodneZOsoba(const DaneAutoryzujace &dane, const EDeklaracjaIdentyfikatorOsobyFizycznej &osoba) {
    // Letter case counts: "KOWALSKI" against "Kowalski" brings up a question.
    const auto rozne = [](const QString &a, const QString &b) { return a.trimmed() != b.trimmed(); };
    // A date that is not in ISO form becomes an invalid QDate, which differs from every valid one,
    // so an unreadable date on the form leads to a question too.
    const QDate urodzenie = QDate::fromString(osoba.cDataUrodzenia.trimmed(), Qt::ISODate);
    // NIP and PESEL are compared only when both sides have one, and the birth date when the form
    // has one. The names are compared even when empty.
    const std::pair<bool, const char *> roznice[] = {
        {!osoba.cNIP.isEmpty() && !dane.NIP.isEmpty() && rozne(bezKresek(dane.NIP), bezKresek(osoba.cNIP)),
         "NIP użyty do podpisu nie jest taki sam, jak wprowadzony do formularza."},
        {!osoba.cPESEL.isEmpty() && !dane.PESEL.isEmpty() && rozne(dane.PESEL, osoba.cPESEL),
         "PESEL użyty do podpisu nie jest taki sam, jak wprowadzony do formularza."},
        {!pusty(osoba.cDataUrodzenia) && dane.dataUrodzenia != urodzenie,
         "Data urodzenia użyta do podpisu nie jest taka sama, jak wprowadzona do formularza."},
        {rozne(dane.imie, osoba.cImiePierwsze),
         "Imię użyte do podpisu nie jest takie samo, jak wprowadzone do formularza."},
        {rozne(dane.nazwisko, osoba.cNazwisko),
         "Nazwisko użyte do podpisu nie jest takie samo, jak wprowadzone do formularza."},
    };
    // Asks in the order of the table, one question for each difference; the first refusal ends the
    // signing.
    for (const auto &[jest, opis] : roznice)
        if (jest &&
            !PYTANIE(QString(opis) +
                     "\r\rPoproszę poprawić dane w danych do podpisu lub w formularzu i ponownie utworzyć "
                     "E-Deklarację.\r\rE-Deklaracja może nie być prawidłowo przetworzona.\r\rCzy chcesz mimo "
                     "tego ostrzeżenia kontynuować?"))
            return false;
    return true;
}

// The birth date of the owner of this name; of the first owner when none has it.
struct DataWlasciciela {
    QDate data;
    // True only when both names matched. It separates a date fit for signing without asking from
    // one that is merely a suggestion for the window.
    bool tenSam = false;
};
DataWlasciciela dataUrodzeniaWlasciciela(const QString &imie, const QString &nazwisko) {
    DataWlasciciela wynik;
    const auto wlasciciele = Tabela::otworz("WSPOLNIK");
    if (!wlasciciele)
        return wynik;
    // Read before the loop moves the cursor, so that the first record's date remains as the
    // fallback.
    wynik.data = wlasciciele->data("DATAURODZE");
    for (; !wlasciciele->koniec(); wlasciciele->nastepny())
        if (wlasciciele->tekst("NAZWISKO").trimmed() == nazwisko.trimmed() &&
            wlasciciele->tekst("IMIE").trimmed() == imie.trimmed())
            return {wlasciciele->data("DATAURODZE"), true};
    return wynik;
}

} // namespace

QByteArray deklaracjaZDanymi(const QString &xml, const DaneAutoryzujace &dane, bool nip) {
    // The text itself stays as it is, also that of a file made elsewhere; the data go in before its last tag.
    QXmlStreamReader czytany(xml);
    // The qualified name is compared, so a root with a prefix, such as "x:Deklaracja", is refused
    // as well.
    if (!czytany.readNextStartElement() || czytany.qualifiedName() != u"Deklaracja")
        return {};
    // Moves the reader to the end of the root, which also shows whether the text up to there is
    // well formed.
    czytany.skipCurrentElement();
    // Searching only up to that point keeps a "</" in a comment after the root from being taken
    // for the closing tag. A root written as "<Deklaracja/>" has none, so `koniec` is -1 and the
    // result is empty.
    const qsizetype koniec = xml.left(czytany.characterOffset()).lastIndexOf("</");
    if (czytany.hasError() || koniec < 0)
        return {};
    QString blok;
    QXmlStreamWriter pisany(&blok);
    // Called before the start element, so the declaration lands on DaneAutoryzujace itself and the
    // root of the existing text needs no change.
    pisany.writeNamespace(definicjePodpisu, "podp");
    pisany.writeStartElement(definicjePodpisu, "DaneAutoryzujace");
    zapiszDane(pisany, dane, nip, false);
    pisany.writeEndElement();
    return QString(xml).insert(koniec, blok).toUtf8();
}

QByteArray paczkaZDanymi(const QByteArray &paczka, const DaneAutoryzujace &dane, bool nip) {
    QByteArray wynik;
    QXmlStreamWriter pisany(&wynik);
    pisany.writeStartDocument();
    pisany.writeDefaultNamespace(definicjePodpisu);
    pisany.writeStartElement(definicjePodpisu, "PodpisDaneAutoryzujace");
    zapiszDane(pisany, dane, nip, true);
    pisany.writeTextElement(definicjePodpisu, "FunkcjaSkrotu", "SHA-2");
    // The hash covers the decoded bytes of the archive, not its Base64 text, while Dokument below
    // carries the Base64 text unchanged.
    const QByteArray skrot =
        QCryptographicHash::hash(QByteArray::fromBase64(paczka), QCryptographicHash::Sha256);
    pisany.writeTextElement(definicjePodpisu, "SkrotDokumentu", QString::fromLatin1(skrot.toBase64()));
    pisany.writeTextElement(definicjePodpisu, "Dokument", QString::fromLatin1(paczka));
    // Also closes the root element, which is still open here.
    pisany.writeEndDocument();
    return wynik;
}

void OknoPodpisywaniaDanymiAleNieTeraz() {
    POWIADOMIENIE(
        "Podpisanie danymi jest możliwe dla tego formularza, ale tylko przy spełnieniu poniższych "
        "warunków:\r\r"
        "1. Działalność jest jednoosobowa i wypełnione są dane właściciela.\r"
        "2. Podczas aktualizacji nie zaznaczona jest opcja \"w polu B będą umieszczone dane firmy\".\r"
        "3. W formularzu jest wybrany rodzaj podatnika: osoba fizyczna.\r");
}

void OknoPodpisywaniaDanymi(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    if (!wpis || !moznaPodpisac(*wpis, "Podpis E-Deklaracji"))
        return;
    // An entry marked WCZYTANA gets no declaration object, so there is no person to take data from
    // and the fields start empty.
    const auto deklaracja = wpis->logiczna("WCZYTANA") ? nullptr : deklaracjaWpisu(*wpis);
    const auto *osoba = deklaracja ? osobaFizyczna(*deklaracja) : nullptr;

    DaneAutoryzujace dane;
    bool pewnaData = false;
    if (osoba) {
        dane = {osoba->cNIP, osoba->cPESEL, QDate::fromString(osoba->cDataUrodzenia.trimmed(), Qt::ISODate),
                osoba->cImiePierwsze, osoba->cNazwisko};
        pewnaData = dane.dataUrodzenia.isValid();
        if (!pewnaData) {
            const DataWlasciciela wlasciciel = dataUrodzeniaWlasciciela(dane.imie, dane.nazwisko);
            // The date is shown even when it belongs to another owner, but then `pewnaData` stays
            // false and the user has to look at the window.
            dane.dataUrodzenia = wlasciciel.data;
            pewnaData = wlasciciel.tenSam && wlasciciel.data.isValid();
        }
    }

    OknoModalne okno("Dane uwierzytelniające");
    okno.napis("E-Deklaracja: " + nazwaWpisu(*wpis));
    const auto pole = [&](const QString &podpis, const QString &tresc, int dlugosc,
                          const QString &znaki = {}) {
        auto *kontrolka = okno.pole(podpis, new QLineEdit(tresc));
        // Also cuts a text that is already in the field.
        kontrolka->setMaxLength(dlugosc);
        kontrolka->setMinimumWidth(260);
        if (!znaki.isEmpty())
            kontrolka->setValidator(
                new QRegularExpressionValidator(QRegularExpression("[" + znaki + "]*"), kontrolka));
        return kontrolka;
    };
    // Room for ten digits and three dashes; podpisz removes the dashes.
    auto *nip = pole("NIP", dane.NIP, 13, "0-9-");
    auto *pesel = pole("PESEL", dane.PESEL, 11, "0-9");
    auto *data = pole("Data urodzenia", dataTekstem(dane.dataUrodzenia), 10, "0-9.");
    data->setPlaceholderText("dd.mm.rrrr");
    auto *imie = pole("Imię", dane.imie, 100);
    auto *nazwisko = pole("Nazwisko", dane.nazwisko, 100);
    okno.napis(
        QString("Kwota przychodu wykazana w rozliczeniu rocznym za rok 2 lata wcześniejszy niż obecny rok "
                "kalendarzowy (za rok %1)")
            .arg(QDate::currentDate().year() - 2));
    auto *kwota = okno.pole("Kwota", new POLEKWOTYDOPODPISU);

    // Reads the fields and not `dane`, so signing at once and signing with the button take the
    // same path and the same checks.
    const auto podpisz = [&] {
        // The pattern takes one-digit days and months: "1.2.1970" is 1 February 1970. "31.2.1970"
        // passes the field's validator but is refused here.
        const QDate urodzony = QDate::fromString(data->text(), "d.M.yyyy");
        // An empty date is let through; if the form has one, zgodneZOsoba then asks about the
        // difference.
        if (!urodzony.isValid() && !data->text().isEmpty()) {
            NIEPOWODZENIE("Datę urodzenia należy podać w postaci 31.12.1970.");
            data->setFocus();
            return false;
        }
        // The optional tells a missing amount from an entered 0, which is a valid answer.
        const std::optional<double> przychod = kwota->PobierzDana();
        if (!przychod) {
            NIEPOWODZENIE("Wprowadź kwotę przychodu.\rJeśli w tamtym roku nie było przychodu, wpisz 0.");
            kwota->setFocus();
            return false;
        }
        return PodpiszDanymi(rekord, {bezKresek(nip->text()), pesel->text(), urodzony, imie->text(),
                                      nazwisko->text(), *przychod});
    };
    okno.przyciskOK(podpisz, {}, "Podpisz")->setShortcut(Qt::Key_F6);
    okno.przyciskAnuluj()->setShortcut(Qt::Key_F10);

    const auto &ustawienia = biezaceKsiegi().oUstawieniaFirmy;
    const bool odRazu = ustawienia && !ustawienia->get("Firma", "EDEKPDBP").isEmpty();
    // podpisz() must stay last, because it signs as soon as it is evaluated. When it returns
    // false, the window opens with the same data for correction.
    if (odRazu && pewnaData && !POLEKWOTYDOPODPISU::wymagaUzupelnienia() && podpisz())
        return;
    nip->setFocus();
    okno.pokaz();
}

bool PodpiszDanymi(qint64 rekord, const DaneAutoryzujace &dane) {
    const auto wpis = wpisRejestru(rekord);
    if (!wpis)
        return false;
    // Stored before the questions, so the amount is kept even when the user then declines to sign.
    POLEKWOTYDOPODPISU::zapisz(dane.kwota);
    const int stan = int(wpis->liczba("STATUS"));
    const auto deklaracja = wpis->logiczna("WCZYTANA") ? nullptr : deklaracjaWpisu(*wpis);
    const auto *osoba = deklaracja ? osobaFizyczna(*deklaracja) : nullptr;
    if (osoba ? !zgodneZOsoba(dane, *osoba)
              : !PYTANIE("Nie jest możliwe porównanie danych do osoby wprowadzonej do "
                         "formularza.\r\rE-Deklaracja może nie "
                         "być prawidłowo przetworzona.\r\rCzy chcesz mimo tego ostrzeżenia kontynuować?"))
        return false;

    // A choice made on the form wins over what is filled in: with 1 the PESEL is written even if
    // there is a NIP. Without a choice, or without a person to compare with, the NIP is used when
    // it is not empty.
    const bool nip = osoba && osoba->nWyborNIPPESEL ? *osoba->nWyborNIPPESEL == 0 : !pusty(dane.NIP);
    // With neither a declaration object nor a read-in file the text is empty; deklaracjaZDanymi
    // then returns nothing and the error below is shown.
    const QString xml = deklaracja                   ? deklaracja->oXMLDocument->Save()
                        : wpis->logiczna("WCZYTANA") ? wczytanyXml(*wpis)
                                                     : QString();
    QByteArray podpisana = deklaracjaZDanymi(xml, dane, nip);
    // For a collective declaration the first result serves only as proof that the text is a
    // declaration. The archive is made from `xml` without the data, which go into the outer
    // document.
    if (!podpisana.isEmpty() && deklaracja && deklaracja->CzyZbiorcza()) {
        const QByteArray paczka = zamienNaSpakowanyZipemBase64(xml);
        if (paczka.isEmpty())
            return false;
        podpisana = paczkaZDanymi(paczka, dane, nip);
    }
    if (podpisana.isEmpty()) {
        NIEPOWODZENIE("Nie udało się podpisać E-Deklaracji " + nazwaWpisu(*wpis) +
                      ".\r\rBłąd w czasie podpisywania.");
        return false;
    }
    return zachowajPodpis(rekord, stan, podpisana, RodzajPodpisu::Dane);
}
