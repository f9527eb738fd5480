#include "forms/pit5/zbieranie.h"

#include "engine/zmienne.h"
#include "host/ksiega.h"
#include "host/oknomodalne.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>
#include <QProgressDialog>
#include <QSqlQuery>
#include <QSqlRecord>

namespace {

struct NieczytelneKsiegi {};

template <class T> T czytelne(std::optional<T> odczytane) {
    if (!odczytane)
        throw NieczytelneKsiegi();
    return std::move(*odczytane);
}

// A record with all its fields. Of each company only one or two are read, out of a thousand databases: a
// cursor would ask every one of them many questions.
class Rekord {
public:
    explicit Rekord(const QSqlQuery &q) : rekord(q.record()) {}
    QString tekst(const QString &pole) const { return rekord.value(pole).toString(); }
    double liczba(const QString &pole) const { return rekord.value(pole).toDouble(); }
    bool logiczna(const QString &pole) const { return rekord.value(pole).toBool(); }

private:
    QSqlRecord rekord;
};
using Warunek = std::function<bool(const Rekord &)>;
Warunek numerRekordu(int numer) {
    return [numer](const Rekord &r) { return r.liczba("NR") == numer; };
}
// The first record of a table that fits.
std::optional<Rekord> znajdz(const QString &zbior, const QString &katalogRoku, const Warunek &pasuje) {
    QSqlQuery q(bazaRoku(katalogRoku));
    q.setForwardOnly(true);
    if (!q.exec("SELECT * FROM " + zbior + " ORDER BY NR"))
        throw NieczytelneKsiegi();
    while (q.next())
        if (const Rekord rekord(q); pasuje(rekord))
            return rekord;
    return std::nullopt;
}

// A company that is only looked into leaves nothing open, however the look ends.
struct ZamykaneBazy {
    QStringList katalogi;
    ~ZamykaneBazy() {
        for (const QString &katalog : katalogi)
            zamknijBaze(katalog);
    }
};

// ---- The person

struct Tozsamosc {
    QString nip, pesel, nazwisko;

    explicit Tozsamosc(const Rekord &wspolnik)
        : nip(wspolnik.tekst("NIP").remove('-').remove(' ')), pesel(wspolnik.tekst("PESEL").trimmed()),
          nazwisko(
              (wspolnik.tekst("NAZWISKO").trimmed() + ' ' + wspolnik.tekst("IMIE").trimmed()).trimmed()) {
        if (pesel.size() != 11)
            pesel.clear();
    }

    // Any number that agrees is enough. A name tells only where no number can: offices have namesakes as
    // clients.
    bool taSama(const Tozsamosc &inna) const {
        const bool maNip = !nip.isEmpty() && !inna.nip.isEmpty();
        const bool maPesel = !pesel.isEmpty() && !inna.pesel.isEmpty();
        if ((maNip && nip == inna.nip) || (maPesel && pesel == inna.pesel))
            return true;
        return !maNip && !maPesel && !nazwisko.isEmpty() && nazwisko == inna.nazwisko;
    }
};

QString wMiesiacu(const QString &pole, int miesiac, const QString &koncowka = {}) {
    return pole + QString::number(miesiac).rightJustified(2, '0') + koncowka;
}

// What the person's record tells, contributions apart.
void wczytajWspolnika(PIT5 &dane, const Rekord &wspolnik, bool liniowy) {
    dane.cOsoba = QString("%1 %2 (NIP:%3)")
                      .arg(wspolnik.tekst("NAZWISKO").trimmed(), wspolnik.tekst("IMIE").trimmed(),
                           wspolnik.tekst("NIP").trimmed());
    dane.lWPIT5TylkoNajem = !liniowy && wspolnik.logiczna("POD_LIN");
    for (int m = 1; m <= 12; ++m)
        dane.aUdzial[m] = wspolnik.liczba(wMiesiacu("UDZIAL", m));
    if (liniowy)
        return;
    PIT5::Najem &wlasny = dane.najem[0], &zEwidencji = dane.najem[1];
    wlasny.NIP = wspolnik.tekst("NANIP");
    wlasny.miejsce = wspolnik.tekst("NAMIEJSCE");
    zEwidencji.NIP = wspolnik.tekst("NANIPE");
    zEwidencji.miejsce = wspolnik.tekst("NAMIEJSCEE");
    for (int m = 1; m <= 12; ++m) {
        wlasny.udzial[m] = wspolnik.liczba(wMiesiacu("NAUDZ", m));
        wlasny.przychod[m] = wspolnik.liczba(wMiesiacu("NAPRZ", m));
        wlasny.koszty[m] = wspolnik.liczba(wMiesiacu("NAKOS", m));
        zEwidencji.udzial[m] = wspolnik.liczba(wMiesiacu("NAUDZ", m, "E"));
    }
}

// ---- The company

void wczytajFirme(PIT5 &dane, const Rekord &firma) {
    const auto pole = [&](const char *nazwa) { return firma.tekst(nazwa).trimmed(); };
    dane.firmaNip = pole("NIP");
    dane.firmaRegon = pole("REGON");
    dane.firmaNazwa = pole("NAZWAPELNA").replace('#', ' ').trimmed();
    dane.firmaMiejsce = pole("MIEJSCE_DZ");
    if (dane.firmaMiejsce.isEmpty()) {
        const QString dom = pole("NRDOMU"), lokal = pole("NRLOKALU");
        dane.firmaMiejsce = pole("MIEJSCOWOS") + ' ' + pole("ULICA") + (dom.isEmpty() ? "" : ' ' + dom) +
                            (lokal.isEmpty() ? "" : (dom.isEmpty() ? ' ' : '/') + lokal);
    }
}

// By how much the stock has grown since it was counted last. December's stocktaking belongs to the yearly
// return unless the owner wants it here.
Miesiace zmianyZapasow(const QString &katalogRoku, bool zGrudniem) {
    Miesiace zmiany(12);
    QSqlQuery spis(bazaRoku(katalogRoku));
    if (!spis.exec("SELECT NR, MIESIAC, PODLEGA, PIERWSZA, WARTOSC FROM INWENT ORDER BY NR"))
        throw NieczytelneKsiegi();
    // The first record tells whether stock is taken at all, since when, and what there was before.
    if (!spis.next() || spis.value(0).toInt() != 1 || !spis.value(2).toBool())
        return zmiany;
    const int odMiesiaca = spis.value(1).toInt();
    double poprzednia = spis.value(3).toBool() ? spis.value(4).toDouble() : 0;
    while (spis.next()) {
        const int miesiac = spis.value(0).toInt() - 1;
        if (miesiac < odMiesiaca || !spis.value(2).toBool() || miesiac > (zGrudniem ? 12 : 11))
            continue;
        zmiany[miesiac] = spis.value(4).toDouble() - poprzednia;
        poprzednia = spis.value(4).toDouble();
    }
    return zmiany;
}

void wczytajKsiegi(PIT5 &dane, const QString &katalogRoku, bool platnikVat, bool zDzialalnoscia,
                   bool zNajmem) {
    PIT5::Najem &najem = dane.najem[1];
    for (const SumaKsiegi &s : czytelne(sumyKsiegi(katalogRoku, biezaceKsiegi().RokKsiegowy, platnikVat))) {
        if (zDzialalnoscia && (s.KSIEGA == 7 || s.KSIEGA == 8))
            dane.aPrzychod[s.miesiac] += s.wartosc;
        else if (zDzialalnoscia && s.KSIEGA >= 10 && s.KSIEGA <= 15)
            dane.aKoszty[s.miesiac] += s.wartosc;
        if (zNajmem && s.NAJEM_TYP == 1)
            najem.przychod[s.miesiac] += s.wartosc;
        else if (zNajmem && s.NAJEM_TYP == 2)
            najem.koszty[s.miesiac] += s.wartosc;
    }
}

// Rents without a number still need a name to be told apart by.
void nazwijNajem(PIT5::Najem &najem, const QString &nazwa) {
    const auto jest = [](double kwota) { return kwota != 0; };
    if (najem.NIP.isEmpty() &&
        (std::ranges::any_of(najem.przychod, jest) || std::ranges::any_of(najem.koszty, jest)))
        najem.NIP = nazwa;
}

// ---- A company's year, for a person

struct Szukany {
    int rok, numer; // the record that the open company has of him
    bool liniowy;
    std::optional<Tozsamosc> kto;

    explicit Szukany(bool liniowy)
        : rok(biezaceKsiegi().RokKsiegowy), numer(zmienne().Pit5Wspolnik), liniowy(liniowy) {
        try {
            if (const auto osoba = znajdz("WSPOLNIK", biezaceKsiegi().KatalogDanych, numerRekordu(numer)))
                kto.emplace(*osoba);
        } catch (const NieczytelneKsiegi &) {
            // It will be told when the open company's turn comes.
        }
    }
};

std::shared_ptr<const PIT5> czytaj(const QString &katalog, const Szukany &szukany) {
    const bool otwarta = katalog.isEmpty();
    const QString katalogFirmy = otwarta ? biezaceKsiegi().KatalogKorzenia : katalog;
    const QString katalogRoku = sciezka(katalogFirmy, QString::number(szukany.rok));
    const ZamykaneBazy zamykane{
        otwarta ? QStringList()
                : QStringList{katalogRoku, sciezka(katalogFirmy, QString::number(szukany.rok - 1))}};
    if (!otwarta) {
        uaktualnijStrukture(katalogRoku);    // what can't be changed is perhaps still readable
        bazaRoku(katalogRoku).transaction(); // one look at the whole, given up when it is closed
    }

    const auto firma = czytelne(znajdz("FIRMA", katalogRoku, [](const Rekord &) { return true; }));
    if (!otwarta && firma.logiczna("RYCZALT"))
        return nullptr;
    const auto wspolnik = znajdz(
        "WSPOLNIK", katalogRoku, otwarta ? numerRekordu(szukany.numer) : [&](const Rekord &r) {
            return szukany.kto && Tozsamosc(r).taSama(*szukany.kto);
        });
    if (!wspolnik)
        return nullptr;

    const auto dane = std::make_shared<PIT5>();
    dane->cKatalog = katalog;
    wczytajWspolnika(*dane, *wspolnik, szukany.liniowy);
    wczytajFirme(*dane, firma);
    const bool zDzialalnoscia = !dane->lWPIT5TylkoNajem;
    // Whoever has left a company deducts nothing there any more; a business that pauses for some months goes
    // on.
    if (zDzialalnoscia && std::ranges::any_of(dane->aUdzial, [](double udzial) { return udzial != 0; })) {
        const ZasadySkladek zasady{wspolnik->logiczna("SKLADKI"), wspolnik->logiczna("PKPIR")};
        dane->skladki = czytelne(skladkiWspolnika(wspolnik->tekst("ZUS_WSP"), szukany.rok, zasady));
        if (!wspolnik->logiczna("FP_PIT"))
            for (Skladki &s : dane->skladki)
                s.FP = 0;
        dane->skladkiOsobWspolpracujacych =
            czytelne(skladkiOsobWspolpracujacych(katalogFirmy, szukany.rok, zasady));
    }
    if (zDzialalnoscia)
        dane->aInwentaryzacja = zmianyZapasow(katalogRoku, wspolnik->logiczna("INWENT12"));
    wczytajKsiegi(*dane, katalogRoku, firma.logiczna("WVAT"), zDzialalnoscia, !szukany.liniowy);
    nazwijNajem(dane->najem[0], "Najem");
    nazwijNajem(dane->najem[1], "Najem ewidencja");
    return dane;
}

} // namespace

QStringList katalogiFirm() {
    const QString otwarta = QFileInfo(biezaceKsiegi().KatalogKorzenia).canonicalFilePath();
    QStringList kandydaci{sciezka(host().KatalogProgramu, "Dane")}, wynik{QString()};
    // Hidden folders and links to elsewhere are nobody's books.
    if (const QString klienci = host().KatalogTarnel; !klienci.isEmpty())
        for (const QString &nazwa :
             QDir(klienci).entryList(QDir::Dirs | QDir::NoDotAndDotDot | QDir::NoSymLinks, QDir::Name))
            kandydaci << sciezka(klienci, nazwa);
    for (const QString &katalog : kandydaci)
        if (istnieje(sciezka(katalog, QString::number(biezaceKsiegi().RokKsiegowy))).value_or(true) &&
            QFileInfo(katalog).canonicalFilePath() != otwarta)
            wynik << katalog;
    return wynik;
}

std::vector<FirmaPit5> odczytajFirmy(const QStringList &katalogi, bool liniowy) {
    QProgressDialog postep("Trwa odczytywanie ksiąg wszystkich firm…", {}, 0, int(katalogi.size()),
                           oknoPracy());
    postep.setWindowModality(Qt::ApplicationModal);
    postep.setMinimumDuration(500);
    const Szukany szukany(liniowy);
    std::vector<FirmaPit5> firmy;
    for (const QString &katalog : katalogi) {
        FirmaPit5 firma{katalog, true, nullptr};
        try {
            firma.dane = czytaj(katalog, szukany);
        } catch (const NieczytelneKsiegi &) {
            firma.czytelna = false;
        }
        firmy.push_back(std::move(firma));
        if (firmy.size() % 20 == 0) // each step draws the window anew
            postep.setValue(int(firmy.size()));
    }
    return firmy;
}
