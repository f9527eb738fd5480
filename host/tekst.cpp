/*
 * Holds helpers for rounding, for number and date texts, and for paths and files. The number
 * formatters round with `ZAOKRAGLIJ` before they write digits, so that texts agree with rounded
 * sums. `sciezka` gives paths one form of separator, and `istnieje` and `zapiszPlik` report
 * failure through their result.
 */
#include "host/tekst.h"

#include <QDir>
#include <QFileInfo>
#include <QSaveFile>

#include <filesystem>

double ZAOKRAGLIJ(double liczba, int miejsca) {
    const double potega = std::pow(10.0, miejsca);
    // A sum that should be 0.125 may be 0.12499999999999999; nine more decimals are enough to see that. The
    // noise grows with the number, but never as far as the next whole one.
    const double przesunieta = std::abs(liczba) * potega;
    if (!std::isfinite(przesunieta) || przesunieta > 1e15)
        return liczba;
    // 1.005 * 100 gives 100.49999999999999; with the noise and 0.5 added, `floor` gives 101, so
    // the result is 1.01. Halves go away from zero, as the sign is put back afterwards.
    const double szum = std::min(przesunieta * 1e-14 + 1e-9, 0.01);
    const double zaokraglona = std::floor(przesunieta + szum + 0.5) / potega;
    return liczba < 0 && zaokraglona != 0 ? -zaokraglona : zaokraglona;
}

QString STRTRIM(double liczba, std::optional<int> miejsca) {
    if (miejsca)
        return QString::number(ZAOKRAGLIJ(liczba, *miejsca), 'f', *miejsca);
    QString tekst = QString::number(ZAOKRAGLIJ(liczba, 6), 'f', 6);
    // The point stops the cutting of zeros: "100.000000" becomes "100." and then "100".
    while (tekst.endsWith('0'))
        tekst.chop(1);
    if (tekst.endsWith('.'))
        tekst.chop(1);
    return tekst;
}

double wartosc(QStringView tekst) {
    // Only the number at the start counts: " 12.5 kg" gives 12.5, "12,5" gives 12, and a text that
    // starts with a letter gives 0.
    const auto cyfra = [&](qsizetype i) { return i < tekst.size() && tekst[i] >= u'0' && tekst[i] <= u'9'; };
    qsizetype poczatek = 0;
    while (poczatek < tekst.size() && tekst[poczatek].isSpace())
        ++poczatek;
    qsizetype koniec = poczatek;
    if (koniec < tekst.size() && (tekst[koniec] == u'-' || tekst[koniec] == u'+'))
        ++koniec;
    while (cyfra(koniec))
        ++koniec;
    if (koniec < tekst.size() && tekst[koniec] == u'.')
        do
            ++koniec;
        while (cyfra(koniec));
    return tekst.mid(poczatek, koniec - poczatek).toDouble();
}

bool pusty(QStringView tekst) {
    return std::all_of(tekst.begin(), tekst.end(),
                       [](QChar z) { return z == u' ' || z == u'\t' || z == u'\r' || z == u'\n'; });
}

QString zTysiacami(double liczba, int miejsca) {
    QString tekst = QString::number(std::abs(ZAOKRAGLIJ(liczba, miejsca)), 'f', miejsca);
    const qsizetype kropka = tekst.indexOf('.');
    // Works leftwards from the point, so that the positions still to come stay valid: "1234567.50"
    // gets spaces at 4 and 1 and becomes "1 234 567.50".
    for (qsizetype i = (kropka < 0 ? tekst.size() : kropka) - 3; i > 0; i -= 3)
        tekst.insert(i, ' ');
    return liczba < 0 ? '-' + tekst : tekst;
}

QDate PIERWSZYDZIENMIESIACA(int rok, int miesiac) {
    return QDate(rok, 1, 1).addMonths(miesiac - 1);
}
QDate OSTATNIDZIENMIESIACA(int rok, int miesiac) {
    // For February 2024, two months after 1 January is 1 March, and a day less is 29 February.
    return QDate(rok, 1, 1).addMonths(miesiac).addDays(-1);
}
QDate PIERWSZYDZIENROKU(int rok) {
    return QDate(rok, 1, 1);
}
QDate OSTATNIDZIENROKU(int rok) {
    return QDate(rok, 12, 31);
}

QString dataTekstem(QDate data) {
    return data.toString("dd.MM.yyyy");
}
QString dataPola(QDate data) {
    return data.toString("ddMMyyyy");
}
QString wierszami(QString tekst) {
    // The pair goes first; otherwise "\r\n" would become two line ends.
    return tekst.replace("\r\n", "\n").replace('\r', '\n');
}
QString sciezka(const QString &katalog, const QString &nazwa) {
    return QDir::cleanPath(QString(katalog).replace('\\', '/') + '/' + QString(nazwa).replace('\\', '/'));
}

QString nazwaPliku(const QString &nazwa) {
    QString wynik;
    for (const QChar znak : nazwa) {
        if (znak == u'"')
            continue;
        wynik += znak == u'/' || znak == u'\\' || znak.unicode() < 32 ? QChar(u'-') : znak;
    }
    return wynik.trimmed();
}

std::optional<bool> istnieje(const QString &sciezkaPliku) {
    std::error_code blad;
    const auto stan = std::filesystem::status(QFileInfo(sciezkaPliku).filesystemFilePath(), blad);
    // `none` means that the state could not be found out; a missing file has a type of its own and
    // gives false.
    if (stan.type() == std::filesystem::file_type::none)
        return std::nullopt;
    return std::filesystem::exists(stan);
}

bool zapiszPlik(const QString &sciezkaPliku, const QByteArray &tresc) {
    // `QSaveFile` writes to a temporary file and replaces the old one in `commit`, so a failure
    // before that leaves the old content.
    QSaveFile plik(sciezkaPliku);
    // A short text reaches the disk only when flushed, and `commit` does not tell that the disk was full.
    return plik.open(QIODevice::WriteOnly) && plik.write(tresc) == tresc.size() && plik.flush() &&
           plik.commit();
}
