// What the tests share: a class of tests a file, a company folder of its own, and answers to messages.
#pragma once

#include "host/komunikaty.h"
#include "host/tablica.h"

#include <QTemporaryDir>
#include <QtTest/qtest.h>

// Registers a test class under its file's name:  static const Rejestracja<Pola> pola("pola");
class SpisTestow {
public:
    static void dodaj(const QString &nazwa, std::function<QObject *()> fabryka);
    static std::vector<std::pair<QString, std::function<QObject *()>>> &wszystkie();
};
template <class T> struct Rejestracja {
    explicit Rejestracja(const char *nazwa) {
        SpisTestow::dodaj(nazwa, [] { return new T; });
    }
};

// Answers messages while it lives, and keeps their texts.
class Odpowiedzi {
public:
    explicit Odpowiedzi(bool tak = true);
    ~Odpowiedzi();
    std::function<bool(const Komunikat &)> odpowiedz; // for answers that differ
    QStringList teksty;
};

// An empty folder as the program's settings, and fresh variables.
class CzysteSrodowisko {
public:
    CzysteSrodowisko();
    ~CzysteSrodowisko();
    QTemporaryDir folder;
};

// The disk is full while it lives: no file can grow.
class PelnyDysk {
public:
    PelnyDysk();
    ~PelnyDysk();
};
