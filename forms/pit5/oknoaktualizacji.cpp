/*
 * Asks what an update from the books should cover and starts it. aktualizujPit5 builds a modal
 * dialog whose texts depend on the kind of form, and its handlers keep the list of periods and two
 * of the boxes in step with the chosen person and period. Only after OK are the choices stored as
 * options and passed to pokazOkres, which gets the period, the person and the scope. The notice
 * about the 2019 tax rate, shown before the form is filled, can also be called by itself.
 */
#include "forms/pit5/oknoaktualizacji.h"

#include "engine/okresy.h"
#include "engine/opcje.h"
#include "forms/pit5/okres.h"
#include "forms/pit5/osoby.h"
#include "forms/pit5/rok.h"
#include "host/komunikaty.h"
#include "host/oknomodalne.h"
#include "host/tabela.h"
#include "host/zmienne.h"

#include <QCheckBox>

namespace {

// What the dialogs of the three kinds of form say in their own words.
struct Napisy {
    // The sets of texts below are filled by position, and as all members are of one type, a
    // swapped pair would still compile.
    QString okres, wspolnik, poprzednie, poprzedniePomoc, wyczysc, wyczyscPomoc, ok, anuluj;
};
const Napisy &napisy(const OpisPit5 &opis) {
    static const QString wybierzOsobe = "Wybierz wspólnika, dla którego chcesz zaktualizować ",
                         poprzednie = "Aktualizacja poprzednich ",
                         poprzedniePomoc = "Zaznacz tę opcję, jeśli chcesz aktualizować także poprzednie ",
                         wyczysc = "Wypełnianie od nowa danych ",
                         wyczyscPomoc = "Zaznacz tę opcję, jeśli chcesz wyczyścić stare informacje dotyczące "
                                        "działalności gospodarczej",
                         dokument = "Naciśnij, jeśli chcesz zaktualizować dokument o wybranych parametrach",
                         anuluj = "Naciśnij, jeśli chcesz anulować aktualizację";
    static const Napisy pit5{{},
                             wybierzOsobe + "formularz",
                             poprzednie + "okresów",
                             poprzedniePomoc + "okresy.",
                             wyczysc + "części K i M",
                             wyczyscPomoc + " i najmu.",
                             "Naciśnij, jeśli chcesz zaktualizować formularz",
                             anuluj},
        pit5L{"Wybierz okres dokumentu",
              wybierzOsobe + "dokument",
              poprzednie + "miesięcy",
              poprzedniePomoc + "miesiące.",
              wyczysc + "działalności gospodarczej",
              wyczyscPomoc + '.',
              dokument,
              anuluj + " dokumentu"},
        prosty{"Wybierz okres dokumentu",
               wybierzOsobe + "dokument",
               poprzednie + "okresów",
               poprzedniePomoc + "okresy.",
               wyczysc + "dot. przychodów",
               wyczyscPomoc + " i najmu.",
               dokument,
               anuluj + " dokumentu"};
    // The simplified sheets are tested first because one of them is linear too and would otherwise
    // get the texts of the official linear form.
    return opis.prosty() ? prosty : opis.liniowy ? pit5L : pit5;
}

QCheckBox *pole(OknoModalne &okno, const QString &podpis, const QString &pomoc, bool zaznaczone) {
    auto *kratka = okno.pole({}, new QCheckBox(podpis), pomoc);
    kratka->setChecked(zaznaczone);
    return kratka;
}

// An advance is what the tax has grown by since the period before: without the earlier months it would be the
// whole tax.
bool brakujePoprzednich(const OpisPit5 &opis, int miesiac, int osoba) {
    // wypelniony is not told whose months to check, so the chosen person stands in for the one
    // shown and must be swapped back before returning.
    const int pokazana = std::exchange(zmienne().Pit5Wspolnik, osoba);
    bool brakuje = false;
    // When no period comes before the chosen one, the loop doesn't run and nothing is missing.
    // After the first gap no further month is looked at.
    for (int m = 1; m <= poprzedniOkres(miesiac); ++m)
        brakuje = brakuje || !wypelniony(opis, m);
    zmienne().Pit5Wspolnik = pokazana;
    return brakuje;
}

} // namespace

void aktualizujPit5(const OpisPit5 &opis) {
    ZmienneFormularza &z = zmienne();
    std::vector<OsobaPit5> osoby = osobyPit5(opis);
    // When the books can't be read, an empty list doesn't mean that there are no partners, so the
    // advice to enter them is left out.
    if (osoby.empty() && !ksiegiCzytelne())
        return;
    if (osoby.empty()) {
        NIEPOWODZENIE("Nie ma podanych żadnych wspólników. Wprowadź wspólników. Jako wspólnika możesz "
                      "wprowadzić siebie ze 100% udziałem albo wypełnij formularz ręcznie.");
        return;
    }
    const Napisy &n = napisy(opis);
    OknoModalne okno("Aktualizacja");
    QComboBox *okres = okno.lista("Okres księgowy", {}, 1, n.okres);
    QComboBox *wspolnik = okno.lista("Wspólnik", {}, 1, n.wspolnik);
    for (const OsobaPit5 &osoba : osoby) {
        wspolnik->addItem(osoba.nazwa, osoba.numer);
        if (osoba.numer == z.Pit5Wspolnik)
            wspolnik->setCurrentIndex(wspolnik->count() - 1);
    }
    // With a limit of 6, a shown month of 9 becomes 6, and 0 becomes 1.
    okres->addItem({}, std::clamp(z.Pit5Record, 1, z.FormMaxMiesiac)); // from which its list is made
    auto *poprzednie = pole(okno, n.poprzednie, n.poprzedniePomoc, z.FormAktualizujPoprzednieMiesiace);
    auto *wyczysc = pole(okno, n.wyczysc, n.wyczyscPomoc, z.FormAktualizujWyczyscWszystko);
    auto *wszystkie =
        pole(okno, "Aktualizacja wszystkich działalności",
             "Zaznacz tę opcję, jeśli chcesz zaktualizować formularz na podstawie wszystkich "
             "działalności wprowadzonych przy pomocy Wolterna i modułu Tarnel. UWAGA! Nie dotyczy "
             "przypadku, gdy program jest zainstalowany w kilku katalogach!",
             z.FormAktualizujWszystkieDzialalnosci);
    if (host().TarnelNaLokalnejKopiiDanych || host().wersjaSieciowa) {
        wszystkie->setChecked(false);
        wszystkie->setEnabled(false);
        okno.napis(host().TarnelNaLokalnejKopiiDanych
                       ? "Na lokalnej kopii danych nie ma ksiąg wszystkich działalności."
                       : "W wersji sieciowej nie można odczytać ksiąg innych działalności.");
    }
    auto *fp =
        pole(okno, "Koszty powiększone o FP niezaksięgowany do PKPiR",
             "Ustawienie to można zmienić w danych właściciela/wspólnika \"Księgowanie FP do PKPiR\" na "
             "zakładce \"ZUS i ubezpieczenia zdrowotne\".",
             false);
    // The box only shows the setting of the chosen person; wybranoOsobe fills it in, and it stays
    // unticked when the table or the person isn't found.
    fp->setEnabled(false);

    const auto miesiac = [okres] { return okres->currentData().toInt(); };
    const auto osoba = [wspolnik] { return wspolnik->currentData().toInt(); };
    // Ticked for a period that needs it, the box is not yet the user's choice for all updates to come.
    bool wybranePoprzednie = z.FormAktualizujPoprzednieMiesiace;
    // Qt sends clicked when the user clicks but not on setChecked, so ticking the box from code
    // leaves wybranePoprzednie alone.
    QObject::connect(poprzednie, &QCheckBox::clicked, &okno, [&](bool tak) { wybranePoprzednie = tak; });
    const auto sprawdzPoprzednie = [&] {
        // If the user wants no earlier months but one is empty, the box gets ticked; choosing a
        // period without gaps then unticks it again.
        poprzednie->setChecked(wybranePoprzednie || brakujePoprzednich(opis, miesiac(), osoba()));
    };
    const auto wybranoOsobe = [&] {
        const auto t = Tabela::otworz("WSPOLNIK");
        fp->setChecked(t && t->idz(osoba()) && t->logiczna("FP_PIT"));
        // The periods are set for the person first, because the check after it reads the chosen
        // month from that list.
        FORMULARZUSTAWOKRESWSPOLNIKA(okres, wspolnik);
        sprawdzPoprzednie();
    };
    // The first call is made by hand, as activated comes only from a choice of the user and not
    // from setCurrentIndex.
    wybranoOsobe();
    QObject::connect(wspolnik, &QComboBox::activated, &okno, wybranoOsobe);
    QObject::connect(okres, &QComboBox::activated, &okno, sprawdzPoprzednie);
    okno.przyciskOK({}, n.ok);
    okno.przyciskAnuluj(n.anuluj);
    if (!okno.pokaz()) {
        przejmijOsobe(z.Pit5Wspolnik); // the settlement periods are again those of the person shown
        return;
    }
    // The user's own choice is remembered here, not the state of the box, which may have been
    // ticked because of a gap.
    z.FormAktualizujPoprzednieMiesiace = wybranePoprzednie;
    z.FormAktualizujWyczyscWszystko = wyczysc->isChecked();
    z.FormAktualizujWszystkieDzialalnosci = wszystkie->isChecked();
    zapamietajOpcje();
    // The notice is about a rate of the tax scale, which does not apply to linear tax.
    if (!opis.liniowy)
        PIT5OSTRZEZENIE(miesiac());
    // The two settings for earlier months can differ: if the box was ticked only because of a gap,
    // poprzednie is false and brakujace is true.
    pokazOkres(opis, miesiac(), osoba(),
               ZakresAktualizacji{.poprzednie = wybranePoprzednie,
                                  .wyczysc = wyczysc->isChecked(),
                                  .wszystkie = wszystkie->isChecked(),
                                  .brakujace = poprzednie->isChecked()});
    pokazPierwszaStrone();
}

void PIT5OSTRZEZENIE(int miesiac) {
    // The month is the one being filled: August 2019 gives no notice, September does.
    if (biezaceKsiegi().RokKsiegowy != 2019 || miesiac < 9)
        return;
    const auto rok = Tabela::otworz("ROK");
    // A missing table or year gives 0, which is none of the rates below, so no notice appears.
    const double stawka = rok && rok->znajdz("ROK", biezaceKsiegi().RokKsiegowy) ? rok->liczba("STAWKA1") : 0;
    // Comparing for equality works here because 17.75, like the whole numbers, has an exact binary
    // value. A year with some other rate entered gets no notice.
    if (stawka != 18 && stawka != 17.75 && stawka != 17)
        return;
    POWIADOMIENIEZMOZLIWOSCIAUKRYCIA(
        "Zaliczka na podatek dochodowy począwszy od WRZEŚNIA 2019 lub III KWARTAŁU 2019 będzie obliczana "
        "według "
        "stawki podatkowej 17,75%\r\n\r\n"
        "Zgodnie z Ustawą z dnia 30 sierpnia 2019 r. o zmianie ustawy o podatku dochodowym od osób "
        "fizycznych "
        "oraz ustawy o zmianie ustawy o podatku dochodowym od osób fizycznych oraz niektórych innych ustaw, "
        "zaliczka na podatek dochodowy począwszy od WRZEŚNIA 2019 lub III KWARTAŁU 2019 będzie obliczana "
        "według "
        "stawki podatkowej 17,75%");
}
