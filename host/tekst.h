// Numbers, texts, dates and paths: the small conversions that every part of the program shares.
#pragma once

#include "host/wspolne.h"

// Rounds halves away from zero, after removing the binary noise of sums of grosze.
double ZAOKRAGLIJ(double liczba, int miejsca = 0);

// A number as text: a point, no blanks, never "-0". Without a count of decimals a whole number has none
// and any other up to six, without zeros at the end.
QString STRTRIM(double liczba, std::optional<int> miejsca = {});

// The number at the start of a text; 0 when there is none. Only the point separates decimals: "12,5" is 12.
double wartosc(QStringView tekst);

// Empty, or only spaces, tabs and line ends.
bool pusty(QStringView tekst);

// "1 234 567.50": thousands in groups, for display.
QString zTysiacami(double liczba, int miejsca = 2);

// The first and last days of a period; month 13 is January of the next year.
QDate PIERWSZYDZIENMIESIACA(int rok, int miesiac);
QDate OSTATNIDZIENMIESIACA(int rok, int miesiac);
QDate PIERWSZYDZIENROKU(int rok);
QDate OSTATNIDZIENROKU(int rok);

// A date as people read it, "31.12.2020", and as a date field holds it, "31122020".
QString dataTekstem(QDate data);
QString dataPola(QDate data);

// A text of the module's with "\n" after each line, whichever way it marks them.
QString wierszami(QString tekst);

// Joins folder and name into one path; "\" counts as a separator.
QString sciezka(const QString &katalog, const QString &nazwa);

// A name fit for a file: no quotes, separators or control characters.
QString nazwaPliku(const QString &nazwa);

// Is there a file or folder? No value when that can't be told: no right to look, a drive that doesn't answer.
std::optional<bool> istnieje(const QString &sciezkaPliku);

// Writes a whole file or leaves the old one as it was.
bool zapiszPlik(const QString &sciezkaPliku, const QByteArray &tresc);
