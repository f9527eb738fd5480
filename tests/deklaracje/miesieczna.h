// What the tests of the VAT-9M and the VAT-8 share: a company's purchases, and its return in the real window.
#pragma once

#include "pomoc.h"

#include "deklaracje/ksiegi.h"
#include "deklaracje/otwarta.h"
#include "deklaracje/strony.h"
#include "engine/okno.h"
#include "host/eksport.h"
#include "host/struktura.h"
#include "host/zmienne.h"

// An empty folder and answers to messages; the form that a test has opened is closed with it.
struct Otoczenie {
    ~Otoczenie() { ZAMKNIJFORMULARZJAKJEST(); }
    CzysteSrodowisko srodowisko;
    Odpowiedzi odpowiedzi;
};

// A company of one person that bought something of every kind, each for an amount of its own.
inline void ksiegiZakupow(int rok, int miesiac) {
    ustawOkresKsiegowy(rok, miesiac);
    QCOMPARE(uaktualnijStrukture(host().KatalogDanych), QString());
    dodaj("FIRMA", {{"NIP", "123-456-32-18"},
                    {"NAZWAPELNA", "Lis, Kos#i Syn s.j."},
                    {"REGON", "012345675"},
                    {"URZADSKARB", "Urząd Skarbowy Kraków-Podgórze"},
                    {"VAT7IMIE", "Ewa"},
                    {"VAT7TEL", "123"},
                    {"EMAIL_US", ""},
                    {"EMAIL", "biuro@example.pl"}});
    dodaj("WSPOLNIK", {{"NAZWISKO", "Lis"},
                       {"IMIE", "Anna"},
                       {"NIP", "999-190-12-22"},
                       {"PESEL", "80051712345"},
                       {"DATAURODZE", QDate(1980, 5, 17)},
                       {"URZADSKARB", "US Tarnów"},
                       {QString("UDZIAL%1").arg(miesiac, 2, 10, QChar('0')), 100}});
    const QDate dzien(rok, miesiac, 10);
    for (const auto &[rejestr, typ, netto] : {std::tuple(1, 0, 9000.0), // a sale
                                              {5, 0, 800.0},            // an ordinary purchase
                                              {5, 1, 999.60},           // goods from the EU,
                                              {2, 5, 2000.0},           // a car among them
                                              {8, 7, 300.0},            // services from the EU
                                              {8, 19, 400.40},          // and from elsewhere
                                              {5, 8, 500.0},            // the buyer accounts for it: point 5,
                                              {5, 2, 600.0},            // point 7
                                              {5, 9, 700.0}})           // and point 8
        dokument(dzien, rejestr, typ, netto, netto * 0.23);
}

inline bool wywolaj(const QString &nazwa, QVariantList argumenty = {}) {
    return Eksporty::wywolaj(nazwa, argumenty).toBool();
}

// The document of the open return, which fits its schema.
inline std::shared_ptr<EDeklaracja> dokumentOtwartej(const WersjaDeklaracji &wersja) {
    const auto e = std::make_shared<EDeklaracjaWersji>(wersja);
    e->Stworz();
    e->StworzXML();
    if (e->SprawdzSchemat(true) != EDeklaracja::Schemat::Zgodny)
        QTest::qFail(qPrintable("The document does not fit its schema:\n" + e->oXMLDocument->Save()),
                     __FILE__, __LINE__);
    return e;
}
