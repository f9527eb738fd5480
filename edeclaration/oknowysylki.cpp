// The window "Wysyłka E-Deklaracji": what the gateway said of one declaration, in words that help.
#include "edeclaration/wysylka.h"

#include "edeclaration/adreswysylki.h"
#include "edeclaration/potwierdzenie.h"
#include "edeclaration/rejestr.h"
#include "edeclaration/zmianystanu.h"
#include "host/kwotadopodpisu.h"
#include "host/oknomodalne.h"
#include "host/tekst.h"
#include "host/ustawienia.h"

#include <QLabel>
#include <QLineEdit>
#include <QPlainTextEdit>
#include <QTimer>

namespace {

// Must stay above przerwana, which is built from it: these constants are initialised in the order
// in which they are written.
const QString odstep = "\r\n\r\n";
const QString przerwana = "Poprzednia wysyłka została przerwana, zanim nadeszła odpowiedź, i nie wiadomo, "
                          "czy E-Deklaracja dotarła." +
                          odstep +
                          "Wyślij ją ponownie. Nie podpisuj jej na nowo: ten sam dokument zostanie "
                          "rozpoznany, a nowo podpisany mógłby zostać "
                          "przyjęty jako druga deklaracja.";

struct Wyjasnienie {
    QString stan, opis;
    bool bramka = false; // whether the code, the reference number and the address say anything
};

// The amount that signing with the taxpayer's data asks for is the one most often given wrong.
QString przypomnienieOKwocie(const QString &koniecZdania) {
    // In 2024 the text asks for the income from the return for 2022 and warns against that for
    // 2021. koniecZdania joins it to the list of amounts, either ending the sentence or going on
    // with it.
    const int rok = QDate::currentDate().year();
    return QString("Pamiętaj, aby jako kwotę przychodu wprowadzić kwotę przychodu z zeznania podatkowego za "
                   "%1 rok, a nie "
                   "tak jak w roku ubiegłym kwotę z zeznania podatkowego za %2 rok")
               .arg(rok - 2)
               .arg(rok - 3) +
           koniecZdania + POLEKWOTYDOPODPISU::ktoreKwoty(", ") + ".";
}

// The description passed in is part of each result. Codes 401 to 403 put the advice before it,
// while 412 and 414 put theirs after it, and only from January to May; other codes return it
// alone.
QString poradaPoBledzie(int kod, const QString &opis) {
    const bool poczatekRoku = QDate::currentDate().month() <= 5;
    switch (kod) {
    case 401: {
        // The contact sentence falls away together with its blank line when this setting is empty.
        const QString poczta = odczytajUstawienie("EDeklaracje.ini", "Pomoc", "Poczta");
        return "Proszę upewnić się, że wszystkie niezbędne pozycje są wypełnione." + odstep +
               (poczta.isEmpty() ? ""
                                 : "W przypadku problemów, proszę o kontakt na " + poczta + "." + odstep) +
               opis;
    }
    case 402:
        return "Proszę najpierw złożyć pełnomocnictwo UPL-1 w Urzędzie Skarbowym." + odstep + opis;
    case 403:
        return "Pojawiły się błędy w czasie przetwarzania E-Deklaracji związane z podpisem E-Deklaracji." +
               odstep +
               "Spróbuj zapisać E-Deklarację na dysku i wysłać przy pomocy innej aplikacji, np. korzystając "
               "z "
               "formularzy w formacie PDF opublikowanych na stronach dot. E-Deklaracji.\r\n    " +
               odczytajUstawienie("EDeklaracje.ini", "Pomoc", "Portal",
                                  "https://www.podatki.gov.pl/e-deklaracje/") +
               odstep + "W przypadku podpisu danymi upewnij się, że podane dane są prawidłowe." + odstep +
               przypomnienieOKwocie(".\r\n") + odstep + opis;
    case 412:
        return poczatekRoku
                   ? opis + odstep +
                         "Sprawdź zgodność danych użytych w podpisie z danymi widniejącymi na deklaracji."
                   : opis;
    case 414:
        return poczatekRoku ? opis + odstep + przypomnienieOKwocie(" ") : opis;
    default:
        return opis;
    }
}

// Combines the record's state with the gateway's code. Results without a third value leave bramka
// false, and pokaz then blanks the code, the reference number and the address.
Wyjasnienie wyjasnij(const Tabela &wpis) {
    const int kod = int(wpis.liczba("GS_STATUS"));
    const QString opis = wpis.tekst("GS_OPIS");
    switch (int(wpis.liczba("STATUS"))) {
    case Stan::NiePodpisana:
        return {"Nie wysłana",
                "E-Deklaracja nie została jeszcze podpisana." + odstep +
                    "Jeśli chcesz podpisać i wysłać E-Deklarację przy pomocy innej aplikacji, możesz zapisać "
                    "ją i wybrać opcję zmiany stanu wysyłki."};
    case Stan::Podpisana:
        // Code 101 is tested before an interrupted sending, so such a record shows the gateway's
        // data and the plain call to send again.
        if (kod == 101)
            return {"Nie wysłana", "Należy ponownie przesłać E-Deklarację.", true};
        if (wysylkaPrzerwana(wpis))
            return {"Nie wysłana", przerwana};
        return {"Nie wysłana",
                "E-Deklaracja została podpisana i jest gotowa do wysyłki." + odstep +
                    "Jeśli chcesz wysłać E-Deklarację przy pomocy innej aplikacji, możesz zapisać ją "
                    "podpisaną i wybrać opcję zmiany stanu wysyłki."};
    case Stan::Wyslana:
        return {"Wysłana",
                "E-Deklaracja została wysłana." + odstep +
                    (kod == 102 ? "Należy jednak ponownie przesłać żądanie potwierdzenia."
                                : "Nie otrzymano jeszcze informacji potwierdzającej jej przetworzenie"),
                true};
    case Stan::Blad:
        // The general sentence is joined to the description beforehand, so a code without advice
        // still gets it.
        return {
            "Błąd w przetwarzaniu",
            poradaPoBledzie(kod, "Pojawiły się błędy w czasie przetwarzania E-Deklaracji." + odstep + opis),
            true};
    case Stan::Potwierdzona:
        return {"Potwierdzona", opis, true};
    case Stan::WyslanaZewnetrznie:
        return {"Wysłana zewnętrznie",
                "E-Deklaracja została oznaczona jako wysłana przy pomocy innej aplikacji."};
    // A state not listed above shows no name, only the stored description.
    default:
        return {{}, opis};
    }
}

} // namespace

// Fills the fields through pokaz, first at once and then on each register change. The buttons
// don't refresh the fields themselves; they rely on the signal that a change sends. All of it
// works on the record number, not on a record held open.
void oknoWysylki(qint64 rekord, std::function<void()> potem) {
    OknoModalne okno("Wysyłka E-Deklaracji");
    const auto pole = [&](const QString &podpis) {
        auto *tekst = okno.pole(podpis, new QLineEdit);
        tekst->setReadOnly(true);
        return tekst;
    };
    QLineEdit *adres = pole("Wysłano do"), *stan = pole("Status"), *kod = pole("Kod rezultatu"),
              *numer = pole("Numer ref."), *srodowisko = pole("Środowisko");
    auto *opis = okno.pole({}, new QPlainTextEdit);
    opis->setReadOnly(true);
    opis->setMinimumSize(710, 183);

    // The host may turn to other books while the window is open.
    const auto wKsiegachOkna = [ksiegi = Ksiegi(biezaceKsiegi())](const std::function<void()> &co) {
        const WKsiegach teKsiegi(ksiegi);
        co();
    };
    // Reads the record anew each time; if it is gone, the fields keep their last texts. The copied
    // pointers belong to widgets of okno, so this must not run after the window is destroyed.
    const auto pokaz = [=] {
        const auto wpis = wpisRejestru(rekord);
        if (!wpis)
            return;
        const Wyjasnienie w = wyjasnij(*wpis);
        const QString refId = wpis->tekst("GS_REFID").trimmed();
        stan->setText(w.stan);
        kod->setText(w.bramka ? STRTRIM(wpis->liczba("GS_STATUS")) : QString());
        // A missing reference number is pointed out only where the gateway's data counts;
        // elsewhere the field is just empty.
        numer->setText(!w.bramka ? QString() : refId.isEmpty() ? "BRAK NUMERU REFERENCYJNEGO!" : refId);
        adres->setText(w.bramka ? wpis->tekst("GS_URL").trimmed() : QString());
        srodowisko->setText(srodowiskoWysylki(*wpis));
        opis->setPlainText(QString(w.opis).remove('\r'));
    };
    pokaz();
    // With okno as the context the connection ends together with the window; otherwise a later
    // signal would reach pokaz with dead pointers.
    QObject::connect(&ZmianyRejestru::wszystkie(), &ZmianyRejestru::zmieniono, &okno,
                     [=] { wKsiegachOkna(pokaz); });

    // Qt::Key() is 0 and gives no shortcut. The last action captures by reference because a dialog
    // can't be copied; the others copy just the record number.
    const struct {
        const char *podpis;
        Qt::Key klawisz;
        std::function<void()> akcja;
    } przyciski[] = {
        {"Wyślij", Qt::Key_F6, [=] { wyslij(rekord); }},
        {"Potwierdź", Qt::Key_F7, [=] { sprawdz(rekord); }},
        {"Zmień stan", Qt::Key_F4, [=] { zmienStanWyslania(rekord); }},
        {"Zmień nr ref", Qt::Key(), [=] { zmienNumerReferencyjny(rekord); }},
        {"Drukuj UPO", Qt::Key_F5, [=] { drukujUPO(rekord); }},
        {"Zapisz UPO", Qt::Key_F9, [=] { zapiszUPO(rekord); }},
        {"Powrót", Qt::Key_F10, [&] { okno.reject(); }},
    };
    for (const auto &[podpis, klawisz, akcja] : przyciski)
        okno.przycisk(podpis, akcja)->setShortcut(klawisz);
    // The zero timer holds potem back until an event loop runs again, so it doesn't start before
    // pokaz() is called below; okno as its context cancels it if the window is destroyed first.
    if (potem)
        QTimer::singleShot(0, &okno, [=] { wKsiegachOkna(potem); });
    okno.pokaz();
}
