// What the descriptions of all versions must hold, whatever the form: a new one is tested by being
// registered.
#include "engine/uklad.h"
#include "forms/common/deklaracja.h"
#include "forms/common/spis.h"
#include "forms/zestawienia/edeklaracja.h"
#include "forms/zestawienia/nazwy.h"
#include "forms/zestawienia/zestawienie.h"
#include "host/bledymodulu.h"
#include "host/zmienne.h"
#include "pomoc.h"

#include <QTemporaryFile>

#include <set>
#include <unistd.h>

namespace {

// Serves declarations and statements alike, as both have a `rodzina` and a `numer`; the result
// names the test rows.
QString nazwa(const auto &w) {
    return QString("%1(%2)").arg(w.rodzina->nazwa).arg(w.numer);
}

// Writes its own text into every field that the page shows, or only into those that the user fills in, and
// gives these texts.
QStringList wypelnijStrony(const QString &okres, bool takzeObliczane) {
    // Period, page and number make each text unique, such as "okres 1 strona 2 pole 3", so a value
    // overwritten by another field is noticed as lost.
    QStringList wpisane;
    for (int strona = 1; strona <= zmienne().F.dlugosc(); ++strona)
        for (int pole = 1; pole <= zmienne().F[strona]->Pole.dlugosc(); ++pole)
            if (CPole &to = zmienne().F[strona]->Pole[pole];
                (to.editable || takzeObliczane) && to.typ != Typ::Ukryte)
                wpisane << (to.tresc = QString("%1 strona %2 pole %3").arg(okres).arg(strona).arg(pole));
    return wpisane;
}

// Looks for the texts anywhere in the year's data, whatever their position. Gives at most five
// missing ones to keep the message short; an empty result means that nothing was lost.
QString zgubione(const QStringList &wpisane) {
    const std::set<QString> rok(zmienne().FormData.begin(), zmienne().FormData.end());
    QStringList brak;
    for (const QString &tekst : wpisane)
        if (!rok.contains(tekst))
            brak << tekst;
    return brak.mid(0, 5).join("; ");
}

// A position that the form doesn't have leaves a trace.
QString slady(const std::function<void()> &rob) {
    // Runs `rob` with the standard error stream led into a temporary file and gives back the
    // beginning of what was written there. If the file can't be opened, `rob` doesn't run and the
    // returned sentence makes the caller's check for emptiness fail.
    QTemporaryFile plik;
    if (!plik.open())
        return "nie można utworzyć pliku";
    // Text still buffered belongs to the old stream and has to leave before the descriptor is
    // switched. The same flush after `rob` sends its last output into the file before the switch
    // back.
    std::fflush(stderr);
    const int dotad = dup(2);
    dup2(plik.handle(), 2);
    host().Diagnostyka = true;
    rob();
    host().Diagnostyka = false;
    std::fflush(stderr);
    dup2(dotad, 2);
    close(dotad);
    // The descriptor shares its position with `plik`, so after the writing it stands at the end of
    // the text.
    plik.seek(0);
    return QString::fromUtf8(plik.readAll().left(300));
}

// Opens a declaration without a window: pages first, then the map of positions, then an empty
// year, so that nothing remains from a version tested before.
void otworzStrony(const WersjaDeklaracji &w) {
    ZmienneFormularza &z = zmienne();
    z.F.czysc();
    for (int i = 1; i <= int(w.strony.size()); ++i)
        z.F.dodaj(zrobStrone(w, i, nullptr, nullptr));
    zbudujMape(w);
    z.FormData = Wartosci(100000);
}

} // namespace

// Each registered version is a data row of its own, carrying its index in the register. Qt Test
// calls `init` and `cleanup` around every row, so each version starts in a new environment.
class Opisy : public QObject {
    Q_OBJECT
    std::unique_ptr<CzysteSrodowisko> srodowisko;

private Q_SLOTS:
    void init() { srodowisko = std::make_unique<CzysteSrodowisko>(); }
    void cleanup() { srodowisko.reset(); }

    // Comparing with an empty text, instead of only testing for emptiness, prints all the errors
    // found when it fails.
    void modulJestSpojny() { QCOMPARE(BledyModulu::wszystkie().join('\n'), QString()); }

    void deklaracje_data() {
        QTest::addColumn<int>("ktora");
        for (int i = 0; i < int(spisDeklaracji().size()); ++i)
            QTest::newRow(qPrintable(nazwa(*spisDeklaracji()[size_t(i)]))) << i;
    }
    void deklaracje() {
        QFETCH(int, ktora);
        const WersjaDeklaracji &w = *spisDeklaracji()[size_t(ktora)];
        otworzStrony(w);
        QStringList wpisane;
        // All periods are filled before anything is looked up, so a period that overwrites the
        // values of an earlier one is caught too. Calculated fields are included here.
        for (int okres = 1; okres <= w.rodzina->okresy; ++okres) {
            *w.rodzina->pokazany = okres;
            wpisane << wypelnijStrony(QString("okres %1").arg(okres), true);
            zeStron(w);
        }
        // Without this a version whose pages have no visible fields would pass, having nothing to
        // lose.
        QVERIFY(!wpisane.isEmpty());
        QVERIFY2(zgubione(wpisane).isEmpty(), qPrintable("rok nie zachowuje pól: " + zgubione(wpisane)));

        // Amounts of either sign, and each position as the one just changed: sums have branches.
        FormMapa &f = *zmienne().FMapa;
        // Any output in any of the combinations counts as a failure. All positions are filled
        // again before each calculation, so that it doesn't start from results of the one before:
        // with the sign -1 position 20 holds -20. Positions below 10 are not filled, though they
        // may still be the one named as changed.
        const QString brak = slady([&] {
            for (const int znak : {0, 1, -1})
                for (const WersjaDeklaracji::Pozycje &p : w.pozycje)
                    for (int zmieniona = p.od; zmieniona < p.od + p.ile; ++zmieniona) {
                        for (const WersjaDeklaracji::Pozycje &q : w.pozycje)
                            for (int pozycja = std::max(10, q.od); pozycja < q.od + q.ile; ++pozycja)
                                f.P(pozycja, double(znak * pozycja), q.czesc);
                        Odpowiedzi odpowiedzi;
                        w.oblicz(f, zmieniona);
                    }
        });
        QVERIFY2(brak.isEmpty(), qPrintable("suma pyta o pozycję, której nie ma: " + brak));
    }

    void zestawienia_data() {
        QTest::addColumn<int>("ktore");
        for (int i = 0; i < int(spisZestawien().size()); ++i)
            QTest::newRow(qPrintable(nazwa(*spisZestawien()[size_t(i)]))) << i;
    }
    void zestawienia() {
        QFETCH(int, ktore);
        const WersjaZestawienia &w = *spisZestawien()[size_t(ktore)];
        ZmienneFormularza &z = zmienne();
        z.F.czysc();
        // Numbers of fields as the layouts give them, kept for the comparison at the end.
        std::vector<int> pol;
        for (const QString &uklad : w.strony) {
            z.F.dodaj(nowaStrona(uklad, nullptr, nullptr, {}));
            pol.push_back(z.F[z.F.dlugosc()]->Pole.dlugosc());
        }
        z.FormData = Wartosci(200000);
        z.JestFormularz = true;
        // The form is not really opened, so the state that tells which statement, version, month
        // and sheet is shown is set by hand.
        z.FormWersja = w.rodzina->rodzaj;
        z.Pit5wersjaGlowny = w.numer;
        *w.rodzina->miesiac = 12;
        *w.arkusz = w.rodzina->pierwszyArkusz;
        // A further sheet only repeats the taxpayer and the period.
        for (int pole = 1; w.glowna && pole < w.sekcje[0].ciagi[0].pole; ++pole)
            z.F[1]->Pole[pole].editable = false;

        // Takes only the editable fields, which leaves out calculated ones and those just locked
        // above.
        const QStringList wpisane = wypelnijStrony("grudzień", false);
        zeStron(w);
        QVERIFY(!wpisane.isEmpty());
        QVERIFY2(zgubione(wpisane).isEmpty(), qPrintable("rok nie zachowuje pól: " + zgubione(wpisane)));
        // Brings the stored values back onto the pages, so the counts below cover both directions.
        naStrony(w);
        for (size_t i = 0; i < pol.size(); ++i)
            QCOMPARE(z.F[int(i) + 1]->Pole.dlugosc(), pol[i]); // nobody writes beyond the layout
    }

    // Each row has a change that spoils a sound new version and a part of the sentence expected
    // for it. An empty part means that the change has to be accepted.
    void sprzeczneWersje_data() {
        QTest::addColumn<std::function<void(WpisWersji &)>>("blad");
        QTest::addColumn<QString>("zdanie");
        const auto wiersz = [](const char *co, std::function<void(WpisWersji &)> blad,
                               const QString &zdanie) { QTest::newRow(co) << blad << zdanie; };
        wiersz(
            "sound", [](WpisWersji &) {}, "");
        // Blocks of 300 may follow those of 200 in the same file, while the shorter ones of 100
        // below may not.
        wiersz(
            "longer blocks", [](WpisWersji &w) { w.blok = 300; }, "");
        wiersz(
            "marker copied", [](WpisWersji &w) { w.znacznik = 2019; }, "znacznik 2019");
        wiersz(
            "shorter blocks", [](WpisWersji &w) { w.blok = 100; }, "plik Vat7.dat");
        wiersz(
            "names copied", [](WpisWersji &w) { w.numer = "V20"; }, "nazwy eksportowane VAT7V20");
        wiersz(
            "document copied", [](WpisWersji &w) { w.edeklaracja = "Dokument20"; }, "Dokument20");
        // The kind stays 2, which the older version already uses for VAT7.
        wiersz(
            "kind of another form", [](WpisWersji &w) { w.formularz = "VAT10"; }, "rodzaj 2");
        wiersz(
            "names of another form", [](WpisWersji &w) { w.rodzaj = 8; }, "nazwy eksportowane");
        // Form and kind are changed together, so the shared file is the only contradiction left.
        wiersz(
            "file of another form",
            [](WpisWersji &w) {
                w.formularz = "VAT10";
                w.rodzaj = 8;
            },
            "plik Vat7.dat");
        wiersz(
            "no sums",
            [](WpisWersji &w) {
                // Only what is marked false is missing, so the sentence names "oblicz" and not
                // "wersja".
                w.braki = brakujace({{"oblicz", false}, {"wersja", true}});
            },
            "nie podaje: oblicz.");
        // Form and file are changed as well, so that nothing but the unknown kind is reported.
        wiersz(
            "unknown kind",
            [](WpisWersji &w) { w.rodzaj = 999, w.formularz = "VAT10", w.plik = "Vat10.dat"; }, "rodzaj 999");
    }
    void sprzeczneWersje() {
        QFETCH(std::function<void(WpisWersji &)>, blad);
        QFETCH(QString, zdanie);
        const WpisWersji dawna{.formularz = "VAT7",
                               .numer = "V20",
                               .nazwa = "VAT-7(20)",
                               .rodzaj = 2,
                               .znacznik = 2019,
                               .edeklaracja = "Dokument20",
                               .plik = "Vat7.dat",
                               .blok = 200};
        // The new version keeps the form, kind, file and block length of the old one and differs
        // in all that has to be its own.
        WpisWersji nowa = dawna;
        nowa.numer = "V22";
        nowa.nazwa = "VAT-7(22)";
        nowa.znacznik = 2022;
        nowa.edeklaracja = "Dokument22";
        // Comes last, so that the change isn't overwritten by the sound values above.
        blad(nowa);
        const QStringList zdania = sprzecznosci({dawna, nowa});
        // Exactly one sentence is expected: a single mistake must not be reported twice or bring
        // others with it.
        QCOMPARE(zdania.size(), zdanie.isEmpty() ? 0 : 1);
        if (!zdanie.isEmpty())
            QVERIFY2(zdania[0].contains(zdanie) && zdania[0].contains("VAT-7(22)"), qPrintable(zdania[0]));
    }

    // The host loads them like any other, and their button tells how they are filed.
    void bezEDeklaracji() {
        // Static, because the lambda below captures nothing and can still reach it. The copied
        // family and version are static too, so their addresses stay valid after the function
        // ends.
        static const WersjaZestawienia *inna = nullptr;
        static RodzinaZestawienia rodzina = *spisZestawien().front()->rodzina;
        rodzina.wersja = [](int, int) -> const WersjaZestawienia & { return *inna; };
        static WersjaZestawienia wersja = *spisZestawien().front();
        wersja.rodzina = &rodzina;
        wersja.edeklaracja = nullptr;
        wersja.skladana = "Składa się je na papierze.";
        // Has to be set before the version is exported, as the lambda dereferences it.
        inna = &wersja;
        eksportujWersje(wersja, "PROBA", "V1");
        Odpowiedzi odpowiedzi;
        otworzEDeklaracje(wersja);
        // With no electronic document to open, the one message must end with the version's own
        // sentence on how it is filed.
        QCOMPARE(odpowiedzi.teksty.size(), 1);
        QVERIFY(odpowiedzi.teksty[0].endsWith(wersja.skladana));
        // Takes the trial version off the end of the register again, so that it holds only the
        // real ones.
        spisZestawien().pop_back();
    }
};

static const Rejestracja<Opisy> opisy("opisy");
#include "opisy.moc"
