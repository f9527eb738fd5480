// Companies of an accounting office, with as much in their books as a test needs.
#pragma once

#include "pomoc.h"

#include "host/struktura.h"
#include "host/tabela.h"
#include "host/tekst.h"
#include "host/zmienne.h"

// A company with its books of 2020: the open one, or a client's.
class FirmaProbna {
public:
    explicit FirmaProbna(const QString &klient = {}, QVariantMap firma = {}, int rok = 2020)
        : folder(klient.isEmpty() ? host().KatalogKorzenia : sciezka(host().KatalogTarnel, klient)),
          katalogRoku(sciezka(folder, QString::number(rok))) {
        if (const QString blad = uaktualnijStrukture(katalogRoku); !blad.isEmpty())
            qFatal("%s", qPrintable(blad));
        dodaj("FIRMA", firma);
    }

    FirmaProbna &dodaj(const QString &zbior, const QVariantMap &pola) {
        if (const auto tabela = Tabela::otworz(zbior, katalogRoku); !tabela || !tabela->dodaj(pola))
            qFatal("%s", qPrintable(zbior));
        return *this;
    }
    // "UDZIAL01..12" names the field of every month.
    FirmaProbna &wspolnik(QVariantMap pola) {
        for (const QString &zakres : pola.keys())
            for (const QString &pole : rozwinPole(zakres))
                if (!pola.contains(pole))
                    pola[pole] = pola[zakres];
        return dodaj("WSPOLNIK", bezZakresow(pola));
    }
    // A document outside the VAT registers: all of it counts.
    FirmaProbna &dokument(int miesiac, int ksiega, double kwota, int najem = 0) {
        return dodaj("DZIENNIK", {{"DATA", QDate(katalogRoku.right(4).toInt(), miesiac, 10)},
                                  {"KSIEGA", ksiega},
                                  {"NAJEM_TYP", najem},
                                  {"BRUTTO", kwota}});
    }

    const QString folder, katalogRoku;

private:
    static QVariantMap bezZakresow(QVariantMap pola) {
        pola.removeIf([](const auto &pole) { return pole.key().contains(".."); });
        return pola;
    }
};

// The companies and the clients have folders of their own; the first owner of the open one is shown.
class Biuro : public CzysteSrodowisko {
public:
    Biuro() {
        host().KatalogKorzenia = sciezka(folder.path(), "firma");
        host().KatalogTarnel = sciezka(folder.path(), "klienci");
        ustawOkresKsiegowy(2020, 1);
    }
};
