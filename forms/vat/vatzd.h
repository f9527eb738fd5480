// Bad-debt notices (VAT-ZD) of the period shown, as their return knows them: whether there are any, and how
// many. Their rows lie in the return's year behind its own values. The year is the open one unless the host
// works on another.
#pragma once

#include "forms/vat/wersjavat.h"

constexpr int najwiecejVatZD = 15; // in a period
constexpr int wierszyVatZD = 8;    // in each

bool maVatZD(const WersjaVat &wersja, const Wartosci &rok = zmienne().FormData);
int ileVatZD(const WersjaVat &wersja, const Wartosci &rok = zmienne().FormData);
int ileVatZD(const EDeklaracja &zawiadomienia); // that a stored declaration fills
void zapiszIleVatZD(const WersjaVat &wersja, int ile, Wartosci &rok = zmienne().FormData);

// The slot of the period's block that holds a position of the taxpayer block (1, 4, 8 and 9), which notices
// repeat.
int miejscePodatnika(const WersjaVat &wersja, int pozycja, int czesc = 1);

// Adds an empty notice to the period and opens it; takes away the last one and shows the return.
void dodajVatZD(const WersjaVat &wersja, int okres);
void usunVatZD(const WersjaVat &wersja, int okres);

// The menu of the button "Załączniki": the return itself and its notices, the one on screen marked (0: the
// return).
void menuZalacznikow(const WersjaVat &wersja, int okres, int ile, int pokazany, QWidget *przycisk);
void menuZalacznikowOtwartej(const WersjaDeklaracji &wersja); // under the button of its own window

// The first of the seven slots of a row: debtor, NIP, invoice, its date and term, net and tax.
int wierszVatZD(const WersjaVat &wersja, int okres, int numer, int wiersz);
// All slots of a period's notices: the first, and how many.
std::pair<int, int> miejscaVatZD(const WersjaDeklaracji &wersja, int okres);

// An invoice that was not paid, as the sales register corrects it.
struct ZlyDlug {
    QString nazwa, NIP, faktura;
    QDate wystawiona, termin; // of the unpaid invoice
    double netto = 0, vat = 0;

    bool taSamaFaktura(const ZlyDlug &inny) const {
        return NIP == inny.NIP && faktura == inny.faktura && wystawiona == inny.wystawiona;
    }
};

// Puts the bad debts of the sales register, dated within the days, into the period's notices; gives their
// number. Nothing, with a message, when the books can't be read: the notices are then as they were.
std::optional<int> zbierzZleDlugi(const WersjaVat &wersja, int okres, QDate pierwszyDzien, QDate ostatniDzien,
                                  Wartosci &rok = zmienne().FormData);
QString VATZDPOPRAWNIP(const QString &nip); // without the country code of Poland

// The rounded totals of all notices of a period: net and tax.
std::pair<double, double> sumyVatZD(const WersjaVat &wersja, int okres,
                                    const Wartosci &rok = zmienne().FormData);

void zapiszSumy(const WersjaVat &wersja, int okres, Wartosci &rok); // behind the first notice

// The return whose notices are being worked on: the one opened last. It stays so while their window takes its
// place.
void zwiazVatZD(const WersjaDeklaracji &glowna);
const WersjaVat *glownaVatZD(); // null when there is none
// The same for names that work on slots: with the year that they are meant for, or null.
std::pair<const WersjaVat *, Wartosci *> rokGlownejVatZD();

// The window of one notice, and whether it works on this return's year.
bool URUCHOMVATZD(QWidget *rodzic, int okres, int numer);
bool otwarteVatZD(const WersjaDeklaracji &glowna);
bool saZawiadomienia(const WersjaDeklaracji &glowna); // for the e-declaration of the return

// The notices of a stored declaration, for the preview of its return.
void podgladVatZD(const WersjaDeklaracji &wersja, const EDeklaracja &deklaracja);

void eksportujVatZD(const WersjaVat &wersja, const QString &nazwa);
