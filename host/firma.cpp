/*
 * Makes a company's year folders out of text files, brings those of an existing one up to date,
 * and loads its tax settings into the host's variables. Text becomes sets of records in
 * `czytajZbiory`; `zrobFirme` picks the years, and `zapiszRok` writes each record once for every
 * month it names, with `dokument` working out the amounts of the journal. Clients have to be
 * written before the journal, whose documents look them up. What goes wrong on the way is thrown
 * as a `QString`, which `przygotujFirme` turns into a message and false.
 */
#include "host/firma.h"

#include "host/komunikaty.h"
#include "host/siec.h"
#include "host/stawkivat.h"
#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QSqlError>

namespace {

// A new company gets folders for no other years, even when `LATA` names them.
constexpr int pierwszyRok = 2014, ostatniRok = 2021;

// One table of the text. Empty `pola` mark a set written sideways: each line is then a field with
// its values for all records.
struct Zbior {
    QString nazwa;
    QStringList pola;
    std::vector<QVariantMap> rekordy;
};

// Empty parts are kept, for values are matched to fields by position: "a;;b" gives three.
QStringList podziel(const QString &tekst) {
    QStringList wynik;
    for (const QString &czesc : tekst.split(';'))
        wynik << czesc.trimmed();
    return wynik;
}

// The tables of a text file; data/firma/firma.txt tells how they are written.
std::vector<Zbior> czytajZbiory(const QString &nazwaPliku) {
    QFile plik(nazwaPliku);
    if (!plik.open(QIODevice::ReadOnly))
        throw QString(plik.fileName() + ": " + plik.errorString());
    std::vector<Zbior> zbiory;
    while (!plik.atEnd()) {
        const QString wiersz = QString::fromUtf8(plik.readLine()).trimmed();
        if (wiersz.isEmpty() || wiersz.startsWith('#'))
            continue;
        if (wiersz.startsWith('[')) {
            const QString pola = wiersz.section(']', 1).trimmed();
            // `podziel` would make one empty name out of an empty text, and the set would no
            // longer count as a sideways one.
            zbiory.push_back(
                {wiersz.section(']', 0, 0).mid(1), pola.isEmpty() ? QStringList() : podziel(pola), {}});
            continue;
        }
        if (zbiory.empty())
            throw QString(plik.fileName() + ": przed pierwszym rekordem brak nazwy zbioru");
        Zbior &zbior = zbiory.back();
        if (!zbior.pola.isEmpty()) {
            const QStringList wartosci = podziel(wiersz);
            // A line shorter than the heading leaves its last fields out of the record.
            zbior.rekordy.emplace_back();
            for (qsizetype i = 0; i < wartosci.size(); ++i)
                zbior.rekordy.back().insert(zbior.pola.value(i), wartosci[i]);
        } else {
            const QStringList wartosci = podziel(wiersz.section(' ', 1));
            // The number of values sets the number of records. A line with fewer than the one
            // before would cut off the last records, so a value that is empty still needs its
            // semicolon.
            zbior.rekordy.resize(size_t(wartosci.size()));
            for (const QString &pole : rozwinPole(wiersz.section(' ', 0, 0)))
                for (qsizetype i = 0; i < wartosci.size(); ++i)
                    zbior.rekordy[size_t(i)].insert(pole, wartosci[i]);
        }
    }
    return zbiory;
}

// "1-3,7" are 1, 2, 3 and 7.
std::vector<int> liczby(const QString &tekst) {
    // A part without a hyphen is both its first and its last number. Empty text gives the single
    // number 0.
    std::vector<int> wynik;
    for (const QString &zakres : tekst.split(','))
        for (int n = zakres.section('-', 0, 0).toInt(); n <= zakres.section('-', -1).toInt(); ++n)
            wynik.push_back(n);
    return wynik;
}

bool dotyczyRoku(const QVariantMap &rekord, int rok) {
    // Without `LATA` the year asked about stands in for it, so the record belongs to every year.
    const auto lata = liczby(rekord.value("LATA", rok).toString());
    return std::find(lata.begin(), lata.end(), rok) != lata.end();
}

// A record as it reads in one month.
QVariantMap wMiesiacu(QVariantMap rekord, int rok, int miesiac) {
    // These two steer the loading and must not reach the table as fields.
    rekord.remove("LATA");
    rekord.remove("MIESIACE");
    // For February 2016 "{r}-{m}-{k}" becomes "2016-02-29" and "{p}" becomes "2015". All values
    // leave as text.
    for (QVariant &wartosc : rekord)
        wartosc = wartosc.toString()
                      .replace("{r}", QString::number(rok))
                      .replace("{p}", QString::number(rok - 1))
                      .replace("{m}", QString("%1").arg(miesiac, 2, 10, QChar('0')))
                      .replace("{k}", QString::number(QDate(rok, miesiac, 1).daysInMonth()));
    return rekord;
}

// A document of the journal, its amounts worked out from what its line tells.
QVariantMap dokument(QVariantMap d, int rok, int miesiac, Tabela &klienci) {
    // The day is cut to the length of the month, so that a line repeated over the year may say 31:
    // in February 2015 it gives the 28th.
    const QDate data(rok, miesiac, std::min(d.take("DZIEN").toInt(), QDate(rok, miesiac, 1).daysInMonth()));
    // The percentage of the purchase that may be deducted; left empty, it means all. With 40 the
    // factor is 0.4 and `BEZODL_P` is 60.
    const QString odl = d.take("ODL").toString();
    const double odliczane = odl.isEmpty() ? 1 : odl.toDouble() / 100;
    // An unknown short name is no error: the document just gets no country code and no tax number.
    const bool znany = klienci.znajdz("NAZWA_SKR", d["NAZWA_SKR"]);
    const QString kraj = znany ? klienci.tekst("NIP_KOD") : QString();
    d.insert({{"DATA", data},
              {"TERMIN_P", data.addDays(14)},
              {"MIES_VAT", miesiac},
              {"OPD_KOD", "PL"},
              {"NIP_KOD", kraj},
              {"NIP", znany ? klienci.tekst("NIP") : QString()},
              {"BEZODL_P", 100 * (1 - odliczane)}});
    // A field not there yet counts as 0, so amounts of the same kind add up, rounded to two places
    // at each step.
    const auto dodaj = [&](const char *pole, double ile) {
        d[pole] = ZAOKRAGLIJ(d[pole].toDouble() + ile, 2);
    };
    // Amounts read "kind:net", with spaces between. With `ODL` 50, "23%:100 zw:50" gives a tax of
    // 23, `BRUTTO` 173, `BEZODL` 61.50 and `VAT_BEZODL` 11.50; the columns of the rate get 50 and
    // 11.50, and `NETTOZWOL` the whole 50.
    for (const QString &kwota : d.take("KWOTY").toString().split(' ')) {
        const QString rodzaj = kwota.section(':', 0, 0);
        const double netto = kwota.section(':', 1).toDouble();
        // Done before the kind is looked at: one that no branch below knows counts in `BRUTTO`
        // alone.
        dodaj("BRUTTO", netto);
        if (rodzaj.endsWith('%')) {
            const int stawka = rodzaj.chopped(1).toInt();
            // The date matters because the rates in force change; a rate without a column on that
            // day stops the whole making.
            const auto kolumna = STAWKIVAT::kolumna(stawka, data);
            if (!kolumna)
                throw QString("dziennik: dokument %1 z dnia %2 ma stawkę %3%, a takiej nie ma")
                    .arg(d["NUMER_DOK"].toString(), dataTekstem(data))
                    .arg(stawka);
            const double podatek = ZAOKRAGLIJ(netto * stawka / 100, 2);
            dodaj("BRUTTO", podatek);
            dodaj("BEZODL", (netto + podatek) * (1 - odliczane));
            dodaj("VAT_BEZODL", podatek * (1 - odliczane));
            dodaj(KolumnaVat::nazwy[*kolumna], netto * odliczane);
            // The tax column comes right after the net one, but `NETTO0` has none: `NETTOZWOL`
            // follows it.
            if (stawka > 0)
                dodaj(KolumnaVat::nazwy[*kolumna + 1], podatek * odliczane);
        } else if (rodzaj == "zw") {
            dodaj("NETTOZWOL", netto);
        } else if (rodzaj == "np") {
            dodaj("NETTO_NP", netto);
            // Only an amount marked "np" moves the place of taxation to the client's country;
            // otherwise "PL" stays.
            if (!kraj.isEmpty())
                d["OPD_KOD"] = kraj;
        }
    }
    return d;
}

// Fills one year in a single transaction. A throw leaves it uncommitted, in the temporary folder
// that the next attempt removes.
void zapiszRok(const QString &katalog, int rok, const std::vector<Zbior> &zbiory) {
    if (const QString blad = uaktualnijStrukture(katalog); !blad.isEmpty())
        throw blad;
    QSqlDatabase baza = bazaRoku(katalog);
    baza.transaction();
    for (const Zbior &zbior : zbiory) {
        const auto tabela = Tabela::otworz(zbior.nazwa, katalog), klienci = Tabela::otworz("KLIENT", katalog);
        if (!tabela)
            throw QString("Nie ma zbioru " + zbior.nazwa);
        for (const QVariantMap &rekord : zbior.rekordy) {
            if (!dotyczyRoku(rekord, rok))
                continue;
            // Without `MIESIACE` a record is written once, as in January; with "1-12" it is
            // written twelve times, each with its own month filled in.
            for (const int miesiac : liczby(rekord.value("MIESIACE", 1).toString())) {
                const QVariantMap pola = wMiesiacu(rekord, rok, miesiac);
                if (!tabela->dodaj(zbior.nazwa == "DZIENNIK" ? dokument(pola, rok, miesiac, *klienci) : pola))
                    throw zbior.nazwa + ": " + tabela->blad();
            }
        }
    }
    if (!baza.commit())
        throw baza.lastError().text();
}

void zrobFirme(const QString &katalog, const QString &dane) {
    std::vector<Zbior> zbiory =
        czytajZbiory(sciezka(dane, "firma.txt")); // first, for documents ask its clients
    for (const QString &plik : QDir(dane).entryList({"dziennik*.txt"}))
        for (const Zbior &zbior : czytajZbiory(sciezka(dane, plik)))
            zbiory.push_back(zbior);
    const QString nowy = katalog + ".nowy";
    zamknijBazy();
    QDir(nowy).removeRecursively();                                 // what a start that was cut off has left
    // The years in `LATA` of these records decide which folders are made, so the company's set
    // must open firma.txt.
    const std::vector<QVariantMap> &firma = zbiory.front().rekordy; // the company itself stands first
    for (int rok = pierwszyRok; rok <= ostatniRok; ++rok)
        if (std::ranges::any_of(firma, [rok](const QVariantMap &rekord) { return dotyczyRoku(rekord, rok); }))
            zapiszRok(sciezka(nowy, QString::number(rok)), rok, zbiory);
    // A database still open could keep the folder from being renamed.
    zamknijBazy();
    // `rmdir` takes away only an empty folder. One with anything in it stays, and the renaming
    // then fails instead of overwriting it.
    QDir().rmdir(katalog); // an empty folder may wait there
    if (!QDir().rename(nowy, katalog))
        throw QString("Nie można utworzyć katalogu " + katalog);
}

} // namespace

bool przygotujFirme(const QString &katalog, const QString &klient) {
    try {
        // Of two programs started at once the second waits, and finds the company there.
        QDir().mkpath(QFileInfo(katalog).path());
        QString komputer;
        const auto start = zajmij(katalog + ".start", 60000, komputer);
        if (!start && !komputer.isEmpty())
            throw "Przygotowuje je właśnie program na komputerze " + komputer + ".";
        // Read only once the wait is over, to see what another program has made. For a new company
        // the list stays empty, so the loop below passes over years that `zapiszRok` has just
        // given their tables.
        const QStringList lata = QDir(katalog).entryList({"????"}, QDir::Dirs);
        if (lata.isEmpty())
            zrobFirme(katalog, sciezka(host().KatalogRdzenia, "firma/" + klient));
        // Missing books are only reported, and the other years still get their turn; a failed
        // update ends the loop.
        for (const QString &rok : lata) {
            const QString folder = sciezka(katalog, rok);
            // Books that are gone are not made anew: empty ones would pass for a year without entries.
            if (const QString ksiegi = sciezka(folder, "dane.sqlite"); istnieje(ksiegi) == false)
                NIEPOWODZENIE("Nie ma ksiąg roku " + rok + ". Przywróć z kopii plik " + ksiegi + ".");
            else if (const QString blad = uaktualnijStrukture(folder); !blad.isEmpty())
                throw blad;
        }
        return true;
    } catch (const QString &powod) {
        NIEPOWODZENIE("Nie można przygotować danych firmy.\r\n" + powod);
        return false;
    }
}

bool przygotujKlientow() {
    const QDir dane(sciezka(host().KatalogRdzenia, "firma")), klienci(host().KatalogTarnel);
    if (klienci.exists())
        return true;
    const QStringList nazwy = dane.entryList(QDir::Dirs | QDir::NoDotAndDotDot);
    // Stops at the first client that fails; those after it are not tried.
    return std::ranges::all_of(
        nazwy, [&](const QString &nazwa) { return przygotujFirme(klienci.filePath(nazwa), nazwa); });
}

void otworzOkres(int rok, int miesiac) {
    // Has to come first: the folder opened below is that of the period set here.
    ustawOkresKsiegowy(rok, miesiac);
    const auto firma = Tabela::otworz("FIRMA", host().KatalogDanych);
    const auto wspolnicy = Tabela::otworz("WSPOLNIK", host().KatalogDanych);
    // Without these tables the settings stay as they were before the call.
    if (!firma || !wspolnicy)
        return;
    host().WVat = firma->logiczna("WVAT");
    host().Ryczalt = firma->logiczna("RYCZALT");
    // Both arrays are indexed by the number of the quarter, from 1.
    for (int kwartal = 1; kwartal <= 4; ++kwartal) {
        host().VAT_KW[kwartal] = firma->logiczna(QString("VAT_KW%1").arg(kwartal));
        host().Vat_UE_Kw[kwartal] = firma->logiczna(QString("VAT_UE_KW%1").arg(kwartal));
    }
    host().oFirma = ZmienneHosta::Firma{wspolnicy->ile()};
}
