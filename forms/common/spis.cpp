/*
 * Gathers the descriptions of versions while the module loads and compares them once it is loaded.
 * Each entry is a function that is kept uncalled; the check calls them all, and every clash
 * becomes a sentence for `BledyModulu`. Versions are compared in the order of entry, the earlier
 * one counting as the older.
 */
#include "forms/common/spis.h"

#include "engine/rodzaje.h"
#include "host/bledymodulu.h"

// A static inside the function is built at the first call, so code that runs while other files are
// still being initialised finds the list ready.
std::vector<const WersjaDeklaracji *> &spisDeklaracji() {
    static std::vector<const WersjaDeklaracji *> wszystkie;
    return wszystkie;
}

static std::vector<std::function<WpisWersji()>> &wpisane() {
    static std::vector<std::function<WpisWersji()>> wszystkie;
    return wszystkie;
}

static void sprawdzSpis() {
    std::vector<WpisWersji> wersje;
    for (const auto &wersja : wpisane())
        wersje.push_back(wersja());
    for (const QString &zdanie : sprzecznosci(wersje))
        BledyModulu::zglos(zdanie);
}

void wpiszDoSpisu(std::function<WpisWersji()> wersja) {
    // True for the first entry alone, so the check is registered once; the test has to come before
    // the entry is added.
    if (wpisane().empty())
        BledyModulu::poZaladowaniu(sprawdzSpis);
    wpisane().push_back(std::move(wersja));
}

QStringList brakujace(std::initializer_list<std::pair<const char *, bool>> czesci) {
    QStringList nazwy;
    for (const auto &[nazwa, jest] : czesci)
        if (!jest)
            nazwy << nazwa;
    return nazwy;
}

// What two versions have in common and must not; empty when they get along.
static QString wspolne(const WpisWersji &dawna, const WpisWersji &nowa) {
    const bool tenSamFormularz = dawna.formularz == nowa.formularz;
    if (dawna.rodzaj == nowa.rodzaj && !tenSamFormularz)
        return QString("rodzaj %1, choć to różne formularze").arg(nowa.rodzaj);
    // Within one form the kind must agree and the number must differ. Past this line, two versions
    // of the same kind are versions of the same form.
    if (tenSamFormularz && (dawna.rodzaj != nowa.rodzaj || dawna.numer == nowa.numer))
        return QString("nazwy eksportowane %1%2…").arg(nowa.formularz, nowa.numer);
    if (dawna.rodzaj == nowa.rodzaj && dawna.znacznik == nowa.znacznik)
        return QString("znacznik %1").arg(nowa.znacznik);
    if (!nowa.edeklaracja.isEmpty() && dawna.edeklaracja == nowa.edeklaracja)
        return "klasę e-deklaracji " + nowa.edeklaracja;
    // Versions of one kind may share a file if the blocks don't shrink: 200 slots followed by 250
    // pass, 200 followed by 150 are reported.
    if (nowa.plik.isEmpty() || dawna.plik != nowa.plik)
        return {};
    if (dawna.rodzaj != nowa.rodzaj)
        return "plik " + nowa.plik + ", choć to różne formularze";
    // Longer blocks lie behind all that the older version has written in the same year.
    return nowa.blok < dawna.blok ? QString("plik %1, a nowsza ma w nim krótsze bloki: %2 zamiast %3")
                                        .arg(nowa.plik)
                                        .arg(nowa.blok)
                                        .arg(dawna.blok)
                                  : QString();
}

QStringList sprzecznosci(const std::vector<WpisWersji> &wersje) {
    QStringList zdania;
    for (auto ta = wersje.begin(); ta != wersje.end(); ++ta) {
        if (!ta->braki.isEmpty())
            zdania << QString("Opis wersji %1 nie podaje: %2.").arg(ta->nazwa, ta->braki.join(", "));
        if (!rodzajFormularza(ta->rodzaj).numer)
            zdania << QString("Wersja %1 ma rodzaj %2, który nie jest zarejestrowany.")
                          .arg(ta->nazwa)
                          .arg(ta->rodzaj);
        // Stopping at `ta` compares each pair once, and never a version with itself: three
        // versions give three pairs.
        for (auto dawna = wersje.begin(); dawna != ta; ++dawna)
            if (const QString co = wspolne(*dawna, *ta); !co.isEmpty())
                zdania << QString("Wersje %1 i %2 mają to samo: %3.").arg(dawna->nazwa, ta->nazwa, co);
    }
    return zdania;
}
