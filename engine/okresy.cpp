/*
 * Switches the open form to another period, partner, employee or client, and lists the advance
 * payments of the year. Each picker builds a `ListaWyboru`, which pairs captions with numbers,
 * marks the current entry and hands the list to `wybierz`. That shows a modal dialog and passes
 * the chosen number to a callback, which stores it or reads the form again through the
 * `PrzeczytajForm` function held in the shared variables. The first page then gets the focus. The
 * period picker, the partner's list of periods and the payments table share `okresyRoku`.
 */
#include "engine/okresy.h"

#include "engine/okno.h"
#include "engine/rodzaje.h"
#include "host/eksport.h"
#include "host/komunikaty.h"
#include "host/oknomodalne.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/wydruk.h"
#include "host/zmienne.h"

#include <QHeaderView>
#include <QTableWidget>

#include <numeric>

// Does nothing without a tab group or a first tab, so it may be called when no form is open.
void pokazPierwszaStrone() {
    GrupaZakladek *Z = zmienne().ZFormularz;
    if (Z && Z->zakladka(1))
        Z->zakladka(1)->skupienie();
}

namespace {

struct Napisy {
    QString tytul, podpis, pomoc, ok, anuluj;
};

// Lets the user choose from a list, and tells the form that stays open below.
void wybierz(const Napisy &napisy, const ListaWyboru &wybor, const QString &gdyBrak,
             const std::function<void(int)> &wybrano) {
    OknoModalne okno(napisy.tytul);
    // An empty list shows `gdyBrak` as its one entry, and OK is disabled below because that entry
    // has no number in `wartosci`. `wybrany` counts from 1 and is clamped: of 12 entries, 0 gives
    // the first and 15 the last. The inner max keeps the upper bound at 1 for an empty list, as
    // std::clamp needs ordered bounds.
    QComboBox *lista =
        okno.lista(napisy.podpis, wybor.nazwy.isEmpty() ? QStringList(gdyBrak) : wybor.nazwy,
                   std::clamp(wybor.wybrany, 1, std::max(1, int(wybor.nazwy.size()))), napisy.pomoc);
    okno.przyciskOK({}, napisy.ok)->setEnabled(!wybor.nazwy.isEmpty());
    okno.przyciskAnuluj(napisy.anuluj);
    if (!okno.pokaz())
        return;
    // `currentIndex` counts from 0, as `wartosci` does. The callback comes first, so the focus
    // goes to the form as it is after the change.
    wybrano(wybor.wartosci[size_t(lista->currentIndex())]);
    pokazPierwszaStrone();
}

// The period picker passes a period as `okres`, the employee picker a record number in the same
// place. The partner picker leaves it empty and uses `osoba`. The function is copied before the
// call, so it stays valid even if the variable changes while the form is read.
void przeczytaj(std::optional<int> okres, int osoba = 0) {
    if (const auto PrzeczytajForm = zmienne().PrzeczytajForm)
        PrzeczytajForm(okres, osoba);
}

// The settlement periods of a year, each standing for its last month.
ListaWyboru okresyRoku(int sposob, int miesiecy = 12) {
    // Quarters have length 3, so months 3, 6, 9 and 12 get names 1 to 4; half-years give 6 and 12.
    // A period gets in only if it ends within `miesiecy`. Any `sposob` other than 0 and 1 counts
    // as half-years.
    const ZmienneHosta &h = host();
    const Tablica<QString> &nazwy = sposob == 0 ? h.MiesiacE : sposob == 1 ? h.KWARTALY : h.POLOWY_ROKU;
    const int dlugosc = sposob == 0 ? 1 : sposob == 1 ? 3 : 6;
    ListaWyboru okresy;
    for (int miesiac = dlugosc; miesiac <= miesiecy; miesiac += dlugosc)
        okresy.dodaj(nazwy[miesiac / dlugosc].trimmed(), miesiac);
    return okresy;
}

// The chosen value goes on unchanged, so the caller decides whether it is a month or the number of
// a period.
void zmienOkres(const Napisy &napisy, const ListaWyboru &okresy) {
    wybierz(napisy, okresy, {}, [](int okres) { przeczytaj(okres); });
}

// Persons and clients of a table; the record number identifies them.
ListaWyboru osobyTabeli(const QString &tabela, const QString &porzadek,
                        const std::function<QString(const Tabela &)> &nazwa) {
    ListaWyboru osoby;
    const auto t = Tabela::otworz(tabela);
    if (!t)
        return osoby;
    t->uporzadkuj(porzadek);
    // A record whose `nazwa` is empty is skipped, which lets the caller filter records as well as
    // name them.
    for (t->pierwszy(); !t->koniec(); t->nastepny())
        if (const QString n = nazwa(*t); !n.isEmpty())
            osoby.dodaj(n, int(t->numer()));
    return osoby;
}

// A table that can't be opened counts as empty too.
bool pusta(const QString &tabela) {
    const auto t = Tabela::otworz(tabela);
    return !t || t->ile() == 0;
}

// The outer trim removes the joining space when either name is missing.
QString osoba(const Tabela &t, const char *nazwisko, const char *imie) {
    return (t.tekst(nazwisko).trimmed() + ' ' + t.tekst(imie).trimmed()).trimmed();
}

} // namespace

void FORMULARZZMIENMIESIAC() {
    const ZmienneFormularza &z = zmienne();
    const RodzajFormularza &rodzaj = rodzajFormularza(z.FormWersja);
    // A kind of form may replace the whole picker; failing that, it may supply just its list of
    // periods, further down. Only a kind with neither gets the list made from the settlement
    // period.
    if (rodzaj.zmienOkres) {
        rodzaj.zmienOkres();
        return;
    }
    const int sposob = SPOSOBROZLICZENIAFORM();
    const QString ok = "Naciśnij, jeśli chcesz wybrać dany ",
                  anuluj = "Naciśnij, jeśli chcesz anulować wybieranie ";
    Napisy napisy{"Zmiana okresu", "Okres księgowy", "Wybierz miesiąc", ok + "miesiąc", anuluj + "miesiąca"};
    if (rodzaj.okresy) {
        zmienOkres(napisy, rodzaj.okresy());
        return;
    }
    if (sposob == 0) {
        napisy.tytul = "Zmiana miesiąca";
        napisy.podpis = "Miesiąc księgowy";
    } else if (sposob == 1) {
        napisy = {"Zmiana kwartału", "Kwartał księgowy", "Wybierz kwartał", ok + "kwartał",
                  anuluj + "kwartału"};
    } else {
        // The title and the label stay as first set, since they already speak of a period in
        // general.
        napisy.pomoc = "Wybierz okres półroczny";
        napisy.ok = ok + "okres półroczny";
        napisy.anuluj = anuluj + "okresu półrocznego";
    }
    ListaWyboru okresy = okresyRoku(sposob, sposob == 0 ? z.FormMaxMiesiac : 12);
    // Advance income tax counts in months, whatever the settlement period; the others number their periods.
    const bool miesiacami = rodzaj.zaliczki && sposob != 0;
    // These lengths must agree with those in `okresyRoku`, or the divisions below would give wrong
    // period numbers.
    const int dlugosc = sposob == 0 ? 1 : sposob == 1 ? 3 : 6;
    // The position in the list, from 1. Where the form keeps months, August under quarterly
    // settlement gives (8 - 1) / 3 + 1 = 3, the third quarter. Otherwise the variable already
    // holds the number of the period.
    okresy.wybrany = miesiacami ? (z.FormMiesiacObecny - 1) / dlugosc + 1 : z.FormMiesiacObecny;
    // Turns last months into period numbers: 3, 6, 9, 12 become 1, 2, 3, 4. Under monthly
    // settlement the length is 1 and nothing changes.
    if (!miesiacami)
        for (int &okres : okresy.wartosci)
            okres /= dlugosc;
    zmienOkres(napisy, okresy);
}

void FORMULARZZMIENWSPOLNIKA() {
    // A kind of form may bring its own list of persons; the partners' table is read only when it
    // doesn't.
    const auto swoi = rodzajFormularza(zmienne().FormWersja).osoby;
    ListaWyboru wspolnicy =
        swoi ? swoi()
             : osobyTabeli("WSPOLNIK", {}, [](const Tabela &t) { return osoba(t, "NAZWISKO", "IMIE"); });
    if (wspolnicy.nazwy.isEmpty()) {
        NIEPOWODZENIE("Nie ma podanych żadnych wspólników. Wprowadź wspólników. Jako wspólnika możesz "
                      "wprowadzić siebie ze 100% udziałem albo wypełnij formularz ręcznie.");
        return;
    }
    wspolnicy.wskaz(zmienne().Pit5Wspolnik);
    wybierz({"Zmiana wspólnika",
             "Wspólnik",
             {},
             "Naciśnij, jeśli chcesz uczynić aktywnym wybranego wspólnika",
             "Naciśnij, jeśli chcesz anulować wybieranie wspólnika"},
            wspolnicy, {}, [](int wspolnik) { przeczytaj({}, wspolnik); });
}

void FORMULARZZMIENPRACOWNIKA(std::optional<int> rodzaj) {
    // An empty table ends with a message. If there are records but the filter below drops them
    // all, the dialog still opens, with a placeholder and OK disabled.
    if (pusta("PRACOW")) {
        NIEPOWODZENIE("Nie ma wprowadzonych żadnych pracowników");
        return;
    }
    ListaWyboru pracownicy = osobyTabeli("PRACOW", "NAZWISKO", [](const Tabela &t) {
        // Someone dismissed in an earlier year than that of the books is left out: with books for
        // 2023, a dismissal in 2022 hides the employee, one in March 2023 doesn't.
        const QDate zwolniony = t.data("DATA_ZW");
        if (zwolniony.isValid() && zwolniony.year() < biezaceKsiegi().RokKsiegowy)
            return QString();
        // The date and the type of contract tell apart records with the same name.
        return osoba(t, "NAZWISKO", "IMIE_P") + " (" + dataTekstem(t.data("DATA_ZA")) + ", " +
               t.tekst("TYP_UMOWY").trimmed() + ')';
    });
    // `rodzaj` only decides which variable marks the current employee. An empty one equals no
    // kind, so it takes the second variable.
    pracownicy.wskaz(rodzaj == Rodzaj::Ift1 ? zmienne().Ift1Pracownik : zmienne().Pit118BPracownik);
    wybierz({"Zmiana pracownika", "Pracownik", "Wybierz pracownika, dla którego chcesz wyświetlić dokument",
             "Naciśnij, jeśli chcesz uczynić aktywnym wybranego pracownika",
             "Naciśnij, jeśli chcesz anulować wybieranie pracownika"},
            pracownicy, "Nie ma wprowadzonych pracowników", [](int pracownik) { przeczytaj(pracownik); });
}

void FORMULARZZMIENKONTRAHENTA() {
    ListaWyboru kontrahenci =
        osobyTabeli("KLIENT", "NAZWA_SKR", [](const Tabela &t) { return t.tekst("NAZWA_SKR").trimmed(); });
    if (kontrahenci.nazwy.isEmpty()) {
        NIEPOWODZENIE("Nie ma wprowadzonych żadnych kontrahentów");
        return;
    }
    // Forms know a client by the short name, not by the record.
    std::iota(kontrahenci.wartosci.begin(), kontrahenci.wartosci.end(), 0);
    // A name that isn't in the list gives -1 + 1 = 0, which `wybierz` raises to the first entry.
    kontrahenci.wybrany = int(kontrahenci.nazwy.indexOf(zmienne().Ift2NazwaSkr.trimmed())) + 1;
    wybierz({"Zmiana kontrahenta", "Kontrahent",
             "Wybierz kontrahenta, dla którego chcesz wyświetlić dokument",
             "Naciśnij, jeśli chcesz uczynić aktywnym wybranego kontrahenta",
             "Naciśnij, jeśli chcesz anulować wybieranie kontrahenta"},
            kontrahenci, {}, [&](int ktory) {
                // `ktory` is a position from 0, thanks to the renumbering above. The name has to
                // be stored before the form is read, because the call carries neither period nor
                // person.
                zmienne().Ift2NazwaSkr = kontrahenci.nazwy[ktory];
                przeczytaj({});
            });
}

void FORMULARZZMIENPRACOWNIKAZPODGLADU() {
    ListaWyboru pozycje;
    // The size before the entry is added, plus 1, numbers the entries from 1.
    for (const auto &pozycja : zmienne().FormPodgladZbiorczyPozycje)
        pozycje.dodaj(pozycja.nazwa + ' ' + pozycja.NIP + ' ' + pozycja.PESEL, int(pozycje.nazwy.size()) + 1);
    pozycje.wybrany = zmienne().FormPodgladZbiorczyNr;
    wybierz({"Zmiana pracownika", "Pracownik", "Wybierz pracownika, dla którego chcesz wyświetlić dokument",
             "Naciśnij, jeśli chcesz obejrzeć e-deklarację dla danego pracownika",
             "Naciśnij, jeśli chcesz anulować wybieranie e-deklaracji"},
            pozycje, "Nie ma żadnych e-deklaracji dla pracowników", [](int numer) {
                // Stored first, since the function that fills the preview takes no argument.
                // Nothing is read through `PrzeczytajForm` here.
                zmienne().FormPodgladZbiorczyNr = numer;
                if (const auto wypelnij = zmienne().FormWypelnijPodglad)
                    wypelnij();
            });
}

void FORMULARZUSTAWOKRESWSPOLNIKA(QComboBox *okres, QComboBox *wspolnik) {
    if (!okres || !wspolnik)
        return;
    const auto t = Tabela::otworz("WSPOLNIK");
    // The partner's record number is kept as the data of the list entry. If that record can't be
    // reached, the periods and the variables stay as they were.
    if (!t || !t->idz(wspolnik->currentData().toLongLong()))
        return;
    zmienne().FormSposobRozliczaniaPodatkuDochodowego = int(t->liczba("POD_OKRES"));
    zmienne().CzyOdliczacKwoteWolna = !t->logiczna("ULGA");
    // Has to be read before `clear`, which removes the entries together with their data.
    const int miesiac = okres->currentData().toInt();
    const ListaWyboru okresy = okresyRoku(zmienne().FormSposobRozliczaniaPodatkuDochodowego);
    okres->clear();
    for (size_t i = 0; i < okresy.wartosci.size(); ++i) {
        okres->addItem(okresy.nazwy[qsizetype(i)], okresy.wartosci[i]);
        // Selects the period that contains the month chosen before. For month 5 and quarters 3, 6,
        // 9, 12, the entry 6 is taken because 3 < 5, and 9 isn't because 6 is not below 5.
        if (i > 0 && okresy.wartosci[i - 1] < miesiac)
            okres->setCurrentIndex(int(i));
    }
}

QTableWidget *FORMPRZEGLADARKAZALICZEK() {
    const int sposob = zmienne().FormSposobRozliczaniaPodatkuDochodowego;
    const auto zaliczka = rodzajFormularza(zmienne().FormWersja).zaliczka;
    // `okresyRoku` would take an unknown way of settlement for half-years; here it gives a table
    // without rows instead.
    const ListaWyboru okresy = sposob >= 0 && sposob <= 2 ? okresyRoku(sposob) : ListaWyboru();
    // Created without a parent, so the caller has to place it in a window or delete it.
    auto *lista = new QTableWidget(int(okresy.nazwy.size()), 2);
    lista->setHorizontalHeaderLabels({"Miesiąc", "Kwota"});
    lista->setEditTriggers(QAbstractItemView::NoEditTriggers);
    lista->verticalHeader()->hide();
    lista->verticalHeader()->setDefaultSectionSize(lista->fontMetrics().height() + 8);
    lista->horizontalHeader()->setSectionResizeMode(QHeaderView::Stretch);
    for (int i = 0; i < lista->rowCount(); ++i) {
        // `zaliczka` is asked by the last month of the period, so for the second quarter it gets
        // 6. Forms without that function show 0 in each row.
        auto *kwota = new QTableWidgetItem(
            zTysiacami(zaliczka ? zaliczka(okresy.wartosci[size_t(i)]) : 0).replace('.', ','));
        kwota->setTextAlignment(Qt::AlignRight | Qt::AlignVCenter);
        lista->setItem(i, 0, new QTableWidgetItem(okresy.nazwy[i]));
        lista->setItem(i, 1, kwota);
    }
    return lista;
}

void FORMWYSWIETLZALICZKI() {
    OknoModalne okno("Należne zaliczki za miesiąc");
    QTableWidget *lista = okno.pole({}, FORMPRZEGLADARKAZALICZEK());
    // A whole year and its heading can be seen at once.
    lista->setMinimumSize(260, 13 * lista->verticalHeader()->defaultSectionSize() + 8);
    okno.przyciskOK({});
    okno.przycisk("Drukuj", [&] {
        // Takes the texts from the table itself, so the printout shows the same names and amounts
        // as the screen.
        Wydruk wydruk{okno.windowTitle(), {{"Miesiąc", 1}, {"Kwota", 1}}, {}};
        for (int i = 0; i < lista->rowCount(); ++i)
            wydruk.wiersze.push_back({lista->item(i, 0)->text(), lista->item(i, 1)->text()});
        wydruk.drukuj();
    });
    okno.pokaz();
}

PoleDanychPodatnika::PoleDanychPodatnika(bool firma) {
    // The order matters: `UstawDana` and `PobierzDana` take index 0 for the company.
    addItems({"dane firmy", "dane właściciela"});
    UstawDana(firma);
}

// Starts with the company's data. The parent deletes the field along with its other children.
static PoleDanychPodatnika *polePodatnika(QWidget *rodzic) {
    auto *pole = new PoleDanychPodatnika;
    pole->setParent(rodzic);
    return pole;
}

static const Eksport eksport[] = {
    {"POLEDANYCHPODATNIKA", polePodatnika},
    {"FORMULARZZMIENMIESIAC", FORMULARZZMIENMIESIAC},
    {"FORMULARZZMIENWSPOLNIKA", FORMULARZZMIENWSPOLNIKA},
    {"FORMULARZZMIENPRACOWNIKA", FORMULARZZMIENPRACOWNIKA},
    {"FORMULARZZMIENKONTRAHENTA", FORMULARZZMIENKONTRAHENTA},
    {"FORMULARZZMIENPRACOWNIKAZPODGLADU", FORMULARZZMIENPRACOWNIKAZPODGLADU},
    {"FORMULARZUSTAWOKRESWSPOLNIKA", FORMULARZUSTAWOKRESWSPOLNIKA},
    {"FORMWYSWIETLZALICZKI", FORMWYSWIETLZALICZKI},
    {"FORMPRZEGLADARKAZALICZEK", FORMPRZEGLADARKAZALICZEK},
};
