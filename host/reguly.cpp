/*
 * Turns rules written as text into sums for the positions of a VAT return. `Czytnik` reads a file
 * from top to bottom into a list of `RegulaVat`, and `DECISIONMATRIX::load` keeps that list only
 * when the whole reading succeeded. `execute` then tries each rule on each group of register
 * entries and adds up the amounts of those that fit. A fault is thrown as a bare text inside a
 * line, gets its file and line in `wczytaj`, and ends up in `ostatniBlad`.
 */
#include "host/reguly.h"

#include "host/stawkivat.h"
#include "host/tekst.h"

#include <QFile>
#include <QFileInfo>
#include <QRegularExpression>

#include <map>

struct RegulaVat {
    struct Skladnik {
        int kolumna = -1;      // of the register; without one the rate decides:
        int stawka = 0;        // the column that holds it in the month of the entry,
        bool podatek = false;  // or the tax beside it
        unsigned mnozniki = 0; // what it is taken times, see `Mnoznik`
        double znak = 1;
    };
    int pozycja = 0;
    std::vector<Skladnik> skladniki;
    quint32 rejestry = ~0u, typy = ~0u; // a bit for every number that fits
    std::optional<bool> krajowe, ujemne, bezOdliczen;

    // An unset condition takes the group's own value, so its comparison holds by itself. The masks
    // keep the shift below 32, beyond which it is undefined.
    bool pasuje(const GrupaVat &g) const {
        return (rejestry >> (g.REJESTR & 31) & 1) && (typy >> (g.TYP_FAKT & 31) & 1) &&
               krajowe.value_or(g.krajowe) == g.krajowe && ujemne.value_or(g.ujemne) == g.ujemne &&
               bezOdliczen.value_or(g.bezOdliczen) == g.bezOdliczen;
    }
};

namespace {

using Skladniki = std::vector<RegulaVat::Skladnik>;

// What amounts can be taken times.
enum Mnoznik { WspSpvat = 1, WspNetto = 2, Zakupy0 = 4 };
const QHash<QString, unsigned> nazwyMnoznikow{
    {"WSP_SPVAT", WspSpvat}, {"WSP_NETTO", WspNetto}, {"ZAKUPY0", Zakupy0}};

double kwota(const RegulaVat::Skladnik &s, const GrupaVat &g) {
    if (s.kolumna >= 0)
        return g.kwoty[size_t(s.kolumna)];
    // The tax column comes right after the net one, so `podatek` adds 0 or 1 to the index. A rate
    // without a column in that month gives 0.
    const auto netto = STAWKIVAT::kolumna(s.stawka, g.miesiac);
    return netto ? g.kwoty[size_t(*netto + s.podatek)] : 0;
}

// Reads a rule file and those that it asks for. A fault is thrown as a text with file and line.
class Czytnik {
public:
    std::vector<RegulaVat> reguly;

    // An included file is read at that very place and shares `reguly` and `sumy` with the one that
    // asks for it. At depth 5 the line is no longer obeyed but goes to `dodaj`, which refuses it,
    // so files that include each other end in an error and not in endless recursion.
    void wczytaj(const QString &nazwaPliku, int zagniezdzenie = 0) {
        QFile plik(nazwaPliku);
        if (!plik.open(QIODevice::ReadOnly))
            throw QString(nazwaPliku + ": " + plik.errorString());
        for (int numer = 1; !plik.atEnd(); ++numer) {
            const QString wiersz = QString::fromUtf8(plik.readLine()).section('#', 0, 0).simplified();
            try {
                if (wiersz.startsWith("wczytaj ") && zagniezdzenie < 5)
                    wczytaj(sciezka(QFileInfo(nazwaPliku).path(), QFileInfo(wiersz.mid(8)).fileName()),
                            zagniezdzenie + 1);
                else if (wiersz.startsWith("numery "))
                    przenumeruj(wiersz.section(' ', 1, 1).toInt(), wiersz.section(' ', 2).toInt());
                else if (!wiersz.isEmpty())
                    dodaj(wiersz);
            } catch (const char *powod) {
                // Only bare texts are caught here. The `QString` from an included file passes
                // through unchanged, so the message names the innermost file.
                throw QString("%1:%2: %3").arg(nazwaPliku).arg(numer).arg(powod);
            }
        }
    }

private:
    std::map<QString, Skladniki> sumy;

    void przenumeruj(int od, int ile) {
        if (od < 10 || !ile)
            throw "numery mają postać \"numery 37 1\"";
        // Touches only rules read so far, so the line's place matters: after "numery 37 1" an
        // earlier P_37 counts as 38, P_36 stays, and a P_37 further down is still 37.
        for (RegulaVat &regula : reguly)
            if (regula.pozycja >= od)
                regula.pozycja += ile;
    }

    void dodaj(const QString &wiersz) {
        static const QRegularExpression budowa("^(?:P_([1-9]\\d)|([a-z]\\w*)) = (.+?)(?: gdy (.+))?$");
        const auto czesci = budowa.match(wiersz);
        if (!czesci.hasMatch())
            throw "reguła ma postać \"P_19 = kwoty gdy warunki\", suma \"nazwa = kwoty\"";
        const QString suma = czesci.captured(2), warunki = czesci.captured(4);
        // Sums are resolved at once, so a sum has to stand above the lines that use it, and
        // defining it anew doesn't change rules already read.
        const Skladniki skladniki = kwoty(czesci.captured(3));
        if (suma.isEmpty() == warunki.isEmpty())
            throw suma.isEmpty() ? "pozycja bez warunków" : "suma nie ma warunków";
        if (!suma.isEmpty()) {
            sumy[suma] = skladniki;
            return;
        }
        RegulaVat regula;
        regula.pozycja = czesci.captured(1).toInt();
        regula.skladniki = skladniki;
        // The conditions must hold together, but of two of the same kind the later replaces the
        // earlier.
        for (const QString &warunek : warunki.split(','))
            ogranicz(regula, warunek.trimmed());
        reguly.push_back(regula);
    }

    // Splits the text into signed components: "NETTO(22 23) - VAT(22) * WSP_SPVAT" gives the net
    // of 22 and of 23 with sign 1, and the tax of 22 with sign -1 and one factor.
    Skladniki kwoty(const QString &tekst) const {
        static const QRegularExpression budowa(
            "([+-]?) ?(?:(NETTO|VAT) ?\\(([\\d ]+)\\)|(\\w+))(?: ?\\* ?(\\w+))?(?: |$)");
        Skladniki wynik;
        for (qsizetype miejsce = 0; miejsce < tekst.size();) {
            const auto czesci = budowa.match(tekst, miejsce, QRegularExpression::NormalMatch,
                                             QRegularExpression::AnchorAtOffsetMatchOption);
            // The match is anchored at `miejsce`, so no text is skipped unseen. From the second
            // amount on a sign is required.
            if (!czesci.hasMatch() || (miejsce > 0 && czesci.capturedLength(1) == 0))
                throw "niezrozumiałe kwoty";
            miejsce = czesci.capturedEnd();
            Skladniki nowe;
            if (czesci.capturedLength(2) > 0)
                for (const QString &stawka : czesci.captured(3).split(' ', Qt::SkipEmptyParts))
                    nowe.push_back({.stawka = stawka.toInt(), .podatek = czesci.captured(2) == "VAT"});
            else
                nowe = kolumnaLubSuma(czesci.captured(4));
            if (czesci.capturedLength(5) > 0 && !nazwyMnoznikow.contains(czesci.captured(5)))
                throw "nie ma takiego mnożnika";
            for (RegulaVat::Skladnik &s : nowe) {
                if (s.podatek && s.stawka == 0)
                    throw "stawka 0 nie ma podatku";
                // Multiplied, not set, because a component out of a named sum brings its own sign:
                // for a = NETTO(23) - NETTO(8), "- a" gives -1 and 1.
                s.znak *= czesci.captured(1) == "-" ? -1 : 1;
                // Factors are bits, so one that the sum already carries isn't applied twice.
                s.mnozniki |= nazwyMnoznikow.value(czesci.captured(5));
                wynik.push_back(s);
            }
        }
        return wynik;
    }

    Skladniki kolumnaLubSuma(const QString &nazwa) const {
        if (const auto suma = sumy.find(nazwa); suma != sumy.end())
            return suma->second;
        const auto &kolumny = KolumnaVat::nazwy;
        const auto kolumna = std::find(kolumny.begin(), kolumny.end(), nazwa);
        if (kolumna == kolumny.end())
            throw "nie ma takiej kolumny ani sumy";
        return {{.kolumna = int(kolumna - kolumny.begin())}};
    }

    static void ogranicz(RegulaVat &regula, const QString &warunek) {
        if (warunek.startsWith("REJESTR "))
            regula.rejestry = numery(warunek.mid(8));
        else if (warunek.startsWith("TYP_FAKT "))
            regula.typy = numery(warunek.mid(9));
        else if (warunek == "krajowe" || warunek == "zagraniczne")
            regula.krajowe = warunek == "krajowe";
        else if (warunek == "ujemne" || warunek == "dodatnie")
            regula.ujemne = warunek == "ujemne";
        else if (warunek == "BEZODL_P")
            regula.bezOdliczen = true;
        else
            throw "nie ma takiego warunku";
    }

    // "5 8-10" as bits; after "inny" all others.
    static quint32 numery(const QString &tekst) {
        static const QRegularExpression budowa("^(inny )?(\\d{1,2}(-\\d{1,2})?( |$))+$");
        if (!budowa.match(tekst).hasMatch())
            throw "niezrozumiałe numery";
        quint32 bity = 0;
        // "5 8-10" sets bits 5, 8, 9 and 10, that is 0x720; a lone number is a range from itself
        // to itself.
        for (const QString &zakres : tekst.split(' '))
            if (zakres != "inny")
                for (int n = zakres.section('-', 0, 0).toInt(); n <= zakres.section('-', -1).toInt(); ++n) {
                    if (n > 31)
                        throw "najwyższy numer to 31";
                    bity |= 1u << n;
                }
        return tekst.startsWith("inny") ? ~bity : bity;
    }
};

} // namespace

bool DECISIONMATRIX::load(const QString &plik) {
    // The old rules go first, so after a failed load `execute` gives nothing instead of working by
    // the former file.
    reguly.reset();
    try {
        Czytnik czytnik;
        czytnik.wczytaj(plik);
        if (czytnik.reguly.empty())
            throw QString(plik + ": nie ma w nim żadnej reguły");
        reguly = std::make_shared<const std::vector<RegulaVat>>(std::move(czytnik.reguly));
        ostatniBlad.clear();
    } catch (const QString &powod) {
        ostatniBlad = powod;
    }
    return reguly != nullptr;
}

bool DECISIONMATRIX::wypelnia(int pozycja) const {
    return reguly && std::ranges::any_of(*reguly, [&](const RegulaVat &r) { return r.pozycja == pozycja; });
}

std::optional<Tablica<double>> DECISIONMATRIX::execute(const EwidencjaVat &ewidencja) const {
    if (!reguly)
        return std::nullopt;
    const auto grupy = ewidencja.grupy();
    ostatniBlad = ewidencja.blad();
    if (!grupy)
        return std::nullopt;
    // Options can switch a factor off: WSP_NETTO counts as 1 without `Vat7ZakupyNettoWsp`, while
    // ZAKUPY0 wipes the amount out unless `Vat7Zakupy0` is set.
    const auto mnoznik = [this](unsigned mnozniki) {
        return (mnozniki & WspSpvat ? WSP_SPVAT : 1) *
               (mnozniki & WspNetto && Vat7ZakupyNettoWsp ? WSP_SPVAT : 1) *
               (mnozniki & Zakupy0 && !Vat7Zakupy0 ? 0 : 1);
    };
    Tablica<double> pozycje(99);
    // A group that fits several rules counts in each of them. With sign -1, amount 200 and factor
    // 0.85 the position changes by -170.
    for (const GrupaVat &grupa : *grupy)
        for (const RegulaVat &regula : *reguly)
            if (regula.pasuje(grupa))
                for (const RegulaVat::Skladnik &s : regula.skladniki)
                    pozycje[regula.pozycja] += s.znak * kwota(s, grupa) * mnoznik(s.mnozniki);
    return pozycje;
}
