#include "edeclaration/wysylka.h"

#include "edeclaration/adreswysylki.h"
#include "edeclaration/podpisywanie.h"
#include "edeclaration/potwierdzenie.h"
#include "edeclaration/rejestr.h"
#include "engine/zmienne.h"
#include "host/bramka.h"
#include "host/diagnostyka.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>
#include <QFile>

namespace {

// The log tells which declarations went out even when the register could not be written. A failure to write
// the log must not keep a declaration from being sent.
void dopiszDoDziennika(const QString &linia) {
    const QString folder = sciezka(host().KatalogProgramu, "Raporty");
    QDir().mkpath(folder);
    QFile dziennik(sciezka(folder, "GateServiceRef.log"));
    if (dziennik.open(QIODevice::Append))
        dziennik.write((QString(linia).replace('\r', ' ').replace('\n', ' ') + '\n').toUtf8());
}

QVariantMap polaWysylki(const GATESERVICE &bramka, int stan) {
    return {{"STATUS", stan},           {"DATA_WYS", QDate::currentDate()},
            {"TIME_WYS", godzina()},    {"GS_URL", bramka.Url},
            {"GS_REFID", bramka.RefID}, {"GS_STATUS", bramka.Status},
            {"GS_OPIS", bramka.Opis},   {"GS_UPO", bramka.Upo}};
}

// Hands the signed document to the gateway, with a note in the log before and after.
bool przekaz(const Tabela &wpis, GATESERVICE &bramka) {
    dopiszDoDziennika("wysylam " + dataTekstem(QDate::currentDate()) + ' ' + godzina() +
                      " :: " + nazwaWpisu(wpis) + " (" + biezaceKsiegi().KatalogKorzenia + ")");
    dopiszDoDziennika("  na adres " + bramka.Url);
    const SystemEDeklaracji system = WersjaSystemuEDeklaracje(wpis);
    Diagnostyka::trace(
        QString("wysylka na %1 %2").arg(system.wersja).arg(system.zbiorcza ? "zbiorczy" : "pojedynczy"));
    const int podpis = int(wpis.liczba("SIG_TYPE"));
    const bool danymi = podpis == RodzajPodpisu::Dane || podpis == RodzajPodpisu::ObceDane;
    const bool jestOdpowiedz = bramka.SendDocument(wpis.tekst("XML_SIG"), danymi, system.zbiorcza);
    if (!bramka.RefID.isEmpty())
        dopiszDoDziennika("  numer referencyjny " + bramka.RefID);
    return jestOdpowiedz;
}

QString pytanieOWysylke(const QString &nazwa, const QString &adres) {
    if (adres.contains("test"))
        return "Chcesz wysłać E-Deklarację " + nazwa +
               " do środowiska testowego systemu E-Deklaracji.\r\rWysyłka ta nie ma żadnych konsekwencji "
               "prawnych.\r\rJeśli zdecydujesz się na wysłanie do systemu E-Deklaracji po wysłaniu do "
               "środowiska "
               "testowego, zmień stan wysyłki i wybierz odpowiedni adres.";
    return "Chcesz wysłać E-Deklarację " + nazwa +
           " na adres systemu E-Deklaracji.\r\rW przypadku potwierdzenia, ponowna wysyłka może nie być "
           "możliwa.\r\rCzy jesteś pewien, że chcesz wysłać teraz?";
}

// Who mends a declaration before he sends it may keep the old one beside it. Both of them sent would be two.
bool pominietaDlaNowszej(const Tabela &wpis) {
    const auto nowsze = Tabela::wybierz("EDEK", "rowid > ? AND STATUS < ?", {wpis.numer(), Stan::Wyslana});
    const QString nazwa = nazwaWpisu(wpis);
    for (; nowsze && !nowsze->koniec(); nowsze->nastepny())
        if (const QString nowsza = nazwaWpisu(*nowsze); nazwaBezNumeru(nowsza) == nazwaBezNumeru(nazwa))
            return !PYTANIEOSTROZNE("E-Deklaracja " + nazwa + " ma nowszy niewysłany egzemplarz: " + nowsza +
                                    ".\r\rWysłane oba zostaną złożone jako dwie deklaracje. Czy wysłać także "
                                    "starszy?");
    return false;
}

} // namespace

bool wysylkaPrzerwana(const Tabela &wpis) {
    return !wpis.tekst("GS_URL").isEmpty() && wpis.tekst("GS_REFID").isEmpty() &&
           wpis.liczba("GS_STATUS") == 0;
}

void wyslij(qint64 rekord, bool wiele) {
    auto wpis = wpisRejestru(rekord);
    if (!wpis)
        return;
    const QString nazwa = nazwaWpisu(*wpis);
    const int stan = int(wpis->liczba("STATUS"));
    if (stan != Stan::Podpisana) {
        NIEPOWODZENIE("E-Deklaracja " + nazwa +
                      (stan > Stan::Podpisana ? " została już wysłana." : " nie została jeszcze podpisana."));
        return;
    }
    GATESERVICE bramka;
    bramka.Url = UstalAdresWysylki(*wpis);
    if (bramka.Url.isEmpty() || (!wiele && !PYTANIEOSTROZNE(pytanieOWysylke(nazwa, bramka.Url))))
        return;

    // The lock holds until the answer is written, so that nobody else sends the same declaration meanwhile.
    // And before anything goes out, the record says so: whatever happens to this program, the attempt stays
    // known.
    wpis = zablokowanyWpis(rekord, stan);
    if (!wpis)
        return;
    QVariantMap przedtem, proba = polaWysylki(bramka, stan);
    proba.remove("GS_UPO");
    for (const QString &pole : proba.keys())
        przedtem[pole] = wpis->pole(pole);
    if (!wpis->zapisz(proba)) {
        const QString blad = wpis->blad();
        wpis.reset();
        NIEPOWODZENIE("Nie udało się wysłać E-Deklaracji " + nazwa +
                      ".\r\n\r\nNie można zapisać zestawienia: " + blad);
        return;
    }
    if (!przekaz(*wpis, bramka)) {
        if (!bramka.MogloDotrzec)
            wpis->zapisz(przedtem);
        wpis.reset();
        Q_EMIT ZmianyRejestru::wszystkie().zmieniono(rekord);
        NIEPOWODZENIE("Nie udało się wysłać E-Deklaracji " + nazwa + ".\r\n\r\n" + bramka.Error);
        return;
    }
    const bool doPonowienia = bramka.Status == 101;
    const bool odrzucona = bramka.RefID.isEmpty() && (bramka.Status < 100 || bramka.Status > 399);
    QVariantMap wynik = polaWysylki(bramka, doPonowienia || odrzucona ? Stan::Podpisana : Stan::Wyslana);
    if (odrzucona)
        wynik["GS_URL"] = ""; // nothing lies there, so this is no broken-off sending
    if (!zapiszWpis(std::move(wpis), wynik)) {
        if (!bramka.RefID.isEmpty())
            NIEPOWODZENIE("E-Deklaracja " + nazwa +
                          " została jednak wysłana. Jej numer referencyjny to:\r\r" + bramka.RefID +
                          "\r\rWpisz go w oknie wysyłki przyciskiem \"Zmień nr ref\".");
        return;
    }
    if (doPonowienia)
        NIEPOWODZENIE(
            "Nastąpił problem z przetwarzaniem E-deklaracji w systemie E-deklaracji. Może to być związane z "
            "przeciążeniem systemu E-deklaracji.\r\n\r\nPoproszę ponownie przesłać E-deklarację.");
    else if (odrzucona)
        NIEPOWODZENIE("Nie udało się wysłać E-Deklaracji " + nazwa + ".\r\n\r\n" + bramka.Opis);
    else if (!zmienne().lFormPowiadamiajTylkoOBledachWCzasieWysylki)
        POWIADOMIENIEZMOZLIWOSCIAUKRYCIA("Przesłano E-Deklarację " + nazwa + ".", "Przesłano E-Deklarację.");

    if (!bramka.RefID.isEmpty() && !doPonowienia && !wiele)
        sprawdz(rekord, 500);
}

void wyslijWszystkie(const std::vector<qint64> &rekordy) {
    if (!PYTANIEOSTROZNE("Czy chcesz podpisać, wysłać i potwierdzić wszystkie e-deklaracje?"))
        return;
    int ile = 0;
    for (const qint64 rekord : rekordy) {
        const auto wpis = wpisRejestru(rekord);
        const int stan = wpis ? int(wpis->liczba("STATUS")) : Stan::Potwierdzona;
        if (stan > Stan::Wyslana || (stan < Stan::Wyslana && pominietaDlaNowszej(*wpis)))
            continue;
        ++ile;
        if (stan == Stan::NiePodpisana)
            OknoPodpisu(rekord, true);
        else if (stan == Stan::Podpisana)
            wyslij(rekord, true);
        else
            sprawdzAutomatycznie(rekord);
    }
    NIEPOWODZENIE(ile ? QString("Przetworzono %1 deklaracji.").arg(ile)
                      : "Nie odnaleziono żadnej e-deklaracji do przetworzenia.");
}

void sprawdzCzyPotwierdzicWszystkie() {
    const auto rejestr =
        Tabela::wybierz("EDEK", "ROK = ? AND STATUS = ?", {biezaceKsiegi().RokKsiegowy, Stan::Wyslana});
    if (!rejestr || rejestr->koniec() ||
        !PYTANIEZMOZLIWOSCIAUKRYCIA(
            "W zestawieniu znajduje się przynajmniej jedna nie potwierdzona e-deklaracja.\r\n\r\n"
            "Czy chcesz ją spróbować potwierdzić teraz?"))
        return;
    for (; !rejestr->koniec(); rejestr->nastepny())
        sprawdzAutomatycznie(rejestr->numer());
}
