// The variables that the host application gives every function of the module: period, folders, company,
// printer.
#pragma once

#include "host/tablica.h"
#include "host/wspolne.h"

#include <QPointer>
#include <QWidget>

class Ustawienia;

// The books of a company in one year, and how it settles its taxes in them.
struct Ksiegi {
    int RokKsiegowy = 2020;
    int MiesiacKsiegowy = 1;

    QString KatalogKorzenia; // the company: one folder a year below it
    QString KatalogDanych;   // the year folder of `RokKsiegowy`

    struct Firma {
        int IloscWspolnikow = 1;
    };
    std::optional<Firma> oFirma;
    std::shared_ptr<Ustawienia> oUstawieniaFirmy; // section "Firma": VAT7_2019S, PIT5P, EDEKPODT, EDEKPDBP, …

    bool WVat = false; // the company pays VAT
    bool Ryczalt = false;
    Tablica<bool> VAT_KW{false, false, false, false};    // VAT is settled for the whole quarter
    Tablica<bool> Vat_UE_Kw{false, false, false, false}; // so are the EU statements
};

// What the host has turned to, and what holds for the whole program.
struct ZmienneHosta : Ksiegi {
    QString
        KatalogRdzenia; // what ships with the program: schemas, rules, layouts, dictionaries; never written
    QString KatalogProgramu; // reports and logs
    QString KatalogUstawien; // the program's own settings, kept apart from the shipped files
    QString KatalogTarnel;   // of an accounting office: a folder for each client, made like `KatalogKorzenia`
    bool TarnelNaLokalnejKopiiDanych = false; // they are a copy, and not all of them

    QPointer<QWidget> GOkno; // the main window

    Tablica<QString> MiesiacE{"styczeń", "luty",     "marzec",   "kwiecień",    "maj",      "czerwiec",
                              "lipiec",  "sierpień", "wrzesień", "październik", "listopad", "grudzień"};
    Tablica<QString> Miesiace = MiesiacE;
    Tablica<QString> KWARTALY{"I kwartał", "II kwartał", "III kwartał", "IV kwartał"};
    Tablica<QString> POLOWY_ROKU{"I półrocze", "II półrocze"};

    bool wersjaSieciowa = false;                      // several people work on the company's folder
    std::function<bool(const QString &prawo)> dostep; // has the user this right? Null: he has all

    bool Diagnostyka = false; // extra traces, and the test environments of the gateway
};

ZmienneHosta &host();

// The books that are being worked on. The host goes on while a window is open, and may turn to another year
// or company: what the user does in the window is done in the books that it was opened on, and what the host
// calls by name in those that it has turned to. Whoever needs a year, a folder or a table asks here, not
// `host()`.
const Ksiegi &biezaceKsiegi();

// While it lives the work is done in these books.
class WKsiegach {
public:
    explicit WKsiegach(const Ksiegi &ksiegi);
    ~WKsiegach();
    WKsiegach(const WKsiegach &) = delete;
    WKsiegach &operator=(const WKsiegach &) = delete;

private:
    const Ksiegi te;
    const Ksiegi *const poprzednie;
};

// Sets the accounting period, and with it `KatalogDanych`.
void ustawOkresKsiegowy(int rok, int miesiac);
