/*
 * Takes a declaration from the register to a signed document stored with it and, once it is
 * signed, on to sending. The settings or the choice window pick the way; the certificate and the
 * other program share one path that checks the state, produces the XML, has it signed and stores
 * the result. The signing calls return nothing, so success is read from STATUS in the register
 * afterwards. The state seen before signing travels along to the final write, which is refused if
 * the record has changed meanwhile.
 */
#include "edeclaration/podpisywanie.h"

#include "edeclaration/edeklaracja.h"
#include "edeclaration/plikideklaracji.h"
#include "edeclaration/podpisdanymi.h"
#include "edeclaration/rejestr.h"
#include "edeclaration/wysylka.h"
#include "engine/zmienne.h"
#include "host/komunikaty.h"
#include "host/oknomodalne.h"
#include "host/paczka.h"
#include "host/podpisywanie.h"
#include "host/ustawienia.h"
#include "host/zmienne.h"

namespace {

enum class Sposob { Wybor = 0, Certyfikat = 1, Dane = 2 };

// Missing company settings and any number other than 1 or 2 lead to the choice window; a stored 3,
// for example, gives Wybor.
Sposob sposobZUstawien() {
    const auto &ustawienia = biezaceKsiegi().oUstawieniaFirmy;
    const int numer = ustawienia ? ustawienia->get("Firma", "EDEKPODT").toInt() : 0;
    return numer == 1 ? Sposob::Certyfikat : numer == 2 ? Sposob::Dane : Sposob::Wybor;
}

// Opens the record anew on each call, because the cursor a caller already holds may show the state
// from before the signing. A record deleted meanwhile counts as not signed.
bool podpisana(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    return wpis && int(wpis->liczba("STATUS")) == Stan::Podpisana;
}

void podpiszDanymi(qint64 rekord, bool teraz) {
    if (teraz)
        OknoPodpisywaniaDanymi(rekord);
    else
        OknoPodpisywaniaDanymiAleNieTeraz();
}

// The window stays open until the declaration is signed, so that another way can be tried.
void wybierzSposob(qint64 rekord, const QString &nazwa, bool danymiTeraz, bool danymiWOgole) {
    OknoModalne okno("Podpisywanie E-Deklaracji");
    okno.napis("Wybierz sposób podpisania E-Deklaracji " + nazwa);
    // `podpisz` is copied into the handler, since the function object passed in is gone by the
    // time the button is clicked. `okno` can be held by reference because it outlives its own
    // buttons.
    const auto sposob = [&](const QString &podpis, Qt::Key klawisz, const std::function<void()> &podpisz) {
        auto *guzik = okno.przycisk(podpis, [&okno, rekord, podpisz] {
            podpisz();
            if (podpisana(rekord))
                okno.accept();
        });
        guzik->setShortcut(klawisz);
        return guzik;
    };
    auto *kwalifikowany = sposob("Podpis kwalifikowany", Qt::Key_F2, [=] { podpiszPodpisem(rekord); });
    kwalifikowany->setDefault(true);
    // Either flag enables the button; `danymiTeraz` then decides which of the two windows opens.
    sposob("Podpis danymi", Qt::Key_F3, [=] {
        podpiszDanymi(rekord, danymiTeraz);
    })->setEnabled(danymiTeraz || danymiWOgole);
    sposob("Podpis zewnętrzny", Qt::Key_F4, [=] { podpiszPodpisem(rekord, "pureExternal"); });
    kwalifikowany->setFocus();
    okno.pokaz();
}

} // namespace

// The setting for signing with data counts only if the record allows it: with EDEKPODT at 2 and
// both MOZNADAN and MOZNADANO off, the user gets the choice window instead.
void OknoPodpisu(qint64 rekord, bool wiele) {
    const auto wpis = wpisRejestru(rekord);
    if (!wpis)
        return;
    const bool danymiTeraz = wpis->logiczna("MOZNADAN"), danymiWOgole = wpis->logiczna("MOZNADANO");
    const Sposob sposob = sposobZUstawien();
    if (sposob == Sposob::Certyfikat)
        podpiszPodpisem(rekord);
    else if (sposob == Sposob::Dane && (danymiTeraz || danymiWOgole))
        podpiszDanymi(rekord, danymiTeraz);
    else
        wybierzSposob(rekord, nazwaWpisu(*wpis), danymiTeraz, danymiWOgole);

    // Looks at the register, not at what was just done, so a declaration that was signed before
    // also goes on to sending when the user declines to sign it again.
    if (!podpisana(rekord))
        return;
    if (wiele)
        wyslij(rekord, true);
    else
        oknoWysylki(rekord, [rekord] { wyslij(rekord); });
}

// Any `rodzaj` other than "qualified" is treated as external signing. The checks come before the
// XML is built, and the register is written only at the very end, so an early return leaves the
// record as it was.
void podpiszPodpisem(qint64 rekord, const QString &rodzaj) {
    const bool kwalifikowany = rodzaj == "qualified";
    if (!kwalifikowany)
        POWIADOMIENIE(
            "Funkcja ta jest przeznaczona do skorzystania z podpisu zewnętrznego, specjalnej aplikacji "
            "zainstalowanej na tym lub innym komputerze.\r\rE-deklaracji nie należy podpisywać Profilem "
            "Zaufanym.");
    const auto wpis = wpisRejestru(rekord);
    if (!wpis)
        return;
    const QString nazwa = nazwaWpisu(*wpis);
    // Read before the user is asked and before the signing, both of which can take long. The write
    // at the end compares it with the state found then, so a change from another workstation is
    // not overwritten.
    const int stan = int(wpis->liczba("STATUS"));
    if (!moznaPodpisac(*wpis))
        return;

    DoPodpisu dokument{.nazwa = nazwa};
    // A record loaded from a file holds plain XML from which no declaration object can be rebuilt,
    // so it must be told apart before deklaracjaWpisu is tried.
    if (wpis->logiczna("WCZYTANA")) {
        dokument.xml = wczytanyXml(*wpis).toUtf8();
    } else {
        const auto deklaracja = deklaracjaWpisu(*wpis);
        if (!deklaracja) {
            NIEPOWODZENIE("Nie udało się podpisać E-Deklaracji " + nazwa +
                          ".\r\rBłąd w czasie przetwarzania bazy danych.");
            return;
        }
        const QString xml = deklaracja->oXMLDocument->Save();
        dokument.xml = xml.toUtf8();
        // A collective declaration carries the archive in addition to its XML. An empty archive
        // has already been reported by the function that makes it, hence the silent return.
        if (deklaracja->CzyZbiorcza()) {
            dokument.paczka = zamienNaSpakowanyZipemBase64(xml);
            if (dokument.paczka.isEmpty())
                return;
        }
    }
    // There are three outcomes: no value ends quietly, an empty array is a failure to be told to
    // the user, and anything else is the signed document.
    const std::optional<QByteArray> podpisany =
        kwalifikowany ? podpiszCertyfikatem(dokument) : podpiszInnymProgramem(dokument);
    if (!podpisany)
        return;
    if (podpisany->isEmpty()) {
        NIEPOWODZENIE("Nie udało się podpisać E-Deklaracji " + nazwa +
                      ".\r\rBłąd w czasie podpisywania.\r\rSpróbuj wykonać następujące czynności:\r\r"
                      "   1. Wypnij podpis z komputera, odczekaj 10s i podłącz jeszcze raz.\r\r"
                      "   2. Upewnij się, że podpis jest zarejestrowany w systemie.\r\r"
                      "   3. Przeinstaluj podpis elektroniczny i spróbuj podpisać jeszcze raz.\r\r"
                      "Jeśli problem nadal by występował, prosimy o kontakt.");
        return;
    }
    zachowajPodpis(rekord, stan, *podpisany,
                   kwalifikowany ? RodzajPodpisu::Certyfikat : RodzajPodpisu::ObcyCertyfikat);
}

// State 0 passes without a question and state 1 passes if the user agrees. State 2 or higher shows
// the message and then returns false through the next condition, which lets only NiePodpisana
// through.
bool moznaPodpisac(const Tabela &wpis, const QString &tytulPytania) {
    const int stan = int(wpis.liczba("STATUS"));
    if (stan > Stan::Podpisana)
        NIEPOWODZENIE("Nie można podpisać wysłanej E-Deklaracji " + nazwaWpisu(wpis) + ".");
    if (stan != Stan::Podpisana)
        return stan == Stan::NiePodpisana;
    const QString pytanie = "Czy na pewno chcesz ponownie podpisać E-Deklarację " + nazwaWpisu(wpis) + "?";
    return wysylkaPrzerwana(wpis)
               ? PYTANIEOSTROZNE(pytanie + "\r\rJej wysyłka została przerwana i nie wiadomo, czy dotarła. "
                                           "Podpisana ponownie może zostać przyjęta jako druga deklaracja.",
                                 tytulPytania)
               : PYTANIE(pytanie, tytulPytania);
}

// Failures are reported inside zapiszPodpis, so callers need no message of their own. Base64 is
// plain ASCII, which makes fromLatin1 lossless here.
bool zachowajPodpis(qint64 rekord, int widzianyStan, const QByteArray &podpisany, int rodzaj) {
    if (!zapiszPodpis(rekord, widzianyStan, QString::fromLatin1(podpisany.toBase64()), rodzaj))
        return false;
    // Needed only for the name in the notice; if the record has vanished since, the notice is
    // dropped but the result is still true, because the signature was stored.
    const auto wpis = wpisRejestru(rekord);
    if (wpis && !zmienne().lFormPowiadamiajTylkoOBledachWCzasiePodpisu)
        POWIADOMIENIEZMOZLIWOSCIAUKRYCIA("Podpisano E-Deklarację " + nazwaWpisu(*wpis) + ".",
                                         "Podpisano E-Deklarację.");
    return true;
}

QByteArray zamienNaSpakowanyZipemBase64(const QString &xml) {
    const QByteArray paczka = spakuj("dokument.xml", xml.toUtf8());
    if (paczka.isEmpty())
        NIEPOWODZENIE("Nie udało się przygotować pliku po podpisaniu do wysyłki.");
    return paczka.toBase64();
}
