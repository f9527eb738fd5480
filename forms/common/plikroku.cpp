#include "forms/common/plikroku.h"

#include "engine/okno.h"
#include "host/komunikaty.h"
#include "host/siec.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QCryptographicHash>
#include <QDataStream>
#include <QDir>
#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>
#include <QMap>
#include <QRegularExpression>

// The file: a line "ostrevo-rok 1 <bytes that follow> <their hash>", then the texts as a JSON array. A file
// that was cut off, or changed in any other way than by this program, does not fit its first line.
static const QByteArray znakPliku = "ostrevo-rok 1 ";

static QByteArray pierwszaLinia(const QByteArray &tresc) {
    return znakPliku + QByteArray::number(tresc.size()) + ' ' +
           QCryptographicHash::hash(tresc, QCryptographicHash::Sha1).toHex() + '\n';
}

// Keeps what stands in a file under another name, never over what was kept before. Empty when it could not be
// done.
static QString zachowaj(const QString &plik, const QString &koncowka,
                        bool (*dzialanie)(const QString &, const QString &)) {
    for (int numer = 1; numer < 100; ++numer) {
        const QString nowa = plik + koncowka + (numer > 1 ? QString::number(numer) : "");
        if (!QFile::exists(nowa))
            return dzialanie(plik, nowa) ? nowa : QString();
    }
    return {};
}
static const QString uszkodzony = ".uszkodzony", zastapiony = ".zastapiony";

// The open form's own reading of the file; null when it has none.
static OknoFormularza::Plik *odczytanyPrzezFormularz(const QString &nazwa) {
    if (OknoFormularza *okno = zmienne().oOknoFormularza)
        if (const auto plik = okno->pliki.find(nazwa); plik != okno->pliki.end())
            return &plik->second;
    return nullptr;
}

// Nobody else opens the file while the form has it. A folder that can't be written needs no lock.
static std::unique_ptr<QLockFile> zajmijRok(const QString &katalog, const QString &nazwa,
                                            const QString &tytul) {
    const QString blokady = sciezka(katalog, "blokady");
    QDir().mkpath(blokady);
    QString komputer;
    auto zajety = zajmij(sciezka(blokady, nazwa), 0, komputer);
    if (!zajety && !komputer.isEmpty())
        throw FormularzNiedostepny(oknoZajete(tytul, komputer));
    return zajety;
}

bool PlikRoku::zRokuKsiegowego() {
    const OknoFormularza *okno = zmienne().oOknoFormularza;
    return !okno || okno->ksiegi.KatalogDanych == biezaceKsiegi().KatalogDanych;
}

PlikRoku::Rok PlikRoku::zajrzyj(const QString &katalog) const {
    Rok rok;
    QFile plik(sciezka(katalog, nazwa));
    if (plik.open(QIODevice::ReadOnly)) {
        const QByteArray linia = plik.readLine(200), tresc = plik.readAll();
        if (plik.error() != QFile::NoError)
            rok.stan = Niedostepny;
        else if (linia != pierwszaLinia(tresc))
            rok.stan = Uszkodzony;
        else {
            rok.stan = Odczytany;
            rok.znak = linia;
            for (const QJsonValue &tekst : QJsonDocument::fromJson(tresc).array())
                rok.wartosci.dodaj(tekst.toString());
        }
    } else if (istnieje(plik.fileName()) != false)
        rok.stan = Niedostepny;
    if (rok.wartosci.dlugosc() < najmniej)
        rok.wartosci.zmienDlugosc(najmniej);
    return rok;
}

// A program killed while saving leaves its unfinished copy behind. Nobody is writing one while the file is
// ours.
static void usunNiedokonczone(const QString &katalog, const QString &nazwa) {
    static const QRegularExpression losowa("\\.[A-Za-z]{6}$");
    for (const QString &plik : QDir(katalog).entryList({nazwa + ".??????"}, QDir::Files))
        if (plik.contains(losowa))
            QFile::remove(sciezka(katalog, plik));
}

// ---- Several files as one
//
// Before the first file is touched, what all of them are to hold is written down in a file of its own, which
// like every file is there whole or not at all. It goes when the last one is written; where it is still
// there, the save was cut off, and is finished from it.

static QString plikZapisu(const QString &katalog, const QString &pierwszyPlik) {
    return sciezka(katalog, pierwszyPlik + ".zapis");
}

static bool zapiszKolejno(const QString &katalog, const QMap<QString, QByteArray> &tresci) {
    for (const auto &[nazwa, tresc] : tresci.asKeyValueRange())
        if (!zapiszPlik(sciezka(katalog, nazwa), tresc))
            return false;
    return true;
}

static bool zapiszNaraz(const QString &katalog, const QString &pierwszyPlik,
                        const QMap<QString, QByteArray> &tresci) {
    if (tresci.size() < 2)
        return zapiszKolejno(katalog, tresci);
    QByteArray spisane;
    QDataStream zapisywane(&spisane, QIODevice::WriteOnly);
    zapisywane << tresci;
    const QString zapis = plikZapisu(katalog, pierwszyPlik);
    if (!zapiszPlik(zapis, pierwszaLinia(spisane) + spisane))
        return false;
    // From here on the year is saved: what can't be written now is written when it is read next.
    if (zapiszKolejno(katalog, tresci))
        QFile::remove(zapis);
    return true;
}

static void dokonczZapis(const QString &katalog, const QString &pierwszyPlik) {
    QFile plik(plikZapisu(katalog, pierwszyPlik));
    if (istnieje(plik.fileName()) == false)
        return;
    QMap<QString, QByteArray> tresci;
    bool caly = plik.open(QIODevice::ReadOnly);
    if (caly) {
        const QByteArray linia = plik.readLine(200), spisane = plik.readAll();
        plik.close();
        caly = linia == pierwszaLinia(spisane);
        QDataStream odczytywane(spisane);
        odczytywane >> tresci;
    }
    if (!caly || !zapiszKolejno(katalog, tresci) || !plik.remove())
        throw FormularzNiedostepny(
            "Zapis formularza został przerwany i nie można go dokończyć na podstawie pliku " +
            plik.fileName() + ".");
}

bool PlikRoku::wczytaj(Wartosci &wartosci, const QString &katalog) const {
    return wczytaj(wartosci, katalog, true);
}

bool PlikRoku::wczytaj(Wartosci &wartosci, const QString &katalog, bool calyRok) const {
    if (zmienne().FormTylkoPodglad)
        return false;
    const QString folder = pusty(katalog) ? biezaceKsiegi().KatalogDanych : katalog,
                  plik = sciezka(folder, nazwa);
    OknoFormularza *okno = zmienne().oOknoFormularza;
    const OknoFormularza::Plik *dotad = odczytanyPrzezFormularz(nazwa);
    const bool ponownie = dotad && dotad->katalog == folder;
    auto zajety = okno && !ponownie ? zajmijRok(folder, nazwa, okno->windowTitle()) : nullptr;
    if (zajety)
        usunNiedokonczone(folder, nazwa);
    if (!ponownie)
        dokonczZapis(folder, nazwa);
    Rok rok = zajrzyj(folder);
    if (rok.stan == Niedostepny)
        throw FormularzNiedostepny("Nie można odczytać danych formularza z pliku " + plik + ".");
    if (rok.stan == Uszkodzony && !calyRok)
        throw FormularzNiedostepny(
            "Plik " + plik +
            " z częścią danych formularza jest uszkodzony.\r\nNależy go przywrócić z kopii "
            "zapasowej. Po usunięciu go formularz otworzy się bez tych danych.");
    if (rok.stan == Uszkodzony) {
        const QString odlozony = zachowaj(plik, uszkodzony, QFile::rename);
        NIEPOWODZENIE("Nie można odczytać danych formularza z pliku " + plik + ".\r\n" +
                      (odlozony.isEmpty()
                           ? QString("Formularz zostanie otwarty bez danych i nie będzie zapisywany.")
                           : "Plik został zachowany pod nazwą " + odlozony +
                                 ". Formularz zostanie otwarty bez danych."));
    }
    wartosci = std::move(rok.wartosci);
    if (ponownie)
        okno->pliki[nazwa].znak = rok.znak;
    else if (okno)
        okno->pliki[nazwa] = {folder, rok.znak, std::move(zajety)};
    return rok.stan == Odczytany;
}

void wczytajRazem(const std::vector<CzescRoku> &rok) {
    for (const CzescRoku &czesc : rok)
        czesc.plik.wczytaj(czesc.wartosci, {}, rok.size() == 1);
}

bool PlikRoku::zapisz(const Wartosci &wartosci) const {
    return zapiszRazem({{*this, wartosci}});
}

bool zapiszRazem(const std::vector<CzescDoZapisu> &rok) {
    if (zmienne().FormTylkoPodglad)
        return true;
    const auto niepowodzenie = [](const QString &plik) {
        NIEPOWODZENIE("Nie można zapisać danych formularza w pliku " + plik + ".");
        return false;
    };
    const OknoFormularza::Plik *pierwszy = odczytanyPrzezFormularz(rok[0].plik.nazwa);
    const QString katalog = pierwszy ? pierwszy->katalog : biezaceKsiegi().KatalogDanych;
    try {
        dokonczZapis(katalog, rok[0].plik.nazwa);
    } catch (const FormularzNiedostepny &powod) {
        NIEPOWODZENIE(QString::fromUtf8(powod.what()));
        return false;
    }
    QMap<QString, QByteArray> tresci; // of files that have to change
    std::vector<std::pair<OknoFormularza::Plik *, QByteArray>> znaki;
    QStringList zmienione; // by another program
    bool swoje = false;    // has the form anything of its own to save?
    for (const auto &[czesc, wartosci] : rok) {
        OknoFormularza::Plik *odczytany = odczytanyPrzezFormularz(czesc.nazwa);
        const QString plik = sciezka(katalog, czesc.nazwa);
        QJsonArray teksty;
        for (const QString &tekst : wartosci)
            teksty.append(tekst);
        const QByteArray tresc = QJsonDocument(teksty).toJson(QJsonDocument::Compact),
                         znak = pierwszaLinia(tresc);
        const PlikRoku::Rok obecny = czesc.zajrzyj(katalog);
        // A damaged year is not ours to replace.
        if (obecny.stan == PlikRoku::Uszkodzony && rok.size() == 1) {
            if (zachowaj(plik, uszkodzony, QFile::rename).isEmpty())
                return niepowodzenie(plik);
        } else if (!obecny.znany())
            return niepowodzenie(plik);
        if (obecny.znak != znak) {
            tresci[czesc.nazwa] = znak + tresc;
            if (obecny.stan == PlikRoku::Odczytany && odczytany && obecny.znak != odczytany->znak)
                zmienione << plik;
        }
        swoje = swoje || !odczytany || znak != odczytany->znak;
        if (odczytany)
            znaki.emplace_back(odczytany, znak);
    }
    if (!zmienione.isEmpty()) {
        if (!swoje)
            return true;
        if (!PYTANIE("Dane formularza w pliku " + zmienione[0] +
                     " zostały w międzyczasie zmienione przez inny program.\r\n\r\nCzy zastąpić je danymi z "
                     "otwartego formularza? Dane zastąpione zostaną zachowane w osobnym pliku."))
            return false;
        for (const QString &plik : zmienione)
            if (zachowaj(plik, zastapiony, QFile::copy).isEmpty())
                return niepowodzenie(plik);
    }
    if (!zapiszNaraz(katalog, rok[0].plik.nazwa, tresci))
        return niepowodzenie(sciezka(katalog, rok[0].plik.nazwa));
    for (const auto &[odczytany, znak] : znaki)
        odczytany->znak = znak;
    return true;
}

bool wczytajDlaHosta(const PlikRoku &plik, const QString &katalog, Wartosci &wartosci) {
    const QString folder = pusty(katalog) ? biezaceKsiegi().KatalogDanych : katalog;
    OknoFormularza *okno = zmienne().oOknoFormularza;
    if (okno && zmienne().FormTylkoPodglad)
        return false;
    if (okno) {
        const OknoFormularza::Plik *swoj = odczytanyPrzezFormularz(plik.nazwa);
        PlikRoku::Rok rok = plik.zajrzyj(folder);
        okno->czytany = {};
        if (!swoj || swoj->katalog != folder)
            okno->czytany = {plik.nazwa, std::move(rok.wartosci)};
        // The form's own year is there already, and what was typed into it since isn't in the file yet.
        if (!swoj || swoj->katalog != folder || swoj->znak == rok.znak)
            return rok.stan == PlikRoku::Odczytany;
    }
    try {
        return plik.wczytaj(wartosci, folder);
    } catch (const FormularzNiedostepny &powod) {
        NIEPOWODZENIE(QString::fromUtf8(powod.what()));
        return false;
    }
}

Wartosci *rokHosta(const PlikRoku &plik) {
    Wartosci &rok = zmienne().FormData;
    OknoFormularza *okno = zmienne().oOknoFormularza;
    if (!okno || zmienne().FormTylkoPodglad) // nobody saves it
        return &rok;
    if (okno->czytany.nazwa == plik.nazwa)
        return &okno->czytany.wartosci;
    return PlikRoku::zRokuKsiegowego() && odczytanyPrzezFormularz(plik.nazwa) ? &rok : nullptr;
}
