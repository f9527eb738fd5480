// Windows over the tables FIRMA and WSPOLNIK, where what the forms say about the taxpayer can be corrected:
// the company, the list of its owners, one owner.
#include "host/firma.h"
#include "host/komunikaty.h"
#include "host/oknahosta.h"
#include "host/oknomodalne.h"
#include "host/slownik.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QBoxLayout>
#include <QCheckBox>
#include <QCompleter>
#include <QLineEdit>
#include <QListWidget>

namespace {

// Fields of the table that stand in one row, several or a range of them, with their caption.
using Pola = std::vector<std::pair<QString, QString>>;

// The text before each caption is a field name that reaches the table as it stands. A comma joins
// several fields in one row and two dots give a range, so both signs are syntax here and can't be
// part of a name.
const Pola polaFirmy{{"NAZWAPELNA", "Nazwa (# dzieli wiersze)"},
                     {"NIP", "NIP"},
                     {"REGON", "REGON"},
                     {"URZADSKARB", "Urząd skarbowy"},
                     {"KONTO", "Rachunek bankowy"},
                     {"VAT7IMIE", "Kontakt: imię"},
                     {"VAT7NAZ", "Kontakt: nazwisko"},
                     {"VAT7TEL", "Kontakt: telefon"},
                     {"EMAIL_US", "Kontakt: e-mail"},
                     {"WSP_SPVAT", "Sprzedaż opodatkowana w całej sprzedaży (%)"}};
// Boxes to mark; those of a range stand for the quarters of the year.
const Pola ustawieniaFirmy{{"VAT_KW1..4", "VAT rozliczany kwartalnie"},
                           {"VAT_UE_KW1..4", "Informacje VAT-UE kwartalnie"},
                           {"WVAT", "Podatnik VAT"},
                           {"REJ_NVAT", "Rejestry VAT dostępne (na potrzeby VAT-9M)"},
                           {"RYCZALT", "Ryczałt od przychodów"}};
// The twelve shares stand in one row, one box for each month. Their prefix UDZIAL is also what
// trescPola looks for when it fills in a new owner.
const Pola polaWlasciciela{{"NAZWISKO", "Nazwisko"},
                           {"IMIE", "Imię"},
                           {"DATAURODZE", "Data urodzenia"},
                           {"PESEL", "PESEL"},
                           {"NIP", "NIP"},
                           {"URZADSKARB", "Urząd skarbowy"},
                           {"KONTO", "Rachunek bankowy"},
                           {"UDZIAL01..12", "Udział w kolejnych miesiącach (%)"}};
const Pola ustawieniaWlasciciela{{"POD_LIN", "Podatek liniowy (PIT-5L)"},
                                 {"ULGA", "Podatek bez odliczania kwoty wolnej"},
                                 {"SKLADKI", "Składki odliczane w miesiącu, którego dotyczą"},
                                 {"PKPIR", "Składki społeczne księgowane w PKPiR"},
                                 {"FP_PIT", "Koszty powiększone o FP niezaksięgowany do PKPiR"},
                                 {"INWENT12", "Remanent grudniowy w zaliczce"}};
const QStringList okresyZaliczek{"co miesiąc", "co kwartał", "co pół roku"}; // `POD_OKRES` counts them from 0
const Pola polaAdresu{
    {"ULICA", "Ulica"},   {"NRDOMU,NRLOKALU", "Nr domu i lokalu"}, {"KOD,MIEJSCOWOS", "Kod i miejscowość"},
    {"POCZTA", "Poczta"}, {"GMINA,POWIAT", "Gmina i powiat"},      {"WOJEWODZTW,KRAJ", "Województwo i kraj"}};

// A new owner holds the whole business unless told otherwise.
QString trescPola(const Tabela &tabela, bool nowy, const QString &nazwa) {
    // For a new record the table isn't asked at all, since its current row, if there is one,
    // belongs to somebody else.
    if (nowy)
        return nazwa.startsWith("UDZIAL") ? "100" : "";
    // A date is shown through dataTekstem and other values as trimmed text. The OK handler calls
    // this function again to find out what has changed, so both calls must format a value in the
    // same way.
    const QVariant wartosc = tabela.pole(nazwa);
    return wartosc.typeId() == QMetaType::QDate ? dataTekstem(wartosc.toDate())
                                                : wartosc.toString().trimmed();
}

// Edits the current record of a table, or a new one. Only what was changed is written.
void edytuj(const QString &tytul, Tabela &tabela, bool nowy, Pola pola, const Pola &ustawienia = {}) {
    // An existing record is locked before its values are read into the boxes, so what the user
    // sees is what he changes. An empty error text means that the lock is held elsewhere, any
    // other text is shown as it is. A new record has nothing to lock.
    if (!nowy && !tabela.zablokuj(500)) {
        NIEPOWODZENIE(tabela.blad().isEmpty() ? "Te dane zmienia właśnie inne stanowisko." : tabela.blad());
        return;
    }
    // The list came by value, so the address rows join a copy and the constants stay as they are.
    // The boxes are kept by field name, therefore a name must not stand both here and in the list
    // of the caller: the second box would take the place of the first.
    pola.insert(pola.end(), polaAdresu.begin(), polaAdresu.end());
    OknoModalne okno(tytul);
    okno.napis(QString("Te dane obowiązują w roku %1. Każdy rok ma własne.").arg(host().RokKsiegowy));
    std::map<QString, QLineEdit *> kontrolki;
    for (const auto &[nazwy, podpis] : pola) {
        auto *rzad = new QWidget;
        auto *uklad = new QHBoxLayout(rzad);
        uklad->setContentsMargins(0, 0, 0, 0);
        // Commas are split first and ranges expanded after that: "KOD,MIEJSCOWOS" gives two boxes
        // in one row, "UDZIAL01..12" gives twelve.
        for (const QString &zakres : nazwy.split(','))
            for (const QString &nazwa : rozwinPole(zakres))
                uklad->addWidget(kontrolki[nazwa] = new QLineEdit(trescPola(tabela, nowy, nazwa)));
        okno.pole(podpis, rzad);
    }
    std::map<QString, QCheckBox *> znaczniki;
    for (const auto &[zakres, podpis] : ustawienia) {
        auto *rzad = new QWidget;
        auto *uklad = new QHBoxLayout(rzad);
        uklad->setContentsMargins(0, 0, 0, 0);
        const QStringList nazwy = rozwinPole(zakres);
        for (qsizetype i = 0; i < nazwy.size(); ++i) {
            // Only a box from a range needs a label of its own, as the caption of the row can't
            // tell four quarters apart. The names of quarters are taken from 1, hence i + 1: box 0
            // gets KWARTALY[1].
            auto *znacznik = new QCheckBox(nazwy.size() > 1 ? host().KWARTALY[int(i) + 1] : QString());
            znacznik->setChecked(!nowy && tabela.logiczna(nazwy[i]));
            uklad->addWidget(znaczniki[nazwy[i]] = znacznik);
        }
        okno.pole(podpis, rzad);
    }
    const int okres = nowy ? 0 : int(tabela.liczba("POD_OKRES"));
    // The choice goes in as okres + 1, so 0 selects the first entry, 1 the second and the rest the
    // third, while the index read back in the OK handler counts from 0. A table without this field
    // gets no list, and the null pointer is what the handler tests.
    const QComboBox *okresZaliczek =
        tabela.maPole("POD_OKRES")
            ? okno.lista("Zaliczki na podatek", okresyZaliczek, okres == 0 || okres == 1 ? okres + 1 : 3)
            : nullptr;
    // An office whose name the dictionary knows has a code, without which no declaration can be filed.
    auto *urzedy = new QCompleter(SLOWNIK("KODUS").Wartosci(), &okno);
    // The typed text may stand anywhere in the name of an office, in either letter case. The
    // completer only suggests: a name from outside the dictionary can still be entered.
    urzedy->setCaseSensitivity(Qt::CaseInsensitive);
    urzedy->setFilterMode(Qt::MatchContains);
    // Both lists of fields that come here contain URZADSKARB. A list without it would make the map
    // create a null pointer in this place, and the call would crash.
    kontrolki["URZADSKARB"]->setCompleter(urzedy);

    okno.przyciskOK([&] {
        // Changes are gathered by field name and handed to the table in one call. For a new record
        // every box counts as changed, so the defaults, such as shares of 100, are written too.
        QVariantMap zmienione;
        for (const auto &[nazwa, kontrolka] : kontrolki)
            if (nowy || kontrolka->text() != trescPola(tabela, false, nazwa))
                zmienione[nazwa] = kontrolka->text().trimmed();
        // Boxes to mark are written as logical values. In a new record the unmarked ones are
        // written as well, as false.
        for (const auto &[nazwa, znacznik] : znaczniki)
            if (nowy || znacznik->isChecked() != tabela.logiczna(nazwa))
                zmienione[nazwa] = znacznik->isChecked();
        if (okresZaliczek && okresZaliczek->currentIndex() != okres)
            zmienione["POD_OKRES"] = okresZaliczek->currentIndex();
        // The date was compared as text, like the other fields, and becomes a QDate only now:
        // "1.2.1970" is 1 February 1970. A cleared date skips the conversion, so that the user can
        // remove it.
        if (const auto data = zmienione.find("DATAURODZE");
            data != zmienione.end() && !data->toString().isEmpty()) {
            *data = QDate::fromString(data->toString(), "d.M.yyyy");
            // This check stands before the writing, so a date that can't be read leaves the whole
            // record untouched, together with the other changes.
            if (!data->toDate().isValid()) {
                NIEPOWODZENIE("Datę urodzenia należy podać w postaci 31.12.1970.");
                return false;
            }
        }
        // Adding gives a number, of which only one above zero means success, while saving gives a
        // plain yes or no. Both are brought to one result, which the button gets back.
        const bool zapisane = nowy ? tabela.dodaj(zmienione) > 0 : tabela.zapisz(zmienione);
        if (!zapisane)
            NIEPOWODZENIE("Nie udało się zapisać danych.\r\n" + tabela.blad());
        return zapisane;
    });
    okno.przyciskAnuluj();
    okno.setMinimumWidth(640);
    okno.pokaz();
    // The lock lasts as long as the window is open, whether the user saves or gives up. An early
    // return added above this line would have to release it as well.
    tabela.odblokuj();
}

// An empty table is at its end right after opening, and then the window creates the company's
// record instead of changing one.
void edycjaFirmy(const QVariant &) {
    if (const auto firma = Tabela::otworz("FIRMA"))
        edytuj("Dane firmy", *firma, firma->koniec(), polaFirmy, ustawieniaFirmy);
    // The period is opened again even when the user gave up, with the same year and month.
    otworzOkres(host().RokKsiegowy, host().MiesiacKsiegowy); // the forms ask the host, not the table
}

// This window only adds an owner, under the title that the caller passes. Changing those already
// entered goes through planWlasciciela.
void edycjaWspolnikow(const QVariant &tytul) {
    if (const auto wspolnicy = Tabela::otworz("WSPOLNIK"))
        edytuj(tytul.toString(), *wspolnicy, true, polaWlasciciela, ustawieniaWlasciciela);
}

// The table stays open as long as the list does, and the list, the changes and the additions all
// move the same cursor. So each action has to set its position by itself and not rely on where the
// last one stopped.
void planWlasciciela(const QVariant &) {
    const auto wspolnicy = Tabela::otworz("WSPOLNIK");
    if (!wspolnicy)
        return;
    OknoModalne okno("Właściciele i wspólnicy");
    auto *lista = okno.pole({}, new QListWidget);
    // Fills the list from the first record to the last, so row 0 is the first record in this
    // order. The row number is the only link between the list and the table, therefore no record
    // may be skipped or sorted otherwise here.
    const auto odswiez = [&] {
        lista->clear();
        for (wspolnicy->uporzadkuj({}); !wspolnicy->koniec(); wspolnicy->nastepny())
            lista->addItem(wspolnicy->tekst("NAZWISKO").trimmed() + ' ' + wspolnicy->tekst("IMIE").trimmed());
        lista->setCurrentRow(0);
    };
    // Serves both the double click and the button. The cursor stands at the end after filling the
    // list, so it must first go to the chosen row; when it can't, nothing is edited.
    const auto zmien = [&] {
        if (wspolnicy->przejdz(lista->currentRow()))
            edytuj("Dane właściciela", *wspolnicy, false, polaWlasciciela, ustawieniaWlasciciela);
        // Names may have changed, so the list is built anew, which also moves the selection back
        // to the first row.
        odswiez();
    };
    odswiez();
    QObject::connect(lista, &QListWidget::itemDoubleClicked, &okno, zmien);
    okno.przycisk("Zmień", zmien);
    okno.przycisk("Dodaj", [&] {
        edytuj("Nowe dane właściciela", *wspolnicy, true, polaWlasciciela, ustawieniaWlasciciela);
        odswiez();
    });
    okno.przyciskAnuluj({}, "Zamknij");
    okno.pokaz();
}

// The constant exists for the sake of its initializer, which registers the three windows while
// static objects are being set up. The names in quotes are the keys for finding them.
const bool dodane = [] {
    OknaHosta::dodaj("EdycjaFirmy", edycjaFirmy);
    OknaHosta::dodaj("EdycjaWspolnikow", edycjaWspolnikow);
    OknaHosta::dodaj("PlanWlasciciela", planWlasciciela);
    return true;
}();

} // namespace
