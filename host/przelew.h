// A payment order to the tax office: a window of its own beside the form that fills it. Everything in it can
// still be corrected, copied into the bank's page, and printed as the transfer form that a bank takes.
#pragma once

#include "host/oknomodalne.h"

class Powierzchnia;
class QLineEdit;

// The order as it stands in the window.
struct PrzelewPodatku {
    QString organ, zleceniodawca, nip, pesel, regon, rachunek;
    double kwota = 0;
    QString okres; // as tax offices want it: "20M05" is May 2020, "20K02" its second quarter
    QString symbol;
    QString rachunekOrganu;
};

// The account on which tax offices take the tax of one payer: his NIP or PESEL is part of its number. Empty
// when the text is neither.
QString rachunekPodatkowy(const QString &identyfikator);

// The transfer form on a sheet, for the bank and for the payer; tenths of a millimetre.
void rysujPrzelew(Powierzchnia &arkusz, const PrzelewPodatku &przelew);

class EDYCJAPRZELEWUPODATKI : public OknoModalne {
public:
    // Opens at once, stays open while the user works on, and deletes itself when closed.
    explicit EDYCJAPRZELEWUPODATKI(const QString &tytul);
    static EDYCJAPRZELEWUPODATKI *otwarta(); // the one opened last; null when it is closed

    void ustawNazweOrganuPodatkowego(const QString &nazwa);
    void ustawKwote(double kwota);
    void ustawNazweZleceniodawcy(const QString &nazwa);
    void ustawNIP(const QString &nip);
    void UstawPesel(const QString &pesel);
    void UstawRegon(const QString &regon);
    void ustawOkres(int rok, const QString &rodzaj, int numer); // "M" month or "K" quarter
    void ustawSymbol(const QString &symbol);
    void ustawNumerRachunkuZleceniodawcy(const QString &rachunek);

    PrzelewPodatku przelew() const;

private:
    QLineEdit *wiersz(const QString &podpis);
    void ustalRachunekOrganu();
    void drukuj() const;

    QLineEdit *organ, *rachunekOrganu, *kwota, *okres, *symbol, *zleceniodawca, *nip, *pesel, *regon,
        *rachunek;
};
