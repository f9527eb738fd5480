#include "forms/common/plikroku.h"

#include "host/komunikaty.h"
#include "host/tekst.h"
#include "host/zmienne.h"

#include <QCryptographicHash>
#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>

// The file: a line "ostrevo-rok 1 <bytes that follow> <their hash>", then the texts as a JSON array. A file
// that was cut off, or changed in any other way than by this program, does not fit its first line.
static const QByteArray znakPliku = "ostrevo-rok 1 ";

static QByteArray pierwszaLinia(const QByteArray &tresc) {
    return znakPliku + QByteArray::number(tresc.size()) + ' ' +
           QCryptographicHash::hash(tresc, QCryptographicHash::Sha1).toHex() + '\n';
}

// The texts as they stand in the file; no value when there is no file, or not a whole one.
static std::optional<QByteArray> odczytaj(const QString &sciezkaPliku) {
    QFile plik(sciezkaPliku);
    if (!plik.open(QIODevice::ReadOnly))
        return {};
    const QByteArray linia = plik.readLine(200), tresc = plik.readAll();
    return linia == pierwszaLinia(tresc) ? std::optional(tresc) : std::nullopt;
}

// Renames a damaged file, never over one that was set aside before. Empty when it could not be done.
static QString odloz(const QString &sciezkaPliku) {
    for (int numer = 1; numer < 100; ++numer) {
        const QString nowa = sciezkaPliku + ".uszkodzony" + (numer > 1 ? QString::number(numer) : "");
        if (!QFile::exists(nowa))
            return QFile::rename(sciezkaPliku, nowa) ? nowa : QString();
    }
    return {};
}

PlikRoku::Rok PlikRoku::zajrzyj(const QString &katalog) const {
    Rok rok;
    const QString plik = sciezka(katalog, nazwa);
    if (const std::optional<QByteArray> tresc = odczytaj(plik)) {
        rok.stan = Odczytany;
        for (const QJsonValue &tekst : QJsonDocument::fromJson(*tresc).array())
            rok.wartosci.dodaj(tekst.toString());
    } else if (QFile::exists(plik))
        rok.stan = Uszkodzony;
    if (rok.wartosci.dlugosc() < najmniej)
        rok.wartosci.zmienDlugosc(najmniej);
    return rok;
}

bool PlikRoku::wczytaj(Wartosci &wartosci, const QString &katalog) const {
    if (zmienne().FormTylkoPodglad)
        return false;
    const QString folder = pusty(katalog) ? host().KatalogDanych : katalog;
    Rok rok = zajrzyj(folder);
    wartosci = std::move(rok.wartosci);
    if (rok.stan == Uszkodzony) {
        const QString odlozony = odloz(sciezka(folder, nazwa));
        NIEPOWODZENIE("Nie można odczytać danych formularza z pliku " + sciezka(folder, nazwa) + ".\r\n" +
                      (odlozony.isEmpty()
                           ? QString("Formularz zostanie otwarty bez danych i nie będzie zapisywany.")
                           : "Plik został zachowany pod nazwą " + odlozony +
                                 ". Formularz zostanie otwarty bez danych."));
    }
    return rok.stan == Odczytany;
}

bool PlikRoku::zapisz(const Wartosci &wartosci) const {
    if (zmienne().FormTylkoPodglad)
        return true;
    const QString plik = sciezka(host().KatalogDanych, nazwa);
    QJsonArray teksty;
    for (const QString &tekst : wartosci)
        teksty.append(tekst);
    const QByteArray tresc = QJsonDocument(teksty).toJson(QJsonDocument::Compact);

    // What stands there and cannot be read is not ours to replace.
    const bool wolnoZastapic = !QFile::exists(plik) || odczytaj(plik) || !odloz(plik).isEmpty();
    if (wolnoZastapic && zapiszPlik(plik, pierwszaLinia(tresc) + tresc))
        return true;
    NIEPOWODZENIE("Nie można zapisać danych formularza w pliku " + plik + ".");
    return false;
}
