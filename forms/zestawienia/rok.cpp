// Where a statement's year keeps its fields and rows, and the walk between the year and the pages.
#include "engine/okno.h"
#include "forms/common/innyokres.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

using Sekcja = WersjaZestawienia::Sekcja;

// A section whose wierszyDalej is 0 has as many rows on further sheets as on the first, where its
// runs are added up.
int Sekcja::wierszy(bool dalej) const {
    if (dalej && wierszyDalej)
        return wierszyDalej;
    int ile = 0;
    for (const Ciag &ciag : ciagi)
        ile += ciag.ile;
    return ile;
}

// Pads with a zero: 3 becomes "03", 12 stays "12".
static QString dwieCyfry(int liczba) {
    return QString("%1").arg(liczba, 2, 10, QChar('0'));
}

// The period, the contact and the numbers of sheets are kept by the main version, so code that
// needs them goes through here first. A main version gives itself.
const WersjaZestawienia &calosc(const WersjaZestawienia &wersja) {
    return wersja.glowna ? *wersja.glowna : wersja;
}

// A version without the function counts as monthly in all months.
static bool zaKwartal(const WersjaZestawienia &wersja, int miesiac) {
    return wersja.kwartalnie && wersja.kwartalnie(miesiac);
}

// Sets the flag that the whole family shares and returns the month under which the period is kept:
// for May that is 6 in a quarterly statement and 5 in a monthly one.
int okresZestawienia(const WersjaZestawienia &wersja, int miesiac) {
    const bool kwartalnie = zaKwartal(wersja, miesiac);
    *wersja.rodzina->kwartalnie = kwartalnie;
    return kwartalnie ? 3 * MIESIACNAKWARTAL(miesiac) : miesiac;
}

// ---- Fields

static int miesiacPokazany(const WersjaZestawienia &wersja) {
    return *wersja.rodzina->miesiac;
}

// Calls `przenies`(text of a field, its slot, is it a row's) for every field of the sheet shown that the year
// keeps; `ktora` is the page, 0 for all.
template <class F> static void dlaPol(const WersjaZestawienia &wersja, int ktora, F przenies) {
    // Both sides are passed as references and `przenies` decides which one is written, so saving
    // and showing can't disagree about the slots. It needs the version's form open, because pages
    // are taken from z.F without a test.
    ZmienneFormularza &z = zmienne();
    const int miesiac = miesiacPokazany(wersja), arkusz = *wersja.arkusz;
    const auto jest = [ktora](int strona) { return !ktora || strona == ktora; };

    // A run with krok 0 has the same slots in all months and so belongs to the year. Otherwise a
    // run from 200 with krok 5 begins at 210 in March.
    for (const WersjaZestawienia::Zapis &ciag : wersja.zapis)
        for (int i = 0; i < ciag.ile && jest(ciag.strona); ++i)
            przenies(z.F[ciag.strona]->Pole[ciag.pole + i].tresc,
                     z.FormData[ciag.miejsce + (miesiac - 1) * ciag.krok + i], false);

    // Fields of a run go row by row: with 3 cells to a row, i = 4 is the second cell of the run's
    // second row. Slot 0 means that the cell isn't kept, and its field is left alone.
    for (const Sekcja &sekcja : wersja.sekcje)
        for (const Sekcja::Ciag &ciag : sekcja.ciagi)
            for (int i = 0; i < ciag.ile * sekcja.komorek && jest(ciag.strona); ++i)
                if (const int miejsce = wersja.miejsce(
                        sekcja, miesiac, arkusz, ciag.wiersz + i / sekcja.komorek, i % sekcja.komorek + 1))
                    przenies(z.F[ciag.strona]->Pole[ciag.pole + i].tresc, z.FormData[miejsce], true);
}

void zeStron(const WersjaZestawienia &wersja, int strona) {
    if (!zmienne().FormTylkoPodglad)
        dlaPol(wersja, strona, [&](const QString &pole, QString &miejsce, bool wiersz) {
            // From a further sheet only rows are stored; its remaining fields repeat what the
            // statement itself keeps.
            if (wiersz || !wersja.glowna)
                miejsce = pole;
        });
}

// The last run that holds the field counts.
int miejscePola(const WersjaZestawienia &wersja, int strona, int pole, int miesiac) {
    // 0 stays when no run holds the field. With a run from field 10, slot 200 and krok 5, field 12
    // in March is 200 + 2 * 5 + 2 = 212.
    int miejsce = 0;
    for (const WersjaZestawienia::Zapis &ciag : wersja.zapis)
        if (ciag.strona == strona && pole >= ciag.pole && pole < ciag.pole + ciag.ile)
            miejsce = ciag.miejsce + (miesiac - 1) * ciag.krok + pole - ciag.pole;
    return miejsce;
}

QString zRoku(const WersjaZestawienia &wersja, int pole, int strona) {
    // A field without a slot reads slot 0, which therefore has to stay empty. The writers here
    // skip it for that reason.
    return std::as_const(zmienne().FormData)[miejscePola(wersja, strona, pole, miesiacPokazany(wersja))];
}

void wpiszPole(const WersjaZestawienia &wersja, int pole, const QString &tekst, int strona) {
    // Field 0 means that the version has no such field, so callers can pass what the description
    // says without asking.
    if (!pole)
        return;
    if (const int miejsce = miejscePola(wersja, strona, pole, miesiacPokazany(wersja)))
        zmienne().FormData[miejsce] = tekst;
    // The year is written in either case; the page only when it is this version's, as the same
    // numbers on another form are other fields.
    if (otwarta(wersja))
        zmienne().F[strona]->Pole[pole].tresc = tekst;
}

void wpiszOkres(const WersjaZestawienia &wersja) {
    const int miesiac = miesiacPokazany(wersja);
    // The field of the other kind is blanked, not skipped, because stoiInnyOkres() tells the kind
    // of period by which of the two is filled. June as a quarter writes 6 / 3 = 2 and no month.
    const bool kwartalnie = zaKwartal(wersja, miesiac);
    wpiszPole(wersja, wersja.pola.miesiac, kwartalnie ? QString() : dwieCyfry(miesiac));
    wpiszPole(wersja, wersja.pola.kwartal, kwartalnie ? QString::number(miesiac / 3) : QString());
    wpiszPole(wersja, wersja.pola.rok, QString::number(biezaceKsiegi().RokKsiegowy));
}

// A month that is new doesn't tell yet which one it is.
static void uzupelnijOkres(const WersjaZestawienia &wersja) {
    const WersjaZestawienia::Pola &pola = wersja.pola;
    // Only the field of the kind that now holds is looked at, and a period already there isn't
    // written again.
    if (pusty(zRoku(wersja, zaKwartal(wersja, miesiacPokazany(wersja)) ? pola.kwartal : pola.miesiac)))
        wpiszOkres(wersja);
}

void wpiszKontakt(const WersjaZestawienia &wersja, const QString &imie, const QString &nazwisko,
                  const QString &telefon, QDate data) {
    // The contact stands on the last page in four fields in a row, so the order of the list below
    // is the order of the fields.
    const int strona = int(wersja.strony.size());
    int pole = wersja.kontakt;
    for (const QString &tekst : {imie, nazwisko, telefon, dataPola(data)})
        wpiszPole(wersja, pole++, tekst, strona);
}

// ---- Rows

// How many sheets a slot tells, besides those that are there anyway.
static int arkuszyWMiejscu(const WersjaZestawienia &wersja, int miejsce, int oprocz = 0) {
    // At least one sheet comes out, even of an empty slot. With oprocz 1, "02" gives 3. The limits
    // are applied to the double, before it becomes an int.
    const double ile = oprocz + wartosc(std::as_const(zmienne().FormData)[miejsce]);
    return int(std::clamp(ile, 1.0, double(wersja.najwiecejArkuszy())));
}

int liczbaArkuszy(const WersjaZestawienia &wersja, int miesiac) {
    if (wersja.glowna) // any of them may be filled in
        return wersja.najwiecejArkuszy();
    // Without a field for the number this reads the empty slot 0 and so gives 1.
    return arkuszyWMiejscu(wersja,
                           wersja.pola.arkuszy ? miejscePola(wersja, 1, wersja.pola.arkuszy, miesiac) : 0);
}

int liczbaArkuszy(const WersjaZestawienia &wersja, const Sekcja &sekcja, int miesiac) {
    if (!sekcja.dalszychArkuszy)
        return liczbaArkuszy(wersja, miesiac);
    // Such a section stores only its further sheets, on the last page, so the first is added here.
    return arkuszyWMiejscu(
        wersja, miejscePola(wersja, int(wersja.strony.size()), sekcja.dalszychArkuszy, miesiac), 1);
}

int ileDalszych(const WersjaZestawienia &czesc, int miesiac) {
    const WersjaZestawienia &cala = calosc(czesc);
    // While the slots still hold the other kind of period, the number in them isn't this period's,
    // so no further sheets are told.
    return stoiInnyOkres(cala, miesiac) ? 0 : liczbaArkuszy(cala, czesc.sekcje[0], miesiac) - 1;
}

void doliczArkusz(const WersjaZestawienia &czesc) {
    const WersjaZestawienia &cala = calosc(czesc);
    const int numer = *czesc.arkusz;
    // The number is only ever raised: with 1 stored and sheet 3 open it becomes "03", and going
    // back to sheet 2 leaves it.
    if (numer > ileDalszych(czesc, miesiacPokazany(czesc)))
        wpiszPole(cala, czesc.sekcje[0].dalszychArkuszy, dwieCyfry(numer), int(cala.strony.size()));
}

// Calls `przenies`(number of the row, counted from 0 over so many sheets; the slots of its cells).
template <class F>
static void dlaWierszy(const WersjaZestawienia &wersja, const Sekcja &sekcja, int miesiac, int arkuszy,
                       F przenies) {
    // The number runs on from sheet to sheet: with 10 rows on the first, row 3 of the second is
    // number 12. Slots may be 0 among the cells, which `przenies` has to allow for.
    size_t numer = 0;
    for (int arkusz = 0; arkusz < arkuszy; ++arkusz)
        for (int wiersz = 1; wiersz <= sekcja.wierszy(arkusz > 0); ++wiersz, ++numer) {
            std::vector<int> miejsca;
            for (int komorka = 1; komorka <= sekcja.komorek; ++komorka)
                miejsca.push_back(wersja.miejsce(sekcja, miesiac, wersja.rodzina->pierwszyArkusz + arkusz,
                                                 wiersz, komorka));
            przenies(numer, miejsca);
        }
}

Wiersze wierszeZRoku(const WersjaZestawienia &wersja, const Sekcja &sekcja, int miesiac, int arkuszy,
                     const Wartosci &rok) {
    Wiersze wiersze;
    // Empty rows are kept as well, so a row's index in the result is its number on the sheets.
    dlaWierszy(wersja, sekcja, miesiac, arkuszy, [&](size_t, const std::vector<int> &miejsca) {
        QStringList &wiersz = wiersze.emplace_back();
        for (const int miejsce : miejsca)
            wiersz << rok[miejsce].trimmed();
    });
    return wiersze;
}

void wpiszLiczbeArkuszy(const WersjaZestawienia &wersja) {
    const int miesiac = miesiacPokazany(wersja);
    int ile = 1;
    for (const Sekcja &sekcja : wersja.sekcje) {
        // Reads as many sheets as the form can have, not the stored number, which is only being
        // worked out here.
        const Wiersze wiersze = wierszeZRoku(wersja, sekcja, miesiac, wersja.najwiecejArkuszy());
        const auto ostatni = std::find_if(wiersze.rbegin(), wiersze.rend(), [&](const QStringList &wiersz) {
            // "0" is a box that was marked and isn't any more.
            return std::ranges::any_of(wiersz, [](const QString &t) { return !t.isEmpty() && t != "0"; }) &&
                   wiersz != sekcja.pusty;
        });
        // Counts up to the last filled row, gaps included, and is 0 when none is filled. A section
        // must have rows on further sheets, as dalej divides below.
        const int wierszy = int(wiersze.rend() - ostatni), dalej = sekcja.wierszy(true);
        // Rounds up: with 10 rows on the first sheet, 20 on further ones and row 31 the last
        // filled, 21 rows are over, (21 + 19) / 20 = 2, so 3 sheets are needed.
        const int potrzeba = 1 + (std::max(0, wierszy - sekcja.wierszy()) + dalej - 1) / dalej;
        if (sekcja.dalszychArkuszy)
            wpiszPole(wersja, sekcja.dalszychArkuszy, dwieCyfry(potrzeba - 1), int(wersja.strony.size()));
        // The statement's own number follows the section that needs the most sheets.
        ile = std::max(ile, potrzeba);
    }
    wpiszPole(wersja, wersja.pola.arkuszy, dwieCyfry(ile));
}

void wpiszWiersze(const WersjaZestawienia &wersja, const Sekcja &sekcja, int miesiac, const Wiersze &wiersze,
                  Wartosci &rok) {
    size_t miejscaNa = 0;
    // Walks over all sheets the form can have, not just those the list needs, or rows of a longer
    // earlier list would remain.
    dlaWierszy(wersja, sekcja, miesiac, wersja.najwiecejArkuszy(),
               [&](size_t numer, const std::vector<int> &miejsca) {
                   miejscaNa = numer + 1;
                   // Rows past the list get the section's blank row, which needn't consist of
                   // empty texts.
                   const QStringList &wiersz = numer < wiersze.size() ? wiersze[numer] : sekcja.pusty;
                   for (size_t i = 0; i < miejsca.size(); ++i)
                       if (miejsca[i])
                           rok[miejsca[i]] = wiersz.value(qsizetype(i));
               });
    // Rows that didn't fit are reported, not dropped in silence: 35 clients in 30 places give 5.
    // Group 1 is shown as part C.
    if (wiersze.size() > miejscaNa)
        NIEPOWODZENIE(
            QString("Formularz %1 nie ma miejsca dla wszystkich kontrahentów. W części %2 pominięto "
                    "ostatnich: %3.")
                .arg(wersja.rodzina->nazwa, QChar('B' + sekcja.grupa)) // on paper rows begin with part C
                .arg(wiersze.size() - miejscaNa));
}

// ---- A quarter and its last month

static InnyOkres innyOkres; // of the open year

bool stoiInnyOkres(const WersjaZestawienia &wersja, int miesiac) {
    const WersjaZestawienia &cala = calosc(wersja);
    // Without a quarter field there is only one kind of period, and a preview is shown as it was
    // stored.
    if (!cala.pola.kwartal || zmienne().FormTylkoPodglad)
        return false;
    const Wartosci &rok = zmienne().FormData;
    const auto jest = [&](int pole) { return !pusty(rok[miejscePola(cala, 1, pole, miesiac)]); };
    // Exactly the other field must be filled. A month now counted as a quarter, with "06" as its
    // month and no quarter, gives true; with both or neither filled the answer is false.
    return zaKwartal(cala, miesiac) ? jest(cala.pola.miesiac) && !jest(cala.pola.kwartal)
                                    : jest(cala.pola.kwartal) && !jest(cala.pola.miesiac);
}

// Everything that the month has of its own, its rows on all sheets among them.
static std::vector<int> miejscaMiesiaca(const WersjaZestawienia &wersja, int miesiac) {
    std::vector<int> wszystkie;
    // Runs with krok 0 are left out, since their slots serve the other months too.
    for (const WersjaZestawienia::Zapis &ciag : wersja.zapis)
        for (int i = 0; i < ciag.ile && ciag.krok; ++i)
            wszystkie.push_back(ciag.miejsce + (miesiac - 1) * ciag.krok + i);
    for (const Sekcja &sekcja : wersja.sekcje)
        dlaWierszy(wersja, sekcja, miesiac, wersja.najwiecejArkuszy(),
                   [&](size_t, const std::vector<int> &miejsca) {
                       std::ranges::copy_if(miejsca, std::back_inserter(wszystkie),
                                            [](int miejsce) { return miejsce != 0; });
                   });
    return wszystkie;
}

void wczytajRok(const WersjaZestawienia &wersja) {
    // What was set aside came out of the former year and mustn't be given back into the one read
    // next.
    innyOkres = {};
    wersja.plik.wczytaj(zmienne().FormData);
}

bool zapiszRok(const WersjaZestawienia &wersja) {
    // When the statement isn't on the pages nothing is written and the result is still true. The
    // file gets the year as doZapisu() returns it, not FormData directly.
    return !naStronach(wersja) || wersja.plik.zapisz(innyOkres.doZapisu(zmienne().FormData));
}

// ---- The month shown

void naStrony(const WersjaZestawienia &wersja) {
    ZmienneFormularza &z = zmienne();
    const int miesiac = miesiacPokazany(wersja);
    // Comes before the test below, so that the kind of period is judged on the year's own values
    // and not on what an earlier showing left there.
    innyOkres.oddaj(z.FormData);
    if (stoiInnyOkres(wersja, miesiac))
        innyOkres.odloz(z.FormData, miejscaMiesiaca(calosc(wersja), miesiac));

    // Follows the setting aside, as the period field is judged by what the month holds after it.
    if (!z.FormTylkoPodglad)
        uzupelnijOkres(calosc(wersja));

    int &arkusz = *wersja.arkusz;
    const int pierwszy = wersja.rodzina->pierwszyArkusz, ile = liczbaArkuszy(wersja, miesiac);
    // The sheet is shared state and may come from a month with more of them: counted from 0, sheet
    // 5 becomes 1 where there are two. The walk below reads it, so it has to be right by then.
    arkusz = std::clamp(arkusz, pierwszy, pierwszy + ile - 1);

    dlaPol(wersja, 0, [](QString &pole, const QString &miejsce, bool wiersz) {
        pole = wiersz ? miejsce.trimmed() : miejsce;
    });
    // Written after the walk, which could otherwise overwrite both counters with what the year
    // holds. The sheet is shown counted from 1, whatever pierwszyArkusz is.
    if (wersja.pola.arkusz)
        z.F[1]->Pole[wersja.pola.arkusz].tresc = dwieCyfry(arkusz - pierwszy + 1);
    if (wersja.pola.arkuszy)
        z.F[1]->Pole[wersja.pola.arkuszy].tresc = dwieCyfry(ile);
    pokazNazwe(wersja);
    // The version's own additions come before poptresc is set below; later they would look like
    // something the user had typed.
    if (wersja.uzupelnij)
        wersja.uzupelnij(wersja);
    // Nobody has changed anything yet.
    for (const std::shared_ptr<Formularz> &strona : z.F)
        for (CPole &pole : strona->Pole)
            pole.poptresc = pole.tresc;
    podpiszZakladki(wersja);
    // Stays last, when the period and whatever uzupelnij() wrote are already in the year.
    innyOkres.zapamietajPokazane(z.FormData);
}
