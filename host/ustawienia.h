// Settings: texts by section and key, kept in a small ini file.
#pragma once

#include "host/wspolne.h"

#include <map>

class Ustawienia {
public:
    virtual ~Ustawienia() = default;
    // The stored text; empty when nothing is stored.
    virtual QString get(const QString &sekcja, const QString &klucz) const = 0;
    virtual void update(const QString &sekcja, const QString &klucz, const QString &wartosc) = 0;
};

class PlikIni : public Ustawienia {
public:
    // False when the file is there but cannot be read; a missing file is an empty one.
    bool wczytaj(const QString &sciezkaPliku);
    bool zapisz(const QString &sciezkaPliku) const;

    QString get(const QString &sekcja, const QString &klucz) const override;
    void update(const QString &sekcja, const QString &klucz, const QString &wartosc) override;

private:
    std::map<QString, std::map<QString, QString>> sekcje;
};

// A file of the program's own settings, in the folder that the host variable `KatalogUstawien` names.
QString sciezkaUstawien(const QString &nazwa);
// One value of such a file; `domyslna` when none is stored.
QString odczytajUstawienie(const QString &plik, const QString &sekcja, const QString &klucz,
                           const QString &domyslna = {});
