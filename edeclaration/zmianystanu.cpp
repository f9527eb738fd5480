#include "edeclaration/zmianystanu.h"

#include "edeclaration/rejestr.h"
#include "edeclaration/wysylka.h"
#include "host/komunikaty.h"
#include "host/oknomodalne.h"

#include <QLineEdit>

namespace {

bool potwierdzZmiane(const QString &pytanie) {
    return PYTANIENACZAS(pytanie, "Zmiana stanu wysłania", "Zmień", "Nie zmieniaj");
}

// The proof that it was filed goes with its state.
QString utrataUpo(const Tabela &wpis) {
    return wpis.tekst("GS_UPO").isEmpty()
               ? ""
               : "\r\rJej numer referencyjny i urzędowe poświadczenie odbioru (UPO) "
                 "zostaną usunięte z zestawienia.";
}

void zmien(qint64 rekord, int widzianyStan, QVariantMap pola, const QString &nazwa) {
    auto wpis = zablokowanyWpis(rekord, widzianyStan);
    if (wpis && wysylkaPrzerwana(*wpis))
        pola.remove("GS_URL"); // whatever it is called now, the authority may have it
    if (wpis && zapiszWpis(std::move(wpis), pola))
        POWIADOMIENIE("Zmieniono stan wysłania E-Deklaracji " + nazwa + ".");
}

} // namespace

void zmienStatus(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    if (!wpis)
        return;
    const QString nazwa = nazwaWpisu(*wpis);
    const int stan = int(wpis->liczba("STATUS"));
    const bool zewnetrznie = stan < Stan::Wyslana;
    // After a broken-off sending only the same signed document can be sent again without harm.
    const bool zostajePodpisana = wysylkaPrzerwana(*wpis);
    const QString nowyStan = zewnetrznie        ? "wysłana zewnętrznie"
                             : zostajePodpisana ? "podpisana"
                                                : "dodana / niepodpisana";
    if (!potwierdzZmiane("Czy na pewno chcesz zmienić stan wysłania dla E-Deklaracji \"" + nazwa +
                         "\" na \"" + nowyStan + "\"?" + utrataUpo(*wpis)))
        return;
    QVariantMap pola = polaNiewyslanej();
    if (zewnetrznie) {
        pola.remove("DATA_WYS");
        pola.remove("TIME_WYS");
        pola["STATUS"] = Stan::WyslanaZewnetrznie;
    } else if (zostajePodpisana) {
        pola["STATUS"] = Stan::Podpisana;
    } else {
        pola["STATUS"] = Stan::NiePodpisana;
        pola["SIG_TYPE"] = RodzajPodpisu::Brak;
    }
    zmien(rekord, stan, pola, nazwa);
}

void zmienStanWyslania(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    if (!wpis)
        return;
    const QString nazwa = nazwaWpisu(*wpis);
    const int stan = int(wpis->liczba("STATUS"));
    const bool niewyslana = stan < Stan::Wyslana;
    if (!potwierdzZmiane(niewyslana
                             ? "E-Deklaracja " + nazwa +
                                   " nie jest oznaczona jako wysłana.\r\rCzy chcesz ją oznaczyć jako wysłaną "
                                   "zewnętrznie?"
                             : "Czy na pewno chcesz zmienić stan wysłania dla E-Deklaracji " + nazwa + "?" +
                                   utrataUpo(*wpis)))
        return;
    QVariantMap pola = polaNiewyslanej();
    if (niewyslana) {
        pola["STATUS"] = Stan::WyslanaZewnetrznie;
        pola["DATA_WYS"] = QDate::currentDate();
        pola["TIME_WYS"] = godzina();
    } else if (int(wpis->liczba("SIG_TYPE")) != RodzajPodpisu::Brak && !wpis->tekst("XML_SIG").isEmpty()) {
        pola["STATUS"] = Stan::Podpisana;
    } else {
        // A signature whose kind is no longer known could be sent the wrong way.
        pola["STATUS"] = Stan::NiePodpisana;
        pola["SIG_TYPE"] = RodzajPodpisu::Brak;
    }
    zmien(rekord, stan, pola, nazwa);
}

void zmienNumerReferencyjny(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    if (!wpis)
        return;
    const QString nazwa = nazwaWpisu(*wpis);
    const int stan = int(wpis->liczba("STATUS"));
    const QString pytanie =
        "Czy jesteś pewien, że chcesz wpisać numer referencyjny dla E-Deklaracji " + nazwa;
    const QString ostrzezenie = "?\r\rZmiana ta jest nieodwracalna.";
    if (!PYTANIEOSTROZNE(pytanie + ostrzezenie, "Zmiana numeru referencyjnego"))
        return;
    OknoModalne okno("Zmiana numeru referencyjnego");
    auto *pole = okno.pole({}, new QLineEdit(wpis->tekst("GS_REFID").trimmed()));
    pole->setMaxLength(32);
    pole->setMinimumWidth(360);
    okno.przyciskOK(
            [&] {
                const QString numer = pole->text().trimmed();
                if (!PYTANIEOSTROZNE(pytanie + " na " + numer + ostrzezenie))
                    return false;
                auto zmieniany = zablokowanyWpis(rekord, stan);
                return zmieniany &&
                       zapiszWpis(std::move(zmieniany), {{"STATUS", Stan::Wyslana}, {"GS_REFID", numer}});
            },
            {}, "Zmień")
        ->setShortcut(Qt::Key_F2);
    okno.przyciskAnuluj();
    okno.pokaz();
}

void usun(qint64 rekord) {
    const auto wpis = wpisRejestru(rekord);
    if (!wpis)
        return;
    const QString nazwa = nazwaWpisu(*wpis);
    const int stan = int(wpis->liczba("STATUS"));
    const QString tytul = "Usunięcie E-Deklaracji";
    bool tak = false;
    if (wysylkaPrzerwana(*wpis))
        tak = PYTANIENACZAS("Wysyłka E-Deklaracji została przerwana i nie wiadomo, czy dotarła. Czy na pewno "
                            "chcesz ją usunąć?",
                            tytul);
    else if (stan < Stan::Wyslana)
        tak = PYTANIEOSTROZNE("Czy na pewno chcesz usunąć E-Deklarację " + nazwa + "?", tytul);
    else
        tak = PYTANIENACZAS("E-Deklaracja została już wysłana. Czy na pewno chcesz ją usunąć?", tytul);
    auto usuwany = tak ? zablokowanyWpis(rekord, stan) : nullptr;
    if (usuwany && usunWpis(std::move(usuwany)))
        POWIADOMIENIEZMOZLIWOSCIAUKRYCIA("Usunięto E-Deklarację " + nazwa + ".", "Usunięto E-Deklarację.");
}
